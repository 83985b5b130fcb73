namespace Game;

// Summons and boxes. The fighters are the player's already: these calls report them.
public static partial class PlayFabManager
{
    public static void SummonScrolls(List<int> attemptList) => Send(new SummonScrollsCall([.. attemptList]));

    /// <summary>These will be reported together with the next ones, even if the game dies before.</summary>
    public static void SaveScrolls(List<int> attemptList) => PlayFabController.SaveAhead(() => SummonScrolls(attemptList));

    /// <param name="newOrbSelection">Factions that the player has chosen since the last call.</param>
    public static void SummonOrbs(List<int> attemptList, int? newOrbSelection) =>
        Send(new SummonOrbsCall([.. attemptList], newOrbSelection));

    /// <param name="index">The place in the offer of a hero card; other shards have none.</param>
    public static void SummonShardsServerly(object type, int attempts, int index) =>
        Send(new SummonShardsCall($"{type}", attempts, type is Currency.HeroCard && index >= 0 ? index : -1));

    public static void SummonHeroCard(int heroPick) => Send(new SummonShardsCall(nameof(Currency.HeroCard), Index: heroPick));

    public static void SaveHeroCardRevealedStatus() => Send(new HeroCardRevealedCall());

    public static void ConsumeCurrencyBox(int[] options) => Send(new OpenCurrencyBoxCall(options));

    public static void ClaimRecuitBarRewards(int index) => Send(new SummonBonusCall(index));
}
