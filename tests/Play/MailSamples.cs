/*
 * Scripts that bring the mail screens into view, each played on top of the letters from Given;
 * those that claim or delete ask for a new game, since they would change the inbox for the rest.
 */
using Game.Mail;

namespace PlayTests;

public sealed class MailSamples : Samples
{
    public override string Given =>
        "give XpLevel 10; mail quest_bundle | Gems 300, Gold 25000, Joe 1, Nail 3, Orbs 2, SummonScrolls 5, Ooze 900 | 7; mail msg_from_the_devs | Gems 20";

    [Sample<UI_MailScreen>]
    const string Inbox = "open Mail";

    [Sample<UI_MailScreen_MailWidget>]
    const string Parcel = "open Mail; tap letter#2";

    [Sample]
    const string Welcome = "open Mail; tap letter#4";

    [Sample(NewGame = true)]
    const string Claimed = "open Mail; tap claim all; wait 2";

    [Sample(NewGame = true)]
    const string Empty = "open Mail; tap letter#3; tap ok; wait 0.5; tap claim all; wait 1; tap clean up; wait 2";
}
