using System.Text.Json.Nodes;

namespace Game.Battle;

// The answer of the backend: from the call layer to a log that can be played.
public sealed partial class BattleManager
{
    /// <summary>The answer held no log that can be played. Whoever waits for it must not wait for ever.</summary>
    public static bool IsRefused { get; private set; }

    /// <summary>The key of the sentence that tells the player why.</summary>
    private static string refusal = "battle_failed";

    /// <summary>The answer says why there is no fight.</summary>
    public static void Refuse(string reason) => (IsRefused, refusal) = (true, reason);

    public static void LoadServerResult(JsonNode? functionResult)
    {
        if (functionResult is not JsonObject answer)
        {
            Core.LogError("RESULT IS " + functionResult?.GetValueKind());
            IsRefused = true;
            return;
        }
        if (DebugBattle.Receive(answer))
            return;
        if (answer[BattleCall.Results] is not { } log)
        {
            Core.LogWarning("data has no battle results");
            IsRefused = true;
            return;
        }
        LoadBattleResultData(log);
        if (IsLoaded)
            Fight.OnAnswer(answer);
    }

    /// <summary>A log that is there already, because the battle is shown again, stays.</summary>
    private static void LoadBattleResultData(JsonNode log)
    {
        _battleDataRaw ??= log.DeepClone();
        BattleData ??= new BattleResultData(_battleDataRaw);
        if (BattleData.IsLoaded)
            return;
        (_battleDataRaw, BattleData, IsRefused) = (null, null, true);
    }

    /// <summary>A new battle is asked for: nothing of the last one may be taken for its answer.</summary>
    public static void ExpectResult(FightMode asked)
    {
        Clear();
        fight = asked;
        (IsRefused, refusal) = (false, "battle_failed");
    }

    [Reset]
    static void ForgetRefusal() => (IsRefused, refusal) = (false, "battle_failed");
}
