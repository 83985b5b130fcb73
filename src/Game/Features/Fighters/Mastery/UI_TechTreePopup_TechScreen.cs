/*
 * Shows a single mastery and lets the player look ahead, upgrade it or reset it. Two levels decide
 * what is drawn: Level, read live from TechTreeData, and selectedLevel, which the arrows move;
 * while they differ, the screen is a preview. Preview clamps the wish and passes it to Show, which
 * stores it and calls RefreshVisuals, and upgrades and resets end in Show as well. Upgrades change
 * the local copy and wait in a batch, so SendLevelUps is called before the reset prompt and on
 * going back.
 */
using static Game.UserData;

namespace Game.Mastery;

/// <summary>One mastery: its boosts and perks at the present level or a previewed one, the fighters it helps, upgrade and reset.</summary>
public sealed class UI_TechTreePopup_TechScreen : PopupHelper
{
    const int MAX_HEROES_DISPLAY = 25;

    /// <summary>
    /// Four places, filled by position from GetBoosts; a fifth boost would run past the end of the
    /// array.
    /// </summary>
    readonly Fact[] stats = [.. Enumerable.Range(0, 4).Select(static _ => Kit.Fact("arrow_up_amber", "", 353))];
    readonly List<(Sprite Ground, Sprite Icon, Label Needs)> perks = [];
    readonly Sprite badge = Kit.Part("white").At(0, 230),
        rays = Kit.Part("rays_gold").Sized(520, 520).Spinning(10).At(0, 230);
    readonly Label levelLabel = Kit.Loud("", Token.Title, 250).Named("mastery level");
    readonly Label scrollCost = Kit.Loud("", Token.Heading),
        goldCost = Kit.Loud("", Token.Heading);
    Node costs = null!;
    ButtonHelper upgradeButton = null!,
        resetButton = null!,
        undoButton = null!,
        arrowLeft = null!,
        arrowRight = null!;
    /// <summary>
    /// The level on display. It equals Level except in a preview, and Preview keeps it from falling
    /// below Level.
    /// </summary>
    int selectedLevel;

    /// <summary>
    /// Must be set before the layout is built: Build takes the title, scroll, colour and fighters
    /// from it once, and RefreshVisuals does not renew them.
    /// </summary>
    public Enum Track { get; set; } = HeroClass.Tank;

    int Level => TechTreeData.GetLevel(Track);

    [Layout("UI/TechScreen")]
    static Node Build(UI_TechTreePopup_TechScreen s)
    {
        var scroll = TechTreeRules.GetScroll(s.Track);
        var stage = new Node(
            "stage",
            s.rays,
            s.badge,
            Kit.Plate("tag", 280, 68).At(0, 76).Holding(s.levelLabel),
            s.arrowLeft = Kit.Key("angle_left", () => s.Preview(s.selectedLevel - 1)).Named("lower").At(-195, 76),
            s.arrowRight = Kit.Key("angle_right", () => s.Preview(s.selectedLevel + 1)).Named("higher").At(195, 76)
        );
        var look = s.Track is ColorType faction
            ? UI_TechTreePopup.Look with
            {
                Rgb = Sewers.SewerLooks.Theme(faction).Rgb,
            }
            : UI_TechTreePopup.Look;
        return Kit.StageScreen(
            s,
            new Page(look, UI_TechTreePopup_Widget.TitleOf(s.Track))
            {
                Balances = [Kit.Balance(scroll), Kit.Balance(Currency.Gold, static () => Store.Shops.Open(Currency.Gold))],
                Actions =
                [
                    s.resetButton = Kit.Button("btn_reset", s.OnResetClicked, Style.Secondary).Named("reset"),
                    s.undoButton = Kit.Button("techtree_current", () => s.Preview(s.Level), Style.Secondary).Named("undo"),
                    s.upgradeButton = Kit.Button("btn_upgrade", s.OnUpgradeClicked).Named("upgrade"),
                ],
            },
            stage,
            540,
            Kit.Across(Token.S12, s.stats[0], s.stats[1]),
            Kit.Across(Token.S12, s.stats[2], s.stats[3]),
            Kit.ThemeCard(Kit.PageWidth, 164).Holding([.. Enumerable.Range(0, 4).Select(s.AddPerk)]),
            s.Fighters(),
            s.costs = Kit.Across(
                Token.S12,
                Kit.Icon(Kit.Atlas, scroll.ToString(), 48),
                s.scrollCost,
                Kit.Space(Token.S16),
                Kit.Icon(Kit.Atlas, "new_coin", 44),
                s.goldCost
            ).Node
        );
    }

    Node AddPerk(int slot)
    {
        // Centres four places 168 apart: slots 0 to 3 stand at -252, -84, 84 and 252.
        var ground = Kit.Part("skill_locked_bg").Named($"perk {slot}").At((slot - 1.5f) * 168, 16);
        var (icon, needs) = (Kit.Part("lock_mini"), Kit.Loud("", Token.Caption, 140).At(0, -68));
        // Factions share one set of tooltips, and classes share their first two. For Tank, slot 1
        // asks for mastery_Class_Perk_1 and slot 2 for mastery_Tank_Perk_2.
        var owner =
            Track is not HeroClass ? "Faction"
            : slot < 2 ? "Class"
            : Track.ToString();
        RegisterButton(ground, () => UI_ToolTipWidget.Show(icon, $"mastery_{owner}_Perk_{slot}"));
        perks.Add((ground, icon, needs));
        return ground.Holding(icon, needs).Node;
    }

    Node Fighters()
    {
        // Rank outweighs level as long as levels stay under 1000: rank 2 at level 10 scores 2010
        // and comes before rank 1 at level 90 with 1090.
        var heroes = Inventory
            .Heroes.Where(hero => hero.HasPerk(Track))
            .OrderByDescending(static hero => hero.Progress.Level + 1000 * hero.Progress.Standing.Rank)
            .Take(MAX_HEROES_DISPLAY)
            .ToList();
        var well = Kit.Well(Kit.PageWidth, 196);
        if (heroes.Count == 0)
            return well.Holding(Kit.Loud("techtree_nobody", Token.Body, 660)).Node;
        var row = new Node("fighters");
        foreach (var (place, hero) in heroes.Index())
        {
            var card = Kit.HeroCard(0.9f).At(-280 + place * 130, 0);
            card.isClickable = false;
            row.Add(card);
            card.SetupHeroWidget(hero, -1);
        }
        var view = new Node("view", row).With(
            new Panel { Size = new(Kit.PageWidth - 16, 190), Clips = true },
            new ScrollView(sideways: true)
        );
        return well.Holding(view).Node;
    }

    protected override void Setup()
    {
        Listen(Events.UI_On_TechTree, OnTechTree);
        // Has to precede the refresh. Left at 0, it would differ from the level of a trained
        // mastery and open the screen as a preview.
        selectedLevel = Level;
        RefreshVisuals();
    }

    void OnTechTree(bool on)
    {
        if (!on)
            QuitPopupInstantly();
    }

    /// <summary>
    /// The colours of the costs hang on the balances, which may have changed meanwhile, for
    /// instance in the gold shop opened from here. A preview is kept.
    /// </summary>
    protected override void OnReturn() => RefreshVisuals();

    void RefreshVisuals()
    {
        var (tuning, cap, isPreview) = (TuningDB.Table, TechTreeData.CurrentMaxLevel, selectedLevel != Level);
        var tier = TechTreeRules.GetTier(tuning, selectedLevel);
        badge.Show(Kit.Atlas, UI_TechTreePopup_Widget.BadgeOf(Track, selectedLevel), 190);
        // Tier 0 gives 0.4 and each tier adds 0.15, so tier 4 reaches 1.
        rays.Alpha = 0.4f + 0.15f * tier;
        levelLabel.Text = $"{Kit.LevelText(selectedLevel)}/{cap}";
        levelLabel.Colour = isPreview ? Token.Good : Token.TextLight;
        arrowLeft.Node.Active = undoButton.Node.Active = isPreview;
        arrowRight.Node.Active = selectedLevel < cap;
        // Upgrade and reset act on the real level, so a preview hides both and offers the undo
        // button. Reset is there only while the cap has not been raised yet.
        upgradeButton.Node.Active = !isPreview && Level < cap;
        resetButton.Node.Active = !isPreview && TechTreeData.MaxLevelUpgrades == 0;
        resetButton.Get<Widget>()!.Alpha = Level > 0 ? 1 : 0; // keeps its place, so that the next tap meets the upgrade again
        costs.Active = Level < cap;
        // These are the costs of the next real level, even while a higher one is previewed.
        // Whatever is not gold goes to the one scroll label, so only one other currency fits.
        foreach (var (currency, amount) in TechTreeData.GetUpgradeCosts(Track))
        {
            var label = currency == Currency.Gold ? goldCost : scrollCost;
            (label.Text, label.Colour) = (Kit.Amount(amount), Inventory.GetCurrency(currency) < amount ? Token.Bad : Token.TextLight);
        }
        foreach (var (i, (stat, boost)) in TechTreeRules.GetBoosts(tuning, Track, selectedLevel).Index())
        {
            stats[i].Caption.Text = MivvoHelper.GetEnumName(stat, true);
            // Speed reads as a plain number and the rest as percentages: a Speed boost of 0.05
            // becomes +5. A boost of zero or less reads as two dashes.
            stats[i].Value.Text =
                boost <= 0 ? "--"
                : stat == BattleStatType.Speed ? "+" + (100 * boost).ToString("0.##", Core.Numerals)
                : "+" + Core.ShowPercentage(boost, 2);
            // Boost i opens at tier i, so the first is open from the start, whereas perk slot i
            // below needs tier i + 1. An open boost shows the arrow while levels remain and the
            // star at the cap.
            stats[i]
                .Icon.Show(
                    Kit.Atlas,
                    i > tier ? "padlock"
                        : selectedLevel < cap ? "arrow_up_amber"
                        : "star",
                    44
                );
        }
        foreach (var (slot, (ground, icon, needs)) in perks.Index())
        {
            var isOpen = slot < tier;
            ground.Show(Kit.Atlas, isOpen ? $"skill_bg_{(Track is HeroClass ? ColorType.Yellow : Track)}" : "skill_locked_bg", 100);
            icon.Show(Kit.Atlas, PerkIcon(slot), 74);
            icon.Colour = isOpen ? Colour.White : Token.Locked;
            needs.Text = Kit.LevelText(TechTreeRules.LevelOfPerk(tuning, slot));
            needs.Colour = isOpen ? Token.Gold : Token.TextLight;
        }
    }

    /// <summary>
    /// Classes share the icons of slots 0 and 1, and a faction has only slot 0 to itself: Tank in
    /// slot 2 gives perk_icon_Tank_2, Purple in slot 2 gives perk_icon_faction_2.
    /// </summary>
    string PerkIcon(int slot) =>
        Track is HeroClass ? $"perk_icon_{(slot < 2 ? "class" : Track.ToString())}_{slot}"
        : slot == 0 ? $"perk_icon_faction_{Track}"
        : $"perk_icon_faction_{slot}";

    void Preview(int level)
    {
        SoundManager.Tick();
        // Math.Clamp throws when its minimum exceeds its maximum, so the upper bound is not
        // allowed below Level.
        Show(Math.Clamp(level, Level, Math.Max(Level, TechTreeData.CurrentMaxLevel)));
    }

    void Show(int level)
    {
        selectedLevel = level;
        RefreshVisuals();
        Core.PunchMeSoft(badge);
        foreach (var stat in stats)
            Core.PunchMeSoft(stat.Value);
    }

    void OnUpgradeClicked()
    {
        if (TechTreeData.GetUpgradeCosts(Track).Any(cost => Store.Shops.Lacks(cost.Key, cost.Value)))
            return;
        var tier = TechTreeRules.GetTier(TuningDB.Table, Level);
        TechTreeData.LevelUp(Track);
        Show(Level);
        SoundManager.PlaySFX(SFX.HeroLevelButton);
        Core.GlowMe(badge);
        FXManager.Instance?.ShowFX(FXtype.n_Sparkles, badge.Node.WorldPosition);
        if (TechTreeRules.GetTier(TuningDB.Table, Level) == tier)
            return;
        SoundManager.PlaySFX(tier < 2 ? SFX.VictoryShimmer : SFX.PurpleShimmer);
        // Slots below the tier are open, so the old tier is the index of the slot that has just
        // opened: going from tier 2 to 3 opens slot 2.
        FXManager.Instance?.ShowFX(FXtype.n_BigPoof, perks[tier].Ground.Node.WorldPosition);
        Core.PunchMe(perks[tier].Ground, 0.5f, 0.3f);
    }

    void OnResetClicked()
    {
        // Upgrades still in the batch must be reported first, or they would be sent after the
        // reset that wipes them.
        TechTreeData.SendLevelUps();
        var (refund, price) = (TechTreeRules.GetRefund(TuningDB.Table, Track, Level), TechTreeData.GetGemResetCost(Track));
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = LanguageManager.Get("prompt_reset_techtree_title"),
                Message = LanguageManager.Get("prompt_reset_techtree_msg"),
                Exchange = new()
                {
                    PriceCurrency = Currency.Gems,
                    Price = price,
                    Reward = refund.Keys.ToArray(),
                    RewardAmount = refund.Values.ToArray(),
                },
                YesCallBack = () =>
                {
                    TechTreeData.ResetLevel(Track);
                    Show(0);
                },
                NoCallBack = static () => { },
            }
        );
    }

    public override void BackClicked()
    {
        TechTreeData.SendLevelUps();
        base.BackClicked();
    }
}
