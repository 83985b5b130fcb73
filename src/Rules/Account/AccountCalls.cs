using static Rules.Enums;

namespace Rules;

[Call(PlayFabCalls.PROFILE_CHANGE_AVATAR)]
public sealed record ChangeAvatarCall(int Index) : ICall;

[Call(PlayFabCalls.LOGIN_AUTH, Kind = CallKind.ReadOnly)]
public sealed record LoginAuthCall(string? Id = null, int Build = 0) : ICall;

[Call(PlayFabCalls.LOGIN_CHECK, Kind = CallKind.ReadOnly)]
public sealed record LoginCheckCall(string? Id = null) : ICall
{
    /// <summary>The answer's keys: the server constants, the day's number, the version of the title data, and the week's event settings.</summary>
    public const string Constants = "CloudData",
        Day = "CURRENT_DAY_INDEX",
        TitleVersion = "TITLE_DATA_VERSION",
        EventSettings = "TitleEventsPayload";
}

/// <param name="Id">The code as it was typed.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "redeemCode")]
public sealed record RedeemCodeCall(string Id) : ICall
{
    public const int FirstLevel = 10;

    /// <summary>The answer's keys: the amounts by currency, or the key of a text that says why not.</summary>
    public const string Result = "RedeemCodeResult",
        Fail = "RedeemCodeFail";
}

[Call(PlayFabCalls.SETTINGS_SAVE, "RegisterPush", Kind = CallKind.ReadOnly)]
public sealed record RegisterPushCall(string Token) : ICall;

[Call(PlayFabCalls.SETTINGS_SAVE)]
public sealed record SaveSettingsCall(string SettingsData) : ICall;

[Call(PlayFabCalls.SETTINGS_SAVE, "reportUser")]
public sealed record ReportUserCall(string SettingsData, string? Id = null) : ICall;

[Call(PlayFabCalls.SETTINGS_SAVE, "SaveChatStamps")]
public sealed record SaveChatStampsCall(string Msg) : ICall;

[Call(PlayFabCalls.SETTINGS_SAVE, "SaveUnlocks")]
public sealed record SaveUnlocksCall(int Value) : ICall;

[Call(PlayFabCalls.SETTINGS_SAVE, "ChargeUsernameChange")]
public sealed record UsernameChangedCall(string? Id = null, string? Id2 = null) : ICall;

[Call(PlayFabCalls.SETTINGS_SAVE, "ping")]
public sealed record PingCall : ICall;

[Call(PlayFabCalls.SETTINGS_SAVE, Action)]
public sealed record DeleteAccountCall : ICall
{
    public const string Action = "DeleteAccountConfirmed";
}

[Call(PlayFabCalls.SAVE_EMAIL)]
public sealed record SupportLetterCall(string Msg) : ICall;

/// <param name="Index">The battle's mode.</param>
/// <param name="BugReportData">The record of the battle, packed.</param>
[Call(PlayFabCalls.SETTINGS_SAVE, "ReportBattleBug")]
public sealed record ReportBattleBugCall(int Index, string Msg, string? BugReportData = null) : ICall;
