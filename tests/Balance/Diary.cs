using System.Text.Json.Nodes;
using Backend;
using Backend.Battle;
using Rules;
using static Rules.Enums;

namespace Balance;

/// <summary>What happened to a machine player: where each currency came from and went, how far each event got, and each evening's state.</summary>
public sealed class Diary
{
    /// <param name="Place">Among all players, by the power of the team; from 1.</param>
    /// <param name="News">What the player had never seen or reached before this day.</param>
    public sealed record Evening(
        int Day,
        int Account,
        int Campaign,
        int Sewer,
        int FactionSewers,
        int HardMode,
        HeroStanding[] Team,
        int Power,
        int Kinds,
        int Mastery,
        int Charm,
        int Dragon,
        int Trophies,
        int Place,
        int ArenaPlace,
        List<string> News,
        Dictionary<Currency, long> Balances,
        Dictionary<Currency, long> Earned
    )
    {
        public int Wins => Campaign + Sewer + FactionSewers + HardMode;
        public int Ranks => Team.Sum(hero => hero.Rank + hero.Ascension);
    }

    readonly Dictionary<Currency, long> amounts = [];
    readonly HashSet<string> seen = [];

    public List<Evening> Evenings { get; } = [];
    public HashSet<Unlock> Opened { get; } = [];
    public HashSet<HeroName> Owned { get; } = [];

    /// <summary>By currency and activity. A call that takes and pays the same currency counts with the difference.</summary>
    public Dictionary<(Currency Currency, string Activity), long> Earned { get; } = [];

    /// <inheritdoc cref="Earned"/>
    public Dictionary<(Currency Currency, string Activity), long> Spent { get; } = [];

    /// <summary>By name and the week in which the event ends.</summary>
    public Dictionary<(string Name, int Week), (int Done, int Steps)> Events { get; } = [];

    public long Balance(Currency currency) =>
        amounts.GetValueOrDefault(currency)
        + (currency == Currency.Gold ? 1_000_000 * amounts.GetValueOrDefault(Currency.GoldMillions) : 0);

    /// <param name="balances">The new balances in an answer, by code.</param>
    public void Book(string activity, JsonObject balances)
    {
        var currencies = balances.Select(entry => CurrencyCodes.FromCode(entry.Key)).Where(currency => currency != Currency.GoldMillions);
        var before = currencies.Select(currency => (currency, Balance(currency))).ToList();
        foreach (var (code, amount) in balances)
            amounts[CurrencyCodes.FromCode(code)] = (int)amount!;
        foreach (var (currency, old) in before)
            if (Balance(currency) - old is not 0 and var change)
            {
                var book = change > 0 ? Earned : Spent;
                book[(currency, activity)] = book.GetValueOrDefault((currency, activity)) + Math.Abs(change);
            }
    }

    public int StepsDone(string name, int week) => Events.GetValueOrDefault((name, week)).Done;

    public void NoteEvent(string name, int week, int done, int steps) => Events[(name, week)] = (done, steps);

    public Evening CloseDay(Player player, List<Hero> team)
    {
        Opened.UnionWith(
            Enum.GetValues<Unlock>().Where(feature => feature is not (Unlock.None or Unlock.GrandMaster) && Unlocks.IsOpen(player, feature))
        );
        Owned.UnionWith(player.Heroes.Select(hero => hero.Name));
        var dragons = player
            .Records.Get(ArtifactRecord.Key)
            .Select(dragon => (Kind: player.Content.Tables.Artifacts.Find(dragon.Index)!, dragon.Level))
            .ToList();
        var charms = player.Records.Get(CharmsRecord.Levels);
        var power = team.Sum(hero => player.Content.Muster.Power(player.Content.Hero(hero.Name), hero.Standing));
        var trophies = player.Statistics[StatisticsType.ArenaPoints];
        Evenings.Add(
            new(
                Evenings.Count + 1,
                player.XpLevel,
                player.Statistics[StatisticsType.Progress_Campaign],
                player.Statistics[StatisticsType.Progress_Sewer],
                Enumerable.Range((int)ColorType.Red, 5).Sum(colour => player.Statistics[SewerRules.GetStatType((ColorType)colour)]),
                player.Statistics[StatisticsType.HardModeLevel],
                [.. team.Select(hero => hero.Standing)],
                power,
                Owned.Count,
                (int)TechTreeRules.Tracks.Average(track => player.Records.Get(TechTreeRules.Key)[$"{track}"]),
                (int)team.Average(hero => charms.GetValueOrDefault((int)hero.Name)),
                dragons.Select(dragon => 10 * dragon.Kind.RankIndex + dragon.Level).OrderDescending().Take(6).Sum() / 6,
                trophies,
                1 + player.World.Residents.Count(who => who[StatisticsType.AttackTeamPower] > power),
                1 + player.World.Residents.Count(who => who[StatisticsType.ArenaPoints] > trophies),
                [.. Reached(player, team, dragons.Select(dragon => dragon.Kind)).Where(seen.Add)],
                amounts.Keys.ToDictionary(currency => currency, Balance),
                Earned.AggregateBy(entry => entry.Key.Currency, 0L, (sum, entry) => sum + entry.Value).ToDictionary()
            )
        );
        return Evenings[^1];
    }

    /// <summary>All that a player would tell a friend of. Levels, floors and the common fighters are not among it.</summary>
    IEnumerable<string> Reached(Player player, List<Hero> team, IEnumerable<ArtifactDataRaw> dragons) =>
        [
            .. Opened.Select(feature => $"{feature} opens"),
            .. ((ColorType[])[ColorType.Red, ColorType.Purple])
                .Where(sewer => player.Statistics[SewerRules.GetStatType(sewer)] > 0)
                .Select(sewer => sewer == ColorType.Purple ? "purple sewer opens" : "faction sewers open"),
            .. Events.Keys.Select(run => run.Name),
            .. StorybookSeason(player),
            $"chapter {player.Content.Tables.Levels.GetChapterIndex(player.Statistics[StatisticsType.Progress_Campaign]) + 1}",
            $"hard mode {player.Statistics[StatisticsType.HardModeLevel] / 10 * 10}",
            .. team.Select(hero => $"{hero.Name} {(RankType)hero.Rank}{(hero.Ascension > 0 ? $"+{hero.Ascension}" : "")}"),
            .. Owned.Where(name => player.Content.Hero(name).IsElite).Select(name => $"{name} joins"),
            .. player.Heroes.Where(hero => hero.Rank == (int)RankType.GrandMaster).Select(hero => $"{hero.Name} {RankType.GrandMaster}"),
            // Of charms, masteries, boosts and the temple: each once, when it first acts in the team's fights. A weapon comes with its chapter.
            .. TeamSnapshot
                .Of(player, "0")
                .Fighters.SelectMany(fighter => fighter.Perks)
                .Where(perk => !Enum.TryParse<WeaponType>(perk.Owner, out _))
                .Select(perk => $"perk {perk.Owner}"),
            .. dragons.Select(kind => $"dragon {kind}"),
            .. player
                .Records.Get(StallRecord.Key)
                .Where(stall => stall.Value.Stars > 1)
                .Select(stall => $"{(WeaponType)stall.Key} {stall.Value.Stars} stars"),
        ];

    /// <summary>A season asks for a team that the player has not fielded before.</summary>
    IEnumerable<string> StorybookSeason(Player player)
    {
        var rules = new FantasyRules(player.Tuning, player.Day);
        if (Opened.Contains(Unlock.Fantasy) && rules.IsEventOn)
            yield return $"Storybook: {string.Join(" + ", new FantasyBattleRolls(rules).TeamRequirements.Select(rule => $"{rule.Minimum} {rule.Kind}"))}";
    }
}
