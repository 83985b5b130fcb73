using static Rules.Enums;

namespace Backend;

/// <summary>A hero card buys one of four elites. The offer stays until it is used.</summary>
static class HeroCards
{
    /// <summary>The flag in <see cref="MivvoStats.MivvoBools"/> that the player has seen the present offer.</summary>
    const int Revealed = 4;

    [NewPlayer(UserDataType.HeroCardData)]
    internal static void Offer(Player player)
    {
        var chances = SummonOdds.HeroCard(player.Content.Heroes, SummonOdds.WhiteOrPurpleOdds(player.Tuning)).ToArray();
        player.Random.Shuffle(chances);
        // Systematic sampling: a fighter is drawn where the running sum of chances passes each whole step from a random start.
        // So nobody is drawn twice, and everybody exactly as often as shown.
        var offer = new List<int>();
        var (sum, cut) = (0.0, player.Random.NextDouble());
        foreach (var (hero, chance) in chances)
            if ((sum += chance) > cut)
            {
                offer.Add((int)hero);
                cut++;
            }
        player.Records.Set(SummonRules.HeroCardOffer, offer);
    }

    public static Claims Summon(Player player, int index)
    {
        var offer = player.Records.Get(SummonRules.HeroCardOffer);
        if (index < 0 || index >= offer.Count)
            throw new Refusal("This fighter is not in the offer.");
        SlotFunctions.RequireRoom(player, 1);
        player.Charge(Currency.HeroCard, 1);
        player.GrantHero((HeroName)offer[index], SummonRules.PurpleRank);
        player.Counters[MivvoStats.Count_Recruit]++;
        player.Counters[MivvoStats.MivvoBools] &= ~Revealed;
        do Offer(player);
        while (player.Records.Get(SummonRules.HeroCardOffer).SequenceEqual(offer)); // an unchanged record is not sent to the client, so the new offer must differ
        return player.Claims;
    }

    [ServerFunction]
    static Claims SaveReveal(Player player, HeroCardRevealedCall _)
    {
        player.Counters[MivvoStats.MivvoBools] |= Revealed;
        return player.Claims;
    }
}
