using System.Text.Json.Nodes;

namespace Game.Battle;

/// <summary>Starts battles. The scene opens at once and waits for the record that the backend sends.</summary>
public static class GameManager
{
    static JsonNode? _replayData;
    static bool loadingReplay;

    public static GameplayState GameplayState { get; set; }

    /// <summary>Pays for the fight, asks for it and opens its scene.</summary>
    public static void SendBattleRequest(FightMode fight)
    {
        if (AskForBattle(fight))
            StateManager.GoTo(ScreenState.InBattle, fight.Mode);
    }

    /// <summary>The same for a mode that opens the scene later by itself. False: a new day has to begin first.</summary>
    public static bool AskForBattle(FightMode fight)
    {
        if (MivvoHelper.CheckForDailyReset())
            return false; // a fight that nobody could see would be paid for all the same
        if (fight.Mode == BattleMode.None)
            Core.LogError("BATTLEMODE IS BAD!!!!!!!!");
        BattleManager.ExpectResult(fight);
        SoundManager.PlayPitchedSfx(SFX.StarUpdate, 0.95f + 0.25f * GameRandom.Shared.NextSingle(), 0.85f);
        fight.Pay();
        PlayFabManager.SendBattleRequest(fight);
        return true;
    }

    [OnAnswer(
        PlayFabCalls.BATTLE,
        BattleCall.Results,
        "debugBattleResult",
        "debugHardMinionsResult",
        "debugHeroesResult",
        "debugWeaponsResult",
        "debugDragonsResult"
    )]
    static void Receive(ServerAnswer answer)
    {
        answer.Taken.UnionWith(BattleManager.Fight.OwnAnswerKeys);
        BattleManager.LoadServerResult(answer.Result);
    }

    // ---------- fights of the past ----------

    /// <summary>Shows a fight of the arena again. Start it as a routine.</summary>
    /// <param name="callback">Runs when the replay is over, or cannot be shown.</param>
    /// <param name="isAttack">The player was the attacker; otherwise they see the fight from the defender's side.</param>
    /// <param name="score">What the fight left the player with, and how much of it it brought.</param>
    public static IEnumerator ShowBattleReplay(Action? callback, string replayId, bool isAttack, (int Players, int Delta) score)
    {
        (_replayData, loadingReplay) = (null, true);
        BattleManager.ExpectResult(FightMode.Create(BattleMode.ArenaReplay));
        UI_ResultsPopup.LoadTrophiesReplayResult(score.Players, score.Delta, isAttack);
        PlayFabManager.ArenaLoadReplay(replayId, isAttack);
        StateManager.GoTo(ScreenState.InBattle, BattleMode.ArenaReplay);
        while (loadingReplay)
            yield return MivvoHelper.MivvoWaitNull;
        if (_replayData is not null && BattleManager.Instance is not null && BattleManager.LoadArenaReplayBattle(_replayData))
        {
            BattleManager.RegisterArenaReplayCallback(callback);
            yield break;
        }
        BattleManager.Instance?.Leave(StateManager.PreviousState);
        GeneralManager.ShowOopsMessage(LanguageManager.Get("replay_no_longer_available"), callback);
    }

    [OnAnswer(PlayFabCalls.PVP_ARENA_LOAD_REPLAY, LoadReplayCall.Replay)]
    static void ReceiveReplay(ServerAnswer answer) => LoadReplayData(answer.Result);

    public static void LoadReplayData(JsonNode? serverResult)
    {
        _replayData = (serverResult as JsonObject)?[LoadReplayCall.Replay] switch
        {
            JsonObject found => found[BattleCall.Results] as JsonObject,
            JsonValue text when text.TryGetValue<string>(out _) => text,
            _ => null,
        };
        loadingReplay = false;
    }

    [Reset]
    public static void Clear() => (_replayData, loadingReplay, GameplayState) = (null, false, GameplayState.PreBattle);
}
