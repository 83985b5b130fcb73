namespace Game.Stall;

/// <summary>What lies behind a stall: the far town, houses, trees and the pavement of its stage.</summary>
public sealed class UI_StallBg : Component
{
    /// <summary>The street's pictures are drawn at half their size.</summary>
    internal const float StreetScale = 2;

    Widget backdrop = null!;
    Sprite mountains = null!,
        house = null!,
        trees = null!,
        grass = null!;
    Node smoke = null!;
    readonly List<Sprite> puffs = [];

    /// <param name="wide">Of the pavement.</param>
    internal static UI_StallBg Build(float wide)
    {
        var own = new UI_StallBg
        {
            backdrop = new Widget { Size = default },
            mountains = Part(),
            house = Part(),
            trees = Part(),
            grass = Part().Pivoted(0.5f, 1).At(0, 12).Scaled(StreetScale),
        };
        (own.grass.Fill, own.grass.Width) = (SpriteFill.Tiled, wide / StreetScale);
        // Chimney smoke behind the roofs.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-150, 176), (146, 226), (-118, 168)])
            own.puffs.Add(Kit.Picture("Effects", "").At(x, y).Off());
        own.smoke = Kit.Group([.. own.puffs.Select(static puff => puff.Node)]);
        own.smoke.Add(
            new CloudsFX(
                [
                    .. own.puffs.Select(static puff =>
                        puff.Node.Add(new UISpriteAnimation("street_smoke_", 6, loop: false) { SwitchesOff = true })
                    ),
                ],
                [0.05f, 0.4f, 0.7f]
            )
        );
        return new Node(
            "scenery",
            new Node("backdrop", own.mountains.Node, own.smoke, own.house.Node, own.trees.Node) { Scale = new Vector2(StreetScale) }.With(
                own.backdrop
            ),
            own.grass.Node
        ).Add(own);

        static Sprite Part() => Kit.Picture("Street", "").Pivoted(0.5f, 0);
    }

    internal void Show(StallData stall)
    {
        foreach (var (sprite, name) in (ReadOnlySpan<(Sprite, string)>)[(mountains, "mountains"), (house, "houses"), (trees, "bush")])
        {
            sprite.Show("Street", $"{name}_{stall.StageIndex:00}");
            // Every second one is seen from the other side, so that the street does not repeat itself.
            sprite.Flip = stall.TypeIndex % 2 == 1 ? Flip.Horizontal : Flip.None;
        }
        grass.Name = $"ground_{stall.StageIndex:00}";
        grass.Height = Pictures.SizeOf("Street", grass.Name)?.Y ?? 0;
    }

    internal void Tint(Colour colour, float seconds)
    {
        foreach (var sprite in (ReadOnlySpan<Sprite>)[mountains, house, trees, grass])
        {
            Tweens.Kill(sprite);
            if (seconds > 0)
                sprite.ColourTo(colour, seconds);
            else
                sprite.Colour = colour;
        }
        foreach (var puff in puffs)
            puff.Colour = colour.WithAlpha(0.5f);
    }

    /// <summary>What lies far away follows more slowly, and gives way to that of the next stall.</summary>
    /// <param name="away">How far the stall is from the middle of the screen.</param>
    internal void Slide(float away)
    {
        backdrop.Alpha = 1 - Math.Clamp(MathF.Abs(away) / ScreenX.Width, 0, 1);
        smoke.Active = backdrop.Alpha > 0;
        (mountains.Node.X, house.Node.X, trees.Node.X) = (
            -away * 0.7f / StreetScale,
            -away * 0.5f / StreetScale,
            -away * 0.2f / StreetScale
        );
    }

    /// <summary>It falls into place, the nearest things last.</summary>
    internal void PlayEntrance()
    {
        SoundManager.PlaySFX(SFX.Slide);
        foreach (
            var (layer, fall, seconds) in (ReadOnlySpan<(Sprite, float, float)>)
                [(mountains, 130, 0.47f), (house, 200, 0.53f), (trees, 270, 0.6f)]
        )
        {
            Tweens.Complete(layer.Node);
            layer.Node.Y = -fall;
            layer.Node.MoveYTo(0, seconds).Ease(Ease.OutExpo);
        }
    }
}
