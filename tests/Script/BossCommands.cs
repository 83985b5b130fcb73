using System.Collections;
using Backend;
using Game;
using static Rules.Enums;

namespace Script;

static class BossCommands
{
    /// <summary>
    /// In a boss event: the player has found a guild boss of the lowest level, which has this many percent of its health left.
    /// With "escaping" its time has just run out.
    /// </summary>
    [Command("leviathan PERCENT [escaping]")]
    static IEnumerator Leviathan(string rest)
    {
        World.Current!.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
            {
                var hunts = Hunts.Of(player, Backend.Guilds.Require(player));
                var (hunt, found) = (hunts.Running!, player.Now.AddHours(rest.EndsWith("escaping", StringComparison.Ordinal) ? -8.1 : 0));
                var boss = hunt.Spawn(player, player.Id, 0, found, player.World.Luck.About(hunt.Bosses.Count));
                hunt.Accounts.Add(player.Id);
                var mate = player.World.MembersOf(Backend.Guilds.Require(player).Id).First(member => member.Id != player.Id);
                hunt.Hit(player.Tuning, boss, mate.Id, boss.HpCap * (100 - int.Parse(rest.Split(' ')[0])) / 100, found);
                hunts.Save();
            }
        );
        GeneralManager.RelaunchGame();
        return GameCommands.ToLobby();
    }

    /// <summary>In a boss event: the player has dealt damage and had the week's first keys, and one key has once beaten the solo boss of this level.</summary>
    [Command("hunter LEVEL")]
    static IEnumerator Hunter(string level)
    {
        World.Current!.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
            {
                player.Counters[MivvoStats.Guild_WeeklyKeysData] = player.Week;
                player.Counters[MivvoStats.SoloBossOneShotLevel] = int.Parse(level);
                var hunts = Hunts.Of(player, Backend.Guilds.Require(player));
                hunts.Running!.Accounts.Add(player.Id);
                hunts.Running.Damage[player.Id] = 1_234_567;
                hunts.Save();
            }
        );
        GeneralManager.RelaunchGame();
        return GameCommands.ToLobby();
    }
}
