/*
 * Shows one fighter's four boosts and perk slots, and rolls mutagens for that fighter. Setup and
 * TurnHeroPage both go through Init, which fills the widgets and ends with Refresh; OnReturn
 * repeats just the Refresh. For a roll, OnRollClicked opens the settings, which call back into
 * AttemptRolls; that notes the boosts, rolls and opens the reveal, and ReturnFromReveal then shows
 * the gains. Boost widgets, perks, gain labels and BoostStats share one slot index, so their order
 * must match. Hero has to be set before Setup runs.
 */
using Game.Bag;
using Game.HardMode;
using Game.Heroes;

namespace Game.HardBoost;

/// <summary>A Grand Master in the lab: the four boosts, the perks that the weakest of them unlocks, and the way to roll for more.</summary>
public sealed partial class UI_HardBoostScreen : PopupHelper
{
    /// <summary>The last batch, which the settings offer again.</summary>
    (int Count, bool IsSuper) batch = (1, false);

    public static UI_HardBoostScreen? Instance => Screens.Find<UI_HardBoostScreen>();

    public HeroData Hero { get; set; } = null!;

    protected override void Setup()
    {
        Init(Hero);
        if (MutagenLab.ClaimIntro())
            Screens.Open<UI_LaunchConfirmation>(layout: "MutagensConfirmation");
    }

    void Init(HeroData hero)
    {
        Hero = hero;
        fighter.Show(hero);
        nameLabel.Text = hero.DisplayName;
        arrowLeft.Node.Active = UI_HeroDetailsPopup.GetNextHero(false, hero) is not null;
        arrowRight.Node.Active = UI_HeroDetailsPopup.GetNextHero(true, hero) is not null;
        foreach (var (slot, widget) in widgets.Index())
        {
            widget.Init(hero.HardBoosts[slot], slot);
            // The perk widgets are reused from fighter to fighter, so a mark left by the one
            // before must go.
            perks[slot].ToggleNoti(false);
        }
        Refresh();
    }

    protected override void OnReturn() => Refresh();

    void Refresh()
    {
        foreach (var (slot, perk) in perks.Index())
            perk.Init(Hero.WorstBoost, UserData.TeamData.GetHardBoostSelection(Hero.InstanceID!, slot));
        // Goes by the weakest boost: once that stands at S_plus, all four do, and there is nothing
        // left to roll for.
        var isMaxed = UserData.HardBoosts.IsMaxedOut(Hero.WorstBoost);
        rollButton.Node.Active = !isMaxed;
        rule.Text = LanguageManager.Get(isMaxed ? "hard_boost_maxed" : "hard_boost_rule");
        rewardsButton.Note(MutagenLab.IsMilestoneReady ? "!" : "");
    }

    void TurnHeroPage(bool right)
    {
        // Null means that there is no fighter further that way; the same lookup hides the arrow in
        // Init.
        if (UI_HeroDetailsPopup.GetNextHero(right, Hero) is not { } next)
            return;
        SoundManager.FastShoosh(false);
        UI_HeroDetailsPopup.Instance?.UpdateSelectedHero(next);
        // The gains of the fighter before still rise and glitter.
        Tweens.CompleteUnder(Node);
        FXManager.Instance?.DisableAll();
        Init(next);
        Core.SlideMeX(fighter, right ? 75 : -75, 0.35f);
        Core.GlowMe(fighter.Figure);
        Core.BunchPunchSoft(perks, -1, 0.6f);
    }

    void OpenHelp() =>
        Screens.Open<UI_InfoScreen>(info =>
        {
            info.FastLoad = this;
            info.OpenOdds = static closed => Screens.Open<UI_OddsScreenMutagens>(closed: closed);
        });

    internal static void LaunchCardSale(bool isPremium) => Screens.Open<UI_HardModeCardScreen>(s => s.ForceAutoPremium = isPremium);

    void OnPerkClicked(int slot) => Screens.Open<UI_HardBoostScreen_PerkSelector>(s => (s.Hero, s.Slot) = (Hero, slot));

    void OnRollClicked()
    {
        SoundManager.StrongClick();
        Screens.Open<UI_HardBoostScreen_Settings>(s => (s.Lab, s.Current, s.IsSuper) = (this, batch.Count, batch.IsSuper));
    }

    /// <returns>False while the next rolls have not arrived.</returns>
    internal bool AttemptRolls(int count, bool isSuper)
    {
        // Must come before the roll, which raises the tiers at once; ReturnFromReveal subtracts
        // these values to find the gains.
        var before = UserData.HardBoosts.GetHeroStatBoosts(Hero.InstanceID, false);
        if (MutagenLab.Roll(Hero, count, isSuper) is not { } rolls)
            return false;
        // Remembered only once rolls have come, so a refused try leaves the next offer as it was.
        batch = (count, isSuper);
        SoundManager.SuperClick();
        Screens.Open<UI_HardBoostScreen_Reveal>(
            s => (s.Rolls, s.IsSuper, s.Targets) = (rolls, isSuper, Array.ConvertAll(widgets, static widget => widget.GetHitTarget())),
            () => ReturnFromReveal(before)
        );
        return true;
    }

    void ReturnFromReveal(Dictionary<BattleStatType, float> before)
    {
        // Read before Refresh, because perk.Init overwrites IsLocked with the new state.
        var wasLocked = Array.ConvertAll(perks, static perk => perk.IsLocked);
        Refresh();
        var now = UserData.HardBoosts.GetHeroStatBoosts(Hero.InstanceID, false);
        foreach (var (slot, stat) in HardBoostRules.BoostStats.Index())
        {
            widgets[slot].OnRollRevealed(Hero.HardBoosts[slot], slot);
            if (wasLocked[slot] && !perks[slot].IsLocked)
                perks[slot].ToggleNoti(true);
            // A stat missing on either side counts as 0, so going from no entry to 0.05 is a gain
            // of 0.05. Without a rise the slot gets no label, sparkles or attack.
            if (now.GetValueOrDefault(stat) - before.GetValueOrDefault(stat) is not (> 0 and var gain))
                continue;
            gains[slot].ShowMe(stat, "+" + UI_HeroDetailsPopup_HardBoostWidget.FormatBoost(stat, gain), 2.5f);
            FXManager.Instance?.ShowFX(FXtype.n_SparklesGreen, widgets[slot].Node.WorldPosition);
            SoundManager.PlaySFX(SFX.SkillCharged);
            fighter.Attack();
        }
    }

    public override void BackClicked()
    {
        // The perk selector makes the same test right after a pick; this one covers a change that
        // is still flagged on leaving.
        if (UserData.TeamData.HardBoostsChanged)
            UserData.TeamData.SaveHeroTeamsServerly(null);
        base.BackClicked();
    }
}
