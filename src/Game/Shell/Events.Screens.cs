using Game.Progression;

namespace Game;

// One event for each screen state: it is raised with false when the state is left, and with true when it is entered.
public sealed partial class Events
{
    readonly Action<bool>?[] screens = new Action<bool>?[(int)ScreenState.None + 1];

    /// <summary>Entering the state tells somebody. The others are only remembered.</summary>
    public static bool HasScreen(ScreenState state) =>
        state
            is not (
                ScreenState.Loading
                or ScreenState.LevelUp
                or ScreenState.Gameplay
                or ScreenState.ItemDetails
                or ScreenState.Mail
                or ScreenState.None
            );

    // The shop is a page of the market.
    ref Action<bool>? Of(ScreenState state) => ref screens[(int)(state == ScreenState.Shop ? ScreenState.Market : state)];

    /// <summary>For whoever listens to all screens; the others have an event of their own below.</summary>
    internal void Follow(ScreenState state, Action<bool> handler) => Of(state) += handler;

    internal void Leave(ScreenState state, Action<bool> handler) => Of(state) -= handler;

    /// <summary>Raises the event of a state, with what was handed over to it.</summary>
    public void Launch(ScreenState state, bool on, object? pass)
    {
        switch (state)
        {
            case ScreenState.LevelDetails:
                UI_LAUNCH_LEVELDETAILS(on, on ? (LevelData?)pass : null);
                break;
            case ScreenState.HeroDetails:
                UI_LAUNCH_HEROINFO(on, on ? (HeroData?)pass : null);
                break;
            case ScreenState.InBattle:
                LAUNCH_BATTLE(on, on ? Core.TryParseEnum(BattleMode.None, pass) : BattleMode.None);
                break;
            default:
                Of(state)?.Invoke(on);
                break;
        }
    }

    public event Action<bool, LevelData?>? UI_On_LevelDetails;
    public event Action<bool, HeroData?>? UI_On_HeroDetails;
    public event Action<bool, BattleMode>? On_Battle;

    public void UI_LAUNCH_LEVELDETAILS(bool on, LevelData? level) => UI_On_LevelDetails?.Invoke(on, level);

    public void UI_LAUNCH_HEROINFO(bool on, HeroData? hero) => UI_On_HeroDetails?.Invoke(on, hero);

    public void LAUNCH_BATTLE(bool on, BattleMode mode) => On_Battle?.Invoke(on, mode);

    public event Action<bool>? UI_On_Lobby
    {
        add => Of(ScreenState.MainLobby) += value;
        remove => Of(ScreenState.MainLobby) -= value;
    }
    public event Action<bool>? UI_On_Zone
    {
        add => Of(ScreenState.CampaignZone) += value;
        remove => Of(ScreenState.CampaignZone) -= value;
    }
    public event Action<bool>? UI_On_Levels
    {
        add => Of(ScreenState.Levels) += value;
        remove => Of(ScreenState.Levels) -= value;
    }
    public event Action<bool>? UI_On_Team
    {
        add => Of(ScreenState.Team) += value;
        remove => Of(ScreenState.Team) -= value;
    }
    public event Action<bool>? UI_On_Results
    {
        add => Of(ScreenState.Results) += value;
        remove => Of(ScreenState.Results) -= value;
    }
    public event Action<bool>? UI_On_Stall
    {
        add => Of(ScreenState.Stall) += value;
        remove => Of(ScreenState.Stall) -= value;
    }
    public event Action<bool>? UI_On_Market
    {
        add => Of(ScreenState.Market) += value;
        remove => Of(ScreenState.Market) -= value;
    }
    public event Action<bool>? UI_On_Recruit
    {
        add => Of(ScreenState.Recruit) += value;
        remove => Of(ScreenState.Recruit) -= value;
    }
    public event Action<bool>? UI_On_Inventory
    {
        add => Of(ScreenState.Inventory) += value;
        remove => Of(ScreenState.Inventory) -= value;
    }
    public event Action<bool>? UI_On_Heroes
    {
        add => Of(ScreenState.Heroes) += value;
        remove => Of(ScreenState.Heroes) -= value;
    }
    public event Action<bool>? UI_On_Friends
    {
        add => Of(ScreenState.Friends) += value;
        remove => Of(ScreenState.Friends) -= value;
    }
    public event Action<bool>? UI_On_Settings
    {
        add => Of(ScreenState.Settings) += value;
        remove => Of(ScreenState.Settings) -= value;
    }
    public event Action<bool>? UI_On_Bounties
    {
        add => Of(ScreenState.Bounties) += value;
        remove => Of(ScreenState.Bounties) -= value;
    }
    public event Action<bool>? UI_On_Missions
    {
        add => Of(ScreenState.Missions) += value;
        remove => Of(ScreenState.Missions) -= value;
    }
    public event Action<bool>? UI_On_Daily
    {
        add => Of(ScreenState.Daily) += value;
        remove => Of(ScreenState.Daily) -= value;
    }
    public event Action<bool>? UI_On_HallOfFame
    {
        add => Of(ScreenState.HallOfFame) += value;
        remove => Of(ScreenState.HallOfFame) -= value;
    }
    public event Action<bool>? UI_On_HardMode
    {
        add => Of(ScreenState.HardMode) += value;
        remove => Of(ScreenState.HardMode) -= value;
    }
    public event Action<bool>? UI_On_Guild
    {
        add => Of(ScreenState.Guild) += value;
        remove => Of(ScreenState.Guild) -= value;
    }
    public event Action<bool>? UI_On_GuildSearch
    {
        add => Of(ScreenState.GuildSearch) += value;
        remove => Of(ScreenState.GuildSearch) -= value;
    }
    public event Action<bool>? UI_On_Sewer
    {
        add => Of(ScreenState.Sewer) += value;
        remove => Of(ScreenState.Sewer) -= value;
    }
    public event Action<bool>? UI_On_Casino
    {
        add => Of(ScreenState.Casino) += value;
        remove => Of(ScreenState.Casino) -= value;
    }
    public event Action<bool>? UI_On_Tavern
    {
        add => Of(ScreenState.Tavern) += value;
        remove => Of(ScreenState.Tavern) -= value;
    }
    public event Action<bool>? UI_On_Arena
    {
        add => Of(ScreenState.Arena) += value;
        remove => Of(ScreenState.Arena) -= value;
    }
    public event Action<bool>? UI_On_Events
    {
        add => Of(ScreenState.Events) += value;
        remove => Of(ScreenState.Events) -= value;
    }
    public event Action<bool>? UI_On_Welcome
    {
        add => Of(ScreenState.Welcome) += value;
        remove => Of(ScreenState.Welcome) -= value;
    }
    public event Action<bool>? UI_On_Quests
    {
        add => Of(ScreenState.Quests) += value;
        remove => Of(ScreenState.Quests) -= value;
    }
    public event Action<bool>? UI_On_Ascend
    {
        add => Of(ScreenState.Ascend) += value;
        remove => Of(ScreenState.Ascend) -= value;
    }
    public event Action<bool>? UI_On_Gems
    {
        add => Of(ScreenState.Gems) += value;
        remove => Of(ScreenState.Gems) -= value;
    }
    public event Action<bool>? UI_On_Chat
    {
        add => Of(ScreenState.Chat) += value;
        remove => Of(ScreenState.Chat) -= value;
    }
    public event Action<bool>? UI_On_Gold
    {
        add => Of(ScreenState.Gold) += value;
        remove => Of(ScreenState.Gold) -= value;
    }
    public event Action<bool>? UI_On_Ooze
    {
        add => Of(ScreenState.Ooze) += value;
        remove => Of(ScreenState.Ooze) -= value;
    }
    public event Action<bool>? UI_On_Silver
    {
        add => Of(ScreenState.Silver) += value;
        remove => Of(ScreenState.Silver) -= value;
    }
    public event Action<bool>? UI_On_TechTree
    {
        add => Of(ScreenState.TechTree) += value;
        remove => Of(ScreenState.TechTree) -= value;
    }
    public event Action<bool>? UI_On_Temple
    {
        add => Of(ScreenState.Temple) += value;
        remove => Of(ScreenState.Temple) -= value;
    }
    public event Action<bool>? UI_On_Candles
    {
        add => Of(ScreenState.Candles) += value;
        remove => Of(ScreenState.Candles) -= value;
    }
    public event Action<bool>? UI_On_Charms
    {
        add => Of(ScreenState.Charms) += value;
        remove => Of(ScreenState.Charms) -= value;
    }
    public event Action<bool>? UI_On_FantasyEvent
    {
        add => Of(ScreenState.Fantasy) += value;
        remove => Of(ScreenState.Fantasy) -= value;
    }

    public void UI_LAUNCH_LOBBY(bool on) => Of(ScreenState.MainLobby)?.Invoke(on);

    public void UI_LAUNCH_ZONE(bool on) => Of(ScreenState.CampaignZone)?.Invoke(on);

    public void UI_LAUNCH_LEVELS(bool on) => Of(ScreenState.Levels)?.Invoke(on);

    public void UI_LAUNCH_TEAM(bool on) => Of(ScreenState.Team)?.Invoke(on);

    public void UI_LAUNCH_RESULTS(bool on) => Of(ScreenState.Results)?.Invoke(on);

    public void UI_LAUNCH_STALL(bool on) => Of(ScreenState.Stall)?.Invoke(on);

    public void UI_LAUNCH_MARKET(bool on) => Of(ScreenState.Market)?.Invoke(on);

    public void UI_LAUNCH_RECRUIT(bool on) => Of(ScreenState.Recruit)?.Invoke(on);

    public void UI_LAUNCH_INVENTORY(bool on) => Of(ScreenState.Inventory)?.Invoke(on);

    public void UI_LAUNCH_HEROES(bool on) => Of(ScreenState.Heroes)?.Invoke(on);

    public void UI_LAUNCH_FRIENDS(bool on) => Of(ScreenState.Friends)?.Invoke(on);

    public void UI_LAUNCH_SETTINGS(bool on) => Of(ScreenState.Settings)?.Invoke(on);

    public void UI_LAUNCH_BOUNTIES(bool on) => Of(ScreenState.Bounties)?.Invoke(on);

    public void UI_LAUNCH_MISSIONS(bool on) => Of(ScreenState.Missions)?.Invoke(on);

    public void UI_LAUNCH_DAILY(bool on) => Of(ScreenState.Daily)?.Invoke(on);

    public void UI_LAUNCH_HALLOFFAME(bool on) => Of(ScreenState.HallOfFame)?.Invoke(on);

    public void UI_LAUNCH_HARDMODE(bool on) => Of(ScreenState.HardMode)?.Invoke(on);

    public void UI_LAUNCH_GUILD(bool on) => Of(ScreenState.Guild)?.Invoke(on);

    public void UI_LAUNCH_GUILD_SEARCH(bool on) => Of(ScreenState.GuildSearch)?.Invoke(on);

    public void UI_LAUNCH_SEWER(bool on) => Of(ScreenState.Sewer)?.Invoke(on);

    public void UI_LAUNCH_CASINO(bool on) => Of(ScreenState.Casino)?.Invoke(on);

    public void UI_LAUNCH_TAVERN(bool on) => Of(ScreenState.Tavern)?.Invoke(on);

    public void UI_LAUNCH_ARENA(bool on) => Of(ScreenState.Arena)?.Invoke(on);

    public void UI_LAUNCH_EVENTS(bool on) => Of(ScreenState.Events)?.Invoke(on);

    public void UI_LAUNCH_WELCOME_BACK(bool on) => Of(ScreenState.Welcome)?.Invoke(on);

    public void UI_LAUNCH_QUESTS(bool on) => Of(ScreenState.Quests)?.Invoke(on);

    public void UI_LAUNCH_ASCENSION(bool on) => Of(ScreenState.Ascend)?.Invoke(on);

    public void UI_LAUNCH_GEMS(bool on) => Of(ScreenState.Gems)?.Invoke(on);

    public void UI_LAUNCH_CHAT(bool on) => Of(ScreenState.Chat)?.Invoke(on);

    public void UI_LAUNCH_GOLD(bool on) => Of(ScreenState.Gold)?.Invoke(on);

    public void UI_LAUNCH_OOZE(bool on) => Of(ScreenState.Ooze)?.Invoke(on);

    public void UI_LAUNCH_SILVER(bool on) => Of(ScreenState.Silver)?.Invoke(on);

    public void UI_LAUNCH_TECHTREE(bool on) => Of(ScreenState.TechTree)?.Invoke(on);

    public void UI_LAUNCH_TEMPLE(bool on) => Of(ScreenState.Temple)?.Invoke(on);

    public void UI_LAUNCH_CANDLES(bool on) => Of(ScreenState.Candles)?.Invoke(on);

    public void UI_LAUNCH_CHARMS(bool on) => Of(ScreenState.Charms)?.Invoke(on);

    public void UI_LAUNCH_FANTASY_EVENT(bool on) => Of(ScreenState.Fantasy)?.Invoke(on);
}
