using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using static Rules.Enums;

namespace Rules;

/// <summary>One live event of a player. See docs/events.md.</summary>
public sealed class GameEventData
{
    JsonNode? stored;
    object? typed;

    [JsonIgnore]
    public EventType EventType { get; set; }

    /// <summary>The event ends when this week ends.</summary>
    public int EndingWeekId { get; set; }

    /// <summary>Where the event's counter stood when it began.</summary>
    public int StartedWith { get; set; }

    /// <summary>The indexes of the rewards that are claimed.</summary>
    public List<int> Collections { get; set; } = [];

    /// <summary>The stored form of <see cref="Extra{T}"/>.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public JsonNode? ExtraData
    {
        get => typed is null ? stored : JsonSerializer.SerializeToNode(typed, typed.GetType(), RecordJson.Options);
        set => (stored, typed) = (value, null);
    }

    [JsonIgnore]
    public DateTime EndingTime => GameCalendar.EndOfWeek(EndingWeekId);

    [JsonIgnore]
    public bool IsMonthly => EventType is >= EventType.MonthlyOrbs and <= EventType.MonthlyMiscAll;

    /// <summary>The event's own data as its class. It is read once, and changes to it are kept.</summary>
    public T Extra<T>()
        where T : class, new() => (T)(typed ??= stored?.Deserialize<T>(RecordJson.Options) ?? new T());
}

/// <summary>All live events of a player, by the name of their type. Ascension cards add their fighter's number to the name.</summary>
public sealed class EventBook : Dictionary<string, GameEventData>, IJsonOnDeserialized
{
    public static readonly RecordKey<EventBook> Key = new(UserDataType.EventsData);

    public static string KeyOfCard(HeroName hero) => $"{EventType.AscensionCard}_{(int)hero}";

    public GameEventData? Find(EventType type) => Values.FirstOrDefault(record => record.EventType == type);

    public GameEventData? FindCard(HeroName hero) => this.GetValueOrDefault(KeyOfCard(hero));

    void IJsonOnDeserialized.OnDeserialized()
    {
        foreach (var (key, record) in this.ToArray())
            if (record is not null && Enum.TryParse<EventType>(key.Split('_')[0], ignoreCase: true, out var type) && type != EventType.None)
                record.EventType = type;
            else
                Remove(key);
    }
}

/// <summary>The own data of an ascension card. A purchase holds the number of the fighter it was made for.</summary>
public sealed class AscensionCardData
{
    public HeroName AscensionCardIndex { get; set; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public HeroName? AscensionHeroPurchase { get; set; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public HeroName? AscensionHeroPurchasePremium { get; set; }

    public bool IsPurchased(bool isPremium) => (isPremium ? AscensionHeroPurchasePremium : AscensionHeroPurchase) == AscensionCardIndex;

    public void SaveAscensionCardPurchase(bool isPremium)
    {
        if (isPremium)
            AscensionHeroPurchasePremium = AscensionCardIndex;
        else
            AscensionHeroPurchase = AscensionCardIndex;
    }
}

/// <summary>The own data of the event bounties: today's quests, and the week's points.</summary>
public sealed class NewCurrencyEventData
{
    /// <summary>The day for which the quests were dealt.</summary>
    public int Day { get; set; }
    public List<NewCurrencyEventQuestData> Quests { get; set; } = [];
    public int EventBounties { get; set; }

    /// <summary>How many milestones are claimed.</summary>
    public int EventBountiesMilestone { get; set; }
}

/// <param name="Requirement">The value that the quest's counter must reach.</param>
public sealed record NewCurrencyEventQuestData(NewCurrencyEventQuestType Type, int StartedWith, int Requirement);
