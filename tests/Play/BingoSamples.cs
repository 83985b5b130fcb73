using Game.Bingo;

namespace PlayTests;

public sealed class BingoSamples : Samples
{
    public override string Given =>
        EventSamples.InWeek("bingo") + "; give BingoSoft 100, BingoHard 20; bingo 44; event BingoWeek; tap collect; leave";

    [Sample<UI_BingoWeek>]
    const string Cards = "event BingoWeek";

    [Sample<UI_BingoWeek_StarMilestone>]
    const string Stars = "event BingoWeek; tap stars";

    [Sample<UI_BingoWeek_Market>]
    const string Market = "event BingoWeek; tap market";

    [Sample]
    const string Fighters = "event BingoWeek; tap market; wait 0.8; tap tabs/tab#2";

    [Sample]
    const string Bundles = "event BingoWeek; tap market; wait 0.8; tap tabs/tab#3";

    [Change]
    const string Bought = Market + "; tap offer/buy; tap confirm; wait 1";
}
