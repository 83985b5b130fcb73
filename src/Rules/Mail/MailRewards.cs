using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using static Rules.Enums;

namespace Rules;

/// <summary>
/// The rewards of a mail as they are stored and sent: an object of amounts. A currency goes by its name ("Gems"), anything else by
/// its enumeration, name and index ("HeroName.Joe", "UserDataType.Materials.3").
/// </summary>
public static class MailRewards
{
    const int MostCopies = 100;

    static readonly Type[] kinds = [typeof(HeroName), typeof(StatisticsType), typeof(UserDataType), typeof(LocalPrize)];

    internal sealed class Converter : JsonConverter<IReadOnlyList<Reward>>
    {
        public override IReadOnlyList<Reward> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            MailRewards.Read(JsonNode.Parse(ref reader));

        public override void Write(Utf8JsonWriter writer, IReadOnlyList<Reward> rewards, JsonSerializerOptions options) =>
            MailRewards.Write(rewards).WriteTo(writer);
    }

    /// <summary>Rewards of one kind are added up.</summary>
    public static JsonObject Write(IEnumerable<Reward> rewards)
    {
        var stored = new JsonObject();
        foreach (var (kind, amount, index) in rewards)
        {
            if (kind is null || (kind is not Currency && !kinds.Contains(kind.GetType())))
                throw new NotSupportedException($"A mail cannot carry {kind}.");
            var key = kind is Currency ? $"{kind}" : $"{kind.GetType().Name}.{kind}{(index < 0 ? "" : $".{index}")}";
            var count = kind is HeroName ? 1 : amount;
            if (count > 0)
                stored[key] = (int)Math.Min(((int?)stored[key] ?? 0) + (long)count, int.MaxValue);
        }
        return stored;
    }

    /// <summary>An entry that names nothing or has no positive amount is dropped. Each copy of a fighter is a reward of its own.</summary>
    public static List<Reward> Read(JsonNode? stored)
    {
        var rewards = new List<Reward>();
        foreach (var (key, value) in stored as JsonObject ?? [])
        {
            var words = key.Split('.');
            var (type, name) = words.Length == 1 ? (typeof(Currency), key) : (Array.Find(kinds, kind => kind.Name == words[0]), words[1]);
            if (type is null || !Enum.TryParse(type, name, true, out var found) || !Enum.IsDefined(type, found) || $"{found}" == "None")
                continue;
            if (!int.TryParse(value?.ToString(), out var amount) || amount < 1)
                continue;
            if (found is HeroName hero)
                rewards.AddRange(Enumerable.Repeat(new Reward(hero, 1), Math.Min(amount, MostCopies)));
            else
                rewards.Add(Reward.Of(found, amount, words.Length > 2 && int.TryParse(words[2], out var index) ? index : -1));
        }
        return rewards;
    }
}
