using Game.Charms;
using Game.Gear;
using Game.Progression;
using Game.Weapons;

namespace Game.Heroes;

/// <summary>The page of the fighter's screen with what they carry in the picked team: three weapons, two dragons and the charm.</summary>
public sealed class UI_HeroDetailsPopup_Gear(UI_HeroDetailsPopup screen) : Component
{
    const float Tile = 108,
        Column = 224,
        WeaponRow = 80,
        DragonRow = -70;

    UI_WeaponWidget[] weaponWidgets = [];
    UI_ArtifactWidget[] artiWidgets = [];
    Label[] weaponCaptions = [],
        dragonCaptions = [];
    Node[] autoMarks = [];
    UI_CharmWidget charmWidget = null!;
    UI_NewStatsFx equipStatsFx = null!;

    /// <summary>The dragon slot that was tapped last. A newly equipped dragon replaces the one in it.</summary>
    public UI_ArtifactWidget? SelectedArtiWidget { get; private set; }

    /// <summary>The fighter has reached the level for weapons, and the player has not been told about them.</summary>
    internal static bool HasWeaponNotice =>
        !UI_HeroDetailsPopup.IsCatalogHero
        && UI_HeroDetailsPopup._heroData?.Progress.Level >= XpUnlocksManager.WEAPON_UNLOCK
        && XpUnlocksManager.IsReadyToUnlock(XpUnlockRules.XpUnlockType.Weapon);

    protected override void Awake()
    {
        Listen(Events.On_ArtifactClicked, OnArtifactClicked);
        Listen(Events.On_WeaponSwapped, OnWeaponSwapped);
    }

    internal Node Build()
    {
        weaponWidgets =
        [
            .. Enumerable.Range(0, WeaponRules.Slots).Select(slot => UI_WeaponWidget.Build(Tile, () => OnWeaponClicked(slot))),
        ];
        artiWidgets = [UI_ArtifactWidget.Build(Tile), UI_ArtifactWidget.Build(Tile)];
        autoMarks = [UI_WeaponWidget.AutoMark(Tile), UI_WeaponWidget.AutoMark(Tile)];
        charmWidget = UI_CharmWidget.Build(isSlot: true).Scaled(1.4f);
        var page = new Node("gear", Kit.Part("gear_wall"));
        weaponCaptions = [.. weaponWidgets.Select((widget, i) => Place(widget.Named($"weapon {i + 1}"), i, WeaponRow))];
        dragonCaptions = [.. artiWidgets.Select((widget, i) => Place(widget.Named($"dragon {i + 1}").Holding(autoMarks[i]), i, DragonRow))];
        Place(charmWidget, 2, DragonRow).Text = LanguageManager.Get("gear_charm");
        return page.With(new Widget { Size = UI_HeroDetailsPopup.PageSize }, this);

        Label Place(Component tile, int column, float y)
        {
            var caption = Kit.Loud("", Token.Caption, Column - 32).Named("caption").At((column - 1) * Column, y - Tile / 2 - 17);
            page.Holding(tile.Node.At((column - 1) * Column, y), caption);
            return caption;
        }
    }

    /// <summary>The stats of a new dragon rise above the page, which would clip them.</summary>
    internal Node BuildGains() => (equipStatsFx = UI_NewStatsFx.Build(150)).Node;

    internal void SetupGear(HeroData hero)
    {
        RefreshWeaponSlots(hero);
        SetupArtifactSlots(hero);
        RefreshCharmWidget(hero);
    }

    internal void RefreshCharmWidget(HeroData hero)
    {
        if (UI_HeroDetailsPopup.IsCatalogHero)
            charmWidget.ShowEmptySlot(true);
        else
            charmWidget.Init(hero);
    }

    // ---------- weapons ----------

    internal void RefreshWeaponSlots(HeroData hero)
    {
        var held = UserData.TeamData.GetWeaponsOnHero(hero);
        for (var slot = 0; slot < weaponWidgets.Length; slot++)
        {
            var (widget, caption, level) = (weaponWidgets[slot], weaponCaptions[slot], WeaponRules.SlotLevel(TuningDB.Table, slot));
            if (UI_HeroDetailsPopup.IsCatalogHero || hero.Progress.Level < level)
            {
                widget.ShowLocked(LanguageManager.Get("feedback_hero_slot_unlock", level));
                caption.Text = LanguageManager.Get("gear_weapon_at_level", level);
            }
            else if (!Statistics.Progress.Campaign.IsStageUnlocked(slot))
            {
                widget.ShowLocked(LanguageManager.Get("beat_chapter", slot * WeaponRules.PerZone));
                caption.Text = widget.LockReason;
            }
            else if (held.Find(weapon => weapon.Slot == slot) is { Stars: > 0 } weapon)
            {
                widget.ShowWeapon(weapon.Weapon, weapon.Stars, weapon.IsAuto);
                caption.Text = Armoury.NameOf(weapon.Weapon, weapon.Stars);
            }
            else
            {
                widget.ShowEmpty();
                caption.Text = LanguageManager.Get("weapon");
            }
        }
    }

    /// <summary>The page has come into view.</summary>
    internal void CheckForWeaponUnlocksMoment()
    {
        if (!HasWeaponNotice)
            return;
        XpUnlocksManager.LaunchUnlockPopup(XpUnlockRules.XpUnlockType.Weapon);
        weaponWidgets[0].BlinkMe(true);
    }

    void OnWeaponClicked(int slot)
    {
        var widget = weaponWidgets[slot];
        if (widget.LockReason.Length > 0)
        {
            Core.Refuse(widget.LockReason);
            return;
        }
        if (screen.clicked || UI_HeroDetailsPopup._heroData is not { InstanceID.Length: > 0 } hero)
            return;
        SoundManager.Click(true);
        widget.BlinkMe(false);
        if (widget is { Weapon: { } weapon, IsAutoEquipped: false })
            Screens.Open<UI_WeaponScreen>(s => (s.Weapon, s.Hero, s.Slot) = (weapon, hero, slot));
        else
            UI_WeaponSelectScreen.Open(hero, slot);
    }

    void OnWeaponSwapped()
    {
        if (UI_HeroDetailsPopup._heroData is not { } hero)
            return;
        var before = Array.ConvertAll(weaponWidgets, static widget => (widget.Weapon, widget.IsAutoEquipped));
        screen.UpdateHeroStats(false);
        RefreshWeaponSlots(hero);
        foreach (var (widget, was) in weaponWidgets.Zip(before))
            if (was != (widget.Weapon, widget.IsAutoEquipped))
                widget.HighlightMe();
    }

    // ---------- dragons ----------

    void SetupArtifactSlots(HeroData hero)
    {
        var held = UserData.TeamData.GetGearOf(hero).Dragons;
        for (var i = 0; i < artiWidgets.Length; i++)
        {
            var (widget, (dragon, isAuto)) = (artiWidgets[i], held.ElementAtOrDefault(i));
            var needsRank = i > 0 && !hero.IsGrandMaster;
            if (dragon is not null)
                widget.Init(dragon, autoEquip: isAuto);
            else if (needsRank || UI_HeroDetailsPopup.IsCatalogHero)
                widget.ShowAsLocked(true);
            else
                widget.ShowEmpty();
            widget.UpdateMarkers(inUse: false, equipped: false, dragon?.IsReadyToUpgrade == true, notPossible: false);
            widget.ToggleAvailability(!widget.IsAutoEquipped);
            autoMarks[i].Active = widget.IsAutoEquipped;
            dragonCaptions[i].Text = LanguageManager.Get(needsRank && dragon is null ? "gear_dragon_needs_rank" : "gear_dragon");
        }
    }

    void OnArtifactClicked(UI_ArtifactWidget widget)
    {
        if (!artiWidgets.Contains(widget) || UI_HeroDetailsPopup._heroData is not { InstanceID.Length: > 0 })
            return;
        // A dragon that auto-equip lends may be somebody else's: choosing another one must not take it from them.
        SelectedArtiWidget = widget.IsAutoEquipped ? null : widget;
        if (SelectedArtiWidget?.Data is { } dragon)
            Screens.Open<UI_ArtifactScreen>(s => s.SelectedArti = dragon, screen.RefreshGear);
        else if (UserData.Artifacts.All.Count == 0)
            Core.ShowFeedbackBad(LanguageManager.Get("feedback_no_dragons"));
        else
            Screens.Open<UI_ArtifactEquipScreen>(closed: screen.RefreshGear);
    }

    internal void OnArtifactEquipped(bool on, ArtifactData dragon)
    {
        var left = SelectedArtiWidget;
        screen.RefreshGear();
        if ((on ? Array.Find(artiWidgets, widget => widget.Data == dragon) : left) is not { } slot)
            return;
        FXManager.Instance?.ShowFX(FXtype.n_BigPoof, slot.Node.WorldPosition);
        if (!on)
        {
            slot.HighlightSlot();
            return;
        }
        slot.HighlightMe();
        FXManager.Instance?.ShowFX(FXtype.n_Plin, slot.Node.WorldPosition);
        equipStatsFx.ShowFx(dragon.Stats);
    }
}
