using static Rules.XpUnlockRules;

namespace Game.Lobby;

/// <summary>
/// The way from the lobby into a feature: one class in that feature's folder, found by reflection. The lobby only says where it stands.
/// </summary>
/// <param name="icon">A picture of the interface.</param>
/// <param name="text">The key of its caption.</param>
public abstract class LobbyDoor(LobbySpot spot, ScreenState state, string icon, string text)
{
    static readonly Lazy<Dictionary<LobbySpot, LobbyDoor>> all = new(() =>
        Announced.OneOfEach<LobbyDoor>().ToDictionary(static door => door.Spot)
    );

    public static IEnumerable<LobbyDoor> All => all.Value.Values;

    public static LobbyDoor At(LobbySpot spot) => all.Value[spot];

    public LobbySpot Spot => spot;
    public virtual string Icon => icon;

    /// <summary>What its key in a tray shows at this moment.</summary>
    public virtual string CurrentIcon => Icon;
    public virtual string Text => text;

    /// <summary>The line below the title of a door in Town: what is there, unless the feature has news.</summary>
    public virtual string Status => LanguageManager.Get($"door_{spot}".ToLowerInvariant());

    /// <summary>Where it leads.</summary>
    public virtual ScreenState State => state;

    /// <summary>What the account level has to open first.</summary>
    public virtual XpUnlockType Lock => XpUnlockType.None;

    /// <summary>While this call is on its way the door stays shut, since the screen would show what is no longer true.</summary>
    protected virtual PlayFabCalls WaitsFor => PlayFabCalls.None;

    /// <summary>The badge rule: there is something to collect or to do. Other features add reasons with <see cref="NoticeAttribute"/>.</summary>
    public abstract bool WantsPlayer { get; }

    /// <summary>A picture in the place of the red badge, for a reason that is less urgent.</summary>
    public virtual string? BadgePicture => null;

    /// <summary>A number on a calm badge, while the door does not want the player.</summary>
    public virtual int Count => 0;

    public virtual void Enter()
    {
        if (WaitsFor == PlayFabCalls.None || BufferManager.Instance?.CheckForDelay(WaitsFor) != true)
            StateManager.GoTo(State);
    }
}
