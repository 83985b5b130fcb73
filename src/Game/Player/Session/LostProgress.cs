using System.Globalization;
using System.Text.Json.Nodes;

namespace Game;

/// <summary>The player does not find their progress where they left it. The backend has kept the old file, and they have to know.</summary>
static class LostProgress
{
    static string? message;

    public static void Read(JsonObject login)
    {
        if (login["notice"] is not JsonObject notice)
            return;
        var files = string.Join(", ", (notice["files"] as JsonArray ?? []).Select(static file => Path.GetFileName($"{file}")));
        message = notice["kind"]?.ToString() switch
        {
            "newer" => LanguageManager.Get("progress_newer", files),
            "replaced" => LanguageManager.Get("progress_replaced", files),
            "restored" => LanguageManager.Get(
                "progress_restored",
                Core.TryParseDateTimeUTC(notice["copyFrom"]?.ToString())
                    .ToLocalTime()
                    .ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture)
            ) + (files.Length > 0 ? "\n" + LanguageManager.Get("progress_kept", files) : ""),
            _ => LanguageManager.Get("progress_damaged", files),
        };
        Core.LogAlways(LogKind.Error, message);
    }

    /// <summary>The next login tells it again, unless the player has read it.</summary>
    [Reset]
    static void Clear() => message = null;

    [LobbyGreeting(-1)]
    static bool Tell()
    {
        if (message is not { } text)
            return false;
        message = null;
        GeneralManager.ShowOopsMessage(
            text,
            static () =>
            {
                ServerLink.Send(Requests.ForgetNotice, [], static _ => { }, static _ => { });
                LobbyVisits.Greet();
            }
        );
        return true;
    }
}
