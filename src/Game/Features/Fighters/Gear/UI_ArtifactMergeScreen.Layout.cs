/*
 * Builds the merge screen: a stage for the dragon, a perk card with an arrow on either side, and
 * the grid of possible second dragons. The reveal lies over all this as the union node, which
 * stays off until Reveal turns it on. Build assigns the fields through which the logic in the
 * other half of the class reaches these parts.
 */
namespace Game.Gear;

public sealed partial class UI_ArtifactMergeScreen
{
    DragonShowcase stage = null!;
    UI_ArtifactWidget result = null!;
    /// <summary>
    /// Index 0 flies in from the left and index 1 from the right in Reveal.
    /// </summary>
    UI_ArtifactWidget[] pair = [];
    UI_ArtifactGrid candidates = null!;
    Node content = null!,
        union = null!;
    Label perkTitle = null!,
        perkText = null!,
        resultLabel = null!,
        continueLabel = null!,
        hint = null!;
    Sprite perkSprite = null!;
    ButtonHelper leftButton = null!,
        rightButton = null!,
        mergeButton = null!,
        backButton = null!;

    [Layout("UI/ArtifactMergeScreen")]
    static Node Build(UI_ArtifactMergeScreen s)
    {
        s.stage = DragonShowcase.Build();
        // Narrower than the page to leave room for the arrows: half of 560 is 280, which ends 43
        // short of the arrows' centres at 323.
        s.content = UI_ArtifactScreen.PerkCard(out s.perkSprite, out s.perkTitle, out s.perkText, 560);
        s.leftButton = Kit.Key("arrow_left", s.OnLeftClicked).Named("earlier").At(-323, 0);
        s.rightButton = Kit.Key("arrow_right", s.OnRightClicked).Named("later").At(323, 0);
        // Refresh shows one of these two buttons at a time: merge on the page of the next merge,
        // back on the others.
        s.mergeButton = Kit.Button("dragon_merge", s.OnMergeClicked, height: Token.ButtonPrompt).Named("merge now");
        s.backButton = Kit.Button("btn_cancel", s.OnCancelClicked, Style.Night, height: Token.ButtonPrompt).Named("back to next");
        s.pair = [Still(230), Still(230)];
        s.result = Still(320).At(0, 60).Named("result");
        s.union = new Node(
            "union",
            Kit.Fanfare(DragonShowcase.Look with { Scene = "REVEAL_RELICS" }, 60),
            s.pair[0].Node,
            s.pair[1].Node,
            s.result.Node,
            (s.resultLabel = Kit.Loud("", Token.Title, 640)).At(0, -170).Node,
            new Node("edge", s.continueLabel = Kit.Loud("summon_continue").Named("continue").Off()).With(new Anchor(Edge.Bottom, 92))
        ).Off();
        return Kit.CollectionScreen(
                s,
                new(DragonShowcase.Look, "dragon_merge") { Actions = [s.backButton, s.mergeButton] },
                s.stage.Showcase,
                new Node("next", s.content, s.leftButton, s.rightButton).With(new Widget { Size = new(Kit.PageWidth, 140) }),
                s.hint = Kit.Prose("dragon_choose_twin", Kit.PageWidth),
                s.candidates = UI_ArtifactGrid.Build("dragon_no_twin").Named("twins")
            )
            .Holding(s.union);
    }

    /// <summary>A dragon's card that takes no taps.</summary>
    static UI_ArtifactWidget Still(float size)
    {
        // These cards appear in the reveal, where a tap is read by polling and closes the screen.
        var dragon = UI_ArtifactWidget.Build(size);
        dragon.Get<Button>()!.Enabled = false;
        return dragon;
    }
}
