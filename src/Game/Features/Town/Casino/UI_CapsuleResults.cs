namespace Game.Casino;

/// <param name="Tier">From 0 (common) to 3 (legendary).</param>
public sealed record CapsulePrize(Reward Reward, int Tier);

/// <summary>The capsules of one pull fly up, a page at a time, and the player opens them. Their prizes are granted already.</summary>
public sealed class UI_CapsuleResults : PopupHelper
{
    const int Columns = 4,
        PerPage = 20;

    const float Cell = 178;

    static readonly Vector2 source = new(0, -760);

    UI_CasinoItem[] resultItems = [];
    Label hint = null!,
        pageLabel = null!;
    ButtonHelper next = null!;
    int page = -1;
    bool isDealing;

    Theme theme = Theme.Gifts;
    List<CapsulePrize> all = [];
    string wrappers = "",
        title = "",
        hintText = "";

    /// <param name="wrappers">As for <see cref="UI_CasinoItem.Build"/>.</param>
    public static void Show(Theme theme, List<CapsulePrize> prizes, string wrappers, string title, string hint, Action closed) =>
        Screens.Open<UI_CapsuleResults>(
            s => (s.theme, s.all, s.wrappers, s.title, s.hintText) = (theme, prizes, wrappers, title, hint),
            closed
        );

    public override bool HoldsPrompts => true;

    int Pages => (all.Count + PerPage - 1) / PerPage;
    IEnumerable<UI_CasinoItem> Closed => resultItems.Where(static item => item.Node.Active && item.IsReadyToCollect);

    [Layout("UI/CapsuleResults")]
    static Node Build(UI_CapsuleResults s)
    {
        var count = Math.Min(s.all.Count, PerPage);
        s.resultItems =
        [
            .. Enumerable.Range(0, count).Select(_ => UI_CasinoItem.Build(s.wrappers, count == 1 ? 300 : 156, s.CollectMe).Off()),
        ];
        var content = Kit.Group(
            Kit.Ribbon(s.title, s.theme).Node.Parent!.At(0, 570),
            (s.pageLabel = Kit.Loud("", Token.Body)).At(0, 508),
            Kit.Group([.. s.resultItems.Select(static item => item.Node)]),
            (s.hint = Kit.Loud(s.hintText, Token.Body, 700)).At(0, -474),
            (s.next = Kit.Button("", s.Advance, width: 340, height: Token.ButtonPrompt)).Named("continue").At(0, -566)
        );
        return new Node("screen", Kit.Fanfare(s.theme, 30, s.Advance), content.With(s.fader = new Widget()));
    }

    protected override void Setup() => StartRoutine(Deal());

    IEnumerator Deal()
    {
        isDealing = true;
        page++;
        var prizes = all.Skip(page * PerPage).Take(PerPage).ToList();
        var rows = (prizes.Count + Columns - 1) / Columns;
        pageLabel.Text = Pages > 1 ? $"{page + 1}/{Pages}" : "";
        foreach (var item in resultItems)
            item.Node.Active = false;
        ShowButton();
        SoundManager.PlaySFX(SFX.HeroCollect);
        foreach (var (i, prize) in prizes.Index())
        {
            var inRow = Math.Min(Columns, prizes.Count - i / Columns * Columns);
            var place = new Vector2(i % Columns - (inRow - 1) / 2f, (rows - 1) / 2f - i / Columns) * Cell + new Vector2(0, 30);
            resultItems[i].RevealTier(prize.Reward, prize.Tier, source, place);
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
        var hasClosed = isDealing || Closed.Any();
        hint.Node.Active = hasClosed;
        next.Say(hasClosed ? "dojo_open_all" : "btn_continue");
        next.Usable(!isDealing, hasClosed ? Style.Secondary : Style.Primary);
    }

    /// <summary>A legendary capsule opens alone, any other together with those of its tier.</summary>
    void CollectMe(UI_CasinoItem tapped) =>
        Open(tapped.Tier == UI_CasinoItem.Legendary ? [tapped] : [.. Closed.Where(item => item.Tier == tapped.Tier)]);

    void Open(List<UI_CasinoItem> items)
    {
        SoundManager.PlaySFX(SFX.StarUpdate);
        foreach (var (i, item) in items.Index())
            item.DisplayResult(i);
        ShowButton();
    }

    void Advance()
    {
        if (isDealing || resultItems.Any(static item => item.IsAnimating))
            return;
        if (Closed.Any())
        {
            Open([.. Closed.OrderBy(static item => item.Tier)]);
            HoldBackKey();
        }
        else if (page + 1 < Pages)
            StartRoutine(Deal());
        else
            BackClicked();
    }

    /// <summary>The key goes on, as a tap does, so that nothing stays unseen.</summary>
    protected internal override void OnBackKey() => Advance();

    public override void BackClicked()
    {
        SoundManager.Flip();
        QuitPopup();
    }
}
