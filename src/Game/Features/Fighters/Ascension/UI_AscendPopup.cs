using Game.Heroes;

namespace Game.Ascension;

/// <summary>Promotes fighters: one on the pedestal with fodder of the player's choice, or all of the low ranks at once.</summary>
public sealed partial class UI_AscendPopup : PopupHelper
{
    static Ref<UI_AscendPopup> instance;

    /// <summary>The fodder by slot: the first ingredient, then the second.</summary>
    HeroData?[] recipeFodders = [];
    List<HeroData> shown = [];
    HashSet<HeroData> ready = [];
    List<Promotion> easyHeroes = [];
    ColorType currentFilter = ColorType.None;

    /// <summary>The temple sent the fighter on the pedestal, and the way back leads there.</summary>
    bool isFromTemple;

    public static UI_AscendPopup? Instance => instance.Value;

    /// <summary>The fighter on the pedestal.</summary>
    public HeroData? selectedHero { get; private set; }

    bool IsComplete => !recipeFodders.Contains(null);

    /// <param name="pass">A fighter whom the temple sends.</param>
    [Screen(ScreenState.Ascend)]
    static void Launch(object? pass)
    {
        if (Screens.Find<UI_AscendPopup>() is not { } open)
        {
            Screens.Open<UI_AscendPopup>(s => s.Select(pass as HeroData, pass is HeroData));
            return;
        }
        open.Select(pass as HeroData, pass is HeroData);
        open.Rebuild();
        open.PlayIntro();
    }

    protected override void Awake()
    {
        instance = this;
        base.Awake();
        Listen(Events.UI_On_Ascend, on => Get<Panel>()!.Alpha = on ? 1 : 0);
    }

    protected override void Setup() => Rebuild();

    protected override void OnReturn() => Refresh();

    public override void BackClicked()
    {
        if (selectedHero is not null)
            OnCancelClicked();
        else if (LeaveTo(ScreenState.Heroes))
            EasyPromotions.OnAscendDestroy();
    }

    // ---------- choosing ----------

    [TappedCard(ScreenState.Ascend)]
    static void OnCardTapped(HeroWidget card)
    {
        if (card.data is not { } hero)
            return;
        card.HighlightMe(0.2f);
        Instance?.OnHeroSelected(hero);
    }

    void OnHeroSelected(HeroData hero)
    {
        if (hero == selectedHero)
            OnCancelClicked();
        else if (selectedHero is not null)
            ToggleFodder(selectedHero.MyRecipe, hero);
        else if (hero.IsRankMaxedOut)
            Core.Refuse(LanguageManager.Get("promote_max_rank"));
        else
        {
            SoundManager.Jump();
            Select(hero);
            Rebuild();
            Core.GlowMe(fighter.Figure, 0.5f, 3);
            FXManager.Instance?.ShowFX(FXtype.n_BigPoof, showcase.Thing.WorldPosition);
        }
    }

    void Select(HeroData? hero, bool fromTemple = false) =>
        (selectedHero, isFromTemple, recipeFodders) = (hero, fromTemple, new HeroData?[hero?.MyRecipe.TotalAmount ?? 0]);

    static bool Fits(HeroRecipe recipe, HeroData hero, int slot) =>
        slot < recipe.Amount
            ? recipe.AcceptsAsFirst(hero._raw, hero.Progress.RankIndex)
            : recipe.IsSecond(hero._raw, hero.Progress.RankIndex);

    static bool Fits(HeroRecipe recipe, HeroData hero) => Fits(recipe, hero, 0) || Fits(recipe, hero, recipe.Amount);

    void ToggleFodder(HeroRecipe recipe, HeroData hero)
    {
        var slot = Array.IndexOf(recipeFodders, hero);
        var isTaken = slot >= 0;
        if (!isTaken)
            slot = Enumerable.Range(0, recipeFodders.Length).FirstOrDefault(i => recipeFodders[i] is null && Fits(recipe, hero, i), -1);
        if (slot < 0)
        {
            Core.Refuse(LanguageManager.Get(Fits(recipe, hero) ? "promote_slots_full" : "promote_does_not_fit"));
            return;
        }
        recipeFodders[slot] = isTaken ? null : hero;
        SoundManager.Click(!isTaken);
        Refresh();
        recipeWidgets[slot + 1].HighlightMe(0.2f);
        if (!IsComplete)
            return;
        fighter.Attack();
        Core.PunchMeSoft(confirmButton);
    }

    void OnCancelClicked()
    {
        SoundManager.Click(false);
        CleanPedestal();
    }

    void CleanPedestal()
    {
        var temple = isFromTemple ? selectedHero?.Faction : null;
        Select(null);
        Rebuild();
        if (temple is not null)
            StateManager.GoTo(ScreenState.Temple, temple);
    }

    /// <summary>A second tap on the same faction shows all again.</summary>
    void FilterClicked(ColorType faction)
    {
        SoundManager.Tick();
        currentFilter = currentFilter == faction ? ColorType.None : faction;
        filter.Show(currentFilter, faction);
        Rebuild();
    }

    // ---------- showing ----------

    /// <summary>Rebuilds the list of fighters and scrolls to its top.</summary>
    void Rebuild()
    {
        ready = Promotions.FindReady();
        easyHeroes = EasyPromotions.LoadEasyHeroes();
        shown = selectedHero is { } hero ? GetFodderOrder(hero) : GetHeroOrder();
        grid.Rewind();
        Refresh();
    }

    List<HeroData> GetHeroOrder() =>
        [
            .. Inventory
                .Heroes.Where(hero => currentFilter == ColorType.None || hero.Faction == currentFilter)
                .OrderByDescending(hero => (ready.Contains(hero), !hero.IsRankMaxedOut, hero.RankScore))
                .ThenByDescending(static hero => (hero.RarityIndex, hero.Progress.Level, hero.Class, hero.HeroIndex)),
        ];

    /// <summary>The fighter, then those who fit its recipe, those who may fit after promotions of their own, and everybody else.</summary>
    static List<HeroData> GetFodderOrder(HeroData hero)
    {
        var recipe = hero.MyRecipe;
        return
        [
            hero,
            .. Inventory
                .Heroes.Where(other => other != hero)
                .OrderByDescending(other =>
                    (Fits(recipe, other), MayFit(recipe, other), other.Progress.RankIndex, other.IsRankMaxedOut, -other.HeroIndex)
                ),
        ];
    }

    static bool MayFit(HeroRecipe recipe, HeroData hero) =>
        hero.Faction == recipe.Type
        && (recipe.Name == HeroName.None || hero.Name == recipe.Name)
        && hero.Progress.RankIndex <= (int)recipe.Rank;

    void Refresh()
    {
        var hero = selectedHero;
        filterRow.Active = normalRow.Active = hero is null;
        fodderTitle.Active = confirmRow.Active = recipeRow.Active = fighter.Node.Active = hero is not null;
        candles.Node.Active = hero is { IsGrandMasterIV: true };
        perkLock.Node.Active = hero is { IsAscensionPerkLocked: true };
        grid.Show(shown, ShowCard);
        if (hero is not null)
        {
            ShowPedestal(hero);
            return;
        }
        showcase.ShowKeeper("promote_pick_title", shown.Exists(ready.Contains) ? "promote_pick_ready" : "promote_pick_nobody");
        var harmless = easyHeroes.Count(static pair => !pair.CostsTeam);
        easyButton.Usable(easyHeroes.Count > 0, harmless > 0 ? Style.Primary : Style.Secondary);
        easyButton.Note(harmless > 0 ? Math.Min(harmless, 99).ToString() : "");
        templeButton.Node.Active = TempleData.HasGm4;
        templeButton.Note(TempleData.IsTempleFirstRewardReady ? "!" : "");
    }

    void ShowCard(HeroWidget card, HeroData hero)
    {
        var max = hero.IsRankMaxedOut ? LanguageManager.Get("max") : "";
        if (selectedHero?.MyRecipe is not { } recipe)
            card.Show(hero, grey: hero.IsRankMaxedOut, ready: ready.Contains(hero), word: max);
        else if (hero == selectedHero)
            card.Show(hero, grey: true, word: LanguageManager.Get("promote_selected"));
        else
        {
            var (fits, picked) = (Fits(recipe, hero), recipeFodders.Contains(hero));
            var isProposed = recipe.Proposes(hero._raw, hero.Progress.RankIndex);
            card.Show(hero, grey: !fits || picked, picked, ready: isProposed && !picked, word: fits ? "" : max);
        }
    }

    void ShowPedestal(HeroData hero)
    {
        var recipe = hero.MyRecipe;
        fighter.Show(hero);
        showcase.Show(hero.DisplayName, hero.IsAscensionPerkLocked ? DescribePerkLock(hero) : Describe(hero, recipe));
        recipeWidgets[0].Show(hero);
        for (var slot = 0; slot < recipeWidgets.Length - 1; slot++)
        {
            var card = recipeWidgets[slot + 1];
            if (!(card.Node.Active = slot < recipeFodders.Length))
                continue;
            var (fodder, isSecond) = (recipeFodders[slot], slot >= recipe.Amount);
            card.Show(fodder ?? new HeroData(hero.HeroIndex, 1, (int)(isSecond ? recipe.Rank2 : recipe.Rank), 0));
            card.ShowRecipeMaskedHero(recipe, fodder is null, isSecond);
            card.PerformanceFader!.Alpha = fodder is null ? 0.5f : 1;
        }
        confirmButton.Say(hero.IsGrandMasterIV ? "btn_ascend" : "btn_promote");
        confirmButton.Usable(IsComplete && !hero.IsAscensionPerkLocked);
    }

    static string Describe(HeroData hero, HeroRecipe recipe)
    {
        var first = Ingredient(recipe.Amount, recipe.Rank, recipe.Name);
        var fodder = recipe.Amount2 > 0 ? $"{first}\n{Ingredient(recipe.Amount2, recipe.Rank2, recipe.Name2)}" : first;
        var candles = new Promotion(hero, []).AscensionCoinCost;
        var price = $"{candles} × {MivvoHelper.GetEnumName(Currency.Candles, candles > 1)}";
        return candles > 0 ? $"{fodder}\n{(Inventory.Candles < candles ? price.In(Token.Bad) : price)}" : fodder;

        string Ingredient(int amount, RankType rank, HeroName name)
        {
            var who =
                name == HeroName.None
                    ? LanguageManager.Get("promote_any_of_faction", MivvoHelper.GetFactionName(hero.Faction))
                    : hero.DisplayName;
            return $"{amount} × {who}{LanguageManager.Comma}{MivvoHelper.GetEnumName((RankType)((int)rank & ~1))}{((int)rank % 2 == 1 ? "+" : "")}";
        }
    }

    static string DescribePerkLock(HeroData hero)
    {
        var perk = TempleData.GetPerkArrayIndex(hero);
        return LanguageManager.Get("feedback_ascension_perk_locked", TempleData.GetPerkFullName(hero.Faction, perk, true))
            + $" ({TempleData.GetPerkUnlocks(hero.Faction)}/{TempleData.GetPerkRequirement(perk, 0, hero.IsPurpleOrWhite)})";
    }

    // ---------- promoting ----------

    void OnConfirmClicked()
    {
        if (selectedHero is not { } hero)
            return;
        var promotion = new Promotion(hero, [.. recipeFodders.OfType<HeroData>()]);
        if (Promotions.MustWait(promotion))
            return;
        if (hero.IsAscensionPerkLocked)
            Core.Refuse(DescribePerkLock(hero));
        else if (!IsComplete)
            Core.Refuse(LanguageManager.Get("feedback_requirements_not_met"));
        else
        {
            SoundManager.Click(true);
            Screens.Open<UI_AscendSummary>(s => (s.Promotion, s.Confirmed) = (promotion, Commit));
        }
    }

    void LaunchEasyConfirmation()
    {
        if (easyHeroes.Count == 0)
            Core.Refuse(LanguageManager.Get("promote_all_nobody"));
        else if (!Promotions.MustWait(easyHeroes))
        {
            SoundManager.Click(true);
            Screens.Open<UI_AscendAllSummary>(s => (s.Pairs, s.Confirmed) = (easyHeroes, Commit));
        }
    }

    void Commit(IReadOnlyList<Promotion> promotions)
    {
        var before = new HeroData(promotions[0].Hero, null);
        var refund = Promotions.AscendHeroes(promotions);
        Screens.Open<UI_AscendSummaryAnim>(s => (s.Done, s.Before) = (promotions, before), closed: () => ReturnFromResults(refund));
    }

    void ReturnFromResults(List<Reward> refund)
    {
        CleanPedestal();
        if (refund.Count > 0)
            Screens.Open<UI_AscendPopup_RefundPrompt>(s => s.Refund = refund);
    }

    void OnTempleClicked()
    {
        SoundManager.Click(false);
        StateManager.GoTo(ScreenState.Temple);
    }

    void OnPerkLockClicked() => UI_ToolTipWidget.Show(perkLock.Icon!, "ascendPerkLock");

    static void OnHelp() => Screens.Open<UI_InfoScreen>();
}
