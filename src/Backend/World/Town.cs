using System.Globalization;
using Backend.Host;

namespace Backend;

/// <summary>
/// The generated players and guilds of one installation, made from the moment of its first account. The town has a fixed number
/// of seats. Half of them keep their player for good; on the others a newcomer follows every few months. So there are beginners
/// and veterans on every date, and no date needs the ones before it to be computed.
/// </summary>
sealed class Town
{
    public const int Size = 3000,
        GuildCount = 120;

    const int Day = 1440,
        // The game had been running for this long when the first account was made.
        HeadStart = 150 * Day,
        // A player who has left can be looked up for at least this long; then their name is free again.
        Remembered = 365 * Day,
        Officers = 3;

    const ulong IdFactor = 0x9E3779B97F4A7C15,
        IdInverse = 0xF1DE83E19937733D;

    readonly string folder;
    readonly Seat[] seats = new Seat[Size];
    readonly Person?[] seated = new Person?[Size];
    readonly HashSet<string> accountNames;
    readonly int founded;

    /// <param name="Minutes">How long each of its players stays; 0 for good.</param>
    /// <param name="Guild">The guild that its players join; -1 for none.</param>
    /// <param name="FirstName">Where its names begin in the list of all names.</param>
    public sealed record Seat(int Number, Luck Luck, int FirstJoined, int Minutes, double Pace, int Guild, bool IsOfficer, int FirstName)
    {
        public bool IsForGood => Minutes == 0;
        public int NameCount => IsForGood ? 1 : Remembered / Minutes + 2;

        public int GenerationAt(int minute) => IsForGood ? 0 : Math.Max(0, (minute - FirstJoined) / Minutes);

        public int JoinedAt(int generation) => FirstJoined + generation * Minutes;
    }

    public Town(Content content, string folder, Database database)
    {
        (this.folder, Content) = (folder, content);
        accountNames = [.. database.Query("SELECT display_key FROM accounts WHERE display_key NOT NULL", row => row.GetString(0))];
        var firstAccount = DateTime.UnixEpoch.AddSeconds(database.Query("SELECT min(created) FROM accounts", row => row.GetInt64(0))[0]);
        // A clock that was set back makes a later account the oldest: the world must stay the same.
        var store = new WorldStore(database);
        if (store.Get<DateTime?>("town", "founded") is { } stored)
            firstAccount = stored;
        else
            store.Set("town", "founded", firstAccount);
        founded = GameCalendar.Minutes(firstAccount);
        Luck = new Luck(0).About(firstAccount.Ticks);
        Growth = new Growth(new TableFile(Path.Combine(folder, "world_growth.csv")));
        var next = 0;
        for (var guild = 0; guild < GuildCount; guild++)
        for (var place = 0; place < 19 + Luck.About("guild size").About(guild).Below(8); place++)
            AddSeat(next++, guild, place < Officers);
        while (next < Size)
            AddSeat(next++, -1, false);
    }

    public Content Content { get; }
    public Luck Luck { get; }
    public Growth Growth { get; }

    /// <summary>See <see cref="Population.Keep"/>.</summary>
    public Dictionary<string, (string Stamp, object Value)> Kept { get; } = [];

    /// <summary>From 1 for the most ambitious guild to 0 for the most relaxed.</summary>
    public static double Ambition(int guild) => 1 - guild / (GuildCount - 1.0);

    /// <summary>
    /// How much further the veterans are than on the first day. Trophies are a rating against the others, so they are measured by it
    /// and all divisions stay filled as the town grows stronger.
    /// </summary>
    public double Maturity(int minute) =>
        Person.Eased((HeadStart + Math.Max(0, minute - founded)) / (double)Day) / Person.Eased(HeadStart / Day);

    void AddSeat(int number, int guild, bool isOfficer)
    {
        var luck = Luck.About("seat").About(number);
        var ambition = guild < 0 ? luck.About("ambition").Between(0, 0.6) : Ambition(guild);
        var pace = (0.1 + 0.35 * ambition + 0.5 * Math.Pow(ambition, 8)) * luck.About("pace").Skewed(0.55, 1.4);
        var isForGood = isOfficer || luck.About("stays").Chance(guild < 0 ? 0.1 : 0.05 + 0.9 * ambition);
        var minutes = isForGood ? 0 : (int)(Day * luck.About("length").Skewed(guild < 0 ? 30 : 60 + 200 * ambition, guild < 0 ? 200 : 900));
        var earliest = isForGood ? HeadStart : Math.Min(HeadStart, minutes);
        var age =
            earliest
            * luck.About("joined")
                .Between(
                    isOfficer ? 0.8
                        : guild < 0 ? 0
                        : 0.6 * ambition * ambition,
                    1
                );
        var firstName = number == 0 ? 0 : seats[number - 1].FirstName + seats[number - 1].NameCount;
        seats[number] = new Seat(number, luck, founded - (int)age, minutes, pace, guild, isOfficer, firstName);
    }

    public Person SeatedAt(int seat, int minute)
    {
        var generation = seats[seat].GenerationAt(minute);
        return seated[seat]?.Generation == generation ? seated[seat]! : seated[seat] = new Person(this, seats[seat], generation);
    }

    /// <summary>An id is seat and generation, scrambled in a way that <see cref="Find"/> undoes.</summary>
    public string IdOf(int seat, int generation)
    {
        var mixed = unchecked(((ulong)(generation * Size + seat) ^ Luck.Seed) * IdFactor);
        return (mixed ^ mixed >> 32).ToString("X16", CultureInfo.InvariantCulture);
    }

    public Person? Find(string id, int minute)
    {
        if (!ulong.TryParse(id, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var mixed))
            return null;
        var number = unchecked((mixed ^ mixed >> 32) * IdInverse) ^ Luck.Seed;
        return number <= int.MaxValue && Remembers(seats[number % Size], (int)number / Size, minute) is { } found && found.Id == id
            ? found
            : null;
    }

    Person? Remembers(Seat seat, int generation, int minute) =>
        seat.GenerationAt(minute) - generation is var later && later == 0 ? SeatedAt(seat.Number, minute)
        : generation >= 0 && later > 0 && later < seat.NameCount ? new Person(this, seat, generation)
        : null;

    NameList Names => field ??= NameList.Of(folder);

    /// <summary>Each installation starts at another place in the list of names.</summary>
    int NameShift => Luck.About("names").Below(NameList.Count);

    public string NameOf(Seat seat, int generation)
    {
        var name = Names[(NameShift + seat.FirstName + generation % seat.NameCount) % NameList.Count];
        // An account that is older than the list may have one of its names.
        return accountNames.Contains(name.ToLowerInvariant()) ? name + "_" : name;
    }

    public Person? FindByName(string name, int minute)
    {
        if (Names.IndexOf(name.TrimEnd('_')) is not (>= 0 and var index))
            return null;
        var place = (index - NameShift + NameList.Count) % NameList.Count;
        var seat = Array.FindLast(seats, seat => seat.FirstName <= place)!;
        var latest = seat.GenerationAt(minute);
        return Enumerable
            .Range(0, seat.NameCount)
            .Select(back => Remembers(seat, latest - back, minute))
            .FirstOrDefault(person => name.Equals(person?.Name, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>The generated guilds as they were founded, the most ambitious first.</summary>
    public IReadOnlyList<GuildInfo> Guilds => field ??= FoundGuilds();

    ILookup<string, int> GuildSeats =>
        field ??= seats.Where(seat => seat.Guild >= 0).ToLookup(seat => Guilds[seat.Guild].Id, seat => seat.Number);

    public IEnumerable<int> SeatsOf(string guildId) => GuildSeats[guildId];

    GuildInfo[] FoundGuilds()
    {
        var lines = new TableFile(Path.Combine(folder, "world_guilds.csv")).Lines;
        var rows = lines.OrderBy(line => Luck.About(line["name"]).Seed).ToList();
        var mottos = new TableFile(Path.Combine(folder, "..", "texts", "English", "guild_mottos.csv")).Lines.ToDictionary(
            line => line["key"],
            line => line["text"]
        );
        var officers = seats.Where(seat => seat.IsOfficer).ToLookup(seat => seat.Guild);
        return [.. Enumerable.Range(0, GuildCount).Select(Found)];

        GuildInfo Found(int number)
        {
            var luck = Luck.About("guild").About(number);
            var ids = officers[number].Select(seat => IdOf(seat.Number, 0)).ToArray();
            return new GuildInfo(
                Id: luck.Seed.ToString("X16", CultureInfo.InvariantCulture),
                Name: rows[number]["name"],
                Description: mottos["motto_" + rows[number]["name"].ToLowerInvariant().Replace(' ', '_')],
                LeaderId: ids[0],
                ModeratorIds: ids[1..(1 + luck.About("moderators").Pick([0, 1, 1, 2, 2, 2]))],
                Founded: GameCalendar.Zero.AddMinutes(officers[number].First().FirstJoined + 10 * Day),
                IsPrivate: luck.About("private").Chance(0.05 + 0.45 * Math.Pow(Ambition(number), 2)),
                XpRequirement: 5 * (int)(Math.Pow(Ambition(number), 2) * luck.About("level").Between(2, 7)) is var level and >= 10
                    ? level
                    : 0,
                Badge: luck.About("badge").Below(GuildRules.Badges),
                BadgeSec: luck.About("border").Below(GuildRules.BadgeColours),
                Crest: luck.About("crest").Below(GuildRules.Crests),
                Flag: luck.About("flag").Below(GuildRules.Flags)
            );
        }
    }
}
