using Game.Battle;
using Game.HardMode;
using Game.Sewers;

namespace Game;

public static partial class PlayFabManager
{
    /// <summary>Reports the win that the results have just paid.</summary>
    public static void SaveBattleVictory() =>
        Send(
            BattleManager.Fight switch
            {
                HardModeFight boss => new BeatHardModeCall(boss.SelectedSlot),
                SewerFight sewer => new BeatSewerCall(sewer.Faction),
                _ => new BeatCampaignCall(),
            }
        );

    /// <summary>Reports the day's first fight of this kind, won or lost.</summary>
    public static void CompleteBattleQuest() =>
        Send(BattleManager.BattleMode == BattleMode.Sewer ? new FoughtSewerCall() : new FoughtCampaignCall());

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
