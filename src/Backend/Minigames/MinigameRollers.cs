using static Rules.Enums;

namespace Backend;

/// <summary>Draws the results of spins, dice and boards ahead of their use.</summary>
static class MinigameRollers
{
    /// <summary>Prizes of the claw machine, the large ones rare.</summary>
    static readonly int[] casinoWeights = [20, 20, 14, 12, 10, 8, 6, 4, 3, 2, 2, 1];

    [Roller(MivvoRolls.CasinoSpin, stock: 250)]
    static void Casino(Player player, List<int> queue) => queue.Add(player.Random.Pick(casinoWeights));

    /// <summary>Stars × 100 + kind of prize.</summary>
    [Roller(MivvoRolls.Tavern, stock: 120)]
    public static void Tavern(Player player, List<int> queue) =>
        queue.Add(player.Random.Pick(player.Tuning.GetArray(TuningStats.Tavern_StarOdds)) * 100 + player.Random.Next(11));

    /// <summary>Sixty is a multiple of every die's faces.</summary>
    [Roller(MivvoRolls.EventMonopoly, stock: 250)]
    static void Dice(Player player, List<int> queue) => queue.Add(player.Random.Next(60));

    [Roller(MivvoRolls.EventMonopolyCave, stock: 100)]
    static void Cave(Player player, List<int> queue) =>
        queue.Add(player.Random.Pick(player.Tuning.GetArray(TuningStats.Event_Monopoly_QuestionMarkRollOdds)));

    /// <summary>Nine tiles, one decimal digit each.</summary>
    [Roller(MivvoRolls.SlotsSpins, stock: 150)]
    static void Slots(Player player, List<int> queue)
    {
        var tiles = 0;
        for (var i = 0; i < 9; i++)
            tiles = tiles * 10 + player.Random.Next(6);
        queue.Add(tiles);
    }

    [Roller(MivvoRolls.FantasySpins, stock: 150)]
    static void Fantasy(Player player, List<int> queue) =>
        queue.Add(player.Random.Pick(player.Tuning.GetArray(TuningStats.Fantasy_SpinOdds)));

    /// <summary>Rival × 1000 + place × 100 + own faction × 10 + enemy faction.</summary>
    [Roller(MivvoRolls.ClubSmashRolls, stock: 100)]
    static void ClubSmash(Player player, List<int> queue) =>
        queue.Add(player.Random.Next(4) * 1000 + player.Random.Next(4) * 100 + player.Random.Next(5) * 10 + player.Random.Next(5));

    /// <summary>The boss's faction; 4 is the lucky one.</summary>
    [Roller(MivvoRolls.SmashBossRolls, stock: 100)]
    static void SmashBoss(Player player, List<int> queue) => queue.Add(player.Random.Next(5));
}
