using System.Text.Json.Nodes;

namespace Game.Battle;

/// <summary>
/// The director of the open battle. It plays the log that the backend has reckoned; what all parts of the battle ask it for, its mode,
/// its log, whose turn it is, stands here.
/// </summary>
public sealed partial class BattleManager : Component
{
    private static Ref<BattleManager> instance;
    private static Ref<Hero> currentAttacker;
    private static readonly FightMode noFight = new NoFight();
    private static FightMode? fight;

    public static BattleManager? Instance => instance.Value;

    /// <summary>The log that is being played; nothing until it has arrived.</summary>
    public static BattleResultData? BattleData { get; private set; }

    /// <summary>The log as it came, so that the battle can be shown again.</summary>
    public static JsonNode? _battleDataRaw { get; private set; }

    /// <summary>The fight that is asked for or played. It stays for its replays.</summary>
    public static FightMode Fight => fight ?? noFight;
    public static BattleMode BattleMode => Fight.Mode;

    /// <summary>A practice fight against a whole team, not against one dummy.</summary>
    public static bool is6v6 { get; set; }

    /// <summary>The attacker has not finished yet. It clears this as its last step.</summary>
    public static bool IsAttacking { get; set; }

    /// <summary>The next battle shows the last one again, without a request.</summary>
    public static bool IsReplay { get; set; }

    /// <summary>The backend has reported too many calls: the battle's start is delayed.</summary>
    public static bool IsServerChillin { get; set; }

    /// <summary>Whose attack is being played; nobody between rounds.</summary>
    public static Hero? CurrentAttacker
    {
        get => currentAttacker.Value;
        private set => currentAttacker = value;
    }

    public static bool IsLoaded => BattleData != null;

    /// <summary>The packed log, for a report of a strange battle.</summary>
    public static string? CurrentBattleRaw => _battleDataRaw is JsonValue value && value.TryGetValue<string>(out var text) ? text : null;

    /// <summary>A battle runs: it was neither skipped nor is it over.</summary>
    public static bool IsGucci => Instance is { IsGameOver: false };
    public static bool IsFantasy => BattleMode == BattleMode.Fantasy;

    public AttackData? CurrentAttack { get; private set; }
    public bool IsGameOver => BattleResultData.IsBattleSkipped || isGameOver;

    /// <summary>The boss's time ran out while some of the player's team still stood.</summary>
    public bool IsGuildOvertimed => isGameOver && GetHeroesInTeam(false).Exists(static hero => hero.BattleStats.StatFinalHp > 0);

    public static Hero? GetHeroByBattleSlot(int slot) => BattleData?.GetHeroByBattleIndex(slot);

    public static List<Hero> GetHeroesInTeam(bool enemies) => [.. Actors.Where(hero => hero.BattleStats.IsEnemy == enemies)];

    public static int GetHeadCount(bool isEnemy) => Actors.Count(hero => hero.BattleStats.IsAlive && hero.BattleStats.IsEnemy == isEnemy);

    internal static IEnumerable<Hero> Actors => BattleData?.AllHeroes.Where(hero => !hero.Destroyed) ?? [];

    [Reset]
    public static void Clear()
    {
        (_battleDataRaw, BattleData, fight) = (null, null, null);
        IsAttacking = IsReplay = IsServerChillin = false;
        arenaReplayCallback = null;
    }
}
