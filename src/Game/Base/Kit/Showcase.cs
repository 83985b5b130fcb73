namespace Game;

public static partial class Kit
{
    /// <summary>The stage of a collection: the chosen thing on a pedestal, its name and what there is to say beside it.</summary>
    /// <param name="details">More parts below the text, at most <see cref="Game.Showcase.TextWidth"/> wide.</param>
    public static Showcase Showcase(params ReadOnlySpan<Node?> details)
    {
        const float width = Game.Showcase.TextWidth;
        var s = new Showcase
        {
            Title = Loud("", 32, width).Golden().Named("name"),
            Text = Prose("", width).Named("about"),
            Picture = Part("white").Pivoted(0.5f, 0).Off(),
        };
        s.Thing = new Node("thing", s.Picture);
        var rays = Part("rays").Sized(520, 520).Tinted(static theme => theme.Light).Spinning(10).At(0, 190);
        var glow = Part("glow").Sized(420, 420).Tinted(static theme => theme.Light).Faded(0.7f).At(0, 190);
        var stand = new Node(
            "stand",
            glow,
            rays,
            Part("tint_pedestal").Tinted(static theme => theme.Colour).At(0, 58),
            Part("pedestal_rim").At(0, 58),
            new Node("float", s.Thing).At(0, 80).With(new Bob(5, 3))
        );
        var words = Down(Token.S8, [s.Title, s.Text, .. details]).On("well").Named("words");
        words.Resized = () => words.Scaled(Math.Min(1, 340 / words.Height)); // a long text must stay below the ribbon
        return new Node("showcase", stand.At(-208, 0), words.At(160, 190)).Add(s);
    }
}

public sealed class Showcase : Component
{
    public const float TextWidth = 364;
    const float Box = 190;

    public required Label Title { get; init; }
    public required Label Text { get; init; }
    public required Sprite Picture { get; init; }

    /// <summary>What stands on the pedestal; a figure of the feature's own hangs here, with its feet on the place.</summary>
    public Node Thing { get; internal set; } = null!;

    /// <summary>A reward with its own name and description.</summary>
    public void Show(Reward reward) => Show(Kit.NameOf(reward), UI_InfoScreen.GetItemDescription(reward.Kind), reward);

    public void Show(string title, string text, Reward reward)
    {
        var (atlas, name) = ItemDrop.LargePictureOf(reward);
        Show(title, text, atlas, name);
    }

    /// <summary>Without a picture the pedestal shows what hangs on <see cref="Thing"/>.</summary>
    public void Show(string title, string text, string atlas = "", string picture = "", float box = Box)
    {
        var isNew = Title.Text != Kit.Translate(title) || Picture.Name != picture;
        (Title.Text, Text.Text) = (Kit.Translate(title), Kit.Translate(text));
        Picture.Node.Active = picture.Length > 0;
        Picture.Show(atlas, picture, box);
        if (!isNew)
            return;
        Tweens.Kill(Thing);
        Thing.Scale = new(0.6f);
        Thing.ScaleTo(1, 0.3f).Ease(Ease.OutBack).RealTime();
    }

    /// <summary>Nothing is chosen: the keeper takes the pedestal.</summary>
    public void ShowKeeper(string title, string text) => Show(title, text, "Portraits", Theme.Of(Node).Keeper, 280);
}
