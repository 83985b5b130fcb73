using System.Text.Json.Nodes;
using Game.Teams;

namespace Game.Battle;

/// <summary>
/// The client's side of a battle mode: one class in the feature's folder, one object for each fight. The team screen, the stage and
/// the results ask it and know no mode themselves. See docs/battle.md.
/// </summary>
/// <remarks>Every class needs a constructor without parameters that reads nothing: <see cref="Create"/> finds it by its mode.</remarks>
public abstract class FightMode : FightPlan
{
    /// <summary>A fight of this mode with nothing chosen, for scripts and replays.</summary>
    public static FightMode Create(BattleMode mode) => Types.GetValueOrDefault(mode) is { } type ? Make(type) : new NoFight();

    static Dictionary<BattleMode, Type> Types => types.Value;

    static readonly Lazy<Dictionary<BattleMode, Type>> types = new(() =>
        Announced.Subclasses<FightMode>().ToDictionary(static type => Make(type).Mode)
    );

    static FightMode Make(Type type) => (FightMode)Activator.CreateInstance(type)!;

    // ---------- the request ----------

    /// <summary>The team that the player has confirmed.</summary>
    public BattleTeam? Team { get; private set; }

    public sealed override void Start(BattleTeam team)
    {
        Team = team;
        OnBattleTeamConfirmed();
    }

    /// <summary>The fighters by slot. A team of fewer than six may not be saved, so a mode that allows it sends them along.</summary>
    protected string FightersBySlot =>
        string.Join(',', Enumerable.Range(0, TeamSnap.deckmax).Select(slot => Team?.Team.GetValueOrDefault(slot)?.InstanceID));

    /// <summary>A mode with a scene of its own before the battle shows it here, and sends the request when that is over.</summary>
    protected virtual void OnBattleTeamConfirmed() => GameManager.SendBattleRequest(this);

    /// <summary>Charges what the fight costs. The request goes out right afterwards.</summary>
    public virtual void Pay() { }

    /// <param name="usual">Names the mode and the team, and carries changed teams. Add to it with <c>with</c>, or make another call of it.</param>
    public virtual ICall MakeCall(BattleCall usual) => usual;

    /// <summary>The mode's share of the answer, when the log has been read. Not called for a replay.</summary>
    public virtual void OnAnswer(JsonObject answer) { }

    /// <summary>The keys that <see cref="OnAnswer"/> reads. A key that nobody reads is logged as an error.</summary>
    public virtual IEnumerable<string> OwnAnswerKeys => [];

    /// <summary>The answer held no battle, and the player has been told why. Gives back what was paid and says where to go.</summary>
    public virtual ScreenState Refused() => GoHome();

    // ---------- the stage ----------

    public abstract Popups Scene { get; }

    /// <summary>The pictures of the scene, where it has several sets.</summary>
    public virtual string SceneryOf(string scene) => scene;

    public override string Backdrop => Scene.ToString();

    /// <summary>Off: the fight is seen to its end or given up, and the pause offers <see cref="Retry"/> and <see cref="Quit"/>.</summary>
    public virtual bool CanSkip => true;

    /// <summary>The player's team stands on the enemy's slots, as in the replay of an attack on them.</summary>
    public virtual bool IsDefending => false;

    /// <summary>The other side stands around a boss.</summary>
    public virtual bool HasBoss => false;

    /// <summary>With a name here, the log's boss towers over its half of the stage and its health spans the screen.</summary>
    public virtual string? GiantName => null;

    /// <summary>The damage shown above the giant includes what its gang takes.</summary>
    public virtual bool ScoresGangDamage => false;

    /// <summary>The colors of a boss that is drawn for each faction, where they are not its own.</summary>
    public virtual ColorType? BossFaction => null;

    /// <summary>All figures stand on their places and the intro begins. Also called for a replay.</summary>
    public virtual void OnStageSet() { }

    // ---------- the end ----------

    public abstract ModeResults MakeResults();

    /// <summary>Leads on from the results. Brings the mode's screens back and says where the player is then.</summary>
    public abstract ScreenState Return(bool won);

    /// <summary>Leads back to the choice of the team, from the pause or after a practice fight.</summary>
    public abstract ScreenState Retry();

    /// <summary>The player goes straight to the lobby: closes the mode's screens behind the battle.</summary>
    public abstract void Quit();

    public ScreenState GoHome()
    {
        Quit();
        return ScreenState.MainLobby;
    }
}

/// <summary>What the screens show while no mode is chosen.</summary>
sealed class NoFight : FightMode
{
    public override BattleMode Mode => BattleMode.None;
    public override Popups Scene => Popups.BATTLE_CAMPAIGN_A1;
    public override string Backdrop => nameof(Popups.BATTLE_SPAR);

    protected override TeamRules MakeRules() => TeamRules.Usual with { HasLoadouts = false };

    public override ModeResults MakeResults() => new();

    public override ScreenState Back() => StateManager.PreviousState;

    public override ScreenState Return(bool won) => GoHome();

    public override ScreenState Retry() => GoHome();

    public override void Quit() { }
}
