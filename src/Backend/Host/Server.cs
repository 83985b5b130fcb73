using System.Text.Json.Nodes;

namespace Backend.Host;

/// <summary>Takes a request as text and gives its answer as text. Called by one thread at a time; never throws.</summary>
sealed class Server : IDisposable
{
    readonly string path;
    readonly GameClock deviceClock;
    readonly Random random;
    readonly bool isAlone;
    readonly DatabaseLock held;
    readonly SaveNotice notice;
    readonly Func<int, Content> readContent;
    Opened? opened;

    /// <summary>Cache of the last caller's heroes, since reading hundreds takes longer than most calls. Dropped when a call fails.</summary>
    Heroes? heroes;

    public Server(string dataFolder, string contentFolder, GameClock clock, Title title, Random random, bool isAlone)
    {
        this.isAlone = isAlone;
        deviceClock = clock;
        this.random = random;
        Directory.CreateDirectory(dataFolder);
        Database.Unprotect(dataFolder);
        path = Path.GetFullPath(Path.Combine(dataFolder, title.ToString().ToLowerInvariant() + ".db"));
        held = new DatabaseLock(Path.ChangeExtension(path, ".lock"));
        notice = new SaveNotice(path);
        readContent = week => new Content(contentFolder, title, week);
    }

    public required Action<string> Log { get; init; }
    public required Random AccountIds { get; init; }

    /// <summary>Opened by the first request, and again after a failure: a full disk may have room later.</summary>
    Opened Open()
    {
        if (opened?.Database is { IsReplaced: true } replaced)
        {
            replaced.Close(); // keeps what was played
            Close();
        }
        if (opened is null)
        {
            var database = Database.Open(path, deviceClock.UtcNow, LoginHooks.Version, notice, isAlone);
            try
            {
                var clock = new SteadyClock(database, deviceClock);
                clock.Follow();
                clock.TakeCorrection(); // the login tells the time
                opened = new(database, new Accounts(database, clock, AccountIds), readContent(GameCalendar.Week(clock.UtcNow)), clock);
            }
            catch
            {
                database.Dispose();
                throw;
            }
        }
        opened.Clock.Follow();
        opened.Content.EnterWeek(GameCalendar.Week(Now));
        return opened;
    }

    DateTime Now => opened!.Clock.UtcNow;

    /// <summary>The next request opens the database again, and examines it. Everybody has to log in anew and is told then what became of it.</summary>
    void Close()
    {
        opened?.Database.Dispose();
        (opened, heroes) = (null, null);
    }

    /// <summary>Reads the tables and opens the database while the window is still on its way. What fails is tried again by the first request.</summary>
    public void Prepare()
    {
        try
        {
            Open();
        }
        catch (Exception failure)
        {
            Log(failure.ToString());
        }
    }

    public string Handle(string text)
    {
        try
        {
            return Answer(text);
        }
        catch (RequestException refused)
        {
            return Error(refused.Code, refused.Message);
        }
        catch (Exception failure)
        {
            Log(failure.ToString());
            if (Database.IsDamage(failure))
                Close();
            if (TroubleOf(failure) is { } trouble)
                return Error(ErrorCode.ServiceUnavailable, trouble);
            return opened is null
                ? Error(ErrorCode.ServiceUnavailable, "Your progress cannot be opened: " + failure.Message)
                : Error(ErrorCode.UnknownError, "Something went wrong. Nothing of it was kept.");
        }
    }

    static string? TroubleOf(Exception failure) =>
        failure.GetBaseException() is TableException or FileNotFoundException or DllNotFoundException or BadImageFormatException
            ? Refusals.FileTrouble
        : Database.IsBusy(failure) ? Refusals.BusyTrouble
        : Database.IsWriteFailure(failure) ? Refusals.DiskTrouble
        : null;

    static string Error(int code, string message) =>
        Json.Text(
            new JsonObject
            {
                ["error"] = new JsonObject { ["code"] = code, ["message"] = message },
            }
        );

    static string Data(JsonObject data) => Json.Text(new JsonObject { ["data"] = data });

    static string Refused(string reason) => Data(new() { ["result"] = Refusals.Mark + reason });

    /// <summary>The answer is written inside the transaction: if that fails, nothing of the request is kept.</summary>
    string Reply(Func<JsonObject> work) => Transaction(() => Data(work()));

    string Answer(string text)
    {
        if (Json.TryParse(text) is not JsonObject request || request.TextOf("request") is not { } name)
            throw new RequestException(ErrorCode.InvalidRequest, "The request cannot be read.");
        var data = request["data"] as JsonObject ?? [];
        var (_, accounts, content, _) = Open();
        if (name == Requests.ExecuteFunction)
            return Execute(request.TextOf("ticket"), data);
        return Reply(() =>
        {
            switch (name)
            {
                case Requests.LoginDevice:
                    return Told(accounts.LoginDevice(data));
                case Requests.LoginEmail:
                    return Told(accounts.LoginEmail(data));
                case Requests.LoginUserName:
                    return Told(accounts.LoginUserName(data));
                case Requests.GetTitleData:
                    return new JsonObject { ["data"] = content.TitleData(data.TextsOf("keys")) };
                case Requests.ForgetNotice:
                    notice.Forget(data);
                    return [];
            }
            var account = accounts.FromTicket(request.TextOf("ticket"));
            return name switch
            {
                Requests.LinkDevice => accounts.LinkDevice(account, data),
                Requests.UnlinkDevice => accounts.UnlinkDevice(account, data),
                Requests.AddUserNamePassword => accounts.AddUserNamePassword(account, data),
                Requests.SetContactEmail => accounts.SetContactEmail(account, data),
                Requests.RemoveContactEmail => accounts.RemoveContactEmail(account),
                Requests.SetDisplayName => accounts.SetDisplayName(Enter(account), data),
                Requests.SendRecoveryMail => throw new RequestException(
                    ErrorCode.MailNotSet,
                    "This game sends no mail. Log in on a device that still knows your account."
                ),
                Requests.GetServerTime => new JsonObject { ["time"] = Moment.Text(Now) },
                Requests.GetPlayerInfo => PlayerInfo.Of(Enter(account), data.TextsOf("dataKeys"), content),
                Requests.GetUserData => PlayerInfo.Records(Enter(account), data),
                Requests.FindUser => PlayerInfo.Find(Enter(account), data),
                _ => throw new RequestException(ErrorCode.InvalidRequest, $"There is no request '{name}'."),
            };
        });
    }

    /// <summary>Adds what became of an earlier database to each login, until the player has read it.</summary>
    JsonObject Told(JsonObject session)
    {
        if (notice.Read() is { } told)
            session["notice"] = told;
        return session;
    }

    string Execute(string? ticket, JsonObject data)
    {
        var accounts = opened!.Accounts;
        var function = data.TextOf("function") ?? "";
        try
        {
            return Reply(() =>
            {
                var account = accounts.FromTicket(ticket);
                if (account.State != AccountState.Active)
                    throw new Refusal(account.State == AccountState.Banned ? Refusals.Banned : Refusals.Deleted);
                var player = Enter(account);
                var parameters = data["parameters"] as JsonObject ?? [];
                var claims = IsRepeated(player, parameters) ? player.Claims : ServerFunctions.Run(function, player, parameters);
                if (opened.Clock.TakeCorrection())
                    claims[AnswerKeys.Clock] = Moment.Text(Now);
                return new JsonObject { ["result"] = player.Save(claims) };
            });
        }
        catch (Refusal refusal)
        {
            return Refused(refusal.Message);
        }
        catch (OverflowException)
        {
            return Refused("These numbers are too large.");
        }
        catch (RequestException expired) when (expired.Code == ErrorCode.NotAuthenticated)
        {
            return Refused(Refusals.TicketExpired);
        }
        catch (Exception damage) when (Database.IsDamage(damage))
        {
            Log(damage.ToString());
            Close();
            return Refused(Refusals.TicketExpired);
        }
        catch (Exception failure) when (TroubleOf(failure) is not null)
        {
            Log(failure.ToString());
            return Refused(TroubleOf(failure)!); // nothing of the call was kept
        }
    }

    /// <summary>
    /// Calls that change something carry a running number. When the game died before it got the answer, the next login may send the call
    /// again: it is done now if it never arrived, and not twice if it had.
    /// </summary>
    static bool IsRepeated(Player player, JsonObject parameters)
    {
        const int mostLost = 1000;
        if (parameters.Int(Calls.Number) is not (> 0 and var number))
            return false;
        var last = player.Counters[Enums.MivvoStats.CALL_ID];
        if (number > last + mostLost)
            throw new Refusal("This call's number is far ahead.");
        if (number > last)
            player.Counters[Enums.MivvoStats.CALL_ID] = number;
        return number <= last;
    }

    /// <summary>Changes a player outside of any server function.</summary>
    public void Edit(string playerId, Action<Player> change)
    {
        var accounts = Open().Accounts;
        Transaction(() =>
        {
            var player = Enter(accounts.Find(playerId) ?? throw new ArgumentException($"There is no player {playerId}."));
            player.BeginToday();
            change(player);
            return player.Save(player.Claims);
        });
    }

    Player Enter(Account account)
    {
        if (heroes?.Account != account.Id)
            heroes = new Heroes(opened!.Database, account.Id);
        return new(opened!.Database, opened.Accounts, account, heroes, opened.Content, Now, random);
    }

    public string? FindDevice(IReadOnlyList<string> own) => Open().Accounts.FindDevice(own);

    T Transaction<T>(Func<T> work)
    {
        try
        {
            return opened!.Database.Transaction(work);
        }
        catch
        {
            heroes = null;
            throw;
        }
    }

    public void Dispose()
    {
        opened?.Database.Close();
        held.Dispose();
    }

    sealed record Opened(Database Database, Accounts Accounts, Content Content, SteadyClock Clock);
}
