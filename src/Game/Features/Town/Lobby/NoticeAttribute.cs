namespace Game.Lobby;

/// <summary>The places of the lobby that can call for attention.</summary>
public enum LobbySpot
{
    Quests,
    Bounties,
    Missions,
    Tavern,
    HallOfFame,
    Mail,
    Friends,
    Inventory,
    Chat,
    Avatar,
    Fighters,
    Guild,
    Events,
    Recruit,
    Casino,
    GemStore,
    Market,
    Charms,
    Mutagens,
    Arena,
    Sewer,
    Campaign,
    HardMode,
}

/// <summary>
/// On a static method that lights the badge of another feature's door: <c>[Notice(LobbySpot.Sewer)] static bool HasMilestone()</c>.
/// The lobby asks when it is entered, after a level-up and when a screen closes. Several methods may stand for one place.
/// </summary>
public sealed class NoticeAttribute(LobbySpot spot) : AnnouncementAttribute
{
    public LobbySpot Spot { get; } = spot;
}

public static class Notices
{
    static readonly Lazy<ILookup<LobbySpot, Func<bool>>> all = new(() =>
        LobbyDoor
            .All.Select(static door => (door.Spot, Call: new Func<bool>(() => door.WantsPlayer)))
            .Concat(Announced.Find<NoticeAttribute, Func<bool>>().Select(static found => (found.Mark.Spot, found.Call)))
            .ToLookup(static rule => rule.Spot, static rule => rule.Call)
    );

    public static bool IsOn(LobbySpot spot)
    {
        foreach (var test in all.Value[spot])
            try
            {
                if (test())
                    return true;
            }
            catch (Exception error)
            {
                Engine.Log.Error(error, spot);
            } // one feature's fault must not break the other badges
        return false;
    }
}
