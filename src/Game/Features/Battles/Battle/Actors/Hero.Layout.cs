namespace Game.Battle;

// The parts of a figure: its pictures in units of the battle, and above its head bars and icons in units of the screen.
public sealed partial class Hero
{
    /// <summary>Carries all pictures of the fighter, mirrored on the enemy's side.</summary>
    public Node OffsetNode { get; private set; } = null!;

    /// <summary>The fighter, and what shines behind and before it: halos, trails, flashes of the same frame.</summary>
    public Sprite HeroSprite { get; private set; } = null!;
    public Sprite Behind { get; private set; } = null!;
    public Sprite Before { get; private set; } = null!;
    public Widget HeroSpriteFader { get; private set; } = null!;
    public Sprite HeroShadow { get; private set; } = null!;
    public UISpriteAnimation SpriteAnimation { get; private set; } = null!;

    internal Hero_Hud Hud { get; }
    internal Hero_StatusLooks Looks { get; }
    internal Hero_Orbs Orbs { get; }

    readonly Hero_KnockOut knockOut = new();

    Hero() => (Hud, Looks, Orbs) = (new(this), new(this), new(this));

    /// <summary>A figure in the battle, without a fighter yet.</summary>
    public static Hero Build()
    {
        var hero = new Hero
        {
            HeroShadow = Kit.Plate("shadow_floor", 50, 15).Faded(1).InFront(BattleManager.SHADOW_DEPTH),
            Behind = Frame("FiguresBehind"),
            HeroSprite = Frame(AtlasManager.Battle),
            Before = Frame("FiguresBefore"),
            SpriteAnimation = new UISpriteAnimation(),
            HeroSpriteFader = new Widget(),
        };
        hero.HeroShadow.Fill = SpriteFill.Simple;
        hero.HeroSprite.Node.Add(hero.SpriteAnimation);
        hero.HeroSprite.Node.Add(new FrameLights(hero.HeroSprite, hero.Behind, hero.Before));
        hero.OffsetNode = new Node(
            "body",
            new Node("fader", hero.Behind.Node, hero.HeroSprite.Node, hero.Before.Node).With(hero.HeroSpriteFader),
            new Node("status").With(hero.Looks)
        );
        var root = new Node("hero", hero.HeroShadow.Node, hero.OffsetNode, hero.Hud.Build(), hero.knockOut.Build());
        return root.Add(hero);
    }

    static Sprite Frame(string atlas) => new Node(atlas).Add(new Sprite { Atlas = atlas, Pivot = new Vector2(0.5f, 0) });
}

/// <summary>Shows behind and before a figure what belongs to its present frame.</summary>
sealed class FrameLights(Sprite figure, Sprite behind, Sprite before) : Component
{
    string shown = "";

    protected override void LateUpdate()
    {
        if (ReferenceEquals(shown, figure.Name))
            return;
        shown = figure.Name;
        Follow(behind);
        Follow(before);
    }

    void Follow(Sprite light)
    {
        light.Enabled = Pictures.Exists(light.Atlas, shown);
        if (!light.Enabled)
            return;
        light.Name = shown;
        light.UsePictureSize();
    }
}
