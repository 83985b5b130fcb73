using static Rules.Enums;
using static Rules.Enums.Currency;
using static Rules.Enums.TuningStats;

namespace Rules;

public enum ClubSmashLocation
{
    Docks,
    Junkyard,
    Factory,
    Stadium,
}

/// <summary>One raid as the spinner shows it. Its number is rival × 1000 + location × 100 + own faction × 10 + enemy faction.</summary>
public readonly record struct ClubSmashRollData(
    int ClubRoll,
    ClubSmashLocation LocationRoll,
    ColorType MyFactionRoll,
    ColorType EnemyFactionRoll
)
{
    public static ClubSmashRollData Decode(int roll) =>
        new(
            roll / 1000,
            (ClubSmashLocation)(roll / 100 % 10 % SmashRules.Locations),
            (ColorType)(roll / 10 % 10 % SmashRules.Factions),
            (ColorType)(roll % 10 % SmashRules.Factions)
        );

    public int Number => ClubRoll * 1000 + (int)LocationRoll * 100 + (int)MyFactionRoll * 10 + (int)EnemyFactionRoll;
}

/// <summary>Points, prices and rewards of Club Smash. Days and places count from 0.</summary>
public readonly record struct SmashRules(TuningDB Tuning)
{
    public const int Locations = 4,
        Factions = 5,
        Rivals = 4,
        STARTING_SHIELDS = 1,
        MAX_SHIELDS = 2;

    /// <summary>The place at which each tier of members begins, except for the best tier.</summary>
    public static readonly IReadOnlyList<int> MemberTiers = [1, 2, 3, 10, 100];

    /// <summary>What a member of the boss team gives the whole team from this rank on, in the order of ClubSmash_BossTeamBoosts.</summary>
    static readonly (BattleStatType Stat, int RankScore)[] bossBoosts =
    [
        (BattleStatType.Armor, 8),
        (BattleStatType.Hp, 10),
        (BattleStatType.ControlResist, 13),
        (BattleStatType.Attack, 15),
        (BattleStatType.DamageReduce, 17),
        (BattleStatType.CritDamage, 19),
        (BattleStatType.SkillDamage, 21),
    ];

    // csharpier-ignore
    static readonly Currency[] ownTrack =
    [
        SmashTickets, Gems, SmashTickets, SummonScrolls, SmashTickets, Gems, SmashTickets, SummonScrolls,
        SmashTickets, Gems, SmashTickets, CharmSpins, SmashTickets, Gems, SmashTickets, CharmSpins,
    ];

    // csharpier-ignore
    static readonly Currency[] guildTrack =
    [
        SmashTickets, GuildShekels, ShardsArtifactPurple, Orbs, SmashTickets, GuildShekels, ShardsArtifactPurple, Orbs,
        SmashTickets, GuildShekels, ShardsArtifactPurple, CurrencyBox, SmashTickets, GuildShekels, SuperMutagens, ShardsArtifactUltra,
    ];

    int Value(TuningStats row, int index) => Tuning.GetValue(row, index);

    /// <summary>The rewards of one step, from a row that lists an amount of each kind for every step. Amounts of 0 are left out.</summary>
    List<Reward> Step(TuningStats row, int step, params Currency[] kinds)
    {
        var rules = this;
        return Some([.. kinds.Select((kind, i) => new Reward(kind, rules.Value(row, step * kinds.Length + i)))]);
    }

    /// <summary>Leaves out amounts of 0.</summary>
    static List<Reward> Some(params Reward[] rewards) => [.. rewards.Where(static reward => reward.Amount > 0)];

    /// <param name="DailyTickets">Also what the tickets for gems bring.</param>
    /// <param name="ReSpinsGems">The price of this many re-spins.</param>
    /// <param name="GiftTickets">For each bundle that a guildmate bought.</param>
    /// <param name="NeededWithCharms">How many of the needed members must have opened the charms.</param>
    /// <param name="BossAttackPercent">More Attack with each attack of the guild.</param>
    /// <param name="DefeatPercent">More Attack and Health with each defeat in a row.</param>
    [TuningRow(ClubSmash_TuningValues)]
    sealed record AmountsRow(
        int DailyTickets,
        int FirstDayTickets,
        int ReSpins,
        int ReSpinsGems,
        int DropPercent,
        int _5,
        int NeededMembers,
        int _7,
        int _8,
        int _9,
        int GiftTickets,
        int NeededWithCharms,
        int BossAttackPercent,
        int DefeatPercent
    );

    [TuningRow(ClubSmash_FightRewards)]
    sealed record FightRow(int LostCoins, int WonCoins, int BossTickets, int BossShekels, int BossCharmShards, int LastDayShekels);

    [TuningRow(ClubSmash_Sale_Pass)]
    sealed record PassRow(int DailyGems, int DailyCharmShards, int DailyTickets, int Gems, int Tickets);

    [TuningRow(ClubSmash_Sale_Bundle)]
    sealed record BundleRow(int Gems, int CharmSpins, int CharmShards, int Tickets);

    AmountsRow Amounts => Tuning.Read<AmountsRow>();
    FightRow Fight => Tuning.Read<FightRow>();
    PassRow Pass => Tuning.Read<PassRow>();

    // ---------- taking part ----------

    public int NeededMembers => Amounts.NeededMembers;
    public int NeededWithCharms => Amounts.NeededWithCharms;

    /// <summary>A switch: who joins a guild during the event sits it out.</summary>
    public bool IsJoinDateCheckOn => Tuning.Switches.SmashJoinDate == 1;

    // ---------- tickets and rerolls ----------

    public int DailyTickets(int eventDay) => eventDay == 0 ? Amounts.FirstDayTickets : Amounts.DailyTickets;

    public int BoughtTickets => Amounts.DailyTickets;
    public int MaxTicketPurchases => Tuning.GetCount(ClubSmash_SmashTicketsGemPrices);

    public int SmashTicketsPrice(int purchases) => Value(ClubSmash_SmashTicketsGemPrices, purchases);

    public int ReSpinsRefillAmount => Amounts.ReSpins;
    public int ReSpinsPrice => Amounts.ReSpinsGems;

    // ---------- raids ----------

    /// <summary>White fighters count as purple.</summary>
    public static ColorType TeamOf(ColorType faction) => StringX.WhiteAsPurple(faction);

    public static int RaidPoints(bool isWin, int shields, bool isLastDay) => !isWin ? 1 : (shields == 0 ? 3 : 2) * (isLastDay ? 2 : 1);

    /// <summary>Percent more Attack and Health after this number of defeats in a row.</summary>
    public int DefeatStreakBonus(int defeats) => defeats * Amounts.DefeatPercent;

    /// <summary>In percent.</summary>
    public int DropChance(bool isLuckyBoss) => Amounts.DropPercent * (isLuckyBoss ? 2 : 1);

    public List<Reward> GetSmashFightRewards(bool isWin, bool isLastDay, bool isDropping) =>
        [
            .. Some(new Reward(GuildCoins, isWin ? Fight.WonCoins : Fight.LostCoins)),
            .. !isWin || !isDropping ? []
            : isLastDay ? Some(new Reward(GuildShekels, Fight.LastDayShekels))
            : Some(new Reward(SmashBossTickets, Fight.BossTickets)),
        ];

    /// <summary>The counters that a raid raises by one.</summary>
    public static IEnumerable<MivvoStats> CountersOfRaid(ColorType faction, bool isWin, int shields)
    {
        yield return MivvoStats.ClubSmashTotalTickets;
        yield return MivvoStats.ClubSmashDailySmashes;
        if (shields == 0)
            yield return MivvoStats.ClubSmashTotalVulnerable;
        if (isWin)
            yield return MivvoStats.Guild_CS_FactionWins_Red + (int)faction;
    }

    // ---------- the daily boss ----------

    public static ColorType GetBossFaction(int roll) => (ColorType)(roll % Factions);

    public static bool IsLucky(ColorType boss) => boss == ColorType.Purple;

    /// <summary>The highest of the boss's levels that the team has reached.</summary>
    public int BossLevel(int teamLevel) =>
        Tuning.GetArray(ClubSmash_BossBattleLevels).LastOrDefault(level => level <= teamLevel, teamLevel);

    public int RankAt(int level) => Tuning.GetArray(Hero_LevelCapsByRank).Count(cap => cap < level);

    /// <summary>Percent more Attack against the boss after this number of attacks by the guild.</summary>
    public float BossAttackBoost(int attacks) => attacks * Amounts.BossAttackPercent / 100f;

    public IEnumerable<(BattleStatType Stat, int RankScore, int Percent)> GetSmashBossBoosts(int rankScore)
    {
        var rules = this;
        return bossBoosts
            .Select((boost, i) => (boost.Stat, boost.RankScore, rules.Value(ClubSmash_BossTeamBoosts, i)))
            .Where(boost => rankScore >= boost.RankScore);
    }

    public List<Reward> GetBossFightRewards(bool isLucky, bool isDropping) =>
        [
            new(GuildShekels, Fight.BossShekels * (isLucky ? 2 : 1)),
            .. isDropping ? Some(new Reward(CharmShards, Fight.BossCharmShards)) : [],
        ];

    // ---------- quests, milestones, perks ----------

    /// <summary>The day's quests, by the raids that each asks for.</summary>
    public List<SmashStep> Quests(bool isLastDay) =>
        isLastDay
            ? Ladder(ClubSmash_DailyQuest_Requirements, ClubSmash_DailyQuest_Rewards_LastDay, [GuildShekels, GuildShekels, Orbs])
            : Ladder(ClubSmash_DailyQuest_Requirements, ClubSmash_DailyQuest_Rewards, [SmashBossTickets, SmashBossTickets, CharmShards]);

    /// <param name="isLocal">By the player's own points; otherwise by the guild's.</param>
    public List<SmashStep> Milestones(bool isLocal) =>
        isLocal
            ? Ladder(ClubSmash_Req_Local, ClubSmash_Rewards_Local, ownTrack)
            : Ladder(ClubSmash_Req_Boss, ClubSmash_Rewards_Boss, guildTrack);

    /// <summary>By the guild's points. Each also turns on the perk of its number.</summary>
    public List<SmashStep> Perks =>
        [.. Tuning.GetArray(ClubSmash_PerkLevels).Select(static (needs, i) => new SmashStep(needs, new(SmashTickets, i / 4 + 1)))];

    List<SmashStep> Ladder(TuningStats needs, TuningStats amounts, Currency[] kinds)
    {
        var rules = this;
        return
        [
            .. Tuning.GetArray(needs).Zip(kinds).Select((step, i) => new SmashStep(step.First, new(step.Second, rules.Value(amounts, i)))),
        ];
    }

    /// <summary>The rewards that are reached and not yet claimed. Steps are claimed in order.</summary>
    public static List<Reward> Ready(IEnumerable<SmashStep> ladder, int claimed, int score) =>
        [.. ladder.Skip(claimed).TakeWhile(step => score >= step.Needs).Select(static step => step.Reward)];

    // ---------- places ----------

    /// <summary>The last place of each bracket of guilds, counted from 1.</summary>
    public int[] Brackets => Tuning.GetArray(ClubSmash_DailySmashPoints_TierDivs);

    public int GetClubBracketTier(int place) => Math.Min(Brackets.Count(last => last <= place), Brackets.Length - 1);

    public static int GetPlayerBracketTier(int place) => MemberTiers.Count(first => first <= place);

    /// <summary>The points that a member earns for a day against the boss.</summary>
    public int GetSmashPointsReward(int posTier, int bracket, int day)
    {
        var points = (int)
            MathF.Ceiling(
                (Value(ClubSmash_DailySmashPoints_DailyBoosts, day) / 100f + 1)
                    * Value(ClubSmash_DailySmashPoints_TierTopPoints, bracket)
                    * (Value(ClubSmash_DailySmashPoints_PointScale, posTier) / 100f)
            );
        return points <= 15
            ? points
            : Core.RoundToNearestDivisible(
                points,
                points switch
                {
                    <= 20 => 2,
                    <= 100 => 5,
                    _ => 10,
                }
            );
    }

    public int DayPoints(int memberPlace, int guildPlace, int day) =>
        GetSmashPointsReward(GetPlayerBracketTier(memberPlace), GetClubBracketTier(guildPlace), day);

    public List<Reward> GetSmashDailyRewards(int bracket) =>
        Step(ClubSmash_DailySmashPoints_DailyRewards, bracket, SmashTickets, CharmShards);

    public List<Reward> GetClubSeasonRewards(int bracket) =>
        Step(ClubSmash_SeasonRewards_Club, bracket, CurrencyBox, SummonScrolls, ShardsHeroPurple);

    public List<Reward> GetIndividualReward(int bracket, int posTier)
    {
        var share = Value(ClubSmash_SeasonRewards_IndividualMultipliers, posTier) / 100f;
        return
        [
            .. Step(ClubSmash_SeasonRewards_Individual, bracket, GuildCoins, CharmShards)
                .Select(reward => reward with { Amount = Core.RoundToNearestDivisibleAuto(share * reward.Amount) })
                .Where(static reward => reward.Amount > 0),
        ];
    }

    public const int RivalPlaces = 3;

    /// <summary>For the guild's place among its rivals.</summary>
    public List<Reward> RivalRewards(int place) =>
        place < RivalPlaces ? Step(ClubSmash_LocalRivalsRewards, place, CharmSpins, CharmShards, ShardsHeroPurple) : [];

    // ---------- the shop ----------

    public List<Reward> Bundle
    {
        get
        {
            var goods = Tuning.Read<BundleRow>();
            return Some(
                new(Gems, goods.Gems),
                new(CharmSpins, goods.CharmSpins),
                new(CharmShards, goods.CharmShards),
                new(SmashTickets, goods.Tickets)
            );
        }
    }

    public List<Reward> PassBonus => Some(new(Gems, Pass.Gems), new(SmashTickets, Pass.Tickets));

    public List<Reward> PassDays(int days) =>
        Some(new(Gems, Pass.DailyGems), new(CharmShards, Pass.DailyCharmShards), new(SmashTickets, Pass.DailyTickets))
            .ConvertAll(reward => reward with { Amount = reward.Amount * days });

    /// <summary>What a member gets for this number of bundles that guildmates bought.</summary>
    public Reward Gifts(int count) => new(SmashTickets, count * Amounts.GiftTickets);
}

public readonly record struct SmashStep(int Needs, Reward Reward);
