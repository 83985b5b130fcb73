/*
 * Uses up spare fighters to raise others. Promote repeats FindPromotion and Ascend until nothing
 * is left to do, and VisitTemple goes on with team members who have reached GrandMaster4. Both
 * choose their fodder with FindFodder from Spares, which leaves out the best six, so the team is
 * never used up.
 */
using System.Text.Json.Nodes;
using Backend;
using Rules;
using static Rules.Enums;

namespace Balance;

// Promotions and the temple.
sealed partial class MachinePlayer
{
    void Promote()
    {
        // The pattern fails on null, when no promotion is left. The search starts afresh each time
        // because the last promotion changed a rank and consumed fodder; a refused call ends the
        // loop, as the same one would be found again.
        while (Look(FindPromotion) is var (hero, fodder) && Ascend(hero, fodder)) { }
    }

    /// <summary>Takes the first candles, ascends the team as far as candles and perks allow, and raises caps with spare copies.</summary>
    void VisitTemple()
    {
        var masters = Look(player => BestSix(player).FindAll(hero => hero.Rank == (int)RankType.GrandMaster4));
        if (masters.Count > 0)
            Call("TECHTREE_ACTION", new() { ["name"] = "CollectFirstCandles" });
        // Below the cap a master needs fodder to ascend; at the cap a spare copy of exactly
        // ElitePlus raises the level limit instead. Spares are looked up anew for each master,
        // since the one before may have used some.
        foreach (var hero in masters)
            if (hero.Ascension < TempleRules.ASCENSION_CAP)
            {
                if (Look(player => FindFodder(player, hero, Spares(player))) is { } fodder)
                    Ascend(hero.Id, fodder);
            }
            else if (
                Look(player => Spares(player).Find(copy => copy.Name == hero.Name && copy.Rank == (int)RankType.ElitePlus)) is { } copy
            )
                Call(
                    "ASCEND_HEROES",
                    new()
                    {
                        ["name"] = "UpgradeLevelMax",
                        ["id"] = hero.Id,
                        ["id2"] = copy.Id,
                    }
                );
    }

    bool Ascend(string hero, string[] fodder) =>
        Call(
            "ASCEND_HEROES",
            new()
            {
                ["ascensions"] = new JsonArray(
                    new JsonObject { ["hero"] = hero, ["fodders"] = new JsonArray([.. fodder.Select(used => (JsonNode)used)]) }
                ),
            }
        );

    /// <summary>Who is not in the team, the weakest first.</summary>
    static List<Hero> Spares(Player player) =>
        [.. player.Heroes.Except(BestSix(player)).OrderBy(hero => player.Content.Hero(hero.Name)._power_raw)];

    /// <summary>The team first, then whatever it will need as fodder. The weakest are used up.</summary>
    static (string Hero, string[] Fodder)? FindPromotion(Player player)
    {
        var (team, others) = (BestSix(player), Spares(player));
        // AsEnumerable picks the Reverse that returns a new sequence; the list's own would turn
        // the list around in place, and FindFodder needs it weakest first. The sort is stable, so
        // spares come by rank, and the strongest first within a rank.
        foreach (var hero in team.Concat(others.AsEnumerable().Reverse().OrderByDescending(hero => hero.Rank)))
        {
            var raw = player.Content.Hero(hero.Name);
            // Spare elites who share a name with a team member stop at ElitePlus, the rank at
            // which VisitTemple uses them. Other elites get 0 and stay as they are, free to be
            // fodder.
            var goal =
                team.Contains(hero) || !raw.IsElite ? PromotionRules.GetMaxRank(player.Tuning, raw)
                : team.Any(member => member.Name == hero.Name) ? (int)RankType.ElitePlus
                : 0;
            if (hero.Rank < goal && FindFodder(player, hero, others) is { } fodder)
                return (hero.Id, fodder);
        }
        return null;
    }

    static string[]? FindFodder(Player player, Hero hero, List<Hero> spares)
    {
        var recipe = new HeroRecipe(player.Content.Hero(hero.Name), hero.Rank);
        var others = spares.Where(other => other != hero);
        string[] fodder =
        [
            .. others
                .Where(other => recipe.IsFirst(player.Content.Hero(other.Name), other.Rank))
                .Take(recipe.Amount)
                .Concat(others.Where(other => recipe.IsSecond(player.Content.Hero(other.Name), other.Rank)).Take(recipe.Amount2))
                .Select(used => used.Id),
        ];
        // All or nothing: a recipe of 2 and 1 for which only two fighters are found gives null, so
        // no incomplete call is sent.
        return fodder.Length == recipe.TotalAmount ? fodder : null;
    }
}
