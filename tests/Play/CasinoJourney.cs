using Engine;
using Game;
using Game.Casino;
using Game.Slots;
using Game.Tavern;
using Rules;
using Script;
using static Rules.Enums;

namespace PlayTests;

public sealed class CasinoJourney
{
    [Belongings(UserDataType.TavernData_v2)]
    static IEnumerable<string> TavernBoard() =>
        [$"Tavern: {string.Join(' ', UserData.Tavern.TavernDatas)}, claimed {string.Join(' ', UserData.Tavern.Collections)}"];

    [Fact]
    public void Capsules_are_granted_before_they_are_opened()
    {
        using var game = new Journey();
        game.Play("give Joe 5, XpLevel 8, PokerChips 70");
        Assert.True(CapsuleMachine.IsNotifiable);
        game.Play("open Casino", "wait 1", "tap use", "key Escape", "wait 3");
        game.Play("key Escape", "wait 0.2", "key Escape", "wait 1", "expect continue");
        while (Screens.Find<UI_CapsuleResults>() is not null)
            game.Play("tap continue", "wait 1");
        Assert.Equal((60, false), (Inventory.PokerChips, CapsuleMachine.IsNotifiable));
        game.Play("expect use/badge", "tap tab#3", "tap use", "wait 3", "tap capsule", "wait 1"); // until no full pull is left
        while (Screens.Find<UI_CapsuleResults>() is not null)
            game.Play("tap continue", "wait 1");
        game.Play("expect no use/badge");
        game.Restart();
        game.Play("open Casino", "wait 1", "tap tab#1", "tap use", "wait 0.2");
        game.Restart();
        Assert.Equal((9, 61), (Inventory.PokerChips, Statistics.PokerCount));

        game.Play("open Casino", "wait 1");
        MivvoRolls.ClearRolls(MivvoRolls.CasinoSpin);
        game.Play("tap use", "wait 1");
        Assert.Equal(9, Inventory.PokerChips);
    }

    [Fact]
    public void The_tavern_rerolls_the_same_slots_on_both_sides()
    {
        using var game = new Journey();
        game.Play("give Joe 5, XpLevel 50, TavernRolls 40, Unlocks 65535", "rolls Tavern 0 405 7 210 1 2 3");
        game.Play("open Tavern", "wait 1", "tap tab#2", "wait 1");
        TapOn("reveal", 15);
        Assert.Equal(40, Inventory.TavernRolls); // the reroll key takes that place
        game.Play("wait 1", "tap tv#2");
        var (price, tapes) = (UserData.Tavern.Rerolled.Count, Inventory.TavernRolls);
        game.Play("tap reroll", "wait 0.3", "key Escape");
        Assert.NotNull(Screens.Find<UI_TavernPopup>());
        game.Restart();
        Assert.Equal((tapes - price, 6), (Inventory.TavernRolls, UserData.Tavern.Waiting));

        // A slot that a level-up has opened is seen before the next reroll takes it.
        game.Play("give XpLevel 80");
        UserData.Tavern.SaveNewUnlock(80);
        game.Play("open Tavern", "wait 1", "tap tab#2", "wait 1", "expect no reroll", "tap reveal", "wait 3");
        (price, tapes) = (UserData.Tavern.Rerolled.Count, Inventory.TavernRolls);
        TapOn("reroll", 20);
        Assert.Equal(tapes - price, Inventory.TavernRolls);
        game.Tap("tv#1", "tv#3", "tv#4", "tv#5", "tv#6", "tv#7", "tv#8");
        Assert.Equal(0, UserData.Tavern.Waiting);
        game.Restart();
        game.Play("day +1", "give Gems 0");
        Assert.Equal((8, false), (UserData.Tavern.Waiting, UserData.Tavern.IsTavernRevealed));

        // A lone claim reaches the backend without leaving the screen, and a short roll cache costs no tapes.
        game.Play("open Tavern", "wait 1", "tap tab#2", "wait 1", "tap reveal", "wait 3", "tap tv#1", "wait 2.5");
        Assert.False(Batch.IsAnyHeld);
        game.Play("wait 0.5");
        MivvoRolls.ClearRolls(MivvoRolls.Tavern);
        tapes = Inventory.TavernRolls;
        game.Play("tap reroll", "wait 0.5");
        Assert.Equal(tapes, Inventory.TavernRolls);

        void TapOn(string button, int taps)
        {
            for (var place = Aim.At(Widgets.Find(button)); taps > 0; taps--)
            {
                game.Host.TapAt(place);
                game.Host.Run(0.3f);
            }
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Midnight_in_the_tavern_pays_the_other_prizes_and_offers_the_new_day(int claimed)
    {
        using var game = new Journey();
        game.Play(
            "give Joe 5, XpLevel 50, Progress_Campaign 9, Unlocks 65535",
            "open Tavern",
            "wait 1",
            "tap tab#2",
            "wait 1",
            "tap reveal",
            "wait 3"
        );
        var currency = (Currency)UserData.Tavern.PrizeOf(0).Kind!;
        game.World.Clock.Advance(GameCalendar.StartOfDay(UserData.CurrentDayIndex + 1).AddSeconds(-1) - CloudStats.MivvoNow);
        if (claimed > 0)
            game.Tap("tv#1");
        var left = Enumerable
            .Range(claimed, 7 - claimed)
            .Select(UserData.Tavern.PrizeOf)
            .Where(prize => prize.Kind is Currency kind && kind == currency);
        var due = Inventory.GetCurrency(currency) + left.Sum(static prize => prize.Amount);
        game.World.Clock.Advance(TimeSpan.FromSeconds(5));
        game.Play("wait 1", "tap tv#2", "wait 0.5", "tap yes", "wait 1");
        game.ToLobby();
        Assert.Equal((due, 7), (Inventory.GetCurrency(currency), UserData.Tavern.Waiting));
        game.Play("open Tavern", "wait 1", "drag day#4 day", "wait 1", "day +1", "tap reveal", "wait 0.5");
        Assert.False(UserData.Tavern.IsTavernRevealed); // nobody is shown prizes that are gone
    }

    [Fact]
    public void Six_full_screens_complete_the_slots_board()
    {
        using var game = new Journey();
        game.Play("give Joe 5, XpLevel 20", "week slots", "rolls SlotsSpins 0 111111111 222222222 333333333 444444444 555555555");
        game.Play("event Slots", "tap collect", "wait 1");
        var (tickets, gems, prize) = (Inventory.GetCurrency(Currency.SlotsTickets), Inventory.Gems, SlotsRules.GemsOf(TuningDB.Table, 9));
        for (var i = 0; i < 6; i++)
        {
            game.Play("tap spin", "wait 1", $"expect Gems = {Kit.Amount(gems + i * prize)}"); // the reels still turn
            game.Play(
                "wait 4.5",
                "tap continue",
                "wait 1.5",
                $"expect Gems = {Kit.Amount(gems + (i + 1) * prize)}",
                "tap continue",
                "wait 0.5"
            );
        }
        Assert.Equal(gems + 6 * prize, Inventory.Gems);

        game.Play(
            "tap spin",
            "wait 1",
            "tap claim",
            "wait 1",
            "tap collect",
            "wait 1",
            "tap collect reveal",
            "wait 0.5",
            "tap track/prize",
            "wait 0.5"
        );
        Assert.Equal(
            (0, 1, 1),
            (UserData.MySlotsData.FactionSetsCompleted(), UserData.MySlotsData.Milestones, Inventory.GetCurrency(Currency.HeroCard))
        );
        game.Play("tap spin", "wait 1");
        game.Restart();
        var daily = EventRules.GetEventFreeDailyReward(TuningDB.Table, UserData.LoginWeek, isFirstDay: false).Amount;
        Assert.Equal(tickets - 7 + daily, Inventory.GetCurrency(Currency.SlotsTickets));

        game.Play("event Slots", "expect no collect");
        MivvoRolls.ClearRolls(MivvoRolls.SlotsSpins);
        game.Play("tap spin", "wait 1");
        Assert.Equal(7, UserData.MySlotsData.SpinIndex);
    }
}
