using Game.Lobby;

namespace Game.Quests;

/// <summary>Once the last bounty is paid, this door leads to the recruit missions.</summary>
sealed class BountiesDoor() : LobbyDoor(LobbySpot.Bounties, ScreenState.Bounties, "tray_bounties", "menu_bounty")
{
    static bool IsMissions => !UserData.Bounties.IsAvailable;

    public override ScreenState State => IsMissions ? ScreenState.Missions : base.State;
    public override string Icon => IsMissions ? "tray_missions" : base.Icon;
    public override string Text => IsMissions ? "missions" : base.Text;

    public override bool WantsPlayer =>
        IsMissions ? !UserData.RecruitMissions.IsAvailable || UserData.RecruitMissions.IsNotifiable : UserData.Bounties.IsReadyToCollect;
}
