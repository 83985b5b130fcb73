/*
 * Keeps the list of portraits an account owns, which starts with portrait 0 and grows through
 * Unlock, and lets the player show only one that is in it.
 */
using static Rules.Enums;

namespace Backend;

static class Avatars
{
    [NewPlayer(UserDataType.AvatarsData)]
    static void First(Player player) => Unlock(player, 0);

    public static void Unlock(Player player, int avatar)
    {
        var avatars = player.Records.Get(AccountRecords.Avatars);
        // A match at position 0 does not count as found, so [0] becomes [0, 0] on the second
        // unlock and stays so on the third.
        if (avatars.LastIndexOf(avatar) < 1) // the one from the start comes again with its fighter
            avatars.Add(avatar);
    }

    [ServerFunction]
    static Claims PROFILE_CHANGE_AVATAR(Player player, ChangeAvatarCall request)
    {
        if (!player.Records.Get(AccountRecords.Avatars).Contains(request.Index))
            throw new Refusal("This portrait is still locked.");
        player.Statistics[StatisticsType.AvatarIndex] = request.Index;
        return player.Claims;
    }
}
