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
                var prize = board[slot];
                player.Pay(TavernRules.GetPrize(player.Tuning, prize, player.XpLevel));
                if (TavernRules.GetCounter(prize) is { } counter)
                    player.Counters[counter]++;
                collected.Add(slot);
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
