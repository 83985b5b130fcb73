namespace Game;

/// <summary>The lobby.</summary>
[StandIn("Main lobby")]
public sealed class UI_MainScreen : PopupHelper
{
    static Ref<UI_MainScreen> instance;

    public static UI_MainScreen? Instance => instance.Value;

    protected override void Awake() => instance = this;
}
