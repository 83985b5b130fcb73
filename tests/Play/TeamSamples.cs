using Game.Battle;
using Game.Teams;

namespace PlayTests;

public sealed class TeamSamples : Samples
{
    public override string Given => "roster 12; give Progress_Campaign 30, XpLevel 60";

    [Sample<UI_TeamPopup>]
    const string Choice = "open CampaignZone; tap progress/battle; tap fight";

    [Sample]
    const string SavedTeams = "open CampaignZone; tap progress/battle; tap fight; tap choice of the team/team";

    [Sample<UI_BattleInfoScreen>]
    const string Signs = "open CampaignZone; tap progress/battle; tap fight; tap signs";
}
