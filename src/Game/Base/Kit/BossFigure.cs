namespace Game;

public static partial class Kit
{
    /// <summary>A boss of assets/art/figures/bosses.txt, large and breathing, in the colours and the light of a faction. It stands on the node's place.</summary>
    /// <param name="height">Of its body. Weapons reach beyond it.</param>
    public static BossFigure BossFigure(float height)
    {
        var body = new Node("figure").Add(new Sprite { Pivot = new(0.5f, 0), Flip = Flip.Horizontal });
        var boss = new BossFigure
        {
            Height = height,
            Body = body,
            Breath = body.Node.Add(new UISpriteAnimation("", 8)),
            Aura = Part("glow").Sized(height * 1.9f, height * 1.6f).At(0, height * 0.5f),
            Mover = new Node("mover", body),
        };
        return new Node("boss", boss.Aura, Part("shadow_floor").Sized(height, height * 0.18f).At(0, 4), boss.Mover).Add(boss);
    }
}

public sealed class BossFigure : Component
{
    (string Name, ColorType Faction, bool IsDown) shown;

    internal float Height { get; init; }
    internal Sprite Body { get; init; } = null!;
    internal UISpriteAnimation Breath { get; init; } = null!;
    internal Sprite Aura { get; init; } = null!;
    internal Node Mover { get; init; } = null!;

    public void Show(string name, ColorType faction, bool isDown = false)
    {
        if (shown == (name, faction, isDown))
            return;
        shown = (name, faction, isDown);
        Body.Show(AtlasManager.Large + faction, name + "_idle_01");
        Body.Node.Scaled(Height / Body.Height);
        Body.Colour = isDown ? Token.Spent : Colour.White;
        Aura.Colour = ColorList.GetHighlightColor(faction, isDown ? 0.15f : 0.5f);
        Breath.Enabled = !isDown;
        if (isDown)
            Body.Show(Body.Atlas, name + "_death");
        else
        {
            Breath.namePrefix = name + "_idle_";
            Breath.ResetToBeginningAndPlay();
        }
    }

    /// <summary>Plays a jump and a sound, when the boss appears or is tapped.</summary>
    public void Roar()
    {
        if (shown.IsDown)
            return;
        Tweens.Complete(Mover);
        Mover.JumpTo(Vector2.Zero, Height * 0.07f, 0.3f).RealTime();
        Mover.PunchScale(new(0.08f), 0.6f, 5, 0.6f).RealTime();
        Core.GlowMe(Body, 0.4f, 1.6f);
        SoundManager.PlaySFX(SFX.BattleBullPuff, 0.7f);
    }
}
