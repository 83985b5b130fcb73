using Game.Stall;

namespace Game;

public static partial class UserData
{
    /// <summary>
    /// Makes the street's stalls of the player's record, and shows one more behind them that is still locked. From then on the stalls
    /// themselves are the truth; the record stays as the login brought it.
    /// </summary>
    public static void PopulateStores()
    {
        StoreManager.StoresData.Clear();
        if (!ContainsData(UserDataType.Stalls))
            return; // the tables came before the player
        var record = Read(StallRecord.Key);
        if (record.Count == 0)
            Add(new StallData(WeaponType.Nunchucks, 1, 1));
        foreach (var (index, stall) in record)
            if (index is < 0 or >= (int)WeaponType.None)
                Core.LogWarning("There is no stall {0}.", index);
            else
                Add(
                    new StallData((WeaponType)index, stall.Stars, stall.Level)
                    {
                        StartingTime = stall.OpenTime ?? DateTime.MinValue,
                        CollectCount = stall.OpenCount,
                        TopPrizeCollections = stall.TopPrizeCollections,
                        IsGoldOn = stall.IsGoldOn,
                    }
                );
        for (var next = WeaponType.Nunchucks; next < WeaponType.None; next++)
            if (!StoreManager.StoresData.ContainsKey(next))
            {
                Add(new StallData(next, -1, 1));
                break;
            }

        static void Add(StallData stall) => StoreManager.StoresData[stall.Type] = stall;
    }

    /// <summary>A stall may be opened now; the one behind it can be seen. A stall that stands already keeps its stars.</summary>
    public static void OpenStallLocally(int stall)
    {
        var stalls = StoreManager.StoresData;
        foreach (var type in (ReadOnlySpan<WeaponType>)[(WeaponType)stall, (WeaponType)stall + 1])
            if (type < WeaponType.None && !stalls.ContainsKey(type))
                stalls[type] = new StallData(type, -1, 1);
        stalls[(WeaponType)stall].Stars = Math.Max(stalls[(WeaponType)stall].Stars, 0);
    }
}
