using static Rules.Enums;

namespace Backend;

/// <summary>What the guild events owe a player at their end. A counter, the event's ledger, tells the client the week of the last season that was claimed.</summary>
public static class GuildSeasons
{
    const string Kind = "guild season",
        PaidKind = "guild season paid";

    sealed record Debt(MivvoStats Ledger, int Week, Dictionary<Currency, int> Rewards);

    static List<Debt> Debts(Player player) => player.World.Store.Get<List<Debt>>(Kind, player.Id) ?? [];

    /// <summary>Keeps the currencies that a week has earned until they are claimed. A week that is paid or noted already is ignored.</summary>
    public static void Owe(Player player, MivvoStats ledger, int week, IEnumerable<Reward> rewards)
    {
        var debts = Debts(player);
        if (
            player.World.Store.Get<int>(PaidKind, $"{player.Id} {ledger}") >= week
            || debts.Exists(debt => (debt.Ledger, debt.Week) == (ledger, week))
        )
            return;
        var sums = rewards.AggregateBy(reward => (Currency)reward.Kind!, 0, (sum, reward) => sum + reward.Amount);
        player.World.Store.Set<List<Debt>>(Kind, player.Id, [.. debts, new(ledger, week, sums.ToDictionary())]);
    }

    /// <summary>Pays what is owed. A second claim finds nothing and changes nothing.</summary>
    public static void Claim(Player player, MivvoStats ledger) =>
        Settle(
            player,
            debt => debt.Ledger == ledger,
            (debt, rewards) =>
            {
                player.Pay(rewards);
                player.Counters[ledger] = debt.Week;
            }
        );

    /// <summary>The finale can be opened for a week. What is left then comes by mail.</summary>
    internal static void MailOverdue(Player player) =>
        Settle(player, debt => player.Week > debt.Week + 1, (_, rewards) => Mail(player, "guild_season_unclaimed", rewards));

    /// <summary>A letter with the texts KEY_title and KEY_msg, unless there is nothing to pay.</summary>
    public static void Mail(Player player, string key, IEnumerable<Reward> rewards) =>
        Backend.Mail.SendUnclaimed(player, key + "_title", rewards, key + "_msg");

    /// <summary>Milestones that were reached in an event and left unclaimed.</summary>
    internal static void MailMilestones(Player player, IEnumerable<Reward> rewards) =>
        Backend.Mail.SendUnclaimed(player, "guild_season_unclaimed_title", rewards, "guild_milestones_unclaimed_msg");

    static void Settle(Player player, Predicate<Debt> isDue, Action<Debt, IEnumerable<Reward>> pay)
    {
        var debts = Debts(player);
        foreach (var debt in debts.FindAll(isDue))
        {
            pay(debt, debt.Rewards.Select(reward => new Reward(reward.Key, reward.Value)));
            player.World.Store.Set(PaidKind, $"{player.Id} {debt.Ledger}", debt.Week);
        }
        if (debts.RemoveAll(isDue) > 0)
            player.World.Store.Set(Kind, player.Id, debts);
    }
}
