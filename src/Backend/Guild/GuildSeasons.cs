using static Rules.Enums;

namespace Backend;

/// <summary>What the guild events owe a player at their end. A counter, the event's ledger, holds the week of the last season that was paid.</summary>
public static class GuildSeasons
{
    const string Kind = "guild season";

    sealed record Debt(MivvoStats Ledger, int Week, Dictionary<Currency, int> Rewards);

    static List<Debt> Debts(Player player) => player.World.Store.Get<List<Debt>>(Kind, player.Id) ?? [];

    /// <summary>Keeps the currencies that a week has earned until they are claimed. A week that is paid or noted already is ignored.</summary>
    public static void Owe(Player player, MivvoStats ledger, int week, IEnumerable<Reward> rewards)
    {
        var debts = Debts(player);
        if (player.Counters[ledger] >= week || debts.Exists(debt => (debt.Ledger, debt.Week) == (ledger, week)))
            return;
        var sums = rewards.AggregateBy(reward => (Currency)reward.Kind!, 0, (sum, reward) => sum + reward.Amount);
        player.World.Store.Set<List<Debt>>(Kind, player.Id, [.. debts, new(ledger, week, sums.ToDictionary())]);
    }

    /// <summary>Pays what is owed. A second claim finds nothing and changes nothing.</summary>
    public static void Claim(Player player, MivvoStats ledger) => Settle(player, debt => debt.Ledger == ledger, player.Pay);

    /// <summary>The finale can be opened for a week. What is left then comes by mail.</summary>
    internal static void MailOverdue(Player player) =>
        Settle(player, debt => player.Week > debt.Week + 1, rewards => Mail(player, "guild_season_unclaimed", rewards));

    /// <summary>A letter with the texts KEY_title and KEY_msg, unless there is nothing to pay.</summary>
    public static void Mail(Player player, string key, IEnumerable<Reward> rewards)
    {
        if (rewards.Where(reward => reward.Amount > 0).ToList() is [_, ..] paid)
            Backend.Mail.Send(player, key + "_title", key + "_msg", paid);
    }

    static void Settle(Player player, Predicate<Debt> isDue, Action<IEnumerable<Reward>> pay)
    {
        var debts = Debts(player);
        foreach (var debt in debts.FindAll(isDue))
        {
            pay(debt.Rewards.Select(reward => new Reward(reward.Key, reward.Value)));
            player.Counters[debt.Ledger] = Math.Max(player.Counters[debt.Ledger], debt.Week);
        }
        if (debts.RemoveAll(isDue) > 0)
            player.World.Store.Set(Kind, player.Id, debts);
    }
}
