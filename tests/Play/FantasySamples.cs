using Game.Fantasy;

namespace PlayTests;

public sealed class FantasySamples : Samples
{
    public override string Given =>
        "roster 20; storybook 120; give FantasySoft 150, FantasyHard 160, Gems 400; open Fantasy; listen; tap claim; leave; read 13 215 0; "
        + "open Fantasy; tap claim; tap perks; tap step; leave";

    [Sample<UI_FantasyPopup>]
    const string Book = "open Fantasy";

    [Sample<UI_FantasyPopup_EnemyInfo>]
    const string Enemies = "open Fantasy; tap enemy info";

    [Sample]
    const string Team = "open Fantasy; tap fight; wait 1; tap requirement 1";

    [Sample<UI_FantasyPerkScreen>]
    const string Perks = "open Fantasy; tap perks";

    [Sample<UI_FantasyPerkScreen_PerkSelector>]
    const string PerkChoice = "open Fantasy; tap perks; wait 1; tap select";

    [Sample<UI_FantasyTicketShop>]
    const string Tickets = "open Fantasy; tap tickets";

    [Sample<UI_FantasyMarket>]
    const string Market = "open Fantasy; tap market";

    [Sample]
    const string Fighters = "open Fantasy; tap market; tap tab#2";

    [Sample]
    const string Bundles = "open Fantasy; tap bundles";

    [Sample<UI_FantasyRewards>]
    const string Rewards = "open Fantasy; tap rewards";

    [Sample<UI_FantasyPrompt>(NewGame = true)]
    const string NewPart = "read 23 215 0; open Fantasy; wait 1";

    [Sample<UI_FantasyPopup_Spinner>(NewGame = true)]
    const string Boxes = "read 3 215 8; open Fantasy; until ball; wait 1; tap ball";

    [Change]
    const string BoughtTicket = Tickets + "; tap buy#2; tap confirm; wait 1";

    [Change]
    const string Bought = Market + "; tap buy#2; tap confirm; wait 1";
}

public sealed class FantasyResultSamples : Samples
{
    public override string Given => "storybook 120; read 48 0 0; day +2; give Gems 0";

    [Sample]
    const string Closed = "open Fantasy";

    [Sample<UI_FantasySeasonFinale>]
    const string Week = "open Fantasy; tap results";

    [Sample]
    const string Season = "open Fantasy; tap results; tap tab#2";
}
