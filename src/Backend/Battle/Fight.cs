using System.Reflection;
using static Rules.Enums;

namespace Backend.Battle;

/// <summary>
/// Names the mode of a <see cref="Fight"/>. With a constructor <c>(Player, BattleCall)</c> the class answers the BATTLE calls of
/// that mode; a mode with a call of its own makes the object in its server function and calls <see cref="Fight.Run"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FightAttribute(BattleMode mode) : Attribute
{
    public BattleMode Mode { get; } = mode;
}

/// <summary>The backend's side of a battle mode: one class in the feature's folder, one object for each fight. See docs/battle.md.</summary>
/// <param name="teamKey">The saved team that the client names; without one, the loadout that the mode used last.</param>
public abstract class Fight(Player player, string? teamKey)
{
    const int EnemySlots = 6;

    static readonly Dictionary<BattleMode, ConstructorInfo> answering = (
        from type in typeof(Fight).Assembly.GetTypes()
        where !type.IsAbstract && type.IsSubclassOf(typeof(Fight))
        let constructor = type.GetConstructor([typeof(Player), typeof(BattleCall)])
        where constructor is not null
        select (ModeOf(type), constructor)
    ).ToDictionary();

    protected Player Player { get; } = player;
    protected Muster Muster => Player.Content.Muster;
    protected BattleMode Mode => ModeOf(GetType());

    static BattleMode ModeOf(Type type) =>
        type.GetCustomAttribute<FightAttribute>()?.Mode ?? throw new InvalidOperationException($"{type.Name} needs a [Fight] attribute.");

    internal static Fight For(Player player, BattleCall call) =>
        answering.GetValueOrDefault((BattleMode)call.Index) is { } constructor
            ? (Fight)constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, [player, call], null)
            : throw new Refusal($"There are no battles of the kind {(BattleMode)call.Index} yet.");

    /// <summary>Refuses a fight that may not be (lock, day, limit, the mode's team rule) and charges its price.</summary>
    protected abstract void Admit(TeamSnapshot team);

    /// <summary>The other side: <c>Muster.Enemies(row)</c> from a table, <see cref="AsEnemies"/> from somebody's team.</summary>
    protected abstract IEnumerable<Combatant> Enemies();

    /// <summary>Pays, counts or remembers the outcome, and adds the mode's keys to <c>Player.Claims</c>.</summary>
    protected abstract void Settle(BattleOutcome outcome);

    /// <summary>The player's team. It may also be one that the mode has stored.</summary>
    protected virtual TeamSnapshot OwnTeam() => TeamSnapshot.Of(Player, teamKey ?? SavedTeams.KeyOf(Player, Mode));

    /// <summary>The team whose fighters the call names by slot.</summary>
    protected TeamSnapshot NamedTeam(BattleCall call)
    {
        var ids = (call.Id ?? "").Split(',');
        if (ids.Length > 6)
            throw new Refusal("A team has six slots.");
        return TeamSnapshot.Of(Player, [.. ids.Select(id => id.Length > 0 ? Player.Heroes.Get(id) : null)], call.TeamKey ?? "");
    }

    /// <summary>How one of the player's fighters enters: the place for a lifted level, a bonus or health that is carried over.</summary>
    protected virtual Combatant Enter(FighterSnapshot fighter) => Muster.Hero(fighter);

    protected virtual BattleOutcome Simulate(BattleSetup setup) => new BattleSimulator(Player.Content.Battles).Run(setup);

    /// <summary>The log as the client gets it, after <see cref="Settle"/>.</summary>
    protected virtual string Pack(BattleOutcome outcome) => MivvoZip.Compress(outcome.Log.Span);

    /// <summary>The common level of modes that lift all of the player's fighters.</summary>
    protected int? LiftedLevel => Player.Heroes.LiftedLevel;

    /// <summary>A team on the other side's slots. Its owner need not exist.</summary>
    protected IEnumerable<Combatant> AsEnemies(TeamSnapshot team, int? lifted = null) =>
        team.Fighters.Select(fighter => Muster.Hero(fighter with { Slot = EnemySlots + fighter.Slot, Id = null }, lifted));

    /// <summary>Fights the battle and answers with its log.</summary>
    public Claims Run()
    {
        Player.Claims[BattleCall.Results] = Pack(Resolve());
        return Player.Claims;
    }

    /// <summary>Fights and settles a battle that nobody watches.</summary>
    public BattleOutcome Resolve()
    {
        var team = OwnTeam();
        Admit(team);
        if (team.Fighters.Count == 0)
            throw new Refusal("This team is empty.");
        if (team.Fighters.DistinctBy(fighter => fighter.Hero).Count() < team.Fighters.Count)
            throw new Refusal("A fighter stands in this team twice.");
        var outcome = Simulate(
            new BattleSetup
            {
                Mode = Mode,
                Seed = (ulong)Player.Random.NextInt64(),
                Combatants = [.. team.Fighters.Select(Enter), .. Enemies()],
            }
        );
        Settle(outcome);
        return outcome;
    }
}
