using System.Text.Json;
using System.Text.Json.Nodes;
using Game.Arena;

namespace Game.Battle;

/// <summary>The record of one battle, as the backend reckoned it. The stage plays it and decides nothing.</summary>
public sealed class BattleResultData
{
    /// <summary>Older records cannot be played any more.</summary>
    public const int BATTLE_VERSION = 3;

    /// <summary>The player has skipped the rest of the battle.</summary>
    public static bool IsBattleSkipped { get; set; }

    /// <summary>How hard the blows of the battle are: it sets the size of the numbers.</summary>
    public sealed record StatDeets(float Top, float Bottom, float FontSizeCap);

    public List<TargetData> PreBattleTags { get; } = [];

    /// <summary>The combatants' records; the figures are made from them.</summary>
    public List<JsonNode?> heroesServerData { get; private set; } = [];
    public List<List<AttackData>> AttackList { get; } = [];
    public List<AttackData> EndOfRoundList { get; } = [];

    /// <summary>The rounds after which a stage of a longer fight is won.</summary>
    public List<int> FantasyRounds { get; private set; } = [];

    /// <summary>The figures, in the order of the records.</summary>
    public List<Hero> AllHeroes { get; } = [];

    public Hero? GetHeroByBattleIndex(int battleIndex) =>
        AllHeroes.Find(hero => !hero.Destroyed && hero.BattleStats?.BattleIndex == battleIndex);

    /// <summary>The slots whose combatants will rise again, once for each time.</summary>
    public List<int> AllRevives { get; } = [];
    public int RoundCount { get; private set; }
    public StatDeets? Deets { get; private set; }
    public PvpData? PvpData { get; private set; }

    /// <summary>The round that is being played.</summary>
    public int CurrentRound { get; set; }
    public bool IsVictorious { get; private set; }
    public bool IsLoaded { get; private set; }
    public bool IsDataDepricated { get; private set; } = true;

    /// <param name="data">The log as a JSON object, or as the text that the backend packs it into.</param>
    public BattleResultData(JsonNode? data)
    {
        if (data is JsonValue value && value.TryGetValue<string>(out var text))
            data = Unpack(text);
        if (data is not JsonObject keys)
        {
            Core.LogWarning("NO CIGAROO: " + data?.GetValueKind());
            return;
        }
        foreach (var (key, node) in keys)
            if (node != null)
                Load(key, node);

        if (AttackList.Count > 0)
            RegisterDamageFxTypes();
        RegisterAllRevives();
        IsLoaded = true;
    }

    static JsonNode? Unpack(string text)
    {
        try
        {
            return JsonNode.Parse(MivvoZip.Decompress(text));
        }
        catch (Exception fault) when (fault is JsonException or FormatException or InvalidDataException)
        {
            return null;
        }
    }

    void Load(string key, JsonNode value)
    {
        switch (key)
        {
            case "Version":
                IsDataDepricated = Core.TryParseInt(value, true) < BATTLE_VERSION;
                break;
            case "IsVictorious":
                IsVictorious = Core.TryParseBool(value, true);
                break;
            case "RoundCount":
                RoundCount = Core.TryParseInt(value, true);
                break;
            case "FantasyRounds":
                if (value is JsonArray stages)
                    FantasyRounds = [.. stages.Select(round => Core.TryParseInt(round, true))];
                break;
            case "Heroes":
                if (value is JsonArray heroes)
                    heroesServerData = [.. heroes];
                break;
            case "PreBattleTags":
                AttackData.LoadTargetDataList(value as JsonArray, PreBattleTags);
                break;
            case "AttackData" or "AttackDataSplit" when value is JsonArray rounds:
                AttackList.AddRange(rounds.OfType<JsonArray>().Select(round => round.Select(attack => new AttackData(attack)).ToList()));
                break;
            case "Rounds" when value is JsonArray ends:
                EndOfRoundList.AddRange(ends.Select(end => new AttackData(end)));
                break;
            case "AttackData" or "AttackDataSplit" or "Rounds":
                Core.LogError(key);
                break;
            case "PvpData":
                if (value is JsonObject)
                    PvpData = new PvpData(value);
                break;
        }
    }

    void RegisterDamageFxTypes()
    {
        var damages = AttackList
            .SelectMany(round => round)
            .SelectMany(attack => attack.TargetsData)
            .Select(target => target.Damage)
            .ToList();
        if (damages.Count == 0)
            return;
        var top = damages.Max();
        var cap = top switch
        {
            > 1_000_000 => 1f,
            > 100_000 => 0.9f,
            > 50_000 => 0.77f,
            _ => 0.68f,
        };
        Deets = new StatDeets(top, damages.Min(), cap);
    }

    void RegisterAllRevives() =>
        AllRevives.AddRange(
            AttackList
                .SelectMany(round => round)
                .Concat(EndOfRoundList)
                .SelectMany(attack => attack.EndOfAttackTargets)
                .Where(target => target.IsRevival)
                .Select(target => target.BattleIndex)
        );

    /// <summary>0 for the weakest blow of the battle, up to the battle's limit for the hardest.</summary>
    public float GetDmgFontSizeAbouts(long dmg)
    {
        if (Deets == null)
            return 0;
        if (Deets.Top <= Deets.Bottom)
            return Deets.FontSizeCap; // all blows are alike
        return Math.Min((dmg - Deets.Bottom) / (Deets.Top - Deets.Bottom), Deets.FontSizeCap);
    }

    [Reset]
    static void ForgetSkip() => IsBattleSkipped = false;
}
