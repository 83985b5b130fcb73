/*
 * Answers callers that pace or report backend calls: Instance is null, so a call through it with
 * ?. is skipped, and IsThrothling says false whatever hardCheck is.
 */
namespace Game;

/// <summary>Watches the calls to the backend and shows toasts.</summary>
[StandIn("Request throttle and busy feedback")]
public sealed class BufferManager : Component
{
    public static BufferManager? Instance => null;

    public static bool ThrottlyDoo { get; set; }
    public static bool IsThrothling(bool hardCheck) => false;
    public static void CloseAll() { }
    public void WaitForClearServer(int? minWait = null) { }
    public void ShowFeedback(string text, UI_FeedbackWidget.Type type) { }
}
