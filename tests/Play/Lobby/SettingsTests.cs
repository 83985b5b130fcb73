/*
 * Tests the settings and the account screens, mostly by tapping through them and then restarting.
 * The restart matters: what is right before it may live in the running game alone, what is right
 * after it was stored. Sliders are dragged by way of Find, which looks up parts inside the open
 * settings popup, so that popup has to be open first. The account tests register, leave and log in
 * again within one Journey and compare the player's id and balance.
 */
using Engine;
using Game;
using Game.Account;
using Settings = Game.UserData.Settings;

namespace PlayTests;

public sealed class SettingsTests
{
    [Fact]
    public void What_is_changed_in_the_settings_is_sent_once_and_lasts()
    {
        using var game = new Journey();
        game.Play("open Settings", "tap tab#2", "wait 0.6", "tap music/switch");
        // Dropping the knob on the middle of the slider makes the volume 50.
        game.Host.Drag(Find("sound/slider/knob"), Find("sound/slider"));
        game.Play("tap advanced", "wait 0.3", "tap settings_auto_promote/switch", "tap close");
        Assert.Equal((false, 50, false), (Settings.Music, Settings.SfxVolume, Settings.AdvancedAutoPromote));
        // Nothing is queued while the settings are open. Closing them queues a single call for the
        // three changes together.
        Assert.Equal(0, PlayFabController.QueueCount);
        game.Host.Press(Key.Escape);
        game.Host.Step();
        Assert.Equal(1, PlayFabController.QueueCount);
        game.Restart();
        Assert.Equal((false, 50, false), (Settings.Music, Settings.SfxVolume, Settings.AdvancedAutoPromote));
    }

    [Fact]
    public void The_back_key_closes_the_list_of_languages_before_the_settings()
    {
        using var game = new Journey();
        game.Play("open Settings", "tap tab#2", "wait 0.6", "tap language", "wait 0.5", "key Escape", "wait 0.5");
        // The first press took only the list. The settings must still be there for the second.
        game.Play("expect SettingsPopup", "expect no German", "key Escape", "wait 0.5", "expect no SettingsPopup");
    }

    /// <summary>At midnight the game starts anew, whatever the player is doing.</summary>
    [Fact]
    public void A_new_start_in_the_middle_of_the_settings_keeps_them()
    {
        using var game = new Journey();
        game.Play("open Settings", "tap tab#2", "wait 0.6", "tap music/switch");
        // Comes while the popup is still open, so the change must be kept without the usual
        // closing.
        GeneralManager.RelaunchGame();
        game.Host.Run(2);
        game.ToLobby();
        Assert.False(Settings.Music);
    }

    [Fact]
    public void After_a_restart_the_song_plays_as_loud_as_the_player_has_chosen()
    {
        using var game = new Journey();
        Settings.MusicVolume = 20; // only in the record, as after a login on another device
        game.Restart();
        // The setting counts to 100 and the sound source to 1, so 20 becomes 0.2, compared to two
        // decimals.
        Assert.Equal(0.2f, SoundManager.Instance!.Node.Get<SoundSource>()!.Volume, 2);
    }

    [Fact]
    public void Music_that_is_switched_on_again_is_that_of_the_town()
    {
        using var game = new Journey();
        game.Play("give Joe 10, XpLevel 60, Progress_Campaign 30", "week dice");
        game.Play("open Settings", "tap tab#2", "wait 0.6", "tap music/switch", "key Escape", "wait 0.5");
        // Visits an event while the music is off. The song to return to must still be the town's
        // and not one from the event.
        game.Play("event Monopoly", "tap collect", "wait 0.5", "key Escape", "wait 0.5", "leave");
        game.Play("open Settings", "tap tab#2", "wait 0.6", "tap music/switch", "wait 0.5");
        Assert.Equal(nameof(Rules.Enums.Music.MM_RadFlute), SoundManager.Instance!.Node.Get<SoundSource>()!.Clip!.Name);
    }

    /// <summary>Pulled to silence, the slider passes all quieter volumes.</summary>
    [Fact]
    public void A_volume_comes_back_when_the_sound_is_switched_on_again()
    {
        using var game = new Journey();
        game.Play("open Settings", "tap tab#2", "wait 0.6");
        // Sets 50, the volume that has to come back later.
        game.Host.Drag(Find("sound/slider/knob"), Find("sound/slider"));
        game.Host.Step();
        // The words lie beyond the slider, so the knob goes to its end at 0 and the sound counts
        // as switched off.
        game.Host.Drag(Find("sound/slider/knob"), Find("sound/words"));
        Assert.Equal((false, 0), (Settings.Sfx, Settings.SfxVolume));
        game.Play("key Escape");
        game.Restart();
        game.Play("open Settings", "tap tab#2", "wait 0.6", "tap sound/switch");
        // Back at 50, not at one of the quieter volumes passed on the way down, and that after a
        // restart.
        Assert.Equal((true, 50), (Settings.Sfx, Settings.SfxVolume));
    }

    /// <summary>
    /// Searches name by name, each beneath the node found before. The names must exist, because a
    /// missing one breaks the next search.
    /// </summary>
    static Node Find(string path) => path.Split('/').Aggregate(UI_SettingsPopup.Instance!.Node, static (node, name) => node.Find(name)!);

    [Fact]
    public void The_first_name_is_free_and_the_next_one_costs_gems_on_both_sides()
    {
        using var game = new Journey();
        game.Play("give Gems 700", "open Settings");
        // Read from the game's values, so the test holds when the price changes.
        var cost = CloudStats.GetValue(CloudStats.StatType.UsernameGemCost);
        Rename("Night Owl"); // blanks cannot be typed
        Assert.Equal(("NightOwl", 700), (UserProfile.DisplayName, Inventory.Gems));
        Rename("NightOwl"); // the same again is no change
        Assert.Equal(700, Inventory.Gems);
        Rename("Lanternlight");
        Assert.Equal(("Lanternlight", 700 - cost), (UserProfile.DisplayName, Inventory.Gems));
        game.Host.Press(Key.Escape);
        game.Restart();
        Assert.Equal("Lanternlight", UserProfile.DisplayName);

        void Rename(string name)
        {
            game.Play("tap rename", "wait 0.5", "type " + name, "tap confirm", "wait 0.6");
            // A prompt here would mean that the name was refused or a question was left open.
            Assert.Null(Prompt.Instance);
        }
    }

    /// <summary>Pizzas that fall due under the last message were reported for the wrong account.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nothing_is_reported_for_an_account_that_was_left(bool isDeleted)
    {
        using var game = new Journey();
        // Shared by the ways below. The second entry, the address, also serves alone to confirm
        // the deletion.
        string[] login = ["wait 0.5", "type joe@market.com", "key tab", "type secret"];
        // Registering asks for the password twice, so one more field follows the login steps.
        game.Play(["open Settings", "tap register", .. login, "key tab", "type secret", "key enter", "wait 1"]);
        if (isDeleted)
            game.Play(
                "give Tickets -20",
                "open Settings",
                "tap delete account",
                "wait 0.5",
                "tap yes",
                "wait 0.8",
                login[1],
                "tap confirm"
            );
        else
        {
            // Logging out leads to a new account. The pizzas are taken from that one before the
            // login leaves it for the registered one.
            game.Play("tap logout", "wait 0.5", "tap yes", "wait 1");
            game.ToLobby();
            game.Play(["give Tickets -20, CALL_ID 5000", "open Settings", "tap login", .. login, "key enter"]);
        }
        game.Play("wait 1");
        // Pizzas were taken away before, so some fall due in this half hour, while the last
        // message still waits for its yes.
        game.World.Clock.Advance(TimeSpan.FromMinutes(30));
        game.Play("wait 3", "tap yes", "wait 2");
        game.ToLobby();
        // A deleted account leaves an unregistered player behind, a login the registered one.
        Assert.Equal(!isDeleted, UserProfile.Registered);
    }

    [Fact]
    public void A_registered_market_can_be_left_and_found_again()
    {
        using var game = new Journey();
        game.Play(
            "give Gold 1234",
            "open Settings",
            "tap register",
            "wait 0.4",
            "type joe@market.com",
            "key tab",
            "type secret",
            "key tab",
            "type secret",
            "key enter",
            "wait 1"
        );
        // Remembered to prove later that the login leads back to this account and not to a new
        // one.
        var first = PlayFabLogin.PlayFabID;
        Assert.Equal("joe@market.com", UserProfile.Email);

        game.Play("tap logout", "wait 0.5", "tap yes", "wait 1");
        game.ToLobby();
        Assert.NotEqual(first, PlayFabLogin.PlayFabID);

        // The new one has played and has no address: the game asks once before it is lost for ever.
        game.Play(
            "give Joe 1, XpLevel 3",
            "open Settings",
            "tap login",
            "wait 0.4",
            "type joe@market.com ",
            "key tab",
            "type wrong!",
            "key enter",
            "wait 0.5",
            $"expect message = {LanguageManager.Get("account_leave_msg", 3)}",
            "tap yes",
            "wait 1",
            "tap yes",
            "wait 0.5"
        );
        // Six presses remove the six characters of the wrong password. The address stays as typed,
        // with its blank at the end, and must still be accepted.
        game.Play(
            "tap password",
            "key backspace",
            "key backspace",
            "key backspace",
            "key backspace",
            "key backspace",
            "key backspace",
            "type secret",
            "key enter",
            "wait 1",
            "tap yes",
            "wait 1"
        );
        game.ToLobby();
        // The gold was given before the registration, so the old balance shows that the whole
        // market came back and not just its id.
        Assert.Equal((first, 1234L), (PlayFabLogin.PlayFabID, Inventory.Gold));
    }
}
