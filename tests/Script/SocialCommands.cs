/*
 * Sets up a social life for the player and opens the chat on a chosen tab. Friends changes the
 * backend first and calls FriendsCheckup only afterwards, so that the check comes after the new
 * circle is saved.
 */
using System.Collections;
using Backend;
using Engine;
using Game;
using Game.Social;
using Rules;

namespace Script;

static class SocialCommands
{
    internal static void Edit(Action<Backend.Player> change) => World.Current!.Backend.Edit(PlayFabLogin.PlayFabID!, change);

    /// <summary>So many friends whose Donuts wait, a few more who have just said yes, and two requests.</summary>
    [Command("friends COUNT")]
    static IEnumerator Friends(string count)
    {
        Edit(player =>
        {
            // Each Dequeue takes another resident, so nobody gets two roles. "friends 4" uses 4 +
            // 3 + 2 = 9 of those online, and the command throws if there are fewer.
            var online = new Queue<Resident>(
                player.World.Residents.Where(static who => who.IsOnline).OrderByDescending(static who => who.Habits.Talkativeness)
            );
            var circle = Circle.Of(player.World, player.Id);
            for (var i = 0; i < int.Parse(count); i++)
                circle.Befriend(online.Dequeue().Id, player.Now.AddDays(-9));
            // Read after the loop, so it holds the new friends along with those the circle already
            // had.
            player.Records.Get(FriendsRecord.Key).CollectionFriends = [.. circle.Friends.Keys];
            for (var i = 1; i <= 3; i++)
                circle.Asked[online.Dequeue().Id] = player.Now.AddMinutes(-7 * i);
            circle.Requests.AddRange([online.Dequeue().Id, online.Dequeue().Id]);
            circle.Save(player.World, player.Id);
        });
        PlayFabManager.FriendsCheckup();
        yield return Wait.RealSeconds(0.5f);
        yield return GameCommands.Give("Gems 0");
    }

    [Command("chat Global|Guild|Inbox")]
    static IEnumerator Chat(string room)
    {
        // The case matters here: "Guild" is found, "guild" throws.
        UI_ChatScreen.Open(Enum.Parse<ChatTab>(room));
        yield return Wait.RealSeconds(0.8f);
    }
}
