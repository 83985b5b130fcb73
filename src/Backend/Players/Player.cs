using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

/// <summary>
/// The player of one call: reads their records when they are asked for, and knows what the call changed.
/// The frame saves all of it together, or nothing when the call is refused.
/// </summary>
public sealed class Player
{
    readonly Database database;
    readonly Accounts accounts;
    readonly Account account;
    bool isDeleted;

    Population? world,
        worldNow;

    /// <param name="day">The day in which the call is made, when that is another player's.</param>
    internal Player(
        Database database,
        Accounts accounts,
        Account account,
        Heroes heroes,
        Content content,
        DateTime now,
        Random random,
        int? day = null
    )
    {
        Random = random;
        this.database = database;
        this.accounts = accounts;
        this.account = account;
        Content = content;
        Now = now;
        Records = new Records(database, Id);
        Counters = new Counters(Records);
        Day =
            day ?? (Counters[MivvoStats.LastUpdate] is > 0 and var begun ? Math.Min(begun, GameCalendar.Day(now)) : GameCalendar.Day(now));
        Statistics = new Statistics(database, Id, () => Week);
        Wallet = new Wallet(database, Id);
        Heroes = heroes;
        Rolls = new Rolls(this);
    }

    public string Id => account.Id;
    public string? DisplayName => account.DisplayName;
    public bool HasEmail => account.Email is not null;
    public DateTime Now { get; private set; }

    /// <summary>Does something as of an earlier moment, on the day that the player had then.</summary>
    internal T AsOf<T>(DateTime moment, int day, Func<T> work)
    {
        var present = (Now, Day);
        (Now, Day) = (moment, day);
        try
        {
            return work();
        }
        finally
        {
            (Now, Day) = present;
        }
    }

    /// <summary>For everything that is drawn. A headless run draws the same every time.</summary>
    public Random Random { get; }

    /// <summary>
    /// The player's day. It turns in the login check, not at midnight: what they did before midnight, or on a screen that was open then,
    /// may arrive after it and still belongs to the old day, as it does in the client.
    /// </summary>
    public int Day { get; private set; }

    public int Week => GameCalendar.WeekOfDay(Day);

    internal void BeginToday() => Day = GameCalendar.Day(Now);

    /// <summary>Tables and server constants.</summary>
    public Content Content { get; }

    public TuningDB Tuning => Content.Tables.Tuning;

    public Records Records { get; }
    public Counters Counters { get; }
    public TimeStampBook Stamps => Records.Get(TimeStampBook.Key);
    public GrantBook Today => Records.Get(GrantBook.Key);
    public Statistics Statistics { get; }
    public Wallet Wallet { get; }
    public Heroes Heroes { get; }
    public Rolls Rolls { get; }

    /// <summary>The answer of this call. What changed is added to it by itself.</summary>
    public Claims Claims { get; } = new();

    /// <summary>All other players and their guilds, as they are now, or were at the end of the player's day.</summary>
    public Population World
    {
        get
        {
            var lastMoment = GameCalendar.StartOfDay(Day + 1).AddTicks(-1);
            var moment = Now < lastMoment ? Now : lastMoment;
            return world?.Now == moment ? world : world = new Population(this, database, moment);
        }
    }

    /// <summary>The same at this very moment, also after a midnight that the player's day has not seen yet. People go on talking then.</summary>
    public Population WorldNow =>
        World.Now == Now ? World
        : worldNow?.Now == Now ? worldNow
        : worldNow = World.At(Now);

    /// <summary>An account of this installation, to be read only: nothing that is changed in another's is saved.</summary>
    internal Player Visit(string id) =>
        id == Id ? this : new(database, accounts, accounts.Find(id)!, new Heroes(database, id), Content, Now, Random, Day);

    internal void DeleteAccount() => isDeleted = true;

    public void Grant(Currency currency, int amount)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        Wallet.Add(currency, amount);
    }

    /// <summary>Takes the price, or refuses the call when the player cannot pay it.</summary>
    public void Charge(Currency currency, int amount)
    {
        if (!TryCharge(currency, amount))
            throw new Refusal($"{amount} {currency} are needed, {Wallet[currency]} are there.");
    }

    /// <summary>Takes the price when the player has it, and returns whether they had.</summary>
    public bool TryCharge(Currency currency, int amount)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        if (Wallet.Total(currency) < amount)
            return false;
        Wallet.Add(currency, -amount);
        if (StatisticsRules.SpentCounterOf(currency) is var counter and not MivvoStats.None)
            Counters[counter] = Counts.Add(Counters[counter], amount);
        return true;
    }

    /// <summary>Credits a list of rewards of any kind.</summary>
    public void Pay(params IEnumerable<Reward> rewards)
    {
        foreach (var (kind, amount, index) in rewards)
            switch (kind)
            {
                case not null when Payers.ByKind.TryGetValue(kind, out var pay):
                    pay(this, Reward.Of(kind, amount, index));
                    break;
                case Currency currency:
                    Grant(currency, amount);
                    break;
                case HeroName hero:
                    GrantHero(hero, StartingRank(hero));
                    break;
                case StatisticsType statistic:
                    Statistics[statistic] = Counts.Add(Statistics[statistic], amount);
                    break;
                case UserDataType record:
                    Records.Raise(record, index, amount);
                    break;
                default:
                    throw new NotSupportedException($"Nobody knows how to pay {amount} {kind}.");
            }
    }

    /// <summary>The rank at which a fighter of its rarity begins.</summary>
    public int StartingRank(HeroName hero) => PromotionRules.GetStartingRank(Tuning, Content.Hero(hero));

    public int XpLevel => Statistics[StatisticsType.XpLevel];
    public int VipLevel => Statistics[StatisticsType.VipLevel];
    public int TicketMax => TicketRules.Max(Tuning, XpLevel, VipLevel);

    public Hero GrantHero(HeroName name, int rank)
    {
        var hero = Heroes.Add(NewId(id => Heroes.Find(id) is not null), name, rank);
        Claims.AddHero(hero);
        Avatars.Unlock(this, (int)name);
        return hero;
    }

    /// <summary>An id of 16 characters for a fighter or a dragon. A hash and no draw, so that a headless run makes the same ids every time.</summary>
    internal string NewId(Func<string, bool> isTaken)
    {
        string id;
        do id = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{Id} {Now.Ticks} {accounts.IdsMade++}")), 0, 8);
        while (isTaken(id));
        return id;
    }

    /// <summary>A small mismatch was clamped and the rest applied: development builds log the text.</summary>
    public void Warn(string text) => Claims[AnswerKeys.Warning] = text;

    /// <summary>Less was done than the client expected: what was done is kept, and the client loads everything again.</summary>
    public void AskForRelaunch() => Claims[AnswerKeys.Refresh] = true;

    internal JsonNode Save(Claims claims)
    {
        Statistics.Save(claims);
        Wallet.Save(claims);
        Heroes.Save();
        Records.Save(claims);
        if (isDeleted)
            accounts.Delete(Id); // what this call has written goes too
        return claims.ToJson();
    }
}
