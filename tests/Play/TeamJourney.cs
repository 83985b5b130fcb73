using System.Globalization;
using System.Text.Json.Nodes;
using Engine;
using Game;
using Game.Arena;
using Game.Battle;
using Game.HardMode;
using Game.Heroes;
using Game.Teams;
using Rules;
using static Rules.Enums;

namespace PlayTests;

public sealed class TeamJourney
{
    [Belongings(UserDataType.Teams, UserDataType.ArenaTeamData)]
    static IEnumerable<string> SavedTeams()
    {
        var teams = JsonNode.Parse(UserData.TeamData.GetAllTeamsFormatted())!.AsObject();
        // Until a login or a fight saves the team for the club's boss, it is the one that they would save.
        if (UserData.IsClubSmashOn && UserData.TeamData.CreateClubSmashBossTeam() is { Team.Count: > 0 } boss)
            teams[boss.TeamKey!] ??= new JsonObject(
                boss.Team.Select(static place => KeyValuePair.Create($"{place.Key}", (JsonNode?)place.Value!.InstanceID))
            );
        foreach (var (key, team) in teams.OrderBy(static team => team.Key, StringComparer.Ordinal))
            yield return team is JsonObject places
                ? $"Team {key}: {string.Join(", ", places.Select(static place => $"{place.Key} {place.Value}").Order(StringComparer.Ordinal))}"
                : $"Team {key}: {team}";
    }

    static void OpenTeam(Journey game)
    {
        game.Tap("battle", "campaign", "progress/battle", "fight");
        game.Play("wait 1");
    }

    static string Written(BattleTeam? team) =>
        string.Join(' ', team?.Team.OrderBy(static place => place.Key).Select(static place => $"{place.Key}:{place.Value?.Name}") ?? []);

    static string Stored(string key) => Written(UserData.TeamData.GetTeam(key));

    static string Deck => Written(TeamSnap.Instance!.Shown);

    static List<HeroWidget> Listed =>
        [.. UI_TeamPopup.Instance!.Node.Find("fighters")!.FindAll<HeroWidget>().Where(static card => card.data is not null)];

    static void Pick(Journey game, HeroWidget card)
    {
        UI_TeamPopup.Instance!.HeroClicked(card);
        game.Play("wait 1");
    }

    /// <summary>Far to the side: a list that scrolls would take the drag.</summary>
    [Fact]
    public void A_fighter_is_pulled_from_a_short_list_to_a_place()
    {
        using var game = new Journey();
        game.Play("roster 12");
        OpenTeam(game);
        var newcomer = Listed[0].data;
        game.Play("drag fighters/card#1 deck/card#6", "wait 1");
        Assert.Equal(newcomer, TeamSnap.Instance!.Team[5]);
    }

    [Fact]
    public void A_double_click_brings_one_of_two_fighters_that_look_the_same()
    {
        using var game = new Journey();
        game.Play("roster 12", "give Joe 60, Joe 60, Joe 60");
        OpenTeam(game);
        foreach (var card in TeamSnap.Instance!.Widgets)
            Pick(game, card);
        var place = Aim.At(Listed.First(static card => card.data!.Progress.Level == 60).Node);
        for (var i = 0; i < 2; i++)
        {
            game.Host.TapAt(place);
            game.Host.Run(0.2f);
        }
        Assert.Single(TeamSnap.Instance.Heroes);
    }

    [Fact]
    public void Fast_taps_on_one_place_of_the_list_fill_the_team()
    {
        using var game = new Journey();
        game.Play("roster 12");
        OpenTeam(game);
        foreach (var card in TeamSnap.Instance!.Widgets)
            Pick(game, card);
        var place = Aim.At(Listed[0].Node);
        for (var i = 0; i <= TeamSnap.deckmax; i++) // the second one may belong to a double click
        {
            game.Host.TapAt(place);
            game.Host.Run(0.1f);
        }
        Assert.Equal(TeamSnap.deckmax, TeamSnap.Instance.Heroes.Count());
    }

    [Fact]
    public void A_changed_team_is_there_after_a_restart_even_without_a_fight()
    {
        using var game = new Journey();
        game.Play("roster 12");
        OpenTeam(game);
        var before = Deck;
        Pick(game, TeamSnap.Instance!.Widgets[2]);
        Pick(game, Listed[^1]);
        var changed = Deck;
        Assert.NotEqual(before, changed);
        game.Restart();
        Assert.Equal(changed, Stored("0"));
        OpenTeam(game);
        Assert.Equal(changed, Deck);
    }

    [Fact]
    public void The_auto_key_exchanges_the_weaker_fighters_of_a_whole_team()
    {
        using var game = new Journey();
        game.Play("roster 12");
        OpenTeam(game);
        var best = Deck;
        Pick(game, TeamSnap.Instance!.Widgets[2]);
        Pick(game, Listed[^1]);
        Assert.NotEqual(best, Deck);
        game.Play("tap auto", "wait 1");
        Assert.Equal(best, Deck);
        game.Play("tap auto", "wait 1"); // refused: they are the strongest
        Assert.Equal(best, Deck);
    }

    /// <summary>The campaign fights with the same loadout, and there nobody is lifted.</summary>
    [Fact]
    public void The_auto_key_takes_nobody_without_levels_for_a_trifle()
    {
        using var game = new Journey();
        game.Play("give XpLevel 60, Progress_Campaign 30, Joe 60 5, Stone 60 5, Cooper 60 5, Gigi 60 5, Elena 60 5, Sasuke 60 5");
        FightMode.Create(BattleMode.Sewer).ChooseTeam();
        game.Play("wait 1", "leave", "give Guerra 1 5, Sasuke 1 6, Duke 1 7");
        FightMode.Create(BattleMode.Sewer).ChooseTeam();
        game.Play("wait 1", "tap auto", "wait 1");
        Assert.Single(TeamSnap.Instance!.Heroes, static hero => hero.Progress.Level == 1); // Duke is clearly stronger here
    }

    [Fact]
    public void The_auto_key_never_weakens_a_sound_team_in_any_mode()
    {
        using var game = new Journey();
        game.Play("roster 12", "give XpLevel 60, Progress_Campaign 30");
        var luck = new Random(3);
        foreach (var mode in Enum.GetValues<BattleMode>().Where(static mode => mode < BattleMode.DEBUG))
            for (var roster = 0; roster < 6; roster++)
            {
                var fight = FightMode.Create(mode);
                if (!fight.Rules.IsEditable)
                    continue;
                Inventory.Heroes.Clear();
                Inventory.Heroes.AddRange(Enumerable.Range(0, 150).Select(i => SomeHero(luck, i)));
                if (mode is BattleMode.HardMode or BattleMode.Spar)
                    fight.Faction = (ColorType)luck.Next(5);
                fight.ChooseTeam();
                game.Play("wait 0.5");
                for (var noise = 0.0; noise < 0.3; noise += 0.1)
                {
                    var deck = TeamSnap.Instance!;
                    deck.RefreshTeam(SomeTeam(luck, fight, noise), animate: false);
                    var before = ShownPower(game);
                    game.Play("tap auto");
                    if (mode == BattleMode.Fantasy)
                        game.Play("wait 0.5", "tap yes");
                    var after = ShownPower(game);
                    Assert.True(after >= before, $"{mode}, {fight.Faction}: {before} becomes {after}");
                    Assert.All(deck.Team, static place => Assert.Equal(place.Key, place.Value!.TeamIndex));
                }
            }
    }

    static int ShownPower(Journey game)
    {
        game.Play("wait 0.6"); // it is counted up
        return int.Parse(
            UI_TeamPopup.Instance!.Node.Find("power")!.Get<Label>()!.Text,
            NumberStyles.AllowThousands,
            CultureInfo.InvariantCulture
        );
    }

    static HeroData SomeHero(Random luck, int i)
    {
        var raw = luck.GetItems(HeroDB.GetAllHeroDataRaw().Where(static raw => !raw.IsEnemyType).ToArray(), 1)[0];
        var rank = luck.Next(PromotionRules.GetStartingRank(TuningDB.Table, raw), PromotionRules.GetMaxRank(TuningDB.Table, raw) + 1);
        return new(raw._index, luck.Next(1, HeroLevels.CapOfRank(TuningDB.Table, rank) + 1), rank, 0) { InstanceID = $"hero {i}" };
    }

    /// <summary>Nearly the strongest that the mode allows.</summary>
    static BattleTeam SomeTeam(Random luck, FightPlan fight, double noise)
    {
        int? lift = fight.Rules.LiftsHeroes ? Inventory.HeroAutoLevelUp : null;
        for (; ; noise += 0.02)
        {
            var team = fight
                .Pool.Where(hero => fight.Faction == ColorType.None || hero.IsFactionGucci(fight.Faction))
                .OrderByDescending(hero => hero.GetPower(lift) * Math.Pow(luck.NextDouble(), noise))
                .DistinctBy(static hero => hero.HeroIndex)
                .Take(6)
                .ToArray();
            if (fight.FindFault(team) is null)
                return new(team);
        }
    }

    [Fact]
    public void Practice_before_a_friendly_duel_leads_back_to_its_team_and_the_profile()
    {
        using var game = new Journey();
        game.Play("roster 12", "give XpLevel 50, Progress_Campaign 2", "friends 3", "open Friends", "wait 1", "tap friend", "until spar");
        game.Play("tap spar", "wait 1");
        Pick(game, TeamSnap.Instance!.Widgets[2]);
        Pick(game, Listed[^1]);
        var changed = Deck;
        game.Play("tap practice", "wait 1", "tap one dummy", "until skip", "tap skip", "until continue", "tap continue", "wait 1");
        Assert.Equal((changed, changed), (Deck, Stored("0")));
        game.Play("tap fight", "until skip", "tap skip", "until continue", "tap continue", "wait 1", "expect spar");
        game.Restart();
    }

    [Fact]
    public void Who_joins_a_small_company_also_fights_with_it()
    {
        using var game = new Journey();
        game.Play("give Smith 9, Sarah 9, Stone 9");
        OpenTeam(game);
        game.Tap("back");
        game.Play("open MainLobby", "give Kasumi 9");
        OpenTeam(game);
        Assert.Contains("Kasumi", Deck);
        var shown = Deck;
        game.Tap("fight");
        Assert.True(game.Host.RunUntil(static () => BattleManager.Instance is not null, 60));
        game.Restart();
        Assert.Equal(shown, Stored("0"));
    }

    static void PickSecondTeam(Journey game)
    {
        game.Tap("choice of the team/team");
        game.Play("wait 1", "key Escape", "wait 1"); // closes only the list
        game.Tap("choice of the team/team", "team 2");
        game.Play("wait 1");
        game.Tap("auto");
        Pick(game, TeamSnap.Instance!.Widgets[0]);
        Pick(game, Listed[^1]);
    }

    [Fact]
    public void Each_loadout_keeps_its_team_and_the_campaign_remembers_the_choice()
    {
        using var game = new Journey();
        game.Play("roster 12", "give XpLevel 45");
        game.Restart();
        OpenTeam(game);
        var first = Deck;
        PickSecondTeam(game);
        var second = Deck;
        Assert.NotEqual(first, second);
        game.Restart();
        Assert.Equal((first, second), (Stored("0"), Stored("1")));
        OpenTeam(game);
        Assert.Equal(second, Deck);
    }

    [Fact]
    public void Another_defence_counts_once_it_is_saved()
    {
        using var game = new Journey();
        game.Play("roster 12", "give XpLevel 45");
        game.Restart();
        OpenTeam(game);
        PickSecondTeam(game); // the campaign's choice is not the arena's
        game.Tap("back");
        game.Play("open MainLobby", "wait 1");
        foreach (var isSaved in (bool[])[false, true])
        {
            new ArenaDefense(static () => ScreenState.MainLobby).ChooseTeam();
            game.Play("wait 1");
            game.Tap("choice of the team/team", "team 2");
            game.Play("wait 3"); // changes of the teams are sent meanwhile
            game.Tap(isSaved ? "fight" : "back");
            game.Play("wait 1");
            Assert.Equal(
                (ScreenState.MainLobby, isSaved ? 1 : 0),
                (StateManager.ScreenState, UserData.TeamData.GetTeamFormation(BattleMode.ArenaDefense))
            );
        }
        game.Restart();
        Assert.Equal(1, UserData.TeamData.GetTeamFormation(BattleMode.ArenaDefense));
        Assert.True(Statistics.GetValue(StatisticsType.DefenseTeamPower) > 0, "Attackers would find nobody.");
    }

    [Fact]
    public void After_a_reset_on_the_fighters_page_the_deck_still_shows_the_level_that_counts()
    {
        using var game = new Journey();
        game.Play(
            "roster 12",
            "give XpLevel 45, Progress_Campaign 30, Gems 900",
            "open Sewer",
            "listen",
            "tap enter",
            "tap fight",
            "wait 1"
        );
        game.Play("tap auto", "wait 1");
        var best = TeamSnap.Instance!.Widgets.MaxBy(static card => card.data!.Progress.Level)!;
        best.OpenHeroDetails();
        game.Play("wait 1", "tap reset", "wait 0.5", "tap yes", "wait 1", "key Escape", "wait 1");
        var level = best.data!.GetAutoLevel(Inventory.HeroAutoLevelUp);
        Assert.True(level > 1);
        Assert.Equal((1, $"{level}"), (best.data!.Progress.Level, best.LevelLabel!.Text));
    }

    [Fact]
    public void In_hard_mode_each_faction_brings_its_own_team()
    {
        using var game = new Journey();
        game.Play("roster 40", "give XpLevel 45");
        game.Restart();
        FightPlan fight = new HardModeFight { Faction = ColorType.Red, Factions = [ColorType.Red, ColorType.Blue] };
        fight.ChooseTeam();
        game.Play("wait 1");
        Assert.All(Listed, static card => Assert.Equal(ColorType.Red, card.data!.Faction));
        game.Tap("filter Blue");
        game.Play("wait 1");
        Assert.All(Listed, static card => Assert.Equal(ColorType.Blue, card.data!.Faction));
        Assert.Equal("Blue", UI_TeamPopup.GetCurrentTeamKey());
        game.Tap("choice of the team/team", "team 3");
        Assert.Equal("Blue_2", UI_TeamPopup.GetCurrentTeamKey());
    }

    [Fact]
    public void Fighters_of_other_saved_teams_can_still_be_chosen()
    {
        using var game = new Journey();
        game.Play("roster 12");
        var all = Inventory.Heroes;
        UserData.TeamData.SaveTeam(new BattleTeam([.. all.DistinctBy(static hero => hero.HeroIndex).Take(6)]), "0", autosave: true);
        UserData.TeamData.SaveTeam(new BattleTeam([.. all.DistinctBy(static hero => hero.HeroIndex).Skip(6).Take(6)]), "1", autosave: true);
        game.Restart();
        OpenTeam(game);
        Assert.Equal(6, Listed.Count);
    }
}
