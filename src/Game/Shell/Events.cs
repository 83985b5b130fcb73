/*
 * Holds the game's signals and the methods that raise them. The signals are static, so a listener
 * can subscribe before any Events component exists, while the raising methods belong to the
 * instance: with none alive, a call through Instance?. raises nothing. Awake lets a single
 * component be the instance, and Clear destroys it when the game is reset. Each raising method
 * here passes its arguments straight on to one signal and keeps no state, so a late subscriber
 * does not hear what was raised before.
 */
using System.Text.Json.Nodes;
using Game.Gear;
using Game.Stall;

namespace Game;

/// <summary>
/// Tells the parts of the game what has happened. A component subscribes when it wakes, <c>Listen(Events.On_XpLevelUp, Refresh)</c>,
/// and is unsubscribed when it is destroyed. An event that only one feature needs is a <see cref="Signal"/> in that feature's folder.
/// </summary>
public sealed partial class Events : Component
{
    /// <summary>
    /// Clear destroys the node but does not empty this reference. A new component can take over
    /// only because Value reads as null once the old one is gone; otherwise Awake would destroy the
    /// newcomer.
    /// </summary>
    static Ref<Events> instance;

    public static Events? Instance => instance.Value;

    protected override void Awake()
    {
        // The first component wins: a second one, as when a scene that holds it is loaded again,
        // removes its whole node and returns before it can replace the instance.
        if (Instance is not null)
        {
            Node.Destroy();
            return;
        }
        instance = this;
        // GetOrAdd keeps the marker single if the node has been given one already.
        Node.GetOrAdd<DoNotDestroyMe>();
    }

    /// <summary>
    /// A relaunch destroys the nodes listed by DoNotDestroyMe before it runs the resets, so there
    /// may be no instance left here; then nothing happens.
    /// </summary>
    [Reset]
    public static void Clear() => Instance?.Node.Destroy();

    // ---------- backend ----------

    /// <summary>A call goes out (true), or its answer has come.</summary>
    public static readonly Signal<bool, PlayFabCalls> On_PlayFabCall = new();
    /// <summary>
    /// The result comes first and the call second, the other way round than in On_PlayFabCall. One
    /// signal serves all calls, so a listener has to check which call it is, and the result may be
    /// null.
    /// </summary>
    public static readonly Signal<object?, PlayFabCalls> PF_On_CloudScript = new();
    public static readonly Signal<JsonObject?> UI_On_Guild_Fetch_Leaderboard = new();
    public static readonly Signal<JsonObject?> UI_On_Chat_Loaded = new();
    public static readonly Signal<JsonObject?> On_PurchaseMade = new();

    /// <summary>A check-up with the backend begins: what was held back is sent before it.</summary>
    public static readonly Signal On_ServerPinged = new();

    public void TRIGGER_PLAYFABCALL(bool sending, PlayFabCalls call) => On_PlayFabCall.Raise(sending, call);

    public void PF_TRIGGER_CLOUDSCRIPT(object? result, PlayFabCalls call) => PF_On_CloudScript.Raise(result, call);

    public void UI_LOAD_GUILD_LEADERBOARD(JsonObject? result) => UI_On_Guild_Fetch_Leaderboard.Raise(result);

    public void LOAD_UD_CHAT(JsonObject? result) => UI_On_Chat_Loaded.Raise(result);

    public void LOAD_PURCHASE_RESULT(JsonObject? data) => On_PurchaseMade.Raise(data);

    /// <summary>
    /// Relaunch raises this after flushing the batch and before it waits for the backend to fall
    /// idle, so calls that listeners send from here are still waited for.
    /// </summary>
    public void TRIGGER_ON_SERVER_PING() => On_ServerPinged.Raise();

    // ---------- day and back key ----------

    public static readonly Signal On_DailyTimerEnded = new();
    public static readonly Signal On_DailyTimerRefreshed = new();
    public static readonly Signal On_AndroidBackClicked = new();

    public void DAILY_TIME_ENDED() => On_DailyTimerEnded.Raise();

    public void DAILY_TIME_REFRESHED() => On_DailyTimerRefreshed.Raise();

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

    public static readonly Signal<StallData> UI_On_Stall_Focus = new();
    /// <summary>
    /// No amount is passed, so a listener has to read the current count itself. The same goes for
    /// On_Gems_Spent.
    /// </summary>
    public static readonly Signal On_Ticket_Spent = new();
    public static readonly Signal On_Gems_Spent = new();
    public static readonly Signal On_WeaponSwapped = new();
    public static readonly Signal On_XpLevelUp = new();
    public static readonly Signal UI_On_Hero_LevelUp_Screen = new();
    public static readonly Signal UI_On_MarketPurchased = new();
    public static readonly Signal<UI_ArtifactWidget> On_ArtifactClicked = new();
    public static readonly Signal<ArtifactData> On_ArtifactLevelUp = new();
    /// <summary>
    /// Carries the hero, unlike UI_On_Hero_LevelUp_Screen. Neither raises the other, so a caller
    /// that needs both has to call both methods.
    /// </summary>
    public static readonly Signal<HeroData> UI_On_Hero_LevelUp = new();
    public static readonly Signal<bool> UI_On_Insta_DM = new();
    public static readonly Signal<bool> UI_On_HeroLevel_Lb = new();
    public static readonly Signal<bool> UI_On_ChestDropped = new();
    /// <summary>
    /// Index, success, bundle: the two flags are easily swapped, as the compiler cannot tell them
    /// apart.
    /// </summary>
    public static readonly Signal<int, bool, bool> UI_On_PurchaseFinished = new();

    public void UI_STALL_REFRESH_SHORTCUTS(StallData stall) => UI_On_Stall_Focus.Raise(stall);

    public void REFRESH_TICKETS() => On_Ticket_Spent.Raise();

    public void REFRESH_GEMS() => On_Gems_Spent.Raise();

    public void TRIGGER_WEAPON_SWAP() => On_WeaponSwapped.Raise();

    public void ARTIFACT_SELECTED(UI_ArtifactWidget widget) => On_ArtifactClicked.Raise(widget);

    public void ARTIFACT_LEVELUP(ArtifactData artifact) => On_ArtifactLevelUp.Raise(artifact);

    public void TRIGGER_XP_LEVEL_UP() => On_XpLevelUp.Raise();

    public void UI_LEVELUP_HERO(HeroData hero) => UI_On_Hero_LevelUp.Raise(hero);

    public void UI_TRIGGER_INSTA_DM(bool on) => UI_On_Insta_DM.Raise(on);

    public void UI_TRIGGER_HEROLEVEL_LB(bool on) => UI_On_HeroLevel_Lb.Raise(on);

    public void UI_LEVELUP_HERO_SCREEN_LAUNCH() => UI_On_Hero_LevelUp_Screen.Raise();

    public void UI_CHEST_DROP(bool on) => UI_On_ChestDropped.Raise(on);

    public void UI_MARKET_PURCHASED() => UI_On_MarketPurchased.Raise();

    public void UI_FINISH_PURCHASE(int index, bool success, bool bundle) => UI_On_PurchaseFinished.Raise(index, success, bundle);
}
