/*
 * Shows the daily login calendar from UI_DailyPopup as a screen of its own, dressed in the
 * tavern's theme. Launch opens it for ScreenState.Daily, and going back leads to the main lobby.
 */
namespace Game.Calendar;

/// <summary>The login calendar alone.</summary>
[StandIn("tavern: the calendar is one of its pages")]
public sealed class UI_CalendarScreen : PopupHelper
{
    static readonly Theme Look = new("MENU_TAVERN", 0xD8403C) { Keeper = "vendor_corgi", Pattern = "pizza" };

    [Screen(ScreenState.Daily)]
    static void Launch(object? pass) => Screens.Open<UI_CalendarScreen>();

    [Layout("Popups/DailyPopup")]
    static Node Build(UI_CalendarScreen s) =>
        Kit.TaskScreen(s, new Page(Look, "tavern_daily_login") { Says = "daily_logins_info" }, UI_DailyPopup.Page());

    public override void BackClicked() => LeaveTo(ScreenState.MainLobby);
}
