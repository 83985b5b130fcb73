/*
 * Builds the nodes of the training page and wires its buttons to the handlers in the other half of
 * the class. Build has to run before BuildGains, which takes the rising gains from the stat
 * widgets created there. The keys for the level cap and the ranking come from methods of their
 * own, because they are handed out as separate nodes. Those too must exist before the first Show,
 * which switches them on or off without a null check.
 */
namespace Game.Heroes;

public sealed partial class UI_HeroDetailsPopup_Training
{
    Node stats = null!,
        catalogNote = null!,
        purse = null!,
        maxNode = null!,
        levelCapNode = null!;
    Sprite costStrip = null!;
    Label maxHint = null!;
    ButtonHelper levelUpButton = null!,
        autoLevelUpButton = null!,
        resetButton = null!,
        levelCapButton = null!,
        levelCapKey = null!,
        heroLevelButton = null!;
    Pill goldPill = null!,
        oozePill = null!,
        silverPill = null!;
    UI_HeroDetailsStatWidget[] statWidgets = [];
    /// <summary>
    /// UpdateCosts uses the index of a cost in the hero's LevelUpCosts for this array as well, so
    /// the three pieces made in Build limit how many currencies a level may take.
    /// </summary>
    ItemDrop[] costs = [];

    internal Node Build()
    {
        statWidgets = [.. UI_HeroDetailsPopup.MainStats.Select(UI_HeroDetailsStatWidget.Build)];
        purse = new Node(
            "purse",
            (goldPill = Kit.Pill(Kit.Atlas, "new_coin_small", 236, OnGoldClicked)).Named("gold"),
            (oozePill = Kit.Pill(Kit.Atlas, "ooze_ball_small", 190, OnOozeClicked)).Named("ooze"),
            (silverPill = Kit.Pill(Kit.Atlas, "plat_coin_small", 190, OnSilverClicked)).Named("silver").At(234, 0)
        );

        levelUpButton = Kit.Button("btn_levelup", LevelUpClicked, Style.Primary, 460, Token.ButtonBig).Named("level up");
        // Pressed and Released run the repeat while the button is held; the click handler deals
        // with the single tap.
        levelUpButton.Pressed = LevelUpPressed;
        levelUpButton.Released = LevelUpUnpressed;
        // The caption moves up to leave room for the strip of costs at -26.
        levelUpButton.Text!.Node.Y = 24;
        costs = [.. Enumerable.Range(0, 3).Select(_ => Kit.Cost())];
        costStrip = Kit.Plate("strip", 160, 40).Holding([.. costs.Select(cost => cost.Node)]);
        levelUpButton.Face.Holding(costStrip.At(0, -26));

        autoLevelUpButton = Kit.Button("btn_auto_levelup", OnAutoLevelUpClicked, Style.Secondary, 190, Token.ButtonBig).Named("all levels");
        resetButton = Kit.Button("btn_reset", OnHeroResetClicked, Style.Night, 190, Token.ButtonBig).Named("reset");
        // Lies inside maxNode and so appears at the cap; below the cap, levelCapKey offers the
        // same action.
        levelCapButton = Kit.Button("maxlevel_title", OnLevelCapClicked, Style.Purple, 260, Token.ButtonRow).Named("raise limit");
        maxNode = new Node(
            "highest level",
            Kit.Loud("heroes_levelmaxed", Token.Title, 420).Golden().At(0, 6),
            (maxHint = Kit.Text("heroes_promote_for_levels", Token.Body, 420).Light()).At(0, -40),
            levelCapButton.At(0, -56)
        );

        // The four boxes stand at -258, -86, 86 and 258, around the middle. Some buttons share a
        // place because RefreshLevelControls shows one at a time: all levels at level 1 or reset
        // above it, and level up or maxNode depending on the cap.
        return new Node(
            "training",
            stats = new Node("stats", [.. statWidgets.Select((widget, i) => widget.At((i - 1.5f) * 172, 0).Node)]),
            catalogNote = Kit.Text("catalog_stats_note", Token.Heading, 640).Light().At(0, -36).Node,
            purse.At(0, 26),
            levelUpButton.At(112, -82),
            maxNode.At(112, -70),
            autoLevelUpButton.At(-238, -82),
            resetButton.At(-238, -82)
        ).With(new Widget { Size = UI_HeroDetailsPopup.PageSize }, this);
    }

    /// <summary>Raises the cap while the page has the button for levels; at the cap the page has a button for this too.</summary>
    internal Node BuildLevelCapKey() =>
        levelCapNode = new Node(
            "level cap",
            Kit.Loud("promote_level_cap", Token.Caption, 180).Left().At(-40, 58),
            (levelCapKey = Kit.Key("upgrade_arrow_yellow3", OnLevelCapClicked)).Named("raise limit")
        ).Off();

    /// <summary>From the player's best fighter to the ranking, whether its level can still rise or not.</summary>
    internal Node BuildRankingKey() =>
        new("ranking", (heroLevelButton = Kit.Key("trophy_icon_small_None", OnHeroLevelClicked)).Named("level ranking"));

    /// <summary>What a level adds to each stat rises above the page, which would clip it.</summary>
    internal Node BuildGains() =>
        new("gains", [.. statWidgets.Select((widget, i) => new Node("gain", widget.Rising.Node).At((i - 1.5f) * 172, 0))]);
}
