namespace Game.Stall;

/// <summary>The sky over the street. Each stage has its own, by evening and by night, and one passes into the other.</summary>
public sealed class StreetSky : Component
{
    /// <summary>How far the pictures reach beyond the screen at each side.</summary>
    const float Reserve = 100;

    static readonly Colour evening = new(1, 0.84f, 0.88f),
        night = new(0.46f, 0.46f, 0.84f);

    Sprite shown = null!,
        coming = null!;
    readonly List<Sprite> clouds = [];

    internal static StreetSky Build()
    {
        var own = new StreetSky { shown = Kit.Picture("Scenes", ""), coming = Kit.Picture("Scenes", "").Faded(0) };
        var heap = new Node("clouds") { Scale = new(UI_StallBg.StreetScale) };
        for (var i = 0; i < 3; i++)
        {
            var cloud = Kit.Picture("Street", $"street_cloud_{i}").At(0, 130 + i * 58).Tinted(night.WithAlpha(0.4f));
            cloud.Node.Add(new Drift(280, i == 1 ? 200 : GameRandom.Shared.Next(90, 125), 0.2f + 0.3f * i));
            own.clouds.Add(cloud);
            heap.Add(cloud.Node);
        }
        return new Node("sky", own.shown.Node, own.coming.Node, heap).With(new Scenery()).Add(own);
    }

    internal void Show(int stage, bool isDay)
    {
        var name = $"STREET_{stage:00}_{(isDay ? "DAY" : "NIGHT")}_sky";
        if (coming.Name == name)
            return;
        Tweens.Complete(coming);
        shown.Show("Scenes", coming.Name);
        coming.Show("Scenes", name);
        var isFirst = shown.Name.Length == 0;
        shown.Node.Active = !isFirst;
        coming.Alpha = isFirst ? 1 : 0;
        if (!isFirst)
            coming.AlphaTo(1, 1).Ease(Ease.Linear).OnComplete(() => shown.Node.Active = false);
        foreach (var cloud in clouds)
            cloud.ColourTo((isDay ? evening : night).WithAlpha(cloud.Alpha), isFirst ? 0 : 1);
    }

    /// <summary>A slight parallax with the street.</summary>
    /// <param name="share">Of the whole street.</param>
    internal void Slide(float share) => shown.Node.X = coming.Node.X = Reserve * (1 - 2 * Math.Clamp(share, 0, 1));
}
