using Game.Heroes;

namespace Game.Ascension;

/// <summary>What "Promote All" is about to do, a row for each promotion. A tap leaves one out.</summary>
public sealed class UI_AscendAllSummary : PopupHelper
{
    readonly HashSet<Promotion> skipped = [];
    Listing<UI_AscendSummaryWidget> list = null!;
    ButtonHelper confirm = null!;

    public IReadOnlyList<Promotion> Pairs { get; set; } = [];
    public Action<IReadOnlyList<Promotion>> Confirmed { get; set; } = null!;

    [Layout("UI/AscendAllSummary")]
    static Node Build(UI_AscendAllSummary s) =>
        Kit.ClothDialog(
            s,
            AscensionKit.Hall,
            "promote_all",
            Kit.Prose(s.Pairs.Any(static pair => pair.CostsTeam) ? "promote_all_team_hint" : "promote_all_hint"),
            s.list = Kit.ListOf(UI_AscendSummaryWidget.Build(), Kit.DialogWidth, Math.Min(s.Pairs.Count * 176 + 16, 640)),
            Kit.Footer(
                Kit.Button("btn_cancel", s.BackClicked, Style.Secondary),
                s.confirm = Kit.Button("btn_promote", s.OnEasyConfirmClicked).Named("confirm")
            )
        );

    protected override void Setup()
    {
        skipped.UnionWith(Pairs.Where(static pair => pair.CostsTeam)); // the player may still tick them
        Refresh();
    }

    void Refresh()
    {
        list.Show(
            [.. Pairs.OrderByDescending(static pair => (pair.Hero.Progress.RankIndex, pair.Hero.Progress.Level, pair.Hero.Faction))],
            (row, pair) => row.Show(pair, !skipped.Contains(pair))
        );
        confirm.Say(LanguageManager.Get("promote_count", Pairs.Count - skipped.Count));
        confirm.Usable(skipped.Count < Pairs.Count);
    }

    internal void Toggle(Promotion pair)
    {
        var isIncluded = skipped.Remove(pair);
        if (!isIncluded)
            skipped.Add(pair);
        SoundManager.Click(isIncluded);
        Refresh();
    }

    void OnEasyConfirmClicked()
    {
        if (skipped.Count == Pairs.Count)
        {
            Core.Refuse(LanguageManager.Get("feedback_no_heroes"));
            return;
        }
        SoundManager.ClickPositive();
        QuitPopup();
        Confirmed([.. Pairs.Except(skipped)]);
    }
}

/// <summary>A fighter and its fodder, and what comes of them.</summary>
public sealed class UI_AscendSummaryWidget : Component
{
    HeroWidget[] fodderWidgets = [];
    HeroWidget finalWidget = null!;
    Sprite tick = null!;
    Promotion? pair;

    internal static UI_AscendSummaryWidget Build()
    {
        var row = new UI_AscendSummaryWidget
        {
            fodderWidgets = [.. Enumerable.Range(0, 3).Select(static i => AscensionKit.Card(0.66f, clickable: false).At(-228 + i * 92, 0))],
            finalWidget = AscensionKit.Card(0.8f, clickable: false).At(132, 0),
            tick = Kit.Icon(Kit.Atlas, "check", 56),
        };
        return Kit.Card(Kit.DialogWidth, 164)
            .Named("pair")
            .Holding([.. row.fodderWidgets.Select(static card => card.Node)])
            .Holding(AscensionKit.Arrow(52).At(38, 0), row.finalWidget, Kit.Plate("check_box", 64, 64).At(238, 0).Holding(row.tick))
            .Node.Add(row);
    }

    protected override void Awake() => PopupHelper.RegisterButton(this, OnSelectClicked, autoButton: false);

    internal void Show(Promotion shown, bool isOn)
    {
        pair = shown;
        HeroData[] heroes = [shown.Hero, .. shown.Fodder];
        for (var i = 0; i < fodderWidgets.Length; i++)
            if (fodderWidgets[i].Node.Active = i < heroes.Length)
                fodderWidgets[i].Show(heroes[i], grey: !isOn);
        finalWidget.Show(shown.Preview(), grey: !isOn);
        tick.Node.Active = isOn;
        Get<Sprite>()!.Colour = isOn ? Colour.White : Token.Spent;
    }

    void OnSelectClicked()
    {
        Node.GetAbove<UI_AscendAllSummary>()!.Toggle(pair!);
        Core.PunchMeSoft(tick.Node.Parent);
    }
}
