namespace Game.Stall;

/// <summary>The house of a stall: counter, vendor and lanterns below, and above them the floors that its stars have built.</summary>
public sealed class StallBuilding : Component
{
    /// <summary>Drawn for the street's scale and shown a little smaller, so that six stars fit below the wallet.</summary>
    internal const float Scale = 1.72f;

    /// <summary>The counter's height, in its own units.</summary>
    internal const float CounterTop = 74;

    const float RoofLine = 267.5f,
        LanternX = 90.5f,
        LanternY = 177;

    static readonly Colour litColour = new(1.04f, 1, 0.97f),
        lockedColour = new(0.7f, 0.67f, 0.88f);

    Sprite ground = null!,
        top = null!,
        vendor = null!,
        blind = null!,
        sign = null!,
        light = null!,
        flash = null!;
    UISpriteAnimation vendorSteps = null!;
    Sway beckoning = null!;
    Particles steam = null!;
    readonly List<Lantern> lanterns = [];
    readonly List<Sprite> wares = [];

    /// <summary>Where the wares lie: two on their hooks, two on the counter.</summary>
    static readonly Vector2[] warePlaces = [new(-67.2f, 132.6f), new(-25.2f, 132.6f), new(-67.2f, 76.2f), new(-25.2f, 76.2f)];

    /// <summary>The present tint: evening or night.</summary>
    internal Colour Tone { get; private set; } = Colour.White;

    internal static StallBuilding Build()
    {
        var own = new StallBuilding
        {
            ground = Part("store_locked").Named("ground floor"),
            top = Part("").At(0, RoofLine),
            light = Kit.Part("glow_gold").Sized(230, 190).At(0, 130),
            vendor = Kit.Picture("People", "").Pivoted(0.5f, 0).At(36, CounterTop).Scaled(1.16f).Named("vendor"),
            blind = Part("street_blind").At(0, CounterTop),
            sign = Part("").At(0, 86).Named("locked sign"),
            flash = Part("store_locked").Faded(0),
            vendorSteps = new UISpriteAnimation { framesPerSecond = 6 },
            steam = new Particles(Kit.Atlas, "soft")
            {
                Rate = 3,
                Life = (2.2f, 3.2f),
                StartSize = (12, 20),
                EndSize = 2.8f,
                StartSpeed = (16, 26),
                Direction = 84,
                Spread = 18,
                FadeOut = 0.9f,
                Most = 12,
                StartColour = (new(1, 1, 1, 0.5f), new(1, 0.97f, 0.92f, 0.7f)),
            },
        };
        own.light.Additive = own.flash.Additive = true;
        (own.blind.Fill, own.blind.FillDirection) = (SpriteFill.Filled, FillDirection.TopToBottom);
        own.vendor.Node.Add(own.vendorSteps);
        own.beckoning = own.vendor.Node.Add(new Sway(8, 0.8f) { Enabled = false });
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            own.lanterns.Add(Lantern.Build(0, side * LanternX, LanternY, 1.24f));
        foreach (var place in warePlaces)
            own.wares.Add(Part("").At(place.X, place.Y).Named("ware"));
        return new Node(
            "building",
            own.top.Node,
            own.ground.Node,
            own.light.Node,
            Kit.Group([.. own.wares.Select(static ware => ware.Node)]),
            own.vendor.Node,
            new Node("tea") { Position = new(-70, 84) }.With(own.steam),
            own.blind.Node,
            own.lanterns[0].Node,
            own.lanterns[1].Node,
            own.sign.Node,
            own.flash.Node
        )
        {
            Scale = new Vector2(Scale),
        }.Add(own);

        static Sprite Part(string name) => Kit.Picture("Street", name).Pivoted(0.5f, 0);
    }

    /// <param name="stars">Not always those it has: the next floor can be looked at before it is bought.</param>
    internal void Show(StallData stall, int stars)
    {
        var locked = stars < 1;
        Show(ground, locked ? "store_locked" : stall.PictureName + "base");
        Show(flash, ground.Name);
        Show(sign, stall.PictureName + "locked");
        (sign.Node.Active, top.Node.Active) = (locked, !locked);
        if (!locked)
        {
            Show(top, $"{stall.PictureName}roof_{Math.Min(stars, 6) - 1:00}");
            for (var i = 0; i < wares.Count; i++)
                Show(wares[i], $"{stall.PictureName}props_{i:00}");
        }
        vendorSteps.namePrefix = $"worker_{stall.StageIndex:00}_{stall.TypeIndex % StallRules.StallsPerStage:00}_";
        vendorSteps.ResetToBeginningAndPlay();

        static void Show(Sprite sprite, string name) => sprite.Show("Street", name);
    }

    /// <summary>The tint of a stall and its surroundings.</summary>
    internal static Colour ToneOf(bool lit, bool locked) =>
        lit ? litColour
        : locked ? lockedColour
        : ColorList.OffNightColor;

    /// <param name="lit">It sells, or its money waits.</param>
    /// <param name="hasWares">It is not sold out yet.</param>
    /// <param name="isLocked">Otherwise the keeper stays and the door lanterns burn, even at night.</param>
    /// <param name="blindDown">The share of the room that the blind covers.</param>
    /// <param name="seconds">Above 0 the change can be watched.</param>
    internal void Light(bool lit, bool hasWares, bool isLocked, Colour tone, float blindDown, float seconds)
    {
        (vendor.Node.Active, steam.Node.Active) = (!isLocked, lit);
        vendor.Colour = lit ? Colour.White : tone;
        // While gold waits, the keeper swings and gestures to call the player over.
        beckoning.Enabled = lit && !hasWares;
        vendor.Node.Rotation = 0;
        vendorSteps.framesPerSecond =
            beckoning.Enabled ? 10
            : lit ? 6
            : 2;
        foreach (var ware in wares)
            ware.Node.Active = hasWares;
        Lower(blindDown, seconds > 0);
        if (Tone == tone)
            return;
        Tone = tone;
        foreach (var wall in (ReadOnlySpan<Sprite>)[ground, top])
        {
            Tweens.Kill(wall);
            if (seconds > 0)
                wall.ColourTo(tone, seconds);
            else
                wall.Colour = tone;
        }
        Tweens.Kill(light);
        light.AlphaTo(
            lit ? 0.3f
                : isLocked ? 0
                : 0.12f,
            seconds
        );
        foreach (var lantern in lanterns)
            lantern.Burn(!isLocked, tone, seconds);
    }

    void Lower(float amount, bool move)
    {
        Tweens.Kill(blind);
        if (!move || blind.Amount == amount)
        {
            Set(amount);
            return;
        }
        var isDown = amount > blind.Amount;
        Tweens.Value(blind, blind.Amount, amount, isDown ? 0.55f : 0.4f, Set).Ease(isDown ? Ease.OutBounce : Ease.OutCubic);
        void Set(float share) => blind.Node.Active = (blind.Amount = share) > 0;
    }

    // ---------- animations ----------

    /// <summary>Bounces in answer to a tap.</summary>
    internal void Bounce(float intensity)
    {
        Tweens.Complete(Node);
        Node.PunchScale(new Vector2(0.07f, -0.05f) * intensity * Scale, 0.4f, 4, 0.6f);
        foreach (var lantern in lanterns)
            lantern.Push(9 * intensity);
    }

    /// <summary>Everything on show hops out of its place, one after the other, and clatters back.</summary>
    internal void HopWares()
    {
        for (var i = 0; i < wares.Count; i++)
        {
            var (ware, home, fall, turn) = (wares[i], warePlaces[i], 0.5f + i / 7f, i % 2 == 0 ? 22 : -22);
            if (!ware.Node.Active)
                continue;
            Tweens.Kill(ware);
            Tweens.Kill(ware.Node);
            (ware.Node.Y, ware.Node.Rotation, ware.Node.Scale) = (home.Y, 0, Vector2.One);
            ware.Colour = Colour.Grey(2.2f);
            ware.ColourTo(Colour.White, fall);
            // Up quickly, down with a bounce; largest at the top.
            Tweens
                .Start(
                    ware.Node,
                    fall + 0.14f,
                    way =>
                    {
                        var seconds = way * (fall + 0.14f);
                        var height = seconds < 0.14f ? Ease.OutQuad(seconds / 0.14f) : 1 - Ease.OutBounce((seconds - 0.14f) / fall);
                        ware.Node.Y = home.Y + 34 * height;
                        ware.Node.Rotation = turn * height;
                        ware.Node.Scale = new Vector2(1 + 0.22f * height);
                    }
                )
                .Ease(Ease.Linear);
        }
    }

    /// <summary>The ridge, above the pavement.</summary>
    internal float Height => (RoofLine + top.Height) * Scale;

    /// <summary>All of it lights up for a moment.</summary>
    internal void Flash()
    {
        foreach (var (wall, seconds) in (ReadOnlySpan<(Sprite, float)>)[(ground, 0.7f), (top, 0.5f)])
        {
            Tweens.Kill(wall);
            wall.Colour = Tone * 3;
            wall.ColourTo(Tone, seconds).Ease(Ease.OutQuart);
        }
        Tweens.Kill(flash);
        flash.Alpha = 1;
        flash.AlphaTo(0, 0.5f);
    }

    /// <summary>Pulses until the tween is killed, to ask for a tap.</summary>
    internal Tween Glow() => ground.ColourTo(Tone * 1.7f, 0.45f).Ease(Ease.InSine).Loop(yoyo: true);
}
