using System.Text.Json.Nodes;
using Backend.Battle;
using static Rules.Enums;

namespace Backend;

/// <summary>One player as the others see them at one moment: a <see cref="Resident"/>, or an account of this installation.</summary>
public abstract class Profile(Population world)
{
    static readonly StatisticsType[] alwaysSent =
    [
        StatisticsType.AvatarIndex,
        StatisticsType.XpLevel,
        StatisticsType.LastLoginInMinutes,
        StatisticsType.ArenaPoints,
        StatisticsType.AttackTeamPower,
        StatisticsType.DefenseTeamPower,
        StatisticsType.FriendCount,
    ];

    public Population World => world;
    public abstract string Id { get; }

    /// <summary>Null for an account that has not chosen one yet.</summary>
    public abstract string? Name { get; }
    public abstract DateTime Joined { get; }
    public abstract int ChatBadge { get; }

    /// <summary>Any statistic. A weekly one is the plain score of the week that this world shows.</summary>
    public abstract int this[StatisticsType statistic] { get; }

    /// <summary>Their best final position in an event, if they have one, and their best score in points.</summary>
    public abstract (int? Position, long Score) BestIn(RankedEvent ranked);

    /// <summary>One of the counters that the hall of fame shows.</summary>
    public abstract int Count(MivvoStats counter);

    /// <summary>One of <see cref="ProfileTeams"/>, ready for a battle; null when they have no such team.</summary>
    public abstract TeamSnapshot? Team(UserDataType key);

    public int XpLevel => this[StatisticsType.XpLevel];
    public int Avatar => this[StatisticsType.AvatarIndex];
    public DateTime LastSeen => GameCalendar.Zero.AddMinutes(this[StatisticsType.LastLoginInMinutes]);

    /// <summary>The power of the team that defends, or else of the one that attacks.</summary>
    public int Power => this[StatisticsType.DefenseTeamPower] is > 0 and var power ? power : this[StatisticsType.AttackTeamPower];

    /// <summary>The team that others fight. A generated player always has one, of six different fighters.</summary>
    public TeamSnapshot? Defence => Team(UserDataType.ArenaTeamData);

    public GuildInfo? Guild => world.GuildOf(this);

    public virtual bool HasUnlocked(XpUnlockRules.XpUnlockType feature) => XpLevel >= world.UnlockLevel(feature);

    /// <summary>The best team of a faction; white fighters count as purple.</summary>
    public TeamSnapshot? Team(ColorType faction) => Team(ProfileTeams.Of(faction));

    /// <summary>What the client's FriendProfile reads: enough for a row, and the statistics that the caller names.</summary>
    public JsonObject ToJson(params ReadOnlySpan<StatisticsType> more)
    {
        var json = new JsonObject { ["PlayFabId"] = Id, ["UserName"] = Name };
        foreach (var statistic in (ReadOnlySpan<StatisticsType>)[.. alwaysSent, .. more])
            json[statistic.ToString()] = this[statistic];
        // A past ranking shows its week's scores, but "last seen" is counted from today.
        if (world.Present is var present && present != world && present.Find(Id) is { } today)
            json[nameof(StatisticsType.LastLoginInMinutes)] = today[StatisticsType.LastLoginInMinutes];
        if (ChatBadge > 0)
            json[nameof(MivvoStats)] = new JsonObject { [nameof(MivvoStats.ChatBadgeIndex)] = ChatBadge };
        return json;
    }

    /// <summary>As <see cref="ToJson"/>, with those of the named teams that they have.</summary>
    public JsonObject ToJsonWith(IEnumerable<UserDataType> teams, params ReadOnlySpan<StatisticsType> more)
    {
        var json = ToJson(more);
        foreach (var key in teams)
            if (Team(key) is { } team)
                json[key.ToString()] = TeamJson(team);
        return json;
    }

    static JsonObject TeamJson(TeamSnapshot team) =>
        new()
        {
            ["heroes"] = new JsonArray([
                .. team.Fighters.Select(member => new JsonObject
                {
                    ["heroIndex"] = (int)member.Hero,
                    ["level"] = member.Standing.Level,
                    ["rank"] = member.Standing.Rank,
                    ["ascension"] = member.Standing.Ascension,
                    ["battleIndex"] = member.Slot,
                }),
            ]),
        };
}
