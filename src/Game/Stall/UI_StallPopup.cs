using static Rules.Enums;

namespace Game;

/// <summary>The stall's own screen.</summary>
public sealed partial class UI_StallPopup : PopupHelper
{
    /// <summary>One more level, or the next prize after the last one; tokens of its stage in each case.</summary>
    public static void LevelUpShop(StallData data)
    {
        UserData.AddZoneDropsLocally(data.Type, data.ZoneDropsRewards);
        if (data.Level < data.LevelCap) data.Level++; else data.TopPrizeCollections++;
        PlayFabManager.LevelUpStall(data);
        StoreManager.Instance?.RefreshAllStatus();
    }
}
