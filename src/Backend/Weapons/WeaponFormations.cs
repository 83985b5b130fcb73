/*
 * Checks the weapon formations a player sends, stores them by team key, and works out who holds
 * which weapon when a team is used. Both paths go through the private Read, which tests hero ids
 * against the player's current heroes. Saving also demands opened stalls, while HeldBy passes
 * stall stars and campaign chapter on to TeamGear.
 */
using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

/// <summary>Who holds which weapon, for each team key.</summary>
public static class WeaponFormations
{
    const int LongestText = 100_000;

    /// <summary>Stores the formations of all teams. Fighters who are not the player's are left out.</summary>
    public static void Save(Player player, string text)
    {
        // The length is tested first, so an overlong text is refused without being parsed.
        if (text.Length > LongestText || Json.TryParse(text) is not JsonObject sent)
            throw new Refusal("This is no weapon formation.");
        var stalls = player.Records.Get(StallRecord.Key);
        var kept = new Dictionary<string, Dictionary<string, string>>();
        foreach (var (key, team) in WeaponFormation.Key.Read(sent).Where(static team => SavedTeams.IsTeamKey(team.Key)))
        {
            var formation = Read(player, team);
            if (formation.WasFaulty)
                throw new Refusal("Each weapon needs one holder and a slot of its own.");
            // A stall with no record counts like one with 0 stars: both refuse the whole save.
            if (formation.Places.Keys.Any(weapon => stalls.GetValueOrDefault((int)weapon) is not { Stars: > 0 }))
                throw new Refusal("The stall of this weapon is not open yet.");
            kept[key] = formation.ToStored();
        }
        // Reached only when every team passed, so a refusal stores nothing. The new dictionary
        // replaces the old one: a team absent from the text loses its formation.
        player.Records.Set(WeaponFormation.Key, kept);
    }

    public static ILookup<string, HeldWeapon> HeldBy(Player player, IReadOnlyList<TeamMember> team, string teamKey, bool autoEquip)
    {
        var chapter = player.Content.Tables.Levels.GetChapterIndex(player.Statistics[StatisticsType.Progress_Campaign]);
        var stalls = player.Records.Get(StallRecord.Key).Select(static stall => ((WeaponType)stall.Key, stall.Value.Stars));
        var formation = Read(player, player.Records.Get(WeaponFormation.Key).GetValueOrDefault(teamKey));
        return TeamGear.Weapons(player.Tuning, team, formation, WeaponRules.Usable(stalls, chapter), chapter, autoEquip);
    }

    static WeaponFormation Read(Player player, Dictionary<string, string>? team) =>
        WeaponFormation.Read(team, id => player.Heroes.Find(id) is not null);
}
