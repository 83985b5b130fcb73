using static Rules.Enums;

namespace Backend;

/// <summary>Draws the results of spins, dice and boards ahead of their use.</summary>
static class MinigameRollers
{
    /// <summary>Prizes of the capsule machine, per thousand. A chip must bring in fewer gems than it costs.</summary>
    static readonly int[] casinoWeights = [220, 130, 170, 170, 110, 50, 8, 25, 95, 18, 2, 2];

    [Roller(MivvoRolls.CasinoSpin, stock: 250)]
    static void Casino(Player player, List<int> queue) => queue.Add(player.Random.Pick(casinoWeights));

    /// <summary>Stars × 100 + kind of prize.</summary>
    [Roller(MivvoRolls.Tavern, stock: 120)]
    public static void Tavern(Player player, List<int> queue) =>
        queue.Add(player.Random.Pick(TavernRules.StarOdds(player.Tuning)) * 100 + player.Random.Next(11));
}
