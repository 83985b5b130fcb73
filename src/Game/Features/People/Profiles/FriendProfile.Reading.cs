using System.Text.Json.Nodes;
using static Rules.Enums.StatisticsType;

namespace Game.Profiles;

public sealed partial class FriendProfile
{
    const int TopPlainScore = 10_000_000;

    /// <summary>Each statistic under its own name, and some under a second one.</summary>
    static readonly Dictionary<string, StatisticsType> statisticKeys = new(
        Enum.GetValues<StatisticsType>().ToDictionary(static statistic => statistic.ToString()),
        StringComparer.OrdinalIgnoreCase
    )
    {
        ["LeaderboardCampaign"] = Progress_Campaign,
        ["LeaderboardHardMode"] = HardModeLevel,
        ["LeaderboardSewer"] = Progress_Sewer,
        ["Guild_SoloDefeatWeek"] = GuildSoloLevel,
    };

    /// <summary>Reads a profile object. What is unknown or has the wrong shape is skipped.</summary>
    public FriendProfile(JsonNode? data)
    {
        foreach (var (key, value) in data as JsonObject ?? [])
            if (value is not null && key.Length > 0)
                Read(char.ToUpperInvariant(key[0]) + key[1..], value);
    }

    void Read(string key, JsonNode value)
    {
        switch (key)
        {
            case "UserName" or "DisplayName" or "TitleDisplayName":
                UserName = value.ToString();
                break;
            case "PlayFabId":
                PlayFabId = value.ToString();
                break;
            case "StatValue":
                StatValue = GetParsedScore(Core.TryParseInt(value, true));
                break;
            case "Position":
                Position = Core.TryParseInt(value, true);
                break;
            case "Tag" or "FriendTag":
                Tag = Core.TryParseEnum(value.ToString(), TagType.None);
                break;
            case "LastLogin":
                _lastLogin = Core.TryParseDateTimeUTC(value, true);
                break;
            case "JoinDate":
                JoinDate = Core.TryParseDateTimeUTC(value, true);
                break;
            case "GuildData" or "GuildFetchData":
                GuildData = value is JsonObject ? new(value) : null;
                break;
            case "HallOfFame":
                HallOfFame = value is JsonObject ? new(FameCounts.Key.Read(value)) : null;
                break;
            case "MivvoStats" when value is JsonObject counters:
                MivvoStats = [];
                foreach (var (name, count) in counters)
                    if (Core.TryParseEnum(name, Enums.MivvoStats.None) is var counter and not Enums.MivvoStats.None)
                        MivvoStats[counter] = Core.TryParseInt(count, true);
                break;
            case "Team" or nameof(UserDataType.ArenaTeamData) when value is JsonObject:
                ArenaDefenseTeam = BattleTeam.LoadServerTeam(value);
                break;
            case nameof(UserDataType.AttackTeamData) when value is JsonObject:
                ArenaAttackTeam = BattleTeam.LoadServerTeam(value);
                break;
            case ['_', ..]
                when value is JsonObject && Enum.TryParse<UserDataType>(key, out var kind) && ProfileTeams.FactionOf(kind) is { } faction:
                if (BattleTeam.LoadServerTeam(value) is { IsComplete: true } team)
                    BestFactionTeams[faction] = team;
                break;
            default:
                if (statisticKeys.TryGetValue(key, out var statistic))
                    Take(statistic, Core.TryParseInt(value, true));
                break;
        }
    }

    void Take(StatisticsType statistic, int raw) =>
        statistics[statistic] = statistic switch
        {
            StatisticsType.ArenaPoints => GetParsedScoreAnyWeek(raw),
            EventMonopoly or EventBattleship or EventCarSmash or EventSlots or HeroLevel or FantasyWeekly => GetParsedScore(raw),
            // The board stays up for the week after the event.
            TechnoPoints => GetParsedScore(raw) is not 0 and var points ? points : GetParsedScore(raw, UserData.LoginWeek - 1),
            FantasyMonthly => GetParsedScore(raw, FantasySeasonWeek),
            GuildSoloLevel or GuildBossDamage or GuildBossDamageTotal => GetParsedScore(raw, GuildWeekId),
            ClubSmashPoints or ClubSmashDamage or ClubSmashDamageTotal => GetParsedScore(raw, UserData.ClubSmashEventWeek),
            _ => raw,
        };

    static int GuildWeekId => UserData.LoginWeek - (UserData.IsMechEventOff ? 1 : 0);

    static int FantasySeasonWeek => UserData.MyFantasyData.Rules.StartingWeekIndex;

    /// <summary>A large value carries its week, and counts only in that week.</summary>
    public static int GetParsedScore(int scoreRaw, int? forceWeek = null) =>
        scoreRaw <= TopPlainScore ? scoreRaw
        : Statistics.ParseWeeklyScore(scoreRaw) is var (week, score) && week == (forceWeek ?? UserData.LoginWeek) ? score
        : 0;

    public static int GetParsedScoreAnyWeek(int scoreRaw) => Statistics.ParseWeeklyScore(scoreRaw).Score;
}
