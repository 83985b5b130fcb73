using Game.Profiles;
using Game.Progression;

namespace Game.Fame;

/// <summary>The player's trophies, statistics and achievements.</summary>
public partial class UI_HallOfFamePopup : PopupHelper
{
    const int CollectionsTab = 2;

    List<HofAchievements> archOrder = [];

    /// <summary>Whose hall it is; null for the player's own.</summary>
    protected FriendProfile? SelectedProfile { get; set; }

    UserData.HallOfFame Hall => SelectedProfile?.HallOfFame ?? UserData.MyHallOfFame;

    /// <summary>The hall that lies on top.</summary>
    public static UserData.HallOfFame SelectedHoF => Screens.Find<UI_HallOfFamePopup_Visit>()?.Hall ?? UserData.MyHallOfFame;

    [Screen(ScreenState.HallOfFame)]
    static void Launch(object? pass) => Screens.Open<UI_HallOfFamePopup>();

    protected override void Setup()
    {
        pager.Centred = PageTurned;
        ShowMedals();
        if (SelectedProfile is not null)
            return;
        Listen(AllTimeRecordsData.Arrived, ShowMedals);
        if (AllTimeRecordsData.IsLaunched && !AllTimeRecordsData.IsLoaded)
            PlayFabManager.FetchAllTimeRecords();
        archOrder =
        [
            .. FameRules
                .Achievements.OrderByDescending(Hall.IsAchievementReady)
                .ThenBy(Hall.IsAchievementFinished)
                .ThenByDescending(Hall.GetAchievementPercentage),
        ];
        ShowAchievements();
        Announce();
    }

    public override void PlayIntro()
    {
        base.PlayIntro();
        Motion.Follow([.. trophyWidgets.Select(static trophy => trophy.Node)]);
    }

    void Announce()
    {
        const XpUnlockRules.XpUnlockType hall = XpUnlockRules.XpUnlockType.HallOfFame;
        if (XpUnlocksManager.IsReadyToUnlock(hall) && XpUnlocksManager.LaunchIt(hall) is { } talk)
        {
            XpUnlocksManager.CompleteUnlock(hall);
            talk.onFinishCallback = CheckForFirstCollection;
        }
        else
            CheckForFirstCollection();
    }

    void CheckForFirstCollection()
    {
        if (!Destroyed && !UserData.CollectionData.IsHallOfFameIntroCollected)
            Screens.Open<UI_HallOfFameCollectScreen>();
    }

    void ShowMedals()
    {
        var held = AllTimeRecordsData.HeldBy(SelectedProfile?.PlayFabId ?? UserProfile.PlayFabID);
        foreach (var trophy in trophyWidgets)
            trophy.allTimerMedal.Node.Active = held.Contains(trophy.eventType);
    }

    void ShowAchievements()
    {
        achievements.Show([.. archOrder.Select(TaskOf)]);
        collected.Set(Hall.TotalCollections / (float)Hall.CollectionsMax);
        collected.Text!.Text = $"{Hall.TotalCollections}/{Hall.CollectionsMax}";
        tabs.Note(CollectionsTab, archOrder.Count(Hall.IsAchievementReady));
    }

    TaskInfo TaskOf(HofAchievements type)
    {
        var (need, limit) = (Hall.GetAchievementRequirement(type), FameRules.LimitOf(type));
        var text =
            need > 1
                ? LanguageManager.Get($"hof_ach_{type}", need, limit)
                : LanguageManager.Get(limit > 1 ? "hof_first_top" : "hof_first_win", limit);
        return new(text, Hall.GetAchievementCurrent(type), need, FameRules.RewardOf(TuningDB.Table, type))
        {
            Icon = $"hof_ach_{type}",
            Claimed = Hall.IsAchievementFinished(type),
            Claim = () => Claim(type),
        };
    }

    /// <summary>A row keeps its place while it has more to claim, and then makes way for the others.</summary>
    bool Claim(HofAchievements type)
    {
        if (!UserData.HallOfFame.Claim(type))
            return false;
        if (!Hall.IsAchievementReady(type) && archOrder.Remove(type))
            archOrder.Add(type);
        ShowAchievements();
        return true;
    }

    void TabClicked(int index) => pager.Centre(index);

    void PageTurned(Node page)
    {
        tabs.Select(page.Index);
        this.Say(Greeting(page.Index));
    }

    string Greeting(int page) =>
        page switch
        {
            CollectionsTab => "hof_says_collection",
            1 => "hof_says_stats",
            _ => Hall.ChatBadge > 0 ? "hof_says_trophies" : "hof_says_empty",
        };

    void OnAllTimeRecordsClicked()
    {
        SoundManager.Click(true);
        Screens.Open<UI_AllTimeRecordsPopup>();
    }

    public override void BackClicked()
    {
        if (SelectedProfile is null)
            LeaveTo(ScreenState.MainLobby);
        else
            base.BackClicked();
    }
}

/// <summary>The trophies and statistics of a profile. It lies over whatever is open, the player's own hall included.</summary>
public sealed class UI_HallOfFamePopup_Visit : UI_HallOfFamePopup
{
    public static void Open(FriendProfile profile) => Screens.Open<UI_HallOfFamePopup_Visit>(screen => screen.SelectedProfile = profile);

    [Layout("UI/HallOfFameVisit")]
    static Node BuildVisit(UI_HallOfFamePopup_Visit s) => Build(s);
}
