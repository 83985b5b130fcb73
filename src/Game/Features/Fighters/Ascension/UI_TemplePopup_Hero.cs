/*
 * Draws one hero of the temple hall and handles the tap on it. Build makes an empty tile once, and
 * Init can be called again with another hero, so it sets each changing part for both outcomes. The
 * hall switches the figure on and off through Show while the tile itself stays in place. A tap
 * either explains why the hero cannot ascend or leaves the temple for the ascension screen with
 * that hero.
 */
using Game.Heroes;

namespace Game.Ascension;

/// <summary>An Elite fighter in the temple's hall, over a plaque with name, rank and level.</summary>
public sealed class UI_TemplePopup_Hero : Component
{
    /// <summary>
    /// The hall also uses these to space the tiles, to size its window and to test what is in view.
    /// </summary>
    public const float Width = 244,
        Height = 600;

    /// <summary>Who cannot ascend yet stands in the dark.</summary>
    static readonly Colour shade = new(0.5f, 0.36f, 0.42f);

    LargeFighter figure = null!;
    Sprite faction = null!,
        rank = null!,
        number = null!;
    Label nameLabel = null!,
        levelLabel = null!;
    Badge ready = null!;
    HeroData heroData = null!;

    public static UI_TemplePopup_Hero Build()
    {
        var tile = new UI_TemplePopup_Hero
        {
            figure = Kit.LargeFighter(0.64f),
            nameLabel = Kit.Loud("", Token.Body, 190).At(0, 26),
            rank = Kit.Part("hero_rank_0").At(0, -4),
            number = Kit.Part("asc_plus_number_1").At(76, -4),
            levelLabel = Kit.Loud("", Token.Caption, 150).At(0, -33),
            faction = Kit.Part("hero_class_circle_red").At(-92, 38),
            ready = Kit.Badge().At(94, 40),
        };
        var plaque = Kit.ThemeCard(Width - 16, 108)
            .Holding(tile.nameLabel, tile.rank, tile.number, tile.levelLabel, tile.faction, tile.ready);
        // Widget and touch area share size and pivot, so a tap on the figure counts as well as one
        // on the plaque.
        return new Node("elite", Kit.Group(tile.figure).At(0, 142), plaque.At(0, 78))
            .With(
                new Widget { Size = new(Width, Height), Pivot = new(0.5f, 0) },
                new TouchArea { Size = new(Width, Height), Pivot = new(0.5f, 0) },
                new Button(tile.OnHeroClicked)
            )
            .Add(tile);
    }

    public void Init(HeroData hero)
    {
        heroData = hero;
        Node.Name = hero.Name.ToString();
        figure.Show(hero);
        figure.Figure.Colour = hero.IsGrandMasterIV ? Colour.White : shade;
        nameLabel.Text = hero.DisplayName;
        nameLabel.Colour = hero.IsAscended ? Token.Gold : Colour.White;
        levelLabel.Text = $"{LanguageManager.Get("level_short")} {hero.Progress.Level}";
        rank.Show(Kit.Atlas, $"hero_rank_{hero.RankCappedGMPlus}", 104);
        faction.Name = $"hero_class_circle_{hero.Faction}".ToLowerInvariant();
        // Ascension takes precedence over the grand master step: an ascended hero at ascension 2
        // gets asc_plus_number_2. A hero with neither gets an empty mark, which hides the number.
        var mark =
            hero.IsAscended ? $"asc_plus_number_{hero.Progress.Ascension}"
            : hero.GrandMasterIndex is { } step ? $"gm_plus_number_{step}"
            : "";
        if (number.Node.Active = mark.Length > 0)
            number.Name = mark;
        ready.Show(hero.IsGrandMasterIV && hero.IsReadyToPromote() ? "!" : "");
    }

    /// <summary>Switches the figure off while it is out of view, so that it is not animated.</summary>
    public void Show(bool isInView) => figure.Node.Active = isInView;

    /// <summary>
    /// The glow and punch play on each tap, even a refused one. The grand master check comes first,
    /// so a hero below that rank hears about the requirement, not the maximum.
    /// </summary>
    void OnHeroClicked()
    {
        Core.GlowMe(figure.Figure, 0.5f, 2);
        Core.PunchMeSoft(figure);
        if (!heroData.IsGrandMasterIV)
            Core.Refuse(LanguageManager.Get("hero_ascension_req"));
        else if (heroData.IsRankMaxedOut)
            Core.Refuse(LanguageManager.Get("hero_ascension_max"));
        else
            Screens.Find<UI_TemplePopup>()?.LeaveTo(ScreenState.Ascend, heroData);
    }
}
