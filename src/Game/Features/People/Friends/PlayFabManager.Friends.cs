namespace Game;

public static partial class PlayFabManager
{
    public static void FriendsCheckup() => Send(new FriendsCheckupCall());

    public static void FindUser(string playfabId) => Send(new FindUserCall(playfabId));

    public static void CollectFriendWeekly() => Send(new CollectFriendsCall());

    public static void OpenFriendCrate(int level, int collections) => Send(new OpenFriendCrateCall(level, collections));
}
