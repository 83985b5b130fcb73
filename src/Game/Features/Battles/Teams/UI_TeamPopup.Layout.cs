using Game.Heroes;
using Game.Training;

namespace Game.Teams;

public sealed partial class UI_TeamPopup
{
    const float ListCard = 0.9f,
        CellWidth = 147,
        CellHeight = 192,
        ListWidth = 672,
        ListHeight = 350,
        SheetY = -273,
        SheetHeight = 452;

    /// <summary>Where the team itself stands when there is no list: by slot, the first three in front.</summary>
    static readonly (float X, float Y, float Scale)[] companyPlaces =
    [
        (-240, -28, 2.6f),
        (-30, -34, 2.6f),
        (186, -28, 2.6f),
        (-134, 78, 2.3f),
        (78, 78, 2.3f),
        (276, 78, 2.2f),
    ];

    readonly HeroWidget[] enemyCards = new HeroWidget[TeamSnap.deckmax];
    readonly Dictionary<ColorType, ButtonHelper> filterButtons = [];
    Node header = null!,
        enemiesNode = null!,
        companyNode = null!,
        companySheet = null!,
        filterNode = null!,
        shelf = null!,
        listNode = null!;
    Label? liftedLevel;
    Label enemyPower = null!,
        emptyLabel = null!;
    TeamSnap teamSnap = null!;
    Lineup company = null!;
    Rows<HeroWidget> rows = null!;
    Node[] listSlots = [];
    ButtonHelper fightButton = null!,
        autoKey = null!;
    UI_TeamPopup_Picker teamPicker = null!;
    UI_TeamPopup_Picker_Faction teamPickerFaction = null!;

    [Layout("Popups/TeamPopup")]
    static Node Build(UI_TeamPopup s)
    {
        var practice = UI_TeamPopup_MiniTraining.BuildKey(Plan);
        var lifted = new Node("lifted");
        var power = Kit.Loud("0", Token.Title, 220).Left().Golden().Named("power");
        s.teamSnap = TeamSnap.Build(lifted, power);
        s.fightButton = Kit.Button("btn_fight", s.ConfirmPressed, Style.Primary, 396, Token.ButtonBig).Named("fight");
        return Kit.Screen(
            s,
            Plan.Title.Length > 0 ? Plan.Title : "team_title",
            Plan.Backdrop,
            Plan.Look,
            s.header = new Node("header", s.enemiesNode = s.Enemies()).At(0, 453),
            (s.company = Lineup.Build(companyPlaces)).Node,
            s.companyNode = new Node(
                "company",
                s.companySheet = Sheet(SheetHeight).At(-8, 0),
                s.teamSnap.Node,
                RowName("team_front", "team_front_msg").At(-288, 94),
                RowName("team_back", "team_back_msg").At(-288, -94),
                Plan.Rules.LiftsHeroes ? LiftSign(out s.liftedLevel)?.At(-288, 2) : null,
                Kit.Down(
                        practice is null ? 116 : 54, // two of them stand beside the rows
                        s.autoKey = Kit.Key("team_auto_icon", s.OnAuto, "btn_auto").Named("auto"),
                        Kit.Key("team_signs_icon", OnSigns, "btn_signs").Named("signs"),
                        practice
                    )
                    .At(296, practice is null ? 0 : 20)
            ).At(0, 152),
            s.listNode = s.List().At(0, SheetY),
            Kit.Loud("team_power", Token.Body).Left().At(-334, -546).Node,
            Kit.Icon(Kit.Atlas, "battle_power_icon", 56).At(-306, -595).Node,
            power.At(-270, -596).Node,
            s.fightButton.At(156, -582),
            lifted,
            new Node(
                "choice of the team",
                (s.teamPicker = TeamPicker.Build<UI_TeamPopup_Picker>()).Node,
                (s.teamPickerFaction = TeamPicker.Build<UI_TeamPopup_Picker_Faction>()).Node
            )
                .At(327, 0)
                .With(new Anchor(Edge.Top, -62))
        );
    }

    /// <summary>The six whom the player will meet.</summary>
    Node Enemies()
    {
        var strip = Kit.Plate("glass", 726, 204)
            .Named("enemies")
            .Holding(
                Kit.Loud("team_enemies", Token.Body).Left().Tinted(Token.Bad).At(-343, 78),
                Kit.Icon(Kit.Atlas, "battle_power_icon", 36).At(232, 78),
                (enemyPower = Kit.Loud("0", Token.Body, 90).Right().Tinted(Token.Bad)).At(343, 78)
            );
        for (var i = 0; i < enemyCards.Length; i++)
        {
            enemyCards[i] = Kit.HeroCard();
            enemyCards[i].isClickable = false;
            strip.Node.Add(new Node("enemy", enemyCards[i]).Scaled(0.78f).At((i - 2.5f) * 117, -18));
        }
        return strip;
    }

    /// <summary>The blinking sign of modes that lift all fighters to the common level. A tap explains it. Null while it lifts nobody.</summary>
    /// <param name="level">Write it anew when a fighter may have been trained.</param>
    public static Node? LiftSign(out Label? level)
    {
        level = null;
        if (Inventory.HeroAutoLevelUp < 2)
            return null;
        var icon = Kit.Icon(Kit.Atlas, "notification_levelup", 44).At(-36, 0);
        Core.BlinkMe(icon, 0.45f, 1.35f);
        return Kit.Plate("pill", 116, 40)
            .Named("lifted level")
            .Holding(
                icon,
                level = Kit.Loud($"{Inventory.HeroAutoLevelUp}", Token.Body, 60).Tinted(Token.Good).At(18, 1),
                Kit.Touch(120, Token.Touch, Explain)
            )
            .Node;

        void Explain()
        {
            SoundManager.Tick();
            Core.PunchMeSoft(icon);
            Core.ShowFeedback(LanguageManager.Get("team_lifted", Inventory.HeroAutoLevelUp));
        }
    }

    static Node RowName(string name, string meaning) =>
        Kit.Group(Kit.Loud(name, Token.Heading, 122).At(0, 16), Kit.Loud(meaning, Token.Caption, 122).Soft().At(0, -14));

    static Widget Sheet(float height) =>
        Plan.Look is { } look ? Kit.Plate("tint_card", 730, height).Tinted(look.Body) : Kit.Night(730, height);

    Node List()
    {
        var sheet = Sheet(SheetHeight).Named("list");
        var factions = Enum.GetValues<ColorType>().Where(static faction => faction <= ColorType.White).Prepend(ColorType.None).ToArray();
        filterNode = new Node("filters");
        for (var i = 0; i < factions.Length; i++)
        {
            var filter = factions[i];
            var key = filterButtons[filter] =
                filter == ColorType.None
                    ? Kit.Button("filter_all", () => FilterClicked(ColorType.None), Style.Amber, 84, 64)
                    : Kit.Key("faction_" + filter.ToString().ToLowerInvariant(), () => FilterClicked(filter), size: 64);
            if (filter == ColorType.None)
                key.Text!.Width = 70; // "Tutti" and "Todos" need it all
            filterNode.Add(key.Named("filter " + filter).At((i - 3) * 94, 0));
        }
        var model = Kit.HeroCard();
        model.Node.With(
            new UI_HeroDragger
            {
                teamSnap = teamSnap,
                isTop = true,
                DragParent = teamSnap.Widgets[0].Get<UI_HeroDragger>()!.DragParent,
            }
        );
        var content = new Node("cards", model)
            .Scaled(ListCard)
            .At((CellWidth * ListCard - ListWidth) / 2 + 4, CellHeight * ListCard / 2 - 2)
            .With(rows = new Rows<HeroWidget>(model, CellWidth, CellHeight, 2));
        // Places that a short list leaves free, column by column.
        listSlots =
        [
            .. Enumerable
                .Range(0, 10)
                .Select(i =>
                    Kit.EmptySlot(120, 160)
                        .At(content.X + i / 2 * CellWidth * ListCard, content.Y - 40 - i % 2 * CellHeight * ListCard)
                        .Node
                ),
        ];
        sheet.Holding(
            filterNode.At(0, 170),
            shelf = new Node(
                "shelf",
                Kit.Group(listSlots),
                new Node("fighters", content)
                    .With(
                        new Panel
                        {
                            Size = new(ListWidth, ListHeight),
                            Clips = true,
                            SoftEdge = new(12, 0),
                        },
                        new ScrollView(sideways: true)
                    )
                    .At(0, -40),
                (emptyLabel = Kit.Loud("team_all_in", Token.Body, 560).Soft()).At(0, -42)
            )
        );
        return sheet;
    }
}
