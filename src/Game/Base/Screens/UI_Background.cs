namespace Game;

/// <summary>The scenery behind a full screen: what stands near rises into place when the screen opens.</summary>
public sealed class UI_Background : Component
{
    const float Rise = 200,
        Seconds = 0.8f;

    Sprite[] sprites = [];

    protected override void Awake() => sprites = Core.FindAllComponents<Sprite>(Node);

    protected override void Start()
    {
        // The sky is there at once; the nearer a layer, the longer its way.
        var layers = Node.Children;
        for (var i = 1; i < layers.Count; i++)
        {
            var (layer, way) = (layers[i], Rise * i / layers.Count);
            if (layer.Get<Sprite>() is not { Atlas: "Scenes" })
                continue;
            layer.Y -= way;
            layer.MoveYTo(layer.Y + way, Seconds).Ease(Ease.OutQuint).RealTime();
        }
        Glow(2, 0.5f);
    }

    /// <summary>Flashes up and calms down.</summary>
    public void Glow(float intensity, float duration)
    {
        foreach (var sprite in sprites)
        {
            Tweens.Complete(sprite);
            sprite.ColourTo((sprite.Colour * intensity).WithAlpha(sprite.Colour.A), duration).From().Ease(Ease.InOutQuart).RealTime();
        }
    }
}
