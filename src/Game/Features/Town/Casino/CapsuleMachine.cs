namespace Game.Casino;

/// <summary>Pulls at the casino's machine. Chips are charged and prizes granted before the first capsule is seen.</summary>
public static class CapsuleMachine
{
    const int BIG_PULL = 10,
        BIGGER_PULL = 50;

    const string Multi10 = "POKER_MULTI_ON_10",
        Multi50 = "POKER_MULTI_ON_50",
        ChipCheck = "POKER_CHIP_CHECK";

    static readonly Batch<int> serverAttempts = new(PlayFabManager.CasinoLoot) { Limit = 3 };

    public static IReadOnlyList<int> Modes { get; } = [1, BIG_PULL, BIGGER_PULL];

    /// <summary>The most chips that one pull takes: one of <see cref="Modes"/>.</summary>
    public static int Mode
    {
        get =>
            Settings.GetInteger(Multi10, 1) == 1 ? BIG_PULL
            : Settings.GetInteger(Multi50, 1) == 1 ? BIGGER_PULL
            : 1;
        set
        {
            Settings.SetInteger(Multi10, Core.BoolToInt(value == BIG_PULL));
            Settings.SetInteger(Multi50, Core.BoolToInt(value == BIGGER_PULL));
        }
    }

    public static int PullAmount => Math.Clamp(Inventory.PokerChips, 1, Mode);

    static int MaxPull => Mode == BIG_PULL ? BIG_PULL : BIGGER_PULL;

    public static bool HasFullPull => Inventory.PokerChips >= MaxPull;

    /// <summary>There are chips for a full pull, and the player has not been here since.</summary>
    public static bool IsNotifiable => HasFullPull && !Settings.Has(ChipCheck);

    public static void NoteVisit()
    {
        if (IsNotifiable)
            Settings.SetInteger(ChipCheck, 1);
    }

    /// <summary>Null, and nothing charged, while the backend has not handed out enough rolls. The caller has checked the chips.</summary>
    public static List<CapsulePrize>? Pull()
    {
        var chips = PullAmount;
        if (!MivvoRolls.IsReady(MivvoRolls.CasinoSpin, chips))
        {
            CheckForServerAttempts();
            return null;
        }
        var prizes = MivvoRolls.GetRolls(MivvoRolls.CasinoSpin, chips)!.ConvertAll(ParseReward);
        Inventory.ChargeCurrency(Currency.PokerChips, chips);
        Statistics.AddToStatisticsLocally(MivvoStats.Count_Poker, chips);
        MivvoHelper.ClaimRewards(prizes.Select(static prize => prize.Reward));
        if (!HasFullPull)
            Settings.Delete(ChipCheck);
        serverAttempts.Add(chips);
        if (serverAttempts.Items.Sum() >= MaxPull || Inventory.PokerChips == 0)
            CheckForServerAttempts();
        return prizes;
    }

    public static CapsulePrize ParseReward(int roll) =>
        new(CasinoRules.GetPrize(TuningDB.Table, roll, Statistics.XpLevel), CasinoRules.GetTier(roll));

    public static void CheckForServerAttempts() => serverAttempts.Flush();
}
