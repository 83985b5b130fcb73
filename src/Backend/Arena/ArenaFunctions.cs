/*
 * Answers the client's arena calls and brings the arena up to date at login. CatchUp and Checkup
 * both fight the missed attacks, refill tickets and send the boards, but only CatchUp turns the
 * season, and only Checkup lets a player join. Refresh builds on Checkup, and the remaining calls
 * read replays or pay out rewards.
 */
using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

static class ArenaFunctions
{
    /// <summary>Seasons turn only here, as the day does. A player who has never been to the arena costs the login nothing.</summary>
    [EachLogin]
    static void CatchUp(Player player)
    {
        if (!ArenaSeason.HasJoined(player))
            return;
        // Must run before the season turns, so that attacks up to its end still move the trophies
        // of the old season.
        ArenaAttacks.FightUntil(player, ArenaSeason.End(player));
        if (player.Now >= ArenaSeason.End(player))
            ArenaSeason.Turn(player);
        // Draw notes the time of the offer, so this gives new opponents at the first login of a
        // day and leaves them alone at later ones.
        if (GameCalendar.Day(ArenaOpponents.OfferedAt(player)) != player.Day)
            ArenaOpponents.Draw(player);
        RefillTickets(player);
        ArenaSeason.SendBoards(player);
    }

    [ServerFunction, FreeGift]
    static Claims Checkup(Player player, ArenaCheckupCall _)
    {
        if (!ArenaSeason.HasJoined(player))
            ArenaSeason.Join(player);
        ArenaAttacks.FightUntil(player, ArenaSeason.End(player));
        // The order matters: RefillTickets may move the stamp, and Next must read it afterwards to
        // name the coming refill.
        player.Claims[ArenaCheckupCall.Refill] = new JsonObject
        {
            ["Added"] = RefillTickets(player),
            ["Next"] = Moment.Text(player.Stamps.Of(TimeStamps.ArenaTicket)),
        };
        ArenaSeason.SendBoards(player);
        return player.Claims;
    }

    [ServerFunction, FreeGift]
    static Claims Refresh(Player player, RefreshOpponentsCall _)
    {
        // Joins the player if needed, so there are arena notes and trophies to draw by.
        Checkup(player, new());
        // With a cap of 3 the fourth try only warns and keeps the opponents. The counter goes back
        // to 0 after an arena battle.
        if (player.Counters[MivvoStats.ArenaRefreshies] >= player.Content.Constant("ArenaRefreshiesCap"))
            player.Warn("No refreshes are left until the next arena battle.");
        else
        {
            player.Counters[MivvoStats.ArenaRefreshies]++;
            ArenaOpponents.Draw(player);
        }
        return player.Claims;
    }

    /// <summary>Adds the tickets that are due. Only login and check-up call this, since their answers tell the client: both sides always know whether a battle costs gems.</summary>
    static int RefillTickets(Player player)
    {
        if (player.Stamps.Of(TimeStamps.ArenaTicket) > player.Now)
            return 0;
        // The wait starts from now and not from the old stamp, so several missed refills count as
        // one.
        player.Stamps[TimeStamps.ArenaTicket] = player.Now.AddHours(player.Content.Constant("ArenaTicketRefillInHours"));
        // Fills up to the cap: with a cap of 10, 7 tickets get 3 more, while 12 get none and lose
        // none.
        var added = Math.Max(0, ArenaRules.TicketCap(player.Tuning) - player.Wallet[Currency.ArenaTicket]);
        player.Grant(Currency.ArenaTicket, added);
        return added;
    }

    [ServerFunction]
    static Claims LoadReplay(Player player, LoadReplayCall request)
    {
        // Any name but "attack" searches the defense log. If the replay has been overwritten, the
        // answer simply lacks the claim.
        if (ArenaLogs.FindReplay(player, request.Id, isAttack: request.Name == "attack") is { } log)
            player.Claims[LoadReplayCall.Replay] = log;
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims CollectSeason(Player player, CollectArenaResultsCall _)
    {
        var record = player.Records.Get(DivisionData.Key);
        player.Pay(ArenaSeason.Rewards(player, record.SeasonResults ?? throw new Refusal("No season's rewards are waiting.")));
        // Cleared once paid, so a second call finds null and is refused.
        record.SeasonResults = null;
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims CollectMilestones(Player player, CollectArenaMilestonesCall request)
    {
        Ledger.CollectRound(
            player,
            CollectionType.ArenaMilestone,
            Currency.ArenaCoins,
            ArenaRules.Milestones(player.Tuning),
            request.AttemptList
        );
        return player.Claims;
    }
}
