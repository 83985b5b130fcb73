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
}
