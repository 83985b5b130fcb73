/*
 * Plays what a player does with an account, the settings, notifications and the review prompt, and
 * checks both the texts on the screen and the state behind them. Each test opens its own Journey
 * and drives it with script lines; the waits between them give windows and answers time to arrive
 * before the next tap. Some tests also put services or a file into static members of the game.
 * These outlive a Journey, so they are set before it begins and taken back in a finally block.
 */
using Game;
using Game.Account;
using Game.Notifications;
using Game.Profiles;

namespace PlayTests;

public sealed class AccountJourney
{
    /// <summary>
    /// Needs the settings to be open. The address, the password and its repetition go into three
    /// fields, with tab between them, and enter sends the form. Tests that log in again rely on
    /// this same address and password.
    /// </summary>
    static readonly string[] register =
    [
        "tap register",
        "wait 0.4",
        "type joe@market.com",
        "key tab",
        "type secret",
        "key tab",
        "type secret",
        "key enter",
        "wait 1",
    ];

    /// <summary>
    /// Looks the key up in the language of the moment, so a text left in another language does not
    /// count. Labels that are hidden in the tree are passed over, and the text may be part of a
    /// longer one.
    /// </summary>
    static bool Shows(string key) =>
        Engine.Stage.Root.FindAll<Engine.Label>().Any(label => label.Node.ActiveInTree && label.Text.Contains(LanguageManager.Get(key)));

    [Fact]
    public void A_failed_login_or_registration_says_why_in_the_language_of_the_player()
    {
        using var game = new Journey();
        // The first registration takes the address. Logging out then makes room for another
        // player, whose registration with the same address has to fail.
        game.Play(["open Settings", .. register, "tap logout", "wait 0.5", "tap yes", "wait 1.5"]);
        game.ToLobby();
        game.Play(["language German", "open Settings", .. register]);
        Assert.True(Shows("register_email_taken"));
        game.Play("tap yes", "wait 0.6", "tap back", "wait 0.6", "tap login", "wait 0.4");
        // "secrets" is the right password with one letter too many, so a single backspace corrects
        // it after the failed login.
        game.Play("type joe@market.com", "key tab", "type secrets", "key enter", "wait 1");
        Assert.True(Shows("login_wrong"));
        game.Play("tap yes", "wait 0.6", "key backspace", "key enter", "wait 1");
        Assert.True(Shows("feedback_account_loaded"));
    }

    [Fact]
    public void A_full_disk_is_explained_when_a_name_is_chosen()
    {
        using var game = new Journey();
        // The answer to this call is fixed before the name is sent. Its message is itself a key of
        // the language table, which the assertion looks up.
        game.World.Wire.Answers["SetDisplayName"] = """{"error": {"code": 1123, "message": "client_feedback_error_disk"}}""";
        game.Play("open Settings", "tap rename", "wait 0.5", "type Lampion", "tap confirm", "wait 1");
        Assert.True(Shows("client_feedback_error_disk"));
    }

    [Fact]
    public void Who_registers_without_a_name_stays_a_guest_in_lists()
    {
        using var game = new Journey();
        // Read before the registration, to be compared with the name after it and a restart.
        var guest = new FriendProfile().ShownName;
        game.Play(["open Settings", .. register]);
        game.Restart();
        Assert.Equal(guest, new FriendProfile().ShownName);
    }

    [Fact]
    public void A_wrong_code_can_be_corrected_and_the_right_one_pays_once()
    {
        using var game = new Journey();
        game.Play(
            "give XpLevel 10",
            "open Settings",
            "tap tab#3",
            "wait 0.6",
            "tap code",
            "wait 0.5",
            "type lanterns",
            "tap confirm",
            "wait 0.6"
        );
        // "lanterns" is one letter longer than the code that pays, so it has to be refused first.
        Assert.Equal(LanguageManager.Get("code_not_found"), NameInputScreen.Instance!.FeedbackLabel.Text);
        var gems = Inventory.Gems;
        // The end key puts the caret behind the last letter, so that backspace turns "lanterns"
        // into "lantern". The gems were counted after the refusal, so the 100 come from the
        // corrected code.
        game.Play("key end", "key backspace", "tap confirm", "wait 1", "tap claim", "wait 1");
        Assert.Equal(gems + 100, Inventory.Gems);
        game.Restart();
    }

    [Fact]
    public void Who_skips_the_question_for_a_name_can_still_choose_one_for_free()
    {
        using var game = new Journey();
        game.Play("give Gems 500", "open Settings", "tap rename", "wait 0.5", "tap skip", "wait 1");
        // Skipping gives a made-up name: word characters, an underscore and five digits.
        Assert.Matches(@"^\w+_\d{5}$", UserProfile.DisplayName);
        game.Play("tap rename", "wait 0.5", "type Lampion", "tap confirm", "wait 1");
        // The gems are still the 500 given at the start, so the second choice cost nothing.
        Assert.Equal(("Lampion", 500), (UserProfile.DisplayName, Inventory.Gems));
        game.Restart();
    }

    [Fact]
    public void A_support_message_is_saved_and_the_player_is_told_where()
    {
        // The message goes to a temporary file, which must be set before the game can write one.
        var file = MivvoGoogleFormHelper.File = Path.GetTempFileName();
        try
        {
            using var game = new Journey();
            // Sending with nothing typed must not report a file.
            game.Play("open Settings", "tap tab#3", "wait 0.6", "tap support", "wait 0.5", "expect no email", "tap send", "expect no file");
            game.Play("type It broke", "tap send", "wait 0.5", "expect file = " + file);
            // The line breaks on both sides make sure that the message stands on a line of its
            // own.
            Assert.Contains("\nIt broke\n", File.ReadAllText(file));
            game.Settle();
        }
        finally
        {
            // The journey is declared inside the try block, so it is disposed before the file is
            // taken away.
            MivvoGoogleFormHelper.File = null;
            File.Delete(file);
        }
    }

    [Fact]
    public void Only_the_face_of_an_own_fighter_can_be_chosen()
    {
        using var game = new Journey();
        // Pixie is the second face here and the third is not owned, so tapping the third must
        // leave the index at 0.
        game.Play("give XpLevel 20, Pixie 3", "open Settings", "tap avatar", "wait 1", "tap AvatarScreen/avatar#3", "wait 0.5");
        Assert.Equal(0, Statistics.AvatarIndex);
        game.Play("tap AvatarScreen/avatar#2", "wait 1");
        // The index is the number of the hero in the enum, not the place of the face in the list.
        Assert.Equal((int)Rules.Enums.HeroName.Pixie, Statistics.AvatarIndex);
        game.Restart();
    }

    [Fact]
    public void Settings_survive_a_log_out()
    {
        using var game = new Journey();
        // Set in the engine's settings and not on the settings screen, to see that neither logging
        // out nor logging in touches it.
        Engine.Settings.SetInteger(Engine.ScreenX.FullScreenSetting, 1);
        // Registering comes first, so that the music and the language are changed on an account
        // that can be logged into again.
        game.Play([
            "open Settings",
            .. register,
            "tap tab#2",
            "wait 0.6",
            "tap music/switch",
            "tap language",
            "wait 0.5",
            "tap German",
            "wait 0.5",
            "tap yes",
            "wait 1.5",
        ]);
        game.ToLobby();
        game.Play(["open Settings", "wait 0.6", "tap logout", "wait 0.5", "tap yes", "wait 1.5"]);
        game.ToLobby();
        Assert.Equal(LanguageManager.Locations.German, LanguageManager.Language); // of whoever plays here next
        game.Play("open Settings", "tap login", "wait 0.4", "type joe@market.com", "key tab", "type secret", "key enter");
        game.Play("wait 1", "tap yes", "wait 1");
        game.ToLobby();
        // One tap had switched the music off, so false here means that the setting came back with
        // the account.
        Assert.Equal(("joe@market.com", false), (UserProfile.Email, UserData.Settings.Music));
        Assert.Equal("German", Engine.Settings.GetText("Language")); // what the logo of the next start speaks
        Assert.Equal(1, Engine.Settings.GetInteger(Engine.ScreenX.FullScreenSetting)); // the window belongs to the machine
    }

    [Fact]
    public void No_reset_mail_is_promised_and_only_the_exact_address_deletes_the_account()
    {
        using var game = new Journey();
        game.Play(["open Settings", .. register, "tap reset password", "wait 1"]);
        Assert.Contains(
            Prompt.Instance!.Node.FindAll<Engine.Label>(),
            label => label.Text == LanguageManager.Get("reset_password_no_mail")
        );
        game.Play("tap yes", "wait 0.5");
        // Kept to tell the accounts apart: after the deletion the lobby must belong to another ID.
        var first = PlayFabLogin.PlayFabID;
        // Differs from the registered address by a capital letter only. No prompt follows, so
        // nothing was deleted.
        Delete("Joe@market.com");
        Assert.Null(Prompt.Instance);
        Delete("joe@market.com");
        game.Play("tap yes", "wait 1");
        game.ToLobby();
        Assert.NotEqual(first, PlayFabLogin.PlayFabID);

        // Goes as far as confirming the typed address. With the right one a prompt is left open,
        // which the caller answers.
        void Delete(string address) =>
            game.Play("tap delete account", "wait 0.5", "tap yes", "wait 0.8", "type " + address, "tap confirm", "wait 1");
    }

    /// <summary>
    /// Lets the test hand out push tokens itself. Messages are not needed, so their event keeps no
    /// subscribers.
    /// </summary>
    sealed class PushService : IPushService
    {
        public event Action<string>? TokenReceived;
        public event Action<string>? MessageReceived
        {
            add { }
            remove { }
        }

        /// <summary>Whether a call was made for it.</summary>
        public bool Offer(string token)
        {
            // The handlers run within Invoke, so a longer queue right after it means that the
            // token led to a call. Without a subscriber the result is false.
            var before = PlayFabController.QueueCount;
            TokenReceived?.Invoke(token);
            return PlayFabController.QueueCount > before;
        }
    }

    [Fact]
    public void Notifications_follow_the_confirmed_switches()
    {
        var (shown, push) = (new List<string>(), new PushService());
        // Stays open until the test completes it, so the test decides when the desktop's tool ends
        // and whether it succeeded.
        var outcome = new TaskCompletionSource<bool>();
        PushNotificationManager.Service = push;
        LocalNotifications.Desktop = (title, _) =>
        {
            shown.Add(title);
            return outcome.Task;
        };
        try
        {
            using var game = new Journey();
            // Before the player has confirmed anything, nothing is scheduled and a token leads to
            // no call.
            Assert.Equal((0, false), (Scheduled().Count, push.Offer("token")));
            // The first visit just looks and leaves with escape, which is enough to remove the
            // badge. The second one flips a switch and confirms it.
            game.Play(
                "open Settings",
                "tap tab#2",
                "wait 0.6",
                "expect notifications/badge",
                "tap notifications",
                "wait 0.5",
                "key escape",
                "wait 0.5",
                "key escape",
                "open Settings",
                "tap tab#2",
                "wait 0.6",
                "expect no notifications/badge",
                "tap notifications",
                "wait 0.5",
                "tap dailyreset/switch",
                "tap confirm",
                "wait 0.5"
            );
            game.Play("key escape", "wait 0.5");
            game.Restart();
            // The choice has outlived the restart. Now a real token leads to a call, but an empty
            // one still does not.
            Assert.Equal((5, false, true), (UserData.Settings.NotificationsSaveRaw, push.Offer(""), push.Offer("token")));

            game.Play("stalls 1 1 1", "tap open stall", "wait 1.5");
            // Sorted, because the order of the keys in a dictionary is not something to rely on.
            Assert.Equal([NotificationType.Pizza, NotificationType.PromoCodes], Scheduled().Keys.Order());
            // Moves the clock by just the time that is left, so the pizza notification falls due
            // during the wait.
            game.World.Clock.Advance(Scheduled()[NotificationType.Pizza].FireTime - CloudStats.MivvoNow);
            game.Play("wait 2.5");
            Assert.Equal([LanguageManager.Get("noti_pizzafull_msg_title")], shown);

            // The desktop's tool fails some time after its start: then the game shows the text itself.
            Assert.False(Shows("noti_pizzafull_msg"));
            // False reports that the desktop's tool failed, and the text must now appear in the
            // game.
            outcome.SetResult(false);
            game.Play("wait 0.3");
            Assert.True(Shows("noti_pizzafull_msg"));
        }
        finally
        {
            (PushNotificationManager.Service, LocalNotifications.Desktop) = (null, null);
        }

        static IReadOnlyDictionary<NotificationType, LocalNotifications.NotiData> Scheduled() =>
            MivvoNotificationController.Instance!.Service.Scheduled;
    }

    [Fact]
    public void The_fiftieth_level_is_reported_and_asks_for_a_review()
    {
        var heard = new List<string>();
        AnalyticsManager.Service = (name, values) => heard.Add($"{name} {values["score"]}");
        try
        {
            using var game = new Journey();
            // Level 49 leaves one level to go, and Xp() is the amount which that level requires.
            game.Play("roster 6", "give XpLevel 49");
            LinksManager.LoadLinks("""{"StorePageAndroid": "https://store.example/row"}""");
            // The reward is paid on the backend and claimed in the game, so that both sides know
            // the same XP.
            game.World.Backend.Edit(PlayFabLogin.PlayFabID!, static player => player.Pay([Xp()]));
            Rules.MivvoHelper.ClaimAnyReward(Xp());
            game.Play("open Settings", "key escape", "until collect level", "wait 3", "tap collect level", "until no");
            Assert.True(Shows("review_us_confirm_msg"));
            // Compares the whole list, so a second report of the level would fail as well.
            Assert.Equal(["post_score 50"], heard);
        }
        finally
        {
            AnalyticsManager.Service = null;
        }

        static Rules.Reward Xp() => new(Rules.Enums.Currency.XP, Statistics.XpRequired);
    }

    [Fact]
    public void The_review_prompt_needs_a_store_page_and_asks_again_only_after_a_no()
    {
        using var game = new Journey();
        // Without a store page even the Pipe stall brings no prompt, though it does as soon as the
        // link is loaded.
        Assert.False(Asks(Rules.Enums.WeaponType.Pipe));
        LinksManager.LoadLinks("""{"StorePageAndroid": "https://store.example/row"}""");
        Assert.False(Asks(Rules.Enums.WeaponType.Knife));
        Assert.True(Asks(Rules.Enums.WeaponType.Pipe));
        game.Play("tap no", "wait 0.5");
        // The Knife stall brought no prompt before, with the same link, so it is the "no" that
        // makes the difference.
        Assert.True(Asks(Rules.Enums.WeaponType.Knife));

        // Reports the stall, runs the check and gives the prompt half a second to appear. A prompt
        // stays open, so the caller has to answer it before asking again.
        bool Asks(Rules.Enums.WeaponType stall)
        {
            UI_AppReviewManager.OnStallReadyToUnlock(stall);
            UI_AppReviewManager.CheckForInAppReview();
            game.Play("wait 0.5");
            return Prompt.Instance is not null;
        }
    }
}
