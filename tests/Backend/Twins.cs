using Backend;
using BackendTests.Junk;
using Rules;
using static Rules.Enums;

namespace BackendTests;

/// <summary>
/// Two copies of one player, with the same luck. In the last minutes of an event one of them claims what is ready and the other does nothing.
/// Once the event is over, both open their letters and claim what still can be claimed. Then they must have the same.
/// </summary>
sealed class Twins : IDisposable
{
    /// <summary>Counters that say when something was done.</summary>
    static readonly MivvoStats[] notes = [MivvoStats.HardModeUnlockDay, MivvoStats.ClubSmashFinaleCollection];

    readonly TestClient eager,
        idle;
    readonly List<ICall> claims = [];

    /// <param name="player">Is copied as they are, and closed.</param>
    public Twins(TestClient player)
    {
        player.Close();
        (eager, idle) = (Copy(player), Copy(player));
    }

    static TestClient Copy(TestClient player)
    {
        var folder = Directory.CreateTempSubdirectory("twin-").FullName;
        foreach (var file in Directory.GetFiles(player.Folder))
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        var copy = new TestClient(folder) { Device = player.Device };
        copy.Clock.Advance(player.Clock.UtcNow - copy.Clock.UtcNow);
        return copy.Enter();
    }

    /// <summary>The same happens to both.</summary>
    public void Both(Action<TestClient> does)
    {
        does(eager);
        does(idle);
    }

    /// <summary>One twin claims now what the other leaves. False: it is refused.</summary>
    public bool Claim(ICall claim)
    {
        if (!Send(eager, claim))
            return false;
        claims.Add(claim);
        return true;
    }

    static bool Send(TestClient twin, ICall call) =>
        twin.CallRaw($"{Calls.Describe(call.GetType()).Function}", Calls.Write(call)) is System.Text.Json.Nodes.JsonObject;

    /// <summary>What differs more than a month later.</summary>
    /// <param name="isAway">They miss the first login after the event's end.</param>
    public List<string> Differences(bool isAway = false)
    {
        if (!isAway)
            Sleep(days: 1);
        Sleep(days: 35);
        for (var round = 0; round < 10; round++) // until there is nothing left
            Both(twin => claims.ForEach(claim => Send(twin, claim)));
        var (claimed, left) = (Belongings(eager), Belongings(idle));
        return
        [
            .. from thing in claimed.Keys.Union(left.Keys)
            where claimed.GetValueOrDefault(thing) != left.GetValueOrDefault(thing)
            select $"{thing}: {claimed.GetValueOrDefault(thing)} if claimed in time, {left.GetValueOrDefault(thing)} if not",
        ];
    }

    void Sleep(int days) =>
        Both(twin =>
        {
            twin.Clock.Advance(TimeSpan.FromDays(days));
            twin.Restart(); // their luck is the same again
            twin.Call(new GuildCheckCall());
            twin.Call(new MailCall([.. twin.Record(UserDataType.MailData).AsArray().Select(static mail => (int)mail!["Id"]!)]));
        });

    /// <summary>Wallet, fighters, all that counts for achievements, and the best places.</summary>
    static Dictionary<object, long> Belongings(TestClient twin)
    {
        Dictionary<object, long> things = [];
        twin.Edit(player =>
        {
            things = Goods.Of(player);
            foreach (var counter in Enum.GetValues<MivvoStats>().Except(notes))
                things[counter] = player.Counters[counter];
            foreach (var (ranked, place) in player.Records.Get(FameCounts.Key))
                things[$"Place in {ranked}"] = place + 1;
        });
        return things;
    }

    public void Dispose()
    {
        Both(static twin =>
        {
            twin.Dispose();
            Directory.Delete(twin.Folder, recursive: true);
        });
    }
}
