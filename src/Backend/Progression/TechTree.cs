using static Rules.Enums;

namespace Backend;

/// <summary>Ten tracks of mastery: one for each class and each faction.</summary>
static class TechTree
{
    /// <summary>All tracks stand in the record from the start: a missing one would count as finished.</summary>
    [NewPlayer]
    static void FirstTracks(Player player)
    {
        var tracks = player.Records.Object(UserDataType.TechTreeData);
        for (var track = HeroClass.Tank; track < HeroClass.None; track++)
            tracks[track.ToString()] = 0;
        for (var track = ColorType.Red; track <= ColorType.Purple; track++)
            tracks[track.ToString()] = 0;
    }
}
