using Engine;
using Game;
using Game.Heroes;
using Game.Lobby;
using static Rules.Enums;

namespace PlayTests;

public sealed class FightersJourney
{
    [Belongings]
    static IEnumerable<string> OwnedFighters() =>
        Inventory
            .Heroes.OrderBy(static hero => hero.InstanceID)
            .Select(static hero =>
                $"{hero.Name} {hero.InstanceID}: level {hero.Progress.Level}, rank {hero.Progress.RankIndex}, ascension {hero.Progress.Ascension}"
            )
            .Prepend($"Fighters: {Inventory.HeroCount}");

    [Fact]
    public void A_player_finds_a_fighter_trains_it_and_has_it_after_a_restart()
    {
        using var game = new Journey();
        game.Play("roster 70", "tap fighters", "until load all", "wait 1", "tap Blue");
        var list = UI_HeroesPopup.Instance!.HeroesPage;
        var blue = UI_HeroesPage.GetHeroOrder().FindAll(hero => hero.Faction == ColorType.Blue);
        Assert.Equal(blue, list.Cards.Where(card => card.Node.Active).Select(card => card.data));
        game.Tap("Blue");
        Assert.Equal(60, list.Cards.Count(card => card.Node.Active));

        // From card to card by a swipe.
        game.Play("tap cards/card#1", "wait 1");
        var first = UI_HeroDetailsPopup._heroData!;
        game.Play("drag podium faction", "wait 0.5");
        var second = UI_HeroDetailsPopup._heroData!;
        Assert.Equal(UI_HeroesPage.GetHeroOrder()[..2], [first, second]);

        var (level, gold, cost) = (second.Progress.Level, Inventory.Gold, second.LevelUpCostGold);
        game.Play("tap level up");
        Assert.Equal((level + 1, gold - cost), (second.Progress.Level, Inventory.Gold));
        game.Tap("back");
        Assert.Equal(ScreenState.Heroes, StateManager.ScreenState);
        game.Restart();
        Assert.Equal(level + 1, Inventory.GetHeroFromInstanceID(second.InstanceID)!.Progress.Level);
    }

    [Fact]
    public void The_arrows_lead_on_to_the_next_fighter_after_a_level_that_changes_the_order()
    {
        using var game = new Journey();
        game.Play("give Joe 5, Jade 5, Ruby 5", "wealth 1000000", "open Heroes", "wait 1", "tap cards/card#2", "wait 1");
        var third = UI_HeroesPage.GetHeroOrder()[2];
        game.Play("tap level up", "wait 0.5", "tap next", "wait 0.5");
        Assert.Equal(third, UI_HeroDetailsPopup._heroData);
    }

    [Theory]
    [InlineData("tap level up")]
    [InlineData("tap hard boosts/hard boost; wait 1; tap HardBoostScreen/roll; tap confirm; tap continue")]
    public void What_a_fighter_has_gained_does_not_float_over_the_next_one(string gain)
    {
        using var game = new Journey();
        game.Play(
            "roster 12",
            "give Progress_Campaign 700, XpLevel 60, Gold 9000000, Mutagens 3000, HardModeUnlockDay 1",
            "boosted 1 1 1 1"
        );
        game.Play(["rolls MutagenRolls 12302", "open Heroes", "tap cards/card", "wait 1", .. gain.Split("; "), "wait 0.3"]);
        Assert.NotEmpty(Gains());
        game.Play("tap next", "wait 0.1");
        Assert.Empty(Gains());

        static IEnumerable<string> Gains() =>
            from label in Screens.Top!.FindAll<Label>()
            where label.Text.StartsWith('+') && label.EffectiveAlpha > 0
            select label.Text;
    }

    [Theory]
    [InlineData("tap White")]
    [InlineData("tap promotion", "wait 1", "key Escape")]
    public void After_a_long_way_down_the_list_shows_its_first_cards_again(params string[] way)
    {
        using var game = new Journey();
        game.Play("roster 97", "open Heroes", "wait 1", "scroll fighters 90", "wait 1");
        game.Play([.. way, "wait 1.5"]);
        var first = UI_HeroesPopup.Instance!.HeroesPage.Cards.Where(static card => card.Node.Active).Take(6);
        Assert.All(first, static card => Assert.Equal(1, card.PerformanceFader!.Alpha));
    }

    [Fact]
    public void The_lobby_tells_a_beginner_to_train_until_their_quest_is_done()
    {
        using var game = new Journey();
        game.Play("give Joe 19", "wealth 1000000");
        Assert.True(LobbyDoor.At(LobbySpot.Fighters).WantsPlayer);
        game.Play("tap fighters", "wait 1", "tap cards/card", "wait 1", "tap level up");
        Assert.Equal(20, Inventory.HighestHeroLevel);
        Assert.False(LobbyDoor.At(LobbySpot.Fighters).WantsPlayer);
    }

    [Fact]
    public void A_fighter_bought_on_the_way_stands_in_the_list_at_once()
    {
        using var game = new Journey();
        game.Play("give Joe 10", "tap fighters", "wait 1", "tap cards/card", "wait 1");
        game.Play("shop Gems", "wait 0.5", "tap offer#1", "wait 0.5", "tap confirm", "wait 0.5", "tap pay", "wait 1");
        game.Play("tap bonus", "wait 0.5", "tap claim");
        while (!UI_HeroesPopup.Instance!.IsOnTop)
            game.Play("wait 1", "key Escape");
        Assert.Equal(2, Inventory.HeroCount);
        Assert.Equal(UI_HeroesPage.GetHeroOrder(), UI_HeroesPopup.Instance.HeroesPage.Cards.Select(static card => card.data));
        game.Restart();
    }

    [Fact]
    public void The_marks_beside_a_fighter_lead_to_what_its_skills_do()
    {
        using var game = new Journey();
        game.Play("give Zykan 280 14", "tap fighters", "wait 1", "tap cards/card", "wait 1", "tap skill mark#3", "wait 1");
        var details = UI_HeroDetailsPopup.Instance!.Node;
        Assert.Same(details.Find("skills")!.FindAll<UI_SkillWidget>().ElementAt(2), UI_SkillWidget.SelectedWidget);
        game.Play("expect level before", "tap level before", "wait 1", "tap back", "wait 1", "expect no skill mark");
    }

    [Fact]
    public void Training_to_the_limit_and_starting_anew_cost_the_same_on_both_sides()
    {
        using var game = new Journey();
        game.Play("give Joe 1 4, XpLevel 45, Gold 2000000, Ooze 10000, Gems 500", "tap fighters", "wait 1", "tap cards/card", "wait 1");
        var joe = UI_HeroDetailsPopup._heroData!;
        game.Play("tap all levels", "tap \"OK\"", "wait 1");
        Assert.Equal(100, joe.Progress.Level);
        Assert.Equal((1, 1_000_000 - joe.GetRefund()[Currency.Gold]), (joe.GetRefund()[Currency.GoldMillions], Inventory.Gold));
        game.Restart();

        game.Play(
            "tap fighters",
            "wait 1",
            "tap more beds",
            "tap \"OK\"",
            "wait 1",
            "tap cards/card",
            "wait 1",
            "tap reset",
            "tap \"OK\"",
            "wait 1"
        );
        Assert.Equal((1, 2_000_000L, 10_000), (UI_HeroDetailsPopup._heroData!.Progress.Level, Inventory.Gold, Inventory.Ooze));
        game.Restart();
    }

    [Fact]
    public void A_fighter_that_has_no_id_yet_is_not_trained_to_the_limit()
    {
        using var game = new Journey();
        game.Play("give Joe 1 4, XpLevel 45, Gold 2000000, Ooze 10000", "tap fighters", "wait 1", "tap cards/card", "wait 1");
        var joe = UI_HeroDetailsPopup._heroData!;
        var id = joe.InstanceID;
        joe.InstanceID = null; // as between a summon and its answer
        game.Play("tap all levels", "wait 1");
        Assert.Null(Prompt.Instance);
        joe.InstanceID = id;
        game.Play("tap all levels", "tap \"OK\"", "wait 1");
        Assert.Equal(100, joe.Progress.Level);
        game.Restart();
    }

    [Fact]
    public void A_long_press_trains_on_and_on_but_leaves_the_upgrade_to_a_tap()
    {
        using var game = new Journey();
        game.Play("give Joe 12 4, Gold 900000, Ooze 3000", "tap fighters", "wait 1", "tap cards/card", "wait 1");
        var joe = UI_HeroDetailsPopup._heroData!;
        Pointer.Report(Aim.At(UI_HeroDetailsPopup.Instance!.Node.Find("level up")!), true);
        game.Host.Run(4);
        Pointer.Report(Pointer.Position, false);
        game.Host.Run(0.2f);
        Assert.Equal(19, joe.Progress.Level);
        game.Tap("level up");
        Assert.Equal(20, joe.Progress.Level);
        game.Restart();
    }
}
