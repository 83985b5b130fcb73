/*
 * Runs the dojo's spins, from the page with the button to the popup that reveals the prizes.
 * UI_GuildRoll reads its state from Dojo and redraws it in Refresh after each change. A spin gets
 * its prizes from Dojo.Spin and hands them to UI_GuildRollResults, which deals them in pages of
 * lanterns. Closing that popup calls Refresh again, so the page shows the new progress and price
 * only then.
 */
using Game.Casino;

namespace Game.Guild;

/// <summary>The dojo's spin page: three lanterns that show what can be won, the bar to the next gems, and the button.</summary>
public sealed class UI_GuildRoll : Component
{
    const float PreviewSeconds = 2.5f;

    /// <summary>Rolls, three at a time.</summary>
    static readonly int[] previewList = [7, 9, 12, 2, 13, 11, 6, 8, 10];

    UI_CasinoItem[] previewItems = [];
    Bar bar = null!;
    RewardRow cyclePrize = null!;
    PushButton claim = null!,
        spin = null!;
    Stack multi = null!;
    Label multiLabel = null!;

    public static UI_GuildRoll Build()
    {
        var r = new UI_GuildRoll
        {
            previewItems = [.. Enumerable.Range(0, 3).Select(static _ => UI_CasinoItem.Build(UI_CasinoItem.Lantern, 220))],
        };
        var rack = Kit.Well(Kit.PageWidth, 400)
            .Holding(
                Kit.Part("glow").Sized(700, 320).Tinted(Token.Gold).Faded(0.3f),
                Kit.Part("white").Sized(Kit.PageWidth - Token.S24, 8).Tinted(Token.Gold).At(0, 184),
                Kit.Text("dojo_guarantee", Token.Body, 680).Light().At(0, -168)
            );
        foreach (var (i, item) in r.previewItems.Index())
        {
            // The middle lantern hangs higher than its neighbours. A lantern is 220 high, so with
            // its centre at -drop - 110 its top sits right at the drop, and the cord runs 20
            // further to leave no gap. The hooks are at x -232, 0 and 232, on the golden rail at
            // 184.
            var drop = i == 1 ? 10 : 34;
            var cord = Kit.Part("white").Sized(4, drop + 20).Pivoted(0.5f, 1).Tinted(Token.Gold);
            rack.Holding(new Node("hook", cord, item.At(0, -drop - 110)).At((i - 1) * 232, 184).With(new Sway(3)));
        }
        var cycle = Kit.Card(Kit.PageWidth, 124)
            .Holding(
                Kit.Heading(LanguageManager.Get("dojo_cycle", Dojo.Cycle), Token.Body, 380).Left().At(-334, 26),
                (r.bar = Kit.Bar(380)).At(-144, -18),
                (r.cyclePrize = Kit.Rewards(88)).At(110, 2),
                (r.claim = Kit.Button("kit_claim", r.OnBarClicked, Style.Leaf, 170, Token.ButtonRow)).Named("claim").At(256, 2)
            );
        r.multi = Kit.Down(
            Token.S8,
            r.multiLabel = Kit.Loud("", Token.Body),
            Kit.Switch(Dojo.IsMultiOn, r.OnCheckmarkClicked).Named("multi")
        );
        r.spin = Kit.PricedButton("", r.OnSpinClicked, width: 380).Named("spin");
        return Kit.Down(Token.S16, rack, cycle, Kit.Across(Token.S32, r.spin, r.multi)).Node.Add(r);
    }

    protected override void Start()
    {
        Refresh();
        // The mark must be read before NoteVisit records that the player has been here.
        spin.Note(Dojo.IsDojo50xNotifiable ? "!" : "");
        Dojo.NoteVisit();
    }

    /// <summary>
    /// Starts at zero, so the first Update fills the lanterns without waiting.
    /// </summary>
    double nextPreview;
    int turn;

    protected override void Update()
    {
        if (Time.RealNow < nextPreview)
            return;
        nextPreview = Time.RealNow + PreviewSeconds;
        foreach (var item in previewItems)
        {
            // The counter runs on across lanterns and rounds, and the remainder wraps it to the
            // list's length.
            var prize = DojoRules.Prize(TuningDB.Table, previewList[turn++ % previewList.Length]);
            item.DisplayItem(prize.Reward, prize.Tier);
        }
    }

    void Refresh()
    {
        var (isFree, count, ready) = (UserData.IsFreeGuildRollAvailable, Dojo.PullAmount, Dojo.ReadyPrizes);
        spin.Say(LanguageManager.Get("spin_10x", count + "x"));
        spin.Style = isFree ? Style.Leaf : Style.Primary;
        // A free roll costs 0, so the check against the player's coins below passes even with an
        // empty purse.
        var price = isFree ? 0 : count * Dojo.CoinPrice;
        spin.Cost(
            Kit.Atlas,
            ItemDrop.LookOf(Currency.GuildCoins).picture,
            isFree ? LanguageManager.Get("kit_free") : Kit.Amount(price),
            Inventory.GuildCoins >= price
        );
        // The switch is of no use when the roll is free or when the big pull is no more than a
        // single one.
        multi.Node.Active = !isFree && Dojo.BigPull > 1;
        multiLabel.Text = Dojo.BigPull + "x";
        // The cast keeps the division from dropping its fraction. If Cycle were 50, a progress of
        // 20 would fill 0.4 and read 20/50; with two prizes ready at 100 it would read 100/100.
        // Math.Max keeps the goal and the prize at one cycle while none is ready.
        bar.Run((float)Dojo.Progress / Dojo.Cycle);
        bar.Text!.Text = $"{Dojo.Progress}/{Dojo.Cycle * Math.Max(1, ready)}";
        cyclePrize.Show([DojoRules.CyclePrize(TuningDB.Table, Math.Max(1, ready))]);
        claim.Usable(ready > 0, Style.Leaf);
    }

    void OnCheckmarkClicked(bool on)
    {
        // Stored before Refresh, which reads the pull amount and price anew.
        Dojo.IsMultiOn = on;
        SoundManager.Click(on);
        Core.PunchMeSoft(spin);
        Refresh();
    }

    void OnBarClicked()
    {
        if (Dojo.ReadyPrizes == 0)
            Core.Refuse(LanguageManager.Get("dojo_spins_missing", Dojo.Cycle - Dojo.Progress));
        Kit.Claim(Dojo.ClaimPrizes, cyclePrize.Tiles);
        Refresh();
    }

    void OnSpinClicked()
    {
        // Null means that no spin took place, so the page stays as it is.
        if (Dojo.Spin() is not { } prizes)
            return;
        SoundManager.PlaySFX(SFX.TokenUsed);
        spin.Note("");
        foreach (var item in previewItems)
            item.Node.Parent!.Get<Sway>()!.Push(20);
        // The prizes have to be set while opening, because Build counts them to decide how many
        // lanterns to make.
        Screens.Open<UI_GuildRollResults>(results => results.Prizes = prizes, closed: Refresh);
    }
}

/// <summary>The lanterns of one pull fly up, a page at a time, and the player opens them. Their prizes are granted already.</summary>
public sealed class UI_GuildRollResults : PopupHelper
{
    const int Columns = 4,
        PerPage = 20;

    const float Cell = 178;

    static readonly Vector2 source = new(0, -760);

    UI_CasinoItem[] resultItems = [];
    Label hint = null!,
        pageLabel = null!;
    PushButton next = null!;
    /// <summary>
    /// One before the first page, since Deal counts up before it reads.
    /// </summary>
    int page = -1;
    bool isDealing;

    public List<DojoPrize> Prizes { get; set; } = [];

    public override bool HoldsPrompts => true;

    /// <summary>
    /// Rounds up: 50 prizes give 69 / 20 = 3 pages, 20 give 1, and none give 0.
    /// </summary>
    int Pages => (Prizes.Count + PerPage - 1) / PerPage;
    /// <summary>
    /// Looked up anew on each use, so it shrinks as lanterns are opened.
    /// </summary>
    IEnumerable<UI_CasinoItem> Closed => resultItems.Where(static item => item.Node.Active && item.IsReadyToCollect);

    [Layout("UI/GuildRollResults")]
    static Node Build(UI_GuildRollResults s)
    {
        // One page of lanterns is enough, as Deal uses them again for each page. A lone prize gets
        // a bigger one.
        var count = Math.Min(s.Prizes.Count, PerPage);
        s.resultItems =
        [
            .. Enumerable
                .Range(0, count)
                .Select(_ => UI_CasinoItem.Build(UI_CasinoItem.Lantern, count == 1 ? 300 : 156, s.CollectMe).Off()),
        ];
        var content = Kit.Group(
            Kit.Part("rays_gold").Sized(1100, 1100).Faded(0.3f).Spinning(8).At(0, 30),
            Kit.Ribbon("dojo_results").Node.Parent!.At(0, 570),
            (s.pageLabel = Kit.Loud("", Token.Body)).At(0, 508),
            Kit.Group([.. s.resultItems.Select(static item => item.Node)]),
            (s.hint = Kit.Loud("dojo_tap_lanterns", Token.Body, 700)).At(0, -474),
            (s.next = Kit.Button("", s.Advance, width: 340, height: Token.ButtonPrompt)).Named("continue").At(0, -566)
        );
        return new Node("screen", Kit.Dim(0.86f, s.Advance), content.With(s.fader = new Widget()));
    }

    protected override void Setup() => StartRoutine(Deal());

    /// <summary>
    /// Deals the next page: hides the old lanterns, lets the new ones fly up 0.05 seconds apart,
    /// and waits for the last to land before the button works. A full page of 20 takes a second
    /// plus the flight.
    /// </summary>
    IEnumerator Deal()
    {
        isDealing = true;
        page++;
        var prizes = Prizes.Skip(page * PerPage).Take(PerPage).ToList();
        var rows = (prizes.Count + Columns - 1) / Columns;
        pageLabel.Text = Pages > 1 ? $"{page + 1}/{Pages}" : "";
        foreach (var item in resultItems)
            item.Node.Active = false;
        ShowButton();
        SoundManager.PlaySFX(SFX.HeroCollect);
        foreach (var (i, prize) in prizes.Index())
        {
            // The last row is centred by its own length. With 6 prizes there are 2 rows; prize 5
            // is second of 2 in the lower one, so x is (1 - 0.5) * 178 = 89 and y is -0.5 * 178 +
            // 30 = -59.
            var inRow = Math.Min(Columns, prizes.Count - i / Columns * Columns);
            var place = new Vector2(i % Columns - (inRow - 1) / 2f, (rows - 1) / 2f - i / Columns) * Cell + new Vector2(0, 30);
            resultItems[i].RevealTier(prize.Reward, prize.Tier, source, place);
            // Higher tiers each get their own sound; the plain ones sound just every second time.
            if (prize.Tier > 1 || i % 2 == 0)
                SoundManager.PlaySFX(prize.Tier > 1 ? SFX.SummonReveal : SFX.SummonPop);
            yield return Wait.RealSeconds(0.05f);
        }
        yield return Wait.RealSeconds(UI_CasinoItem.FlightSeconds);
        isDealing = false;
        ShowButton();
    }

    void ShowButton()
    {
        // Dealing counts as closed lanterns, so the button does not offer to continue before the
        // first one has landed.
        var hasClosed = isDealing || Closed.Any();
        hint.Node.Active = hasClosed;
        next.Say(hasClosed ? "dojo_open_all" : "btn_continue");
        next.Usable(!isDealing, hasClosed ? Style.Secondary : Style.Primary);
    }

    /// <summary>A legendary lantern opens alone, any other together with those of its tier.</summary>
    void CollectMe(UI_CasinoItem tapped) =>
        Open(tapped.Tier == UI_CasinoItem.Legendary ? [tapped] : [.. Closed.Where(item => item.Tier == tapped.Tier)]);

    /// <summary>
    /// Needs a finished list, not the Closed query itself, because opening lanterns changes what
    /// that query returns.
    /// </summary>
    void Open(List<UI_CasinoItem> items)
    {
        SoundManager.PlaySFX(SFX.StarUpdate);
        foreach (var (i, item) in items.Index())
            item.DisplayResult(i);
        ShowButton();
    }

    /// <summary>
    /// Both the button and a tap on the dark background come here. The first call opens what is
    /// still closed, lowest tier first; the next deals another page or, after the last, closes the
    /// popup. Calls during dealing or an animation are dropped, so a quick double tap cannot skip a
    /// reveal.
    /// </summary>
    void Advance()
    {
        if (isDealing || resultItems.Any(static item => item.IsAnimating))
            return;
        if (Closed.Any())
            Open([.. Closed.OrderBy(static item => item.Tier)]);
        else if (page + 1 < Pages)
            StartRoutine(Deal());
        else
            BackClicked();
    }

    /// <summary>
    /// Does not wait for lanterns that are still closed, unlike Advance.
    /// </summary>
    public override void BackClicked()
    {
        SoundManager.Flip();
        QuitPopup();
    }
}
