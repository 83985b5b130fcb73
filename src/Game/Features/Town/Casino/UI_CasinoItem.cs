namespace Game.Casino;

/// <summary>A prize in a wrapper of its tier's colour. It flies to its place closed, and bursts when it is opened.</summary>
public sealed class UI_CasinoItem : Component
{
    /// <summary>The start of the wrappers' pictures, which end in the tier.</summary>
    public const string Lantern = "dojo_lantern_", // not a text
        Capsule = "casino_capsule_"; // not a text

    public const int Legendary = 3;
    public const float FlightSeconds = 0.45f;

    static readonly string[] rarityTypes = ["rarity_common", "rarity_rare", "rarity_epic", "rarity_legendary"];
    static readonly Style[] tierStyles = [Style.Leaf, Style.Blue, Style.Purple, Style.Amber];
    static readonly int[] sparkCounts = [7, 20, 50, 100];

    string wrappers = "";
    float size;
    Sprite wrapper = null!,
        glow = null!,
        frame = null!,
        rays = null!;
    ItemDrop item = null!;
    Label rarity = null!;
    Particles sparks = null!;
    Action<UI_CasinoItem>? tapped;
    double landsAt;

    /// <summary>From 0 (common) to <see cref="Legendary"/>.</summary>
    public int Tier { get; private set; }

    /// <summary>It is closed and waits to be opened.</summary>
    public bool IsReadyToCollect { get; private set; }
    public bool IsAnimating { get; private set; }

    /// <param name="tapped">Gets a closed capsule that has landed. A preview has none.</param>
    public static UI_CasinoItem Build(string wrappers, float size, Action<UI_CasinoItem>? tapped = null)
    {
        var c = new UI_CasinoItem
        {
            wrappers = wrappers,
            size = size,
            tapped = tapped,
        };
        c.item = Kit.Item(size * (tapped is null ? 0.44f : 0.72f)).Explained();
        c.item.isDisplayOnly = true;
        c.sparks = new Node("sparks").Add(
            new Particles(Kit.Atlas, "spark")
            {
                Rate = 0,
                Life = (0.4f, 0.9f),
                StartSize = (16, 40),
                StartSpeed = (120, 380),
                Spread = 360,
                Additive = true,
            }
        );
        c.wrapper = Kit.Icon(Kit.Atlas, wrappers + 0, size).Named("capsule");
        if (tapped is not null)
            c.wrapper.Node.With(new Sway(4, 0.9f), new Button(c.OnClicked));
        return new Node(
            "prize",
            c.rays = Kit.Part("rays_gold").Sized(size * 1.7f, size * 1.7f).Spinning(30),
            c.glow = Kit.Part("glow").Sized(size * 1.5f, size * 1.5f),
            c.wrapper,
            c.item,
            c.frame = Kit.Plate("glow_frame", size * 0.72f + 16, size * 0.72f + 16).Off(),
            c.rarity = Kit.Loud("", Token.Caption, size).At(0, tapped is null ? -size * 0.58f : -size * 0.46f),
            c.sparks
        ).Add(c);
    }

    void SetMeAllUp(Reward reward, int tier)
    {
        Tier = tier;
        var colour = Token.Of(tierStyles[tier]);
        Tweens.Kill(wrapper);
        wrapper.Faded(1).Show(Kit.Atlas, wrappers + tier, size);
        wrapper.Node.Active = true;
        glow.Colour = colour.WithAlpha(0.3f + 0.2f * tier);
        rays.Node.Active = tier == Legendary;
        sparks.StartColour = (colour, Token.TextLight);
        (rarity.Text, rarity.Colour) = (LanguageManager.Get(rarityTypes[tier]), Colour.Lerp(colour, Token.TextLight, 0.5f));
        item.UpdateMyVisuals(reward);
    }

    /// <summary>As a preview: the prize is seen in its wrapper.</summary>
    public void DisplayItem(Reward reward, int tier)
    {
        SetMeAllUp(reward, tier);
        Core.PunchMeSoft(item);
        Core.GlowMe(wrapper, 0.4f, 2);
    }

    /// <summary>Flies closed from one place to another.</summary>
    public void RevealTier(Reward reward, int tier, Vector2 from, Vector2 to)
    {
        Node.Active = true;
        SetMeAllUp(reward, tier);
        item.Node.Active = rarity.Node.Active = frame.Node.Active = false;
        (IsReadyToCollect, IsAnimating, landsAt) = (true, false, Time.RealNow + FlightSeconds);
        Tweens.Kill(Node);
        Node.At(from.X, from.Y).Scaled(0.4f);
        Node.MoveTo(to, FlightSeconds).Ease(Ease.OutCubic).RealTime();
        Node.ScaleTo(1, FlightSeconds).Ease(Ease.OutBack).RealTime();
    }

    /// <param name="index">Its turn among those that open together.</param>
    public void DisplayResult(int index)
    {
        (IsReadyToCollect, IsAnimating) = (false, true);
        StartRoutine(Burst(index));
    }

    IEnumerator Burst(int index)
    {
        yield return Wait.RealSeconds(index * 0.03f);
        if (index % 2 == 0)
            SoundManager.PlaySFX(SFX.BubblePop);
        wrapper.Node.Active = false;
        item.Node.Active = rarity.Node.Active = true;
        frame.Tinted(Token.Of(tierStyles[Tier])).Node.Active = Tier > 1;
        sparks.Emit(sparkCounts[Tier]);
        Core.PunchMe(item, 0.6f, 0.4f);
        Core.GlowMe(item.ItemSprite, 0.4f + 0.3f * Tier);
        if (Tier > 1)
        {
            FXManager.Instance?.GlowIt(Node.WorldPosition, 1.2f, Tier == Legendary ? 700 : 400, 1);
            FXManager.Instance?.ShowFX(Tier == Legendary ? FXtype.n_SparklesBig : FXtype.n_SparklesPurple, Node.WorldPosition);
            yield return Wait.RealSeconds(0.1f);
            SoundManager.PlaySFX(Tier == Legendary ? SFX.GoodExplosion : SFX.CollectShimmer);
        }
        IsAnimating = false;
    }

    void OnClicked()
    {
        if (IsReadyToCollect && Time.RealNow >= landsAt)
            tapped!(this);
    }
}
