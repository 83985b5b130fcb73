namespace Game;

/// <summary>The street that rises at the foot of a page as far as the content leaves room. It stands on the node's place.</summary>
sealed class Rooftops : Component
{
    /// <summary>With less room it stays away; with less than its height, its lower part lies below the page.</summary>
    const float LeastRoom = 140,
        Height = 340;

    /// <summary>Seconds that the room must stay bare: a list that is still on its way soon fills it.</summary>
    const float Patience = 0.35f;

    static readonly (float X, float Y, float Scale)[] skyLanterns =
    [
        (-70, 372, 0.3f),
        (290, 410, 0.42f),
        (-262, 452, 0.5f),
        (110, 520, 0.36f),
        (-130, 610, 0.44f),
        (250, 660, 0.56f),
    ];

    Widget street = null!;
    Node[] lanterns = [];
    float bareFor;

    public static Rooftops Build(Theme theme)
    {
        Node[] lanterns =
        [
            .. skyLanterns.Select(static at =>
                Kit.Part("lantern_lit").Scaled(at.Scale).Faded(0.8f).At(at.X, at.Y).Node.With(new Bob(8, 3 + 5 * at.Scale))
            ),
        ];
        var street = new Node(
            "street",
            [Kit.Part("tint_rooftops").Pivoted(0.5f, 0).Tinted(theme.Colour), Kit.Part("rooftop_lights").Pivoted(0.5f, 0), .. lanterns]
        ).Add(new Widget { Alpha = 0 });
        return new Node("rooftops", street.Off()).Add(new Rooftops { street = street, lanterns = lanterns });
    }

    /// <summary>Call it in every frame.</summary>
    /// <param name="room">From its place up to the end of the content.</param>
    public void Follow(float room)
    {
        bareFor = room >= LeastRoom ? bareFor + Time.RealDelta : 0;
        var isWanted = bareFor > Patience;
        if (isWanted)
        {
            var y = Math.Min(0, room - Height);
            street.Node.Y = street.Alpha > 0 ? float.Lerp(street.Node.Y, y, Math.Min(1, 12 * Time.RealDelta)) : y;
            for (var i = 0; i < lanterns.Length; i++)
                lanterns[i].Active = skyLanterns[i].Y + Token.Touch < room;
        }
        street.Alpha = Math.Clamp(street.Alpha + (isWanted ? 4 : -8) * Time.RealDelta, 0, 1);
        street.Node.Active = street.Alpha > 0;
    }
}
