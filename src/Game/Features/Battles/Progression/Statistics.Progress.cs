/*
 * Answers how far the player has come in the campaign, in hard mode and in the sewers, and applies
 * a won level to the local statistics. Campaign wraps the present level in a LevelData, which
 * derives chapter and stage from it; HardMode measures its own level against the zone ends and is
 * held back by the campaign's stage. In Campaign and Sewers the prize is worked out from the
 * present level, so RewardPrizeLocally has to run before BeatLevelLocally moves that level on.
 */
using Game.Progression;

namespace Game;

public static partial class Statistics
{
    /// <summary>How far the player has come, and what a won level changes here; the call that reports the win follows.</summary>
    public static class Progress
    {
        public static class Campaign
        {
            /// <summary>The level that comes next.</summary>
            public static int GlobalIndex => CampaignLevel;

            public static LevelData GetCurrentLevel() => new(GlobalIndex);

            public static int ChapterIndex => GetCurrentLevel().ChapterIndex;
            public static int CampaignStage => GetCurrentLevel().StageIndex;
            public static int ChapterIndexScore => GetCurrentLevel().ChapterIndexScore;
            public static int CampaignStageScore => GetCurrentLevel().StageIndexScore;

            public static bool IsStageUnlocked(int stage) => CampaignStage >= stage;

            public static int LastCampaignLevel => LevelDB.GetTotalLevelCount(LevelManager.MAX_STAGES);
            public static bool IsCampaignBeat => GlobalIndex >= LastCampaignLevel;

            public static void RewardPrizeLocally()
            {
                MivvoHelper.ClaimRewards(LevelManager.GetCampaignData().GetRewards());
            }

            /// <summary>The first win opens the first stall, each chapter's boss the next one.</summary>
            public static void BeatLevelLocally()
            {
                // Taken before the count rises, since the checks below are about the level that
                // was won, not the one that comes next.
                var level = GetCurrentLevel();
                AddToStatisticsLocally(StatisticsType.Progress_Campaign, 1);
                if (level.GlobalIndex == 0)
                    UserData.OpenStallLocally(0);
                // Chapters count from 0 and stall 0 opens with the first win, so the boss of
                // chapter 0 opens stall 1. The bound keeps the index below WeaponType.None.
                if (level.IsBoss && level.ChapterIndex + 1 < (int)WeaponType.None)
                    UserData.OpenStallLocally(level.ChapterIndex + 1);
            }
        }

        public static class HardMode
        {
            public static int HardModeLevel => Statistics.HardModeLevel;
            public static int UnlockDay => HardModeRules.OpeningDay(TuningDB.Table);
            public static bool IsHardModeUnlocked => MivvoHelper.CurrentDayIndex >= UnlockDay && Campaign.IsStageUnlocked(3);
            public static bool IsHardBoostNotiReady => IsHardModeUnlocked && HardModeUnlockDay == 0;
            public static int LastHardModeLevel => HardModeRules.FinalLevel(TuningDB.Table);
            public static bool IsHardModeFinished => HardModeLevel >= LastHardModeLevel;
            public static int FakeLevel => HardModeLevel * 50 + 1000;
            public static bool IsFirstZoneLevel => Milestones.Contains(HardModeLevel);

            static int[] Milestones => HardModeRules.IslandEnds(TuningDB.Table);

            /// <summary>The zone that is being fought for; never further than the campaign has come. -1 while hard mode is closed.</summary>
            public static int HardModeStage
            {
                get
                {
                    if (!IsHardModeUnlocked)
                        return -1;
                    var last = Milestones.Length - 1;
                    // Until the campaign is beaten, the zone stays at least one behind its stage:
                    // at stage 3 it is zone 2 at most.
                    if (!Campaign.IsCampaignBeat)
                        last = Math.Min(last, Campaign.CampaignStage - 1);
                    // Counts the zone ends already reached, which is the index of the next zone:
                    // with ends at 10, 20 and 30, level 20 gives 2. The cap holds it at the last
                    // zone once all ends are reached.
                    return Math.Min(last, Milestones.Count(static end => HardModeLevel >= end));
                }
            }

            /// <summary>The share of a zone that is won.</summary>
            public static float GetHardChapterCompletion(int zoneIndex)
            {
                // Zones behind the present one are full and those ahead are empty. While hard mode
                // is closed the stage is -1, so zones from 0 up give 0.
                if (zoneIndex != HardModeStage)
                    return zoneIndex > HardModeStage ? 0 : 1;
                var (start, end) = (zoneIndex > 0 ? Milestones[zoneIndex - 1] : 0, Milestones[zoneIndex]);
                // A beaten big boss counts as one level more. In a zone from 10 to 20, level 14
                // with the boss beaten gives (14 + 1 - 10) / 10 = 0.5.
                return (HardModeLevel + (UserData.MyHardModeData.IsBigBossBeat ? 1 : 0) - start) / (float)(end - start);
            }
        }

        public static class Sewers
        {
            public static void RewardPrizeLocally(ColorType? sewerType = null)
            {
                MivvoHelper.ClaimRewards(LevelManager.GetSewerData(sewerType).GetRewards());
            }

            /// <summary>Counts the win, and in a faction's sewer also towards the day's limit.</summary>
            public static void BeatLevelLocally()
            {
                var sewer = LevelManager.GetSewerData();
                AddToStatisticsLocally(LevelData.SewerData.GetStatType(sewer.sewerType), 1);
                if (!sewer.IsMain)
                    UserData.Change(GrantBook.Key, today => today.Raise(SewerRules.GetDailyKey(sewer.sewerType), 1));
            }
        }
    }
}
