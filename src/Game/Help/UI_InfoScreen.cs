using Game.Gear;

namespace Game;

/// <summary>Explains the screen on which the player is. <see cref="GeneralManager.LaunchInfo"/> opens it.</summary>
public sealed partial class UI_InfoScreen : PopupHelper
{
    static Ref<UI_InfoScreen> instance;
    bool clicked = true;

    public static UI_InfoScreen? Instance => instance.Value;

    /// <summary>The page of the screen behind it. Its odds begin there, too.</summary>
    public static int SelectedIndex { get; set; }

    /// <summary>The screen that asks, where the state alone would explain another one. Counts once.</summary>
    public static Component? FastLoad { get; set; }

    /// <summary>What the screen behind it shows now, where its state has several faces: "Monopoly" of the events. Counts once.</summary>
    public static string? SelectedFace { get; set; }

    /// <summary>Screens whose odds the player may see.</summary>
    static string? OddsScreenName =>
        StateManager.ScreenState == ScreenState.Recruit ? "OddsScreen"
        : UI_HardBoostScreen.Instance is not null ? "OddsScreenMutagens"
        : null;

    protected override void Awake()
    {
        instance = this;
        base.Awake();
    }

    protected override void Setup()
    {
        var topic =
            (FastLoad is { } opener ? HelpTopics.Find(opener.GetType().Name) : null)
            ?? HelpTopics.Find(StateManager.ScreenState, SelectedIndex, SelectedFace);
        (FastLoad, SelectedFace) = (null, null);
        oddsButton.Node.Active = OddsScreenName is { } odds && Layouts.Exists("UI/" + odds);
        if (topic is not null)
            Populate(topic);
        else
            Core.LogError("Nobody explains {0}.", StateManager.ScreenState);
        Arrange();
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
        thumbnail.Show(Kit.Atlas, Seasonal(topic.Thumbnail), ThumbnailBox);
    }

    public override void PlayIntro()
    {
        base.PlayIntro();
        Core.PunchMeSoft(thumbnail);
        Core.GlowMe(thumbnail);
        clicked = false;
    }

    void OnOddsClicked()
    {
        if (OddsScreenName is not { } odds)
            return;
        SoundManager.Click(true);
        fader!.Alpha = 0;
        GeneralManager.LoadScreen(odds, ReturnToOdds);
    }

    void ReturnToOdds()
    {
        if (Destroyed)
            return;
        fader!.Alpha = 1;
        Core.PunchMeSoft(fader);
    }

    public override void BackClicked()
    {
        if (clicked)
            return;
        clicked = true;
        SoundManager.FastShoosh(false);
        QuitPopup();
    }
}
