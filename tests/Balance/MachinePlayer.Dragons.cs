/*
 * Turns shards into dragons or dust on the day's first visit, then improves the collection step by
 * step. TendDragons sends what NextDragonStep proposes and asks again, since each step changes the
 * dragons and the wallet. It ends when no step is left or one is refused.
 */
using Backend;
using Rules;
using static Rules.Enums;

namespace Balance;

sealed partial class MachinePlayer
{
    /// <summary>The dragons that it keeps and feeds; auto-equip hands them out.</summary>
    const int DragonsKept = 18;

    void TendDragons()
    {
        if (!IsFirstVisitToday())
            return;
        var tuning = Look(player => player.Tuning);
        // Whole summons only: 250 shards at a cost of 100 give 2. Blue shards come last, so
        // dragons just summoned already count towards DragonsKept, from which on they become dust
        // if the level allows it.
        foreach (var shards in (Currency[])[Currency.ShardsArtifactUltra, Currency.ShardsArtifactPurple, Currency.ShardsArtifactBlue])
            if ((int)(Has(shards) / SummonRules.ShardCost(tuning, shards)) is > 0 and var count)
                Send(
                    shards == Currency.ShardsArtifactBlue
                    && Look(player => player.XpLevel) >= ArtifactRules.EssenceLevel
                    && Look(player => player.Records.Get(ArtifactRecord.Key).Count) >= DragonsKept
                        ? new ConvertDragonDustCall(count)
                        : new SummonShardsCall($"{shards}", count)
                );
        while (Look(NextDragonStep) is { } step && Send(step)) { }
    }

    /// <summary>Merges two equals once enough are kept, else gives the best dragon that can pay for it a star, fed with those that are left over.</summary>
    static ICall? NextDragonStep(Player player)
    {
        // The best come first, so Skip(DragonsKept) below leaves the weakest as surplus.
        var dragons = player
            .Records.Get(ArtifactRecord.Key)
            .Select(dragon => (dragon.Id, Kind: player.Content.Tables.Artifacts.Find(dragon.Index)!, dragon.Level))
            .OrderByDescending(dragon => dragon.Kind.RankIndex)
            .ThenByDescending(dragon => dragon.Level)
            .ToList();
        // The partner may be a kept dragon or another surplus one. Find gives an empty tuple when
        // there is none, hence the test of its Id.
        foreach (var food in dragons.Skip(DragonsKept).Where(dragon => dragon.Kind.IsPurplePlus && dragon.Level == dragon.Kind.MaxStars))
            if (
                dragons.Find(other =>
                    other != food && other.Kind == food.Kind && other.Level >= food.Level && other.Level < other.Kind.MaxLevel
                ) is
                { Id: { } better }
            )
                return new MergeArtifactsCall(better, food.Id);
        var spare = dragons.Skip(DragonsKept).Where(dragon => !dragon.Kind.IsPurplePlus).ToList();
        // Counts the spare dragons as if they were already dust, as they are fed in the same call.
        var dust =
            player.Wallet[Currency.ArtifactDust]
            + spare.Sum(dragon => ArtifactRules.GetDustValue(player.Tuning, dragon.Kind, dragon.Level));
        // The lowest key wins, and one rank weighs as much as two stars: rank 3 with 4 stars gives
        // -2, rank 2 with 1 star gives -3 and goes first.
        return dragons
            .Except(spare)
            .Where(dragon =>
                dragon.Level < dragon.Kind.MaxStars
                && ArtifactRules.GetUpgradeDust(player.Tuning, dragon.Kind, dragon.Level) <= dust
                && ArtifactRules.GetUpgradeGold(player.Tuning, dragon.Kind, dragon.Level) <= player.Wallet.Total(Currency.Gold)
            )
            .OrderBy(dragon => dragon.Level - 2 * dragon.Kind.RankIndex)
            .Select(dragon => new LevelUpArtifactCall(
                dragon.Id,
                1,
                [.. spare.Where(food => food.Kind.RankIndex <= dragon.Kind.RankIndex).Select(food => food.Id)]
            ))
            .FirstOrDefault();
    }
}
