/*
 * Builds the popup for a single dragon: its details, perk, price of the next star and the buttons
 * to grow, merge, untie and equip it. Several parts share a place, so the popup works only if the
 * code that shows them picks those that fit the dragon's state. PerkCard is kept apart because
 * UI_ArtifactMergeScreen draws the same card.
 */
namespace Game.Gear;

public sealed partial class UI_ArtifactScreen
{
    UI_ArtifactDetailsWidget details = null!;
    PushButton upgradeButton = null!,
        mergeButton = null!,
        resetButton = null!,
        equipButton = null!,
        unequipButton = null!,
        changeButton = null!;
    Sprite perkSprite = null!;
    /// <summary>
    /// The left and the right ornament, in this order; empty until Build.
    /// </summary>
    Sprite[] sides = [];
    Label perkTitle = null!,
        perkText = null!,
        grownLabel = null!;
    /// <summary>
    /// The perk card and the price row both stand at (0, -104), so they take turns.
    /// </summary>
    Node perkNode = null!,
        priceNode = null!;
    Fact essence = null!,
        gold = null!;

    [Layout("UI/ArtifactScreen")]
    static Node Build(UI_ArtifactScreen s)
    {
        s.sides = [Kit.Part("side_dragon").Named("left dragon").At(-200, 356), Kit.Part("side_dragon").Named("right dragon").At(200, 356)];
        // One picture serves both sides; a negative width mirrors the right one.
        s.sides[1].Node.Scale = new(-1, 1);
        s.details = UI_ArtifactDetailsWidget.Build();
        s.perkNode = PerkCard(out s.perkSprite, out s.perkTitle, out s.perkText);
        // Two facts of 296, centred 154 to each side, leave a gap of 12 between them.
        s.priceNode = new Node(
            "next star",
            (s.essence = Kit.Fact("amulet_dust", "dragon_next_star", 296)).At(-154, 0),
            (s.gold = Kit.Fact("new_coin", "dragon_next_star", 296)).At(154, 0)
        );
        s.grownLabel = Kit.Loud("dragon_grown", Token.Heading, 560).Golden();
        // At height -248 the grown label and the grow, merge and untie buttons all start in the
        // middle; two of them shown together must first be moved apart. At -424 the equip button,
        // 400 wide, would cover the pair of unequip and change, which are 300 each with 28 between
        // them. So it is either equip or the pair.
        return Kit.NightPopup(
            s,
            "dragon_title",
            700,
            700,
            s.sides[0].Node,
            s.sides[1].Node,
            s.details.At(0, 104),
            s.perkNode.At(0, -104),
            s.priceNode.At(0, -104),
            s.grownLabel.At(0, -248),
            (s.upgradeButton = Kit.Button("dragon_grow", s.OnUpgradeClicked, Style.Primary, 400, Token.ButtonBig))
                .Named("grow")
                .At(0, -248),
            (s.mergeButton = Kit.Button("dragon_merge", s.OnMergeClicked, Style.Primary, 380, Token.ButtonBig)).Named("merge").At(0, -248),
            (s.resetButton = Kit.Button("dragon_untie", s.OnResetClicked, Style.Secondary, 200, Token.ButtonBig))
                .Named("untie")
                .At(0, -248),
            (s.equipButton = Kit.Button("dragon_equip", s.OnEquipClicked, Style.Secondary, 400, Token.ButtonPrompt))
                .Named("equip")
                .At(0, -424),
            (s.unequipButton = Kit.Button("dragon_unequip", s.OnUnequipClicked, Style.Night, 300, Token.ButtonPrompt))
                .Named("unequip")
                .At(-164, -424),
            (s.changeButton = Kit.Button("dragon_change", s.OnChangeClicked, Style.Secondary, 300, Token.ButtonPrompt))
                .Named("change")
                .At(164, -424)
        );
    }

    /// <summary>What a rare dragon does in a battle. Filled by <see cref="SetPerkLabels"/>.</summary>
    internal static Node PerkCard(out Sprite sign, out Label title, out Label text, float width = 610) =>
        Kit.Card(width, 132)
            .Named("perk")
            .Holding(
                (sign = Kit.Part("arti_perk_Naga").Fit(84, 84)).At(57 - width / 2, 0),
                (title = Kit.Heading("", Token.Body, width - 140).Left()).At(115 - width / 2, 38),
                (text = Kit.Text("", 22).Left().Wrapped().Sized(width - 136, 76)).At(115 - width / 2, -16)
            )
            .Node;
}
