/*
 * Covers letters from sending to deletion, the envelopes that go to many players, and the codes
 * that pay a reward. A sent letter first waits among the player's claims, and the next login moves
 * it into the mail record, where Titles and Unclaimed read it. The tests repeat claims, logins and
 * codes on purpose, since each may pay or deliver only once.
 */
using System.Text.Json.Nodes;
using Backend;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public sealed class MailTests
{
    /// <summary>
    /// Edit hands out the player only inside its callback, so the id leaves through a captured
    /// variable.
    /// </summary>
    static int Send(TestClient client, Letter letter)
    {
        var id = 0;
        client.Edit(player => id = Mail.Send(player, letter));
        return id;
    }

    static List<string> Titles(TestClient client) =>
        [.. client.Record(UserDataType.MailData).AsArray().Select(mail => (string)mail!["Title"]!)];

    /// <summary>The letters with what the player had not claimed at this event's end.</summary>
    internal static List<JsonNode> Unclaimed(TestClient client, string title) =>
        [
            .. client
                .Record(UserDataType.MailData)
                .AsArray()
                .OfType<JsonNode>()
                .Where(mail => ((string?)mail["Title"], (string?)mail["Message"]) == (title, "event_unclaimed_mail")),
        ];

    [Fact]
    public void A_claim_that_arrives_twice_pays_once_and_never_pays_a_later_mail()
    {
        using var client = new TestClient().Enter();
        var id = Send(client, new("first", "", new Reward(Currency.Gems, 30), new Reward(Currency.Gems, 40)));
        client.Call(new MailCall(DeleteList: [id])); // unclaimed rewards cannot be deleted
        // The same id twice in one call, then once more together with its deletion: the gems must
        // stay at 30 + 40 = 70.
        client.Call(new MailCall([id, id]));
        client.Call(new MailCall([id], [id]));
        // Sent only after the first letter is deleted. If its id were used again, the late claim
        // below would pay 5 more gems and delete this letter.
        Send(client, new("second", "", new Reward(Currency.Gems, 5)));
        client.Call(new MailCall([id], [id]));
        Assert.Equal(70, client.Balance(Currency.Gems));
        Assert.Equal(["second"], Titles(client));
    }

    [Fact]
    public void A_login_delivers_each_letter_once_and_removes_only_expired_and_surplus_ones()
    {
        using var client = new TestClient().Enter();
        client.Edit(player =>
        {
            // Expires at this very moment, so the next login already counts it as expired.
            Mail.Send(player, new Letter("expired", "", new Reward(Currency.Gems, 1)) { Expires = player.Now });
            for (var i = 0; i < 60; i++)
                Mail.Send(player, "news", "");
            // All 61 letters, the expired one too, wait here until a login delivers them.
            Assert.Equal(61, player.Claims[MailCall.NewMail]!.AsArray().Count);
            player.Statistics[StatisticsType.XpLevel] = 10;
        });
        // Without the expired letter there are 60 news and two letters from the login, 62 in all.
        // The mailbox keeps 50, so 12 news go. The second login must change nothing.
        Assert.Equal([.. Enumerable.Repeat("news", 48), "mail_welcome_title", "mail_code_title"], Titles(client.Enter().Enter()));
    }

    /// <summary>
    /// The player is at level 5. A positive limit is the lowest level allowed, so 5 passes and 6
    /// does not. A negative one is the level to stay below, so -6 passes and -5 does not. A past
    /// end date shuts everyone out, and null sets no end.
    /// </summary>
    [Theory]
    [InlineData("{}", "null", true)]
    [InlineData("""{"XpLevel": 5}""", "null", true)]
    [InlineData("""{"XpLevel": 6}""", "null", false)]
    [InlineData("""{"XpLevel": -6}""", "null", true)]
    [InlineData("""{"XpLevel": -5}""", "null", false)]
    [InlineData("{}", "\"2021-01-01T00:00:00.000Z\"", false)]
    public void An_envelope_goes_to_players_within_its_limits(string limits, string end, bool delivered)
    {
        using var client = new TestClient().Enter();
        var envelope = ServerMailData.ReadAll($$"""[{"MailData": {"Id": 9}, "Limits": {{limits}}, "ExpirationDate": {{end}}}]""")[0];
        client.Edit(player =>
        {
            player.Statistics[StatisticsType.XpLevel] = 5;
            Assert.Equal(delivered, envelope.IsFor(player));
        });
    }

    [Fact]
    public void An_envelope_carries_all_its_languages_to_the_client()
    {
        var letter = ServerMailData
            .ReadAll("""[{"MailData": {"Id": 9, "Title": "generic"}, "LocTitles": {}, "LocMsgs": {"French": "Salut"}}]""")[0]
            .Letter;
        // A translated text travels as two underscores and the JSON of its languages. With no
        // translated titles, the plain title is kept.
        Assert.Equal(("generic", """__{"French":"Salut"}"""), (letter.Title, letter.Message));
    }

    [Fact]
    public void A_code_pays_once_and_each_failure_has_its_own_sentence()
    {
        using var client = new TestClient().Enter();
        // Too low a level refuses the whole call, while the failures below come back as a field of
        // an accepted answer.
        Assert.Contains("level 10", client.Refused(new RedeemCodeCall("LANTERN")));
        client.Edit(player => player.Statistics[StatisticsType.XpLevel] = 10);
        (string Code, string? Failure)[] tries =
        [
            ("lantern ", null),
            ("LANTERN", "code_used"),
            ("NOPE", "code_not_found"),
            ("FIRSTLIGHT", "code_expired"),
        ];
        // The first try shows that case and a trailing space do not matter. The second is the same
        // code again, so the balance below stays at one payment.
        foreach (var (code, failure) in tries)
            Assert.Equal(failure, (string?)client.Call(new RedeemCodeCall(code))[RedeemCodeCall.Fail]);
        Assert.Equal(100, client.Balance(Currency.Gems));
    }
}
