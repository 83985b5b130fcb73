using System.ComponentModel;
using static Rules.Enums;

namespace Rules;

/// <summary>One of the player's stalls, as it is stored.</summary>
public sealed class StallRecord
{
    /// <summary>The stalls by their place in the street.</summary>
    public static readonly RecordKey<Dictionary<int, StallRecord>> Key = new(UserDataType.Stalls);

    /// <summary>−1 shows the stall locked, 0 lets the player unlock it.</summary>
    public int Stars { get; set; } = 1;

    [DefaultValue(1)]
    public int Level { get; set; } = 1;

    /// <summary>The start of the present run, or nothing while the stall is closed.</summary>
    [DefaultValue(null)]
    public DateTime? OpenTime { get; set; }

    /// <summary>Runs that were paid, of all time.</summary>
    [DefaultValue(0)]
    public int OpenCount { get; set; }

    [DefaultValue(0)]
    public int TopPrizeCollections { get; set; }

    /// <summary>Pays gold although it has the stars for silver.</summary>
    [DefaultValue(false)]
    public bool IsGoldOn { get; set; }
}
