/*
 * Draws the cauldron and the ring of bubbles that show the current selection for a spin. Build
 * places the bubbles and passes the action for a tap, which receives the bubble's number; what to
 * open is left to the caller. Nothing is filled in until RefreshSlots reads the player's choices,
 * so it has to be called after Build and after each change. HighlightPlusSigns relies on that call
 * too, as it goes by which plus signs are switched on. StyleOf and BuildCauldron also serve the
 * prize picker and the reveal.
 */
using Game.Gear;

namespace Game.Charms;

/// <summary>The cauldron, and around it the eight bubbles with what a spin can give: six prizes and two fighters' pendants.</summary>
public sealed class UI_CharmsPopup_SpinPage : Component, IFills
{
    const int Bubbles = 8;

    /// <summary>The colours of the rarities, from common to pendants.</summary>
    static readonly Style[] rarities = [Style.Leaf, Style.Blue, Style.Purple, Style.Amber, Style.Vermilion, Style.Pink];

    Bubble[] bubbles = [];

    internal static Style StyleOf(int tier) => rarities[tier];

    internal static UI_CharmsPopup_SpinPage Build(Action<int> tapped)
    {
        var s = new UI_CharmsPopup_SpinPage { bubbles = [.. Enumerable.Range(0, Bubbles).Select(slot => new Bubble(slot, tapped))] };
        var page = new Node(
            "spin page",
            Kit.Part("rays").Sized(700, 700).Tinted(Token.Good.WithAlpha(0.16f)).Spinning(6).At(0, -30),
            BuildCauldron(390).At(0, -274)
        );
        foreach (var (slot, bubble) in s.bubbles.Index())
        {
            // The bubbles span an arc from 202 degrees down to -22, centred on 90. Slot 0 stands
            // at about (-274, -142), slot 7 mirrors it at (274, -142), and slots 3 and 4 flank the
            // top.
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(202 - 32 * slot));
            // Since 3 and 8 share no factor, slot * 3 % 8 gives each bubble a different number, 0,
            // 3, 6, 1, 4, 7, 2, 5, so that neighbours do not bob in step.
            page.Add(bubble.Button.At(296 * cos, 262 * sin - 44).Node.With(new Bob(6, 2.2f + 0.17f * (slot * 3 % Bubbles))));
        }
        return page.With(new Widget { Size = new(Kit.PageWidth, 560) }).Add(s);
    }

    /// <summary>The cauldron over its fire. It stands on the node's place.</summary>
    internal static Node BuildCauldron(float size)
    {
        // Five flames, the middle one tallest: at size 390 it measures about 105 and the outer two
        // 78. Each sways with a slightly different number, so that they do not move as one.
        var flames = Enumerable
            .Range(-2, 5)
            .Select(i =>
                Kit.Icon(Kit.Atlas, "charms_flame", size * (0.27f - 0.035f * Math.Abs(i)))
                    .Pivoted(0.5f, 0)
                    .At(i * size * 0.1f, size * 0.02f)
                    .Node.With(new Sway(7, 0.7f + 0.09f * i))
            );
        // The with expression makes a changed copy of the theme for the bubbles, so
        // UI_CharmsPopup.Look itself keeps its embers.
        return new Node(
            "cauldron",
            Kit.Part("shadow_floor").Sized(size * 1.1f, size * 0.18f).At(0, size * 0.05f),
            Kit.Part("glow").Sized(size * 1.3f, size).Tinted(Token.Good.WithAlpha(0.45f)).At(0, size * 0.74f),
            Kit.Icon(Kit.Atlas, "charms_cauldron", size).Pivoted(0.5f, 0),
            Kit.Ambience(UI_CharmsPopup.Look with { Air = Air.Bubbles, Rgb = 0x8CE040 }, size * 0.6f, size * 0.7f).At(0, size),
            Kit.Part("glow_gold").Sized(size, size * 0.5f).Faded(0.6f).At(0, size * 0.12f),
            Kit.Group([.. flames])
        );
    }

    /// <summary>
    /// Needs the Widget that Build puts on the node. Only the height follows the space on offer;
    /// the width stays that of the page.
    /// </summary>
    public void Fill(float height) => Get<Widget>()!.Height = height;

    public void RefreshSlots()
    {
        foreach (var bubble in bubbles)
            bubble.Refresh();
    }

    public void HighlightPlusSigns()
    {
        foreach (var bubble in bubbles.Where(static bubble => bubble.Plus.Node.Active))
            Core.PunchMe(bubble.Plus, 0.75f, 0.8f);
    }

    sealed class Bubble
    {
        const float Size = 122;

        readonly int slot;
        readonly Sprite icon = Kit.Part("white").Named("icon");
        readonly Label amount = Kit.Loud("", Token.Body, Size + 16);

        public ButtonHelper Button { get; }
        public Sprite Plus { get; } = Kit.Icon(Kit.Atlas, "plus", 48).Named("empty");

        public Bubble(int slot, Action<int> tapped)
        {
            this.slot = slot;
            // Two prize bubbles share a rarity, so slots 4 and 5 give tier 2. The bubbles after
            // the prize slots take the pendant tier, as halving their number would name the wrong
            // one.
            var tier = slot < CharmRules.PrizeSlots ? slot / 2 : CharmRules.PendantTier;
            var face = Kit.Icon(Kit.Atlas, $"charms_bubble_{tier}", Size).Holding(icon, Plus, amount.At(0, -48));
            Button = Kit.Bare(face, Size, Size, () => tapped(slot)).Named($"bubble {slot + 1}");
        }

        public void Refresh()
        {
            var isPendant = slot >= CharmRules.PrizeSlots;
            var charms = UserData.MyCharmsData;
            // Both sources mark an empty choice with a negative number, so one test serves prizes
            // and fighters. Fighters are counted from 0 again: with six prize slots, slot 7 reads
            // HeroPicks[1].
            var pick = isPendant ? charms.HeroPicks[slot - CharmRules.PrizeSlots] : charms.GetCurrencySlotSelection(slot);
            Plus.Node.Active = pick < 0;
            icon.Node.Active = pick >= 0;
            // Sets the text here as well, so that a slot that was emptied does not keep its old
            // amount or name.
            if (pick < 0)
                amount.Text = isPendant ? LanguageManager.Get("charms_bubble_fighter") : "";
            else if (isPendant)
            {
                icon.Show(Kit.Atlas, UI_PendantWidget.PictureOf(new(PendantData.GetHeroPendantRaw(pick))), 80);
                amount.Text = LanguageManager.Get(HeroDB.GetRawData(pick)!._itemID);
            }
            else
            {
                var prize = UserData.CharmsData.GetSpinPrize(pick);
                var (atlas, picture) = ItemDrop.LargePictureOf(prize);
                icon.Show(atlas, picture, 76);
                amount.Text = Kit.Amount(prize.Amount);
            }
        }
    }
}
