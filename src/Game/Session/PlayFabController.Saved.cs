using System.Text.Json.Nodes;

namespace Game;

// The last call that used up random numbers is kept on the device until it is answered. If the game dies meanwhile, the next login
// sends it again, and the backend, which knows its number, counts it once.
public static partial class PlayFabController
{
    const string CALL_CACHE = "CALL_CACHE",
        PLAYFAB_ID_KEY = "PlayFabId",
        CALL_KEY = "call",
        PARAMS_KEY = "@params";

    static CallData? _cc;
    static bool _cc_loaded;

    static bool IsSavedForResending(CallData callData) =>
        callData.Kind.HasFlag(CallKind.Saved) && TuningDB.IsLoaded && Calls.IsSavingOn(TuningDB.Table, callData.call);

    public static CallData? CallCache
    {
        get
        {
            if (_cc_loaded || !Settings.Has(CALL_CACHE))
                return _cc;
            _cc_loaded = true;
            return _cc = Restore(Settings.GetText(CALL_CACHE));
        }
        private set
        {
            (_cc, _cc_loaded) = (value, true);
            if (value is null)
                Settings.Delete(CALL_CACHE);
            else
                Settings.SetText(
                    CALL_CACHE,
                    new JsonObject
                    {
                        [PLAYFAB_ID_KEY] = value.PlayFabId,
                        [CALL_KEY] = value.FunctionName,
                        [PARAMS_KEY] = value.@params.DeepClone(),
                    }.ToJsonString()
                );
        }
    }

    public static void ClearCache() => CallCache = null;

    /// <summary>
    /// Saves a call that is held back because more may join it. Should the game die first, the next login makes it; otherwise the call
    /// itself takes its place, with the same number.
    /// </summary>
    public static void SaveAhead(ICall call)
    {
        var ahead = Make(call);
        if (!IsSavedForResending(ahead))
            return;
        ahead.@params[CALL_ID] = Statistics.GetValue(MivvoStats.CALL_ID) + 1;
        CallCache = ahead;
    }

    static CallData? Restore(string text)
    {
        if (
            Core.TryParseJson(text) is JsonObject found
            && Core.TryParseEnum(PlayFabCalls.None, found[CALL_KEY]) is var call
            && call != PlayFabCalls.None
        )
            return new CallData(
                call,
                found[PARAMS_KEY]?.DeepClone() as JsonObject ?? [],
                found[PLAYFAB_ID_KEY]?.ToString() ?? "",
                CallKind.Saved
            );
        Core.LogWarning("The saved call cannot be read.");
        return null;
    }

    /// <summary>The saved call is answered. A later one of its kind stays saved.</summary>
    static void ForgetSaved(CallData callData)
    {
        if (
            CallCache is { } saved
            && saved.call == callData.call
            && saved.@params[CALL_ID]?.ToString() == callData.@params[CALL_ID]?.ToString()
        )
            ClearCache();
    }

    /// <summary>A step of the login: sends the saved call of this player again.</summary>
    public static void CheckForAbandonedCall()
    {
        if (CallCache is not { } saved || saved.PlayFabId != UserProfile.PlayFabID)
        {
            PlayFabLogin.State = PlayFabLogin.LoginSteps.AbandonedCallCheckedSuccessfully;
            return;
        }
        Core.LogWarning("ABANDONED CALL CHECK: {0}", saved.call);
        saved.IsRetrying = true;
        FireCall(saved); // without the queue: its answer only moves the login on
    }
}
