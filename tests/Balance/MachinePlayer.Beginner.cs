using System.Text.Json.Nodes;
using Backend;
using Rules;
using static Rules.Enums;

namespace Balance;

// The first evening, as beginners play it: they know no more than what the game advises after a defeat.
sealed partial class MachinePlayer
{
    /// <param name="Number">Counted from 1 on each level.</param>
    public readonly record struct Attempt(int Level, int Number, bool IsWon);

    const int MostAttempts = 20,
        MostTips = 20;

    /// <summary>The ids of the beginner's team by place. Only a tip changes it.</summary>
    readonly Dictionary<int, string> line = [];

    /// <summary>Every fifth level it looks into the lobby. A fight takes a minute.</summary>
    /// <param name="isAttentive">Follows all tips before each fight; otherwise one after each defeat.</param>
    /// <returns>All fights up to this level, or to one that is lost too often.</returns>
    public List<Attempt> PlayFirstEvening(bool isAttentive, int last)
    {
        IsBuying = false;
        var attempts = new List<Attempt>();
        Do("summons", UseSummons);
        for (int level = 1, number = 1; level <= last && number <= MostAttempts; )
        {
            if (number == 1 && level % 5 == 1)
                VisitLobby();
            for (var tips = 0; isAttentive && tips < MostTips && FollowTip(); tips++) { }
            var isWon = FightInLine();
            attempts.Add(new(level, number, isWon));
            clock.Advance(TimeSpan.FromMinutes(1));
            if (IsOpen(Unlock.Sewer))
                Do("sewer", () => FightSewer(ColorType.None));
            (level, number) = isWon ? (level + 1, 1) : (level, number + 1);
            if (isWon || FollowTip())
                continue;
            VisitLobby();
            IsBuying = true;
            FollowTip();
            IsBuying = false;
        }
        return attempts;
    }

    void VisitLobby()
    {
        Do("gifts", CollectGifts);
        Do("stalls", TendStalls);
        Do("account level", RaiseAccount);
        Do("milestones", CollectMilestones);
        if (milestones.ContainsKey("beginner") || Look(player => player.XpLevel) >= BeginnersQuestRules.EndsAt)
            Do("quests", ClaimQuests); // until then the lobby does not show them
    }

    void UseSummons()
    {
        Summon();
        while (Has(Currency.SummonScrolls) > 0 && Summon(new SummonScrollsCall([SummonRules.Single]))) { }
    }

    bool FightInLine()
    {
        var team = Look(player => new JsonObject(
            FilledLine(player).Select(place => KeyValuePair.Create($"{place.Key}", (JsonNode?)place.Value))
        ));
        return Send(new BattleCall((int)BattleMode.Campaign, "0", new JsonObject { ["0"] = team }.ToJsonString()))
            && Send(new FoughtCampaignCall())
            && Send(new BeatCampaignCall());
    }

    /// <summary>Free places are filled as the team screen does it: by the strongest fighters, wherever there is room.</summary>
    Dictionary<int, string> FilledLine(Player player)
    {
        foreach (var (place, _) in line.Where(place => player.Heroes.All(hero => hero.Id != place.Value)).ToList())
            line.Remove(place); // a full bag was tidied
        var kinds = player.Heroes.Where(hero => line.ContainsValue(hero.Id)).Select(hero => hero.Name).ToHashSet();
        var missing = player
            .Heroes.Where(hero => !kinds.Contains(hero.Name))
            .OrderByDescending(hero => player.Content.Muster.Power(player.Content.Hero(hero.Name), hero.Standing))
            .DistinctBy(hero => hero.Name);
        foreach (var (place, hero) in Enumerable.Range(0, 6).Except(line.Keys).Zip(missing).ToList())
            line[place] = hero.Id;
        return line;
    }

    /// <summary>Does what the first tip says.</summary>
    /// <returns>Whether anything could be done now.</returns>
    bool FollowTip()
    {
        var (tip, fodder) = Look(FindTip);
        if (tip.Gain <= 0)
            return false;
        switch (tip.Kind)
        {
            case TipKind.Level:
                Do("levels", RaiseLine);
                return true;
            case TipKind.Summon:
                Do("summons", UseSummons);
                FollowTip(); // whoever has got somebody better takes them along
                return true;
            case TipKind.Promote:
                return Send(new AscendHeroesCall([new(tip.Fighter!.Id, [.. fodder])]));
            case TipKind.Join:
                line[PlaceOf(tip.Other!)] = tip.Fighter!.Id;
                if (tip.Amount > 0 && Send(new ResetHeroCall(tip.Other!.Id)))
                    Do("levels", RaiseLine);
                return true;
            case TipKind.Front:
                var (front, back) = (PlaceOf(tip.Other!), PlaceOf(tip.Fighter!));
                (line[front], line[back]) = (line[back], line[front]);
                return true;
            default:
                return false;
        }

        int PlaceOf(TeamMember member) => line.First(place => place.Value == member.Id).Key;

        void RaiseLine()
        {
            while (Look(player => NextLevel(player, player.Heroes.Where(hero => line.ContainsValue(hero.Id)), 0)) is { } call && Send(call))
            { }
        }
    }

    (TeamTip Tip, List<string> Fodder) FindTip(Player player)
    {
        var owned = player.Heroes.ToDictionary(
            hero => hero.Id,
            hero => new TeamMember(hero.Id, player.Content.Hero(hero.Name), hero.Standing, 0)
        );
        var tip = new TeamTips(player.Tuning, player.Content.Muster.Power)
        {
            Owned = [.. owned.Values],
            Team = FilledLine(player).ToDictionary(place => place.Key, place => owned[place.Value]),
            Balance = player.Wallet.Total,
            Summons =
                player.Wallet[Currency.SummonScrolls]
                + player.Wallet[Currency.Orbs]
                + player.Wallet[Currency.ShardsHeroBlue] / SummonRules.ShardCost(player.Tuning, Currency.ShardsHeroBlue),
            CanBuySummons = IsBuying && player.Wallet[Currency.Gems] >= SummonRules.GemPrice(player.Tuning, SummonRules.Multi),
            HasPromotions = owned.Count > 7,
        }.Find()[0];
        if (tip.Kind != TipKind.Promote)
            return (tip, []);
        var recipe = new HeroRecipe(tip.Fighter!.Raw, tip.Fighter.Standing.Rank);
        var home = owned.Values.Where(hero => !line.ContainsValue(hero.Id) && recipe.IsFirst(hero.Raw, hero.Standing.Rank));
        return (tip, [.. home.Take(recipe.Amount).Select(hero => hero.Id)]);
    }
}
