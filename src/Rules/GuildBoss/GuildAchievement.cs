/*
 * Defines the guild's achievements as two fixed pages of records, each tying a player counter to a
 * row of targets, a currency and display keys. Progress is the counter's value, which for the boss
 * page is mostly written by BossScores. TargetOf and RewardOf turn a stage into its goal and its
 * pay from the tuning tables, while Name finds the claimed stages in the dictionary stored under
 * Key. The records hold no player state.
 */
using static Rules.Enums;
using static Rules.Enums.Currency;
using static Rules.Enums.MivvoStats;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>An endless ladder of stages on one counter.</summary>
/// <param name="Text">The key of its description.</param>
public sealed record GuildAchievement(MivvoStats Counter, TuningStats Targets, Currency Pays, string Text, string Icon)
{
    /// <summary>The claimed stages by the achievement's name.</summary>
    public static readonly RecordKey<Dictionary<string, int>> Key = new(UserDataType.GuildAchievements);

    /// <summary>Targets of damage are given in this unit.</summary>
    const long DamageUnit = 100_000;

    /// <summary>
    /// Must stay above the two pages: static initializers run in textual order, so a page built
    /// earlier would hold null here. Both pages share its counter and Name, and so its claimed
    /// stages.
    /// </summary>
    static readonly GuildAchievement dojo = new(
        Count_GuildRolls,
        Guild_Achievement_MarketRolls,
        Gems,
        "quest_dojo_rolls",
        "quest_icon_GuildShopRoll"
    );

    /// <summary>
    /// The Best_ counters keep a record instead of a sum, so their targets must be reached in one
    /// attack. Guild_Defeat, Guild_Slayer and Guild_MVP move when a boss is claimed, not when it
    /// dies.
    /// </summary>
    public static IReadOnlyList<GuildAchievement> BossPage { get; } =
    [
        new(Guild_SoloDefeat, Guild_Achievement_SoloBoss_0_Defeat, GuildCoins, "guild_quest_defeat_solo", "quest_icon_GuildSoloBoss"),
        new(Best_GuildSoloDamage, Guild_Achievement_SoloBoss_1_Damage, GuildCoins, "guild_quest_damage_solo", "boss_icon_participant"),
        new(Guild_SoloSpawn, Guild_Achievement_SoloBoss_2_Spawn, GuildCoins, "guild_quest_spawn", "boss_icon_finder"),
        new(Guild_SoloLucky, Guild_Achievement_SoloBoss_3_Lucky, GuildShekels, "guild_quest_spawn_lucky", "quest_icon_GuildBossLucky"),
        new(Guild_Defeat, Guild_Achievement_GuildBoss_0_Defeat, Gems, "guild_quest_defeat", "quest_icon_GuildBoss"),
        new(Best_GuildBossDmgOneFight, Guild_Achievement_GuildBoss_1_Damage, Gems, "guild_quest_damage", "boss_icon_participant_boss"),
        new(Guild_Slayer, Guild_Achievement_GuildBoss_2_Slayer, GuildShekels, "guild_quest_slayer", "boss_icon_slayer"),
        new(Guild_MVP, Guild_Achievement_GuildBoss_3_MVP, GuildShekels, "guild_quest_mvp", "boss_icon_mvp"),
        dojo,
    ];

    public static IReadOnlyList<GuildAchievement> SmashPage { get; } =
    [
        Smash(ClubSmashTotalTickets, Guild_Achievement_CS_Tickets, GuildCoins, "Tickets", "damage_Tickets"),
        Smash(ClubSmashTotalVulnerable, Guild_Achievement_CS_Vulnerable, GuildShekels, "Vulnerable", "damage_vulnerable"),
        Smash(ClubSmashTotalEarnPoints, Guild_Achievement_CS_EarnPoints, GuildCoins, "EarnPoints", "damage_earn"),
        Smash(ClubSmashTotalBossTickets, Guild_Achievement_CS_BossTickets, GuildCoins, "BossTickets", "damage_bossTickets"),
        Smash(Guild_Best_CS_DamageFaction, Guild_Achievement_CS_BossDamage, Gems, "BossDamage", "boss_damage"),
        Wins(Guild_CS_FactionWins_Red, ColorType.Red, Gems),
        Wins(Guild_CS_FactionWins_Green, ColorType.Green, Gems),
        Wins(Guild_CS_FactionWins_Yellow, ColorType.Yellow, Gems),
        Wins(Guild_CS_FactionWins_Blue, ColorType.Blue, Gems),
        Wins(Guild_CS_FactionWins_Purple, ColorType.Purple, GuildShekels),
        dojo,
    ];

    /// <summary>
    /// Union compares records by value, so dojo, which is on both pages, comes out once, at its
    /// place in BossPage.
    /// </summary>
    public static IEnumerable<GuildAchievement> All => BossPage.Union(SmashPage);

    /// <summary>
    /// The prefixes complete the keys: "Tickets" becomes "guild_quest_CS_Tickets".
    /// </summary>
    static GuildAchievement Smash(MivvoStats counter, TuningStats targets, Currency pays, string text, string icon) =>
        new(counter, targets, pays, "guild_quest_CS_" + text, "quest_icon_cs_" + icon);

    /// <summary>
    /// The factions share one row of targets. The enum member's name goes into both keys, so Red
    /// gives "guild_quest_CS_WinsRed" and renaming it would change them.
    /// </summary>
    static GuildAchievement Wins(MivvoStats counter, ColorType faction, Currency pays) =>
        Smash(counter, Guild_Achievement_CS_FactionWins, pays, $"Wins{faction}", $"damage_{faction}");

    /// <summary>Its key in the record of claimed stages.</summary>
    public string Name => Counter == Best_GuildBossDmgOneFight ? "Guild_Damage" : Counter.ToString();

    /// <summary>
    /// A counter with a low part is stored in two parts and has its target scaled: a tuning value
    /// of 5 means 500,000 there, but 5 for a plain counter.
    /// </summary>
    public long TargetOf(TuningDB tuning, int stage) =>
        tuning.GetValueWithAutoCap(Targets, stage) * (StatisticsRules.LowPartOf(Counter) == MivvoStats.None ? 1 : DamageUnit);

    /// <summary>
    /// Any currency other than GuildCoins and Gems takes its amount from the shekel row, so a new
    /// one needs its own case.
    /// </summary>
    public Reward RewardOf(TuningDB tuning, int stage) =>
        new(
            Pays,
            tuning.GetValue(
                Pays switch
                {
                    GuildCoins => Guild_Achievement_Rewards_Coins,
                    Gems => Guild_Achievement_Rewards_Gems,
                    _ => Guild_Achievement_Rewards_Shekels,
                },
                stage
            )
        );
}
