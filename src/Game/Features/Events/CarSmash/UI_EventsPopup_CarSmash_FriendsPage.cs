using Game.Friends;
using Game.LiveEvents;
using Game.Profiles;
using static Rules.CarSmashRules;

namespace Game.CarSmash;

/// <summary>Hammers to and from friends, and the prize for sending all of them.</summary>
public sealed class UI_EventsPopup_CarSmash_FriendsPage : PopupHelper
{
    const int ReceiveTab = 1;

    Listing<UI_FriendWidgetHelper> sendList = null!,
        receiveList = null!;
    TaskRow hammerMilestone = null!;
    Label receivedCount = null!;
    UI_TabHelper tabs = null!;
    Pager pager = null!;
    bool isAllReceived;

    static CarSmashGame Model => CarSmashGame.Instance;

    [Layout("UI/EventsPopup_CarSmash_FriendsPage")]
    static Node Build(UI_EventsPopup_CarSmash_FriendsPage s) =>
        Kit.TaskScreen(
            s,
            new Page(EventLooks.Week, "energy_drinks")
            {
                Says = "car_smash_friends_hello",
                Balances = [Kit.Balance(Currency.EventHammers)],
                Tabs = s.tabs = Kit.Tabs(page => s.pager.Centre(page), "btn_send", "car_smash_receive"),
            },
            s.pager = Kit.Pages(
                Kit.Down(
                        Token.S12,
                        s.hammerMilestone = Kit.TaskRow(),
                        s.sendList = Kit.ListOf(UI_FriendWidgetHelper.Build()).WhenEmpty("car_smash_no_friends")
                    )
                    .Pivoted(0.5f, 1)
                    .Named("send"),
                Kit.Down(
                        Token.S12,
                        s.receivedCount = Kit.Loud("", Token.Heading, Kit.PageWidth),
                        s.receiveList = Kit.ListOf(UI_FriendWidgetHelper.Build()).WhenEmpty("car_smash_no_drinks")
                    )
                    .Pivoted(0.5f, 1)
                    .Named("receive")
            )
        );

    protected override void Setup()
    {
        pager.Centred = page =>
        {
            tabs.Select(page.Index);
            this.Say(page.Index == ReceiveTab ? "car_smash_receive_hello" : "car_smash_friends_hello");
        };
        Listen(UserData.Friends.Changed, _ => UpdateVisuals());
        UpdateVisuals();
    }

    void UpdateVisuals()
    {
        var (data, tuning) = (Model.SmashData, TuningDB.Table);
        tabs.Note(0, data.IsFriendsMilestoneReady(tuning) ? 1 : 0);
        tabs.Note(ReceiveTab, Model.WaitingHammers);
        receivedCount.Text = LanguageManager.Get("car_smash_received", data.HammersCollected.Count, ReceiveHammersMax(tuning));
        if (!isAllReceived && data.HammersCollected.Count >= ReceiveHammersMax(tuning))
        {
            isAllReceived = true;
            receiveList.WhenEmpty("car_smash_all_received");
        }
        receiveList.Show(isAllReceived ? [] : Model.Senders, ShowSender);
        var text = LanguageManager.Get("car_smash_must_send_drinks", SendHammersMax(tuning));
        hammerMilestone.Show(
            new(text, data.HammersSentByMe.Count, SendHammersMax(tuning), SendAllPrize(tuning))
            {
                Claimed = data.MilestoneCollected,
                Tooltip = SendTooltip,
                Claim = () => Refreshed(Model.ClaimFriendsMilestone()),
            }
        );
        sendList.Show(Model.Receivers, ShowReceiver);
    }

    const string SendTooltip = "car_smash_send_bonus"; // not a text

    [TooltipTitle(SendTooltip)]
    static string NameSending(string rest) => LanguageManager.Get("event_car_smash_send_drinks");

    [Explains(SendTooltip)]
    static string ExplainSending(string rest) => LanguageManager.Get("car_smash_must_send_drinks", SendHammersMax(TuningDB.Table));

    void ShowReceiver(UI_FriendWidgetHelper row, FriendProfile friend) =>
        row.ShowHammer(
            friend,
            "btn_send",
            Model.SmashData.HammersSentByMe.Contains(friend.PlayFabId!),
            () => Refreshed(Model.SendHammer(friend.PlayFabId!))
        );

    void ShowSender(UI_FriendWidgetHelper row, FriendProfile friend) =>
        row.ShowHammer(
            friend,
            "kit_claim",
            Model.SmashData.HammersCollected.Contains(friend.PlayFabId!),
            () => Receive(friend, row.Node.WorldPosition)
        );

    bool Receive(FriendProfile friend, Vector2 place)
    {
        if (!Model.ReceiveHammer(friend.PlayFabId!))
            return false;
        var amount = ReceivingHammers(TuningDB.Table).Amount;
        FXManager.Instance?.ShowFlyingItemFX(place, FXManager.GetTarget(Model.Currency), amount, Model.Currency, showFeedback: true);
        return Refreshed(true);
    }

    bool Refreshed(bool isDone)
    {
        UpdateVisuals();
        return isDone;
    }
}
