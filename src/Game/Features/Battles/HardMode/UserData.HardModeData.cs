using Game.Progression;

namespace Game;

public static partial class UserData
{
    public static HardModeData MyHardModeData => HardModeData.Instance;

    /// <summary>Whether the fight menu leads to hard mode.</summary>
    public static bool IsHardModeLastSelected =>
        Statistics.Progress.HardMode.IsHardModeUnlocked && BitwiseMivvo.IsHardModeSelected || Statistics.Progress.Campaign.IsCampaignBeat;

    /// <summary>The progress in the present hard-mode level. It is read once per login and then kept current here.</summary>
    public sealed class HardModeData
    {
        static HardModeData? instance;

        internal static HardModeData Instance => IsLoaded ? instance ??= new() : new();

        [Reset]
        static void Forget() => instance = null;

        public HardModeRecord Record { get; } = Read(HardModeRecord.Key);
        public bool IsBigBossReady => Record.IsBigBossReady();
        public bool IsBigBossBeat => Record.IsBigBossBeat();
        public bool IsAnyGiftReady => Record.CollectedGifts < Record.ReadyGiftIndex();

        public static int GetStageIndex(int lvl) => HardModeRules.IslandEnds(TuningDB.Table).Count(end => lvl >= end);

        /// <summary>Starts the days of a mutagen card that the store has delivered.</summary>
        public static void OnCardBought(MutagenCardRules card)
        {
            Statistics.SetValueLocally(card.LastDay, LastLoginDay + card.Days(TuningDB.Table) - 1);
            Statistics.SetValueLocally(card.PaidDay, LastLoginDay);
        }

        /// <summary>
        /// The laboratory's welcome starts the count of days and brings a gift. Whoever has not been there by the second level gets both
        /// with the next win.
        /// </summary>
        public static bool IsWelcomeOverdue => Statistics.HardModeUnlockDay == 0 && Statistics.HardModeLevel > 0;

        /// <summary>Pays and reports a win.</summary>
        public void OnLevelBeat(int slot)
        {
            MivvoHelper.ClaimRewards(new LevelData.HardModeData().GetHardModeRewards());
            Record.SlotsBeat.Add(slot);
            if (IsWelcomeOverdue)
            {
                Statistics.SetValueLocally(MivvoStats.HardModeUnlockDay, LastLoginDay);
                Inventory.AddToCurrency(Currency.Mutagens, HardModeRules.WelcomeMutagens(TuningDB.Table));
            }
            PlayFabManager.SaveBattleVictory();
        }

        /// <returns>The level has ended.</returns>
        public bool CollectGifts()
        {
            var (mutagens, endsLevel) = Record.CollectGifts(TuningDB.Table);
            Inventory.AddToCurrency(Currency.Mutagens, mutagens);
            if (endsLevel)
                Statistics.AddToStatisticsLocally(StatisticsType.HardModeLevel, 1);
            PlayFabManager.CollectHardBoostGifts();
            return endsLevel;
        }
    }
}
