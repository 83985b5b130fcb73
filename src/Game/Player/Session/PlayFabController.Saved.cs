using System.Text.Json.Nodes;

namespace Game;

// Calls that used up random numbers are kept on the device until they are answered, and so is what the player did before them. If the
// game dies meanwhile, the next login sends them again in their order, and the backend, which knows their numbers, counts each once.
public static partial class PlayFabController
{
    const string CALL_CACHE = "CALL_CACHE",
        PLAYFAB_ID_KEY = "PlayFabId",
        CALL_KEY = "call",
        PARAMS_KEY = "@params";

    /// <summary>Null until the stored calls are read.</summary>
    static List<CallData>? savedCalls;

    /// <summary>Any call that changes something, since a saved call may follow it.</summary>
    static bool IsNumbered(CallData callData) =>
        !callData.Kind.HasFlag(CallKind.ReadOnly) && TuningDB.Table.IsLoaded && Calls.IsSavingOn(TuningDB.Table, callData.call);

    static bool IsSavedForResending(CallData callData) => callData.Kind.HasFlag(CallKind.Saved) && IsNumbered(callData);

    /// <summary>The calls that wait for their answer, oldest first. All belong to one player.</summary>
    public static IReadOnlyList<CallData> CallCache
    {
        get => savedCalls ??= Settings.Has(CALL_CACHE) ? Restore(Settings.GetText(CALL_CACHE)) : [];
        private set
        {
            savedCalls = [.. value];
            if (value.Count == 0)
                Settings.Delete(CALL_CACHE);
            else
                Settings.SetText(CALL_CACHE, new JsonArray([.. value.Select(Stored)]).ToJsonString());
        }
    }

    public static void ClearCache() => CallCache = [];

    static int NumberOf(CallData callData) => Core.TryParseInt(callData.@params[Calls.Number]);

    /// <summary>With the calls that wait before it, on which it may build. It takes the place of one that was saved ahead.</summary>
    static void Save(CallData callData) => CallCache = [.. ServerQueue.Where(static call => NumberOf(call) > 0), callData];

    static bool isSavingAhead;

    /// <summary>
    /// Saves a call that is held back because more may join it. Should the game die first, the next login makes it; otherwise the call
    /// itself takes its place, with the same number.
    /// </summary>
    /// <param name="makeCall">Makes the call as usual. It is saved in place of being sent.</param>
    internal static void SaveAhead(Action makeCall)
    {
        isSavingAhead = true;
        try
        {
            makeCall();
        }
        finally
        {
            isSavingAhead = false;
        }
    }

    static void SaveAhead(ICall call)
    {
        var ahead = Make(call);
        if (!IsSavedForResending(ahead))
            return;
        ahead.@params[Calls.Number] = Statistics.GetValue(MivvoStats.CALL_ID) + 1;
        Save(ahead);
    }

    static JsonNode Stored(CallData callData) =>
        new JsonObject
        {
            [PLAYFAB_ID_KEY] = callData.PlayFabId,
            [CALL_KEY] = callData.FunctionName,
            [PARAMS_KEY] = callData.@params.DeepClone(),
        };

    /// <summary>Earlier versions stored a single call in place of the list.</summary>
    static List<CallData> Restore(string text)
    {
        var stored = Core.TryParseJson(text);
        JsonNode?[] entries = stored is JsonArray list ? [.. list] : [stored];
        return [.. entries.Select(RestoreCall).OfType<CallData>()];
    }

    static CallData? RestoreCall(JsonNode? stored)
    {
        if (stored is JsonObject found && Core.TryParseEnum(PlayFabCalls.None, found[CALL_KEY]) is var call && call != PlayFabCalls.None)
            return new CallData(
                call,
                found[PARAMS_KEY]?.DeepClone() as JsonObject ?? [],
                found[PLAYFAB_ID_KEY]?.ToString() ?? "",
                CallKind.Saved
            );
        Core.LogWarning("The saved call cannot be read.");
        return null;
    }

    /// <summary>The call is answered. Later ones stay saved.</summary>
    static void ForgetSaved(CallData callData)
    {
        var number = NumberOf(callData);
        if (CallCache.Any(IsOver))
            CallCache = [.. CallCache.Where(saved => !IsOver(saved))];

        bool IsOver(CallData saved) => saved.PlayFabId == callData.PlayFabId && NumberOf(saved) <= number;
    }

    /// <summary>A step of the login: sends the oldest saved call of this player again. Its answer leads back here.</summary>
    public static void CheckForAbandonedCall()
    {
        if (CallCache is not [var saved, ..] || saved.PlayFabId != UserProfile.PlayFabID)
        {
            PlayFabLogin.State = PlayFabLogin.LoginSteps.AbandonedCallCheckedSuccessfully;
            return;
        }
        Core.LogWarning("ABANDONED CALL CHECK: {0}", saved.call);
        saved.IsRetrying = true;
        FireCall(saved); // without the queue: its answer only moves the login on
    }
}
