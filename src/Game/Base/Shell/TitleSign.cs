namespace Game;

/// <summary>The game's name: seven letters on a bow, and below them a word whose O is a lantern.</summary>
public sealed class TitleSign : Component
{
    const int Parts = 10,
        LanternPlace = 9;

    /// <summary>From left to right, the upper word first, without the lantern.</summary>
    public Sprite[] Letters { get; private init; } = [];

    public Node Lantern { get; private init; } = null!;

    /// <summary>The light in the lantern.</summary>
    public Sprite Light { get; private init; } = null!;

    public static TitleSign Make(bool lit = true)
    {
        var letters = Enumerable
            .Range(1, Parts)
            .Where(static number => number != LanternPlace)
            .Select(static number => Kit.Part($"title_{number}"))
            .ToArray();
        var light = Kit.Part("title_lit").Faded(lit ? 1 : 0);
        var lantern = new Node("lantern", Kit.Part($"title_{LanternPlace}"), light);
        // The light falls on the letters beside it, not over them.
        return new Node("title", [lantern, .. letters.Select(static letter => letter.Node)]).Add(
            new TitleSign
            {
                Letters = letters,
                Lantern = lantern,
                Light = light,
            }
        );
    }
}
