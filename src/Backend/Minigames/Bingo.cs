/*
 * Pays bingo points by raising Points in the player's BingoData record.
 */
using static Rules.Enums;

namespace Backend;

static class Bingo
{
    [Pays(LocalPrize.BingoPoint)]
    static void PayPoints(Player player, Reward reward) => player.Records.Object(UserDataType.BingoData).Raise("Points", reward.Amount);
}
