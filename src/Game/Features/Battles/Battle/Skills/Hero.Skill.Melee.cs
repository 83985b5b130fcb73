/*
 * Plays the skills for which a fighter runs, dashes or teleports to its targets. Each Execute
 * method is a coroutine over the blows in TargetsData, whose results are already settled: it
 * updates the bars, brings the fighter there, lets the blow land, checks the target for death and
 * brings the fighter back. RunTo, GoHome, Vanish and Appear are the shared movements. After waits
 * the coroutines ask IsGameOver and stop, as the battle may have ended meanwhile. Whether a target
 * has died is checked only after its blow has landed.
 */
namespace Game.Battle;

// Skills for which the fighter leaves its place.
public sealed partial class Hero
{
    /// <summary>Runs to each target and strikes it. A second blow on the same one follows from the first.</summary>
    IEnumerator Execute_GenericSkill(AttackData attackData, SkillWay way)
    {
        BattleStats.UpdateBars(attackData);
        var blows = attackData.TargetsData;
        for (var i = 0; i < blows.Count; i++)
        {
            if (BattleManager.GetHeroByBattleSlot(blows[i].BattleIndex) is not { } target)
                continue;
            // Blows on the slots 3, 3, 5 mean: run to 3 and strike, wait the interval for the
            // second blow, then run to 5 and strike anew. This relies on blows for the same target
            // standing next to each other.
            if (i > 0 && blows[i].BattleIndex == blows[i - 1].BattleIndex)
                yield return MivvoHelper.MivvoWait(way.Interval);
            else
            {
                yield return RunTo(target);
                yield return Strike(way);
            }
            if (IsGameOver)
                yield break;
            LandSkill(target, blows[i], i);
            // While the next blow hits the same target, the fighter stays in front of it; the end
            // of the strike and the check for death wait for the last blow of the row.
            if (i + 1 < blows.Count && blows[i].BattleIndex == blows[i + 1].BattleIndex)
                continue;
            CinematicManager.Instance?.FadeSkillOverlay(false);
            yield return FinishStrike();
            if (IsGameOver)
                yield break;
            CheckForTargetDeath(target, true, blows[i].IsBlocked);
        }
        yield return GoHome();
    }

    /// <summary>Runs to one target and strikes it as often as the log says, with both of its blows in turn.</summary>
    IEnumerator Execute_MultiHit(AttackData attackData, SkillWay way)
    {
        // Needs at least one blow, since the first names the target to run to.
        var blows = attackData.TargetsData;
        if (BattleManager.GetHeroByBattleSlot(blows[0].BattleIndex) is not { } target)
            yield break;
        // Only reported. The playback goes on, and each blow still lands on the slot that it
        // names, though the fighter stands before the first target.
        if (blows.Exists(blow => blow.BattleIndex != blows[0].BattleIndex))
            Core.LogError(
                "MULTIHIT PROBLEMO: TARGETS {0} VS TARGET {1}",
                string.Join(", ", blows.Select(blow => blow.BattleIndex)),
                blows[0].BattleIndex
            );
        BattleStats.UpdateBars(attackData);
        yield return RunTo(target);
        yield return Strike(way);
        for (var i = 0; i < blows.Count; i++)
        {
            if (i > 0)
            {
                // Counted from the end, so that the last blow is always the skill's: of four blows
                // the second and fourth use the skill's pictures and the third the basic attack's.
                // The first was played by Strike.
                StrikeAgain(isSkill: (blows.Count - 1 - i) % 2 == 0, way.Interval);
                yield return MivvoHelper.MivvoWait(way.Interval);
            }
            if (IsGameOver)
                yield break;
            if (BattleManager.GetHeroByBattleSlot(blows[i].BattleIndex) is { } struck)
                LandSkill(struck, blows[i], i);
        }
        CinematicManager.Instance?.FadeSkillOverlay(false);
        yield return FinishStrike();
        if (IsGameOver)
            yield break;
        CheckForTargetDeath(target, true, blows[^1].IsBlocked);
        yield return GoHome();
    }

    /// <summary>Strikes once more from halfway, so that the blow lands after this number of seconds.</summary>
    void StrikeAgain(bool isSkill, float seconds)
    {
        // The animation starts three frames before the hit and plays three frames in the given
        // time: for 0.2 seconds that is a speed of 15. If the hit comes before the third frame, it
        // starts at frame 0 and the hit is seen earlier.
        Play(GetAttackPrefix(isSkill), 3 / seconds, loop: false);
        SpriteAnimation.Frame = Math.Max(GetHitFrame(isSkill) - 3, 0);
        OffsetNode.PunchMove(new Vector2(Dir * 5, 0), seconds, 8);
        SpawnHeroClone(0.3f);
    }

    /// <summary>Dashes into each target and is thrown back.</summary>
    /// <param name="way">Null for fighters whose basic attack is a charge.</param>
    IEnumerator Execute_ChargeSkill(AttackData attackData, SkillWay? way)
    {
        BattleStats.UpdateBars(attackData);
        for (var i = 0; i < attackData.TargetsData.Count; i++)
        {
            var blow = attackData.TargetsData[i];
            if (BattleManager.GetHeroByBattleSlot(blow.BattleIndex) is not { } target)
                continue;
            Tweens.Kill(Node);
            HeroSprite.ColourTo(ColorList.Bleach, 0.25f).Ease(AnimationList.ZigZag);
            // The dash ends 20 plus Girth short of the target's own place, on the attacker's side:
            // with Dir 1 and a Girth of 30 it stops 50 to the left of it.
            var dash = Node.MoveTo(target.originalPosition + new Vector2(-Dir * (20 + Girth), -2), 0.4f)
                .Ease(Ease.InBack)
                .OnUpdate(() => UpdateDepth(true));
            ShowClones(dash);
            ShowMovementTrail(dash, FXtype.MovementPuffBrighter, 0.08f);
            Lean(16, 0.3f);
            // Unlike in the other skills, the strike runs beside the movement, so the routine is
            // kept to be stopped on the way back.
            var strike = way is null ? null : StartRoutine(Strike(way));
            if (way is null)
                Anim_Attack(false);
            // The blow lands at nine tenths of the dash, just before the bodies meet. Playing is
            // asked too, so that a dash that was ended elsewhere cannot hold the loop forever.
            while (dash.Playing && dash.Progress < 0.9f)
                yield return MivvoHelper.MivvoWaitNull;
            if (IsGameOver)
                yield break;
            if (way is null)
            {
                ShowBasicHitFx(target);
                Land(target, blow, false);
            }
            else
                LandSkill(target, blow, i);
            CinematicManager.Instance?.FadeSkillOverlay(false);

            // The last tenth of the dash must end here, or it would pull against the way back.
            Tweens.Kill(Node);
            Lean(-10, 0.1f);
            var back = Node.MoveTo(originalPosition, 0.3f).Ease(Ease.OutQuad).OnUpdate(() => UpdateDepth(true));
            // About half of the 0.3 seconds back pass before the strike is stopped and the target
            // may fall; the rest is awaited below, so that the next dash starts from the fighter's
            // own place.
            yield return MivvoHelper.MivvoWait(0.16f);
            strike?.Stop();
            CheckForTargetDeath(target, way is not null, blow.IsBlocked);
            if (IsGameOver)
                yield break;
            yield return back.Wait();
            Lean(0, 0.08f);
        }
        if (IsGameOver)
            yield break;
        AnimIdle(0, false);
        UpdateDepth(false);
    }

    /// <summary>Teleports behind each target, strikes, and teleports back.</summary>
    IEnumerator Execute_TeleportSkill(AttackData attackData, SkillWay way)
    {
        BattleStats.UpdateBars(attackData);
        foreach (var blow in attackData.TargetsData)
        {
            if (BattleManager.GetHeroByBattleSlot(blow.BattleIndex) is not { } target)
                continue;
            SoundManager.PlayPitchedSfx(SFX.SkillCharged, 1.5f, 0.85f);
            yield return Vanish();
            if (IsGameOver)
                yield break;
            // Dir * 32 lies beyond the target as seen from the attacker, so the fighter has to
            // face the other way to strike it from behind.
            Appear(target.originalPosition + new Vector2(Dir * 32, -4), facing: -Dir);
            yield return MivvoHelper.MivvoWait(0.05f);
            yield return Strike(way);
            if (IsGameOver)
                yield break;
            // Each blow lands with the number 0, whereas the other skills here pass its position
            // in the list.
            LandSkill(target, blow, 0);
            yield return MivvoHelper.MivvoWait(0.2f);
            if (IsGameOver)
                yield break;
            CheckForTargetDeath(target, true, blow.IsBlocked);
        }
        CinematicManager.Instance?.FadeSkillOverlay(false);
        SoundManager.PlayPitchedSfx(SFX.SkillCharged, 2, 0.5f);
        yield return Vanish();
        Appear(originalPosition, Dir);
        AnimIdle(0, false);
        // The fighter stays in front for the 0.16 seconds of the flash in Appear, and only then
        // takes its usual depth again.
        yield return MivvoHelper.MivvoWait(0.16f);
        UpdateDepth(false);
    }

    /// <summary>
    /// Leaves the sprite fully transparent, so Appear has to follow to show the fighter again.
    /// </summary>
    IEnumerator Vanish()
    {
        ShowBehind(FXtype.PortalPink, CenterMassPosition);
        FXManager.Instance?.ShowFX(FXtype.SimplePuffPink, CenterMassPosition);
        Tweens.Kill(HeroSprite);
        yield return HeroSprite.AlphaTo(0, 0.18f).Ease(Ease.InQuart).Wait();
    }

    void Appear(Vector2 place, int facing)
    {
        // The limit is divided by the scale of the figures because positions are set before
        // scaling: at a scale of 2 the fighter stays between -145 and 145.
        const float edge = 290 / BattleManager.FIGURE_SCALE; // nobody disappears behind the screen's edge
        Node.Position = place with { X = Math.Clamp(place.X, -edge, edge) };
        OffsetNode.Scale = new Vector2(facing, 1);
        UpdateDepth(true);
        ShowBehind(FXtype.HolyHighlightPink, Node.WorldPosition);
        Flash(Colour.Grey(4), 0.16f);
    }

    /// <summary>Plays an effect behind the fighter.</summary>
    void ShowBehind(FXtype effect, Vector2 place)
    {
        // Four below the fighter's own depth at this moment; the light does not follow if that
        // depth changes later.
        if (FXManager.Instance?.ShowFX(effect, place) is { } light)
            light.Texture.Depth = HeroSprite.Depth - 4;
    }

    IEnumerator RunTo(Hero target)
    {
        var run = MoveToPunchPosition(target.GetPunchMePosition(this, true));
        ShowClones(run);
        // Returns PRE_HEAT_ATTACK_TIME before the run ends, so that the strike that follows starts
        // during the last steps.
        yield return MivvoHelper.MivvoWait(run.Duration - PRE_HEAT_ATTACK_TIME);
        target.UpdateDepth(false);
        Lean(0, 0.1f);
    }

    /// <summary>Starts the run back; playback does not wait for its end.</summary>
    IEnumerator GoHome()
    {
        AnimIdle(0, false);
        StartRoutine(MoveBackToSlotPosition());
        yield return MivvoHelper.MivvoWait(BETWEEN_ATTACKS_WAIT);
    }
}
