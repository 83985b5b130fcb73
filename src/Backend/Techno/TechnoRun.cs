using System.Text.Json;
using System.Text.Json.Nodes;
using Backend.Battle;
using static Rules.Enums;

namespace Backend;

/// <summary>
/// The run in progress. Squad and opponent are stored as they were when they entered, so nothing that happens to the player's
/// fighters or to the opponent can break a run.
/// </summary>
sealed class TechnoRun(Player player)
{
    /// <summary>The number of best fitting players from whom the opponent is drawn.</summary>
    const int Shortlist = 6;

    public TechnoRules Rules { get; } = new(player.Tuning);
    public TechnoRecord Record { get; } = player.Records.Get(TechnoRecord.Key);

    JsonObject Teams => player.Records.Hidden("TechnoTeams");

    /// <summary>In the order of the record's lists.</summary>
    public IReadOnlyList<FighterSnapshot> Squad => field ??= Teams["squad"].Deserialize<TeamSnapshot>()!.Fighters;
    public TeamSnapshot Opponent => Teams["opponent"].Deserialize<TeamSnapshot>()!;

    /// <summary>The profile of the next opponent.</summary>
    public JsonObject? Match => player.Records.Array(UserDataType.TechnoMatches).FirstOrDefault() as JsonObject;

    public static TechnoRun InEventWeek(Player player) =>
        new TechnoRun(player) is var run && run.Record.weekId == player.Week
            ? run
            : throw new Refusal("The techno arena is closed this week.");

    /// <summary>Refuses unless a fight of the run is due.</summary>
    public static TechnoRun Fighting(Player player) =>
        InEventWeek(player) is { Record.currentRun: not null } run && !run.Record.IsRunOver(run.Rules)
            ? run
            : throw new Refusal("No run is waiting for a fight.");

    /// <summary>The squad enters at the lifted level, with the gear that it has in the campaign's loadout.</summary>
    public void Start(int run, List<Hero> heroes)
    {
        var lifted = player.Heroes.LiftedLevel;
        List<FighterSnapshot> squad =
        [
            .. TeamSnapshot
                .Of(player, heroes, SavedTeams.KeyOf(player, BattleMode.Campaign))
                .Fighters.Select(fighter =>
                    fighter with
                    {
                        Standing = fighter.Standing with { Level = HeroLevels.GetAutoLevel(player.Tuning, fighter.Standing, lifted) },
                    }
                ),
        ];
        Record.Register(Rules, run, [.. squad.Select(fighter => (fighter.Id!, fighter.Hero, fighter.Standing))]);
        Teams["squad"] = JsonSerializer.SerializeToNode(new TeamSnapshot([.. squad.Select(fighter => fighter with { Id = null })]));
        Record.hpMaxs = [.. squad.Select(fighter => Math.Max(1, player.Content.Muster.Hero(fighter).Stats[(int)BattleStatType.Hp]))];
        Record.hps = [.. Record.hpMaxs];
        OfferOpponent();
    }

    int PowerOf(FighterSnapshot fighter) => player.Content.Muster.Power(player.Content.Hero(fighter.Hero), fighter.Standing);

    /// <summary>Somebody of the right power whom the run has not met; nobody once it is over.</summary>
    public void OfferOpponent()
    {
        var matches = new JsonArray();
        if (Record.currentRun is not null && !Record.IsRunOver(Rules))
        {
            var (fight, division) = (Record.fights.Count, Record.division ?? 0);
            var power = Rules.OpponentPower(
                Squad.Select(PowerOf).OrderDescending().Take(TechnoRules.FightersInBattle).Sum(),
                fight,
                division
            );
            var met = Record.opponents.Select(profile => (string?)JsonNode.Parse(profile)!["PlayFabId"]).ToHashSet();
            var who = player.World.NearPower(power).Where(one => !met.Contains(one.Id)).ElementAt(player.Random.Next(Shortlist));
            var profile = who.ToJsonWith([UserDataType.ArenaTeamData]);
            profile["StatValue"] = Rules.GetFightTrophies(fight, division);
            matches.Add(profile);
            Teams["opponent"] = JsonSerializer.SerializeToNode(who.Defence);
        }
        player.Records.Set(UserDataType.TechnoMatches, matches);
    }

    /// <summary>The six with the most power left, those with the most health in front.</summary>
    public int[] BestFormation() =>
        [
            .. Enumerable
                .Range(0, Squad.Count)
                .Where(place => Record.hps[place] > 0)
                .OrderByDescending(place => PowerOf(Squad[place]) * (0.25 + Record.hps[place] / (double)Record.hpMaxs[place]))
                .Take(TechnoRules.FightersInBattle)
                .OrderByDescending(place => Record.hps[place])
                .Select(place => Record.heroIndexes[place]),
        ];

    /// <summary>Ends the run in progress and puts the week's trophies on the board. Returns what the run pays.</summary>
    public List<Reward> Finish()
    {
        var rewards = Record.FinalizeRun(Rules, (counter, value) => player.Counters.Raise(counter, value));
        player.Statistics[StatisticsType.TechnoPoints] = StatisticsRules.FormatWeekly(Record.weekId, Record.TotalEventTrophies(Rules));
        Teams.Clear();
        OfferOpponent();
        return rewards;
    }

    /// <summary>The answer that replaces the client's model.</summary>
    public Claims Tell()
    {
        player.Claims[TechnoFetchCall.State] = TechnoRecord.Key.Write(Record).ToJsonString();
        player.Claims[TechnoFetchCall.Matches] = player.Records.Array(UserDataType.TechnoMatches).ToJsonString();
        return player.Claims;
    }
}
