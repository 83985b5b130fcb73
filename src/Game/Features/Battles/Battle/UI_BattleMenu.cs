using Game.Progression;

namespace Game.Battle;

/// <summary>
/// The controls of a running battle. It owns the clock of the game while the battle lasts: the chosen speed, almost none during a
/// pause, the usual one at the end.
/// </summary>
public sealed partial class UI_BattleMenu : Component
{
    /// <summary>The account level that opens each speed, and how fast it is.</summary>
    static readonly int[] LOCKS = [0, 2, 20, 50, 100];
    static readonly float[] SPEEDS = [1, 1.35f, 1.5f, 1.75f, 2];

    /// <summary>The fastest speed that was open when the player last looked. The key tells of a faster one.</summary>
    const string SPEED_SEEN = "BattleSpeedSeen";

    /// <summary>The time scale of a pause. Above 0, so that routines that wait for game time still end.</summary>
    const float Frozen = 0.0001f;

    static Ref<UI_BattleMenu> instance;

    public static UI_BattleMenu? Instance => instance.Value;

    bool isBattleStarted,
        isBattleOver,
        isSpeedChange,
        _ip;

    public bool IsPaused
    {
        get => _ip;
        private set
        {
            if (_ip == value)
                return;
            _ip = value;
            UpdatePauseness();
        }
    }

    static bool CanSkip => BattleManager.IsReplay || BattleManager.Fight.CanSkip;

    protected override void Awake()
    {
        instance = this;
        Listen(Events.On_Gameplay_Start, OnGameStart);
        Listen(Events.On_Round_Start, OnRoundStart);
        Listen(Events.On_BattleOver, OnBattleOver);
        Listen(Events.On_AndroidBackClicked, OnAndroidBackClicked);
        Setup();
    }

    protected override void OnDestroy()
    {
        Time.Scale = 1;
    }

    // ---------- speed ----------

    static int GetSpeedIndex => Math.Clamp(UserData.Settings.BattleSpeed, 0, SPEEDS.Length - 1);
    static float GetSpeed => SPEEDS[GetSpeedIndex];
    static int FastestOpen => Array.FindLastIndex(LOCKS, static level => Statistics.XpLevel >= level);

    public void RefreshTimeSpeed()
    {
        if (!IsPaused && !isBattleOver)
            Time.Scale = GetSpeed;
    }

    void OnGameStart()
    {
        isBattleStarted = true;
        if (GetSpeedIndex > 0) // else a developer's own speed stays
            Time.Scale = GetSpeed;
    }

    public void OnSpeedClicked()
    {
        if (isBattleOver || IsPaused)
            return;
        SoundManager.Click(true);
        Settings.SetInteger(SPEED_SEEN, FastestOpen);
        speedNews.Active = false;
        isSpeedChange = true;
        IsPaused = true;
        for (var i = 0; i < speedOptions.Length; i++)
            speedOptions[i].HighlightMe(i == GetSpeedIndex);
    }

    public void OnSpeedOptionClicked(int index)
    {
        if (isBattleOver || !IsPaused)
            return;
        UserData.Settings.BattleSpeed = index;
        RefreshSpeedVisuals();
        IsPaused = false;
    }

    // ---------- pause ----------

    public void OnPauseClicked()
    {
        if (isBattleOver || IsPaused || UI_UnlockPopup.IsOn)
            return; // a pause would stop the talk
        SoundManager.Click(false);
        isSpeedChange = false;
        IsPaused = true;
    }

    public void OnResumeClicked()
    {
        if (!IsPaused)
            return;
        IsPaused = false;
        SoundManager.Click(true);
    }

    void UpdatePauseness()
    {
        Time.Scale =
            IsPaused ? Frozen
            : isBattleStarted && !isBattleOver ? GetSpeed
            : 1;
        ShowPanels();
    }

    public void OnAndroidBackClicked()
    {
        if (!isBattleStarted || isBattleOver)
            return;
        if (signs.IsOpen)
            signs.CloseMe();
        else if (IsPaused)
            OnResumeClicked();
        else
            OnPauseClicked();
    }

    /// <summary>Pauses when the window loses the focus.</summary>
    protected override void OnFocus(bool focused)
    {
        if (!focused && !IsPaused && isBattleStarted && BattleManager.IsGucci)
            OnPauseClicked();
    }

    // ---------- leaving ----------

    public void OnSkipClicked()
    {
        if (isBattleOver || BattleManager.Instance is not { } battle || !BattleManager.IsLoaded)
            return;
        SoundManager.ClickPositive();
        IsPaused = false;
        battle.OnSkipped();
        Events.Instance?.BATTLE_GAMEOVER();
    }

    void OnBattleOver()
    {
        IsPaused = false;
        isBattleOver = true;
        Time.Scale = 1;
        Hide();
    }

    /// <summary>The fight is given up. Nothing was won, nothing is lost.</summary>
    public void OnQuitClicked()
    {
        if (isBattleOver)
            return;
        SoundManager.Click(false);
        isBattleOver = true;
        BattleManager.Instance?.Leave(BattleManager.Fight.GoHome());
    }

    public void OnRetryClicked()
    {
        if (isBattleOver)
            return;
        SoundManager.Click(false);
        isBattleOver = true;
        BattleManager.Instance?.Leave(BattleManager.Fight.Retry());
    }
}
