using Game.Fame;

namespace PlayTests;

public sealed class FameSamples : Samples
{
    public override string Given =>
        "roster 20; give XpLevel 30, Progress_Campaign 80; fame Slots 0, Arena 2, Monopoly 25, CarSmash 120, Fantasy 340, SoloBoss 1200, Battleship 7; "
        + "open HallOfFame; listen; tap claim gift; leave";

    [Sample<UI_HallOfFamePopup>]
    const string Trophies = "open HallOfFame; wait 1";

    [Sample]
    const string Stats = "open HallOfFame; tap tab#2; wait 1";

    [Sample]
    const string Collection = "open HallOfFame; tap tab#3; wait 1";

    [Sample<UI_AllTimeRecordsPopup>]
    const string Records = "open HallOfFame; tap records; until rank";

    [Sample]
    const string Holder = "open HallOfFame; tap records; until rank; tap rank; until trophy room";

    [Sample<UI_HallOfFamePopup_Visit>]
    const string Visit = Holder + "; tap trophy room";

    [Sample]
    const string VisitStats = Visit + "; tap tab#5; wait 1";
}

public sealed class FameWelcomeSamples : Samples
{
    public override string Given => "give XpLevel 30";

    [Sample<UI_HallOfFameCollectScreen>(NewGame = true)]
    const string Gift = "open HallOfFame; listen; wait 1";
}
