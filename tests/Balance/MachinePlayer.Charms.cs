/*
 * Spends the charm and boost currencies, chiefly on the fighters that GrandMasters picks from the
 * best six. BrewCharms spins before it levels, so that new winnings can be used at once. Both
 * routines work on the day's first visit alone.
 */
using Rules;
using static Rules.Enums;

namespace Balance;

// The charms and hard boosts of the team's Grand Masters.
sealed partial class MachinePlayer
{
    string[] GrandMasters() =>
        Look(player => BestSix(player).Where(hero => hero.Rank >= (int)RankType.GrandMaster).Select(hero => hero.Id).ToArray());

    void BrewCharms()
    {
        if (!IsOpen(Unlock.Charms) || !IsFirstVisitToday())
            return;
        Send(new WelcomeCharmsCall());
        // PendantPicks is asked again before each spin, so a pendant just won makes room for the
        // next. It may give fewer than two, which shortens the list.
        while (Send(new CharmsSpinCall([.. PendantPicks(), 0, 1, 5, 6, 9, 12], 1))) { }
        if (Look(player => player.Records.Has(UserDataType.CharmsData)) is false)
            return;
        while (Send(new CharmMilestonesCall(1))) { }
        while (Send(new SummonShardsCall(nameof(Currency.CharmShards), Attempts: 1))) { }
        foreach (var hero in GrandMasters())
            Send(new LevelUpCharmCall(hero, 5));
        // Class and tier share one running number, with HeroClass.None as the count of classes.
        for (var perk = 0; perk < (int)HeroClass.None * CharmRules.TierLeng; perk++)
            Send(new LevelUpCharmPerkCall(perk));
        for (var achievement = 0; achievement < CharmRules.Achievements; achievement++)
            Send(new CharmAchievementsCall([achievement]));
    }

    /// <summary>Two Elites whose pendant can still be won this week, those of the team first.</summary>
    int[] PendantPicks() =>
        Look(player =>
        {
            // Heroes of the team sort first because true is above false; Except then keeps that
            // order.
            var team = BestSix(player).Select(hero => hero.Name).ToList();
            return player
                .Content.Heroes.Where(hero => hero.IsElite)
                .OrderByDescending(hero => team.Contains(hero._name))
                .Select(hero => hero._index)
                .Except(player.Records.Get(CharmsRecord.Key).HeroCollections)
                .Take(2)
                .ToArray();
        });

    void RollBoosts()
    {
        if (!IsFirstVisitToday() || GrandMasters() is not { Length: > 0 } heroes)
            return;
        // Starting at Days moves the first roll to another hero each day: with 4 heroes, day 6
        // starts at index 2.
        for (var turn = Days; Send(new RollHardBoostsCall(heroes[turn % heroes.Length], 1)); turn++) { }
        foreach (var hero in heroes)
            Send(new RollSuperHardBoostsCall(hero, 1));
        Send(new HardBoostMilestonesCall());
    }
}
