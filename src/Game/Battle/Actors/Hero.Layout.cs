/*
 * Builds the node tree of a figure and keeps the references by which the rest of the class moves,
 * paints and hides its parts. Build makes the pictures first, then hangs the body, the bars and
 * the KO sign under one root, to which the Hero itself is added. Bars and KO sign start invisible.
 * FrameLights runs beside the animation and gives the two light sprites the picture that matches
 * the fighter's current frame.
 */
namespace Game.Battle;

// The parts of a figure: its pictures in units of the battle, and above its head bars and icons in units of the screen.
public sealed partial class Hero
{
    /// <summary>
    /// The icons are placed from BarWidth as well: 84 / 2 + 12 puts them 54 from the middle, so a
    /// wider bar pushes them out.
    /// </summary>
    const float BarWidth = 84,
        HpHeight = 13,
        SkillHeight = 10;

    /// <summary>Carries all pictures of the fighter, mirrored on the enemy's side.</summary>
    public Node OffsetNode { get; private set; } = null!;

    /// <summary>The fighter, and what shines behind and before it: halos, trails, flashes of the same frame.</summary>
    public Sprite HeroSprite { get; private set; } = null!;
    public Sprite Behind { get; private set; } = null!;
    public Sprite Before { get; private set; } = null!;
    public Widget HeroSpriteFader { get; private set; } = null!;
    public Sprite HeroShadow { get; private set; } = null!;
    public SpriteAnimation SpriteAnimation { get; private set; } = null!;

    /// <summary>What hangs on the fighter as long as a state lasts.</summary>
    public Node StatusNode { get; private set; } = null!;

    Widget HUDalpha = null!,
        koNode = null!;
    Bar HPbar = null!,
        HPbarFX = null!,
        Skillbar = null!,
        ShieldBar = null!;
    Sprite koBack = null!;
    Sprite[] KoLetters = null!;
    StatusIcons icons = null!;

    /// <summary>A figure in the battle, without a fighter yet.</summary>
    public static Hero Build()
    {
        // BuildHud and BuildKo attach HUDalpha and koNode to their nodes, so both must exist
        // before the root is put together.
        var hero = new Hero
        {
            HeroShadow = Kit.Plate("shadow_floor", 50, 15).Faded(1).InFront(BattleManager.SHADOW_DEPTH),
            Behind = Frame("FiguresBehind"),
            HeroSprite = Frame(AtlasManager.Battle),
            Before = Frame("FiguresBefore"),
            SpriteAnimation = new SpriteAnimation(),
            HeroSpriteFader = new Widget(),
            HUDalpha = new Widget(),
            koNode = new Widget(),
            StatusNode = new Node("status"),
        };
        hero.HeroShadow.Fill = SpriteFill.Simple;
        hero.HeroSprite.Node.Add(hero.SpriteAnimation);
        hero.HeroSprite.Node.Add(new FrameLights(hero.HeroSprite, hero.Behind, hero.Before));
        hero.OffsetNode = new Node(
            "body",
            new Node("fader", hero.Behind.Node, hero.HeroSprite.Node, hero.Before.Node).With(hero.HeroSpriteFader),
            hero.StatusNode
        );
        var root = new Node("hero", hero.HeroShadow.Node, hero.OffsetNode, hero.BuildHud(), hero.BuildKo());
        return root.Add(hero);
    }

    /// <summary>
    /// The pivot at the middle of the lower edge keeps the feet in place when frames differ in
    /// height.
    /// </summary>
    static Sprite Frame(string atlas) => new Node(atlas).Add(new Sprite { Atlas = atlas, Pivot = new Vector2(0.5f, 0) });

    Node BuildHud()
    {
        var tube = Kit.Plate("bar_tiny_tube", BarWidth, HpHeight);
        // Both fills share one tube, the cream one added first because it belongs behind the leaf
        // one.
        HPbarFX = Fill(tube, Style.Cream);
        HPbar = Fill(tube, Style.Leaf);
        // Rows are 11 apart: the health tube reaches from -6.5 to 6.5, the skill tube from -16 to
        // -6 and the shield tube from 6 to 16, so the frames touch without a gap.
        Skillbar = Fill(Kit.Plate("bar_tiny_tube", BarWidth, SkillHeight).At(0, -11), Style.Blue);
        ShieldBar = Fill(Kit.Plate("bar_tiny_tube", BarWidth, SkillHeight).At(0, 11), Style.Steel);
        ShieldBar.Node.Active = false;
        icons = new StatusIcons();
        // The inverse scale cancels that of the figures, which keeps bars and icons in screen
        // units. HPbar and HPbarFX sit on the same node, so the tube is added once for both.
        var node = new Node("hud", Skillbar, tube.Node, ShieldBar, new Node("icons").With(icons))
            .Scaled(1 / BattleManager.FIGURE_SCALE)
            .With(HUDalpha);
        HUDalpha.Alpha = 0;
        // Inactive nodes must be included, because the shield bar has just been switched off and
        // would otherwise miss its depth.
        foreach (var widget in node.FindAll<Sprite>(inactiveToo: true))
            widget.Depth = BattleManager.HUD_DEPTH;
        return node;
    }

    static Bar Fill(Sprite tube, Style style)
    {
        // Leaves a rim of 3 on every side: a tube of 84 by 13 gets a fill of 78 by 7. Pivoted at
        // its left edge and placed at -39, the fill keeps that edge when its width changes.
        var fill = Kit.Plate($"bar_tiny_{style.Word()}", tube.Width - 6, tube.Height - 6).Pivoted(0, 0.5f).At(-tube.Width / 2 + 3, 0);
        tube.Holding(fill);
        return tube.Node.Add(
            new Bar
            {
                Tube = tube,
                Fill = fill,
                Kind = "tiny_",
            }
        );
    }

    Node BuildKo()
    {
        koBack = Kit.Part("burst").Sized(150, 120);
        KoLetters = [Kit.Icon(Kit.Atlas, "battle_ko_K", 90).At(-24, 0), Kit.Icon(Kit.Atlas, "battle_ko_O", 90).At(26, -2)];
        var node = new Node("ko", koBack, KoLetters[0], KoLetters[1]).Scaled(1 / BattleManager.FIGURE_SCALE).With(koNode);
        // The 20 extra lift the KO sign over the bars.
        foreach (var widget in node.FindAll<Sprite>())
            widget.Depth = BattleManager.HUD_DEPTH + 20;
        koNode.Alpha = 0;
        return node;
    }
}

/// <summary>Shows behind and before a figure what belongs to its present frame.</summary>
sealed class FrameLights(Sprite figure, Sprite behind, Sprite before) : Component
{
    string shown = "";

    protected override void LateUpdate()
    {
        // Compares the string object, not its text, which is cheap enough for every frame. An
        // equal name in another object only repeats the same work.
        if (ReferenceEquals(shown, figure.Name))
            return;
        shown = figure.Name;
        Follow(behind);
        Follow(before);
    }

    void Follow(Sprite light)
    {
        // A frame without a picture in this atlas hides the light, so the one from the frame
        // before doesn't linger.
        light.Enabled = Pictures.Exists(light.Atlas, shown);
        if (!light.Enabled)
            return;
        light.Name = shown;
        light.UsePictureSize();
    }
}
