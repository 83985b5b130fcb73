/*
 * Describes one achievement ladder at its present tier: the goal, the progress, the rewards, the
 * texts and whether the player may see it. The record stores only the type and the number of
 * claimed tiers; the rest is computed on each read from the tuning table, the player's data and
 * the unlock state, so results can change between two reads. Required and Current feed IsReady and
 * PriorityOrder, while TextKey and Required feed Description. IsShown and Condition are separate
 * answers: one hides a ladder, the other names the level still lacking. Several switches use
 * ranges or offsets of the enum, so the order of its members matters.
 */
using Game.Ascension;
using Game.Progression;
using static Rules.Enums.AchievementType;
using static Rules.XpUnlockRules;

namespace Game.Quests;

/// <summary>A ladder of achievements, at its next tier.</summary>
/// <param name="ProgressIndex">Tiers claimed so far.</param>
public sealed record AchievementData(AchievementType Type, int ProgressIndex)
{
    /// <summary>
    /// The claimed count doubles as the zero-based index of the next tier: with 2 claimed, this is
    /// the goal of the third.
    /// </summary>
    public int Required => AchievementRules.GetRequired(TuningDB.Table, Type, ProgressIndex);
    /// <summary>
    /// The cap is the number of tiers, so a ladder with a cap of 5 is finished once ProgressIndex
    /// is 5.
    /// </summary>
    public bool IsCompleted => ProgressIndex >= AchievementRules.GetCap(TuningDB.Table, Type);
    /// <summary>
    /// A finished ladder is never ready, however high its count. PriorityOrder adds 1000 for a
    /// ready one, which lifts it above those that are not; among the latter, 45 of 60 gives 98 *
    /// 0.75, cut to 73, below the fixed 99 and 200.
    /// </summary>
    public bool IsReady => !IsCompleted && Current >= Required;

    /// <summary>The highest comes first.</summary>
    public int PriorityOrder =>
        (IsReady ? 1000 : 0)
        + Type switch
        {
            AccountRegistration => 99,
            VipBonus => 200,
            _ => (int)(98 * Math.Clamp(Current / (float)Math.Max(1, Required), 0, 1)),
        };

    /// <summary>
    /// The VIP cut is read at the time of the call, so a list fetched earlier may differ from one
    /// fetched after that value changes.
    /// </summary>
    public List<Reward> GetRewards() =>
        AchievementRules.GetRewards(TuningDB.Table, Type, ProgressIndex, CloudStats.GetValue(CloudStats.StatType.Achievements_VipCut));

    /// <summary>
    /// The tier is passed along with the type, so the count may depend on the tier and should not
    /// be carried over to another ProgressIndex.
    /// </summary>
    public int Current => UserData.QuestProgress.CountOf(Type, ProgressIndex);

    /// <summary>The Friendship Crate counts its levels from 0, the Storybook its parts; both show them from 1.</summary>
    public int FirstShown => Type is FriendCrateUpgrade or FantasyStagesReached ? 1 : 0;

    /// <summary>
    /// Here the claimed count is taken as the index of a perk. It has meaning only for the mastery
    /// ladders, whose Description shows this level in place of Required.
    /// </summary>
    int MasteryLevel => TechTreeRules.LevelOfPerk(TuningDB.Table, ProgressIndex);

    /// <summary>Ladders of the late game are not shown before their feature is open.</summary>
    public bool IsShown =>
        Type switch
        {
            >= HardModeSpins_S and <= HardModeZones => Statistics.Progress.HardMode.IsHardModeUnlocked,
            AscensionsRank or AscensionsCount => TempleData.IsTempleUnlocked,
            SmashPoints or SmashPointsPremium or CharmTiers => UserData.CharmsData.IsUnlocked,
            FantasyStagesReached or FantasyTicketsSpent => UserData.FantasyData.IsLaunched,
            _ => true,
        };

    /// <summary>The account level that the player still lacks for it; empty when none.</summary>
    public string Condition =>
        XpUnlocksManager.IsLocked(Lock) ? LanguageManager.Get("unlocks_at_level", XpUnlocksManager.GetUnlocksAtLevel(Lock)) : "";

    /// <summary>
    /// Used by Condition alone, so a ladder can be shown and still name a level. SmashPoints, for
    /// example, is shown by the state of the charms but takes its level from the guild. The mastery
    /// arm is a range: an enum member placed between its ends falls under TechTree as well.
    /// </summary>
    XpUnlockType Lock =>
        Type switch
        {
            Sewer10 or Sewer50 or FactionSewer10 or FactionSewer50 => XpUnlockType.Sewer,
            Tavern5Stars => XpUnlockType.Tavern,
            ArenaWins or ArenaRank => XpUnlockType.Arena,
            >= MasteryClassUnique and <= MasteryFaction => XpUnlockType.TechTree,
            TechnoRun or TechnoEvent => XpUnlockType.TechnoArena,
            MechSolo or MechSoloPremium or SmashPoints or SmashPointsPremium => XpUnlockType.Guild,
            CharmTiers => XpUnlockType.Charms,
            FantasyStagesReached or FantasyTicketsSpent => XpUnlockType.Fantasy,
            _ => XpUnlockType.None,
        };

    /// <summary>
    /// Required goes into the text in the form its ladder needs. For HeroEvolution it is a RankType
    /// whose lowercase name completes a language key. The two ladders that count from 0 add
    /// FirstShown, so a crate goal of 3 reads 4 and a Storybook goal of 2 is written as the Roman
    /// numeral for 3.
    /// </summary>
    public string Description =>
        LanguageManager.Get(
            TextKey,
            Type switch
            {
                CampaignLevel => LevelManager.StageNumber(Required),
                HeroEvolution => LanguageManager.Get($"rank_{(RankType)Required}".ToLowerInvariant()),
                ArenaRank => UserData.PvP.GetDivisionName(Required),
                >= MasteryClassUnique and <= MasteryFaction => MasteryLevel.ToString(),
                FriendCrateUpgrade => (Required + FirstShown).ToString(),
                FantasyStagesReached => Core.ToRoman(Required + FirstShown),
                _ => IntX.GuccifyMe(Required),
            }
        );

    /// <summary>
    /// Several ladders have a wording of their own for a goal of exactly 1. The hard mode keys come
    /// from the member names, as HardModeZones gives achievements_hardmodezones, so renaming a
    /// member changes its key. The last arm turns the distance from PosAscendedLevelMaxRed into a
    /// ColorType, which requires those members to follow the order of the colours. A new type
    /// without an arm also ends up there and gets a key built from that distance.
    /// </summary>
    string TextKey =>
        Type switch
        {
            CampaignLevel => "achievement_level",
            CampaignChapter => Required == 1 ? "achievement_chapter_first" : "achievement_chapter",
            CampaignZone => Required == 1 ? "achievement_stage_first" : "achievement_stage",
            XpLevel10 or XpLevel50 or XpLevel100 => "achievement_xp_level",
            Sewer10 or Sewer50 => "achievement_sewer",
            CollectShops => "quest_collect_shops",
            UseSummon => "quest_consume_summon",
            HeroEvolution => "achievement_promote",
            HeroSpawnPurple => Required == 1 ? "quest_hero_spawn_purple" : "achievements_purple_shards",
            ArtifactSpawnPurple => Required == 1 ? "achievements_dragon_first" : "achievements_dragon_shards",
            Tavern5Stars => Required == 1 ? "achievements_tavern_first" : "achievements_tavern_5star",
            ArenaWins => "quest_win_arena_battles",
            ArenaRank => "achievements_arena_rank",
            ShopUpgrade => Required == 1 ? "achievements_shop_first" : "achievements_shop_upgrades",
            FriendCrateUpgrade => "achievements_friend_crates",
            AccountRegistration => "achievements_register",
            VipBonus => "achievements_vip_points",
            FactionSewer10 or FactionSewer50 => "quest_faction_sewer",
            MasteryClassUnique => "quest_mastery_class_unique",
            MasteryClass => "quest_mastery_class",
            MasteryFactionUnique => "quest_mastery_faction_unique",
            MasteryFaction => "quest_mastery_faction",
            TechnoRun => "achievements_techno_run",
            TechnoEvent => "achievements_techno_event",
            >= HardModeSpins_S and <= HardModeZones => $"achievements_{Type}".ToLowerInvariant(),
            AscensionsRank => Required == 1 ? "achievement_ascension_first" : "achievement_ascension_rank",
            AscensionsCount => Required == 1 ? "achievement_ascension_first" : "achievement_ascension_count",
            MechSolo => "achievement_mechsolo",
            MechSoloPremium => "achievement_mechsolo_premium",
            SmashPoints => "achievement_smashpoints",
            SmashPointsPremium => "achievement_smashpoints_premium",
            CharmTiers => "achievement_charmtiers",
            PosAscendedLevelMaxTotal => "achievement_hero_level_max_total",
            FantasyStagesReached => "achievement_fantasy_stages_reached",
            FantasyTicketsSpent => "achievement_fantasy_tickets_spent",
            _ => $"achievement_hero_level_max_{(ColorType)(Type - PosAscendedLevelMaxRed)}".ToLowerInvariant(),
        };
}
