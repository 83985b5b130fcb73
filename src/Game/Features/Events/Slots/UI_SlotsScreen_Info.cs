namespace Game.Slots;

/// <summary>What the machine pays: points by stars, and gems with their odds.</summary>
public sealed class UI_SlotsScreen_Info : PopupHelper
{
    const float CardWidth = 284,
        PageHeight = 560;

    /// <summary>An example of each result, row by row: 1 is a pair's tile, 2 a line's.</summary>
    static readonly string[] examples =
    [
        "000000000",
        "000110000",
        "110110000",
        "110110110",
        "000222000",
        "110222000",
        "110222110",
        "000222222",
        "110222222",
        "222222222",
    ];

    readonly List<UI_SlotsScreen_Widget> symbols = [];
    Node[] pages = [];

    [Layout("UI/SlotsScreen_Info")]
    static Node Build(UI_SlotsScreen_Info s)
    {
        s.pages =
        [
            Kit.Group([
                .. Enumerable
                    .Range(0, 8)
                    .Select(i => s.PointsCard(i % 4, isTriple: i >= 4).At((i / 4 - 0.5f) * 296, (1.5f - i % 4) * 140).Node),
            ]),
            Kit.Group([.. examples.Select(static (_, i) => PayoutCard(i).At((i / 5 - 0.5f) * 296, (2 - i % 5) * 112).Node)]).Off(),
        ];
        return Kit.Dialog(
            s,
            UI_SlotsScreen.Look,
            "summon_odds",
            Kit.Tabs(Kit.DialogWidth, s.SwitchTab, new("slots_points"), new("slots_gems_tab")),
            new Node("pages", [.. s.pages]).With(new Widget { Size = new(Kit.DialogWidth, PageHeight) })
        );
    }

    protected override void Setup() => StartRoutine(ShowFactions());

    /// <summary>Every faction pays the same: the cards show them all in turn.</summary>
    IEnumerator ShowFactions()
    {
        for (var faction = 0; ; faction = (faction + 1) % SlotsRules.Factions)
        {
            foreach (var (i, symbol) in symbols.Index())
            {
                symbol.FadeIn(faction, i % 4);
                yield return Wait.Seconds(0.05f);
            }
            yield return Wait.Seconds(3.5f);
        }
    }

    Sprite PointsCard(int stars, bool isTriple)
    {
        var symbol = UI_SlotsScreen_Widget.Build(76);
        symbol.Show(0, stars);
        symbols.Add(symbol);
        return Kit.Card(CardWidth, 130)
            .Holding(
                symbol.At(-80, 12),
                Kit.Heading(isTriple ? "slots_odds_line" : "slots_odds_pair", Token.Body, 150).At(52, 30),
                Kit.Icon(Kit.Atlas, UI_SlotsScreen.PointsIcon, 48).At(16, -18),
                Kit.Loud(Kit.Amount(SlotsRules.PointsOf(TuningDB.Table, stars, isTriple)), Token.Title, 80).Golden().At(80, -18)
            );
    }

    static Sprite PayoutCard(int result)
    {
        var card = Kit.Card(CardWidth, 104)
            .Holding(
                Kit.Icon(Kit.Atlas, ItemDrop.LookOf(Currency.Gems).picture, 40).At(-4, 20),
                Kit.Loud(Kit.Amount(SlotsRules.GemsOf(TuningDB.Table, result)), Token.Heading, 104).Left().At(22, 20),
                Kit.Text((SlotsRules.Odds[result] / 100m).ToString("0.##", Core.Numerals) + "%", Token.Body, 140).Left().At(-20, -22)
            );
        foreach (var (i, mark) in examples[result].Index())
        {
            var colour = mark switch
            {
                '2' => UI_SlotsScreen_Spinner.LineColour,
                '1' => UI_SlotsScreen_Spinner.PairColour,
                _ => Token.Ink.WithAlpha(0.15f),
            };
            card.Holding(Kit.Part("white_circle").Sized(24, 24).Tinted(colour).At(-110 + i % 3 * 27, 29 - i / 3 * 27));
        }
        return card;
    }

    void SwitchTab(int tab)
    {
        foreach (var (i, page) in pages.Index())
            page.Active = i == tab;
        Motion.Follow(pages[tab].Children);
    }
}
