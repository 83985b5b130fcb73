namespace Game.Battle;

/// <summary>
/// The developer's controls of a battle: hold it before each attack, step on, change its speed, skip it. Only a game that was started for
/// developers has them.
/// </summary>
[SurvivesRelaunch("Switches and results for developers")]
public sealed partial class DebugBattle : Component
{
    static readonly float[] speeds = [1, 1.5f, 2, 3];
    static readonly float[] keySpeeds = [1, 2, 3, 5, 7, 9, 12, 15, 20];
    static Ref<DebugBattle> instance;

    public static DebugBattle? Instance => instance.Value;

    /// <summary>The panel is unfolded.</summary>
    public static bool IsOn { get; private set; }

    /// <summary>The battle waits at its next check. The next battle too, if this one ends before it goes on.</summary>
    public static bool DEBUG_PAUSE { get; set; }

    /// <summary>Where a quick battle slows down to its usual speed, if that is wanted.</summary>
    public static int DEBUG_ROUND_INDEX { get; set; } = -1;
    public static int DEBUG_ATTACK_INDEX { get; set; } = -1;
    public static bool AUTO_PAUSER_AUTO_1X { get; set; }

    /// <summary>The battle holds before this fighter's attacks.</summary>
    public static Hero_Debugger? SELECTED_HERO { get; set; }

    /// <summary>Set while the battle stands at the end of a round.</summary>
    public static int? endOfRoundAttackIndex { get; set; }

    /// <summary>Everybody fights as this hero; None: as who they are.</summary>
    public static HeroName TEST_HERO => Core.IsDevelopment ? (HeroName)Settings.GetInteger("TEST_HERO", (int)HeroName.None) : HeroName.None;

    /// <summary>Whether this fighter is replaced: in hard mode the boss alone.</summary>
    public static bool Replaces(int slot, BattleMode mode) =>
        TEST_HERO != HeroName.None && (mode != BattleMode.HardMode || slot == Hero.HARD_BOSS_INDEX);

    // ---------- controls ----------

    protected override void Awake()
    {
        instance = this;
        Time.Scale = Settings.GetFloat("battleSpeed", 1);
        ShowState();
    }

    protected override void OnDestroy()
    {
        DEBUG_ROUND_INDEX = DEBUG_ATTACK_INDEX = -1;
        Time.Scale = 1;
    }

    public void TimeChange(float t)
    {
        Time.Scale = t;
        Settings.SetFloat("battleSpeed", t);
    }

    public void OnClicked()
    {
        IsOn = !IsOn;
        ShowState();
    }

    public void OnDebugClicked() => Hero_Debugger.DEBUG_ON = !Hero_Debugger.DEBUG_ON;

    public void OnPauseClicked()
    {
        DEBUG_PAUSE = !DEBUG_PAUSE;
        ShowState();
    }

    /// <summary>Lets one attack, or one end of a round, pass.</summary>
    public void OnNextClicked()
    {
        if (DEBUG_PAUSE)
            StartRoutine(Next());

        static IEnumerator Next()
        {
            DEBUG_PAUSE = false;
            yield return null;
            DEBUG_PAUSE = true;
        }
    }

    public void GetSkippy()
    {
        if (BattleManager.Instance is not { IsGameOver: false } battle || GameManager.GameplayState != GameplayState.Fighting)
            return;
        if (IsOn)
            OnClicked();
        battle.OnSkipped();
        Events.Instance?.BATTLE_GAMEOVER();
    }

    protected override void Update()
    {
        if (IsOn)
            atkIndexLabel.Text = endOfRoundAttackIndex is { } end
                ? $"[FF0000] EOR [-]#{end}"
                : "ATK #" + (BattleManager.Instance?.CurrentAttack?.AttackIndex.ToString() ?? " ? ");
        if (Keys.WentDown(Key.Space))
            OnPauseClicked();
        if (Keys.WentDown(Key.Right))
            OnNextClicked();
        if (Keys.WentDown(Key.Period))
            Time.Scale = 0.1f;
        if (Keys.WentDown(Key.D0))
            Time.Scale = 0.5f;
        if (Keys.WentDown(Key.Enter))
            Time.Scale = 1;
        for (var i = 0; i < keySpeeds.Length; i++)
            if (Keys.WentDown(Key.D1 + i))
                TimeChange(keySpeeds[i]);
        if (Keys.WentDown(Key.PageDown))
            GetSkippy();
        if (Keys.WentDown(Key.Tab))
            overallFader.Alpha = 1 - overallFader.Alpha;
    }
}

// Where the battle waits for its developer.
public sealed partial class BattleManager
{
    /// <param name="attacker">Who is about to attack; nobody at the end of a round.</param>
    static IEnumerator CheckForDebugging(Hero? attacker)
    {
        if (DebugBattle.Instance is not { } debugger)
            yield break;
        var index = Instance?.CurrentAttack?.AttackIndex;
        DebugBattle.endOfRoundAttackIndex = attacker is null ? index ?? 1 : null;
        if (attacker is not null && DebugBattle.SELECTED_HERO?.hero == attacker && !DebugBattle.DEBUG_PAUSE)
            debugger.OnPauseClicked();
        var isWantedAttack = DebugBattle.DEBUG_ATTACK_INDEX == index;
        var isWantedRound = attacker is null && DebugBattle.DEBUG_ROUND_INDEX == BattleData?.CurrentRound;
        if (DebugBattle.AUTO_PAUSER_AUTO_1X && (isWantedAttack || isWantedRound))
            Time.Scale = 1;
        while (DebugBattle.DEBUG_PAUSE && !isWantedAttack)
            yield return null;
        if (attacker is null)
            DebugBattle.endOfRoundAttackIndex = null;
    }

    /// <summary>Writes down whose attack is being played.</summary>
    public static void PrintMeOut()
    {
        if (Instance?.CurrentAttack is { } attack)
            Core.Log("ATTACKER: {0} / ATK INDEX: {1}", attack.Attacker, attack.AttackIndex);
        else
            Core.LogWarning("NO CURRENT ATTACK");
    }
}
