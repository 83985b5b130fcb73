using System.Text.Json.Nodes;

namespace Game;

/// <summary>Who is logged in.</summary>
public static class UserProfile
{
    public enum ProfileDataType
    {
        DisplayName,
        UserName,
        PlayFabID,
        SessionTicket,
        NewAccount,
        Email,
        None,
    }

    static readonly TimeSpan Freshness = TimeSpan.FromHours(3);

    static readonly Dictionary<ProfileDataType, string> data = [];
    static DateTime? loginTime;

    public static string? PlayFabID => GetValue(ProfileDataType.PlayFabID);
    public static string? SessionTicket => GetValue(ProfileDataType.SessionTicket);
    public static string? DisplayName => GetValue(ProfileDataType.DisplayName);
    public static string? UserName => GetValue(ProfileDataType.UserName);
    public static string? Email => GetValue(ProfileDataType.Email);

    /// <summary>The account can be reached from another device.</summary>
    public static bool Registered => Email is not null;

    /// <summary>This login has made the account.</summary>
    public static bool NewAccount => GetValue(ProfileDataType.NewAccount) is not null;

    public const string DEV_IDS_SETTING = "DeveloperIds";

    /// <summary>Accounts of those who work on the game, by their player ids. Set by whoever runs it.</summary>
    [SurvivesRelaunch("Set once by the host program")]
    public static IReadOnlyCollection<string> DEV_IDS { get; set; } = [];

    /// <summary>Enables debug information.</summary>
    public static bool IsDeveloper => MivvoHelper.IsDevEnviro || IsDevAccount;
    public static bool IsDevAccount => PlayFabID is { } id && DEV_IDS.Contains(id);

    /// <summary>Whatever name there is.</summary>
    public static string SomeSorfOfID => UserName ?? DisplayName ?? Email ?? PlayFabID ?? PlayFabLogin.DeviceID;

    /// <summary>The last login is less than three hours old.</summary>
    public static bool IsFresh => loginTime is { } time && (CloudStats.UtcNow - time).Duration() < Freshness;

    /// <summary>No real-money purchase yet: sales offer the first one cheaper.</summary>
    public static bool IsDiscounted => Inventory.GetCurrency(Enums.Currency.IAPs) == 0;

    public static string? GetValue(ProfileDataType type) => data.GetValueOrDefault(type);

    /// <summary>A blank value leaves the old one.</summary>
    public static void SetValue(ProfileDataType type, string? value)
    {
        if (!string.IsNullOrWhiteSpace(value))
            data[type] = value;
    }

    /// <summary>Takes over the answer of a login, whichever kind it was.</summary>
    public static void LoadSession(JsonObject answer)
    {
        data.Clear();
        SetValue(ProfileDataType.PlayFabID, answer["playerId"]?.ToString());
        SetValue(ProfileDataType.SessionTicket, answer["ticket"]?.ToString());
        if (Core.TryParseBool(answer["created"]))
            SetValue(ProfileDataType.NewAccount, "true");
        // Who registers gets their id as user name, which the backend keeps in small letters.
        var userName = answer["userName"]?.ToString();
        SetValue(ProfileDataType.UserName, string.Equals(userName, PlayFabID, StringComparison.OrdinalIgnoreCase) ? PlayFabID : userName);
        SetValue(ProfileDataType.DisplayName, answer["displayName"]?.ToString());
        SetValue(ProfileDataType.Email, answer["email"]?.ToString());
        loginTime = CloudStats.UtcNow;
    }

    public static void RegisterEmail(string emailAddress)
    {
        SetValue(ProfileDataType.UserName, PlayFabID);
        SetValue(ProfileDataType.Email, emailAddress);
    }

    [Reset]
    public static void Clear()
    {
        data.Clear();
        loginTime = null;
    }
}
