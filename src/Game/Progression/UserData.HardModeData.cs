/*
 * Holds one HardModeData object for the whole run, whose two boss flags read false every time.
 */
namespace Game;

public static partial class UserData
{
    public static HardModeData MyHardModeData { get; } = new();

    [StandIn("Hard-mode progress record")]
    public sealed class HardModeData
    {
        public bool IsBigBossReady => false;
        public bool IsBigBossBeat => false;
    }
}
