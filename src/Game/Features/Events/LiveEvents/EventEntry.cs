using System.Reflection;

namespace Game.LiveEvents;

/// <summary>On an <see cref="EventEntry"/>: the events that it shows.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class EventCardAttribute(params EventType[] types) : Attribute
{
    public EventType[] Types { get; } = types;
}

/// <summary>The bar on an event's card, and the reward at its end, if there is one left.</summary>
/// <param name="Text">Instead of "have/need", or of the word that it is ready.</param>
public sealed record EventGoal(long Have, long Need, Reward? Reward, string Text = "");

/// <summary>
/// An event's card in the hub, with its badge and its way in: one class with <see cref="EventCardAttribute"/> in the event's own folder.
/// Entries are made anew whenever the hub or the lobby asks, so they keep no state. See docs/events.md.
/// </summary>
/// <param name="title">The key of its name.</param>
/// <param name="info">The key of the line below the name.</param>
public abstract class EventEntry(string title = "", string info = "")
{
    static readonly Lazy<(EventType Type, Type Class)[]> classes = new(() =>
        [
            .. from found in Announced.Subclasses<EventEntry>()
            from type in found.GetCustomAttribute<EventCardAttribute>()?.Types ?? []
            orderby type
            select (type, found),
        ]
    );

    /// <summary>The order of the weekly page, after the badges.</summary>
    static readonly EventType[] EventScrollOrder =
    [
        EventType.FantasyEvent,
        EventType.ClubSmash,
        EventType.BingoWeek,
        EventType.HolidayChests,
        EventType.HolidayWeek,
        EventType.GrandMasterSale,
        EventType.Slots,
        EventType.TechnoArena,
        EventType.CarSmash,
        EventType.Battleship,
        EventType.Monopoly,
        EventType.NewCurrencyDailies,
        EventType.AscensionCard,
        EventType.CapsuleWeek,
        EventType.OneTimeOnlyCustomSale,
        EventType.TechnoArenaBundle,
        EventType.ValuePackagePoker,
        EventType.ValuePackageOrbs,
        EventType.ValuePackageSummons,
        EventType.ValuePackageMisc,
        EventType.BiWeeklyCard,
        EventType.GuildBoss,
    ];

    bool hasRecord;

    /// <summary>For an event without a record of its own, an empty one that ends this week.</summary>
    public GameEventData Record { get; private set; } = null!;

    public EventType Type => Record.EventType;
    public virtual string Title => title;
    public virtual string Info => info;

    /// <summary>A line of assets/art/scenes/doors.txt, 718x216.</summary>
    public virtual string Picture => $"event_card_{Type}".ToLowerInvariant();

    /// <summary>A picture of the interface or a portrait, for a card that has no figure painted in.</summary>
    public virtual string Emblem => "";

    /// <summary>The card is in the hub. An event without a record must say so itself.</summary>
    public virtual bool IsListed => hasRecord && Progress.IsRunning(Record);

    /// <summary>The badge rule: there is something to claim or to do.</summary>
    public abstract bool IsNotifiable { get; }

    /// <summary>Another door of the lobby shows the same badge, so that of the hub leaves it out.</summary>
    public virtual bool HasOwnDoor => false;

    /// <summary>Null hides the countdown.</summary>
    public virtual DateTime? EndsAt => Record.EndingTime;

    public virtual EventGoal? Goal => null;

    /// <summary>The condition, while it is locked.</summary>
    public virtual string Locked => "";

    /// <summary>While this call is on its way the card says "Loading", since the screen would show what is no longer true.</summary>
    public virtual PlayFabCalls WaitsFor => PlayFabCalls.None;

    public bool HasBadge => Locked.Length == 0 && IsNotifiable;

    protected EventProgress Progress { get; private set; } = null!;

    int Rank =>
        (
            HasBadge
                ? hasRecord
                    ? 2000
                    : 1000
                : 0
        )
        - (Record.IsMonthly ? Record.EndingWeekId - Progress.Week : Array.IndexOf(EventScrollOrder, Type))
        - (Type == EventType.AscensionCard && Record.EndingWeekId < Progress.Week ? 100 : 0);

    /// <summary>Opens the event's screen over the hub and returns it; or leaves the hub with a state of its own, and returns null.</summary>
    public abstract PopupHelper? Open();

    /// <summary>The cards of the hub, in no order.</summary>
    public static IEnumerable<EventEntry> Listed()
    {
        var progress = UserData.Events.Progress;
        foreach (var (type, made) in classes.Value)
        foreach (var record in progress.Events.Values.Where(record => record.EventType == type).DefaultIfEmpty().ToList())
        {
            var entry = (EventEntry)Activator.CreateInstance(made)!;
            (entry.Progress, entry.hasRecord) = (progress, record is not null);
            entry.Record = record ?? new() { EventType = type, EndingWeekId = progress.Week };
            if (entry.IsListed)
                yield return entry;
        }
    }

    /// <summary>The cards in the order of the hub: those with a badge first.</summary>
    public static List<EventEntry> Sorted() =>
        [.. Listed().OrderByDescending(static entry => entry.Rank).ThenByDescending(static entry => entry.Record.EndingWeekId)];
}

/// <summary>An event that pays through the claim queue: badge and bar follow from its prizes.</summary>
public abstract class PrizeEntry(string title = "", string info = "") : EventEntry(title, info)
{
    protected virtual List<EventPrize> Prizes => field ??= Progress.Prizes(Record);

    /// <summary>The prize that the card shows: one that is ready, or else the nearest.</summary>
    protected EventPrize? Next =>
        Prizes
            .Where(static prize => !prize.IsClaimed && !prize.IsLocked)
            .MaxBy(static prize => prize.IsReady ? 2 : prize.Have / (float)Math.Max(1, prize.Need));

    public override bool IsNotifiable => Prizes.Exists(static prize => prize.IsReady);

    public override EventGoal? Goal =>
        Next is { } next ? new(next.Have, next.Need, next.Rewards[0], next.IsReady ? "" : GoalText(next))
        : Prizes.Count > 0 && Prizes.TrueForAll(static prize => prize.IsClaimed) ? new(1, 1, null, "prompt_milestones_finished_title")
        : null;

    protected virtual string GoalText(EventPrize next) => "";
}
