using Backend.Battle;
using static Rules.Enums;

namespace Backend;

/// <summary>A friendly fight against a team of anybody's profile. It costs and pays nothing. A faction's team is met by the same faction.</summary>
[Fight(BattleMode.Spar)]
sealed class SparFight(Player player, BattleCall call) : Fight(player, call.TeamKey)
{
    readonly UserDataType key = call.Id2 is null
        ? UserDataType.ArenaTeamData
        : ProfileTeams.All.FirstOrDefault(key => key.ToString() == call.Id2);

    protected override void Admit(TeamSnapshot team)
    {
        if (
            ProfileTeams.FactionOf(key) is not null
            && team.Fighters.Any(fighter => ProfileTeams.Of(Player.Content.Hero(fighter.Hero)._type) != key)
        )
            throw new Refusal("Only fighters of this team's faction may spar with it.");
    }

    protected override Combatant Enter(FighterSnapshot fighter) =>
        Muster.Hero(fighter, ProfileTeams.FactionOf(key) is null ? null : LiftedLevel);

    protected override IEnumerable<Combatant> Enemies() =>
        AsEnemies(Player.World.Find(call.Id)?.Team(key) ?? throw new Refusal("This player has no such team."));

    protected override void Settle(BattleOutcome outcome) { }
}
