namespace Game;

/// <summary>The fairy: appears in a puff whenever her node is activated, then hovers.</summary>
public sealed class Fairy : Component
{
    Bob idleTween = null!;
    Sprite glow = null!,
        sprite = null!;

    internal static Fairy Build()
    {
        var own = new Fairy
        {
            glow = Kit.Part("glow_gold").Sized(170, 170).Faded(0),
            sprite = Kit.Picture("People", "").Faded(0),
            idleTween = new Bob(7, 2.6f),
        };
        // The fairy has a glow of her own.
        var halo = Kit.Part("glow_gold").Sized(130, 130).Faded(0.45f);
        own.glow.Additive = halo.Additive = true;
        own.sprite.Node.Add(new UISpriteAnimation("fairy_", 9));
        return new Node("fairy", new Node("air", halo.Node, own.glow.Node, own.sprite.Node).With(own.idleTween)).Add(own);
    }

    protected override void OnEnable() => StartRoutine(Enter());

    IEnumerator Enter()
    {
        Tweens.Kill(sprite);
        Tweens.Kill(glow);
        (sprite.Alpha, glow.Alpha, idleTween.Enabled) = (0, 0, true);
        yield return MivvoHelper.MivvoWait(0.5f);
        glow.Alpha = 1;
        sprite.AlphaTo(1, 1);
        glow.AlphaTo(0, 0.3f);
        yield return MivvoHelper.MivvoWait(0.1f);
        // Beside her, or the puff would lie on a window that opens meanwhile.
        FXManager.Instance?.ShowFX(FXtype.n_Poof, Node.WorldPosition, Node);
        yield return MivvoHelper.MivvoWait(0.6f);
        idleTween.Enabled = false;
        yield return MivvoHelper.MivvoWait(2.4f);
        idleTween.Enabled = true;
    }
}
