namespace Game.Summon;

/// <summary>A featured fighter of the week: its odds rise with each summon that misses it. The backend does it; this shows how far it is.</summary>
public sealed partial class UI_RecruitPopup_HeroLaunchWidget : Component
{
    public const float Step = 132;

    int heroIndex;
    bool isStale;

    /// <summary>Its details are open.</summary>
    internal bool IsOn { get; private set; }

    static IReadOnlyDictionary<HeroName, int> records => UserData.ScrollRecords.Records;

    protected override void Awake()
    {
        tooltipFader.Alpha = 0;
        Listen(UserData.ScrollRecords.Counted, () => isStale = true);
    }

    /// <summary>The bar waits for the end of the show: falling back to nothing, it would tell who is coming.</summary>
    protected override void Update()
    {
        if (isStale && !UI_RecruitPopup.IsSummoningNow)
            RefreshVisuals();
    }

    public void Init(int heroIndex)
    {
        this.heroIndex = heroIndex;
        Setup();
    }

    public void Setup()
    {
        var hero = new HeroData(heroIndex, 1, (int)RankType.Elite, 0);
        heroWidget.SetupHeroWidget(hero, -1);
        icon.Show("Cards", "portrait_mini_" + hero.Prefix, 92);
        heroNameLabels[0].Text = hero.DisplayName;
        heroNameLabels[0].Colour = ColorList.GetWashedColor(hero.Faction);
        var steps = Steps(hero._raw);
        for (var i = 0; i < requirementLabels.Length; i++)
        {
            requirementLabels[i].Text = IntX.GuccifyMe(steps[Math.Min(i, steps.Length - 1)]);
            multiplierLabels[i].Text = SummonRules.OddsBoostAt(TuningDB.Table, i) + "x";
        }
        RefreshVisuals();
        SetupClock();
    }

    static int[] Steps(HeroDataRaw hero) => SummonRules.OddsBoostSteps(TuningDB.Table, hero.IsWhiteOrPurple);

    public void RefreshVisuals()
    {
        isStale = false;
        var current = records.GetValueOrDefault((HeroName)heroIndex);
        var steps = Steps(HeroDB.GetRawData(heroIndex)!);
        for (var i = 0; i < multiplierLabels.Length; i++)
        {
            var reached = i < steps.Length && current >= steps[i];
            multiplierLabels[i].Colour = reached ? Token.Good : Token.TextLight;
            multiplierLabels[i].FontSize = reached ? 32 : 28;
        }
        summonCountLabel.Text = IntX.GuccifyMe(current);
        barSprite.Set(GetShare(current, steps));
        ownBar.Set(GetShare(current, steps));
    }

    /// <summary>Each step owns an equal share of the bar, however far apart they are.</summary>
    internal static float GetShare(int current, IReadOnlyList<int> steps)
    {
        var reached = steps.Count(step => current >= step);
        if (current <= 0 || reached == steps.Count)
            return current <= 0 ? 0 : 1;
        var before = reached == 0 ? 0 : steps[reached - 1];
        return (reached + (current - before) / (float)(steps[reached] - before)) / steps.Count;
    }

    public void SetupClock()
    {
        var ends = HeroDB.IsLaunchHeroWeek && RefreshTimer.IsSecondLastWeekDay;
        clockLabels[0].Node.Active = ends;
        if (ends)
            RefreshTimer.AddLabelsToTimer(clockLabels, RefreshTimer.TimerType.Weekly);
    }

    internal void OnIconClicked()
    {
        if (IsOn)
            return;
        IsOn = true;
        // The details lie over the whole screen, wherever the small face hangs.
        if (Node.GetAbove<UI_RecruitPopup>() is { } screen)
            details.SetParent(screen.Node);
        tooltipFader.Alpha = 1;
        SoundManager.Tick();
        Core.ShakeMe(box, 5, 0.7f);
        heroWidget.HighlightMe(0.2f);
        RefreshVisuals();
    }

    internal void OnBgClicked()
    {
        if (!IsOn)
            return;
        IsOn = false;
        tooltipFader.Alpha = 0;
        SoundManager.Click(false);
    }
}
