using Game.CarSmash;

namespace PlayTests;

public sealed class CarSmashSamples : Samples
{
    public override string Given =>
        EventSamples.InWeek("cars")
        + "; friends 4; event CarSmash; tap collect; wait 0.5; dent 100; key Escape; wait 0.6; tap CarSmash; wait 1; tap claim gifts; key Escape; wait 0.6; key Escape; wait 1";

    [Sample<UI_EventsPopup_CarSmash>]
    const string Wreck = "event CarSmash";

    [Sample<UI_EventsPopup_CarSmash_CarPicker>]
    const string Picker = "event CarSmash; tap next";

    [Sample<UI_EventsPopup_CarSmash_FriendsPage>]
    const string Send = "event CarSmash; tap drinks";

    [Sample]
    const string Receive = "event CarSmash; tap drinks; wait 0.6; tap tab#2";

    [Change]
    const string Sent = Send + "; tap drink; wait 1";

    [Change]
    const string NextCar = Picker + "; tap offer; wait 1.5";
}
