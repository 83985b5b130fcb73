namespace Rules;

/// <summary>Obfuscates chat messages on the wire and in storage. This is not encryption.</summary>
public static class MivvoEncrypter
{
    const string STARTS_WITH = "__";
    const int SHIFT = 3;

    public static string Crypt(string source) => STARTS_WITH + Caesar(source, SHIFT);

    /// <summary>A text without the mark is plain already.</summary>
    public static string Decrypt(string source) =>
        source.StartsWith(STARTS_WITH, StringComparison.Ordinal) ? Caesar(source[STARTS_WITH.Length..], -SHIFT) : source;

    /// <summary>Shifts each character by an offset, wrapping around. Surrogates are kept: shifted ones would be invalid text.</summary>
    public static string Caesar(string source, int shift) =>
        string.Create(
            source.Length,
            (source, shift),
            static (result, from) =>
            {
                for (var i = 0; i < result.Length; i++)
                    result[i] = char.IsSurrogate(from.source[i]) ? from.source[i] : Move(from.source[i], from.shift);
            }
        );

    const int FirstHalf = 0xD800,
        Halves = 0x800,
        Letters = 0x10000 - Halves;

    static char Move(char letter, int shift)
    {
        var place = (letter < FirstHalf ? letter : letter - Halves) + shift;
        place = (place % Letters + Letters) % Letters;
        return (char)(place < FirstHalf ? place : place + Halves);
    }
}
