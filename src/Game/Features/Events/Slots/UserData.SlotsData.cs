namespace Game;

public static partial class UserData
{
    /// <summary>A copy.</summary>
    public static SlotsData MySlotsData => Read(SlotsData.Key);
}
