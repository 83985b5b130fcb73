using System.Text.Json.Nodes;

namespace Backend;

static class Friends
{
    /// <summary>The player's friends, for the boards.</summary>
    [StandIn("friends")]
    public static IEnumerable<Profile> Of(Player player) => [];

    /// <summary>The client asks for news of a list that it has, never for a first one.</summary>
    [EachLogin]
    static void Tell(Player player) => player.Claims["MyFriendsData"] = new JsonArray();
}
