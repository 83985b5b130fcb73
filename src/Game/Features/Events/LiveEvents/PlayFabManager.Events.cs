using System.Text.Json;

namespace Game;

// Claims of live events.
public static partial class PlayFabManager
{
    /// <param name="claims">The claimed indexes of each event.</param>
    /// <param name="card">The fighter of the ascension card among the claims. One call can name only one.</param>
    public static void CollectFromEvents(Dictionary<EventType, List<int>> claims, HeroName? card) =>
        Send(new CollectFromEventsCall(JsonSerializer.Serialize(claims), (int?)card));

    public static void CollectEventBountiesMilestone() => Send(new EventBountiesMilestoneCall());

    public static void CollectEventDailyGift() => Send(new EventDailyGiftCall(UserData.Daily.DayStreak));

    public static void CollectWeeklyEventWelcome() => Send(new EventWelcomeCall(UserData.Daily.DayStreak));

    public static void CollectHolidayGift(int index) => Send(new HolidayGiftCall(index));
}
