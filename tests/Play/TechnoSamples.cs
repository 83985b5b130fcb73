using Game.Techno;

namespace PlayTests;

public sealed class TechnoSamples : Samples
{
    internal const string Player = "roster 70; give XpLevel 60, Progress_Campaign 30, TechnoCoins 900, TechnoCrystal 60; technoweek; ",
        Open = "event TechnoArena; ",
        Start = Open + "tap start; tap register; wait 1; leave; ";
    const string Run = Open + "tap start; ";

    /// <summary>One run is finished, the second is under way.</summary>
    public override string Given =>
        Player + Start + "technowins 10; " + Run + "tap end run; tap proceed; tap register; wait 1; leave; technowins 3";

    [Sample<UI_TechnoArena>]
    const string Runs = "event TechnoArena";

    [Sample<UI_TechnoArena_CurrentRun>]
    const string Ladder = Open + "tap start";

    [Sample<UI_TechnoArena_RunRewards>]
    const string RunRewards = Run + "tap run rewards";

    [Sample<UI_TechnoArena_PreFight>]
    const string Opponent = Run + "tap proceed";

    [Sample]
    const string AutoTooltip = Opponent + "; wait 0.5; tap explain";

    [Sample]
    const string Team = Run + "tap proceed; tap attack";

    [Sample<UI_TechnoArena_Milestones>]
    const string Milestones = Open + "tap milestones";

    [Sample<UI_TechnoArena_SeasonFinale>]
    const string Tiers = Open + "tap tiers";

    [Sample<UI_TechnoArena_Bundle>]
    const string Bundles = Open + "tap bundles";

    [Sample<UI_TechnoArena_Herodome>]
    const string Herodome = Open + "tap herodome";

    [Sample<UI_TechnoArena_Herodome_PickFood>]
    const string Food = Open + "tap herodome; tap food";

    [Change]
    const string Claimed = Milestones + "; tap claim; wait 1";
}

/// <summary>The screens that begin and end a run, or use something up.</summary>
public sealed class TechnoRunSamples : Samples
{
    const string Attack = TechnoSamples.Open + "tap start; tap proceed; ";

    public override string Given => TechnoSamples.Player + "wait 0";

    [Sample<UI_TechnoArena_TeamSelect>]
    const string Squad = TechnoSamples.Open + "tap start";

    [Sample<UI_TechnoArena_HeroesScreen>(NewGame = true)]
    const string Wounds =
        TechnoSamples.Start
        + "technowins 1; "
        + Attack
        + "tap attack; tap fight; until skip; tap skip; until continue; wait 1; tap continue; wait 2";

    [Sample<UI_TechnoArena_AutoLoading>(NewGame = true, NoWayBack = true)]
    const string Auto = TechnoSamples.Start + Attack + "tap auto battle; tap attack; tap fight; tap yes";

    [Sample(NewGame = true)]
    const string Finale = TechnoSamples.Start + "technowins 10; day +7; give Gems 0; " + TechnoSamples.Open + "tap finale; until go on";

    [Sample<UI_TechnoArena_RunResults>(NewGame = true)]
    const string Perfect = TechnoSamples.Start + "technowins 10; " + TechnoSamples.Open + "tap start; wait 1";

    [Change]
    const string NextRing = Perfect + "; tap end run; wait 1";
}
