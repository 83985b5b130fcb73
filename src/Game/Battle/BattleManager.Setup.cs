using System.Collections;

namespace Game;

// From the opened scene to figures that can fight.
public sealed partial class BattleManager
{
    /// <summary>The scene opens before the answer arrives; the battle begins with it.</summary>
    public IEnumerator WaitForResultAndRunWithIt()
    {
        do yield return MivvoHelper.MivvoWaitNull;
        while (!IsLoaded && !IsRefused);
        if (IsLoaded) LaunchBattle();
        else BackOut();
    }

    /// <summary>Shows the last battle once more, without asking for it.</summary>
    public void LaunchReplay()
    {
        BattleData = new BattleResultData(_battleDataRaw);
        LaunchBattle();
    }

    [StandIn("Battle scenes, places and boss figures")]
    public void LaunchBattle()
    {
        if (BattleData == null) return;
        BattleData.AllHeroes.Clear();
        foreach (var record in BattleData.heroesServerData)
        {
            var hero = new Hero();
            Node.Add(new Node("hero").With(hero));
            hero.SetupHero(record);
            BattleData.AllHeroes.Add(hero);
        }
    }

    /// <summary>There is nothing to play: the player goes back to where the fight was asked for.</summary>
    [StandIn("Error prompt and way back")]
    private void BackOut() => Node.Destroy();
}
