/*
 * Lets the player tick factions and hands the choice on as a sum of flags. Opening redraws the
 * cells from the stored value, so ticks from a cancelled visit are gone. A tapped cell changes
 * only its own state and has the chooser judge the new sum; nothing is stored before
 * OnConfirmClicked accepts it. Cancel and an accepted confirm both end in LaunchMe(false), which
 * gives control back to the summoning panel.
 */
namespace Game.Summon;

/// <summary>The player chooses the factions that orbs may summon.</summary>
public sealed partial class UI_RecruitPopup_OrbSelect : Component, IBack
{
    /// <summary>Taps are ignored: true while the panel is closed.</summary>
    bool clicked = true;

    public bool IsOn => !clicked;

    /// <summary>What is stored; 0 there means all.</summary>
    public static int factionConfig => UI_RecruitPopup_FactionWidget.factionConfig;

    /// <summary>
    /// Adding works like combining bits because each cell brings a different flag or 0. With the
    /// values of FactionFlags, Red and Blue give 1 + 8 = 9.
    /// </summary>
    int localFactionConfig => factionWidgets.Sum(static widget => widget.FlagSaveValue);
    public bool IsSelectionLegal => OrbFactions.IsLegal(localFactionConfig);

    protected override void Start()
    {
        for (var i = 0; i < factionWidgets.Length; i++)
            factionWidgets[i].Init((ColorType)i);
        // Keeps confirm unusable until the first opening, when RefreshSelection judges the ticks.
        RefreshConfirmAlpha(true);
        fader.Node.Y = -500;
        fader.Alpha = 0;
    }

    public void LaunchMe(bool on)
    {
        // Set before the animation, so a second tap during the fade cannot close the panel twice.
        clicked = !on;
        Tweens.Kill(fader);
        Tweens.Kill(fader.Node);
        if (on)
        {
            UI_RecruitPopup_Navi.CheckForServerAttempts(false);
            SoundManager.Click(true);
            RefreshSelection();
            // Hiding leaves the panel at -300, so the start of the slide is set anew.
            fader.Node.Y = -500;
            fader.AlphaTo(1, 0.1f);
            fader.Node.MoveYTo(0, 0.2f).Ease(Ease.OutQuart);
            Core.BunchSlideX(factionWidgets, -1, 50, reverse: true);
            return;
        }
        SoundManager.Click(false);
        SoundManager.FastShoosh(false);
        fader.AlphaTo(0, 0.2f);
        fader.Node.MoveYTo(-300, 0.2f).Ease(Ease.InQuart);
        _navi.ReturnFromOverlayPopup();
    }

    void IBack.BackClicked() => OnCancelClicked();

    public void OnCancelClicked()
    {
        if (clicked)
            return;
        LaunchMe(false);
    }

    public void OnConfirmClicked()
    {
        if (clicked)
            return;
        var selection = localFactionConfig;
        if (!OrbFactions.IsLegal(selection))
        {
            Core.Refuse(asterixNode.Text);
            Core.ShakeMe(confirmButton, 10, 0.4f);
            return;
        }
        // With an orb summon still queued the choice may not change under it; the panel stays
        // open.
        if (PlayFabController.IsQueued(PlayFabCalls.SUMMON_ORBS))
        {
            BufferManager.RefuseForLag();
            return;
        }
        // An empty store reads as 63, so confirming all six factions there counts as unchanged and
        // keeps the rolls.
        if (selection != factionConfig)
        {
            // The queue was drawn for the old choice. The next summon brings a new one.
            MivvoRolls.ClearRolls(MivvoRolls.RecruitOrbs);
            UI_RecruitPopup_Navi.IsOrbRollReload = true;
            Summons.ChooseOrbFactions(selection);
        }
        _navi.RefreshFactionTicks();
        LaunchMe(false);
    }

    public void RefreshConfirmAlpha(bool forceOff)
    {
        var legal = IsSelectionLegal;
        confirmButton.Usable(!forceOff && legal);
        asterixNode.Node.Active = !legal;
        // Set even while the hint is hidden, because OnConfirmClicked shows this text when it
        // refuses.
        asterixNode.Text = LanguageManager.Get(localFactionConfig == 0 ? "feedback_no_factions" : "feedback_illegal_factions");
    }

    public void RefreshSelection()
    {
        foreach (var widget in factionWidgets)
            widget.Refresh();
        RefreshConfirmAlpha(false);
    }
}

/// <summary>One faction with its tick.</summary>
public sealed partial class UI_RecruitPopup_FactionWidget : Component
{
    [Flags]
    public enum FactionFlags
    {
        None = 0,
        Red = 1,
        Green = 2,
        Yellow = 4,
        Blue = 8,
        Purple = 16,
        White = 32,
        /// <summary>
        /// Sums of the flags above: 16 + 32 = 48, and all six together 63.
        /// </summary>
        PurpleAndWhiteOnly = 48,
        All = 63,
    }

    ColorType type;
    bool isOn;

    public static int factionConfig =>
        Statistics.GetValue(MivvoStats.OrbSelection) is var stored and not 0 ? stored : (int)FactionFlags.All;

    public static bool IsFactionOn(ColorType faction) => OrbFactions.Holds(factionConfig, faction);

    public static string PictureOf(ColorType faction) => $"hero_class_{faction.ToString().ToLowerInvariant()}_badge";

    public int FlagSaveValue => isOn ? OrbFactions.FlagOf(type) : 0;

    public void Init(ColorType faction)
    {
        type = faction;
        Node.Name = faction.ToString();
        factionIcon.Show(Kit.Atlas, PictureOf(faction), 92);
        Draw(IsFactionOn(faction));
    }

    public void Toggle(bool on)
    {
        var changes = on != isOn;
        Draw(on);
        // The state is drawn in any case, but effects and the new check are only for a real
        // change.
        if (!changes)
            return;
        Core.PunchMeSoft(bg);
        Core.GlowMe(bg);
        Core.GlowMe(on ? checkmark : nope);
        orbPopup.RefreshConfirmAlpha(false);
    }

    void Draw(bool on)
    {
        isOn = on;
        checkmark.Node.Active = on;
        nope.Node.Active = !on;
        factionIcon.Alpha = on ? 1 : 0.5f;
        // Brings a punch or glow still running on the card to its end before the picture changes.
        Tweens.Complete(bg);
        bg.Name = on ? "card_on" : "card_night";
    }

    public void Refresh()
    {
        // Returns to the stored choice without the effects of Toggle.
        if (isOn != IsFactionOn(type))
            Draw(IsFactionOn(type));
    }

    internal void OnWidgetClicked()
    {
        SoundManager.Tick();
        Toggle(!isOn);
    }
}
