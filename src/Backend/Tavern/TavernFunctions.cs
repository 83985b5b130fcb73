using static Rules.Enums;

namespace Backend;

/// <summary>The daily board of prizes.</summary>
static class TavernFunctions
{
    /// <summary>One number for each slot, also for those that are still locked.</summary>
    [NewDay]
    static void Deal(Player player, NewDay day)
    {
        List<int> board = [];
        while (board.Count < TavernRules.SlotLevels(player.Tuning).Length)
            MinigameRollers.Tavern(player, board);
        player.Records.Set(TavernRules.Board, board);
    }

    /// <summary>
    /// Who has seen the board gets the prizes that they did not claim. Any call of the day says so: the reveal makes one without actions.
    /// Runs before the quests end, which count them.
    /// </summary>
    [NewDay(Order = -2)]
    static void PayRest(Player player, NewDay day)
    {
        var isStillToday = player.Counters[MivvoStats.LastUpdate] >= player.Day; // an older save meets this in the middle of a day
        if (isStillToday || !player.Today.ContainsKey(TavernRules.CollectionsKey))
            return;
        var (board, collected) = (player.Records.Get(TavernRules.Board), player.Today.ListOf<int>(TavernRules.CollectionsKey));
        for (var slot = 0; slot < board.Count; slot++)
            if (TavernRules.IsOpen(player.Tuning, slot, player.XpLevel) && !collected.Contains(slot))
                GiftFunctions.PayUnclaimed(player, Take(player, board, collected, slot));
        player.Today.SetList(TavernRules.CollectionsKey, collected);
    }

    /// <summary>Marks a slot as claimed, and returns its prize.</summary>
    static Reward Take(Player player, List<int> board, List<int> collected, int slot)
    {
        if (TavernRules.GetCounter(board[slot]) is { } counter)
            player.Counters[counter]++;
        collected.Add(slot);
        return TavernRules.GetPrize(player.Tuning, board[slot], player.XpLevel);
    }

    [ServerFunction, EarnedReward]
    static Claims TAVERN_ACTION(Player player, TavernCall request)
    {
        var board = player.Records.Get(TavernRules.Board);
        var collected = player.Today.ListOf<int>(TavernRules.CollectionsKey);
        foreach (var slot in request.AttemptList)
            if (slot == TavernCall.Reroll)
                Reroll(player, board, collected);
            else if (!collected.Contains(slot)) // sent twice: paid once
            {
                if (slot < 0 || slot >= board.Count || !TavernRules.IsOpen(player.Tuning, slot, player.XpLevel))
                    throw new Refusal("This slot is not open.");
                player.Pay(Take(player, board, collected, slot));
            }
        player.Today.SetList(TavernRules.CollectionsKey, collected);
        return player.Claims;
    }

    static void Reroll(Player player, List<int> board, List<int> collected)
    {
        var slots = TavernRules.GetRerolled(player.Tuning, board, collected, player.XpLevel).ToList();
        player.Charge(Currency.TavernRolls, slots.Count);
        foreach (var (slot, roll) in slots.Zip(player.Rolls.Take(MivvoRolls.Tavern, slots.Count)))
            board[slot] = roll;
    }
}
