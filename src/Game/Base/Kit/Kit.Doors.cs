namespace Game;

public static partial class Kit
{
    /// <summary>A picture card that leads to a feature: scene, figure, sign, title and a line of state.</summary>
    /// <param name="picture">A line of assets/art/scenes/doors.txt, which also says how large the door is.</param>
    public static DoorCard Door(string picture, string icon, string title, Action? action)
    {
        var face = Part(picture).Named("face");
        var (width, height) = (face.Width, face.Height);
        var isWide = width > height * 2;
        var (left, room) = (-width / 2 + (isWide ? 132 : 22), isWide ? width * 0.44f : width - 44);
        var button = Bare(face, width, height, action);
        button.Icon = Icon(Atlas, icon, isWide ? 92 : 80).Named("icon").At(-width / 2 + (isWide ? 72 : 58), isWide ? 2 : height / 2 - 58);
        button.Text = Loud(title, isWide ? 44 : Token.Heading, room).Left().At(left, 0);
        var door = new DoorCard
        {
            Button = button,
            State = Loud("", isWide ? Token.Body : Token.Caption, room).Left().Named("state").At(left, isWide ? -28 : -height / 2 + 28),
            Padlock = Icon(Atlas, "padlock_gold", 52).Named("lock").At(width / 2 - 28, height / 2 - 28).Off(),
            TitleY = isWide ? (2, 20) : (-height / 2 + 36, -height / 2 + 58),
        };
        face.Holding(Plate("picture_frame_gold", width, height), button.Icon, button.Text, door.State, door.Padlock);
        button.Node.Add(door).Show("");
        return door;
    }

    /// <summary>The picture of a door that leads nowhere: a card with a scene in a gold frame. Lay the parts out from the centre.</summary>
    public static Sprite PictureCard(string picture, params ReadOnlySpan<Node?> parts)
    {
        var card = Part(picture);
        return card.Holding(Group(parts), Plate("picture_frame_gold", card.Width, card.Height));
    }

    /// <summary>A fighter looks into a <see cref="PictureCard"/> or a <see cref="Spotlight(float, float, ReadOnlySpan{Node?})"/>; its edge cuts the body off.</summary>
    /// <param name="x">Where the head is, from the card's centre.</param>
    public static void Bust(this Sprite card, string prefix, float x, float scale, bool looksLeft = false)
    {
        if (Pictures.Find("Portraits", "portrait_full_" + prefix) is not { } picture || picture.Mark("head") is not { } head)
            return;
        var aside = (picture.Size.X / 2 - head.At.X) * scale;
        var bust = Picture("Portraits", picture.Name).Scaled(scale).Pivoted(0.5f, 0);
        bust.Flip = looksLeft ? Flip.Horizontal : Flip.None;
        var window = new Panel { Size = new(card.Width - 14, card.Height - 14), Clips = true };
        new Node("bust", bust.At(x + (looksLeft ? -aside : aside), -head.At.Y * scale)).With(window).SetParent(card.Node, index: 1);
    }
}

/// <summary>A locked door keeps its picture: it wears a lock at its corner and says what opens it.</summary>
public sealed class DoorCard : Component
{
    public required ButtonHelper Button { get; init; }
    public required Label State { get; init; }
    public required Sprite Padlock { get; init; }
    internal (float Alone, float AboveState) TitleY { get; init; }

    /// <param name="state">How things stand there; on a locked door, its condition.</param>
    public void Show(string state, bool isLocked = false)
    {
        State.Text = state;
        State.Colour = isLocked ? Token.Gold : Token.TextLight;
        Padlock.Node.Active = isLocked;
        Button.Face.Colour = isLocked ? new Colour(0.74f, 0.7f, 0.84f) : Colour.White;
        Button.Text!.Node.Y = state.Length == 0 ? TitleY.Alone : TitleY.AboveState;
    }
}
