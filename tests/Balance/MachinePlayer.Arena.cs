/*
 * Gives the machine player its arena life: VisitArena plays and claims through calls, as a client
 * would, while ArenaStanding reads the outcome. CopyTeamAt instead changes the player directly
 * inside Look, to start from the strength of a generated player.
 */
using Backend;
using Rules;
using static Rules.Enums;

namespace Balance;

sealed partial class MachinePlayer
{
    public (int Trophies, int Power, int Battles, int Wins) ArenaStanding =>
        Look(player =>
            (
                player.Statistics[StatisticsType.ArenaPoints],
                player.Statistics[StatisticsType.AttackTeamPower],
                player.Counters[MivvoStats.Count_ArenaTickets],
                player.Counters[MivvoStats.Count_ArenaWins]
            )
        );

    /// <summary>Spends its free tickets on opponents from the middle of the list, and claims what is due.</summary>
    public void VisitArena()
    {
        if (!IsOpen(Unlock.Arena) || !Send(new ArenaCheckupCall()))
            return;
        Send(new CollectArenaResultsCall());
        // Ends when the tickets are gone or a battle is refused; without the second condition a
        // refusal would repeat forever. Pick runs again for each battle.
        while (Look(player => player.Wallet[Currency.ArenaTicket] > 0) && Send(new BattleCall((int)BattleMode.Arena, "0", Id: Look(Pick))))
        { }
        // Comes after the battles so that their wins count. Answers are ignored, so a refused
        // milestone does not stop the next.
        for (var milestone = 0; milestone < Look(player => ArenaRules.Milestones(player.Tuning).Count); milestone++)
            Send(new CollectArenaMilestonesCall([milestone]));

        // Next leaves out its upper bound, so this picks index 3 to 6 and needs at least seven
        // matches.
        static string? Pick(Player player) =>
            (string?)player.Records.Array(UserDataType.ArenaMatches)[player.Random.Next(3, 7)]!["PlayFabId"];
    }

    /// <summary>Takes the bare fighters of the generated player at a percentile of trophies, and returns that player's trophies.</summary>
    public int CopyTeamAt(int percentile) =>
        Look(player =>
        {
            var board = player.World.Ranked(StatisticsType.ArenaPoints).All;
            // Takes the board as sorted from the best down: percentile 90 of 200 players is index
            // 20. Percentile 0 would point just past the end.
            var model = board[board.Count * (100 - percentile) / 100];
            var team = new System.Text.Json.Nodes.JsonObject();
            foreach (var fighter in model.Team(UserDataType.AttackTeamData)!.Fighters)
            {
                var hero = player.GrantHero(fighter.Hero, fighter.Standing.Rank);
                (hero.Level, hero.Ascension) = (fighter.Standing.Level, fighter.Standing.Ascension);
                team[$"{fighter.Slot}"] = hero.Id;
            }
            SavedTeams.Save(player, $$"""{"0":{{team.ToJsonString()}}}""");
            player.Statistics[StatisticsType.XpLevel] = model.XpLevel;
            return model[StatisticsType.ArenaPoints];
        });
}
