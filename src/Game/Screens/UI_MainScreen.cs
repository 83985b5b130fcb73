/*
 * Starts the lobby: Awake publishes the instance and the node that holds the screens, and only
 * afterwards does Start enter the main lobby state.
 */
namespace Game;

/// <summary>The lobby.</summary>
[StandIn("Main lobby")]
public sealed class UI_MainScreen : PopupHelper
{
    static Ref<UI_MainScreen> instance;

    public static UI_MainScreen? Instance => instance.Value;

    [Layout("UI/MainScreen")]
    static Node Build(UI_MainScreen s) => new("lobby", Kit.Loud("lobby", 40), new Node("screens"));

    protected override void Awake()
    {
        instance = this;
        // The name has to match the node made in Build; LoadPrefab hangs layouts without a parent
        // here.
        PopupNest = Node.Find("screens");
    }

    protected override void Start() => StateManager.GoTo(Enums.ScreenState.MainLobby);
}
