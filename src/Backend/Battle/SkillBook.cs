using static Rules.Enums;

namespace Backend.Battle;

/// <summary>What sets a passive skill off. <see cref="Skill"/> is the active skill itself.</summary>
public enum Trigger
{
    Skill,
    None,
    PreBattle,
    RoundStart,
    RoundEnd,
    InsteadOfAttack,
    Hp50,
    Hp25,
    FriendlySkill,
    EnemySkillDamage,
    FriendlyDeath,
    EnemyDeath,
    OwnDeath,
    Block,
    Crit,
    DamageTaken,
    NormalAttackDamage,
}

public enum Condition
{
    None,
    InFront,
    InBack,
    LastEnemy,
    MoreEnemies,
    Has,
    HasNot,
    PerRound,
}

public enum Target
{
    None,
    Enemy,
    WeakestEnemy,
    FrontRow,
    BackRow,
    AllEnemies,
    Attacker,
    Struck,
    Self,
    Ally,
    WeakestAlly,
    WeakestOther,
    StrongestAlly,
    Allies,
    Row,
    Partner,
    Actor,
    Fallen,
}

/// <summary>Whose number the value is a percentage of.</summary>
public enum Scale
{
    Points,
    Attack,
    HpMax,
}

/// <summary>One thing that a skill does, with the numbers of the step that its owner has reached.</summary>
public sealed record SkillLine(
    Trigger Trigger,
    Condition Condition,
    ControlType ConditionEffect,
    int ConditionNumber,
    Target Target,
    int Count,
    bool OnOneTarget,
    int Value,
    BattleStatType Stat,
    ControlType Effect,
    Scale Scale,
    int Rounds,
    int Chance,
    int Uses
)
{
    public bool AimsAtEnemies => Target is >= Target.Enemy and <= Target.Struck;
    public bool IsBlow => AimsAtEnemies && Scale == Scale.Attack && Stat is BattleStatType.Hp or BattleStatType.TrueDamage;

    /// <summary>The line is part of the stats that the hero's page shows, and with which the hero enters the battle.</summary>
    public bool IsInShownStats =>
        Trigger == Trigger.PreBattle
        && Target == Target.Self
        && Stat != BattleStatType.None
        && Condition == Condition.None
        && Scale == Scale.Points;
}

/// <summary>The lines that one combatant brings into a battle, by what sets them off.</summary>
public sealed class SkillSet
{
    static readonly int Triggers = Enum.GetValues<Trigger>().Length;
    readonly SkillLine[][] lines = new SkillLine[Triggers][];

    public SkillSet(IEnumerable<SkillLine> all)
    {
        var byTrigger = all.ToLookup(line => line.Trigger);
        for (var i = 0; i < Triggers; i++)
            lines[i] = [.. byTrigger[(Trigger)i]];
    }

    public SkillLine[] this[Trigger trigger] => lines[(int)trigger];
}

/// <summary>All skills of assets/tables/skills.csv, made ready for the battle.</summary>
public sealed class SkillBook
{
    sealed record Row(string Type, Func<int, SkillLine> AtStep);

    readonly Dictionary<string, List<Row>> rows = [];
    readonly Dictionary<(string Owner, int Steps), SkillSet> sets = [];

    public SkillBook(IEnumerable<TableFile.Line> table)
    {
        foreach (var row in table)
        {
            var type = row["type"];
            if (!rows.TryGetValue(row["owner"], out var list))
                rows[row["owner"]] = list = [];
            list.Add(new Row(type, Compile(row)));
        }
    }

    public IEnumerable<string> Owners => rows.Keys;

    /// <summary>What a hero of this level can do. The steps follow the level at which it fights.</summary>
    public SkillSet Of(HeroName hero, int level)
    {
        var key = 0;
        for (var kind = 0; kind < SkillDataRaw.SkillLevels.Count; kind++)
            key = key * 8 + Step(kind, level) + 1;
        return Get(
            hero.ToString(),
            key,
            skipShown: true,
            row =>
                row.Type switch
                {
                    "ActiveSkill" => Step(0, level),
                    "Passive1" => Step(1, level),
                    "Passive2" => Step(2, level),
                    "Passive3" => Step(3, level),
                    _ => -1, // charms and the like come as perks
                }
        );
    }

    /// <summary>The last perk of this hero's charm is one of its own, listed under the hero's name.</summary>
    public bool HasOwnCharm(HeroName hero) => rows.GetValueOrDefault(hero.ToString())?.Exists(row => row.Type == "HeroCharm") == true;

    /// <summary>What a weapon, a dragon or a perk does at this step (from 0).</summary>
    public SkillSet OfPerk(string owner, int step) =>
        Get(owner, -1 - step, skipShown: false, row => row.Type.StartsWith("Passive") || row.Type == "ActiveSkill" ? -1 : step);

    SkillSet Get(string owner, int key, bool skipShown, Func<Row, int> stepOf)
    {
        lock (sets)
        {
            if (sets.TryGetValue((owner, key), out var set))
                return set;
            var lines = new List<SkillLine>();
            foreach (var row in rows.GetValueOrDefault(owner) ?? [])
                if (stepOf(row) is >= 0 and var step && row.AtStep(step) is var line && !(skipShown && line.IsInShownStats))
                    lines.Add(line);
            return sets[(owner, key)] = new SkillSet(lines);
        }
    }

    /// <summary>How far a skill has grown: 0 the active one, 1 to 3 the passive ones. -1 while it is locked.</summary>
    static int Step(int kind, int level) => SkillDataRaw.GetArrayTierIndex(kind, HeroLevels.GetTotalUpgrades(level)) - 1;

    static Func<int, SkillLine> Compile(TableFile.Line row)
    {
        var trigger = row.Name<Trigger>("trigger");
        var condition = row.Name<Condition>("condition");
        var conditionEffect = condition is Condition.Has or Condition.HasNot ? row.Name<ControlType>("conditionValue") : ControlType.None;
        var conditionNumber = condition == Condition.PerRound ? row.Int("conditionValue") : 0;
        var target = row.Name<Target>("target");
        var count = row["count"];
        var onOne = count.StartsWith('x');
        var number =
            count.Length == 0 ? 0
            : int.TryParse(onOne ? count[1..] : count, out var parsed) ? parsed
            : throw row.Wrong($"has the count '{count}'");
        var stat = row.Name<BattleStatType>("stat");
        var effect = row.Name<ControlType>("effect");
        var scale = row["multiplier"].Length == 0 ? Scale.Points : row.Name<Scale>("multiplier");
        int[] values = row.List("values"),
            rounds = row.List("rounds"),
            chances = row.List("chance");
        var uses = row["uses"].Length == 0 ? 0 : row.Int("uses");
        if (stat == BattleStatType.None && effect == ControlType.None)
            throw row.Wrong("does nothing");

        return step => new SkillLine(
            trigger,
            condition,
            conditionEffect,
            conditionNumber,
            target,
            number,
            onOne,
            At(values, step, 0),
            stat,
            effect,
            scale,
            At(rounds, step, 0),
            At(chances, step, 100),
            uses
        );

        static int At(int[] list, int step, int whenEmpty) => list.Length == 0 ? whenEmpty : list[Math.Min(step, list.Length - 1)];
    }
}
