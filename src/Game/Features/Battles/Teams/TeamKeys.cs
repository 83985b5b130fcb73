using System.Globalization;

namespace Game.Teams;

/// <summary>
/// The names under which teams are stored and sent: "0", "1" … for the player's loadouts, "Red", "Red_1", "Red_2" for a faction's
/// teams, and a mode's name for a team that only it uses.
/// </summary>
public static class TeamKeys
{
    public static string OfFaction(ColorType faction, int index) => index == 0 ? faction.ToString() : $"{faction}_{index}";

    /// <summary>Nothing for a team that belongs to no faction.</summary>
    public static (ColorType Faction, int Index)? GetFactionFromTeamKey(string teamKey)
    {
        var parts = teamKey.Split('_');
        if (
            char.IsDigit(parts[0].FirstOrDefault())
            || Core.TryParseEnum(ColorType.None, parts[0]) is not (var faction and not ColorType.None)
        )
            return null;
        return (
            faction,
            parts.Length > 1 && int.TryParse(parts[1], NumberStyles.None, CultureInfo.InvariantCulture, out var index) ? index : 0
        );
    }
}
