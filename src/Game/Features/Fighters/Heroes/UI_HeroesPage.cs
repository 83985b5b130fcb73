using Game.HardBoost;

namespace Game.Heroes;

/// <summary>The grid of the player's fighters with its filter and the size of the bag.</summary>
public sealed partial class UI_HeroesPage : Component
{
    /// <summary>The number of cards that are made when the page opens. The others are made when the player asks for them.</summary>
    const int WIDGETS_MAX = 60;

    List<HeroWidget> heroWidgets = [];
    List<HeroData> order = [];
    ColorType currentFilter = ColorType.None;
    int _frameCheck = -1;
    bool setup,
        clicked,
        hasMore,
        hasForcedNotis;

    public IReadOnlyList<HeroWidget> Cards => heroWidgets;

    protected override void Start() => Setup();

    void Setup()
    {
        if (setup)
            return;
        setup = true;
        panel.Moved = CheckOnScreenVisibility;
        grid.Done = CheckOnScreenVisibility;
        hasMore = Inventory.HeroCount > WIDGETS_MAX;
        Refresh();
        CheckForLevelUpChecks();
        CheckForHardBoostReady(true);
    }

    /// <summary>The player comes back: fighters may have come, grown or gone.</summary>
    public void Refresh()
    {
        RefreshWidgets();
        RefreshGrid();
        RefreshHeroesCount(false);
    }

    /// <summary>Gives the cards back before the screen goes.</summary>
    public void ReturnCards()
    {
        HeroWidgetsManager.Repool(heroWidgets, typeof(UI_HeroesPage));
        heroWidgets = [];
    }

    // ---------- order ----------

    /// <summary>All owned fighters as every list shows them: those whose charm has become ready, then the strongest.</summary>
    public static List<HeroData> GetHeroOrder() =>
        [
            .. Inventory
                .Heroes.OrderByDescending(hero => UserData.MyCharmsData.IsHeroCharmNotifiable(hero))
                .ThenByDescending(hero => hero.Progress.Level)
                .ThenByDescending(hero => hero.Progress.Ascension)
                .ThenByDescending(hero => hero.Progress.RankIndex)
                .ThenByDescending(hero => hero._raw.GetTierPriority(2))
                .ThenByDescending(hero => hero._raw.GetTierPriority(0))
                .ThenByDescending(hero => hero.HeroIndex),
        ];

    /// <summary>
    /// The neighbour in the unfiltered order; nobody before the first and after the last. Levels that are won meanwhile change no places,
    /// so that the arrows lead to everybody.
    /// </summary>
    public HeroData? GetNextHero(HeroData centerHero, bool rightArrow)
    {
        List<HeroData> heroes = [.. order.Intersect(Inventory.Heroes)];
        if (UI_HardBoostScreen.Instance is not null)
            heroes.RemoveAll(hero => !hero.Progress.IsGrandMaster);
        return heroes.ElementAtOrDefault(heroes.IndexOf(centerHero) + (rightArrow ? 1 : -1));
    }

    // ---------- cards ----------

    /// <summary>Draws the cards anew, in the order of the list and for the chosen faction.</summary>
    void RefreshWidgets()
    {
        order = GetHeroOrder();
        List<HeroData> heroes = [.. order];
        var cards = hasMore ? Math.Min(heroes.Count, WIDGETS_MAX) : heroes.Count;
        if (cards > heroWidgets.Count)
            heroWidgets.AddRange(HeroWidgetsManager.Get(cards - heroWidgets.Count, grid.Node, typeof(UI_HeroesPage)) ?? []);
        hasMore = heroes.Count > heroWidgets.Count;
        if (currentFilter != ColorType.None)
            heroes.RemoveAll(hero => hero.Faction != currentFilter);
        lineup.Show(heroes);
        for (var i = 0; i < heroWidgets.Count; i++)
        {
            var card = heroWidgets[i];
            card.Node.Index = card.Node.Parent!.Children.Count - 1;
            if (i < heroes.Count)
                card.SetupHeroWidget(heroes[i], -1);
            else
            {
                card.Reset();
                Core.SetActive(card, false);
            }
        }
        RefreshLevelUpNotis();
        UpdateCharmsNoti();
    }

    void RefreshGrid()
    {
        grid.Arrange();
        var (min, max) = grid.Room;
        gridArea.Size = max - min;
        gridArea.Pivot = gridArea.Size.Y > 0 ? -min / gridArea.Size : default;
        // Below the last card, and only if the cards do not even suffice for what is shown.
        Core.SetActive(loadAllAnchor, hasMore && heroWidgets.LastOrDefault()?.Node.Active != false);
        loadAllAnchor.Node.Y = grid.Node.Y + min.Y - 60;
        var shown = heroWidgets.Count(card => card.Node.Active);
        nothingNode.Active = shown == 0 && currentFilter != ColorType.None;
        for (var i = 0; i < freeBeds.Length; i++)
            Core.SetActive(freeBeds[i], !nothingNode.Active && i >= shown);
        panel.Restrict();
    }

    /// <summary>Makes the cards past the first sixty.</summary>
    public void LoadAllWidgets()
    {
        if (!hasMore)
            return;
        SoundManager.Tick();
        SoundManager.Slide();
        var before = heroWidgets.Count;
        hasMore = false;
        RefreshWidgets();
        RefreshGrid();
        Core.BunchSlide(heroWidgets.Skip(before), 8);
    }

    public void AnimateEntrance()
    {
        Setup();
        panel.Reset();
        CheckOnScreenVisibility(heroWidgets); // the list has jumped, perhaps after this frame's own check
        Core.BunchSlide(heroWidgets.Where(card => card.Node.Active), 24);
    }

    public void SlideFilterButtons() => filter.SlideIn();

    /// <summary>Once a frame at most, however often the list moves.</summary>
    void CheckOnScreenVisibility()
    {
        if (_frameCheck == Time.Frame)
            return;
        _frameCheck = Time.Frame;
        CheckOnScreenVisibility(heroWidgets);
    }

    public static void CheckOnScreenVisibility(List<HeroWidget> heroWidgets)
    {
        foreach (var card in heroWidgets)
            card.CheckOnScreenVisibility();
    }

    public void UpdateHeroLevel(HeroData heroData)
    {
        foreach (var card in heroWidgets)
            if (card.data == heroData)
                card.UpdateLevel();
    }

    [TappedCard(ScreenState.Heroes)]
    static void OnCardTapped(HeroWidget card)
    {
        card.OpenHeroDetails();
        card.HighlightMe(0.2f);
        card.CheckClearMyNoti();
        SoundManager.Click(true);
    }

    // ---------- filter ----------

    /// <summary>A second tap on the same faction shows all again.</summary>
    void FilterClicked(ColorType heroType)
    {
        CheckForHardBoostReady(false);
        Core.BunchComplete(heroWidgets);
        SoundManager.Tick();
        currentFilter = currentFilter == heroType ? ColorType.None : heroType;
        RefreshWidgets();
        RefreshGrid();
        filter.Show(currentFilter, heroType);
        AnimateEntrance();
    }

    // ---------- bag ----------

    void RefreshHeroesCount(bool animate)
    {
        var (count, max) = (Inventory.HeroCount, UserData.HeroSlotsMax);
        heroLimitLabel.Text = $"{(count >= max ? "[FF7D5A]" : "")}{count}[C9B6EC]/{max}";
        if (!animate)
            return;
        Core.GlowMe(plusButton.Face, 0.5f, 3);
        Core.PunchMe(plusButton, 0.5f, 0.2f);
    }

    void PlusClicked()
    {
        SoundManager.Click(false);
        if (clicked || GeneralManager.Instance is null)
            return;
        clicked = true;
        var added = UserData.HeroBagPlusSlots.ToString();
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = LanguageManager.Get("add_fighter_slots_title", added),
                Message = LanguageManager.Get("add_fighter_slots_msg", added),
                Exchange = new() { PriceCurrency = Currency.Gems, Price = UserData.HeroBagPlusPrice },
                YesCallBack = PlusConfirmed,
                NoCallBack = CancelClicked,
            }
        );
    }

    void PlusConfirmed()
    {
        clicked = false;
        SoundManager.ClickPositive();
        HeroSlots.Buy();
        RefreshHeroesCount(true);
    }

    void CancelClicked() => clicked = false;

    // ---------- notices ----------

    /// <summary>Fighters whose charm has become ready since the player last looked.</summary>
    public void UpdateCharmsNoti()
    {
        foreach (var card in heroWidgets)
            if (card.data is { } hero)
                card.ToggleCharmNoti(UserData.MyCharmsData.IsHeroCharmNotifiable(hero) && hero.IsCharmReadyToUpgrade);
    }

    /// <summary>Marks those of the six strongest fighters that the player can train now. No fighter may be in a team twice.</summary>
    public void RefreshLevelUpNotis()
    {
        var best = GetHeroOrder().DistinctBy(static hero => hero.HeroIndex).Take(6).Where(static hero => hero.IsReadyToLevelUp).ToHashSet();
        foreach (var card in heroWidgets)
            if (card.data is { } hero)
                card.ToggleLevelUpNoti(best.Contains(hero));
    }

    /// <summary>Fighters without a card are ticked off too, or the lobby's badge would stay.</summary>
    void CheckForLevelUpChecks()
    {
        foreach (var hero in Inventory.Heroes.Where(static hero => hero.IsLevelUpNotifiable).ToList())
            if (heroWidgets.Find(card => card.data == hero) is { } card)
                card.ShowLevelUpCheckNoti();
            else
                hero.RemoveMyCheckNotiSave();
    }

    /// <summary>Grand Masters are marked until the player has seen the hard boosts.</summary>
    public void CheckForHardBoostReady(bool on)
    {
        if (on ? !Statistics.Progress.HardMode.IsHardBoostNotiReady : !hasForcedNotis)
            return;
        foreach (var card in heroWidgets)
            if (card.data?.IsGrandMaster == true)
                card.ShowNoti(on);
        hasForcedNotis = on;
    }
}
