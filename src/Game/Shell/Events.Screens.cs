/*
 * Turns a change of screen state into events. The launch methods only pick a state and pass it to
 * Launch, which raises that state's signal and then, on entering, On_StateEntered. Plain states
 * share the array behind Of, while level details, hero details and battle have typed signals that
 * carry data. Launch reads StateManager.ScreenState but does not set it. Shop has no event of its
 * own and is reported as Market in both steps.
 */
using Game.Progression;

namespace Game;

// One event for each screen state: it is raised with false when the state is left, and with true when it is entered.
public sealed partial class Events
{
    /// <summary>
    /// Of uses a state's numeric value as the index, so ScreenState has to count up from 0 without
    /// gaps. A state added at the end gets its signal here by itself, but still needs a property
    /// and a launch method if others are to use it by name.
    /// </summary>
    static readonly Signal<bool>[] screens = [.. Enum.GetValues<ScreenState>().Select(static _ => new Signal<bool>())];

    /// <summary>Raised after the state's own event, with what was handed over: this opens its screen.</summary>
    internal static readonly Signal<ScreenState, object?> On_StateEntered = new();

    // The shop is a page of the market.
    static Signal<bool> Of(ScreenState state) => screens[(int)(state == ScreenState.Shop ? ScreenState.Market : state)];

    /// <summary>Raises the event of a state, with what was handed over to it.</summary>
    public void Launch(ScreenState state, bool on, object? pass = null)
    {
        // The cast in the InBattle case unboxes and accepts nothing but a boxed BattleMode, so
        // whatever was handed over is converted first. It happens before the switch because
        // On_StateEntered has to carry the converted value too.
        if (state == ScreenState.InBattle)
            pass = Core.TryParseEnum(BattleMode.None, pass);
        var current = StateManager.ScreenState;
        switch (state)
        {
            // On leaving, listeners get null even if a level was handed over. On entering, null is
            // allowed, but an object of another type makes the cast throw before any listener has
            // run.
            case ScreenState.LevelDetails:
                UI_On_LevelDetails.Raise(on, on ? (LevelData?)pass : null);
                break;
            case ScreenState.HeroDetails:
                UI_On_HeroDetails.Raise(on, on ? (HeroData?)pass : null);
                break;
            // Leaving reports BattleMode.None whatever was passed, so a listener must not expect
            // to learn here which battle has ended.
            case ScreenState.InBattle:
                On_Battle.Raise(on, on ? (BattleMode)pass! : BattleMode.None);
                break;
            // Launch(Shop, true) raises the signal of Market with true, and the step below then
            // reports Market as well, so neither listener can tell the two apart.
            default:
                Of(state).Raise(on);
                break;
        }
        // The state is compared with the one read before the signals were raised, not with the
        // state argument. If it was MainLobby then and a listener has made it Team, the two differ
        // and On_StateEntered stays silent, so that the lobby's screen is not opened on top of
        // Team's.
        if (on && StateManager.ScreenState == current) // a listener may have gone on to another state
            On_StateEntered.Raise(state == ScreenState.Shop ? ScreenState.Market : state, pass);
    }

    public static readonly Signal<bool, LevelData?> UI_On_LevelDetails = new();
    public static readonly Signal<bool, HeroData?> UI_On_HeroDetails = new();
    public static readonly Signal<bool, BattleMode> On_Battle = new();

    /// <summary>
    /// The level matters only when on is true: it then goes to the typed signal and, as the pass,
    /// to On_StateEntered. HeroDetails and InBattle work in the same way.
    /// </summary>
    public void UI_LAUNCH_LEVELDETAILS(bool on, LevelData? level) => Launch(ScreenState.LevelDetails, on, level);

    public void UI_LAUNCH_HEROINFO(bool on, HeroData? hero) => Launch(ScreenState.HeroDetails, on, hero);

    public void LAUNCH_BATTLE(bool on, BattleMode mode) => Launch(ScreenState.InBattle, on, mode);

    /// <summary>
    /// These properties look the signal up on each access, but the array is filled once, so
    /// subscribing and unsubscribing reach the same object. None of them carries data; what was
    /// handed over arrives through On_StateEntered.
    /// </summary>
    public static Signal<bool> UI_On_Lobby => Of(ScreenState.MainLobby);
    public static Signal<bool> UI_On_Zone => Of(ScreenState.CampaignZone);
    public static Signal<bool> UI_On_Levels => Of(ScreenState.Levels);
    public static Signal<bool> UI_On_Team => Of(ScreenState.Team);
    public static Signal<bool> UI_On_Results => Of(ScreenState.Results);
    public static Signal<bool> UI_On_Stall => Of(ScreenState.Stall);
    /// <summary>
    /// Raised for Shop as well, since Of maps that state to Market.
    /// </summary>
    public static Signal<bool> UI_On_Market => Of(ScreenState.Market);
    public static Signal<bool> UI_On_Recruit => Of(ScreenState.Recruit);
    public static Signal<bool> UI_On_Inventory => Of(ScreenState.Inventory);
    public static Signal<bool> UI_On_Heroes => Of(ScreenState.Heroes);
    public static Signal<bool> UI_On_Friends => Of(ScreenState.Friends);
    public static Signal<bool> UI_On_Settings => Of(ScreenState.Settings);
    public static Signal<bool> UI_On_Bounties => Of(ScreenState.Bounties);
    public static Signal<bool> UI_On_Missions => Of(ScreenState.Missions);
    public static Signal<bool> UI_On_Daily => Of(ScreenState.Daily);
    public static Signal<bool> UI_On_HallOfFame => Of(ScreenState.HallOfFame);
    public static Signal<bool> UI_On_HardMode => Of(ScreenState.HardMode);
    public static Signal<bool> UI_On_Guild => Of(ScreenState.Guild);
    public static Signal<bool> UI_On_GuildSearch => Of(ScreenState.GuildSearch);
    public static Signal<bool> UI_On_Sewer => Of(ScreenState.Sewer);
    public static Signal<bool> UI_On_Casino => Of(ScreenState.Casino);
    public static Signal<bool> UI_On_Tavern => Of(ScreenState.Tavern);
    public static Signal<bool> UI_On_Arena => Of(ScreenState.Arena);
    public static Signal<bool> UI_On_Events => Of(ScreenState.Events);
    public static Signal<bool> UI_On_Welcome => Of(ScreenState.Welcome);
    public static Signal<bool> UI_On_Quests => Of(ScreenState.Quests);
    public static Signal<bool> UI_On_Ascend => Of(ScreenState.Ascend);
    public static Signal<bool> UI_On_Gems => Of(ScreenState.Gems);
    public static Signal<bool> UI_On_Chat => Of(ScreenState.Chat);
    public static Signal<bool> UI_On_Gold => Of(ScreenState.Gold);
    public static Signal<bool> UI_On_Ooze => Of(ScreenState.Ooze);
    public static Signal<bool> UI_On_Silver => Of(ScreenState.Silver);
    public static Signal<bool> UI_On_TechTree => Of(ScreenState.TechTree);
    public static Signal<bool> UI_On_Temple => Of(ScreenState.Temple);
    public static Signal<bool> UI_On_Candles => Of(ScreenState.Candles);
    public static Signal<bool> UI_On_Charms => Of(ScreenState.Charms);
    public static Signal<bool> UI_On_FantasyEvent => Of(ScreenState.Fantasy);

    /// <summary>
    /// The launchers from here on hand nothing over, so On_StateEntered gets null with their state.
    /// A caller with something to pass has to use Launch itself.
    /// </summary>
    public void UI_LAUNCH_LOBBY(bool on) => Launch(ScreenState.MainLobby, on);

    public void UI_LAUNCH_ZONE(bool on) => Launch(ScreenState.CampaignZone, on);

    public void UI_LAUNCH_LEVELS(bool on) => Launch(ScreenState.Levels, on);

    public void UI_LAUNCH_TEAM(bool on) => Launch(ScreenState.Team, on);

    public void UI_LAUNCH_RESULTS(bool on) => Launch(ScreenState.Results, on);

    public void UI_LAUNCH_STALL(bool on) => Launch(ScreenState.Stall, on);

    public void UI_LAUNCH_MARKET(bool on) => Launch(ScreenState.Market, on);

    public void UI_LAUNCH_RECRUIT(bool on) => Launch(ScreenState.Recruit, on);

    public void UI_LAUNCH_INVENTORY(bool on) => Launch(ScreenState.Inventory, on);

    public void UI_LAUNCH_HEROES(bool on) => Launch(ScreenState.Heroes, on);

    public void UI_LAUNCH_FRIENDS(bool on) => Launch(ScreenState.Friends, on);

    public void UI_LAUNCH_SETTINGS(bool on) => Launch(ScreenState.Settings, on);

    public void UI_LAUNCH_BOUNTIES(bool on) => Launch(ScreenState.Bounties, on);

    public void UI_LAUNCH_MISSIONS(bool on) => Launch(ScreenState.Missions, on);

    public void UI_LAUNCH_DAILY(bool on) => Launch(ScreenState.Daily, on);

    public void UI_LAUNCH_HALLOFFAME(bool on) => Launch(ScreenState.HallOfFame, on);

    public void UI_LAUNCH_HARDMODE(bool on) => Launch(ScreenState.HardMode, on);

    public void UI_LAUNCH_GUILD(bool on) => Launch(ScreenState.Guild, on);

    public void UI_LAUNCH_GUILD_SEARCH(bool on) => Launch(ScreenState.GuildSearch, on);

    public void UI_LAUNCH_SEWER(bool on) => Launch(ScreenState.Sewer, on);

    public void UI_LAUNCH_CASINO(bool on) => Launch(ScreenState.Casino, on);

    public void UI_LAUNCH_TAVERN(bool on) => Launch(ScreenState.Tavern, on);

    public void UI_LAUNCH_ARENA(bool on) => Launch(ScreenState.Arena, on);

    public void UI_LAUNCH_EVENTS(bool on) => Launch(ScreenState.Events, on);

    public void UI_LAUNCH_WELCOME_BACK(bool on) => Launch(ScreenState.Welcome, on);

    public void UI_LAUNCH_QUESTS(bool on) => Launch(ScreenState.Quests, on);

    public void UI_LAUNCH_ASCENSION(bool on) => Launch(ScreenState.Ascend, on);

    public void UI_LAUNCH_GEMS(bool on) => Launch(ScreenState.Gems, on);

    public void UI_LAUNCH_CHAT(bool on) => Launch(ScreenState.Chat, on);

    public void UI_LAUNCH_GOLD(bool on) => Launch(ScreenState.Gold, on);

    public void UI_LAUNCH_OOZE(bool on) => Launch(ScreenState.Ooze, on);

    public void UI_LAUNCH_SILVER(bool on) => Launch(ScreenState.Silver, on);

    public void UI_LAUNCH_TECHTREE(bool on) => Launch(ScreenState.TechTree, on);

    public void UI_LAUNCH_TEMPLE(bool on) => Launch(ScreenState.Temple, on);

    public void UI_LAUNCH_CANDLES(bool on) => Launch(ScreenState.Candles, on);

    public void UI_LAUNCH_CHARMS(bool on) => Launch(ScreenState.Charms, on);

    public void UI_LAUNCH_FANTASY_EVENT(bool on) => Launch(ScreenState.Fantasy, on);
}
