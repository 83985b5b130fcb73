using Game.Battle;

namespace Game;

/// <summary>
/// The gate that falls shut when a fight begins. Behind it the battle is set up; it opens when the backend's log is there and the
/// minimum display time has passed.
/// </summary>
public sealed class UI_VantorTransition : Component
{
    const float introDuration = 0.5f,
        Leaf = 400;

    /// <summary>The number of frames in which the sign still comes nearer, before it rests.</summary>
    const int Growth = 50;

    static Ref<UI_VantorTransition> shown;

    Node logoT = null!;
    Widget readyFader = null!;
    Sprite zappingGlow = null!,
        readyGlow = null!,
        left = null!,
        right = null!;
    Label readyLabel = null!;

    /// <summary>The view is covered: a battle's intro waits for it.</summary>
    public static bool IsTransitioning { get; private set; }

    [Layout("Prefabs/VantorTransition")]
    static Node Build(UI_VantorTransition s)
    {
        s.readyLabel = Kit.Ribbon("battle_ready", 380);
        return new Node(
            "gate",
            s.left = GateLeaf(1, Flip.None),
            s.right = GateLeaf(0, Flip.Horizontal),
            s.readyGlow = Kit.Part("glow_gold").Scaled(4).At(0, 10),
            s.logoT = new Node("logo", TitleSign.Make()) { Y = 100 },
            s.zappingGlow = Kit.Part("soft").Sized(240, 900).Tinted(Colour.Hex(0xFFE9A6)),
            s.readyFader = s.readyLabel.Node.Parent!.At(0, -178).Scaled(1.15f).Get<Sprite>()!
        ).With(new Panel { Layer = Layers.Curtain, Size = new(ScreenX.Width, ScreenX.MaxHeight) }, new Button());
    }

    /// <summary>The picture lies on a plain sheet, so that nothing shines through while it comes from the disk.</summary>
    static Sprite GateLeaf(float pivot, Flip flip) =>
        Kit.Part("white")
            .Sized(Leaf, ScreenX.MaxHeight + 8)
            .Pivoted(pivot, 0.5f)
            .Tinted(Colour.Hex(0x4E1030))
            .Holding(Painted(pivot, flip));

    static Sprite Painted(float pivot, Flip flip)
    {
        var leaf = Kit.Part("gate_leaf").Sized(Leaf, ScreenX.MaxHeight + 8).Pivoted(pivot, 0.5f);
        leaf.Flip = flip;
        return leaf;
    }

    protected override void Awake()
    {
        shown.Value?.Node.Destroy(); // the last gate may still be opening
        shown = this;
        StartRoutine(Play());
    }

    protected override void OnDestroy() => IsTransitioning = false;

    IEnumerator Play()
    {
        IsTransitioning = true;
        logoT.Scale = new(64);
        var arrival = logoT.ScaleTo(1, introDuration).Ease(Ease.OutQuart).RealTime();
        // It begins as one bright flash: the screen before and the battle behind are never seen together.
        foreach (var leaf in Leaves)
            leaf.ColourTo(Colour.Grey(6), 0.4f).From().Ease(Ease.OutQuart).RealTime();
        zappingGlow.Node.X = -ScreenX.Width / 2 - 100;
        zappingGlow.Node.MoveXTo(ScreenX.Width / 2 + 100, 0.75f).Ease(AnimationList.MivvoBounce).RealTime();
        zappingGlow.AlphaTo(0, 0.75f).Ease(Ease.InExpo).RealTime();
        readyGlow.AlphaTo(0, 1).Ease(Ease.InQuart).RealTime();
        readyFader.Node.MoveXTo(-200 - ScreenX.Width / 2, 0.3f).From().Ease(Ease.OutQuint).RealTime();
        Core.PunchMe(readyLabel, 0.7f, 0.4f);
        Core.GlowMe(readyLabel, 0.8f, 3);
        SoundManager.PlayPitchedSfx(SFX.SkillCharged, 1, 0.4f);
        SoundManager.PlayPitchedSfx(SFX.CollectShimmer, 2, 0.6f);
        SoundManager.PlaySFX(SFX.SpecialWhoosh);

        yield return Wait.RealSeconds(0.25f);
        SoundManager.Jump();
        yield return Hold(Time.RealNow + Math.Max(MinimumHold, BufferManager.GetServerThrottle(false)), arrival);

        IsTransitioning = false;
        SoundManager.PlaySFX(SFX.SlideSoftReverse);
        Tweens.Kill(logoT);
        logoT.ScaleTo(0, 0.25f).Ease(Ease.InQuart).RealTime();
        readyFader.Node.MoveXTo(ScreenX.Width / 2 + 260, 0.2f).Ease(Ease.InQuart).RealTime();
        readyFader.AlphaTo(0, 0.2f).Ease(Ease.InExpo).RealTime();
        yield return Wait.RealSeconds(0.1f);
        left.Node.MoveXTo(-Leaf - 40, 0.4f).Ease(Ease.InCubic).RealTime();
        yield return right.Node.MoveXTo(Leaf + 40, 0.4f).Ease(Ease.InCubic).RealTime().Wait();
        Node.Destroy();
    }

    IEnumerator Hold(double until, Tween arrival)
    {
        for (var growth = Growth; IsWaiting(until); )
        {
            if (!arrival.Playing && growth-- > 0)
                logoT.Scale += new Vector2(0.0015f);
            yield return null;
        }
    }

    static bool IsWaiting(double until) =>
        BattleManager.Instance is not null
        && GeneralManager.IsGucci
        && !GeneralManager.IsDisconnected // the gate would hide the question that leads on
        && !BattleManager.IsRefused
        && (Time.RealNow < until || !BattleManager.IsLoaded || BattleManager.IsServerChillin);

    /// <summary>In seconds. Boss battles may wait longer.</summary>
    static float MinimumHold =>
        BattleManager.BattleMode switch
        {
            BattleMode.Campaign or BattleMode.Sewer => 0.4f,
            BattleMode.SoloBoss => 0.85f,
            BattleMode.GuildBoss => 1.2f,
            _ => 0.5f,
        };

    IEnumerable<Sprite> Leaves => left.Node.FindAll<Sprite>().Concat(right.Node.FindAll<Sprite>());

    [Reset]
    static void Clear() => IsTransitioning = false;
}
