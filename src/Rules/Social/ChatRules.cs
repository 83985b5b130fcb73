using System.Globalization;
using System.Text;
using System.Text.Json.Serialization;
using static Rules.Enums;

namespace Rules;

/// <summary>Fetches what is new in all rooms, after posting <paramref name="Msg"/> if there is one.</summary>
/// <param name="Name">Where to post: "global_" with the player's name, "guild" or a player's id. "all" only fetches.</param>
/// <param name="Msg">Scrambled by <see cref="MivvoEncrypter"/>.</param>
/// <param name="Id3">The post's id, by which the client knows it again.</param>
/// <param name="DeleteList">Partners whose conversations the player has deleted.</param>
/// <param name="Id">The player's guild. This backend knows it better, as it does friends and names, and reads none of them.</param>
/// <param name="Language">The name of the player's language.</param>
/// <param name="StringList">The ids of the player's friends.</param>
/// <param name="Debug">The client's build, in the first call of a run.</param>
[Call(PlayFabCalls.CHAT_FETCH, Kind = CallKind.ReadOnly, AnyAction = true, TellsGuild = true)]
public sealed record ChatCall(
    string Name,
    ChatCall.Checks? AttemptDictRaw = null,
    string? Msg = null,
    string? Id3 = null,
    [property: AsJsonText] string[]? DeleteList = null,
    string? Id = null,
    string? Language = null,
    string[]? StringList = null,
    string? Debug = null
) : ICall
{
    /// <summary>For each room the time of the newest message that the client has.</summary>
    public sealed record Checks(
        [property: JsonPropertyName("GlobalChatLastCheck")] string Global,
        [property: JsonPropertyName("GuildChatLastCheck")] string Guild,
        [property: JsonPropertyName("DmChatLastCheck")] string Direct
    );

    public const string All = "all",
        ToGlobal = "global_",
        ToGuild = "guild";

    public const string Global = "GlobalChat",
        Guild = "GuildChat",
        Direct = "DMChat";

    /// <summary>Id and name of the player's guild; missing without one.</summary>
    public const string Room = "ChatGuild";

    /// <summary>The profiles of the partners in <see cref="Direct"/>.</summary>
    public const string Partners = "ChatPartners";

    /// <summary>The post was not delivered; the value is the key of the reason.</summary>
    public const string Refused = "ChatRefused";
}

public static class ChatRules
{
    /// <summary>Up to when the player has read each room and each conversation.</summary>
    public static readonly RecordKey<Dictionary<string, DateTime?>> Stamps = new(UserDataType._ChatStamps);

    public const int LongestMessage = 140,
        EmojiCount = 166;

    public const string EMOJI_PREFIX = "emoji_",
        BOSS_HELP_PREFIX = "$$BOSS$$_";

    const int MostAccents = 2;

    static readonly HashSet<string> emoji = [.. Enumerable.Range(0, EmojiCount).Select(index => EMOJI_PREFIX + index)];

    /// <summary>The whole text is the name of one of the picker's pictures.</summary>
    public static bool IsEmoji(string text) => emoji.Contains(text);

    /// <summary>One line of limited length, without invisible characters, changes of direction or towers of accents.</summary>
    public static string Clean(string typed)
    {
        var text = new StringBuilder();
        var accents = 0;
        foreach (var letter in typed.EnumerateRunes())
        {
            var kind = Rune.GetUnicodeCategory(letter);
            if (text.Length + letter.Utf16SequenceLength > LongestMessage)
                break;
            if (Rune.IsWhiteSpace(letter))
            {
                if (text.Length > 0 && text[^1] != ' ')
                    text.Append(' ');
            }
            else if (kind is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse))
            {
                accents = kind is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark ? accents + 1 : 0;
                if (accents <= MostAccents)
                    text.Append(letter.ToString());
            }
        }
        return text.ToString().TrimEnd();
    }
}
