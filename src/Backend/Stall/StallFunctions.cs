/*
 * Handles the calls with which a player works, upgrades and levels stalls. Taps arrive as counts,
 * and Replay acts them out against the clock, charging each opening and paying each collection
 * through Stalls.PayRun. That also raises the open count which LevelUp demands, and LevelUp earns
 * the tokens that the zone shop takes. A null OpenTime means a closed stall, whose closing time
 * Stalls keeps apart.
 */
using static Rules.Enums;

namespace Backend;

static class StallFunctions
{
    /// <summary>The time by which a run may seem too short, because taps are reported only with a later call.</summary>
    static readonly TimeSpan slack = TimeSpan.FromMinutes(3);

    [ServerFunction, EarnedReward]
    static Claims STALL_ACTION(Player player, StallTapsCall request)
    {
        foreach (var (index, taps) in StallTaps.Read(request.Data) ?? throw new Refusal("These are no taps."))
            if (Stalls.Get(player, index) is { Stars: > 0 } stall)
                Replay(player, index, stall, taps.Open, taps.Collect, taps.OpenedAt ?? DateTime.MinValue);
            else
                throw new Refusal($"The stall {index} is not open.");
        return player.Claims;
    }

    /// <summary>Opening and collecting alternate, so the counts alone say what happened. Each run needs its time.</summary>
    static void Replay(Player player, int index, StallRecord stall, int opens, int collects, DateTime openedAt)
    {
        var level = stall.Level;
        var duration = StallRules.Duration(player.Tuning, level);
        // The smaller of half a run and slack: a run of 4 minutes may seem 2 minutes short, one of
        // 10 minutes 3. Without the half, short runs could be collected right after opening.
        var grace = duration / 2 < slack ? duration / 2 : slack;
        var isRunning = stall.OpenTime is not null;
        var wasOpened = false;
        // The clock of the replay starts at the last opening or closing, as far back as Lapsed
        // counts, and each collection moves it on by one run. With 21 minutes lapsed on a closed
        // stall and runs of 10, two rounds end 1 minute ago and pass; a third would end 9 minutes
        // ahead, beyond the grace of 3.
        var earliest = player.Now - StallRules.Lapsed(stall.OpenTime ?? Stalls.ClosedAt(player, index), player.Now);
        while (opens + collects > 0)
        {
            // The count whose turn it is gets tested before it is lowered, so a running stall with
            // 1 opening and 0 collections is refused at once.
            if (isRunning ? collects-- == 0 : opens-- == 0)
                throw new Refusal($"The stall {index} cannot have been tapped like this.");
            if (isRunning)
            {
                earliest += duration;
                if (earliest > player.Now + grace)
                    throw new Refusal($"The stall {index} is still at work.");
                Stalls.PayRun(player, stall, stall.IsGoldOn);
                player.Counters[MivvoStats.Count_ShopCollections]++;
                if (stall.Stars >= StallRules.LanternStars && Unlocks.IsOpen(player, Unlock.Temple))
                    player.Grant(Currency.Candles, StallRules.CandlesPerRun(player.Tuning));
            }
            else
            {
                player.Charge(Currency.Tickets, StallRules.TicketCost(player.Tuning, level));
                player.Counters[MivvoStats.Count_ShopOpenings]++;
                wasOpened = true;
            }
            isRunning = !isRunning;
        }
        // The reported opening time is taken if it lies between the earliest possible moment and
        // now. Otherwise, as with the MinValue for a missing one, the run starts now.
        if (!isRunning)
            Stalls.Close(player, index);
        else if (wasOpened)
            stall.OpenTime = openedAt >= earliest && openedAt <= player.Now ? openedAt : player.Now;
    }

    [ServerFunction]
    static Claims ChooseSilver(Player player, StallSilverCall request) => Choose(player, request.Index, isGoldOn: false);

    [ServerFunction]
    static Claims ChooseGold(Player player, StallGoldCall request) => Choose(player, request.Index, isGoldOn: true);

    static Claims Choose(Player player, int index, bool isGoldOn)
    {
        // Replay reads this when a run is collected, so a switch during a run counts for that
        // whole run.
        Stalls.Get(player, index).IsGoldOn = isGoldOn;
        return player.Claims;
    }

    /// <summary>One more star. A run that is on is paid out and a new one starts without pizzas; only the first stall's first star leaves it closed.</summary>
    [ServerFunction, EarnedReward]
    static Claims STALL_UPGRADE(Player player, UpgradeStallCall request)
    {
        var stall = Stalls.Get(player, request.Index);
        var stars = stall.Stars;
        if (stars < 0 || stars >= StallRules.LanternStars)
            throw new Refusal("This stall cannot get another star.");
        if (stars >= StallRules.SilverFromStars)
            CheckLantern(player, request.Index, stall);
        // Paid before the star is added, so the run earns by the old star count, and with gold on
        // whatever the player chose.
        if (stall.OpenTime is not null)
            Stalls.PayRun(player, stall, isGoldOn: true);
        if (stars > 0)
            foreach (var (material, count) in player.Content.Tables.Stalls.Find(request.Index)!.GetUpgradeRecipe(stars))
                TakeMaterial(player, material, count);
        stall.Stars++;
        if (request.Index == 0 && stars == 0)
            Stalls.Close(player, request.Index);
        else
            stall.OpenTime = player.Now;
        return player.Claims;
    }

    /// <summary>The seventh star, the lantern, waits for the temple, the last level and hard mode.</summary>
    static void CheckLantern(Player player, int index, StallRecord stall)
    {
        if (
            !Unlocks.IsOpen(player, Unlock.Temple)
            || stall.Level < StallRules.LevelCap(player.Tuning)
            || player.Statistics[StatisticsType.HardModeLevel] < HardModeRules.GetLevelFromStall((WeaponType)index)
        )
            throw new Refusal("This stall cannot get its lantern yet.");
    }

    static void TakeMaterial(Player player, MaterialType material, int count)
    {
        var materials = player.Records.Get(MaterialRules.Key);
        var owned = materials.GetValueOrDefault((int)material);
        if (owned < count)
            throw new Refusal($"{count} {material} are needed, {owned} are there.");
        materials.Raise((int)material, -count);
    }

    [ServerFunction, EarnedReward]
    static Claims LevelUp(Player player, LevelUpStallCall request)
    {
        var stall = Stalls.Get(player, request.Index);
        var level = stall.Level;
        var topPrizes = stall.TopPrizeCollections;
        // OpenCount is not lowered here, so the requirement is held against a running total. The
        // floor of 1 asks for a sale even if the rules demand none.
        if (stall.Stars < 1 || stall.OpenCount < Math.Max(StallRules.LevelUpRequirement(player.Tuning, level, topPrizes), 1))
            throw new Refusal("This stall has not sold enough yet.");
        // Whole division finds the zone: with 5 stalls per stage, stall 7 would pay into zone 1.
        // The amount follows the level before the raise.
        player
            .Records.Get(ZoneShopRules.Tokens)
            .Raise(request.Index / StallRules.StallsPerStage, StallRules.LevelUpTokens(player.Tuning, level));
        if (level < StallRules.LevelCap(player.Tuning))
            stall.Level++;
        else
            stall.TopPrizeCollections++;
        return player.Claims;
    }
}
