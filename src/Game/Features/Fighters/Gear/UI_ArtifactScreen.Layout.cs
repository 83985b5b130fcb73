/*
 * Lays out the page of one dragon: its details on the stage, a scrolling part with stats, perk,
 * price and a closing label, and two rows of buttons. Build makes every part up front, and Init
 * and ShowNextStep in the other half of the class switch them on and off. PerkCard is also used by
 * the merge screen, which asks for a narrower card.
 */
namespace Game.Gear;

public sealed partial class UI_ArtifactScreen
{
    UI_ArtifactDetailsWidget details = null!;
    ButtonHelper upgradeButton = null!,
        mergeButton = null!,
        resetButton = null!,
        equipButton = null!,
        unequipButton = null!,
        changeButton = null!;
    Sprite perkSprite = null!;
    Label perkTitle = null!,
        perkText = null!,
        grownLabel = null!;
    Node perkNode = null!,
        priceNode = null!;
    /// <summary>
    /// Written by ShowNextStep only while the dragon can gain a star; otherwise priceNode hides
    /// them with whatever they last held.
    /// </summary>
    Fact essence = null!,
        gold = null!;

    [Layout("UI/ArtifactScreen")]
    static Node Build(UI_ArtifactScreen s)
    {
        // Two buttons and one gap fill the page width. Each row below holds three buttons, so Init
        // must keep at most two of them visible.
        const float half = (Kit.PageWidth - Token.S16) / 2;
        static ButtonHelper Action(string text, Action clicked, Style style, string name) =>
            Kit.Button(text, clicked, style, half).Named(name);
        // Built ahead of the screen because its Stats go into the scrolling part, apart from the
        // widget itself.
        s.details = UI_ArtifactDetailsWidget.Build();
        // PerkCard measures from the left edge, so it fits any width: at 560, as on the merge
        // screen, the sign's centre lies at 57 - 280 = -223.
        s.perkNode = PerkCard(out s.perkSprite, out s.perkTitle, out s.perkText, Kit.PageWidth);
        s.priceNode = Kit.Down(
            Token.S8,
            Kit.Section("dragon_next_star"),
            Kit.Across(
                Token.S12,
                s.essence = Kit.Fact("amulet_dust", "dragon_essence", half),
                s.gold = Kit.Fact("new_coin", Kit.NameOf(new(Currency.Gold, 2)), half)
            )
        );
        return Kit.StageScreen(
            s,
            new(DragonShowcase.Look, "dragon_title"),
            s.details,
            UI_ArtifactDetailsWidget.Height,
            Kit.Scroll(s.details.Stats, s.perkNode, s.priceNode, s.grownLabel = Kit.Loud("dragon_grown", Token.Heading, 560).Golden()),
            Kit.Across(
                Token.S16,
                s.equipButton = Action("dragon_equip", s.OnEquipClicked, Style.Secondary, "equip"),
                s.unequipButton = Action("dragon_unequip", s.OnUnequipClicked, Style.Night, "unequip"),
                s.changeButton = Action("dragon_change", s.OnChangeClicked, Style.Secondary, "change")
            ),
            Kit.Across(
                Token.S16,
                s.resetButton = Action("dragon_untie", s.OnResetClicked, Style.Secondary, "untie"),
                s.upgradeButton = Action("dragon_grow", s.OnUpgradeClicked, Style.Primary, "grow"),
                s.mergeButton = Action("dragon_merge", s.OnMergeClicked, Style.Primary, "merge")
            )
        );
    }

    /// <summary>What a rare dragon does in a battle. Filled by <see cref="SetPerkLabels"/>.</summary>
    internal static Node PerkCard(out Sprite sign, out Label title, out Label text, float width) =>
        Kit.Card(width, 132)
            .Named("perk")
            .Holding(
                (sign = Kit.Part("arti_perk_Naga").Fit(84, 84)).At(57 - width / 2, 0),
                (title = Kit.Heading("", Token.Body, width - 140).Left()).At(115 - width / 2, 38),
                (text = Kit.Text("", 22).Left().Wrapped().Sized(width - 136, 76)).At(115 - width / 2, -16)
            )
            .Node;
}
