/*
 * Holds play scripts, each one string of steps split by semicolons, that lead from the settings
 * popup to account screens. Given raises XpLevel to 10 first, and an attribute can name a screen
 * type or set NewGame.
 */
using Game.Account;
using Game.Notifications;

namespace PlayTests;

public sealed class AccountSamples : Samples
{
    public override string Given => "give XpLevel 10";

    [Sample<UI_PushNotificationScreen>]
    const string Notifications = "open Settings; tap tab#2; tap notifications";

    [Sample<UI_SettingsPopup_Support>]
    const string Support = "open Settings; tap tab#3; tap support";

    [Sample]
    const string Saved = "open Settings; tap tab#3; tap support; tap message; type The turtle looks tired.; tap send";

    [Sample<UI_CodeRewards>(NewGame = true)]
    const string Code = "open Settings; tap tab#3; tap code; type lantern; tap confirm; wait 1";

    /// <summary>
    /// Tab moves from field to field, so the password is typed twice before enter submits.
    /// </summary>
    [Sample(NewGame = true)]
    const string Registered =
        "open Settings; tap register; type joe@market.com; key tab; type secret; key tab; type secret; key enter; wait 1";
}
