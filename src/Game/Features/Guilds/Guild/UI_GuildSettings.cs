/*
 * Founds a guild or edits the player's through one form, depending on whether there was a guild
 * when the form was created. The arrows replace guildSettings, a working value beside the stored
 * guild, while the name and description stay in their text fields until they are needed. Each step
 * of an arrow ends in Refresh, which repaints rows, emblem, flag and price from that value. A
 * press on confirm is checked for changes, faults and gems before a backend call goes out; the
 * reply comes back through Guilds.Answered, and OnAnswered decides whether the form closes.
 */
using Game.Store;
using Settings = Game.Guild.GuildData.SettingsData;

namespace Game.Guild;

/// <summary>The form that founds a guild, or changes the player's.</summary>
public sealed class UI_GuildSettings : PopupHelper
{
    /// <summary>
    /// Read once, so null keeps meaning "founding" for the life of the form, even after an answer
    /// has given the player a guild. OnAnswered relies on that.
    /// </summary>
    readonly GuildData? guild = UserData.MyGuildData;
    /// <summary>
    /// One action for each Row, which writes the row's current value into its label; Refresh runs
    /// them together.
    /// </summary>
    readonly List<Action> rows = [];
    /// <summary>
    /// The arrows put a changed value here by means of "with", so the guild's own Settings stay as
    /// they were for the comparison in HasGuildChange.
    /// </summary>
    Settings guildSettings = UserData.MyGuildData?.Settings ?? GuildData.NewGuildSettings();
    UI_GuildWidget_Emblem emblem = null!;
    Sprite flag = null!;
    TextField nameInput = null!,
        descInput = null!;
    ButtonHelper confirm = null!;

    public override bool IsBusy => Guilds.IsChanging;

    /// <summary>
    /// Comparing, checking and sending go through this property, so they work on the same tidied
    /// name and not on the raw text of the field.
    /// </summary>
    string GuildName => GuildRules.TidyName(nameInput.Text);
    string Description => descInput.Text.Trim();
    /// <summary>
    /// A guild still to be founded counts as changed. An existing one must differ in its settings,
    /// tidied name or trimmed description, so spaces added around the description are no change.
    /// </summary>
    bool HasGuildChange => guild is null || (guild.Settings, guild.Name, guild.Description) != (guildSettings, GuildName, Description);

    [Layout("UI/GuildSettings")]
    static Node Build(UI_GuildSettings s)
    {
        s.confirm = Kit.PricedButton(s.guild is null ? "btn_create" : "btn_apply", s.CreateOrSaveButtonClicked, width: 340)
            .Named("confirm");
        var page = new Page(GuildHall.Theme, s.guild is null ? "guild_new" : "guild_settings_title")
        {
            Balances = [Kit.Balance(Currency.Gems)],
        };
        var stage = new Node(
            "stage",
            Kit.Part("rays_gold").Sized(520, 520).Faded(0.6f).Spinning(8).At(0, 150),
            Kit.Figure(GuildHall.Theme.Keeper, 260, 290).At(-250, -40),
            (s.emblem = UI_GuildWidget_Emblem.Build(220)).At(0, 150),
            (s.flag = Kit.Icon(Kit.Atlas, "flag_icon__00", 96)).At(200, 110)
        );
        return Kit.StageScreen(
            s,
            page,
            stage,
            460,
            Kit.Scroll(
                s.nameInput = Kit.Field("club_name_prompt", Kit.PageWidth, limit: GuildRules.LongestName).Named("guild name"),
                s.descInput = Kit.Field("clube_desc_prompt", Kit.PageWidth, limit: GuildRules.LongestDescription).Named("description"),
                s.Row("guild_crest", GuildRules.Crests, static now => now.Crest, static (now, i) => now with { Crest = i }),
                s.Row("guild_badge", GuildRules.Badges, static now => now.Badge, static (now, i) => now with { Badge = i }),
                s.Row("guild_badgeSec", GuildRules.BadgeColours, static now => now.BadgeSec, static (now, i) => now with { BadgeSec = i }),
                s.Row("guild_location", GuildRules.Flags, static now => now.Flag, static (now, i) => now with { Flag = i }),
                s.Row(
                    "guild_privacy",
                    2,
                    static now => now.IsPrivate ? 1 : 0,
                    static (now, i) => now with { IsPrivate = i == 1 },
                    static i => LanguageManager.Get(i == 1 ? "guild_privacy_private" : "guild_privacy_open")
                )
            ),
            Kit.Across(
                Token.S16,
                s.guild is null
                    ? null
                    : Kit.Button("guild_leave", Guilds.AskToLeave, Style.Danger, 260, Token.ButtonRow).Named("guild_leave").Node,
                s.confirm
            )
        );
    }

    /// <summary>One setting between two arrows, which wrap around and repeat while they are held.</summary>
    Node Row(string title, int count, Func<Settings, int> read, Func<Settings, int, Settings> write, Func<int, string>? word = null)
    {
        var value = Kit.Heading("", Token.Heading, 170).Named("value").At(170, 3);
        // Without a word function the row counts from 1: value 0 of 5 reads "1/5". The privacy row
        // passes a function and shows its word instead.
        rows.Add(() => value.Text = word?.Invoke(read(guildSettings)) ?? $"{read(guildSettings) + 1}/{count}");
        return Kit.Card(Kit.PageWidth, 92)
            .Named(title)
            .Holding(Kit.Heading(title, Token.Heading, 300).Left().At(-330, 3), Arrow(-1).Named("previous"), value, Arrow(1).Named("next"));

        ButtonHelper Arrow(int step)
        {
            // The step also places the key around the value at 170: -1 gives x = 36 and 1 gives x
            // = 304.
            var key = Kit.Key("arrow_left", () => Step(step)).At(170 + step * 134, 3);
            // The picture points left. Step -1 gives scale 1 and leaves it so, step 1 gives -1 and
            // mirrors it to the right.
            key.Icon!.Node.Scale = new(-step, 1);
            // With two choices both arrows lead to the other one: from 0, (0 - 1 + 2) % 2 and (0 +
            // 1 + 2) % 2 are both 1.
            key.OneClick = count == 2;
            // The comparison is strict, so the row of badge colours itself does not get this
            // interval; only longer rows do.
            if (count > GuildRules.BadgeColours)
                key.RepeatEvery = 0.12f;
            return key;
        }

        void Step(int step)
        {
            var before = guildSettings;
            // Adding count keeps the left side of % from going negative, which would give a
            // negative index. Of 5 choices, 0 stepped back gives (0 - 1 + 5) % 5 = 4, and 4
            // stepped on gives 10 % 5 = 0.
            guildSettings = write(guildSettings, (read(guildSettings) + step + count) % count);
            SoundManager.Tick();
            Core.PunchMeSoft(value);
            // The old value tells which picture to move: the flag if it has changed, otherwise the
            // emblem, also for the privacy row, which alters neither.
            Core.PunchMeSoft(before.Flag == guildSettings.Flag ? emblem.Node : flag.Node);
            Refresh();
        }
    }

    protected override void Setup()
    {
        (nameInput.Text, descInput.Text) = (guild?.Name ?? "", guild?.Description ?? "");
        nameInput.Filter = NameInputScreen.MivvoStyleTitle;
        // A character that cannot be drawn is answered with '\0' in place of itself.
        descInput.Filter = static (_, typed) => TextMeasure.CanDraw(typed) ? typed : '\0';
        (nameInput.Next, descInput.Next) = (descInput, nameInput);
        Listen(Guilds.Answered, OnAnswered);
        Refresh();
    }

    protected override void Update()
    {
        // No handler here runs on typing, so changes are looked for in Update. The button's style
        // serves as the last state set, and Usable is called only when that no longer matches.
        if (HasGuildChange != (confirm.Style == Style.Primary))
            confirm.Usable(HasGuildChange);
    }

    void Refresh()
    {
        rows.ForEach(static show => show());
        emblem.RefreshVisuals(guildSettings);
        flag.Show(Kit.Atlas, guildSettings.FlagPicture, 96);
        // The last argument tells the button whether the player's gems cover the price; exactly
        // enough counts as covered.
        confirm.Cost(Kit.Atlas, ItemDrop.LookOf(Currency.Gems).picture, Kit.Amount(Guilds.Price), Inventory.Gems >= Guilds.Price);
    }

    void CreateOrSaveButtonClicked()
    {
        // Having changed nothing is treated as a fault with its own text, so such a press is
        // refused like a bad name. Null from FaultOf lets the press through.
        if ((HasGuildChange ? GuildRules.FaultOf(GuildName, Description, $"{LanguageManager.Language}") : "guild_no_changes") is { } fault)
        {
            Core.Refuse(LanguageManager.Get(fault));
            return;
        }
        // Applies to founding and to saving alike, and comes before either sends anything.
        if (Shops.Lacks(Currency.Gems, Guilds.Price))
            return;
        if (guild is null)
        {
            // The name, description and settings are read when the callback runs, not when the
            // question is asked.
            Guilds.AskToEnter(
                LanguageManager.Get("guild_new"),
                "btn_create",
                hasHunted: false,
                () => PlayFabManager.CreateGuild(GuildName, Description, guildSettings),
                Guilds.Price
            );
            return;
        }
        SoundManager.Click(true);
        // The name goes along each time, while an unchanged description or unchanged settings go
        // as null. If only the crest was altered, the call carries the name, null and the new
        // settings.
        PlayFabManager.SaveGuildChanges(
            GuildName,
            Description == guild.Description ? null : Description,
            guild.Settings == guildSettings ? null : guildSettings
        );
    }

    /// <summary>A declined form stays, with all that was entered.</summary>
    void OnAnswered(ServerAnswer answer, bool isDone)
    {
        // Guilds.Answered reports other guild calls too, and those must not close the form.
        var isSent = answer.Call is PlayFabCalls.GUILD_CREATE or PlayFabCalls.GUILD_SAVE_CHANGES;
        // A founding form also closes when the call is not reported as done but the player has a
        // guild by now, since there is nothing left to found.
        if (isSent && (isDone || guild is null && UserData.Guild.HasGuild))
            QuitPopup();
    }
}
