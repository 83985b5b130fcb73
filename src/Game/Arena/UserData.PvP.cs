namespace Game;

public static partial class UserData
{
    [StandIn("Arena records")]
    public static class PvP
    {
        public sealed record Match(BattleTeam ArenaDefenseTeam);

        /// <summary>The league that the player fights in.</summary>
        public static string DivisionName => "";

        /// <summary>Three divisions make a rank: Bronze III is the lowest, Bronze I two above it.</summary>
        public static string GetDivisionName(int divIndex) =>
            $"{LanguageManager.Get("arena_rank_" + ((DivisionNames)(divIndex / 3)).ToString().ToLowerInvariant())} {Core.ToRoman(3 - divIndex % 3)}";

        /// <summary>The opponent whom the player has chosen.</summary>
        public static Match? SelectedMatch => null;
    }
}
