/*
 * Draws a fighter's skills as clickable widgets, lets the player browse the levels of the chosen
 * one, and flies up a copy when a skill improves. Init stores the hero, the skill and its real
 * level and must run before a refresh or a click. A click makes the widget the static
 * SelectedWidget, and the shared arrows pass their clicks to whichever widget that is. Browsing
 * changes selectedLevel but not skillLevel, and losing the selection brings the two together
 * again.
 */
using System.Text.RegularExpressions;

namespace Game.Heroes;

/// <summary>One skill of a fighter: its picture and level, and, while it is chosen, what it does at any of its levels.</summary>
public partial class UI_SkillWidget : Component
{
    /// <summary>
    /// One selection for all skill widgets. Assigning it changes no frame or arrow, so callers also
    /// call ToggleSelection on the widgets concerned.
    /// </summary>
    static Ref<UI_SkillWidget> selected;

    public Sprite BorderSprite = null!,
        SkillSprite = null!,
        SelectArrow = null!,
        Icon = null!;
    public Label LevelLabel = null!;

    /// <summary>Shared by the skills of a screen; they describe the selected one.</summary>
    public Label? TitleLabel,
        DescLabel;
    public Widget? TextFader;
    public ScrollView? textPanel;
    public UI_SkillWidgetArrows? arrowsWidget;

    /// <summary>
    /// skillLevel is what the fighter has, selectedLevel what is being looked at, and _max the
    /// highest that can be reached. Levels count from 1, with 0 for a locked skill.
    /// </summary>
    int skillIndex,
        skillLevel,
        selectedLevel,
        _max;
    HeroData? _hd;
    Colour? lvlColor;

    public static UI_SkillWidget? SelectedWidget
    {
        get => selected.Value;
        set => selected = value;
    }

    string LocKey => $"sk_{_hd!.Prefix}_{skillIndex}";

    internal static T Build<T>(T widget)
        where T : UI_SkillWidget
    {
        widget.BorderSprite = Kit.Plate("chatFrame_2", 108, 108).Named("skill");
        widget.SkillSprite = Kit.Part("skill_locked_bg").At(0, 3);
        widget.Icon = Kit.Part("lock_mini").At(0, 3);
        widget.LevelLabel = Kit.Loud("", Token.Caption, 104).At(0, -38);
        widget.SelectArrow = Kit.Part("angle_right_amber").Fit(30, 30).At(64, 0).Named("chosen").Off();
        widget.BorderSprite.Holding(widget.SkillSprite, widget.Icon, widget.LevelLabel, widget.SelectArrow);
        widget.BorderSprite.Node.Add(new Button(widget.OnWidgetClicked));
        return widget.BorderSprite.Node.Add(widget);
    }

    /// <param name="skillIndex">0 is the active skill, the others are passive.</param>
    /// <param name="skillLevel">0 while it is locked.</param>
    public void Init(HeroData hero, int skillIndex, int skillLevel)
    {
        // Taken once, at the first Init, because RefreshSkillAvatar paints the label white while
        // locked and the designed colour would be lost.
        lvlColor ??= LevelLabel.Colour;
        (_hd, this.skillIndex, this.skillLevel, selectedLevel) = (hero, skillIndex, skillLevel, skillLevel);
        var cap = hero.MaxedOutLevelCap;
        // Counts the unlock levels within the hero's cap: with unlocks at 1, 10, 20 and 30 and a
        // cap of 25, the result is 3.
        _max = SkillDataRaw.SkillLevels[skillIndex].Count(level => level <= cap);
        RefreshSkillAvatar();
        ToggleSelection(false);
    }

    public void RefreshSkillAvatar()
    {
        Core.SetActive(this, true);
        // A level above the fighter's own looks locked too: with skillLevel 2, viewing 3 shows the
        // padlock and the hero level that unlocks it.
        var locked = selectedLevel > skillLevel || skillLevel == 0;
        SkillSprite.Name = locked ? "skill_locked_bg" : "skill_bg_" + _hd!.Faction;
        Tweens.Complete(Icon);
        Icon.Name = locked ? "lock_mini" : $"{_hd!.Prefix}_{skillIndex}";
        Icon.UsePictureSize();
        LevelLabel.Colour = locked ? Colour.White : lvlColor!.Value;
        // GetLevelUnlock counts from 0, so level 3 asks for index 2. Math.Max lets a locked skill
        // at 0 ask for index 0.
        LevelLabel.Text = locked
            ? $"[FF8D8D]{Kit.LevelText(SkillDataRaw.GetLevelUnlock(skillIndex, Math.Max(selectedLevel - 1, 0)))}[-]"
            : $"{selectedLevel}/{_max}";
        Core.GlowMe(BorderSprite, 0.3f, 3);
        Core.GlowMe(SkillSprite, 0.15f, 3);
        Core.GlowMe(Icon, 0.5f, 3);
        Core.PunchMeSoft(Icon);
        RefreshArrows();
    }

    public void ResetAvatar()
    {
        selectedLevel = skillLevel;
        RefreshSkillAvatar();
    }

    public void GlowMe()
    {
        Core.GlowMe(SkillSprite, 0.5f, 3);
        Core.GlowMe(Icon, 1, 3);
    }

    // ---------- choosing ----------

    public void OnWidgetClicked()
    {
        if (SelectedWidget == this)
            return;
        SoundManager.ButtonDown();
        SelectedWidget?.ToggleSelection(false);
        // Set between the two toggles: the old widget has to be reached before it is replaced, and
        // RefreshArrows ignores a widget that is not the selected one.
        SelectedWidget = this;
        ToggleSelection(true);
        RefreshSkillText();
        Core.FadeMeIn(TextFader, 0.6f, force: true);
    }

    public void ToggleSelection(bool on)
    {
        Core.ResetMeWhite(BorderSprite);
        BorderSprite.Name = on ? "chatFrame_3" : "chatFrame_2";
        Core.SetActive(SelectArrow, on);
        if (on)
        {
            RefreshArrows();
            BorderSprite.Colour = Colour.Grey(2.5f);
            BorderSprite.ColourTo(Colour.White, 0.85f).Ease(Ease.Linear).Loop(yoyo: true);
            Core.GlowMe(SelectArrow, 0.5f, 3);
            Core.PunchMeSoft(SelectArrow);
        }
        else if (selectedLevel != skillLevel)
            ResetAvatar(); // the next look begins at the present level
    }

    // ---------- browsing its levels ----------

    public void OnLeftClicked()
    {
        // Browsing stops at 1, so a locked skill that was moved to level 2 goes back to 1 and not
        // to 0.
        if (selectedLevel > 1)
            View(selectedLevel - 1);
    }

    /// <summary>A locked skill shows its first level already.</summary>
    public void OnRightClicked()
    {
        if (selectedLevel < _max)
            View(selectedLevel == 0 ? 2 : selectedLevel + 1);
    }

    void View(int level)
    {
        selectedLevel = level;
        RefreshSkillText();
        RefreshSkillAvatar();
    }

    public void RefreshArrows()
    {
        // The arrows are shared, so without this test a refresh of any other skill would set them
        // by the wrong levels.
        if (SelectedWidget == this)
            arrowsWidget?.RefreshArrows(selectedLevel > 1, selectedLevel < _max);
    }

    public void RefreshSkillText()
    {
        if (TitleLabel is null || DescLabel is null)
            return;
        // The level is added to the title only while another level than the fighter's own is
        // viewed, as in 3/5 for an owner of level 2.
        TitleLabel.Text =
            LanguageManager.Get(LocKey + "_title").ToUpperInvariant()
            + (selectedLevel != skillLevel ? $" {Math.Max(selectedLevel, 0)}/{_max}" : "");
        var kind =
            skillIndex == 0 ? LanguageManager.Get("fighter_skill_active") : $"{LanguageManager.Get("fighter_skill_passive")} #{skillIndex}";
        DescLabel.Text =
            $"{LanguageManager.Get("kit_fact", kind, "").In(Token.TextMuted)}{GetDescription(LocKey, selectedLevel).WithNumbersIn(Token.NumberOnPaper)}{GetNextLevel().In(Token.TextMuted)}";
        DescLabel.Height = 0; // no limit, so that the whole text is measured
        // A long text gets smaller letters before it has to be scrolled.
        var room = (textPanel?.Get<Panel>()?.Height ?? float.MaxValue) - Token.S12;
        // Tries 22 down to 18 and keeps the first size that fits. If none does, 18 stays and the
        // text scrolls. Without a panel the room is practically endless, so 22 is kept.
        for (var size = 22; size >= 18; size--)
        {
            (DescLabel.FontSize, DescLabel.LineStep) = (size, size + 4);
            if (TextMeasure.Size(DescLabel).Y <= room)
                break;
        }
        // The measured height must be in place before the panel is reset, so that it scrolls over
        // the real length of the text.
        DescLabel.Height = TextMeasure.Size(DescLabel).Y;
        textPanel?.Reset();
    }

    /// <summary>
    /// Empty while browsing, since the line speaks of the present level. The index from 0 makes
    /// skillLevel point at the following level: an owner of level 2 asks for index 2, which is
    /// level 3.
    /// </summary>
    string GetNextLevel()
    {
        if (selectedLevel != skillLevel)
            return "";
        if (skillLevel >= _max)
            return "\n" + LanguageManager.Get("fighter_skill_full");
        var level = Kit.LevelText(SkillDataRaw.GetLevelUnlock(skillIndex, skillLevel));
        return "\n" + LanguageManager.Get(skillLevel > 0 ? "fighter_skill_next_upgrade" : "fighter_skill_unlocks_at", level);
    }

    /// <summary>The text for one level out of a text for all: [10/20/30] gives 20 at the second one.</summary>
    /// <param name="lvIndex">From 1; 0 is read alike.</param>
    public static string GetDescription(string locKey, int lvIndex)
    {
        const int MostGroups = 20;
        var text = LanguageManager.Get(locKey);
        var level = Math.Max(lvIndex - 1, 0);
        // Each pass resolves the first group and its identical copies together, so copies count
        // once. The limit keeps an odd text from looping forever.
        for (var i = 0; i < MostGroups && text.IndexOf('[') is var from and >= 0; i++)
        {
            // A missing closing bracket gives -1, and a stray one before the group gives a smaller
            // index; both end in the error text.
            var to = text.IndexOf(']');
            if (to < from)
                return $"[ERROR:{locKey}({level})] INVALID TRANSLATION ({LanguageManager.Language})";
            var group = text[from..(to + 1)];
            var parts = group[1..^1].Split('/', '-');
            // A group with fewer values than the skill has levels repeats its last: [10/20] gives
            // 20 at level 3.
            text = text.Replace(group, parts[Math.Min(level, parts.Length - 1)]);
        }
        if (text.Contains('['))
            Core.LogWarning("'{0}' has more than {1} groups.", locKey, MostGroups);
        // Comes after the replacing, because the article depends on the number that was chosen.
        return WithArticles(text);
    }

    /// <summary>Fits the words before its numbers: "a 7%", but "an 8%".</summary>
    internal static string WithArticles(string text) =>
        LanguageManager.Language switch
        {
            LanguageManager.Locations.English => BeforeEight().Replace(text, "$1n "),
            LanguageManager.Locations.Italian => BeforeOtto()
                .Replace(text, static word => (word.Value == "il " ? "" : word.Value.Trim()) + "l'"),
            _ => text,
        };

    /// <summary>
    /// Finds "a" before 8, 11, 18 or any whole number that begins with 8, if a percent sign follows
    /// directly. The number is only looked at, not consumed, and the captured letter keeps its
    /// case: "A 80%" becomes "An 80%".
    /// </summary>
    [GeneratedRegex(@"\b([Aa]) (?=(8\d*|11|18)%)")]
    private static partial Regex BeforeEight();

    /// <summary>"Il 7%" and "del 7%", but "l'8%" and "dell'1%".</summary>
    [GeneratedRegex(@"\b(il|del|al|dal|nel|sul) (?=(8\d*|11?)%)")]
    private static partial Regex BeforeOtto();

    // ---------- growing ----------

    /// <summary>The skill has gained a level.</summary>
    public void RefreshLevelUp()
    {
        Init(_hd!, skillIndex, skillLevel + 1);
        GlowMe();
        // The selection is cleared first because OnWidgetClicked returns at once for the selected
        // widget. The improved skill ends up chosen, even if another one was before.
        SelectedWidget?.ToggleSelection(false);
        SelectedWidget = null;
        OnWidgetClicked();
    }
}

/// <summary>Browse the levels of whichever skill is chosen.</summary>
public sealed class UI_SkillWidgetArrows : Component
{
    ButtonHelper arrowRight = null!,
        arrowLeft = null!;

    internal static UI_SkillWidgetArrows Build()
    {
        var arrows = new UI_SkillWidgetArrows();
        return new Node(
            "levels",
            (arrows.arrowLeft = Kit.Key("angle_left", arrows.OnLeftClicked, size: 56)).Named("level before").At(-34, 0),
            (arrows.arrowRight = Kit.Key("angle_right", arrows.OnRightClicked, size: 56)).Named("level after").At(34, 0)
        ).Add(arrows);
    }

    /// <summary>
    /// With no skill chosen, the click still sounds and the key still moves, but no level changes.
    /// </summary>
    void OnLeftClicked()
    {
        SoundManager.TickTiny();
        UI_SkillWidget.SelectedWidget?.OnLeftClicked();
        Core.PunchMeSoft(arrowLeft);
    }

    void OnRightClicked()
    {
        SoundManager.TickTiny();
        UI_SkillWidget.SelectedWidget?.OnRightClicked();
        Core.PunchMeSoft(arrowRight);
    }

    public void RefreshArrows(bool left, bool right)
    {
        Core.SetActive(arrowLeft, left);
        Core.SetActive(arrowRight, right);
    }
}

/// <summary>Flies up when a level of the fighter improves the skill that it belongs to.</summary>
public sealed class UI_SkillWidget_LevelUp : UI_SkillWidget
{
    Widget fader = null!;
    Sprite glowBack = null!,
        glowFront = null!;
    /// <summary>
    /// The standing widget of the same skill. While it is null, ShowLevelUp only hides the flight.
    /// </summary>
    UI_SkillWidget? respectiveSkill;

    /// <summary>The card flies with its light.</summary>
    internal Node Flight { get; private set; } = null!;

    internal static UI_SkillWidget_LevelUp Build()
    {
        var widget = Build(new UI_SkillWidget_LevelUp());
        // The flying copy shares the look of a skill but must not become the selected one.
        widget.Node.Get<Button>()!.Enabled = false;
        widget.glowBack = Kit.Part("rays_gold").Sized(250, 250);
        widget.glowFront = Kit.Part("glow").Sized(220, 220);
        widget.glowFront.Additive = true;
        widget.Flight = new Node("better skill", widget.glowBack, widget.Node, widget.glowFront).With(widget.fader = new Widget()).Off();
        return widget;
    }

    public void RegisterRespectiveSkill(UI_SkillWidget skill) => respectiveSkill = skill;

    public void DisableSkill()
    {
        respectiveSkill = null;
        Reset();
    }

    public void Reset() => Flight.Active = false;

    /// <param name="hero">Just before it reaches the next level.</param>
    public void ShowLevelUp(int index, HeroData hero)
    {
        // Looks for the level about to be reached among the skill's unlock levels. With unlocks at
        // 1, 10 and 20, a hero at 9 finds index 1 and the copy shows level 2; a hero at 10 finds
        // -1 and nothing flies.
        var level = Array.IndexOf(SkillDataRaw.SkillLevels[index], hero.Progress.Level + 1);
        if (level < 0 || respectiveSkill is null)
        {
            Reset();
            return;
        }
        // Raises the standing widget by one from its own stored level, so call ShowLevelUp once
        // for each level gained.
        respectiveSkill.RefreshLevelUp();
        Flight.Active = true;
        Init(hero, index, level + 1);

        // Index 0 gives 1.3 seconds and index 3 gives 2.2.
        var d = 1 + (index + 1) * 0.3f; // the later ones stay longer
        // An earlier flight is brought to its end before Flight.Y is read. The new one starts 100
        // away from that resting place and returns to it, so repeated flights do not drift.
        Tweens.Complete(Flight);
        Flight.MoveYTo(Flight.Y - 100, d).From().Ease(AnimationList.NewChincane);
        Core.PunchMeSoft(glowBack);
        Core.FadeMeOut(glowFront, 0.1f * d, force: true)?.OnComplete(ShowFx);
        // Killed and not completed, so that the Reset waiting at the end of an earlier fade does
        // not hide the new flight.
        Tweens.Kill(fader);
        fader.Alpha = 1;
        fader.AlphaTo(0, d).Ease(Ease.InExpo).OnComplete(Reset);
        GlowMe();
    }

    /// <summary>
    /// Runs when the first short flash of the front glow has faded, and lights a second one of 0.32
    /// seconds along with the sparkles.
    /// </summary>
    void ShowFx()
    {
        if (FXManager.Instance is not { } effects)
            return;
        effects.ShowFX(FXtype.n_SparklesGreen, Flight.WorldPosition);
        effects.ShowFX(FXtype.n_SpecialPlin, Flight.WorldPosition);
        Core.PunchMeSoft(glowBack);
        Core.FadeMeOut(glowFront, 0.32f, force: true);
    }
}
