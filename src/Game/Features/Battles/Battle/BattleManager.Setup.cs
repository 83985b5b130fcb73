using System.Text.Json.Nodes;

namespace Game.Battle;

// From the opened scene to figures that can fight.
public sealed partial class BattleManager
{
    bool isLaunched;

    /// <summary>Runs when an arena replay is left, however often it was repeated.</summary>
    static Action? arenaReplayCallback;

    [Screen(ScreenState.InBattle)]
    static void Launch(object? pass)
    {
        if (PopupManager.BattleNest is not { } nest)
            return;
        if (pass is BattleMode mode && mode != BattleMode)
            fight = FightMode.Create(mode);
        Screens.Spawn<BattleManager>(nest, Fight.Scene.ToString());
    }

    void SetUpScene()
    {
        if (FXManager.Instance is { } effects)
        {
            effects.DisableAll();
            effects.EnterBattle(FxNode, static sprite => GetBattleDepth(sprite.Node.WorldPosition.Y, true));
        }
        SoundManager.Instance?.PlayBattleSong(BattleMode);
        if (Core.IsDevelopment)
            Node.Add(DebugBattle.Build().Node);
        if (IsReplay)
            LaunchReplay();
        else
            StartRoutine(WaitForResultAndRunWithIt());
    }

    /// <summary>The scene opens before the answer arrives; the battle begins with it.</summary>
    IEnumerator WaitForResultAndRunWithIt()
    {
        do yield return MivvoHelper.MivvoWaitNull;
        while (!IsLoaded && !IsRefused);
        if (IsServerChillin)
        {
            yield return BufferManager.ShowReload();
            IsServerChillin = false;
        }
        if (IsLoaded)
            LaunchBattle();
        else
            BackOut();
    }

    /// <summary>An arena replay has arrived; the scene that waits for it begins.</summary>
    /// <returns>Whether it can be played.</returns>
    public static bool LoadArenaReplayBattle(JsonNode replayData)
    {
        (_battleDataRaw, BattleData) = (null, null);
        LoadBattleResultData(replayData);
        return IsLoaded;
    }

    /// <summary>Runs when the scene is gone.</summary>
    public static void RegisterArenaReplayCallback(Action? callback) => arenaReplayCallback = callback;

    /// <summary>Shows the last battle once more, without asking for it.</summary>
    void LaunchReplay()
    {
        BattleData = new BattleResultData(_battleDataRaw);
        LaunchBattle();
    }

    void LaunchBattle()
    {
        if (BattleData == null)
            return;
        BattleData.AllHeroes.Clear();
        foreach (var record in BattleData.heroesServerData)
        {
            var hero = Hero.Build();
            TeamNode.Add(hero.Node);
            hero.SetupHero(record);
            var place = GetPositions(hero.BattleStats.IsEnemy)[hero.BattleStats.TeamIndex] / FIGURE_SCALE;
            hero.Node.Position = hero.BattleStats.IsEnemy ? place with { X = -place.X } : place;
            hero.SetupPosition();
            BattleData.AllHeroes.Add(hero);
        }
        Fight.OnStageSet();
        isLaunched = true;
        ShowTeamHealth();
    }

    static Vector2[] GetPositions(bool isEnemy) =>
        !isEnemy || !Fight.HasBoss ? HeroSlots
        : Fight.GiantName is null ? HeroSlotsBoss
        : Fight.Mode == BattleMode.ClubSmashBoss ? HeroSlotsGiantBehind
        : HeroSlotsGiant;

    /// <summary>Lower on the screen lies in front. Of two at the same height, the one that acts.</summary>
    /// <param name="worldY">1 is the upper edge, -1 the lower one.</param>
    public static int GetBattleDepth(float worldY, bool priority) =>
        Math.Max((int)((0.5f - worldY) * (ScreenX.Height / 10)) - 10 + (priority ? 3 : 0), 0);

    public void RefreshAllHeroesDepths()
    {
        foreach (var hero in Actors)
            hero.UpdateDepth(false);
    }

    public void Shake(float weight) => Camera.Shake(weight);

    public void ShowTeamHealth()
    {
        if (isLaunched)
            Menu.ShowTeamHealth();
    }

    /// <summary>Closing the results also closes the battle.</summary>
    void OnResult(bool on)
    {
        if (!on)
            Node.Destroy();
    }

    /// <summary>There is nothing to play: the player learns why and goes back.</summary>
    void BackOut()
    {
        GeneralManager.ShowOopsMessage(LanguageManager.Get(refusal));
        Leave(Fight.Refused());
    }

    /// <summary>The one way out of a battle: the clock runs as usual, nothing of the fight goes on, and the scene is gone.</summary>
    /// <returns>False: a new day has to begin first, and the scene stays under that question.</returns>
    public bool Leave(ScreenState next)
    {
        CancelAllAction();
        Time.Scale = 1;
        if (StateManager.ScreenState != ScreenState.Results)
            HandleMusicExit(0.25f); // the results have done it already
        if (!StateManager.GoTo(next))
            return false;
        if (!Destroyed)
            Node.Destroy();
        return true;
    }

    /// <summary>The next fight of this kind goes on where the song stopped.</summary>
    public static void HandleMusicExit(float delay)
    {
        SoundManager.Instance?.SaveBattleSongProgress(BattleMode);
        SoundManager.Instance?.PlayMarketSong(delay);
    }

    [Reset]
    static void ForgetSetup() => is6v6 = false;
}
