namespace Game.Friends;

public sealed partial class UI_FriendsRewards
{
    const float CrateSize = 250;

    Listing<UI_FriendWidgetHelper> list = null!;
    RewardRow totals = null!;
    Countdown clock = null!;
    Bar donutBar = null!;
    Sprite rays = null!,
        donut = null!;
    Label weekLabel = null!,
        counterLabel = null!,
        levelLabel = null!;
    ButtonHelper crate = null!,
        openButton = null!,
        collectButton = null!;

    [Layout("UI/FriendsRewardScreen")]
    static Node Build(UI_FriendsRewards s)
    {
        s.crate = Kit.Bare(Kit.Icon(Kit.Atlas, "friend_crate_0", CrateSize), CrateSize, CrateSize, s.OnCrateClicked).Named("crate");
        s.crate.At(-150, 170).Node.Add(new Bob());
        var stage = new Node(
            "stage",
            Kit.Part("glow").Sized(520, 520).Tinted(Token.Gold).Faded(0.55f).At(-150, 180),
            (s.rays = Kit.Part("rays_gold")).Sized(560, 560).Spinning(10).At(-150, 180),
            s.crate,
            Kit.Down(
                    Token.S16,
                    (s.levelLabel = Kit.Loud("", Token.Title)).Golden(),
                    (s.donutBar = Kit.Bar(230, Style.Pink)).Holding((s.donut = Kit.Icon(Kit.Atlas, "crate_key", 56)).At(-112, 0)),
                    (s.openButton = Kit.Button("friends_open", s.OnCrateClicked, width: 250)).Named("contents")
                )
                .On("panel_night", 320, Token.S32)
                .At(180, 176)
        );
        return Kit.StageScreen(
            s,
            new Page(UI_FriendsPopup.Look, "friends_rewards_title")
            {
                Help = s.OnInfoButtonClicked,
                Balances = [Kit.Balance(Currency.Gems)],
            },
            stage,
            520,
            Kit.ThemeCard(Kit.PageWidth, 140)
                .Holding(
                    (s.totals = Kit.Rewards()).From(0).At(-341, 3),
                    (s.weekLabel = Kit.Loud("", Token.Heading, 250)).Left().At(-124, 22),
                    (s.counterLabel = Kit.Text("", Token.Body, 250)).Light().Left().At(-124, -18),
                    (s.collectButton = Kit.Button("kit_claim", s.OnCollectClicked, width: 190)).Named("claim").At(246, 3),
                    (s.clock = Kit.Countdown(RefreshTimer.TimerType.Weekly, "")).At(246, 3)
                ),
            s.list = Kit.ListOf(UI_FriendWidgetHelper.Build()).WhenEmpty("friends_no_donuts")
        );
    }
}
