using static Rules.Enums;

namespace Rules;

public static class BattleRounds
{
    /// <summary>Time is up after this many rounds, and the player has lost.</summary>
    public static int Of(BattleMode mode) =>
        mode switch
        {
            BattleMode.SoloBoss or BattleMode.GuildBoss => 10,
            BattleMode.Fantasy => 20,
            _ => 15,
        };
}
