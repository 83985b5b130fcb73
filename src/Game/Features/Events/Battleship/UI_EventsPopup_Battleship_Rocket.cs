namespace Game.Battleship;

/// <summary>The cannon below the bay, and the rockets that it fires.</summary>
public sealed class UI_EventsPopup_Battleship_Rocket : Component
{
    const float Muzzle = 70;

    Sprite barrel = null!;
    Node cannon = null!;

    internal static UI_EventsPopup_Battleship_Rocket Build()
    {
        var s = new UI_EventsPopup_Battleship_Rocket { barrel = Kit.Part("battleship_barrel").Pivoted(0.5f, 0.25f) };
        s.cannon = Kit.Group(s.barrel).At(0, -14);
        return new Node("cannon", s.cannon, Kit.Part("battleship_carriage").At(0, -22)).Add(s);
    }

    /// <summary>Ends when the rocket lands.</summary>
    public IEnumerator BombIt(Node target, float seconds)
    {
        var to = target.StagePosition - Node.StagePosition;
        var heading = Vector2.Normalize(to - cannon.Position);
        var from = cannon.Position + heading * Muzzle;
        cannon.Rotation = float.RadiansToDegrees(MathF.Atan2(heading.Y, heading.X)) - 90;
        Core.SlideMe(barrel, -18, 0.3f);
        SoundManager.PlaySFX(SFX.BombWhizz, 0.7f);

        var trail = new Particles(Kit.Atlas, "white_circle")
        {
            Rate = 70,
            Life = (0.25f, 0.5f),
            StartSize = (14, 26),
            EndSize = 0.2f,
            StartSpeed = (10, 50),
            StartColour = (Colour.Hex(0xFFB23C), Colour.Hex(0xFFF4DC)),
            StaysBehind = true,
        };
        var body = Kit.Part("battleship_rocket").Turned(cannon.Rotation);
        var rocket = new Node("rocket", new Node("trail").With(trail), body);
        Node.Add(rocket);
        var fuse = SoundManager.Loop(SFX.FireBurst, rocket, 0.25f);
        for (var time = 0f; time < seconds; time += Time.Delta)
        {
            var share = time / seconds;
            var height = MathF.Sin(share * MathF.PI);
            rocket.Position = Vector2.Lerp(from, to, share) + new Vector2(0, 90 * height);
            body.Node.Scale = new(0.7f + 0.7f * height);
            yield return null;
        }
        body.Node.Active = false;
        trail.Stop();
        fuse.Stop();
        StartRoutine(ClearAway(rocket, trail.Life.most));
    }

    static IEnumerator ClearAway(Node rocket, float seconds)
    {
        yield return Wait.Seconds(seconds);
        rocket.Destroy();
    }

    public static void ShowHit(Vector2 place, bool isHit)
    {
        SoundManager.PlaySFX(isHit ? SFX.PlainExplosion : SFX.SplashSmall);
        if (FXManager.Instance?.ShowFX(isHit ? FXtype.n_NewExplosion : FXtype.WaterExplosion, place) is { } effect)
            effect.Node.Scale *= isHit ? 0.8f : 0.55f;
    }
}
