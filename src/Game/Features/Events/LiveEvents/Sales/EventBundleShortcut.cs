using Game.Lobby;
using Game.Progression;

namespace Game.LiveEvents;

/// <summary>Leads to the chests in a holiday week, and otherwise to the special bundle in the week's last two days.</summary>
sealed class EventBundleShortcut() : LobbyShortcut(40)
{
    const int FirstLevel = 11;

    static bool IsHoliday => UserData.Events.HasHolidaySaleAvailable;

    public override bool IsOn =>
        Statistics.XpLevel >= FirstLevel
        && !XpUnlocksManager.IsEventsLocked
        && (IsHoliday || !UI_EventsPopup_CustomSaleScreen.IsPurchased && CustomSaleData.IsAtTheEnd(CloudStats.MivvoNow));

    public override string Icon =>
        IsHoliday ? "holiday_gift_" + UserData.Events.HolidayPosfix : $"value_package_{MivvoHelper.CurrentWeekType}_04";
    public override string Text => IsHoliday ? "events_sign_holiday" : "events_sign_bundle";
    public override DateTime Ends => UserData.WeeklyTime;

    public override void Open() =>
        StateManager.GoTo(ScreenState.Events, IsHoliday ? EventType.HolidayChests : EventType.OneTimeOnlyCustomSale);
}
