using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Figures;

/// <summary>The texts of assets/art/figures, read once for all jobs.</summary>
static class Cast
{
    const string Folder = "assets/art/figures";

    /// <summary>What every figure depends on; its own row comes on top.</summary>
    public static readonly string[] Sources = [$"{Folder}/parts", $"{Folder}/poses.txt", $"{Folder}/moves.txt", $"{Folder}/palette.txt"];

    public static readonly string[] BattleMoves = ["idle", "attack", "skill", "hurt", "block", "stun", "death", "freeze", "petrify"];

    static readonly Lazy<Dictionary<string, SKColor[]>> swatches = new(() => Fighter.Swatches(Repo.PathOf(Folder)));
    static readonly Lazy<Stage> stage = new(() => new Stage(new Parts(Repo.PathOf($"{Folder}/parts")), new Moves(Repo.PathOf(Folder))));

    public static Stage Stage => stage.Value;
    public static IEnumerable<string[]> Rows() => Notation.Rows(Repo.PathOf($"{Folder}/fighters.txt"));
    public static Fighter Read(string[] row) => Fighter.Read(row, swatches.Value);
}
