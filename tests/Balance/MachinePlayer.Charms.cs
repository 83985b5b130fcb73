using System.Text.Json.Nodes;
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
        Call("COLLECT_ACTION", Calls.Write(new WelcomeCharmsCall()));
        while (Call("CASINO_LOOT", Calls.Write(new CharmsSpinCall([.. PendantPicks(), 0, 1, 5, 6, 9, 12], 1)))) { }
        if (Look(player => player.Records.Has(UserDataType.CharmsData)) is false)
            return;
        while (Call("COLLECT_ACTION", Calls.Write(new CharmMilestonesCall(1)))) { }
        while (Call("SUMMON_SHARDS", Calls.Write(new SummonShardsCall(nameof(Currency.CharmShards), Attempts: 1)))) { }
        foreach (var hero in GrandMasters())
            Call("HERO_LEVELUP", Calls.Write(new LevelUpCharmCall(hero, 5)));
        for (var perk = 0; perk < (int)HeroClass.None * CharmRules.TierLeng; perk++)
            Call("HERO_LEVELUP", Calls.Write(new LevelUpCharmPerkCall(perk)));
        for (var achievement = 0; achievement < CharmRules.Achievements; achievement++)
            Call("COLLECT_ACTION", Calls.Write(new CharmAchievementsCall([achievement])));
    }

    /// <summary>Two Elites whose pendant can still be won this week, those of the team first.</summary>
    int[] PendantPicks() =>
        Look(player =>
        {
            var won = player.Records.Has(UserDataType.CharmsData)
                ? player.Records.Object(UserDataType.CharmsData)["heroCollections"]
                : null;
            var team = BestSix(player).Select(hero => hero.Name).ToList();
            return player
                .Content.Heroes.Where(hero => hero.IsElite)
                .OrderByDescending(hero => team.Contains(hero._name))
                .Select(hero => hero._index)
                .Except((won as JsonArray ?? []).Select(hero => (int)hero!))
                .Take(2)
                .ToArray();
        });

    void RollBoosts()
    {
        if (GrandMasters() is not { Length: > 0 } heroes)
            return;
        for (var turn = 0; Call("TECHTREE_ACTION", Calls.Write(new RollHardBoostsCall(heroes[turn % heroes.Length], 3))); turn++)
            Call("TECHTREE_ACTION", Calls.Write(new RollSuperHardBoostsCall(heroes[turn % heroes.Length], 1)));
        Call("TECHTREE_ACTION", Calls.Write(new HardBoostMilestonesCall()));
    }
}
