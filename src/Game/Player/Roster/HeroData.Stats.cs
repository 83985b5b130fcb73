using Game.Ascension;
using Game.Teams;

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

    public int GetStat(BattleStatType stat) => Formula.GetStat(stat, _raw, Progress.Standing, new(HeroLift.Level, CharmLevel, Gear));

    public int Power =>
        Formula.GetPower(_raw, Progress.Standing, HeroLevels.GetAutoLevel(TuningDB.Table, Progress.Standing, HeroLift.Level));

    /// <summary>The catalogue shows every hero without what its owner gave it.</summary>
    HeroGear? Gear =>
        CatalogScreen.Instance is not null
            ? null
            : new()
            {
                Boosts =
                [
                    UserData.TechTreeData.GetHeroBoosts(_raw),
                    UserData.HardBoosts.GetHeroStatBoosts(InstanceID, includePerk: true),
                    UserData.CharmsData.GetBoosts(CharmLevel),
                ],
                Artifacts =
                [
                    .. GetHerosArtis().Concat(CarriedGear.GetMyAutoEquippedArtifacts(this)).SelectMany(artifact => artifact.Stats),
                ],
            };

    /// <summary>The artifacts that the hero holds in the present team.</summary>
    public List<ArtifactData> GetHerosArtis() =>
        string.IsNullOrEmpty(InstanceID) ? [] : UserData.Artifacts.All.FindAll(artifact => artifact.GetOwner(null) == InstanceID);

    public TeamMember AsMember => new(InstanceID ?? "", _raw, Progress.Standing, Formula.GetPower(_raw, Progress.Standing, Progress.Level));

    public int CharmLevel => UserData.MyCharmsData.HeroCharmLevels.GetValueOrDefault(HeroIndex);
    public int[] CharmTiers => ServerCharms ?? UserData.CharmsData.GetCharmTiers(this);
    public bool IsCharmReadyToUpgrade => UserData.MyCharmsData.IsCharmReadyToUpgrade(this);
    public int[] HardBoosts => ServerHardBoosts ?? UserData.HardBoosts.GetHeroHardBoosts(InstanceID);
    public int WorstBoost => HardBoosts.Min();
}
