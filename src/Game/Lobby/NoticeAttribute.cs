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
/// On a static method that says whether its feature wants the player now: <c>[Notice(LobbySpot.Mail)] static bool HasNewMail()</c>.
/// The lobby asks when it is entered, after a level-up and when a screen closes. Several methods may stand for one place.
/// </summary>
public sealed class NoticeAttribute(LobbySpot spot) : AnnouncementAttribute
{
    public LobbySpot Spot { get; } = spot;
}

public static class Notices
{
    static readonly Lazy<ILookup<LobbySpot, Func<bool>>> all = new(() =>
        Announced.Find<NoticeAttribute, Func<bool>>().ToLookup(found => found.Mark.Spot, found => found.Call)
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
                Engine.Log.Error(error, test.Method.DeclaringType);
            } // one feature's fault must not darken the street
        return false;
    }
}

/// <summary>On a static method that hears when the player comes to the lobby (true) or leaves it: <c>[LobbyVisit] static void OnLobby(bool on)</c>.</summary>
public sealed class LobbyVisitAttribute : AnnouncementAttribute;

/// <summary>
/// On a static method that may open something when the player comes to the lobby: a gift, an offer, a question. True: it has, and
/// nobody after it is asked. The lowest order comes first.
/// </summary>
public sealed class LobbyGreetingAttribute(int order) : AnnouncementAttribute
{
    public int Order { get; } = order;
}

static class LobbyVisits
{
    static readonly Lazy<Action<bool>[]> visits = new(() =>
        [.. Announced.Find<LobbyVisitAttribute, Action<bool>>().Select(found => found.Call)]
    );
    static readonly Lazy<Func<bool>[]> greetings = new(() =>
        [.. Announced.Find<LobbyGreetingAttribute, Func<bool>>().OrderBy(found => found.Mark.Order).Select(found => found.Call)]
    );

    public static void Tell(bool on)
    {
        foreach (var visit in visits.Value)
            try
            {
                visit(on);
            }
            catch (Exception error)
            {
                Engine.Log.Error(error, visit.Method.DeclaringType);
            }
    }

    public static void Greet()
    {
        foreach (var greet in greetings.Value)
            try
            {
                if (greet())
                    return;
            }
            catch (Exception error)
            {
                Engine.Log.Error(error, greet.Method.DeclaringType);
            }
    }
}
