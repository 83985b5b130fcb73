using System.Text.Json.Nodes;
using Backend;
using Rules;
using static Rules.Enums;
using static Rules.Enums.ColorType;

namespace BackendTests;

public sealed class TechnoTests : IDisposable
{
    readonly TestClient client = new TestClient().Enter();
    readonly TechnoRules rules;
    string[] squad = [];
    string stranger = "";

    public TechnoTests()
    {
        rules = new(client.Tuning);
        client.Clock.Advance(TimeSpan.FromDays(2)); // the first day of an event week
        client.Edit(player =>
        {
            player.Statistics[StatisticsType.XpLevel] = 60;
            squad = GiveSquad(player);
            var factions = TechnoRules.GetFactions(player.Week, 0);
            stranger = player.GrantHero(player.Content.Heroes.First(hero => !factions.Contains(hero._type))._name, 5).Id;
        });
        client.Enter();
    }

    public void Dispose() => client.Dispose();

    [Junk.JunkExample]
    static TechnoRegisterCall Register(Player player)
    {
        player.Records.Get(TechnoRecord.Key).Begin(player.Week);
        player.Grant(Currency.TechnoTickets, 1);
        return new(0, GiveSquad(player));
    }

    [Junk.JunkExample]
    static HerodomeCall Trade(Player player)
    {
        player.Grant(Currency.TechnoCrystal, new TechnoRules(player.Tuning).HERO_CRYSTAL_COST);
        return new(player.GrantHero(player.Content.Heroes.First(hero => hero._rarity == RarityType.Super)._name, 5).Id);
    }

    [Junk.JunkExample(Prepaid = 1)]
    static BattleCall FirstFight(Player player)
    {
        var run = Begin(player);
        return new((int)BattleMode.TechnoArena, Id: (string?)run.Match!["PlayFabId"], TechnoList: run.BestFormation());
    }

    [Junk.JunkExample(IsMove = true)]
    static TechnoAutoCall Auto(Player player)
    {
        Begin(player);
        return new();
    }

    [Junk.JunkExample]
    static TechnoFinalizeCall EndOfRun(Player player)
    {
        Won(player);
        return new();
    }

    [Junk.JunkExample]
    static TechnoTopBarCall TopBar(Player player)
    {
        Won(player).Finish();
        return new(1);
    }

    [Junk.JunkExample]
    static TechnoFinaleCall Finale(Player player)
    {
        var run = Won(player);
        run.Finish();
        run.Record.weekId = TechnoRules.LastEventWeek(player.Week - 1);
        return new();
    }

    [Junk.JunkExample]
    static TechnoMilestonesCall Milestone(Player player) => new([0]);

    static TechnoRun Begin(Player player)
    {
        var run = new TechnoRun(player);
        run.Record.Begin(player.Week);
        run.Start(0, [.. GiveSquad(player).Select(player.Heroes.Get)]);
        return run;
    }

    static TechnoRun Won(Player player)
    {
        var run = Begin(player);
        while (!run.Record.IsRunOver(run.Rules))
            run.Record.fights.Add(run.Rules.GetFightTrophies(run.Record.fights.Count, 0));
        return run;
    }

    static string[] GiveSquad(Player player) =>
        [
            .. player
                .Content.Heroes.Where(hero => TechnoRules.GetFactions(player.Week, 0).Contains(hero._type))
                .OrderByDescending(hero => hero._rarity)
                .Take(new TechnoRules(player.Tuning).TEAM_SIZE)
                .Select(kind =>
                {
                    var hero = player.GrantHero(kind._name, 6);
                    hero.Level = 120;
                    return hero.Id;
                }),
        ];

    TechnoRecord Record => TechnoRecord.Key.Read(client.Record(UserDataType.TechnoArena));

    BattleCall Fight(params IEnumerable<int> formation) =>
        new(
            (int)BattleMode.TechnoArena,
            Id: (string?)client.Record(UserDataType.TechnoMatches)[0]!["PlayFabId"],
            TechnoList: [.. formation]
        );

    void Change(Action<TechnoRecord> change) => client.Edit(player => change(player.Records.Get(TechnoRecord.Key)));

    void Play(int run, int wins)
    {
        client.Call(new TechnoRegisterCall(run, squad));
        Change(record =>
            record.fights = [
                .. Enumerable.Range(0, 10).Select(i => rules.GetFightTrophies(i, record.division!.Value) * (i < wins ? 1 : -1)),
            ]
        );
        client.Call(new TechnoFinalizeCall());
    }

    void Pass(int days)
    {
        client.Clock.Advance(TimeSpan.FromDays(days));
        client.Enter();
    }

    [Theory]
    [InlineData(0, 0, new[] { Green, Yellow, Blue, Purple, White })]
    [InlineData(0, 1, new[] { Red, Purple, White })]
    [InlineData(10, 0, new[] { Red, Yellow })]
    [InlineData(1, 0, new[] { Red, Green, Yellow, Blue })]
    public void The_factions_of_a_run_are_fixed(int week, int run, ColorType[] factions) =>
        Assert.Equal(factions, TechnoRules.GetFactions(week, run));

    [Fact]
    public void Forged_calls_are_refused()
    {
        void Refused(params (ICall Call, string Reason)[] cases) =>
            Assert.All(cases, forged => Assert.Contains(forged.Reason, client.Refused(forged.Call)));

        client.Call(new TechnoGiftCall());
        Refused(
            (new TechnoRegisterCall(0, squad[1..]), "different fighters"),
            (new TechnoRegisterCall(0, [squad[1], .. squad[1..]]), "different fighters"),
            (new TechnoRegisterCall(0, [stranger, .. squad[1..]]), "factions"),
            (new TechnoRegisterCall(1, squad), "cannot be started"),
            (new TechnoRegisterCall(-1, squad), "cannot be started"),
            (new TechnoAutoCall(), "No run"),
            (new TechnoGiftCall(), "already"),
            (new TechnoTopBarCall(1), "do not reach"),
            (new TechnoMilestonesCall([0]), "not been reached"),
            (new TechnoFinaleCall(), "No finale"),
            (new HerodomeCall(squad[0]), "does not take")
        );
        client.Call(new TechnoRegisterCall(0, squad));
        Change(record => record.hps[0] = 0);
        var kinds = Record.heroIndexes;
        Refused(
            (new TechnoRegisterCall(0, squad), "cannot be started"),
            (new TechnoFinalizeCall(), "No run"),
            (Fight(kinds[..6]), "fallen"),
            (Fight(kinds[1..8]), "six slots"),
            (Fight(kinds[1], kinds[1]), "twice"),
            (Fight(9999), "not registered"),
            (Fight(kinds[1]) with { Id = client.PlayerId }, "next opponent")
        );
        client.Call(new TechnoAutoCall());
        client.Call(new TechnoFinalizeCall());
        Refused((new TechnoFinalizeCall(), "No run"));
        Pass(7);
        Refused((new TechnoRegisterCall(0, squad), "closed"), (new TechnoGiftCall(), "closed"));
    }

    [Fact]
    public void A_gift_that_arrives_just_after_midnight_leaves_that_of_the_new_day()
    {
        client.Clock.Advance(GameCalendar.StartOfDay(GameCalendar.Day(client.Clock.UtcNow) + 1).AddSeconds(1) - client.Clock.UtcNow);
        client.Call(new TechnoGiftCall());
        client.Enter().Call(new TechnoGiftCall());
        Assert.Contains("already", client.Refused(new TechnoGiftCall()));
    }

    [Fact]
    public void What_arrives_just_after_the_last_midnight_still_counts()
    {
        var end = GameCalendar.EndOfWeek(GameCalendar.Week(client.Clock.UtcNow));
        client.Clock.Advance(end.AddMinutes(-1) - client.Clock.UtcNow);
        client.Enter();
        client.Clock.Advance(TimeSpan.FromMinutes(1));
        foreach (
            var call in (ICall[])[new TechnoGiftCall(), new TechnoRegisterCall(0, squad), new TechnoAutoCall(), new TechnoFinalizeCall()]
        )
            client.Call(call);
        client.Enter();
        Assert.Contains("closed", client.Refused(new TechnoGiftCall()));
    }

    [Fact]
    public void Wounds_carry_over_the_resting_heal_and_a_run_outlives_its_fighters()
    {
        client.Call(new TechnoRegisterCall(0, squad));
        Change(record => (record.hps[0], record.hps[6], record.hps[7]) = (record.hpMaxs[0] / 2, record.hpMaxs[6] / 2, 0));
        client.Edit(player => player.Heroes.Remove(player.Heroes.Get(squad[0])));
        client.Restart();
        var before = Record;
        var log = JsonNode.Parse(MivvoZip.Decompress((string)client.Call(Fight(before.heroIndexes[..6]))["BattleResults"]!))!;
        Assert.Equal(before.hps[0], (int)log["Heroes"]![0]!["hpStart"]!);
        Assert.All(log["Heroes"]!.AsArray().Skip(1), hero => Assert.Equal((long)hero!["hp"]!, (long)hero["hpStart"]!));
        Assert.Equal([before.hps[6] + before.hpMaxs[6] / 4, 0], Record.hps[6..]);
    }

    [Fact]
    public void A_perfect_run_moves_up_for_free_and_the_better_attempt_stays()
    {
        Play(0, wins: 10);
        Assert.Equal((5, 400), (client.Balance(Currency.TechnoTickets), client.Balance(Currency.TechnoCoins)));
        Assert.Contains("cannot be started", client.Refused(new TechnoRegisterCall(1, squad)));
        Play(0, wins: 3);
        Play(0, wins: 1);
        Assert.Equal((1, 600 + 25 + 25 + 50), (Record.GetMyDivision(0), Record.TotalEventTrophies(rules)));
        Assert.Single(Record.fightsRecord);

        client.Edit(player => player.TryCharge(Currency.TechnoTickets, 3));
        client.Edit(player => player.Grant(Currency.Gems, rules.TICKET_PRICE));
        var gems = client.Balance(Currency.Gems);
        Play(0, wins: 0);
        Assert.Equal(gems - rules.TICKET_PRICE, client.Balance(Currency.Gems));
    }

    [Fact]
    public void The_last_milestone_spends_its_coins_and_starts_the_track_over()
    {
        client.Edit(player => player.Grant(Currency.TechnoCoins, rules.Milestones[^1].Needs + 120));
        client.Call(new TechnoMilestonesCall([.. Enumerable.Range(0, rules.Milestones.Count).Reverse(), 0]));
        Assert.Equal(120, client.Balance(Currency.TechnoCoins));
        Assert.Contains("already", client.Refused(new TechnoMilestonesCall([0])));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_run_that_the_week_cuts_short_counts_and_an_unclaimed_finale_comes_by_mail(bool claims)
    {
        client.Call(new TechnoRegisterCall(0, squad));
        Change(record => (record.fights, record.topbar) = ([20, 20, 40, 40], 1));
        if (claims)
        {
            Pass(7);
            var board = client.Call(new LeaderboardCall(nameof(StatisticsType.TechnoPoints)));
            Assert.True((int)board["global"]![0]!["TechnoPoints"]! > 5000);
            Assert.Contains(
                board["local"]!.AsArray(),
                row => (string)row!["PlayFabId"]! == client.PlayerId && (int)row["TechnoPoints"]! == 120
            );
            client.Call(new TechnoFinaleCall());
            Assert.Contains("No finale", client.Refused(new TechnoFinaleCall()));
        }
        Pass(claims ? 7 : 42);
        Assert.InRange((int)client.Record(UserDataType.HallOfFame)[nameof(HofEvents.TechnoArena)]!, 100, 3000);
        var letters = client.Record(UserDataType.MailData).AsArray().Where(mail => (string)mail!["Message"]! == "techno_mail");
        Assert.Equal(claims ? [] : rules.FinaleRewards(0), letters.SelectMany(mail => MailRewards.Read(mail!["Rewards"])));
        Assert.Equal((0, null), (Record.TotalEventTrophies(rules), Record.currentRun));
    }

    [Fact]
    public void The_Herodome_gives_everybody_once_before_anybody_twice()
    {
        List<int> given = [];
        for (var i = 0; i < TechnoRules.HerodomeHeroes; i++)
        {
            var food = "";
            client.Edit(player => food = Trade(player).Id);
            given.Add((int)client.Call(new HerodomeCall(food))[HerodomeCall.Hero]!);
            Assert.Null(client.Hero(food));
        }
        Assert.Distinct(given);
        Assert.Empty(Record.collectedHeroes);
        Assert.Equal(0, client.Balance(Currency.TechnoCrystal));
    }
}
