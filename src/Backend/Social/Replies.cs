namespace Backend;

/// <summary>What generated players say to the player. It is decided at once and stored with the time at which it will be seen.</summary>
static class Replies
{
    const string UsedKind = "chat used";

    /// <summary>How long before and after a session somebody still looks at their messages.</summary>
    static readonly TimeSpan reach = TimeSpan.FromHours(5);

    /// <summary>When they react: after some seconds while they are up, else at their next session; never once they have stopped playing.</summary>
    public static DateTime? When(Resident who, DateTime now, double soonest, double latest)
    {
        var wait = TimeSpan.FromSeconds((int)who.Luck.About(now.Ticks).Skewed(soonest, latest));
        if (who.Habits.HasStopped(now))
            return null;
        return who.Habits.Sessions(now - reach, now + reach).Any()
            ? now + wait
            : who.Habits.Sessions(now, now.AddDays(14)).Select(session => (DateTime?)(session + wait)).FirstOrDefault();
    }

    /// <summary>A direct message.</summary>
    public static void Write(Player player, Resident who, string occasion, DateTime at)
    {
        var line = Choose(player, who, occasion, at) ?? Choose(player, who, "emoji", at);
        if (line is not null)
            ChatLog.Inbox(player.WorldNow, player.Id).Add(line with { To = player.Id });
    }

    /// <summary>One answer to all that the player writes while it is being typed.</summary>
    public static void AnswerDirect(Player player, Resident who, string text)
    {
        if (When(who, player.Now, 8, 60) is not { } at)
            return;
        ChatLog.Inbox(player.WorldNow, player.Id).Remove(line => line.From == who.Id && line.At > player.Now);
        Write(player, who, player.Content.Phrases.CueOf(text), at);
    }

    /// <summary>Lets some of those who are present in a room answer, up to a limit.</summary>
    public static void AnswerRoom(Player player, ChatLog room, List<Resident> present, string cue, int most)
    {
        var luck = player.WorldNow.Luck.About(player.Now.Ticks);
        var typing = room.Lines.Count(line => line.At > player.Now);
        var at = player.Now;
        foreach (var who in present.OrderBy(who => luck.About(who.Id).Share - who.Habits.Talkativeness / 2).Take(most - typing))
            if (Choose(player, who, cue, at = at.AddSeconds((int)luck.About(who.Id).About("wait").Skewed(10, 60))) is { } line)
                room.Add(line);
    }

    /// <summary>The line that the player has not read for the longest time; null when all were used within a day.</summary>
    static ChatLine? Choose(Player player, Resident who, string cue, DateTime at)
    {
        var (world, luck) = (player.WorldNow, who.Luck.About(at.Ticks));
        if (cue == "emoji")
            return new($"{who.Id} {at.Ticks:x}", who.Id, at)
            {
                Text = ChatRules.EMOJI_PREFIX + luck.Pick([0, 1, 2, 4, 10, 25, 33, 36, 38]),
            };
        var used = world.Store.Get<Dictionary<string, DateTime>>(UsedKind, player.Id) ?? [];
        var isCurt = who.Habits.Manner is Manner.Terse or Manner.Grumpy;
        var phrase = player
            .Content.Phrases.Replies[cue]
            .Where(one =>
                used.GetValueOrDefault(one.Key) < at.AddDays(-1)
                && Phrasebook.Suits(one, who)
                && (player.DisplayName is not null || !one.Gaps.Contains("name"))
            )
            .OrderBy(one => used.GetValueOrDefault(one.Key))
            .ThenBy(one => isCurt ? one.Length : luck.About(one.Key).Share)
            .FirstOrDefault();
        if (phrase is null)
            return null;
        used[phrase.Key] = at;
        world.Store.Set(UsedKind, player.Id, used);
        return Phrasebook.Say(phrase, who, world.Me, at, luck);
    }
}
