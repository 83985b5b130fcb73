namespace Game;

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
                Log.Error(error, visit.Method.DeclaringType);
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
                Log.Error(error, greet.Method.DeclaringType);
            }
    }
}
