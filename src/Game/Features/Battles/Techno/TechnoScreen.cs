using Game.Heroes;

namespace Game.Techno;

/// <summary>What the screens of the techno arena share: the look, the model, and stepping aside for one another.</summary>
public abstract class TechnoScreen : PopupHelper
{
    /// <summary>Seconds until another screen has faded in over this one.</summary>
    const float CoveredAfter = 0.6f;

    internal const string Trophy = "techno_trophy_small";

    internal static readonly Theme Look = new("MENU_TECHNO", 0xB23CE0)
    {
        Keeper = "techno_vendor",
        Ribbon = Style.Teal,
        Pattern = "gears",
        Air = Air.Sparks,
    };

    internal static readonly Colour Neon = Colour.Hex(0x6AF0FF);

    List<Node> hidden = [];

    protected static UserData.TechnoArena Arena => UserData.MyTechnoArena;
    protected static TechnoRecord Record => Arena.Record;
    protected static TechnoRules Rules => Arena.Rules;

    protected override void Setup() => Refresh();

    protected abstract void Refresh();

    /// <summary>Opens a whole screen over this one, which is not drawn meanwhile and refreshed afterwards.</summary>
    protected void Cover<T>(Action<T>? setup = null, Action? closed = null)
        where T : PopupHelper
    {
        if (Screens.Open(setup, Uncover) is { } screen)
            StartRoutine(Hide(screen));

        void Uncover()
        {
            if (Destroyed || quitClicked)
                return;
            hidden.ForEach(static part => part.Active = true);
            hidden = [];
            Refresh();
            closed?.Invoke();
        }
    }

    IEnumerator Hide(PopupHelper cover)
    {
        yield return Wait.RealSeconds(CoveredAfter);
        if (cover is { Destroyed: false, quitClicked: false })
            (hidden = [.. Node.ChildrenNow().Where(static part => part.Active)]).ForEach(static part => part.Active = false);
    }

    /// <summary>The action of a button that leads to another screen.</summary>
    protected Action WayTo<T>(Action<T>? setup = null)
        where T : PopupHelper =>
        () =>
        {
            SoundManager.Click(vary: true);
            Cover(setup);
        };

    protected static void OnHelp() => Screens.Open<UI_InfoScreen>(static s => s.SelectedFace = nameof(EventType.TechnoArena));

    internal static Countdown DailyClock() => Kit.Countdown(RefreshTimer.TimerType.Daily, "");

    internal static string GetDivName(int division) => LanguageManager.Get($"techno_rank_{division}");

    internal static string RunName(int run) => LanguageManager.Get("techno_run", run + 1);

    /// <summary>A division's badge in a ring of light.</summary>
    protected static Node Emblem(int division, float size) =>
        new(
            "division",
            Kit.Part("rays").Sized(size * 2.8f, size * 2.8f).Tinted(Neon).Faded(0.6f).Spinning(10),
            Kit.Part("glow").Sized(size * 2, size * 2).Tinted(Neon).Faded(0.5f),
            Kit.Icon(Kit.Atlas, $"techno_phase_{division}_big", size).Node.With(new Sway(3))
        );

    /// <summary>A card whose tap is the screen's own business.</summary>
    internal static HeroWidget Card(float scale = 1)
    {
        var card = Kit.HeroCard(scale);
        card.isClickable = false;
        return card;
    }

    /// <summary>Cards of the squad with their health, beside each other.</summary>
    protected static Stack HealthCards(IEnumerable<HeroData> heroes, float scale, Action<HeroWidgetSupport_Techno, HeroData> show) =>
        Kit.Across(
            Token.S12,
            [
                .. heroes.Select(hero =>
                {
                    var card = Card(scale);
                    card.SetupHeroWidget(hero, -1);
                    show(HeroWidgetSupport_Techno.Of(card), hero);
                    return card.Node;
                }),
            ]
        );
}
