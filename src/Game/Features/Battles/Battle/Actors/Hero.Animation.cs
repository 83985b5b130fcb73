namespace Game.Battle;

// The pictures: at rest, striking, stunned.
public sealed partial class Hero
{
    public const int IDLE_FPS = 8,
        ATK_FPS = 12;

    Routine? _animidle;

    /// <summary>Whether the fighter has pictures for its skill. Without them the skill is struck like any blow.</summary>
    public bool HasCustomSkill => Pictures.Exists(HeroSprite.Atlas, BattlePrefix + "_skill_01");

    public string GetAttackPrefix(bool isSkill) => BattlePrefix + (isSkill ? "_skill_" : "_attack_");

    /// <summary>The frame of contact. The pictures say themselves which one it is.</summary>
    public int GetHitFrame(bool isSkill)
    {
        var frames = Pictures.StartingWith(HeroSprite.Atlas, GetAttackPrefix(isSkill && HasCustomSkill));
        for (var i = 0; i < frames.Length; i++)
            if (frames[i].Mark("hit") is not null)
                return i;
        return frames.Length / 2;
    }

    /// <summary>The blow has begun and has not yet reached its frame of contact.</summary>
    public bool IsAttackFrameReady(bool isSkill) =>
        status == Status.Attack && SpriteAnimation.isPlaying && SpriteAnimation.Frame < GetHitFrame(isSkill);

    /// <summary>Winds up and strikes. The sound of the blow comes with its frame of contact.</summary>
    public void Anim_Attack(bool isSkill)
    {
        if (IsGameOver)
            return;
        ClearIdle();
        status = Status.Attack;
        var showsSkill = isSkill && HasCustomSkill;
        Play(GetAttackPrefix(showsSkill), GetAttackFps(showsSkill), loop: false);
        if (!showsSkill)
            SpriteAnimation.AddRepeatingFrames(-1, -1, 1); // the blow is held for a moment
        SpriteAnimation.ResetToBeginningAndPlay();
        SoundManager.PreAttack(GetHeroName(), isSkill);
    }

    void Play(string prefix, float fps, bool loop)
    {
        (SpriteAnimation.framesPerSecond, SpriteAnimation.loop) = (fps, loop);
        SpriteAnimation.namePrefix = prefix;
        SpriteAnimation.ResetToBeginningAndPlay();
    }

    /// <summary>One picture that stays until the fighter moves again. False: there is none.</summary>
    bool Pose(string frame)
    {
        if (!Pictures.Exists(HeroSprite.Atlas, frame))
            return false;
        SpriteAnimation.Pause();
        HeroSprite.Name = frame;
        HeroSprite.UsePictureSize();
        return true;
    }

    public void ClearIdle()
    {
        _animidle?.Stop();
        _animidle = null;
    }

    /// <summary>Back to rest, or to whatever holds the fighter.</summary>
    /// <param name="force">Even though it lies on the floor: it has risen.</param>
    public void AnimIdle(float delay, bool force)
    {
        ClearIdle();
        _animidle = StartRoutine(Idle(delay, force));
    }

    IEnumerator Idle(float delay, bool force)
    {
        if (isFakeDying || isAnimatingDeath || BattleStats.Battle_HP < 0 || IsShowingDeath && !force)
            yield break;
        if (delay > 0)
        {
            yield return Wait.Seconds(delay);
            if (IsGameOver)
                yield break;
        }
        status = Status.Idle;
        if (ShowHeldPose())
            yield break;
        Play(SpecialPrefix ?? BattlePrefix + "_idle_", IDLE_FPS, loop: true);
        SpriteAnimation.Frame = GameRandom.Shared.Next(Math.Max(SpriteAnimation.frames, 1)); // so that idle animations are not in sync
    }

    // ---------- body motion ----------

    /// <summary>Hit-stop: pauses the animation for a moment when a blow lands.</summary>
    void Freeze(float seconds)
    {
        if (!SpriteAnimation.isPlaying)
            return;
        var fps = SpriteAnimation.framesPerSecond;
        if (fps == 0)
            return;
        SpriteAnimation.framesPerSecond = 0;
        StartRoutine(Thaw());

        IEnumerator Thaw()
        {
            yield return Wait.Seconds(seconds);
            if (SpriteAnimation.framesPerSecond == 0)
                SpriteAnimation.framesPerSecond = fps;
        }
    }

    /// <summary>Draws back before the blow.</summary>
    void WindUp()
    {
        Tweens.Kill(OffsetNode);
        OffsetNode.Scale = new Vector2(Dir, 1);
        OffsetNode.RotateTo(Dir * 5, 0.16f).Ease(Ease.OutQuad);
        OffsetNode.MoveTo(new Vector2(-Dir * 7, 0), 0.22f).Ease(Ease.OutCubic);
    }

    /// <summary>Lunges forward, holds during the hit, and returns.</summary>
    void Lunge(float way)
    {
        Tweens.Kill(OffsetNode);
        (OffsetNode.Position, OffsetNode.Rotation) = (new Vector2(Dir * way, 0), -Dir * 4);
        OffsetNode.MoveTo(Vector2.Zero, 0.3f).Delay(0.12f).Ease(Ease.InOutQuad);
        OffsetNode.RotateTo(0, 0.3f).Delay(0.12f).Ease(Ease.InOutQuad);
    }

    /// <summary>Leans into a run and straightens up before the blow.</summary>
    void Lean(float degrees, float seconds)
    {
        Tweens.Kill(OffsetNode);
        OffsetNode.Position = Vector2.Zero;
        OffsetNode.RotateTo(-Dir * degrees, seconds).Ease(Ease.OutQuad);
    }

    /// <summary>Flashes up and returns to its own colour, whatever flash was still going on.</summary>
    internal void Flash(Colour colour, float seconds)
    {
        Tweens.Kill(HeroSprite);
        HeroSprite.Colour = DefaultColor;
        HeroSprite.ColourTo(colour, seconds).From().Ease(Ease.OutQuart);
    }

    public void HighlightPlayer()
    {
        if (!IsShowingDeath)
            Flash(ColorList.Bleach, 0.2f);
    }

    public void HighlightMe()
    {
        if (IsShowingDeath)
            return;
        Flash(Colour.Grey(3), 0.5f);
        Core.PunchMeSoft(HeroSprite);
    }
}
