using System.Text.Json;
using System.Text.Json.Nodes;

namespace Backend;

/// <summary>A guild without its members, who are found by <see cref="Population.MembersOf"/>.</summary>
/// <param name="Badge">The emblem: badge 0 to 22, its border 0 to 4, crest 0 to 59, flag 0 to 209.</param>
public sealed record GuildInfo(
    string Id,
    string Name,
    string Description,
    string LeaderId,
    string[] ModeratorIds,
    DateTime Founded,
    bool IsPrivate,
    int XpRequirement,
    int Badge,
    int BadgeSec,
    int Crest,
    int Flag
)
{
    /// <summary>The start of the client's guild object, in which every value is a text.</summary>
    public JsonObject ToJson() =>
        new()
        {
            ["GroupId"] = Id,
            ["GuildId"] = Id,
            ["Name"] = Name,
            ["Description"] = Description,
            ["OwnerId"] = LeaderId,
            ["OwnerCharacterId"] = Id,
            ["Creation"] = Moment.Text(Founded),
            ["Settings"] = JsonSerializer.Serialize(
                new
                {
                    IsPrivate,
                    XpRequirement,
                    Badge,
                    BadgeSec,
                    Crest,
                    Flag,
                }
            ),
        };
}
