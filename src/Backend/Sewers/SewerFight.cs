using Backend.Battle;
using static Rules.Enums;

namespace Backend;

/// <summary>The next floor of a sewer. A win is remembered, and paid when the client reports it after playing the battle back.</summary>
[Fight(BattleMode.Sewer)]
sealed class SewerFight(Player player, BattleCall call) : Fight(player, call.TeamKey)
{
    readonly ColorType sewer = call.Value is >= 0 and < (int)ColorType.None and var colour ? (ColorType)colour : ColorType.None;

    int Level => Player.Statistics[SewerRules.GetStatType(sewer)];
    int Row => SewerRules.GetRow(Player.Tuning, sewer, Level);

    protected override void Admit(TeamSnapshot team)
    {
        Unlocks.Require(Player, Unlock.Sewer);
        if (!SewerRules.Exists(sewer))
            throw new Refusal("There is no such sewer.");
        if (sewer != ColorType.None)
            CheckFactionSewer();
        if (!team.Fighters.All(fighter => SewerRules.MayEnter(sewer, Player.Content.Hero(fighter.Hero)._type)))
            throw new Refusal("Only fighters of this sewer's faction may enter.");
    }

    void CheckFactionSewer()
    {
        var isPurple = sewer == ColorType.Purple;
        if (!Unlocks.IsFactionSewerOpen(Player, isPurple))
            throw new Refusal("This sewer is still closed.");
        if (Player.Today.CountOf(SewerRules.GetDailyKey(sewer)) >= SewerRules.MAX_DAILY_ATTEMPTS)
            throw new Refusal("This sewer has been won often enough today.");
        if (!isPurple && SewerPoints < SewerRules.GetRequiredUnlockPoints(Player.Tuning, Level))
            throw new Refusal("The other sewers have to be climbed first.");
    }

    int SewerPoints => Enumerable.Range((int)ColorType.Red, 5).Sum(colour => Player.Statistics[SewerRules.GetStatType((ColorType)colour)]);

    protected override Combatant Enter(FighterSnapshot fighter) =>
        Muster.Hero(fighter, LiftedLevel, sewer == ColorType.None ? SewerRules.GetBonus(Row) : null);

    protected override IEnumerable<Combatant> Enemies()
    {
        var floor = Player.Content.Tables.Sewers.Find(Row) ?? throw new Refusal("This sewer ends here.");
        return Muster.Enemies(floor with { Strength = SewerRules.GetStrength(Player.Tuning, Row) });
    }

    protected override void Settle(BattleOutcome outcome)
    {
        if (outcome.IsVictorious)
            WonBattles.Remember(Player, Mode, Level, (int)sewer);
    }

    [ServerFunction, EarnedReward]
    static Claims BeatSewer(Player player, BeatSewerCall request)
    {
        var progress = SewerRules.GetStatType(request.Value);
        var level = player.Statistics[progress];
        WonBattles.Take(player, BattleMode.Sewer, level, (int)request.Value);
        player.Pay(
            SewerRules.GetRewards(player.Tuning, request.Value, SewerRules.GetRow(player.Tuning, request.Value, level), player.XpLevel)
        );
        player.Statistics[progress] = level + 1;
        if (request.Value != ColorType.None)
            player.Today.Raise(SewerRules.GetDailyKey(request.Value), 1);
        return player.Claims;
    }
}
