using System.Globalization;

namespace Engine;

/// <summary>One character with its look.</summary>
/// <param name="Breaks">A line may end before it: an invisible space says so.</param>
readonly record struct Letter(int Character, bool Heavy, bool Italic, Colour? Colour, bool Breaks = false);

/// <summary>Reads [RRGGBB], [RRGGBBAA], [-], [b], [/b], [i], [/i]. Colours nest: [-] goes back to the one before. Anything else in brackets is text.</summary>
static class Markup
{
    public static void Read(string text, bool heavy, List<Letter> into)
    {
        into.Clear();
        var colours = new Stack<Colour>();
        var (bold, italic, breaks) = (heavy, false, false);
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '[' && text.IndexOf(']', i) is > 0 and var end)
            {
                var tag = text.AsSpan(i + 1, end - i - 1);
                var known = true;
                if (tag is "-")
                    colours.TryPop(out _);
                else if (tag is "b")
                    bold = true;
                else if (tag is "/b")
                    bold = heavy;
                else if (tag is "i")
                    italic = true;
                else if (tag is "/i")
                    italic = false;
                else if (
                    tag.Length is 6 or 8
                    && uint.TryParse(tag, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var hex)
                )
                    colours.Push(tag.Length == 6 ? Colour.Hex(hex) : Colour.Hex(hex >> 8, (hex & 255) / 255f));
                else
                    known = false;
                if (known)
                {
                    i = end;
                    continue;
                }
            }
            int character = text[i];
            if (char.IsHighSurrogate(text[i]) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1]))
                character = char.ConvertToUtf32(text[i], text[++i]);
            breaks |= character == 0x200B;
            if (character is '\r' or 0x200B or 0xFE0F or 0x200D)
                continue;
            into.Add(new Letter(character, bold, italic, colours.TryPeek(out var colour) ? colour : null, breaks));
            breaks = false;
        }
    }
}
