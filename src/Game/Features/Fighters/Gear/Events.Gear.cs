using Game.Gear;

namespace Game;

public sealed partial class Events
{
    public static readonly Signal<UI_ArtifactWidget> On_ArtifactClicked = new();

    public void ARTIFACT_SELECTED(UI_ArtifactWidget widget) => On_ArtifactClicked.Raise(widget);
}
