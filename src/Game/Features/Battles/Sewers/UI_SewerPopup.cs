/*
 * Shows the sewers side by side in a pager, with a tray of keys, a card of words and rewards, and
 * buttons for the sewer in focus. Build lays out the screen and fills the fields; Setup then picks
 * the first island and may go straight on to its floor. Swiping or pressing a key ends in
 * OnIslandChanged, which moves islandIndex and redraws through UpdateIslandButtons. The static
 * SewerType holds the choice across screens, while islandIndex lives only as long as the popup.
 */
using Game.Lobby;
using Game.Profiles;
using Game.Progression;

namespace Game.Sewers;

/// <summary>The six sewers as islands. It closes for a fight; the chosen sewer outlives it, so that the player returns to its floor.</summary>
public sealed class UI_SewerPopup : PopupHelper
{
    /// <summary>Where the middle of the words stands on the card below the island, beside the rewards.</summary>
    const float WordsX = -114;

    /// <summary>
    /// The order is shared: islands, tray keys, pager pages, islandIndex and the notification flags
    /// all use the position in this list. Announce also relies on the first faction being at 1 and
    /// purple being last.
    /// </summary>
    public static readonly IReadOnlyList<ColorType> SewerTypes =
    [
        ColorType.None,
        ColorType.Red,
        ColorType.Green,
        ColorType.Yellow,
        ColorType.Blue,
        ColorType.Purple,
    ];

    /// <summary>The sewer that the player has chosen; nothing before a choice.</summary>
    public static ColorType? SewerType;

    readonly List<UI_SewerPopup_IslandWidget> islands = [];
    readonly List<ButtonHelper> tray = [];
    Pager pager = null!;
    Label status = null!,
        rule = null!;
    Countdown cooldown = null!;
    RewardRow rewards = null!;
    ButtonHelper playButton = null!,
        achievesButton = null!;
    int islandIndex;

    /// <summary>
    /// The choice wins; without one it is the island in focus, and with no popup open it is the
    /// main sewer at position 0.
    /// </summary>
    public static ColorType GetSelectedOrFocusedIsland() => SewerType ?? SewerTypes[Screens.Find<UI_SewerPopup>()?.islandIndex ?? 0];

    /// <summary>
    /// Asked for anew on each use, so it follows both islandIndex and the player's progress.
    /// </summary>
    LevelData.SewerData Focused => LevelManager.GetSewerData(SewerTypes[islandIndex]);

    [Reset]
    public static void Clear() => SewerType = null;

    [Screen(ScreenState.Sewer)]
    static void Launch(object? pass) => Screens.Open<UI_SewerPopup>();

    [Layout("Popups/SewerPopup")]
    static Node Build(UI_SewerPopup s)
    {
        const float words = 440;
        var pages = new Node("islands");
        foreach (var (index, sewer) in SewerTypes.Index())
        {
            s.islands.Add(new UI_SewerPopup_IslandWidget(sewer, () => s.OnIslandClicked(index)));
            pages.Add(s.islands[index].At(index * ScreenX.Width, 0));
            var icon = sewer == ColorType.None ? "nav_sewers_icon" : "hero_class_" + SewerLooks.Word(sewer);
            // The pager is created only after this loop. The key reads s.pager when it is pressed,
            // not here, so the order does no harm.
            s.tray.Add(Kit.Key(icon, () => s.pager.Centre(index)).Named($"sewer {index}"));
        }
        var map = new Node("map", pages).With(new Panel { Size = new(ScreenX.Width, 720) }, s.pager = new Pager()).At(0, 370);
        return Kit.StageScreen(
            s,
            new Page(SewerLooks.Theme(ColorType.None), "menu_fight_sewers")
            {
                Actions =
                [
                    Kit.Button("sewer_rankings", s.OnRankingsClicked, Style.Secondary).Named("ranking"),
                    s.playButton = Kit.Button("sewer_enter", s.OnPlayClicked).Named("enter"),
                    s.achievesButton = Kit.Button("milestones_title", s.OnAchievementClicked, Style.Secondary).Named("milestones"),
                ],
            },
            new Node("stage", map),
            870,
            Kit.Space(Token.S8),
            Kit.Across(Token.S24, [.. s.tray.Select(static key => key.Node)]),
            Kit.ThemeCard(Kit.PageWidth, 190)
                .Holding(
                    s.status = Kit.Loud("", Token.Heading, words).Golden(),
                    (s.rule = Kit.Paragraph("", words, 104).Light()).At(WordsX, -24),
                    (s.cooldown = Kit.Countdown(RefreshTimer.TimerType.Daily, "kit_resets_in")).At(WordsX, -24),
                    (s.rewards = Kit.Rewards(96, 200)).From(1).At(Kit.PageWidth / 2 - Token.S24, 2)
                )
        );
    }

    protected override void Setup()
    {
        Listen(Events.UI_On_Sewer, OnSewer);
        // A choice counts only on the way back from the team or the results; from elsewhere the
        // screen starts afresh.
        var chosen = StateManager.PreviousState is ScreenState.Team or ScreenState.Results ? SewerType : null;
        // IndexOf gives -1 for a sewer that is not in the list, and Max turns that into the main
        // sewer. This has to come before Focused is read below, as Focused depends on islandIndex.
        islandIndex = Math.Max(0, SewerTypes.ToList().IndexOf(chosen ?? ColorType.None));
        // The floor opens again by itself only if the chosen sewer can still be played and no
        // sewer tutorial is waiting to be announced. Otherwise the choice is forgotten and the
        // islands are shown.
        var goesOn = chosen is not null && Focused.IsPlayable && !LevelData.SewerData.IsAnyTutorialReady;
        if (!goesOn)
        {
            Clear();
            CheckForAutoScroll(hasChoice: chosen is not null);
        }
        pager.Centre(islandIndex, atOnce: true);
        // Attached after the first placement, so the buttons are drawn once by hand below.
        // OnIslandChanged ignores the page already in focus in any case.
        pager.Centred = page => OnIslandChanged(page.Index);
        UpdateIslandButtons();
        if (goesOn)
            OpenFloor();
        if (Statistics.IsXpLevelUpReady && !UI_UnlockPopup.IsOn)
            UI_MainScreen.OpenLevelUpScreen(isVip: false);
    }

    void OnSewer(bool on)
    {
        if (!on)
            QuitPopupInstantly();
    }

    /// <summary>Begins at a sewer that has just opened, or else at the first one with a reward to claim.</summary>
    void CheckForAutoScroll(bool hasChoice)
    {
        // News goes before rewards, and only one opening is announced per visit. If a choice was
        // just dropped and there is no news, its island stays in focus; without a choice and
        // without rewards, IndexOf gives -1 and Max leads to the main sewer.
        if (LevelData.SewerData.IsTutorialReady(false))
            Announce(XpUnlockRules.XpUnlockType.FactionSewer, 1);
        else if (LevelData.SewerData.IsTutorialReady(true))
            Announce(XpUnlockRules.XpUnlockType.FactionSewerPurple, SewerTypes.Count - 1);
        else if (!hasChoice)
            islandIndex = Math.Max(0, Array.IndexOf(UI_BattleAchievementPopup.GetNotifications(BattleMode.Sewer), true));

        void Announce(XpUnlockRules.XpUnlockType news, int island)
        {
            XpUnlocksManager.LaunchUnlockPopup(news);
            islandIndex = island;
        }
    }

    void OnIslandChanged(int index)
    {
        if (index == islandIndex)
            return;
        // Set before the update, which reads the focused sewer through it.
        islandIndex = index;
        SoundManager.FastShoosh(true);
        UpdateIslandButtons();
        // Comes last because UpdateIslandButtons completes any running slide and sets the final
        // position of the words.
        Core.SlideMeX(status, 40, 0.25f);
    }

    /// <summary>
    /// Progress or claimed rewards may have changed while another screen lay on top.
    /// </summary>
    protected override void OnReturn() => UpdateIslandButtons();

    void UpdateIslandButtons()
    {
        var (sewer, waiting) = (Focused, UI_BattleAchievementPopup.GetNotifications(BattleMode.Sewer));
        for (var i = 0; i < tray.Count; i++)
        {
            tray[i].Style = i == islandIndex ? Style.Amber : Style.Night;
            tray[i].Note(waiting[i] ? "!" : "");
        }
        achievesButton.Note(waiting[islandIndex] ? "!" : "");
        playButton.Usable(sewer.IsPlayable);
        // A reason for being closed replaces the usual line, so the player reads it before
        // pressing the button.
        status.Text = WhyClosed(sewer) ?? LanguageManager.Get(sewer.IsMain ? "level_rewards" : "sewer_wins_left", sewer.DailyLimit);
        rewards.Show(sewer.IsMaxed ? [] : sewer.GetRewards());
        // The countdown appears only when waiting helps: not while points are missing, nor when no
        // floor is left. It shares its place with the rule, so the next line shows the rule only
        // when the countdown is off.
        cooldown.Node.Active = sewer is { IsInCooldown: true, IsFactionProgressLocked: false, IsMaxed: false };
        rule.Node.Active = !cooldown.Node.Active && !sewer.IsMaxed;
        Tweens.Complete(status.Node); // it may still slide to its last place
        // A finished sewer shows neither rewards nor rule, so its words move to the middle of the
        // card.
        status.Node.Position = sewer.IsMaxed ? Vector2.Zero : new(WordsX, 54);
        rule.Text = sewer.IsMain
            ? LanguageManager.Get("sewer_rule_main")
            : LanguageManager.Get("sewer_rule_faction", LanguageManager.Get("hero_faction_" + SewerLooks.Word(sewer.sewerType)));
    }

    /// <summary>
    /// The first reason that fits is given, from the most lasting to the one that passes by itself;
    /// null means the player may enter. A sewer that lacks points and is also in cooldown therefore
    /// names the points.
    /// </summary>
    static string? WhyClosed(LevelData.SewerData sewer) =>
        sewer.IsLocked ? LanguageManager.Get("achievement_sewer", sewer.UnlockLevel)
        : sewer.IsMaxed ? LanguageManager.Get("sewer_maxed")
        : sewer.IsFactionProgressLocked
            ? LanguageManager.Get("sewer_unlock_points", sewer.RequiredUnlockPoints, LevelData.SewerData.GetTotalUnlockPoints())
        : sewer.IsInCooldown ? LanguageManager.Get("sewer_cooldown_title")
        : null;

    /// <summary>
    /// Only the island in focus starts a fight; a press on a neighbour does nothing here.
    /// </summary>
    void OnIslandClicked(int index)
    {
        if (index == islandIndex)
            OnPlayClicked();
    }

    void OnPlayClicked()
    {
        // When the check reports a daily reset, the press is dropped, because the limits and
        // cooldowns on display belong to the day before.
        if (MivvoHelper.CheckForDailyReset())
            return;
        if (WhyClosed(Focused) is { } reason)
        {
            Core.Refuse(reason);
            return;
        }
        SoundManager.StrongClick();
        OpenFloor();
    }

    /// <summary>
    /// Used by the play button and by Setup. It does no checks of its own, so callers must first
    /// make sure that the focused sewer can be played.
    /// </summary>
    void OpenFloor() => Screens.Open<UI_SewerPopup_Floor>(floor => floor.Sewer = Focused);

    void OnAchievementClicked() => Screens.Open<UI_BattleAchievementPopup>(layout: "BattleAchievementSewer");

    void OnRankingsClicked() => UI_GenericLeaderboard.Open(SewerRules.GetStatType(SewerTypes[islandIndex]));

    public override void BackClicked() => LeaveTo(ScreenState.MainLobby);
}
