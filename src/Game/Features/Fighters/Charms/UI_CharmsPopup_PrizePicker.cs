/*
 * Shows a box for each rarity with its odds, and lets the player choose prizes and fighters. Build
 * fills selections and items from the stored choices, the arrows change only those arrays, and
 * OnConfirmClicked sends them to Cauldron together. Fighters work differently: the hero picker
 * stores a pick at once, so leaving without confirming keeps it, and OnReturn redraws the two
 * keys. Slots are numbered two to a rarity, and that number links the arrays, the arrows and the
 * stored choices.
 */
using Game.Gear;

namespace Game.Charms;

/// <summary>What a spin can give and how likely each rarity is. The player steps through the prizes of the three lower ones.</summary>
public sealed class UI_CharmsPopup_PrizePicker : PopupHelper
{
    const float Tile = 88;

    /// <summary>
    /// The position is the tier number, also used for the odds, the prizes and
    /// UI_CharmsPopup_SpinPage.StyleOf, so the order must match there.
    /// </summary>
    static readonly string[] rarityTiers = ["rarity_common", "rarity_rare", "rarity_epic", "rarity_legendary", "rarity_mythic", "pendants"];

    /// <summary>Stored only when the player confirms.</summary>
    readonly int[] selections = new int[CharmRules.PrizeSlots];
    readonly ItemDrop[] items = new ItemDrop[CharmRules.PrizeSlots];
    readonly ButtonHelper[] heroKeys = new ButtonHelper[2];

    [Layout("UI/CharmsPrizePicker")]
    static Node Build(UI_CharmsPopup_PrizePicker s) =>
        Kit.TaskScreen(
            s,
            new Page(UI_CharmsPopup.Look, "charms_select_rewards")
            {
                Says = "charms_says_odds",
                Actions = [Kit.Button("charms_confirm", s.OnConfirmClicked).Named("confirm")],
            },
            Kit.Scroll([
                .. Enumerable.Range(0, rarityTiers.Length).Select(s.BuildTierBox),
                Kit.Prose("charms_pendant_odds", 690, Token.Caption),
            ])
        );

    Node BuildTierBox(int tier)
    {
        var box = Kit.Plate($"card_{UI_CharmsPopup_SpinPage.StyleOf(tier).Word()}", Kit.PageWidth, 110)
            .Named($"tier {tier + 1}")
            .Holding(
                Kit.Loud(rarityTiers[tier], Token.Body, 180).Left().At(-336, 20),
                Kit.Loud(Core.ShowPercentage(CharmRules.GetSpinChance(TuningDB.Table, tier), 2)).Golden().Left().At(-336, -16).Named("odds")
            );
        // A rarity shows at most two prizes, even if it has more. Two stand at -24 and 224; a
        // single one stands at 100, halfway between them.
        var count = tier == CharmRules.PendantTier ? heroKeys.Length : Math.Min(2, CharmRules.SpinPrizes[tier].Count);
        for (var i = 0; i < count; i++)
            box.Holding((tier == CharmRules.PendantTier ? BuildHeroKey(i) : BuildPrize(tier, i)).At(count == 1 ? 100 : -24 + 248 * i, 2));
        return box;
    }

    Node BuildPrize(int tier, int index)
    {
        // Tier 1 holds slots 2 and 3. Slots from CharmRules.PrizeSlots on belong to the higher
        // rarities, which get no arrows, no place in the arrays and simply show their first
        // prizes.
        var (slot, item) = (tier * 2 + index, Kit.Item(Tile).Explained());
        item.isDisplayOnly = true;
        var prize = CharmRules.GetFirstPrize(tier) + index;
        var node = new Node($"slot {slot + 1}", item);
        if (slot < CharmRules.PrizeSlots)
        {
            // Without a stored choice the slot keeps the first or second prize of its rarity. This
            // default goes into selections too, so confirming without touching an arrow stores
            // what is on show.
            if (UserData.MyCharmsData.GetCurrencySlotSelection(slot) is >= 0 and var chosen)
                prize = chosen;
            (items[slot], selections[slot]) = (item, prize);
            node.Holding(
                Kit.Key("angle_left", () => OnArrowClicked(slot, -1), size: 58).Named("previous").At(-82, 0),
                Kit.Key("angle_right", () => OnArrowClicked(slot, 1), size: 58).Named("next").At(82, 0)
            );
        }
        item.UpdateMyVisuals(UserData.CharmsData.GetSpinPrize(prize));
        return node;
    }

    Node BuildHeroKey(int pick)
    {
        var key = heroKeys[pick] = Kit.Button("", () => UI_CharmsPopup_HeroPicker.Open(pick), Style.Night, 226, 84);
        key.Face.Holding(key.Icon = Kit.Part("plus").At(-68, 3));
        key.Text!.At(32, 4).Width = 128;
        return key.Named($"fighter {pick + 1}");
    }

    protected override void Setup() => RefreshHeroes();

    protected override void OnReturn() => RefreshHeroes();

    void RefreshHeroes()
    {
        // Key and pick are matched by position. A negative pick is an empty one and must not reach
        // the hero lookups, so it shows the plus sign instead.
        foreach (var (key, hero) in heroKeys.Zip(UserData.MyCharmsData.HeroPicks))
        {
            key.Icon!.Show(
                Kit.Atlas,
                hero < 0 ? "plus" : UI_PendantWidget.PictureOf(new(PendantData.GetHeroPendantRaw(hero))),
                hero < 0 ? 36 : 62
            );
            key.Say(hero < 0 ? "charms_bubble_fighter" : HeroDB.GetRawData(hero)!._itemID);
        }
    }

    /// <summary>Goes round within the rarity, past what its other slot shows.</summary>
    void OnArrowClicked(int slot, int step)
    {
        var (first, count) = (CharmRules.GetFirstPrize(slot / 2), CharmRules.SpinPrizes[slot / 2].Count);
        // Adding count keeps the remainder from going negative: with first 4 and count 4, a step
        // back from 4 gives (0 - 1 + 4) % 4 = 3, so 7. The XOR finds the other slot of the pair, 4
        // for 5 and 5 for 4, and the loop steps again if that slot shows the same prize. With only
        // two prizes it comes back to where it began.
        do selections[slot] = first + (selections[slot] - first + step + count) % count;
        while (selections[slot] == selections[slot ^ 1]);
        SoundManager.Tick();
        items[slot].UpdateMyVisuals(UserData.CharmsData.GetSpinPrize(selections[slot]));
        items[slot].HighlightMe();
    }

    void OnConfirmClicked()
    {
        Cauldron.SelectPrizes(selections);
        SoundManager.ClickPositive();
        QuitPopup();
    }
}
