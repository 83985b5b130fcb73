using Game.LiveEvents;

namespace Game;

public static partial class UserData
{
    [StandIn("Event records")]
    public static class Events
    {
        public static List<GameEventData> All { get; } = [];

        /// <summary>Names the look of the present bingo in keys of texts and pictures.</summary>
        public static string BingoPosfix => "";

        /// <summary>Which of the four bingos runs; -1 for none.</summary>
        public static int CurrentBingo => -1;
    }
}
