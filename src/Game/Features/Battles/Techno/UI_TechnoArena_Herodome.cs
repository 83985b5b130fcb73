/*
 * Trades a chosen fighter and techno crystals for an elite, and shows the elites on a turning
 * stage while the player decides. Build makes one card for each offered fighter, Refresh shows
 * which of them are left, and Present puts one on the stage. A purchase starts in
 * OnRecruitClicked, which sends the request and starts ShowHeroSpin. The answer arrives through
 * LoadHeroSummon, which only stores it; the routine reveals it once the request is no longer
 * waiting. The popup at the end lists the fighters that can be given and hands the chosen one back
 * through its Picked callback before it closes.
 */
using Game.Heroes;
using Game.LiveEvents;
using Game.Summon;

namespace Game.Techno;

/// <summary>Trades a fighter and crystals for one of the event's elites. Nobody comes twice before all have come.</summary>
public sealed class UI_TechnoArena_Herodome : TechnoScreen
{
    /// <summary>
    /// Real seconds: the shortest spin when there is a choice, the pause between two spin steps,
    /// and how long an idle fighter stays on stage. A spin of 1.4 at 0.09 a step passes through
    /// about 16 fighters.
    /// </summary>
    const float LeastSpin = 1.4f,
        SpinStep = 0.09f,
        ShowEach = 2.5f;

    static readonly Theme Dome = Look with { Scene = "MENU_HERODOME", Rgb = 0x2A8AD8, Ribbon = Style.Pink, Air = Air.Bubbles };

    /// <summary>
    /// Filled by Entry while Build runs, one for each of TechnoHeroes, collected or not. Present
    /// looks fighters up here by HeroIndex.
    /// </summary>
    readonly List<(HeroData Hero, HeroWidget Card, Label Chance)> widgets = [];
    LargeFighter spinHero = null!;
    HeroWidget foodCard = null!;
    Label nameLabel = null!,
        foodLabel = null!;
    ButtonHelper recruitButton = null!,
        addFoodButton = null!;
    /// <summary>
    /// Null until the popup has delivered a choice, and again once a recruit request has been sent.
    /// A change shows only after the next Refresh.
    /// </summary>
    HeroData? foodHero;
    /// <summary>
    /// True from a paid request until the spin is over. It makes the screen busy and stops Update
    /// from changing the fighter on stage.
    /// </summary>
    bool clicked;
    /// <summary>
    /// The fighter that the answer named. Null means no answer yet, or a request that ended without
    /// one.
    /// </summary>
    int? recruited;
    int shown;
    double shownAt;

    public override bool IsBusy => clicked;

    /// <summary>
    /// Asked of the record at each use, so a method that needs the contents and the count to agree
    /// takes the list once into a local.
    /// </summary>
    static List<int> Candidates => Record.Candidates(TitleEventsData.TechnoHeroes);

    /// <summary>After the event the Herodome stays for a few days, or until the finale is claimed, and says so on the last of them.</summary>
    static bool IsLastDay =>
        Arena is { IsActive: true, IsCooldown: true, IsSeasonFinaleReady: false } && UserData.LastLoginDay % 7 >= Rules.COOL_OFF_PERIOD;

    [Layout("UI/TechnoArenaHerodome")]
    static Node Build(UI_TechnoArena_Herodome s)
    {
        // Spreading the lazy Select here is what runs Entry and fills widgets, which Setup relies
        // on.
        var offered = Kit.Across(Token.S8, [.. TitleEventsData.TechnoHeroes.Select(s.Entry)]);
        var slot = Kit.Slot(134, 174, next: true).Holding(Kit.Part("plus").Tinted(Token.Gold), s.foodCard = Card().Off());
        return Kit.StageScreen(
            s,
            new Page(Dome, "techno_herodome")
            {
                Help = OnHelp,
                Timer = IsLastDay ? Kit.Countdown(RefreshTimer.TimerType.Daily) : null,
                Balances = [Kit.Balance(Currency.TechnoCrystal, s.WayTo<UI_TechnoArena_Bundle>())],
                Actions = [s.recruitButton = Kit.PricedButton("techno_summon", s.OnRecruitClicked, width: 380).Named("recruit")],
            },
            new Node(
                "stage",
                Kit.Part("rays").Sized(760, 760).Tinted(Neon).Faded(0.5f).Spinning(10).At(0, 230),
                (s.spinHero = Kit.LargeFighter(0.8f)).At(0, 86),
                s.nameLabel = Kit.Loud("", Token.Title, 600).Golden().Named("shown").At(0, 52)
            ),
            700,
            Kit.Scroll(
                offered,
                Kit.ThemeCard(Kit.PageWidth, 220)
                    .Holding(
                        s.addFoodButton = Kit.Bare(slot, 134, 174, s.OnAddFoodClicked).Named("food").At(-262, 2),
                        s.foodLabel = Kit.Loud("", Token.Heading, 500).Left().Golden().At(-170, 62),
                        Kit.Loud("techno_herodome_rule", Token.Caption).Sized(500, 110).Wrapped().Left().At(-170, -24)
                    )
            )
        );
    }

    /// <summary>
    /// Tapping a card also works for a fighter already collected. The idle rotation then can't find
    /// it among the candidates and goes on from the first of them.
    /// </summary>
    Node Entry(int kind)
    {
        var (hero, card, chance) = (new HeroData(kind, 1), Card(0.82f), Kit.Loud("", Token.Body, 110));
        RegisterButton(
            card,
            () =>
            {
                SoundManager.Tick();
                Present(kind);
                spinHero.Attack();
            },
            autoButton: false
        );
        widgets.Add((hero, card, chance));
        return Kit.Down(Token.S4, card, chance);
    }

    protected override void Setup()
    {
        Refresh();
        PresentNext();
    }

    protected override void Update()
    {
        // Present resets shownAt, so a fighter that the player tapped also gets its full 2.5
        // seconds.
        if (!clicked && Time.RealNow > shownAt + ShowEach)
            PresentNext();
    }

    void PresentNext()
    {
        // The pattern keeps the modulo from dividing by zero when nobody is left. With candidates
        // 4, 7, 9 and 9 on stage, (2 + 1) % 3 gives 0 and so 4; if the fighter shown is not in the
        // list, IndexOf gives -1 and the turn also starts at 0.
        if (Candidates is { Count: > 0 } candidates)
            Present(candidates[(candidates.IndexOf(shown) + 1) % candidates.Count]);
    }

    /// <summary>
    /// The kind must be one of TechnoHeroes: for any other, Find returns an empty tuple whose hero
    /// is null, and reading its name throws.
    /// </summary>
    void Present(int kind)
    {
        var (hero, card, _) = widgets.Find(entry => entry.Hero.HeroIndex == kind);
        (shown, shownAt, nameLabel.Text) = (kind, Time.RealNow, hero.DisplayName);
        spinHero.Show(hero);
        Core.GlowMe(spinHero.Figure, 0.3f, 3);
        card.HighlightMe(0.4f);
    }

    protected override void Refresh()
    {
        // One list serves both the checkmarks and the chances. Those left share the chance
        // equally, so four of them show 1/4 each; the division runs only for a fighter in the
        // list, so the count is at least 1 there.
        var candidates = Candidates;
        foreach (var (hero, card, chance) in widgets)
        {
            var isLeft = candidates.Contains(hero.HeroIndex);
            card.SetupHeroWidget(hero, -1);
            card.HideLevel();
            card.ShowCheckmark(!isLeft);
            chance.Text = isLeft ? Core.ShowPercentage(1f / candidates.Count, 0) : "-";
        }
        // The single equals sign is meant: it shows or hides the card, and the result decides
        // whether there is a fighter to fill it with.
        if (foodCard.Node.Active = foodHero is not null)
            foodCard.SetupHeroWidget(foodHero, -1);
        foodLabel.Text = foodHero?.DisplayName ?? LanguageManager.Get("techno_select_food");
        recruitButton.Usable(foodHero is not null);
        // A lack of crystals changes only how the price is shown. Whether the button is usable
        // depends on the food alone, so that a click without enough crystals can lead on to the
        // bundles.
        recruitButton.Cost(
            Kit.Atlas,
            "techno_icon_crystal_small",
            Kit.Amount(Rules.HERO_CRYSTAL_COST),
            Inventory.TechnoCrystal >= Rules.HERO_CRYSTAL_COST
        );
    }

    void OnAddFoodClicked()
    {
        SoundManager.Click(vary: true);
        // The callback only stores the choice; the Refresh on closing displays it. Closing without
        // a choice keeps the earlier one.
        Screens.Open<UI_TechnoArena_Herodome_PickFood>(s => s.Picked = hero => foodHero = hero, closed: Refresh);
    }

    /// <summary>
    /// The checks run from food to crystals to the daily reset, and nothing is spent or cleared
    /// until they have passed. The recruited field is emptied before the request goes out, so an
    /// answer can't be wiped and an old one can't be revealed again.
    /// </summary>
    void OnRecruitClicked()
    {
        if (foodHero is null)
        {
            Core.Refuse(LanguageManager.Get("techno_need_food"));
            Core.PunchMeSoft(addFoodButton);
        }
        else if (Inventory.TechnoCrystal < Rules.HERO_CRYSTAL_COST)
        {
            Core.Refuse(Kit.NotEnough(Currency.TechnoCrystal));
            Cover<UI_TechnoArena_Bundle>();
        }
        else if (!MivvoHelper.CheckForDailyReset())
        {
            (clicked, recruited) = (true, null);
            SoundManager.PlaySFX(SFX.SlotsDings);
            FXManager.Instance?.ShowFX(FXtype.n_BiggerPoof, foodCard.Node.WorldPosition);
            // Needs foodHero, so the field is cleared only afterwards. The poof comes earlier
            // still, while the card is on screen, because Refresh then hides it.
            Arena.SummonHero(foodHero);
            foodHero = null;
            Refresh();
            StartRoutine(ShowHeroSpin(Candidates));
        }
    }

    public void LoadHeroSummon(int heroIndex) => recruited = heroIndex;

    /// <summary>Runs through the candidates until the backend has answered.</summary>
    IEnumerator ShowHeroSpin(List<int> candidates)
    {
        // A sole candidate leaves no suspense, so the spin then lasts only as long as the request.
        var end = Time.RealNow + (candidates.Count > 1 ? LeastSpin : 0);
        // Goes on until the shortest time is over and the request is answered, whichever is later.
        // The list must not be empty when the loop runs, since step is taken modulo its count.
        for (var step = 0; Time.RealNow < end || UserData.TechnoArena.IsWaiting; step++)
        {
            Present(candidates[step % candidates.Count]);
            SoundManager.TickTiny();
            yield return Wait.RealSeconds(SpinStep);
        }
        // Cleared whether or not a fighter came. Without one there is no reveal, and Update takes
        // up the idle rotation again.
        clicked = false;
        if (recruited is { } kind)
            Cover<UI_HeroReveal>(reveal => reveal.heroData = new HeroData(kind, 1), OnHeroRevealed);
    }

    void OnHeroRevealed()
    {
        if (Record.collectedHeroes.Count == 0)
            QuitPopup(); // that was the last of the cycle
        else
            PresentNext();
    }
}

/// <summary>The fighters whom the Herodome would take.</summary>
public sealed class UI_TechnoArena_Herodome_PickFood : PopupHelper
{
    Listing<HeroWidget> list = null!;

    /// <summary>
    /// Set by the opener and called at most once for a tap, before the popup closes.
    /// </summary>
    public Action<HeroData>? Picked { get; set; }

    [Layout("Popups/TechnoArenaPickFood")]
    static Node Build(UI_TechnoArena_Herodome_PickFood s) =>
        Kit.ClothDialog(
            s,
            TechnoScreen.Look,
            "techno_select_food",
            Kit.Prose("techno_food_warning"),
            s.list = Kit.ListOf(TechnoScreen.Card().Named("offering"), Kit.DialogWidth, 420).WhenEmpty("techno_no_food")
        );

    /// <summary>
    /// Offers only fighters that count as food by the rules and that have an InstanceID.
    /// </summary>
    protected override void Setup() =>
        list.Show(
            Inventory.Heroes.FindAll(static hero =>
                TechnoRules.IsFood(hero._raw, hero.Progress.RankIndex) && !string.IsNullOrEmpty(hero.InstanceID)
            ),
            (card, hero) =>
            {
                card.SetupHeroWidget(hero, -1);
                RegisterButton(
                    card,
                    () =>
                    {
                        // The choice must be handed over before closing, because the opener
                        // redraws itself from it when the popup closes.
                        Picked?.Invoke(hero);
                        BackClicked();
                    },
                    autoButton: false
                );
            }
        );
}
