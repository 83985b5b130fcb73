using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Figures;

/// <summary>A move that is drawn, and what stands between the figure's name and the frame's number: "_idle", or nothing.</summary>
readonly record struct Take(string Move, string Ending);

/// <summary>The texts of assets/art/figures, read once for all jobs.</summary>
static class Cast
{
    const string Folder = "assets/art/figures";
    const string Battle = "idle+attack+skill+hurt+block+stun+death+freeze+petrify";

    /// <summary>The last column, which most rows don't have: see <see cref="Takes"/>.</summary>
    public const int MovesColumn = 13;

    /// <summary>What every figure depends on; its own row comes on top.</summary>
    public static readonly string[] Sources = [$"{Folder}/parts", $"{Folder}/poses.txt", $"{Folder}/moves.txt", $"{Folder}/palette.txt"];

    /// <summary>Other names under which screens ask for somebody's face.</summary>
    public const string Faces = $"{Folder}/faces.txt";

    static readonly Lazy<ILookup<string, string>> faces = new(() => Rows("faces.txt").ToLookup(row => row[0], row => row[1]));
    static readonly Lazy<Dictionary<string, SKColor[]>> swatches = new(() => Fighter.Swatches(Repo.PathOf(Folder)));
    static readonly Lazy<Stage> stage = new(() => new Stage(new Parts(Repo.PathOf($"{Folder}/parts")), new Moves(Repo.PathOf(Folder))));

    public static readonly string[] Factions = ["Red", "Green", "Yellow", "Blue", "Purple", "White"];

    /// <summary>Bosses come in the colours of every faction; each row once in its own.</summary>
    public static List<string[]> Bosses => Rows("bosses.txt");

    public static Stage Stage => stage.Value;
    public static List<string[]> Rows(string file) => [.. Notation.Rows(Repo.PathOf($"{Folder}/{file}"))];
    public static bool Fights(string[] row) => row.Length == MovesColumn || row[MovesColumn][0] == '+';
    public static IEnumerable<string> OtherFaces(Fighter who) => faces.Value[who.Name];
    public static Fighter Read(string[] row) => Fighter.Read(row, swatches.Value);

    public static string Text(params IEnumerable<string[]> rows) => string.Join('\n', rows.Select(row => string.Join(' ', row)));

    /// <summary>
    /// What is drawn of a figure. Its last column is empty for all that a battle needs, "+special" for more than that, or a list of its own
    /// such as "walk+hurt:hit", in which "hurt:hit" is the move "hurt" under the name "hit" and "walk:" has no name at all.
    /// </summary>
    public static IEnumerable<Take> Takes(Fighter who) =>
        (who.Moves is "" or ['+', ..] ? Battle + who.Moves : who.Moves).Split('+').Select(word => word.Split(':') switch
        {
            [var move] => new Take(move, "_" + move),
            [var move, ""] => new Take(move, ""),
            var renamed => new Take(renamed[0], "_" + renamed[1]),
        });
}
