using static Rules.RecruitMissionRules;

namespace Game;

public static partial class UserData
{
    /// <summary>The factions' summoning missions. Their record is there once the player has opened them.</summary>
    public static class RecruitMissions
    {
        static readonly Batch<(ColorType Page, int Step)> steps = new(PlayFabManager.CollectMissions);
        static readonly Batch<int> milestones = new(PlayFabManager.CollectMissionsMilestones);

        public static MissionsRecord Record => Read(MissionsRecord.Key);

        /// <summary>A cycle is running. One that is over counts as none.</summary>
        public static bool IsAvailable => HasKey(UserDataType.RecruitMissions) && LoginWeek <= Record.LastWeek();

        /// <summary>Premium tiers bought in this cycle.</summary>
        public static int PurchaseIndex
        {
            get
            {
                var start = Record.WeekIndex;
                return Tiers.Sum(tier => Purchases.Of(tier).Count(log => log.ItemIndex >= start));
            }
        }

        public static bool IsNotifiable => Pages.Any(static page => CountReady(page) > 0) || CountReadyMilestones() > 0;

        /// <summary>What can be claimed on a page, its top reward included.</summary>
        public static int CountReady(ColorType page)
        {
            var record = Record;
            return Enumerable.Range(0, Steps + 1).Count(step => record.IsReady(TuningDB.Table, page, step));
        }

        public static int CountReadyMilestones()
        {
            var (record, tiers) = (Record, PurchaseIndex);
            return Enumerable.Range(0, Milestones).Count(milestone => record.IsMilestoneReady(milestone, tiers));
        }

        public static void CreateNew()
        {
            PlayFabManager.CreateNewMissions();
            Change(MissionsRecord.Key, static record => record.Begin(LoginWeek));
        }

        /// <summary>Counts a summon with scrolls or orbs, by faction and rank.</summary>
        public static void AddToFactionHistory(IEnumerable<HeroData> heroes)
        {
            if (!IsAvailable)
                return;
            Change(
                MissionsRecord.Key,
                record =>
                {
                    foreach (var hero in heroes)
                        record.CountSummon(hero.Faction, hero.Rarity);
                }
            );
        }

        /// <param name="step">The one after the last is the page's top reward.</param>
        public static bool Claim(ColorType page, int step)
        {
            if (!Record.IsReady(TuningDB.Table, page, step))
                return false;
            steps.Add((page, step));
            Change(MissionsRecord.Key, record => record.Collect(page, step));
            MivvoHelper.ClaimAnyReward(GetReward(TuningDB.Table, page, step));
            return true;
        }

        public static bool ClaimMilestone(int milestone)
        {
            if (!Record.IsMilestoneReady(milestone, PurchaseIndex))
                return false;
            milestones.Add(milestone);
            Change(MissionsRecord.Key, record => record.Milestones.Add(milestone));
            MivvoHelper.ClaimRewards(GetMilestoneRewards(TuningDB.Table, milestone));
            return true;
        }
    }
}
