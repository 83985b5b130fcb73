/*
 * Runs the techno arena in its event weeks. Each round registers a squad for the run that
 * NextTechnoRun picks, plays it automatically and finalizes it before the next is chosen.
 * Afterwards it claims the top bar and the milestones, and offers one hero that the main team does
 * not use.
 */
using Backend;
using Rules;
using static Rules.Enums;

namespace Balance;

// The techno arena: the day's tickets go into auto battles, and all that they earn is claimed.
sealed partial class MachinePlayer
{
    void RunTechnoArena()
    {
        // With buying switched off, it comes back on every visit, not just the first of the day.
        if (IsBuying && !IsFirstVisitToday())
            return;
        Send(new TechnoFinaleCall());
        var rules = Look(player => new TechnoRules(player.Tuning));
        // The finale above is sent before this check, so it also goes out in weeks without the
        // event.
        if (!Look(player => TechnoRules.IsEventWeek(player.Week) && player.XpLevel >= rules.XP_LOCK))
            return;
        Send(new TechnoGiftCall());
        while (Look(player => player.XpLevel >= rules.XP_AUTO_LOCK ? NextTechnoRun(player, rules) : null) is { } start && Send(start))
        {
            Send(new TechnoAutoCall());
            Send(new TechnoFinalizeCall());
        }
        ClaimTrack("techno arena", _ => rules.TopBar.Count, new TechnoTopBarCall(1));
        for (var index = 0; index < rules.Milestones.Count; index++)
            Send(new TechnoMilestonesCall([index]));
        var spare = Look(player =>
            player.Heroes.Except(BestSix(player)).FirstOrDefault(hero => TechnoRules.IsFood(player.Content.Hero(hero.Name), hero.Rank))
        );
        if (spare is not null)
            Send(new HerodomeCall(spare.Id));
    }

    /// <summary>The run with the fewest trophies for which a squad and a ticket are there.</summary>
    static TechnoRegisterCall? NextTechnoRun(Player player, TechnoRules rules)
    {
        var record = player.Records.Get(TechnoRecord.Key);
        // Rank outweighs level: rank 5 at level 80 gives 5,080 and beats rank 4 at level 200 with
        // 4,200. DistinctBy then keeps the best copy of each hero. A run without a record counts
        // as -1 and so comes before one with 0 trophies.
        return (
            from run in Enumerable.Range(0, rules.TOTAL_RUNS)
            where player.Wallet[Currency.TechnoTickets] > 0 && record.MayStart(rules, run, player.Day)
            let factions = TechnoRules.GetFactions(player.Week, run)
            let squad = player
                .Heroes.Where(hero => factions.Contains(player.Content.Hero(hero.Name)._type))
                .OrderByDescending(hero => hero.Rank * 1000 + hero.Level)
                .DistinctBy(hero => hero.Name)
                .Take(rules.TEAM_SIZE)
                .ToList()
            where squad.Count == rules.TEAM_SIZE
            orderby record.GetRunRecord(rules, run) ?? -1
            select new TechnoRegisterCall(run, [.. squad.Select(hero => hero.Id)])
        ).FirstOrDefault();
    }
}
