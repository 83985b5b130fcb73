/*
 * Shows one weapon in a dialog and, when a fighter is given, the buttons for that fighter's slot.
 * Whoever opens it sets Weapon, Hero and Slot, which Build reads once to choose the texts and the
 * footer. Each button first checks quitClicked, then closes the dialog and changes the team or
 * goes on to the weapon list.
 */
namespace Game.Weapons;

/// <summary>One weapon: what it does now and with the stall's next star. With a fighter's slot it can be equipped, changed or removed.</summary>
public sealed class UI_WeaponScreen : PopupHelper
{
    UI_WeaponWidget weaponWidget = null!;

    public WeaponType Weapon { get; set; }

    /// <summary>Nothing when the weapon is only looked at, as at its stall.</summary>
    public HeroData? Hero { get; set; }
    /// <summary>
    /// Has a meaning only together with Hero.
    /// </summary>
    public int Slot { get; set; }

    [Layout("UI/WeaponScreen")]
    static Node Build(UI_WeaponScreen s)
    {
        // A weapon without an entry at the stalls has 0 stars and is shown as if it had one, with
        // the second as the next.
        var stars = Math.Max(Armoury.StarsOf(s.Weapon), 1);
        var formation = UserData.TeamData.GetWeapons();
        // An empty slot yields null, which equals no weapon, so the footer then offers to equip.
        var isHeld = s.Hero is not null && formation.In(s.Hero.InstanceID, s.Slot) == s.Weapon;
        var holder = s.Hero is null ? null : UserData.TeamData.GetHeroByEquippedWeapon(s.Weapon);
        const float width = Kit.DialogWidth - 2 * Token.S16;

        s.weaponWidget = UI_WeaponWidget.Build(190);
        s.weaponWidget.ShowWeapon(s.Weapon, stars);
        return Kit.Dialog(
            s,
            Armoury.Look,
            Armoury.NameOf(s.Weapon, stars),
            Kit.Spotlight(250, new Node("float", s.weaponWidget).With(new Bob(4, 3))),
            Kit.Down(Token.S8, Kit.Heading(Armoury.KindOf(s.Weapon)), Kit.Prose(Armoury.EffectOf(s.Weapon, stars), width).Named("effect"))
                .On("well_paper", Kit.DialogWidth),
            stars >= WeaponRules.MostStars ? null : Kit.Heading("weapon_next_star", Token.Body, width).Node,
            stars >= WeaponRules.MostStars ? null : Kit.Prose(Armoury.EffectOf(s.Weapon, stars + 1)).Named("next").Node,
            holder is null || holder == s.Hero ? null : Kit.Prose(HandOverText(s, formation, holder)).Named("holder").Node,
            s.Hero is null ? null
                : isHeld
                    ? Kit.Footer(
                        Kit.Button("dragon_unequip", s.OnUnequipClicked, Style.Night).Named("unequip"),
                        Kit.Button("dragon_change", s.OnChangeClicked, Style.Secondary).Named("change")
                    ).Node
                : Kit.Footer(
                    Kit.Button(
                            formation.WouldSwap(s.Weapon, s.Hero.InstanceID, s.Slot) ? "event_monopoly_swap" : "dragon_equip",
                            s.OnEquipClicked
                        )
                        .Named("equip")
                ).Node
        );
    }

    /// <summary>
    /// Called only with a fighter set and another one holding the weapon. It counts on WouldSwap
    /// being true only for a filled slot, since Value would throw on an empty one.
    /// </summary>
    static string HandOverText(UI_WeaponScreen s, WeaponFormation formation, HeroData holder) =>
        formation.WouldSwap(s.Weapon, s.Hero!.InstanceID, s.Slot)
            ? LanguageManager.Get("weapon_swapped_with", holder.DisplayName, Armoury.NameOf(formation.In(s.Hero.InstanceID, s.Slot)!.Value))
            : LanguageManager.Get("weapon_taken_from", holder.DisplayName);

    void OnEquipClicked()
    {
        if (quitClicked)
            return;
        SoundManager.PlaySFX(SFX.PlayerHeal);
        // When the dialog was opened from the list, the list goes too, so that the player lands
        // back where the slot was chosen.
        Screens.Find<UI_WeaponSelectScreen>()?.QuitPopupInstantly();
        QuitPopup();
        // Hero cannot be null here, as the button is built only with a fighter.
        UserData.TeamData.ChangeWeapon(Weapon, Hero!, Slot);
    }

    void OnUnequipClicked()
    {
        if (quitClicked)
            return;
        SoundManager.PlaySFX(SFX.BubblePop);
        QuitPopup();
        UserData.TeamData.UnequipWeapon(Weapon);
    }

    void OnChangeClicked()
    {
        if (quitClicked)
            return;
        SoundManager.Click(true);
        // Closed without animation, because the list for the same slot takes its place at once.
        QuitPopupInstantly();
        UI_WeaponSelectScreen.Open(Hero!, Slot);
    }
}
