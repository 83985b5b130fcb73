using Backend.Battle;
using static Rules.Enums;

namespace Backend;

/// <summary>Practice on dummies that never attack and have too much health to be defeated. It costs and pays nothing.</summary>
[Fight(BattleMode.Training)]
sealed class TrainingFight(Player player, BattleCall call) : Fight(player, call.TeamKey)
{
    protected override TeamSnapshot OwnTeam() => call.Id is null ? base.OwnTeam() : NamedTeam(call);

    protected override void Admit(TeamSnapshot team) { }

    /// <summary>Slot 0 asks for the lifted levels of the mode that the team is meant for.</summary>
    protected override Combatant Enter(FighterSnapshot fighter) => Muster.Hero(fighter, call.Slot == 0 ? LiftedLevel : null);

    protected override IEnumerable<Combatant> Enemies()
    {
        var strongest = Player.Heroes.Max(hero => Muster.Hero(hero.Name, hero.Standing, 0).Stats[(int)BattleStatType.Attack]);
        int[] slots = call.Value == 1 ? [7] : [6, 7, 8, 9, 10, 11];
        foreach (var slot in slots)
        {
            var straw = Muster.Hero(HeroName.Joe, new HeroStanding(1, 0), slot);
            straw.Stats[(int)BattleStatType.Hp] = (int)Math.Min(5000L * strongest, int.MaxValue / 2);
            yield return straw with
            {
                Level = 1,
                IsDummy = true,
            };
        }
    }

    protected override void Settle(BattleOutcome outcome) { }
}
