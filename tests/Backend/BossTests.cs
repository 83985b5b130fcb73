/*
 * Checks the solo and guild bosses: attacks, keys, claims, letters, rankings and the hunts of
 * guildmates who are played by the server. InEvent gives each test a guild member one hour into an
 * event, and Spawn puts a boss of chosen level, age and damage into the running hunt. Tests then
 * send calls, or change the player directly through Edit, and move the clock to reach the days
 * after. Enter follows such a move before the client goes on. The methods marked JunkExample
 * prepare a player for one call and return it.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Backend;
using BackendTests.Junk;
using Rules;
using static Rules.Enums;

namespace BackendTests;

/// <summary>
/// The test framework creates a new instance for each test, so the client and its world are not
/// shared between tests.
/// </summary>
public sealed class BossTests : IDisposable
{
    readonly TestClient client = InEvent();

    public void Dispose() => client.Dispose();

    /// <summary>A member, an hour into a boss event.</summary>
    static TestClient InEvent(int guild = 60)
    {
        var client = new TestClient().Enter().Reach(Unlock.Guild);
        client.Edit(player => Guilds.Admit(player, player.Id, player.World.Guilds.ElementAt(guild), player.Now));
        // Rounds down to an even week and adds two, which gives the next even week after this one:
        // 7 becomes 8, and 8 becomes 10. The clock is thus moved forward only.
        var week = GameCalendar.Week(client.Clock.UtcNow) / 2 * 2 + 2;
        client.Clock.Advance(GuildRules.EventStart(week, 5).AddHours(1) - client.Clock.UtcNow);
        return client.Enter();
    }

    /// <summary>
    /// Asks for the guild as the client sees it. Some tests call it only for the look itself and
    /// drop the answer.
    /// </summary>
    static JsonNode Own(TestClient client) => client.Call(new GuildCheckCall())[GuildKeys.Guild]!;

    /// <summary>
    /// Carries the boss out of the edit. The client must be in a guild with a running hunt, as
    /// InEvent leaves it, or the result is null.
    /// </summary>
    GuildBossData Spawn(int level, double hoursAgo, long damage)
    {
        GuildBossData boss = null!;
        client.Edit(player => boss = Spawn(player, level, hoursAgo, damage)!);
        return boss;
    }

    /// <summary>Null without a guild or a running hunt.</summary>
    static GuildBossData? Spawn(Player player, int level, double hoursAgo, long damage)
    {
        if (Guilds.Of(player) is not { } guild || Hunts.Of(player, guild) is not { Running: { } hunt } hunts)
            return null;
        // The boss is dated back by the given hours, which decides whether it is still there to be
        // fought.
        var boss = hunt.Spawn(player, player.Id, level, player.Now.AddHours(-hoursAgo), new(1));
        hunt.Accounts.Add(player.Id);
        // The damage is dealt by a mate and cut to the boss's health, so long.MaxValue means a
        // boss that has just been slain, and 1 means one that is nearly whole.
        hunt.Hit(player.Tuning, boss, "mate", Math.Min(damage, boss.Hp), boss.StartTime);
        // Without saving, the changes to the hunt would not reach later calls.
        hunts.Save();
        return boss;
    }

    [JunkExample(IsMove = true)]
    static SoloBossBattleCall SoloAttack(Player player) => new(1, "0");

    [JunkExample(IsMove = true)]
    static SoloBossAutoCall Auto(Player player)
    {
        // The automatic fight has to be unlocked; a player without this counter is refused.
        player.Counters[MivvoStats.SoloBossOneShotLevel] = 10;
        return new();
    }

    /// <summary>
    /// One point of damage leaves the boss alive to be attacked. Without a guild or a hunt there is
    /// no call to give, so the result is null.
    /// </summary>
    [JunkExample(IsMove = true)]
    static GuildBossBattleCall? Attack(Player player) => Spawn(player, 20, 0, 1) is { } boss ? new(boss.BossId, 1, "0") : null;

    [JunkExample]
    static CollectBossCall? Collect(Player player) => Spawn(player, 0, 0, long.MaxValue) is { } boss ? new(boss.BossId) : null;

    /// <summary>
    /// Found 8.1 hours ago and hardly wounded, the boss has got away and can be called back.
    /// </summary>
    [JunkExample]
    static RespawnBossCall? Respawn(Player player) => Spawn(player, 0, 8.1, 1) is { } boss ? new(boss.BossId) : null;

    [JunkExample]
    static MarketBuyCall Keys(Player player) => new(BossShops.Keys, Attempts: 1);

    [JunkExample]
    static SoloMilestoneCall Milestones(Player player)
    {
        // Puts the first milestone within reach, which a new player has not got to.
        player.Records.Get(SoloBossData.Key).SoloLevel = 12;
        return new(1);
    }

    [JunkExample]
    static GuildAchievementsCall Stages(Player player)
    {
        player.Counters[MivvoStats.Guild_Defeat] = 20;
        return new(new() { [nameof(MivvoStats.Guild_Defeat)] = 1 });
    }

    static MarketBuyCall Keys(int package, int count) => new(BossShops.Keys, package, Attempts: count);

    [Fact]
    public void What_is_forged_is_refused()
    {
        // The gems pay for the one purchase that follows. It uses up the day's offer, and what
        // remains is too little for the cases that are refused for want of gems.
        client.Edit(player => player.Grant(Currency.Gems, 130));
        client.Call(Keys(1, 1));
        var escaping = Spawn(0, 8.5, 1);
        (ICall Call, string Reason)[] cases =
        [
            (new SoloBossBattleCall(2), "one key or three"),
            (new SoloBossAutoCall(), "not unlocked"),
            (Keys(1, 1), "once a day"),
            (Keys(3, 2), "once a day"),
            (Keys(4, 1), "no such package"),
            (Keys(0, -1), "no such package"),
            (Keys(0, 1), "Gems"),
            (new MarketBuyCall(BossShops.Trade, Amount: 2), "GuildSoloKey"),
            (new MarketBuyCall(BossShops.Trade, Amount: int.MinValue), "no number"),
            (new RespawnBossCall(escaping.BossId), "Gems"),
            (new SoloMilestoneCall(1), "not reached"),
            (new BossMilestoneCall(1), "not reached"),
            (new GuildAchievementsCall(new() { ["Guild_MVP"] = 1 }), "not reached"),
            (new GuildAchievementsCall(new() { ["GemsSpent"] = 1 }), "no such"),
        ];
        // The reason is compared as well, so that a call cannot pass by being refused for
        // something else.
        Assert.All(cases, one => Assert.Contains(one.Reason, client.Refused(one.Call)));
        client.Clock.Advance(TimeSpan.FromDays(5));
        Assert.Contains("not running", client.Enter().Refused(new DailySoloKeysCall()));
    }

    [Fact]
    public void A_claim_that_is_sent_again_pays_nothing()
    {
        var boss = Spawn(0, 0, long.MaxValue);
        client.Edit(player =>
        {
            // Gives the player a part in the damage of the event, on which the season's reward
            // claimed below can rest.
            var hunts = Hunts.Of(player, Guilds.Require(player));
            hunts.Running!.Damage[player.Id] = 5;
            hunts.Save();
        });
        foreach (var call in (ICall[])[new FirstKeysCall(), new CollectBossCall(boss.BossId)])
            PaysOnce(call);
        // The order of the days matters: the daily keys are claimed on a later day of the event,
        // and the season's reward only when the event is over.
        client.Clock.Advance(TimeSpan.FromDays(1));
        client.Enter();
        PaysOnce(new DailyGuildKeysCall());
        client.Clock.Advance(TimeSpan.FromDays(5));
        client.Enter();
        PaysOnce(new CollectBossSeasonCall());
        Assert.True((int)client.Record(UserDataType.HallOfFame)["GuildBoss"]! > 200);

        void PaysOnce(ICall call)
        {
            // The second call is answered and not refused, but its answer has no claims in it.
            Assert.NotNull(client.Call(call)["CurrencyClaims"]);
            Assert.Null(client.Call(call)["CurrencyClaims"]);
        }
    }

    [Fact]
    public void A_member_who_was_put_out_of_the_guild_gets_their_letters_once()
    {
        client.Edit(player => player.Records.Get(SoloBossData.Key).SoloLevel = 3);
        // A slain boss stays unclaimed when the member is dismissed, so its reward can only come
        // by letter.
        Spawn(0, 0, long.MaxValue);
        client.Edit(player => Guilds.Dismiss(player, player.Id, Guilds.Require(player)));
        // Three visits, four days apart, give the letters three chances to be sent; each of them
        // may be there only once.
        for (var day = 0; day < 12; day += 4)
        {
            client.Clock.Advance(TimeSpan.FromDays(4));
            Own(client.Enter());
        }
        var letters = client.Record(UserDataType.MailData).AsArray().Select(mail => (string?)mail!["Message"]).ToList();
        Assert.All(["boss_mail_unclaimed_msg", "guild_milestones_unclaimed_msg"], key => Assert.Single(letters, key));
    }

    [Theory]
    [InlineData(4, true)]
    [InlineData(0, true)]
    [InlineData(0, false)]
    public void However_little_somebody_has_hunted_what_they_could_have_claimed_comes_by_mail(int soloLevel, bool hasFound)
    {
        client.Edit(player => player.Records.Get(SoloBossData.Key).SoloLevel = soloLevel);
        client.Clock.Advance(TimeSpan.FromDays(4));
        client.Enter();
        client.Edit(player => // the 50 points for a claimed leviathan would reach the last prize of the weekly quests
            player.Records.Get(QuestPeriod.Weekly.Key)[..7].ForEach(static quest => quest.IsCollected = true)
        );
        var boss = hasFound ? Spawn(0, 0, long.MaxValue).BossId : "";
        var kills = int.Parse((string)Own(client)["GuildBossKills"]!);
        // Counts the steps that the kills of the guild have reached, which is also the number of
        // the highest one. With steps at 5, 10 and 20 and 12 kills it would be 2.
        var milestones = GuildBossRules.Milestones(client.Tuning, isSolo: false).Count(step => step.Needs <= kills);
        using var twins = new Twins(client);
        // The result is not checked, because one of the cases has no boss and sends an empty id.
        twins.Claim(new CollectBossCall(boss));
        Assert.Equal(soloLevel > 0, twins.Claim(new SoloMilestoneCall(1)));
        Assert.True(twins.Claim(new BossMilestoneCall(milestones)));
        // Whoever claims and whoever waits for the mail must end up with the same.
        Assert.Empty(twins.Differences());
    }

    [Fact]
    public void The_rankings_stay_up_for_the_week_after()
    {
        const StatisticsType damage = StatisticsType.GuildBossDamageTotal;
        // The damage is entered while the event runs; the boards are read six days later.
        client.Edit(player => player.Statistics[damage] = 900_000);
        client.Clock.Advance(TimeSpan.FromDays(6));
        var guildmates = client.Enter().Call(new GuildBoardCall())[GuildKeys.NearPlayers]!.AsArray();
        var world = client.Call(new LeaderboardCall(Leaderboards.NameOf(damage)))["global"]!.AsArray();
        Assert.Equal((client.PlayerId, 900_000), (Id(guildmates[0]), (int)guildmates[0]!["StatValue"]!));
        Assert.Equal((client.PlayerId, 900_000), (Id(world[0]), (int)world[0]![damage.ToString()]!));
        // The last row must have a score too, or the first place would be won against nobody.
        Assert.True((int)world[^1]![damage.ToString()]! > 0, "Nobody else is ranked.");

        static string? Id(JsonNode? row) => (string?)row!["PlayFabId"];
    }

    [Fact]
    public void A_boss_of_more_than_32_bits_keeps_its_wounds_and_one_that_fell_costs_no_key()
    {
        // The giant has more health than an int can hold, even after the fight. The other one is
        // slain from the start.
        var (giant, slain) = (Spawn(150, 0, 1), Spawn(0, 0, long.MaxValue));
        client.Edit(player =>
        {
            player.Grant(Currency.GuildKey, 3);
            var hero = player.GrantHero(HeroName.Okami, 14);
            hero.Level = 300;
            // Team 0 consists of this one strong hero; the calls below name it as their team.
            player.Records.Object(UserDataType.Teams)["0"] = new JsonObject { ["0"] = hero.Id };
        });
        // A fallen boss is told as an error within the answer, not as a refused call.
        Assert.Equal(BossErrors.Defeated, (string?)client.Call(new GuildBossBattleCall(slain.BossId, 3, "0"))[BossAnswers.Error]);
        var answer = client.Call(new GuildBossBattleCall(giant.BossId, 3, "0"));
        var damage = answer[BossAnswers.GuildResult]!.Deserialize<BossResult>()!.Damage;
        var after = JsonSerializer
            .Deserialize<GuildBossData[]>((string)answer[GuildKeys.Guild]![BossAnswers.Active]!)!
            .Single(boss => boss.BossId == giant.BossId);
        // Three keys count the damage three times, so it must be divisible by 3.
        Assert.True(after.Hp > int.MaxValue && damage > 0 && damage % 3 == 0, $"{damage} of {after.Hp}");
        Assert.Equal(giant.Hp - damage, after.Hp);
        Assert.Equal(BossErrors.Resting, (string?)client.Call(new GuildBossBattleCall(giant.BossId, 3, "0"))[BossAnswers.Error]);
        // Two of the three calls ended in an error and must not have touched the keys, so the
        // balance shows the price of one fight.
        Assert.Equal(3, client.Balance(Currency.GuildKey));
    }

    [Fact]
    public void The_week_goes_the_same_way_however_often_somebody_looks()
    {
        using var other = InEvent();
        // Forty looks at steps of 135 minutes make 90 hours, and the other client covers the same
        // time in one step. Both clocks stand at the same moment when the guilds are compared.
        for (var i = 0; i < 40; i++)
        {
            client.Clock.Advance(TimeSpan.FromMinutes(135));
            Own(client.Enter());
        }
        other.Clock.Advance(TimeSpan.FromMinutes(40 * 135));
        var (often, once) = (Own(client), Own(other.Enter()));
        // Makes sure that enough has happened for the comparison to mean something.
        Assert.InRange(int.Parse((string)once["GuildBossKills"]!), 5, 60);
        Assert.All(
            [BossAnswers.Active, BossAnswers.Last, BossAnswers.Damage, "GuildPoints"],
            key => Assert.Equal((string?)once[key], (string?)often[key])
        );
    }

    [Theory, InlineData(0), InlineData(20), InlineData(90)]
    public void A_guild_with_the_player_in_it_scores_like_before_and_their_own_bosses_come_on_top(int place)
    {
        using var member = InEvent(place);
        member.Edit(player =>
        {
            var hunts = Hunts.Of(player, Guilds.Require(player));
            // The player is entered in the hunt, then finds a boss of level 150 and slays it
            // alone, so its points belong to nobody else.
            hunts.Running!.Accounts.Add(player.Id);
            var boss = hunts.Running.Spawn(player, player.Id, 150, player.Now, new(1));
            hunts.Running.Hit(player.Tuning, boss, player.Id, boss.Hp, player.Now);
            hunts.Save();
        });
        member.Clock.Advance(TimeSpan.FromDays(3));
        Own(member.Enter());
        member.Edit(player =>
        {
            const StatisticsType damage = StatisticsType.GuildBossDamageTotal;
            var guild = Guilds.Require(player);
            var (hunt, score) = (Hunts.Of(player, guild).Running!, GuildBoard.ScoreOf(player, guild, player.Week));
            // One figure is what the guild would score without the player, the other what is left
            // of the real score once the mates' points are taken off. Points of mates that are not
            // known count as 0.
            var (alone, own) = (
                GuildBoard.Curve(player, guild.Id, player.Week, player.Now).Points,
                score.Points - (hunt.PointsOfMates ?? 0)
            );
            Assert.InRange(own, 90, 180);
            // The mates may stray a little from the curve: if it gives 200, between 190 and 230
            // will do. The additional 10 leaves room for guilds with few points.
            Assert.InRange(score.Points - own, alone * 0.95, alone * 1.1 + 10);
            Assert.All(
                player.World.MembersOf(guild.Id).OfType<Resident>(),
                mate => Assert.Equal(hunt.Damage.GetValueOrDefault(mate.Id) / StatisticsRules.RounderOf(damage), mate[damage])
            );
        });
    }

    /// <summary>
    /// The 93 of the last case is odd, so luck has to double the amount before it is rounded down;
    /// the other way round would give an even number.
    /// </summary>
    [Theory]
    [InlineData(BossRole.Finder, 1, false, 40, 1)]
    [InlineData(BossRole.Finder, 2, false, 40, 1)]
    [InlineData(BossRole.Participant, 15, true, 320, 2)]
    [InlineData(BossRole.MVP, 11, true, 93, 3)]
    public void Role_rewards_round_down_stop_growing_and_double_with_luck(BossRole role, int tier, bool isLucky, int amount, int keys) =>
        Assert.Equal([amount, keys], GuildBossRules.RoleRewards(client.Tuning, role, tier, isLucky).Select(reward => reward.Amount));

    [Fact]
    public void A_boss_without_readable_health_is_no_boss()
    {
        // The unchanged data is read first, which shows that it is the unreadable health alone
        // that makes the second reading return null.
        var json = Spawn(0, 0, 1).ToJson();
        Assert.NotNull(GuildBossData.Read(json));
        json["hp"] = "many";
        Assert.Null(GuildBossData.Read(json));
    }
}
