/*
 * Holds the behaviour shared by the screens of the boss event. BossPopup refreshes on guild
 * changes and closes itself when the event is over; UI_GuildBossEvent adds the tabs, the gift and
 * the milestones for the solo and the guild page. A derived page must call MakePage, MakeTrack and
 * MakeGift while it is built, because Setup and Refresh use the fields they fill. Switching tabs
 * opens the other page and closes this one.
 */
using Game.Guild;
using Game.LiveEvents;

namespace Game.GuildBoss;

/// <summary>A screen of the running hunt. It follows the guild while it is seen, and catches up when a battle or another screen has left.</summary>
public abstract class BossPopup : PopupHelper
{
    /// <summary>
    /// Both parts are needed: a popup can be on top of the others while the game is in another
    /// state, such as a battle.
    /// </summary>
    bool IsSeen => IsOnTop && StateManager.ScreenState == ScreenState.Guild;

    protected abstract void Refresh();

    protected override void Setup()
    {
        // Changes that arrive while the screen is covered are skipped here; OnReturn makes up for
        // them.
        Listen(
            Guilds.Changed,
            () =>
            {
                if (IsSeen)
                    Refresh();
            }
        );
        Refresh();
    }

    protected override void Update()
    {
        // Must come before the IsSeen test, which is false during a battle.
        if (StateManager.ScreenState == ScreenState.InBattle)
            BossFight.ShowScreens(false);
        // A screen that is already closing must not ask to quit again on each frame.
        if (!IsSeen || quitClicked)
            return;
        if (Bosses.IsOn)
            Guilds.CheckUp();
        else
            QuitPopup();
    }

    protected override void OnReturn()
    {
        if (Bosses.IsOn)
            Refresh();
    }

    protected static void ShowHelp(bool isSolo) => Screens.Open<UI_InfoScreen>(s => s.SelectedFace = isSolo ? "SoloBoss" : "Boss");

    protected static Pill Keys(bool isSolo) => Kit.Balance(GuildBossRules.KeyOf(isSolo), static () => Screens.Open<UI_KeyShopScreen>());
}

/// <summary>What the event's two pages share: tabs, keys, the daily gift and the milestones. Each page is a place of its own.</summary>
public abstract class UI_GuildBossEvent : BossPopup
{
    UI_TabHelper tabs = null!;
    PrizeTrack milestone = null!;
    ButtonHelper dailyGift = null!;
    ItemDrop giftKeys = null!;

    protected abstract bool IsSolo { get; }

    public static void Open(bool isSolo)
    {
        if (isSolo)
            Screens.Open<UI_GuildLocalBoss>();
        else
            Screens.Open<UI_GuildBossTab>();
    }

    /// <summary>The way in from a call for help. The chat can lie over any screen, and none of them may stay to cover the battle.</summary>
    public static void LaunchBossScreen(PopupHelper from, GuildBossData boss)
    {
        // Refused before anything is closed, so the player's present screen stays as it was.
        if (StateManager.ScreenState is ScreenState.Team or ScreenState.InBattle or ScreenState.Results)
        {
            Core.Refuse(LanguageManager.Get("boss_not_now"));
            return;
        }
        // Copied to a list before LeaveTo, which may change the nest while the children are being
        // read.
        var below = PopupNest!.Children.Select(static node => node.Get<PopupHelper>()).OfType<PopupHelper>().ToList();
        if (!from.LeaveTo(ScreenState.Guild, UI_GuildPopup.Tab.Events))
            return;
        // Closes what was open beneath, last child first. The caller and the guild popup are left
        // alone, and so is a screen already destroyed by LeaveTo.
        foreach (var screen in below.Where(screen => screen != from && screen is { Destroyed: false } and not UI_GuildPopup).Reverse())
            screen.QuitPopup();
        // The guild page is opened first, so that it lies under the boss screen when that is
        // closed.
        Open(isSolo: false);
        UI_GuildBossScreen.Open(boss);
    }

    protected Page MakePage(Theme theme, string title) =>
        new(theme, title)
        {
            Help = () => ShowHelp(IsSolo),
            Timer = Kit.Countdown(RefreshTimer.TimerType.Weekly).Short(),
            Balances = [Keys(isSolo: true), Keys(isSolo: false)],
            Tabs = tabs = Kit.Tabs(tab => ToggleScreens(isSolo: tab == 0), "guild_solo_mechs_title", "club_boss_title"),
            Swipes = true,
        };

    protected PrizeTrack MakeTrack()
    {
        milestone = Kit.PrizeTrack(IsSolo ? "quest_icon_GuildSoloBoss" : "quest_icon_GuildBoss");
        milestone.ClaimsAll = true;
        return milestone;
    }

    protected ButtonHelper MakeGift()
    {
        dailyGift = Kit.Key("gift_icon_yellow", OnGiftClicked, "boss_gift", size: 80).Named("gift");
        // The keys fly from here.
        return dailyGift.Holding(giftKeys = Kit.Item(64).Off());
    }

    protected static ButtonHelper MakeRanks() =>
        BossLooks.Key("lb_ranking_icon", "boss_key_members", static () => Screens.Open<UI_GuildRank>());

    protected override void Setup()
    {
        // Selects this page's own tab before the base refreshes. Should this reach ToggleScreens,
        // it returns at once, because the page is already the right one.
        tabs.Show(IsSolo ? 0 : 1);
        base.Setup();
        Welcome();
    }

    protected override void OnReturn()
    {
        base.OnReturn();
        Welcome();
    }

    void Welcome()
    {
        // CollectWelcome is reached only when the page is on top, so the gift is not taken while
        // its announcement would be covered. OnReturn tries again.
        if (!IsOnTop || BossPrizes.CollectWelcome() is not { } keys)
            return;
        Refresh();
        UI_EventsAnnouncement.Show(BossLooks.Court, "guild_boss_event", "boss_welcome", keys);
    }

    protected override void Refresh()
    {
        // The claim action collects for this page's side, refreshes, and passes the result on.
        milestone.Show(BossPrizes.Reached(IsSolo), BossPrizes.Milestones(IsSolo), _ => Refreshed(BossPrizes.CollectMilestones(IsSolo)));
        var isReady = BossPrizes.IsDailyGiftReady(IsSolo);
        giftKeys.UpdateMyVisuals(BossKeys.Gift(TuningDB.Table, IsSolo));
        dailyGift.Icon!.Name = isReady ? "gift_icon_yellow" : "gift_icon_gray";
        dailyGift.Note(isReady ? "!" : "");
        tabs.Note(0, BossPrizes.IsAnyReady(isSolo: true) ? 1 : 0);
        var hasReward = BossPrizes.IsAnyReady(isSolo: false);
        // The number is that of the open bosses, but at least 1 if a reward waits. Three open
        // bosses and no reward show a calm 3; no boss and a reward show a 1 that is not calm.
        tabs.Note(
            1,
            Math.Max(Bosses.ActiveBosses.Count(static boss => boss.State == BossState.Open), hasReward ? 1 : 0),
            isCalm: !hasReward
        );
    }

    /// <summary>
    /// The argument is evaluated before the call, so the collecting is done by the time the page is
    /// refreshed, and its result can still be returned to the claim.
    /// </summary>
    bool Refreshed(bool isDone)
    {
        Refresh();
        return isDone;
    }

    void OnGiftClicked()
    {
        // A day that has just changed would make the gift's state outdated, so the click ends
        // here.
        if (MivvoHelper.CheckForDailyReset())
            return;
        if (BossPrizes.IsDailyGiftReady(IsSolo))
        {
            Kit.Claim(() => Refreshed(BossPrizes.CollectDailyGift(IsSolo)), giftKeys);
            return;
        }
        SoundManager.TickTiny();
        // Not ready: the player is told how long until the daily reset, or that the week's last
        // gift is gone.
        var wait = Core.TimerFromSeconds(RefreshTimer.GetRemainingTimeInSecs(RefreshTimer.TimerType.Daily), force2digits: true);
        Core.ShowFeedback(
            RefreshTimer.IsLastWeekDay
                ? LanguageManager.Get("boss_gift_last")
                : LanguageManager.Get("boss_gift_next", giftKeys.Amount, wait)
        );
    }

    protected void ToggleScreens(bool isSolo)
    {
        // Stops a second copy of the same page, and a second switch while this page is closing.
        if (isSolo == IsSolo || quitClicked)
            return;
        Open(isSolo);
        QuitPopup();
    }
}
