using Game.Progression;

namespace PlayTests;

public sealed class CampaignSamples : Samples
{
    public override string Given => "roster 12; give Progress_Campaign 43, XpLevel 60";

    [Sample<UI_ZonePopup>]
    const string Map = "open CampaignZone";

    [Sample<UI_BattleAchievementPopup>]
    const string Milestones = "open CampaignZone; tap milestones";

    [Sample<UI_LevelInfoScreen>]
    const string Level = "open CampaignZone; tap progress/battle";

    [Sample]
    const string Boss = "open CampaignZone; tap progress/battle; tap later";

    [Change]
    const string Claimed = Milestones + "; tap claim; wait 1";
}
