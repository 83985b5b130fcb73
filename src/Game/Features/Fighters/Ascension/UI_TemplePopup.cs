/*
 * Shows one faction's Elite heroes in a hall that scrolls sideways, with its ascension count, a
 * bar towards the next perk and a row of perk medals. Build creates the fixed widgets, Setup picks
 * the faction, and RefreshAllVisuals then fills everything from currentFilter. A filter click
 * changes that field and runs the same refresh, as does the callback given to the candle shop.
 * Hero tiles are pooled and placed by UpdateHeroes, and OnHallMoved decides which of their figures
 * are switched on.
 */
using Game.Bag;
using Game.Heroes;
using Game.Store;

namespace Game.Ascension;

/// <summary>A hall with the Elite fighters of a faction, whose ascensions count for its three perks.</summary>
public sealed class UI_TemplePopup : PopupHelper
{
    const float HallHeight = 846;

    /// <summary>The lanterns hang farther back than the fighters stand.</summary>
    const float Parallax = 0.3f;

    /// <summary>
    /// Grows to the largest number of heroes shown so far. Tiles beyond the current number are made
    /// inactive and reused later, not removed.
    /// </summary>
    readonly List<UI_TemplePopup_Hero> heroWidgets = [];
    UI_TemplePopup_Perk[] perkWidgets = [];
    FactionFilter filter = null!;
    ScrollView hall = null!;
    Node elites = null!,
        lanterns = null!,
        nobody = null!;
    Sprite counterIcon = null!;
    Label counter = null!,
        nextLabel = null!;
    Bar next = null!;

    /// <summary>Purple stands for Purple and White.</summary>
    ColorType currentFilter = ColorType.Red;

    /// <param name="pass">The faction to show.</param>
    [Screen(ScreenState.Temple)]
    static void Launch(object? pass) =>
        Screens.Open<UI_TemplePopup>(s =>
            s.currentFilter = pass is ColorType faction ? (faction == ColorType.White ? ColorType.Purple : faction) : ColorType.Red
        );

    [Layout("Popups/TemplePopup")]
    static Node Build(UI_TemplePopup s)
    {
        // The middle medal is centred: places 0, 1 and 2 land at -232, 0 and 232.
        s.perkWidgets =
        [
            .. Enumerable
                .Range(0, TempleRules.PerkCount)
                .Select(i => UI_TemplePopup_Perk.Build(() => s.LaunchPerkScreen(i)).At((i - 1) * 232, 0)),
        ];
        s.filter = Kit.FactionFilter(s.FilterClicked, 96);
        s.filter.Buttons[^1].Off();
        // Purple also covers White here, so its button gets the joint sign in place of its own.
        s.filter.Buttons[(int)ColorType.Purple].Icon!.Show(Kit.Atlas, SignOf(ColorType.Purple), 48);
        return Kit.StageScreen(
            s,
            new Page(AscensionKit.Temple, "temple_title")
            {
                Help = static () => Screens.Open<UI_InfoScreen>(),
                Balances = [Kit.Balance(Currency.Candles, () => Shops.Open(Currency.Candles, s.RefreshAllVisuals))],
            },
            s.BuildHall(),
            HallHeight,
            s.filter,
            Kit.Across(
                    Token.S16,
                    s.counterIcon = Kit.Icon(Kit.Atlas, SignOf(ColorType.Red), 56),
                    s.counter = Kit.Loud("", Token.Heading, 230).Named("ascensions"),
                    Kit.Down(Token.S4, s.nextLabel = Kit.Loud("", Token.Body, 340), s.next = Kit.Bar(340, height: 22))
                )
                .On("well", Kit.PageWidth)
                .Plate!.Explained("ascensions_tooltip", s.counterIcon)
                .Named("progress"),
            Kit.Well(Kit.PageWidth, 252).Named("perks").Holding([.. s.perkWidgets.Select(static perk => perk.Node)])
        );
    }

    /// <summary>
    /// The elites node is shifted left by half a screen, so a tile's X counts from the left edge of
    /// the window. OnHallMoved relies on this when it compares X with the scroll offset.
    /// </summary>
    Node BuildHall()
    {
        hall = new ScrollView(sideways: true) { Moved = OnHallMoved };
        var window = new Panel
        {
            Size = new(ScreenX.Width, UI_TemplePopup_Hero.Height),
            Pivot = new(0.5f, 0),
            Clips = true,
        };
        return new Node(
            "stage",
            lanterns = new Node("lanterns", [.. Enumerable.Range(0, 12).Select(Lantern)]),
            new Node("hall", elites = new Node("elites").At(-ScreenX.Width / 2, 0)).With(window, hall),
            nobody = Kit.Plate("well", 540, 120).Holding(Kit.Paragraph("temple_nobody", 480, 90, Token.Heading).Light()).At(0, 330)
        );
    }

    /// <summary>
    /// Lanterns stand 210 apart from -330, so the twelfth is at 1980. The remainder by three hangs
    /// them at 900, 854 and 808 in turn.
    /// </summary>
    static Node Lantern(int place) =>
        new Node(
            "lantern",
            Kit.Part("fade_up").Sized(4, 200).Pivoted(0.5f, 1).Tinted(Token.Gold),
            Kit.Part("lantern").Scaled(1.1f).At(0, -230)
        )
            .At(place * 210 - 330, 900 - place % 3 * 46)
            .With(new Sway(3));

    void OnHallMoved()
    {
        // Scrolling by 100 moves the lanterns by -30, which makes them look more distant.
        lanterns.X = -Parallax * hall.Offset;
        // A tile is in view while its centre is closer to the window's centre than half of both
        // widths together. The extra 60 switches it on shortly before it enters: with a screen
        // 1080 wide the limit is 662 + 60 = 722.
        foreach (var tile in heroWidgets)
            tile.Show(MathF.Abs(tile.Node.X - hall.Offset - ScreenX.Width / 2) < (ScreenX.Width + UI_TemplePopup_Hero.Width) / 2 + 60);
    }

    internal static string SignOf(ColorType faction) =>
        StringX.IsPurpleOrWhite(faction) ? "hero_class_purple_and_white" : "hero_class_" + faction.ToString().ToLowerInvariant();

    protected override void Setup()
    {
        // Kept in a local because it is needed twice: to collect the candles before the refresh,
        // so that the hall counts them, and to open the confirmation after it.
        var isFirstVisit = TempleData.IsTempleFirstRewardReady;
        if (isFirstVisit)
            Promotions.CollectFirstCandles(); // they may be all that an Elite lacked
        filter.Show(currentFilter);
        RefreshAllVisuals();
        if (isFirstVisit)
            Screens.Open<UI_LaunchConfirmation>(layout: "CandlesConfirmation");
    }

    public override void BackClicked() => LeaveTo(ScreenState.Ascend);

    void FilterClicked(ColorType faction)
    {
        // A click on the current faction changes nothing, so the scroll position is kept.
        if (faction == currentFilter)
            return;
        SoundManager.Tick();
        filter.Show(currentFilter = faction, faction);
        // Reset comes before the refresh, because the refresh ends in OnHallMoved, which reads the
        // offset.
        hall.Reset();
        RefreshAllVisuals();
    }

    void RefreshAllVisuals()
    {
        var unlocks = TempleData.GetPerkUnlocks(currentFilter);
        counterIcon.Show(Kit.Atlas, SignOf(currentFilter), 56);
        counter.Text = LanguageManager.Get("temple_ascensions", unlocks).WithNumbersIn(Token.Gold);
        nextLabel.Text = TempleData.GetNextPerkString(currentFilter) ?? LanguageManager.Get("temple_all_perks");
        // The bar measures the whole count against the next requirement, not the part since the
        // last perk: 3 of 12 fills a quarter. It is full when no perk is left to reach.
        next.Run(TempleRules.GetNextPerk(unlocks, currentFilter == ColorType.Purple) is { } goal ? (float)unlocks / goal.Requirement : 1);
        for (var i = 0; i < perkWidgets.Length; i++)
            perkWidgets[i].Init(i, currentFilter);
        Motion.Follow([.. perkWidgets.Select(static perk => perk.Node)]);
        // GetBestElites sorts before it drops repeated names, so the copy kept of each hero is the
        // one sorted first.
        UpdateHeroes(GetBestElites());
    }

    void UpdateHeroes(List<HeroData> heroes)
    {
        while (heroWidgets.Count < heroes.Count)
        {
            heroWidgets.Add(UI_TemplePopup_Hero.Build());
            elites.Add(heroWidgets[^1]);
        }
        // A short row is centred and a long one starts at the small margin. Two heroes on a screen
        // 1080 wide leave a margin of 296, with tile centres at 418 and 662.
        var margin = Math.Max(Token.S16, (ScreenX.Width - heroes.Count * UI_TemplePopup_Hero.Width) / 2);
        // The condition assigns Active and then tests it, so heroes[i] is read only for tiles that
        // have a hero.
        foreach (var (i, tile) in heroWidgets.Index())
            if (tile.Node.Active = i < heroes.Count)
                tile.At(margin + (i + 0.5f) * UI_TemplePopup_Hero.Width, 0).Init(heroes[i]);
        nobody.Active = heroes.Count == 0;
        // Tiles may have moved or changed without a scroll, so their visibility is worked out
        // again.
        OnHallMoved();
    }

    /// <summary>The furthest copy of each Elite of the faction.</summary>
    List<HeroData> GetBestElites() =>
        [
            .. Inventory
                .Heroes.Where(hero => hero.IsElite && hero.IsFactionGucci(currentFilter))
                .OrderByDescending(static hero => (hero.RankScore, hero.Progress.Level))
                .ThenByDescending(static hero =>
                    (hero._raw._displayTiersRaw.LastOrDefault(), hero._raw._tier_priorities.LastOrDefault(), hero.HeroIndex)
                )
                .DistinctBy(static hero => hero.Name),
        ];

    void LaunchPerkScreen(int index)
    {
        SoundManager.Click(false);
        // The perk screen takes its faction and index from here and looks up the rest itself.
        Screens.Open<UI_TemplePopup_PerkScreen>(s => (s.Faction, s.Index) = (currentFilter, index));
    }
}
