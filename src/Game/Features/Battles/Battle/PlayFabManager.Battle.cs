using Game.Battle;

namespace Game;

public static partial class PlayFabManager
{
    /// <param name="sewer">Whose milestone, in the sewers.</param>
    public static void CollectBattleAchievement(BattleMode mode, int index, ColorType sewer) =>
        Send(
            mode switch
            {
                BattleMode.Sewer => new SewerMilestoneCall(index, sewer),
                BattleMode.HardMode => new HardModeMilestoneCall(index),
                _ => new CampaignMilestoneCall(index),
            }
        );

    public static void ArenaLoadReplay(string replayId, bool isAttack) => Send(new LoadReplayCall(replayId, isAttack ? "attack" : null));

    /// <summary>Sends what the player has seen, with the record of the battle.</summary>
    public static void ReportBattleBug(string userMsg) =>
        Send(
            new ReportBattleBugCall(
                (int)BattleManager.BattleMode,
                userMsg,
                BattleManager.CurrentBattleRaw is { Length: > 0 } log ? log : null
            )
        );
}
