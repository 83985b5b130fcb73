namespace Game;

/// <summary>Chat messages do not travel, and are not kept, in plain letters. This hides them from a glance, not from anybody who looks.</summary>
public static class MivvoEncrypter
{
    const string STARTS_WITH = "__";
    const int SHIFT = 3;

    public static string Crypt(string source) => STARTS_WITH + Caesar(source, SHIFT);

    /// <summary>A text without the mark is plain already.</summary>
    public static string Decrypt(string source) =>
        source.StartsWith(STARTS_WITH, StringComparison.Ordinal) ? Caesar(source[STARTS_WITH.Length..], -SHIFT) : source;

    /// <summary>Moves each letter so many places on, round and round. Halves of emoji stay: moved ones would be no text, and lost on the way.</summary>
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
