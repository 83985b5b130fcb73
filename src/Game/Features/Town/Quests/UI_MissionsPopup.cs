using Game.LiveEvents;
using Game.Progression;
using static Rules.RecruitMissionRules;

namespace Game.Quests;

/// <summary>The recruiting yard: nine summoning missions and a top reward for each faction.</summary>
public sealed class UI_MissionsPopup : PopupHelper
{
    internal static readonly Theme Look = new("MENU_RECRUIT", 0x3DAA4C)
    {
        Keeper = "guild_vendor_2",
        Ribbon = Style.Leaf,
        Pattern = "banners",
        Air = Air.Leaves,
    };

    UI_TabHelper tabs = null!;
    GrandPrize topReward = null!;
    Listing<TaskRow> list = null!;
    ButtonHelper milestoneButton = null!;

    [Screen(ScreenState.Missions)]
    static void Launch(object? pass)
    {
        var isNew = !UserData.RecruitMissions.IsAvailable;
        if (isNew)
            UserData.RecruitMissions.CreateNew();
        Screens.Open<UI_MissionsPopup>();
        if (isNew)
            XpUnlocksManager.LaunchUnlockPopup(XpUnlocksManager.LocalUnlockType.RecruitMissions);
    }

    [Layout("Popups/MissionsPopup")]
    static Node Build(UI_MissionsPopup s) =>
        Kit.TaskScreen(
            s,
            new Page(Look, "missions_title_full")
            {
                Says = "missions_hello",
                Help = static () => Screens.Open<UI_InfoScreen>(),
                Timer = Clock(),
                Actions = [s.milestoneButton = Kit.Button("", s.OnMilestoneClicked, Style.Purple, 460).Named("milestones")],
                Tabs = s.tabs = Kit.Tabs(s.OnTab, [.. Pages.Select(FactionKey)]),
            },
            s.topReward = GrandPrize.Build(),
            s.list = Kit.ListOf(Kit.TaskRow())
        );

    internal static Countdown Clock()
    {
        var end = GameCalendar.EndOfWeek(UserData.RecruitMissions.Record.LastWeek());
        return Kit.Countdown(() => end);
    }

    static string FactionKey(ColorType faction) => $"hero_faction_{faction}".ToLowerInvariant();

    /// <summary>Opens on the first page that has something to claim.</summary>
    protected override void Setup()
    {
        UI_HolidayGift.HideIn(this, GiftPlaces.MissionsOrBounties);
        tabs.Show((int)Pages.FirstOrDefault(static page => UserData.RecruitMissions.CountReady(page) > 0, Pages[0]));
        UpdatePage();
    }

    void OnTab(int tab)
    {
        list.Rewind();
        UpdatePage();
    }

    protected override void OnReturn() => UpdatePage();

    void UpdatePage()
    {
        var (page, record) = (Pages[tabs.IndexSelected], UserData.RecruitMissions.Record);
        foreach (var each in Pages)
            tabs.Note((int)each, UserData.RecruitMissions.CountReady(each));
        milestoneButton.Say(LanguageManager.Get("missions_track_button", record.GetTotalMissionsCurrent()));
        milestoneButton.Note(UserData.RecruitMissions.CountReadyMilestones() > 0 ? "!" : "");
        topReward.Show(Mission(record, page, Steps));
        list.Show([
            .. from step in Enumerable.Range(0, Steps)
            let task = Mission(record, page, step)
            orderby task.Order, Math.Min(1, task.Have / (float)task.Need) descending
            select task,
        ]);
    }

    TaskInfo Mission(MissionsRecord record, ColorType page, int step)
    {
        var need = GetRequirement(TuningDB.Table, page, step);
        return new(Describe(page, step, need), record.GetCurrent(page, step), need, GetReward(TuningDB.Table, page, step))
        {
            Icon = page == ColorType.Purple ? "hero_class_white_purple_badge" : $"hero_class_{page}_badge".ToLowerInvariant(),
            Claimed = record.IsCollected(page, step),
            Claim = () =>
            {
                var isClaimed = UserData.RecruitMissions.Claim(page, step);
                UpdatePage();
                return isClaimed;
            },
        };
    }

    static string Describe(ColorType page, int step, int need)
    {
        var faction = LanguageManager.Get(FactionKey(page));
        if (page == ColorType.Purple)
            faction = LanguageManager.Get("factions_or", faction, LanguageManager.Get("hero_faction_white"));
        if (step == Steps)
            return LanguageManager.Get("missions_claim_page", faction);
        var rank = LanguageManager.Get($"rank_{GetRankType(step)}".ToLowerInvariant());
        if (GetRankType(step) != RankType.Elite)
            rank = LanguageManager.Get("or_above", rank);
        return LanguageManager.Get(need == 1 ? "mission_quest_one" : "mission_quest", need, rank).Replace("_w_", faction);
    }

    void OnMilestoneClicked()
    {
        SoundManager.Click(vary: true);
        Screens.Open<UI_MissionsPopup_Milestones>();
    }

    public override void BackClicked() => LeaveTo(ScreenState.MainLobby);
}
