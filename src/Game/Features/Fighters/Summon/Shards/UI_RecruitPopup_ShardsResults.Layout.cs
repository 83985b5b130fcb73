using Game.Heroes;

namespace Game.Summon;

public sealed partial class UI_RecruitPopup_ShardsResults
{
    const int Columns = 3;

    UI_RecruitPopup popup = null!;
    UI_RecruitPopup_Navi _navi = null!;
    Widget fader = null!;
    Label continueLabel = null!;
    HeroWidget heroWidget = null!;

    internal static UI_RecruitPopup_ShardsResults Build(UI_RecruitPopup popup, UI_RecruitPopup_Navi navi)
    {
        var s = new UI_RecruitPopup_ShardsResults
        {
            popup = popup,
            _navi = navi,
            fader = new Widget(),
        };
        s.continueLabel = Kit.Loud("summon_continue", Token.Heading).At(0, 66);
        s.heroWidget = SummonedCard();
        return new Node(
            "results",
            Kit.Dim(0.72f),
            Rays(),
            new Node("cards", s.heroWidget),
            new Node("edge", s.continueLabel).With(new Anchor(Edge.Bottom))
        )
            .With(s.fader)
            .Add(s);
    }

    static Sprite Rays()
    {
        var rays = Kit.Part("rays").Sized(1900, 1900).Tinted(Colour.Hex(0x5A6AFF, 0.22f)).Spinning(5);
        rays.Additive = true;
        return rays;
    }

    /// <summary>A card with the fighter's name below, how many there are, and whether it is new.</summary>
    internal static HeroWidget SummonedCard()
    {
        var card = Kit.HeroCard();
        card.isClickable = false;
        card.LevelLabel!.Node.Active = false;
        var (name, many) = (Kit.Loud("", Token.Caption, 190).At(0, -102), Kit.Loud("", Token.Title).At(44, -40));
        var glow = Kit.Part("soft").Sized(260, 320).Faded(0);
        glow.Additive = true;
        var parts = card.Node.Children[0];
        parts.Holding(glow, name, many, card.Noti = HeroWidgetSummonHelper.NewTag(82, 84));
        card.Node.Add(
            new HeroWidgetSupport
            {
                nameLabels = [name],
                bonusLabels = [many],
                Glow2 = glow,
            }
        );
        return card;
    }

    /// <summary>Rows of three, or of four when many come; the last row stands in the middle.</summary>
    void Arrange()
    {
        var columns = pageList.Count > 9 ? Columns + 1 : Columns;
        var rows = (pageList.Count + columns - 1) / columns;
        var (width, height, scale) = (columns > Columns ? 180f : 222f, columns > Columns ? 286f : 316f, columns > Columns ? 1.22f : 1.48f);
        for (var i = 0; i < pageList.Count; i++)
        {
            var inRow = i / columns == rows - 1 ? pageList.Count - (rows - 1) * columns : columns;
            var node = heroWidgetsBlue[i].Node;
            node.Position = new((i % columns - (inRow - 1) / 2f) * width, ((rows - 1) / 2f - i / columns) * height + 20);
            node.Children[0].Scale = new(scale);
        }
    }
}
