namespace Game;

/// <summary>A toast.</summary>
[StandIn("Toasts")]
public sealed class UI_FeedbackWidget : Component
{
    public enum Type { Norm, Red, Green, Yellow }
}
