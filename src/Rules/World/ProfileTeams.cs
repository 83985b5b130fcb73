using static Rules.Enums;

namespace Rules;

/// <summary>The teams that a profile can show, and that a friendly fight can be against.</summary>
public static class ProfileTeams
{
    public static readonly IReadOnlyList<UserDataType> All =
    [
        UserDataType.AttackTeamData,
        UserDataType.ArenaTeamData,
        UserDataType._BestTeamRed,
        UserDataType._BestTeamGreen,
        UserDataType._BestTeamYellow,
        UserDataType._BestTeamBlue,
        UserDataType._BestTeamPurpleAndWhite,
    ];

    /// <summary>White fighters count as purple.</summary>
    public static UserDataType Of(ColorType faction) => UserDataType._BestTeamRed + Math.Min((int)faction, (int)ColorType.Purple);

    /// <summary>Null for a team of any fighters.</summary>
    public static ColorType? FactionOf(UserDataType key) =>
        key is >= UserDataType._BestTeamRed and <= UserDataType._BestTeamPurpleAndWhite
            ? (ColorType)(key - UserDataType._BestTeamRed)
            : null;
}
