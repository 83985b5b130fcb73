using Rules.Battle;

namespace Game.Battle;

// One attack of the log, from the first step to the moment in which the director may go on.
public sealed partial class Hero
{
    const int PUNCH_OFFSET_X = 32,
        PUNCH_OFFSET_Y = 2;
    const float PRE_HEAT_ATTACK_TIME = 0.2f,
        BETWEEN_ATTACKS_WAIT = 0.04f;

    public void PerformAttackAnimation(AttackData attackData)
    {
        if (attackData.IsAttackSkipped && IsTrainingTarget)
            BattleManager.IsAttacking = false;
        else
            StartRoutine(AttackCoroutine(attackData));
    }

    IEnumerator AttackCoroutine(AttackData attackData)
    {
        var strikes = !attackData.IsAttackSkipped && attackData.TargetsData.Count > 0;
        if (strikes)
        {
            BattleStats.Statuses.ClearStaleParalyzeCcs();
            unplayed.Clear();
            unplayed.AddRange(attackData.TargetsData);
            // A routine of its own: if it fails, the battle goes on.
            yield return StartRoutine(
                attackData.IsSkill ? PerformSkillCoroutine(attackData)
                : IsBasicCharge ? Execute_ChargeSkill(attackData, way: null)
                : PerformBasicAttackCoroutine(attackData.TargetsData)
            );
            if (unplayed.Count > 0 && !IsGameOver)
                PlayTheRest(attackData.IsSkill);
        }
        else
            yield return LoseTurn(attackData);
        BattleStats.UpdateBars(attackData);

        yield return WaitForRevivals();
        yield return CheckForCounterAttacks(attackData);
        yield return WaitForRevivals();
        if (CheckForEndOfTurnAnims(attackData))
            yield return MivvoHelper.MivvoWait(0.05f);
        yield return WaitForRevivals();

        if (BattleStats.IsAlive)
            BattleStats.Statuses.OwnAttackEnded(attackData.IsSkill, attackData.IsAttackSkipped);
        if (status != Status.Attack && BattleStats.IsAlive && !IsGameOver)
            AnimIdle(0, false);
        BattleManager.IsAttacking = false;
    }

    /// <summary>Blows of the attack that have not been applied yet.</summary>
    readonly List<TargetData> unplayed = [];

    /// <summary>An attack that ended too early still does what the log says.</summary>
    void PlayTheRest(bool isSkill)
    {
        foreach (var blow in unplayed.ToArray())
        {
            if (BattleManager.GetHeroByBattleSlot(blow.BattleIndex) is not { } target)
                continue;
            Land(target, blow, isSkill);
            CheckForTargetDeath(target, isSkill, blow.IsBlocked);
        }
        CinematicManager.Instance?.FadeSkillOverlay(false);
        AnimIdle(0, false);
        StartRoutine(MoveBackToSlotPosition());
    }

    /// <summary>Waits until all pending revivals have played.</summary>
    static IEnumerator WaitForRevivals()
    {
        while (BattleManager.IsAnyoneRising)
            yield return MivvoHelper.MivvoWaitNull;
    }

    /// <summary>A turn without an attack: an effect holds the fighter, and may end now, or the attack is skipped.</summary>
    IEnumerator LoseTurn(AttackData attackData)
    {
        if (!attackData.IsAttackSkipped && !attackData.IsSkill && GetHeroName() == HeroName.Scythe)
        {
            FXManager.Instance?.GlowIt(CenterMassPosition, 700, 0.65f, ColorList.GetFontColor(ColorType.Blue), "Big_Glow_1");
            foreach (var effect in (ReadOnlySpan<FXtype>)[FXtype.BlueSwirl, FXtype.n_SparklesTiny, FXtype.SparklesCharge])
                FXManager.Instance?.ShowFX(effect, CenterMassPosition);
            SoundManager.PlaySFX(SFX.DrinkPotion, 1);
            Anim_Attack(false);
            while (SpriteAnimation.isPlaying && status == Status.Attack)
                yield return MivvoHelper.MivvoWaitNull;
            AnimIdle(0, false);
        }
        if (BattleStats.Statuses.CCs.Exists(static active => active.Rounds == 1 && StatusKinds.IsParalyzer(active.Effect)))
        {
            HighlightPlayer();
            FXManager.Instance?.ShowFX(FXtype.Purify, CenterMassPosition);
        }
        else if (attackData.IsAttackSkipped)
        {
            Core.PunchMeSoft(OffsetNode);
            yield return MivvoHelper.MivvoWait(0.2f);
        }
        yield return MivvoHelper.MivvoWaitNull;
    }

    /// <summary>Runs to each target, strikes when the weapon meets it, and goes home after the last one.</summary>
    public IEnumerator PerformBasicAttackCoroutine(List<TargetData> targets)
    {
        foreach (var targetData in targets)
        {
            if (IsGameOver)
                yield break;
            if (BattleManager.GetHeroByBattleSlot(targetData.BattleIndex) is not { } target)
                continue;
            var run = MoveToPunchPosition(target.GetPunchMePosition(this, false));
            yield return MivvoHelper.MivvoWait(run.Duration - PRE_HEAT_ATTACK_TIME);
            if (IsGameOver)
                yield break;
            target.UpdateDepth(false);
            WindUp();
            Anim_Attack(false);
            while (IsAttackFrameReady(false))
                yield return MivvoHelper.MivvoWaitNull;
            if (IsGameOver)
                yield break;
            ShowBasicHitFx(target);
            Land(target, targetData, false);
            while (SpriteAnimation.isPlaying && status == Status.Attack)
                yield return MivvoHelper.MivvoWaitNull;
            if (IsGameOver)
                yield break;
            CheckForTargetDeath(target, false, targetData.IsBlocked);
        }
        AnimIdle(0, false);
        if (IsGameOver)
            yield break;
        yield return MoveBackToSlotPosition();
        yield return MivvoHelper.MivvoWait(BETWEEN_ATTACKS_WAIT);
    }

    /// <summary>The moment of contact: sound, stop, shake, and what the log says about it.</summary>
    void Land(Hero target, TargetData blow, bool isSkill)
    {
        unplayed.Remove(blow);
        if (!isSkill)
            SoundManager.HeroAttack(GetHeroName(), false, IsIn(SkillCase.Fantasy)); // a skill is heard when it leaves the hands
        target.GetHit(blow);
        target.CheckTagAction(blow);
        var weight =
            blow.IsMissedOrBlocked ? 0.4f
            : blow.IsCrit ? 1.6f
            : isSkill ? 1.2f
            : 0.8f;
        Freeze(0.08f * weight);
        if (!isSkill)
            Lunge(9);
        if (!blow.IsMissed)
            BattleManager.Instance?.Shake(weight);
    }

    void ShowBasicHitFx(Hero target)
    {
        var effect = GetHeroName() switch
        {
            HeroName.Alice => FXtype.PurpleSlushSmall,
            HeroName.Figaro or HeroName.SmashBoss => BattleStats.IsEnemy ? FXtype.n_UppercutFireFlipped : FXtype.n_UppercutFire,
            HeroName.Rocco => BattleStats.IsEnemy ? FXtype.CutFireSmallFlipped : FXtype.CutFireSmall,
            _ => FXtype.None,
        };
        if (effect != FXtype.None)
            FXManager.Instance?.ShowFX(
                effect,
                VectorX.AddY(target.CenterMassPosition, effect is FXtype.CutFireSmall or FXtype.CutFireSmallFlipped ? 0 : -30)
            );
    }

    // ---------- movement ----------

    /// <summary>Where an attacker must stand to hit this fighter.</summary>
    public Vector2 GetPunchMePosition(Hero puncher, bool isSkill)
    {
        var width =
            OffsetManager.GetHeroExtraWidth(GetHeroName())
            - OffsetManager.GetHeroAttackingDistance(puncher.GetHeroName(), isSkill && puncher.HasCustomSkill);
        return punchMePosition + new Vector2(Dir * (width + Girth + puncher.Girth), 0);
    }

    public Tween MoveToPunchPosition(Vector2 pPos)
    {
        SoundManager.PlayPitchedSfx(SFX.SlideSoft, 1.2f, 0.5f);
        if (GetHeroName() == HeroName.Jade)
            SoundManager.PlayPitchedSfx(SFX.SpinWhoosh, 1.4f, 0.35f);
        Tweens.Kill(Node);
        Hud.ToggleHUD(false, 0.12f); // its bars would cover those of its target
        Lean(9, 0.08f);
        var run = Node.MoveTo(pPos, 0.3f).Ease(Ease.OutQuint);
        ShowMovementTrail(run);
        return run.OnUpdate(() => UpdateDepth(true));
    }

    public IEnumerator MoveBackToSlotPosition()
    {
        Tweens.Kill(Node);
        Lean(-6, 0.06f);
        var run = Node.MoveTo(originalPosition, 0.2f).Ease(Ease.OutQuart).OnUpdate(() => UpdateDepth(false));
        yield return run.Wait();
        Lean(0, 0.08f);
        if (BattleStats.IsAlive && !IsShowingDeath)
            Hud.ToggleHUD(true, 0.1f);
        UpdateDepth(false);
    }

    /// <summary>Dust at the heels, a puff for each tenth of the way.</summary>
    public void ShowMovementTrail(Tween run, FXtype fx = FXtype.MovementPuff, float incremental = 0.1f)
    {
        var next = 0f;
        run.OnUpdate(() =>
        {
            if (run.Progress <= next)
                return;
            next += incremental;
            if (FXManager.Instance?.ShowFX(fx, VectorX.AddY(Node.WorldPosition, 18)) is not { } puff)
                return;
            puff.Texture.Depth = 1;
            puff.Anim.framesPerSecond = 20 + GameRandom.Shared.Next(12);
        });
    }

    // ---------- what follows ----------

    /// <summary>Plays the counterattacks; the fighter is tinted red during theirs.</summary>
    IEnumerator CheckForCounterAttacks(AttackData attackData)
    {
        foreach (var counter in attackData.EndOfAttackTargets)
        {
            if (!counter.IsCounterAttack || BattleManager.GetHeroByBattleSlot(counter.CounterAttackIndex) is not { } striker)
                continue;
            yield return MivvoHelper.MivvoWait(0.05f);
            if (IsGameOver)
                yield break;
            striker.BattleStats.Statuses.ClearStaleParalyzeCcs();
            Tweens.Kill(striker.HeroSprite);
            striker.HeroSprite.Colour = new Colour(1.5f, 0.45f, 0.4f);
            yield return striker.PerformBasicAttackCoroutine([counter]);
            Tweens.Kill(striker.HeroSprite);
            striker.HeroSprite.Colour = striker.DefaultColor;
        }
    }

    static bool CheckForEndOfTurnAnims(AttackData attackData)
    {
        if (!attackData.EndOfAttackTargets.Exists(entry => !entry.IsCounterAttack))
            return false;
        BattleManager.Instance?.PerformEndOfAttackAction(attackData);
        return attackData.EndOfAttackTargets.Exists(entry => entry.HealValue > 0 || entry.Damage > 0);
    }
}
