namespace Game;

// Stats and the gear that raises them.
public sealed partial class HeroData
{
    static StatFormula? formula;

    /// <summary>Cached until the next login, once the tables are loaded.</summary>
    static StatFormula Formula => formula ?? (TuningDB.Table.IsLoaded && HeroSkillDB.IsLoaded ? formula = MakeFormula() : MakeFormula());

    static StatFormula MakeFormula() =>
        new(
            TuningDB.Table,
            HeroSkillDB.Table,
            new(
                CloudStats.GetValue(CloudStats.StatType.Hero_BaseStatPercentage_Hp),
                CloudStats.GetValue(CloudStats.StatType.Hero_BaseStatPercentage_Attack),
                CloudStats.GetValue(CloudStats.StatType.Hero_BaseStatPercentage_Speed),
                CloudStats.GetValue(CloudStats.StatType.CritChanceBase)
            )
        );

    [Reset]
    public static void Clear() => formula = null;

    /// <summary>All stats as the hero brings them into a battle, by the number of the stat.</summary>
    /// <param name="carried">Its gear in a team. Without it only what was given to the hero itself counts.</param>
    /// <param name="lift">The common level of a mode that lifts all heroes; nothing where they fight as they are.</param>
    public int[] GetStats(CarriedGear? carried = null, int? lift = null) =>
        Formula.GetStats(_raw, Progress.Standing, new(lift, CharmLevel, isSample ? null : MakeGear(OwnBoosts, carried)));

    /// <inheritdoc cref="GetStats"/>
    public int GetStat(BattleStatType stat, CarriedGear? carried = null, int? lift = null) => GetStats(carried, lift)[(int)stat];

    /// <summary>At the hero's own level.</summary>
    public int Power => GetPower(null);

    public int GetPower(int? lift) => Formula.GetPower(_raw, Progress.Standing, GetAutoLevel(lift));

    IReadOnlyDictionary<BattleStatType, float>[] OwnBoosts =>
        [
            UserData.TechTreeData.GetHeroBoosts(_raw),
            UserData.HardBoosts.GetHeroStatBoosts(InstanceID, includePerk: true),
            UserData.CharmsData.GetBoosts(CharmLevel),
        ];

    static HeroGear MakeGear(IReadOnlyList<IReadOnlyDictionary<BattleStatType, float>> boosts, CarriedGear? carried) =>
        new()
        {
            Boosts = boosts,
            Artifacts = [.. carried?.Dragons.SelectMany(static held => held.Dragon.Stats) ?? []],
            Weapons = carried?.Weapons ?? [],
        };

    /// <summary>How a stat comes about: a text's key for each source, and what it adds to those before it.</summary>
    public IEnumerable<(string Source, int Value)> GetStatSources(BattleStatType stat, CarriedGear carried, int? lift)
    {
        var boosts = OwnBoosts;
        (string, StatContext)[] steps =
        [
            ("stat_own_value", new(lift, NoSkills: true)),
            ("fighter_skills", new(lift)),
            ("btn_techtree", new(lift, 0, MakeGear(boosts[..1], null))),
            ("hard_boost_title", new(lift, 0, MakeGear(boosts[..2], null))),
            ("gear_charm", new(lift, CharmLevel, MakeGear(boosts, null))),
            ("bag_dragons", new(lift, CharmLevel, MakeGear(boosts, carried with { Weapons = [] }))),
            ("weapons", new(lift, CharmLevel, MakeGear(boosts, carried))),
        ];
        var before = 0;
        foreach (var (source, context) in steps)
        {
            var value = Formula.GetStat(stat, _raw, Progress.Standing, context);
            if (value != before)
                yield return (source, value - before);
            before = value;
        }
    }

    /// <summary>The artifacts that were chosen for the hero in a team.</summary>
    public List<ArtifactData> GetHerosArtis(string teamKey) =>
        string.IsNullOrEmpty(InstanceID) ? [] : UserData.Artifacts.All.FindAll(artifact => artifact.GetOwner(teamKey) == InstanceID);

    public TeamMember AsMember => new(InstanceID ?? "", _raw, Progress.Standing, PowerOf(_raw, Progress.Standing));

    /// <summary>What a fighter would have with this standing.</summary>
    public static int PowerOf(HeroDataRaw hero, HeroStanding standing) => Formula.GetPower(hero, standing, standing.Level);

    public int CharmLevel => UserData.MyCharmsData.HeroCharmLevels.GetValueOrDefault(HeroIndex);
    public int[] CharmTiers => ServerCharms ?? UserData.CharmsData.GetCharmTiers(this);
    public bool IsCharmReadyToUpgrade => UserData.MyCharmsData.IsCharmReadyToUpgrade(this);
    public int[] HardBoosts => ServerHardBoosts ?? UserData.HardBoosts.GetHeroHardBoosts(InstanceID);
    public int WorstBoost => HardBoosts.Min();
}
