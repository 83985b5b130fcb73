using System.Numerics;

namespace Engine;

/// <summary>A letter's place: its pen position from the middle of the text's anchor edge, y up.</summary>
readonly record struct PlacedGlyph(FontFile Font, int Glyph, float X, float Y, bool Italic, Colour? Colour);

/// <summary>
/// Where each letter of a label stands. It depends on nothing but the label and the fonts, so a machine without a window lays
/// out the same. It never changes: copies of a label may share it.
/// </summary>
sealed class TextLayout
{
    /// <summary>Texts do not shrink below this many units.</summary>
    const float Smallest = 17;
    const float Tolerance = 0.5f;

    /// <summary>Lines are balanced only in texts of up to this many lines.</summary>
    const int MostBalanced = 8;

    /// <summary>So much smaller may Japanese letters be, if no line then ends inside a phrase.</summary>
    const float MostForPhrases = 2;

    /// <summary>A line may end between two phrases when it is at least this full: the second where the first would take more lines.</summary>
    static readonly float[] phraseLines = [0.5f, 0.8f];

    static readonly List<Letter> letters = [];
    static readonly List<(int start, int end, float width)> lines = [];

    /// <summary>Japanese lines end between phrases, if that takes no more of them.</summary>
    static bool keepsPhrases;
    static float shortestPhraseLine;

    /// <summary>The last lines were made so, and nevertheless one of them ends inside a phrase.</summary>
    static bool splitsPhrase;

    readonly record struct Wishes(
        string Text,
        float FontSize,
        bool Heavy,
        Align Align,
        Overflow Overflow,
        float LineStep,
        Vector2 Box,
        int Caret
    );

    readonly Wishes wishes;

    public PlacedGlyph[] Glyphs { get; private init; } = [];

    /// <summary>The size in which the letters are drawn, after shrinking.</summary>
    public float FontSize { get; private init; }

    /// <summary>What the text takes up.</summary>
    public Vector2 Size { get; private init; }

    /// <summary>The pen's place before the letter at which the player types.</summary>
    public Vector2? Caret { get; private init; }

    /// <summary>The text did not fit, however small, or only with a torn word.</summary>
    public bool IsCut { get; private init; }

    TextLayout(Wishes wishes) => this.wishes = wishes;

    public static TextLayout Of(Label label)
    {
        // A growing label's size follows from its text, so it cannot decide about it.
        var box = label.Overflow == Overflow.Grow ? default : label.Size;
        var wishes = new Wishes(label.Text, label.FontSize, label.Heavy, label.Align, label.Overflow, label.LineStep, box, label.Caret);
        if (label.Layout is null || label.Layout.wishes != wishes)
            label.Layout = Make(wishes);
        if (label.Overflow == Overflow.Grow)
            label.Size = label.Layout.Size;
        return label.Layout;
    }

    static TextLayout Make(Wishes wishes)
    {
        Markup.Read(wishes.Text ?? "", wishes.Heavy, letters);
        var chinese = Fonts.IsChinese(wishes.Text);
        var (size, box) = (wishes.FontSize, wishes.Box);
        float Step() => (wishes.LineStep > 0 ? wishes.LineStep : wishes.FontSize + 7) * size / wishes.FontSize;
        var wraps = wishes.Overflow == Overflow.Wrap && box.X > 0;

        keepsPhrases = false;
        var widest = Break(size, wraps ? box.X : 0, chinese, out var tears);
        bool Fits() =>
            !tears
            && (box.X <= 0 || widest <= box.X + Tolerance)
            && (!wraps || box.Y <= 0 || lines.Count <= 1 || lines.Count * Step() <= box.Y + Tolerance);
        if (wishes.Overflow is Overflow.Shrink or Overflow.Wrap)
            while (!Fits() && size > Smallest)
            {
                size = Math.Max(Smallest, wraps ? size - 1 : Math.Min(size - 0.5f, size * box.X / widest));
                widest = Break(size, wraps ? box.X : 0, chinese, out tears);
            }
        var cut = wishes.Overflow != Overflow.Grow && !Fits();
        if (wraps && !cut && !chinese && lines.Count > 1 && letters.Exists(static letter => Fonts.IsHiragana(letter.Character)))
        {
            var (count, whole) = (lines.Count, size);
            bool Keeps(float full, bool maySplit)
            {
                (keepsPhrases, shortestPhraseLine) = (true, full);
                widest = Break(size, box.X, chinese, out _);
                return lines.Count <= count && (maySplit || !splitsPhrase);
            }
            while (!phraseLines.Any(full => Keeps(full, false)) && size > Math.Max(Smallest, whole - MostForPhrases))
                size--;
            if (lines.Count > count || splitsPhrase)
            {
                size = whole;
                keepsPhrases = phraseLines.Any(full => Keeps(full, true));
                if (!keepsPhrases)
                    widest = Break(size, box.X, chinese, out _);
            }
        }
        if (wraps && !cut && wishes.Align == Align.Centre && lines.Count is > 1 and <= MostBalanced)
            widest = Balance(size, widest, chinese);
        if (wraps && !cut && lines.Exists(IsLoneCharacter))
            widest = Narrow(size, widest, chinese);
        if (cut)
        {
            if (wraps && box.Y > 0)
            {
                var room = Math.Max(1, (int)((box.Y + Tolerance) / Step()));
                if (lines.Count > room)
                {
                    lines.RemoveRange(room, lines.Count - room);
                    Shorten(room - 1, size, box.X, chinese, always: true);
                }
            }
            for (var i = 0; i < lines.Count; i++)
                Shorten(i, size, box.X, chinese, always: false);
            widest = 0;
            foreach (var line in lines)
                widest = Math.Max(widest, line.width);
        }

        var glyphs = new List<PlacedGlyph>(letters.Count);
        // Capitals stand in the middle of their line; that is what the eye takes for the middle.
        var y = (lines.Count - 1) * Step() / 2 - size * 0.36f;
        Vector2? caret = null;
        foreach (var (start, end, width) in lines)
        {
            var x = wishes.Align switch
            {
                Align.Left => 0,
                Align.Right => -width,
                _ => -width / 2,
            };
            TurnRightToLeftRuns(start, end);
            (FontFile font, int glyph) before = default;
            for (var i = start; i < end; i++)
            {
                if (i == wishes.Caret)
                    caret = new Vector2(x, y);
                var letter = letters[i];
                var here = Fonts.Find(letter.Character, letter.Heavy, chinese);
                if (here.font == before.font)
                    x += here.font.Kerning(before.glyph, here.glyph) * size;
                if (letter.Character != ' ')
                    glyphs.Add(new PlacedGlyph(here.font, here.glyph, x, y, letter.Italic, letter.Colour));
                x += here.font.Advance(here.glyph) * size;
                before = here;
            }
            if (end > start && end < letters.Count && NeedsHyphen(end) && Fonts.Find('-', letters[end].Heavy, chinese) is var hyphen)
                glyphs.Add(new PlacedGlyph(hyphen.font, hyphen.glyph, x, y, letters[end].Italic, letters[end - 1].Colour));
            if (end == wishes.Caret)
                caret = new Vector2(x, y);
            y -= Step();
        }
        return new TextLayout(wishes)
        {
            Glyphs = [.. glyphs],
            FontSize = size,
            Size = new Vector2(widest, Math.Max(1, lines.Count) * Step()),
            IsCut = cut,
            Caret = caret,
        };
    }

    /// <summary>
    /// Hebrew, the only such script in the fonts, reads from the right. A run takes in the spaces and marks between its words, and
    /// those at the end of a line that has no other words.
    /// </summary>
    static void TurnRightToLeftRuns(int start, int end)
    {
        for (var first = start; first < end; first++)
        {
            if (!IsHebrew(first))
                continue;
            var last = first;
            for (var i = first; i < end && (IsHebrew(i) || !char.IsLetterOrDigit((char)letters[i].Character)); i++)
                if (IsHebrew(i))
                    last = i;
            if (first == start && IsEndOfSentence(last + 1, end))
                last = end - 1;
            letters.Reverse(first, last - first + 1);
            first = last;
        }

        static bool IsHebrew(int index) => letters[index].Character is >= 0x590 and <= 0x5FF;

        static bool IsEndOfSentence(int index, int end)
        {
            while (index < end && letters[index].Character is '?' or '!' or '.' or ',' or '…')
                index++;
            return index == end;
        }
    }

    /// <summary>Lines of about the same length instead of a last one with a single word. Returns the widest one's width.</summary>
    static float Balance(float size, float widest, bool chinese)
    {
        var (count, enough, tooLittle) = (lines.Count, widest, widest / 2);
        var maySplit = splitsPhrase;
        while (enough - tooLittle > 4)
        {
            var room = (enough + tooLittle) / 2;
            Break(size, room, chinese, out var tears);
            if (lines.Count > count || tears || splitsPhrase && !maySplit)
                tooLittle = room;
            else
                enough = room;
        }
        return Break(size, enough, chinese, out _);
    }

    /// <summary>Whether a paragraph of a script without spaces ends with this line, and it has but one character.</summary>
    static bool IsLoneCharacter((int, int, float) line)
    {
        var (start, end, _) = line;
        return start > 0
            && letters[start - 1].Character != '\n'
            && (end == start + 1 || end == start + 2 && Fonts.IsClosing(letters[start + 1].Character))
            && (end == letters.Count || letters[end].Character == '\n')
            && Fonts.HasNoSpaces(letters[start].Character);
    }

    /// <summary>The longest lines give up a character, so that the last one gets company. Returns the widest one's width.</summary>
    static float Narrow(float size, float widest, bool chinese)
    {
        var (count, maySplit) = (lines.Count, splitsPhrase);
        var narrower = Break(size, widest - size / 2, chinese, out var tears);
        return lines.Count > count || tears || splitsPhrase && !maySplit ? Break(size, widest, chinese, out _) : narrower;
    }

    /// <summary>Splits the letters into lines and returns the widest one's width. Width 0 breaks only where the text does.</summary>
    /// <param name="tears">A single word is longer than the line, and ends on the next one.</param>
    static float Break(float size, float room, bool chinese, out bool tears)
    {
        tears = splitsPhrase = false;
        lines.Clear();
        var (widest, width, start) = (0f, 0f, 0);
        var (canBreak, widthThere, next) = (-1, 0f, 0); // the last place where this line may end, and where the next one would begin
        (int End, float Width, int Next) phrase = default, // the same, between two phrases of a Japanese text
            word = default; // and between two words
        (FontFile font, int glyph) before = default;
        void End(int at, float length)
        {
            lines.Add((start, at, length));
            widest = Math.Max(widest, length);
        }
        for (var i = 0; i < letters.Count; i++)
        {
            var character = letters[i].Character;
            if (character == '\n')
            {
                End(i, width);
                (start, width, canBreak, phrase, word, before) = (i + 1, 0, -1, default, default, default);
                continue;
            }
            var here = Fonts.Find(character, letters[i].Heavy, chinese);
            var advance = here.font.Advance(here.glyph) * size;
            if (here.font == before.font)
                advance += here.font.Kerning(before.glyph, here.glyph) * size;
            before = here;
            if (character == ' ')
            {
                (canBreak, widthThere, next) = (i, width, i + 1);
                phrase = word = keepsPhrases ? (i, width, i + 1) : default;
            }
            else if (i > start && letters[i].Breaks)
            {
                var longer = width + (NeedsHyphen(i) ? Advance('-', letters[i].Heavy, size, chinese) : 0);
                if (longer <= room + Tolerance)
                {
                    (canBreak, widthThere, next) = (i, longer, i);
                    if (keepsPhrases)
                        phrase = word = (i, longer, i);
                }
            }
            else if (i > start && Fonts.MayBreak(letters[i - 1].Character, character) && !IsBesideLoneLetter(i))
            {
                (canBreak, widthThere, next) = (i, width, i);
                if (keepsPhrases && Fonts.BeginsWord(letters[i - 1].Character, character))
                    word = (i, width, i);
                if (keepsPhrases && Fonts.BeginsPhrase(letters[i - 1].Character, character))
                    phrase = (i, width, i);
            }
            if (room > 0 && width + advance > room + Tolerance && character != ' ' && i > start)
            {
                if (canBreak < 0)
                    (canBreak, widthThere, next, tears) = (i, width, i, true);
                else if (phrase.Width > room * shortestPhraseLine)
                    (canBreak, widthThere, next) = phrase;
                else
                {
                    splitsPhrase = keepsPhrases;
                    if (word.Width > room * shortestPhraseLine)
                        (canBreak, widthThere, next) = word;
                }
                End(canBreak, widthThere);
                i = next - 1;
                (start, width, canBreak, phrase, word, before) = (next, 0, -1, default, default, default);
                continue;
            }
            width += advance;
        }
        End(letters.Count, width);
        return widest;
    }

    /// <summary>Whether this place in a hyphened word is beside a single letter, as in "Loot-o-Matic". Such a word stays whole.</summary>
    static bool IsBesideLoneLetter(int index) =>
        letters[index - 1].Character == '-'
        && (index >= 3 && letters[index - 3].Character == '-' || index + 1 < letters.Count && letters[index + 1].Character == '-');

    /// <summary>Whether a line that ends before this letter ends inside a word. Scripts without spaces do not mark that.</summary>
    static bool NeedsHyphen(int index) =>
        letters[index].Breaks && letters[index - 1].Character is var before and < 0x1100 && char.IsLetter((char)before);

    static float Advance(int character, bool heavy, float size, bool chinese)
    {
        var (font, glyph) = Fonts.Find(character, heavy, chinese);
        return font.Advance(glyph) * size;
    }

    /// <summary>Takes letters off the end of a line until it fits with "…" behind it.</summary>
    static void Shorten(int index, float size, float room, bool chinese, bool always)
    {
        var (start, end, width) = lines[index];
        if (!always && (room <= 0 || width <= room + Tolerance))
            return;
        var dots = new Letter('…', end > start && letters[end - 1].Heavy, false, end > start ? letters[end - 1].Colour : null);
        var dotsWidth = Advance('…', dots.Heavy, size, chinese);
        while (end > start && (width + dotsWidth > room || letters[end - 1].Character == ' '))
        {
            end--;
            width -= Advance(letters[end].Character, letters[end].Heavy, size, chinese);
        }
        // The dots replace the first letter that was taken away, or join the letters behind the last line.
        if (end < letters.Count)
            letters[end] = dots;
        else
            letters.Add(dots);
        lines[index] = (start, end + 1, width + dotsWidth);
    }
}

/// <summary>How large texts are, without a window.</summary>
public static class TextMeasure
{
    public static Vector2 Size(Label label) => TextLayout.Of(label).Size;

    public static float Width(Label label) => TextLayout.Of(label).Size.X;

    public static float Width(string text, float fontSize, bool heavy = false) =>
        Width(new Label(text, fontSize) { Heavy = heavy, Overflow = Overflow.Grow });

    /// <summary>Whether one of the fonts has the character.</summary>
    public static bool CanDraw(int character) => Fonts.Find(character, heavy: false, chineseText: false).glyph > 0;

    /// <summary>Whether the whole text stands in its box, shrunk or wrapped if need be.</summary>
    public static bool Fits(Label label) => !TextLayout.Of(label).IsCut;
}
