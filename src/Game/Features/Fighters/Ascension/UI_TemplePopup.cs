using Game.Bag;
using Game.Heroes;
using Game.Store;

namespace Game.Ascension;

/// <summary>A faction's three perks, the way to the next one, and the Elite fighters whose ascensions count for it.</summary>
public sealed class UI_TemplePopup : PopupHelper
{
    UI_TemplePopup_Perk[] perkWidgets = [];
    FactionFilter filter = null!;
    Listing<HeroWidget> grid = null!;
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
        s.perkWidgets =
        [
            .. Enumerable
                .Range(0, TempleRules.PerkCount)
                .Select(i => UI_TemplePopup_Perk.Build(() => s.LaunchPerkScreen(i)).At((i - 1) * 232, i == 1 ? 224 : 190)),
        ];
        s.filter = Kit.FactionFilter(s.FilterClicked, 96);
        s.filter.Buttons[^1].Off();
        s.filter.Buttons[(int)ColorType.Purple].Icon!.Show(Kit.Atlas, SignOf(ColorType.Purple), 48);
        return Kit.StageScreen(
            s,
            new Page(AscensionKit.Temple, "temple_title")
            {
                Help = static () => Screens.Open<UI_InfoScreen>(),
                Balances = [Kit.Balance(Currency.Candles, static () => Shops.Open(Currency.Candles))],
            },
            new Node("perks", [.. s.perkWidgets.Select(static perk => perk.Node)]),
            560,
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
            s.grid = Kit.ListOf(AscensionKit.Card(1.2f, named: true)).WhenEmpty("temple_nobody").Named("elites")
        );
    }

    internal static string SignOf(ColorType faction) =>
        StringX.IsPurpleOrWhite(faction) ? "hero_class_purple_and_white" : "hero_class_" + faction.ToString().ToLowerInvariant();

    protected override void Setup()
    {
        filter.Show(currentFilter);
        RefreshAllVisuals();
        if (!TempleData.IsTempleFirstRewardReady)
            return;
        Promotions.CollectFirstCandles();
        Screens.Open<UI_LaunchConfirmation>(layout: "CandlesConfirmation");
    }

    public override void BackClicked() => LeaveTo(ScreenState.Ascend);

    void FilterClicked(ColorType faction)
    {
        if (faction == currentFilter)
            return;
        SoundManager.Tick();
        filter.Show(currentFilter = faction, faction);
        grid.Rewind();
        RefreshAllVisuals();
    }

    void RefreshAllVisuals()
    {
        var unlocks = TempleData.GetPerkUnlocks(currentFilter);
        counterIcon.Show(Kit.Atlas, SignOf(currentFilter), 56);
        counter.Text = LanguageManager.Get("temple_ascensions", unlocks).WithNumbersIn(Token.Gold);
        nextLabel.Text = TempleData.GetNextPerkString(currentFilter) ?? LanguageManager.Get("temple_all_perks");
        next.Run(TempleRules.GetNextPerk(unlocks, currentFilter == ColorType.Purple) is { } goal ? (float)unlocks / goal.Requirement : 1);
        for (var i = 0; i < perkWidgets.Length; i++)
            perkWidgets[i].Init(i, currentFilter);
        Motion.Follow([.. perkWidgets.Select(static perk => perk.Node)]);
        grid.Show(
            GetBestElites(),
            static (card, hero) =>
            {
                card.Show(hero, grey: !hero.IsGrandMasterIV, ready: hero.IsGrandMasterIV && hero.IsReadyToPromote());
                card.ShowSummonNames();
            }
        );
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

    [TappedCard(ScreenState.Temple)]
    static void OnHeroClicked(HeroWidget card)
    {
        card.HighlightMe(0.2f);
        if (card.data is not { IsGrandMasterIV: true } hero)
            Core.Refuse(LanguageManager.Get("hero_ascension_req"));
        else if (hero.IsRankMaxedOut)
            Core.Refuse(LanguageManager.Get("hero_ascension_max"));
        else
            Screens.Find<UI_TemplePopup>()?.LeaveTo(ScreenState.Ascend, hero);
    }

    void LaunchPerkScreen(int index)
    {
        SoundManager.Click(false);
        Screens.Open<UI_TemplePopup_PerkScreen>(s => (s.Faction, s.Index) = (currentFilter, index));
    }
}
