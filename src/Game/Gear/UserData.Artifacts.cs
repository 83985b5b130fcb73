namespace Game;

public static partial class UserData
{
    [StandIn("Artifact ownership record")]
    public sealed class Artifacts
    {
        public static List<ArtifactData> All { get; } = [];
        /// <summary>Tells the backend who holds which dragon now.</summary>
        public static void CheckForArtifactsChange() { }
        public static bool IsReadyToUpgrade(ArtifactData artifact) => false;
    }
}
