using System.Text.Json.Nodes;

namespace Game.Battle;

/// <summary>
/// The figure of one combatant on the stage. It decides nothing: its mirror follows the log, and the figure shows it.
/// This class is its body; bars, status looks, orbs and the K.O. letters are parts of their own.
/// </summary>
public sealed partial class Hero : Component
{
    public enum Status
    {
        None,
        Idle,
        Attack,
        Hit,
        Death,
    }

    /// <summary>Seconds for which play holds after somebody has fallen.</summary>
    public const float DEATH_DELAY = 0.5f;

    /// <summary>The slot of the boss in fights that have one behind a team.</summary>
    public const int HARD_BOSS_INDEX = 10,
        FANTASY_BOSS_INDEX = 10;

    /// <summary>The "mirror": this combatant's state as the log has set it so far. Made in <see cref="SetupHero"/>.</summary>
    public BattleStatsProfile BattleStats { get; private set; } = null!;
    public HeroData? heroData { get; private set; }
    public Status status { get; private set; }

    /// <summary>Finished attacks in this round.</summary>
    public int MultiAttackCounter { get; private set; }

    /// <summary>Units of the battle from the floor to the top of its head.</summary>
    public float BodyHeight { get; private set; } = 60;

    Vector2 originalPosition,
        punchMePosition;
    internal bool isBattleRunning;

    /// <param name="data">The combatant's record in the log; nothing hides the figure.</param>
    public void SetupHero(JsonNode? data)
    {
        Core.SetActive(this, data != null);
        if (data == null)
            return;
        BattleStats = new BattleStatsProfile(this, data, BattleManager.BattleMode);
        // A hero who was given away since then is shown as the table describes it.
        heroData =
            BattleStats.IsEnemy || DebugBattle.Replaces(BattleStats.BattleIndex, BattleManager.BattleMode)
                ? null
                : Inventory.GetHeroFromInstanceID(BattleStats.Id);
        heroData ??= new HeroData(HeroDB.GetRawData(BattleStats.HeroName), BattleStats.Progress);
        OffsetNode.Scale = new Vector2(Dir, 1);
        SetupSpecialLooks();
        Hud.SetupHud();
        MeasureBody();
        AnimIdle(0, false);
        AnimateHPBar();
        UpdateAndAnimateSkillBar(-1);
        FollowBattle();
        if (Core.IsDevelopment)
            Node.Add(Hero_Debugger.Build(this).Node);
    }

    /// <summary>Remembers the place that the director has given it.</summary>
    public void SetupPosition()
    {
        originalPosition = Node.Position;
        UpdateDepth(false);
        punchMePosition =
            originalPosition + new Vector2(Dir * (OffsetManager.GetHeroExtraWidth(GetHeroName()) + PUNCH_OFFSET_X), -PUNCH_OFFSET_Y);
    }

    // ---------- who it is ----------

    /// <summary>Where it looks: 1 to the right, -1 to the left.</summary>
    public int Dir => BattleStats.IsEnemy ? -1 : 1;

    public HeroName GetHeroName() => HeroData.Exists(heroData) ? heroData.Name : BattleStats.HeroName;

    public bool IsFrontRow => BattleStats.TeamIndex < 3;
    public bool IsGameOver => !BattleManager.IsGucci;
    public bool IsAttacking => status == Status.Attack;

    /// <summary>In the enemy's place during practice, and standing: it never strikes.</summary>
    public bool IsTrainingTarget => BattleManager.BattleMode == BattleMode.Training && BattleStats is { IsEnemy: true, IsAlive: true };

    /// <summary>The middle of its body, in the world.</summary>
    public Vector2 CenterMassPosition => VectorX.AddY(Node.WorldPosition, BodyHeight * Node.Scale.Y * BattleManager.FIGURE_SCALE * 0.45f);

    /// <summary>Lower on the screen lies in front. Who strikes lies before its row. A giant would hide the others, so it lies behind all until it strikes.</summary>
    public void UpdateDepth(bool priority)
    {
        var depth = IsGiant && !priority ? 0 : BattleManager.GetBattleDepth(Node.WorldPosition.Y, priority);
        Behind.Depth = HeroSprite.Depth = Before.Depth = depth;
    }

    // ---------- the battle's events ----------

    void FollowBattle()
    {
        Listen(Events.On_Gameplay_Start, OnGamePlayStart);
        Listen(Events.On_Round_Start, OnRoundStart);
        Listen(Events.On_Turn_Ended, OnTurnEnded);
        Listen(Events.On_Round_Finish, OnRoundFinish);
        Listen(Events.On_BattleOver, OnBattleOver);
    }

    void OnGamePlayStart()
    {
        isBattleRunning = true;
        Hud.ToggleHUD(true, 0.2f);
    }

    void OnRoundStart(int round)
    {
        Orbs.orb_round_cache = 0;
        if (BattleStats.IsDeD)
            return;
        if (BattleManager.GetHeadCount(BattleStats.IsEnemy) == 1)
            BattleStats.Statuses.CheckUncloak();
        BattleStats.Statuses.CheckForBubbleMark(BattleStats.Battle_HP, struck: false);
    }

    void OnTurnEnded(int turnValue)
    {
        BattleStats.Statuses.TurnEnded();
        CheckBossCloak();
    }

    void OnRoundFinish() => MultiAttackCounter = 0;

    void OnBattleOver()
    {
        isBattleRunning = false;
        heroData?.ForcedPrefix = null;
    }

    public void OnMyAttackFinished() => MultiAttackCounter++;

    public void OnRoundEnded() => BattleStats.OnRoundEnded();
}
