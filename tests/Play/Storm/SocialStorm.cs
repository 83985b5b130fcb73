/*
 * Prepares one rich account with level, currency, guild and friends, then lets the monkey loose in
 * Friends and in Chat.
 */
namespace PlayTests.Storm;

public sealed class SocialStorm
{
    [Fact]
    public void The_monkey_makes_friends_and_chats_and_breaks_nothing()
    {
        using var storm = new Storming(seed: 5, isRich: true);
        foreach (var step in (string[])["give XpLevel 30, FriendBucks 200", "guild member", "friends 7"])
            storm.Try(step);
        storm.Stay("open Friends", minutes: 2, "ask", "accept", "rewards", "contents", "open crate", "claim");
        storm.Stay("open Chat", minutes: 2, "emoji", "sticker", "conversation", "trash", "delete", "chat settings");
        // Looked at only after both stays, which share one storm.
        Assert.True(storm.Faults.Count == 0, string.Join('\n', storm.Faults));
    }
}
