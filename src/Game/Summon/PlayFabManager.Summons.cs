namespace Game;

// Summons and boxes. The fighters are the player's already: these calls report them.
public static partial class PlayFabManager
{
    public static void SummonScrolls(List<int> attemptList) =>
        PlayFabController.CallFunction(PlayFabCalls.SUMMON_SCROLLS, new() { [ATTEMPTLIST] = attemptList });

    /// <summary>These will be reported together with the next ones, even if the game dies before.</summary>
    public static void SaveScrolls(List<int> attemptList) =>
        PlayFabController.SaveAhead(PlayFabCalls.SUMMON_SCROLLS, new() { [ATTEMPTLIST] = attemptList });

    /// <param name="newOrbSelection">Factions that the player has chosen since the last call.</param>
    public static void SummonOrbs(List<int> attemptList, int? newOrbSelection)
    {
        var data = new Dictionary<string, object?> { [ATTEMPTLIST] = attemptList };
        if (newOrbSelection is { } selection)
            data[SLOT] = selection;
        PlayFabController.CallFunction(PlayFabCalls.SUMMON_ORBS, data);
    }

    /// <param name="index">The place in the offer of a hero card; other shards have none.</param>
    public static void SummonShardsServerly(object type, int attempts, int index)
    {
        var data = new Dictionary<string, object?> { [TYPE] = type.ToString(), [ATTEMPTS] = attempts };
        if (type is Currency.HeroCard && index >= 0)
            data[INDEX] = index;
        PlayFabController.CallFunction(PlayFabCalls.SUMMON_SHARDS, data);
    }

    public static void SummonHeroCard(int heroPick) =>
        PlayFabController.CallFunction(PlayFabCalls.SUMMON_SHARDS, new() { [TYPE] = nameof(Currency.HeroCard), [INDEX] = heroPick });

    public static void SaveHeroCardRevealedStatus() =>
        PlayFabController.CallFunction(PlayFabCalls.SUMMON_SHARDS, new() { [NAME] = "SaveHeroCardReveal" });

    public static void ConsumeCurrencyBox(int[] options) =>
        PlayFabController.CallFunction(PlayFabCalls.SUMMON_SHARDS, new() { [ATTEMPTLIST] = options, [NAME] = "ConsumeCurrencyBox" });

    public static void ClaimRecuitBarRewards(int index) =>
        PlayFabController.CallFunction(PlayFabCalls.SUMMON_BONUS_HERO, new() { [INDEX] = index });
}
