using System.Text.Json.Nodes;
using Engine;
using Game;
using Game.Battle;
using Game.Fantasy;
using Rules;
using static Rules.Enums;

namespace PlayTests;

public sealed class FantasyJourney
{
    static UserData.FantasyData Book => UserData.MyFantasyData;

    [Belongings(UserDataType.FantasyData)]
    static IEnumerable<string> Storybook() => [$"Storybook: {FantasyRecord.Key.Write(Book.Record).ToJsonString()}"];

    static void Fight(Journey game)
    {
        game.Play("wait 1", "tap fight", "until skip");
        game.Play("tap skip", "until continue", "tap continue", "wait 1");
    }

    [Fact]
    public void A_season_is_played_from_its_welcome_to_its_finale()
    {
        using var game = new Journey();
        game.Play("storybook 280", "give Gems 1000, FantasyHard 300", "event FantasyEvent", "listen", "tap claim");
        Assert.Equal(Book.Rules.DailyTicketAmount, Inventory.FantasyTickets);

        // The first battle is watched to its end: every chapter has its banner, and the storybook's own figures fight.
        game.Play("tap fight", "wait 1", "tap fight", "until skip");
        Assert.Equal(
            Book.Enemies[0].Prefix,
            BattleManager.GetHeroesInTeam(enemies: true).Single(static hero => hero.IsFantasyBoss).BattlePrefix
        );
        Assert.True(game.Host.RunUntil(static () => Stage.Root.Find("chapter") is not null, 60));
        Assert.True(game.Host.RunUntil(static () => BattleManager.BattleData!.CurrentRound > 2, 60));
        game.Play("tap skip", "until continue", "tap continue", "wait 1");
        Assert.True(Book.Level >= 10);
        while (Screens.Find<UI_FantasyPrompt>() is not null)
            game.Play("tap claim", "wait 0.5");
        game.Restart();

        game.Play("open Fantasy", "tap fight");
        Fight(game);
        while (Screens.Find<UI_FantasyPrompt>() is not null)
            game.Play("tap claim", "wait 0.5");
        game.Play("tap prize", "tap perks", "tap step", "wait 1", "tap select", "tap option 1", "key Escape", "wait 0.5");
        Assert.Equal((1, true), (Book.Record.MilestonesCollected, Book.Record.PerkSelections.Contains(1)));
        game.Play("tap tickets", "tap buy#2", "tap confirm", "wait 0.5");
        Assert.False(Book.IsTicketPurchaseAvailable);
        game.Play(
            "tap market",
            "tap buy",
            "tap buy#2",
            "tap confirm",
            "tap tab#2",
            "wait 0.5",
            "tap fighters/buy",
            "tap confirm",
            "wait 1",
            "leave"
        );
        Assert.Equal([100, 101], Book.Record.MarketPurchases);
        game.Restart();

        game.Play("open Fantasy", "tap bundles", "tap bundles/buy#2", "tap confirm", "tap pay", "wait 1", "vip");
        game.Play("until ball", "wait 1", "key Escape", "key Escape", "wait 0.5", "expect ball", "tap next");
        Assert.Equal(0, Book.Record.SpinBoxes());
        game.Restart();
        Assert.Contains(UserData.AvatarsData.LoadAll(), static avatar => avatar is { IsFantasyAvatar: true, IsUnlocked: true });

        game.Play(
            "day +21",
            "restart",
            "read 400 0 0",
            "day +2",
            "give Gems 0",
            "event hub",
            "expect FantasyEvent = Your event rewards are ready!",
            "leave",
            "open Fantasy",
            "tap results",
            "expect place = #1",
            "tap claim"
        );
        game.Play("tap tab#2", "expect place = #1", "tap claim");
        Assert.False(Book.IsResultsReady);
        game.Restart();
        Assert.Equal((4, 3), (Book.Record.WeekPositions.Count, Book.Record.WeekResults.Count));

        game.Play("open HallOfFame", "listen", "tap claim gift", "expect best rank = #1");
        Assert.Equal("hof_trophy_fantasy_pp", Stage.Root.Find("trophy Fantasy")!.Find("cup")!.Get<Sprite>()!.Name);
        Assert.Equal(FameRules.ChatBadgeOf(0), Statistics.GetValue(MivvoStats.ChatBadgeIndex));
        game.Restart();
    }

    [Fact]
    public void Without_fighters_for_a_legal_team_no_automatic_one_is_offered()
    {
        using var game = new Journey();
        game.Play("give Joe 10, XpLevel 60, Progress_Campaign 30", "week slots", "open Fantasy", "listen", "tap claim");
        game.Play("tap fight", "wait 1", "tap fight", "wait 0.5", "tap auto", "wait 0.5");
        Assert.Null(Prompt.Instance);
        Assert.Equal(ScreenState.Team, StateManager.ScreenState);
    }

    [Fact]
    public void Midnight_behind_another_screen_is_told_on_the_way_back()
    {
        using var game = new Journey();
        game.Play("storybook 120", "open Fantasy", "listen", "tap claim", "tap market", "tap buy");
        game.World.Clock.Advance(TimeSpan.FromHours(13));
        game.Play("wait 2", "key Escape", "wait 1");
        Assert.NotNull(Prompt.Instance);
        game.Play("tap yes", "wait 8");
        Assert.Equal([FantasyRules.SOFT_CURRENCY_INDEX], Book.Record.MarketPurchases);
    }

    /// <summary>Real fights of every villain, tier and enemy perk, against what the stage would show.</summary>
    [Fact]
    public void Battles_in_chapters_pass_the_audit()
    {
        using var game = new Journey();
        game.Play("storybook 280", "open Fantasy", "listen", "tap claim", "tap fight");
        Fight(game);
        var chapters = 0;
        for (var week = 0; week < 16; week++)
        {
            game.World.Backend.Edit(
                PlayFabLogin.PlayFabID!,
                player =>
                {
                    var rules = FantasyRules.OfWeek(player.Tuning, Book.Rules.Week + week);
                    var cast = player.Content.Heroes.Where(static hero => !hero.IsEnemyType).ToArray();
                    for (var level = 0; level < 60; level += 5)
                    {
                        player.Random.Shuffle(cast);
                        var team = new FantasyBattleRolls(rules).PickFantasyAutoTeam(cast, static hero => hero, static _ => 0);
                        var ids = team.Select(hero => player.GrantHero(hero._name, 14)).ToList();
                        ids.ForEach(static hero => hero.Level = 280);
                        Backend.SavedTeams.Save(
                            player,
                            new JsonObject
                            {
                                ["Fantasy"] = new JsonObject(
                                    ids.Select(static (hero, slot) => KeyValuePair.Create($"{slot}", (JsonNode?)hero.Id))
                                ),
                            }.ToJsonString()
                        );
                        player.Records.Hidden("Fantasy")["day"] = rules.Day;
                        player.Records.Get(FantasyRecord.Key).Level = level;
                        player.Grant(Currency.FantasyTickets, 1);
                        var log = JsonNode.Parse(
                            MivvoZip.Decompress((string)new Backend.FantasyFight(player, new(14)).Run()["BattleResults"]!)
                        )!;
                        Assert.Empty(BattleAudit.Check(log, BattleMode.Fantasy));
                        chapters += player.Records.Get(FantasyRecord.Key).Level - level;
                        ids.ForEach(player.Heroes.Remove);
                    }
                }
            );
        }
        Assert.True(chapters > 500, $"{chapters} chapters");
    }
}
