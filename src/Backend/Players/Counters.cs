using static Rules.Enums;

namespace Backend;

/// <summary>The small integers of the record MivvoStats. The client counts along by the same rules and reads them only at login.</summary>
public sealed class Counters(Records records)
{
    public int this[MivvoStats counter]
    {
        get => records.Object(UserDataType.MivvoStats).Int(counter.ToString());
        set => records.Object(UserDataType.MivvoStats)[counter.ToString()] = value;
    }

    /// <summary>Keeps the higher of the two values, as for a personal best.</summary>
    public void Raise(MivvoStats counter, int value) => this[counter] = Math.Max(this[counter], value);
}
