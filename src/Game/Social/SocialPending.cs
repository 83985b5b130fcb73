namespace Game.Social;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn("chat: lobby widget, CHAT_FETCH receiver, rooms after GUILD_CHECK, ClearChatRooms on a change of language, taps on avatars")]
static class SocialPending;
