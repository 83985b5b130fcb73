namespace Game;

public static partial class UserData
{
    [StandIn("Artifact ownership record")]
    public sealed class Artifacts
    {
        public static List<ArtifactData> All { get; } = [];
        public static bool IsReadyToUpgrade(ArtifactData artifact) => false;
    }
}
