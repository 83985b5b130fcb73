namespace Game;

public static partial class PlayFabManager
{
    /// <param name="data">The whole settings record as text.</param>
    /// <param name="mutedPlayer">Somebody whom the player does not want to hear any more, if that is the change.</param>
    public static void SaveSettings(string data, string? mutedPlayer = null) =>
        Send(string.IsNullOrEmpty(mutedPlayer) ? new SaveSettingsCall(data) : new ReportUserCall(data, mutedPlayer));

    public static void SaveAvatar(int index) => Send(new ChangeAvatarCall(index));

    /// <summary>The backend has taken the new name: it learns which one it replaced.</summary>
    public static void ChargeUsernameChange(string displayName, string? oldName) => Send(new UsernameChangedCall(displayName, oldName));

    /// <summary>The backend deletes the account at once.</summary>
    public static void SendDeleteAccountRequest() => Send(new DeleteAccountCall());

    /// <summary>A letter to the makers of the game, which the backend keeps.</summary>
    public static void SaveEmail(string email) => Send(new SupportLetterCall(email));

    public static void RedeemCode(string input) => Send(new RedeemCodeCall(input));

    /// <param name="token">What a push service needs to reach this device.</param>
    public static void RegisterForPush(string token) => Send(new RegisterPushCall(token));

    /// <summary>Collects the pizzas that have refilled over time.</summary>
    public static void CollectTickets(int amount) => Send(new CollectTicketsCall(amount));
}
