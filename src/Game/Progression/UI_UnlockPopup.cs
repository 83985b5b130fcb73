namespace Game;

/// <summary>Announces a new feature, and speaks the lines of the first steps.</summary>
[StandIn("Unlock popup")]
public sealed class UI_UnlockPopup : Component
{
    public Action? onFinishCallback;
    public void Init(object tutorialType) { }
}
