namespace Game.Battle;

/// <summary>
/// What one kind of fight tells at its end, and what it pays and changes. Each mode has its own, beside its
/// <see cref="FightMode"/>; the results screen asks nobody else. Everything that is shown is read before <see cref="Save"/> moves the progress.
/// </summary>
public class ModeResults
{
    public static ModeResults Of(FightMode fight)
    {
        var results = fight.MakeResults();
        results.IsVictorious = results.ReadOutcome(BattleManager.BattleData?.IsVictorious == true);
        return results;
    }

    /// <summary>The end is shown to the player as a victory.</summary>
    public bool IsVictorious { get; private set; }

    /// <summary>Whether the player has won, from what the record says.</summary>
    protected virtual bool ReadOutcome(bool isVictorious) => isVictorious;

    /// <summary>The battle is shown again. Nothing may change then, and what it shows was won before.</summary>
    public static bool IsReplay => BattleManager.IsReplay || BattleManager.BattleMode == BattleMode.ArenaReplay;

    /// <summary>What was fought, and which level of it. Texts in the player's language.</summary>
    public virtual string Title => "";
    public virtual string Level => "";

    /// <summary>What the fight is measured by, where it is not just won or lost.</summary>
    public virtual string? Score => null;

    /// <summary>Whether the score has risen, for an arrow beside it; null for none.</summary>
    public virtual bool? HasScoreRisen => null;

    /// <summary>A sentence below the rewards.</summary>
    public virtual string? Note => null;

    /// <summary>Whether the results use the victory look.</summary>
    public virtual bool IsFestive => IsVictorious;
    public virtual string VictoryText => LanguageManager.Get("level_cleared");
    public virtual string DefeatText => LanguageManager.Get("results_defeat");
    public virtual IReadOnlyList<Reward> Rewards => [];

    /// <summary>Something is paid for a lost fight too.</summary>
    public virtual bool PaysAlways => false;

    /// <summary>Who loses is offered the same fight again.</summary>
    public virtual bool HasRetry => false;
    public virtual bool HasWayHome => true;

    /// <summary>Advice for the next time.</summary>
    public virtual bool HasTips => true;

    /// <summary>A feature's own block in the place of the rewards.</summary>
    public virtual Node? BuildBlock() => null;

    /// <summary>What a mode shows besides, such as its opponent. It lies over the screen, around its centre.</summary>
    public virtual Node? BuildExtra(UI_ResultsPopup screen) => null;

    /// <summary>The feature's own music plays on, not the town's.</summary>
    public virtual bool KeepsMusic => false;

    /// <summary>How the statistics show a combatant.</summary>
    public virtual string PortraitOf(Hero hero) => "portrait_mini_" + HeroDB.GetRawData(hero.BattleStats.HeroName)?._prefix;

    public virtual string LevelOf(Hero hero) => hero.BattleStats.Progress.Level.ToString();

    /// <summary>The buttons wait until every call is answered.</summary>
    public virtual bool WaitsForBackend => false;

    /// <summary>Pays and advances what the player has, at once, and tells the backend. Not called after a replay.</summary>
    public virtual void Save() { }

    /// <summary>Something waits in the lobby that comes before everything else.</summary>
    public virtual bool MustGoToLobby => false;
}
