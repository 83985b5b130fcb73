/*
 * Lets the player choose the fighter for one of the two pendant picks of a spin. Open stores which
 * pick is meant before the list is filled, and Setup gives each Option a hero and an action that
 * ends in OnHeroSelected. That stores the choice through Cauldron at once and closes the dialog,
 * so the screen below has to read the picks again when it returns.
 */
namespace Game.Charms;

/// <summary>The Elites whose pendant a spin can give, each once a week.</summary>
public sealed class UI_CharmsPopup_HeroPicker : PopupHelper
{
    Listing<Option> options = null!;
    int slot;

    /// <param name="slot">Which of the two picks is made.</param>
    public static void Open(int slot)
    {
        SoundManager.Click(true);
        Screens.Open<UI_CharmsPopup_HeroPicker>(s => s.slot = slot);
    }

    [Layout("UI/CharmsHeroPicker")]
    static Node Build(UI_CharmsPopup_HeroPicker s) =>
        Kit.ClothDialog(
            s,
            UI_CharmsPopup.Look,
            "charms_select_fighter",
            Kit.Prose("charms_fighter_rule"),
            Kit.Countdown(RefreshTimer.TimerType.Weekly, "kit_resets_in"),
            s.options = Kit.ListOf(Option.Build(), Kit.DialogWidth, 620)
        );

    protected override void Setup()
    {
        // A set, because membership is asked for each Elite twice, once to sort and once to fill
        // its card.
        var owned = Inventory.GetCharmHeroes().Select(static hero => hero.HeroIndex).ToHashSet();
        // Owned heroes come first, and within both groups the order of the database is reversed:
        // with Elites 1, 2, 3, 4 and only 2 owned, the list reads 2, 4, 3, 1. AsEnumerable makes
        // Reverse the LINQ one, which leaves its source untouched, where a List's own Reverse
        // would turn it round in place.
        options.Show(
            [.. HeroDB.GetAllElites().AsEnumerable().Reverse().OrderByDescending(owned.Contains)],
            (option, hero) => option.Init(hero, owned.Contains(hero), () => OnHeroSelected(hero))
        );
    }

    void OnHeroSelected(int hero)
    {
        Cauldron.SelectHero(hero, slot);
        SoundManager.ClickPositive();
        QuitPopup();
    }

    sealed class Option : Component
    {
        const float Width = 134,
            Height = 156;

        readonly Sprite face = Kit.Part("white");
        readonly Label name = Kit.Loud("", Token.Caption, Width - 16);
        readonly Padlock padlock = Kit.Padlock(Width - 16, Height - 16);
        readonly Sprite card = Kit.Plate("card_night", Width, Height);
        Action? selected;

        public static Option Build()
        {
            var s = new Option();
            s.card.Named("option").Holding(s.face.At(0, 18), s.name.At(0, -50), s.padlock);
            return s.card.Node.With(new Button(s.OnAvatarClicked)).Add(s);
        }

        /// <param name="hasCharm">The player has them as a Grand Master.</param>
        public void Init(int heroIndex, bool hasCharm, Action selected)
        {
            // The button was bound once in Build and reads this field at each tap, so another Init
            // on the same card replaces both hero and action.
            this.selected = selected;
            var (hero, charms) = (HeroDB.GetRawData(heroIndex)!, UserData.MyCharmsData);
            card.Name = hasCharm ? "card_pink" : "card_night";
            face.Show("Cards", "portrait_mini_" + hero._prefix, 96);
            name.Text = LanguageManager.Get(hero._itemID);
            // A hero who is both picked and collected gets the first reason. The same padlock
            // decides in OnAvatarClicked whether a tap goes through; hasCharm only changes the
            // card's colour and the sorting.
            padlock.Show(
                charms.HeroPicks.Contains(heroIndex) ? "charms_hero_already_selected"
                    : charms.IsHeroPendantCollected(heroIndex) ? "charms_hero_already_collected"
                    : "",
                written: false
            );
        }

        void OnAvatarClicked()
        {
            if (!padlock.Refuses())
                selected?.Invoke();
        }
    }
}
