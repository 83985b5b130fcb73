using Game.Training;
using Game.Weapons;

namespace PlayTests;

public sealed class WeaponSamples : Samples
{
    const string Page = "open Heroes; tap cards/card; tap what/tabs/tab#5";

    public override string Given => "roster 12; give XpLevel 60; armed 17; dragons 11 3, 6 4";

    [Sample]
    const string Gear = Page;

    [Sample]
    const string Teams = Page + "; tap gear team/team";

    [Sample<UI_WeaponScreen>]
    const string Held = Page + "; tap weapon 1";

    [Sample<UI_WeaponSelectScreen>]
    const string List = Page + "; tap weapon 1; tap change";

    [Sample]
    const string Swap = List + "; tap weapon row#2";

    [Sample]
    const string Desert = Page + "; tap weapon 3; tap WeaponSelectScreen/tab#2";

    [Sample<UI_TeamPopup_MiniTraining>]
    const string Practice = "open CampaignZone; tap progress/battle; tap fight; tap practice";

    [Change]
    const string Swapped = List + "; tap weapon row#3/pick; wait 1";
}
