using Backend.Battle;
using static Rules.Enums;

namespace Backend;

/// <summary>
/// What raid and boss fight share. The call names the roll that the player saw (<c>Value</c>) and the fighters by slot (<c>Id</c>),
/// since a team of fewer than six is not saved. Levels are lifted and the guild's perks count.
/// </summary>
abstract class SmashEventFight(Player player, BattleCall call, MivvoRolls rolls, Currency ticket) : Fight(player, call.TeamKey)
{
    protected SmashTurn Turn => field ??= SmashTurn.Of(Player);
    protected TeamSnapshot Team { get; private set; } = null!;
    protected int Roll { get; private set; }

    protected abstract bool MayCome(HeroDataRaw hero);

    protected override TeamSnapshot OwnTeam() => NamedTeam(call);

    protected override void Admit(TeamSnapshot team)
    {
        Unlocks.Require(Player, Unlock.Charms);
        (_, Team, Roll) = (Turn, team, Player.Rolls.Take(rolls, 1)[0]);
        if (call.Value != Roll)
            throw new Refusal("This is not the fight that was rolled.");
        if (!team.Fighters.All(fighter => MayCome(Player.Content.Hero(fighter.Hero))))
            throw new Refusal("A fighter of this team may not enter this fight.");
        Player.Charge(ticket, 1);
    }

    protected override Combatant Enter(FighterSnapshot fighter)
    {
        var reached = SmashRules.Ready(Turn.Rules.Perks, 0, Turn.Standing.Boards.TotalPoints).Count;
        var perks = Enumerable.Range(0, reached).Select(static i => new Perk($"{HardBoostRules.SmashPerk.ClubSmash00 + i}", 0));
        return Muster.Hero(fighter.With(perks), LiftedLevel);
    }

    protected bool Drops(bool isLucky) => Player.Random.Next(100) < Turn.Rules.DropChance(isLucky);

    /// <summary>Health, Attack and Armor grow by a share; the other stats are percentages themselves.</summary>
    protected static void Raise(Combatant fighter, BattleStatType stat, double percent)
    {
        ref var value = ref fighter.Stats[(int)stat];
        var raised = stat is BattleStatType.Hp or BattleStatType.Attack or BattleStatType.Armor
            ? value * (1 + percent / 100)
            : value + percent;
        value = (int)Math.Min(raised, int.MaxValue);
    }
}

/// <summary>A raid on a member of a rival guild, who defends with their team of the rolled faction.</summary>
[Fight(BattleMode.ClubSmash)]
sealed class SmashFight(Player player, BattleCall call) : SmashEventFight(player, call, MivvoRolls.ClubSmashRolls, Currency.SmashTickets)
{
    /// <summary>The number of members, with teams nearest to the player's, from whom the opponent is drawn.</summary>
    const int Candidates = 4;

    Profile opponent = null!;

    ClubSmashRollData Raid => ClubSmashRollData.Decode(Roll);
    int Rival => Raid.ClubRoll % Turn.Club.Rivals.Count;

    protected override bool MayCome(HeroDataRaw hero) => SmashRules.TeamOf(hero._type) == Raid.MyFactionRoll;

    protected override Combatant Enter(FighterSnapshot fighter)
    {
        var (entered, bonus) = (base.Enter(fighter), Turn.Rules.DefeatStreakBonus(Turn.Local.DefeatStreak));
        Raise(entered, BattleStatType.Attack, bonus);
        Raise(entered, BattleStatType.Hp, bonus);
        return entered;
    }

    protected override IEnumerable<Combatant> Enemies()
    {
        var (world, own) = (Player.World, Weight(Team.Fighters.Select(fighter => Muster.Hero(fighter, LiftedLevel))));
        var near = Defenders(world.MembersOf(Turn.Club.Rivals[Rival]))
            .OrderBy(one => Math.Abs(Math.Log(Weight(one.Team) / own)))
            .Take(Candidates)
            .ToList();
        // A rival that has nobody with such a team is helped out by a stranger.
        (opponent, var team) = near.Count > 0 ? near[Player.Random.Next(near.Count)] : Defenders(world.NearPower(world.Me.Power)).First();
        return team;

        IEnumerable<(Profile Who, List<Combatant> Team)> Defenders(IEnumerable<Profile> players) =>
            from who in players
            let team = who.Team(Raid.EnemyFactionRoll)
            where team is { Fighters.Count: > 0 }
            select (
                who,
                AsEnemies(team, HeroLevels.GetLiftedLevel(who.Defence?.Fighters.Select(static one => one.Standing.Level) ?? [])).ToList()
            );

        static double Weight(IEnumerable<Combatant> team) =>
            team.Sum(static one => Math.Sqrt((double)one.Stats[(int)BattleStatType.Hp] * one.Stats[(int)BattleStatType.Attack]));
    }

    protected override void Settle(BattleOutcome outcome)
    {
        var (club, isWin, location) = (Turn.Club, outcome.IsVictorious, (int)Raid.LocationRoll);
        if (club.BrokenOn != Player.Day)
            (club.BrokenOn, club.Broken) = (Player.Day, []);
        var target = Rival * SmashRules.Locations + location;
        var shields = club.Broken.Contains(target) ? 0 : SmashRules.STARTING_SHIELDS;
        var points = SmashRules.RaidPoints(isWin, shields, Turn.IsLastDay);
        var addsShield = isWin && club.Shields[location] < SmashRules.MAX_SHIELDS;
        if (isWin && shields > 0)
            club.Broken.Add(target);
        if (addsShield)
            club.Shields[location]++;
        club.Log.Add(
            new(
                Player.Now,
                Player.Id,
                new(opponent.Id, opponent.Name, opponent.Avatar),
                Raid.LocationRoll,
                Raid.MyFactionRoll,
                Raid.EnemyFactionRoll,
                isWin,
                shields,
                addsShield ? true : null,
                points
            )
        );
        Turn.Save();
        Turn.Local.OnSmashBattleFinished(Raid.LocationRoll, isWin);
        foreach (var counter in SmashRules.CountersOfRaid(Raid.MyFactionRoll, isWin, shields))
            Player.Counters[counter]++;

        var isDropping = isWin && Drops(isLucky: false);
        Player.Pay(Turn.Rules.GetSmashFightRewards(isWin, Turn.IsLastDay, isDropping));
        (Player.Claims[SmashKeys.Opponent], Player.Claims[SmashKeys.Shields]) = (opponent.ToJson(), shields);
        Player.Claims[SmashKeys.Points] = points;
        if (isDropping)
            Player.Claims[SmashKeys.Drop] = true;
        Guilds.Tell(Player);
        Turn.CountPoints(points);
    }
}

/// <summary>As much damage as possible to a boss that does not fall, with the fighters that the event asks for.</summary>
[Fight(BattleMode.ClubSmashBoss)]
sealed class SmashBossFight(Player player, BattleCall call)
    : SmashEventFight(player, call, MivvoRolls.SmashBossRolls, Currency.SmashBossTickets)
{
    /// <summary>Percent more Health than a fighter of their level, and less Attack: they all have a skill, and a team must last long enough to count its damage.</summary>
    const int BossHealth = 20_000,
        GangHealth = 300,
        Weakness = 40;

    bool IsLucky => SmashRules.IsLucky(SmashRules.GetBossFaction(Roll));

    protected override bool MayCome(HeroDataRaw hero) => EventPayload.SmashHeroes(Player).Contains(hero._index);

    protected override void Admit(TeamSnapshot team)
    {
        base.Admit(team);
        if (Turn.IsLastDay)
            throw new Refusal("There is no boss on the last day.");
    }

    protected override Combatant Enter(FighterSnapshot fighter)
    {
        var entered = base.Enter(fighter);
        var boosts = Team.Fighters.SelectMany(member => Turn.Rules.GetSmashBossBoosts(member.Standing.Rank + member.Standing.Ascension));
        foreach (var stat in boosts.GroupBy(static boost => boost.Stat))
            Raise(entered, stat.Key, stat.Sum(static boost => boost.Percent));
        Raise(entered, BattleStatType.Attack, Turn.Rules.BossAttackBoost(Turn.Standing.BossAttacks.Count));
        return entered;
    }

    protected override IEnumerable<Combatant> Enemies()
    {
        var level = Turn.Rules.BossLevel(Team.Fighters.Max(fighter => Muster.Hero(fighter, LiftedLevel).Level));
        var standing = new HeroStanding(level, Turn.Rules.RankAt(level));
        var boss = IsLucky ? HeroName.SmashLuckyBoss : HeroName.SmashBoss;
        foreach (
            var (slot, name) in new[]
            {
                (6, HeroName.SmashFront),
                (8, HeroName.SmashFront),
                (9, HeroName.SmashBack),
                (10, boss),
                (11, HeroName.SmashBack),
            }
        )
        {
            var enemy = Muster.Hero(name, standing, slot);
            Raise(enemy, BattleStatType.Hp, name == boss ? BossHealth : GangHealth);
            Raise(enemy, BattleStatType.Attack, -Weakness);
            yield return enemy with
            {
                IsBoss = name == boss,
            };
        }
    }

    protected override void Settle(BattleOutcome outcome)
    {
        var damage = Math.Max(1, outcome.Dealt);
        Turn.Club.BossAttacks.Add(new(Player.Id, damage, Player.World.Now)); // on the player's day, also just after midnight
        Turn.Save();
        Player.Counters[MivvoStats.ClubSmashTotalBossTickets]++;
        foreach (var (counter, value) in Turn.Standing.Boards.Records(Player.Id))
            new Scores(Player).Raise(counter, value);

        var isDropping = Drops(IsLucky);
        Player.Pay(Turn.Rules.GetBossFightRewards(IsLucky, isDropping));
        Player.Claims[SmashKeys.BossDamage] = damage;
        if (isDropping)
            Player.Claims[SmashKeys.BossDrop] = true;
        Guilds.Tell(Player);
    }
}
