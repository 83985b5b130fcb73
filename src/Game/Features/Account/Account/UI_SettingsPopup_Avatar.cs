/*
 * Builds the player's card in the settings and runs a change of name from it. Build wires the
 * parts, and Start fills them through UpdateMe, which reads the profile and statistics afresh at
 * each call. A rename goes from EditClicked to the prompt, then to OnNameConfirmed and
 * SubmitNameChange, whose answer either refreshes the card or leads back to the prompt with the
 * refused text still in it.
 */
namespace Game.Account;

/// <summary>Who the player is: face, name, level. The first name is free; a later one costs gems, unless the old one was a placeholder.</summary>
public sealed class UI_SettingsPopup_Avatar : Component
{
    /// <summary>A player with more red flags than this cannot change their name.</summary>
    const int MostRedFlags = 999;

    Label name = null!;
    Badge level = null!;
    Bar xpBar = null!;
    Node loadingIcon = null!;
    ButtonHelper editButton = null!;
    /// <summary>
    /// Set while the prompt is open or a submitted name awaits its answer, so that a second press
    /// on the edit key does nothing.
    /// </summary>
    bool clicked;

    internal static Node Build(UI_AvatarWidget avatar)
    {
        var own = new UI_SettingsPopup_Avatar();
        var honours = Kit.ChatHonours(avatar);
        honours.Show(Statistics.GetValue(MivvoStats.ChatBadgeIndex));
        var card = Kit.Card(SettingsRow.Width, 184)
            .Named("player")
            .Holding(
                honours.Scaled(1.35f).At(-214, 8),
                own.level = Kit.Badge("1", "teal").At(-266, -50),
                own.name = Kit.Heading("", 32, 320).Left().At(-122, 40).Named("name"),
                own.loadingIcon = Kit.Part("wheel").Scaled(0.6f).Spinning().Node.At(250, 40).Off(),
                own.editButton = Kit.Key("settings_edit", own.EditClicked, size: 64).Named("rename").At(250, 40),
                own.xpBar = Kit.Bar(404, Style.Teal).At(80, -36)
            );
        return card.Node.With(own);
    }

    protected override void Start() => UpdateMe();

    public void UpdateMe()
    {
        var own = UserProfile.DisplayName;
        // A name of blanks counts as none: it shows as GUEST# and the id, in the muted colour.
        name.Text = Label.Escape(string.IsNullOrWhiteSpace(own) ? "GUEST#" + UserProfile.SomeSorfOfID : own);
        name.Colour = string.IsNullOrWhiteSpace(own) ? Token.TextMuted : Token.TextDark;
        level.Show(Statistics.XpLevel.ToString());
        // The divisor is at least 1, so a requirement of 0 cannot make the fraction infinite or
        // NaN. With 150 XP of 600 the bar runs to 0.25.
        xpBar.Run((float)Inventory.XP / Math.Max(Statistics.XpRequired, 1));
        xpBar.Text!.Text = $"{IntX.GuccifyMe(Inventory.XP)}/{IntX.GuccifyMe(Statistics.XpRequired)}";
    }

    // ---------- another name ----------

    void EditClicked()
    {
        if (clicked)
            return;
        if (Statistics.GetValue(StatisticsType._ChatRedFlags) > MostRedFlags)
        {
            Core.Refuse(LanguageManager.Get("username_redflagged"));
            return;
        }
        AskForName("");
    }

    void AskForName(string typed)
    {
        var input = LaunchUsernamePrompt(OnNameConfirmed, LanguageManager.Get("settings_new_username_question"));
        input?.IsOptional = true;
        input?.Text = typed;
        // Without a screen no answer would come to clear the flag, and the edit key would stay
        // dead. It is therefore set only if one has opened.
        clicked = input is not null;
    }

    /// <summary>Asks for a name, and says what it costs. Also for a new player's first one.</summary>
    public static NameInputScreen? LaunchUsernamePrompt(Action<string?> answer, string title)
    {
        SoundManager.Click(false);
        var screen = NameInputScreen.Launch(
            title,
            answer,
            LanguageManager.Get("feedback_text_minmax", DisplayNames.Shortest, DisplayNames.Longest)
        );
        if (screen is null)
            return null;
        screen.IsName = true;
        screen.SetupUsernameGems();
        return screen;
    }

    void OnNameConfirmed(string? text)
    {
        clicked = false;
        // An empty answer or the present name ends here without a call; the flag is already
        // cleared, so the key works again.
        if (string.IsNullOrEmpty(text) || text == UserProfile.DisplayName)
            return;
        ShowLoading(true);
        AccountChanges.SubmitNameChange(
            text,
            error =>
            {
                // The answer can come after the card is gone; its nodes must not be touched then.
                if (Destroyed)
                    return;
                ShowLoading(false);
                if (error is not null)
                {
                    GeneralManager.ShowOopsMessage(error, () => AskForName(text)); // mostly a letter more is enough
                    return;
                }
                UpdateMe();
                Core.PunchMe(name, 0.4f, 0.2f);
            }
        );
    }

    void ShowLoading(bool on)
    {
        // The wheel and the edit key share one place on the card, so one is shown exactly when the
        // other is hidden.
        clicked = on;
        loadingIcon.Active = on;
        editButton.Node.Active = !on;
    }
}
