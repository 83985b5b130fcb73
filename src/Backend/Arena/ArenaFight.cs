/*
 * Runs a battle that the player starts in the arena. Admit must come first, as it picks the
 * opponent whom Enemies and Settle use, and Settle must come before Pack, which returns the log it
 * made.
 */
using Backend.Battle;
using static Rules.Enums;

namespace Backend;

/// <summary>An attack on an offered opponent, or a revenge. All of it is stored before the client sees the first blow.</summary>
[Fight(BattleMode.Arena)]
sealed class ArenaFight(Player player, BattleCall call) : Fight(player, call.TeamKey)
{
    Opponent opponent = null!;
    int gemsCharged;
    string log = "";

    protected override void Admit(TeamSnapshot team)
    {
        Unlocks.Require(Player, Unlock.Arena);
        // No message means an opponent from the offered list; otherwise it names the log that
        // holds the defeat to avenge.
        opponent = call.Msg switch
        {
            null => ArenaOpponents.Find(Player, call.Id) ?? throw new Refusal("This opponent was not offered."),
            ArenaRules.AttackMode or ArenaRules.DefenseMode => ArenaLogs.TakeRevenge(Player, call.Id, call.Msg == ArenaRules.AttackMode),
            _ => throw new Refusal("There is no such log."),
        };
        // Without a ticket the player buys a bundle for gems and pays the entry from it: a bundle
        // of 5 leaves 4. With a ticket gemsCharged stays 0, and the log shows that.
        if (Player.Wallet[Currency.ArenaTicket] < 1)
        {
            (gemsCharged, var tickets) = ArenaRules.TicketOffer(Player.Tuning);
            Player.Charge(Currency.Gems, gemsCharged);
            Player.Grant(Currency.ArenaTicket, tickets);
        }
        Player.Charge(Currency.ArenaTicket, 1);
    }

    protected override IEnumerable<Combatant> Enemies() => AsEnemies(opponent.Who.Defence!);

    protected override void Settle(BattleOutcome outcome)
    {
        log = ArenaLogs.Settle(Player, opponent, isAttack: true, outcome, gemsCharged);
        Player.Pay(ArenaRules.BattleRewards(Player.Tuning, outcome.IsVictorious));
        // Any finished battle, won or lost, gives back the refreshes of the opponent list.
        Player.Counters[MivvoStats.ArenaRefreshies] = 0;
        if (outcome.IsVictorious)
            Player.Counters[MivvoStats.Count_ArenaWins]++;
        // A revenge does not use up an offered opponent, so the list stays.
        if (call.Msg is null)
            ArenaOpponents.Draw(Player);
        ArenaSeason.SendBoards(Player);
    }

    protected override string Pack(BattleOutcome outcome) => log;
}
