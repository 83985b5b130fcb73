namespace Rules;

/// <summary>The result of a refused call is a text: this mark, then a sentence or one of the words below.</summary>
public static class Refusals
{
    public const string Mark = "MIVVO_ERROR",
        TicketExpired = "PLAYFAB_TOKEN_EXPIRED",
        Banned = "USER_BANNED",
        Deleted = "ACCOUNT_DELETED";

    /// <summary>The key of a text that the client shows: the player can help.</summary>
    public const string Trouble = "client_feedback_error_",
        DiskTrouble = Trouble + "disk",
        FileTrouble = Trouble + "files",
        BusyTrouble = Trouble + "busy";
}

/// <summary>Keys that the answer to any call may have. Those of one call stand on the call.</summary>
public static class AnswerKeys
{
    /// <summary>What has changed for the player.</summary>
    public const string Currencies = "CurrencyClaims",
        Statistics = "StatisticsClaims",
        Records = "UserDataClaims",
        Heroes = "grantItemsToUserResult",
        Dragons = "dragonShardsResults";

    /// <summary>Followed by the kind of the new rolls.</summary>
    public const string Rolls = "CACHE_PAYLOAD_";

    /// <summary>The backend's time, when the device's clock was moved.</summary>
    public const string Clock = "MIVVOCLOCK";

    /// <summary>The client has to load everything anew.</summary>
    public const string Refresh = "REFRESH_ME";

    /// <summary>For the log.</summary>
    public const string Warning = "warning";
}
