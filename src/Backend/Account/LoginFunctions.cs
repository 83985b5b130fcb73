/*
 * Handles login in two calls that must come in order. LOGIN_AUTH checks the build, sets up a new
 * account, runs missed upgrades and new-player hooks, and notes the login. LOGIN_CHECK then
 * compares the LastUpdate counter with today and, on a later day, runs the daily hooks. A new
 * account's counter starts one day back, so its first check counts as a new day.
 */
using static Rules.Enums;

namespace Backend;

static class LoginFunctions
{
    const int KeptLogins = 20;

    /// <summary>Lets the player in, and gives a new one the starting belongings.</summary>
    [ServerFunction]
    static Claims LOGIN_AUTH(Player player, LoginAuthCall request)
    {
        // A build of 0 skips the version check.
        if (player.Content.RequiredBuild is var required && request.Build != 0 && request.Build < required)
            throw new Refusal($"BuildVersionError : {request.Build:000} : {required:000}");
        // Begin sets this counter to the current day, so it runs once per account. It must come
        // before the hooks, because it marks the upgrades as done for a fresh account.
        if (player.Counters[MivvoStats.FirstLoginDay] == 0)
            StartingPlayer.Begin(player);
        LoginHooks.BringUpToDate(player);

        var logins = player.Records.Get(AccountRecords.Logins);
        logins.Add(player.Now);
        // The 21st login pushes out the first; with fewer the count would be negative, which
        // RemoveRange rejects, hence the Max.
        logins.RemoveRange(0, Math.Max(0, logins.Count - KeptLogins));
        player.Statistics[StatisticsType.LastLoginInMinutes] = GameCalendar.Minutes(player.Now);
        player.Statistics[StatisticsType.BuildVersion] = request.Build;
        return player.Claims;
    }

    /// <summary>Tells the client the constants, and turns the player's records over to a new day. Only here, so that yesterday's late batches still land.</summary>
    [ServerFunction]
    static Claims LOGIN_CHECK(Player player, LoginCheckCall _)
    {
        Orders.DeliverAtLogin(player);
        player.BeginToday();
        var last = player.Counters[MivvoStats.LastUpdate];
        NewDay? day = null;
        if (player.Day > last)
        {
            GiftFunctions.CountDay(player);
            var lastMoment = GameCalendar.StartOfDay(last);
            day = new NewDay(
                GameCalendar.WeekOfDay(last) != player.Week,
                (lastMoment.Year, lastMoment.Month) != (player.Now.Year, player.Now.Month)
            );
        }
        LoginHooks.BeginDay(player, day);
        if (day is not null)
        {
            // Written after the hooks, so while they run the counter still holds the last day
            // played. A second check on the same day then finds no new day.
            player.Counters[MivvoStats.LastUpdate] = player.Day;
            player.Counters[MivvoStats.WeekIndex] = player.Week;
        }
        player.Rolls.RefillAll();
        player.Claims[LoginCheckCall.Constants] = player.Content.CloudData(player.Now);
        player.Claims[LoginCheckCall.Day] = player.Day;
        player.Claims[LoginCheckCall.TitleVersion] = player.Content.Version;
        LoginHooks.Login(player);
        return player.Claims;
    }
}
