using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Game;

/// <summary>
/// The figure of one combatant on the stage. It decides nothing: its mirror follows the log, and the figure shows it.
/// </summary>
public sealed partial class Hero : Component
{
    public enum Status { None, Idle, Attack, Hit, Death }

    /// <summary>Seconds for which play holds after somebody has fallen.</summary>
    public const float DEATH_DELAY = 0.5f;

    /// <summary>The mirror; made when the figure is set up.</summary>
    public BattleStatsProfile BattleStats { get; private set; } = null!;
    public HeroData? heroData { get; private set; }
    public Status status { get; private set; }

    /// <summary>Finished attacks in this round.</summary>
    public int MultiAttackCounter { get; private set; }

    /// <summary>Orbs thrown in this round.</summary>
    public int orb_round_cache { get; private set; }

    /// <param name="data">The combatant's record in the log; nothing hides the figure.</param>
    public void SetupHero(JsonNode? data)
    {
        Core.SetActive(this, data != null);
        if (data == null) return;
        BattleStats = new BattleStatsProfile(this, data, BattleManager.BattleMode);
        // A hero who was given away since then is shown as the table describes it.
        heroData = BattleStats.IsEnemy ? null : Inventory.GetHeroFromInstanceID(BattleStats.Id);
        heroData ??= new HeroData(HeroDB.GetRawData(BattleStats.HeroName), BattleStats.Progress);
        status = Status.Idle;
        Listen(true);
    }

    protected override void OnDestroy() => Listen(false);

    private void Listen(bool on)
    {
        if (Events.Instance is not { } events) return;
        events.On_Round_Start -= OnRoundStart;
        events.On_Turn_Ended -= OnTurnEnded;
        events.On_Round_Finish -= OnRoundFinish;
        if (!on) return;
        events.On_Round_Start += OnRoundStart;
        events.On_Turn_Ended += OnTurnEnded;
        events.On_Round_Finish += OnRoundFinish;
    }

    private void OnRoundStart(int round)
    {
        orb_round_cache = 0;
        if (BattleStats.IsDeD) return;
        if (BattleManager.GetHeadCount(BattleStats.IsEnemy) == 1) BattleStats.Statuses.Uncloak();
        BattleStats.Statuses.CheckBubble(BattleStats.Battle_HP, struck: false);
    }

    private void OnTurnEnded(int turnValue) => BattleStats.Statuses.TurnEnded();
    private void OnRoundFinish() => MultiAttackCounter = 0;

    public void OnMyAttackFinished() => MultiAttackCounter++;
    public void OnRoundEnded() => BattleStats.OnRoundEnded();

    public bool IsMyTurn => BattleManager.Instance?.CurrentAttack?.Attacker == BattleStats.BattleIndex;
}
