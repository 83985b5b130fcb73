namespace Game.Summon;

// Summons are shown at once and reported later, several in one call.
public sealed partial class UI_RecruitPopup_Navi
{
    /// <summary>So many summons may wait before a reveal sends them.</summary>
    const int SoftLimit = 3;

    const float ORB_CHEATAROO_RATIO = 0.09f;

    static readonly List<int> serverAttempts_Scrolls = [],
        serverAttempts_Orbs = [];

    /// <summary>The orbs' queue was made for other factions and is empty: the next summon waits for the new one.</summary>
    public static bool IsOrbRollReload { get; set; }

    /// <summary>Factions that the backend has not been told of yet.</summary>
    public static int? OrbFactionConfig { get; set; }

    public static bool IsOrbCacheReady(int attempts) => MivvoRolls.IsReady(MivvoRolls.RecruitOrbs, attempts);

    /// <summary>More elites than luck explains: such summons are reported one by one.</summary>
    public static bool IsOrbChetaroo =>
        Statistics.GetValue(MivvoStats.OrbsRecordUsed) is var used and >= 250
        && Statistics.GetValue(MivvoStats.OrbsRecordElite) / (float)used > ORB_CHEATAROO_RATIO;

    /// <summary>Notes a summon and brings its fighters.</summary>
    void AddServerAttempt(int attempts, bool isOrb)
    {
        PingManager.Ping();
        (isOrb ? serverAttempts_Orbs : serverAttempts_Scrolls).Add(attempts);
        if (!isOrb)
            PlayFabManager.SaveScrolls(serverAttempts_Scrolls); // orbs are reported in this very frame
        if (isOrb && IsOrbRollReload)
            StartRoutine(WaitForServer());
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

    /// <summary>Reports what waits.</summary>
    /// <param name="soft">Only when much does.</param>
    public static void CheckForServerAttempts(bool soft)
    {
        var limit = soft ? SoftLimit : 0;
        if (serverAttempts_Scrolls.Count > limit)
        {
            PlayFabManager.SummonScrolls(serverAttempts_Scrolls);
            serverAttempts_Scrolls.Clear();
        }
        if (serverAttempts_Orbs.Count > limit)
            SendOrbs();
    }

    static void SendOrbs()
    {
        PlayFabManager.SummonOrbs(serverAttempts_Orbs, OrbFactionConfig);
        serverAttempts_Orbs.Clear();
        OrbFactionConfig = null;
    }

    /// <summary>Nothing may be lost when the player leaves: neither a summon nor his choice of factions.</summary>
    [Flush]
    static void SendAll()
    {
        CheckForServerAttempts(false);
        if (OrbFactionConfig is not null)
            SendOrbs();
    }

    [Reset]
    public static void Clear()
    {
        serverAttempts_Scrolls.Clear();
        serverAttempts_Orbs.Clear();
        (IsOrbRollReload, OrbFactionConfig) = (false, null);
    }
}
