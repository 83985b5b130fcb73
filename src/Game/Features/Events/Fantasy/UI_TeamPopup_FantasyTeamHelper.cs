/*
 * Builds the strip of requirement tiles above the team list and the banner that names the filter
 * in use. Build creates one tile for each rolled team requirement, Init recounts the team against
 * them, and Update pulses the alarm of each tile that is short. A tap goes through Filter, which
 * changes the screen's filter and then dims or restores the tiles to match. The tiles hold the
 * last count, which Init writes and Update reads.
 */
using Game.Teams;

namespace Game.Fantasy;

/// <summary>The team screen's header: how many of the team meet each requirement. A tap on one filters the list by it.</summary>
public sealed class UI_TeamPopup_FantasyTeamHelper : Component
{
    sealed record Tile(FantasyRequirement Rule, Sprite Card, Sprite Alarm, Sprite Mark, Label Count)
    {
        /// <summary>
        /// The count from the latest Init. It starts at 0, so a tile with a minimum above 0 pulses
        /// until Init has run.
        /// </summary>
        public int Shown { get; set; }
    }

    readonly List<Tile> tiles = [];
    UI_TeamPopup screen = null!;
    Node banner = null!;
    Sprite filterSprite = null!;
    Label classLabel = null!;

    public static UI_TeamPopup_FantasyTeamHelper Build(UI_TeamPopup screen)
    {
        var s = new UI_TeamPopup_FantasyTeamHelper { screen = screen };
        var strip = Kit.Plate("glass", 726, 204)
            .Named("requirements")
            .Holding(Kit.Loud("fantasy_requirements", Token.Body, 660).Golden().At(0, 74));
        foreach (var (i, rule) in UserData.MyFantasyData.Rolls.TeamRequirements.Index())
        {
            var tile = new Tile(
                rule,
                Kit.ThemeCard(224, 132),
                Kit.Plate("glow_frame", 224, 132).Tinted(Token.Bad),
                Kit.Icon(Kit.Atlas, "nope_micro3", 36).At(88, 44),
                Kit.Loud("", Token.Title, 90).Named($"count {i}").At(30, 14)
            );
            tile.Card.Holding(
                tile.Alarm,
                Kit.Icon(Kit.Atlas, FantasyLooks.RequirementIcon(rule.Kind), 64).At(-56, 16),
                tile.Count,
                Kit.Loud(FantasyLooks.GetRequirementName(rule.Kind), Token.Body, 196).At(0, -38),
                tile.Mark
            );
            s.tiles.Add(tile);
            // Index 1 sits in the middle: indices 0, 1 and 2 land at -234, 0 and 234, leaving 10
            // between cards 224 wide.
            strip.Holding(Kit.Bare(tile.Card, 224, 132, () => s.Filter(rule.Kind)).Once().Named($"requirement {i}").At((i - 1) * 234, -20));
        }
        s.banner = new Node(
            "filter banner",
            (s.filterSprite = Kit.Icon(Kit.Atlas, "nope", 56)).At(-300, 0),
            (s.classLabel = Kit.Loud("", Token.Heading, 340).Left().Golden()).At(-260, 0),
            Kit.Button("btn_show_all", () => s.Filter(HeroClass.None), Style.Amber, 210, 64).Named("all").At(230, 0)
        );
        screen.ToggleFilters(true, s.banner);
        return strip.Node.Add(s);
    }

    protected override void Start() => Motion.Follow([.. tiles.Select(static tile => tile.Card.Node)]);

    protected override void Update()
    {
        // For a tile that is short, the sine moves the alpha between 0.4 and 1; a met one is held
        // at 0.
        foreach (var tile in tiles)
            tile.Alarm.Alpha = tile.Shown < tile.Rule.Minimum ? 0.7f + 0.3f * (float)Math.Sin(Time.Now * 8) : 0;
    }

    public void Init(IReadOnlyList<HeroData> team)
    {
        foreach (var tile in tiles)
        {
            var count = team.Count(hero => tile.Rule.IsMetBy(hero._raw));
            var isMet = count >= tile.Rule.Minimum;
            tile.Count.Text = $"{count}/{tile.Rule.Minimum}";
            tile.Count.Colour = isMet ? Token.Good : Token.Bad;
            tile.Mark.Show(Kit.Atlas, isMet ? "checkmark_micro2" : "nope_micro3", 36);
            // Compared before Shown is overwritten, so that only a count that has changed gets the
            // punch.
            if (count != tile.Shown)
                Core.PunchMe(tile.Count, 0.5f, 0.2f);
            tile.Shown = count;
        }
    }

    void Filter(object kind)
    {
        screen.FilterClicked(kind);
        // Read back after FilterClicked, since the screen decides which filter results. The None
        // of either enum means that no filter is on.
        var isOn = screen.CurrentFilter is not (ColorType.None or HeroClass.None);
        screen.ToggleFilters(!isOn, banner);
        // Kind is a boxed enum, so Equals needs the same enum type as well as the same value: a
        // colour never matches a class of equal number.
        foreach (var tile in tiles)
            tile.Card.AlphaTo(!isOn || tile.Rule.Kind.Equals(kind) ? 1 : 0.4f, 0.15f);
        if (!isOn)
            return;
        filterSprite.Show(Kit.Atlas, FantasyLooks.RequirementIcon(kind), 56);
        classLabel.Text = FantasyLooks.GetRequirementName(kind);
        Core.PunchMeSoft(banner);
    }
}
