/*
 * Plays the guild's boss hunt on a morning or evening visit, and does nothing without a guild. The
 * season's reward is asked for even while no event runs; keys, battles and milestones need a
 * running one. Guild achievements come last, on the day's first visit alone.
 */
using Backend;
using Rules;
using static Rules.Enums;

namespace Balance;

sealed partial class MachinePlayer
{
    /// <summary>Takes the keys, spends them on its own boss and the guild's, and claims what that has earned.</summary>
    void HuntBosses()
    {
        if (!IsMorningOrEvening || Look(Guilds.Of) is null)
            return;
        Send(new CollectBossSeasonCall());
        if (Look(Hunts.IsEventOn))
        {
            foreach (var gift in (ICall[])[new FirstKeysCall(), new DailySoloKeysCall(), new DailyGuildKeysCall()])
                Send(gift);
            while (Has(Currency.GuildKey) > 10 && Send(new MarketBuyCall(BossShops.Trade, Amount: -1))) { }
            while (Send(new SoloBossBattleCall(1))) { }
            // The bosses are listed once, before the first battle, so the calls in the loop cannot
            // disturb the list that it walks.
            foreach (var boss in Look(player => Hunts.Of(player, Guilds.Require(player)).Running!.ListedFor(player).ToList()))
            {
                Send(new GuildBossBattleCall(boss.BossId, 1));
                Send(new CollectBossCall(boss.BossId));
            }
            ClaimTrack("solo boss", tuning => GuildBossRules.Milestones(tuning, isSolo: true).Count(), new SoloMilestoneCall(1));
            ClaimTrack("guild boss", tuning => GuildBossRules.Milestones(tuning, isSolo: false).Count(), new BossMilestoneCall(1));
        }
        if (!IsFirstVisitToday())
            return;
        foreach (var achievement in GuildAchievement.All)
            while (Send(new GuildAchievementsCall(new() { [achievement.Counter.ToString()] = 1 }))) { }
    }
}
