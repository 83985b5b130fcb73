using Game.Arena;

namespace Game.Battle;

// What the answer to an arena fight has said before the results open.
public sealed partial class UI_ResultsPopup
{
    /// <summary>In a replay: whether the player was the attacker.</summary>
    public static bool? isAttackingReplayLog { get; private set; }

    public static int PlayerTrophyResult { get; private set; }
    public static int PlayerTrophyResultDelta { get; private set; }

    public static void LoadTrophiesResult(PvpData pvpData) =>
        (PlayerTrophyResult, PlayerTrophyResultDelta) = (pvpData.myEloScore, pvpData.myEloDelta);

    public static void LoadTrophiesReplayResult(int players, int delta, bool isAttacking) =>
        (PlayerTrophyResult, PlayerTrophyResultDelta, isAttackingReplayLog) = (players, delta, isAttacking);

    [Reset]
    public static void Clear() => (PlayerTrophyResult, PlayerTrophyResultDelta, isAttackingReplayLog) = (0, 0, null);
}
