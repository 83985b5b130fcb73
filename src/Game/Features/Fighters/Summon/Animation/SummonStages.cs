/*
 * Drives the three light sources of a summon: a lid, a pot and a gate. SummonStage holds the
 * shared light, which Pop flares up, Spawn fades and Reset switches off, while FadeGlowOut dims
 * the steady glow; the subclasses add the motion of the scenery around it. Each remembers how its
 * scenery stood at rest and moves relative to that, so repeated summons do not shift it. Pop has
 * to run before Spawn, since Pop is what activates the light.
 */
namespace Game.Summon;

/// <summary>Where a summoned fighter comes from: a light that opens, flares and goes out again.</summary>
public abstract class SummonStage : Component
{
    /// <summary>
    /// Awake reads these at once, except glow, so they have to be set before it runs.
    /// </summary>
    internal Widget glowsFader = null!;
    internal Sprite light_ = null!,
        lightGlow = null!,
        glow = null!;
    internal UISpriteAnimation impactHit = null!;

    /// <summary>Where the scroll, orb or shard appears.</summary>
    public Vector2 SpawnPos => light_.Node.WorldPosition;

    protected override void Awake()
    {
        light_.Node.Active = lightGlow.Node.Active = impactHit.Node.Active = false;
        glowsFader.Alpha = 0;
    }

    /// <summary>The light breaks out.</summary>
    public virtual void Pop()
    {
        impactHit.Node.Active = true;
        impactHit.ResetToBeginningAndPlay();
        light_.Node.Active = lightGlow.Node.Active = true;
        // A fade left from Spawn is finished first, so that it cannot pull the light down again
        // while this one raises it.
        Tweens.Complete(light_);
        light_.Alpha = 0;
        light_.AlphaTo(1, 0.3f).Ease(Ease.OutQuart);
        Tweens.Kill(lightGlow.Node);
        Tweens.Kill(lightGlow);
        lightGlow.Node.Scale = Vector2.One;
        lightGlow.Node.ScaleTo(new Vector2(1, 2), 1.2f).Ease(Ease.OutQuart);
        lightGlow.Alpha = 1;
        lightGlow.AlphaTo(0, 1.2f).Ease(Ease.OutQuart);
        Core.PunchMe(glow, 0.5f, 0.2f);
        FXManager.Instance?.ShowFX(FXtype.Sparks, VectorX.AddY(SpawnPos, 15));
    }

    /// <summary>Fades the light once the scroll, orb or shard is out.</summary>
    public virtual void Spawn()
    {
        // If Pop's fade-in of 0.3 seconds is still under way, the light jumps to full and fades
        // from there.
        Tweens.Complete(light_);
        light_.AlphaTo(0, 0.5f).Ease(Ease.InQuart);
    }

    public virtual void FadeGlowOut()
    {
        // If a tap has skipped waits, the place may still be opening.
        Tweens.CompleteUnder(Node);
        // Has to follow CompleteUnder, which would otherwise finish this fade at once.
        Core.FadeMeOut(glowsFader, 0.2f);
    }

    public abstract void Retract();

    public virtual void Reset() => light_.Node.Active = impactHit.Node.Active = false;

    /// <summary>
    /// Moves to a fixed height, -64 when on and 0 when off, after finishing any older motion, so
    /// quick toggles cannot add up.
    /// </summary>
    protected static void Arrive(Component panner, bool on, float seconds)
    {
        Tweens.Complete(panner.Node);
        panner.Node.MoveYTo(on ? -64 : 0, seconds).Ease(Ease.OutQuint);
    }
}

/// <summary>Scrolls: a heavy lid in the street.</summary>
public sealed class UI_RecruitPopup_Summoner_Manhole : SummonStage
{
    internal Sprite manhole = null!;
    /// <summary>
    /// Rest position and tint, read in Awake before anything moves the lid; OpenUp and Retract work
    /// from the first, Spawn returns to the second.
    /// </summary>
    Vector2 mhPos;
    Colour manholeColor;

    protected override void Awake()
    {
        base.Awake();
        (mhPos, manholeColor) = (manhole.Node.Position, manhole.Colour);
    }

    public void GlowUp()
    {
        Core.FadeMeIn(glowsFader, 0.2f);
        // The lid rattles before it moves.
        Tweens.Complete(manhole.Node);
        manhole.Node.PunchMove(new(5, 3), 0.35f, 40, 1);
    }

    /// <param name="leadPull">Only one of several summons moves the lid.</param>
    public void OpenUp(bool leadPull)
    {
        // Whitened for each summon, leading or not; Spawn fades it back to manholeColor.
        Core.ResetMeWhite(manhole);
        Core.GlowMe(manhole, 0.35f, 2);
        if (!leadPull)
            return;
        SoundManager.PlayPitchedSfx(SFX.Shield, 0.65f, 0.3f);
        Tweens.Complete(manhole.Node);
        // Measured from mhPos and not from where the lid is now, so opening twice leaves it at the
        // same spot.
        manhole.Node.MoveTo(mhPos + Open, 0.5f).Ease(Ease.OutQuart);
        manhole.Node.RotateTo(-7, 0.5f).Ease(Ease.OutQuart);
    }

    /// <summary>How far the lid slides aside.</summary>
    static readonly Vector2 Open = new(196, -40);

    public override void Spawn()
    {
        base.Spawn();
        manhole.ColourTo(manholeColor, 0.5f);
    }

    public override void Retract()
    {
        manhole.Node.MoveTo(mhPos, 0.15f).Ease(Ease.OutQuart);
        manhole.Node.RotateTo(0, 0.15f);
    }

    public void ChangeColor(Colour color, Curve ease)
    {
        // Killed and not completed, so the new tint starts from the colour now showing.
        Tweens.Kill(manhole);
        manhole.ColourTo(color, 0.5f).Ease(ease);
    }
}

/// <summary>Orbs: a pot full of light.</summary>
public sealed class UI_RecruitPopup_Summoner_Caldron : SummonStage
{
    internal Sprite caldron = null!;
    internal Widget orbPanner = null!;
    Vector2 caldronPos;
    Colour caldronColor;

    protected override void Awake()
    {
        base.Awake();
        (caldronPos, caldronColor) = (caldron.Node.Position, caldron.Colour);
    }

    public void IntroduceMe()
    {
        SoundManager.PlayPitchedSfx(SFX.Shield, 0.85f, 1);
        Core.ResetMeWhite(caldron);
        Core.GlowMe(caldron, 0.4f, 1.6f);
        Core.FadeMeIn(glowsFader, 0.2f);
        Tweens.Complete(caldron.Node);
        caldron.Node.PunchRotate(3, 0.5f, 22, 1);
        TogglePanner(true);
    }

    public override void Pop()
    {
        base.Pop();
        Core.ResetMeWhite(caldron);
        Core.GlowMe(caldron);
        Core.PunchMeSoft(caldron);
    }

    public override void Spawn()
    {
        base.Spawn();
        caldron.ColourTo(caldronColor, 0.5f);
    }

    public override void FadeGlowOut()
    {
        base.FadeGlowOut();
        // Placed after the base call, whose CompleteUnder could finish this tint at once.
        caldron.ColourTo(new Colour(0.9f, 0.8f, 0.8f), 0.3f);
    }

    public override void Retract() => caldron.Node.MoveTo(caldronPos, 0.15f).Ease(Ease.OutQuart);

    public override void Reset()
    {
        // Brings back the rest colour that FadeGlowOut replaced.
        caldron.ColourTo(caldronColor, 0.3f);
        TogglePanner(false);
        base.Reset();
    }

    void TogglePanner(bool on) => Arrive(orbPanner, on, on ? 0.8f : 0.3f);

    /// <summary>It goes dark while the lesser fighters of a large summon are shown.</summary>
    public void ToggleCaldronDarkness(bool on) => caldron.Gradient = on ? (Colour.Grey(0.45f), Colour.Grey(0.3f)) : null;
}

/// <summary>Elite shards and hero cards: a gate with two doors.</summary>
public sealed class UI_RecruitPopup_Summoner_Altar : SummonStage
{
    internal Sprite[] gateDoors = [];
    internal Sprite bg = null!,
        bgTop = null!;
    /// <summary>
    /// Closed positions, taken at the first ToggleGate, so the doors must still stand as laid out
    /// then.
    /// </summary>
    Vector2[]? gatePos;

    public void IntroduceMe()
    {
        SoundManager.PlayPitchedSfx(SFX.Shield, 0.85f, 1);
        // False opens the gate: the flag means closed.
        ToggleGate(false);
        Core.FadeMeIn(glowsFader, 0.2f);
    }

    public override void Retract() => ToggleGate(true);

    public void GlowBg()
    {
        Core.GlowMe(bg, 0.75f, 4);
        Core.GlowMe(bgTop, 0.75f, 4);
    }

    /// <param name="on">Closed.</param>
    public void ToggleGate(bool on)
    {
        gatePos ??= [.. gateDoors.Select(static door => door.Node.Position)];
        // Even doors move by (-50, 12) and odd ones by (50, -12), each from its closed place: door
        // 0 at (-60, 0) opens to (-110, 12), and a repeated call aims at the same point.
        for (var i = 0; i < gateDoors.Length; i++)
        {
            Tweens.Kill(gateDoors[i].Node);
            gateDoors[i]
                .Node.MoveTo(
                    gatePos[i]
                        + (
                            on ? default
                            : i % 2 == 0 ? new Vector2(-50, 12)
                            : new Vector2(50, -12)
                        ),
                    0.5f
                )
                .Ease(Ease.InOutQuart);
        }
    }
}
