using static Rules.Enums;

namespace Backend;

static class CasinoFunctions
{
    [ServerFunction]
    static Claims CASINO_LOOT(Player player, CasinoPullsCall request)
    {
        foreach (var chips in request.AttemptList)
        {
            if (chips < 1)
                throw new Refusal("A pull takes a chip.");
            player.Charge(Currency.PokerChips, chips);
            foreach (var roll in player.Rolls.Take(MivvoRolls.CasinoSpin, chips))
                player.Pay(CasinoRules.GetPrize(player.Tuning, roll, player.XpLevel));
            player.Counters[MivvoStats.Count_Poker] += chips;
        }
        return player.Claims;
    }
}
