using Backend;
using static Rules.Enums;

namespace BackendTests;

public class VictoryTests
{
    [Fact]
    public void A_won_level_pays_once_and_opens_the_stalls()
    {
        using var client = new TestClient().Enter();
        Assert.Contains("was won", client.Refused("COLLECT_ACTION", new() { ["name"] = "levelBeatCampaign" }));
        var boss = 0;
        for (var level = 0; level == 0 || !Boss(level - 1); level++)
        {
            Win(level);
            client.Call("COLLECT_ACTION", new() { ["name"] = "levelBeatCampaign" });
            Assert.Contains("was won", client.Refused("COLLECT_ACTION", new() { ["name"] = "levelBeatCampaign" }));
            Assert.Equal(0, (int)client.Record(UserDataType.Stalls)["0"]!["Stars"]!);
            boss = level;
        }
        Assert.Equal(boss + 1, (int)client.Load()["statistics"]!["Progress_Campaign"]!);
        Assert.Equal(0, (int)client.Record(UserDataType.Stalls)["1"]!["Stars"]!);
        Assert.True(client.Balance(Currency.XP) > 0 && client.Balance(Currency.Gold) > 0);

        bool Boss(int level)
        {
            var isBoss = false;
            client.Edit(player => isBoss = player.Content.Tables.Levels.IsBoss(level));
            return isBoss;
        }

        void Win(int level) => client.Edit(player => WonBattles.Remember(player, BattleMode.Campaign, level));
    }

    [Fact]
    public void Sewers_and_hard_mode_keep_their_own_count()
    {
        using var client = new TestClient().Enter();
        client.Edit(player =>
        {
            WonBattles.Remember(player, BattleMode.Sewer, 0, (int)ColorType.None);
            WonBattles.Remember(player, BattleMode.Sewer, 0, (int)ColorType.Red);
        });
        client.Call("COLLECT_ACTION", new() { ["name"] = "levelBeatSewer" });
        client.Call("COLLECT_ACTION", new() { ["name"] = "levelBeatSewer", ["value"] = 0 });
        Assert.Equal(1, (int)client.Load()["statistics"]!["Progress_Sewer"]!);
        Assert.Equal(1, (int)client.Record(UserDataType.DailyGrants)["SewersBeatRed"]!);

        for (var slot = 0; slot < 9; slot++)
            if (slot is < 6 or 8)
            {
                client.Edit(player => WonBattles.Remember(player, BattleMode.HardMode, 0, slot));
                client.Call("COLLECT_ACTION", new() { ["name"] = "levelBeatHardMode", ["slot"] = slot });
                client.Call("TECHTREE_ACTION", new() { ["name"] = "CollectHardBoostGifts" });
            }
        Assert.Equal(1, (int)client.Load()["statistics"]!["HardModeLevel"]!);
        Assert.Equal(35, client.Balance(Currency.Mutagens)); // 5, 5, 10, 15
        Assert.Empty(client.Record(UserDataType.HardModeData)["SlotsBeat"]!.AsArray());

        for (var slot = 0; slot < 2; slot++)
        {
            client.Edit(player => WonBattles.Remember(player, BattleMode.HardMode, 1, slot));
            client.Call("COLLECT_ACTION", new() { ["name"] = "levelBeatHardMode", ["slot"] = slot });
        }
        Assert.Equal(35 + 50, client.Balance(Currency.Mutagens)); // who has never been to the laboratory gets its welcome now, once
    }
}
