using System.Globalization;
using System.Text.Json.Nodes;

namespace Game;

/// <summary>The player does not find their progress where they left it. The backend has kept the old file, and they have to know.</summary>
static class LostProgress
{
    static JsonObject? untold;

    public static void Read(JsonObject login)
    {
        untold = login["notice"] as JsonObject;
        if (untold is not null)
            Core.LogAlways(LogKind.Error, Message(untold));
    }

    static string Message(JsonObject notice)
    {
        var files = string.Join(", ", (notice["files"] as JsonArray ?? []).Select(static file => Path.GetFileName($"{file}")));
        return notice["kind"]?.ToString() switch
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
    }

    /// <summary>The next login tells it again, unless the player has read it.</summary>
    [Reset]
    static void Clear() => untold = null;

    [LobbyGreeting(-1)]
    static bool Tell()
    {
        if (untold is not { } notice)
            return false;
        untold = null;
        GeneralManager.ShowOopsMessage(
            Message(notice),
            () =>
            {
                ServerLink.Send(Requests.ForgetNotice, notice.DeepClone().AsObject(), static _ => { }, static _ => { });
                LobbyVisits.Greet();
            }
        );
        return true;
    }
}
