/*
 * Runs the Storybook's battle of a player's team against a cast that is loaded once. The
 * constructor takes the running week's book and rules and fixes the tier, Admit checks the team
 * and takes the ticket, Enter builds the fighters with their chosen perks, and Simulate hands
 * EnemiesAfter to the base fight for the following chapters. Settle then pays and writes the
 * counters, and after at least one cleared chapter the boards and avatars too.
 */
using Backend.Battle;
using static Rules.Enums;

namespace Backend;

/// <summary>One team fights chapter after chapter until it falls or the rounds run out. The enemies and their perks stay those of the first.</summary>
[Fight(BattleMode.Fantasy)]
public sealed class FantasyFight : Fight
{
    /// <summary>The villain's, the front minion's and the back minion's slot, and their health in percent of a fighter's.</summary>
    static readonly (int Slot, int Health)[] places = [(10, 300), (6, 150), (8, 100)];

    /// <summary>How long after the event's end a fight may still begin, since its team was chosen before.</summary>
    static readonly TimeSpan grace = TimeSpan.FromHours(1);

    readonly FantasyRecord book;
    readonly FantasyRules rules;
    readonly FantasyBattleRolls rolls;
    readonly FantasyFigure[] cast;
    readonly int tier;

    public FantasyFight(Player player, BattleCall call)
        : base(player, nameof(BattleMode.Fantasy))
    {
        (book, rules) = FantasyWeeks.Running(player);
        (rolls, tier) = (new(rules), rules.TierOf(book.Level));
        cast = FantasyTeamHelper.LoadFantasyEnemyTeam(rules, tier);
    }

    /// <summary>
    /// Both refusals come before the charge, so a team that is turned away costs no ticket.
    /// </summary>
    protected override void Admit(TeamSnapshot team)
    {
        if (Player.Now > rules.End + grace)
            throw new Refusal("The Storybook is closed today.");
        if (rolls.IsTeamInvalid(team.Fighters.Select(fighter => Player.Content.Hero(fighter.Hero))))
            throw new Refusal("This team does not meet the season's requirements.");
        Player.Charge(Currency.FantasyTickets, 1);
    }

    protected override Combatant Enter(FighterSnapshot fighter)
    {
        // The index is the perk and the value its option, negative for none: selections of 2, -1,
        // 0 give FantasyPerk_0_2 and FantasyPerk_2_0.
        var perks = book
            .PerkSelections.Index()
            .Where(static choice => choice.Item >= 0)
            .Select(static choice => new Perk($"FantasyPerk_{choice.Index}_{choice.Item}", FantasyRules.PerkStep));
        var hero = Muster.Hero(fighter.With(perks), LiftedLevel);
        foreach (var stat in FantasyRules.StatTypes)
            Scale(hero, stat, 1 + book.GetTotalPerkStatBoost(rules, stat) / 100.0);
        return hero;
    }

    protected override IEnumerable<Combatant> Enemies() => EnemiesAfter(0);

    protected override BattleOutcome Simulate(BattleSetup setup) => base.Simulate(setup with { NextEnemies = EnemiesAfter });

    IEnumerable<Combatant> EnemiesAfter(int cleared)
    {
        var wanted = rules.EnemyLevel(book.Level + cleared);
        var level = Math.Min(wanted, Player.Tuning.GrandMasterLastLevel);
        var rank = HeroLevels.RankForLevel(Player.Tuning, level);
        // With a last level of 400, say, a wanted level of 440 gives 1.1 cubed = 1.331, so the
        // villain's health is multiplied by 1.331 * 300 / 100 = 3.993. Up to the last level the
        // factor is 1.
        var beyond = Math.Pow((double)wanted / level, 3); // past the last level they grow in percent
        SkillSet[] perks =
        [
            .. rolls
                .EnemyPerkRolls.Take(tier)
                .Select((perk, place) => Player.Content.Battles.Skills.OfPerk($"FantasyEnemyPerk_{perk + 1}", place)),
        ];
        // Cast and places are paired by position, so the cast must come as villain, front minion,
        // back minion; only then are the pairs sorted by slot, to 6, 8, 10.
        foreach (var (figure, (slot, health)) in cast.Zip(places).OrderBy(static pair => pair.Second.Slot))
        {
            var enemy = Muster.Hero(figure.Hero, new HeroStanding(level, Math.Max(rank, (int)RankType.Elite)), slot, perks: perks);
            Scale(enemy, BattleStatType.Hp, beyond * health / 100);
            Scale(enemy, BattleStatType.Attack, beyond);
            yield return enemy;
        }
    }

    /// <summary>
    /// The cap keeps a huge product within the range of int before the cast, which drops the
    /// fraction.
    /// </summary>
    static void Scale(Combatant fighter, BattleStatType stat, double factor) =>
        fighter.Stats[(int)stat] = (int)Math.Min(int.MaxValue, fighter.Stats[(int)stat] * factor);

    protected override void Settle(BattleOutcome outcome)
    {
        Player.Pay(rules.GetBattleRewards());
        foreach (var (counter, value) in book.CountBattle(rules, outcome.Chapters, counter => Player.Counters[counter]))
            Player.Counters[counter] = value;
        if (outcome.Chapters == 0)
            return;
        foreach (var (board, score) in book.Scores(rules))
            Player.Statistics[board] = score;
        foreach (var defeated in cast)
            Avatars.Unlock(Player, defeated.Avatar);
    }
}
