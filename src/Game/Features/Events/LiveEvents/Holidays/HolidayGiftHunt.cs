namespace Game.LiveEvents;

/// <summary>Which of a holiday's hidden gifts the player has found today.</summary>
public static class HolidayGiftHunt
{
    static readonly List<int> collections = [];
    static bool isHolidayGiftOn;

    public static int Found => collections.Count;

    public static Reward Gift => new(Currency.Gems, CloudStats.HolidayGiftGems);

    /// <summary>The hunt is decided at login. After a restart it goes on with the gifts that are left.</summary>
    [OnRecord(UserDataType.EventsData)]
    static void CheckForHolidayBonus()
    {
        if (UserData.IsLoaded)
            return;
        isHolidayGiftOn = EventCalendar.IsGiftDay(UserData.LastLoginDay) && Statistics.XpLevel >= HolidayRules.GiftLevel;
        collections.AddRange(UserData.Read(GrantBook.Key).ListOf<int>(HolidayRules.GiftGrant));
    }

    [Reset]
    public static void Clear()
    {
        collections.Clear();
        isHolidayGiftOn = false;
    }

    public static bool IsFound(int index) => collections.Contains(index);

    /// <summary>The number of the gift that still waits at this place, if any.</summary>
    public static int? GiftAt(GiftPlaces place) =>
        isHolidayGiftOn && HolidayRules.HiddenPlaces(TuningDB.Table).IndexOf(place) is >= 0 and var index && !IsFound(index) ? index : null;

    public static bool Claim(int index)
    {
        collections.Add(index);
        PlayFabManager.CollectHolidayGift(index);
        MivvoHelper.ClaimAnyReward(Gift);
        return true;
    }
}
