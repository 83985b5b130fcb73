/*
 * Shows one player as a list row and carries out the actions on it. Build creates all the buttons
 * once, several of them in the same place, and Show switches on those that fit the player's
 * relation to the user. ShowGift and ShowHammer start from Show and then swap the controls at the
 * right edge. The button handlers act on the player last shown, pass friend actions to
 * UserData.Friends and celebrate those that report success.
 */
using Game.Profiles;
using Game.Social;

namespace Game.Friends;

/// <summary>A player's row, with the buttons that fit what they are to the player: a friend, a stranger, asking or asked.</summary>
public sealed class UI_FriendWidgetHelper : Component, IShows<FriendProfile>
{
    const float Width = Kit.PageWidth,
        Height = 112;

    Sprite card = null!;
    UI_AvatarWidget avatar = null!;
    Badge level = null!;
    Label nameLabel = null!,
        powerLabel = null!,
        seenLabel = null!,
        sentNode = null!;
    ButtonHelper askButton = null!,
        acceptButton = null!,
        denyButton = null!,
        cancelSendButton = null!,
        hammerButton = null!,
        messageButton = null!;
    Sprite donut = null!,
        hammerDone = null!;
    /// <summary>
    /// Set only by ShowHammer, which is also the only place that can reveal the button calling it.
    /// </summary>
    Func<bool>? hammer;
    /// <summary>
    /// Null until the first Show, so a row must be filled before it can be tapped.
    /// </summary>
    FriendProfile data = null!;

    internal static UI_FriendWidgetHelper Build()
    {
        // The avatar takes no taps of its own, as the whole row opens the profile.
        var row = new UI_FriendWidgetHelper { card = Kit.Card(Width, Height), avatar = Kit.Avatar(ground: "blue", takesTap: false) };
        // Positions are measured from the middle of the row, so its edges lie at minus and plus
        // half the width.
        const float left = -Width / 2,
            right = Width / 2;
        row.card.Holding(
            row.avatar.Scaled(0.86f).At(left + 66, 4),
            (row.level = Kit.Badge("1", "teal")).At(left + 34, -28),
            (row.nameLabel = Kit.Heading("", Token.Heading, 330)).Left().Named("player name").At(left + 126, 22),
            Kit.Icon(Kit.Atlas, "battle_power_icon", 30).At(left + 140, -18),
            (row.powerLabel = Kit.Text("", Token.Caption, 90)).Left().At(left + 160, -18),
            (row.seenLabel = Kit.Text("", Token.Caption, 190)).Soft().Left().At(left + 262, -18),
            (row.askButton = Kit.Button("friends_add", row.SendRequest, Style.Leaf, 148, Token.ButtonRow)).Named("ask").At(right - 92, 3),
            (row.acceptButton = Kit.Button("friends_accept", row.AcceptRequest, Style.Leaf, 148, Token.ButtonRow))
                .Once()
                .Named("accept")
                .At(right - 92, 3),
            (row.denyButton = Kit.Key("cross", row.DenyRequest, style: Style.Danger, size: 64)).Once().Named("deny").At(right - 210, 3),
            (row.sentNode = Kit.Heading("friends_sent", Token.Body, 130)).Soft().Right().Named("sent").At(right - 98, 3),
            (row.cancelSendButton = Kit.Key("cross", row.CancelSendClicked, size: 64)).Once().Named("withdraw").At(right - 52, 3),
            (row.messageButton = Kit.Key("tray_chat", row.OnMessageClicked, style: Style.Teal)).Named("message").At(right - 56, 3),
            (row.hammerButton = Kit.Button("", row.OnHammerClicked, Style.Leaf, 148, Token.ButtonRow)).Named("drink").At(right - 92, 3),
            (row.hammerDone = Kit.Icon(Kit.Atlas, "check", 56)).At(right - 92, 3),
            (row.donut = Kit.Icon(Kit.Atlas, "donut_icon_big", 68)).At(right - 56, 3)
        );
        return Kit.Bare(row.card, Width, Height, row.OnProfileClicked).Named("friend").Node.Add(row);
    }

    public void Show(FriendProfile who)
    {
        var friends = UserData.Friends.MyFriendsData;
        // These three answers decide the controls: a friend gets the message button, one who has
        // asked gets accept and deny, one who was asked gets the "sent" text and withdraw, and a
        // player with none of these gets the ask button.
        var (isFriend, hasAsked, isAsked) = (friends.IsFriend(who), friends.HasAsked(who), friends.IsRequestSent(who));
        data = who;
        avatar.RefreshMe(who.AvatarIndexRaw);
        level.Text.Text = who.XpLevel.ToString();
        // The plate grows with the number but is never narrower than it is high, so a single digit
        // does not squeeze it.
        level.Plate.Width = Math.Max(level.Plate.Height, TextMeasure.Width(level.Text) + Token.S16);
        (nameLabel.Text, powerLabel.Text, seenLabel.Text) = (Label.Escape(who.ShownName), Kit.Amount(who.Power), who.LastLoginText);
        card.Name = hasAsked ? "card_gold" : "card";
        messageButton.Node.Active = isFriend;
        acceptButton.Node.Active = denyButton.Node.Active = hasAsked;
        sentNode.Node.Active = cancelSendButton.Node.Active = isAsked;
        askButton.Node.Active = !isFriend && !hasAsked && !isAsked;
        // Switched off on every Show, because a row may have served as a gift or hammer row
        // before. ShowGift and ShowHammer must therefore make their changes after calling Show.
        donut.Node.Active = hammerButton.Node.Active = hammerDone.Node.Active = false;
    }

    /// <summary>The friend as the sender of a Donut.</summary>
    public void ShowGift(FriendProfile who)
    {
        Show(who);
        (messageButton.Node.Active, donut.Node.Active) = (false, true);
    }

    /// <summary>The friend with a button that sends or collects a hammer of the car smash.</summary>
    /// <param name="act">Says whether it was done.</param>
    public void ShowHammer(FriendProfile who, string button, bool isDone, Func<bool> act)
    {
        // Show goes first, since it hides the hammer controls. For a friend it also turns on the
        // message button, which has to give way here because it overlaps them. Afterwards either
        // the button or the check mark is visible, depending on isDone.
        Show(who);
        hammer = act;
        hammerButton.Say(button);
        (messageButton.Node.Active, hammerButton.Node.Active, hammerDone.Node.Active) = (false, !isDone, isDone);
    }

    void OnHammerClicked() => Celebrate(hammer!());

    void SendRequest() => Celebrate(UserData.Friends.SendRequest(data));

    void AcceptRequest() => Celebrate(UserData.Friends.AcceptRequest(data));

    /// <summary>
    /// Shared by asking, accepting and the hammer. A false result leaves the row silent, without
    /// sound or effect.
    /// </summary>
    void Celebrate(bool isDone)
    {
        if (!isDone)
            return;
        SoundManager.ClickPositive();
        avatar.HighlightMe();
        // The ask, accept and hammer buttons share one position, so the place of askButton serves
        // for all three, even while it is hidden.
        FXManager.Instance?.ShowTaken(askButton.Node.WorldPosition);
    }

    /// <summary>
    /// Denying and withdrawing play the negative click and skip Celebrate.
    /// </summary>
    void DenyRequest()
    {
        SoundManager.Click(false);
        UserData.Friends.DenyRequest(data);
    }

    void CancelSendClicked()
    {
        SoundManager.Click(false);
        UserData.Friends.CancelRequest(data);
    }

    void OnMessageClicked()
    {
        SoundManager.Click(true);
        UI_ChatScreen.Open(data);
    }

    void OnProfileClicked()
    {
        SoundManager.Click(true);
        UI_ProfileScreen.LaunchProfilePopup(data);
    }
}
