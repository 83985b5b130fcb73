/*
 * Reads the words of a table cell into a position relative to one of two fighters, and later
 * resolves it to a point in the battle. Read does the parsing; Of then computes the point from
 * where the fighters stand at the time of the call. Size and From are only carried along, as Of
 * uses neither.
 */
namespace Game.Battle;

/// <summary>Where something is seen: "10/-20 feet own x1.5 from 0/200".</summary>
public readonly record struct Place(Vector2 Offset, bool OnOwn, float? Height, float Size, Vector2 From)
{
    /// <param name="by">The fighter whose direction counts as forwards.</param>
    public Vector2 Of(Hero by, Hero at)
    {
        var fighter = OnOwn ? by : at;
        // A height is a share of the body, so 0 is the node's own position and 0.95 lies near the
        // top; null takes the centre of mass instead.
        var from = Height is { } height
            ? VectorX.AddY(fighter.Node.WorldPosition, height * fighter.BodyHeight * BattleManager.FIGURE_SCALE)
            : fighter.CenterMassPosition;
        // Sideways offsets follow the direction of 'by' even when the place is on 'at': 10/-20
        // with Dir -1 moves x by -10.
        return VectorX.AddXandY(from, Offset.X * by.Dir, Offset.Y);
    }

    public static Place Read(TableFile.Line line, string[] words, bool onFeet = false)
    {
        var place = new Place(Vector2.Zero, false, onFeet ? 0 : null, 1, Vector2.Zero);
        // Later words override earlier ones, and "from" uses up the word after it. A word that
        // matches no case is taken as an offset, so a misspelt one ends in the exception of Point.
        for (var i = 0; i < words.Length; i++)
            place = words[i] switch
            {
                "own" => place with { OnOwn = true },
                "feet" => place with { Height = 0 },
                "body" => place with { Height = null },
                "head" => place with { Height = 0.95f },
                "from" => place with { From = Point(line, words[++i]) },
                ['x', .. var size] => place with { Size = Cue.Number(line, size) },
                var offset => place with { Offset = Point(line, offset) },
            };
        return place;
    }

    /// <summary>The sheet is drawn from the feet up, not around the middle of the body.</summary>
    public static bool IsOnGround(string sheet) => Pictures.StartingWith("Effects", sheet) is [{ Pivot.Y: < 0.3f }, ..];

    static Vector2 Point(TableFile.Line line, string text) =>
        text.Split('/') is [var x, var y]
            ? new Vector2(Cue.Number(line, x), Cue.Number(line, y))
            : throw line.Wrong($"has '{text}', which is no place");
}
