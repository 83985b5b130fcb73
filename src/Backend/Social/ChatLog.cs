namespace Backend;

/// <summary>One message. One with a time still to come is an answer that somebody is typing.</summary>
/// <param name="From">Empty for a line of the game itself.</param>
public sealed record ChatLine(string Id, string From, DateTime At)
{
    /// <summary>What was typed, scrambled; or an emoji.</summary>
    public string? Text { get; init; }

    /// <summary>Instead of a text: the key of one, which the client shows in the reader's language.</summary>
    public string? Key { get; init; }

    /// <summary>What fills the gaps of <see cref="Key"/>.</summary>
    public Dictionary<string, string>? Facts { get; init; }

    /// <summary>The receiver of a direct message.</summary>
    public string? To { get; init; }
}

/// <summary>The stored messages of one room. The small talk of generated players is computed instead: <see cref="SmallTalk"/>.</summary>
sealed class ChatLog(Population world, string room, int kept)
{
    const string Kind = "chat";

    public static ChatLog Global(Population world) => new(world, "global", 50);

    public static ChatLog OfGuild(Population world, string guildId) => new(world, "guild " + guildId, 50);

    /// <summary>Both directions of all of an account's conversations.</summary>
    public static ChatLog Inbox(Population world, string playerId) => new(world, "inbox " + playerId, 200);

    public List<ChatLine> Lines => world.Store.Get<List<ChatLine>>(Kind, room) ?? [];

    public void Add(ChatLine line) => Save(Lines.Append(line));

    public void Remove(Func<ChatLine, bool> which) => Save(Lines.Where(line => !which(line)));

    /// <summary>Takes what somebody wrote, what was written to them, and the lines that name them out of every room.</summary>
    public static void Forget(Profile who)
    {
        var store = who.World.Store;
        foreach (var room in store.All<List<ChatLine>>(Kind))
            if (room.Value.RemoveAll(IsAboutThem) > 0)
                store.Set(Kind, room.Key, room.Value);

        // The game's own lines carry the id too, as the player may have had another name then.
        bool IsAboutThem(ChatLine line) =>
            line.From == who.Id
            || line.To == who.Id
            || line.Id.Contains(who.Id)
            || who.Name is { } name && line.Facts?.ContainsValue(name) == true;
    }

    void Save(IEnumerable<ChatLine> lines) => world.Store.Set(Kind, room, lines.OrderBy(line => line.At).TakeLast(kept).ToList());
}

/// <summary>How other features write into a guild's chat. Its members get the line with their next fetch.</summary>
public static class GuildRoom
{
    /// <summary>A line of the game itself about a member, such as "_x_ is now an Officer".</summary>
    /// <param name="at">When it happened, if the guild is catching up. Recent news is dated now, as a client fetches only what is newer than it has.</param>
    public static void Announce(Player player, string guildId, string key, Profile? who, DateTime? at = null)
    {
        if (who?.Name is not { } name)
            return;
        var (log, when) = (ChatLog.OfGuild(player.World, guildId), at < player.Now.AddHours(-1) ? at.Value : player.Now);
        log.Add(
            new($"{key} {who.Id} {when.Ticks:x}", "", when)
            {
                Key = key,
                Facts = new() { ["x"] = name },
            }
        );
        if (who is Resident && key == "chat_guild_joined")
            player.World.MarkSeen(who.Id, when);
    }
}
