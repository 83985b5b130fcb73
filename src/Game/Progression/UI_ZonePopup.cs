/*
 * Shows the campaign map as a pager of islands and keeps it alive while levels, teams and battles
 * are on screen. Awake stores the instance and subscribes to the screen events, which all lead to
 * ShowMe; that sets the visibility by the current state and refreshes what is seen. While the
 * pager moves, ShowSea blends the backgrounds; once an island is centred, UpdateCenteredIsland
 * makes it the selected one. ShowProgress then fills the labels from selectedIsland and the
 * player's statistics.
 */
using System.Collections;
using static Rules.Enums;

namespace Game;

/// <summary>The map of the campaign: four islands, and on each the way that the player has come. It stays under everything that begins here, battles too.</summary>
public sealed partial class UI_ZonePopup : PopupHelper
{
    static Ref<UI_ZonePopup> instance;

    public static UI_ZonePopup? Instance => instance.Value;

    /// <summary>The campaign goes on later: its next levels are not open yet.</summary>
    public static bool IsDesertCooldown => !Statistics.Progress.Campaign.IsCampaignBeat && DesertCooldownIndex > 0 && Statistics.CampaignLevel >= DesertCooldownIndex;
    /// <summary>
    /// The higher of the two values counts. Zero means no cooldown, and a campaign level equal to
    /// the index is already held back.
    /// </summary>
    public static int DesertCooldownIndex => Math.Max(CloudStats.DesertCooldown, Statistics.GetValue(MivvoStats.DesertCooldown));

    static int CurrentStage => Statistics.Progress.Campaign.CampaignStage;

    /// <summary>
    /// Stays -1 until an island has been centred; ShowProgress does nothing before that, and the
    /// first selection makes no sound.
    /// </summary>
    int selectedIsland = -1;

    /// <summary>
    /// A map that is still there from before is kept, and OnZone makes it visible again.
    /// </summary>
    [Screen(ScreenState.CampaignZone)]
    static void Launch(object? pass) { if (Instance is null) LoadPopup(Popups.ZonePopup); }

    public static void Close() { if (Instance is { } map) map.QuitPopupInstantly(); }

    protected override void Awake()
    {
        instance = this;
        base.Awake();
        if (Events.Instance is not { } events) return;
        events.UI_On_Zone += OnZone;
        events.UI_On_LevelDetails += OnLevelDetails;
        events.UI_On_Team += OnZone;
        events.On_Battle += OnBattle;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // Takes back the same four handlers that Awake added; one left behind would be called on a
        // destroyed map.
        if (Events.Instance is not { } events) return;
        events.UI_On_Zone -= OnZone;
        events.UI_On_LevelDetails -= OnLevelDetails;
        events.UI_On_Team -= OnZone;
        events.On_Battle -= OnBattle;
    }

    /// <summary>
    /// Only the opening of a screen matters here. ShowMe asks StateManager and not the event, so
    /// the new state must be set before the event is raised.
    /// </summary>
    void OnZone(bool on) { if (on) ShowMe(); }
    void OnLevelDetails(bool on, LevelData? level) { if (on) ShowMe(); }
    void OnBattle(bool on, BattleMode mode) { if (on) ShowMe(); }

    /// <summary>It can be seen while the player chooses a level, and gives way to all that follows.</summary>
    void ShowMe()
    {
        var isSeen = StateManager.ScreenState is ScreenState.CampaignZone or ScreenState.LevelDetails;
        // Hides the map by its alpha alone, so it keeps its page and selection under a battle.
        Node.Get<Panel>()!.Alpha = isSeen ? 1 : 0;
        if (isSeen) Refresh();
    }

    protected override void Setup()
    {
        // Both callbacks are set before the pager is first centred, so none of its calls can be
        // missed.
        pager.Centred = page => UpdateCenteredIsland(page.Index);
        pager.Moved = ShowSea;
        pager.Centre(CurrentStage, atOnce: true);
        ShowSea();
        ShowProgress();
    }

    void Refresh()
    {
        foreach (var island in islands) island.Refresh();
        ShowProgress();
    }

    /// <summary>Each island has a sea of its own; under way one turns into the next. What lies out of sight needs no pictures.</summary>
    void ShowSea()
    {
        // The offset in pages. At 1.25, sea 1 is opaque, sea 2 lies over it at 0.25, and seas 0
        // and 3 are hidden; islands 1 and 2 are visible. The loop runs over the seas, so there
        // must be an island for each.
        var at = pager.Offset / Display.Width;
        for (var i = 0; i < seas.Length; i++)
        {
            seas[i].Alpha = i <= at ? (at - i < 1 ? 1 : 0) : Math.Max(0, 1 - (i - at));
            islands[i].Get<TouchArea>()!.Alpha = Math.Abs(i - at) < 1 ? 1 : 0;
        }
    }

    /// <summary>Both neighbours are there before the player looks for them.</summary>
    IEnumerator PrepareNeighbours()
    {
        yield return MivvoHelper.MivvoWait(0.5f);
        // selectedIsland is read after the wait, so quick paging prepares the surroundings of the
        // island reached by then. The bounds keep to the array: at island 0 only 0 and 1 are
        // prepared.
        for (var i = Math.Max(0, selectedIsland - 1); i <= Math.Min(islands.Length - 1, selectedIsland + 1); i++)
        {
            Pictures.Prepare(islands[i].Node);
            Pictures.Prepare(seas[i].Node);
        }
    }

    void UpdateCenteredIsland(int island)
    {
        // Centring the same island again must not repeat the sound and the animations.
        if (island == selectedIsland) return;
        if (selectedIsland >= 0) SoundManager.FastShoosh(true);
        selectedIsland = island;
        for (var i = 0; i < trayDots.Length; i++) trayDots[i].Colour = i == island ? Token.Gold : Token.Locked;
        Core.PunchMe(trayDots[island], 0.3f, 0.4f);
        // The name of the StageType value is the text's key, so the enum's order must match that
        // of the islands.
        zoneLabel.Text = LanguageManager.Get(((StageType)island).ToString());
        Core.SlideMeX(zoneLabel, 40, 0.25f);
        StartRoutine(PrepareNeighbours());
        ShowProgress();
    }

    void ShowProgress()
    {
        if (selectedIsland < 0) return;
        var isHere = selectedIsland == CurrentStage && !Statistics.Progress.Campaign.IsCampaignBeat;
        Core.SetActive(progressNode, isHere && !IsDesertCooldown);
        Core.SetActive(otherNode, !progressNode.Active);
        // The range runs from the level after the previous island's last boss to this island's
        // last boss, counted from 1. If GetBossLevel gives 39 for the previous island, that one
        // ends at 40 and this one begins at 41.
        var last = LevelDB.GetBossLevel(selectedIsland * LevelManager.STAGE_SIZE + LevelManager.STAGE_SIZE - 1) + 1;
        var first = selectedIsland > 0 ? LevelDB.GetBossLevel(selectedIsland * LevelManager.STAGE_SIZE - 1) + 2 : 1;
        rangeLabel.Text = LanguageManager.Get("map_levels", first, last);
        // On the player's own island this text is for the cooldown. An island ahead names the
        // level to beat, which is the last of the island before it; the rest are done, as is the
        // current one once the campaign is beaten.
        otherLabel.Text = isHere ? LanguageManager.Get("map_cooldown") : selectedIsland > CurrentStage ? LanguageManager.Get("bounties_beat_level", first - 1) : LanguageManager.Get("map_done");
        Core.SetActive(returnButton, !isHere);
        var level = LevelManager.GetCampaignData();
        levelLabel.Text = $"{LanguageManager.Get("level_fight")} {level.GlobalIndex + 1}";
        chapterLabel.Text = $"{LanguageManager.Get("level_chapter2")} {level.ChapterIndex + 1}";
        episodeLabel.Text = $"{LanguageManager.Get("level_episode")} {level.LevelIndex + 1}/{level.ChapterSize}";
        // The cast keeps the fraction. The bar counts levels already passed while the label names
        // the one to fight: LevelIndex 3 of 10 gives 0.3 beside "4/10".
        progressBar.Run(level.LevelIndex / (float)level.ChapterSize);
        // The chapter's boss sits on the keys of the next stall.
        var stall = level.ChapterIndex + 1;
        // ChapterIndex 6 makes stall 7, and 7 / 5 = 1 with remainder 2 gives "store_01_02_icon".
        shopIcon.Show(Kit.Atlas, $"store_{stall / 5:00}_{stall % 5:00}_icon", 84);
    }

    internal void MainClicked()
    {
        if (StateManager.ScreenState != ScreenState.CampaignZone || Statistics.Progress.Campaign.IsCampaignBeat || IsDesertCooldown) return;
        SoundManager.StrongClick();
        StateManager.GoTo(ScreenState.LevelDetails);
    }

    /// <summary>To the island where the player is.</summary>
    internal void ReturnClicked()
    {
        SoundManager.Click(true);
        pager.Centre(CurrentStage);
    }

    /// <summary>
    /// A tap on an island starts something only when it is both centred and the player's current
    /// one.
    /// </summary>
    internal void OnIslandClicked(int island) { if (island == selectedIsland && island == CurrentStage) MainClicked(); }

    /// <summary>
    /// The map lives on under later screens, so back counts only while the map itself is the
    /// current state.
    /// </summary>
    public override void BackClicked()
    {
        if (StateManager.ScreenState != ScreenState.CampaignZone) return;
        SoundManager.Click(false);
        StateManager.GoTo(ScreenState.MainLobby);
        QuitPopup();
    }
}
