using static Rules.Enums;

namespace Rules;

/// <summary>
/// On a record that names the values of a tuning row, one parameter for each in their order. The row's note in tuning.csv begins
/// with the same names; a test compares them. A value that nothing reads is called _ and its place, and in the note "-".
/// </summary>
/// <param name="rows">Several rows may have one form. Parameters with a default are missing in some of them.</param>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class TuningRowAttribute(params TuningStats[] rows) : Attribute
{
    public IReadOnlyList<TuningStats> Rows => rows;

    /// <summary>The row holds these values several times; see <see cref="TuningDB.ReadEach"/>.</summary>
    public bool Repeats { get; init; }
}
