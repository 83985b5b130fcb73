using System.Text.Json.Nodes;

namespace Game;

/// <summary>The backend could not open the earlier progress and has begun anew. It has kept the old file, and the player has to know.</summary>
static class LostProgress
{
    // Told once, by the first login; it outlives a new start of the game on the way to the lobby.
    static string? message;

    public static void Read(JsonObject login)
    {
        if (login["notice"] is not JsonObject notice) return;
        message = LanguageManager.Get(notice["kind"]?.ToString() == "newer" ? "progress_newer" : "progress_damaged", Path.GetFileName(notice["file"]?.ToString()));
        Core.LogAlways(LogKind.Error, message);
    }

    [LobbyGreeting(-1)]
    static bool Tell()
    {
        if (message is not { } text) return false;
        message = null;
        GeneralManager.ShowOopsMessage(text, LobbyVisits.Greet);
        return true;
    }
}
