/*
 * Lists scripts that open the arena's screens from a common state: the Team fighters, 1420
 * trophies and 120 coins, followed by a separate arena command. Claimed is built on the Milestones
 * script, so a change to that path changes both.
 */
using Game.Arena;

namespace PlayTests;

public sealed class ArenaSamples : Samples
{
    /// <summary>
    /// ArenaJourney appends more grants to this text after a comma, so it must stay a single give
    /// command without a semicolon at its end.
    /// </summary>
    internal const string Team = "give Joe 60 6, Ash 60 6, Okami 60 6, Pixie 60 6, King 60 6, Raja 60 6, XpLevel 40, Progress_Campaign 30";

    public override string Given => Team + ", ArenaPoints 1420, ArenaCoins 120; arena 22";

    [Sample<UI_ArenaPopup>]
    const string Main = "open Arena";

    [Sample<UI_ArenaPopup_ArenaFightList>]
    const string Opponents = "open Arena; tap fight";

    [Sample<UI_ArenaBattleInfo>]
    const string BattleInfo = "open Arena; tap fight; until opponent; tap opponent/fight";

    [Sample<UI_ArenaPopup_LogScreen>]
    const string Log = "open Arena; tap log";

    [Sample]
    const string EmptyLog = "open Arena; tap log; tap tab#2";

    [Sample<UI_ArenaLeaderboard>]
    const string Rankings = "open Arena; tap rankings; wait 0.5";

    [Sample<UI_ArenaRewards>]
    const string Rewards = "open Arena; tap rewards";

    [Sample<UI_ArenaMilestones>]
    const string Milestones = "open Arena; tap milestones";

    [Sample<UI_ArenaSeasonFinale>(NewGame = true)]
    const string Finale = "away 168; open Arena";

    [Sample<UI_ArenaSeasonFinale_NewDivision>]
    const string Promotion = "open Arena; open ArenaNewDivision";

    [Change]
    const string Claimed = Milestones + "; tap claim; wait 1";
}
