using System.Text.Json.Nodes;
using Game.Battle;
using Game.Profiles;

namespace Game.Arena;

/// <summary>One battle of the arena's logs, from the player's side.</summary>
/// <param name="Profile">The other player, with their defense.</param>
/// <param name="Trophies">What the battle left the player with, and the change.</param>
public sealed record BattleDataLog(
    bool IsAttackingLog,
    bool IsVictorious,
    DateTime TimeStamp,
    FriendProfile Profile,
    (int Score, int Delta) Trophies,
    string? ReplayId
)
{
    /// <summary>Null for an entry without trophies. A log of an outdated version has no replay.</summary>
    public static BattleDataLog? Read(JsonNode? raw, bool isAttack) =>
        raw is JsonObject entry && entry["BattleResults"] is JsonObject log && new BattleResultData(log) is { PvpData: { } elo } battle
            ? new(
                isAttack,
                battle.IsVictorious == isAttack,
                Core.TryParseDateTimeUTC(entry["TimeStamp"]),
                new(entry["Profile"]),
                isAttack ? (elo.myEloScore, elo.myEloDelta) : (elo.enemyEloScore, elo.enemyEloDelta),
                battle.IsDataDepricated ? null : entry["ReplayId"]?.ToString()
            )
            : null;

    public int MinutesAgo => (int)Math.Max(0, (CloudStats.MivvoNow - TimeStamp).TotalMinutes);

    public bool IsRevengeable =>
        !IsVictorious && ArenaRules.IsInTimeForRevenge(TimeStamp, CloudStats.MivvoNow) && !UserData.PvP.IsRevenged(Profile.PlayFabId);
}
