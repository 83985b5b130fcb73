namespace Game.Gear;

/// <summary>Uncovers a newly summoned dragon: a light whirls inwards and bursts, larger and golden for a valuable one.</summary>
public sealed class UI_ArtifactWidget_RevealHelper : Component
{
    const float BurstSeconds = 0.3f;

    /// <returns>Seconds until the dragon is seen.</returns>
    public float ShowReveal(bool isGold)
    {
        StartRoutine(Reveal(isGold));
        return BurstSeconds;
    }

    IEnumerator Reveal(bool isGold)
    {
        var (size, seconds) = isGold ? (520, 1f) : (340, 0.5f);
        var colour = isGold ? Token.Gold : Colour.Hex(0xC58CFF);
        var light = Kit.Part("rays_gold").Sized(size, size).Tinted(colour).Spinning(isGold ? -900 : -600);
        light.Additive = true;
        // Beside the card, which stays hidden until the burst.
        var card = Node.Scale;
        Node.Scale = Vector2.Zero;
        Node.Parent!.Add(light.At(Node.X, Node.Y));
        light.Node.ScaleTo(0.1f, BurstSeconds).Ease(Ease.InQuad);
        SoundManager.PlaySFX(SFX.SummonReveal, 0.5f);
        yield return Wait.Seconds(BurstSeconds);

        light.Node.Destroy();
        Node.Scale = card;
        Core.PunchMe(this, 0.5f, 0.25f);
        var place = Node.WorldPosition;
        FXManager.Instance?.GlowIt(place, size * 4 / 3, seconds * 2.2f, colour, "Big_Glow_1");
        FXManager.Instance?.ShowFX(FXtype.n_Sparkles, place);
        if (!isGold)
            yield break;
        FXManager.Instance?.ShowFX(FXtype.n_BigPoof, place);
        SoundManager.PlaySFX(SFX.PlainExplosion);
        yield return Wait.Seconds(0.15f);
        SoundManager.PlaySFX(SFX.SpecialPowerUp);
    }
}
