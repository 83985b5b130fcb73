/*
 * Builds the node tree of the screen once and keeps the parts that change in fields, which the
 * other methods of the class then fill. Build joins the stage, the top and the bottom; BuildBottom
 * in turn puts the training, skills and gear pages side by side in a pager. Texts and pictures
 * given here are mostly placeholders until UpdateHeroStats, SetupSkills and UpdateCurrencies have
 * run. Several controls share one spot and rely on the refresh to show one of them at a time.
 * Arrays are matched by index, so their order and length must stay in step with MainStats,
 * StatNames and the four skills.
 */
namespace Game.Heroes;

public sealed partial class UI_HeroDetailsPopup
{
    /// <summary>From the lower edge of the screen to the top of the panel with the pages.</summary>
    const float PanelTop = 466;

    /// <summary>
    /// The alpha of overall hides the whole screen while another lies over it; topFader covers just
    /// the banners, arrows and ribbon.
    /// </summary>
    Widget overall = null!,
        topFader = null!;
    FighterBackdrop backdrop = null!;
    Node top = null!,
        bottom = null!,
        purse = null!,
        maxNode = null!;
    Sprite hall = null!,
        ribbon = null!,
        rankSprite = null!,
        rankNumber = null!,
        factionSymbol = null!,
        classIcon = null!,
        rankMark = null!,
        levelUpGlow = null!,
        costStrip = null!;
    Label nameLabel = null!,
        rankLabel = null!,
        factionLabel = null!,
        classLabel = null!,
        levelLabel = null!,
        powerLabel = null!,
        maxHint = null!;
    LargeFighter fighter = null!;
    PushButton arrowLeft = null!,
        arrowRight = null!,
        levelUpButton = null!,
        autoLevelUpButton = null!,
        resetButton = null!,
        levelCapButton = null!,
        heroLevelButton = null!;
    Pill goldPill = null!,
        oozePill = null!,
        silverPill = null!;
    Pager pager = null!;
    UI_TabHelper tabs = null!,
        abilityTabs = null!;
    UI_HeroDetailsStatWidget[] statWidgets = [];
    UI_SkillWidget[] skillWidgets = [];
    PushButton[] skillMarks = [];
    Node skillMarksNode = null!;
    UI_SkillWidget_LevelUp[] evolveWidgets = [];
    UI_HeroDetailsPopup_HardBoost hardBoosts = null!;
    ItemDrop[] costs = [];
    /// <summary>
    /// Filled by BuildStats in the order of StatNames; UpdateAdvancedStats reads it by the same
    /// index.
    /// </summary>
    readonly List<Label> advancedValues = [];

    [Layout("Popups/HeroDetailsPopup")]
    static Node Build(UI_HeroDetailsPopup s)
    {
        s.top = BuildTop(s);
        s.bottom = BuildBottom(s);
        s._bottomAnchor = new Node("way back", Kit.BackKey().At(-327, 0));
        return new Node(
            "fighter details",
            (s.backdrop = Kit.FighterBackdrop()).Node,
            new Node("hall", BuildStage(s)).With(new Anchor(Edge.Top)),
            new Node("top", s.top).With(new Anchor(Edge.Top)),
            new Node("bottom", s.bottom).With(new Anchor(Edge.Bottom)),
            new Node("back", s._bottomAnchor).With(new Anchor(Edge.Top, -62))
        ).With(s.overall = new Panel { Size = Display.Size });
    }

    /// <summary>The fighter on its podium. The hall is painted for the lowest screen and grows with it.</summary>
    static Node BuildStage(UI_HeroDetailsPopup s)
    {
        s.hall = Kit.Part("hero_hideout_red").Pivoted(0.5f, 1);
        s.levelUpGlow = Kit.Part("burst").Sized(700, 700).At(0, 240).Off();
        s.levelUpGlow.Additive = true;
        s.fighter = Kit.LargeFighter(1.14f);
        // The glow and the fighter hang on a node of their own, which the dragger is given as
        // Moved, while the touch area stays on the podium.
        var moved = new Node("swiped", s.levelUpGlow, s.fighter.Node);
        var stage = new Node("podium", moved)
            .At(0, -766)
            .With(
                new TouchArea { Size = new(560, 620), Pivot = new(0.5f, 0) },
                new UI_HeroDetailsPopup_TopDragger { Moved = moved, Tapped = s.HeroClicked }
            );
        s.rankSprite = Kit.Part("hero_rank_0");
        s.rankNumber = Kit.Part("gm_plus_number_1");
        return new Node("stage", s.hall, stage, new Node("rank", s.rankSprite, s.rankNumber.At(56, 0)).Scaled(2.3f).At(0, -808)).With(
            new Scenery()
        );
    }

    static Node BuildTop(UI_HeroDetailsPopup s)
    {
        s.ribbon = Kit.Plate("newui_hm_bg_Red", 400, 72).Holding(s.nameLabel = Kit.Loud("", Token.Title, 340).At(0, 3));
        s.factionSymbol = Kit.Part("hero_class_red").Named("faction");
        s.classIcon = Kit.Part("hero_actual_class_Tank");
        s.rankMark = Kit.Part("rank_bronze");
        s.rankLabel = Kit.Loud("", Token.Caption);
        s.rankLabel.Overflow = Overflow.Wrap;
        // Two lines of 22 fit into the height of 54, as the rank name may wrap.
        s.rankLabel.Sized(110, 54).LineStep = 22;
        s.hardBoosts = UI_HeroDetailsPopup_HardBoost.Build(100);
        // Each mark captures its own i, which OnSkillMarkClicked uses as an index into
        // skillWidgets. Marks, skillWidgets and evolveWidgets are therefore four each.
        s.skillMarks = [.. Enumerable.Range(0, 4).Select(i => BuildSkillMark(() => s.OnSkillMarkClicked(i)))];
        // They all start at the same place; ShowEvolveSkillsFx spreads out those that are active.
        s.evolveWidgets = [.. Enumerable.Range(0, 4).Select(_ => UI_SkillWidget_LevelUp.Build())];
        return new Node(
            "who",
            s.ribbon.At(0, -62),
            new Node(
                "left banner",
                s.factionSymbol.At(0, -206),
                (s.factionLabel = Kit.Loud("", Token.Caption, 100)).At(0, -250),
                s.classIcon.At(0, -316),
                (s.classLabel = Kit.Loud("", Token.Caption, 100)).At(0, -360),
                s.rankMark.At(0, -426),
                s.rankLabel.At(0, -480)
            ).With(new OnBanner(-1)),
            new Node(
                "right banner",
                s.hardBoosts.At(0, -190),
                s.skillMarksNode = new Node("skill marks", [.. s.skillMarks.Select((mark, i) => mark.At(0, -204 - i * 98).Node)])
            ).With(new OnBanner(1)),
            (s.arrowLeft = Kit.Key("arrow_left", s.OnArrowClickedLeft)).Named("previous").At(-327, -640),
            (s.arrowRight = Kit.Key("arrow_right", s.OnArrowClickedRight)).Named("next").At(327, -640),
            new Node("better skills", [.. s.evolveWidgets.Select((widget, i) => widget.Flight.At(0, -300))])
        ).With(s.topFader = new Widget());
    }

    /// <summary>A skill at a glance: its picture, and its level or when it opens.</summary>
    static PushButton BuildSkillMark(Action clicked)
    {
        // Starts with the look of a locked skill; RefreshSkillMarks changes face, icon and text by
        // the skill's level.
        var mark = Kit.Bare(Kit.Part("skill_locked_bg").Fit(78, 78), 96, 96, clicked).Named("skill mark");
        mark.Icon = Kit.Part("lock_mini");
        mark.Text = Kit.Loud("", Token.Caption, 100).At(0, -36);
        mark.Face.Holding(mark.Icon, mark.Text);
        return mark;
    }

    /// <summary>The hall grows on high screens, and its banners move outwards with it.</summary>
    sealed class OnBanner(int side) : Component
    {
        /// <summary>
        /// Side is -1 for left and 1 for right. At the lowest height the distance from the middle
        /// is 309; at 1.2 times that height it is 309 + 170 * 0.2 = 343.
        /// </summary>
        void Fit() => Node.X = side * (309 + 170 * (Display.Height / Display.MinHeight - 1));

        protected override void OnEnable()
        {
            // Fits at once, because a change of size while the banner was disabled was not heard.
            Fit();
            Display.Resized += Fit;
        }

        /// <summary>
        /// Without this the event would go on calling the disabled banner and keep it in memory.
        /// </summary>
        protected override void OnDisable() => Display.Resized -= Fit;
    }

    static Node BuildBottom(UI_HeroDetailsPopup s)
    {
        s.levelLabel = Kit.Tag("", 250);
        s.powerLabel = Kit.Tag("", 200);
        // The label sits on a plate, and it is the plate that gets placed below. The icon goes on
        // its left, and the text moves 16 to the right to make room.
        var power = s.powerLabel.Node.Parent!;
        power.Add(Kit.Part("battle_power_icon").At(-84, 2));
        s.powerLabel.Node.X = 16;

        // One page per screen width, in the order of the tabs below and of the constants
        // SkillsPage and GearPage. This must run before the return below, since BuildTraining
        // creates the statWidgets whose rising numbers are placed there.
        var pages = new Node(
            "pages",
            BuildTraining(s).At(0, 0),
            BuildSkills(s).At(Display.Width, 0),
            BuildGear(s).At(2 * Display.Width, 0)
        );
        // The middle of the panel, which reaches from 98 to 466: (466 + 98) / 2 = 282. With 336 of
        // its 368 in height, the pager leaves 16 free above and below.
        s.pager = new Node("pager", pages)
            .At(0, (PanelTop + 98) / 2)
            .With(new Panel { Size = new(700, 336), Clips = true })
            .Add(new Pager { Centred = s.PageTurned });
        s.tabs = Kit.Tabs(718, s.TabClicked, new("fighter_training"), new("fighter_abilities"), new("bag_dragons"));
        var panel = Kit.Night(734, PanelTop - 98).Pivoted(0.5f, 0);
        panel.Node.Add(new Button());
        // The rising numbers hang here and not in their boxes, because they stand at PanelTop + 40
        // and the pager would clip them. Their x uses the formula of the boxes, -258, -86, 86 and
        // 258, so each stays above its own.
        return new Node(
            "what",
            panel.At(0, 98),
            s.pager.Node,
            s.levelLabel.Node.Parent!.At(-170, PanelTop - 2),
            power.At(190, PanelTop - 2),
            s.tabs.At(0, 50),
            new Node(
                "gains",
                [.. s.statWidgets.Select((widget, i) => new Node("gain", widget.Rising.Node).At((i - 1.5f) * 172, PanelTop + 40))]
            )
        );
    }

    static Node BuildTraining(UI_HeroDetailsPopup s)
    {
        // One box for each entry of MainStats, in that order; UpdateHeroStats fills them by index.
        s.statWidgets = [.. MainStats.Select(UI_HeroDetailsStatWidget.Build)];
        // Gold and ooze get no place here, as UpdateCurrencies moves them depending on whether
        // silver is shown.
        s.purse = new Node(
            "purse",
            (s.goldPill = Kit.Pill(Kit.Atlas, "new_coin_small", 262, s.OnGoldClicked)).Named("gold"),
            (s.oozePill = Kit.Pill(Kit.Atlas, "ooze_ball_small", 202, s.OnOozeClicked)).Named("ooze"),
            (s.silverPill = Kit.Pill(Kit.Atlas, "plat_coin_small", 202, s.OnSilverClicked)).Named("silver").At(243, 0)
        );

        s.levelUpButton = Kit.Button("btn_levelup", s.LevelUpClicked, Style.Primary, 460, Token.ButtonBig).Named("level up");
        // Pressing starts the repeating and releasing stops it; LevelUpClicked then drops the tap
        // that ends a long press.
        s.levelUpButton.Pressed = s.LevelUpPressed;
        s.levelUpButton.Released = s.LevelUpUnpressed;
        s.levelUpButton.Text!.Node.Y = 24;
        // In the order gold, silver, ooze, which UpdateCosts relies on.
        s.costs = [.. Enumerable.Range(0, 3).Select(_ => Kit.Cost())];
        // The width is only a start; UpdateCosts fits it to the costs that are shown.
        s.costStrip = Kit.Plate("strip", 160, 40).Holding([.. s.costs.Select(cost => cost.Node)]);
        s.levelUpButton.Face.Holding(s.costStrip.At(0, -26));

        s.autoLevelUpButton = Kit.Button("btn_auto_levelup", s.OnAutoLevelUpClicked, Style.Secondary, 190, Token.ButtonBig)
            .Named("all levels");
        s.resetButton = Kit.Button("btn_reset", s.OnHeroResetClicked, Style.Night, 190, Token.ButtonBig).Named("reset");
        s.levelCapButton = Kit.Button("maxlevel_title", s.OnLevelCapClicked, Style.Purple, 260).Named("raise limit");
        s.heroLevelButton = Kit.Key("trophy_icon_small_None", s.OnHeroLevelClicked).Named("level ranking");
        // The hint and the cap button overlap. RefreshLevelControls shows the hint until the
        // ascension is maxed and the button from then on.
        s.maxNode = new Node(
            "highest level",
            Kit.Loud("heroes_levelmaxed", Token.Title, 420).Golden(),
            (s.maxHint = Kit.Text("heroes_promote_for_levels", Token.Body, 420).Light().Soft()).At(0, -40),
            s.levelCapButton.At(0, -44),
            s.heroLevelButton.At(180, -10)
        );

        // Two pairs share a place: the level button with maxNode, and the button for all levels
        // with the reset. The first needs level 1 and the second a higher level, so they never
        // appear together.
        return new Node(
            "training",
            new Node("stats", [.. s.statWidgets.Select((widget, i) => widget.At((i - 1.5f) * 172, 0).Node)]).At(0, 106),
            s.purse.At(0, 26),
            s.levelUpButton.At(112, -82),
            s.maxNode.At(112, -70),
            s.autoLevelUpButton.At(-238, -82),
            s.resetButton.At(-238, -82)
        ).With(new Widget { Size = new(700, 336) });
    }

    static Node BuildSkills(UI_HeroDetailsPopup s)
    {
        // One set of arrows, title, text and fader is handed to all four skill widgets, so there
        // is a single description that shows the selected skill. SetupSkills has to select one, or
        // the words of the previous fighter would remain.
        var (arrows, fader) = (UI_SkillWidgetArrows.Build(), new Widget());
        var title = Kit.Heading("", Token.Heading, 400).Left();
        var text = Kit.Paragraph("", 400, 0, 22).Pivoted(0.5f, 1).At(0, 84);
        text.Align = Align.Left;
        var view = Kit.List(420, 188, text.Node);
        s.skillWidgets =
        [
            .. Enumerable
                .Range(0, 4)
                .Select(_ =>
                    UI_SkillWidget.Build(
                        new UI_SkillWidget
                        {
                            arrowsWidget = arrows,
                            TitleLabel = title,
                            DescLabel = text,
                            TextFader = fader,
                            textPanel = view,
                        }
                    )
                ),
        ];

        // The skills form a grid of two by two: i = 0 is at (-286, 30), i = 1 at (-164, 30), i = 2
        // at (-286, -92) and i = 3 at (-164, -92).
        var skills = new Node(
            "skills",
            [
                .. s.skillWidgets.Select((widget, i) => widget.At(-286 + i % 2 * 122, 30 - i / 2 * 122).Node),
                Kit.Card(440, 236).At(122, -32).Holding(new Node("words", title.At(-200, 90), view.At(0, -20)).With(fader)),
                arrows.At(268, 122),
            ]
        ).With(new Widget());
        var stats = BuildStats(s).With(new Widget());
        // Skills and stats lie on the same spot. Each tab gets the widget of its page as fader, so
        // no click handler is needed.
        s.abilityTabs = Kit.Tabs(
            360,
            null,
            new("fighter_skills", Fader: skills.Get<Widget>()),
            new("fighter_stats", Fader: stats.Get<Widget>())
        );
        return new Node("abilities", s.abilityTabs.Scaled(0.8f).At(-200, 122), skills, stats).With(new Widget { Size = new(700, 336) });
    }

    static Node BuildStats(UI_HeroDetailsPopup s)
    {
        var all = new Node("all stats");
        for (var i = 0; i < StatNames.Count; i++)
        {
            // Two columns of five rows: i = 7 is in the right one, in its third row, at y = 60 - 2
            // * 46 = -32.
            var (x, y) = (i < 5 ? -172f : 172f, 60 - i % 5 * 46);
            var value = Kit.Loud("", Token.Body, 100).Right();
            s.advancedValues.Add(value);
            all.Add(
                Kit.Plate("glass", 332, 42)
                    .At(x, y)
                    .Holding(
                        Kit.Text(MivvoHelper.GetEnumName(StatNames[i], true), 22, 216).Light().Soft().Left().At(-154, 0),
                        value.At(152, 0)
                    )
            );
        }
        return all;
    }
}
