/*
 * Holds the play scripts that lead to the settings and the screens behind them, from renaming to
 * the avatars. Each starts by opening its screen anew, so none depends on another having been
 * played.
 */
using Game;
using Game.Account;
using Game.Login;

namespace PlayTests;

public sealed class SettingsSamples : Samples
{
    public override string Given => "give Joe 10, Gems 500";

    [Sample<UI_SettingsPopup>]
    const string Account = "open Settings";

    [Sample<NameInputScreen>(NoWayBack = true)]
    const string Rename = "open Settings; tap rename";

    [Sample<UI_LoginPopup>]
    const string Register = "open Settings; tap register";

    [Sample<UI_LoginPopup>]
    const string Login = "open Settings; tap login";

    [Sample]
    const string Options = "open Settings; tap tab#2";

    [Sample]
    const string Advanced = "open Settings; tap tab#2; tap advanced";

    /// <summary>
    /// Built on the constant above, so a change to that way carries over. The pause lets the panel
    /// open before the tap.
    /// </summary>
    [Sample]
    const string AutoPromoteTooltip = Advanced + "; wait 0.5; tap explain";

    [Sample]
    const string Languages = "open Settings; tap tab#2; tap language";

    [Sample]
    const string Credits = "open Settings; tap tab#3";

    [Sample<UI_AvatarScreen>]
    const string Avatars = "open AvatarScreen";
}
