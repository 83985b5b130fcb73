using System.Text.Json;
using System.Text.Json.Nodes;
using Game.Progression;
using Game.Teams;

namespace Game;

public static partial class UserData
{
    /// <summary>
    /// The player's teams by key, which of them each mode uses, and the perks chosen for hard boosts. Changes wait here for the next
    /// request that takes them along.
    /// </summary>
    public static partial class TeamData
    {
        public const string LOADOUTS = "loadouts",
            FACTION_LOADOUTS = "loadouts_faction", // not a text
            HARDBOOSTS = "hardboosts";
        const int HardBoostSlots = 4,
            FullTeam = 6;

        enum Change
        {
            Formation,
            Loadout,
            HardBoosts,
        }

        static readonly Batch<Change> changes = new(static _ => SaveHeroTeamsServerly(null)) { RidesAlong = true };

        public static Dictionary<string, BattleTeam> AllTeams { get; } = [];
        public static Dictionary<BattleMode, int> Loadouts { get; } = [];
        public static Dictionary<BattleMode, Dictionary<ColorType, int>> LoadoutsFaction { get; } = [];
        public static Dictionary<string, int[]> HardBoosts { get; } = [];

        /// <summary>The loadout that was seen last: modes without a choice of their own begin with it.</summary>
        public static int? lastTeamPick { get; set; }

        // ---------- what has changed ----------

        public static bool HardBoostsChanged => changes.Items.Contains(Change.HardBoosts);

        /// <summary>A team has changed. All of the record travels together, so what is sent settles the other changes too.</summary>
        public static bool FormationChanged
        {
            get => changes.Items.Contains(Change.Formation);
            set
            {
                if (value)
                    changes.Add(Change.Formation);
                else
                    changes.Clear();
            }
        }

        public static void MarkHardBoostsChanged() => changes.Add(Change.HardBoosts);

        public static bool HasChanges => changes.IsHeld;

        // ---------- the record ----------

        public static void PopulateTeams(string record)
        {
            if (!ContainsData(UserDataType.Teams))
                return;
            Clear(allTeamsOnly: true);
            JsonNode? read = null;
            try
            {
                read = JsonNode.Parse(record);
            }
            catch (JsonException)
            {
                Core.LogWarning("The record of the teams cannot be read.");
            }
            foreach (var (key, value) in read as JsonObject ?? [])
                switch (key)
                {
                    case LOADOUTS:
                        ReadLoadouts(value);
                        break;
                    case FACTION_LOADOUTS:
                        ReadFactionLoadouts(value);
                        break;
                    case HARDBOOSTS:
                        foreach (var (hero, choices) in value as JsonObject ?? [])
                            if (choices is JsonArray)
                                HardBoosts[hero] = [.. LoadList(choices)];
                        break;
                    default:
                        AllTeams[key] = BattleTeam.LoadFromJson(value, key);
                        break;
                }
            RenewSmashBossTeam();
            DeleteWrongFactionTeams();
        }

        static void ReadLoadouts(JsonNode? value)
        {
            foreach (var (name, index) in value as JsonObject ?? [])
                if (ReadMode(name) is { } mode && Core.TryParseInt(index, debug: true) is var pick)
                    if (pick >= 0)
                        Loadouts.TryAdd(mode, pick);
                    else
                        Core.LogWarning("BAD LOADOUT DATA: " + name);
        }

        static void ReadFactionLoadouts(JsonNode? value)
        {
            foreach (var (name, picks) in value as JsonObject ?? [])
                if (ReadMode(name) is not { } mode)
                    continue;
                else if (picks is not JsonObject factions)
                    Core.LogWarning("BAD FACTION LOADOUT DATA: " + name);
                else
                    foreach (var (colour, index) in factions)
                        if (Core.TryParseEnum(ColorType.None, colour) is var faction and not ColorType.None)
                            PicksOf(mode)[faction] = Core.TryParseInt(index);
        }

        static BattleMode? ReadMode(string name) =>
            Core.TryParseEnum(BattleMode.None, name) is var mode and not BattleMode.None ? mode : null;

        static Dictionary<ColorType, int> PicksOf(BattleMode mode) =>
            LoadoutsFaction.TryGetValue(mode, out var picks) ? picks : LoadoutsFaction[mode] = [];

        static void DeleteWrongFactionTeams()
        {
            var wrong = AllTeams
                .Keys.Where(static key =>
                    TeamKeys.GetFactionFromTeamKey(key) is { } owner
                    && AllTeams[key].Team.Values.Any(hero => hero?.IsFactionGucci(owner.Faction) != true)
                )
                .ToList();
            if (wrong.Count == 0)
                return;
            Core.LogWarning("Removing wrong faction teams: {0}", string.Join(", ", wrong));
            foreach (var key in wrong)
                RemoveTeam(key);
            PlayFabManager.DeleteTeams(wrong);
        }

        /// <summary>The whole record as it is stored, also with teams that have lost somebody to a promotion.</summary>
        public static string GetAllTeamsFormatted()
        {
            var record = new JsonObject();
            foreach (var (key, team) in AllTeams)
            {
                var ids = team.GetListOfIDs().Where(static slot => !string.IsNullOrEmpty(slot.Value)).ToList();
                if (team.IsBossSmashTeam || ids.Count > 0)
                    record[key] = new JsonObject(
                        ids.Select(static slot => KeyValuePair.Create(slot.Key.ToString(), (JsonNode?)slot.Value))
                    );
            }
            if (Loadouts.Count > 0)
                record[LOADOUTS] = JsonSerializer.SerializeToNode(Loadouts);
            if (LoadoutsFaction.Count > 0)
                record[FACTION_LOADOUTS] = JsonSerializer.SerializeToNode(LoadoutsFaction);
            if (HardBoosts.Count > 0)
                record[HARDBOOSTS] = JsonSerializer.SerializeToNode(HardBoosts);
            return record.ToJsonString();
        }

        [Reset]
        static void Clear() => Clear(allTeamsOnly: false);

        /// <param name="allTeamsOnly">Before the record is read again: what does not stand in it stays.</param>
        public static void Clear(bool allTeamsOnly)
        {
            AllTeams.Clear();
            Loadouts.Clear();
            lastTeamPick = null;
            FormationChanged = false;
            if (allTeamsOnly)
                return;
            LoadoutsFaction.Clear();
            HardBoosts.Clear();
        }

        // ---------- which team a mode uses ----------

        public static BattleTeam? GetTeam(string? teamKey) => teamKey is null ? null : AllTeams.GetValueOrDefault(teamKey);

        /// <summary>The team of a mode, or of the open team's screen. One that was never saved is new and empty.</summary>
        public static BattleTeam GetTeam(BattleMode mode)
        {
            if (mode == BattleMode.None)
                mode = UI_TeamPopup_Picker.BattleMode;
            var key =
                (UI_TeamPopup.IsFactionPicker(mode) ? GetTeamFormationFactionKey(mode, UI_TeamPopup_Picker_Faction.selectedFaction) : null)
                ?? GetTeamFormationKey(mode);
            return GetTeam(key) ?? (key == smashBossTeamKey ? CreateClubSmashBossTeam() : new BattleTeam { TeamKey = key });
        }

        public static string GetTeamFormationKey(BattleMode mode) =>
            mode == BattleMode.ClubSmashBoss ? smashBossTeamKey : GetTeamFormation(mode).ToString();

        public static string? GetTeamFormationFactionKey(BattleMode mode, ColorType faction) =>
            mode == BattleMode.None || faction == ColorType.None ? null : TeamKeys.OfFaction(faction, GetTeamFormation(mode, faction));

        public static int GetTeamFormation(BattleMode mode) =>
            mode != BattleMode.None && Loadouts.TryGetValue(mode, out var index) ? index
            : mode == BattleMode.ArenaDefense ? 0 // who defends must not change with a team that is looked at elsewhere
            : lastTeamPick is { } last && GetTeam(last.ToString())?.Team.Count > 0 ? last // an empty one was only looked at
            : 0;

        public static int GetTeamFormation(BattleMode mode, ColorType faction) =>
            mode != BattleMode.None && LoadoutsFaction.TryGetValue(mode, out var picks) ? picks.GetValueOrDefault(faction) : 0;

        public static void SaveLoadoutFormation(BattleMode mode, int index)
        {
            if (mode == BattleMode.None || Loadouts.TryGetValue(mode, out var old) && old == index)
                return;
            Loadouts[mode] = index;
            changes.Add(Change.Loadout);
        }

        public static void SaveLoadoutFormation(BattleMode mode, ColorType faction, int index)
        {
            if (mode == BattleMode.None || faction == ColorType.None || PicksOf(mode).TryGetValue(faction, out var old) && old == index)
                return;
            PicksOf(mode)[faction] = index;
            changes.Add(Change.Loadout);
        }

        // ---------- saving ----------

        /// <summary>Stores a copy of the team. Half a team is not kept once the player has enough fighters for a whole one.</summary>
        /// <param name="autosave">True sends it now, false with the next request that takes teams along, nothing only stores it here.</param>
        public static void SaveTeam(BattleTeam team, string? teamKey, bool? autosave)
        {
            if (Inventory.HeroCountUnique >= FullTeam && !team.IsGucci && !team.IsBossSmashTeam)
                return;
            var key = teamKey ?? team.TeamKey ?? UI_TeamPopup.GetCurrentTeamKey();
            AllTeams[key] = new BattleTeam(team) { TeamKey = key };
            if (autosave == true)
                SaveHeroTeamsServerly(key);
            else if (autosave == false)
                FormationChanged = true;
        }

        public static void SaveHeroTeamsServerly(string? teamKey)
        {
            PlayFabManager.SaveTeams(teamKey);
            FormationChanged = false;
        }

        public static void SaveDefenseTeam(string? teamKey) => SaveHeroTeamsServerly(teamKey);

        public static void RemoveTeam(string teamKey) => AllTeams.Remove(teamKey);

        /// <summary>The team also defends the player in the arena: whoever attacks must meet its present form.</summary>
        public static bool IsArenaSave(string? teamKey, bool checkArenaSave) =>
            !UI_TeamPopup_Picker.IsFactionTeam
            && (!checkArenaSave || FormationChanged)
            && !XpUnlocksManager.IsLocked(XpUnlockRules.XpUnlockType.Arena)
            && Loadouts.TryGetValue(BattleMode.ArenaDefense, out var defence)
            && defence.ToString() == teamKey;

        /// <summary>The player's very first team: the best fighter of each kind. Nothing when there is one already.</summary>
        public static BattleTeam? CheckForFirstEverTeam()
        {
            if (AllTeams.ContainsKey("0") || Inventory.HeroCount == 0)
                return null;
            var team = new BattleTeam(BattleTeam.AutoSaveNewTeam()) { TeamKey = "0" };
            SaveTeam(team, "0", autosave: true);
            return team;
        }

        // ---------- hard boosts ----------

        public static int GetHardBoostSelection(string heroId, int slot) =>
            HardBoosts.TryGetValue(heroId, out var choices) && slot < choices.Length ? choices[slot] : 0;

        public static void SetHardBoostSelection(string? heroId, int slot, int selection)
        {
            if (string.IsNullOrEmpty(heroId) || GetHardBoostSelection(heroId, slot) == selection)
                return;
            if (!HardBoosts.TryGetValue(heroId, out var choices))
                HardBoosts[heroId] = choices = new int[HardBoostSlots];
            if (slot >= choices.Length)
                return;
            choices[slot] = selection;
            MarkHardBoostsChanged();
        }
    }
}
