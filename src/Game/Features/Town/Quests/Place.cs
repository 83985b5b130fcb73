using Game.Lobby;
using Game.Progression;
using Game.Summon;
using static Rules.XpUnlockRules;

namespace Game.Quests;

/// <summary>Where a quest is done.</summary>
/// <param name="Page">The part of the screen, where it has several.</param>
public sealed record Place(ScreenState State, XpUnlockType Lock = XpUnlockType.None, object? Page = null)
{
    public static Place Street => new(ScreenState.MainLobby);
    public static Place Recruit => new(ScreenState.Recruit);
    public static Place Orbs => Recruit with { Page = UI_RecruitPopup.State.Orbs };
    public static Place Shards => Recruit with { Page = UI_RecruitPopup.State.Shards };
    public static Place Market => new(ScreenState.Market, XpUnlockType.Market);
    public static Place Casino => new(ScreenState.Casino, XpUnlockType.Casino);
    public static Place Tavern => new(ScreenState.Tavern, XpUnlockType.Tavern);
    public static Place Arena => new(ScreenState.Arena, XpUnlockType.Arena);
    public static Place Sewer => new(ScreenState.Sewer, XpUnlockType.Sewer);
    public static Place Guild => new(LobbyDoor.At(LobbySpot.Guild).State, XpUnlockType.Guild);

    public bool IsOpen => !XpUnlocksManager.IsLocked(Lock);

    /// <summary>Goes there as its door in the lobby would, announcement included.</summary>
    /// <returns>The player is there now.</returns>
    public bool Enter(object? pass = null)
    {
        pass ??= Page;
        if (pass is null && LobbyDoor.All.FirstOrDefault(door => door.State == State) is { } door)
            door.Enter();
        else
            StateManager.GoTo(State, pass);
        if (StateManager.ScreenState != State)
            return false;
        if (XpUnlocksManager.IsReadyToUnlock(Lock))
            XpUnlocksManager.LaunchUnlockPopup(Lock);
        return true;
    }
}
