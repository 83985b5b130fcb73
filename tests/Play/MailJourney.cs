/*
 * Plays the mail through the script's taps and compares the inbox, the purse and the materials
 * after each stage. Each test starts a new Journey, lets the script deliver letters, and reads the
 * results from UserData and Inventory. The first goes through letters one at a time, the second
 * claims them in one tap, and the last skips the screens and feeds stored text straight to the
 * mail types. Restart then shows whether what the player saw was also saved.
 */
using System.Text.Json.Nodes;
using Game;
using Game.Lobby;
using Game.Mail;
using Rules;
using static Rules.Enums;

namespace PlayTests;

public sealed class MailJourney
{
    [Belongings(UserDataType.MailData)]
    static IEnumerable<string> ClaimedMail() =>
        // A login brings and removes letters, so only a claim of the welcome letter must be the same after a restart.
        UserData.Mail.Inbox.Where(static mail => mail.Id == 1 && mail.IsCollected).Select(static mail => $"Mail {mail.Id}: claimed");

    /// <summary>
    /// Letters in the order of their ids, with an exclamation mark behind those not yet collected.
    /// "1! 3" means that letter 1 still waits and letter 3 has been claimed.
    /// </summary>
    static string Inbox =>
        string.Join(' ', UserData.Mail.Inbox.OrderBy(mail => mail.Id).Select(mail => $"{mail.Id}{(mail.IsCollected ? "" : "!")}"));

    [Fact]
    public void Mail_is_received_read_claimed_and_deleted_and_a_restart_agrees()
    {
        using var game = new Journey();
        game.Play("give XpLevel 10, Joe 1");
        var gems = Inventory.Gems;
        // These become letters 3, 4 and 5. The list shows the newest first, so letter#2 is 4
        // (News), and once that is deleted letter#2 is 3 (Prize).
        game.Play("mail Prize | Gems 30, Joe 1, Nail 3", "mail News", "mail Late | Gems 7 | 0");
        Assert.True(Notices.IsOn(LobbySpot.Mail));
        Assert.Contains(Script.Widgets.Find("mail").FindAll<Engine.Sprite>(), static picture => picture.Name == "tray_mail_open");
        game.Play("tap mail", "wait 0.6", "tap letter#2", "wait 0.5", "key escape", "wait 0.5");
        Assert.Equal("1! 2! 3! 4! 5!", Inbox);
        game.Play(
            "tap letter#2",
            "wait 0.5",
            "tap ok",
            "wait 0.5",
            "tap delete",
            "wait 0.3",
            "tap letter#2",
            "wait 0.5",
            "tap claim",
            "wait 1"
        );
        Assert.Equal(("1! 2! 3 5!", gems + 30, 3), (Inbox, Inventory.Gems, UserData.GetMaterial(MaterialType.Nail)));
        game.Play("mail Meanwhile | Gems 1");
        // Letter 6 stays out of the inbox while the mail screen is open, so the rows cannot shift
        // under the player's finger. It arrives on leaving.
        Assert.Equal("1! 2! 3 5!", Inbox);
        game.Play("key escape", "wait 0.6");
        Assert.Equal("1! 2! 3 5! 6!", Inbox);
        game.Restart();
        Assert.Equal("1! 2! 3 6!", Inbox); // the late one has expired
    }

    [Fact]
    public void Claim_all_pays_everything_and_the_empty_inbox_stays_shut()
    {
        using var game = new Journey();
        game.Play("give XpLevel 10, Joe 1");
        var gems = Inventory.Gems;
        game.Play(
            "mail Prize | Gems 30",
            "tap mail",
            "wait 0.6",
            "tap claim all",
            "wait 0.3",
            "tap letter",
            "wait 0.5",
            "tap ok",
            "wait 0.5",
            "tap clean up",
            "wait 0.3",
            "key escape",
            "wait 0.6"
        );
        // The Prize letter brings 30 of the 80 gems, and the other 50 come from the letters that
        // the account already had.
        Assert.Equal((gems + 80, false), (Inventory.Gems, Notices.IsOn(LobbySpot.Mail)));
        game.Restart();
        game.Play("tap mail", "wait 0.3");
        Assert.Equal(("", ScreenState.MainLobby), (Inbox, StateManager.ScreenState));
    }

    [Fact]
    public void Every_form_of_a_mail_is_read()
    {
        using var game = new Journey();
        (string Stored, string Shown)[] messages =
        [
            ("""__{"french": "Salut", "English": "Hi"}""", "Hi"),
            ("""__{"French": "Salut"}""", LanguageManager.Get("msg_from_the_devs_body")),
            ("__[", ""),
            ("guild_rank_finalemail_msg7", LanguageManager.Get("guild_rank_finalemail_msg", 7)),
            ("mail_alltime_reward_msg_Slots", LanguageManager.Get("mail_alltime_reward_msg_", LanguageManager.Get("slots"))),
            ("Plain words", "Plain words"),
        ];
        foreach (var (stored, shown) in messages)
            Assert.Equal(shown, new MailData(new MailRecord { Message = stored }).Message);
        // A reward is kept when its name is a known currency, in upper or lower case, and its
        // amount reads as a number, even in quotes. The other four entries are dropped without an
        // exception.
        var odd = MailRecord.Key.Read(JsonNode.Parse("""[{"Rewards": {"gems": "5", "Gold": "lots", "Joe": 1, "None": 2, "9999": 1}}]"""));
        Assert.Equal([new Reward(Currency.Gems, 5)], odd[0].Rewards);
    }
}
