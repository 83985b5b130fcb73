namespace Game.Heroes;

public sealed partial class UI_HeroDetailsPopup_Hall
{
    Widget topFader = null!;
    Node skillMarksNode = null!;
    Sprite hall = null!,
        upperWall = null!,
        ribbon = null!,
        rankSprite = null!,
        rankNumber = null!,
        factionSymbol = null!,
        classIcon = null!,
        rankMark = null!,
        levelUpGlow = null!;
    Label nameLabel = null!,
        rankLabel = null!,
        factionLabel = null!,
        classLabel = null!;
    LargeFighter fighter = null!;
    ButtonHelper arrowLeft = null!,
        arrowRight = null!;
    ButtonHelper[] skillMarks = [];
    UI_HeroDetailsPopup_HardBoost hardBoosts = null!;

    /// <summary>The fighter on its podium.</summary>
    internal Node BuildPodium()
    {
        hall = Kit.Part("hero_hideout_red").Pivoted(0.5f, 1);
        // On high screens the hall moves down, and its mirror image continues the wall above it.
        upperWall = Kit.Part("hero_hideout_red").Pivoted(0.5f, 1).At(0, -4);
        upperWall.Node.Scale = new(1, -1);
        levelUpGlow = Kit.Part("burst").Sized(700, 700).At(0, 240).Off();
        levelUpGlow.Additive = true;
        fighter = Kit.LargeFighter(1.14f);
        var moved = new Node("swiped", levelUpGlow, fighter.Node);
        var stage = new Node("podium", moved)
            .At(0, -766)
            .With(
                new TouchArea { Size = new(560, 620), Pivot = new(0.5f, 0) },
                new UI_HeroDetailsPopup_TopDragger { Moved = moved, Tapped = fighter.Attack }
            );
        rankSprite = Kit.Part("hero_rank_0");
        rankNumber = Kit.Part("gm_plus_number_1");
        return new Node("stage", upperWall, hall, stage, new Node("rank", rankSprite, rankNumber.At(56, 0)).Scaled(2.3f).At(0, -808)).With(
            new Lowered()
        );
    }

    internal Node BuildTop(Node betterSkills)
    {
        ribbon = Kit.Plate("newui_hm_bg_Red", 400, 72).Holding(nameLabel = Kit.Loud("", Token.Title, 340).At(0, 3));
        factionSymbol = Kit.Part("hero_class_red").Named("faction");
        classIcon = Kit.Part("hero_actual_class_Tank");
        rankMark = Kit.Part("rank_bronze");
        rankLabel = Kit.Loud("", Token.Caption);
        rankLabel.Overflow = Overflow.Wrap;
        rankLabel.Sized(110, 54).LineStep = 22;
        hardBoosts = UI_HeroDetailsPopup_HardBoost.Build(100);
        skillMarks = [.. Enumerable.Range(0, 4).Select(i => BuildSkillMark(() => screen.OnSkillMarkClicked(i)))];
        return new Node(
            "who",
            ribbon.At(0, -62),
            new Node(
                "sides",
                new Node(
                    "left banner",
                    factionSymbol.At(0, -206),
                    (factionLabel = Kit.Loud("", Token.Caption, 100)).At(0, -250),
                    classIcon.At(0, -316),
                    (classLabel = Kit.Loud("", Token.Caption, 110)).At(0, -360),
                    rankMark.At(0, -426),
                    rankLabel.At(0, -480)
                ).At(-309, 0),
                new Node(
                    "right banner",
                    hardBoosts.At(0, -190),
                    skillMarksNode = new Node("skill marks", [.. skillMarks.Select((mark, i) => mark.At(0, -204 - i * 98).Node)])
                ).At(309, 0),
                (arrowLeft = Kit.Key("arrow_left", () => OnArrowClicked(false))).Named("previous").At(-327, -640),
                (arrowRight = Kit.Key("arrow_right", () => OnArrowClicked(true))).Named("next").At(327, -640)
            ).With(new Lowered()),
            betterSkills
        ).With(topFader = new Widget(), this);
    }

    /// <summary>A skill at a glance: its picture, and its level or when it opens.</summary>
    static ButtonHelper BuildSkillMark(Action clicked)
    {
        var mark = Kit.Bare(Kit.Part("skill_locked_bg").Fit(78, 78), 96, 96, clicked).Named("skill mark");
        mark.Icon = Kit.Part("lock_mini");
        mark.Text = Kit.Loud("", Token.Caption, 100).At(0, -36);
        mark.Face.Holding(mark.Icon, mark.Text);
        return mark;
    }

    /// <summary>On high screens the hall moves down and keeps its size: a larger one would have its banners cut by the edges.</summary>
    sealed class Lowered : Component
    {
        void Fit() => Node.Y = -0.66f * (ScreenX.Height - ScreenX.MinHeight);

        protected override void OnEnable()
        {
            Fit();
            ScreenX.Resized += Fit;
        }

        protected override void OnDisable() => ScreenX.Resized -= Fit;
    }
}
