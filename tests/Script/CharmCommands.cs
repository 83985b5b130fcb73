using System.Collections;
using System.Globalization;
using Game;
using Rules;
using static Rules.Enums;

namespace Script;

static class CharmCommands
{
    /// <summary>"charmed 12 30": every Grand Master's charm at this level, and this many pendants of each faction and tier.</summary>
    [Command("charmed LEVEL PENDANTS")]
    static IEnumerator Charmed(string rest) =>
        ForGrandMasters(
            rest,
            static (player, hero, numbers) =>
            {
                player.Records.Get(CharmsRecord.Levels)[(int)hero.Name] = numbers[0];
                for (var tier = 0; tier < 3; tier++)
                    player.Records.Get(CharmsRecord.Pendants)[CharmRules.GetPendantRaw(player.Content.Hero(hero.Name), tier)] = numbers[1];
            }
        );

    /// <summary>"boosted 7 9 10 15": the four hard-boost tiers of every Grand Master.</summary>
    [Command("boosted TIER TIER TIER TIER")]
    static IEnumerator Boosted(string rest) =>
        ForGrandMasters(rest, static (player, hero, tiers) => player.Records.Get(HardBoostRules.Key)[hero.Id] = tiers);

    static IEnumerator ForGrandMasters(string rest, Action<Backend.Player, Backend.Hero, int[]> edit)
    {
        var numbers = Array.ConvertAll(rest.Split(' '), static word => int.Parse(word, CultureInfo.InvariantCulture));
        World.Current!.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
            {
                foreach (var hero in player.Heroes.Where(hero => hero.Rank >= (int)RankType.GrandMaster))
                    edit(player, hero, numbers);
            }
        );
        return GameCommands.Give("Gems 0");
    }
}
