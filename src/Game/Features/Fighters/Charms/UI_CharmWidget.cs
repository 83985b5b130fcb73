/*
 * Draws one hero's charm in one of two modes, fixed in Build: a small slot that can be tapped, or
 * a larger picture that only shows. Build makes the parts once, and Init then switches them on and
 * off to show either the talisman or the empty slot, so it can run again for another hero or
 * level. Init also keeps the hero for OnSlotClicked, which either refuses with a reason or opens
 * the charm screen through the hero details popup. HighlightMe animates what Init has drawn and
 * changes no state of its own.
 */
using Game.Ascension;
using Game.Heroes;

namespace Game.Charms;

/// <summary>A hero's charm: the talisman of its level with the hero's sign, or the empty place for one.</summary>
public sealed class UI_CharmWidget : Component
{
    Sprite charm = null!,
        icon = null!,
        slot = null!,
        slotSign = null!,
        noti = null!;
    Label levelLabel = null!;
    HeroData? hero;
    bool isSlot;

    /// <param name="isSlot">It can be tapped and may be empty; otherwise it only shows.</param>
    internal static UI_CharmWidget Build(bool isSlot)
    {
        var s = new UI_CharmWidget { isSlot = isSlot };
        s.charm = Kit.Part("charm_talisman_0").Named("charm");
        s.icon = Kit.Icon(Kit.Atlas, "talisman_icon_default", 40).Named("sign").At(0, isSlot ? 2 : 8);
        s.slot = Kit.Plate("slot", 77, 77).Named("slot").Holding(s.slotSign = Kit.Icon(Kit.Atlas, "plus", 32));
        s.noti = Kit.Icon(Kit.Atlas, "notification_upgrade", 36).Named("ready").At(34, 34).Off();
        s.levelLabel = Kit.Loud("", Token.Caption, 90).At(0, -26);
        var node = new Node("charm", s.slot, s.charm, s.icon, s.levelLabel, s.noti).With(new TouchArea { Size = new(Token.Touch + 12) });
        if (isSlot)
            node.Add(new Button(s.OnSlotClicked));
        return node.Add(s);
    }

    /// <param name="forceLevel">For a look at other levels.</param>
    public void Init(HeroData shown, int? forceLevel = null)
    {
        // Stored before the early returns, because a tap on a locked slot still needs the hero to
        // work out which refusal to show.
        hero = shown;
        var level = forceLevel ?? shown.CharmLevel;
        var isReady = shown.IsCharmReadyToUpgrade;
        if (isSlot && !(shown.Progress.IsGrandMaster && UserData.CharmsData.IsUnlocked))
        {
            ShowEmptySlot(true);
            return;
        }
        noti.Node.Active = isSlot && isReady;
        var isNews = isReady && UserData.MyCharmsData.GetNewlyNotifiableHeroes().Contains(shown);
        // Picture and blinking are set on both paths, since an earlier Init may have left the
        // arrow blinking for another hero.
        noti.Name = isNews ? "notification_purple_arrow" : "notification_upgrade";
        if (isNews)
            Core.BlinkMe(noti, 0.35f, 1.6f);
        else
            Core.ResetMeWhite(noti);
        // Comes after the arrow is set, and ShowEmptySlot(false) leaves the arrow alone, so an
        // empty slot whose charm is ready still shows it. A forceLevel of 0 also ends here,
        // whatever level the hero has.
        if (isSlot && level < 1)
        {
            ShowEmptySlot(false);
            return;
        }
        slot.Node.Active = false;
        charm.Node.Active = icon.Node.Active = true;
        charm.Show(Kit.Atlas, $"charm_talisman_{(isSlot ? "small_" : "")}{UserData.CharmsData.GetSpriteTier(level)}", isSlot ? 84 : 0);
        icon.Show(
            Kit.Atlas,
            Pictures.Exists(Kit.Atlas, "talisman_icon_" + shown.Prefix) ? "talisman_icon_" + shown.Prefix : "talisman_icon_default",
            isSlot ? 28 : 116
        );
        levelLabel.Text = level < 1 || !isSlot ? "" : MivvoHelper.FormatLevel(level);
    }

    public void ShowEmptySlot(bool isLocked)
    {
        charm.Node.Active = icon.Node.Active = false;
        slot.Node.Active = true;
        slotSign.Show(Kit.Atlas, isLocked ? "padlock" : "plus", 32);
        levelLabel.Text = "";
        if (isLocked)
            noti.Node.Active = false;
    }

    public void HighlightMe(bool shakeAndBake)
    {
        if (shakeAndBake)
            Core.ShakeMe(this, 10, 0.7f);
        Core.GlowMe(charm, 0.35f, 3);
        Core.PunchMeSoft(charm);
        Core.PunchMe(icon, 0.5f, 0.2f);
    }

    void OnSlotClicked()
    {
        if (hero is null || CatalogScreen.Instance is not null)
            return;
        // The feature's own lock is tested before the hero's rank, so a player who lacks both
        // reads only about the level to reach.
        var refusal =
            !UserData.CharmsData.IsUnlocked ? LanguageManager.Get("unlocks_at_level", UserData.CharmsData.UnlockXpLevel)
            : !hero.Progress.IsGrandMaster ? LanguageManager.Get("must_be_grandmaster")
            : null;
        if (refusal is not null)
        {
            Core.Refuse(refusal);
            return;
        }
        SoundManager.Click(true);
        UI_HeroDetailsPopup.Instance?.LaunchCharmScreen(hero);
    }
}
