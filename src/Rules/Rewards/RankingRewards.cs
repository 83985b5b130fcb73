using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>What a place in a season's ranking pays: more in a higher division, less further down.</summary>
public static class RankingRewards
{
    /// <param name="position">From 0.</param>
    /// <param name="divisions">How many divisions the arena has.</param>
    /// <param name="hasTechTree">Mastery scrolls are of no use before it is open.</param>
    public static Dictionary<Currency, int> OfArena(TuningDB tuning, int position, int division, int divisions, bool hasTechTree)
    {
        var share = GetShare(tuning, Arena_Rewards_Ramp, position);
        var rewards = new Dictionary<Currency, int>
        {
            [Currency.Gems] = RoundGems(Between(Arena_Rewards_Gems)),
            [Currency.ArenaCoins] = Between(Arena_Rewards_ArenaCoins) / 100 * 100,
        };
        if (hasTechTree)
            rewards[Currency.MasteryScrollClass] = rewards[Currency.MasteryScrollFaction] = Between(Arena_Rewards_MasteryScrolls) / 5 * 5;
        return rewards;

        int Between(TuningStats row) => GetBetween(tuning, row, share, division, divisions);
    }

    /// <param name="position">From 0.</param>
    public static Dictionary<Currency, int> OfGuildEvent(TuningDB tuning, int position, int division)
    {
        var share = GetShare(tuning, Guild_Rewards_Ramp, position);
        return new()
        {
            [Currency.Gems] = RoundGems(Between(Guild_Rewards_Gems)),
            [Currency.GuildCoins] = Between(Guild_Rewards_GuildCoins) / 100 * 100,
            [Currency.GuildShekels] = RoundShekels(Between(Guild_Rewards_GuildShekels)),
        };

        int Between(TuningStats row) => GetBetween(tuning, row, share, division, tuning.GetCount(Guild_Rewards_Buckets));
    }

    /// <summary>The first three places have a share of their own, then those up to the tenth, then all others.</summary>
    static float GetShare(TuningDB tuning, TuningStats ramp, int position) =>
        tuning.GetValue(
            ramp,
            position < 3 ? position
                : position < 10 ? 3
                : 4
        ) / 100f;

    /// <summary>For the lowest and the highest division or tier; those between them have their share.</summary>
    [TuningRow(
        Arena_Rewards_ArenaCoins,
        Arena_Rewards_Gems,
        Arena_Rewards_MasteryScrolls,
        Guild_Rewards_Gems,
        Guild_Rewards_GuildCoins,
        Guild_Rewards_GuildShekels,
        TechnoArena_EndOfEvent_Rewards_Coins,
        TechnoArena_EndOfEvent_Rewards_Crystals,
        TechnoArena_EndOfEvent_Rewards_Gems,
        TechnoArena_EndOfEvent_Rewards_PurpleShards
    )]
    internal sealed record Amounts(int Lowest, int Highest);

    static int GetBetween(TuningDB tuning, TuningStats row, float share, int division, int divisions)
    {
        var t = (float)division / Math.Max(divisions, 1);
        return (int)(share * (t * tuning.Read<Amounts>(row).Highest + (1 - t) * tuning.Read<Amounts>(row).Lowest));
    }

    /// <summary>In tens; a few are never rounded away.</summary>
    static int RoundShekels(int shekels) => shekels % 10 == 0 ? shekels : Math.Max(shekels / 10 * 10, 10);

    static int RoundGems(int gems) =>
        gems
        - gems
            % (
                gems < 200 ? 20
                : gems < 2000 ? 50
                : 100
            );
}
