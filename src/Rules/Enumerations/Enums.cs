namespace Rules;

/// <summary>
/// The vocabulary of client and backend. A member's name is written as it stands into requests, records, tables, resource
/// names and texts; its number indexes tables. Never rename or reorder one.
/// </summary>
public static partial class Enums
{
    /// <summary>The distance from a faction's number to that of the record with its best team.</summary>
    const int BestTeamOffset = (int)UserDataType._BestTeamRed;

    /// <summary>The key of a material's name.</summary>
    public static string GetMaterialName(MaterialType drop) => "material_" + drop;

    /// <summary>The record that a shard currency fills, or None.</summary>
    public static UserDataType GetShardResultType(object? shard)
    {
        switch (shard)
        {
            case Currency.ShardsArtifactBlue or Currency.ShardsArtifactPurple or Currency.ShardsArtifactUltra:
                return UserDataType.DragonsData;
            case Currency.ShardsMaterialBlue:
                return UserDataType.Materials;
            case Currency.CharmShards:
                return UserDataType.PendantsData;
            default:
                Core.LogWarning("No record is filled by {0}.", shard);
                return UserDataType.None;
        }
    }

    /// <summary>The record of a faction's best team. Purple stands for White too.</summary>
    public static UserDataType GetBestTeamFaction(ColorType colorType) =>
        colorType is >= ColorType.Red and <= ColorType.Purple ? (UserDataType)((int)colorType + BestTeamOffset) : UserDataType.None;

    /// <summary>The faction whose best team a record holds, or None.</summary>
    public static ColorType GetBestTeamFaction(UserDataType dataType) =>
        dataType is >= UserDataType._BestTeamRed and <= UserDataType._BestTeamPurpleAndWhite
            ? (ColorType)((int)dataType - BestTeamOffset)
            : ColorType.None;
}
