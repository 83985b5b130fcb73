using System.Globalization;
using System.Text.Json.Nodes;

namespace Game;

/// <summary>The player's many small counters. They come with the login; the backend keeps its own by the same rules.</summary>
public static class LocalCounters
{
    static readonly Dictionary<MivvoStats, int> stats = [];

    extension(MivvoStats)
    {
        /// <summary>0 for a counter that never counted.</summary>
        public static int GetValue(MivvoStats type) => stats.GetValueOrDefault(type);

        public static bool HasValue(MivvoStats type) => stats.ContainsKey(type);

        public static void SetValueLocally(MivvoStats type, int value)
        {
            if (type == MivvoStats.None)
                Core.LogError("{0} is to be kept in no counter.", value);
            stats[type] = value;
        }

        /// <summary>Takes over the record of the login.</summary>
        public static void LoadMivvoStats(string record)
        {
            if (Core.TryParseJson(record) is not JsonObject counters)
            {
                Core.LogWarning("The record of the counters cannot be read.");
                return;
            }
            foreach (var (name, value) in counters)
                if (Core.TryParseEnum(MivvoStats.None, name) is var counter && counter != MivvoStats.None)
                    stats[counter] = value.IntOrZero();
        }
    }

    [OnRecord(UserDataType.MivvoStats)]
    static void Load() => MivvoStats.LoadMivvoStats(UserData.GetStringValue(UserDataType.MivvoStats));

    [Reset]
    static void Clear() => stats.Clear();

    /// <summary>Constants and counters that cannot be read are 0, other values -1 (<see cref="Core.TryParseInt"/>).</summary>
    internal static int IntOrZero(this JsonNode? value) =>
        int.TryParse(value?.ToString(), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
