namespace Game;

public static partial class UserData
{
    [StandIn("Arena records")]
    public static class PvP
    {
        public sealed record Match(BattleTeam ArenaDefenseTeam);

        /// <summary>The league that the player fights in.</summary>
        public static string DivisionName => "";

        /// <summary>The opponent whom the player has chosen.</summary>
        public static Match? SelectedMatch => null;
    }
}
