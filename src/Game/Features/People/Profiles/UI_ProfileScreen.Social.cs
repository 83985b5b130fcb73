/*
 * Shows and handles the keys for befriending, messaging and blocking the player of the profile.
 * The keys begin hidden, and ShowSocialButtons picks the fitting ones from the friends data once
 * the full profile has arrived. Handlers that change the friendship call it again, while blocking
 * and messaging leave the screen. Removing and blocking go through Confirm first.
 */
using Game.Social;

namespace Game.Profiles;

// Add or remove the friend, message, block.
public sealed partial class UI_ProfileScreen
{
    ButtonHelper addButton = null!,
        removeButton = null!,
        messageButton = null!,
        muteButton = null!;
    Sprite sendNode = null!;

    static UserData.Friends.FriendsData FriendsData => UserData.Friends.MyFriendsData;

    static Stack SocialKeys(UI_ProfileScreen s) =>
        Kit.Down(
            Token.S8,
            (s.addButton = Kit.Key("friend_add", s.OnFriendClicked, style: Style.Leaf)).Named("add friend").Off(),
            (s.sendNode = Kit.Icon(Kit.Atlas, "friend_asked", 60)).Named("sent").Off(),
            (s.messageButton = Kit.Key("tray_chat", s.OnMessageClicked, style: Style.Teal)).Named("message").Off(),
            (s.removeButton = Kit.Key("friend_remove", s.OnRemoveClicked)).Named("remove friend").Off(),
            (s.muteButton = Kit.Key("chat_block", s.OnMuteClicked)).Named("block").Off()
        );

    void ShowSocialButtons()
    {
        var (isFriend, isAsked) = (FriendsData.IsFriend(profile), FriendsData.IsRequestSent(profile));
        // Neither a friend nor the player, so the add and block keys stay hidden on one's own
        // profile.
        var isStranger = !isFriend && !profile.IsSelf;
        addButton.Node.Active = isStranger && !isAsked;
        sendNode.Node.Active = isAsked;
        removeButton.Node.Active = isFriend;
        // Friends can be written to, and strangers only if they share the player's guild.
        messageButton.Node.Active = isFriend || isStranger && ChatManager.IsGuildmate(profile);
        // Blocking is offered only while the chat screen is open on its global tab. Without a chat
        // screen the comparison with null is false.
        muteButton.Node.Active = isStranger && Screens.Find<UI_ChatScreen>()?.SelectedTab == ChatTab.Global;
    }

    void OnFriendClicked()
    {
        // Read before the call below, which may change it, since the feedback text depends on it
        // as well.
        var hasAsked = FriendsData.HasAsked(profile);
        // If the call reports false, there is no sound or message and the keys stay as they are.
        if (!(hasAsked ? UserData.Friends.AcceptRequest(profile) : UserData.Friends.SendRequest(profile)))
            return;
        UserData.Friends.CheckForAction();
        SoundManager.ClickPositive();
        Core.ShowFeedback(LanguageManager.Get(hasAsked ? "friends_added" : "friends_request_sent"));
        ShowSocialButtons();
    }

    void OnRemoveClicked() =>
        Confirm(
            "are_you_sure",
            "friend_confirmation_remove",
            "btn_remove",
            () =>
            {
                UserData.Friends.RemoveFriends([profile.PlayFabId!]);
                ShowSocialButtons();
            }
        );

    void OnMuteClicked() =>
        Confirm(
            "report_user_title",
            "report_user_msg",
            "btn_report",
            () =>
            {
                // Mute also removes this player's messages from the global room.
                ChatManager.Mute(profile.PlayFabId!);
                BackClicked();
            }
        );

    void OnMessageClicked()
    {
        BackClicked();
        UI_ChatScreen.Open(profile);
    }

    /// <summary>
    /// The three texts are language keys. The action runs only when the player agrees; declining
    /// runs an empty one.
    /// </summary>
    static void Confirm(string title, string message, string button, Action confirmed)
    {
        SoundManager.Click(false);
        GeneralManager.ShowPromptMessage(
            new()
            {
                PromptType = Prompt.PromptType.Warning,
                Title = LanguageManager.Get(title),
                Message = LanguageManager.Get(message),
                ButtonText = LanguageManager.Get(button),
                YesCallBack = confirmed,
                NoCallBack = static () => { },
            }
        );
    }
}
