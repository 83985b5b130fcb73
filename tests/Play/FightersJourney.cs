using Game;
using static Rules.Enums;

namespace PlayTests;

public sealed class FightersJourney
{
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
}
