/*
 * Holds the guild's boss list, last week's results and the claims made in this session, and
 * answers what state each boss is in for this player. Read replaces the list and the results
 * whenever a guild record comes in; State is never stored but derived from the record, the clock
 * and the claimed ids. Collect and CollectSeason mark the claim locally first, then pay, then tell
 * the backend. Answers to attacks and respawns come in through the methods at the end, which pay
 * rewards, charge currency or raise Fetched.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Game.Guild;
using Game.Social;

namespace Game.GuildBoss;

public enum BossState
{
    Open,
    Collected,
    ReadyToCollect,
    Respawnable,
    RespawnedAlready,
    Escaped,
    SlayedByOthers,
}

/// <summary>The guild's bosses and the player's own, as the backend last described them.</summary>
public static class Bosses
{
    /// <summary>A finished boss has arrived with its logs.</summary>
    public static readonly Signal<GuildBossData> Fetched = new();

    /// <summary>
    /// As in the last guild record, finished bosses included; ActiveBosses filters and sorts it for
    /// display.
    /// </summary>
    static readonly List<GuildBossData> active = [];

    /// <summary>Bosses claimed since the login: a guild record requested before the claim still lists them.</summary>
    static readonly HashSet<string> collectedBosses = [];

    static TuningDB Tuning => TuningDB.Table;
    static DateTime Now => CloudStats.MivvoNow;
    static string Me => UserProfile.PlayFabID!;

    /// <summary>
    /// Needs both a guild and a running event. ActiveBosses and IsAnyReady turn empty and false
    /// without it, even while the list still has entries.
    /// </summary>
    public static bool IsOn => UserData.Guild.HasGuild && !UserData.IsMechEventOff;
    public static SoloBossData MySoloBossData => UserData.Read(SoloBossData.Key);

    /// <summary>What can be claimed comes first, then the most wounded.</summary>
    public static List<GuildBossData> ActiveBosses =>
        [
            .. from boss in active
            where IsOn && boss.State is not (BossState.Collected or BossState.Escaped or BossState.SlayedByOthers)
            orderby boss.State != BossState.ReadyToCollect, boss.Health, boss.ExpireTime(Tuning)
            select boss,
        ];

    public static List<GuildBossData> LastBosses => ListOf(UserData.MyGuildData, BossAnswers.Last);
    public static bool IsAnyReady => IsOn && active.Exists(static boss => boss.State == BossState.ReadyToCollect);
    /// <summary>
    /// Counts bosses waiting to be collected too, so an unclaimed one takes up a place.
    /// </summary>
    public static bool IsListFull => ActiveBosses.Count >= GuildBossRules.MAX_LIVE_BOSSES;

    public static GuildBossData? GetBoss(string id) => active.Find(boss => boss.BossId == id);

    /// <param name="board">One of the three in <see cref="BossAnswers"/>.</param>
    public static Dictionary<string, long> Ranking(string board) =>
        UserData.MyGuildData?.Json(board)?.Deserialize<Dictionary<string, long>>() ?? [];

    /// <summary>Of last week's hunt; null in any other week.</summary>
    public static GuildBossSeasonResults? SeasonResults { get; private set; }

    /// <summary>
    /// Without results WeekId is null and the comparison gives false, so callers have to check for
    /// results themselves.
    /// </summary>
    public static bool IsBossFinaleCollected => Statistics.GetValue(MivvoStats.Guild_LastCollectedWeek) >= SeasonResults?.WeekId;

    extension(GuildBossData boss)
    {
        // The first match wins: a running boss is Open whatever the player did, and only a slain
        // one gets as far as the claim checks. A slain boss the player fought counts as Collected
        // once it has left the active list, as with an entry found only in LastBosses, or when its
        // id was claimed in this session.
        public BossState State =>
            boss.IsActive(Tuning, Now) ? BossState.Open
            : boss.IsEscaping(Tuning, Now) ? (boss.HasRespawned(Me) ? BossState.RespawnedAlready : BossState.Respawnable)
            : !boss.IsSlayed ? BossState.Escaped
            : !boss.Holds(Me, BossRole.Participant) ? BossState.SlayedByOthers
            : GetBoss(boss.BossId) is null || collectedBosses.Contains(boss.BossId) ? BossState.Collected
            : BossState.ReadyToCollect;

        public ColorType Faction => (ColorType)boss.TypeIndex;
        // Overkill can leave Hp below 0, which counts as an empty bar here.
        public float Health => (float)((double)Math.Max(0, boss.Hp) / Math.Max(1, boss.HpCap));
        public bool IsFree => boss.IsFreeAttack(Me);
        public DateTime RestEnds => boss.RestsUntil(Tuning, Me);

        /// <summary>When its state changes by itself.</summary>
        public DateTime NextTurn => boss.IsActive(Tuning, Now) ? boss.EndTime(Tuning) : boss.ExpireTime(Tuning);

        public string BossMsgId => ChatRules.BOSS_HELP_PREFIX + boss.BossId;

        // Only the finder can ask, and once: a guild message with exactly this boss's text means
        // the request is already in the chat.
        public bool CanAskForHelp =>
            boss.State == BossState.Open
            && boss.Finder == Me
            && !ChatManager.Messages(ChatTab.Guild).Exists(message => message.Message == boss.BossMsgId);
    }

    /// <summary>Safe for a label.</summary>
    public static string NameOf(string id) =>
        Label.Escape((UserData.MyGuildData?.GetMember(id)?.Profile ?? Profiles.FriendProfile.GetRemovedProfile(id)).ShownName);

    [Reset]
    static void Clear()
    {
        // All three belong to one player and guild, so claims or results left over would be taken
        // for those of the next.
        active.Clear();
        collectedBosses.Clear();
        SeasonResults = null;
    }

    internal static void Read(GuildData? guild)
    {
        // collectedBosses is kept on purpose: a record that still lists a claimed boss must not
        // make it claimable again.
        active.Clear();
        active.AddRange(ListOf(guild, BossAnswers.Active));
        SeasonResults = guild?.Json(BossAnswers.Season)?.Deserialize<GuildBossSeasonResults>();
    }

    /// <summary>
    /// A missing guild, key or array gives an empty list, and entries that GuildBossData.Read
    /// returns as null are dropped.
    /// </summary>
    static List<GuildBossData> ListOf(GuildData? guild, string key) =>
        [.. (guild?.Json(key) as JsonArray ?? []).Select(GuildBossData.Read).OfType<GuildBossData>()];

    // ---------- actions ----------

    public static bool Collect(GuildBossData boss)
    {
        if (boss.State != BossState.ReadyToCollect)
            return false;
        // From here on State is Collected, so a second call stops at the check above and cannot
        // pay twice.
        collectedBosses.Add(boss.BossId);
        MivvoHelper.ClaimRewards(boss.GetRewardsSummary(Tuning, Me));
        Statistics.Scores.CountClaim(boss, Me);
        BossRole[] titles = [BossRole.MVP, BossRole.Slayer, BossRole.Finder];
        // The titles are joined without a separator in the order of the array: MVP and Finder give
        // "mvpfinder". Participant alone gives an empty text.
        PlayFabManager.GuildBossCollect(boss.BossId, string.Concat(titles.Where(role => boss.Holds(Me, role))).ToLowerInvariant());
        Guilds.Changed.Raise();
        return true;
    }

    public static void CollectSeason()
    {
        if (SeasonResults is not { } results || IsBossFinaleCollected)
            return;
        // Set before the payment, so that IsBossFinaleCollected already blocks a repeated call.
        Statistics.SetValueLocally(MivvoStats.Guild_LastCollectedWeek, results.WeekId);
        MivvoHelper.ClaimRewards(results.GetGuildSeasonRewards(Tuning, Me));
        PlayFabManager.GuildBossSeasonCollect();
    }

    // ---------- answers ----------

    /// <summary>Pays and counts what a solo attack or an automatic run has done. Returns the rewards.</summary>
    /// <param name="keys">Paid by the caller.</param>
    internal static List<Reward> UpdateSoloBossStats(JsonObject answer, BossResult result, int keys)
    {
        // Taken before the answer's new boss is applied, since rewards and statistics belong to
        // the level at which the attack was made.
        var level = MySoloBossData.SoloLevel;
        var rewards = GuildBossRules.SoloRewards(Tuning, level, result.Kills, keys);
        MivvoHelper.ClaimRewards(rewards);
        Statistics.Scores.CountSoloAttack(level, result, GuildBossData.Read(answer[BossAnswers.Found]));
        Statistics.Scores.Raise(MivvoStats.SoloBossOneShotLevel, answer[BossAnswers.OneShotLevel].IntOrZero());
        if (answer[BossAnswers.NewSolo]?.Deserialize<SoloBossData>() is { } next)
            UserData.Change(SoloBossData.Key, solo => solo.RefreshMyBossData(next));
        return rewards;
    }

    /// <summary>Only the answer says how many keys an automatic run has taken.</summary>
    internal static List<Reward> TakeAutoResult(JsonObject answer, BossResult result)
    {
        // The run costs one key per kill: 5 kills charge 5 keys, and the same 5 go into the
        // rewards.
        Inventory.ChargeCurrency(Currency.GuildSoloKey, result.Kills);
        return UpdateSoloBossStats(answer, result, result.Kills);
    }

    [OnAnswerKey(BossAnswers.Boss)]
    static void ReceiveBoss(JsonNode? value, ServerAnswer answer)
    {
        // An answer without a readable boss raises nothing.
        if (GuildBossData.Read(value) is { } boss)
            Fetched.Raise(boss);
    }

    /// <summary>The gems are charged only after a successful respawn.</summary>
    [OnAnswer(PlayFabCalls.GUILD_BOSS_RESPAWN, BossAnswers.Error)]
    static void ReceiveRespawn(ServerAnswer answer)
    {
        // An error entry in the result means the respawn was refused; the player is told and keeps
        // the gems.
        if (answer.Result?.ContainsKey(BossAnswers.Error) == true)
            Core.Refuse(LanguageManager.Get("feedback_time_expired"));
        else
            Inventory.ChargeCurrency(Currency.Gems, GuildBossRules.RespawnCost(Tuning));
    }
}
