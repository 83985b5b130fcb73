using System.Collections;
using System.Numerics;
using static Rules.Enums;

namespace Game;

// From the opened scene to figures that can fight.
public sealed partial class BattleManager
{
    bool isLaunched;

    void SetUpScene()
    {
        if (FXManager.Instance is { } effects)
        {
            effects.DisableAll();
            effects.EnterBattle(FxNode, static sprite => GetBattleDepth(sprite.Node.WorldPosition.Y, true));
        }
        SoundManager.Instance?.PlayBattleSong(BattleMode);
        if (IsReplay) LaunchReplay();
        else StartRoutine(WaitForResultAndRunWithIt());
    }

    /// <summary>The scene opens before the answer arrives; the battle begins with it.</summary>
    IEnumerator WaitForResultAndRunWithIt()
    {
        do yield return MivvoHelper.MivvoWaitNull;
        while (!IsLoaded && !IsRefused);
        if (IsLoaded) LaunchBattle();
        else BackOut();
    }

    /// <summary>Shows the last battle once more, without asking for it.</summary>
    void LaunchReplay()
    {
        BattleData = new BattleResultData(_battleDataRaw);
        LaunchBattle();
    }

    void LaunchBattle()
    {
        if (BattleData == null) return;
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
        isLaunched = true;
        ShowTeamHealth();
    }

    Vector2[] GetPositions(bool isEnemy) => isEnemy && (IsFantasy || IsTraining6v1 || BattleMode is BattleMode.HardMode or BattleMode.SoloBoss or BattleMode.GuildBoss or BattleMode.ClubSmashBoss) ? HeroSlotsBoss : HeroSlots;

    /// <summary>Lower on the screen lies in front. Of two at the same height, the one that acts.</summary>
    /// <param name="worldY">1 is the upper edge, -1 the lower one.</param>
    public static int GetBattleDepth(float worldY, bool priority) => Math.Max((int)((0.5f - worldY) * (Display.Height / 10)) - 10 + (priority ? 3 : 0), 0);

    public void RefreshAllHeroesDepths() { foreach (var hero in Actors) hero.UpdateDepth(false); }

    /// <summary>Shows or hides the whole scene, while another screen lies over it.</summary>
    public void ToggleFader(bool on) => Node.GetOrAdd<Panel>().Alpha = on ? 1 : 0;

    public void Shake(float weight) => Camera.Shake(weight);
    public void ShowTeamHealth() { if (isLaunched) Menu.ShowTeamHealth(); }

    /// <summary>There is nothing to play: the player learns why and goes back.</summary>
    void BackOut()
    {
        GeneralManager.ShowOopsMessage(LanguageManager.Get("battle_failed"));
        Leave(ScreenState.MainLobby);
    }

    /// <summary>The one way out of a battle: the clock runs as usual, nothing of the fight goes on, and the scene is gone.</summary>
    public void Leave(ScreenState next)
    {
        CancelAllAction();
        Time.Scale = 1;
        SoundManager.Instance?.SaveBattleSongProgress(BattleMode);
        SoundManager.Instance?.PlayMarketSong(0.25f);
        StateManager.GoTo(next);
        if (!Destroyed) Node.Destroy();
    }
}
