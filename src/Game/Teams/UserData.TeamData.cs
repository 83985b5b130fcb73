using static Rules.Enums;

namespace Game;

public static partial class UserData
{
    [StandIn("Team record")]
    public sealed class TeamData
    {
        /// <summary>The team for the club's boss has a key of its own.</summary>
        public static readonly string smashBossTeamKey = nameof(BattleMode.ClubSmashBoss);

        public static void PopulateTeams(string record) { }
        public static int GetHardBoostSelection(string heroId, int slot) => 0;
        public static Dictionary<WeaponType, int> GetWeaponsOnHero(string? heroId) => [];
    }
}
