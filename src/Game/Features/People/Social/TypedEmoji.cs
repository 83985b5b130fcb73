using System.Text;

namespace Game.Social;

/// <summary>Emoji from the system's keyboard, which the fonts lack.</summary>
static class TypedEmoji
{
    const char PictureStyle = '\uFE0F';

    /// <summary>The picker's picture for each group, and how it is written inside a sentence.</summary>
    static readonly (string Typed, int Sticker, string Written)[] known =
    [
        ("🙂", 0, ":)"),
        ("😀😃😄😁😆", 1, ":D"),
        ("😊☺", 2, ":)"),
        ("😂🤣", 3, "XD"),
        ("😉", 4, ";)"),
        ("😜😛😝", 5, ":P"),
        ("😍🥰", 6, "<3"),
        ("😎", 10, "B)"),
        ("😐😑", 12, ":|"),
        ("🙁☹😞", 15, ":("),
        ("😢😭", 16, ":'("),
        ("😮😲😱", 18, ":O"),
        ("😠😡", 22, ">:("),
        ("👍", 36, "+1"),
        ("👎", 37, "-1"),
        ("❤💖💕", 44, "<3"),
        ("💔", 45, "</3"),
    ];

    static readonly Dictionary<string, (int Sticker, string Written)> table = known
        .SelectMany(static row => row.Typed.EnumerateRunes().Select(letter => (Key: letter.ToString(), row.Sticker, row.Written)))
        .ToDictionary(static row => row.Key, static row => (row.Sticker, row.Written));

    /// <summary>A message that is one known emoji goes out as the picker's picture.</summary>
    public static string AsSticker(string text) =>
        table.TryGetValue(text.TrimEnd(PictureStyle), out var emoji) ? ChatRules.EMOJI_PREFIX + emoji.Sticker : text;

    /// <summary>Known emoji are written with letters; anything else that cannot be drawn becomes a box, not a gap.</summary>
    public static string Drawable(string text) => Ascii.IsValid(text) ? text : string.Concat(text.EnumerateRunes().Select(Drawable));

    static string Drawable(Rune letter) =>
        table.TryGetValue(letter.ToString(), out var emoji) ? emoji.Written
        : letter.Value is PictureStyle or >= 0x1F3FB and <= 0x1F3FF ? "" // these and the skin tones only modify the emoji before them
        : TextMeasure.CanDraw(letter.Value) ? letter.ToString()
        : "□";
}
