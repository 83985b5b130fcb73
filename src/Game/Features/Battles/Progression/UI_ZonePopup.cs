using Game.Lobby;
using Game.Profiles;
using Game.Stall;

namespace Game.Progression;

/// <summary>The map of the campaign: four islands, and on each the way that the player has come. It stays under everything that begins here, battles too.</summary>
public sealed partial class UI_ZonePopup : PopupHelper
{
    static Ref<UI_ZonePopup> instance;

    public static UI_ZonePopup? Instance => instance.Value;

    /// <summary>The campaign goes on later: its next levels are not open yet.</summary>
    public static bool IsDesertCooldown =>
        !Statistics.Progress.Campaign.IsCampaignBeat && DesertCooldownIndex > 0 && Statistics.CampaignLevel >= DesertCooldownIndex;
    public static int DesertCooldownIndex => Math.Max(CloudStats.DesertCooldown, Statistics.GetValue(MivvoStats.DesertCooldown));

    static int CurrentStage => Statistics.Progress.Campaign.CampaignStage;
    static int HardModeStage => Statistics.Progress.HardMode.HardModeStage;

    /// <summary>Where the player was last: in the campaign, or in hard mode.</summary>
    public static int AutoSelectIslandIndex =>
        Math.Clamp(UserData.IsHardModeLastSelected && HardModeStage >= 0 ? HardModeStage : CurrentStage, 0, LevelManager.MAX_STAGES - 1);

    /// <summary>The island in view is the one on which hard mode is fought.</summary>
    public static bool IsHardModeSelected => Instance is { } map && map.selectedIsland == HardModeStage;

    int selectedIsland = -1;

    [Screen(ScreenState.CampaignZone)]
    static void Launch(object? pass) => Screens.Open<UI_ZonePopup>();

    public static void Close()
    {
        if (Instance is { } map)
            map.QuitPopupInstantly();
    }

    protected override void Awake()
    {
        instance = this;
        base.Awake();
        Listen(Events.UI_On_Zone, OnZone);
        Listen(Events.UI_On_LevelDetails, OnLevelDetails);
        Listen(Events.UI_On_Team, OnZone);
        Listen(Events.UI_On_HardMode, OnZone);
        Listen(Events.On_Battle, OnBattle);
    }

    void OnZone(bool on)
    {
        if (on)
            ShowMe();
    }

    void OnLevelDetails(bool on, LevelData? level)
    {
        if (on)
            ShowMe();
    }

    void OnBattle(bool on, BattleMode mode)
    {
        if (on)
            ShowMe();
    }

    /// <summary>It can be seen while the player chooses a level, and gives way to all that follows.</summary>
    void ShowMe()
    {
        var isSeen = StateManager.ScreenState is ScreenState.CampaignZone or ScreenState.LevelDetails;
        Node.Get<Panel>()!.Alpha = isSeen ? 1 : 0;
        if (isSeen)
            Refresh();
    }

    protected override void Setup()
    {
        pager.Centred = page => UpdateCenteredIsland(page.Index);
        pager.Moved = ShowSea;
        pager.Centre(AutoSelectIslandIndex, atOnce: true);
        ShowSea();
        if (IsDesertCooldown)
            RefreshTimer.AddLabelToTimer(cooldownLabel, RefreshTimer.TimerType.Daily);
        if (!UI_FightMode_Widget.IsEarlyCampaignBeginnersQuestAchieved)
            Core.BlinkMe(mainButton.Face, 0.5f, 1.4f);
        ShowProgress();
    }

    void Refresh()
    {
        if (UI_FightMode_Widget.IsEarlyCampaignBeginnersQuestAchieved)
            Core.ResetMeWhite(mainButton.Face);
        foreach (var island in islands)
            island.Refresh();
        ShowProgress();
    }

    /// <summary>Cross-fades the islands' backgrounds while paging, and hides those out of view so that they are not loaded.</summary>
    void ShowSea()
    {
        var at = pager.Offset / ScreenX.Width;
        for (var i = 0; i < seas.Length; i++)
        {
            seas[i].Alpha = i <= at ? (at - i < 1 ? 1 : 0) : Math.Max(0, 1 - (i - at));
            islands[i].Get<TouchArea>()!.Alpha = Math.Abs(i - at) < 1 ? 1 : 0;
        }
    }

    /// <summary>Preloads the pictures of both neighbouring islands.</summary>
    IEnumerator PrepareNeighbours()
    {
        yield return MivvoHelper.MivvoWait(0.5f);
        for (var i = Math.Max(0, selectedIsland - 1); i <= Math.Min(islands.Length - 1, selectedIsland + 1); i++)
        {
            Pictures.Prepare(islands[i].Node);
            Pictures.Prepare(seas[i].Node);
        }
    }

    void UpdateCenteredIsland(int island)
    {
        if (island == selectedIsland)
            return;
        if (selectedIsland >= 0)
            SoundManager.FastShoosh(true);
        selectedIsland = island;
        for (var i = 0; i < trayDots.Length; i++)
            trayDots[i].Colour = i == island ? Token.Gold : Token.Locked;
        Core.PunchMe(trayDots[island], 0.3f, 0.4f);
        zoneLabel.Text = LanguageManager.Get(((StageType)island).ToString());
        Core.SlideMeX(zoneLabel, 40, 0.25f);
        StartRoutine(PrepareNeighbours());
        ShowProgress();
    }

    void ShowProgress()
    {
        if (selectedIsland < 0)
            return;
        var isHere = selectedIsland == CurrentStage && !Statistics.Progress.Campaign.IsCampaignBeat;
        Core.SetActive(progressNode, isHere && !IsDesertCooldown);
        Core.SetActive(cooldownLabel, isHere);
        var island = LevelManager.GetCampaignData(LevelDB.GetBossLevel(selectedIsland * LevelManager.STAGE_SIZE));
        var (first, last) = (island.FirstLevel + 1, island.LastLevel + 1);
        rangeLabel.Text = LanguageManager.Get("map_levels", LevelManager.StageNumber(first), LevelManager.StageNumber(last));
        ShowHardMode();
        Core.SetActive(otherNode, !progressNode.Active && !hardModeNode.Active);
        otherLabel.Text =
            isHere ? LanguageManager.Get("map_cooldown")
            : selectedIsland > CurrentStage ? LanguageManager.Get("bounties_beat_level", LevelManager.StageNumber(first - 1))
            : LanguageManager.Get("map_done");
        Core.SetActive(returnButton, selectedIsland != CurrentStage);
        otherLabel.Node.Y = returnButton.Active || isHere ? 34 : 0;
        var level = LevelManager.GetCampaignData();
        levelLabel.Text = level.Title;
        if (isHere)
            rangeLabel.Text += $"  ·  {Core.ShowPercentage(level.GetZoneCompletion(), 1)}";
        chapterLabel.Text = LanguageManager.Get("level_chapter2", level.ChapterIndex + 1);
        episodeLabel.Text = $"{LanguageManager.Get("level_episode")} {level.LevelIndex + 1}/{level.ChapterSize}";
        progressBar.Run(level.LevelIndex / (float)level.ChapterSize);
        // Beating the chapter's boss opens the next stall. The last one opens none.
        var stall = level.ChapterIndex + 1;
        if (shopIcon.Node.Active = stall < (int)WeaponType.None)
            shopIcon.Show(Kit.Atlas, $"store_{stall / 5:00}_{stall % 5:00}_icon", 84);
    }

    // ---------- hard mode ----------

    /// <summary>Hard mode stays an island behind the campaign; its islands have a night sky.</summary>
    void ShowHardMode()
    {
        var (hard, isNight) = (HardModeStage, selectedIsland <= HardModeStage);
        Core.SetActive(hardModeNode, selectedIsland == hard && !Statistics.Progress.HardMode.IsHardModeFinished && !progressNode.Active);
        Core.SetActive(hardModeShortcut, hard >= 0 && hard < selectedIsland);
        Core.SetActive(campaignShortcut, hardModeNode.Active && CurrentStage != selectedIsland);
        milestonesKey.Note(UI_BattleAchievementPopup.GetNotifications(MilestonesMode)[0] ? "!" : "");
        Tweens.Kill(skyNodeNight);
        skyNodeNight.AlphaTo(isNight ? 0.5f : 0, 0.35f).Ease(Ease.OutExpo).RealTime();
        if (hard < 0)
            return;
        hardModeShortcut.Icon!.Name = $"nav_hardmode_icon{hard + 1}";
        campaignShortcut.Icon!.Name = $"nav_campaign_icon{CurrentStage + 1}";
        hardBattle.Usable(!IsHardModeLevelLocked);
        hardBattle.Note(UserData.MyHardModeData.IsAnyGiftReady ? "!" : "");
        hardModeShortcut.Note(Notices.IsOn(LobbySpot.HardMode) ? "!" : "");
        campaignShortcut.Note(Notices.IsOn(LobbySpot.Campaign) ? "!" : "");
        var (start, count) = HardStagesOf(hard);
        var next = Math.Min(Statistics.HardModeLevel, Statistics.Progress.HardMode.LastHardModeLevel - 1) + 1;
        hardModeLabel.Text =
            $"{LanguageManager.Get("hardmode_stage", next)}  ·  {Math.Min(Statistics.HardModeLevel - start, count)}/{count}";
        hardModeBar.Run(Statistics.Progress.HardMode.GetHardChapterCompletion(hard));
        if (!isNight)
            return;
        (start, count) = HardStagesOf(selectedIsland);
        var share = Statistics.Progress.HardMode.GetHardChapterCompletion(selectedIsland);
        rangeLabel.Text = $"{LanguageManager.Get("hardmode_stages", start + 1, start + count)}  ·  {Core.ShowPercentage(share, 1)}";
    }

    /// <summary>Both end on the last island: there a campaign milestone that waits comes first.</summary>
    BattleMode MilestonesMode =>
        selectedIsland != HardModeStage
        || HardModeStage == CurrentStage && UI_BattleAchievementPopup.GetNotifications(BattleMode.Campaign)[0]
            ? BattleMode.Campaign
            : BattleMode.HardMode;

    void OnMilestonesClicked() => Screens.Open<UI_BattleAchievementPopup>(layout: "BattleAchievement" + MilestonesMode);

    protected override void OnReturn() => ShowHardMode();

    static (int Start, int Count) HardStagesOf(int island)
    {
        var ends = HardModeRules.IslandEnds(TuningDB.Table);
        var start = island > 0 ? ends[island - 1] : 0;
        return (start, ends[island] - start);
    }

    /// <summary>The end of hard mode's third island waits until the campaign is won.</summary>
    static bool IsHardModeLevelLocked =>
        CurrentStage == 3
        && HardModeStage == 2
        && !Statistics.Progress.Campaign.IsCampaignBeat
        && Statistics.HardModeLevel >= HardModeRules.IslandEnds(TuningDB.Table)[2];

    public void LaunchHardModePopup()
    {
        if (Statistics.Progress.HardMode.IsHardModeFinished)
            return;
        if (IsHardModeLevelLocked)
        {
            var stage = LevelManager.StageNumber(Statistics.Progress.Campaign.LastCampaignLevel);
            Core.Refuse($"{LanguageManager.Get("menu_fight_campaign")}  ·  {LanguageManager.Get("bounties_beat_level", stage)}");
            return;
        }
        SoundManager.Click(true);
        StateManager.GoTo(ScreenState.HardMode);
    }

    internal void ToggleHardMode(bool on)
    {
        SoundManager.Click(true);
        pager.Centre(on ? HardModeStage : CurrentStage);
    }

    // ---------- navigation ----------

    internal void OnLeaderboardClicked()
    {
        SoundManager.Click(true);
        UI_GenericLeaderboard.Open(IsHardModeSelected ? StatisticsType.HardModeLevel : StatisticsType.Progress_Campaign);
    }

    /// <summary>What the chapter's boss gives away.</summary>
    internal void OnStallClicked()
    {
        if (!StoreManager.IsLastStallUnlocked)
            UI_ToolTipWidget.Launch()?.Init(shopIcon, LanguageManager.Get("map_stall"), LanguageManager.Get("map_stall_msg"));
    }

    internal void MainClicked()
    {
        if (StateManager.ScreenState != ScreenState.CampaignZone || Statistics.Progress.Campaign.IsCampaignBeat || IsDesertCooldown)
            return;
        SoundManager.StrongClick();
        StateManager.GoTo(ScreenState.LevelDetails);
    }

    /// <summary>To the island where the player is.</summary>
    internal void ReturnClicked()
    {
        SoundManager.Click(true);
        pager.Centre(CurrentStage);
    }

    internal void OnIslandClicked(int island)
    {
        if (island != selectedIsland || StateManager.ScreenState != ScreenState.CampaignZone)
            return;
        if (island == HardModeStage)
            LaunchHardModePopup();
        else if (island == CurrentStage)
            MainClicked();
    }

    public override void BackClicked()
    {
        if (StateManager.ScreenState != ScreenState.CampaignZone)
            return;
        LeaveTo(ScreenState.MainLobby);
    }
}
