/*
 * Takes a backend answer through its checks and, if none claims it, hands it to the methods marked
 * for its call and then to those marked for the keys of its result. An oversized result, a retry,
 * an error or the login's check of a saved call ends the path early. The receivers share one
 * ServerAnswer, through which an earlier one can claim keys or stop the key pass. The call is
 * finished only after they have run.
 */
using System.Text.Json.Nodes;

namespace Game;

// Dispatches answers to their receivers: first by the call, then key by key.
public static partial class PlayFabController
{
    static readonly Lazy<ILookup<PlayFabCalls, (OnAnswerAttribute Mark, Action<ServerAnswer> Run)>> callReceivers = new(() =>
        Announced.Find<OnAnswerAttribute, Action<ServerAnswer>>().ToLookup(found => found.Mark.Call)
    );

    /// <summary>
    /// A list rather than a lookup, because a mark may match by prefix, so a key has to be compared
    /// with each mark.
    /// </summary>
    static readonly Lazy<List<(OnAnswerKeyAttribute Mark, Action<JsonNode?, ServerAnswer> Run)>> keyReceivers = new(
        Announced.Find<OnAnswerKeyAttribute, Action<JsonNode?, ServerAnswer>>
    );

    static void Receive(CallData callData, JsonObject data)
    {
        var result = data["result"];
        if (Core.TryParseBool(data["tooLarge"]))
        {
            HandleError(callData, "RESULT_TOO_LARGE??!");
            return;
        }
        if (CheckForMivvoRetry(callData, result))
            return;
        if (CheckForMivvoErrors(callData, result))
            return;
        // While the login checks a saved call, an answer without an error is enough: the call is
        // forgotten and no receiver sees the result.
        if (PlayFabLogin.State == PlayFabLogin.LoginSteps.CheckingAbandonedCall)
        {
            ForgetSaved(callData);
            CheckForAbandonedCall();
            return;
        }
        GeneralManager.IsOnRetry = false;
        Dispatch(new ServerAnswer(callData, result as JsonObject));
        Guarded(() => Events.Instance?.PF_TRIGGER_CLOUDSCRIPT(result, callData.call), callData.call);
        FinishTask(callData);
    }

    static void Dispatch(ServerAnswer answer)
    {
        foreach (var (_, receive) in callReceivers.Value[answer.Call])
            Guarded(() => receive(answer), answer.Call);
        Guarded(() => Events.Instance?.TRIGGER_PLAYFABCALL(false, answer.Call), answer.Call);
        if (answer.Result is null || answer.IsStopped)
            return;
        // The copy lets a receiver add or remove keys of the result without breaking the loop.
        foreach (var (key, value) in answer.Result.ToArray())
        {
            answer.Key = key;
            var isReceived =
                answer.Taken.Contains(key) || callReceivers.Value[answer.Call].Any(receiver => receiver.Mark.Keys.Contains(key));
            foreach (var (mark, receive) in keyReceivers.Value)
                if (mark.IsStart ? key.StartsWith(mark.Key, StringComparison.Ordinal) : key == mark.Key)
                {
                    isReceived = true;
                    Guarded(() => receive(value, answer), key);
                }
            if (!isReceived)
                Core.LogError("The key '{0}' in the answer to {1} has no receiver. Add an [OnAnswerKey] method.", key, answer.Call);
        }
        MivvoJsonAnalyzer.Analyze(answer.Result, 50);
    }

    /// <summary>A receiver that fails must not keep the answer from the others, nor the next call in the queue for ever.</summary>
    static void Guarded(Action receive, object source)
    {
        try
        {
            receive();
        }
        catch (Exception error)
        {
            Log.Error(error, source);
        }
    }
}
