using System.Text.Json.Nodes;

namespace Game;

/// <summary>
/// The serial call queue: only its first call is in flight. The next one goes out when the answer to the
/// last has been received.
/// </summary>
public static partial class PlayFabController
{
    const string LOGIN_TOKEN = "LOGIN_TOKEN",
        TRYING_AGAIN = "TRYING_AGAIN",
        PRECALL = "precall",
        LAST_CALL_KEY = "LAST_CALL_TIME_UTC";

    static readonly List<CallData> ServerQueue = [];

    /// <summary>The first call of the queue waits for the hold or the throttle to end.</summary>
    static bool isNextWaiting;

    /// <summary>The first call of the queue is in flight.</summary>
    static bool isFired;

    /// <summary>Calls are being answered one by one. The program does not end before the last.</summary>
    public static bool IsBusy => isFired || isNextWaiting;

    /// <summary>While set, the next call is not sent.</summary>
    public static bool HoldYourHorses { get; set; }

    /// <summary>One call. Its parameters are copied when it is made, since callers empty their lists right after.</summary>
    public sealed class CallData(PlayFabCalls call, JsonObject parameters, string playerId, CallKind kind = CallKind.None)
    {
        public readonly CallKind Kind = kind;
        public readonly PlayFabCalls call = call;
        public readonly JsonObject @params = parameters;
        public readonly string PlayFabId = playerId;

        public string FunctionName => call.ToString();

        /// <summary>It goes out again: the backend must not do twice what it has done.</summary>
        public bool IsRetrying
        {
            get => @params.ContainsKey(TRYING_AGAIN);
            set
            {
                if (value)
                    @params[TRYING_AGAIN] = true;
                else
                    @params.Remove(TRYING_AGAIN);
            }
        }

        /// <summary>Made without parameters.</summary>
        public bool IsPreCall => @params.ContainsKey(PRECALL);
    }

    // ---------- making calls ----------

    /// <summary>Only <see cref="PlayFabManager"/> calls this.</summary>
    public static void CallFunction(ICall call)
    {
        if (isSavingAhead)
        {
            SaveAhead(call);
            return;
        }
        if (PlayFabLogin.HasLeftAccount)
            return;
        Batch.FlushBeforeCall();
        CallFunction(Make(call));
    }

    static CallData Make(ICall call)
    {
        var declared = Calls.Describe(call.GetType());
        var parameters = Calls.IsBare(call) ? new() { [PRECALL] = null } : Calls.Write(call, UserData.MyGuildData?.GroupId);
        parameters["callName"] = declared.Function.ToString();
        parameters["build"] = BuildVersion.MIVVO_BUILD_VERSION;
        parameters["DB_versions"] = BuildVersion.GetDBsVersions();
        return new CallData(declared.Function, parameters, UserProfile.PlayFabID ?? "", declared.Kind);
    }

    static void CallFunction(CallData callData)
    {
        if (IsNumbered(callData))
        {
            Statistics.AddToStatisticsLocally(MivvoStats.CALL_ID, 1);
            callData.@params[Calls.Number] = Statistics.GetValue(MivvoStats.CALL_ID);
        }
        if (IsSavedForResending(callData))
            Save(callData);
        ServerQueue.Add(callData);
        if (ServerQueue.Count == 1 && !isNextWaiting)
            FireCall(callData);
    }

    // ---------- sending ----------

    static void FireCall(CallData callData)
    {
        isFired = true;
        if (!PlayFabLogin.IsAuthenticated)
        {
            PlayFabLogin.RenewSession(() => FireCall(callData), static () => isFired = false);
            return;
        }
        Core.Log("SENT: {0} {1}", callData.call, callData.IsRetrying ? "[RETRY]" : "");
        if (!callData.IsRetrying && !callData.IsPreCall && !callData.Kind.HasFlag(CallKind.ReadOnly))
            LastCallTimeUtc = CloudStats.UtcNow;
        // The stored copies of a call never hold the ticket, which is as good as a password.
        var parameters = (JsonObject)callData.@params.DeepClone();
        parameters[LOGIN_TOKEN] = UserProfile.SessionTicket;
        Events.Instance?.TRIGGER_PLAYFABCALL(true, callData.call);
        ServerLink.Send(
            Requests.ExecuteFunction,
            new() { ["function"] = callData.FunctionName, ["parameters"] = parameters },
            answer =>
            {
                isFired = false;
                Receive(callData, answer);
            },
            error =>
            {
                isFired = false;
                HandleError(callData, MivvoHelper.GenerateMivvoReport(error));
            }
        );
    }

    /// <summary>The answer has been received: the next call may go.</summary>
    static void FinishTask(CallData callData)
    {
        ForgetSaved(callData);
        if (!ServerQueue.Remove(callData))
        {
            Core.Log("CALL WASN'T QUEUED: {0}", callData.call);
            return;
        }
        if (IsSafelyQueuedOut)
        {
            UserData.CheckUserDataDisparity(callData.call);
            Inventory.CheckCurrencyDisparity(callData.call);
        }
        FireNext();
    }

    static void FireNext()
    {
        if (ServerQueue.Count == 0 || isNextWaiting)
            return;
        if (!IsHeld || GeneralManager.Instance is not { } manager)
        {
            FireCall(ServerQueue[0]);
            return;
        }
        isNextWaiting = true;
        manager.StartRoutine(Steps());

        static IEnumerator Steps()
        {
            while (IsHeld)
                yield return null;
            isNextWaiting = false;
            if (ServerQueue.Count > 0)
                FireCall(ServerQueue[0]);
        }
    }

    /// <summary>Never while the game closes or relaunches: both wait for the last answer.</summary>
    static bool IsHeld => GeneralManager.IsGucci && (HoldYourHorses || BufferManager.IsThrothling(true));

    // ---------- the queue ----------

    public static int QueueCount => ServerQueue.Count;

    public static bool IsQueued(PlayFabCalls call) => ServerQueue.Exists(queued => queued.call == call);

    /// <param name="calls">Only these kinds; any when missing.</param>
    public static bool IsAnyQueued(IReadOnlyCollection<PlayFabCalls>? calls = null) =>
        calls is null ? ServerQueue.Count > 0 : ServerQueue.Exists(queued => calls.Contains(queued.call));

    public static bool IsAnyGuildStuffQueued => ServerQueue.Exists(queued => queued.Kind.HasFlag(CallKind.Guild));

    /// <summary>Nothing is on its way or held back: the backend's numbers can be compared with the player's.</summary>
    public static bool IsSafelyQueuedOut => ServerQueue.Count == 0 && !Batch.IsAnyHeld;

    public static int MivvoRollsQueueTolerance => TuningDB.Table.Switches.QueueTolerance;
    public static bool IsQueueLagging => QueueCount > MivvoRollsQueueTolerance;

    /// <summary>Takes back the first call of a kind. What waits behind it goes on.</summary>
    public static void RemoveFromServerQueue(PlayFabCalls call)
    {
        var place = ServerQueue.FindIndex(queued => queued.call == call);
        if (place < 0)
            return;
        ServerQueue.RemoveAt(place);
        if (place == 0)
            FireNext();
    }

    public static void ClearServerQueue() => ServerQueue.Clear();

    [Reset]
    public static void Clear()
    {
        savedCalls = null; // the stored copies stay: the next login sends them
        HoldYourHorses = isNextWaiting = isFired = isSavingAhead = false;
        ServerQueue.Clear();
    }

    /// <summary>The last call that changed something, also that of an earlier run of the game.</summary>
    public static DateTime? LastCallTimeUtc
    {
        get => Core.TryParseDateTimeUTC(Settings.GetText(LAST_CALL_KEY)) is var time && time > DateTime.MinValue ? time : null;
        private set
        {
            if (value is { } time)
                Settings.SetText(LAST_CALL_KEY, MivvoHelper.FormatDateTime(time));
            else
                Settings.Delete(LAST_CALL_KEY);
        }
    }
}
