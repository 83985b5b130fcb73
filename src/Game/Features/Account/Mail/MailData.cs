/*
 * Turns a MailRecord into what the player sees, once, in the constructor. Title and message are
 * first tried as a text written by language, a marker followed by JSON; only without the marker do
 * they go on to a key lookup, which for messages runs through ReadMessage. The texts are fixed
 * from then on, so another language needs a new object.
 */
using System.Text.Json.Nodes;

namespace Game.Mail;

/// <summary>One mail, with its texts in the player's language.</summary>
public sealed class MailData
{
    const string GUILD_FINAL_MAIL_KEY = "guild_rank_finalemail_msg",
        CLUBSMASH_FINAL_MAIL_KEY = "smash_rivals_mail_msg",
        ALLTIME_REWARD_MAIL_KEY = "mail_alltime_reward_msg_";

    public MailData(MailRecord mail)
    {
        (Id, ExtraData, TimeStamp, Expires) = (mail.Id, mail.ExtraData, mail.TimeStamp ?? DateTime.MinValue, mail.ExpirationDate);
        (Rewards, IsCollected) = (mail.Rewards, mail.IsCollected);
        Title = InOwnLanguage(mail.Title, "msg_from_the_devs") ?? Translated(mail.Title);
        // ReadMessage uses ExtraData and may set CustomSpriteName, so this must come after
        // ExtraData has been assigned.
        Message = InOwnLanguage(mail.Message, "msg_from_the_devs_body") ?? ReadMessage(mail.Message);
    }

    public int Id { get; }
    public string Title { get; }
    public string Message { get; }
    public string ExtraData { get; }

    /// <summary>The picture of its row, if it has one of its own.</summary>
    public string? CustomSpriteName { get; private set; }
    public DateTime TimeStamp { get; }
    public DateTime? Expires { get; }
    public IReadOnlyList<Reward> Rewards { get; }

    /// <summary>Claimed, or read if it has no rewards.</summary>
    public bool IsCollected { get; private set; }

    public bool IsClaimable => !IsCollected && Rewards.Count > 0;

    /// <summary>Marks it before the backend knows.</summary>
    internal void FakeCollectMe() => IsCollected = true;

    static string Translated(string text) => LanguageManager.HasKey(text) ? LanguageManager.Get(text) : text;

    /// <summary>Null for a text that is not written by language.</summary>
    static string? InOwnLanguage(string text, string fallbackKey)
    {
        if (After(text, MailCall.ByLanguage) is not { } json)
            return null;
        // Unreadable JSON gives an empty text instead of null; with null the caller would go on to
        // show the raw mail text.
        if (Core.TryParseJson(json) is not JsonObject texts)
            return "";
        // With only an "english" entry, a German player gets that one, as names match in any case.
        // With neither language, the text of the fallback key serves.
        return In(LanguageManager.Language) ?? In(LanguageManager.Locations.English) ?? LanguageManager.Get(fallbackKey);

        string? In(LanguageManager.Locations language) =>
            texts.FirstOrDefault(entry => entry.Key.Equals($"{language}", StringComparison.OrdinalIgnoreCase)).Value?.ToString();
    }

    /// <summary>Some keys carry a rank or an event behind them.</summary>
    string ReadMessage(string text)
    {
        // "guild_rank_finalemail_msg3" gives rank 3; the bare key leaves nothing behind it, and
        // the rank is then read from ExtraData.
        foreach (var key in (string[])[GUILD_FINAL_MAIL_KEY, CLUBSMASH_FINAL_MAIL_KEY])
            if (After(text, key) is { } rank)
                return LanguageManager.Get(key, Core.TryParseInt(rank.Length > 0 ? rank : ExtraData));
        if (After(text, ALLTIME_REWARD_MAIL_KEY) is { } name)
        {
            var record = Core.TryParseEnum(HofEvents.None, name);
            // An event without a trophy title still gets its message, with the name left empty and
            // no picture of its own.
            if (!DisplayNameKeys.Trophies.TryGetValue($"hof_{record}", out var title))
                return LanguageManager.Get(ALLTIME_REWARD_MAIL_KEY, "");
            // The number of the event is padded to two digits: 5 gives alltimer_medal_05.
            CustomSpriteName = $"alltimer_medal_{(int)record:00}";
            return LanguageManager.Get(ALLTIME_REWARD_MAIL_KEY, LanguageManager.Get(title));
        }
        // ExtraData is filled in only where the text is a known key; a text that is no key is
        // shown as it came.
        return ExtraData.Length > 0 && LanguageManager.HasKey(text) ? LanguageManager.Get(text, Label.Escape(ExtraData)) : Translated(text);
    }

    /// <summary>
    /// Null means another beginning, an empty string means that nothing follows it. Callers depend
    /// on the difference.
    /// </summary>
    static string? After(string text, string start) => text.StartsWith(start, StringComparison.Ordinal) ? text[start.Length..] : null;
}
