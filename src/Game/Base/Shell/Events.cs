using System.Text.Json.Nodes;

namespace Game;

/// <summary>
/// Tells the parts of the game what has happened. A component subscribes when it wakes, <c>Listen(Events.On_XpLevelUp, Refresh)</c>,
/// and is unsubscribed when it is destroyed. An event that only one feature needs is a <see cref="Signal"/> in that feature's folder.
/// </summary>
public sealed partial class Events : Component
{
    static Ref<Events> instance;

    public static Events? Instance => instance.Value;

    protected override void Awake()
    {
        if (!this.BecomeInstance(ref instance))
            return;
        Node.GetOrAdd<DoNotDestroyMe>();
    }

    [Reset]
    public static void Clear() => Instance?.Node.Destroy();

    // ---------- backend ----------

    /// <summary>A call goes out (true), or its answer has come.</summary>
    public static readonly Signal<bool, PlayFabCalls> On_PlayFabCall = new();
    public static readonly Signal<object?, PlayFabCalls> PF_On_CloudScript = new();
    public static readonly Signal<JsonObject?> On_PurchaseMade = new();

    public void TRIGGER_PLAYFABCALL(bool sending, PlayFabCalls call) => On_PlayFabCall.Raise(sending, call);

    public void PF_TRIGGER_CLOUDSCRIPT(object? result, PlayFabCalls call) => PF_On_CloudScript.Raise(result, call);

    public void LOAD_PURCHASE_RESULT(JsonObject? data) => On_PurchaseMade.Raise(data);

    // ---------- day and back key ----------

    public static readonly Signal On_DailyTimerEnded = new();
    public static readonly Signal On_AndroidBackClicked = new();

    public void DAILY_TIME_ENDED() => On_DailyTimerEnded.Raise();

    public void TRIGGER_ANDROID_BACK_CLICKED() => On_AndroidBackClicked.Raise();

    // ---------- battle ----------

    public static readonly Signal On_Gameplay_Start = new();
    public static readonly Signal On_Round_Finish = new();
    public static readonly Signal On_BattleOver = new();
    public static readonly Signal<int> On_Round_Start = new();
    public static readonly Signal<int> On_Turn_Ended = new();

    public void BATTLE_START_GAMEPLAY() => On_Gameplay_Start.Raise();

    public void BATTLE_START_ROUND(int roundValue) => On_Round_Start.Raise(roundValue);

    public void BATTLE_TURN_ENDED(int attackIndex) => On_Turn_Ended.Raise(attackIndex);

    public void BATTLE_FINISH_ROUND() => On_Round_Finish.Raise();

    public void BATTLE_GAMEOVER() => On_BattleOver.Raise();

    // ---------- features ----------

    public static readonly Signal On_Ticket_Spent = new();
    public static readonly Signal On_Gems_Spent = new();
    public static readonly Signal On_WeaponSwapped = new();
    public static readonly Signal On_XpLevelUp = new();
    public static readonly Signal<ArtifactData> On_ArtifactLevelUp = new();

    public void REFRESH_TICKETS() => On_Ticket_Spent.Raise();

    public void REFRESH_GEMS() => On_Gems_Spent.Raise();

    public void TRIGGER_WEAPON_SWAP() => On_WeaponSwapped.Raise();

    public void ARTIFACT_LEVELUP(ArtifactData artifact) => On_ArtifactLevelUp.Raise(artifact);

    public void TRIGGER_XP_LEVEL_UP() => On_XpLevelUp.Raise();
}
