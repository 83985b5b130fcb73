/*
 * Runs the event's main screen on top of the nodes made in the layout half of the class.
 * TabClicked switches the parts of the raid page and the boss page, then calls Refresh, which
 * fills the shared parts and ends in ShowRivals or ShowBoss. Refresh also runs when guild data
 * changes, when another screen closes and after a claim or purchase, so the display follows the
 * Smash data and keeps no copy. OnFightClicked checks day, tickets and opponent before it opens a
 * battle's info.
 */
using Game.Guild;
using Game.Store;

namespace Game.ClubSmash;

/// <summary>The event's own screen: the guild's city with its raids on one page, the daily boss on the other.</summary>
public sealed partial class UI_ClubSmashPopup : PopupHelper
{
    /// <summary>
    /// The selected tab is the one record of the page. Nearly everything below branches on it, so
    /// it must be right before TabClicked or Refresh runs.
    /// </summary>
    bool IsRaidPage => tabs.IndexSelected == 0;

    protected override void Setup()
    {
        Listen(Guilds.Changed, Refresh);
        FXManager.RegisterTarget(StatisticsType.ClubSmashPoints, ownTrack.Points);
        RefreshTimer.AddLabelToTimer(nextQuests, RefreshTimer.TimerType.Daily);
        // Does the first Refresh too, after it has switched off the boss page's parts.
        TabClicked(0);
        Welcome();
    }

    protected override void OnEnable() => SoundManager.Instance?.PlayMusic(Music.ClubSmash, 0.04f);

    public override void QuitPopupInstantly(bool destroy)
    {
        // The event's music was started in OnEnable and gives way to the market's when the popup
        // goes.
        SoundManager.Instance?.PlayMarketSong(0.4f);
        base.QuitPopupInstantly(destroy);
    }

    protected override void Update()
    {
        // Asks for news just while the player is looking at this screen: not under another popup,
        // outside the guild state or while closing.
        if (IsOnTop && StateManager.ScreenState == ScreenState.Guild && !quitClicked)
            Guilds.CheckUp();
    }

    protected override void OnReturn()
    {
        Refresh();
        Welcome();
    }

    /// <summary>Gifts and results that wait come one after the other.</summary>
    void Welcome()
    {
        // Called again from OnReturn, so closing one welcome screen opens the next while something
        // still waits. A changed server day or a finished event stops the chain.
        if (!quitClicked && Smash.IsRunning && !UserData.IsServerDayChanged && (Smash.IsWelcomeReady || Smash.ReadyDay is not null))
            Screens.Open<UI_ClubSmashWelcomeScreen>();
    }

    /// <summary>
    /// The argument is not needed, as IsRaidPage reads the tabs. One ticket balance shows at a
    /// time, and on the last day that is the raid tickets on both pages. Active states are set
    /// before Refresh because ShowTrack skips a hidden track.
    /// </summary>
    void TabClicked(int _)
    {
        (city.Active, rivals.Node.Active, ownTrack.Node.Active, tickets.Node.Active) = (
            IsRaidPage,
            IsRaidPage,
            IsRaidPage,
            IsRaidPage || Smash.IsLastEventDay
        );
        (lair.Active, guildTrack.Node.Active, bossTickets.Node.Active) = (!IsRaidPage, !IsRaidPage, !tickets.Node.Active);
        Refresh();
        list.Rewind();
        if (IsRaidPage)
            Motion.Follow([.. locations.Select(static location => location.Node)]);
        else
            boss.Roar();
    }

    void Refresh()
    {
        // The event can end while the screen is open. It closes itself if it is on top; under
        // another screen it waits until OnReturn calls Refresh again. The return keeps the code
        // below from reading an event that is over.
        if (!Smash.IsRunning)
        {
            if (!quitClicked && IsOnTop)
                QuitPopup();
            return;
        }
        foreach (var location in locations)
            location.Refresh();
        var local = Smash.MyClubSmashLocal;
        ShowTrack(ownTrack, isLocal: true, Smash.MySmashPoints, local);
        ShowTrack(guildTrack, isLocal: false, Smash.ClubSmashPointsTOTAL, local);
        ShowQuests(local.CollectionDailyQuests, Smash.Rules.Quests(Smash.IsLastEventDay).Count);
        perks.Note(Smash.ReadyPerks.Count > 0 ? "!" : "");
        shop.Note(Smash.IsShopReady ? "!" : "");
        tabs.Note(0, Smash.HasMilestone(isLocal: true) ? 1 : 0);
        var hasReward = Smash.HasMilestone(isLocal: false);
        // Three boss tickets without a reward give a calm 3, and no tickets with a reward give a 1
        // that is not calm. On the last day tickets count as 0, as there is no boss to use them
        // on.
        tabs.Note(1, Math.Max(Smash.IsLastEventDay ? 0 : Inventory.SmashBossTickets, hasReward ? 1 : 0), isCalm: !hasReward);
        // BossDay counts from 0, so the last boss is BossDays - 1 and the text gets one more.
        day.Text = LanguageManager.Get(
            Smash.IsLastEventDay ? "smash_last_day"
                : !IsRaidPage && Smash.BossDay == Smash.BossDays - 1 ? "smash_last_boss"
                : "smash_day_of",
            Smash.BossDay + 1,
            UserData.EventsDuration
        );
        fight.Say(
            IsRaidPage ? "smash_raid"
            : Smash.IsLastEventDay ? "smash_boss_gone"
            : "smash_attack_boss"
        );
        fight.Usable(IsRaidPage || !Smash.IsLastEventDay);
        if (IsRaidPage)
            ShowRivals();
        else
            ShowBoss();
    }

    /// <summary>How many of the day's quests are claimed; with all of them, the time until the next ones.</summary>
    void ShowQuests(int claimed, int count)
    {
        var isReady = Smash.IsDailySmashTicketReady || Smash.ReadyQuests.Count > 0;
        // With 3 of 3 claimed and nothing to collect, the countdown replaces the button's text. On
        // the last day it stays at 3/3, as no new quests follow.
        var isWaiting = claimed >= count && !isReady && !Smash.IsLastEventDay;
        quests.Note(
            isReady ? "!"
                : isWaiting ? ""
                : $"{claimed}/{count}",
            isCalm: !isReady
        );
        (quests.Text!.Node.Active, nextQuests.Node.Active) = (!isWaiting, isWaiting);
    }

    /// <summary>The last day's ticket needs no second tap: few raids are left.</summary>
    void OnQuests()
    {
        if (Smash.IsLastEventDay && Smash.IsDailySmashTicketReady)
        {
            // The picture has to show the right reward before Kit.Claim uses it.
            dailyTicket.UpdateMyVisuals(Smash.DailyTickets);
            Kit.Claim(() => Done(Smash.CollectTickets()), dailyTicket);
        }
        else
            SmashLooks.Open<UI_ClubSmashPopup_QuestSnap>();
    }

    void ShowTrack(PrizeTrack track, bool isLocal, int points, ClubSmashLocal local)
    {
        // Just the visible page's track is filled. The other one gets its turn when TabClicked
        // switches to it.
        if (!track.Node.Active)
            return;
        // Milestones are taken in order, so a count is enough: with 2 claimed, steps 0 and 1 are
        // done and step 2 is not.
        track.Show(
            points,
            [
                .. Smash
                    .Rules.Milestones(isLocal)
                    .Select((step, i) => new Milestone(step.Needs, step.Reward, i < local.MilestonesOf(isLocal))),
            ],
            _ => Done(Smash.CollectMilestones(isLocal))
        );
    }

    /// <summary>
    /// Redraws after a claim or purchase and passes the result on to the callback's caller.
    /// </summary>
    bool Done(bool changed)
    {
        Refresh();
        return changed;
    }

    void ShowRivals()
    {
        var (guild, data) = (UserData.MyGuildData!, Smash.Data!);
        // The neighbours' list lacks the own guild, so an entry is made for it from the guild's
        // data. A missing position becomes 0 and sorts before higher ones.
        var own = new SmashRival(
            guild.GroupId,
            guild.Name,
            Smash.ClubSmashPointsTOTAL,
            (int)(guild.Number(SmashKeys.Position) ?? 0),
            guild.Settings.Badge,
            guild.Settings.BadgeSec,
            guild.Settings.Crest
        );
        rivals.Show([.. data.NeighboursGuilds.Append(own).OrderBy(static club => club.Position)], own);
        list.Node.Active = false;
    }

    void ShowBoss()
    {
        // Without a next boss the figure is drawn for 0, so the page is not empty. OnFightClicked
        // tests NextBoss itself and starts no fight then.
        var faction = SmashRules.GetBossFaction(Smash.NextBoss ?? 0);
        boss.Show(
            SmashRules.IsLucky(faction) ? nameof(HeroName.SmashLuckyBoss) : nameof(HeroName.SmashBoss),
            faction,
            Smash.IsLastEventDay
        );
        // Zero leaves the day's part out of the text. The total, asked for with null, reads "--"
        // until there is damage.
        var today = Smash.IsLastEventDay ? 0 : Smash.Boards.Damage(Smash.BossDay);
        damage.Text =
            LanguageManager.Get("smash_guild_damage", Smash.Boards.Damage(null) is > 0 and var sum ? Kit.Amount(sum) : "--")
            + (today > 0 ? " " + LanguageManager.Get("smash_damage_today", Kit.Amount(today)) : "");
        list.Node.Active = true;
        // The first tab ranks members by damage on this day, or over the whole event on the last
        // day. The other lists single attacks: Members is called with one entry to get its row,
        // whose rank is cleared and whose detail becomes the attack's age.
        list.Show(
            bossTabs.IndexSelected == 0
                ? SmashLooks.Members(
                    Smash.Boards.GetBossDamageByDay(Smash.IsLastEventDay ? null : Smash.BossDay).Where(static one => one.Score > 0)
                )
                : Smash.Payload.BossAttackLogs.ConvertAll(static attack =>
                    SmashLooks.Members([(attack.PlayFabId, attack.Dmg)])[0] with
                    {
                        Rank = 0,
                        Detail = SmashLooks.Ago(attack.Time),
                    }
                )
        );
    }

    void OnBossTab(int _)
    {
        list.Rewind();
        Refresh();
    }

    /// <summary>
    /// The checks run from the general to the particular: a new day, a boss that is gone, missing
    /// raid tickets, then an opponent not yet known. Without tickets, a daily ticket that waits is
    /// offered before the purchase.
    /// </summary>
    void OnFightClicked()
    {
        if (MivvoHelper.CheckForDailyReset())
            return;
        if (!IsRaidPage && Smash.IsLastEventDay)
            Core.Refuse(LanguageManager.Get("smash_no_boss_today"));
        else if (IsRaidPage && Inventory.SmashTickets < 1)
        {
            if (Smash.IsDailySmashTicketReady)
                SmashLooks.Open<UI_ClubSmashPopup_QuestSnap>();
            else
                LaunchTicketsPopup();
        }
        else if (IsRaidPage ? Smash.NextRaid is null : Smash.NextBoss is null)
            BufferManager.ShowQueueLagFeedback();
        else if (IsRaidPage)
            SmashLooks.Open<UI_ClubSmashPopup_BattleInfo>();
        else
            SmashLooks.Open<UI_ClubSmashPopup_BattleInfo_Boss>();
    }

    void LaunchTicketsPopup()
    {
        var (rules, bought) = (Smash.Rules, Smash.MyClubSmashLocal.PurchasedSmashTickets);
        var tickets = new Reward(Currency.SmashTickets, rules.BoughtTickets);
        // Below the limit the price follows from the number already bought, and the purchase goes
        // through just if there are gems enough. At the limit a message points to the shop
        // instead, with a countdown to the next day except on the last one.
        if (bought < rules.MaxTicketPurchases)
            PurchaseDialog.Ask(
                new OfferInfo(new(Currency.Gems, rules.SmashTicketsPrice(bought)), tickets)
                {
                    Limit = rules.MaxTicketPurchases,
                    Bought = bought,
                },
                _ => !Shops.Lacks(Currency.Gems, rules.SmashTicketsPrice(bought)) && Done(Smash.BuyTickets())
            );
        else
            GeneralManager.ShowPromptMessage(
                new()
                {
                    Title = Kit.NameOf(tickets),
                    Message = LanguageManager.Get("out_of_smash_tickets_msg_max", $"{bought}/{rules.MaxTicketPurchases}"),
                    VendorName = SmashLooks.Docks.Keeper,
                    PromptType = Prompt.PromptType.Confirmation,
                    RefreshTimerType = Smash.IsLastEventDay ? null : RefreshTimer.TimerType.Daily,
                    YesCallBack = static () => Screens.Open<UI_ClubSmashShop>(),
                    NoCallBack = static () => { },
                }
            );
    }

    /// <summary>
    /// The raid page leads to the season's rewards and the boss page to the daily ones.
    /// </summary>
    void OnRewards()
    {
        if (IsRaidPage)
            SmashLooks.Open<UI_ClubSmashSeasonRewards>();
        else
            SmashLooks.Open<UI_ClubSmashDailyRewards>();
    }

    /// <summary>
    /// Guilds are compared by damage when opened from the boss page.
    /// </summary>
    void OnGuilds() => SmashLooks.Open<UI_ClubSmashLeaderboad>(screen => screen.IsDamage = !IsRaidPage);
}
