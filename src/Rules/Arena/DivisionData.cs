using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Rules;

/// <summary>The running season, and the last one until its rewards are claimed. It exists from the first visit to the arena.</summary>
public sealed class DivisionData
{
    public static readonly RecordKey<DivisionData> Key = new(UserDataType.ArenaData_v2);

    public Division CurrentDivision { get; set; } = new();
    public SeasonData? SeasonResults { get; set; }

    public sealed record Division(int WeekId = 0, int DivisionIndex = 0);

    public sealed class SeasonData
    {
        public Division CurrentDivision { get; set; } = new();
        public int ArenaPoints { get; set; }

        /// <summary>The player's place in the group, from 0.</summary>
        public int RankPosition { get; set; }

        /// <summary>The group's profiles, the best first.</summary>
        public JsonArray Players { get; set; } = [];
    }
}
