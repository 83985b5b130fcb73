/*
 * Holds the player's one shared hard-mode object and pays for a beaten level. OnLevelBeat asks
 * GetHardModeRewards for the list and claims each reward in turn.
 */
using Game.Progression;

namespace Game;

public static partial class UserData
{
    public static HardModeData MyHardModeData { get; } = new();

    [StandIn("Hard-mode progress record")]
    public sealed class HardModeData
    {
        public bool IsBigBossReady => false;
        public bool IsBigBossBeat => false;

        /// <summary>Pays the prize. The record will count who is beaten.</summary>
        public void OnLevelBeat()
        {
            foreach (var reward in new LevelData.HardModeData().GetHardModeRewards())
                MivvoHelper.ClaimAnyReward(reward);
        }
    }
}
