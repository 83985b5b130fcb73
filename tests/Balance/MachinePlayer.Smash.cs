/*
 * Plays the club smash in the morning and evening sessions. Outside boss weeks it collects tickets
 * and day results, raids until refused, claims the quests, fights the boss until refused, and then
 * claims both milestone tracks and the perks. Enter builds each battle from the first roll in its
 * queue.
 */
using Backend;
using Rules;
using static Rules.Enums;

namespace Balance;

sealed partial class MachinePlayer
{
    /// <summary>Spends the day's tickets on raids and on the boss, and claims all that is reached.</summary>
    void PlayClubSmash()
    {
        if (!IsOpen(Unlock.Charms) || !IsMorningOrEvening)
            return;
        // Sent before the check of the week, so it also goes out in boss weeks.
        Send(new SmashSeasonCall());
        if (GuildRules.IsBossWeek(GameCalendar.Week(clock.UtcNow)))
            return;
        Send(new SmashTicketsCall());
        for (var day = 0; day < 4; day++)
            Send(new SmashDayResultCall(day));
        while (Send(Look(player => Enter(player, BattleMode.ClubSmash, MivvoRolls.ClubSmashRolls)))) { }
        Send(new SmashQuestsCall());
        while (Send(Look(player => Enter(player, BattleMode.ClubSmashBoss, MivvoRolls.SmashBossRolls)))) { }
        ClaimTrack("club smash, own", tuning => tuning.GetCount(TuningStats.ClubSmash_Req_Local), new SmashOwnMilestonesCall(1));
        ClaimTrack("club smash, guild", tuning => tuning.GetCount(TuningStats.ClubSmash_Req_Boss), new SmashGuildMilestonesCall(1));
        while (Send(new SmashPerksCall(1))) { }

        static BattleCall Enter(Player player, BattleMode mode, MivvoRolls queue)
        {
            var roll = (int)player.Records.Rolls(queue)[0]!;
            // Raids take heroes of the team that the roll names, boss fights those on the event's
            // list. Sorting by rank must come before DistinctBy, which keeps the first of each
            // name: of two copies with ranks 9 and 7, only the 9 can go.
            var team = player
                .Heroes.Where(hero =>
                    mode == BattleMode.ClubSmash
                        ? SmashRules.TeamOf(player.Content.Hero(hero.Name)._type) == ClubSmashRollData.Decode(roll).MyFactionRoll
                        : EventPayload.SmashHeroes(player).Contains((int)hero.Name)
                )
                .OrderByDescending(hero => hero.Rank)
                .DistinctBy(hero => hero.Name)
                .Take(6);
            return new((int)mode, Value: roll, Id: string.Join(',', team.Select(hero => hero.Id)));
        }
    }
}
