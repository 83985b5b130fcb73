namespace Game;

public static partial class Kit
{
    /// <summary>Surrounds an avatar with what its player has won in events. Place the result instead of the avatar.</summary>
    public static ChatHonours ChatHonours(UI_AvatarWidget avatar)
    {
        var honours = new ChatHonours
        {
            Frame = Plate("chatFrame_1", 120, 120).At(0, -2).Off(),
            Ribbon = Icon(Atlas, "chatFrame_ribbon_4", 52).At(0, -52).Off(),
            Badge = Icon(Atlas, "chatBadge_1", 42).Named("chat badge").At(44, -40).Off(),
        };
        return new Node("honours", honours.Frame, avatar, honours.Ribbon, honours.Badge)
            .With(new Widget { Size = new(112, 112) })
            .Add(honours);
    }
}

/// <summary>The chat badge with its frame and, for the high levels, a ribbon.</summary>
public sealed class ChatHonours : Component
{
    const int TopBadge = 4,
        FirstRibbon = 4,
        TopFrame = 8;

    public required Sprite Frame { get; init; }
    public required Sprite Ribbon { get; init; }
    public required Sprite Badge { get; init; }

    /// <param name="level">0 for none.</param>
    public void Show(int level)
    {
        level = Math.Min(level, TopFrame);
        if (Ribbon.Node.Active = level >= FirstRibbon)
            Ribbon.Name = $"chatFrame_ribbon_{level}";
        if (Frame.Node.Active = Badge.Node.Active = level > 0)
            (Frame.Name, Badge.Name) = ($"chatFrame_{level}", $"chatBadge_{Math.Min(level, TopBadge)}");
    }
}
