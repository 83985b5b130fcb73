/*
 * Runs the arena's main screen and the ways in and out of it. Setup hands out a finished season's
 * rewards, asks for a new leaderboard if one is due, and redraws on every change of the PvP data.
 * Update redraws once more when a queued refresh ends. ReturnWith stores an action in a static
 * field, and Launch runs it after opening the main screen, so a player can come back to the screen
 * they left.
 */
using Game.Profiles;

namespace Game.Arena;

/// <summary>The arena's main screen: the player's division and group. All its other screens open over it.</summary>
public sealed partial class UI_ArenaPopup : PopupHelper
{
    /// <summary>
    /// Holds the action from ReturnWith until the next Launch. It is static because this screen may
    /// be closed in between.
    /// </summary>
    static Action? reopen;

    /// <summary>
    /// The queue's state in the last frame, kept so that Update can notice when it empties.
    /// </summary>
    bool isWaiting;

    [Reset]
    static void Clear() => reopen = null;

    [Screen(ScreenState.Arena)]
    static void Launch(object? pass)
    {
        // The main screen opens first so that the others lie over it. The action is cleared before
        // it runs, so it works for one launch only.
        Screens.Open<UI_ArenaPopup>();
        (var open, reopen) = (reopen, null);
        open?.Invoke();
    }

    /// <summary>For a way back into the arena: opens the screens that lay over the main one.</summary>
    public static ScreenState ReturnWith(Action open)
    {
        reopen = open;
        return ScreenState.Arena;
    }

    /// <summary>Makes way for the team screen or a battle.</summary>
    public static void CloseAll()
    {
        // Closes from the top down, the main screen last. Screens that aren't open are skipped.
        Screens.Find<UI_ArenaBattleInfo>()?.QuitPopup();
        Screens.Find<UI_ArenaPopup_LogScreen>()?.QuitPopup();
        Screens.Find<UI_ArenaPopup_ArenaFightList>()?.QuitPopup();
        Screens.Find<UI_ArenaPopup>()?.QuitPopup();
    }

    public static void ChooseTeam(Teams.FightPlan plan)
    {
        plan.ChooseTeam();
        // Only when the team screen really came up. Otherwise the arena's screens stay where they
        // are.
        if (StateManager.ScreenState == ScreenState.Team)
            CloseAll();
    }

    protected override void Setup()
    {
        // With a finished season, the finale covers this screen, so the intro is played when it
        // closes.
        if (UserData.PvP.CollectFinaleRewards() is { } season)
            Screens.Open<UI_ArenaSeasonFinale>(s => s.Season = season, closed: PlayIntro);
        if (UserData.PvP.IsLeaderboardRefreshy)
            UserData.PvP.RefreshLeaderboard();
        UserData.PvP.CheckForArenaRefill();
        Listen(UserData.PvP.Changed, Refresh);
        Listen(Inventory.Changed, _ => ShowNotes());
        Refresh();
    }

    protected override void Update()
    {
        var wasWaiting = isWaiting;
        isWaiting = UserData.PvP.IsRefreshQueued;
        // Redraws only in the frame where the wait ends, not in each frame without a request.
        if (wasWaiting && !isWaiting)
            Refresh();
    }

    public override void PlayIntro()
    {
        base.PlayIntro();
        Core.PunchMe(badge, 0.5f, 0.2f);
        Core.GlowMe(badge, 0.5f, 2);
    }

    void Refresh()
    {
        var group = UserData.PvP.Leaderboard?.DivisionList;
        // Without a group the loading sign shows, the standings are left as they are and the own
        // row gets a new FriendProfile.
        loading.Active = group is null;
        if (group is not null)
            standings.Show(group);
        ownRow.Show(group?.Find(static who => who.IsSelf) ?? new FriendProfile());
        badge.Name = ArenaLook.Badge(UserData.PvP.DivisionIndex);
        division.Text = UserData.PvP.DivisionName;
        ShowOutlook();
        ShowNotes();
    }

    /// <summary>Divisions change when the season ends, by the trophies of that moment.</summary>
    void ShowOutlook()
    {
        var (limits, index) = (CloudStats.ArenaDivisions ?? [], UserData.PvP.DivisionIndex);
        var (trophies, earned) = (UserData.PvP.Trophies, UserData.PvP.EarnedDivision);
        // With limits 100, 200, 300, 150 trophies and an earned division of 1, the bar runs from
        // 100 to 200 and stands at half. If the player is still in division 3, the goal below
        // becomes 300 and the bar stands at a quarter. Above the last limit there is no goal, so
        // high is the trophies themselves.
        var (low, high) = (earned > 0 ? limits[earned - 1] : 0, earned < limits.Length ? limits[earned] : trophies);
        // A player who is about to move down sees what it takes to stay.
        if (earned < index)
            high = limits[index - 1];
        // The bar is full when there is no span left, which also avoids a division by zero.
        progress.Run(high > low ? (trophies - low) / (float)(high - low) : 1);
        progress.Text!.Text = earned < limits.Length ? $"{Kit.Amount(trophies)}/{Kit.Amount(high)}" : Kit.Amount(trophies);
        outlook.Text =
            earned > index ? LanguageManager.Get("arena_outlook_up", UserData.PvP.GetDivisionName(earned)).In(Token.Good)
            : earned < index ? LanguageManager.Get("arena_outlook_down", UserData.PvP.GetDivisionName(earned)).In(Token.Bad)
            : index < limits.Length ? LanguageManager.Get("arena_outlook_next", UserData.PvP.GetDivisionName(index + 1))
            : LanguageManager.Get("arena_outlook_top");
    }

    void ShowNotes()
    {
        var missing = ArenaRules.TicketCap(TuningDB.Table) - Inventory.ArenaTicket;
        // The countdown hides when the tickets are at the cap or the refill is already due.
        refill.Node.Active = missing > 0 && !UserData.TimeStamps.IsArenaTicketsReady;
        refill.Caption.Text = LanguageManager.Get("arena_refill", missing);
        milestones.Note(ArenaMilestones.IsNotifiable ? "!" : "");
        log.Note(UI_ArenaPopup_LogScreen.Note, isCalm: true);
    }

    static void Open<T>()
        where T : PopupHelper
    {
        SoundManager.Click(true);
        Screens.Open<T>();
    }

    public override void BackClicked() => LeaveTo(StateManager.WayBack);
}
