/*
 * Drives the queue of server calls, the batches that feed it and the repeat of unanswered calls at
 * login, against a backend that answers only when told to. The constructor loads the tables, puts
 * the manager on the stage, connects the backend and then logs a player in. A call passes through
 * PlayFabController to FakeBackend.Send, which records it and keeps its callback; Answer,
 * AnswerData and Fail release the callbacks oldest first. LoadOff does not empty that store, so a
 * test that relaunches with a call under way has to answer the old call before the new ones.
 */
using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Game.Tests.Session;

public sealed class QueueTests : IDisposable
{
    /// <summary>
    /// The first test has a listener that throws and counts what it threw in host.Failures, so the
    /// host must carry on after a failure.
    /// </summary>
    readonly HeadlessHost host = new() { StopsAtFailures = false };
    readonly FakeBackend backend = new();

    public QueueTests()
    {
        Tables.Load();
        Stage.Root.Add(new Node("app").With(new GeneralManager(), new Events()));
        ServerLink.Connect(backend);
        LogIn();
    }

    static void LogIn()
    {
        // Both values matter later: a saved call is repeated only for the same playerId, and the
        // ticket goes out as LOGIN_TOKEN.
        UserProfile.LoadSession(new() { ["playerId"] = "joe", ["ticket"] = "secret" });
        UserData.RegisterUserData([]);
        UserData.UnpackUserData();
        PlayFabLogin.State = PlayFabLogin.LoginSteps.LoginCompletedSuccessfully;
    }

    public void Dispose()
    {
        GeneralManager.IsRebooting = false; // an error may have begun a relaunch, which would go on into the next test
        GeneralManager.LoadOff();
        host.Dispose();
        // Saved calls live in the settings under CALL_CACHE and outlast LoadOff, so one left here
        // would be found by the next test.
        Settings.DeleteAll();
    }

    static void Call(ICall call) => PlayFabController.CallFunction(call);

    [Call(PlayFabCalls.USER_FIND)]
    sealed record FindCall : ICall;

    [Call(PlayFabCalls.GUILD_SAVE_CHANGES)]
    sealed record SaveGuildCall : ICall;

    [Fact]
    public void Calls_go_one_by_one_as_they_were_made_and_a_receiver_that_fails_stops_none()
    {
        int[] attempts = [1, 2];
        Call(new TavernCall([]));
        Call(new MailCall(attempts));
        Call(new FindCall());
        // The mail call is still waiting behind the tavern call. Clearing its array now shows that
        // the parameters were fixed when the call was made: [1,2] is sent below, not [0,0].
        Array.Clear(attempts);
        Events.Instance!.Listen(
            Events.On_PlayFabCall,
            static (isSending, _) =>
            {
                // The event comes for sending and for the answer. Throwing only at the answer
                // gives one failure for each of the three calls.
                if (!isSending)
                    throw new InvalidOperationException("A screen has a fault.");
            }
        );
        Assert.Equal(["TAVERN_ACTION"], backend.Functions);
        backend.Answer("{}");
        Assert.Equal("[1,2]", backend.Last["parameters"]!["indexes"]!.ToJsonString());
        backend.Answer("{}");
        backend.Answer("\"a text\"");
        Assert.Equal(["TAVERN_ACTION", "MAIL_ACTION", "USER_FIND"], backend.Functions);
        Assert.Equal((0, 3), (PlayFabController.QueueCount, host.Failures.Count));
    }

    [Fact]
    public void Batches_reach_the_backend_in_the_order_in_which_the_player_acted()
    {
        List<string> sent = [];
        // Equal items are added up and handed over with their count: Joe, 2 Ash and Joe again
        // become "Joe x2" and "Ash x2", in the order of their first adding.
        var levels = Batch.Counting<string>((hero, count) => sent.Add($"{hero} x{count}"));
        var claims = new Batch<int>(items => sent.Add(string.Join('+', items))) { Limit = 3 };
        // A batch that rides along does not count as held, as the next assertion shows, and goes
        // out after the others in FlushAll although it was filled first.
        var teams = new Batch<int>(_ => sent.Add("teams")) { RidesAlong = true, Delay = 60 };

        teams.Add(0);
        Assert.False(Batch.IsAnyHeld);
        levels.Add("Joe");
        levels.Add("Ash", 2);
        levels.Add("Joe");
        // No call has been made yet, but items held in a batch are already unsent work.
        Assert.False(PlayFabController.IsSafelyQueuedOut);
        claims.Add(1); // another batch begins
        Call(new FindCall()); // another call is made
        // The call before has pushed out "1", so the batch is empty again and three times 2 fills
        // it to its limit of 3. It goes out at once, and the 3 added next starts a new wait.
        claims.Add(2, times: 3); // the limit is reached
        claims.Add(3);
        // The condition is never true, so this simply runs 1.5 seconds, too short for the delay of
        // the last claim.
        host.RunUntil(static () => false, 1.5f);
        Assert.Equal(["Joe x2", "Ash x2", "1", "2+2+2"], sent);
        Assert.True(host.RunUntil(() => !claims.IsHeld, 1)); // the delay is over

        levels.Add("Joe");
        Batch.FlushAll();
        Assert.Equal(["3", "Joe x1", "teams"], sent[4..]);
        levels.Add("Ash");
        // A relaunch drops what is held instead of sending it: the count stays at 4 + 3 = 7 and
        // Ash is gone.
        GeneralManager.LoadOff();
        Assert.Equal((false, 0, 7), (Batch.IsAnyHeld, levels.Items.Count, sent.Count));
    }

    [Fact]
    public void A_batch_does_not_wait_longer_when_frames_take_long()
    {
        var claims = new Batch<int>(static _ => { });
        claims.Add(1);
        Time.Skip(1.5f); // what a long frame does not count for
        host.Step();
        Assert.True(claims.IsHeld);
        // 0.6 seconds of frames alone would not do, as the batch in the test above is still held
        // after 1.5. The skipped time therefore counts towards the delay.
        host.Run(0.6f);
        Assert.False(claims.IsHeld);
    }

    [Fact]
    public void A_refused_call_holds_the_others_until_it_is_taken_back()
    {
        Call(new SaveGuildCall());
        Call(new FindCall());
        // The prefix MIVVO_ERROR marks a refusal. The call then keeps its place at the head of the
        // queue, and the one behind it is sent only when RemoveFromServerQueue takes the refused
        // one out.
        backend.Answer("\"MIVVO_ERRORGroupNameNotAvailable\"");
        Assert.Equal(["GUILD_SAVE_CHANGES"], backend.Functions);
        PlayFabController.RemoveFromServerQueue(PlayFabCalls.GUILD_SAVE_CHANGES);
        Assert.Equal(["GUILD_SAVE_CHANGES", "USER_FIND"], backend.Functions);
    }

    [Fact]
    public void An_overworked_backend_is_asked_once_more_after_a_while()
    {
        Call(new PingCall());
        backend.Answer("\"MIVVO_RETRY\"");
        // The repeat comes between 3.9 and 4.2 seconds after the answer and carries TRYING_AGAIN.
        // A second MIVVO_RETRY ends the call: nothing more is sent and the queue is empty.
        host.Run(3.9f);
        Assert.Single(backend.Functions);
        host.Run(0.3f);
        Assert.True((bool)backend.Last["parameters"]!["TRYING_AGAIN"]!);
        backend.Answer("\"MIVVO_RETRY\"");
        Assert.Equal((2, 0), (backend.Functions.Count, PlayFabController.QueueCount));
    }

    [Fact]
    public void After_three_hours_the_session_is_renewed_and_nothing_is_lost()
    {
        var clock = GameClock.Manual(CloudStats.UtcNow);
        CloudStats.Clock = clock;
        // Logging in again under the manual clock lets the session begin on it, so that the four
        // hours below exceed the three it lasts.
        LogIn();
        clock.Advance(TimeSpan.FromHours(4));
        Call(new MailCall());
        Call(new FindCall());
        // The login goes ahead of both waiting calls. It is no function call, so it shows in
        // LastName but not in Functions.
        Assert.Equal(Requests.LoginDevice, backend.LastName);
        backend.AnswerData("""{"playerId":"joe","ticket":"new"}""");
        // The ticket is put in when a call is sent, not when it is made: the mail call was made
        // under "secret" and leaves with "new".
        Assert.Equal(("MAIL_ACTION", "new"), ((string)backend.Last["function"]!, (string)backend.Last["parameters"]!["LOGIN_TOKEN"]!));
        backend.Answer("{}");
        Assert.Equal(["MAIL_ACTION", "USER_FIND"], backend.Functions);
        Assert.True(PlayFabLogin.IsLoggedIn);
        CloudStats.Clock = GameClock.Real();
    }

    [Fact]
    public void A_summon_whose_answer_never_came_is_sent_again_by_the_next_login_of_the_same_player()
    {
        Call(new SummonOrbsCall([1]));
        Call(new SummonOrbsCall([1]));
        // The two calls are numbered 1 and 2. The answer removes the first from the saved ones, so
        // number 2 is what the login repeats below.
        backend.Answer("{}"); // of the first: the second one stays saved
        Assert.DoesNotContain("secret", Settings.GetText("CALL_CACHE"));
        GeneralManager.LoadOff();

        UserProfile.LoadSession(new() { ["playerId"] = "ann", ["ticket"] = "other" });
        // The saved call belongs to joe. For ann the check ends at once without sending, and the
        // call stays saved for its owner.
        PlayFabController.CheckForAbandonedCall();
        Assert.Equal(PlayFabLogin.LoginSteps.AbandonedCallCheckedSuccessfully, PlayFabLogin.State);

        UserProfile.LoadSession(new() { ["playerId"] = "joe", ["ticket"] = "next" });
        // The check for ann has already moved the state on, so it is set back by hand before the
        // check for joe.
        PlayFabLogin.State = PlayFabLogin.LoginSteps.CheckingAbandonedCall;
        PlayFabController.CheckForAbandonedCall();
        Assert.Equal(
            """["SUMMON_ORBS",2,"next"]""",
            new JsonArray(
                (string)backend.Last["function"]!,
                (int)backend.Last["parameters"]!["CALL_ID"]!,
                (string)backend.Last["parameters"]!["LOGIN_TOKEN"]!
            ).ToJsonString()
        );
        // The callback of the old second call is still first in line in the fake. Releasing it
        // must not clear the cache, which only the repeated call's own answer may do.
        backend.Answer("{}"); // to the game that is over: nobody hears it
        Assert.True(Settings.Has("CALL_CACHE"));
        backend.Answer("{}");
        Assert.Equal((false, PlayFabLogin.LoginSteps.AbandonedCallCheckedSuccessfully), (Settings.Has("CALL_CACHE"), PlayFabLogin.State));
    }

    [Fact]
    public void What_the_player_did_before_a_summon_is_sent_again_with_it()
    {
        var summons = new Batch<int>(numbers => Call(new SummonOrbsCall([.. numbers]))) { SavesAhead = true };
        Call(new MailCall());
        summons.Add(1);
        summons.Flush();
        // Made after the summon, this call is not repeated: the list below has the first sending
        // of the earlier mail, then its repeat and the summon's.
        Call(new MailCall());
        GeneralManager.LoadOff();

        UserProfile.LoadSession(new() { ["playerId"] = "joe", ["ticket"] = "next" });
        PlayFabLogin.State = PlayFabLogin.LoginSteps.CheckingAbandonedCall;
        PlayFabController.CheckForAbandonedCall();
        backend.Answer("{}"); // to the game that is over
        backend.Answer("{}");
        backend.Answer("{}");
        Assert.Equal(["MAIL_ACTION", "MAIL_ACTION", "SUMMON_ORBS"], backend.Functions);
        Assert.Equal(PlayFabLogin.LoginSteps.AbandonedCallCheckedSuccessfully, PlayFabLogin.State);
    }

    /// <summary>What the backend refuses would stop every login to come. A full disk says nothing about the call.</summary>
    [Theory, InlineData("client_feedback_error_disk", true), InlineData("This event is not running.", false)]
    public void A_saved_call_outlasts_a_full_disk_and_no_refusal(string error, bool isKept)
    {
        Call(new SummonOrbsCall([1]));
        GeneralManager.LoadOff();
        UserProfile.LoadSession(new() { ["playerId"] = "joe", ["ticket"] = "next" });
        PlayFabLogin.State = PlayFabLogin.LoginSteps.CheckingAbandonedCall;
        PlayFabController.CheckForAbandonedCall();
        backend.Answer("{}"); // to the game that is over
        // The text after MIVVO_ERROR decides: the disk error leaves the call in CALL_CACHE for
        // another login, the other refusal removes it.
        backend.Answer($"\"MIVVO_ERROR{error}\"");
        Assert.Equal(isKept, Settings.Has("CALL_CACHE"));
    }

    [Fact]
    public void A_single_call_that_an_earlier_version_saved_is_sent_too()
    {
        GeneralManager.LoadOff();
        // One bare object is accepted as the cache. Its number 7 has to reach the backend
        // unchanged, and the answer has to clear the entry.
        Settings.SetText("CALL_CACHE", """{"PlayFabId":"joe","call":"SUMMON_ORBS","@params":{"CALL_ID":7}}""");
        UserProfile.LoadSession(new() { ["playerId"] = "joe", ["ticket"] = "next" });
        PlayFabLogin.State = PlayFabLogin.LoginSteps.CheckingAbandonedCall;
        PlayFabController.CheckForAbandonedCall();
        Assert.Equal(7, (int)backend.Last["parameters"]!["CALL_ID"]!);
        backend.Answer("{}");
        Assert.False(Settings.Has("CALL_CACHE"));
    }

    [Fact]
    public void A_saved_call_that_lost_its_number_is_sent_only_once()
    {
        GeneralManager.LoadOff();
        // Without parameters there is no CALL_ID either. A single answer must still end the check,
        // or the login would hang on this entry.
        Settings.SetText("CALL_CACHE", """{"PlayFabId":"joe","call":"SUMMON_ORBS"}""");
        UserProfile.LoadSession(new() { ["playerId"] = "joe", ["ticket"] = "next" });
        PlayFabLogin.State = PlayFabLogin.LoginSteps.CheckingAbandonedCall;
        PlayFabController.CheckForAbandonedCall();
        backend.Answer("{}");
        Assert.Equal(PlayFabLogin.LoginSteps.AbandonedCallCheckedSuccessfully, PlayFabLogin.State);
    }

    [Fact]
    public void A_line_that_comes_back_in_time_is_not_lost()
    {
        // Replace changes nothing unless the row matches to the letter, so the first text has to
        // follow each edit of the MivvoChecks row.
        TuningDB.Init(
            Tables.Tuning.Replace("MivvoChecks,50/0/0/4/0/5/0/1/0/0/0/5/10/10/0/", "MivvoChecks,50/0/0/4/0/5/0/1/0/0/0/5/10/10/15/")
        );
        Stage.Root.Add(new Node("watch").With(new MivvoServerAssistant()));
        PingManager.Ping();
        // An error does not end the ping: it is late after 1.5 seconds and still open until a
        // later request is answered.
        backend.Fail();
        host.Run(1.5f);
        Assert.True(PingManager.IsPingLate);
        host.Run(2);
        backend.AnswerData("{}"); // the watch has asked again by itself
        Assert.False(PingManager.IsPinging);
        PingManager.Ping();
        // This time no answer comes at all. After 16 seconds the ping is still open and the game
        // counts as disconnected.
        host.Run(16);
        Assert.True(PingManager.IsPinging && GeneralManager.IsDisconnected);
    }
}

/// <summary>Answers when the test says so.</summary>
sealed class FakeBackend : IBackendLink
{
    /// <summary>
    /// Callbacks of requests not yet answered, oldest first. Dequeue throws when there are none, so
    /// a test that answers more than was asked fails there.
    /// </summary>
    readonly Queue<Action<string>> waiting = [];

    public JsonNode Last { get; private set; } = null!;
    public string LastName { get; private set; } = "";
    public List<string> Functions { get; } = [];

    /// <summary>
    /// Expects an object with "request" and "data". Each request leaves a callback, but only
    /// ExecuteFunction adds a name to Functions.
    /// </summary>
    public void Send(string request, Action<string> answer)
    {
        var asked = JsonNode.Parse(request)!;
        (Last, LastName) = (asked["data"]!, (string)asked["request"]!);
        if (LastName == Requests.ExecuteFunction)
            Functions.Add((string)Last["function"]!);
        waiting.Enqueue(answer);
    }

    /// <summary>
    /// Answers come from the test's own calls, so there is nothing to deliver here.
    /// </summary>
    public void Pump() { }

    /// <summary>
    /// Takes raw JSON, so a text needs its own quotes: "\"MIVVO_RETRY\"" becomes
    /// {"data":{"result":"MIVVO_RETRY"}}. Logins and pings are answered through AnswerData, without
    /// the "result" level.
    /// </summary>
    public void Answer(string result) => AnswerData($$"""{"result":{{result}}}""");

    public void AnswerData(string data) => waiting.Dequeue()($$"""{"data":{{data}}}""");

    public void Fail() => waiting.Dequeue()("""{"error":{"code":1123,"message":"Nobody answers."}}""");
}
