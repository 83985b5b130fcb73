using Game.Profiles;

namespace Game.Friends;

/// <summary>The week's Donuts, who sent them, and the crate that they fill.</summary>
public sealed partial class UI_FriendsRewards : PopupHelper
{
    protected override void Setup()
    {
        Listen(UserData.Friends.Changed, _ => Refresh());
        Refresh();
    }

    protected override void OnReturn() => Refresh();

    void Refresh()
    {
        var waiting = FriendCrate.CollectedHearts;
        var isWaiting = waiting.Count > 0;
        List<FriendProfile> senders =
        [
            .. UserData
                .Friends.MyFriendsData.Friends.Where(who => isWaiting ? waiting.Contains(who.PlayFabId!) : who.HasLoggedInThisWeek)
                .OrderByDescending(static who => who.LastLogin),
        ];
        list.Show(senders, static (row, who) => row.ShowGift(who));
        var count = isWaiting ? waiting.Count : senders.Count;
        weekLabel.Text = LanguageManager.Get(
            isWaiting ? "friends_week_ready"
            : count > 0 ? "friends_week_next"
            : "friends_each"
        );
        counterLabel.Text = LanguageManager.Get("friends_gifts_count", count, CloudStats.MaxFriends);
        totals.Show(FriendRules.WeeklyRewards(TuningDB.Table, Math.Max(count, 1)));
        (collectButton.Node.Active, clock.Node.Active) = (isWaiting, !isWaiting);

        crate.Face.Show(Kit.Atlas, FriendCrate.Picture, CrateSize);
        rays.Node.Active = FriendCrate.IsCrateReady;
        levelLabel.Text = MivvoHelper.FormatLevel(FriendCrate.CrateLevel + 1);
        donutBar.ShowDonuts();
        openButton.Style = FriendCrate.IsCrateReady && !isWaiting ? Style.Primary : Style.Secondary;
        openButton.Say(FriendCrate.IsCrateReady ? "friends_open" : "friends_contents");
        openButton.Note(FriendCrate.IsCrateReady ? "!" : "");
    }

    protected override void OnEnable() => FXManager.RegisterTarget(Currency.FriendBucks, donut);

    void OnCollectClicked()
    {
        Kit.Claim(FriendCrate.CollectWeekly, totals.Tiles);
        Refresh();
    }

    void OnCrateClicked()
    {
        SoundManager.Click(true);
        Screens.Open<UI_FriendsCrateResult>();
    }

    void OnInfoButtonClicked() => Screens.Open<UI_InfoScreen>(static s => s.SelectedIndex = 1);
}
