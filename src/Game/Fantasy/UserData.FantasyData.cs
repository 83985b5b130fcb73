using Game.Progression;

namespace Game;

public static partial class UserData
{
    public static FantasyData MyFantasyData { get; private set; } = new();

    [StandIn("Fantasy record")]
    public sealed class FantasyData
    {
        public int PerkPoints,
            BoxesCollected;

        [Pays(LocalPrize.FantasyPerkPoints)]
        static void PayPerkPoints(Reward reward) => MyFantasyData.PerkPoints += reward.Amount;

        [Pays(LocalPrize.FantasyBox)]
        static void PayBoxes(Reward reward) => MyFantasyData.BoxesCollected += reward.Amount;

        /// <summary>The week in which the event opens for the first time.</summary>
        public static int LaunchWeek => TuningDB.GetValue(Rules.Enums.TuningStats.Fantasy_TuningAmounts, 7, true);
        public static bool IsLaunched => CurrentWeekIndex >= LaunchWeek;
        public static bool IsUnlocked => IsLaunched && !XpUnlocksManager.IsLocked(XpUnlocksManager.XpUnlockType.Fantasy);

        /// <summary>A fight costs a ticket and pays, however far it led. The record will keep the chapters.</summary>
        public void SaveBattleResult(int levelsBeat)
        {
            Inventory.ChargeCurrency(Rules.Enums.Currency.FantasyTickets, 1);
            Inventory.AddToCurrency(
                Rules.Enums.Currency.FantasySoft,
                TuningDB.GetValue(Rules.Enums.TuningStats.Fantasy_TuningAmounts, 1, true)
            );
            PerkPoints += TuningDB.GetValue(Rules.Enums.TuningStats.Fantasy_TuningAmounts, 2, true);
        }

        /// <summary>Weeks of the season after this one.</summary>
        public int WeeksLeft => 0;
    }

    [Reset]
    static void ClearFantasy() => MyFantasyData = new();
}
