/*
 * Builds the screen where a dragon is fed: a stage with a progress bar, the grid of food, and a
 * row with the essence toggle, auto and clear. The label for a grown dragon and the large star
 * start hidden. Refresh brings in the label at the last star, and Celebrate flies the star to the
 * stage.
 */
namespace Game.Gear;

public sealed partial class UI_ArtifactUpgradeScreen
{
    DragonShowcase stage = null!;
    UI_ArtifactGrid food = null!;
    Label hint = null!,
        grownLabel = null!;
    Bar bar = null!;
    Fact essence = null!;
    Sprite essenceBox = null!,
        essenceMark = null!,
        star = null!;
    ButtonHelper levelUpButton = null!,
        autoButton = null!,
        clearButton = null!;

    [Layout("UI/ArtifactUpgradeScreen")]
    static Node Build(UI_ArtifactUpgradeScreen s)
    {
        // The bar is part of the stage, so it is made and stored inside this call.
        s.stage = DragonShowcase.Build(s.bar = Kit.Bar(Showcase.TextWidth, Style.Amber, 0, 40));
        s.essence = Kit.Fact("amulet_dust", "dragon_essence", 350);
        // Fits inside the essence field: half of 350 is 175, and the box ends at 138 + 26 = 164.
        // It holds the check, so hiding the box hides both.
        s.essenceBox = Kit.Plate("check_box", 52, 52).At(138, 0).Holding(s.essenceMark = Kit.Icon(Kit.Atlas, "check", 44));
        // Made without a price; Refresh writes the gold cost on it.
        s.levelUpButton = Kit.PricedButton("dragon_grow", s.LevelUpClicked).Named("add star");
        return Kit.CollectionScreen(
                s,
                new(DragonShowcase.Look, "dragon_grow")
                {
                    Help = s.OnInfoButtonClicked,
                    Balances = [Kit.Balance(Currency.Gold)],
                    Actions = [s.levelUpButton],
                },
                s.stage.Showcase,
                s.hint = Kit.Prose("dragon_feed_hint", Kit.PageWidth),
                s.food = UI_ArtifactGrid.Build("dragon_no_food").Named("food"),
                Kit.Across(
                    Token.S16,
                    Kit.Bare(s.essence.Get<Sprite>()!.Holding(s.essenceBox), 350, 84, s.DustItemClicked).Named("essence"),
                    s.autoButton = Kit.Button("btn_auto", s.AutoClicked, Style.Secondary, 168).Named("choose"),
                    s.clearButton = Kit.Button("dragon_clear", s.ClearClicked, Style.Night, 168).Named("clear")
                ),
                s.grownLabel = Kit.Loud("dragon_grown", Token.Title, 600).Golden().Off()
            )
            .Holding(s.star = Kit.Icon(Kit.Atlas, "star_new2", 260).Named("new star").Off());
    }
}
