namespace Game;

public static partial class UserData
{
    /// <summary>A stall may be played now; the one behind it can be seen.</summary>
    [StandIn("Stall record unpacking")]
    public static void OpenStallLocally(int stall) { }

    [StandIn("Stall record unpacking")]
    public static void PopulateStores() { }
}
