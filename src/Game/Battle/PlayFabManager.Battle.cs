/*
 * Sends the backend what follows from a battle: wins, quests, achievements, replay requests and
 * bug reports. Wins, quests and achievements are told apart by a NAME built from the battle mode,
 * so renaming a BattleMode member changes what is sent.
 */
using Game.Battle;
using Game.Sewers;
using Game.Teams;

namespace Game;

public static partial class PlayFabManager
{
    /// <summary>Reports a won level. The backend pays once for each win that it remembers.</summary>
    public static void SaveBattleVictory()
    {
        // A campaign win is named "levelBeatCampaign".
        var data = new Dictionary<string, object?> { [NAME] = "levelBeat" + BattleManager.BattleMode };
        if (BattleManager.BattleMode == BattleMode.Sewer && UI_SewerPopup.SewerType is { } sewer and not ColorType.None)
            data[VALUE] = (int)sewer;
        // The slot comes from the request that began the fight; without a plan, or without a slot
        // in it, 0 is sent.
        if (BattleManager.BattleMode == BattleMode.HardMode)
            data[SLOT] = FightPlan.Current?.Request.GetValueOrDefault(SLOT) ?? 0;
        PlayFabController.CallFunction(PlayFabCalls.COLLECT_ACTION, data);
    }

    public static void CompleteBattleQuest() =>
        PlayFabController.CallFunction(PlayFabCalls.QUESTS_ACTION, new() { [NAME] = "levelQuest" + BattleManager.BattleMode });

    /// <param name="sewer">Whose milestone, in the sewers.</param>
    public static void CollectBattleAchievement(BattleMode mode, int index, ColorType sewer)
    {
        // Takes the mode as an argument, not from the running battle. Lower case applies to the
        // mode alone, so HardMode gives "hardmodeAchievement", and the invariant culture keeps
        // that equal in every language.
        var data = new Dictionary<string, object?> { [INDEX] = index, [NAME] = mode.ToString().ToLowerInvariant() + "Achievement" };
        if (mode == BattleMode.Sewer)
            data[VALUE] = (int)sewer;
        PlayFabController.CallFunction(PlayFabCalls.COLLECT_ACTION, data);
    }

    /// <summary>
    /// Only an attack names its kind; for a defence null is passed.
    /// </summary>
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
