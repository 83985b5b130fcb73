/*
 * Holds one effect as a record and turns it into a table row. The short methods each return a
 * changed copy, so calls can be chained and a Line can be shared between perks, but a result that
 * is not used is lost.
 */
namespace Tables.Generator;

/// <summary>One line of skills.csv: one thing that a skill, a weapon or a perk does. The columns are explained in ../README.md.</summary>
public sealed record Line(string Target)
{
    public string Condition { get; init; } = "";
    public string ConditionValue { get; init; } = "";
    public string Count { get; init; } = "";
    public int[] Values { get; init; } = [];
    public string Stat { get; init; } = "";
    public string Effect { get; init; } = "";
    public string Multiplier { get; init; } = "";
    public int[] Rounds { get; init; } = [];
    public int[] Chance { get; init; } = [];
    public string Uses { get; init; } = "";

    public Line If(string condition, string value = "") => this with { Condition = condition, ConditionValue = value };

    public Line Worth(params int[] values) => this with { Values = values };

    /// <summary>
    /// Replaces the whole list. Without arguments it empties it, which is how perks drop the rounds
    /// that Grant sets.
    /// </summary>
    public Line For(params int[] rounds) => this with { Rounds = rounds };

    public Line At(params int[] chance) => this with { Chance = chance };

    public Line Once() => this with { Uses = "1" };

    /// <summary>Passive skills have four steps, active ones five.</summary>
    public Line Steps(int steps) =>
        this with
        {
            Values = [.. Values.Take(steps)],
            Rounds = [.. Rounds.Take(steps)],
            Chance = [.. Chance.Take(steps)],
        };

    /// <summary>
    /// The order must match the header in Files.All. Cells are not quoted, so none may contain a
    /// comma.
    /// </summary>
    public string ToCsv(string owner, string type, string trigger) =>
        string.Join(
            ",",
            owner,
            type,
            trigger,
            Condition,
            ConditionValue,
            Target,
            Count,
            List(Values),
            Stat,
            Effect,
            Multiplier,
            List(Rounds),
            List(Chance),
            Uses
        );

    /// <summary>
    /// Steps are joined with hyphens because commas already part the columns.
    /// </summary>
    static string List(int[] steps) => string.Join("-", steps.Shorten());
}
