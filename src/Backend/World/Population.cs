using Backend.Host;
using static Rules.Enums;

namespace Backend;

/// <summary>
/// Everybody in the game at one moment: the generated players, the accounts of this installation, and their guilds. Nothing is
/// computed until it is asked for. docs/world.md shows how features use it.
/// </summary>
public sealed partial class Population
{
    readonly Player player;
    readonly Database database;

    /// <summary>Stored score changes by kind, read once for a call and shared by all its moments.</summary>
    readonly Dictionary<(StatisticsType, int Week), Dictionary<string, int>> changes;

    internal Population(Player player, Database database, DateTime now, Population? present = null)
    {
        (this.player, this.database, Now) = (player, database, now);
        (Minute, Week) = (GameCalendar.Minutes(now), GameCalendar.Week(now));
        Store = new WorldStore(database);
        changes = present?.changes ?? [];
        town = present?.town;
    }

    public DateTime Now { get; }
    public int Week { get; }
    public WorldStore Store { get; }
    public Content Content => player.Content;
    public TuningDB Tuning => player.Tuning;

    /// <summary>The world's own dice, for what belongs to no one player.</summary>
    public Luck Luck => Town.Luck;

    internal int Minute { get; }

    /// <summary>The player's world of today, when this is one of a past week.</summary>
    internal Population Present => player.World is var today && Week < today.Week ? today : this;

    internal Population StartOfWeek => field ??= At(GameCalendar.EndOfWeek(Week - 1));

    internal Population EndOfLastWeek => field ??= At(GameCalendar.LastMinuteOf(Week - 1));

    internal Dictionary<string, int>? ChatBadges
    {
        get => field ??= PastBoards.Badges(this);
        set;
    }

    Town? town;
    Town Town => town ??= player.Content.TownOf(database);

    /// <summary>The generated players as they were or will be at another moment. Accounts and stored changes stay as they are now.</summary>
    public Population At(DateTime moment) => new(player, database, moment, this);

    /// <summary>Keeps a costly result between calls. It must hold no profile or population, and nobody may change it.</summary>
    /// <param name="stamp">Stands for all that is stored and goes into it: with another stamp it is made again.</param>
    internal T Keep<T>(string name, string stamp, Func<T> make)
        where T : class
    {
        const int most = 8;
        if (Town.Kept.TryGetValue(name, out var kept) && kept.Stamp == stamp)
            return (T)kept.Value;
        if (Town.Kept.Count >= most)
            Town.Kept.Clear();
        var made = make();
        Town.Kept[name] = (stamp, made);
        return made;
    }

    /// <summary>The player who makes this call.</summary>
    public Profile Me => Accounts.First(account => account.Id == player.Id);

    /// <summary>The generated players who are on the boards, some of whom have stopped playing.</summary>
    public IReadOnlyList<Resident> Residents =>
        field ??= [.. Enumerable.Range(0, Town.Size).Select(seat => new Resident(this, Town.SeatedAt(seat, Minute)))];

    /// <summary>The accounts, the caller among them, and the generated players.</summary>
    public IEnumerable<Profile> Everyone => Accounts.Concat<Profile>(Residents);

    List<AccountProfile> Accounts =>
        field ??= database
            .Query(
                "SELECT id, created FROM accounts WHERE state = @1 ORDER BY created, id",
                row => (Id: row.GetString(0), Created: DateTime.UnixEpoch.AddSeconds(row.GetInt64(1))),
                (int)AccountState.Active
            )
            .ConvertAll(row => new AccountProfile(this, player.Visit(row.Id), row.Created));

    /// <summary>Null for an id that nobody has. A generated player who has left the boards is still found for a year.</summary>
    public Profile? Find(string? id) =>
        id is null ? null
        : Town.Find(id, Minute) is { } person ? new Resident(this, person)
        : Accounts.Find(account => account.Id == id);

    /// <summary>Case does not count.</summary>
    public Profile? FindByName(string? name) =>
        name?.Trim() is not { Length: > 0 } wanted ? null
        : Accounts.Find(account => wanted.Equals(account.Name, StringComparison.OrdinalIgnoreCase)) is { } account ? account
        : Town.FindByName(wanted, Minute) is { } person ? new Resident(this, person)
        : null;

    public Board Ranked(StatisticsType by) => new(Everyone, by);

    /// <summary>Generated players whose defence is nearest to a power, the nearest first. Filter them and take what you need.</summary>
    public IEnumerable<Resident> NearPower(int power) => Near(StatisticsType.DefenseTeamPower, power);

    /// <summary>Generated players by how near a statistic of theirs is to a value.</summary>
    public IEnumerable<Resident> Near(StatisticsType statistic, int value) =>
        Residents.OrderBy(who => Math.Abs((long)who[statistic] - value));

    /// <summary>Adds to a generated player's score what a player did to it, such as trophies taken. A weekly score forgets it with the week.</summary>
    public void ChangeScore(string id, StatisticsType statistic, int by)
    {
        var changed = Changes(statistic);
        Store.Set(ChangeKind(statistic), id, changed[id] = changed.GetValueOrDefault(id) + by);
    }

    /// <summary>The player is shown something that a generated player did between two sessions: "last seen" is never earlier.</summary>
    public void MarkSeen(string id, DateTime at)
    {
        if (GameCalendar.Minutes(at) is var minute && minute > SeenAt(id))
            ChangeScore(id, StatisticsType.LastLoginInMinutes, minute - ScoreChange(id, StatisticsType.LastLoginInMinutes));
    }

    internal int SeenAt(string id) => ScoreChange(id, StatisticsType.LastLoginInMinutes) is var minute && minute <= Minute ? minute : 0;

    internal int ScoreChange(string id, StatisticsType statistic) =>
        Changes(statistic) is { Count: > 0 } changed ? changed.GetValueOrDefault(id) : 0;

    Dictionary<string, int> Changes(StatisticsType statistic) =>
        changes.TryGetValue((statistic, Week), out var changed)
            ? changed
            : changes[(statistic, Week)] = Store.All<int>(ChangeKind(statistic));

    string ChangeKind(StatisticsType statistic) =>
        StatisticsRules.IsWeekScored(statistic) ? $"score {statistic} {Week}" : $"score {statistic}";

    readonly Dictionary<XpUnlockRules.XpUnlockType, int> unlockLevels = [];

    internal int UnlockLevel(XpUnlockRules.XpUnlockType feature) =>
        unlockLevels.TryGetValue(feature, out var level) ? level : unlockLevels[feature] = XpUnlockRules.GetUnlocksAtLevel(Tuning, feature);

    int[] DivisionThresholds => field ??= Content.ConstantNumbers("ArenaDivisions");

    /// <inheritdoc cref="ArenaRules.DivisionOf"/>
    public int DivisionOf(int trophies) => ArenaRules.DivisionOf(DivisionThresholds, trophies);
}
