using System.Text.Json;
using System.Text.Json.Nodes;
using Game.Profiles;

namespace Game.Guild;

/// <summary>One guild as the backend describes it. The events read their own keys with the indexer, <see cref="Number"/> and <see cref="Json"/>.</summary>
public sealed class GuildData
{
    const string UserKey = "_User_",
        AdminKey = "_Admin_",
        ModKey = "_Mod_";

    const int RefreshSeconds = 30;

    readonly Dictionary<string, string> texts = [];

    /// <summary>Privacy, level and emblem.</summary>
    public sealed record SettingsData(
        bool IsPrivate = false,
        int XpRequirement = 0,
        int Badge = 0,
        int Flag = 0,
        int BadgeSec = 0,
        int Crest = 0
    )
    {
        /// <summary>The emblem's pictures, the lower one first: for a <see cref="Standing"/>.</summary>
        public string[] Emblem => [Known($"gb_{Badge:00}_{BadgeSec:00}", "gb_00_00"), Known($"gc_{Crest:00}", "gc_00")];

        public string FlagPicture => Known($"flag_icon__{Flag:00}", "flag_icon__00");

        static string Known(string picture, string otherwise) => Pictures.Exists(Kit.Atlas, picture) ? picture : otherwise;

        public static SettingsData Read(JsonNode? data)
        {
            var json = data as JsonObject ?? [];
            return new(
                Core.TryParseBool(json[nameof(IsPrivate)]),
                Number(nameof(XpRequirement)),
                Number(nameof(Badge)),
                Number(nameof(Flag)),
                Number(nameof(BadgeSec)),
                Number(nameof(Crest))
            );

            int Number(string key) => json[key] is { } value ? Math.Max(0, Core.TryParseInt(value)) : 0;
        }
    }

    /// <summary>Every value of a guild object is a text; anything else is skipped.</summary>
    public GuildData(JsonNode? serverData)
    {
        foreach (var (key, value) in serverData as JsonObject ?? [])
            if (value?.GetValueKind() == JsonValueKind.String)
                texts[key] = value.ToString();
        foreach (var key in texts.Keys)
            if (IdAfter(UserKey, key) is { } id && Json(key) is JsonObject data && new GuildMember(data) is var member && member.Id == id)
                Members.Add(member);
        Admins = [.. texts.Keys.Select(static key => IdAfter(AdminKey, key)).OfType<string>()];
        Mods = [.. texts.Keys.Select(static key => IdAfter(ModKey, key)).OfType<string>().Except(Admins)];
        Settings = SettingsData.Read(Json(nameof(Settings)));

        static string? IdAfter(string start, string key) => key.StartsWith(start, StringComparison.Ordinal) ? key[start.Length..] : null;
    }

    public static SettingsData NewGuildSettings() =>
        new(
            Badge: GameRandom.Shared.Next(GuildRules.Badges),
            Flag: GameRandom.Shared.Next(GuildRules.Flags),
            BadgeSec: GameRandom.Shared.Next(GuildRules.BadgeColours),
            Crest: GameRandom.Shared.Next(GuildRules.Crests)
        );

    public string? this[string key] => texts.GetValueOrDefault(key);

    public long? Number(string key) => long.TryParse(this[key], out var number) ? number : null;

    /// <summary>A nested value, parsed anew at each call; null when it is missing or unreadable.</summary>
    public JsonNode? Json(string key)
    {
        try
        {
            return this[key] is { } text ? JsonNode.Parse(text) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    DateTime Date(string key) => this[key] is { } text ? Core.TryParseDateTimeUTC(JsonValue.Create(text), true) : default;

    public string GroupId => this[nameof(GroupId)] ?? "";

    public string? OwnerId => this[nameof(OwnerId)];
    public string? OwnerCharacterId => this[nameof(OwnerCharacterId)];

    /// <summary>Not yet escaped for a label.</summary>
    public string Name => this[nameof(Name)] ?? "";

    /// <summary>A generated guild's motto is in the player's language.</summary>
    public string Description => field ??= Texts.Translate("motto_", this[nameof(Description)] ?? "");
    public SettingsData Settings { get; }
    public List<GuildMember> Members { get; } = [];
    public List<string> Admins { get; }
    public List<string> Mods { get; }
    public DateTime CreationTime => Date("Creation");
    public DateTime LoadTime { get; } = CloudStats.MivvoNow;

    public bool IsLoadedProperly => GroupId.Length > 0;
    public bool IsMine => GroupId == UserData.MyGuildData?.GroupId;
    public int GuildSize => Members.Count > 0 ? Members.Count : (int)(Number(nameof(GuildSize)) ?? 0);
    public bool IsFull => GuildSize >= CloudStats.MaxGuildSize;
    public bool IsGuildLessThan2DaysOld => (CloudStats.MivvoNow - CreationTime).TotalDays < 2;
    public bool IsRefreshyTime => CloudStats.IsStale(LoadTime, TimeSpan.FromSeconds(RefreshSeconds));

    // ---------- members ----------

    public GuildMember? GetMember(string? id) => Members.Find(member => member.Id == id);

    public bool IsUser(string? id) => GetMember(id) is not null;

    public GuildRole RoleOf(string? id) =>
        !IsUser(id) ? GuildRole.None
        : Admins.Contains(id!) ? GuildRole.Leader
        : Mods.Contains(id!) ? GuildRole.Officer
        : GuildRole.Member;

    public GuildRole MyRole => RoleOf(UserProfile.PlayFabID);
    public bool IsModCapped => Mods.Count >= CloudStats.GetValue(CloudStats.StatType.GuildModsMax);

    /// <summary>Only a leader or an officer is told of them.</summary>
    public int Applications => (int)(Number(nameof(Applications)) ?? 0);

    // ---------- the boss weeks' ranking ----------

    /// <summary>Of the running boss event, else of the last one.</summary>
    public int GuildPoints => (int)(Number(nameof(GuildPoints)) ?? 0);
    public int BossKills
    {
        get => (int)(Number(GuildKeys.BossKills) ?? 0);
        set => texts[GuildKeys.BossKills] = value.ToString();
    }

    /// <summary>From 0.</summary>
    public int? MechPosition => (int?)Number("LeaderboardPosition");
    public int MilestonePosition => GetMilestonePosition(GuildPoints);

    static readonly string[] metals = ["bronze", "silver", "gold", "emerald", "sapphire", "amethyst", "diamond", "obsidian", "onyx"];

    public static int GetMilestonePosition(int guildPoints) => GuildRules.TierOf(TuningDB.Table, guildPoints);

    /// <summary>"Bronze III" to "Onyx I".</summary>
    public static string GetMilestoneRankNameFromIndex(int tier) =>
        $"{LanguageManager.Get($"arena_tier_{metals[tier / 3]}")} {Core.ToRoman(3 - tier % 3)}";

    public static string TierPicture(int tier) => $"guild_tier_{tier:00}";

    // ---------- leaving: the player's own guild only ----------

    public DateTime MyJoinDate => Date("GuildJoinDate");

    /// <summary>Members may leave: no event runs, or it is a boss week in which nothing has been achieved yet.</summary>
    public bool IsQuittable => UserData.IsEventInCooldown || UserData.IsMechWeek && this["HasHunted"] != "true";

    public TimeSpan QuitCooldownLeft => MyJoinDate.AddMinutes(CloudStats.GuildQuitCooldown) - CloudStats.MivvoNow;

    /// <summary>The next of this week's three bundles, while the boss event runs.</summary>
    public static PurchaseType? GuildSaleType =>
        UserData.Guild.HasGuild && !UserData.IsMechEventOff
            ? GuildBundleRules.Next(static product => UserData.Purchases.HasPurchase(product, UserData.LoginWeek))
            : null;
}

/// <summary>A member of a guild, or somebody who applies.</summary>
public sealed class GuildMember(JsonObject data)
{
    public FriendProfile Profile { get; } = new(data);

    public string Id => Profile.PlayFabId ?? "";

    /// <summary>When the guild was fetched.</summary>
    public bool IsOnline => Core.TryParseBool(data[nameof(IsOnline)]);
}
