/*
 * Plays the Storybook: it fights until a battle is refused, collecting after each one, then picks
 * perks, notes its progress in the diary and shops. The week and finale calls go out even when the
 * event is off.
 */
using System.Text.Json.Nodes;
using Rules;
using static Rules.Enums;

namespace Balance;

// The Storybook.
sealed partial class MachinePlayer
{
    void ReadStorybook()
    {
        // A buying player comes once a day, any other on each visit.
        if (!IsOpen(Unlock.Fantasy) || IsBuying && !IsFirstVisitToday())
            return;
        Send(new FantasyWeekCall());
        Send(new FantasyFinaleCall());
        if (!Look(player => new FantasyRules(player.Tuning, player.Day).IsEventOn))
            return;
        Send(new FantasyTicketsCall());
        // Rank outweighs level as long as levels stay below 1000.
        var team = Look(player =>
            new FantasyBattleRolls(new(player.Tuning, player.Day))
                .PickFantasyAutoTeam(player.Heroes, hero => player.Content.Hero(hero.Name), static hero => hero.Rank * 1000 + hero.Level)
                .Select(static (hero, slot) => KeyValuePair.Create($"{slot}", (JsonNode?)hero.Id))
                .ToList()
        );
        var teams = new JsonObject
        {
            ["0"] = Look(static player => Formation(player, BestSix(player))),
            ["Fantasy"] = new JsonObject(team),
        }.ToJsonString();
        while (Send(new BattleCall((int)BattleMode.Fantasy, TeamKey: "Fantasy", TeamsData: teams)))
        {
            Send(new FantasyTierCall());
            Send(new FantasyMilestonesCall(Look(static player => player.Records.Get(FantasyRecord.Key).SpinBoxes())));
            Send(new FantasyPerksCall());
        }
        // Whole perks only; the new array picks option 0 for each.
        var perks = Look(static player => player.Records.Get(FantasyRecord.Key).PerksCollected / FantasyRules.WIDGETS_PER_PERK);
        Send(new FantasyPerkChoicesCall(new int[perks]));
        var (book, rules, wanted) = Look(static player =>
            (player.Records.Get(FantasyRecord.Key), new FantasyRules(player.Tuning, player.Day), Favourites(player, 8))
        );
        Diary.NoteEvent("storybook tickets", book.WeekId, book.MilestonesCollected, rules.Milestones.Count);
        // The season is named by its last week: week 42 at index 2 of 4 gives 43.
        Diary.NoteEvent(
            "storybook season",
            rules.Week - rules.WeekIndex + FantasyRules.MONTHLY_DURATION_WEEKS - 1,
            book.PerksCollected,
            Look(player => player.Tuning.GetCount(TuningStats.Fantasy_PerkLevels)) - 1
        );
        foreach (var (slot, hero) in book.HeroItems.Index())
            if (wanted.Contains((HeroName)hero))
                Send(new MarketBuyCall(FantasyShops.Heroes, slot));
        // The seventh of the eight soft offers.
        const int candles = FantasyRules.SOFT_CURRENCY_INDEX + 6;
        var hard = Has(Currency.FantasyHard) > 300 ? book.MarketItemsHard : [];
        // Runs from the last soft offer to the first, then through the hard ones, buying each
        // until refused. The candle stock is checked before each purchase, so the last one may
        // lift it above CandlesKept.
        foreach (var offer in Enumerable.Range(FantasyRules.SOFT_CURRENCY_INDEX, 8).Reverse().Concat(hard))
            while (
                (offer != candles || Has(Currency.Candles) < CandlesKept)
                && Send(new MarketBuyCall(FantasyShops.Offers, AttemptList: [offer]))
            ) { }
    }
}
