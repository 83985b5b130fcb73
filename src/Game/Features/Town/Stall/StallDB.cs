namespace Game.Stall;

/// <summary>What the stars of the stalls cost.</summary>
public static class StallDB
{
    static StallTable table = StallTable.Empty;

    public static bool IsLoaded => table.Rows.Count > 0;

    /// <summary>The player's stalls are built on the table, so they follow it.</summary>
    [TitleTable("StallDB")]
    public static void Init(string? db)
    {
        table = TableLoading.TryRead(StallTable.Parse, db, out var read) ? read : StallTable.Empty;
        UserData.PopulateStores();
    }

    [Reset]
    public static void Clear() => table = StallTable.Empty;

    public static StallDataRaw? GetStoreDataRaw(WeaponType type) => GetStoreDataRaw((int)type);

    public static StallDataRaw? GetStoreDataRaw(int index)
    {
        var row = table.Find(index);
        if (row is null)
            Core.LogWarning("There is no stall {0}.", index);
        return row;
    }
}
