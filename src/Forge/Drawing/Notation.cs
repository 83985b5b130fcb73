namespace Forge.Drawing;

/// <summary>Our texts: one thing a line, words parted by blanks, "//" starts a remark.</summary>
public static class Notation
{
    public static IEnumerable<string[]> Rows(string file) => File.ReadLines(file).Select(Words).Where(words => words.Length > 0);

    public static string[] Words(string line) => line.Split("//")[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
}
