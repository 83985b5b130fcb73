namespace Game;

/// <summary>An artifact's icon.</summary>
[StandIn("Artifact icon")]
public sealed class UI_ArtifactWidget : Component;
