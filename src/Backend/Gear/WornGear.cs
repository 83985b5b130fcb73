using static Rules.Enums;

namespace Backend;

/// <summary>Everything that a player gave his hero: it enters a battle as strong as its page shows it.</summary>
public static class WornGear
{
    /// <param name="team">Artifacts are worn in one team and may be worn by somebody else in another.</param>
    public static HeroGear Of(Player player, Hero hero, string team) =>
        new()
        {
            Boosts =
            [
                TechTreeRules.GetHeroBoosts(
                    player.Tuning,
                    player.Content.Tables.Skills,
                    player.Content.Hero(hero.Name),
                    track => TechTree.LevelOf(player, track)
                ),
                HardBoosts(player, hero),
                CharmRules.GetBoosts(player.Tuning, Charms.LevelOf(player, hero.Name)),
            ],
            Artifacts = [.. ArtifactFunctions.WornBy(player, hero, team)],
        };

    static Dictionary<BattleStatType, float> HardBoosts(Player player, Hero hero)
    {
        var tiers = HardBoostFunctions.Tiers(player, hero.Id);
        var boosts = HardBoostRules.GetBoosts(player.Tuning, tiers);
        var choices = SavedTeams.HardPerkChoices(player, hero);
        foreach (var perk in player.Content.Tables.Skills.GetHardPerkSkills(tiers, slot => choices.ElementAtOrDefault(slot)))
            if (perk.AffectedStat != BattleStatType.None)
                boosts[perk.AffectedStat] = boosts.GetValueOrDefault(perk.AffectedStat) + perk.GetStatValue(0) / 100f;
        return boosts;
    }
}
