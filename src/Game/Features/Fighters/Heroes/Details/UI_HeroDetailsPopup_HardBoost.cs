/*
 * Shows the hard-boost tiers of one hero's main stats as a column of small badges. Build makes one
 * widget per entry of MainStats; Init decides whether the column is visible and, if so, lets
 * UpdateVisuals read the hero's tiers and hand each widget its tier and index. A widget remembers
 * both, turns them into picture, tier name and boost text, and skips the redraw when neither has
 * changed. The same index addresses the widgets, the tiers, MainStats and BoostStats, so these
 * orders have to agree.
 */
using Game.Ascension;
using Game.HardBoost;
using static Rules.HardBoostRules;

namespace Game.Heroes;

/// <summary>How far the four main stats of a Grand Master are boosted.</summary>
public sealed class UI_HeroDetailsPopup_HardBoost : Component
{
    public required Widget _fader;
    public required Badge noti;
    public required UI_HeroDetailsPopup_HardBoostWidget[] widgets;

    internal static UI_HeroDetailsPopup_HardBoost Build(float step)
    {
        // Widget i hangs i steps below the first: with a step of 90 the third sits at -180.
        var slots = UI_HeroDetailsPopup.MainStats.Select((_, i) => UI_HeroDetailsPopup_HardBoostWidget.Build().At(0, -i * step)).ToArray();
        var fader = new Widget();
        var noti = Kit.Badge().At(30, 32).Off();
        return new Node("hard boosts", [.. slots.Select(slot => slot.Node), noti])
            .With(fader)
            .Add(
                new UI_HeroDetailsPopup_HardBoost
                {
                    _fader = fader,
                    widgets = slots,
                    noti = noti,
                }
            );
    }

    public void Init(HeroData hero)
    {
        // The alpha doubles as the flag tested below. While it is 0, UpdateVisuals is skipped and
        // the widgets keep the values of the hero shown before.
        _fader.Alpha =
            CatalogScreen.Instance is null && hero.Progress.IsGrandMaster && Statistics.Progress.HardMode.IsHardModeUnlocked ? 1 : 0;
        noti.Show(Statistics.Progress.HardMode.IsHardBoostNotiReady || MutagenLab.IsMilestoneReady ? "!" : "");
        if (_fader.Alpha > 0)
            UpdateVisuals(hero);
    }

    public void UpdateVisuals(HeroData hero)
    {
        var tiers = UserData.HardBoosts.GetHeroHardBoosts(hero.InstanceID);
        // A hero may have fewer tiers than there are widgets, or none; the rest get tier 0 and
        // show "--".
        for (var i = 0; i < widgets.Length; i++)
            widgets[i].Init(i < tiers.Length ? tiers[i] : 0, i);
    }

    /// <param name="swipe">The side from which the page was turned, if it was.</param>
    public void ShowIntro(bool? swipe)
    {
        // Three cases in one nullable flag: true slides with x 25 in reverse order, false with x
        // -25, and null, when no page was turned, punches the widgets instead.
        if (swipe is { } right)
            Core.BunchSlideX(widgets, x: right ? 25 : -25, reverse: right);
        else
            Core.BunchPunch(widgets, -1, 0.5f);
    }
}

/// <summary>One boosted stat. The screen of the hard boosts shows it too.</summary>
public sealed class UI_HeroDetailsPopup_HardBoostWidget : Component
{
    public static Colour BabyBlue => new(0.38f, 0.82f, 1);
    public static Colour Purple => new(0.62f, 0.36f, 1);

    public required UI_MiniHardBoost miniHardBoost;
    public required Sprite boostSprite;
    public required Label percentageLabel;
    public Label? titleLabel;
    public bool isClickable = true;

    /// <summary>
    /// Until the first Init these are -1 and null, so that call gets past the early return even
    /// with tier 0 and slot 0.
    /// </summary>
    int tier = -1;
    int? slot;

    internal static UI_HeroDetailsPopup_HardBoostWidget Build()
    {
        var widget = new UI_HeroDetailsPopup_HardBoostWidget
        {
            boostSprite = Kit.Icon(Kit.Atlas, "hm_slot_N", 64).Named("slot"),
            miniHardBoost = Kit.HardBoostBadge().At(0, 2),
            percentageLabel = Kit.Loud("", Token.Caption, 90).At(0, -40),
        };
        return new Node("hard boost", widget.boostSprite, widget.miniHardBoost, widget.percentageLabel)
            .With(new TouchArea { Size = new(84, 84) })
            .Add(widget);
    }

    protected override void Start()
    {
        // Read once, at the start: whoever wants a widget that ignores taps has to clear
        // isClickable before then.
        if (isClickable)
            PopupHelper.RegisterButton(this, OnClicked);
    }

    static void OnClicked()
    {
        if (UI_HeroDetailsPopup.Instance is not { } details)
            return;
        SoundManager.Click(true);
        details.LaunchHardBoostScreen();
    }

    public void Init(int tier, int slot)
    {
        if (tier == this.tier && this.slot == slot)
            return;
        // The title and the slot are fixed by the first call. After Init(3, 1), a call of Init(5,
        // 2) shows tier 5 but still for slot 1.
        if (this.slot is null)
            titleLabel?.Text = MivvoHelper.GetEnumName(UI_HeroDetailsPopup.MainStats[slot], true);
        this.tier = tier;
        this.slot ??= slot;
        UpdateVisuals();
    }

    public void UpdateVisuals()
    {
        miniHardBoost.Init(tier, GetTierName(tier));
        percentageLabel.Text = GetStatStringValue();
        // The first letter of the tier's name picks the picture, so S_plus gives "hm_slot_S", as
        // any other tier starting with S does. Renaming an enum member can therefore break the
        // picture.
        boostSprite.Name = $"hm_slot_{((HardBoostsTiers)tier).ToString()[0]}";
        Core.GlowMe(boostSprite, 0.2f, 2);
    }

    /// <summary>Only a better tier is kept.</summary>
    public void OnRollRevealed(int rolledTier, int slot)
    {
        // Init stores the accepted tier, so the next roll is measured against it: after a 4,
        // another 4 or a 3 changes nothing, while a 5 is shown and marked as changed.
        if (rolledTier <= tier)
            return;
        Init(rolledTier, slot);
        UserData.TeamData.MarkHardBoostsChanged();
    }

    /// <summary>"B+" and the like; nothing for a stat without a boost.</summary>
    public static string GetTierName(int tier) =>
        tier is < 1 or > (int)HardBoostsTiers.S_plus ? "" : ((HardBoostsTiers)tier).ToString().Replace("_minus", "-").Replace("_plus", "+");

    /// <summary>
    /// Three tiers share each colour, from green at 1 to 3 up to red at 13 to 15. Tier 0 is a faint
    /// white, and a number outside the range is fully transparent.
    /// </summary>
    public static Colour GetColor(int tier) =>
        tier switch
        {
            0 => Colour.White.WithAlpha(0.2f),
            >= 1 and <= 3 => new(0, 1, 0),
            >= 4 and <= 6 => BabyBlue,
            >= 7 and <= 9 => Purple,
            >= 10 and <= 12 => new(1, 235 / 255f, 4 / 255f),
            >= 13 and <= 15 => new(1, 0, 0),
            _ => new(0, 0, 0, 0),
        };

    public string GetStatStringValue()
    {
        const string Nothing = "--";
        if (slot is not { } place || tier <= 0)
            return Nothing;
        var stat = BoostStats[place];
        // GetBoosts wants a tier for each stat, so this widget's tier is filled in for all of them
        // and the one entry needed is picked out.
        return FormatBoost(stat, GetBoosts(TuningDB.Table, [.. BoostStats.Select(_ => tier)])[stat]);
    }

    /// <summary>Speed grows by points, the others by a share.</summary>
    public static string FormatBoost(BattleStatType stat, float boost) =>
        stat == BattleStatType.Speed ? MathF.Round(100 * boost).ToString() : Core.ShowPercentage(boost, 1);

    public Sprite GetHitTarget() => boostSprite;
}
