using static Rules.Enums;

namespace Backend;

/// <summary>Ten tracks of mastery: one for each class and each faction.</summary>
static class TechTree
{
    /// <summary>All tracks stand in the record from the start: a missing one would count as finished.</summary>
    [NewPlayer(UserDataType.TechTreeData)]
    static void FirstTracks(Player player)
    {
        var tracks = player.Records.Object(UserDataType.TechTreeData);
        foreach (var track in TechTreeRules.Tracks)
            tracks[track.ToString()] = 0;
    }

    public static int LevelOf(Player player, Enum track) => player.Records.Object(UserDataType.TechTreeData).Int(track.ToString());

    static int Raises(Player player) => player.Records.Object(UserDataType.TechTreeData).Int(TechTreeRules.MAX_LEVELS_KEY);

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
        player.Records.Object(UserDataType.TechTreeData)[track.ToString()] = level;
        return player.Claims;
    }

    /// <summary>Gives back all that a track has cost. Once the cap was raised, the tracks stay as they are.</summary>
    [ServerFunction]
    static Claims Reset(Player player, ResetTechTreeCall request)
    {
        var track = Find(request.Id);
        var record = player.Records.Object(UserDataType.TechTreeData);
        var level = LevelOf(player, track);
        if (level < 1 || Raises(player) > 0)
            throw new Refusal("This track cannot be reset.");
        player.Charge(Currency.Gems, TechTreeRules.GetGemResetCost(player.Tuning, level, record.Int(TechTreeRules.RESET_KEY)));
        player.Pay(TechTreeRules.GetRefund(player.Tuning, track, level).Select(refund => new Reward(refund.Key, refund.Value)));
        record[track.ToString()] = 0;
        record.Raise(TechTreeRules.RESET_KEY, 1);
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
        player.Records.Object(UserDataType.TechTreeData).Raise(TechTreeRules.MAX_LEVELS_KEY, 1);
        return player.Claims;
    }
}
