namespace Game.Summon;

// Summons are shown at once, from rolls that the backend has sent ahead.
public sealed partial class UI_RecruitPopup_Navi
{
    const float ORB_CHEATAROO_RATIO = 0.09f;

    /// <summary>The orbs' queue was made for other factions and is empty: the next summon waits for the new one.</summary>
    public static bool IsOrbRollReload { get; set; }

    public static bool IsOrbCacheReady(int attempts) => MivvoRolls.IsReady(MivvoRolls.RecruitOrbs, attempts);

    /// <summary>More elites than luck explains: such summons are reported one by one.</summary>
    public static bool IsOrbChetaroo =>
        Statistics.GetValue(MivvoStats.OrbsRecordUsed) is var used and >= 250
        && Statistics.GetValue(MivvoStats.OrbsRecordElite) / (float)used > ORB_CHEATAROO_RATIO;

    /// <summary>Brings the fighters of a summon that has been paid.</summary>
    void AddServerAttempt(int attempts, bool isOrb)
    {
        PingManager.Ping();
        if (isOrb && IsOrbRollReload)
        {
            Summons.NoteNew(); // the fighters arrive together with the new rolls
            StartRoutine(WaitForServer());
        }
        else
            _summoner.LoadSummonCachedResult(attempts, isOrb, false);
        if (IsOrbChetaroo)
            CheckForServerAttempts(false);

        IEnumerator WaitForServer()
        {
            while (!IsOrbCacheReady(attempts))
                yield return null;
            _summoner.LoadSummonCachedResult(attempts, true, true);
        }
    }

    public static void CheckForServerAttempts(bool soft) => Summons.CheckForServerAttempts(soft);

    [Reset]
    public static void Clear() => IsOrbRollReload = false;
}
