/*
 * Shows dragons four to a row in a clipped, scrolling panel, with a text in its middle when there
 * are none. Show replaces the whole content, while Remove takes out single dragons and keeps the
 * other widgets. Both end in Arrange, which must follow any change to the widgets list.
 */
namespace Game.Gear;

/// <summary>Dragons in rows that scroll. Its place is the middle of its upper edge.</summary>
public sealed class UI_ArtifactGrid : Component
{
    const int Columns = 4;
    const float Cell = 166,
        Gap = 8;

    readonly List<UI_ArtifactWidget> widgets = [];
    Grid grid = null!;
    ScrollView list = null!;
    Node nothing = null!;

    /// <summary>
    /// This is the live list, so Show and Remove must not be called while a caller loops over it.
    /// </summary>
    public IReadOnlyList<UI_ArtifactWidget> Widgets => widgets;

    /// <param name="empty">Is said when there is none.</param>
    internal static UI_ArtifactGrid Build(float width, float height, string empty)
    {
        var s = new UI_ArtifactGrid { grid = new Grid(Cell, Cell + 4, Columns), list = new ScrollView() };
        // The grid starts from the centre of its first cell: x is -1.5 * 166 = -249, and y is -83
        // - 8 = -91 below the upper edge.
        var items = new Node("items").At(-(Columns - 1) / 2f * Cell, -Cell / 2 - Gap).With(s.grid);
        s.nothing = new Node("nothing", Kit.Paragraph(empty, width - 120, 120, Token.Heading).Light().Soft()).At(0, -height / 2).Off();
        return new Node(
            "dragons",
            new Node("list", items).With(
                new Panel
                {
                    Size = new(width, height),
                    Pivot = new(0.5f, 1),
                    Clips = true,
                    SoftEdge = new(0, 14),
                },
                s.list
            ),
            s.nothing
        ).Add(s);
    }

    public void Show(IEnumerable<ArtifactData> artifacts)
    {
        foreach (var widget in widgets)
            widget.Node.Destroy();
        widgets.Clear();
        foreach (var artifact in artifacts)
        {
            var widget = UI_ArtifactWidget.Build();
            grid.Node.Add(widget);
            widget.Init(artifact, false);
            widgets.Add(widget);
        }
        Arrange();
        // Only the first 24 widgets, six rows, take part in the motion, however long the list is.
        Motion.Follow([.. widgets.Take(24).Select(static widget => widget.Node)]);
    }

    public void Remove(Func<ArtifactData, bool> isGone)
    {
        // FindAll returns a list of its own, so widgets can be changed inside the loop. A widget
        // without data stays.
        foreach (var widget in widgets.FindAll(widget => widget.Data is { } data && isGone(data)))
        {
            widgets.Remove(widget);
            widget.Node.Destroy();
        }
        Arrange();
    }

    void Arrange()
    {
        grid.Arrange();
        nothing.Active = widgets.Count == 0;
        list.Reset();
    }
}
