using System.Reflection;
using System.Text.Json.Nodes;
using Game.Gear;
using Game.Stall;

namespace Game;

/// <summary>
/// Tells the parts of the game what has happened. Handlers run at once, in the order in which they subscribed; whoever subscribes
/// or leaves meanwhile counts from the next time on. Subscribe when you wake and <see cref="Forget"/> yourself when you go;
/// screens are forgotten by themselves.
/// </summary>
public sealed partial class Events : Component
{
    static Ref<Events> instance;

    public static Events? Instance => instance.Value;

    protected override void Awake()
    {
        if (Instance is not null)
        {
            Node.Destroy();
            return;
        }
        instance = this;
        Node.GetOrAdd<DoNotDestroyMe>();
    }

    [Reset]
    public static void Clear() => Instance?.Node.Destroy();

    static readonly FieldInfo[] handlers =
    [
        .. typeof(Events)
            .GetFields(BindingFlags.Instance | BindingFlags.NonPublic)
            .Where(static field => field.FieldType.IsAssignableTo(typeof(Delegate))),
    ];

    /// <summary>Takes the listener's own methods out of all events.</summary>
    public static void Forget(object listener)
    {
        if (Instance is not { } events)
            return;
        foreach (var field in handlers)
            if (field.GetValue(events) is Delegate all && Without(all) is var left && left != all)
                field.SetValue(events, left);
        foreach (ref var screen in events.screens.AsSpan())
            if (screen is not null)
                screen = (Action<bool>?)Without(screen);

        Delegate? Without(Delegate all) =>
            all.GetInvocationList().Where(handler => handler.Target == listener).Aggregate((Delegate?)all, Delegate.Remove);
    }

    // ---------- backend ----------

    /// <summary>A call goes out (true), or its answer has come.</summary>
    public event Action<bool, PlayFabCalls>? On_PlayFabCall;
    public event Action<object?, PlayFabCalls>? PF_On_CloudScript;
    public event Action<JsonObject?>? UI_On_Guild_Fetch_Leaderboard,
        UI_On_Chat_Loaded,
        On_PurchaseMade;
    public event Action<JsonObject?, bool>? On_GuildBossBattleResult;

    /// <summary>A check-up with the backend begins: what was held back is sent before it.</summary>
    public event Action? On_ServerPinged;

    public void TRIGGER_PLAYFABCALL(bool sending, PlayFabCalls call) => On_PlayFabCall?.Invoke(sending, call);

    public void PF_TRIGGER_CLOUDSCRIPT(object? result, PlayFabCalls call) => PF_On_CloudScript?.Invoke(result, call);

    public void UI_LOAD_GUILD_LEADERBOARD(JsonObject? result) => UI_On_Guild_Fetch_Leaderboard?.Invoke(result);

    public void LOAD_UD_CHAT(JsonObject? result) => UI_On_Chat_Loaded?.Invoke(result);

    public void LOAD_BOSS_BATTLE_RESULT(JsonObject? data, bool isSolo) => On_GuildBossBattleResult?.Invoke(data, isSolo);

    public void LOAD_PURCHASE_RESULT(JsonObject? data) => On_PurchaseMade?.Invoke(data);

    public void TRIGGER_ON_SERVER_PING() => On_ServerPinged?.Invoke();

    // ---------- day and back key ----------

    public event Action? On_DailyTimerEnded,
        On_DailyTimerRefreshed,
        On_AndroidBackClicked;

    public void DAILY_TIME_ENDED() => On_DailyTimerEnded?.Invoke();

    public void DAILY_TIME_REFRESHED() => On_DailyTimerRefreshed?.Invoke();

    public void TRIGGER_ANDROID_BACK_CLICKED() => On_AndroidBackClicked?.Invoke();

    // ---------- battle ----------

    public event Action? On_Gameplay_Start,
        On_Round_Finish,
        On_BattleOver;
    public event Action<int>? On_Round_Start,
        On_Turn_Ended;

    public void BATTLE_START_GAMEPLAY() => On_Gameplay_Start?.Invoke();

    public void BATTLE_START_ROUND(int roundValue) => On_Round_Start?.Invoke(roundValue);

    public void BATTLE_TURN_ENDED(int attackIndex) => On_Turn_Ended?.Invoke(attackIndex);

    public void BATTLE_FINISH_ROUND() => On_Round_Finish?.Invoke();

    public void BATTLE_GAMEOVER() => On_BattleOver?.Invoke();

    // ---------- features ----------

    public event Action<StallData>? UI_On_Stall_Focus;
    public event Action? On_Ticket_Spent,
        On_Gems_Spent,
        On_WeaponSwapped,
        On_XpLevelUp,
        UI_On_Hero_LevelUp_Screen,
        UI_On_MarketPurchased;
    public event Action<UI_ArtifactWidget>? On_ArtifactClicked;
    public event Action<ArtifactData>? On_ArtifactLevelUp;
    public event Action<string>? On_HammerSent,
        On_HammerReceived;
    public event Action<HeroData>? UI_On_Hero_LevelUp;
    public event Action<bool>? UI_On_Insta_DM,
        UI_On_HeroLevel_Lb,
        UI_On_ChestDropped;
    public event Action<int, bool, bool>? UI_On_PurchaseFinished;

    public void UI_STALL_REFRESH_SHORTCUTS(StallData stall) => UI_On_Stall_Focus?.Invoke(stall);

    public void REFRESH_TICKETS() => On_Ticket_Spent?.Invoke();

    public void REFRESH_GEMS() => On_Gems_Spent?.Invoke();

    public void TRIGGER_WEAPON_SWAP() => On_WeaponSwapped?.Invoke();

    public void ARTIFACT_SELECTED(UI_ArtifactWidget widget) => On_ArtifactClicked?.Invoke(widget);

    public void ARTIFACT_LEVELUP(ArtifactData artifact) => On_ArtifactLevelUp?.Invoke(artifact);

    public void TRIGGER_HAMMER_SEND(string playerId) => On_HammerSent?.Invoke(playerId);

    public void TRIGGER_HAMMER_RECEIVE(string playerId) => On_HammerReceived?.Invoke(playerId);

    public void TRIGGER_XP_LEVEL_UP() => On_XpLevelUp?.Invoke();

    public void UI_LEVELUP_HERO(HeroData hero) => UI_On_Hero_LevelUp?.Invoke(hero);

    public void UI_TRIGGER_INSTA_DM(bool on) => UI_On_Insta_DM?.Invoke(on);

    public void UI_TRIGGER_HEROLEVEL_LB(bool on) => UI_On_HeroLevel_Lb?.Invoke(on);

    public void UI_LEVELUP_HERO_SCREEN_LAUNCH() => UI_On_Hero_LevelUp_Screen?.Invoke();

    public void UI_CHEST_DROP(bool on) => UI_On_ChestDropped?.Invoke(on);

    public void UI_MARKET_PURCHASED() => UI_On_MarketPurchased?.Invoke();

    public void UI_FINISH_PURCHASE(int index, bool success, bool bundle) => UI_On_PurchaseFinished?.Invoke(index, success, bundle);
}
