using System.Text.Json.Nodes;
using Rules;
using static Rules.Enums;

namespace Balance;

// The Storybook.
sealed partial class MachinePlayer
{
    void ReadStorybook()
    {
        Send(new FantasyWeekCall());
        Send(new FantasyFinaleCall());
        if (!Send(new FantasyTicketsCall()))
            return;
        var team = Look(player =>
            new FantasyBattleRolls(new(player.Tuning, player.Day))
                .PickFantasyAutoTeam(player.Heroes, hero => player.Content.Hero(hero.Name), static hero => hero.Rank * 1000 + hero.Level)
                .Select(static (hero, slot) => KeyValuePair.Create($"{slot}", (JsonNode?)hero.Id))
                .ToList()
        );
        var teams = new JsonObject { ["Fantasy"] = new JsonObject(team) }.ToJsonString();
        while (Send(new BattleCall((int)BattleMode.Fantasy, TeamKey: "Fantasy", TeamsData: teams)))
        {
            Send(new FantasyTierCall());
            Send(new FantasyMilestonesCall(Look(static player => player.Records.Get(FantasyRecord.Key).SpinBoxes())));
            Send(new FantasyPerksCall());
        }
        var perks = Look(static player => player.Records.Get(FantasyRecord.Key).PerksCollected / FantasyRules.WIDGETS_PER_PERK);
        Send(new FantasyPerkChoicesCall(new int[perks]));
        var hard = Look(static player => player.Records.Get(FantasyRecord.Key).MarketItemsHard);
        foreach (var offer in Enumerable.Range(FantasyRules.SOFT_CURRENCY_INDEX, 3).Concat(hard))
            while (Send(new MarketBuyCall(FantasyShops.Offers, AttemptList: [offer]))) { }

        bool Send(ICall call) => Call(Calls.Describe(call.GetType()).Function.ToString(), Calls.Write(call));
    }
}
