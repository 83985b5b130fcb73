namespace Game.Battle;

/// <summary>On a static method that makes the results of a mode: <c>[BattleResults(BattleMode.Campaign)] static ModeResults Make() => new CampaignResults();</c></summary>
public sealed class BattleResultsAttribute(params BattleMode[] modes) : AnnouncementAttribute
{
    public IReadOnlyCollection<BattleMode> Modes => modes;
}

/// <summary>
/// What one kind of fight tells at its end, what it pays and changes, and where the player goes on. Each feature writes its own in its
/// folder; the results screen asks nobody else. Everything that is shown is read before <see cref="Save"/> moves the progress.
/// </summary>
public class ModeResults
{
    static readonly Lazy<List<(BattleResultsAttribute Mark, Func<ModeResults> Make)>> all = new(
        Announced.Find<BattleResultsAttribute, Func<ModeResults>>
    );

    public static ModeResults Of(BattleMode mode)
    {
        var results = all.Value.Find(found => found.Mark.Modes.Contains(mode)).Make?.Invoke();
        if (results is null)
            Core.LogWarning("WHY IS THIS NOT HOOKED UP? {0}", mode);
        results ??= new ModeResults();
        results.IsVictorious = results.ReadOutcome(BattleManager.BattleData?.IsVictorious == true);
        return results;
    }

    /// <summary>How the player sees it.</summary>
    public bool IsVictorious { get; private set; }

    /// <summary>Whether the player has won, from what the record says.</summary>
    protected virtual bool ReadOutcome(bool isVictorious) => isVictorious;

    /// <summary>Nothing may change after a replay, and what it shows was won before.</summary>
    protected static bool IsReplay => BattleManager.IsReplay || BattleManager.BattleMode == BattleMode.ArenaReplay;

    /// <summary>What was fought, and which level of it. Texts in the player's language.</summary>
    public virtual string Title => "";
    public virtual string Level => "";

    /// <summary>What the fight is measured by, where it is not just won or lost.</summary>
    public virtual string? Score => null;

    /// <summary>A sentence below the rewards.</summary>
    public virtual string? Note => null;

    /// <summary>Whether the team has reason to cheer.</summary>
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

    /// <summary>The buttons wait until every call is answered.</summary>
    public virtual bool WaitsForBackend => false;

    /// <summary>Pays and advances what the player has, at once, and tells the backend. Not called after a replay.</summary>
    public virtual void Save() { }

    /// <summary>The way on, or back to the team after a defeat.</summary>
    public virtual void GoOn() => BattleWays.GoOn(IsVictorious);

    /// <summary>Something waits in the lobby that comes before everything else.</summary>
    public virtual bool MustGoToLobby => false;
}
