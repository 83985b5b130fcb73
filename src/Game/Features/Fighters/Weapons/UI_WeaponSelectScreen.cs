/*
 * Lists the weapons for one slot of one fighter, with the held one shown on top. Open hands over
 * Hero and Slot, Build makes the parts, and Setup listens for swaps and draws. Refresh derives
 * everything from the current formation and the tab, so it serves the start, a change of tab and a
 * swapped weapon alike. A chosen row comes back through LaunchWeapon, and the equipping itself
 * happens in UI_WeaponScreen.
 */
using Game.Teams;

namespace Game.Weapons;

/// <summary>The weapons that fit a fighter's slot: the five of its zone, and from the desert on the five that fit anywhere.</summary>
public sealed class UI_WeaponSelectScreen : PopupHelper
{
    Showcase showcase = null!;
    Listing<UI_WeaponSelectWidget> list = null!;
    ButtonHelper removeAllButton = null!;
    /// <summary>
    /// 0 is the zone of the slot, 1 the desert. Without the desert there are no tabs and it stays
    /// 0.
    /// </summary>
    int tab;

    public HeroData Hero { get; private set; } = null!;
    public int Slot { get; private set; }

    public static void Open(HeroData hero, int slot) => Screens.Open<UI_WeaponSelectScreen>(s => (s.Hero, s.Slot) = (hero, slot));

    [Layout("UI/WeaponSelectScreen")]
    static Node Build(UI_WeaponSelectScreen s)
    {
        s.removeAllButton = Kit.Button("dragon_unequip_all", s.OnUnequipAllClicked, Style.Night, 340).Named("all off");
        var hasDesert = Statistics.Progress.Campaign.IsStageUnlocked(WeaponRules.DesertZone);
        return Kit.CollectionScreen(
            s,
            new(Armoury.Look, "weapons")
            {
                Actions = UI_TeamPopup.IsTeamLoadoutUnlocked ? [s.removeAllButton] : [],
                Tabs = hasDesert ? Kit.Tabs(s.TabClicked, Armoury.ZoneName(s.Slot), Armoury.ZoneName(WeaponRules.DesertZone)) : null,
            },
            s.showcase = Kit.Showcase(),
            s.list = Kit.ListOf(UI_WeaponSelectWidget.Build(), gap: Token.S8)
        );
    }

    protected override void Setup()
    {
        Listen(Events.On_WeaponSwapped, Refresh);
        Refresh();
    }

    void Refresh()
    {
        // The slot number serves as the zone number too: slot 2 lists the weapons of zone 2.
        var zone = tab == 0 ? Slot : WeaponRules.DesertZone;
        // The second half always matches and only gives the stars a name; an empty slot alone
        // leads to the keeper.
        if (UserData.TeamData.GetWeapons().In(Hero.InstanceID, Slot) is { } held && Armoury.StarsOf(held) is var stars)
            showcase.Show(Armoury.NameOf(held, stars), Armoury.EffectOf(held, stars), Kit.Atlas, Armoury.PictureOf(held), 220);
        else
            showcase.ShowKeeper(Armoury.ZoneName(zone), "weapon_select_info");
        list.Show([.. WeaponRules.OfZone(zone)], (row, weapon) => row.Init(weapon, this));
    }

    void TabClicked(int index)
    {
        tab = index;
        // The other zone has other rows, so the list starts again at its top.
        list.Rewind();
        Refresh();
    }

    internal void LaunchWeapon(WeaponType weapon) => Screens.Open<UI_WeaponScreen>(s => (s.Weapon, s.Hero, s.Slot) = (weapon, Hero, Slot));

    void OnUnequipAllClicked()
    {
        // Looks at the whole formation and not just this slot, as the prompt is about all weapons.
        if (UserData.TeamData.GetWeapons().Places.Count == 0)
        {
            Core.Refuse(LanguageManager.Get("weapon_none_equipped"));
            return;
        }
        SoundManager.Click(true);
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = LanguageManager.Get("prompt_remove_all_weapons_title"),
                Message = LanguageManager.Get("prompt_remove_all_weapons_msg"),
                VendorName = Armoury.Look.Keeper,
                YesCallBack = UserData.TeamData.UnequipAllWeapons,
                NoCallBack = static () => { },
            }
        );
    }
}
