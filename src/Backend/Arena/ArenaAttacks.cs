/*
 * Makes up for the attacks that other players would have made while the player was away.
 * FightUntil cuts the time since the last visit into slots of three hours and calls Fight for
 * each. Fight picks a rival who had a session in that slot, simulates the battle against the
 * player's defense and hands the outcome to ArenaLogs. The time in the arena notes marks how far
 * this has come, and Begin must set it first.
 */
using Backend.Battle;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

/// <summary>Other players attack the player's defense, in their own sessions. The battles are fought when the player next looks.</summary>
static class ArenaAttacks
{
    const string FoughtUntil = "attacked until";
    const int HoursApart = 3,
        MostAtOnce = 8,
        Candidates = 80;

    public static void Begin(Player player) => ArenaSeason.Notes(player)[FoughtUntil] = Moment.Text(player.Now);

    /// <summary>Fights one attack for each three hours of the last day that have had none, up to a limit such as the season's end.</summary>
    public static void FightUntil(Player player, DateTime limit)
    {
        var notes = ArenaSeason.Notes(player);
        var from = Moment.Parse(notes.TextOf(FoughtUntil));
        var due = (int)((player.Now - from).TotalHours / HoursApart);
        // Skips slots beyond the last eight: after 30 hours 10 are due, so the start moves 6 hours
        // on and 8 fights cover the remaining 24. A part of a slot is left for the next visit.
        from = from.AddHours(Math.Max(0, due - MostAtOnce) * HoursApart);
        while (from.AddHours(HoursApart) is var to && to <= player.Now && to <= limit)
        {
            Fight(player, from, to);
            // Moves on even if Fight found no defense or no attacker, so an empty slot is not
            // tried again.
            notes[FoughtUntil] = Moment.Text(from = to);
        }
    }

    static void Fight(Player player, DateTime from, DateTime to)
    {
        if (player.World.Me.Defence is not { } defence)
            return;
        // Takes at most one session per rival and looks the rival up as of that moment, so team
        // and trophies are those of the attack and not of now.
        var sessions = ArenaOpponents
            .Rivals(player)
            .Take(Candidates)
            .SelectMany(who => who.Habits.Sessions(from, to).Take(1).Select(at => player.World.At(at).Find(who.Id)))
            .OfType<Profile>()
            .Where(who => who[StatisticsType.ArenaPoints] > 0)
            .ToList();
        if (sessions.Count == 0)
            return;
        var attacker = sessions[player.Random.Next(sessions.Count)];
        // The slots are shifted on copies, so the stored defense keeps its own.
        var defenders = defence.Fighters.Select(fighter => fighter with { Slot = fighter.Slot + 6, Id = null });
        var outcome = new BattleSimulator(player.Content.Battles).Run(
            new BattleSetup
            {
                Mode = BattleMode.Arena,
                Seed = (ulong)player.Random.NextInt64(),
                Combatants =
                [
                    .. attacker
                        .Team(UserDataType.AttackTeamData)!
                        .Fighters.Concat(defenders)
                        .Select(fighter => player.Content.Muster.Hero(fighter)),
                ],
            }
        );
        ArenaLogs.Settle(player, new(attacker, attacker[StatisticsType.ArenaPoints]), isAttack: false, outcome);
    }
}
