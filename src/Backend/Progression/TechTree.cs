using static Rules.Enums;

namespace Backend;

/// <summary>Ten tracks of mastery: one for each class and each faction.</summary>
static class TechTree
{
    /// <summary>All tracks stand in the record from the start: a missing one would count as finished.</summary>
    [NewPlayer(UserDataType.TechTreeData)]
    static void FirstTracks(Player player)
    {
        var levels = Levels(player);
        foreach (var track in TechTreeRules.Tracks)
            levels[track.ToString()] = 0;
    }

    public static int LevelOf(Player player, Enum track) => Levels(player).GetValueOrDefault(track.ToString());

    static int Raises(Player player) => Levels(player).GetValueOrDefault(TechTreeRules.MAX_LEVELS_KEY);

    static Dictionary<string, int> Levels(Player player) => player.Records.Get(TechTreeRules.Key);

    static Enum Find(string track) =>
        TechTreeRules.Tracks.FirstOrDefault(known => known.ToString() == track) ?? throw new Refusal("There is no such track.");

    /// <summary>Raises a track as far as its cap and the wallet allow. A client that expected more starts anew.</summary>
    [ServerFunction]
    static Claims TECHTREE_ACTION(Player player, LevelUpTechTreeCall request)
    {
        var track = Find(request.Id);
        var (level, cap) = (LevelOf(player, track), TechTreeRules.GetMaxLevel(player.Tuning, Raises(player)));
        for (var raised = 0; raised < request.Attempts; raised++, level++)
        {
            var costs = TechTreeRules.GetUpgradeCosts(player.Tuning, track, level);
            if (level >= cap || costs.Any(cost => player.Wallet.Total(cost.Key) < cost.Value))
            {
                player.AskForRelaunch();
                break;
            }
            foreach (var (currency, amount) in costs)
                player.Charge(currency, amount);
        }
        Levels(player)[track.ToString()] = level;
        return player.Claims;
    }

    /// <summary>Gives back all that a track has cost. Once the cap was raised, the tracks stay as they are.</summary>
    [ServerFunction]
    static Claims Reset(Player player, ResetTechTreeCall request)
    {
        var track = Find(request.Id);
        var (levels, level) = (Levels(player), LevelOf(player, track));
        if (level < 1 || Raises(player) > 0)
            throw new Refusal("This track cannot be reset.");
        player.Charge(
            Currency.Gems,
            TechTreeRules.GetGemResetCost(player.Tuning, level, levels.GetValueOrDefault(TechTreeRules.RESET_KEY))
        );
        player.Pay(TechTreeRules.GetRefund(player.Tuning, track, level).Select(refund => new Reward(refund.Key, refund.Value)));
        levels[track.ToString()] = 0;
        levels.Raise(TechTreeRules.RESET_KEY, 1);
        return player.Claims;
    }

    [ServerFunction]
    static Claims RaiseCap(Player player, RaiseTechTreeCapCall _)
    {
        var raises = Raises(player);
        if (TechTreeRules.Tracks.Any(track => LevelOf(player, track) < TechTreeRules.GetMaxLevel(player.Tuning, raises)))
            throw new Refusal("Not every track stands at the cap.");
        foreach (var (currency, amount, _) in TechTreeRules.GetMaxLevelCosts(player.Tuning, raises))
            player.Charge((Currency)currency!, amount);
        Levels(player).Raise(TechTreeRules.MAX_LEVELS_KEY, 1);
        return player.Claims;
    }
}
