/*
 * Builds the screen where a dragon is fed with others and with essence to gain a star. The dragon
 * and its bar stand on top, the grid of food below, then the essence button with the choose and
 * clear buttons, and last the priced button to grow. Build fills the fields and hooks up the click
 * handlers.
 */
namespace Game.Gear;

public sealed partial class UI_ArtifactUpgradeScreen
{
    UI_ArtifactWidget widget = null!;
    UI_ArtifactGrid food = null!;
    Label nameLabel = null!,
        grownLabel = null!;
    Label[] statLabels = [];
    Bar bar = null!;
    Fact essence = null!;
    Sprite essenceMark = null!,
        star = null!;
    PushButton levelUpButton = null!,
        autoButton = null!,
        clearButton = null!;

    [Layout("UI/ArtifactUpgradeScreen")]
    static Node Build(UI_ArtifactUpgradeScreen s)
    {
        s.widget = UI_ArtifactWidget.Build(220);
        // The dragon being fed must not react to taps; the widgets in the food grid keep their
        // buttons.
        s.widget.Get<Button>()!.Enabled = false;
        // Three rows at 34, -2 and -38, which start at the same left edge as the name and the bar.
        s.statLabels = [.. Enumerable.Range(0, 3).Select(static row => Kit.Loud("", Token.Body, 410).Left().Soft().At(-76, 34 - row * 36))];
        var top = Kit.Night(734, 306)
            .Named("dragon")
            .Holding(
                s.widget.At(-224, 0),
                (s.nameLabel = Kit.Loud("", 32, 410).Left()).At(-76, 84),
                (s.bar = Kit.Bar(410, Style.Amber, 0, 40)).At(130, -90)
            )
            .Holding([.. s.statLabels.Select(static label => label.Node)]);
        // The grid hangs from 226 down to -244 in a sheet that reaches from 293 to -293, which
        // leaves room for the hint above it.
        s.food = UI_ArtifactGrid.Build(690, 470, "dragon_no_food");
        var sheet = Kit.Night(734, 586)
            .Named("food")
            .Holding(Kit.Loud("dragon_feed_hint", Token.Body, 660).Soft().At(0, 252), s.food.At(0, 226));
        s.essence = Kit.Fact("amulet_dust", "dragon_essence", 268);
        s.essenceMark = Kit.Icon(Kit.Atlas, "check", 44).At(-64, -18).Off();
        // The sprite of the essence fact becomes the face of a button, so the fact has to be built
        // first. The check mark is held by that face and so moves along with it.
        var purse = Kit.Bare(s.essence.Get<Sprite>()!, 268, 84, s.DustItemClicked).Named("essence");
        purse.Face.Holding(s.essenceMark);
        s.star = Kit.Icon(Kit.Atlas, "star_new2", 260).Named("new star").Off();
        // The grown label takes the very place of the grow button and starts hidden, as does the
        // new star. Whoever shows the label has to hide the button.
        return Kit.Screen(
            s,
            "dragon_grow",
            "MENU_SHOP",
            Kit.Key("question_mark_simple", s.OnInfoButtonClicked).Named("help").At(327, 605),
            top.At(0, 372),
            sheet.At(0, -84),
            purse.At(-226, -434),
            (s.autoButton = Kit.Button("btn_auto", s.AutoClicked, Style.Secondary, 208)).Named("choose").At(22, -434),
            (s.clearButton = Kit.Button("dragon_clear", s.ClearClicked, Style.Night, 208)).Named("clear").At(242, -434),
            (s.levelUpButton = Kit.PricedButton("dragon_grow", s.LevelUpClicked, Style.Primary, 420)).Named("add star").At(0, -568),
            (s.grownLabel = Kit.Loud("dragon_grown", Token.Title, 600).Golden().Off()).At(0, -568),
            s.star.Node
        );
    }
}
