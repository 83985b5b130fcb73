/*
 * Raises the shown fighter's level by taps, by holding the button or all the way to the cap, and
 * sets it back to level 1. HeroTraining changes the fighter; the methods here guard the input,
 * refresh the screen and play the effects. The flag clicked locks them while a prompt waits for
 * its answer, so each way out of a prompt has to clear it. CheckForServerLevelUp comes before
 * whatever leaves the row of level-ups: a prompt, a store or another screen. RefreshLevelControls
 * then decides which of the buttons are there.
 */
using Game.Ascension;

namespace Game.Heroes;

// Levels are paid and gained here at once. The backend hears of them together, when the player turns to something else.
public sealed partial class UI_HeroDetailsPopup
{
    /// <summary>A player who runs short while he is tapping wants to know why; one who comes back to it wants to go shopping.</summary>
    const double LevellingSeconds = 2;

    /// <summary>From this account level on, a new fighter can be trained to its limit in one go.</summary>
    const int AUTO_XP_LEVEL = 40;

    DateTime lastLevelUp;
    /// <summary>
    /// The running repetition, kept so that releasing the button can stop it.
    /// </summary>
    Routine? holding;
    /// <summary>
    /// True once holding has gained a level; cleared by the next press or by the tap that
    /// LevelUpClicked swallows.
    /// </summary>
    bool hasRepeated;

    static void CheckForServerLevelUp() => HeroTraining.CheckForServerLevelUp();

    void LevelUpClicked()
    {
        // The release after a long press is no tap.
        if (hasRepeated)
        {
            hasRepeated = false;
            return;
        }
        TryLevelUp();
    }

    void TryLevelUp()
    {
        // Stops as well while a prompt or another screen has the input.
        if (clicked || _heroData is not { IsLevelMaxedOut: false } hero)
            return;
        if (string.IsNullOrEmpty(hero.InstanceID))
        {
            BufferManager.Instance?.WaitForClearServer();
            Core.ShowFeedback(LanguageManager.Get("loading"));
            return;
        }
        // Has to come before the level is paid: afterwards the cost and the skills would be those
        // of the level after it. Ooze in the cost marks a step that improves skills.
        if (hero.LackingForLevelUp is null && hero.LevelUpCostOoze > 0)
            ShowEvolveSkillsFx(hero);
        // Null means that the level has been paid and gained; otherwise the result names the
        // currency that is short, and nothing below may run.
        if (HeroTraining.TryLevelUp(hero) is { } lacking)
        {
            RefuseLevelUp(lacking);
            return;
        }
        SoundManager.Click(true);
        SoundManager.PlayPitchedSfx(SFX.HeroLevelButton, -1, 0.85f);
        RefreshAfterLevelUp(hero);
        ShowLevelUpLight();
        foreach (var cost in costs)
            if (cost.Node.Active)
                Core.PunchMeSoft(cost);
        Events.Instance?.UI_LEVELUP_HERO(hero);
        lastLevelUp = CloudStats.UtcNow;
        // No further level can follow at the cap, so the backend hears of them now.
        if (hero.IsLevelMaxedOut)
            CheckForServerLevelUp();
    }

    void RefreshAfterLevelUp(HeroData hero)
    {
        UpdateHeroStats(true);
        UpdateCurrencies();
        UI_HeroesPopup.Instance?.HeroesPage.UpdateHeroLevel(hero);
    }

    void ShowLevelUpLight()
    {
        Core.SetActive(levelUpGlow, true);
        Core.FadeMeOut(levelUpGlow, 0.5f, force: true);
        Core.GlowMe(fighter.Figure, 0.42f, 2);
    }

    [StandIn("Open the shop of the lacking currency, unless the last level-up is less than LevellingSeconds ago")]
    void RefuseLevelUp(Currency lacking)
    {
        CheckForServerLevelUp();
        SoundManager.Deny();
        BufferManager.ShowNotEnoughCurrency(lacking);
    }

    // ---------- held down ----------

    void LevelUpPressed()
    {
        // A second press must not leave two repetitions running.
        holding?.Stop();
        hasRepeated = false;
        holding = StartRoutine(Repeat());

        IEnumerator Repeat()
        {
            const float Start = 0.35f,
                Fastest = 0.04f;
            // The first repeat comes after a little over 0.35 + 0.15 = 0.5 seconds. Each one
            // shortens the period by 0.005, so it takes about 22 repeats to get from 0.15 to 0.04.
            var (time, period) = (0f, 0.15f);
            for (; ; )
            {
                // Checks once a frame, so no more than one level is gained per frame. The routine
                // ends quietly at the cap, at a step that costs ooze or when a currency runs
                // short, so that holding the button does not end in a refusal.
                yield return MivvoHelper.MivvoWaitNull;
                time += Time.Delta;
                if (time <= Start + period)
                    continue;
                // A step that improves skills is worth a tap of its own.
                if (_heroData is not { IsLevelMaxedOut: false, LevelUpCostOoze: 0 } hero || hero.LackingForLevelUp is not null)
                    yield break;
                // Back to Start and not to zero: only the first repeat has to wait out the long
                // delay.
                time = Start;
                if (period > Fastest)
                    period -= 0.005f;
                // Tells LevelUpClicked that the coming release belongs to a long press.
                hasRepeated = true;
                TryLevelUp();
                AnimateButtonPress(levelUpButton.Face);
            }
        }
    }

    void LevelUpUnpressed() => holding?.Stop();

    // ---------- all levels at once ----------

    static bool IsAutoAvailable => Statistics.XpLevel >= AUTO_XP_LEVEL;

    void OnAutoLevelUpClicked()
    {
        if (clicked || _heroData is not { } hero)
            return;
        SoundManager.Click(false);
        CheckForServerLevelUp();
        var cap = hero.LevelCap;
        // What a fighter at the cap would pay back serves as the price of getting there. That fits
        // because the button is only shown at level 1, where nothing has been spent on levels yet.
        var totalCost = hero.GetRefund(cap);
        clicked = true; // until the player has answered
        // DenyYesText stays null when the player can pay for everything. Both answers release
        // clicked, yes through LevelUpToCap and no directly; otherwise the buttons would stay
        // locked.
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = "[B8EE62]" + LanguageManager.Get("prompt_auto_levelup_title"),
                Message = LanguageManager.Get("prompt_auto_levelup_msg", cap.ToString()),
                Exchange = new()
                {
                    Reward = totalCost.Keys.ToArray(),
                    RewardAmount = totalCost.Values.ToArray(),
                    IsCost = true,
                },
                DenyYesText = HeroTraining.FindLacking(totalCost) is { } lacking
                    ? LanguageManager.Get("confirm_notenough", MivvoHelper.GetEnumName(lacking, true))
                    : null,
                YesCallBack = () => StartRoutine(LevelUpToCap(hero)),
                NoCallBack = () => clicked = false,
            }
        );
    }

    IEnumerator LevelUpToCap(HeroData hero)
    {
        HeroTraining.LevelUpToCap(hero);
        SoundManager.Click(true);
        SoundManager.PlayPitchedSfx(SFX.HeroLevelButton, -1, 0.85f);
        lastLevelUp = CloudStats.UtcNow;
        // Many levels may have improved skills, so the skill widgets are set up anew before the
        // numbers.
        SetupSkills();
        RefreshAfterLevelUp(hero);
        // Released before the wait, so the player can go on while the effects play.
        clicked = false;
        yield return MivvoHelper.MivvoWait(0.18f);
        UpdateHeroStats(true);
        ShowEvolveSkillsFx(hero);
        ShowLevelUpLight();
        Core.GlowMe(fighter.Figure, 0.5f, 3);
        Core.PunchMeSoft(fighter);
    }

    // ---------- back to level 1 ----------

    void OnHeroResetClicked()
    {
        if (clicked || _heroData is not { } hero)
            return;
        SoundManager.Click(false);
        // Levels gained so far are reported before refund and price are worked out.
        CheckForServerLevelUp();
        var refund = hero.GetRefund();
        var price = HeroTraining.GetResetPrice(hero);
        clicked = true; // until the player has answered
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = "[FFD0C0]" + LanguageManager.Get("prompt_reset_hero_title"),
                Message = LanguageManager.Get("prompt_reset_hero_msg"),
                // The prompt pays back what it lists.
                Exchange = new()
                {
                    PriceCurrency = Currency.Gems,
                    Price = price,
                    Reward = refund.Keys.ToArray(),
                    RewardAmount = refund.Values.ToArray(),
                },
                DenyYesText = Inventory.Gems < price ? BufferManager.NOT_ENOUGH_GEMS : null,
                YesCallBack = () => ResetHero(hero),
                NoCallBack = () => clicked = false,
            }
        );
    }

    /// <summary>
    /// Runs after the player has agreed. The prompt handles the price and the refund, so paying the
    /// refund here would give it twice.
    /// </summary>
    void ResetHero(HeroData hero)
    {
        SoundManager.Click(false);
        HeroTraining.Reset(hero);
        SetupSkills();
        RefreshAfterLevelUp(hero);
        clicked = false;
    }

    // ---------- other ways ----------

    void OnGoldClicked() => OpenStore(Popups.GoldPopup);

    void OnOozeClicked() => OpenStore(Popups.OozePopup);

    void OnSilverClicked() => OpenStore(Popups.SilverPopup);

    void OpenStore(Popups store) => OpenOver(store.ToString());

    public void LaunchHardBoostScreen() => OpenOver("HardBoostScreen");

    void OnLevelCapClicked() => OpenOver("MaxLevelUpScreen");

    void OnHeroLevelClicked() => OpenOver("GenericLeaderboardHeroLevel");

    void OpenOver(string screen)
    {
        // Guards all the ways out above, so none of them opens over a prompt.
        if (clicked)
            return;
        CheckForServerLevelUp();
        Screens.NotBuilt(screen);
    }

    /// <summary>The cap has been raised: shows where the new levels are to be had.</summary>
    public void ShowMaxLevelUpgrade()
    {
        // The level button is on the first page. TabClicked only moves the pager; the tab follows
        // through PageTurned.
        if (tabs.IndexSelected != 0)
            TabClicked(0);
        UpdateHeroStats(false);
        Core.GlowMe(levelUpButton.Face, 0.5f, 3);
        Core.ShakeMe(levelUpButton, 10, 0.7f);
        Core.ResetMeWhite(levelLabel);
        levelLabel.ColourTo(Colour.Grey(3, 3), 0.1f).Ease(Ease.InSine).Loop(12, yoyo: true);
        Core.PunchMe(levelLabel, 0.5f, 0.2f);
        FXManager.Instance?.ShowFX(FXtype.n_SparklesGreen, levelLabel.Node.WorldPosition);
        SoundManager.PlayPitchedSfx(SFX.HeroLevelButton, -1, 0.85f);
        StartRoutine(DelayedBottomAnchorReveal(0.2f));
    }

    public System.Numerics.Vector2 GetLevelUpButtonPos() => levelUpButton.Node.WorldPosition;

    // ---------- which of them are there ----------

    void RefreshLevelControls(HeroData hero)
    {
        // A fighter in the catalog counts as maxed, which removes the level buttons; the checks of
        // IsCatalogHero below then take away what a maxed fighter would show instead.
        var (level, maxed) = (hero.Progress.Level, hero.IsLevelMaxedOut || IsCatalogHero);
        Core.SetActive(levelUpButton, !maxed);
        Core.SetActive(maxNode, maxed && !IsCatalogHero);
        Core.SetActive(maxHint, !hero.Progress.IsAscensionMaxed);
        Core.SetActive(autoLevelUpButton, level == 1 && IsAutoAvailable && !maxed);
        Core.SetActive(resetButton, level > 1 && !IsCatalogHero);
        levelUpButton.Say(hero.IsNextLevelTierUp ? "btn_upgrade" : "btn_levelup");
        levelUpButton.Style = hero.IsNextLevelTierUp ? Style.Leaf : Style.Primary;

        Core.SetActive(levelCapButton, !IsCatalogHero && hero.Progress.IsAscensionMaxed);
        // The button stays visible without a hero to feed, but cannot be used.
        levelCapButton.Usable(UI_MaxLevelUpScreen.GetFoodHero(hero) is not null);
        // Only for the fighter that holds the player's own record: its score has to equal the
        // recorded statistic.
        Core.SetActive(
            heroLevelButton,
            level > TuningDB.AscendedLastLevel && Statistics.GetValue(StatisticsType.HeroLevel) == hero.MyLeaderboardScore
        );
        UpdateCosts(hero);
    }

    /// <summary>What the next level takes; in red what the player lacks.</summary>
    void UpdateCosts(HeroData hero)
    {
        (Currency currency, int amount, long held)[] all =
        [
            (Currency.Gold, hero.LevelUpCostGold, Inventory.Gold),
            (Currency.Silver, hero.LevelUpCostSilver, Inventory.Silver),
            (Currency.Ooze, hero.LevelUpCostOoze, Inventory.Ooze),
        ];
        const float Icon = 48,
            Gap = 22;
        // Lines the costs up from the left and then centres them. With texts 60 and 40 wide, the
        // icons land at 24 and 154 and the width is 240 - 22 = 218; moved by half of it they stand
        // at -85 and 45, on a strip of 250.
        var width = 0f;
        for (var i = 0; i < all.Length; i++)
        {
            var (currency, amount, held) = all[i];
            Core.SetActive(costs[i], amount > 0);
            if (amount <= 0)
                continue;
            // Has to come before the text is measured below.
            costs[i].UpdateMyVisuals(currency, amount);
            costs[i].AmountLabel!.Colour = held >= amount ? Token.TextLight : Token.Bad;
            costs[i].Node.X = width + Icon / 2;
            width += Icon + TextMeasure.Width(costs[i].AmountLabel!) + Gap;
        }
        width -= Gap;
        // Hidden costs are moved too, which has no effect, as X is set afresh when one is shown.
        foreach (var cost in costs)
            cost.Node.X -= width / 2;
        costStrip.Width = width + 32;
    }
}
