/*
 * Credits two Storybook prizes by raising counters in the player's FantasyData record, with the
 * Pays attribute tying each method to its prize.
 */
using static Rules.Enums;

namespace Backend;

static class FantasyPrizes
{
    [Pays(LocalPrize.FantasyPerkPoints)]
    static void PayPerkPoints(Player player, Reward reward) =>
        player.Records.Object(UserDataType.FantasyData).Raise("PerkPoints", reward.Amount);

    [Pays(LocalPrize.FantasyBox)]
    static void PayBoxes(Player player, Reward reward) =>
        player.Records.Object(UserDataType.FantasyData).Raise("BoxesCollected", reward.Amount);
}
