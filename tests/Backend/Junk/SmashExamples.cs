/*
 * Prepares a player for each call of the club smash and returns the call's parameters, so that
 * junk can start from a call that fits the player's state. Most examples go through During, which
 * gets the running turn, applies a change, saves it and only then returns the call. The two
 * battles go through Fight, which picks and grants a team instead. Both rely on Turn, and give
 * null when the player has no guild or no smash is running.
 */
using Backend;
using Rules;
using static Rules.Enums;

namespace BackendTests.Junk;

static class SmashExamples
{
    /// <summary>
    /// The roll decides which heroes fit: only those whose team equals the roll's MyFactionRoll.
    /// </summary>
    [JunkExample]
    static BattleCall? Raid(Player player) =>
        Fight(
            player,
            BattleMode.ClubSmash,
            MivvoRolls.ClubSmashRolls,
            (roll, kind) => SmashRules.TeamOf(kind._type) == ClubSmashRollData.Decode(roll).MyFactionRoll
        );

    /// <summary>
    /// The heroes come from the event's own list, so the roll is not used to choose them but is
    /// still sent as the call's value.
    /// </summary>
    [JunkExample]
    static BattleCall? Boss(Player player) =>
        Fight(
            player,
            BattleMode.ClubSmashBoss,
            MivvoRolls.SmashBossRolls,
            (_, kind) => EventPayload.SmashHeroes(player).Contains(kind._index)
        );

    [JunkExample]
    static SmashTicketsCall? Tickets(Player player) => Turn(player) is null ? null : new();

    [JunkExample]
    static SmashBuyTicketsCall? MoreTickets(Player player) => Turn(player) is null ? null : new();

    [JunkExample]
    static SmashBuySpinsCall? Rerolls(Player player) => During<SmashBuySpinsCall>(player, new(), turn => turn.Local.Refreshies = 0);

    [JunkExample]
    static SmashSpinsCall? Reroll(Player player) => During<SmashSpinsCall>(player, new(1), turn => turn.Local.Refreshies = 5);

    /// <summary>
    /// The counter belongs to the player and not to the turn, so the prepared turn is ignored here.
    /// </summary>
    [JunkExample]
    static SmashQuestsCall? Quests(Player player) =>
        During<SmashQuestsCall>(player, new(), _ => player.Counters[MivvoStats.ClubSmashDailySmashes] = 30);

    [JunkExample]
    static SmashOwnMilestonesCall? OwnMilestones(Player player) => During<SmashOwnMilestonesCall>(player, new(1), Score);

    [JunkExample]
    static SmashGuildMilestonesCall? GuildMilestones(Player player) => During<SmashGuildMilestonesCall>(player, new(1), Score);

    [JunkExample]
    static SmashPerksCall? Perks(Player player) => During<SmashPerksCall>(player, new(1), Score);

    /// <summary>
    /// The attack is dated back by the turn's day: on day 2 it lies two days ago, which matches the
    /// day 0 that the call asks for.
    /// </summary>
    [JunkExample]
    static SmashDayResultCall? DayResult(Player player) =>
        During<SmashDayResultCall>(
            player,
            new(0),
            turn => turn.Club.BossAttacks.Add(new(player.Id, 1_000_000, player.Now.AddDays(-turn.Day)))
        );

    [JunkExample]
    static SmashPassCall? Pass(Player player) =>
        During<SmashPassCall>(player, new(1), _ => player.Purchases.Add(PurchaseType.ClubSmashPass, new(player.Week, player.Now)));

    /// <summary>
    /// Three bundles lie ready for the guildmate, so the one that the call gives is covered.
    /// </summary>
    [JunkExample]
    static SmashGiftsCall? Gifts(Player player) =>
        During<SmashGiftsCall>(player, new(new() { ["a guildmate"] = 1 }), turn => turn.Club.Bundles["a guildmate"] = 3);

    /// <summary>
    /// Needs no running smash, since the debt is for the week before; hence it never returns null.
    /// </summary>
    [JunkExample]
    static SmashSeasonCall Season(Player player)
    {
        GuildSeasons.Owe(player, MivvoStats.ClubSmashFinaleCollection, player.Week - 1, [new(Currency.Gems, 100)]);
        return new();
    }

    static void Score(SmashTurn turn) =>
        turn.Club.Log.Add(
            new(turn.Player.Now, turn.Player.Id, new("rival", "Rival", default!), default, default, default, true, 0, null, 500)
        );

    /// <summary>
    /// Sends the first stored roll with up to three fitting elite heroes, granted here so that the
    /// player owns each id in the team. If fewer fit, the team is smaller.
    /// </summary>
    static BattleCall? Fight(Player player, BattleMode mode, MivvoRolls rolls, Func<int, HeroDataRaw, bool> fits)
    {
        if (Turn(player) is null)
            return null;
        var roll = (int)player.Records.Rolls(rolls)[0]!;
        var team = player.Content.Heroes.Where(kind => kind.IsElite && fits(roll, kind)).Take(3);
        return new(
            (int)mode,
            Value: roll,
            Id: string.Join(',', team.Select(kind => player.GrantHero(kind._name, (int)RankType.Master).Id))
        );
    }

    static T? During<T>(Player player, T call, Action<SmashTurn> prepare)
        where T : class
    {
        if (Turn(player) is not { } turn)
            return null;
        prepare(turn);
        // What was prepared on the turn has to be saved before the call is returned, as the call
        // is made later from the player's stored state.
        turn.Save();
        return call;
    }

    static SmashTurn? Turn(Player player)
    {
        // The guild is advanced first, so that the lookups below see its present state and not
        // that of the player's last visit.
        Guilds.Advance(player);
        return Guilds.Of(player) is { } guild && SmashEvent.Running(player, guild) is { } club ? new(player, guild, club) : null;
    }
}
