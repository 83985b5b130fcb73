using Game.Battle;
using Game.HardMode;
using Game.Sewers;

namespace Game;

public static partial class PlayFabManager
{
    /// <summary>Reports the won fight. It is paid and counted here already.</summary>
    public static void SaveBattleVictory() =>
        Send(
            BattleManager.Fight switch
            {
                HardModeFight fight => new BeatHardModeCall(fight.SelectedSlot),
                SewerFight fight => new BeatSewerCall(fight.Faction),
                _ => new BeatCampaignCall(),
            }
        );

    /// <summary>Reports today's first fight of its kind, which does a quest.</summary>
    public static void CompleteBattleQuest() =>
        Send(BattleManager.BattleMode == BattleMode.Sewer ? new FoughtSewerCall() : new FoughtCampaignCall());

    public static void LevelUpXP() => Send(new XpLevelUpCall());

    public static void UpgradeVipAndCollectOneTimePrizes() => Send(new VipUpgradeCall());

    /// <summary>The streak and the moment belong to the gift that is taken: call it before the gift is applied here.</summary>
    public static void CollectHourly() => Send(new HourlyGiftCall(UserData.Hourly.Streak, CloudStats.MivvoNow));

    public static void CollectWelcomeBack() => Send(new WelcomeBackCall());
}
