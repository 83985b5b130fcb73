using Game;
using Game.Fame;
using Game.Lobby;
using Rules;
using static Rules.Enums;

namespace PlayTests;

public sealed class FameJourney
{
    static UserData.HallOfFame Hall => UserData.MyHallOfFame;

    [Belongings(UserDataType.HallOfFame)]
    static IEnumerable<string> HallOfFame() =>
        [
            .. FameRules.All.Select(static ranked => $"Best position in {ranked.Event}: {Hall.GetPosition(ranked.Event)}"),
            .. FameRules.Achievements.Select(static type => $"Claims of {type}: {Hall.GetCollection(type)}"),
        ];

    [Fact]
    public void Trophies_pay_once_and_a_record_holder_can_be_visited()
    {
        using var game = new Journey();
        game.Play("give XpLevel 30", "fame Slots 0, Arena 120");
        var (door, gems) = (LobbyDoor.At(LobbySpot.HallOfFame), Inventory.GetCurrency(Currency.Gems));
        Assert.True(door.WantsPlayer);

        game.Play("open HallOfFame", "listen", "wait 1", "key Escape", "wait 1");
        Assert.Equal(gems + FameRules.WelcomeGift(TuningDB.Table)[0].Amount, Inventory.GetCurrency(Currency.Gems));
        Assert.Equal([HofEvents.Slots], AllTimeRecordsData.HeldBy(UserProfile.PlayFabID));
        game.Play("tap trophy Arena", "wait 0.5");
        Assert.Contains("Next: Top 50 / Best: #121", UI_InfoScreen.GetItemDescription("hof_Arena"));
        game.Restart();

        game.Play("open HallOfFame", "tap tab#3", "wait 1");
        for (var claim = 0; claim < 9; claim++)
            game.Play("tap claim", "wait 0.2");
        Assert.Equal((9, false), (Hall.TotalCollections, door.WantsPlayer));
        game.Restart();

        game.Play("open HallOfFame", "tap records", "until rank", "tap rank", "until trophy room", "tap trophy room");
        Assert.Equal(
            (true, 0),
            (UI_HallOfFamePopup.SelectedHoF.IsProfile, UI_HallOfFamePopup.SelectedHoF.GetPosition(HofEvents.Battleship))
        );
        game.Play("leave");
        game.Restart();
    }

    [Fact]
    public void A_visit_to_a_record_holder_leads_back_through_the_hall()
    {
        using var game = new Journey();
        game.Play(
            "roster 12",
            "give XpLevel 30, Progress_Campaign 30",
            "open HallOfFame",
            "listen",
            "tap claim gift",
            "tap records",
            "until rank",
            "tap rank"
        );
        game.Play("until trophy room", "tap trophy room", "wait 1", "key Escape", "until trophy room", "expect no spar");
        game.Play("key Escape", "wait 0.5", "key Escape", "wait 0.5");
        Assert.Equal(ScreenState.HallOfFame, StateManager.ScreenState);
        game.Play("tap tab#2", "key Escape", "wait 0.5");
        Assert.True(AndroidBackButton.IsAloneInLobby);
        game.Restart();
    }
}
