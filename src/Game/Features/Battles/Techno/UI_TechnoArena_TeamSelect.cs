using Game.Heroes;
using Game.Teams;

namespace Game.Techno;

/// <summary>The player picks the squad of a run from the run's factions, and pays its ticket.</summary>
public sealed class UI_TechnoArena_TeamSelect : TechnoScreen
{
    const float CardScale = 0.86f;

    readonly List<HeroWidget> deckWidgets = [];
    List<HeroData> selectedHeroes = [];
    Listing<HeroWidget> list = null!;
    FactionFilter filterButtons = null!;
    Label titleLabel = null!;
    ButtonHelper confirmButton = null!;
    ColorType currentFilter = ColorType.None;
    bool wasFiltered;

    public int Run { get; set; }

    ColorType[] Factions => field ??= Arena.GetFactions(Run);

    IEnumerable<HeroData> Eligible =>
        Inventory
            .Heroes.Where(hero => Factions.Contains(hero.Faction) && !string.IsNullOrEmpty(hero.InstanceID))
            .OrderByDescending(static hero => hero.GetAutoLevel(Inventory.HeroAutoLevelUp))
            .ThenByDescending(static hero => hero._raw.GetDisplayTier(isGM: false))
            .ThenByDescending(static hero => hero._raw.GetTierPriority(2));

    /// <summary>Once a filter was used, those who can grow furthest come first.</summary>
    IEnumerable<HeroData> Listed =>
        wasFiltered
            ? Eligible.OrderByDescending(static hero => hero.LevelCap).ThenByDescending(static hero => hero.Progress.RankIndex)
            : Eligible;

    [LiftsHeroes]
    static bool IsLifting() => open.Value is { quitClicked: false };

    static Ref<UI_TechnoArena_TeamSelect> open;

    [Layout("UI/TechnoArenaTeamSelect")]
    static Node Build(UI_TechnoArena_TeamSelect s)
    {
        var stage = new Node("squad");
        var columns = (Rules.TEAM_SIZE + 1) / 2;
        for (var i = 0; i < Rules.TEAM_SIZE; i++)
        {
            var (x, y, place) = ((i % columns - (columns - 1) / 2f) * 136, 282 - i / columns * 170, i);
            var card = Card(CardScale).Named("member").At(x, y).Off();
            RegisterButton(card, () => s.OnHeroWidgetClicked(s.selectedHeroes[place]), autoButton: false);
            s.deckWidgets.Add(card);
            stage.Holding(Kit.Slot(134 * CardScale, 174 * CardScale).At(x, y).Holding(Kit.Part("plus").Faded(0.5f)), card);
        }
        s.filterButtons = Kit.FactionFilter(s.FilterClicked);
        foreach (var (i, key) in s.filterButtons.Buttons.Index())
            key.At(-318 + Array.IndexOf(s.Factions, (ColorType)i) * 80, 0).Node.Active = s.Factions.Contains((ColorType)i);
        return Kit.StageScreen(
            s,
            new Page(Look, RunName(s.Run))
            {
                Help = OnHelp,
                Balances = [Kit.Balance(Currency.TechnoTickets)],
                Actions = [s.confirmButton = Kit.PricedButton("techno_start", s.OnTeamConfirmed, width: 380).Named("register")],
            },
            stage,
            540,
            s.titleLabel = Kit.Loud("", Token.Heading, Kit.PageWidth).Named("count"),
            new Node("filters", s.filterButtons, UI_TeamPopup.LiftSign(out _)?.At(292, 0)).With(
                new Widget { Size = new(Kit.PageWidth, Token.Touch) }
            ),
            s.list = Kit.ListOf(Card(0.96f).Named("candidate"), gap: Token.S16).WhenEmpty("techno_nobody_left")
        );
    }

    /// <summary>The squad that was registered for this run before, if all of it is still there; otherwise the best.</summary>
    protected override void Setup()
    {
        open = this;
        selectedHeroes =
            Record.teamCacheIndex == Run ? [.. Record.teamCache.Select(Inventory.GetHeroFromInstanceID).OfType<HeroData>()] : [];
        if (selectedHeroes.Count != Rules.TEAM_SIZE)
            selectedHeroes = [.. BattleTeam.StrongestFirst(Eligible, Inventory.HeroAutoLevelUp).Take(Rules.TEAM_SIZE)];
        Refresh();
        Motion.Follow([.. deckWidgets.Take(selectedHeroes.Count).Select(static card => card.Node)]);
    }

    protected override void Refresh()
    {
        foreach (var (i, card) in deckWidgets.Index())
            if (card.Node.Active = i < selectedHeroes.Count)
                Show(card, selectedHeroes[i]);
        list.Show(
            [.. Listed.Except(selectedHeroes).Where(hero => currentFilter == ColorType.None || hero.Faction == currentFilter)],
            (HeroWidget card, HeroData hero) =>
            {
                Show(card, hero);
                RegisterButton(card, () => OnHeroWidgetClicked(hero), autoButton: false);
            }
        );
        var isFull = selectedHeroes.Count == Rules.TEAM_SIZE;
        titleLabel.Text =
            $"{LanguageManager.Get("select_fighters", Rules.TEAM_SIZE)}  {$"{selectedHeroes.Count}/{Rules.TEAM_SIZE}".In(isFull ? Token.Good : Token.Bad)}";
        confirmButton.Usable(isFull);
        confirmButton.Cost(Kit.Atlas, "techno_icon_ticket_small", "1", Inventory.TechnoTickets > 0);

        static void Show(HeroWidget card, HeroData hero)
        {
            card.SetupHeroWidget(hero, -1);
            card.ToggleAutoLevelUp(Inventory.HeroAutoLevelUp);
        }
    }

    void FilterClicked(ColorType faction)
    {
        SoundManager.Tick();
        currentFilter = faction == currentFilter ? ColorType.None : faction;
        wasFiltered = true;
        filterButtons.Show(currentFilter, faction);
        list.Rewind();
        Refresh();
    }

    void OnHeroWidgetClicked(HeroData hero)
    {
        Core.PunchMeSoft(titleLabel);
        if (selectedHeroes.Remove(hero))
        {
            SoundManager.Click(false);
            Refresh();
        }
        else if (selectedHeroes.Count >= Rules.TEAM_SIZE)
            Core.Refuse(LanguageManager.Get("team_full"));
        else if (selectedHeroes.Exists(member => member.HeroIndex == hero.HeroIndex))
            Core.Refuse(LanguageManager.Get("feedback_team_unique"));
        else
        {
            SoundManager.ClickPositive();
            selectedHeroes.Add(hero);
            Refresh();
            deckWidgets[selectedHeroes.Count - 1].HighlightMe(0.3f);
        }
    }

    void OnTeamConfirmed()
    {
        if (selectedHeroes.Count != Rules.TEAM_SIZE)
        {
            Core.PunchMeSoft(titleLabel);
            Core.Refuse(LanguageManager.Get("techno_squad_short", Rules.TEAM_SIZE));
        }
        else if (Inventory.TechnoTickets > 0)
            Register();
        else
            LaunchOutOfTickets();
    }

    void LaunchOutOfTickets()
    {
        SoundManager.Deny();
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = LanguageManager.Get("prompt_buy_tickets_title"),
                Message = LanguageManager.Get("techno_buy_ticket"),
                VendorName = Look.Keeper,
                Exchange = new()
                {
                    PriceCurrency = Currency.Gems,
                    Price = Rules.TICKET_PRICE,
                    Reward = Currency.TechnoTickets,
                    RewardAmount = 1,
                },
                NoCallBack = static () => { },
                YesCallBack = () =>
                {
                    if (!Destroyed)
                        Register();
                },
            }
        );
    }

    void Register()
    {
        if (MivvoHelper.CheckForDailyReset())
            return;
        SoundManager.ClickPositive();
        Arena.RegisterTeamLocally(selectedHeroes, Run);
        QuitPopup();
    }
}
