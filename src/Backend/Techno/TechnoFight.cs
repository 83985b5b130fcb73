/*
 * Plays one battle between a techno run's stored squad and its stored opponent, and writes the
 * result into the run's record. OwnTeam and Enemies build the two sides, while Admit and Enter
 * apply the wounds of earlier fights. Settle stores health and trophies, pays, and draws the next
 * opponent. It reads the final health from the same simulator that Simulate ran, so that one has
 * to come first.
 */
using Backend.Battle;
using static Rules.Enums;

namespace Backend;

/// <summary>One fight of a run. Those who fight keep their wounds, those who rest heal, and the fallen stay down.</summary>
[Fight(BattleMode.TechnoArena)]
sealed class TechnoFight : Fight
{
    /// <summary>More than any fighter has: the simulator cuts it down to their limit, bonuses included.</summary>
    const long Unhurt = int.MaxValue * 4L;

    readonly TechnoRun run;
    readonly int[] formation;
    readonly BattleSimulator simulator;
    readonly bool isWatched;

    public TechnoFight(Player player, BattleCall call)
        : this(player, TechnoRun.Fighting(player), call.TechnoList ?? [])
    {
        isWatched = true;
        if (call.Id is null || call.Id != (string?)run.Match?["PlayFabId"])
            throw new Refusal("This is not the run's next opponent.");
    }

    /// <param name="formation">The kind of fighter on each slot.</param>
    public TechnoFight(Player player, TechnoRun run, int[] formation)
        : base(player, null) => (this.run, this.formation, simulator) = (run, formation, new(player.Content.Battles));

    TechnoRecord Record => run.Record;

    protected override TeamSnapshot OwnTeam()
    {
        if (formation.Length > TechnoRules.FightersInBattle)
            throw new Refusal("A team has six slots.");
        // Squad and heroIndexes share one order, so the place found in one is valid in the other.
        // Empty slots are skipped but still count: a fighter behind one keeps its own slot number.
        return new([
            .. from slot in formation.Index()
            where slot.Item != TechnoRules.Nobody
            let place = Record.heroIndexes.IndexOf(slot.Item)
            select place < 0
                ? throw new Refusal("This fighter is not registered for the run.")
                : run.Squad[place] with
                {
                    Slot = slot.Index,
                },
        ]);
    }

    protected override void Admit(TeamSnapshot team)
    {
        if (team.Fighters.Any(fighter => Record.GetMyHpPercentage((int)fighter.Hero) <= 0))
            throw new Refusal("A fallen fighter cannot fight again in this run.");
    }

    protected override Combatant Enter(FighterSnapshot fighter)
    {
        var place = Record.heroIndexes.IndexOf((int)fighter.Hero);
        // Only a wounded fighter starts with the stored number. With 1000 of 1000 it gets Unhurt
        // instead, so that a bonus to its health in this battle does not make it start wounded.
        return Muster.Hero(fighter) with { HpStart = Record.hps[place] < Record.hpMaxs[place] ? Record.hps[place] : Unhurt };
    }

    protected override IEnumerable<Combatant> Enemies() => AsEnemies(run.Opponent).Select(enemy => enemy with { HpStart = Unhurt });

    protected override BattleOutcome Simulate(BattleSetup setup) => simulator.Run(setup);

    protected override void Settle(BattleOutcome outcome)
    {
        var (hps, hpMaxs) = (Record.hps, Record.hpMaxs);
        for (var place = 0; place < hps.Count; place++)
            if (Array.IndexOf(formation, Record.heroIndexes[place]) is >= 0 and var slot)
                (hps[place], hpMaxs[place]) = simulator.HealthAtEnd(slot);
            else if (hps[place] > 0)
                hps[place] = (int)Math.Min(hpMaxs[place], hps[place] + (long)hpMaxs[place] * run.Rules.HERO_HEAL / 100);

        var opponent = run.Match!.DeepClone().AsObject();
        opponent.Remove(nameof(UserDataType.ArenaTeamData));
        Record.opponents.Add(opponent.ToJsonString());
        // The sign holds the result: 30 trophies at stake are stored as 30 after a victory and as
        // -30 after a defeat.
        Record.fights.Add(opponent.Int("StatValue") * (outcome.IsVictorious ? 1 : -1));
        Record.savedFormation = [.. formation];
        Player.Pay(run.Rules.FightReward(outcome.IsVictorious));
        // Has to follow the two lists above: their entries set the next opponent's strength and
        // rule out those already met.
        run.OfferOpponent();
        if (!isWatched)
            return;
        // The record and the next opponent follow with the fetch: until then the client shows the fight that it asked for.
        Player.Claims[TechnoFetchCall.Hps] = hps.ToJsonArray();
        Player.Claims[TechnoFetchCall.HpMaxs] = hpMaxs.ToJsonArray();
    }
}
