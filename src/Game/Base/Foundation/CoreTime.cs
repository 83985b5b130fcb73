/*
 * Turns a count of seconds or minutes into text by integer division and remainder, keeping no
 * state. The seconds formatters build their text directly, while the minute formatters take their
 * words from LanguageManager. None calls another, so their thresholds for switching to days are
 * independent.
 */
namespace Game;

/// <summary>Formats durations for display.</summary>
public static class CoreTime
{
    extension(Core)
    {
        /// <summary>1:02:05, or 02:05 below an hour.</summary>
        /// <param name="force2digits">Always with hours, and those with two digits.</param>
        public static string TimerFromSeconds(int seconds, bool force2digits = false)
        {
            var hours = seconds / 3600;
            var rest = $"{seconds / 60 % 60:00}:{seconds % 60:00}";
            return force2digits ? $"{hours:00}:{rest}"
                : hours > 0 ? $"{hours}:{rest}"
                : rest;
        }

        /// <summary>Days above two of them, else hours, minutes and seconds.</summary>
        public static string TimerFromSecondsNew(int seconds)
        {
            // Exactly 48 hours still prints 48:00:00; one second more gives 2d 0h 0m 1s. The clock
            // form casts TotalHours because Hours restarts at 24.
            var span = TimeSpan.FromSeconds(seconds);
            return span.TotalHours > 48
                ? $"{span.Days}d {span.Hours}h {span.Minutes}m {span.Seconds}s"
                : $"{(int)span.TotalHours:00}:{span.Minutes:00}:{span.Seconds:00}";
        }

        /// <summary>2h 5m, with days before it from sixty hours on.</summary>
        public static string TimerFromMinutes(int mins)
        {
            mins = Math.Abs(mins);
            // Days split off only from 3600 minutes: 3599 reads as 59 hours and 59 minutes, 3600
            // as 2 days and 12 hours. Zero parts are left out, so 0 minutes gives an empty string.
            var days = mins >= 3600 ? mins / 1440 : 0;
            mins -= days * 1440;
            List<string> parts = [];
            if (days > 0)
                parts.Add(LanguageManager.Get("kit_days", days));
            if (mins >= 60)
                parts.Add(LanguageManager.Get("kit_hours", mins / 60));
            if (mins % 60 > 0)
                parts.Add(LanguageManager.Get("kit_minutes", mins % 60));
            return string.Join(' ', parts);
        }

        // Arms are tested from the top, so their order matters. Negative values count as just now,
        // and from 10080 minutes, seven days, only developers see the exact number.
        public static string FormatMinutesToTimePassedAgo(int mins) =>
            mins switch
            {
                < 1 => LanguageManager.Get("just_now"),
                1 => LanguageManager.Get("min_ago", 1),
                < 60 => LanguageManager.Get("mins_ago", mins),
                < 120 => LanguageManager.Get("hour_ago", 1),
                < 1440 => LanguageManager.Get("hours_ago", mins / 60),
                < 2880 => LanguageManager.Get("day_ago", 1),
                < 10080 => LanguageManager.Get("days_ago", mins / 1440),
                _ when UserProfile.IsDeveloper => "[i][FF0000]" + LanguageManager.Get("days_ago", mins / 1440),
                _ => LanguageManager.Get("days_ago", "7+"),
            };
    }
}
