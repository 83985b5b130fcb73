using System.Text.Json.Nodes;

namespace Game;

/// <summary>Keys that any answer may carry.</summary>
static class ServerNotices
{
    /// <summary>The client granted something that the backend refused. A relaunch reloads the backend's state.</summary>
    [OnAnswerKey(AnswerKeys.Refresh)]
    static void AskToRefresh(JsonNode? value, ServerAnswer answer) => GeneralManager.ShowRefreshGame(null);

    /// <summary>A string, or an object whose first non-empty value is used.</summary>
    [OnAnswerKey("throwError")]
    static void ShowError(JsonNode? value, ServerAnswer answer)
    {
        var texts = value is JsonObject several
            ? several.Select(static text => text.Value?.ToString())
            : [(value as JsonValue)?.ToString()];
        if (texts.FirstOrDefault(static text => !string.IsNullOrEmpty(text)) is { } error)
            GeneralManager.ShowError(error, false);
    }

    [OnAnswerKey(AnswerKeys.Warning)]
    static void Warn(JsonNode? value, ServerAnswer answer) => Core.LogWarning("SERVER WARNING: {0}", value);

    [OnAnswerKey(AnswerKeys.Clock)]
    static void SetClock(JsonNode? value, ServerAnswer answer) => CloudStats.CheckForClientClockCheat(Core.TryParseDateTimeUTC(value));
}
