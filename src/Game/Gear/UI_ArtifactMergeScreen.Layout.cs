/*
 * Builds the merge screen: a preview of the next dragon above, the possible twins below, and an
 * overlay for the moment of union. Build fills the fields and ties the buttons to the screen's
 * click handlers. The overlay starts switched off, and the dragons outside the twin grid are Still
 * widgets that do not take taps.
 */
namespace Game.Gear;

public sealed partial class UI_ArtifactMergeScreen
{
    UI_ArtifactWidget widget = null!,
        result = null!;
    /// <summary>
    /// Empty until Build puts in the two dragons that are to become one.
    /// </summary>
    UI_ArtifactWidget[] pair = [];
    UI_ArtifactGrid candidates = null!;
    Node content = null!,
        union = null!;
    Label nameLabel = null!,
        perkTitle = null!,
        perkText = null!,
        resultLabel = null!,
        hint = null!;
    Label[] statLabels = [];
    Sprite perkSprite = null!;
    PushButton leftButton = null!,
        rightButton = null!,
        mergeButton = null!,
        backButton = null!;

    [Layout("UI/ArtifactMergeScreen")]
    static Node Build(UI_ArtifactMergeScreen s)
    {
        s.widget = Still(220);
        // Rows stand at 36, 0, -36 and -72 within the stats node, which itself is raised by 30.
        s.statLabels = [.. Enumerable.Range(0, 4).Select(static row => Kit.Loud("", Token.Body, 330).Left().Soft().At(-40, 36 - row * 36))];
        s.content = new Node(
            "preview",
            s.widget.At(-176, 48),
            (s.nameLabel = Kit.Loud("", 32, 620)).At(0, 188),
            new Node("stats", [.. s.statLabels.Select(static label => label.Node)]).At(0, 30),
            UI_ArtifactScreen.PerkCard(out s.perkSprite, out s.perkTitle, out s.perkText).At(0, -142)
        );
        // The grid hangs from its upper edge. At 172 in a sheet of 476 it leaves 66 above for the
        // hint, and it ends at 172 - 366 = -194, which is 44 above the sheet's lower edge.
        s.candidates = UI_ArtifactGrid.Build(690, 366, "dragon_no_twin");
        s.pair = [Still(230), Still(230)];
        s.result = Still(320).At(0, 60).Named("result");
        // The two dragons get no place of their own here, so they lie on each other until they are
        // moved. Switching this one node on or off shows or hides the whole scene.
        s.union = new Node(
            "union",
            Kit.Dim(0.86f).Node,
            Kit.Part("rays_gold").Sized(1500, 1500).Faded(0.35f).Spinning(8).Node,
            s.pair[0].Node,
            s.pair[1].Node,
            s.result.Node,
            (s.resultLabel = Kit.Loud("", Token.Title, 640)).At(0, -170).Node
        ).Off();
        // The merge and back buttons have the same place and size, so just one of them may be
        // active at a time. The overlay is added after the screen is complete, to lie over all of
        // its content.
        return Kit.Screen(
                s,
                "dragon_merge",
                "MENU_SHOP",
                Kit.Night(734, 470).Named("next").Holding(s.content).At(0, 290).Node,
                (s.leftButton = Kit.Key("arrow_left", s.OnLeftClicked)).Named("earlier").At(-327, 350),
                (s.rightButton = Kit.Key("arrow_right", s.OnRightClicked)).Named("later").At(327, 350),
                Kit.Night(734, 476)
                    .Named("twins")
                    .Holding((s.hint = Kit.Loud("dragon_choose_twin", Token.Body, 660).Soft()).At(0, 198), s.candidates.At(0, 172))
                    .At(0, -196)
                    .Node,
                (s.mergeButton = Kit.Button("dragon_merge", s.OnMergeClicked, Style.Primary, 420, Token.ButtonBig))
                    .Named("merge now")
                    .At(0, -540),
                (s.backButton = Kit.Button("btn_cancel", s.OnCancelClicked, Style.Night, 420, Token.ButtonBig))
                    .Named("back to next")
                    .At(0, -540)
            )
            .Holding(s.union);
    }

    /// <summary>A dragon to look at.</summary>
    static UI_ArtifactWidget Still(float size)
    {
        var dragon = UI_ArtifactWidget.Build(size);
        // Relies on the widget carrying a Button; without one this line throws.
        dragon.Get<Button>()!.Enabled = false;
        return dragon;
    }
}
