namespace Game;

public static partial class UserData
{
    public static FantasyData MyFantasyData { get; } = new();

    [StandIn("Fantasy record")]
    public sealed class FantasyData
    {
        public int PerkPoints, BoxesCollected;

        /// <summary>Weeks of the season after this one.</summary>
        public int WeeksLeft => 0;
    }
}
