namespace Game.Battle;

// A skill: the wind-up that all share, and then the fighter's own way, which assets/tables/skill_ways.csv names.
public sealed partial class Hero
{
    const float SKILL_PRE_DELAY = 0.35f,
        OVERLAY_WAIT = 0.16f;

    /// <summary>The picture at which the wind-up ends and the blow begins.</summary>
    int strikeFrame;

    public IEnumerator PerformSkillCoroutine(AttackData attackData)
    {
        var way = SkillWay.Table.Find(this) ?? throw new InvalidOperationException("skill_ways.csv has no default line (hero None).");
        Prepare(attackData);
        if (way.Dark is { } dark)
            CinematicManager.OverlayColor = dark;
        SoundManager.PlayPitchedSfx(SFX.BattleSkillTrigger, -1, 0.2f);
        FXManager.Instance?.ShowFX(FXtype.SkillPreBurn, Node.WorldPosition);
        FXManager.Instance?.GlowIt(CenterMassPosition, 500, 0.5f, ColorList.GetHighlightColor(Faction, 0.9f), "Big_Glow_1");
        Flash(Colour.Grey(3), SKILL_PRE_DELAY);
        CinematicManager.Instance?.FadeSkillOverlay(true, CenterMassPosition, glowit: true);
        CinematicManager.DimBystanders(attackData);
        UpdateDepth(true);
        StartRoutine(Gather(way));
        yield return MivvoHelper.MivvoWait(SKILL_PRE_DELAY);
        if (IsGameOver)
            yield break;
        yield return way.Family switch
        {
            SkillFamily.Strike => Execute_GenericSkill(attackData, way),
            SkillFamily.Flurry => Execute_MultiHit(attackData, way),
            SkillFamily.Charge => Execute_ChargeSkill(attackData, way),
            SkillFamily.Teleport => Execute_TeleportSkill(attackData, way),
            _ => Execute_ProjectileSkill(attackData, way),
        };
        CinematicManager.Instance?.FadeSkillOverlay(false);
    }

    public ColorType Faction => HeroData.Exists(heroData) ? heroData.Faction : ColorType.White;

    /// <summary>Preloads the skill's pictures during the wind-up.</summary>
    void Prepare(AttackData attackData)
    {
        foreach (var moment in Enum.GetValues<SkillMoment>())
            SkillCue.Find(this, moment)?.Prepare();
        if (ProjectileLook.Table.Find(this) is { Sheet.Length: > 0 } look)
            Pictures.Prepare(Pictures.StartingWith("Effects", look.SheetOf(this)));
        foreach (var entry in attackData.TargetsData.Concat(attackData.EndOfAttackTargets))
        foreach (var tag in entry.Tags)
            if (tag.StatType is ControlType effect && BattleManager.GetHeroByBattleSlot(entry.BattleIndex) is { } bearer)
                StatusLook.Prepare(effect, bearer.GetHeroName());
    }

    /// <summary>Whether the condition of a table line holds now.</summary>
    public bool IsIn(SkillCase situation) =>
        situation switch
        {
            SkillCase.InFront => IsFrontRow,
            SkillCase.Scorpioned => BattleStats.Statuses.Has(ControlType.ScorpionStance),
            SkillCase.LastEnemy => BattleManager.GetHeadCount(!BattleStats.IsEnemy) == 1,
            SkillCase.CyberMode => BattleStats.Statuses.Has(ControlType.CyberMode),
            SkillCase.Carnivore => BattleStats.Statuses.Has(ControlType.Carnivore),
            SkillCase.Fantasy => BattleManager.IsFantasy && BattleStats.IsEnemy,
            _ => true,
        };

    // ---------- poses ----------

    public float GetAttackFps(bool isSkill) => isSkill && SkillWay.Table.Find(this) is { } way ? way.Fps : ATK_FPS;

    /// <summary>
    /// A skill's pictures begin with its wind-up. They play while the fighter gathers strength, and rest at the one from which the blow
    /// takes as long as the table says.
    /// </summary>
    IEnumerator Gather(SkillWay way)
    {
        ClearIdle();
        status = Status.Attack;
        strikeFrame = Math.Max(GetHitFrame(true) - (int)MathF.Round(way.Delay * way.Fps), 0);
        Play(GetAttackPrefix(HasCustomSkill), strikeFrame / SKILL_PRE_DELAY + 1, loop: false);
        SoundManager.PreAttack(GetHeroName(), true);
        OffsetNode.PunchScale(new Vector2(0.1f * Dir, 0.1f), SKILL_PRE_DELAY, 6, 0.3f);
        while (status == Status.Attack && SpriteAnimation.Frame < strikeFrame)
            yield return MivvoHelper.MivvoWaitNull;
        if (status == Status.Attack)
            SpriteAnimation.Pause();
    }

    /// <summary>Strikes. It ends with the frame of contact.</summary>
    IEnumerator Strike(SkillWay way)
    {
        if (IsGameOver)
            yield break;
        ClearIdle();
        status = Status.Attack;
        Play(GetAttackPrefix(HasCustomSkill), way.Fps, loop: false);
        SpriteAnimation.Frame = strikeFrame;
        SkillCue.Find(this, SkillMoment.Wind)?.Play(this, this);
        while (IsAttackFrameReady(true))
            yield return MivvoHelper.MivvoWaitNull;
        if (IsGameOver)
            yield break;
        SoundManager.HeroAttack(GetHeroName(), true, IsIn(SkillCase.Fantasy));
        SkillCue.Find(this, SkillMoment.Cast)?.Play(this, this);
    }

    IEnumerator FinishStrike()
    {
        while (SpriteAnimation.isPlaying && status == Status.Attack && !IsGameOver)
            yield return MivvoHelper.MivvoWaitNull;
    }

    /// <summary>What a skill does to whoever it meets.</summary>
    /// <param name="index">Which blow of the skill it is.</param>
    void LandSkill(Hero target, TargetData blow, int index)
    {
        SkillCue.Find(this, SkillMoment.Hit)?.Play(this, target, index);
        Land(target, blow, true);
    }

    /// <summary>Enlarges the fighter for the length of a blow.</summary>
    public void Swell(float size) => StartRoutine(Swelling(size));

    IEnumerator Swelling(float size)
    {
        var body = HeroSpriteFader.Node;
        Tweens.Kill(body);
        body.ScaleTo(size, 0.3f).Ease(Ease.OutElastic);
        yield return MivvoHelper.MivvoWait(0.75f);
        body.ScaleTo(1, 0.16f).Ease(Ease.OutQuad);
    }

    // ---------- after-images ----------

    /// <summary>Leaves an after-image at the fighter's position.</summary>
    public void SpawnHeroClone(float duration)
    {
        if (BattleManager.Instance is { } battle && Time.Scale >= 0.5f)
            battle.TeamNode.GetOrAdd<AfterImages>().Show(this, Node.Position, duration);
    }

    /// <summary>Shows an after-image at another place.</summary>
    public void ShowGhost(Vector2 place)
    {
        if (BattleManager.Instance is not { } battle)
            return;
        var centre = CenterMassPosition - Node.WorldPosition;
        battle
            .TeamNode.GetOrAdd<AfterImages>()
            .Show(this, Node.Position + (place - centre - Node.WorldPosition) * ScreenX.UnitsPerWorld / BattleManager.FIGURE_SCALE, 0.45f);
    }

    /// <summary>A trail of after-images for as long as somebody runs.</summary>
    void ShowClones(Tween way)
    {
        var next = 0f;
        way.OnUpdate(() =>
        {
            if (way.Elapsed < next)
                return;
            next = way.Elapsed + 0.05f;
            SpawnHeroClone(0.4f);
        });
    }
}

/// <summary>The pool of fading after-images.</summary>
sealed class AfterImages : Component
{
    Pool<Sprite> shapes = null!;

    protected override void Awake()
    {
        var model = new Node("shape") { Active = false }.Add(new Sprite { Pivot = new Vector2(0.5f, 0) });
        Node.Add(model.Node);
        shapes = new Pool<Sprite>(model);
    }

    public void Show(Hero hero, Vector2 place, float seconds)
    {
        var (shape, source) = (shapes.Take(), hero.HeroSprite);
        Tweens.Kill(shape);
        (shape.Atlas, shape.Name, shape.Size, shape.Depth) = (source.Atlas, source.Name, source.Size, source.Depth - 1);
        (shape.Node.Position, shape.Node.Scale) = (place, new Vector2(hero.Dir, 1));
        shape.Colour = Colour.Lerp(Colour.White, ColorList.GetHighlightColor(hero.heroData?.Faction ?? ColorType.White), 0.5f) * 2;
        shape.ColourTo(Colour.Clear, seconds).Ease(Ease.OutQuart).OnComplete(() => shapes.GiveBack(shape));
    }
}
