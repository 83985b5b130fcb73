/*
 * Shows dragons as cards on a shelf: Show replaces them all, Remove takes out those that match,
 * and the widgets list is kept in step with the nodes so that screens can find, mark and select
 * cards through it.
 */
namespace Game.Gear;

/// <summary>Dragons on a shelf.</summary>
public sealed class UI_ArtifactGrid : Component
{
    internal const float CardSize = 168;

    readonly List<UI_ArtifactWidget> widgets = [];

    public IReadOnlyList<UI_ArtifactWidget> Widgets => widgets;

    Shelf Shelf => Get<Shelf>()!;

    /// <param name="empty">The text key for an empty shelf.</param>
    internal static UI_ArtifactGrid Build(string empty) =>
        Kit.Shelf(CardSize, CardSize, empty).Named("dragons").Node.Add<UI_ArtifactGrid>();

    /// <summary>
    /// The sequence is walked after the old cards are gone, so a lazy query passed in must not read
    /// Widgets.
    /// </summary>
    public void Show(IEnumerable<ArtifactData> artifacts)
    {
        foreach (var widget in widgets)
            widget.Node.Destroy();
        widgets.Clear();
        foreach (var artifact in artifacts)
        {
            var widget = Shelf.Items.Add(UI_ArtifactWidget.Build(CardSize));
            widget.Init(artifact, false);
            widgets.Add(widget);
        }
        Shelf.Enter();
    }

    public void Remove(Func<ArtifactData, bool> isGone)
    {
        // FindAll returns a new list, so widgets can shrink inside the loop.
        foreach (var widget in widgets.FindAll(widget => widget.Data is { } data && isGone(data)))
        {
            widgets.Remove(widget);
            widget.Node.Destroy();
        }
        Shelf.Arrange();
    }
}
