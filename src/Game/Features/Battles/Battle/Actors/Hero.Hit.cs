namespace Game.Battle;

// What happens to the fighter: blows, heals, the fall, and rising again.
public sealed partial class Hero
{
    bool isAnimatingDeath;

    /// <summary>The death animation of a fighter who will be revived is playing. Playback waits for it.</summary>
    public bool isFakeDying { get; private set; }
    public bool IsShowingDeath => status == Status.Death;

    public void GetHit(TargetData targetData)
    {
        if (IsGameOver)
            return;
        var isSkill = BattleManager.Instance?.CurrentAttack?.IsSkill == true;
        var isGuarded = IsGorillaGuardOn;
        status = Status.Hit;
        ClearIdle();

        if (!IsHeldInPlace)
        {
            if ((targetData.IsMissedOrBlocked || isGuarded) && SpecialHurt is null)
                ShowBlock();
            else if (targetData.Damage > 0 || targetData.ShieldDamage > 0)
                ShowHurt();
        }
        Flash(Colour.Grey(4), 0.14f);
        Jolt(
            targetData.IsMissedOrBlocked ? 4
            : targetData.IsCrit ? 16
            : isSkill ? 13
            : 10
        );
        ShowHitLooks(targetData, isSkill);
        if (isGuarded)
            Looks.Highlight(ControlType.GorillaGuard);

        BattleStats.GetHit(targetData);
        Hud.UpdateShieldBar(targetData.ShieldDamage);
    }

    void ShowHitLooks(TargetData targetData, bool isSkill)
    {
        if (FXManager.Instance is not { } effects)
            return;
        var centre = CenterMassPosition;
        if (targetData.IsMissedOrBlocked)
            effects.GlowIt(centre, 300, 0.45f, new Colour(0.25f, 0.5f, 0.5f, 0.5f), "Big_Glow_3");
        else
        {
            var spark = effects.ShowFX(targetData.IsCrit ? FXtype.BigHit : FXtype.HitSpark, VectorX.AddXandY(centre, Dir * 12, 10));
            if (isSkill)
                spark.Node.Scale *= 0.5f; // a skill shows its own impact
            else if (targetData.IsCrit)
                effects.ShowFX(FXtype.DustImpact, VectorX.AddY(Node.WorldPosition, 10));
        }

        if (targetData.IsCrit)
            effects.ShowDamageFX(LanguageManager.Get("battle_crit"), OverHead, DamageFXType.DoubleCrit, BattleStats);
        else if (targetData.IsMissedOrBlocked || targetData.HasShieldDmg || IsGorillaGuardOn)
        {
            if (targetData.IsBlocked)
                effects.ShowDamageFX(LanguageManager.Get("battle_block"), OverHead, DamageFXType.Block, BattleStats);
            effects.ShowFX(BattleStats.IsEnemy ? FXtype.Block_Flipped : FXtype.Block, VectorX.AddX(centre, Dir * 30));
            Looks.HighlightShield();
        }
        if (BattleStats.IsDummy)
            effects.ShowFX(FXtype.CartoonPuff, VectorX.AddY(centre, 20));
        if (targetData.IsIgnoreArmor)
            effects.ShowFX(FXtype.ArmorBreakFx, centre);
        if (targetData.IsShieldBreak)
            effects.ShowFX(FXtype.n_Plin, centre);
    }

    /// <summary>Thrown back, and sliding into place again. Both stand still while the blow lands.</summary>
    void Jolt(float way)
    {
        if (IsGiant)
            way /= 5;
        Tweens.Kill(OffsetNode);
        (OffsetNode.Rotation, OffsetNode.Scale) = (Dir * way * 0.7f, new Vector2(Dir, 1));
        OffsetNode.RotateTo(0, 0.3f).Delay(0.1f).Ease(Ease.OutBack);
        OffsetNode.Position = new Vector2(-Dir * way, 0);
        OffsetNode.MoveTo(Vector2.Zero, 0.35f).Delay(0.07f).Ease(Ease.OutCubic);
        OffsetNode.ScaleTo(new Vector2(Dir * (1 - way * 0.012f), 1 + way * 0.01f), 0.3f).From().Ease(Ease.OutBack);
    }

    public void ShowHurt()
    {
        if (SpecialHurt is null && SpecialPrefix is not null)
            return; // who has transcended does not flinch
        if (!Pose(SpecialHurt ?? BattlePrefix + "_hurt"))
            SpriteAnimation.Pause();
    }

    void ShowBlock()
    {
        SoundManager.PlaySFX(SFX.Shield, 1);
        if (!Pose(BattlePrefix + "_block"))
            ShowHurt();
    }

    /// <summary>After a blow: the target dies or returns to idle.</summary>
    public void CheckForTargetDeath(Hero target, bool isSkill, bool isBlock)
    {
        if (target.BattleStats.IsDeD)
            target.AnimDeath();
        else
            target.AnimIdle((isSkill ? 0.27f : 0.18f) + (isBlock ? 0.12f : 0), false);
    }

    /// <summary>Kasumi falls in a puff of smoke, and damage in Shadow's turn leaves a black one.</summary>
    void CheckForDeathFxs(Vector2 dotPos)
    {
        if (FXManager.Instance is not { } effects || BattleManager.Instance?.CurrentAttack is not { } attack)
            return;
        var below = VectorX.AddY(dotPos, -24);
        if (BattleStats.IsDeD && GetHeroName() == HeroName.Kasumi)
            effects.ShowFX(FXtype.SimplePuff, below);
        if (BattleManager.GetHeroByBattleSlot(attack.Attacker)?.GetHeroName() != HeroName.Shadow)
            return;
        effects.ShowFX(FXtype.SimplePuff, below);
        effects.ShowFX(FXtype.n_BangSmokeBlack, below);
        effects.GlowIt(dotPos, 300, 0.5f, 11, new Colour(0.5f, 0.5f, 0.5f, 0.5f));
    }

    /// <summary>Damage that an effect has dealt, when a round or an attack is over.</summary>
    public void ShowDotFX(ControlType effect)
    {
        if (IsGameOver)
            return;
        if (!IsHeldInPlace && !IsShowingDeath)
        {
            ShowHurt();
            AnimIdle(0.25f, false);
        }
        Flash(Colour.Grey(3), 0.2f);
        var (first, firstY, second, secondY) = effect switch
        {
            ControlType.Poison => (FXtype.PoisonSoft, 12, FXtype.PoisonBubble, -4),
            ControlType.Burn => (FXtype.Burn, 0, FXtype.n_BackSmokeDark, 45),
            ControlType.Bleed => (FXtype.Bleed, -5, FXtype.BleedDrops, -50),
            ControlType.Curse => (FXtype.Curse, 0, FXtype.CurseOver, 0),
            ControlType.Frostbite => (FXtype.Frostbite, 12, FXtype.SnowHit, -4),
            _ => (FXtype.HitImpact, 0, FXtype.HitTinyExpo, 0),
        };
        FXManager.Instance?.ShowFX(first, VectorX.AddY(CenterMassPosition, firstY));
        FXManager.Instance?.ShowFX(second, VectorX.AddY(CenterMassPosition, secondY));
        if (first == FXtype.HitImpact)
            CheckForDeathFxs(CenterMassPosition);
        (SFX Clip, float Volume)? sound = effect switch
        {
            ControlType.Poison => (SFX.SplashSmall, 0.9f),
            ControlType.Burn => (SFX.FireBurst, 1),
            ControlType.Curse => (SFX.ShadowHit, 0.5f),
            ControlType.Frostbite => (SFX.SnowFreeze, 0.9f),
            _ => null,
        };
        if (sound is var (clip, volume))
            SoundManager.PlaySFX(clip, volume);
    }

    // ---------- buffs and heals ----------

    /// <summary>The effect of a team-wide buff.</summary>
    public void ShowGreenBuff()
    {
        if (IsGameOver || BattleStats.IsDeD)
            return;
        HighlightMe();
        FXManager.Instance?.ShowFX(FXtype.GreenBuff, Node.WorldPosition);
        SoundManager.PlayPitchedSfx(SFX.BriefHeal, -1, 0.45f);
    }

    public void AnimGetHealed()
    {
        if (IsGameOver || IsShowingDeath)
            return;
        SoundManager.PlaySFX(SFX.BriefHeal, 0.85f);
        Flash(new Colour(1.4f, 2.4f, 1.2f), 0.4f);
        FXManager.Instance?.ShowFX(FXtype.Heal, Node.WorldPosition);
        FXManager.Instance?.ShowFX(FXtype.HealSpark, CenterMassPosition);
    }

    public void ShowEnergyBoost()
    {
        if (IsGameOver || FXManager.Instance is not { } effects)
            return;
        for (var i = -1; i < 2; i++)
            effects.ShowFX(FXtype.EnergyRay, VectorX.AddXandY(CenterMassPosition, i * 20, i * 30));
        effects.ShowFX(FXtype.NewEnergy, Node.WorldPosition);
        effects.GlowIt(CenterMassPosition, 0.5f, 400, 1);
    }

    // ---------- death ----------

    public void AnimDeath() => StartRoutine(AnimDeathCoroutine());

    IEnumerator AnimDeathCoroutine()
    {
        if (IsGameOver || isAnimatingDeath || status == Status.Death)
            yield break;
        ClearIdle();
        if (BattleStats.IsDummy)
        {
            Looks.ToggleCcVisuals(ControlType.TalonDummy, false, true, null); // the straw falls apart
            Looks.LoseEffects();
            yield break;
        }
        isAnimatingDeath = true;
        var isSwarmed = BattleStats.Statuses.Has(ControlType.MarkSwarm) || BattleStats.Statuses.Has(ControlType.MarkSwarmSuper);
        isFakeDying = BattleManager.BattleData?.AllRevives.Contains(BattleStats.BattleIndex) == true;
        SoundManager.PlaySFX(SFX.BattleKo, 1);
        Hud.ToggleHUD(false, 0.1f);
        Tweens.Complete(HeroShadow);
        HeroShadow.AlphaTo(0, 0.1f);
        Looks.LoseEffects(); // at once: the log may already give the fallen a new effect
        yield return MivvoHelper.MivvoWait(0.1f);

        status = Status.Death;
        if (!Pose(BattlePrefix + "_death"))
            SpriteAnimation.Pause();
        Tweens.Kill(OffsetNode);
        (OffsetNode.Scale, OffsetNode.Rotation, OffsetNode.Position) = (new Vector2(Dir, 1), Dir * 14, new Vector2(-Dir * 4, 16));
        OffsetNode.MoveTo(new Vector2(-Dir * 12, 0), 0.34f).Ease(Ease.OutBounce);
        OffsetNode.RotateTo(0, 0.2f).Ease(Ease.OutQuad);
        yield return MivvoHelper.MivvoWait(0.13f);
        FXManager.Instance?.ShowFX(FXtype.DustImpact, VectorX.AddXandY(Node.WorldPosition, -Dir * 30, 6));
        BattleManager.Instance?.Shake(0.7f);
        if (!isFakeDying)
            knockOut.ShowKO();
        if (isSwarmed)
            FXManager.Instance?.ShowFX(FXtype.MantisSign, VectorX.AddY(CenterMassPosition, 130)); // above the KO sign

        Core.ResetMeWhite(HeroSprite);
        HeroSprite.AlphaTo(0, isFakeDying ? 1 : 1.5f).Ease(AnimationList.FlashingFade);
        if (isFakeDying)
            yield return MivvoHelper.MivvoWait(1);
        isFakeDying = isAnimatingDeath = false;
    }

    /// <summary>Shows the end of a decoy.</summary>
    internal void FallApart()
    {
        status = Status.Death;
        Hud.ToggleHUD(false, 0.1f);
        HeroShadow.AlphaTo(0, 0.2f);
        HeroSprite.AlphaTo(0, 0.15f);
    }

    // ---------- revival ----------

    public void Anim_Revive(TargetData targetData)
    {
        BattleStats.GetRevived(targetData);
        UpdateAndAnimateSkillBar(-1);
        BattleManager.BattleData?.AllRevives.Remove(BattleStats.BattleIndex);
        StartRoutine(Rise());
    }

    IEnumerator Rise()
    {
        while (isFakeDying || isAnimatingDeath || BattleStats.isFantasyDying)
            yield return MivvoHelper.MivvoWaitNull;
        Looks.LeaveTomb();
        Hud.ToggleHUD(true, 0.3f);
        Hud.Icons.Refresh(BattleStats.Statuses); // raised and lowered stats outlast a fall
        AnimateHPBar();
        Tweens.Kill(OffsetNode);
        (OffsetNode.Position, OffsetNode.Rotation, OffsetNode.Scale) = (Vector2.Zero, 0, new Vector2(Dir, 1));
        Flash(Colour.Grey(3), 0.5f);
        Tweens.Complete(HeroShadow);
        HeroShadow.AlphaTo(1, 0.3f);
        AnimIdle(0, true);
        RefreshBody(); // an animal is itself again
        if (Looks.IsBossShadowOn && !IsStraw && HeroSprite.Gradient is null)
            ToggleBossCloak(true); // the fall took it
        OffsetNode.MoveYTo(18, 0.5f).From().Ease(Ease.OutBounce);
        if (FXManager.Instance is not { } effects)
            yield break;
        var place = CenterMassPosition;
        foreach (var effect in (ReadOnlySpan<FXtype>)[FXtype.SmokePuffs, FXtype.SprinklesBattle, FXtype.n_Sparkles, FXtype.Purify])
            effects.ShowFX(effect, place);
        effects.GlowIt(place, 1, 600, 12);
        effects.GlowIt(place, 300, 0.5f, 16, new Colour(1, 0.92f, 0.02f));
    }
}
