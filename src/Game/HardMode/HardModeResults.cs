using Game.Battle;
using Game.Progression;

namespace Game.HardMode;

sealed class HardModeResults : LadderResults
{
    [BattleResults(BattleMode.HardMode)]
    static ModeResults Make() => new HardModeResults();

    readonly int reached = Statistics.HardModeLevel;

    public override string Title => LanguageManager.Get("fight_hard_mode");
    public override string Level => $"{LanguageManager.Get("level_fight")} {reached + 1}";

    /// <summary>After a replay of a win, those of whoever was beaten last.</summary>
    public override IReadOnlyList<Reward> Rewards { get; } =
        new LevelData.HardModeData().GetHardModeRewards(
            BattleManager.IsReplay && BattleManager.BattleData?.IsVictorious == true ? UserData.MyHardModeData.IsBigBossBeat : null
        );

    public override void Save()
    {
        if (!IsVictorious)
            return;
        CheckForHardModeCooldownFix();
        PlayFabManager.SaveBattleVictory();
        UserData.MyHardModeData.OnLevelBeat();
    }

    /// <summary>Whoever had won levels before hard mode counted its days gets the first day and its welcome now.</summary>
    static void CheckForHardModeCooldownFix()
    {
        if (Statistics.HardModeUnlockDay != 0 || Statistics.HardModeLevel <= 0)
            return;
        Statistics.SetValueLocally(MivvoStats.HardModeUnlockDay, MivvoHelper.CurrentDayIndex);
        Inventory.AddToCurrency(Currency.Mutagens, TuningDB.GetValue(TuningStats.HardMode_Tuning, 5, true));
    }
}
