using static Rules.Enums;

namespace Game;

public static partial class UserData
{
    [StandIn("Team record")]
    public sealed class TeamData
    {
        public static int GetHardBoostSelection(string heroId, int slot) => 0;
        public static Dictionary<WeaponType, int> GetWeaponsOnHero(string? heroId) => [];
    }
}
