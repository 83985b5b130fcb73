/*
 * Runs the charm screen of one hero. ShowLevel is the centre: it stores currentLevel and redraws
 * the level, stats, perks, cost and buttons from it, and the arrows, the clear button and a
 * level-up all end there. Looking ahead changes only currentLevel, while an upgrade goes through
 * Cauldron, which changes the charm and batches the call. Perk levels are read from currentLevel
 * too, so it has to be up to date before PerkLevel is used.
 */
using Game.Heroes;

namespace Game.Charms;

/// <summary>Levels one fighter's charm with pendants, and shows what the levels ahead give and cost.</summary>
public sealed partial class UI_CharmScreen : PopupHelper
{
    /// <summary>The level that is shown: the charm's own, or a higher one while the player looks ahead.</summary>
    int currentLevel;

    public HeroData Hero { get; set; } = null!;

    static int MaxLevel => UserData.CharmsData.MaxUpgradeLevel;

    protected override void Setup()
    {
        fighter.Show(Hero);
        ShowLevel(Hero.CharmLevel);
    }

    void ShowLevel(int level)
    {
        currentLevel = level;
        // The first looks at the level on show, the second at the charm's own level, so browsing
        // up to the top does not count as maxed.
        var (isAhead, isMaxed) = (level > Hero.CharmLevel, Hero.CharmLevel >= MaxLevel);
        levelLabel.Text = $"{MivvoHelper.FormatLevel(level)}/{MaxLevel}";
        levelLabel.Colour = isAhead ? Token.Good : Token.TextLight;
        arrowLeft.Usable(isAhead, Style.Night);
        arrowRight.Usable(level < MaxLevel, Style.Night);
        charmWidget.Init(Hero, level);
        charmWidget.HighlightMe(false);

        // Capping the next level makes both sets of boosts equal at the top, so no arrow is shown
        // there.
        var (boosts, next) = (UserData.CharmsData.GetBoosts(level), UserData.CharmsData.GetBoosts(Math.Min(level + 1, MaxLevel)));
        foreach (var (stat, (value, arrow)) in UI_HeroDetailsPopup.MainStats.Zip(statWidgets))
        {
            value.Text = boosts[stat] > 0 ? "+" + UI_HeroDetailsPopup_HardBoostWidget.FormatBoost(stat, boosts[stat]) : "--";
            arrow.Node.Active = next[stat] > boosts[stat];
        }
        foreach (var (index, perk) in perkWidgets.Index())
            RefreshPerk(perk, index);

        // The cost is that of the level on show, or of the next one when the charm's own level is
        // shown. At charm level 4, showing 4 gives the cost of 5, and showing 7 gives the cost of
        // 7. The lookup takes the level before the target, hence the - 1, and a null result leaves
        // no pendants.
        var costLevel = Math.Max(level, Hero.CharmLevel + 1);
        var cost = UserData.CharmsData.GetPendantRequirements(Hero, costLevel - 1)?.ToList() ?? [];
        costTitle.Text = isMaxed ? LanguageManager.Get("heroes_levelmaxed") : LanguageManager.Get("charm_cost", costLevel);
        crown.Node.Active = isMaxed;
        // Assigns Active and tests it, so cost is read only within its range.
        foreach (var (i, pendant) in pendantWidgets.Index())
            if (pendant.Node.Active = i < cost.Count)
                pendant.Init(cost[i].Key, cost[i].Value);
        clearButton.Node.Active = isAhead;
        // Upgrading is offered only at the charm's own level, since a click raises it by one and
        // not to the level being previewed.
        upgradeButton.Node.Active = !isAhead && !isMaxed;
        upgradeButton.Usable(Hero.IsCharmReadyToUpgrade);
    }

    /// <summary>The first three perks belong to the class, the last to the fighter.</summary>
    string OwnerOf(int perk) => perk < 3 ? Hero.Class.ToString() : Hero.Prefix;

    /// <summary>
    /// Follows the level on show, not the hero's own, so perks change while the player looks ahead.
    /// </summary>
    int PerkLevel(int perk) => CharmRules.GetCharmTiers(TuningDB.Table, currentLevel)[perk];

    void RefreshPerk(ButtonHelper widget, int index)
    {
        var (steps, reached) = (CharmRules.GetPerkSteps(TuningDB.Table, index), PerkLevel(index));
        widget.Icon!.Show(Kit.Atlas, $"charm_perk_{OwnerOf(index)}_{index + 1}", 80);
        widget.Icon!.Colour = reached > 0 ? Colour.White : Token.Locked;
        widget.Node.Find("padlock")!.Active = reached == 0;
        // A reached perk shows its progress, such as 2/5. A locked one shows the charm level of
        // its first step.
        widget.Text!.Text = reached > 0 ? $"{reached}/{steps.Count}" : MivvoHelper.FormatLevel(steps[0]);
        widget.Text.Colour = reached > 0 ? Token.Gold : Token.TextSoft;
    }

    /// <summary>
    /// The key ends in the perk's index because ExplainPerk reads it back from the last character,
    /// which works for a single digit.
    /// </summary>
    void OnPerkClicked(int index) => UI_ToolTipWidget.Show(perkWidgets[index].Icon, $"charmperk_{OwnerOf(index)}_{index}");

    /// <summary>A perk is explained at the level that the screen shows.</summary>
    [Explains("charmperk_")]
    static string ExplainPerk(string rest) =>
        UI_SkillWidget.GetDescription($"charmperk_{rest}_desc", Screens.Find<UI_CharmScreen>()?.PerkLevel(rest[^1] - '0') ?? 0);

    void OnArrowClicked(int step)
    {
        SoundManager.Tick();
        // The lower limit is the charm's own level, so the player can look ahead but not below it.
        ShowLevel(Math.Clamp(currentLevel + step, Hero.CharmLevel, MaxLevel));
    }

    void OnClearClicked()
    {
        SoundManager.Click(true);
        ShowLevel(Hero.CharmLevel);
    }

    void OnUpgradeClicked()
    {
        // This check also meets the precondition of Cauldron.LevelUp, which does not test the
        // pendants itself.
        if (!Hero.IsCharmReadyToUpgrade)
        {
            OfferCauldron();
            return;
        }
        // Taken before the level-up, as the old values are needed below to work out the gains.
        var (stats, perks) = (Array.ConvertAll(UI_HeroDetailsPopup.MainStats, stat => Hero.GetStat(stat)), Hero.CharmTiers);
        Cauldron.LevelUp(Hero);
        // Must come before the perk loop, which compares the new PerkLevel with the old tiers and
        // celebrates only the perks that rose.
        ShowLevel(Hero.CharmLevel);

        SoundManager.PlaySFX(SFX.HeroLevelButton);
        SoundManager.PlaySFX(SFX.HeroShimmer);
        FXManager.Instance?.ShowFX(FXtype.n_SpecialPlin, charmWidget.Node.WorldPosition);
        FXManager.Instance?.ShowFX(FXtype.n_SparklesBig, charmWidget.Node.WorldPosition);
        swing.Push(8);
        fighter.Attack();
        newStatsFx.ShowFx([
            .. UI_HeroDetailsPopup.MainStats.Select((stat, i) => new DisplayBattleStat(stat, Hero.GetStat(stat) - stats[i], true)),
        ]);
        foreach (var (index, perk) in perkWidgets.Index())
            if (PerkLevel(index) > perks[index])
            {
                Core.PunchMe(perk, 0.5f, 0.25f);
                FXManager.Instance?.ShowFX(FXtype.n_Sparkles, perk.Node.WorldPosition);
                SoundManager.PlaySFX(SFX.DiceCave);
            }
    }

    void OfferCauldron()
    {
        Core.BunchPunch(pendantWidgets, -1, 0.5f);
        SoundManager.Deny();
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = LanguageManager.Get("go_to_charm_screen_title"),
                Message = LanguageManager.Get("go_to_charm_screen_msg"),
                PromptType = Prompt.PromptType.Confirmation,
                VendorName = UI_CharmsPopup.Look.Keeper,
                ButtonText = LanguageManager.Get("btn_go"),
                YesCallBack = GoToCauldron,
                NoCallBack = static () => { },
            }
        );
    }

    /// <summary>The way back from the cauldron leads to the lobby, so the screens that led here close: a list, or a map and its team.</summary>
    static void GoToCauldron()
    {
        // The list is made before GoTo, so a screen opened by it is not among those closed.
        // Reversing closes the last child first.
        var below = PopupNest!.Children.Select(static node => node.Get<PopupHelper>()).OfType<PopupHelper>().Reverse().ToList();
        // If the move is refused, the screens stay open.
        if (!StateManager.GoTo(ScreenState.Charms))
            return;
        foreach (var screen in below)
        {
            // Cleared first, so that closing does not run the callback.
            screen.QuitCallback = null;
            screen.QuitPopupInstantly();
        }
    }

    public override void BackClicked()
    {
        // LevelUp holds its call back while the charm can still be raised, so whatever is waiting
        // is sent on leaving.
        Cauldron.CheckForServerAttempts();
        base.BackClicked();
    }
}
