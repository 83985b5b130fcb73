/*
 * Shows the drop chances of normal and super mutagens as two tables, worked out from the tuning
 * weights, so a change of weights shows here without further edits.
 */
using Game.Heroes;

namespace Game.HardBoost;

/// <summary>The chance of each tier, from the weights that the backend draws with.</summary>
public sealed class UI_OddsScreenMutagens : PopupHelper
{
    const float Cell = 180;

    [Layout("UI/OddsScreenMutagens")]
    static Node Build(UI_OddsScreenMutagens s) =>
        Kit.ClothDialog(
            s,
            UI_HardBoostScreen.Look,
            "summon_odds",
            Kit.Section("mutagens"),
            BuildTable(isSuper: false),
            Kit.Section("super_mutagens"),
            BuildTable(isSuper: true),
            Kit.Prose("hard_boost_odds_note", size: Token.Caption)
        );

    /// <summary>A line for each grade, the best first.</summary>
    static Stack BuildTable(bool isSuper)
    {
        var weights = HardBoostRules.GetWeights(TuningDB.Table, isSuper);
        // A weight's position gives its tier, counted from the lowest of that kind, and its share
        // of the sum gives the chance: a weight of 5 in a sum of 50 is 0.1. The cast keeps the
        // division from rounding to 0.
        var cells = weights.Select((weight, i) => BuildCell(HardBoostRules.GetLowestTier(isSuper) + i, weight / (float)weights.Sum()));
        // Reversing before the cut into threes puts the best grade on top and, within it, the plus
        // before the minus.
        return Kit.Down(Token.S8, [.. cells.Reverse().Chunk(3).Select(static grade => Kit.Across(Token.S8, grade).Node)]);
    }

    static Node BuildCell(int tier, float chance)
    {
        var name = UI_HeroDetailsPopup_HardBoostWidget.GetTierName(tier);
        return Kit.Well(Cell, 72)
            .Named("tier " + name)
            .Holding(
                Kit.Icon(Kit.Atlas, $"mutagen_bubble_{name[0]}", 58).Holding(Kit.Loud(name, Token.Body)).At(-52, 0),
                Kit.Loud(Core.ShowPercentage(chance, 2), Token.Body, 100).Right().At(Cell / 2 - 10, 0).Named("chance")
            );
    }
}
