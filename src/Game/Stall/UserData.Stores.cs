namespace Game;

public static partial class UserData
{
    [StandIn("Stall record unpacking")]
    public static void PopulateStores() { }
}
