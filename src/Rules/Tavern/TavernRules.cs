using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>The tavern's daily board. A slot's number is its stars (from 0) × 100 plus its kind of prize.</summary>
public static class TavernRules
{
    /// <summary>The day's board, also the slots that are still locked.</summary>
    public static readonly RecordKey<List<int>> Board = new(UserDataType.TavernData_v2);

    /// <summary>Slots with fewer stars than this (from 0) can be dealt anew.</summary>
    public const int KeptStars = 3;

    /// <summary>In the <see cref="GrantBook"/>: the claimed slots.</summary>
    public const string CollectionsKey = "TavernCollections";

    // By the kind of prize.
    private static readonly (TuningStats Row, Currency Currency)[] prizes =
    [
        (Tavern_Rewards_Gems, Currency.Gems),
        (Tavern_Rewards_HeroShardsBlue, Currency.ShardsHeroBlue),
        (Tavern_Rewards_HeroShardsPurple, Currency.ShardsHeroPurple),
        (Tavern_Rewards_PokerChips, Currency.PokerChips),
        (Tavern_Rewards_Scrolls, Currency.SummonScrolls),
        (Tavern_Rewards_Orbs, Currency.Orbs),
        (Tavern_Rewards_Ooze, Currency.Ooze),
        (Tavern_Rewards_Gold, Currency.Gold),
        (Tavern_Rewards_MaterialShards, Currency.ShardsMaterialBlue),
        (Tavern_Rewards_ArtifactShards, Currency.ShardsArtifactBlue),
        (Tavern_Rewards_ArtifactShardsPurple, Currency.ShardsArtifactPurple),
    ];

    public static int GetStars(int slot) => slot / 100;

    public static Reward GetPrize(TuningDB tuning, int slot, int xpLevel)
    {
        var (row, currency) = prizes[slot % 100];
        return new(currency, Core.GetTotal(tuning, xpLevel, currency, tuning.GetValue(row, GetStars(slot))));
    }

    /// <summary>The counter that a collected slot raises; few stars raise none.</summary>
    public static MivvoStats? GetCounter(int slot) =>
        GetStars(slot) switch
        {
            2 => MivvoStats.Count_Tavern3Stars,
            3 => MivvoStats.Count_Tavern4Stars,
            4 => MivvoStats.Count_Tavern5Stars,
            _ => null,
        };

    /// <summary>The slots that are dealt anew together: open at the account's level, not collected, with few stars.</summary>
    public static IEnumerable<int> GetRerolled(
        TuningDB tuning,
        IReadOnlyList<int> board,
        IReadOnlyCollection<int> collected,
        int xpLevel
    ) =>
        Enumerable
            .Range(0, board.Count)
            .Where(slot => IsOpen(tuning, slot, xpLevel) && !collected.Contains(slot) && GetStars(board[slot]) < KeptStars);

    public static bool IsOpen(TuningDB tuning, int slot, int xpLevel) => xpLevel >= tuning.GetValue(Tavern_XpUnlocks, slot);

    /// <summary>The account level that opens each slot.</summary>
    public static int[] SlotLevels(TuningDB tuning) => tuning.GetArray(Tavern_XpUnlocks);

    public static int[] StarOdds(TuningDB tuning) => tuning.GetArray(Tavern_StarOdds);
}
