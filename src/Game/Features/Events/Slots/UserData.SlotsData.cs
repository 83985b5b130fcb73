namespace Game;

public static partial class UserData
{
    /// <summary>A copy of the record: changing it changes nothing.</summary>
    public static SlotsData MySlotsData => Read(SlotsData.Key);
}
