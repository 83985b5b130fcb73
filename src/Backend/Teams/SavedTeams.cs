using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

/// <summary>The player's teams by their key: a loadout's number, a faction's name, "Fantasy" or "ClubSmashBoss".</summary>
public static class SavedTeams
{
    const int Slots = 6,
        LongestText = 500_000;
    const string Loadouts = "loadouts",
        FactionLoadouts = "loadouts_faction",
        HardBoosts = "hardboosts";

    static readonly (StatisticsType, BattleMode)[] powers =
    [
        (StatisticsType.AttackTeamPower, BattleMode.Arena),
        (StatisticsType.DefenseTeamPower, BattleMode.ArenaDefense),
    ];

    /// <summary>
    /// Stores the complete text that the client sends with a save or a battle. It comes back at the next login as it was sent,
    /// save for heroes that the player does not own and for what has no place in it.
    /// </summary>
    public static void Save(Player player, string? teamsData)
    {
        if (teamsData is not { Length: <= LongestText } || Json.TryParse(teamsData) is not JsonObject sent)
            throw new Refusal("These are no teams.");
        var owned = player.Heroes.Select(hero => hero.Id).ToHashSet();
        var kept = new JsonObject();
        foreach (var (key, value) in sent)
            if (value is JsonObject team && IsTeamKey(key))
                kept[key] = Owned(team, owned);
            else if (key is Loadouts or FactionLoadouts && value is JsonObject picks)
                kept[key] = picks.DeepClone();
            else if (key == HardBoosts && value is JsonObject boosts)
                kept[key] = new JsonObject(
                    boosts
                        .Where(boost => owned.Contains(boost.Key) && boost.Value is JsonArray { Count: <= 4 })
                        .Select(boost => KeyValuePair.Create(boost.Key, boost.Value?.DeepClone()))
                );
        player.Records.Set(UserDataType.Teams, kept);
        player.Statistics[StatisticsType.AttackTeamPower] = PowerOf(player, KeyOf(player, BattleMode.Arena));
        RenewPower(player); // the same team may defend, too
    }

    /// <summary>Saves what a call carries: the teams if they have changed, and the arena's defence if it asks for that.</summary>
    public static void SaveChanges(Player player, string? teamsData, bool withDefence)
    {
        if (teamsData is not null)
            Save(player, teamsData);
        if (withDefence)
            SaveArenaDefense(player);
    }

    /// <summary>After heroes have grown, shrunk or gone, or other ones stand in a team: the lobby, the profile and the rankings show these figures.</summary>
    public static void RenewPower(Player player)
    {
        foreach (var (stat, mode) in powers)
            if (player.Statistics[stat] > 0)
                player.Statistics[stat] = PowerOf(player, KeyOf(player, mode));
    }

    /// <summary>The power of a team as its screen shows it.</summary>
    static int PowerOf(Player player, string key) =>
        Get(player, key).OfType<Hero>().Sum(hero => player.Content.Muster.Power(player.Content.Hero(hero.Name), hero.Standing));

    /// <summary>As the client has sent it: teams and choices lie side by side.</summary>
    static JsonObject All(Player player) => player.Records.Object(UserDataType.Teams);

    /// <summary>The six slots of a team, front row first. A team that was never saved is empty.</summary>
    public static Hero?[] Get(Player player, string key)
    {
        var slots = new Hero?[Slots];
        if (All(player)[key] is JsonObject team)
            for (var slot = 0; slot < Slots; slot++)
                slots[slot] = player.Heroes.Find(team.TextOf(slot.ToString()));
        return slots;
    }

    /// <summary>The perks that the player has chosen in a hero's four hard-boost slots.</summary>
    public static List<int> HardPerkChoices(Player player, Hero hero) =>
        All(player)[HardBoosts]?[hero.Id] is JsonArray choices ? [.. choices.Ints().Select(choice => Math.Clamp(choice, 0, 2))] : [];

    public static void Delete(Player player, IEnumerable<string> keys)
    {
        foreach (var key in keys)
            if (IsTeamKey(key))
                All(player).Remove(key);
    }

    /// <summary>The team that the given battle mode uses when the client names none.</summary>
    public static string KeyOf(Player player, BattleMode mode) =>
        (All(player)[Loadouts] as JsonObject)?.Int(mode.ToString()).ToString() ?? "0";

    /// <summary>Copies the defence loadout's team into the record ArenaTeamData and renews its power.</summary>
    public static void SaveArenaDefense(Player player)
    {
        var key = KeyOf(player, BattleMode.ArenaDefense);
        if (All(player)[key] is not JsonObject team)
            return;
        player.Records.Set(UserDataType.ArenaTeamData, team.DeepClone());
        player.Statistics[StatisticsType.DefenseTeamPower] = PowerOf(player, key);
    }

    /// <summary>Takes a hero that is gone out of every team.</summary>
    public static void Forget(Player player, Hero hero)
    {
        foreach (var (_, value) in All(player))
            if (value is JsonObject team)
                foreach (
                    var slot in team.Where(slot => slot.Value is JsonValue id && id.TryGetValue(out string? text) && text == hero.Id)
                        .Select(slot => slot.Key)
                        .ToList()
                )
                    team.Remove(slot);
    }

    static JsonObject Owned(JsonObject team, HashSet<string> owned)
    {
        var kept = new JsonObject();
        for (var slot = 0; slot < Slots; slot++)
            if (team.TextOf(slot.ToString()) is { } id && owned.Contains(id))
                kept[slot.ToString()] = id;
        return kept;
    }

    internal static bool IsTeamKey(string key) =>
        key is nameof(BattleMode.Fantasy) or nameof(BattleMode.ClubSmashBoss)
        || key.Length <= 2 && key.All(char.IsAsciiDigit)
        || Enum.TryParse<ColorType>(key.Split('_')[0], out var faction) && faction.ToString() == key.Split('_')[0] && key.Length <= 9;
}
