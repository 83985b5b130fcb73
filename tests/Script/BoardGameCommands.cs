using System.Collections;
using Backend;
using Game.Battleship;
using Game.CarSmash;
using Rules;

namespace Script;

static class BoardGameCommands
{
    /// <summary>Plays battleship without the screen: hits the first ships until they are sunk, and misses three times.</summary>
    [Command("sink SHIPS")]
    static void Sink(string ships)
    {
        var layout = BattleshipGame.AntiCheat;
        var water = Enumerable
            .Range(0, BattleshipRules.Tiles)
            .Except(layout.SelectMany(static ship => ship))
            .Where(static tile => tile % 11 == 5);
        foreach (var tile in water.Take(3).Concat(layout.Take(int.Parse(ships)).SelectMany(static ship => ship)))
            BattleshipGame.Instance.Shoot(tile);
    }

    /// <summary>Taps a square that holds a ship; they are counted through all ships in their order.</summary>
    [Command("aim INDEX")]
    static IEnumerator AimAt(string index) =>
        BasicCommands.Tap($"square {BattleshipGame.AntiCheat.SelectMany(static ship => ship).ElementAt(int.Parse(index))}");

    /// <summary>Plays car smash without the screen, until the car has this much damage.</summary>
    [Command("dent PERCENT")]
    static void Dent(string percent)
    {
        while (CarSmashGame.Instance.SmashData.Progress < int.Parse(percent) && CarSmashGame.Instance.Hit() is not null) { }
    }

    /// <summary>Puts a new car of this perk into the yard, with a new login. On request every hit is critical.</summary>
    [Command("car PERK [crit]")]
    static IEnumerator Car(string rest)
    {
        var words = rest.Split(' ');
        SocialCommands.Edit(player =>
        {
            var car = player.RunningEvent(Enums.EventType.CarSmash).Extra<CarSmashData>();
            (car.PerkIndex, car.Hp, car.RollCount, car.CollectedGifts) = (
                Enum.Parse<CarSmashData.PerkTypes>(words[0]),
                CarSmashData.FullHp,
                0,
                []
            );
            if (words.Length > 1)
                car.CritRolls = [.. Enumerable.Range(0, 100)];
        });
        return GameCommands.Give("Gems 0");
    }
}
