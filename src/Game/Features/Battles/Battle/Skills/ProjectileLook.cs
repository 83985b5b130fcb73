namespace Game.Battle;

/// <summary>What flies in a fighter's skill: a line of assets/tables/projectiles.csv, where the columns are explained.</summary>
/// <param name="Glow">The light around it, its width in layout units, and its colour.</param>
public sealed record ProjectileLook(
    string Sheet,
    (int Least, int Most) Fps,
    float Scale,
    Func<Hero?, Colour> Tint,
    string Glow,
    float GlowWidth,
    Func<Hero?, Colour> GlowTint,
    IReadOnlySet<string> Marks
)
{
    /// <summary>What a projectile leaves behind: the effect, its height above the path, the share of the path from one to the next, and its size.</summary>
    public readonly record struct Trail(FXtype Effect, float Up, float Step, float Size);

    static readonly Lazy<FighterTable<ProjectileLook>> table = new(static () => new FighterTable<ProjectileLook>("projectiles.csv", Read));

    public static FighterTable<ProjectileLook> Table => table.Value;

    public required Trail[] Trails { get; init; }

    /// <summary>0 for the fighter's first attack of the round, up to 2.</summary>
    public static int AttackOf(Hero fighter) => Math.Min(fighter.MultiAttackCounter, 2);

    /// <summary>The sheet of what flies. Some fighters throw another thing with each attack of a round.</summary>
    public string SheetOf(Hero fighter) => Sheet.Replace("#", $"{AttackOf(fighter) + 1}", StringComparison.Ordinal);

    static ProjectileLook Read(TableFile.Line line)
    {
        var rates = line.List("fps");
        return new ProjectileLook(
            line["sheet"],
            (rates[0], rates[^1]),
            Cue.Number(line, line["scale"]),
            Cue.ReadColour(line, line["tint"]),
            line["glow"],
            Cue.Number(line, line["width"]),
            Cue.ReadColour(line, line["light"]),
            line["marks"].Split(' ', StringSplitOptions.RemoveEmptyEntries).ToHashSet()
        )
        {
            Trails =
            [
                .. line["trail"]
                    .Split('+', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                    .Select(text =>
                        text.Split(' ') is [var name, var up, var step, var size]
                        && Enum.TryParse<FXtype>(name, out var effect)
                        && FxTable.Find(effect) is not null
                            ? new Trail(effect, Cue.Number(line, up), Cue.Number(line, step), Cue.Number(line, size))
                            : throw line.Wrong($"has the trail '{text}', which cannot be read")
                    ),
            ],
        };
    }
}
