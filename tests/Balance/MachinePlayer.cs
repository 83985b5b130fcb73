using System.Text.Json.Nodes;
using Backend;
using Rules;
using static Rules.Enums;

namespace Balance;

/// <summary>
/// Plays the real backend as a sensible player would, four times a day for a quarter of an hour. It pays no money and is given nothing.
/// Each feature has its own file and one line in <see cref="Activities"/>.
/// </summary>
public sealed partial class MachinePlayer : IDisposable
{
    const int Sessions = 4,
        // The first session takes an hour, with a look round every quarter.
        FirstQuarters = 4,
        SessionMinutes = 15,
        // No activity needs so many calls in one go, unless something pays for itself.
        MostCalls = 10_000;

    readonly string folder = Directory.CreateTempSubdirectory("machine-player-").FullName;
    readonly GameClock clock = GameClock.Manual(new DateTime(2026, 5, 6, 8, 0, 0));
    readonly string content;
    readonly Dictionary<string, int> lastVisits = [];
    EmbeddedBackend backend;
    string? ticket;
    string id = "";
    string activity = "start";
    int calls;

    /// <param name="luck">Another number, another player's dice.</param>
    public MachinePlayer(string content, int luck)
    {
        this.content = content;
        backend = new(folder, content, clock, Title.Production, BackendMode.Inline, new Random(luck)) { Log = Console.Error.WriteLine };
        Login();
        Send(new SaveSettingsCall("""{"AdvancedAutoEquip":true}"""));
        Send(new SaveUnlocksCall((int)Enum.GetValues<XpUnlockRules.XpUnlockType>().Aggregate(static (all, one) => all | one)));
        Look(player =>
        {
            for (var i = 0; i < 10_000 * luck; i++)
                player.Random.Next();
            foreach (var kind in Enum.GetValues<MivvoRolls>().Except([MivvoRolls.None]))
                player.Rolls.Renew(kind);
            return 0;
        });
    }

    public Diary Diary { get; } = new();

    /// <summary>Gets the packed log of each battle that it fights.</summary>
    public Action<BattleMode, string>? Fought { get; init; }

    /// <summary>The days that it has played to their end.</summary>
    public int Days { get; private set; }

    /// <summary>What it does in each session after its fights. The names are the sources and uses of the year's report.</summary>
    (string Name, Action Do)[] Activities =>
        field ??= [
            ("team", SaveTeam),
            ("faction sewers", ClimbFactionSewers),
            ("hard mode", FightHardMode),
            ("milestones", CollectMilestones),
            ("friends", VisitFriends),
            ("bosses", HuntBosses),
            ("club smash", PlayClubSmash),
            ("dojo", VisitDojo),
            ("arena", VisitArena),
            ("tavern", VisitTavern),
            ("casino", VisitCasino),
            ("slots", PlaySlots),
            ("techno", RunTechnoArena),
            ("storybook", ReadStorybook),
            ("ships and cars", PlayShipsAndCars),
            ("dice", RollDice),
            ("bingo", PlayBingo),
            ("market", VisitMarket),
            ("zone shop", VisitZoneShops),
            ("relic shop", TradeRelics),
            ("boxes", OpenBoxes),
            ("summons", Summon),
            ("promotions", Promote),
            ("levels", RaiseFighters),
            ("dragons", TendDragons),
            ("mastery", StudyMasteries),
            ("charms", BrewCharms),
            ("boosts", RollBoosts),
            ("hall of fame", VisitHallOfFame),
            ("events", ClaimEvents),
            ("quests", ClaimQuests),
        ];

    public void PlayDay()
    {
        for (var session = 0; session < Sessions; session++)
        {
            Login();
            for (var quarter = 0; quarter < (Days == 0 && session == 0 ? FirstQuarters : 1); quarter++)
                Play(SessionMinutes);
            if (session < Sessions - 1)
                SleepUntil(day: 0, hour: 12 + 4 * session);
        }
        Days++;
        Look(player => Diary.CloseDay(player, BestSix(player)));
        SleepUntil(day: 1, hour: 8);
    }

    public void Login()
    {
        activity = "login";
        var session = Ask(Requests.LoginDevice, new() { ["deviceId"] = "device-of-a-test", ["create"] = true });
        (ticket, id) = ((string?)session["ticket"], (string)session["playerId"]!);
        Call("LOGIN_AUTH", new() { ["build"] = TitleData.Build });
        Call("LOGIN_CHECK");
        Do("mail", ClaimMail);
    }

    public void SleepUntil(int day, int hour) =>
        clock.Advance(GameCalendar.Zero.AddDays(GameCalendar.Day(clock.UtcNow) + day).AddHours(hour) - clock.UtcNow);

    /// <summary>One fight a minute in the campaign and in the sewer, until it has lost a few in a row.</summary>
    void Play(int minutes)
    {
        int campaignLosses = 0,
            sewerLosses = 0;
        for (var minute = 0; minute < minutes; minute++)
        {
            if (minute % 5 == 0)
            {
                Do("gifts", CollectGifts);
                Do("stalls", TendStalls);
                Do("account level", RaiseAccount);
            }
            if (minute % 5 == 0 && campaignLosses < 3)
            {
                Do("summons", Summon);
                Do("promotions", Promote);
            }
            if (campaignLosses < 3 || sewerLosses < 2)
                Do("levels", RaiseTeam);
            if (campaignLosses < 3)
                Do("campaign", () => campaignLosses = FightCampaign() ? 0 : campaignLosses + 1);
            if (sewerLosses < 2 && IsOpen(Unlock.Sewer))
                Do("sewer", () => sewerLosses = FightSewer(ColorType.None) ? 0 : sewerLosses + 1);
            clock.Advance(TimeSpan.FromMinutes(1));
        }
        foreach (var (name, action) in Activities)
            Do(name, action);
    }

    void Do(string name, Action action)
    {
        (activity, calls) = (name, 0);
        action();
    }

    /// <summary>The size of the data folder after a new start of the game, which leaves a copy of the save.</summary>
    public double SaveMegabytes()
    {
        backend.Dispose();
        backend = new(folder, content, clock, Title.Production, BackendMode.Inline);
        Login();
        return new DirectoryInfo(folder).EnumerateFiles().Sum(file => file.Length) / 1e6;
    }

    /// <summary>Copies the save as it is now, for the command "resume" of scripts.</summary>
    public void KeepSave(string copy)
    {
        Directory.CreateDirectory(copy);
        foreach (var file in Directory.EnumerateFiles(folder, "production.db*"))
            File.Copy(file, Path.Combine(copy, Path.GetFileName(file)), overwrite: true);
        File.WriteAllText(Path.Combine(copy, "clock.txt"), clock.UtcNow.ToString("O"));
    }

    bool IsMorningOrEvening => clock.UtcNow.Hour is < 12 or >= 20;

    /// <summary>Whether the present activity has not yet asked this today.</summary>
    bool IsFirstVisitToday()
    {
        var isFirst = lastVisits.GetValueOrDefault(activity, -1) != Days;
        lastVisits[activity] = Days;
        return isFirst;
    }

    long Has(Currency currency) => Diary.Balance(currency);

    bool IsOpen(Unlock feature) => Diary.Opened.Contains(feature) || Look(player => Unlocks.IsOpen(player, feature));

    public T Look<T>(Func<Player, T> look)
    {
        var seen = default(T)!;
        backend.Edit(id, player => seen = look(player));
        return seen;
    }

    /// <summary>Claims the steps of a week's track while the backend agrees, and notes how far the track has come.</summary>
    void ClaimTrack(string name, Func<TuningDB, int> steps, ICall claim)
    {
        var claimed = 0;
        while (Send(claim))
            claimed++;
        var (week, count) = Look(player => (player.Week, steps(player.Tuning)));
        Diary.NoteEvent(name, week, Diary.StepsDone(name, week) + claimed, count);
    }

    /// <returns>Whether the backend agreed. The machine simply tries what it might be allowed to do.</returns>
    bool Send(ICall call) => Call(Calls.Describe(call.GetType()).Function.ToString(), Calls.Write(call));

    bool Call(string function, JsonObject? parameters = null)
    {
        if (++calls > MostCalls)
            throw new InvalidOperationException($"Day {Days + 1}: '{activity}' does not end. The last call: {function} {parameters}");
        if (
            Ask(Requests.ExecuteFunction, new() { ["function"] = function, ["parameters"] = parameters })["result"] is not JsonObject result
        )
            return false;
        if (Fought is not null && function == nameof(PlayFabCalls.BATTLE) && (string?)result["BattleResults"] is { } log)
            Fought((BattleMode)(int)parameters!["index"]!, log);
        if (result["CurrencyClaims"] is JsonObject balances)
            Diary.Book(activity, balances);
        return true;
    }

    JsonObject Ask(string request, JsonObject data)
    {
        string? answer = null;
        backend.Send(Requests.Write(request, ticket, data), text => answer = text);
        clock.Advance(backend.Delay);
        backend.Pump();
        return JsonNode.Parse(answer!)!["data"]?.AsObject() ?? throw new InvalidOperationException($"Day {Days + 1}, {data}: {answer}");
    }

    public void Dispose()
    {
        backend.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
