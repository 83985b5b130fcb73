/*
 * Shows one class perk, lets the player look at its higher levels and upgrades it when enough
 * charm levels are gathered. The opener must set Key before Setup, which splits it into class and
 * tier and fills the fixed texts. What depends on the level is drawn by Refresh, from the player's
 * data and from arrowsClicked, the only state that the arrows change. OnUpgradeClicked goes
 * through Cauldron, drops the look ahead and calls Refresh again.
 */
using Game.Heroes;

namespace Game.Charms;

/// <summary>What a class perk does at each level, and its upgrade. It asks for charm levels and spends none.</summary>
public sealed class UI_CharmsPopup_PerksPage_PerkScreen : PopupHelper
{
    readonly Sprite icon = Kit.Part("white").Named("icon");
    readonly Label title = Kit.Heading("", Token.Title, Kit.DialogWidth),
        subtitle = Kit.Text("", Token.Body, Kit.DialogWidth).Soft(),
        levelLabel = Kit.Heading("", Token.Heading, 220).Named("level"),
        info = Kit.Prose("", 530),
        barCaption = Kit.Text("", Token.Caption, Kit.DialogWidth);
    readonly Bar bar = Kit.Bar(480, Style.Pink);
    readonly RewardRow points = Kit.Rewards(80);
    ButtonHelper arrowLeft = null!,
        arrowRight = null!,
        upgradeButton = null!;

    /// <summary>Levels that the player has looked ahead.</summary>
    int arrowsClicked;

    /// <summary>
    /// Class and tier in one number: class times CharmRules.TierLeng plus tier. With five tiers,
    /// key 12 is class 2 and tier 2, which the subtitle shows as 3 because it counts from one.
    /// </summary>
    public int Key { get; set; }

    [Layout("UI/CharmsPerkScreen")]
    static Node Build(UI_CharmsPopup_PerksPage_PerkScreen s) =>
        Kit.Dialog(
            s,
            UI_CharmsPopup.Look,
            "charms_class_perks",
            Kit.Spotlight(170, s.icon),
            Kit.Down(0, s.title, s.subtitle),
            Kit.Across(
                Token.S16,
                s.arrowLeft = Kit.Key("arrow_left", () => s.OnArrowClicked(-1)).Named("previous"),
                s.levelLabel,
                s.arrowRight = Kit.Key("arrow_right", () => s.OnArrowClicked(1)).Named("next")
            ),
            Kit.Down(0, s.info).On("well_paper", Kit.DialogWidth),
            Kit.Down(Token.S4, s.barCaption, s.bar),
            Kit.Across(Token.S16, s.points, s.upgradeButton = Kit.Button("upgrade", s.OnUpgradeClicked, width: 320).Named("upgrade"))
        );

    protected override void Setup()
    {
        var (heroClass, tier) = ((HeroClass)(Key / CharmRules.TierLeng), Key % CharmRules.TierLeng);
        icon.Show(Kit.Atlas, $"charm_{CharmRules.GetClassPerk(Key)}", 124);
        title.Text = LanguageManager.Get(TextKey("title"));
        subtitle.Text = LanguageManager.Get("charm_classperk_subtitle", UI_CharmsPopup_PerksRow.NameOf(heroClass), tier + 1);
        barCaption.Text = LanguageManager.Get("charms_class_requirement", UI_CharmsPopup_PerksRow.NameOf(heroClass));
        points.Show([new(LocalPrize.CharmAchPoints, CharmRules.GetPointsPerUpgrade(TuningDB.Table))]);
        Refresh();
    }

    string TextKey(string what) => $"charmClassPerk_{(HeroClass)(Key / CharmRules.TierLeng)}_{Key % CharmRules.TierLeng}_{what}";

    static int Most(int key) => UserData.MyCharmsData.GetClassPerkMaxLevel(key);

    /// <summary>
    /// A locked perk counts as level 1 here, so its description shows what unlocking would give. At
    /// level 3 with two steps ahead this is 5.
    /// </summary>
    int ShownLevel => Math.Max(UserData.MyCharmsData.GetClassPerkLevel(Key), 1) + arrowsClicked;

    /// <summary>
    /// The requirement is asked for by the level before the wanted one. At level 3 without looking
    /// ahead it is asked for 3, the step to 4; two steps ahead, ShownLevel is 5 and it is asked for
    /// 4. A locked perk asks for 0, the step to level 1.
    /// </summary>
    void Refresh()
    {
        var charms = UserData.MyCharmsData;
        var (reached, have) = (charms.GetClassPerkLevel(Key), charms.GetClassPerkUpgrades(Key));
        // Looking ahead, the bar leads to the level that is shown; otherwise to the next one.
        var need = charms.GetClassPerkRequirement(Key, arrowsClicked > 0 ? ShownLevel - 1 : reached);
        levelLabel.Text = $"{MivvoHelper.FormatLevel(ShownLevel)}/{Most(Key)}";
        info.Text = UI_SkillWidget.GetDescription(TextKey("desc"), ShownLevel);
        arrowLeft.Usable(arrowsClicked > 0, Style.Night);
        arrowRight.Usable(ShownLevel < Most(Key), Style.Night);
        // Switches the bar's parent and not just the bar, so that its caption disappears with it
        // once the perk is at its highest level.
        bar.Node.Parent!.Active = points.Node.Active = reached < Most(Key);
        bar.Run(have / (float)need);
        bar.Paint(have >= need ? Style.Leaf : Style.Pink);
        bar.Text!.Text = $"{Kit.Amount(have)}/{Kit.Amount(need)}";
        upgradeButton.Say(
            reached >= Most(Key) ? "heroes_levelmaxed"
            : reached == 0 ? "kit_unlock"
            : "upgrade"
        );
        upgradeButton.Usable(charms.IsClassPerkReady(Key));
    }

    void OnArrowClicked(int step)
    {
        SoundManager.Tick();
        // Keeps the shown level between the player's own and the highest: at level 3 of 5,
        // arrowsClicked stays within 0 and 2. The tick sounds even when the step is turned down.
        if (arrowsClicked + step < 0 || ShownLevel + step > Most(Key))
            return;
        arrowsClicked += step;
        Core.PunchMeSoft(levelLabel);
        Refresh();
    }

    void OnUpgradeClicked()
    {
        // Tests readiness itself, whatever the button looks like, and tells a perk at its highest
        // level from one that lacks charm levels.
        if (!UserData.MyCharmsData.IsClassPerkReady(Key))
        {
            var isMaxed = UserData.MyCharmsData.GetClassPerkLevel(Key) >= Most(Key);
            Core.Refuse(LanguageManager.Get(isMaxed ? "heroes_levelmaxed" : "not_ready"));
            return;
        }
        Kit.Claim(() => Cauldron.UpgradeClassPerk(Key), points.Tiles);
        // Must come before Refresh, since ShownLevel adds it to the new level. With two steps
        // still ahead, going from 3 to 4 would show 6, which may even lie beyond the highest
        // level.
        arrowsClicked = 0;
        SoundManager.PlayPitchedSfx(SFX.HeroLevelButton, -1, 0.85f);
        FXManager.Instance?.ShowFX(FXtype.n_SparklesBig, icon.Node.WorldPosition);
        Core.PunchMe(icon, 0.5f, 0.2f);
        Core.GlowMe(icon);
        Refresh();
    }
}
