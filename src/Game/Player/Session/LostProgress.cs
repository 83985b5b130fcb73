using System.Globalization;
using System.Text.Json.Nodes;

namespace Game;

/// <summary>The backend could not open the earlier progress and has begun anew. It has kept the old file, and the player has to know.</summary>
static class LostProgress
{
    // Told once, by the first login; it outlives a new start of the game on the way to the lobby.
    [SurvivesRelaunch("Shown after the relaunch that it causes")]
    static string? message;

    public static void Read(JsonObject login)
    {
        if (login["notice"] is not JsonObject notice)
            return;
        var file = Path.GetFileName(notice["file"]?.ToString());
        message = notice["kind"]?.ToString() switch
        {
            "newer" => LanguageManager.Get("progress_newer", file),
            "restored" => LanguageManager.Get(
                "progress_restored",
                Core.TryParseDateTimeUTC(notice["copyFrom"]?.ToString())
                    .ToLocalTime()
                    .ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture)
            ),
            _ => LanguageManager.Get("progress_damaged", file),
        };
        Core.LogAlways(LogKind.Error, message);
    }

    [LobbyGreeting(-1)]
    static bool Tell()
    {
        if (message is not { } text)
            return false;
        message = null;
        GeneralManager.ShowOopsMessage(text, LobbyVisits.Greet);
        return true;
    }
}
