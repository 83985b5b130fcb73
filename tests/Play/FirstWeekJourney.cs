using Engine;
using Game;
using Game.Lobby;
using Game.Progression;
using Rules;
using Script;
using static Rules.Enums;

namespace PlayTests;

/// <summary>
/// Seven days with the tutorial and the sales on. The fights are skipped: each morning the player is as far as a regular player would
/// be, with a new level waiting, and follows every badge.
/// </summary>
public sealed class FirstWeekJourney
{
    static readonly (int Account, int Campaign, int Fighters)[] days =
    [
        (9, 60, 20),
        (14, 130, 25),
        (19, 200, 35),
        (21, 240, 45),
        (23, 280, 50),
        (25, 300, 55),
        (26, 310, 60),
    ];

    /// <param name="begins">Days after a Wednesday. Between them these weeks meet all four weekly events, and the turn of the week.</param>
    [Theory, InlineData(0), InlineData(10), InlineData(19)]
    public void Windows_never_pile_up_and_every_badge_can_be_cleared(int begins)
    {
        using var game = new Journey(start: false);
        game.World.Clock.Advance(TimeSpan.FromDays(begins));
        game.Start();
        game.Play("give Joe 1, Ash 1, Smith 1", "stalls 2 1 1 0");
        (game.World.IsGuided, game.World.OpensSales) = (true, true);
        List<string> faults = [];
        foreach (var (index, day) in days.Index())
        {
            if (index == 2)
                game.Play("guild member");
            game.World.Backend.Edit(PlayFabLogin.PlayFabID!, player => Advance(player, day));
            game.World.Close();
            game.World.Clock.Advance(TimeSpan.FromDays(Math.Min(index, 1)));
            game.Start();
            var hunt = new BadgeHunt();
            Player.Play(game.Host, hunt.Run());
            game.Settle();
            TestContext.Current.TestOutputHelper?.WriteLine($"Day {index + 1}, {Time.RealNow:0} s: {string.Join(", ", hunt.Trail)}");
            if (hunt.LongestRow.Count > 2)
                faults.Add($"Day {index + 1}: these open in a row: {string.Join(", ", hunt.LongestRow)}.");
            faults.AddRange(WeekCommands.Lit.Where(IsRed).Select(spot => $"Day {index + 1}: the badge of {spot} stays lit."));
            faults.AddRange(hunt.LitInside.Select(badge => $"Day {index + 1}: {badge} stays lit."));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        game.Restart();
    }

    [Fact]
    public void No_level_opens_two_features()
    {
        using var game = new Journey();
        Assert.Distinct([.. XpUnlockRules.XP_LOCKS.Select(XpUnlocksManager.GetUnlocksAtLevel), new TechnoRules(TuningDB.Table).XP_LOCK]);
    }

    /// <summary>The green arrow of the fighters is advice, and stays while there is gold for a level.</summary>
    static bool IsRed(LobbySpot spot) => !LobbyDoor.All.Any(door => door.Spot == spot && door.BadgePicture is not null);

    static void Advance(Backend.Player player, (int Account, int Campaign, int Fighters) day)
    {
        player.Statistics[StatisticsType.XpLevel] = day.Account - 1;
        player.Grant(Currency.XP, Math.Max(0, player.Tuning.GetXpRequired(day.Account - 1) - (int)player.Wallet[Currency.XP]));
        player.Statistics[StatisticsType.Progress_Campaign] = day.Campaign;
        player.Counters[MivvoStats.Count_Recruit] += 30;
        foreach (var hero in player.Heroes.Take(3))
            hero.Level = Math.Min(day.Fighters, HeroLevels.GetLevelCap(player.Tuning, hero.Standing));
    }
}
