/*
 * Runs the techno arena's week for a player: its daily turn, its runs, its rewards and its score
 * on the ranking. Register starts a run, fights fill its record, and FinalizeRun closes it and
 * pays. Turn does the same for a run that outlived its week, then mails what is unclaimed and
 * begins a new record once the next event week comes. The methods share no fields: each wraps the
 * player's stored record in a new TechnoRun. Calls that need the current event go through
 * InEventWeek or Fighting, which refuse otherwise.
 */
using static Rules.Enums;

namespace Backend;

static class TechnoFunctions
{
    // ---------- the week ----------

    /// <summary>A run that the week's end has cut short counts as it stands. What is still unclaimed at the next event comes by mail.</summary>
    [NewDay]
    static void Turn(Player player, NewDay day)
    {
        // Without an event and without a record there is nothing to settle. A player with a record
        // goes on even in a week without an event, since the last run may still be open.
        var isEventWeek = TechnoRules.IsEventWeek(player.Week);
        if (!isEventWeek && !player.Records.Has(UserDataType.TechnoArena))
            return;
        var run = new TechnoRun(player);
        var (rules, record) = (run.Rules, run.Record);
        var isOld = record.weekId != player.Week;
        // Finishing comes before the trophies are read below, so that the rank is taken from a
        // closed week.
        if (isOld && record.currentRun is not null)
            GiftFunctions.PayUnclaimed(player, run.Finish());
        // A record stays old through a whole week without an event. The test for a new week keeps
        // the rank from being recorded again on each day of it.
        if (isOld && day.IsNewWeek && record.TotalEventTrophies(rules) is > 0 and var trophies)
        {
            // The board is taken as it stood at the end of the record's week, not as it stands
            // today.
            var board = player.World.At(GameCalendar.LastMinuteOf(record.weekId)).Ranked(StatisticsType.TechnoPoints);
            BestRanks.Record(player, HofEvents.TechnoArena, record.weekId, board.PlaceOf(player.Id), trophies);
        }
        if (!isEventWeek)
            return;
        // The first turn of an event fills up to STARTING_TICKETS, later days to MAX_TICKETS. Only
        // the difference is granted: with a target of 3, a wallet of 1 gets 2, and a wallet of 5
        // gets nothing and loses nothing.
        var tickets = isOld ? rules.STARTING_TICKETS : rules.MAX_TICKETS;
        player.Grant(Currency.TechnoTickets, Math.Max(0, tickets - player.Wallet[Currency.TechnoTickets]));
        if (!isOld)
            return;
        // Has to run before Begin, as both the waiting rewards and the finale are worked out from
        // the old week's record.
        Mail.SendUnclaimed(player, "technoarena_title", [.. record.TopBarWaiting(rules), .. TakeFinale(player, run) ?? []], "techno_mail");
        record.Begin(player.Week);
    }

    /// <summary>
    /// Returns null if no finale is ready. Otherwise it notes the record's week as collected before
    /// it returns the rewards, so the mail and the player's own claim rely on the same mark.
    /// </summary>
    static List<Reward>? TakeFinale(Player player, TechnoRun run)
    {
        if (!run.Record.IsSeasonFinaleReady(run.Rules, player.Week, player.Counters[MivvoStats.TechnoLastCollection]))
            return null;
        player.Counters[MivvoStats.TechnoLastCollection] = run.Record.weekId;
        return run.Rules.FinaleRewards(run.Rules.FinaleTier(run.Record.TotalEventTrophies(run.Rules)));
    }

    static bool IsActive(Player player, TechnoRun run) =>
        Unlocks.IsOpen(player, Unlock.TechnoArena)
        && run.Record.IsActive(run.Rules, player.Day, player.Counters[MivvoStats.TechnoLastCollection]);

    /// <summary>An account's score on the board of a week, which stays up for the week after it.</summary>
    public static int TrophiesOf(Player player, int week) =>
        player.Records.Has(UserDataType.TechnoArena)
        && new TechnoRun(player) is var run
        && run.Record.weekId == TechnoRules.LastEventWeek(week)
            ? run.Record.TotalEventTrophies(run.Rules)
            : 0;

    /// <summary>A regular player earns about half of what is possible; the very best come near the limit of eight perfect runs.</summary>
    [ScoreCurve(StatisticsType.TechnoPoints)]
    static int Score(Resident who)
    {
        // In a week without an event the score is that of the week before, so the board keeps the
        // last event's figures.
        if (!TechnoRules.IsEventWeek(who.Week))
            return Score(who.AtEndOfLastWeek);
        var rules = new TechnoRules(who.World.Tuning);
        if (who.XpLevel < rules.XP_LOCK)
            return 0;
        // An effort of 1 gives 1 - exp(-0.75), about 53 percent of the maximum, and an effort of 4
        // about 95 percent. The integer division rounds down to a multiple of 5, so 527 becomes
        // 525.
        return (int)(rules.MostEventTrophies() * (1 - Math.Exp(-0.75 * who.WeeklyEffort("techno arena")))) / 5 * 5;
    }

    // ---------- runs ----------

    [ServerFunction]
    static Claims Fetch(Player player, TechnoFetchCall request) => new TechnoRun(player).Tell();

    [ServerFunction]
    static Claims Register(Player player, TechnoRegisterCall request)
    {
        var run = TechnoRun.InEventWeek(player);
        if (!run.Record.MayStart(run.Rules, request.Index, player.Day))
            throw new Refusal("This run cannot be started now.");
        var heroes = request.Team.Select(player.Heroes.Get).ToList();
        // Names must differ because the run finds its fighters by their kind: of two equal ones, a
        // fight would find only the first.
        if (heroes.Count != run.Rules.TEAM_SIZE || heroes.DistinctBy(hero => hero.Name).Count() != heroes.Count)
            throw new Refusal($"A squad has {run.Rules.TEAM_SIZE} different fighters.");
        var factions = TechnoRules.GetFactions(player.Week, request.Index);
        if (heroes.Exists(hero => !factions.Contains(player.Content.Hero(hero.Name)._type)))
            throw new Refusal("A fighter is not of this run's factions.");
        // Payment follows the checks above, so a squad refused by them costs nothing. Gems are
        // charged only if the ticket cannot be.
        if (!player.TryCharge(Currency.TechnoTickets, 1))
            player.Charge(Currency.Gems, run.Rules.TICKET_PRICE);
        run.Start(request.Index, heroes);
        return run.Tell();
    }

    [ServerFunction, EarnedReward]
    static Claims FightTheRest(Player player, TechnoAutoCall request)
    {
        var run = TechnoRun.Fighting(player);
        if (player.XpLevel < run.Rules.XP_AUTO_LOCK)
            throw new Refusal("Auto battle is still locked.");
        var coins = 0;
        // The formation is chosen anew for each fight, since wounds and rest change who is
        // fittest. The coins are only added up for the answer: Settle has already paid them, so
        // paying the sum would pay twice.
        while (!run.Record.IsRunOver(run.Rules))
            coins += run.Rules.FightReward(new TechnoFight(player, run, run.BestFormation()).Resolve().IsVictorious).Amount;
        player.Claims[TechnoAutoCall.CoinsAdded] = coins;
        return run.Tell();
    }

    /// <summary>The answer holds no record: the client has ended the run already, and may have begun the next.</summary>
    [ServerFunction, EarnedReward]
    static Claims FinalizeRun(Player player, TechnoFinalizeCall request)
    {
        var run = new TechnoRun(player);
        if (!run.Record.IsRunOver(run.Rules))
            throw new Refusal("No run is finished.");
        player.Pay(run.Finish());
        return player.Claims;
    }

    // ---------- rewards ----------

    [ServerFunction, FreeGift]
    static Claims CollectDailyGift(Player player, TechnoGiftCall request)
    {
        var run = TechnoRun.InEventWeek(player);
        // The gift field holds the day of the last claim: a claim on day 120 blocks day 120 and
        // opens again on day 121.
        if (run.Record.gift >= player.Day)
            throw new Refusal("Today's gift was claimed already.");
        run.Record.gift = player.Day;
        player.Pay(run.Rules.DailyGift);
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims CollectTopBar(Player player, TechnoTopBarCall request)
    {
        var run = new TechnoRun(player);
        var waiting = run.Record.TopBarWaiting(run.Rules);
        if (request.Attempts < 1 || request.Attempts > waiting.Count)
            throw new Refusal("The week's trophies do not reach this reward.");
        // Rewards are claimed from the front of the list. With three waiting and two attempts, the
        // first two are paid and the count rises by 2.
        run.Record.topbar += request.Attempts;
        player.Pay(waiting.Take(request.Attempts));
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims CollectMilestones(Player player, TechnoMilestonesCall request)
    {
        Ledger.CollectRound(
            player,
            CollectionType.TechnoMilestone,
            Currency.TechnoCoins,
            new TechnoRun(player).Rules.Milestones,
            request.AttemptList
        );
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims CollectFinale(Player player, TechnoFinaleCall request)
    {
        // The refusal is thrown before Pay is reached, so nothing is paid without a finale.
        player.Pay(TakeFinale(player, new TechnoRun(player)) ?? throw new Refusal("No finale is waiting."));
        return player.Claims;
    }

    /// <summary>Open for as long as the screen can be: the player may have claimed the finale, the last reason to list it, a moment ago.</summary>
    [ServerFunction]
    static Claims SummonHero(Player player, HerodomeCall request)
    {
        var run = new TechnoRun(player);
        var food = player.Heroes.Get(request.Id);
        if (!TechnoRules.IsFood(player.Content.Hero(food.Name), food.Rank))
            throw new Refusal("The Herodome does not take this fighter.");
        // Charged only once the fighter has passed the check, so a refused one costs no crystals
        // and is not consumed.
        player.Charge(Currency.TechnoCrystal, run.Rules.HERO_CRYSTAL_COST);
        AscensionFunctions.Consume(player, food);
        var offered = EventPayload.TechnoHeroesOf(player);
        var candidates = run.Record.Candidates(offered);
        // Each entry of the list has the same chance. Recruit then notes the pick in the record,
        // while the hero itself comes from the payment below.
        var hero = candidates[player.Random.Next(candidates.Count)];
        run.Record.Recruit(offered, hero);
        player.Pay(new Reward((HeroName)hero, 1));
        player.Claims[HerodomeCall.Hero] = hero;
        return player.Claims;
    }

    /// <summary>
    /// Offers nothing while the arena is not active for the player. The goods are chosen by the
    /// distance from the first bundle, which itself gives 0.
    /// </summary>
    [Sells(PurchaseType.TechnoBundle1, PurchaseType.TechnoBundle3)]
    static Offer? Bundle(Player player, Order order) =>
        new TechnoRun(player) is var run && IsActive(player, run)
            ? new(run.Rules.BundleGoods(order.Product - PurchaseType.TechnoBundle1))
            {
                Index = player.Week,
                Limit = 1,
                Then = run.Record.RaiseBundle,
            }
            : null;
}
