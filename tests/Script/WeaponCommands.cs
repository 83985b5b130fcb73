using System.Collections;
using Game;
using Rules;
using static Rules.Enums;

namespace Script;

static class WeaponCommands
{
    /// <summary>
    /// "armed 17": the campaign and the stalls up to that chapter, and all fighters at level 120 or more. In the campaign's team the highest
    /// one holds Nunchucks and Katana, the next one the Lead Pipe.
    /// </summary>
    [Command("armed CHAPTER")]
    static IEnumerator Armed(string rest)
    {
        var chapters = int.Parse(rest);
        World.Current!.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
            {
                player.Statistics[StatisticsType.Progress_Campaign] = player.Content.Tables.Levels.BossIndexes[chapters - 1];
                player.Counters[MivvoStats.Unlocks] |= (int)XpUnlockRules.XpUnlockType.Weapon;
                for (var stall = 0; stall < chapters; stall++)
                    player.Records.Get(StallRecord.Key)[stall] = new() { Stars = 1 + (stall + 2) % 6 };
                var heroes = player.Heroes.ToList();
                foreach (var (place, hero) in heroes.Index())
                    (hero.Rank, hero.Level) = (
                        Math.Min((int)RankType.GrandMaster, PromotionRules.GetMaxRank(player.Tuning, player.Content.Hero(hero.Name))),
                        Math.Max(130 - place, 120)
                    );
                player.Records.Get(WeaponFormation.Key)[UserData.TeamData.GetTeamFormationKey(BattleMode.Campaign)] = new()
                {
                    ["0"] = heroes[0].Id,
                    ["1"] = heroes[1].Id,
                    ["6"] = heroes[0].Id,
                };
            }
        );
        GeneralManager.RelaunchGame();
        return GameCommands.ToLobby();
    }
}
