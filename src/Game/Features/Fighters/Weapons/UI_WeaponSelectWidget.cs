/*
 * Shows one weapon as a row and answers a tap with a refusal or with the weapon's screen. Build
 * makes the nodes, and Init fills them from the team each time the list is drawn. OnClicked keeps
 * no state of its own but reads the tick and the lock reason as Init left them, so these must be
 * right even where they are not visible.
 */
namespace Game.Weapons;

/// <summary>A row of the weapon list: what the weapon does, who holds it in this team, and the way to take it.</summary>
public sealed class UI_WeaponSelectWidget : Component
{
    /// <summary>
    /// The text starts at -222 and, 392 wide, ends at 170, short of the button at 264.
    /// </summary>
    const float Height = 124,
        TextLeft = -222,
        TextWidth = 392;

    Sprite card = null!,
        portrait = null!,
        tick = null!;
    UI_WeaponWidget weaponWidget = null!;
    Label title = null!,
        effect = null!;
    ButtonHelper pickButton = null!;
    UI_WeaponSelectScreen? screen;
    WeaponType weapon;

    internal static UI_WeaponSelectWidget Build()
    {
        var s = new UI_WeaponSelectWidget
        {
            weaponWidget = UI_WeaponWidget.Build(100),
            title = Kit.Heading("", Token.Heading, TextWidth).Left().Named("name"),
            effect = Kit.Paragraph("", TextWidth, 74, Token.Caption).Left().Named("effect"),
            portrait = Kit.Part("white").Named("holder").Off(),
            tick = Kit.Icon(Kit.Atlas, "check", 64).Named("equipped"),
        };
        s.effect.LineStep = 24; // room for three lines
        s.pickButton = Kit.Button("fantasy_select", s.OnClicked, Style.Secondary, 156).Named("pick");
        s.card = Kit.Row(
                Kit.PageWidth,
                Height,
                s.weaponWidget.At(-290, 2),
                s.portrait.At(-324, 32),
                s.title.At(TextLeft, 34),
                s.effect.At(TextLeft, -20),
                s.pickButton.At(264, 2),
                s.tick.At(264, 2)
            )
            .Named("weapon row");
        // The whole row takes the tap as well, so a locked row, whose button is hidden, can still
        // tell its reason.
        s.card.Node.Add(new Button(s.OnClicked));
        return s.card.Node.Add(s);
    }

    internal void Init(WeaponType shown, UI_WeaponSelectScreen list)
    {
        (weapon, screen) = (shown, list);
        var formation = UserData.TeamData.GetWeapons();
        var isUsable = UserData.TeamData.UsableWeapons.TryGetValue(shown, out var stars);
        var isEquipped = formation.In(list.Hero.InstanceID, list.Slot) == shown;
        // The number of a locked weapon is compared with the chapter: weapon 7 at ChapterIndex 5
        // asks for chapter 7, while at 7 or more only the stall is missing. OnClicked relies on an
        // empty LockReason for a usable weapon.
        if (isUsable)
            weaponWidget.ShowWeapon(shown, stars);
        else
            weaponWidget.ShowLocked(
                (int)shown > Statistics.Progress.Campaign.ChapterIndex
                    ? LanguageManager.Get("beat_chapter", (int)shown)
                    : LanguageManager.Get("weapon_needs_stall")
            );
        title.Text = isUsable ? Armoury.NameOf(shown, stars) : Armoury.NameOf(shown);
        effect.Text = isUsable ? Armoury.EffectOf(shown, stars) : weaponWidget.LockReason;
        card.Name = isEquipped ? "card_on" : "card";
        tick.Node.Active = isEquipped;
        // Tick and button share one place. An equipped weapon shows the tick, another usable one
        // the button, and a locked one that is not equipped neither.
        pickButton.Node.Active = isUsable && !isEquipped;
        pickButton.Text!.Text = LanguageManager.Get(
            formation.WouldSwap(shown, list.Hero.InstanceID, list.Slot) ? "event_monopoly_swap" : "fantasy_select"
        );

        var holder = UserData.TeamData.GetHeroByEquippedWeapon(shown);
        // Set both ways, so no portrait remains when the weapon has lost its holder.
        portrait.Node.Active = holder is not null;
        if (holder is not null)
            portrait.Show("Cards", "portrait_mini_" + holder.Prefix, 60);
    }

    void OnClicked()
    {
        // The tick is asked first, so an equipped weapon gets that answer even if it should be
        // locked.
        if (tick.Node.Active)
            Core.Refuse(LanguageManager.Get("feedback_already_equipped"));
        else if (weaponWidget.LockReason.Length > 0)
            Core.Refuse(weaponWidget.LockReason);
        else
        {
            SoundManager.Click(true);
            screen?.LaunchWeapon(weapon);
        }
    }
}
