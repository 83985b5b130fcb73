using static Rules.Enums;

namespace Backend;

/// <summary>The avatars that a player can choose: those of every fighter they ever had.</summary>
static class Avatars
{
    [NewPlayer(UserDataType.AvatarsData)]
    static void First(Player player) => Unlock(player, 0);

    public static void Unlock(Player player, int avatar)
    {
        var avatars = player.Records.Array(UserDataType.AvatarsData);
        if (!avatars.Ints().Contains(avatar))
            avatars.Add(avatar);
    }

    [ServerFunction]
    static Claims PROFILE_CHANGE_AVATAR(Player player, ChangeAvatarCall request)
    {
        if (!player.Records.Array(UserDataType.AvatarsData).Ints().Contains(request.Index))
            throw new Refusal("This portrait is still locked.");
        player.Statistics[StatisticsType.AvatarIndex] = request.Index;
        return player.Claims;
    }
}
