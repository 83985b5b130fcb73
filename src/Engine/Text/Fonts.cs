namespace Engine;

/// <summary>
/// The font chain: one family for Latin, Cyrillic, Greek and Japanese in two weights, then Korean, then Chinese.
/// Files are opened when a text first needs them.
/// </summary>
static class Fonts
{
    static readonly Lazy<FontFile> text = new(() => Open("Text.ttf")),
        loud = new(() => Open("Loud.ttf"));
    static readonly Lazy<FontFile> korean = new(() => OpenOr(text, "Korean.ttf", 1.12f)),
        chinese = new(() => OpenOr(text, "Chinese.ttf", 0.96f));

    /// <summary>The game can do without the letters of another language.</summary>
    static FontFile OpenOr(Lazy<FontFile> otherwise, string name, float zoom)
    {
        try
        {
            return Open(name, zoom);
        }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            Log.Error(error, name);
            return otherwise.Value;
        }
    }

    static FontFile Open(string name, float zoom = 1)
    {
        var path = Path.Combine(ArtFolder.Path, "fonts", name);
        return File.Exists(path)
            ? new FontFile(path, zoom)
            : throw new FileNotFoundException($"{path} is missing. The art build makes it: dotnet run -c Release --project src/Forge");
    }

    public static (FontFile font, int glyph) Find(int character, bool heavy, bool chineseText)
    {
        var main = heavy ? loud.Value : text.Value;
        if (chineseText && (IsHan(character) || IsWideMark(character)) && chinese.Value.Glyph(character) is > 0 and var han)
            return (chinese.Value, han);
        if (main.Glyph(character) is > 0 and var own)
            return (main, own);
        if (character < 0x250)
            return (main, 0); // no need to open the large files
        if (korean.Value.Glyph(character) is > 0 and var hangul)
            return (korean.Value, hangul);
        if (chinese.Value.Glyph(character) is > 0 and var other)
            return (chinese.Value, other);
        return (main, 0);
    }

    /// <summary>
    /// Chinese uses many characters that the Japanese letters have too. Where the game speaks Chinese, and in any text with a
    /// character that the Japanese letters lack, all of them come from the Chinese font, so that a sentence is set in one font.
    /// </summary>
    public static bool IsChinese(ReadOnlySpan<char> characters)
    {
        if (TextHand.IsChinese)
            return true;
        foreach (var character in characters)
            if (IsHan(character) && text.Value.Glyph(character) == 0)
                return true;
        return false;
    }

    public static bool IsHan(int character) => character is >= 0x4E00 and <= 0x9FFF or >= 0x3400 and <= 0x4DBF;

    /// <summary>Scripts without spaces: a line may end around any character, but marks stay with what they belong to, and katakana words whole. Elsewhere it may end behind a hyphen.</summary>
    public static bool MayBreak(int before, int after) =>
        before == '-' && after < 0x10000 && char.IsLetter((char)after)
        || (HasNoSpaces(before) || HasNoSpaces(after))
            && !(IsKatakana(before) && IsKatakana(after))
            && !opening.Contains((char)before)
            && !IsClosing(after);

    /// <summary>Japanese words mostly begin with another script than hiragana, in which they end. What is counted stays with its number.</summary>
    public static bool BeginsWord(int before, int after) =>
        MayBreak(before, after)
        && (IsPause(before) || !IsHiragana(after) && !(IsHan(before) && IsHan(after)) && before is not (>= '0' and <= '9'));

    /// <summary>Japanese phrases end in hiragana or a mark. The polite お and ご stand before their word, and っ inside one.</summary>
    public static bool BeginsPhrase(int before, int after) =>
        BeginsWord(before, after) && before is not ('お' or 'ご' or 'っ') && (IsHiragana(before) || IsClosing(before));

    /// <summary>Such as ： and ！, which stand in the middle of their square in Japanese and at its side in Chinese.</summary>
    static bool IsWideMark(int character) => character is >= 0x3000 and <= 0x301F or >= 0xFF00 and <= 0xFF60;

    static bool IsPause(int character) => character is '。' or '、' or '！' or '？';

    const string opening = "「『（《【“‘([{";
    const string closing = "」』）》】”’)]}、。，．！？：；…‥・·～ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ%.,!?:;+";

    public static bool IsClosing(int character) => closing.Contains((char)character);

    public static bool IsHiragana(int character) => character is >= 0x3041 and <= 0x309F;

    static bool IsKatakana(int character) => character is >= 0x30A1 and <= 0x30FA or 'ー';

    // Kana, Han, and the wide marks between them.
    public static bool HasNoSpaces(int character) => character is >= 0x3000 and <= 0x30FF or >= 0xFF00 and <= 0xFF60 || IsHan(character);
}

/// <summary>Which font draws the characters that Chinese and Japanese share.</summary>
public static class TextHand
{
    public static bool IsChinese { get; set; }
}
