using System.Numerics;
using Engine;
using Game;

namespace PlayTests.Storm;

/// <summary>Plays without a thought: taps whatever takes a tap, drags, types, presses keys, several fingers' worth in one frame.</summary>
sealed class Monkey(HeadlessHost host, Random random)
{
    const int Remembered = 25;

    /// <summary>Of all things it takes the one that it knows least: otherwise it would play with the same few all day.</summary>
    const int Choices = 4;

    readonly Queue<string> trail = new();
    readonly Dictionary<string, int> tapped = [];

    public int Taps { get; private set; }

    /// <summary>Names of buttons that get every second tap while one of them is in reach.</summary>
    public string[] Favourites { get; set; } = [];

    /// <summary>The classes of all that it has tapped, and of the screens around that.</summary>
    public HashSet<Type> Touched { get; } = [];

    /// <summary>What it did last, to find a fault again.</summary>
    public string Trail => string.Join(", ", trail);

    /// <summary>One thing, and a moment of waiting.</summary>
    public void Act()
    {
        switch (random.Next(100))
        {
            case < 70:
                Tap();
                break;
            case < 76:
                for (var i = 0; i < 8; i++)
                    Tap(frames: 1);
                break;
            case < 82:
                Do("tap anywhere", () => host.TapAt(Anywhere()));
                break;
            case < 88:
                Do("drag", () => host.Drag(Anywhere(), Anywhere(), 0.1f));
                break;
            case < 92:
                Do("wheel", () => host.Wheel(Anywhere(), random.Next(-3, 4)));
                break;
            case < 93:
                Do("resize", () => ScreenX.SetWindow(random.Next(200, 2600), random.Next(200, 1500)));
                break;
            case < 96:
                Do("escape", () => host.Press(Key.Escape));
                break;
            default:
                Do(
                    "type",
                    () =>
                    {
                        host.Type(Words[random.Next(Words.Length)]);
                        host.Press(Key.Enter);
                    }
                );
                break;
        }
        host.Run(random.Next(4) == 0 ? random.NextSingle() * 3 : 0.15f);
    }

    static readonly string[] Words =
    [
        "Lampion",
        "",
        "   ",
        "'; --",
        "[FF0000]x[-]",
        "😀 лампа 灯",
        new('w', 400),
        "-1",
        "99999999999999999999",
    ];

    public void Tap(int frames = 2)
    {
        Node[] all = [.. Stage.Root.FindAll<Touch>().Select(static touch => touch.Node).Distinct()];
        random.Shuffle(all);
        var choice = random.Next(2) == 0 ? InReach(all.Where(node => Favourites.Contains(node.Name))) : [];
        if ((choice.Count > 0 ? choice : InReach(all)).MinBy(Known) is not { } node)
            return;
        Note(node);
        tapped[Name(node)] = Known(node) + 1;
        var place = Aim.Centre(node);
        Do(
            node.Name,
            () =>
            {
                Pointer.Report(place, true);
                if (frames > 1)
                    host.Step();
                Pointer.Report(place, false);
                host.Step();
            }
        );
    }

    /// <summary>A screen without a button in reach, such as one that only makes the player wait, is tapped wherever it takes taps.</summary>
    public void TapScreen()
    {
        if (Screens.Top is not { } top || InReach(top.FindAll<Touch>().Select(static touch => touch.Node)).Count > 0)
            return;
        var place = Anywhere();
        if (Aim.Met(place) is { } met)
            Note(met);
        Do("tap the screen", () => host.TapAt(place));
    }

    void Note(Node tapped)
    {
        for (var above = tapped; above is not null; above = above.Parent)
            Touched.UnionWith(above.Components.Select(static component => component.GetType()));
    }

    static List<Node> InReach(IEnumerable<Node> nodes) => [.. nodes.Where(static node => Aim.Obstacle(node) is null).Take(Choices)];

    int Known(Node node) => tapped.GetValueOrDefault(Name(node));

    static string Name(Node node) => $"{node.Name} [{StateManager.ScreenState}]";

    /// <summary>Different things that it has tapped.</summary>
    public int Kinds => tapped.Count;

    void Do(string what, Action action)
    {
        Taps++;
        trail.Enqueue($"{what} [{StateManager.ScreenState}]");
        if (trail.Count > Remembered)
            trail.Dequeue();
        action();
    }

    Vector2 Anywhere() => new((random.NextSingle() - 0.5f) * ScreenX.Width, (random.NextSingle() - 0.5f) * ScreenX.Height);
}
