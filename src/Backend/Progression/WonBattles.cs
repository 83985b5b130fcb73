using static Rules.Enums;

namespace Backend;

/// <summary>
/// A won battle pays through a second call. Until then the win is remembered with the level it was won at,
/// so that each is paid once and none without a fight.
/// </summary>
public static class WonBattles
{
    /// <param name="place">The sewer's or the hard-mode slot's number, where a mode has several.</param>
    /// <param name="level">The level that was fought.</param>
    public static void Remember(Player player, BattleMode mode, int level, int place = 0) =>
        player.Records.Hidden(nameof(WonBattles))[Key(mode, place)] = level;

    /// <summary>Uses up the win, or refuses the call when there was none at this level.</summary>
    public static void Take(Player player, BattleMode mode, int level, int place = 0)
    {
        var wins = player.Records.Hidden(nameof(WonBattles));
        if (wins.Int(Key(mode, place), missing: -1) != level)
            throw new Refusal($"No {mode} battle of level {level} was won.");
        wins.Remove(Key(mode, place));
    }

    static string Key(BattleMode mode, int place) => $"{mode}_{place}";
}
