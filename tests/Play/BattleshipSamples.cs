using Game.Battleship;
using Game.LiveEvents;

namespace PlayTests;

public sealed class BattleshipSamples : Samples
{
    public override string Given =>
        EventSamples.InWeek("battleship")
        + "; event Battleship; tap collect; sink 3; aim 8; wait 1; key Escape; wait 0.6; key Escape; wait 1";

    [Sample<UI_EventsPopup_Battleship>]
    const string Bay = "event Battleship";

    [Sample<UI_BoardGameRewards>]
    const string Milestones = "event Battleship; tap milestones";

    [Sample]
    const string Rules = "event Battleship; tap help";
}
