/*
 * Runs the training page: it shows stats, balances and costs, and turns taps into calls of
 * HeroTraining, which charges and changes the hero. Show and UpdateCurrencies bring the page up to
 * date; after a purchase or reset, RefreshAfterLevelUp has the screen, the purse and the list of
 * heroes redrawn. The flag screen.clicked is shared with the screen and blocks further actions
 * while a prompt is open, so both answers must clear it. Holding the level button repeats
 * TryLevelUp from a routine, and hasRepeated keeps the release from counting as one more tap.
 */
using Game.Ascension;
using Game.Profiles;
using Game.Store;

namespace Game.Heroes;

/// <summary>The page of the fighter's screen with its main stats and the buttons for levels. <see cref="HeroTraining"/> pays for them.</summary>
public sealed partial class UI_HeroDetailsPopup_Training(UI_HeroDetailsPopup screen) : Component
{
    /// <summary>Running short within this time of a level-up only says what is lacking; later it offers the shop.</summary>
    const double LevellingSeconds = 2;

    /// <summary>From this account level on, a new fighter can be trained to its limit in one go.</summary>
    const int AUTO_XP_LEVEL = 40;

    /// <summary>
    /// Starts at the earliest possible date, so running short before any level was bought offers
    /// the shop at once.
    /// </summary>
    DateTime lastLevelUp;
    Routine? holding;
    bool hasRepeated;

    /// <summary>
    /// Read anew at each use, so it follows the page being turned. Code that waits has to keep its
    /// own hero and compare.
    /// </summary>
    static HeroData? Shown => UI_HeroDetailsPopup._heroData;

    /// <param name="allStats">By the number of the stat.</param>
    /// <param name="isLevelUp">What the stats have gained rises from them.</param>
    internal void Show(HeroData hero, int[] allStats, bool isLevelUp)
    {
        // The numbers turn green when the lifted level exceeds the hero's own.
        var isLifted = hero.GetAutoLevel(HeroLift.Level) > hero.Progress.Level;
        // Passing -1 suppresses the rising gain. A reset goes through the same refresh as a
        // level-up but ends at level 1, where nothing should rise.
        foreach (var (i, widget) in statWidgets.Index())
            widget.SetValue(allStats[(int)widget.Type], isLevelUp && hero.Progress.Level > 1 ? i : -1, isLifted);
        RefreshLevelControls(hero);
    }

    /// <summary>What the player has to pay with. Silver counts from Grand Master on.</summary>
    internal void UpdateCurrencies()
    {
        goldPill.Show(Inventory.Gold);
        oozePill.Show(Inventory.Ooze);
        silverPill.Show(Inventory.Silver);
        // With no hero shown the comparison is false, and the gold and ooze pills take the wider
        // places meant for two.
        var needsSilver = Shown?.Progress.IsGrandMaster == true;
        Core.SetActive(silverPill, needsSilver);
        goldPill.At(needsSilver ? -208 : -110, 0);
        oozePill.At(needsSilver ? 26 : 132, 0);
        Core.SetActive(purse, !UI_HeroDetailsPopup.IsCatalogHero);
        // The balance decides which amounts are red, so the costs are redrawn along with the
        // pills.
        if (Shown is { } hero)
            UpdateCosts(hero);
    }

    internal void SlidePurse() => Core.SlideMe(purse, 60, 0.3f);

    internal void HighlightLevelUp()
    {
        Core.GlowMe(levelUpButton.Face, 0.5f, 3);
        Core.ShakeMe(levelUpButton, 10, 0.7f);
    }

    // ---------- one level ----------

    void LevelUpClicked()
    {
        // The release after a long press is no tap.
        if (hasRepeated)
        {
            // The flag swallows one click; the next tap counts again.
            hasRepeated = false;
            return;
        }
        TryLevelUp();
    }

    void TryLevelUp()
    {
        // WaitsForId comes last because it puts up a message: a blocked screen or a hero at its
        // cap must not trigger it.
        if (screen.clicked || Shown is not { IsLevelMaxedOut: false } hero || WaitsForId(hero))
            return;
        // Has to be asked before the purchase. Afterwards the cost and the lack describe the level
        // after this one, and the effect would be tied to the wrong level.
        if (hero.LackingForLevelUp is null && hero.LevelUpCostOoze > 0)
            screen.Abilities.ShowEvolveSkillsFx(hero);
        if (HeroTraining.TryLevelUp(hero) is { } lacking)
        {
            RefuseLevelUp(lacking);
            return;
        }
        SoundManager.Click(true);
        SoundManager.PlayPitchedSfx(SFX.HeroLevelButton, -1, 0.85f);
        RefreshAfterLevelUp(hero);
        screen.Hall.ShowLevelUpLight();
        // Unused costs are switched off and left alone.
        foreach (var cost in costs)
            if (cost.Node.Active)
                Core.PunchMeSoft(cost);
        lastLevelUp = CloudStats.UtcNow;
    }

    /// <summary>No call can name a new fighter until the backend has sent its id. The player is told to wait.</summary>
    static bool WaitsForId(HeroData hero)
    {
        if (!string.IsNullOrEmpty(hero.InstanceID))
            return false;
        BufferManager.Instance?.WaitForClearServer();
        Core.ShowFeedback(LanguageManager.Get("loading"));
        return true;
    }

    /// <summary>
    /// Serves a single level, all levels and the reset alike. The list of heroes may not exist,
    /// hence the null check.
    /// </summary>
    void RefreshAfterLevelUp(HeroData hero)
    {
        screen.UpdateHeroStats(true);
        screen.UpdateCurrencies();
        UI_HeroesPopup.Instance?.HeroesPage.UpdateHeroLevel(hero);
    }

    void RefuseLevelUp(Currency lacking)
    {
        // Bought levels are counted up in a batch and not sent one by one. A refusal ends the run,
        // so what waits is sent now, before a shop can open.
        HeroTraining.CheckForServerLevelUp();
        // The player may run out of money while tapping quickly; a shop must not open then.
        if ((CloudStats.UtcNow - lastLevelUp).TotalSeconds >= LevellingSeconds)
        {
            Shops.OfferMore(lacking, screen.UpdateCurrencies);
            return;
        }
        SoundManager.Deny();
        BufferManager.ShowNotEnoughCurrency(lacking);
    }

    // ---------- held down ----------

    void LevelUpPressed()
    {
        // Ends a repeat still running, so that two never buy side by side, and clears a flag left
        // by a press whose click never came.
        holding?.Stop();
        hasRepeated = false;
        holding = StartRoutine(Repeat());

        IEnumerator Repeat()
        {
            const float Start = 0.35f,
                Fastest = 0.04f;
            // The first repeat comes after 0.35 + 0.15 = 0.5 seconds. Then time falls back to
            // Start, so the next waits just one period: 0.145 seconds, then 0.14, and so on down
            // to about 0.04 after some 22 repeats.
            var (time, period) = (0f, 0.15f);
            for (; ; )
            {
                yield return MivvoHelper.MivvoWaitNull;
                time += Time.Delta;
                if (time <= Start + period)
                    continue;
                // Holding stops before a level that improves skills; that one needs its own tap.
                if (Shown is not { IsLevelMaxedOut: false, LevelUpCostOoze: 0 } hero || hero.LackingForLevelUp is not null)
                    yield break;
                time = Start;
                if (period > Fastest)
                    period -= 0.005f;
                // Set before the attempt, so the release is no tap even if TryLevelUp returns
                // early. The lack was ruled out above, so holding the button does not open a shop.
                hasRepeated = true;
                TryLevelUp();
                PopupHelper.AnimateButtonClick(levelUpButton.Face);
            }
        }
    }

    /// <summary>
    /// hasRepeated stays set here, for the click that follows the release.
    /// </summary>
    void LevelUpUnpressed() => holding?.Stop();

    // ---------- all levels at once ----------

    static bool IsAutoAvailable => Statistics.XpLevel >= AUTO_XP_LEVEL;

    void OnAutoLevelUpClicked()
    {
        if (screen.clicked || Shown is not { } hero || WaitsForId(hero))
            return;
        SoundManager.Click(false);
        var cap = hero.LevelCap;
        // Counts from level 1, which fits because the button is shown at that level alone.
        var totalCost = HeroTraining.GetCostToCap(hero);
        screen.clicked = true; // until the player has answered
        // No releases the screen at once, Yes at the end of its purchase. An answer that left the
        // flag set would keep the level and reset buttons dead.
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = LanguageManager.Get("prompt_auto_levelup_title"),
                Message = LanguageManager.Get("prompt_auto_levelup_msg", cap.ToString()),
                Exchange = new()
                {
                    Reward = totalCost.Keys.ToArray(),
                    RewardAmount = totalCost.Values.ToArray(),
                    IsCost = true,
                },
                YesCallBack = () => StartRoutine(LevelUpToCap(hero)),
                NoCallBack = () => screen.clicked = false,
            }
        );
    }

    IEnumerator LevelUpToCap(HeroData hero)
    {
        HeroTraining.LevelUpToCap(hero);
        SoundManager.Click(true);
        SoundManager.PlayPitchedSfx(SFX.HeroLevelButton, -1, 0.85f);
        lastLevelUp = CloudStats.UtcNow;
        // The skills are set up anew before the refresh, since the levels gained may have improved
        // them.
        screen.SetupSkills();
        RefreshAfterLevelUp(hero);
        // Released before the pause, so the player can turn the page meanwhile; the check after
        // the pause keeps the effects off another hero.
        screen.clicked = false;
        yield return MivvoHelper.MivvoWait(0.18f);
        if (Shown != hero)
            yield break; // the page has been turned
        screen.UpdateHeroStats(true);
        screen.Abilities.ShowEvolveSkillsFx(hero);
        screen.Hall.ShowManyLevelsLight();
    }

    // ---------- back to level 1 ----------

    void OnHeroResetClicked()
    {
        if (screen.clicked || Shown is not { } hero)
            return;
        SoundManager.Click(false);
        // Refund and price are taken at the present level for the prompt. HeroTraining.Reset works
        // them out again when the player agrees, before it sets the level to 1.
        var refund = hero.GetRefund();
        var price = HeroTraining.GetResetPrice(hero);
        screen.clicked = true; // until the player has answered
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = LanguageManager.Get("prompt_reset_hero_title"),
                Message = LanguageManager.Get("prompt_reset_hero_msg"),
                Exchange = new()
                {
                    PriceCurrency = Currency.Gems,
                    Price = price,
                    Reward = refund.Keys.ToArray(),
                    RewardAmount = refund.Values.ToArray(),
                },
                YesCallBack = () => ResetHero(hero),
                NoCallBack = () => screen.clicked = false,
            }
        );
    }

    /// <summary>
    /// The level changes inside HeroTraining.Reset, so skills and stats have to be redrawn after
    /// it.
    /// </summary>
    void ResetHero(HeroData hero)
    {
        SoundManager.Click(false);
        HeroTraining.Reset(hero);
        screen.SetupSkills();
        RefreshAfterLevelUp(hero);
        screen.clicked = false;
    }

    // ---------- shops and other screens ----------

    void OnGoldClicked() => Shops.Open(Currency.Gold, screen.UpdateCurrencies);

    void OnOozeClicked() => Shops.Open(Currency.Ooze, screen.UpdateCurrencies);

    void OnSilverClicked() => Shops.Open(Currency.Silver, screen.UpdateCurrencies);

    void OnLevelCapClicked()
    {
        if (screen.clicked || Shown is not { } hero)
            return;
        SoundManager.Click(false);
        Screens.Open<UI_MaxLevelUpScreen>(s => s.Hero = hero);
    }

    void OnHeroLevelClicked()
    {
        SoundManager.Click(false);
        UI_GenericLeaderboard.Open(StatisticsType.HeroLevel);
    }

    // ---------- visibility of the controls ----------

    void RefreshLevelControls(HeroData hero)
    {
        // A catalog hero counts as maxed, which hides the buttons for levels. The block for the
        // highest level therefore needs its own catalog test, or it would appear there too.
        var (level, maxed) = (hero.Progress.Level, hero.IsLevelMaxedOut || UI_HeroDetailsPopup.IsCatalogHero);
        stats.Y = UI_HeroDetailsPopup.IsCatalogHero ? 44 : 106;
        catalogNote.Active = UI_HeroDetailsPopup.IsCatalogHero;
        Core.SetActive(levelUpButton, !maxed);
        Core.SetActive(maxNode, maxed && !UI_HeroDetailsPopup.IsCatalogHero);
        // Until the last ascension a hint says how to get further; after it, the button for
        // raising the cap takes over.
        Core.SetActive(maxHint, !hero.Progress.IsAscensionMaxed);
        Core.SetActive(autoLevelUpButton, level == 1 && IsAutoAvailable && !maxed);
        Core.SetActive(resetButton, level > 1 && !UI_HeroDetailsPopup.IsCatalogHero);
        levelUpButton.Say(hero.IsNextLevelTierUp ? "btn_upgrade" : "btn_levelup");
        levelUpButton.Style = hero.IsNextLevelTierUp ? Style.Leaf : Style.Primary;

        Core.SetActive(levelCapButton, hero.Progress.IsAscensionMaxed);
        // Shown while levels can still be bought. At the cap the button inside maxNode does the
        // same, so the two are not seen together.
        levelCapNode.Active = hero.Progress.IsAscensionMaxed && !maxed;
        // Raising the cap needs another hero to feed; without one, both buttons are marked
        // unusable.
        var hasCopy = hero.GetFoodHero() is not null;
        levelCapButton.Usable(hasCopy);
        levelCapKey.Usable(hasCopy, Style.Night);
        // The hero must be past the last ascended level and hold the player's best score. Heroes
        // that tie for it each show the key.
        Core.SetActive(
            heroLevelButton,
            level > TuningDB.Table.AscendedLastLevel && Statistics.GetValue(StatisticsType.HeroLevel) == hero.MyLeaderboardScore
        );
        UpdateCosts(hero);
    }

    /// <summary>What the next level takes; in red what the player lacks.</summary>
    void UpdateCosts(HeroData hero)
    {
        var all = hero.LevelUpCosts;
        const float Icon = 48,
            Gap = 22;
        // Lays the costs out from 0 and then shifts them to the middle. With labels 40 and 60 wide
        // the icons start at 24 and 134, and the width is 240 less the last gap, 218. Half of that
        // is taken off, leaving -85 and 25, and the strip becomes 250 wide.
        var width = 0f;
        for (var i = 0; i < all.Length; i++)
        {
            var (currency, amount) = all[i];
            var held = Inventory.Owned(currency);
            Core.SetActive(costs[i], amount > 0);
            if (amount <= 0)
                continue;
            costs[i].UpdateMyVisuals(currency, amount);
            costs[i].AmountLabel!.Text = Kit.Amount(amount); // from Grand Master on there are three
            costs[i].AmountLabel!.Colour = held >= amount ? Token.TextLight : Token.Bad;
            costs[i].Node.X = width + Icon / 2;
            width += Icon + TextMeasure.Width(costs[i].AmountLabel!) + Gap;
        }
        width -= Gap;
        foreach (var cost in costs)
            cost.Node.X -= width / 2;
        costStrip.Width = width + 32;
    }
}
