namespace Game;

/// <summary>Explains the screen on which the player is. Its opener says which page.</summary>
public sealed partial class UI_InfoScreen : PopupHelper
{
    /// <summary>The page of the screen behind it.</summary>
    public int SelectedIndex { get; set; }

    /// <summary>The screen that asks, where the state alone would explain another one.</summary>
    public Component? FastLoad { get; set; }

    /// <summary>What the screen behind it shows now, where its state has several faces: "Monopoly" of the events.</summary>
    public string? SelectedFace { get; set; }

    /// <summary>Opens the odds of the screen behind it, and gets what to run when they close. Without it there is no such button.</summary>
    public Action<Action>? OpenOdds { get; set; }

    protected override void Setup()
    {
        var topic =
            (FastLoad is { } opener ? HelpTopics.Find(opener.GetType().Name) : null)
            ?? HelpTopics.Find(StateManager.ScreenState, SelectedIndex, SelectedFace);
        oddsButton.Node.Active = OpenOdds is not null;
        if (topic is not null)
            Populate(topic);
        else
            Core.LogError("Nobody explains {0}.", StateManager.ScreenState);
    }

    void Populate(HelpTopic topic)
    {
        // Each season has a bingo of its own.
        static string Seasonal(string name) => name.Contains("bingo") && name.EndsWith('_') ? name + UserData.Events.BingoPosfix : name;
        titleLabel.Text = LanguageManager.Get(topic.Title);
        infoLabel.Text = LanguageManager.Get(
            Seasonal(topic.Body),
            LanguageManager.HasKey(topic.Body + "2") ? LanguageManager.Get(topic.Body + "2") : null
        );
        thumbnail.Show(topic.Atlas, Seasonal(topic.Thumbnail), ThumbnailBox);
    }

    public override void PlayIntro()
    {
        base.PlayIntro();
        Core.PunchMeSoft(thumbnail);
        Core.GlowMe(thumbnail);
    }

    void OnOddsClicked()
    {
        SoundManager.Click(true);
        fader!.Alpha = 0;
        OpenOdds?.Invoke(ReturnToOdds);
    }

    void ReturnToOdds()
    {
        fader!.Alpha = 1;
        Core.PunchMeSoft(fader);
    }

    public override void BackClicked()
    {
        SoundManager.FastShoosh(false);
        QuitPopup();
    }
}
