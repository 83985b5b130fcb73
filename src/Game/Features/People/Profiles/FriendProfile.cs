using Game.Guild;
using static Rules.Enums.StatisticsType;

namespace Game.Profiles;

/// <summary>The public profile of a player: somebody as the backend describes them, or the player from what the client knows.</summary>
public sealed partial class FriendProfile
{
    public enum TagType
    {
        None,
        Friends,

        /// <summary>Has asked the player.</summary>
        FriendRequester,

        /// <summary>Was asked by the player.</summary>
        FriendRequestee,
    }

    readonly Dictionary<StatisticsType, int> statistics = [];
    DateTime _lastLogin;
    int _rankPosition = -1;

    /// <summary>The player's own.</summary>
    public FriendProfile()
        : this(UserProfile.PlayFabID, Statistics.AvatarIndex, UserProfile.DisplayName)
    {
        foreach (
            var statistic in (StatisticsType[])
                [
                    .. Leaderboards.All,
                    StatisticsType.XpLevel,
                    StatisticsType.ArenaPoints,
                    StatisticsType.AttackTeamPower,
                    StatisticsType.DefenseTeamPower,
                ]
        )
            Take(statistic, Statistics.GetValueRaw(statistic));
        statistics[StatisticsType.XpLevel] = Statistics.XpLevel;
        (statistics[FantasyWeekly], statistics[FantasyMonthly]) = (UserData.MyFantasyData.Level, UserData.MyFantasyData.MonthlyScore);
        statistics[HeroLevel] = Inventory.HeroLevelLeaderboardScore;
        _lastLogin = JoinDate = CloudStats.MivvoNow;
        MivvoStats = new() { [Enums.MivvoStats.ChatBadgeIndex] = Statistics.GetValue(Enums.MivvoStats.ChatBadgeIndex) };
        foreach (var score in (StatisticsType[])[ClubSmashPoints, ClubSmashDamage, ClubSmashDamageTotal])
            statistics[score] = ClubSmash.Smash.Boards.Statistic(PlayFabId ?? "", score);
    }

    /// <summary>Enough for an avatar that leads to the whole profile.</summary>
    public FriendProfile(string? id, int avatar, string? username) =>
        (PlayFabId, statistics[AvatarIndex], UserName) = (id, avatar, username);

    public static FriendProfile GetRemovedProfile(string playFabId) => new(playFabId, -1, $"[{LanguageManager.Get("removed")}]");

    public string? PlayFabId { get; private set; }
    public string? UserName { get; private set; }
    public DateTime JoinDate { get; private set; }
    public TagType Tag { get; private set; }

    /// <summary>The value of the board that the profile was fetched for.</summary>
    public int StatValue { get; private set; }

    /// <summary>From 0; -1 for none.</summary>
    public int Position { get; private set; } = -1;

    public BattleTeam? ArenaDefenseTeam { get; private set; }
    public BattleTeam? ArenaAttackTeam { get; private set; }
    public Dictionary<ColorType, BattleTeam> BestFactionTeams { get; } = [];
    public Dictionary<MivvoStats, int>? MivvoStats { get; private set; }

    public GuildData? GuildData { get; private set; }

    public string GuildName => GuildData?.Name ?? "";

    public UserData.HallOfFame? HallOfFame { get; private set; }

    /// <summary>Any statistic, 0 when it was not sent. A weekly one is the plain score, or 0 when it is of another week.</summary>
    public int this[StatisticsType statistic] => statistics.GetValueOrDefault(statistic);

    /// <summary>The player's own level and strength are the present ones, since a board may be some minutes old.</summary>
    public int XpLevel => IsSelf ? Statistics.XpLevel : this[StatisticsType.XpLevel];
    public int ArenaPoints => this[StatisticsType.ArenaPoints];
    public int DefenseTeamPower => IsSelf ? Statistics.GetValue(StatisticsType.DefenseTeamPower) : this[StatisticsType.DefenseTeamPower];
    public int AttackTeamPower => IsSelf ? Statistics.GetValue(StatisticsType.AttackTeamPower) : this[StatisticsType.AttackTeamPower];
    public int FriendCount => this[StatisticsType.FriendCount];
    public int ProgressCampaign => this[Progress_Campaign];

    /// <summary>-1 for a player who no longer exists.</summary>
    public int AvatarIndexRaw => this[AvatarIndex];
    public int HeroLevelRaw => this[HeroLevel];
    public (int Level, HeroName Name) TopHero => HeroData.ReadLeaderboardScore(HeroLevelRaw);
    public int ChatBadge => MivvoStats?.GetValueOrDefault(Enums.MivvoStats.ChatBadgeIndex) ?? 0;
    public int GetTeamPowerStatistic => DefenseTeamPower > 0 ? DefenseTeamPower : AttackTeamPower;

    /// <summary>Of the team with which the profile opens: the one that attacks, as in the lobby, but for an opponent the one that is to be fought.</summary>
    public int Power => ArenaDefenseTeam?.CalculatedTeamPower ?? (AttackTeamPower > 0 ? AttackTeamPower : DefenseTeamPower);

    public bool IsSelf => PlayFabId == UserProfile.PlayFabID;
    public string GuestId => $"[GUEST_{string.Concat((PlayFabId ?? "0000").Take(4))}]";

    /// <summary>Never null, and not yet escaped for a label.</summary>
    public string ShownName => UserName ?? (IsSelf ? UserProfile.DisplayName : null) ?? GuestId;

    public DateTime LastLogin =>
        statistics.TryGetValue(LastLoginInMinutes, out var minutes) ? CloudStats.LoginTimeFromMinutes(minutes) : _lastLogin;
    public double DaysSinceLastLogin => (CloudStats.MivvoNow - LastLogin).TotalDays;
    public bool HasLoggedInThisWeek => LastLogin.AddDays(7) > UserData.WeeklyTime;
    public bool HasLoggedIn4hsBeforeToday => (UserData.TimeStamps.RefreshTime - LastLogin).TotalHours < 28;
    public bool HasLoggedIn48hs => (UserData.TimeStamps.RefreshTime - LastLogin).TotalHours < 48;
    public bool IsFriendsMaxed => FriendCount >= CloudStats.MaxFriends;

    /// <summary>"2h ago"; empty when it is not known.</summary>
    public string LastLoginText =>
        LastLogin == default ? "" : Core.FormatMinutesToTimePassedAgo((int)Math.Max(0, DaysSinceLastLogin * 24 * 60));

    /// <summary>The place that rows show, from 0; -1 for none.</summary>
    public int RankPosition
    {
        get => _rankPosition >= 0 ? _rankPosition : Position;
        set => _rankPosition = value;
    }

    /// <summary>From 0, for a member of the player's arena group.</summary>
    public int? DivisionPosition => UserData.PvP.Leaderboard?.DivisionList.Find(member => member.PlayFabId == PlayFabId)?.Position;

    /// <summary>A copy that can be given a position of its own.</summary>
    public FriendProfile Copy() => (FriendProfile)MemberwiseClone();

    public void RegisterPosition(int pos) => Position = _rankPosition = pos;

    /// <summary>The value that a board ranks by, which also becomes <see cref="StatValue"/>.</summary>
    public int GenericLeaderboardValue(StatisticsType lbType) => Leaderboards.All.Contains(lbType) ? StatValue = this[lbType] : StatValue;
}
