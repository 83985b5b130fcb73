/*
 * Plays a fighter's skill as a coroutine, from the wind-up to the walk home. PerformSkillCoroutine
 * shows the shared effects and hands over to Execute, which picks Execute_MultiHit when one enemy
 * takes all the blows and Execute_Volley otherwise. Both start the attack animation, wait on
 * IsAttackFrameReady, land the logged blows through ShowHitFxs and Land, and go home after
 * FinishSkill. The battle can end during a wait, so IsGameOver is asked again before the next blow
 * lands.
 */
using System.Collections;
using System.Numerics;
using static Rules.Enums;

namespace Game;

// Skills. Every fighter can do this much: gather strength, run to a single enemy and strike, or strike at all of them from the middle.
public sealed partial class Hero
{
    const float SKILL_PRE_DELAY = 0.35f, Flight = 0.16f, BetweenBlows = 0.12f;

    /// <summary>The wind-up that all skills share, and then the fighter's own.</summary>
    public IEnumerator PerformSkillCoroutine(AttackData attackData)
    {
        SoundManager.PlayPitchedSfx(SFX.BattleSkillTrigger, -1, 0.2f);
        FXManager.Instance?.ShowFX(FXtype.SkillPreBurn, CenterMassPosition);
        FXManager.Instance?.GlowIt(CenterMassPosition, 500, 0.5f, ColorList.GetHighlightColor(Faction, 0.9f), "Big_Glow_1");
        Flash(Colour.Grey(3), SKILL_PRE_DELAY);
        OffsetNode.PunchScale(new Vector2(0.12f * Dir, 0.12f), SKILL_PRE_DELAY, 6, 0.3f);
        CinematicManager.Instance?.FadeSkillOverlay(true, glowit: true);
        UpdateDepth(true);
        yield return MivvoHelper.MivvoWait(SKILL_PRE_DELAY);
        if (IsGameOver) yield break;
        yield return Execute(attackData);
        CinematicManager.Instance?.FadeSkillOverlay(false);
    }

    /// <summary>Pictures a second of the fighter's blow or skill.</summary>
    public int GetAttackFps(bool isSkill) => ATK_FPS;

    ColorType Faction => HeroData.Exists(heroData) ? heroData.Faction : ColorType.White;

    /// <summary>The skill itself. It ends when the fighter is on its way home and everybody struck has shown it.</summary>
    [StandIn("Each fighter's own skill")]
    IEnumerator Execute(AttackData attackData)
    {
        // Compares the blows with the first one: slots 4, 4, 4 or a single blow make a duel, slots
        // 4, 5 a volley. The list needs at least one blow, because Execute_MultiHit reads
        // blows[0].
        var isDuel = attackData.TargetsData.TrueForAll(blow => blow.BattleIndex == attackData.TargetsData[0].BattleIndex);
        return isDuel ? Execute_MultiHit(attackData) : Execute_Volley(attackData);
    }

    /// <summary>Runs to one enemy and strikes it, as often as the log says.</summary>
    IEnumerator Execute_MultiHit(AttackData attackData)
    {
        var blows = attackData.TargetsData;
        if (BattleManager.GetHeroByBattleSlot(blows[0].BattleIndex) is not { } target) yield break;
        var run = MoveToPunchPosition(target.GetPunchMePosition(this, true));
        // Stops waiting PRE_HEAT_ATTACK_TIME before the run is over, so that the attack starts
        // while the fighter still closes in.
        yield return MivvoHelper.MivvoWait(run.Duration - PRE_HEAT_ATTACK_TIME);
        if (IsGameOver) yield break;
        Lean(0, 0.1f);
        BattleStats.UpdateBars(attackData);
        Anim_Attack(true);
        while (IsAttackFrameReady(true)) yield return MivvoHelper.MivvoWaitNull;
        for (var i = 0; i < blows.Count; i++)
        {
            // No pause before the first blow: three blows land at 0, 0.12 and 0.24 seconds.
            if (i > 0) yield return MivvoHelper.MivvoWait(BetweenBlows);
            if (IsGameOver) yield break;
            ShowHitFxs(target);
            Land(target, blows[i], true);
        }
        yield return FinishSkill();
        if (IsGameOver) yield break;
        // Asked once, after the last blow, so a target whose life runs out midway still takes the
        // rest of the combo.
        CheckForTargetDeath(target, true, blows[^1].IsBlocked);
        yield return MoveBackToSlotPosition();
    }

    /// <summary>Steps forward and sends a light in the faction's colour to everybody.</summary>
    IEnumerator Execute_Volley(AttackData attackData)
    {
        Tweens.Kill(Node);
        var step = Node.MoveTo(originalPosition + new Vector2(Dir * 16, 0), 0.2f).Ease(Ease.OutQuart).OnUpdate(() => UpdateDepth(true));
        ShowMovementTrail(step);
        BattleStats.UpdateBars(attackData);
        Anim_Attack(true);
        while (IsAttackFrameReady(true)) yield return MivvoHelper.MivvoWaitNull;
        if (IsGameOver) yield break;
        BattleManager.Instance?.Shake(0.5f);
        // Counts the blows not yet finished. Throw lowers it at its very end, and a slot without a
        // hero is taken off at once; otherwise the loop below would wait until the battle is over.
        var left = attackData.TargetsData.Count;
        var delay = 0f;
        foreach (var blow in attackData.TargetsData)
        {
            if (BattleManager.GetHeroByBattleSlot(blow.BattleIndex) is { } target) StartRoutine(Throw(target, blow, delay));
            else left--;
            // Rises for an empty slot too. The third light leaves after 0.14 seconds and, with its
            // flight of 0.16, strikes at about 0.30.
            delay += 0.07f;
        }
        while (left > 0 && !IsGameOver) yield return MivvoHelper.MivvoWaitNull;
        yield return FinishSkill();
        if (IsGameOver) yield break;
        yield return MoveBackToSlotPosition();

        IEnumerator Throw(Hero target, TargetData blow, float wait)
        {
            yield return MivvoHelper.MivvoWait(wait);
            if (!IsGameOver && FXManager.Instance is { } effects)
            {
                var light = effects.GlowIt(VectorX.AddX(CenterMassPosition, Dir * 60), 150, Flight + 0.1f, ColorList.GetHighlightColor(Faction) * 1.4f, "Big_Glow_8");
                light.Node.WorldMoveTo(target.CenterMassPosition, Flight).Ease(Ease.InQuad);
                yield return MivvoHelper.MivvoWait(Flight);
            }
            if (!IsGameOver)
            {
                ShowHitFxs(target);
                Land(target, blow, true);
                yield return MivvoHelper.MivvoWait(0.05f);
                if (!IsGameOver) CheckForTargetDeath(target, true, blow.IsBlocked);
            }
            left--;
        }
    }

    /// <summary>
    /// Lets the attack pictures run out, unless the status changes meanwhile, and then returns to
    /// idle.
    /// </summary>
    IEnumerator FinishSkill()
    {
        while (SpriteAnimation.IsPlaying && status == Status.Attack && !IsGameOver) yield return MivvoHelper.MivvoWaitNull;
        if (!IsGameOver) AnimIdle(0, false);
    }

    /// <summary>What a skill does to whoever it meets: a light and a cloud in the faction's colour.</summary>
    [StandIn("Each fighter's own impact")]
    void ShowHitFxs(Hero target)
    {
        if (FXManager.Instance is not { } effects) return;
        effects.GlowIt(target.CenterMassPosition, 340, 0.5f, ColorList.GetHighlightColor(Faction, 0.8f), "Big_Glow_11");
        // ShowFX is given no colour here, so the shared one has to be set before the two calls.
        AnimatedFXobj.CurrentColor = ColorList.GetFontColor(Faction, 0.8f);
        effects.ShowFX(FXtype.HitRadial, target.CenterMassPosition);
        effects.ShowFX(FXtype.ImpactGroundColored, target.Node.WorldPosition);
    }

    [StandIn("Orbs that fly")]
    public IEnumerator Execute_DinoOrbHit(Hero target, TargetData targetData)
    {
        orb_round_cache++;
        target.BattleStats.GetHitByEndOfAttackOrRoundDoT(targetData);
        // Makes the method an iterator: nothing above runs until the coroutine is first advanced,
        // and then it ends without waiting a frame.
        yield break;
    }
}
