using Engine;
using Game;
using Game.Friends;
using Game.Social;
using Rules;
using Script;
using static Rules.Enums;

namespace PlayTests;

public sealed class SocialJourney
{
    static UserData.Friends.FriendsData Friends => UserData.Friends.MyFriendsData;

    [Belongings(UserDataType.FriendsData)]
    static IEnumerable<string> FriendList() =>
        [
            .. Friends.Friends.Select(static who => $"Friend {who.PlayFabId}").Order(StringComparer.Ordinal),
            .. FriendCrate.CollectedHearts.Select(static id => $"Donut of {id}"),
        ];

    static void Pass(Journey game, double minutes) => game.World.Clock.Advance(TimeSpan.FromMinutes(minutes));

    [Fact]
    public void From_the_first_request_to_a_conversation_and_a_crate()
    {
        using var game = new Journey();
        game.Play("give XpLevel 12, FriendBucks 9", "open Friends", "tap find friends", "until ask");
        game.Play("tap ask", "tap withdraw", "tap ask", "tap ask", "tap ask", "tap ask", "wait 4");
        Assert.Equal(4, Friends.MySentRequests.Count);
        Pass(game, 35);
        game.Play("key Escape", "wait 0.5", "open Friends", "wait 0.5");
        Assert.Empty(Friends.MySentRequests);
        Assert.InRange(Friends.Friends.Count, 2, 4);

        game.Play("tap message", "wait 0.5", "tap field", "type how are you?", "key Enter", "wait 0.5");
        var asked = ChatManager.Messages(ChatTab.Inbox)[^1];
        Assert.True(asked is { IsMine: true, IsEcho: false, Message: "how are you?" });
        Pass(game, 1);
        game.Play("wait 16");
        Assert.True(
            ChatManager.Messages(ChatTab.Inbox).Last(message => message.PartnerId == asked.TargetId) is { IsMine: false, IsRead: true }
        );
        game.Play("key Escape", "key Escape", "wait 0.5", "key Escape", "wait 0.5");
        game.Restart();

        game.Play("day +7", "give Gems 0", "open Friends", "tap tab#3", "tap accept");
        var accepted = Friends.Friends[^1].PlayFabId;
        game.Play("tap deny", "tap rewards", "wait 0.5");
        var (gems, donuts) = (Inventory.Gems, FriendCrate.CollectedHearts.Count);
        Assert.InRange(donuts, 2, 4);
        game.Play("tap claim", "expect no claim");
        Assert.Equal((gems + 3 * donuts, 9 + donuts), (Inventory.Gems, FriendCrate.FriendBucks));
        var chips = Inventory.GetCurrency(Currency.PokerChips);
        game.Play("tap contents", "wait 0.5", "tap open crate", "until claim", "tap claim", "tap open crate");
        Assert.Equal((chips + 10, donuts - 1), (Inventory.GetCurrency(Currency.PokerChips), FriendCrate.FriendBucks));
        game.Restart();
        Assert.Contains(Friends.Friends, who => who.PlayFabId == accepted);
    }

    [Fact]
    public void A_double_click_denies_one_request()
    {
        using var game = new Journey();
        game.Play("give XpLevel 12", "friends 2", "open Friends", "tap tab#3", "wait 0.5");
        Assert.Equal(2, Friends.Requests.Count);
        var place = Aim.At(Widgets.Find("deny"));
        for (var i = 0; i < 2; i++)
        {
            game.Host.TapAt(place);
            game.Host.Run(0.2f);
        }
        Assert.Single(Friends.Requests);
    }

    [Fact]
    public void Crates_of_every_level_pay_the_same_on_both_sides()
    {
        using var game = new Journey();
        game.Play("give FriendBucks 700");
        for (var crate = 0; crate < 70; crate++)
        {
            Assert.NotNull(FriendCrate.Open());
            Assert.Null(FriendCrate.Open()); // the next roll has not come yet
            game.Settle();
        }
        Assert.True(Inventory.GetCurrency(Currency.Orbs) > 0);
        game.Restart();
    }

    [Fact]
    public void A_player_is_found_by_name_and_a_friend_removed()
    {
        using var game = new Journey();
        game.Play("give XpLevel 12", "friends 2", "open Friends", "tap tab#2", "until ask");
        var (friend, count) = (Friends.Friends[0], Friends.Friends.Count);
        game.Allow("Nobody has this name");
        game.Play(
            "tap search",
            "wait 0.5",
            "type no_such_name",
            "key Enter",
            "wait 0.5",
            "expect hint = Player not found.",
            "tap cancel",
            "wait 0.5"
        );
        game.Play(
            "tap search",
            "wait 0.5",
            $"type {friend.UserName}",
            "key Enter",
            "until remove friend",
            "tap remove friend",
            "wait 0.5",
            "tap yes",
            "wait 0.5"
        );
        game.Play("expect add friend", "expect no keys/message");
        Assert.Equal(count - 1, Friends.Friends.Count);
        game.Restart();
    }

    [Fact]
    public void What_was_read_blocked_or_deleted_stays_so()
    {
        using var game = new Journey();
        game.Play("give XpLevel 12", "wait 1", "expect latest", "friends 2", "wait 1", "expect no latest");
        var talks = ChatManager.GetAllDMs().Count;
        game.Play(
            $"expect unread = {talks}",
            "tap chat key",
            "wait 0.6",
            "expect tab#3 = !",
            "tap tab#3",
            "wait 0.6",
            "tap conversation",
            "wait 0.3",
            "key Escape",
            "tap trash",
            "tap delete"
        );
        game.Play("tap tab#1", "wait 0.5");
        var blocked = ChatManager.Messages(ChatTab.Global)[^1].PlayfabId;
        Screens.Top!.FindAll<UI_ChatMessageItem>().Last(static item => item.Node.Active).Node.Find<UI_AvatarWidget>()!.AvatarClicked();
        game.Play("until block", "tap block", "wait 0.5", "tap no", "wait 0.5", "tap block", "wait 0.5", "tap yes", "wait 0.6");

        game.Play(
            "tap field",
            $"type [FF0000]{new string('W', 200)}",
            "tap send",
            "wait 1.1",
            "tap emoji",
            "wait 0.5",
            "tap sticker",
            "wait 0.5",
            "overflow"
        );
        game.Play("key Escape", "wait 0.5");
        game.Restart();
        game.Play("wait 1", $"expect unread = {talks - 1}");
        var room = ChatManager.Messages(ChatTab.Global);
        Assert.Equal(talks - 1, ChatManager.GetAllDMs().Count);
        Assert.DoesNotContain(room, message => message.PlayfabId == blocked);
        Assert.Equal(
            [ChatRules.LongestMessage, "emoji_0".Length],
            room.Where(static message => message.IsMine).Select(static message => message.Message.Length)
        );
        Assert.True(room[0].IsRead);
    }

    [Fact]
    public void The_newest_message_stays_in_view_without_the_input_row_and_in_a_lower_window()
    {
        using var game = new Journey();
        game.Play("give XpLevel 26", "guild member", "chat Global", "tap tab#3", "wait 1", "tap tab#2", "wait 1");
        AssertAtEnd();
        foreach (var height in (float[])[ScreenX.MaxHeight, ScreenX.MinHeight])
        {
            ScreenX.SetWindow(ScreenX.Width, height);
            game.Host.Run(0.1f);
            AssertAtEnd();
        }

        static void AssertAtEnd()
        {
            var rooms = Screens
                .Top!.FindAll<Filling>()
                .Where(static list => list.StaysAtEnd)
                .Select(static list => list.Get<ScrollView>()!);
            Assert.All(rooms.Take(2), static room => Assert.True(room.Limits.last > 0 && room.Offset == room.Limits.last));
        }
    }

    [Fact]
    public void The_switches_mute_the_badge_and_lift_the_filter_and_typed_emoji_show()
    {
        using var game = new Journey();
        game.Play("give XpLevel 12", "wait 1", "expect unread", "tap chat key", "wait 0.6");
        foreach (var typed in (string[])["oh shit", "👍", "nice 😀 🦄"])
            game.Play("tap field", $"type {typed}", "tap send", "wait 1.1");
        Assert.DoesNotContain("shit", Mine()[0]);
        game.Play("tap field", "type 虎 🐯 نمر");
        Assert.Equal("虎 □ □□□", TextField.Focused!.Label!.Text);
        game.Play("tap chat settings", "wait 0.5", "tap switch#4", "wait 0.5", "tap switch#1", "key Escape", "wait 0.5");
        Assert.Equal(["oh shit", "emoji_36", "nice :D □"], Mine());
        game.Play("key Escape", "wait 0.5");
        Pass(game, 60);
        ChatManager.Refresh();
        game.Play("wait 1", "expect no unread", "expect no latest");
        Assert.NotEmpty(ChatManager.Unread(ChatTab.Global));
        game.Restart();

        static List<string> Mine() =>
            [.. from message in ChatManager.Messages(ChatTab.Global) where message.IsMine select message.MessageSafu];
    }

    [Fact]
    public void Only_those_who_have_been_away_for_a_week_are_removed_as_inactive()
    {
        using var game = new Journey();
        game.Play("give XpLevel 12", "friends 30", "day +120", "give Gems 0", "open Friends", "wait 0.5");
        var (count, inactive) = (Friends.Friends.Count, Friends.InactiveFriends.Count);
        Assert.InRange(inactive, 1, count - 1);
        game.Play("tap remove inactive", "wait 0.5", "key Escape", "wait 0.5");
        Assert.Equal(count, Friends.Friends.Count);
        game.Play("tap remove inactive", "wait 0.5", "tap yes", "wait 0.5", "expect no remove inactive");
        Assert.Equal(count - inactive, Friends.Friends.Count);
        game.Restart();
    }

    [Fact]
    public void Guildmates_speak_of_the_weeks_event_only_while_it_runs()
    {
        using var game = new Journey();
        game.Play("give XpLevel 26", "guild member");
        var heard = new Dictionary<string, DateTime>();
        for (var day = 0; day < 28; day++)
        {
            game.Play("day +1", "give Gems 0");
            ChatManager.Refresh();
            game.Settle();
            foreach (var message in ChatManager.Messages(ChatTab.Guild))
                if (
                    message.Id.Split('_') is ["guildtalk", "boss" or "smash", _, var turn]
                    && turn.StartsWith("1a", StringComparison.Ordinal)
                )
                    heard[message.Id] = message.TimeStamp;
        }
        Assert.NotEmpty(heard);
        Assert.All(heard.Values, static at => Assert.True(at >= GuildRules.EventStart(GameCalendar.Week(at), UserData.EventsDuration)));
    }

    /// <summary>Set CHAT_DAY to a file's path to read the day.</summary>
    [Fact]
    public void A_day_of_the_global_room_is_lively_and_repeats_no_line()
    {
        using var game = new Journey();
        var day = new Dictionary<string, ChatMessageData>();
        var start = CloudStats.MivvoNow;
        for (var hour = 0; hour < 24; hour++)
        {
            Pass(game, 59.9);
            ChatManager.Refresh();
            game.Host.Run(0.2f);
            foreach (var message in ChatManager.Messages(ChatTab.Global).Where(message => message.TimeStamp > start))
                day[message.Id] = message;
        }
        if (Environment.GetEnvironmentVariable("CHAT_DAY") is { } file)
            File.WriteAllLines(
                file,
                day.Values.Select(static message => $"{message.TimeStamp:HH:mm} {message.Username}: {message.Message}")
            );
        Assert.InRange(day.Count, 95, 200);
        Assert.Distinct(day.Keys.Select(static id => id.Split(' ')[0]));
        Assert.All(day.Values, static message => Assert.DoesNotMatch(@"(^| )_[a-z]+_", message.Message));
    }
}
