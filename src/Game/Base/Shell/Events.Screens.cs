using Game.Progression;

namespace Game;

// One event for each screen state: it is raised with false when the state is left, and with true when it is entered.
public sealed partial class Events
{
    static readonly Signal<bool>[] screens = [.. Enum.GetValues<ScreenState>().Select(static _ => new Signal<bool>())];

    /// <summary>Raised after the state's own event, with what was handed over: this opens its screen.</summary>
    internal static readonly Signal<ScreenState, object?> On_StateEntered = new();

    // The shop is a page of the market.
    static Signal<bool> Of(ScreenState state) => screens[(int)(state == ScreenState.Shop ? ScreenState.Market : state)];

    /// <summary>Raises the event of a state, with what was handed over to it.</summary>
    public void Launch(ScreenState state, bool on, object? pass = null)
    {
        if (state == ScreenState.InBattle)
            pass = Core.TryParseEnum(BattleMode.None, pass);
        var current = StateManager.ScreenState;
        switch (state)
        {
            case ScreenState.LevelDetails:
                UI_On_LevelDetails.Raise(on, on ? (LevelData?)pass : null);
                break;
            case ScreenState.HeroDetails:
                UI_On_HeroDetails.Raise(on, on ? (HeroData?)pass : null);
                break;
            case ScreenState.InBattle:
                On_Battle.Raise(on, on ? (BattleMode)pass! : BattleMode.None);
                break;
            default:
                Of(state).Raise(on);
                break;
        }
        if (on && StateManager.ScreenState == current) // a listener may have gone on to another state
            On_StateEntered.Raise(state == ScreenState.Shop ? ScreenState.Market : state, pass);
    }

    public static readonly Signal<bool, LevelData?> UI_On_LevelDetails = new();
    public static readonly Signal<bool, HeroData?> UI_On_HeroDetails = new();
    public static readonly Signal<bool, BattleMode> On_Battle = new();

    public static Signal<bool> UI_On_Lobby => Of(ScreenState.MainLobby);
    public static Signal<bool> UI_On_Zone => Of(ScreenState.CampaignZone);
    public static Signal<bool> UI_On_Team => Of(ScreenState.Team);
    public static Signal<bool> UI_On_Results => Of(ScreenState.Results);
    public static Signal<bool> UI_On_Stall => Of(ScreenState.Stall);
    public static Signal<bool> UI_On_Heroes => Of(ScreenState.Heroes);
    public static Signal<bool> UI_On_HardMode => Of(ScreenState.HardMode);
    public static Signal<bool> UI_On_Sewer => Of(ScreenState.Sewer);
    public static Signal<bool> UI_On_Ascend => Of(ScreenState.Ascend);
    public static Signal<bool> UI_On_Gems => Of(ScreenState.Gems);
    public static Signal<bool> UI_On_TechTree => Of(ScreenState.TechTree);
    public static Signal<bool> UI_On_Charms => Of(ScreenState.Charms);
    public static Signal<bool> UI_On_FantasyEvent => Of(ScreenState.Fantasy);

    public void UI_LAUNCH_LOBBY(bool on) => Launch(ScreenState.MainLobby, on);

    public void UI_LAUNCH_WELCOME_BACK(bool on) => Launch(ScreenState.Welcome, on);
}
