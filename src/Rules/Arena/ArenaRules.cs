using static Rules.Enums;
using static Rules.Enums.Currency;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>Trophies, tickets and rewards of the arena. Season rewards are in <see cref="RankingRewards"/>.</summary>
public static class ArenaRules
{
    public const int StartingTrophies = 1000,
        Opponents = 10,
        GroupSize = 50,
        LogLength = 20,
        RevengeHours = 25;

    /// <summary>In the <see cref="GrantBook"/>: the ids of those on whom the player has taken revenge.</summary>
    public const string RevengeList = "RevengeList";

    /// <summary>The names of the two battle logs: for the call that takes a revenge, and for the tabs.</summary>
    public const string DefenseMode = "DefenseMode",
        AttackMode = "AttackMode";

    static readonly Currency[] milestoneCurrencies =
    [
        ShardsHeroBlue,
        PokerChips,
        ShardsArtifactBlue,
        ShardsHeroBlue,
        PokerChips,
        ShardsArtifactBlue,
        ShardsHeroBlue,
        PokerChips,
        ShardsArtifactBlue,
        ShardsHeroPurple,
        PokerChips,
        ShardsHeroPurple,
        PokerChips,
        ShardsHeroPurple,
        ShardsArtifactPurple,
    ];

    /// <summary>The change of a player's trophies after one battle: an Elo rating that moves by at least 1 and never reaches 0.</summary>
    public static int CalculateElo(int mine, int enemy, bool won)
    {
        var spread = (int)(Math.Min((mine + 300) / 800f, 1) * 400);
        var expected = 1 / (1 + MathF.Pow(10, (enemy - mine) / (float)spread));
        var rating = (int)MathF.Round(mine + 32 * ((won ? 1 : 0) - expected));
        return rating <= 0 ? 0
            : won ? Math.Max(rating - mine, 1)
            : Math.Min(rating - mine, -1);
    }

    /// <summary>The division that these trophies earn, from 0. Players move when a season ends.</summary>
    /// <param name="limits">The trophies at which division 1, 2 and so on begin.</param>
    public static int DivisionOf(int[] limits, int trophies) => limits.Count(limit => trophies >= limit);

    public static bool IsInTimeForRevenge(DateTime fought, DateTime now) => (now - fought).TotalHours < RevengeHours;

    public static Reward[] BattleRewards(TuningDB tuning, bool won)
    {
        return [new(ArenaCoins, AfterBattle(Arena_BattleRewards_ArenaCoins)), new(Gems, AfterBattle(Arena_BattleRewards_Gems))];

        int AfterBattle(TuningStats row) => won ? tuning.Read<BattleAmount>(row).Won : tuning.Read<BattleAmount>(row).Lost;
    }

    [TuningRow(Arena_BattleRewards_ArenaCoins, Arena_BattleRewards_Gems)]
    sealed record BattleAmount(int Won, int Lost);

    public static int TicketCap(TuningDB tuning) => tuning.GetValue(Arena_TicketsCap, 0);

    /// <summary>The tickets that a player without one buys when starting a battle, and their price.</summary>
    public static (int Gems, int Tickets) TicketOffer(TuningDB tuning) =>
        (tuning.Read<TicketPack>().Gems, tuning.Read<TicketPack>().Tickets);

    [TuningRow(Arena_TicketsGemCosts)]
    sealed record TicketPack(int Gems, int Tickets);

    /// <summary>Rewards by the Arena Coins that the player holds. Coins are not spent, except for the last threshold when the track starts again.</summary>
    public static List<(int Coins, Reward Reward)> Milestones(TuningDB tuning) =>
        [
            .. milestoneCurrencies
                .Take(tuning.GetCount(Arena_Milestones_Requirements))
                .Select(
                    (currency, i) =>
                        (
                            tuning.GetValue(Arena_Milestones_Requirements, i),
                            new Reward(currency, tuning.GetValue(Arena_Milestones_Rewards, i))
                        )
                ),
        ];
}
