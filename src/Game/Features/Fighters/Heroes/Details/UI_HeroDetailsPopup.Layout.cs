/*
 * Builds the node tree of the fighter's page and keeps the parts that the rest of the class
 * updates. Build creates the sections, then BuildBottom assembles the panel with its three pages,
 * tabs and tags, and BuildTeamChoice adds the gear team picker. Heights in the lower part are
 * measured from the bottom edge and derive from PanelTop, so moving the panel takes its tags, keys
 * and gains along. Swipes report to PageTurned and tab taps to TabClicked.
 */
using Game.Teams;

namespace Game.Heroes;

public sealed partial class UI_HeroDetailsPopup
{
    /// <summary>From the lower edge of the screen to the top of the panel with the pages.</summary>
    const float PanelTop = 466;

    /// <summary>
    /// Also the clipping window of the pager, so whatever a page draws beyond it is cut off.
    /// </summary>
    internal static Vector2 PageSize => new(700, 336);

    /// <summary>The cloth of the panel, by faction.</summary>
    static readonly Theme[] factionLooks =
    [
        Theme.Market with
        {
            Rgb = 0xD8403C,
            Pattern = "flames",
        },
        Theme.Market with
        {
            Rgb = 0x2FA85C,
            Pattern = "leaves",
        },
        Theme.Market with
        {
            Rgb = 0xE0962C,
            Pattern = "swords",
        },
        Theme.Market with
        {
            Rgb = 0x2E82E4,
            Pattern = "drops",
        },
        Theme.Market with
        {
            Rgb = 0xA846DA,
            Pattern = "stars",
        },
        Theme.Market with
        {
            Rgb = 0x8496C4,
            Pattern = "snow",
        },
    ];

    ClothPanel panel = null!;
    Widget overall = null!;
    FighterBackdrop backdrop = null!;
    Node bottom = null!;
    Label levelLabel = null!,
        powerLabel = null!;
    Pager pager = null!;
    UI_TabHelper tabs = null!;
    UI_HeroDetailsPopup_Training training = null!;
    UI_HeroDetailsPopup_Gear gear = null!;
    GearTeamPicker teamPicker = null!;
    Node teamChoice = null!,
        rankingKey = null!;

    internal UI_HeroDetailsPopup_Hall Hall { get; private set; } = null!;
    /// <summary>
    /// Made with the popup itself, not in Build like the other sections; it supplies both the
    /// middle page and the better skills at the top.
    /// </summary>
    internal UI_HeroDetailsPopup_Abilities Abilities { get; } = new();

    [Layout("Popups/HeroDetailsPopup")]
    static Node Build(UI_HeroDetailsPopup s)
    {
        (s.Hall, s.training, s.gear) = (new(s), new(s), new(s));
        // Needs the training and gear sections, so it must follow their creation.
        s.bottom = BuildBottom(s);
        var levelCapKey = s.training.BuildLevelCapKey().At(-327, PanelTop + 66);
        s.rankingKey = s.training.BuildRankingKey().At(327, PanelTop + 66);
        s._bottomAnchor = new Node("way back", Kit.BackKey().At(-327, 0));
        return new Node(
            "fighter details",
            (s.backdrop = Kit.FighterBackdrop()).Node,
            new Node("hall", s.Hall.BuildPodium()).With(new Anchor(Edge.Top)),
            new Node("top", s.Hall.BuildTop(s.Abilities.BuildBetterSkills())).With(new Anchor(Edge.Top)),
            new Node("bottom", s.bottom, levelCapKey, s.rankingKey, BuildTeamChoice(s)).With(new Anchor(Edge.Bottom)),
            new Node("back", s._bottomAnchor).With(new Anchor(Edge.Top, -62))
        ).With(s.overall = new Panel { Size = ScreenX.Size });
    }

    /// <summary>
    /// Sits on the same spot as the ranking key and starts switched off; showing both at once would
    /// make them overlap.
    /// </summary>
    static Node BuildTeamChoice(UI_HeroDetailsPopup s) =>
        s.teamChoice = new Node(
            "gear team",
            Kit.Loud("gear_team", Token.Caption, 90).At(0, 58),
            (s.teamPicker = TeamPicker.Build<GearTeamPicker>()).Node
        )
            .At(327, PanelTop + 66)
            .Off();

    static Node BuildBottom(UI_HeroDetailsPopup s)
    {
        s.levelLabel = Kit.Tag("", 250);
        s.powerLabel = Kit.Tag("", 200);
        // The tag's label sits inside a plate. Icon, button and position go on that parent, so the
        // whole plate moves and takes the tap.
        var power = s.powerLabel.Node.Parent!;
        var sign = Kit.Part("battle_power_icon").At(-84, 2);
        power.Add(sign.Node);
        power.Add(
            new Button(() =>
                UI_ToolTipWidget.Launch()?.Init(sign, LanguageManager.Get("profile_power"), LanguageManager.Get("stat_power_info"))
            )
        );
        // Moves the number aside to make room for the icon at the plate's left end.
        s.powerLabel.Node.X = 16;

        // Pages lie one screen width apart, at 0, 1 and 2 widths. Their order must match the tabs
        // below: training, abilities, gear.
        var pages = new Node(
            "pages",
            s.training.Build().At(0, 0),
            s.Abilities.Build().At(ScreenX.Width, 0),
            s.gear.Build().At(2 * ScreenX.Width, 0)
        );
        // Centred on the panel, which reaches from 98 up to PanelTop: (466 + 98) / 2 = 282. The
        // panel is 368 high and a page 336, which leaves 16 free above and below.
        s.pager = new Node("pager", pages)
            .At(0, (PanelTop + 98) / 2)
            .With(new Panel { Size = PageSize, Clips = true })
            .Add(new Pager { Centred = s.PageTurned });
        s.tabs = Kit.Tabs(718, s.TabClicked, new("fighter_training"), new("fighter_abilities"), new("gear_tab"));
        // Starts with the first faction's cloth.
        s.panel = Kit.ClothPanel(factionLooks[0], 734, PanelTop - 98);
        s.panel.Node.Add(new Button());
        return new Node(
            "what",
            s.panel.At(0, (PanelTop + 98) / 2),
            s.pager.Node,
            s.levelLabel.Node.Parent!.At(-170, PanelTop - 2),
            power.At(190, PanelTop - 2),
            s.tabs.At(0, 50),
            s.training.BuildGains().At(0, PanelTop + 40),
            s.gear.BuildGains().At(-36, PanelTop + 40)
        );
    }
}
