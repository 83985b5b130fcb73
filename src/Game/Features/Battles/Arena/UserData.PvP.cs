using System.Text.Json.Nodes;
using Game.Arena;
using Game.Profiles;
using Game.Progression;

namespace Game;

public static partial class UserData
{
    /// <summary>The arena as the client knows it. See docs/arena.md.</summary>
    public static class PvP
    {
        const int FreshMinutes = 5;

        /// <summary>Boards, opponents, logs or tickets have changed.</summary>
        public static readonly Signal Changed = new();

        static DateTime? lastLbFetch;

        public static LeaderboardData? Leaderboard { get; private set; }

        /// <summary>The other player of the replay that is asked for.</summary>
        public static FriendProfile? SelectedMatch { get; set; }

        [Reset]
        public static void Clear() => (lastLbFetch, Leaderboard, SelectedMatch) = (null, null, null);

        // ---------- divisions and seasons ----------

        public static int DivisionIndex => Statistics.GetValue(StatisticsType.ArenaDivision);
        public static string DivisionName => GetDivisionName(DivisionIndex);
        public static int Trophies => HasJoined ? Statistics.ArenaPoints : ArenaRules.StartingTrophies;

        /// <summary>Where the player would be if the season ended now.</summary>
        public static int EarnedDivision => ArenaRules.DivisionOf(CloudStats.ArenaDivisions ?? [], Trophies);
        public static bool HasJoined => ContainsData(UserDataType.ArenaData_v2);
        public static bool IsReadyToCollect => HasJoined && Read(DivisionData.Key).SeasonResults is not null;

        /// <summary>Three divisions make a rank: Bronze III is the lowest, Bronze I two above it.</summary>
        public static string GetDivisionName(int divIndex) =>
            $"{LanguageManager.Get("arena_rank_" + ((DivisionNames)(divIndex / 3)).ToString().ToLowerInvariant())} {Core.ToRoman(3 - divIndex % 3)}";

        /// <param name="position">In the group, from 0.</param>
        public static Reward[] GetFinaleRewards(int position, int divIndex) =>
            [
                .. RankingRewards
                    .OfArena(
                        TuningDB.Table,
                        position,
                        divIndex,
                        CloudStats.ArenaDivisions?.Length ?? 0,
                        !XpUnlocksManager.IsLocked(XpUnlocksManager.XpUnlockType.TechTree)
                    )
                    .Where(static reward => reward.Value > 0)
                    .Select(static reward => new Reward(reward.Key, reward.Value)),
            ];

        /// <summary>Pays the last season and hands it over to be shown; null when none waits.</summary>
        public static DivisionData.SeasonData? CollectFinaleRewards()
        {
            if (Read(DivisionData.Key).SeasonResults is not { } season)
                return null;
            MivvoHelper.ClaimRewards(GetFinaleRewards(season.RankPosition, season.CurrentDivision.DivisionIndex));
            Change(DivisionData.Key, static record => record.SeasonResults = null);
            PlayFabManager.CollectArenaResults();
            return season;
        }

        // ---------- check-ups ----------

        public static bool IsRefreshQueued => PlayFabController.IsQueued(PlayFabCalls.PVP_ARENA_CHECKUP);
        public static bool IsLeaderboardRefreshy =>
            lastLbFetch is not { } last || CloudStats.IsStale(last, TimeSpan.FromMinutes(FreshMinutes));

        public static void RefreshLeaderboard()
        {
            if (!IsRefreshQueued)
                PlayFabManager.ArenaCheckup(false);
        }

        /// <summary>Asks for the tickets that are due. They are added when the backend answers, so both sides keep one clock.</summary>
        public static void CheckForArenaRefill()
        {
            if (TimeStamps.IsArenaTicketsReady)
                RefreshLeaderboard();
        }

        [OnAnswerKey(ArenaCheckupCall.Refill)]
        static void ReceiveRefill(JsonNode? value, ServerAnswer answer)
        {
            Inventory.AddToCurrency(Currency.ArenaTicket, Core.TryParseInt(value?["Added"]));
            TimeStamps.SaveStampLocally(Enums.TimeStamps.ArenaTicket, Core.TryParseDateTimeUTC(value?["Next"]));
        }

        /// <summary>The three keys of the boards always come together: at login, with a check-up and after a battle.</summary>
        [OnAnswerKey(ArenaCheckupCall.GlobalRanking)]
        static void ReceiveBoards(JsonNode? value, ServerAnswer answer)
        {
            if (answer.Result is not { } result || !result.ContainsKey(ArenaCheckupCall.Group))
                return;
            answer.Taken.UnionWith([ArenaCheckupCall.Group, ArenaCheckupCall.Overall]);
            Leaderboard = new(
                Core.TryParseInt(value),
                Ranked(Profiles(result[ArenaCheckupCall.Group])),
                Profiles(result[ArenaCheckupCall.Overall])
            );
            if (answer.Call != PlayFabCalls.LOGIN_CHECK)
                lastLbFetch = CloudStats.MivvoNow;
        }

        /// <summary>The log sent by itself takes effect at once; as a claim it waits for the queue to drain.</summary>
        [OnAnswerKey(nameof(UserDataType.ArenaLog))]
        static void ReceiveLog(JsonNode? value, ServerAnswer answer)
        {
            SaveValueLocally(UserDataType.ArenaLog, value?.ToString() ?? "");
            Tell();
        }

        [OnRecord(UserDataType.ArenaMatches), OnRecord(UserDataType.ArenaLog), OnRecord(UserDataType.ArenaLogDefense)]
        static void Tell() => Changed.Raise();

        /// <param name="GlobalRanking">The player's rank in the world, from 0.</param>
        /// <param name="DivisionList">The whole group, the best first.</param>
        /// <param name="OverallList">The top of the world and the player, with their positions.</param>
        public sealed record LeaderboardData(int GlobalRanking, List<FriendProfile> DivisionList, List<FriendProfile> OverallList);

        public static List<FriendProfile> Profiles(JsonNode? list) =>
            [.. (list as JsonArray ?? []).OfType<JsonObject>().Select(static row => new FriendProfile(row))];

        /// <summary>Sorts by trophies and gives each their position. Equals keep their order.</summary>
        public static List<FriendProfile> Ranked(IEnumerable<FriendProfile> players)
        {
            var ranked = players.OrderByDescending(static who => who.ArenaPoints).ToList();
            foreach (var (place, who) in ranked.Index())
                who.RegisterPosition(place);
            return ranked;
        }

        // ---------- opponents and logs ----------

        /// <summary>The offered opponents, the weakest first. Their positions tell their order by trophies.</summary>
        public static List<FriendProfile> Matches =>
            [
                .. Ranked(Profiles(Parse(UserDataType.ArenaMatches)).DistinctBy(static who => who.PlayFabId))
                    .OrderBy(static who => who.GetTeamPowerStatistic)
                    .Take(ArenaRules.Opponents)
                    .Where(static who => who.ArenaDefenseTeam is { IsComplete: true }),
            ];

        public static int RefreshiesLeft => CloudStats.ArenaRefreshiesCap - Statistics.ArenaRefreshies;

        public static void RefreshOpponents()
        {
            Statistics.AddToStatisticsLocally(MivvoStats.ArenaRefreshies, 1);
            PlayFabManager.ArenaCheckup(true);
        }

        /// <summary>The player's attacks or the attacks on them, the newest first.</summary>
        public static List<BattleDataLog> Logs(bool attacks) =>
            [
                .. (Parse(attacks ? UserDataType.ArenaLog : UserDataType.ArenaLogDefense) as JsonArray ?? [])
                    .Reverse()
                    .Select(entry => BattleDataLog.Read(entry, attacks))
                    .OfType<BattleDataLog>(),
            ];

        public static bool IsRevenged(string? id) => Read(GrantBook.Key).ListOf<string?>(ArenaRules.RevengeList).Contains(id);
    }
}
