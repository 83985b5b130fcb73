namespace Game.Battle;

/// <summary>The moments of a skill at which something is shown.</summary>
public enum SkillMoment
{
    /// <summary>On each target, before anything happens; the fighter waits for it.</summary>
    Aim,

    /// <summary>On the fighter, when it begins to strike.</summary>
    Wind,

    /// <summary>On the fighter, when the blow or the throw leaves its hands.</summary>
    Cast,

    /// <summary>On the fighter, with each single shot.</summary>
    Shot,

    /// <summary>On each target, with each blow.</summary>
    Hit,

    /// <summary>On whoever is met by an orb, when a round ends.</summary>
    Orb,
}

/// <summary>What is shown at the moments of each fighter's skill: assets/tables/skill_cues.csv.</summary>
public static class SkillCue
{
    static readonly Lazy<Dictionary<SkillMoment, FighterTable<Cue>>> tables = new(static () =>
        Enum.GetValues<SkillMoment>()
            .ToDictionary(
                static moment => moment,
                static moment => new FighterTable<Cue>(
                    "skill_cues.csv",
                    static line => Cue.Read(line),
                    line => line.Name<SkillMoment>("moment") == moment
                )
            )
    );

    public static FighterTable<Cue> Table(SkillMoment moment) => tables.Value[moment];

    public static Cue? Find(Hero fighter, SkillMoment moment) => Table(moment).Find(fighter);
}
