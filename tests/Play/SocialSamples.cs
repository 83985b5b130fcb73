using Game.Friends;
using Game.Social;

namespace PlayTests;

public sealed class FriendsSamples : Samples
{
    public override string Given => "roster 12; give XpLevel 26, FriendBucks 34; friends 7";

    [Sample<UI_FriendsPopup>]
    const string List = "open Friends";

    [Sample]
    const string Add = "open Friends; tap tab#2; until ask";

    [Sample]
    const string Requests = "open Friends; tap tab#3";

    [Sample]
    const string Profile = "open Friends; tap friend; until message";

    [Sample<UI_FriendsRewards>]
    const string Week = "open Friends; tap rewards";

    [Sample<UI_FriendsCrateResult>]
    const string Crate = "open Friends; tap rewards; wait 0.5; tap contents";

    [Change]
    const string OpenedCrate = Crate + "; tap open crate; wait 1";
}

public sealed class ChatSamples : Samples
{
    public override string Given => "roster 12; give XpLevel 26; guild member; friends 7";

    [Sample<UI_ChatScreen>]
    const string Global = "chat Global";

    [Sample]
    const string Guild = "open Guild; tap guild chat; wait 0.8";

    [Sample]
    const string Inbox = "chat Inbox";

    [Sample]
    const string Conversation = "open Friends; tap message; wait 0.5";

    [Sample<UI_ChatScreen_EmojiManager>]
    const string Emoji = "chat Global; tap emoji";

    [Sample<UI_ChatSettings>]
    const string Settings = "chat Global; tap chat settings";
}
