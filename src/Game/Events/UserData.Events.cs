namespace Game;

public static partial class UserData
{
    [StandIn("Event records")]
    public static class Events
    {
        public static List<GameEventData> All { get; } = [];

        /// <summary>Names the look of the present bingo in keys of texts and pictures.</summary>
        public static string BingoPosfix => "";
    }
}
