namespace Game.Summon;

// Summons are shown at once and reported later, several in one call.
public sealed partial class UI_RecruitPopup_Navi
{
    /// <summary>So many summons may wait before a reveal sends them.</summary>
    const int SoftLimit = 3;

    const float ORB_CHEATAROO_RATIO = 0.09f;

    static readonly Batch<int> serverAttempts_Scrolls = new(PlayFabManager.SummonScrolls);
    static readonly Batch<int> serverAttempts_Orbs = new(SendOrbs);
    static readonly Batch<int> factionChoices = new(static choices => PlayFabManager.SummonOrbs([], choices[^1])) { RidesAlong = true };

    /// <summary>The orbs' queue was made for other factions and is empty: the next summon waits for the new one.</summary>
    public static bool IsOrbRollReload { get; set; }

    /// <summary>Factions that the backend has not been told of yet.</summary>
    public static int? OrbFactionConfig => factionChoices.Items is [.., var last] ? last : null;

    /// <summary>The next summon with orbs takes the choice along.</summary>
    public static void ChooseOrbFactions(int selection) => factionChoices.Add(selection);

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
            PlayFabManager.SaveScrolls([.. serverAttempts_Scrolls.Items]); // orbs are reported in this very frame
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
        if (serverAttempts_Scrolls.Items.Count > limit)
            serverAttempts_Scrolls.Flush();
        if (serverAttempts_Orbs.Items.Count > limit)
            serverAttempts_Orbs.Flush();
    }

    static void SendOrbs(List<int> attempts)
    {
        PlayFabManager.SummonOrbs(attempts, OrbFactionConfig);
        factionChoices.Clear();
    }

    /// <summary>The summons that wait, and a choice of factions that none has taken along.</summary>
    static void SendAll()
    {
        CheckForServerAttempts(false);
        factionChoices.Flush();
    }

    [Reset]
    public static void Clear() => IsOrbRollReload = false;
}
