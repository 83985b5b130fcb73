namespace Game;

/// <summary>
/// Builds the calls to the backend, one method for each action: it fills a map and hands it to <see cref="PlayFabController"/> once,
/// waits for nothing and repeats nothing. Each feature adds its own in its own folder.
/// </summary>
public static partial class PlayFabManager
{
    // The parameters' names. The backend reads them.
    public const string ID = "id",
        ID2 = "id2",
        ID3 = "id3",
        MSG = "msg",
        NAME = "name",
        TYPE = "type",
        SLOT = "slot",
        VALUE = "value",
        INDEX = "index",
        DEBUG = "debug",
        FINAL = "final",
        AMOUNT = "amount",
        TEAMKEY = "teamKey",
        ATTEMPTS = "attempts",
        BUG_DATA = "bugReportData",
        STRINGLIST = "stringList",
        ATTEMPTLIST = "attemptList",
        ATTEMPTDICT = "attemptDict";

    // ---------- login ----------

    public static void AuthCheck() => PlayFabController.CallFunction(PlayFabCalls.LOGIN_AUTH, new() { [ID] = PlayFabLogin.DeviceID });

    public static void LoginCheck() => PlayFabController.CallFunction(PlayFabCalls.LOGIN_CHECK, new() { [ID] = PlayFabLogin.DeviceID });

    public static void CheckUpOnGuild(bool checkDamage)
    {
        Events.Instance?.TRIGGER_ON_SERVER_PING();
        var data = new Dictionary<string, object?>();
        AddGuildId(data);
        if (PlayFabLogin.State == PlayFabLogin.LoginSteps.CheckingGuild)
            data[MSG] = "GuildLogIn";
        else if (checkDamage)
            data[MSG] = "CheckDamageDisparity";
        PlayFabController.CallFunction(PlayFabCalls.GUILD_CHECK, data);
    }

    /// <summary>Calls about the player's guild name it.</summary>
    [StandIn("Guild record")]
    public static void AddGuildId(Dictionary<string, object?> requestData) { }
}
