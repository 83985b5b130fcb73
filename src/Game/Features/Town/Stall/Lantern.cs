namespace Game.Stall;

/// <summary>A paper lantern that swings on its string, lit or not.</summary>
sealed class Lantern : Component
{
    /// <summary>Red, amber, jade, pink.</summary>
    public const int Hues = 4;

    Sprite paper = null!;
    Sway sway = null!;
    string name = "";

    public static Lantern Build(int hue, float x, float y, float size)
    {
        var own = new Lantern
        {
            name = $"street_lantern_{hue}",
            sway = new Sway(2.5f + GameRandom.Shared.NextSingle() * 2, 2.6f + GameRandom.Shared.NextSingle()),
        };
        own.paper = Kit.Picture("Street", own.name).Pivoted(0.5f, 1);
        return new Node("lantern", own.paper.Node) { Position = new(x, y), Scale = new Vector2(size) }
            .With(own.sway)
            .Add(own);
    }

    /// <param name="night">Its tint while it is out.</param>
    /// <param name="seconds">Above 0 it goes on or out before the player's eyes.</param>
    public void Burn(bool on, Colour night, float seconds)
    {
        paper.Name = on ? name : name + "_off";
        Tweens.Kill(paper);
        paper.Colour = on ? Colour.White : night;
        if (seconds <= 0)
            return;
        paper.ColourTo(paper.Colour * 2.5f, seconds).From();
        sway.Push();
    }

    public void Push(float more) => sway.Push(more);
}
