/*
 * Tests friends, chat, the guild room and the deletion of accounts through one TestClient, which
 * plays several accounts by changing its device. Calls go out as the account that entered last, so
 * a test with two people has to switch with Become before each side acts or reads. Where a test
 * needs residents, guilds or old dates, it sets them up inside Edit and then checks what the calls
 * answer. A chat message that may not be sent usually comes back as an answer with a reason, while
 * forged calls are refused outright.
 */
using System.Text.Json.Nodes;
using Backend;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public sealed class SocialTests : IDisposable
{
    readonly TestClient client = new TestClient().Enter();

    public void Dispose() => client.Dispose();

    /// <summary>
    /// Enters as the account of this device, creating no second client: until the next Become,
    /// Post, Read and client.Call all act for it. A device used before leads back to its old
    /// account.
    /// </summary>
    string Become(string device)
    {
        client.Device = device;
        return client.Enter().PlayerId;
    }

    JsonObject Post(string to, string text) => client.Call(new ChatCall(to, null, MivvoEncrypter.Crypt(text), "abc123"));

    /// <summary>
    /// Fits the rooms that group lines by sender, as the direct and guild rooms do. The result is
    /// therefore ordered by sender and not by time. The global room is a plain array and has to be
    /// read without this method.
    /// </summary>
    List<JsonNode> Read(string room) =>
        [.. client.Call(new ChatCall(ChatCall.All))[room]!.AsObject().SelectMany(sender => sender.Value!.AsArray()).OfType<JsonNode>()];

    /// <summary>
    /// Gives one tag for each listed person, so a single word also proves that there is just one
    /// entry, and an empty string that there is none.
    /// </summary>
    static string Tags(JsonObject answer) => string.Join(' ', answer[FriendsCheckupCall.List]!.AsArray().Select(who => who!["Tag"]));

    [Fact]
    public void Two_accounts_write_to_each_other_only_while_they_are_friends_and_through_the_filter()
    {
        // The tuple is filled from left to right, so the first id is read before Become changes
        // the account.
        var (one, two) = (client.PlayerId, Become("device-two"));
        // The repeated id, the sender's own id and the unknown one are dropped, which leaves one
        // request.
        Assert.Equal("FriendRequestee", Tags(client.Call(new FriendRequestsCall([one, one, two, "nobody"], []))));
        Assert.Equal("FriendRequestee", Tags(client.Call(new AcceptFriendsCall([one], [])))); // nobody accepts their own request
        Assert.Equal("chat_only_friends", (string?)Post(one, "too early")[ChatCall.Refused]);

        Become("device-one");
        Assert.Equal("Friends", Tags(client.Call(new AcceptFriendsCall([two], []))));
        // The line break and the direction mark must come out as a single space, and the address
        // as 15 stars, one for each character.
        Post(two, "shit,\n\u202Esee www.example.com");

        Become("device-two");
        var line = Assert.Single(Read(ChatCall.Direct));
        Assert.Equal((one, "****, see ***************"), ((string)line["PlayFabId"]!, MivvoEncrypter.Decrypt((string)line["msg"]!)));
        // Removal by one side must end the friendship for both, which is checked from the other
        // account.
        client.Call(new RemoveFriendsCall([one]));

        Become("device-one");
        Assert.Equal("", Tags(client.Call(new FriendsCheckupCall())));
        Assert.Equal("chat_only_friends", (string?)Post(two, "too late")[ChatCall.Refused]);
    }

    /// <summary>
    /// Before the deletion the account leaves its id or name in each shared store: a friendship, a
    /// direct and a global message, a guild announcement and a best rank. Without these traces the
    /// check at the end would pass without proving anything. It is made from the second account, as
    /// the first no longer exists.
    /// </summary>
    [Fact]
    public void A_deleted_account_leaves_no_friends_no_messages_and_no_records_behind()
    {
        var (one, two) = (client.PlayerId, Become("device-two"));
        client.Call(new FriendRequestsCall([one], []));
        Become("device-one");
        client.Call(new AcceptFriendsCall([two], []));
        Post(two, "hello");
        Post(ChatCall.ToGlobal, "hello, all");
        client.Ask(Requests.SetDisplayName, new() { ["displayName"] = "Gone_Soon" });
        client.Edit(player =>
        {
            GuildRoom.Announce(player, "anywhere", "chat_guild_joined", player.World.Me);
            BestRanks.Record(player, HofEvents.Arena, player.Week - 1, 0, 5000);
        });
        client.Call(new DeleteAccountCall());
        Become("device-two");
        client.Edit(player =>
        {
            var left = string.Join('\n', ((string[])["friends", "chat", "fame records"]).Select(player.World.Store.Stamp));
            Assert.DoesNotContain(one, left);
            Assert.DoesNotContain("Gone_Soon", left);
        });
    }

    /// <summary>The game was killed before the backend heard of it, and is started again a week later.</summary>
    [Fact]
    public void A_friend_accepted_in_a_saved_call_gives_that_weeks_Donut_and_hides_no_later_requests()
    {
        var friend = "";
        client.Edit(player =>
        {
            player.Statistics[StatisticsType.XpLevel] = 12;
            var circle = Circle.Of(player.World, player.Id);
            friend = Friends.Strangers(player, circle, player.World.Luck, 20).First().Id;
            circle.Requests.Add(friend);
            circle.Save(player.World, player.Id);
        });
        client.Clock.Advance(TimeSpan.FromDays(7));
        client.Login();
        client.Call("LOGIN_AUTH", new() { ["build"] = 351 });
        // The saved call arrives after the login but before LOGIN_CHECK, and this order is what
        // the test is about.
        client.Call(new AcceptFriendsCall([friend], []));
        client.Call("LOGIN_CHECK");
        Assert.Equal(friend, (string?)Assert.Single(client.Record(UserDataType.FriendsData)["CollectionFriends"]!.AsArray()));
        // Splitting at the tag gives one piece more than there are tags, hence the minus one. The
        // five or six requests show that new ones still came in after the accepted one.
        Assert.InRange(Tags(client.Call(new FriendsCheckupCall())).Split("FriendRequester").Length - 1, 5, 6);
    }

    /// <summary>
    /// Each friend writes three lines and then waits, however many weeks go by. Terse residents are
    /// left out when the friends are picked. One message from the player sets only its receiver
    /// writing again, from 3 lines to 6.
    /// </summary>
    [Fact]
    public void A_friend_who_gets_no_answer_stops_writing_until_they_get_one()
    {
        List<string> friends = [];
        client.Edit(player =>
        {
            var circle = Circle.Of(player.World, player.Id);
            friends =
            [
                .. player.World.Residents.Where(static who => who.Habits.Manner != Manner.Terse).Take(3).Select(static who => who.Id),
            ];
            friends.ForEach(id => circle.Befriend(id, player.Now));
            circle.Save(player.World, player.Id);
        });
        Assert.Equal([3, 3, 3], AfterWeeks(20));
        Post(friends[0], "hello");
        Assert.Equal([6, 3, 3], AfterWeeks(10)); // an answer at once, and two more

        // Enters once a week, and then counts all lines so far from each friend, not just those of
        // these weeks. The player's own lines have another sender and don't count.
        int[] AfterWeeks(int count)
        {
            for (var week = 0; week < count; week++)
            {
                client.Clock.Advance(TimeSpan.FromDays(7));
                client.Enter();
            }
            var lines = Read(ChatCall.Direct).ConvertAll(static line => (string)line["PlayFabId"]!);
            return [.. friends.Select(id => lines.Count(id.Equals))];
        }
    }

    /// <summary>
    /// The first crate takes 10 of the 19 bucks, so the next one in order fails for want of bucks,
    /// while a repeated or skipped one fails because of its place. The balance of 9 at the end
    /// shows that no refusal cost anything.
    /// </summary>
    [Fact]
    public void Forged_calls_are_refused()
    {
        client.Edit(player => player.Grant(Currency.FriendBucks, 19));
        client.Call(new OpenFriendCrateCall(0, 0));
        foreach (
            var (call, reason) in new (ICall, string)[]
            {
                (new OpenFriendCrateCall(0, 0), "not the next crate"),
                (new OpenFriendCrateCall(4, 1), "not the next crate"),
                (new OpenFriendCrateCall(0, 1), "are needed"),
                (new CollectFriendsCall(), "No Donuts"),
                (new RemoveFriendsCall([.. Enumerable.Repeat("x", 51)]), "too many"),
                (new ChatCall(ChatCall.ToGlobal, null, " \n\u200B", "abc123"), "no message"),
            }
        )
            Assert.Contains(reason, client.Refused(call));
        Assert.Equal(9, client.Balance(Currency.FriendBucks));
    }

    [Fact]
    public void The_guild_room_welcomes_announces_and_belongs_to_members()
    {
        Assert.Equal("chat_no_guild", (string?)Post(ChatCall.ToGuild, "hello")[ChatCall.Refused]);
        client.Edit(player =>
        {
            var guild = player.World.Guilds.First();
            Guilds.Admit(player, player.Id, guild, player.Now);
            Guilds.Admit(player, player.World.Residents.First(who => who.Guild is null).Id, guild, player.Now);
        });
        Assert.Contains("chat_guild_joined", Keys());
        Assert.DoesNotContain(Keys(), key => key.StartsWith("reply_welcome"));
        // The announcement is there at once, but the welcome takes some minutes, so the room is
        // read both before and after this step.
        client.Clock.Advance(TimeSpan.FromMinutes(4));
        Assert.Contains(Keys(), key => key.StartsWith("reply_welcome"));
        Assert.Contains(Keys(), key => key.StartsWith("guildtalk"));

        client.Edit(player => player.World.MoveToGuild(player.Id, null));
        Assert.Null(client.Call(new ChatCall(ChatCall.All))[ChatCall.Guild]);

        // Among people who all joined today, the past of the room is silent; and a member of long standing is not welcomed.
        client.Edit(player =>
        {
            var guild = player.World.Guilds.Skip(1).First();
            foreach (var member in player.World.MembersOf(guild.Id))
                Guilds.Admit(player, member.Id, guild, player.Now);
            // The player joins nine days back and the others today, so neither old talk nor a
            // welcome may appear.
            Guilds.Admit(player, player.Id, guild, player.Now.AddDays(-9));
        });
        Assert.DoesNotContain(Keys(), key => key.StartsWith("guildtalk"));
        client.Clock.Advance(TimeSpan.FromMinutes(4));
        Assert.DoesNotContain(Keys(), key => key.StartsWith("reply_welcome"));

        // Lines without a key give an empty string, so the checks for a prefix can run over the
        // whole room.
        List<string> Keys() => Read(ChatCall.Guild).ConvertAll(line => $"{line["key"]}");
    }

    /// <summary>
    /// Joining nine days back gives the guild room a past to check. The bounds on the count make
    /// sure that there are lines at all, and authors who are not residents, such as the player, are
    /// skipped. One minute of slack is allowed between writing and being last seen.
    /// </summary>
    [Fact]
    public void Nobody_was_last_seen_before_they_wrote()
    {
        client.Edit(player => Guilds.Admit(player, player.Id, player.World.Guilds.First(), player.Now.AddDays(-9)));
        var written = client.Call(new ChatCall(ChatCall.All))[ChatCall.Global]!.AsArray().Concat(Read(ChatCall.Guild)).ToList();
        Assert.InRange(written.Count, 20, 80);
        client.Edit(player =>
        {
            foreach (var line in written)
                if (player.World.Find((string?)line!["PlayFabId"]) is Resident who)
                    Assert.True(
                        who.LastSeen > Moment.Parse((string?)line["timeStamp"]).AddMinutes(-1),
                        $"{who.Name} {who.LastSeen} {line}"
                    );
        });
    }

    /// <summary>
    /// A greeting must give way to the more telling cue that follows it, and capitals don't matter.
    /// "this thing" contains "hi" inside both words but must not count as a greeting.
    /// </summary>
    [Theory]
    [InlineData("Hi! Are you a BOT?", "bot")]
    [InlineData("hey, how old are you", "personal")]
    [InlineData("hi, can't beat this", "help")]
    [InlineData("Hallo, ich hänge hier fest!", "help")]
    [InlineData("请问你是机器人吗？", "bot")]
    [InlineData("this thing", "other")]
    [InlineData("why though?", "question")]
    [InlineData("emoji_999", "other")]
    public void Answers_follow_the_cue(string typed, string cue) =>
        client.Edit(player => Assert.Equal(cue, player.Content.Phrases.CueOf(typed)));

    /// <summary>
    /// One resident takes both parts in each phrase. A guild and a level above 30 are asked for so
    /// that the phrases have facts to draw on, and a fact left empty fails the test.
    /// </summary>
    [Fact]
    public void Every_line_can_be_said() =>
        client.Edit(player =>
        {
            var (book, who) = (player.Content.Phrases, player.World.Residents.First(who => who.Guild is not null && who.XpLevel > 30));
            foreach (
                var phrase in book
                    .Global.Concat(book.Guild)
                    .SelectMany(exchange => exchange.Turns)
                    .Concat(book.Replies.SelectMany(cue => cue))
            )
                Assert.All(Phrasebook.Say(phrase, who, who, player.Now, who.Luck).Facts!.Values, Assert.NotEmpty);
        });
}
