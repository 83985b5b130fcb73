using System.Net.Mail;
using System.Security.Cryptography;
using System.Text.Json.Nodes;

namespace Backend.Host;

enum AccountState
{
    Active = 0,
    Banned = 1,
    Deleted = 2,
}

sealed record Account(
    string Id,
    AccountState State,
    string? UserName,
    string? Email,
    string? Password,
    string? DisplayName,
    string? ContactEmail
);

/// <summary>Who the player is: devices, e-mail and user-name logins, names, tickets.</summary>
sealed class Accounts(Database database, SteadyClock clock, Random ids)
{
    static readonly TimeSpan TicketLife = TimeSpan.FromHours(24);

    // In memory only: a ticket is as good as a password, and every start of the game logs in anew.
    readonly Dictionary<string, (string Account, DateTime Ends)> tickets = [];

    /// <summary>Counts for <see cref="Player.NewId"/>, since the database was opened.</summary>
    public long IdsMade { get; set; }

    public Account? Find(string id) => Read("id", id);

    /// <summary>The account whose ticket this is. Expired tickets are forgotten.</summary>
    public Account FromTicket(string? ticket)
    {
        if (ticket is not null && tickets.TryGetValue(ticket, out var entry))
        {
            if (clock.UtcNow < entry.Ends && Find(entry.Account) is { } account)
                return account;
            tickets.Remove(ticket);
        }
        throw new RequestException(ErrorCode.NotAuthenticated, "Your session has expired. Please log in again.");
    }

    public JsonObject LoginDevice(JsonObject data)
    {
        var device = DeviceOf(data);
        var account = AccountOf(device);
        if (account is not null)
            return Session(account, created: false);
        if (!data.IsSet("create"))
            throw new RequestException(ErrorCode.AccountNotFound, "This device has no account yet.");
        account = new Account(NewId(), AccountState.Active, null, null, null, null, null);
        database.Execute(
            "INSERT INTO accounts (id, created) VALUES (@1, @2)",
            account.Id,
            new DateTimeOffset(clock.UtcNow).ToUnixTimeSeconds()
        );
        Tie(device, account.Id);
        return Session(account, created: true);
    }

    public JsonObject LoginEmail(JsonObject data) =>
        Login("email", data.TextOf("email"), data, new(ErrorCode.InvalidEmailOrPassword, "Invalid e-mail or password."));

    public JsonObject LoginUserName(JsonObject data) =>
        Login("user_name", data.TextOf("userName"), data, new(ErrorCode.InvalidUserNameOrPassword, "Invalid user name or password."));

    JsonObject Login(string column, string? name, JsonObject data, RequestException failure)
    {
        var account = string.IsNullOrWhiteSpace(name) ? null : Read(column, Key(name));
        // The hash is reckoned for an unknown name too, so that the time does not tell which names exist.
        return Passwords.Matches(data.TextOf("password"), account?.Password) && account is not null
            ? Session(account, created: false)
            : throw failure;
    }

    public JsonObject LinkDevice(Account account, JsonObject data)
    {
        var device = DeviceOf(data);
        if (AccountOf(device) is { } owner && owner.Id != account.Id && !data.IsSet("force"))
            throw new RequestException(ErrorCode.DeviceInUse, "This device belongs to another account.");
        Tie(device, account.Id);
        return [];
    }

    public JsonObject UnlinkDevice(Account account, JsonObject data)
    {
        var device = DeviceOf(data);
        if (AccountOf(device)?.Id != account.Id)
            throw new RequestException(ErrorCode.NotAuthorised, "This device does not belong to your account.");
        // Without a password this device is the only way in: untying it would lose the account for ever.
        if (account is { Password: null, State: AccountState.Active })
            throw new RequestException(
                ErrorCode.InvalidRequest,
                "Register an e-mail address first, or this account can never be reached again."
            );
        Tie(device, ""); // not forgotten: FindDevice tells a machine that logged out from one that the save never saw
        return [];
    }

    public JsonObject AddUserNamePassword(Account account, JsonObject data)
    {
        var email = EmailOf(data);
        var userName = data.TextOf("userName")?.Trim() is { Length: > 0 and <= 64 } given
            ? Key(given)
            : throw new RequestException(ErrorCode.InvalidParameters, "The user name is missing or too long.");
        if (data.TextOf("password") is not { Length: >= 6 and <= 100 } password)
            throw new RequestException(ErrorCode.InvalidPassword, "The password needs 6 to 100 characters.");
        if (account.Password is not null)
            throw new RequestException(ErrorCode.InvalidRequest, "This account is registered already.");
        if (Read("email", email) is not null)
            throw new RequestException(ErrorCode.EmailNotAvailable, "This e-mail address is in use already.");
        if (Read("user_name", userName) is not null)
            throw new RequestException(ErrorCode.UserNameNotAvailable, "This user name is in use already.");
        database.Execute(
            "UPDATE accounts SET user_name = @2, email = @3, password = @4 WHERE id = @1",
            account.Id,
            userName,
            email,
            Passwords.Hash(password)
        );
        return [];
    }

    public JsonObject SetContactEmail(Account account, JsonObject data)
    {
        database.Execute("UPDATE accounts SET contact_email = @2 WHERE id = @1", account.Id, EmailOf(data));
        return [];
    }

    public JsonObject RemoveContactEmail(Account account)
    {
        database.Execute("UPDATE accounts SET contact_email = NULL WHERE id = @1", account.Id);
        return [];
    }

    /// <summary>The name and its price change together.</summary>
    public JsonObject SetDisplayName(Player player, JsonObject data)
    {
        var name = data.TextOf("displayName")?.Trim();
        if (!DisplayNames.IsAllowed(name))
            throw new RequestException(ErrorCode.NameNotAvailable, "Name not available");
        if (Read("display_key", Key(name)) is { } owner ? owner.Id != player.Id : player.Content.IsGeneratedName(name))
            throw new RequestException(ErrorCode.NameNotAvailable, "Name not available");
        if (
            name != player.DisplayName
            && !DisplayNames.IsRenameFree(player.DisplayName)
            && !player.TryCharge(Enums.Currency.Gems, player.Content.Constant("UsernameGemCost"))
        )
            throw new RequestException(ErrorCode.InvalidRequest, "You do not have enough gems for a new name.");
        var answer = (JsonObject)player.Save(player.Claims);
        database.Execute("UPDATE accounts SET display_name = @2, display_key = @3 WHERE id = @1", player.Id, name, Key(name));
        answer["displayName"] = name;
        return answer;
    }

    /// <summary>Erases who the player was. The device stays tied until it is unlinked, so that the next login can say what happened.</summary>
    public void Delete(string id)
    {
        foreach (var table in (string[])["records", "statistics", "currencies", "heroes"])
            database.Execute($"DELETE FROM {table} WHERE account = @1", id);
        database.Execute("DELETE FROM world WHERE instr(id, @1) > 0", id); // friends, conversations and whatever else is theirs
        database.Execute(
            """
            UPDATE accounts SET state = @2, user_name = NULL, email = NULL, password = NULL, contact_email = NULL,
                                display_name = NULL, display_key = NULL WHERE id = @1
            """,
            id,
            (int)AccountState.Deleted
        );
    }

    JsonObject Session(Account account, bool created)
    {
        var ticket = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));
        tickets[ticket] = (account.Id, clock.UtcNow + TicketLife);
        return new()
        {
            ["playerId"] = account.Id,
            ["ticket"] = ticket,
            ["created"] = created,
            ["entityId"] = account.Id,
            ["entityType"] = "title_player_account",
            ["userName"] = account.UserName,
            ["displayName"] = account.DisplayName,
            ["email"] = account.Email,
        };
    }

    /// <summary>
    /// The id that leads a machine to its player: the first of its own that the save knows, otherwise that of whoever played last.
    /// Nothing in a new save.
    /// </summary>
    /// <param name="own">What the machine has kept. It may be damaged, or belong to another save.</param>
    public string? FindDevice(IReadOnlyList<string> own)
    {
        var known = database.Query(
            """
            SELECT devices.id FROM devices LEFT JOIN statistics ON statistics.account = devices.account AND name = 'LastLoginInMinutes'
            ORDER BY value DESC
            """,
            static row => row.GetString(0)
        );
        return own.FirstOrDefault(known.Contains) ?? known.FirstOrDefault();
    }

    Account? AccountOf(string device) =>
        database.Query("SELECT account FROM devices WHERE id = @1", row => row.GetString(0), device) is [var id] ? Find(id) : null;

    void Tie(string device, string account) =>
        database.Execute("INSERT INTO devices (id, account) VALUES (@1, @2) ON CONFLICT (id) DO UPDATE SET account = @2", device, account);

    Account? Read(string column, string value) =>
        database.Query(
            $"SELECT id, state, user_name, email, password, display_name, contact_email FROM accounts WHERE {column} = @1",
            row =>
            {
                return new Account(row.GetString(0), (AccountState)row.GetInt32(1), Text(2), Text(3), Text(4), Text(5), Text(6));
                string? Text(int column) => row.IsDBNull(column) ? null : row.GetString(column);
            },
            value
        )
            is [var found]
            ? found
            : null;

    static string DeviceOf(JsonObject data) =>
        data.TextOf("deviceId") is { Length: >= 8 and <= 200 } device
            ? device
            : throw new RequestException(ErrorCode.InvalidParameters, "The device has no valid identifier.");

    static string EmailOf(JsonObject data) =>
        data.TextOf("email")?.Trim() is { Length: <= 200 } email
        && MailAddress.TryCreate(email, out var address)
        && address.Address == email
            ? Key(email)
            : throw new RequestException(ErrorCode.InvalidEmail, "This is no valid e-mail address.");

    /// <summary>Names that differ only in case are one name.</summary>
    static string Key(string name) => name.Trim().ToLowerInvariant();

    /// <summary>Ids are public, unlike tickets. Much of a player's luck follows from the id, so tests need to repeat it.</summary>
    string NewId()
    {
        string id;
        do id = ids.GetHexString(16);
        while (Find(id) is not null);
        return id;
    }
}
