namespace Game.Heroes;

/// <summary>
/// On the static method that gets the card which the player taps while this screen is open. In a state without one, cards
/// only show.
/// </summary>
public sealed class TappedCardAttribute(ScreenState state) : AnnouncementAttribute
{
    public ScreenState State { get; } = state;
}

/// <summary>
/// A fighter's card: the small framed portrait of every list. Parts are optional, except the portrait and its ground; what a
/// layout lacks is skipped. Cards are used again for other fighters, so <see cref="SetupHeroWidget"/> resets all that it shows.
/// </summary>
public sealed partial class HeroWidget : Component, ICard
{
    /// <summary>How far from the middle of the screen a card may lie and still be drawn; half the screen is 1.</summary>
    public const float PERF_TOL = 1.2f;

    static readonly Lazy<Dictionary<ScreenState, Action<HeroWidget>>> taps = new(() =>
        Announced.Find<TappedCardAttribute, Action<HeroWidget>>().ToDictionary(found => found.Mark.State, found => found.Call)
    );

    // ---------- parts, set in the layout ----------

    public UI_MiniHardBoost? MiniHardBoost;
    public Widget? PerformanceFader;

    /// <summary>Also says that the fighter can be levelled up.</summary>
    public Sprite? CheckmarkNode;
    public Sprite? RankSpriteTop,
        AscTop;
    public Sprite? CapArrow;
    public Sprite? CharmWheel;
    public Sprite? RankSprite;
    public Sprite? purpleNoti;
    public Widget? Noti;
    public Sprite? Highlight;
    public Sprite? gmPulser,
        gmGlow;
    public Label? LevelLabel;
    public Sprite? HeroTypeSprite,
        ClassSprite;
    public required Sprite ProfileSprite;
    public Sprite? CardBorder;
    public required Sprite CardBg;
    public required Widget Fader;
    public Sprite? Glow;

    // ---------- how this layout wants them ----------

    /// <summary>Small cards have a frame for each rank and no effects.</summary>
    public bool isMicro;

    public bool showCharmWheel;
    public bool isClickable = true;

    public Button? Collider { get; private set; }
    public HeroData? data { get; internal set; }
    object? ICard.Shown => data?.InstanceID;

    [Own]
    bool isGmGlowSetup;
    bool _pOn = true,
        autoLevelUp;
    Colour? labelColor;

    [Own]
    HeroWidgetSupport? _s;

    /// <summary>The hero's place in the team; -1 for none.</summary>
    public int MySlot => data?.TeamIndex ?? -1;

    /// <summary>Labels that only some screens have.</summary>
    public HeroWidgetSupport? Support => _s ??= Get<HeroWidgetSupport>();

    protected override void Awake()
    {
        // The inventory shows cards among items that answer by themselves.
        if (isClickable && StateManager.ScreenState != ScreenState.Inventory)
        {
            PopupHelper.RegisterButton(this, Clicked);
            Collider = Get<Button>();
        }
        gmPulser?.Alpha = 0;
        gmPulser?.AlphaTo(1, 2).Ease(Ease.OutQuart).Loop(yoyo: true);
        Core.SetActive(gmPulser, false);
        Core.SetActive(purpleNoti, false);
        labelColor ??= LevelLabel?.Colour;
    }

    /// <summary>Draws a hero and gives it this place in the team; -1 where it is only shown.</summary>
    public void SetupHeroWidget(HeroData? data, int slot)
    {
        this.data = data;
        if (data is null)
            return;
        var progress = data.Progress;
        data.TeamIndex = slot;

        ProfileSprite.Atlas = "Cards";
        var portrait = "portrait_full_" + data.Prefix;
        var inColours = portrait + data.Faction; // bosses have one for each faction
        Show(ProfileSprite, data.HasFactionAtlas && Pictures.Find("Cards", inColours) is not null ? inColours : portrait);

        CardBg.Name = "profile_bg_" + Word(HeroData.GetRankColorType(data.RankCappedGM & ~1));
        Core.ResetMeWhite(CardBg);
        if (data.IsAscended)
            Pulse(CardBg, AscColor1, AscColor2);
        else if (data.IsGrandMaster)
            Pulse(CardBg, GmColor1, GmColor2);

        RefreshBorder(-1);
        Core.ResetMeWhite(RankSprite);
        Show(RankSprite, "hero_rank_" + data.RankCappedGMPlus);
        ShowNumbers(data);
        if (LevelLabel is not null)
            LevelLabel.Text = progress.Level < 1 ? "" : Write(progress.Level, data);
        Show(HeroTypeSprite, "hero_class_circle_" + Word(data.Faction));
        Core.SetActive(ClassSprite, true);
        ClassSprite?.Show(Kit.Atlas, "class_" + data.Class.ToString().ToLowerInvariant(), 28);

        if (Glow is not null)
        {
            Core.SetActive(Glow, progress.RankIndex > (int)RankType.SuperPlus);
            if (Glow.Node.Active)
                ShowBorderGlow(lowAlpha: true, pulse: false);
        }
        ShowYellowArrow(data.IsMaxLevelBoostReady);
        CheckGmRank();
        CheckCharmWheel(data);
        ShowMiniHardBoost(false);

        Core.MivvoResetScale(this);
        Core.SetActive(this, true);
    }

    /// <summary>One number at the side: that of the ascension, or that of the ranks above Grand Master.</summary>
    void ShowNumbers(HeroData hero)
    {
        if (RankSpriteTop is null)
            return;
        var ascended = hero.IsAscended && AscTop is not null;
        Core.SetActive(AscTop, ascended);
        if (ascended)
            Show(AscTop, "asc_plus_number_" + hero.Progress.Ascension);
        Core.SetActive(RankSpriteTop, !ascended && hero.GrandMasterIndex is not null);
        if (RankSpriteTop.Node.Active)
            Show(RankSpriteTop, "gm_plus_number_" + hero.GrandMasterIndex);
    }

    static string Write(int level, HeroData hero) => (hero.IsAscended && level > HeroLevels.UpgradeLevels[^1] ? "[FFF191]" : "") + level;

    public void UpdateLevel()
    {
        if (autoLevelUp || data is null)
            return;
        LevelLabel?.Text = data.Progress.Level.ToString();
        Show(RankSprite, "hero_rank_" + data.RankCappedGMPlus);
    }

    /// <summary>Shows the level at which the hero fights; in green when it is higher than the hero's own.</summary>
    /// <param name="lift">The common level of a mode that lifts all heroes.</param>
    public void ToggleAutoLevelUp(int? lift)
    {
        var level = data?.GetAutoLevel(lift) ?? 0;
        autoLevelUp = level > data?.Progress.Level;
        if (LevelLabel is null || data is null)
            return;
        LevelLabel.Colour = autoLevelUp ? Token.Good : Colour.White;
        LevelLabel.Text = autoLevelUp ? level.ToString() : Write(level, data);
    }

    public void HideLevel() => Core.SetActive(LevelLabel, false);

    /// <param name="rank">Below 0: that of the hero.</param>
    public void RefreshBorder(int rank)
    {
        if (CardBorder is null || data is null)
            return;
        var shown = Math.Min(rank < 0 ? data.Progress.RankIndex : rank, (int)RankType.GrandMaster);
        if (!isMicro)
            shown &= ~1; // large cards have one frame for two ranks
        CardBorder.Name = $"hero_profile{(isMicro ? 3 : 2)}_frame_{(data.IsAscended ? "ascended" : shown)}";
    }

    // ---------- for the screens that hold it ----------

    public void ShowCheckmark(bool on)
    {
        Core.SetActive(CheckmarkNode, on);
        Core.ResetMeWhite(ProfileSprite);
        if (on)
            Core.GlowMe(CheckmarkNode, 0.3f, 3);
    }

    public void ShowNoti(bool state) => Core.SetActive(Noti, state);

    public void ToggleHighlight(bool on) => Core.SetActive(Highlight, on);

    /// <summary>A charm of the hero waits for its next step.</summary>
    public void ToggleCharmNoti(bool on)
    {
        Core.SetActive(purpleNoti, on);
        if (on)
            Core.BlinkMe(purpleNoti, 0.35f, 1.6f);
        else
            Core.ResetMeWhite(purpleNoti);
    }

    public void ToggleLevelUpNoti(bool on)
    {
        if (on)
            Core.BlinkMe(CheckmarkNode, 0.35f, 3);
        else
            Core.ResetMeWhite(CheckmarkNode);
        Core.SetActive(CheckmarkNode, on);
    }

    /// <summary>Marks a hero whose next level the player could not afford before, and now can.</summary>
    public void ShowLevelUpCheckNoti()
    {
        Core.SetActive(Glow, true);
        Glow?.Alpha = 0.5f;
        data?.RemoveMyCheckNotiSave();
    }

    public void CheckClearMyNoti()
    {
        if (Glow?.Node.Active == true)
            Core.SetActive(Glow, false);
    }

    public void Reset()
    {
        Core.SetActive(purpleNoti, false);
        LevelLabel?.Colour = Colour.White;
        data = null;
    }

    public void ShowSummonNames() => Support!.ShowNames(data!);

    public void ShowSewerBonus(int bonus)
    {
        if (Node.Find("sewer bonus")?.Get<Badge>() is not { } badge)
            Fader.Holding(badge = Kit.Badge("", "leaf").Named("sewer bonus").At(0, -18));
        badge.Show(bonus > 0 ? $"+{bonus}%" : "");
    }

    public void ChangeBonusText(string text) => Support?.UpdateBonusLabels(text);

    /// <summary>An ingredient of a promotion. Where any hero of the rank will do, the card shows nobody in particular.</summary>
    public void ShowRecipeMaskedHero(HeroData.Recipe recipe, bool state, bool isRecipe2)
    {
        var (name, rank) = isRecipe2 ? (recipe.Name2, recipe.Rank2) : (recipe.Name, recipe.Rank);
        var masked = state && name == HeroName.None;
        Core.SetActive(ClassSprite, !masked);
        if (masked)
        {
            ProfileSprite.Atlas = Kit.Atlas;
            Show(ProfileSprite, "blanka_clay");
        }
        ProfileSprite.Colour = masked ? Colour.Grey(0.5f) : Colour.White;
        Show(RankSprite, "hero_rank_" + (int)rank);
        Core.SetActive(gmPulser, false);
        RefreshBorder((int)rank);
        if (!state)
            return;
        LevelLabel?.Text = "";
        data = null;
    }

    // ---------- touch ----------

    /// <summary>What a tap means is up to the screen that is open.</summary>
    public void Clicked()
    {
        if (isClickable && taps.Value.TryGetValue(StateManager.ScreenState, out var tapped))
            tapped(this);
    }

    public void OpenHeroDetails() => StateManager.GoTo(ScreenState.HeroDetails, data);

    /// <summary>Long lists ask this of their cards while they scroll.</summary>
    public void CheckOnScreenVisibility()
    {
        if (PerformanceFader is null)
            return;
        var visible = Math.Abs(Node.WorldPosition.Y) < PERF_TOL;
        if (visible == _pOn)
            return;
        _pOn = visible;
        PerformanceFader.Alpha = visible ? 1 : 0;
    }

    static string Word(ColorType colour) => colour.ToString().ToLowerInvariant();

    static void Show(Sprite? sprite, string name)
    {
        if (sprite is null)
            return;
        sprite.Name = name;
        sprite.UsePictureSize();
    }
}
