/*
 * Builds a fresh JSON object on each call, with the counts at zero and both lists empty, so
 * callers share no nodes.
 */
using System.Text.Json.Nodes;

namespace Backend;

/// <summary>How the week's minigame begins.</summary>
static class MinigameRecords
{
    public static JsonObject Monopoly() =>
        new()
        {
            ["OverallSlot"] = 0,
            ["LandedSlots"] = new JsonArray(),
            ["CollectedEggs"] = new JsonArray(),
            ["CollectedSets"] = 0,
            ["DailyRewardIndex"] = 0,
        };
}
