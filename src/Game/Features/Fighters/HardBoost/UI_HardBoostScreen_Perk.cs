/*
 * Draws one perk slot and answers taps on it. Build makes the clickable face for a fixed slot;
 * Init then compares the fighter's weakest tier with the slot's entry in PerkUnlocks and shows
 * either a lock or the chosen perk. IsLocked, set there, decides what OnClicked does: a locked
 * slot explains itself in a tooltip, an open one runs the callback given to Build.
 */
using Game.Heroes;

namespace Game.HardBoost;

/// <summary>One of the four perk slots: the chosen perk, or the tier that all boosts need for it.</summary>
public sealed class UI_HardBoostScreen_Perk : Component
{
    readonly Sprite icon = Kit.Part("white").Named("icon");
    readonly Label label = Kit.Loud("", Token.Caption, UI_HardBoostScreen.Column - 10).Wrapped();
    ButtonHelper button = null!;
    int slot;

    public bool IsLocked { get; private set; }

    internal static UI_HardBoostScreen_Perk Build(int slot, Action opened)
    {
        var s = new UI_HardBoostScreen_Perk { slot = slot };
        var grade = Kit.HardBoostBadge().At(-64, 58);
        (s.label.Height, s.label.LineStep) = (68, 22);
        grade.Init(HardBoostRules.PerkUnlocks[slot], "");
        var face = Kit.Well(UI_HardBoostScreen.Column, 160).Holding(s.icon.At(0, 28), s.label.At(0, -46), grade);
        s.button = Kit.Bare(face, face.Width, face.Height, () => s.OnClicked(opened)).Named($"perk {slot + 1}");
        return s.button.Node.Add(s);
    }

    /// <summary>
    /// Takes the bare letter, without the minus: the second slot with choice 0 gives "hardperk_B0".
    /// </summary>
    internal static string PictureOf(int slot, int choice) => $"hardperk_{GetSlotTierName(slot, tierOnly: true)}{choice}";

    /// <summary>"B" for the second slot, or the tier that unlocks it, "B-".</summary>
    static string GetSlotTierName(int slot, bool tierOnly) =>
        UI_HeroDetailsPopup_HardBoostWidget.GetTierName(HardBoostRules.PerkUnlocks[slot] + (tierOnly ? 1 : 0));

    /// <param name="tier">The fighter's lowest.</param>
    public void Init(int tier, int selection)
    {
        // Reaching the tier exactly is enough to unlock.
        IsLocked = tier < HardBoostRules.PerkUnlocks[slot];
        var picture = IsLocked ? "hardperk_locked" : PictureOf(slot, selection);
        // Has to come before Show puts the new picture in; a refresh with the same picture then
        // stays still.
        if (icon.Name != picture)
            Core.PunchMe(icon, 0.5f, 0.2f);
        icon.Show(Kit.Atlas, picture, 92);
        label.Text = IsLocked
            ? LanguageManager.Get("hard_boost_perk_needs", GetSlotTierName(slot, tierOnly: false))
            : LanguageManager.Get($"hardperk_{slot}_{selection}_title");
        label.Colour = IsLocked ? Token.TextSoft : Token.TextLight;
    }

    /// <summary>Marks a slot that has just been unlocked.</summary>
    public void ToggleNoti(bool on)
    {
        button.Note(on ? "!" : "");
        if (on)
            FXManager.Instance?.ShowFX(FXtype.n_SparklesBig, Node.WorldPosition);
    }

    void OnClicked(Action opened)
    {
        if (IsLocked)
        {
            // The slot rides on the end of the key, as in "hardperk_locked2"; the title and
            // description methods turn that rest back into a slot through SlotOf.
            UI_ToolTipWidget.Show(icon, "hardperk_locked" + slot);
            return;
        }
        SoundManager.Click(true);
        ToggleNoti(false);
        opened();
    }

    [TooltipTitle("hardperk_locked")]
    static string WriteLockedTitle(string slot) => LanguageManager.Get("hardperk_locked_title", GetSlotTierName(SlotOf(slot), true));

    [Explains("hardperk_locked")]
    static string ExplainLocked(string slot) => LanguageManager.Get("hardperk_locked_description", GetSlotTierName(SlotOf(slot), false));

    /// <summary>
    /// A negative number counts as slot 0, so the index into PerkUnlocks cannot fall below zero.
    /// </summary>
    static int SlotOf(string rest) => Math.Max(0, Core.TryParseInt(rest));
}
