namespace Game;

/// <summary>Detects many logins in a short time, which may be an attempt to reroll. Screens then wait for the backend before they show an outcome.</summary>
public static class AuthManager
{
    static bool? isProbableCheater;

    static int Switch => TuningDB.Table.Switches.LoginLimit;
    public static int MaxAttempts => Switch / 100;
    public static int ToleranceInMins => Switch % 100;

    public static bool IsProbableCheater =>
        !Core.IsDevelopment && Statistics.VipLevel <= 9 && MaxAttempts > 0 && (isProbableCheater ??= CountLogins() >= MaxAttempts);

    static int CountLogins()
    {
        var since = CloudStats.MivvoNow.AddMinutes(-ToleranceInMins);
        return UserData.Read(AccountRecords.Logins).Count(login => login > since);
    }

    [Reset]
    public static void Clear() => isProbableCheater = null;
}
