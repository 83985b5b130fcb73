/*
 * Plays through screens and prompts on a HeadlessHost, with taps, keys and simulated time.
 * ScreenTests opens a small Board screen and counts what it hears, while PromptTests asks
 * questions and counts the answers. Both constructors scan the layouts, build the app node and set
 * the static PopupNest before anything opens. Time moves only when a test runs or steps the host,
 * so tests about quick input simply leave that out.
 */
using static Rules.Enums;

namespace Game.Tests.Screens;

public sealed class ScreenTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly Node nest = new("screens");

    /// <summary>
    /// One class with two layouts, a window of 500 by 400 and a full page, so the tests can stack
    /// both kinds and tell them apart by their counters.
    /// </summary>
    sealed class Board : PopupHelper
    {
        public int Filled,
            Left,
            Returns;

        [Layout("UI/TestBoard")]
        static Node Build(Board s) => Kit.Popup(s, "Board", 500, 400);

        [Layout("UI/TestPage")]
        static Node BuildPage(Board s) => Kit.Screen(s, "Page", "MENU_SHOP");

        public bool Busy;

        public override bool IsBusy => Busy;

        protected override void Setup() => Filled++;

        protected override void OnReturn() => Returns++;

        /// <summary>
        /// Counts before the base class decides, so Left shows that the request arrived even if the
        /// screen then stays open.
        /// </summary>
        public override void BackClicked()
        {
            Left++;
            base.BackClicked();
        }
    }

    public ScreenTests()
    {
        Layouts.Scan(typeof(PopupHelper).Assembly);
        Layouts.Scan(typeof(Board).Assembly);
        Stage.Root.Add(new Node("app").With(new GeneralManager(), new Events()));
        Stage.Root.Add(nest);
        PopupHelper.PopupNest = nest;
    }

    public void Dispose() => host.Dispose();

    static Board Open(string name) => PopupHelper.LoadUIAsset(name)!.Get<Board>()!;

    static void Back() => AndroidBackButton.GoBack();

    [Fact]
    public void The_back_key_closes_one_screen_at_a_time_from_the_top()
    {
        var page = Open("TestPage");
        // Half a second lets the page finish opening, as the back key does nothing before that.
        host.Run(0.5f);
        var board = Open("TestBoard");
        host.Run(0.5f);
        Back();
        Assert.True(board.Destroyed);
        // The page below was set up once and did not hear the first back key.
        Assert.Equal((1, 0), (page.Filled, page.Left));
        Back();
        Assert.True(page.Destroyed);
        Back(); // nobody who has left hears of it
        Assert.Equal((1, 1), (board.Left, page.Left));
    }

    [Fact]
    public void A_second_tap_neither_opens_a_screen_again_nor_reaches_the_one_behind()
    {
        var (taps, closings) = (0, 0);
        Board? OpenBoard() => Game.Screens.Open<Board>(closed: () => closings++, layout: "TestBoard");
        // This button fills the whole stage behind the board, so a tap that gets through is
        // counted.
        Stage.Root.Add(new Node("behind").With(new Widget { Size = new(750, 1334) }, new Button(() => taps++)));
        var board = OpenBoard()!;
        // Opening the same screen while it is still there returns null.
        Assert.Null(OpenBoard());
        // The host has not run since the board opened, so this is the second tap of a quick double
        // tap. It must neither reach the button nor close the board.
        host.TapAt(new(0, 100));
        Assert.Equal((0, false), (taps, board.Destroyed));
        board.BackClicked();
        host.Run(0.5f);
        host.TapAt(new(0, 100));
        Assert.Equal((1, 1), (taps, closings));
    }

    [Fact]
    public void A_busy_screen_cannot_be_left_in_any_way()
    {
        var board = Open("TestBoard");
        host.Run(0.5f);
        board.Busy = true;
        Back();
        // The same point closes a board that is not busy, so only Busy holds it open here.
        host.TapAt(new(0, 600));
        Assert.False(board.Destroyed);
        board.Busy = false;
        Back();
        Assert.True(board.Destroyed);
    }

    [Fact]
    public void A_screen_hears_once_that_it_is_on_top_again()
    {
        Stage.Root.Add(new Node("popups").With(new PopupManager()));
        var page = Open("TestPage");
        host.Run(0.5f);
        // With two boards on top of the page, closing the upper one tells only the lower one that
        // it is on top.
        var (lower, upper) = (Open("TestBoard"), Open("TestBoard"));
        host.Run(0.5f);
        upper.QuitPopup();
        host.Run(0.5f);
        Assert.Equal((0, 1), (page.Returns, lower.Returns));
        lower.QuitPopup();
        host.Run(0.5f);
        // The page was told once when the last board left. Entering battle adds nothing, and
        // clearing the state afterwards counts as a second return.
        StateManager.SetTo(ScreenState.InBattle);
        host.Run(0.5f);
        Assert.Equal(1, page.Returns);
        StateManager.Clear();
        host.Run(0.5f);
        Assert.Equal(2, page.Returns);
    }

    [Fact]
    public void A_subscription_ends_with_its_owner_even_during_a_raise()
    {
        var (signal, heard) = (new Signal<int>(), new List<int>());
        var (first, second) = (Open("TestBoard"), Open("TestPage"));
        // This handler is subscribed first, so while 2 is being raised it destroys the second
        // screen before that screen's own handler has its turn.
        first.Listen(signal, number => (number == 2 ? second : null)?.Node.Destroy());
        second.Listen(signal, heard.Add);
        // Listening twice with the same method counts once, otherwise 1 would be heard twice.
        second.Listen(signal, heard.Add);
        foreach (var number in (int[])[1, 2, 3])
            signal.Raise(number);
        Assert.Equal([1], heard);
    }

    [Fact]
    public void The_back_key_waits_until_the_way_back_can_be_seen()
    {
        var page = Open("TestPage");
        // A single step leaves the page still opening, so the back key is ignored.
        host.Step();
        Back();
        Assert.False(page.Destroyed);
        host.Run(0.5f);
        // The page has fully opened by now, but with its bottom part put away the back key is
        // ignored again.
        page.ToggleBottomAnchor(false);
        Back();
        Assert.False(page.Destroyed);
    }

    [Fact]
    public void A_tap_beside_a_window_leaves_it_and_one_on_it_does_not()
    {
        var board = Open("TestBoard");
        host.Run(0.5f);
        // Points are measured from the centre. The window is 400 high and reaches 200 from there,
        // so 100 lies on it and 600 beside it.
        host.TapAt(new(0, 100));
        Assert.False(board.Destroyed);
        host.TapAt(new(0, 600));
        Assert.True(board.Destroyed);
    }
}

/// <summary>
/// The counters yes and no show which answer arrived and how often. Prompt.Instance tells whether a
/// prompt is still open.
/// </summary>
public sealed class PromptTests : IDisposable
{
    readonly HeadlessHost host = new();
    int yes,
        no;

    public PromptTests()
    {
        Layouts.Scan(typeof(PopupHelper).Assembly);
        Stage.Root.Add(new Node("app").With(new GeneralManager(), new Events()));
        var nest = new Node("screens");
        Stage.Root.Add(nest);
        PopupHelper.PopupNest = nest;
        Tables.Load();
        // The 30 is the gem balance: it is too little for the price of 40 below, and the last test
        // expects it unchanged.
        Inventory.RegisterCurrencies(
            new()
            {
                ["GE"] = 30,
                ["GO"] = 0,
                ["GM"] = 0,
                ["SC"] = 0,
            }
        );
    }

    /// <summary>
    /// The currencies are static and would otherwise stay for the next test.
    /// </summary>
    public void Dispose()
    {
        Inventory.RegisterCurrencies([]);
        host.Dispose();
    }

    /// <summary>
    /// Sets the yes answer itself, so a test only chooses whether there is a no. The wait lets the
    /// prompt finish opening before it is tapped.
    /// </summary>
    void Ask(Prompt.Data data)
    {
        data.YesCallBack = () => yes++;
        GeneralManager.ShowPromptMessage(data);
        host.Run(0.6f);
    }

    void Tap(string name)
    {
        host.Tap(Prompt.Instance!.Node.Find(name)!);
        host.Run(0.3f);
    }

    [Fact]
    public void Two_quick_taps_are_one_answer_and_a_second_prompt_does_not_cover_the_first()
    {
        Ask(new() { Title = "First", NoCallBack = () => no++ });
        // The first prompt is still open, so this one is not shown and the label below still reads
        // First.
        Ask(new() { Title = "Second" });
        Assert.Contains(Prompt.Instance!.Node.FindAll<Label>(), label => label.Text == "First");
        var button = Prompt.Instance!.Node.Find("yes")!;
        host.Tap(button);
        // Answers again before any time has passed, as a second quick tap would. The callback adds
        // to the same counter, so a second answer would make it 2.
        Prompt.Instance?.YesClicked(() => yes++);
        host.Run(0.3f);
        Assert.Equal((1, 0), (yes, no));
        Assert.Null(Prompt.Instance);
    }

    [Fact]
    public void The_back_key_gives_the_harmless_answer_and_none_where_there_is_none()
    {
        // Without a NoCallBack there is no harmless answer, so the back key leaves the prompt open
        // until yes is tapped.
        Ask(new() { Title = "Only one way" });
        AndroidBackButton.GoBack();
        host.Run(0.3f);
        Assert.NotNull(Prompt.Instance);
        Tap("yes");
        Ask(new() { Title = "Sure?", NoCallBack = () => no++ });
        AndroidBackButton.GoBack();
        host.Run(0.3f);
        Assert.Equal((1, 1), (yes, no));
    }

    /// <summary>
    /// Enter confirms a prompt that has only one answer. Where there is a choice, it leaves the
    /// prompt open and calls neither callback.
    /// </summary>
    [Fact]
    public void Enter_goes_on_and_decides_nothing()
    {
        Ask(new() { Title = "Only one way" });
        Press(Key.Enter);
        Assert.Null(Prompt.Instance);
        Ask(new() { Title = "Sure?", NoCallBack = () => no++ });
        Press(Key.Enter);
        Assert.NotNull(Prompt.Instance);
        Assert.Equal((1, 0), (yes, no));

        void Press(Key key)
        {
            host.Press(key);
            host.Run(0.3f);
        }
    }

    [Theory]
    [InlineData(Currency.SummonScrolls)]
    [InlineData(HeroName.Smith)]
    public void Nobody_buys_what_he_cannot_pay_whatever_it_is(object reward)
    {
        // An attribute can carry only constants, so the row names the hero and the HeroData is
        // made here.
        object bought = reward is HeroName hero ? new HeroData("", hero, 0) : reward;
        Ask(
            new()
            {
                NoCallBack = () => no++,
                Exchange = new()
                {
                    PriceCurrency = Currency.Gems,
                    Price = 40,
                    Reward = bought,
                    RewardAmount = 1,
                },
            }
        );
        // The player has 30 gems and the price is 40, so this tap must not reach the yes callback.
        Tap("yes");
        Tap("no"); // to the gem shop, and so to the offer
        Assert.Equal((0, 1), (yes, no));
        Assert.Null(Prompt.Instance);
    }

    [Fact]
    public void Several_currencies_are_shown_with_gold_as_one_and_the_prompt_pays_none()
    {
        // The two arrays run in parallel. 3 million and 500,000 are added up to one label, 3.5M,
        // and the gems stay apart.
        Ask(
            new()
            {
                Exchange = new()
                {
                    Reward = new[] { Currency.GoldMillions, Currency.Gold, Currency.Gems },
                    RewardAmount = new[] { 3, 500_000, 20 },
                },
            }
        );
        Assert.Contains(Prompt.Instance!.Node.FindAll<Label>(), label => label.Text == "3.5M");
        Tap("yes");
        // The yes answer leaves both balances as they were, so paying out is the task of whoever
        // asked.
        Assert.Equal((0, 30), (Inventory.Gold, Inventory.Gems));
    }
}
