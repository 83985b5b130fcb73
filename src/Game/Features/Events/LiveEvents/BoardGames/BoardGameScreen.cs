using Game.Profiles;
using Game.Store;

namespace Game.LiveEvents;

/// <summary>What stands around every board: time, balances and milestones above, the keys below. It opens with the daily gift.</summary>
public abstract class BoardGameScreen : PopupHelper
{
    /// <summary>The room for the board on the lowest screen.</summary>
    protected const float StageHeight = 800;

    PrizeTrack track = null!;

    protected abstract BoardGame Model { get; }

    /// <summary>Where points fly to.</summary>
    protected Node TrackIcon => track.Points.Node;

    /// <param name="backdrop">Fills the screen, such as <see cref="Kit.Scenery"/>.</param>
    /// <param name="stage">Its place is the middle of the room between the track and the keys.</param>
    /// <param name="middle">Between the keys at the lower edge, up to 296 wide: the game's main action.</param>
    /// <param name="key">One more <see cref="Key"/> at the right.</param>
    protected Node Frame(string title, string pointsIcon, Node backdrop, Node stage, Node? middle = null, ButtonHelper? key = null)
    {
        var theme = EventLooks.Week;
        var upper = new Node(
            "upper",
            Kit.Across(
                    Token.S12,
                    Kit.Countdown(RefreshTimer.TimerType.Weekly).Short(),
                    Kit.Balance(Model.Currency, BetweenMoves(OnMoreClicked)),
                    Kit.Balance(Currency.Gems)
                )
                .At(0, -146),
            (track = Kit.PrizeTrack(pointsIcon)).At(0, -266)
        ).With(new Anchor(Edge.Top));
        var lower = Kit.Group(
                Key("trophy_big", "leaderboard_title", BetweenMoves(OnLeaderboardClicked)).Named("rankings").At(-320, 0),
                Key("gift_icon_yellow", "board_games_rewards_key", BetweenMoves(OnRewardsClicked)).Named("milestones").At(-207, 0),
                middle?.At(0, -8),
                key?.At(207, 0).Node,
                Key("menu_gemstore_icon", "board_games_packs", BetweenMoves(OnShopClicked)).Named("packs").At(320, 0)
            )
            .With(new Anchor(Edge.Bottom, 78));
        var content = Kit.Group(stage.At(0, -102), upper, lower).Named("content");
        content.Add(fader = new Widget { Size = new(ScreenX.Width, ScreenX.MinHeight) });
        _bottomAnchor = new Node("way back", Kit.BackKey().At(-327, 0), Kit.HelpKey(BetweenMoves(OpenInfoPanel)).At(327, 0));
        var top = new Node("top", Kit.Ribbon(title, theme).Node.Parent!, _bottomAnchor).With(new Anchor(Edge.Top, -62));
        return new Node("screen", backdrop, content, top).With(new Themed { Theme = theme });
    }

    protected static ButtonHelper Key(string icon, string text, Action tapped) => Kit.Key(icon, tapped, text, textWidth: 98);

    protected override void Start()
    {
        base.Start();
        RefreshTrack();
        var isFirstDay = Model.IsFirstDayDelivery;
        if (Model.ClaimDailyGift() is { } gift)
            UI_EventsAnnouncement.ShowDailyReward(gift, isFirstDay);
    }

    protected override void OnReturn() => RefreshTrack();

    /// <summary>Call it when the points have changed.</summary>
    protected void RefreshTrack() =>
        track.ShowLooping(
            Model.Points,
            [.. Model.Track.Round.Select(static step => new Milestone(step.Needs, step.Reward))],
            Model.Claimed,
            ClaimMilestone
        );

    bool ClaimMilestone()
    {
        if (!Model.ClaimMilestone())
            return false;
        RefreshTrack();
        return true;
    }

    /// <summary>While a move is shown, the keys open nothing: the move may end in a dialog of its own.</summary>
    protected virtual bool IsShowingMove() => IsBusy;

    Action BetweenMoves(Action tapped) =>
        () =>
        {
            if (!IsShowingMove())
                tapped();
        };

    /// <summary>Holds an outcome back while the connection is in doubt. With the usual tuning it does not wait at all.</summary>
    /// <param name="isSuspect">The player also waits until every call is answered.</param>
    protected static IEnumerator WaitForBackend(bool isSuspect)
    {
        PingManager.Ping();
        if (BufferManager.GetServerThrottle(true) is > 0 and var seconds)
            yield return MivvoHelper.MivvoWait(seconds);
        while (PingManager.IsPinging || isSuspect && PlayFabController.IsAnyQueued())
            yield return null;
    }

    /// <summary>A move is paid before it is shown, and the balances must not give away its end. Null shows everything again.</summary>
    protected void Withhold(Reward? reward)
    {
        foreach (var balance in Core.FindAllComponents<Balance>(Node))
            balance.Withhold(balance.Currency.Equals(reward?.Kind) ? reward.Value.Amount : 0);
    }

    /// <summary>A move cannot be paid: offers more of the currency.</summary>
    protected void OutOfCurrency()
    {
        SoundManager.Deny();
        if (Model.Pack is { } pack)
            UI_OutOfCurrencyPrompt.PromptUp(pack, toSale: OnShopClicked, byItself: true);
        else
            GeneralManager.ShowPromptMessage(
                new()
                {
                    Title = NotEnough,
                    Message = LanguageManager.Get("go_to_value_package"),
                    PromptType = Prompt.PromptType.Confirmation,
                    VendorName = EventLooks.Hub.Keeper,
                    ButtonText = LanguageManager.Get("btn_go"),
                    YesCallBack = OnShopClicked,
                    NoCallBack = static () => { },
                }
            );
    }

    protected string NotEnough => Kit.NotEnough(Model.Currency);

    void OnMoreClicked()
    {
        SoundManager.Click(true);
        if (Model.Pack is { } pack)
            UI_OutOfCurrencyPrompt.PromptUp(pack, toSale: OnShopClicked);
        else
            UI_EventsPopup_ValuePackage.LauchMe();
    }

    static void OnShopClicked() => UI_Events_TomorrowRewards.GoToValuePackage();

    void OnLeaderboardClicked()
    {
        SoundManager.Click(true);
        UI_GenericLeaderboard.Open(Model.Leaderboard);
    }

    void OnRewardsClicked()
    {
        SoundManager.Click(true);
        Screens.Open<UI_BoardGameRewards>(s => s.Model = Model);
    }

    void OpenInfoPanel()
    {
        SoundManager.Click(true);
        Screens.Open<UI_InfoScreen>(s => s.SelectedFace = Model.Type.ToString());
    }
}
