namespace Game;

/// <summary>The event bus.</summary>
[StandIn("Event bus")]
public sealed class Events : Component
{
    private static Ref<Events> instance;

    public static Events? Instance => instance.Value;

    protected override void Awake() => instance = this;

    public event Action? On_Gameplay_Start, On_Round_Finish, On_BattleOver;
    public event Action<int>? On_Round_Start, On_Turn_Ended;

    public void DAILY_TIME_ENDED() { }
    public void BATTLE_START_GAMEPLAY() => On_Gameplay_Start?.Invoke();
    public void BATTLE_START_ROUND(int roundValue) => On_Round_Start?.Invoke(roundValue);
    public void BATTLE_TURN_ENDED(int attackIndex) => On_Turn_Ended?.Invoke(attackIndex);
    public void BATTLE_FINISH_ROUND() => On_Round_Finish?.Invoke();
    public void BATTLE_GAMEOVER() => On_BattleOver?.Invoke();
}
