/*
 * Shows the perks of one class as a card with a row of small buttons, one for each tier. Build
 * makes the widgets once, and Init gives them their keys and the action for a tap, so the same
 * card can later serve another class. A tap travels from the widget, which knows its key, through
 * the row's tapped field to whoever called Init. Progress is read from the player's charm data at
 * each Init and not stored.
 */
namespace Game.Charms;

/// <summary>One class: the sum of its charm levels and its five perks.</summary>
public sealed class UI_CharmsPopup_PerksRow : Component
{
    readonly Sprite classIcon = Kit.Part("hero_actual_class_Tank");
    readonly Label title = Kit.Loud("", Token.Heading, 260),
        count = Kit.Loud("", Token.Body, 330);
    UI_CharmsPopup_PerksWidget[] widgets = [];
    Action<int>? tapped;

    internal static UI_CharmsPopup_PerksRow Build()
    {
        var s = new UI_CharmsPopup_PerksRow();
        // The lambda reads s.tapped when a widget is tapped, so it finds the action of the latest
        // Init, although none is set yet at this point.
        s.widgets =
        [
            .. Enumerable.Range(0, CharmRules.TierLeng).Select(_ => UI_CharmsPopup_PerksWidget.Build(key => s.tapped?.Invoke(key))),
        ];
        // The widgets stand 137 apart around the middle one, index 2: at -274, -137, 0, 137 and
        // 274. The offset is made for five of them.
        return Kit.ThemeCard(Kit.PageWidth, 232)
            .Named("class")
            .Holding(s.classIcon.At(-316, 80), s.title.Left().At(-280, 80), s.count.Golden().Right().At(336, 80))
            .Holding([.. s.widgets.Select(static (widget, i) => widget.Node.At((i - 2) * 137, -24))])
            .Node.Add(s);
    }

    public void Init(HeroClass heroClass, Action<int> tapped)
    {
        this.tapped = tapped;
        // The keys of a class follow one another. With five tiers, class 2 starts at 10 and its
        // widgets get 10 to 14. The class's total is asked for with the first of these keys.
        var first = (int)heroClass * CharmRules.TierLeng;
        classIcon.Show(Kit.Atlas, "hero_actual_class_" + heroClass, 48);
        title.Text = NameOf(heroClass);
        count.Text = LanguageManager.Get("charms_class_levels", Kit.Amount(UserData.MyCharmsData.GetClassPerkUpgrades(first)));
        foreach (var (tier, widget) in widgets.Index())
            widget.Init(first + tier);
    }

    internal static string NameOf(HeroClass heroClass) => LanguageManager.Get("hero_class_" + heroClass.ToString().ToLowerInvariant());
}

/// <summary>A class perk: its picture, its level and the way to the next one.</summary>
public sealed class UI_CharmsPopup_PerksWidget : Component
{
    readonly Sprite icon = Kit.Part("white").Named("icon"),
        padlock = Kit.Icon(Kit.Atlas, "padlock_gold", 34);
    readonly Label level = Kit.Loud("", Token.Caption, 116),
        requirement = Kit.Loud("", Token.Caption, 116);
    ButtonHelper button = null!;
    int key;

    /// <param name="tapped">Gets the perk's key.</param>
    internal static UI_CharmsPopup_PerksWidget Build(Action<int> tapped)
    {
        var s = new UI_CharmsPopup_PerksWidget();
        var face = Kit.Well(128, 152).Holding(s.icon.At(0, 28), s.padlock.At(32, 4), s.level.At(0, -28), s.requirement.At(0, -54));
        s.button = Kit.Bare(face, 128, 152, () => tapped(s.key)).Named("perk");
        return s.button.Node.Add(s);
    }

    public void Init(int key)
    {
        // The button made in Build sends this field and not a key of its own, so it has to be set
        // again at each Init.
        this.key = key;
        var charms = UserData.MyCharmsData;
        var (reached, most, isReady) = (charms.GetClassPerkLevel(key), charms.GetClassPerkMaxLevel(key), charms.IsClassPerkReady(key));
        icon.Show(Kit.Atlas, $"charm_{CharmRules.GetClassPerk(key)}", 78);
        // Level 0 has two looks. If the perk is ready, it is drawn in full colour with the word
        // for unlocking and an exclamation mark; if not, it is tinted and gets the padlock. From
        // level 1 on it stays in full colour, ready or not.
        icon.Colour = reached > 0 || isReady ? Colour.White : Token.Locked;
        padlock.Node.Active = reached == 0 && !isReady;
        level.Text = reached == 0 ? LanguageManager.Get(isReady ? "kit_unlock" : "locked") : $"{MivvoHelper.FormatLevel(reached)}/{most}";
        requirement.Text =
            reached >= most ? LanguageManager.Get("max") : $"{charms.GetClassPerkUpgrades(key)}/{charms.GetClassPerkRequirement(key)}";
        requirement.Colour = isReady ? Token.Good : Token.TextSoft;
        button.Note(isReady ? "!" : "");
    }
}
