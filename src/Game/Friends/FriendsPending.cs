namespace Game.Friends;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn("friends: receivers for FriendCrateRoll, USER_FIND and the FRIENDS_ calls; checkup on leaving the lobby; HighlightHeart")]
static class FriendsPending;
