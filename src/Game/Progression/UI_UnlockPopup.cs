namespace Game;

/// <summary>Announces a new feature, and speaks the lines of the first steps.</summary>
[StandIn("Unlock popup")]
public sealed class UI_UnlockPopup : Component
{
    /// <summary>One of them is open.</summary>
    public static bool IsOn => false;

    public Action? onFinishCallback;
    public void Init(object tutorialType) { }
}
