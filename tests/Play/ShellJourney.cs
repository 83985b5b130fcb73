/*
 * Plays what surrounds the battles: the first start, failed logins, midnight, languages, a lost
 * backend, relaunches and deleted accounts. Each test gets a journey that has not started, so that
 * it can set answers on World.Wire or allow errors before the login; a few make a journey of their
 * own instead. A typical test causes a disturbance, lets time run, answers the prompt and calls
 * ToLobby to show that the game can be played again. World.Close followed by World.Start stands
 * for leaving the game and opening it anew, RelaunchGame for a new start from within.
 */
using System.Runtime.CompilerServices;
using Engine;
using Game;
using Game.Lobby;
using Rules;
using Script;
using static Rules.Enums;

namespace PlayTests;

public sealed class ShellJourney : IDisposable
{
    /// <summary>
    /// Holds the languages of one test and the damaged save of another.
    /// </summary>
    readonly string words = Directory.CreateTempSubdirectory("words-").FullName;
    readonly Journey game = new(start: false);

    public void Dispose()
    {
        // The journey goes first, since Texts.Folder may still point into the folder that is
        // deleted next.
        game.Dispose();
        Directory.Delete(words, recursive: true);
    }

    /// <summary>An offer with a price ends by itself; any other answer can ask.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void A_yes_after_midnight_is_not_carried_out_on_the_old_day(bool hasPrice)
    {
        using var game = new Journey();
        game.Play("give Joe 10, XpLevel 10, Progress_Campaign 30, Gems 100", "away 48");
        var isDone = false;
        // With a price, the callback sets isDone whenever it runs, so the prompt itself must hold
        // it back. Without one, the callback may run, but its own CheckForDailyReset must return
        // true, which leaves isDone false.
        GeneralManager.ShowPromptMessage(
            new()
            {
                Exchange = hasPrice ? new() { PriceCurrency = Rules.Enums.Currency.Gems, Price = 10 } : null,
                YesCallBack = () => isDone = hasPrice || !MivvoHelper.CheckForDailyReset(),
            }
        );
        // The prompt is opened on the old day and answered on the new one.
        game.Play("wait 1", "day +1", "tap yes", "wait 1");
        Assert.False(isDone);
        game.Play($"expect message = {LanguageManager.Get("prompt_daily_rewards_refresh_msg")}", "tap yes", "wait 1");
        game.ToLobby();
        Assert.False(UserData.IsServerDayChanged);
    }

    [Fact]
    public void A_screen_covers_the_rewards_that_were_taken_before_it_opened()
    {
        using var game = new Journey();
        // Settings opens 0.2 seconds after the claim, while the feedback for the rewards is still
        // on the stage.
        game.Play("mail Prize | Gems 30", "open Mail", "wait 0.6", "tap letter", "wait 0.5", "tap claim", "wait 0.2", "open Settings");
        var taken = Stage.Root.FindAll<UI_CollectFeedback>();
        Assert.NotEmpty(taken);
        Assert.All(taken, static one => Assert.True(LayerOf(one.Node) < LayerOf(Screens.Top!)));

        static int? LayerOf(Node node) => node.GetAbove<Panel>()!.Layer;
    }

    [Fact]
    public void One_evening_from_the_first_start_to_a_clean_exit()
    {
        // Must be allowed before LoseTheBackend cuts the wire.
        game.Allow("Nobody answers");
        game.Start();
        var player = PlayFabLogin.PlayFabID;
        Assert.True(UserProfile.NewAccount && SoundManager.Instance!.IsPlayingMusic);
        game.Play("give XpLevel 12, Progress_Campaign 9, Gems 300, Joe 5 3");
        game.Restart();
        // The same player comes back, but no longer as a new account.
        Assert.Equal((player, false), (PlayFabLogin.PlayFabID, UserProfile.NewAccount));

        ChangeLanguage();
        LetMidnightPass();
        LoseTheBackend();

        // Whatever the player did in the last moment still arrives.
        game.Play("open Settings", "tap tab#2", "wait 0.6", "tap music/switch");
        var gems = Inventory.Gems;
        // Closes right after the tap on the switch, with no wait between, so the change has to be
        // saved by the closing itself.
        game.World.Close();
        game.World.Start();
        // The German texts exist only in this folder, so it is set again before the lobby is
        // reached.
        Texts.Folder = words;
        game.ToLobby();
        Assert.Equal((player, false, gems), (PlayFabLogin.PlayFabID, UserData.Settings.Music, Inventory.Gems));
        Assert.Equal(LanguageManager.Locations.German, LanguageManager.Language);
    }

    /// <summary>There is only one language yet, so the test brings a second one.</summary>
    void ChangeLanguage()
    {
        foreach (var language in (string[])["English", "German"])
            Directory.CreateDirectory(Path.Combine(words, language));
        // Copied while Texts.Folder still names the real texts. The new folder replaces the old
        // one entirely, so without the copy there would be no English to fall back on.
        foreach (var file in Directory.EnumerateFiles(Path.Combine(Texts.Folder, "English")))
            File.Copy(file, Path.Combine(words, "English", Path.GetFileName(file)));
        // Translates a single key, so that any other one, such as btn_continue, shows the
        // fallback.
        File.WriteAllText(Path.Combine(words, "German", "shell.csv"), "key,text\nloading,Einen Moment …\n");
        Texts.Folder = words;
        game.Play("open Settings", "tap tab#2", "wait 0.6", "tap language", "wait 0.5", "tap German", "wait 0.5", "tap yes", "wait 1");
        game.ToLobby();
        Assert.Equal(("Einen Moment …", "Continue"), (LanguageManager.Get("loading"), LanguageManager.Get("btn_continue"))); // what a language lacks is English
    }

    void LetMidnightPass()
    {
        var day = MivvoHelper.CurrentDayIndex;
        // The game begins in the evening, so five hours pass midnight once and the day index must
        // rise by exactly one.
        game.World.Clock.Advance(TimeSpan.FromHours(5));
        game.Host.Run(3);
        Assert.True(UserData.IsServerDayChanged);
        // If the prompt about the new day is not up yet, a change of screen brings it.
        if (Prompt.Instance is null)
            StateManager.GoTo(ScreenState.Settings);
        game.Play("wait 0.5", "expect yes", "tap yes", "wait 1"); // the new day is begun before anything else
        game.ToLobby();
        Assert.Equal((day + 1, false), (MivvoHelper.CurrentDayIndex, UserData.IsServerDayChanged));
    }

    void LoseTheBackend()
    {
        game.World.Wire.IsCut = true;
        // The cut shows only when something is asked of the backend, so the test makes a call.
        PlayFabManager.CheckUpOnGuild(false);
        game.Play("wait 1", "tap yes", "wait 20"); // the game starts anew, and finds nobody
        Assert.True(PlayFabLogin.HasErrors);
        Assert.Equal((int)Boot.Scenes.Quorvi, Scenes.Current);
        // The wire is mended before the tap, because the tap makes the game try again.
        game.World.Wire.IsCut = false;
        game.Host.TapAt(default);
        game.ToLobby();
    }

    /// <summary>
    /// An empty button means that the player gets no way to retry, as with a ban. In the version
    /// error the second number decides: 352 against 351 asks for an update, 350 against 351 says
    /// that one is in progress. A required version of 352 in the title data leads to the same
    /// message as the first case.
    /// </summary>
    [Theory]
    [InlineData("LOGIN_AUTH", """{"result": "MIVVO_ERRORUSER_BANNED"}""", "user_banned", "")]
    [InlineData("LOGIN_CHECK", """{"result": "MIVVO_ERROR_PANIC_nobody_knows_this"}""", "panic_generic", "btn_reconnect")]
    [InlineData("LOGIN_AUTH", """{"result": "MIVVO_ERRORBuildVersionError : 351 : 352"}""", "feedback_update_new_android", "btn_reconnect")]
    [InlineData("LOGIN_AUTH", """{"result": "MIVVO_ERRORBuildVersionError : 351 : 350"}""", "feedback_update_inprogress", "btn_reconnect")]
    [InlineData("GetTitleData", """{"data": {"_PANIC_": "panic_generic"}}""", "panic_generic", "btn_reconnect")]
    [InlineData("GetTitleData", """{"data": {"BUILD_REQUIRED_VERSION": "352"}}""", "feedback_update_new_android", "btn_reconnect")]
    public void Whatever_ends_a_login_is_explained_and_the_button_tries_again(string request, string answer, string message, string button)
    {
        // Set before the start, which is when the login asks. With two dollar signs only double
        // braces insert a value, so the single ones are JSON. A GetTitleData row thus becomes an
        // object "data" inside another "data".
        game.World.Wire.Answers[request] = $$"""{"data": {{answer}}}""";
        game.World.Start();
        game.Host.Run(6);
        var shown = Stage.Root.Find<LoginErrorHandler>()!.Node.FindAll<Label>().Select(static label => label.Text).ToList();
        Assert.Contains(LanguageManager.Get(message), shown);
        // Otherwise the next attempt would get the same answer and fail again.
        game.World.Wire.Answers.Clear();
        if (button.Length > 0)
            game.Play($"expect yes = {LanguageManager.Get(button)}", "tap yes", "wait 1");
        else
        {
            // Without a button only closing and opening the game leads on.
            game.Play("expect no yes");
            game.World.Close();
            game.World.Start();
        }
        game.ToLobby();
    }

    /// <summary>
    /// A null title marks an answer that asks for nothing: an empty throwError must leave the
    /// prompt that is already open in its place.
    /// </summary>
    [Theory]
    [InlineData("""{"REFRESH_ME": true}""", "prompt_refresh_title")]
    [InlineData("""{"throwError": {"first": "", "second": "The stall is closed."}}""", "prompt_error_title")]
    [InlineData("""{"throwError": ""}""", null)]
    public void Any_answer_may_ask_for_a_new_start(string result, string? title)
    {
        game.Start();
        game.World.Wire.Answers["MAIL_ACTION"] = $$"""{"data": {"result": {{result}} } }""";
        game.Play("key escape", "wait 0.5"); // the question whether to quit must give way
        PlayFabController.CallFunction(new MailCall());
        game.Play("wait 1");
        Assert.Contains(
            LanguageManager.Get(title ?? "confirm_quit_title"),
            Prompt.Instance!.Node.FindAll<Label>().Select(static label => label.Text)
        );
        // The prompt is still the question whether to quit, so a yes would not lead to a new
        // start.
        if (title is null)
            return;
        game.Play("tap yes", "wait 1");
        game.ToLobby();
    }

    [Fact]
    public void A_refused_call_does_not_hold_up_the_new_start()
    {
        // The first refusal comes during the login; the later ones reach a game that is already
        // running.
        game.World.Wire.Answers["GUILD_CHECK"] = """{"data": {"result": "MIVVO_ERRORout of order"}}""";
        game.World.Start();
        game.Host.Run(8); // after some attempts the game starts anew by itself
        // Cleared so that the next attempt can get through to the lobby.
        game.World.Wire.Answers.Clear();
        game.ToLobby();
        game.World.Wire.Answers["MAIL_ACTION"] = """{"data": {"result": "MIVVO_ERRORBuildVersionError : 351 : 352"}}""";
        PlayFabController.CallFunction(new MailCall());
        game.Play("wait 1", "tap yes", "wait 1");
        game.ToLobby();
        game.World.Wire.Answers["MAIL_ACTION"] = """{"data": {"result": "MIVVO_ERROR_PANIC_panic_generic"}}"""; // maintenance begins
        PlayFabController.CallFunction(new MailCall());
        game.Play("wait 1");
        game.ToLobby();
        Assert.True(PlayFabLogin.IsLoggedIn);
    }

    /// <summary>Some screens hold the calls back for a moment. Nobody may wait for that when the game ends.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Calls_that_are_held_back_go_out_when_the_game_closes_or_relaunches(bool closes)
    {
        game.Start();
        // Each of the two settings puts one call in the queue. The count of 2 proves that neither
        // has gone out before the queue is held back.
        UserData.Settings.BattleSpeed = 1;
        UserData.Settings.AdvancedAutoPromote = false;
        Assert.Equal(2, PlayFabController.QueueCount);
        BufferManager.Instance!.WaitForClearServer();
        if (closes)
        {
            game.World.Close();
            game.World.Start();
        }
        else
            GeneralManager.RelaunchGame();
        game.Host.Run(3);
        game.ToLobby();
        // The values are read after a new login, so both calls must have arrived.
        Assert.Equal((1, false), (UserData.Settings.BattleSpeed, UserData.Settings.AdvancedAutoPromote));
    }

    /// <summary>
    /// A popup that claims to hold back prompts and never closes by itself.
    /// </summary>
    sealed class Show : PopupHelper
    {
        public override bool HoldsPrompts => true;
    }

    [Fact]
    public void No_show_hides_the_prompt_after_an_error()
    {
        game.Start();
        // Put straight into the nest, so it is open when the error comes. If the prompt waited for
        // it, "tap yes" would find nothing.
        PopupHelper.PopupNest!.Add(new Node("show").With(new Show()));
        GeneralManager.ShowError("The answer to the show's call is lost.", false);
        game.Play("wait 0.5", "tap yes", "wait 1");
        game.ToLobby();
    }

    [Fact]
    public void The_player_is_told_once_that_a_picture_is_damaged()
    {
        game.Start();
        // The error is logged on purpose and must not stop the host.
        game.Host.StopsAtFailures = false;
        Log.Error(new InvalidDataException("A picture is damaged."), "a test");
        game.Play("wait 0.5", "expect no message"); // nobody is sent back to the title for a picture
        // The message waits until the player comes back from a screen. The same way is then taken
        // again, and this time nothing may appear.
        game.Play("open Mail", "leave", "wait 2", $"expect message = {LanguageManager.Get("client_feedback_error_files")}", "tap yes");
        game.Play("wait 1", "open Mail", "leave", "wait 2", "expect no message");
    }

    [Fact]
    public void What_became_of_a_damaged_save_is_told_until_the_player_has_read_it()
    {
        // Plain text in place of a database, written before the journey that takes this folder for
        // its saves.
        File.WriteAllText(Path.Combine(words, "production.db"), "This was a save once.");
        using var game = new Journey(start: false, words);
        game.Allow("was damaged");
        game.World.Start();
        // Stops as soon as the login has passed authentication, so the save has been dealt with
        // but the player has read nothing. Kill then ends the game without the usual closing, and
        // the message must survive that.
        game.Host.RunUntil(static () => PlayFabLogin.State > PlayFabLogin.LoginSteps.AuthenticatedSuccessfully);
        game.World.Kill();
        game.Start();
        // The damaged file is kept under a name that contains the time of the clock, which still
        // stands at the first evening.
        var message = LanguageManager.Get("progress_damaged", $"production.damaged-{World.FirstEvening:yyyyMMdd-HHmmss}.db");
        game.Play("wait 1", $"expect message = {message}", "tap yes", "wait 1");
        game.Restart();
        game.Play("wait 2", "expect no message");
    }

    [Fact]
    public void A_date_at_the_end_of_the_calendar_can_be_corrected_while_the_game_runs()
    {
        game.Start();
        game.Play("give XpLevel 60, Progress_Campaign 300");
        // The difference of two dates without their times is a number of whole days. The clock
        // therefore lands on the last day of the calendar with its time of day unchanged; one day
        // more would overflow DateTime.
        var wrong = DateTime.MaxValue.Date - World.FirstEvening.Date;
        game.World.Clock.Advance(wrong);
        game.Restart();
        game.Play("open Mail", "leave", "wait 1");
        // Goes back by the same span, so what the game stored in the meantime now lies far in the
        // future.
        game.World.Clock.Advance(-wrong);
        game.Play("open Mail", "leave", "wait 1");
        game.Restart();
    }

    [Fact]
    public void A_long_sentence_in_passing_can_be_read_to_its_end_in_every_language()
    {
        game.Start();
        // Only languages whose texts exist can be used, so a new one is tested as soon as it has a
        // folder.
        foreach (var language in Enum.GetValues<LanguageManager.Locations>().Where(Texts.Exists))
        {
            Texts.Use(language);
            Core.ShowFeedback(LanguageManager.Get("fighter_slots_info"));
            Assert.All(
                Stage.Root.FindAll<UI_FeedbackWidget>().SelectMany(static toast => toast.Node.FindAll<Label>()),
                static label => Assert.True(TextMeasure.Fits(label), label.Text)
            );
        }
    }

    [Fact]
    public void Fast_taps_on_a_door_of_the_lobby_leave_its_panel_open()
    {
        game.Start();
        game.Play("wait 1");
        // The point is taken once, so the taps keep hitting the same place whatever the panel
        // does.
        var door = Aim.At(Widgets.Find("navigation/battle"));
        // Twelve taps, a tenth of a second apart: none of them may close the panel that the first
        // one opened.
        for (var i = 0; i < 12; i++)
        {
            game.Host.TapAt(door);
            game.Host.Run(0.1f);
            Assert.True(UI_Hub.Instance!.IsOn);
        }
        // After a pause of 0.6 seconds the same tap counts as a new one and closes the panel.
        game.Host.Run(0.6f);
        game.Host.TapAt(door);
        Assert.False(UI_Hub.Instance!.IsOn);
    }

    [Fact]
    public void The_same_sentence_twice_is_one_toast()
    {
        game.Start();
        Core.Refuse("No.");
        game.Play("wait 0.3");
        // Comes while the first toast is still there and must not add another. With "Never." that
        // makes two toasts from three calls.
        Core.Refuse("No.");
        Core.Refuse("Never.");
        Assert.Equal(2, Stage.Root.FindAll<UI_FeedbackWidget>().Count(static toast => toast.Node.ActiveInTree));
    }

    [Fact]
    public void A_battle_is_fought_to_its_end_when_the_player_looks_away_at_midnight()
    {
        game.Start();
        game.Play("give Joe 40 6, Ash 40 6, XpLevel 10, Progress_Campaign 4", "fight Campaign", "wait 2");
        // Midnight passes while the game has no focus, so it learns of the new day only when the
        // focus returns, in the middle of the battle.
        Stage.Focus(false);
        game.World.Clock.Advance(TimeSpan.FromHours(5));
        Stage.Focus(true);
        game.Play("until continue", "tap continue", "wait 1", "tap yes", "wait 1"); // the new day begins after the results
        game.ToLobby();
        // The level rises from 4 to 5: the win counts although the day changed before the battle
        // ended.
        Assert.Equal((5, false), (Statistics.CampaignLevel, UserData.IsServerDayChanged));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_deleted_account_leaves_the_device_to_a_new_one(bool closes)
    {
        game.Allow("ACCOUNT_DELETED");
        game.Start();
        var player = PlayFabLogin.PlayFabID;
        PlayFabController.CallFunction(new DeleteAccountCall());
        game.Settle();
        game.World.Close();
        game.World.Start();
        // This start still belongs to the deleted account and must end with the explanation.
        game.Host.Run(6);
        Assert.Contains(
            LanguageManager.Get("account_deleted"),
            Stage.Root.Find<LoginErrorHandler>()!.Node.FindAll<Label>().Select(static label => label.Text)
        );
        Assert.Equal(PlayFabLogin.LoginSteps.Cancelled, PlayFabLogin.State); // a failed login would be tried again
        // Both ways on, a fresh start and the button, must lead to a new account.
        if (closes)
        {
            game.World.Close();
            game.World.Start();
        }
        else
            game.Play($"expect yes = {LanguageManager.Get("btn_continue")}", "tap yes", "wait 1");
        game.ToLobby();
        Assert.NotEqual(player, PlayFabLogin.PlayFabID);
    }

    /// <summary>
    /// The limit lies between the two rows: 110 minutes keep the running game, 121 start it anew.
    /// </summary>
    [Theory]
    [InlineData(110, false)]
    [InlineData(121, true)]
    public void Whoever_was_away_for_long_begins_anew(int minutes, bool isNew)
    {
        game.Start();
        // A new start makes another GeneralManager, so comparing the references tells whether one
        // took place.
        var manager = GeneralManager.Instance;
        Stage.Focus(false);
        game.World.Clock.Advance(TimeSpan.FromMinutes(minutes));
        Stage.Focus(true);
        game.Host.Run(2);
        game.ToLobby();
        Assert.Equal(isNew, GeneralManager.Instance != manager);
    }

    /// <summary>New days, languages, accounts and errors all end in a new start: whatever the old game leaves behind would pile up.</summary>
    [Fact]
    public void A_hundred_new_starts_leave_nothing_behind()
    {
        game.Start();
        // Weak references, because a list of the parts themselves would keep them alive and spoil
        // the count.
        var left = new List<WeakReference>();
        var nodes = 0;
        for (var i = 0; i < 100; i++)
        {
            GeneralManager.RelaunchGame();
            // The logo, the title and the lobby, each while it is there.
            for (var seconds = 0f; seconds < 5; seconds += 0.25f)
            {
                game.Host.Run(0.25f);
                Remember(left);
            }
            Assert.True(World.IsInLobby);
            // The measure is taken after the first relaunch, so both counts describe a lobby
            // reached in the same way.
            if (i == 0)
                nodes = Count(Stage.Root);
        }
        Assert.Equal(nodes, Count(Stage.Root));
        game.Host.Run(5);
        // An object with a finalizer is freed only by a collection after the finalizer has run, so
        // one round is not enough.
        for (var i = 0; i < 3; i++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        // Counts the parts that are destroyed but still held by something. The same part is
        // remembered in many samples, hence Distinct.
        var alive = left.Select(static part => part.Target)
            .OfType<Component>()
            .Where(static part => part.Destroyed)
            .Distinct()
            .CountBy(static part => part.GetType().Name);
        Assert.Empty(alive.Where(static type => type.Value > 3).Select(static type => $"{type.Value} x {type.Key}")); // the last ones may still lie about
    }

    /// <summary>
    /// Inlined, its locals could live on in the test's own frame and keep parts from being
    /// collected.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static void Remember(List<WeakReference> parts)
    {
        // One part of each type is enough, since a leak is reported by type, and the list stays
        // short.
        foreach (var part in Stage.Root.FindAll<Component>(inactiveToo: true).DistinctBy(static part => part.GetType()))
            parts.Add(new WeakReference(part));
    }

    /// <summary>
    /// Counts the node itself and everything below it: a node with two leaves gives 3.
    /// </summary>
    static int Count(Node node) => 1 + node.ChildrenNow().Sum(Count);
}
