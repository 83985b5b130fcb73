using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

static class ChatFunctions
{
    const int MostLines = 40,
        LongestId = 16;

    const string WelcomedKind = "chat welcomed";

    /// <summary>Older versions sent the three times beside the other parameters, and the global room without the player's name.</summary>
    [OldForm(PlayFabCalls.CHAT_FETCH)]
    static void GatherChecks(JsonObject parameters)
    {
        if ($"{parameters["name"]}" == "global")
            parameters["name"] = ChatCall.ToGlobal;
        parameters.TryAdd(
            "attemptDictRaw",
            new JsonObject
            {
                ["GlobalChatLastCheck"] = $"{parameters["globalChatLastCheck"]}",
                ["GuildChatLastCheck"] = $"{parameters["guildChatLastCheck"]}",
                ["DmChatLastCheck"] = $"{parameters["dmChatLastCheck"]}",
            }
        );
    }

    [ServerFunction]
    static Claims CHAT_FETCH(Player player, ChatCall request)
    {
        if (player.World.ChatBadges is null)
            PastBoards.CatchUp(player.World); // for the frames of those who write
        var world = player.WorldNow;
        var circle = Circle.Of(world, player.Id);
        if (Friends.Step(player, circle))
            Friends.Tell(player, circle);
        var guild = world.Me.Guild;
        var inbox = ChatLog.Inbox(world, player.Id);
        if (request.DeleteList is { Length: > 0 } deleted)
            inbox.Remove(line => deleted.Contains(PartnerIn(line)));
        if (request.Msg is not null)
            Post(player, request, guild, MayWrite);

        var filters = player.Records.Get(SettingsRecord.Key).Switch(SettingsRecord.BadWordFilter) ?? true;
        var since = Since(request.AttemptDictRaw?.Global, hours: 3);
        player.Claims[ChatCall.Global] = Written(Newest(ChatLog.Global(world).Lines.Concat(SmallTalk.Global(world, since)), since));
        if (guild is not null)
        {
            var room = ChatLog.OfGuild(world, guild.Id);
            Welcome(player, guild, room);
            since = Since(request.AttemptDictRaw?.Guild, hours: 36);
            player.Claims[ChatCall.Room] = new JsonObject { ["GroupId"] = guild.Id, ["Name"] = guild.Name };
            player.Claims[ChatCall.Guild] = BySender(Newest(room.Lines.Concat(SmallTalk.Guild(world, guild.Id, since)), since));
        }
        since = Moment.Parse(request.AttemptDictRaw?.Direct);
        var direct = inbox.Lines.FindAll(line => line.At >= since && line.At <= player.Now && MayWrite(PartnerIn(line)));
        player.Claims[ChatCall.Direct] = BySender(direct);
        player.Claims[ChatCall.Partners] = new JsonArray([.. direct.Select(PartnerIn).Distinct().Select(id => world.Find(id)!.ToJson())]);
        return player.Claims;

        string PartnerIn(ChatLine line) => line.From == player.Id ? line.To! : line.From;

        bool MayWrite(string id) =>
            id != player.Id && (circle.Friends.ContainsKey(id) || guild is not null && world.Find(id)?.Guild?.Id == guild.Id);

        DateTime Since(string? last, int hours) => new[] { Moment.Parse(last), player.Now.AddHours(-hours) }.Max();

        IEnumerable<ChatLine> Newest(IEnumerable<ChatLine> lines, DateTime from) =>
            lines.Where(line => line.At >= from && line.At <= player.Now).OrderBy(line => line.At).TakeLast(MostLines);

        JsonArray Written(IEnumerable<ChatLine> lines) => [.. lines.Select(line => ToJson(world, line, filters)).OfType<JsonObject>()];

        JsonObject BySender(IEnumerable<ChatLine> lines) =>
            new(lines.GroupBy(line => line.From).Select(sent => KeyValuePair.Create(sent.Key, (JsonNode?)Written(sent))));
    }

    /// <summary>The sender is always the caller. Who can be reached may have changed unseen, so that is answered, not refused.</summary>
    static void Post(Player player, ChatCall request, GuildInfo? guild, Func<string, bool> mayWrite)
    {
        var (world, text) = (player.WorldNow, ChatRules.Clean(MivvoEncrypter.Decrypt(request.Msg!)));
        if (text.Length == 0 || request.Id3 is not { Length: > 0 and <= LongestId } id)
            throw new Refusal("This is no message.");
        var line = new ChatLine(id, player.Id, player.Now) { Text = MivvoEncrypter.Crypt(text) };
        var cue = player.Content.Phrases.CueOf(text);
        var luck = world.Luck.About("answers").About(player.Now.Ticks);
        if (request.Name.StartsWith(ChatCall.ToGlobal, StringComparison.Ordinal))
        {
            ChatLog.Global(world).Add(line);
            var most = cue is "other" or "emoji" or "rude" ? luck.Pick([0, 0, 1]) : luck.Pick([1, 1, 2]);
            Replies.AnswerRoom(player, ChatLog.Global(world), SmallTalk.Present(world), cue, most);
        }
        else if (request.Name == ChatCall.ToGuild && guild is not null)
        {
            var room = ChatLog.OfGuild(world, guild.Id);
            room.Add(line);
            if (text.StartsWith(ChatRules.BOSS_HELP_PREFIX, StringComparison.Ordinal))
                BossHunt.HearCall(player, text[ChatRules.BOSS_HELP_PREFIX.Length..]);
            else
                Replies.AnswerRoom(player, room, SmallTalk.Awake(world, guild.Id), cue == "guild" ? "ourguild" : cue, luck.Pick([1, 1, 2]));
        }
        else if (mayWrite(request.Name))
        {
            ChatLog.Inbox(world, player.Id).Add(line = line with { To = request.Name });
            if (world.Find(request.Name) is Resident partner)
                Replies.AnswerDirect(player, partner, text);
            else
                ChatLog.Inbox(world, request.Name).Add(line);
        }
        else
            player.Claims[ChatCall.Refused] = request.Name == ChatCall.ToGuild ? "chat_no_guild" : "chat_only_friends";
    }

    /// <summary>Greets the player when they first look into the room, but nobody who has been a member for days.</summary>
    static void Welcome(Player player, GuildInfo guild, ChatLog room)
    {
        if (player.WorldNow.Store.Get<string>(WelcomedKind, player.Id) == guild.Id)
            return;
        player.WorldNow.Store.Set(WelcomedKind, player.Id, guild.Id);
        if (guild.LeaderId != player.Id && Guilds.JoinDate(player, guild, player.World.Me) > player.Now.AddDays(-1))
            Replies.AnswerRoom(player, room, SmallTalk.Awake(player.WorldNow, guild.Id), "welcome", 3);
    }

    /// <summary>Null when the sender no longer exists.</summary>
    static JsonObject? ToJson(Population world, ChatLine line, bool filters)
    {
        var who = line.From.Length == 0 ? null : world.Find(line.From);
        if (who is null && line.From.Length > 0)
            return null;
        if (who is Resident)
            world.MarkSeen(who.Id, line.At);
        var json = new JsonObject
        {
            ["id"] = line.Id,
            ["timeStamp"] = Moment.Text(line.At),
            ["PlayFabId"] = line.From,
            ["Username"] = who?.Name,
            ["AvatarRaw"] = who?.Avatar,
            ["badge"] = who?.ChatBadge,
            ["targetId"] = line.To,
        };
        if (line.Text is { } text)
            json["msg"] =
                filters && who is not Resident ? MivvoEncrypter.Crypt(BadWords.CheckForBadWords(MivvoEncrypter.Decrypt(text))) : text;
        else
        {
            json["key"] = line.Key;
            json["facts"] = new JsonObject((line.Facts ?? []).Select(fact => KeyValuePair.Create(fact.Key, (JsonNode?)fact.Value)));
            json["casual"] = who is Resident { Habits.WritesLowerCase: true };
        }
        return json;
    }
}
