/*
 * Plays a Club Smash from the first claim to the finale, and in a second test the purchases and
 * the change to the next event. The command lists enter, back and seeItThrough are shared: enter
 * opens the event, seeItThrough takes a running fight to its results and back to the raid button.
 * Raid checks one whole raid against the boards, the log and the profile, and NextDay moves on by
 * a day and opens the event again. The steps build on each other, so their order matters.
 */
using Game;
using Game.Battle;
using Game.ClubSmash;
using Game.Profiles;
using Rules;
using static Rules.Enums;

namespace PlayTests;

/// <summary>All five days of a Club Smash and its finale.</summary>
public sealed class SmashJourney
{
    static readonly string[] enter = ["open Guild", "tap tab#3", "tap ClubSmashEvent", "wait 0.6"],
        back = ["wait 0.4", "key Escape", "wait 0.4"],
        seeItThrough = ["until skip", "tap skip", "until continue", "tap continue", "until raid", "wait 0.5"];

    /// <summary>
    /// Gives one line with the local state as JSON while an event runs, and nothing otherwise.
    /// </summary>
    [Belongings]
    static IEnumerable<string> Record() =>
        Smash.IsRunning ? [$"Club Smash: {ClubSmashLocal.Key.Write(Smash.MyClubSmashLocal).ToJsonString()}"] : [];

    /// <summary>
    /// Needs the event open on the page of the raids, with a next raid and a ticket.
    /// </summary>
    static void Raid(Journey game)
    {
        // Read before the raid, which uses up the ticket and the opponent. Without an entry on the
        // board the points count as 0.
        var (shown, points, tickets) = (
            Smash.NextRaid!.Value,
            Smash.Boards.SmashPoints.GetValueOrDefault(Smash.Me),
            Inventory.SmashTickets
        );
        game.Play("tap raid", $"expect location name = {shown.LocationRoll}", "tap go", "wait 0.5", "tap fight", "wait 3", "until skip");
        var fight = (SmashFight)BattleManager.Fight;
        Assert.Equal($"BATTLE_CLUBSMASH_{shown.LocationRoll}".ToUpperInvariant(), fight.Scene.ToString());
        // The heroes on the enemy side must all belong to the faction that was announced.
        Assert.All(
            BattleManager.GetHeroesInTeam(enemies: true),
            enemy => Assert.Equal(shown.EnemyFactionRoll, SmashRules.TeamOf(HeroDB.GetRawData(enemy.BattleStats.HeroName)!._type))
        );
        game.Play(seeItThrough);
        // The log also holds the raids of others, so the last one of this player is taken.
        var logged = Smash.Payload.RivalAttackLogs.Last(raid => raid.Raider == Smash.Me);
        Assert.Equal((shown.LocationRoll, fight.Defender!.PlayFabId, fight.Points), (logged.Location, logged.Opponent.Id, logged.Points));
        Assert.Equal((points + fight.Points, tickets - 1), (Smash.MySmashPoints, Inventory.SmashTickets));
        Assert.Equal(Smash.MySmashPoints, new FriendProfile()[StatisticsType.ClubSmashPoints]);
    }

    /// <summary>
    /// Leaves the event open on the new day, so the caller can tap at once.
    /// </summary>
    static void NextDay(Journey game)
    {
        game.Restart();
        game.Play("day +1", "give Gems 0");
        game.Play(enter);
    }

    [Fact]
    public void A_member_raids_hits_the_boss_claims_each_day_and_the_season()
    {
        using var game = new Journey();
        game.Play("smash", "give Gems 500");
        game.Play(enter);
        game.Play("tap claim", "wait 0.5");
        // Days count from 0, so this is the first day's share.
        Assert.Equal(Smash.Rules.DailyTickets(0), Inventory.SmashTickets);

        // The rerolled raid is still the next one after a restart.
        game.Play("tap raid", "tap reroll", "tap yes", "wait 1.6");
        var spun = Smash.NextRaid;
        game.Restart();
        // The restart must keep both the rerolled raid and the one reroll that is spent.
        Assert.Equal((spun, Smash.Rules.ReSpinsRefillAmount - 1), (Smash.NextRaid, Smash.MyClubSmashLocal.Refreshies));
        game.Play(enter);
        for (var raid = 0; raid < 3; raid++)
            Raid(game);
        game.Play("tap smash_quests", "wait 0.4", "tap task#2/claim");
        game.Play(back);
        game.Play("tap track/prize", "wait 0.3");
        Assert.True(Smash.MyClubSmashLocal is { MilestoneLocal: > 0, CollectionDailyQuests: 1 });

        game.Play("tap pages/tab#2", "tap raid", "tap go", "wait 0.5", "tap fight");
        var attack = (SmashBossFight)BattleManager.Fight;
        game.Play(seeItThrough);
        // Index 0 is the damage of the first day.
        Assert.Equal(attack.Damage, Smash.Boards.SmashBossDamage[Smash.Me][0]);

        NextDay(game);
        // Read before the claim, after which ReadyDay is null.
        var (due, before) = (Smash.ReadyDay!, Smash.MySmashPoints);
        game.Play("tap claim", "wait 0.6");
        Assert.Equal((before + due.Points, null), (Smash.MySmashPoints, Smash.ReadyDay));
        game.Play("tap smash_quests", "wait 0.4", "tap task/claim");
        game.Play(back);
        game.Play("tap smash_shop", "tap ClubSmashShop/tab#1", "tap buy", "tap pay", "wait 1", "vip", "tap ClubSmashShop/claim");
        // A single claim on the second day brings the count to two.
        Assert.Equal(2, Smash.MyClubSmashLocal.CollectionSmashPassDays);

        NextDay(game);
        game.Play("tap smash_perks", "tap claim");
        game.Play(back);
        game.Play("tap pages/tab#2", "tap smash_guilds", "until ClubSmashLeaderboad/own");
        Assert.True(Smash.MyClubSmashLocal.CollectionPerkTickets > 0);

        NextDay(game);
        // Three changes of day since day 0.
        Assert.Equal(3, Smash.BossDay);

        NextDay(game);
        // On this day the boss can no longer be fought, but raids go on.
        game.Play("tap pages/tab#2", "tap raid", "expect no go", "tap pages/tab#1");
        Raid(game);

        NextDay(game);
        // Both are read first, as the claim changes them.
        var (coins, wasReady) = (Inventory.GuildCoins, Smash.IsSeasonFinaleReady);
        game.Play("tap rankings", "wait 0.4", "tap guilds", "until ClubSmashLeaderboad/own");
        // Goes back twice, out of the guilds and then out of the rankings.
        game.Play([.. back, .. back]);
        game.Play("tap claim", "wait 0.6");
        Assert.True(wasReady && !Smash.IsSeasonFinaleReady && Inventory.GuildCoins > coins);
        game.Restart();
    }

    [Fact]
    public void Tickets_and_rerolls_can_be_bought_and_the_boss_team_is_made_anew_for_the_next_event()
    {
        using var game = new Journey();
        game.Play("smash", "give Gems 5000, SmashBossTickets 1");
        game.Play(enter);
        game.Play("tap claim", "wait 0.5", "tap raid", "wait 0.5");
        // Uses up the free rerolls; the next one has to be paid for.
        for (var left = Smash.MyClubSmashLocal.Refreshies; left > 0; left--)
            game.Play("tap reroll", "tap yes", "wait 2");
        var gems = Inventory.Gems;
        game.Play("tap reroll", "tap yes", "wait 0.5");
        // Paying takes the price once and fills the rerolls up to the full amount.
        Assert.Equal(
            (Smash.Rules.ReSpinsRefillAmount, gems - Smash.Rules.ReSpinsPrice),
            (Smash.MyClubSmashLocal.Refreshies, Inventory.Gems)
        );
        game.Restart();

        // Gives the negative of what is there, which leaves 0 tickets, so the tap on raid offers
        // to sell some.
        game.Play($"give SmashTickets -{Inventory.SmashTickets}");
        game.Play(enter);
        game.Play("tap raid", "tap confirm", "wait 0.5");
        Assert.Equal((Smash.Rules.BoughtTickets, 1), (Inventory.SmashTickets, Smash.MyClubSmashLocal.PurchasedSmashTickets));
        game.Play("drag smash_guilds smash_quests", "wait 0.5", "tap track/prize", "wait 0.5"); // a swipe to the boss
        Assert.True(Smash.MyClubSmashLocal.MilestonesOf(false) > 0);
        game.Play("tap raid", "tap go", "wait 0.5", "tap fight");
        game.Play(seeItThrough);
        // Fighting the boss has stored a team under its own key.
        Assert.NotNull(UserData.TeamData.GetTeam(UserData.TeamData.smashBossTeamKey));
        game.Restart();

        // Twelve days lead past this event, and the stored team must be gone.
        game.Play("day +12", "restart");
        Assert.Null(UserData.TeamData.GetTeam(UserData.TeamData.smashBossTeamKey));
        game.Restart();
    }
}
