using Backend;
using Rules;

namespace Balance;

sealed partial class MachinePlayer
{
    /// <summary>Takes the keys, spends them on its own boss and the guild's, and claims what that has earned.</summary>
    void HuntBosses()
    {
        if (Look(Guilds.Of) is null)
            return;
        Send(new CollectBossSeasonCall());
        if (Look(Hunts.IsEventOn))
        {
            foreach (var gift in (ICall[])[new FirstKeysCall(), new DailySoloKeysCall(), new DailyGuildKeysCall()])
                Send(gift);
            while (Send(new SoloBossBattleCall(1))) { }
            foreach (var boss in Look(player => Hunts.Of(player, Guilds.Require(player)).Running!.ListedFor(player).ToList()))
            {
                Send(new GuildBossBattleCall(boss.BossId, 1));
                Send(new CollectBossCall(boss.BossId));
            }
            while (Send(new SoloMilestoneCall(1)) || Send(new BossMilestoneCall(1))) { }
        }
        foreach (var achievement in GuildAchievement.All)
            while (Send(new GuildAchievementsCall(new() { [achievement.Counter.ToString()] = 1 }))) { }

        bool Send(ICall call) => Call(Calls.Describe(call.GetType()).Function.ToString(), Calls.Write(call));
    }
}
