using System.Text.Json.Nodes;
using Engine;
using Game;
using Game.Stall;
using Rules;
using Script;
using static Rules.Enums;

namespace PlayTests;

/// <summary>
/// A player and his game, from the first start on, without a window.
/// <code>
/// using var game = new Journey();
/// game.Tap("mail", "collect");
/// game.Restart();   // fails by itself when any balance or record differs afterwards
/// </code>
/// A journey also fails on whatever <see cref="Faults"/> collects, unless it says <see cref="Allow"/> first.
/// </summary>
public sealed class Journey : IDisposable
{
    public HeadlessHost Host { get; } = new();
    public World World { get; }

    /// <param name="start">Off: the test prepares something first and calls <see cref="Start"/> itself.</param>
    /// <param name="folder">Where another game has played before.</param>
    public Journey(bool start = true, string? folder = null)
    {
        World = new World(folder);
        if (start)
            Start();
    }

    public void Start()
    {
        World.Start();
        ToLobby();
    }

    public void ToLobby(float seconds = 60) =>
        Assert.True(
            Host.RunUntil(static () => World.IsInLobby, seconds),
            $"The login stands at {PlayFabLogin.State}, the scene is {(Boot.Scenes)Scenes.Current}."
        );

    /// <summary>Lines of the script language; see tests/Script.</summary>
    public void Play(params string[] script)
    {
        Player.Play(Host, script);
        World.Faults.ThrowIfAny();
    }

    /// <summary>The test provokes an error or a refusal that contains this text.</summary>
    public void Allow(string text) => World.Faults.Allow(text);

    public void Tap(params string[] widgets) => Play([.. widgets.Select(widget => "tap " + widget)]);

    /// <summary>Waits until every call is answered.</summary>
    public void Settle()
    {
        Stage.Focus(false); // whatever screens hold back goes out
        Stage.Focus(true);
        Assert.True(Host.RunUntil(static () => PlayFabController.QueueCount == 0));
    }

    /// <summary>Closes the game and starts it again. What the player had must be there, exactly.</summary>
    public void Restart()
    {
        Settle();
        var before = Belongings.Now();
        World.Close();
        World.Start();
        ToLobby();
        Assert.Equal(before, Belongings.Now());
    }

    public void Dispose()
    {
        World.Dispose();
        Host.Dispose();
        World.Faults.ThrowIfAny();
    }
}

/// <summary>All that a player has, one line for each thing, so that a difference names itself.</summary>
public static class Belongings
{
    /// <summary>These tell of the login itself, or are renewed only by the next one: what the game keeps in lists of its own is compared there.</summary>
    static readonly HashSet<string> passing =
    [
        nameof(UserDataType._AuthLogs),
        nameof(UserDataType.Stalls),
        nameof(UserDataType.Teams),
        nameof(UserDataType.ArenaTeamData),
        nameof(UserDataType.DragonsData),
        nameof(UserDataType.PendantsData),
        nameof(StatisticsType.LastLoginInMinutes),
        nameof(UserDataType.TimeStamps),
    ];

    public static List<string> Now()
    {
        var all = new List<string>();
        void Add(object name, object? value)
        {
            if (!passing.Contains(name.ToString()!))
                all.Add($"{name}: {value}");
        }
        foreach (var currency in CurrencyCodes.All)
            Add(currency, Inventory.GetCurrency(currency));
        foreach (var statistic in Enum.GetValues<StatisticsType>())
            Add(statistic, Statistics.GetValueRaw(statistic));
        foreach (var counter in Enum.GetValues<MivvoStats>())
            Add(counter, Statistics.GetValue(counter));
        Add("Fighters", Inventory.HeroCount);
        foreach (var hero in Inventory.Heroes.OrderBy(hero => hero.InstanceID))
            Add(
                $"{hero.Name} {hero.InstanceID}",
                $"level {hero.Progress.Level}, rank {hero.Progress.RankIndex}, ascension {hero.Progress.Ascension}"
            );
        foreach (var stall in StoreManager.StoresData.Values)
            Add(
                stall.Name,
                $"stars {stall.Stars}, level {stall.Level}, prizes {stall.TopPrizeCollections}, collected {stall.CollectCount}, gold {stall.IsGoldOn}, open {stall.IsOpen}"
            );
        foreach (var (key, team) in JsonNode.Parse(UserData.TeamData.GetAllTeamsFormatted())!.AsObject())
            Add(
                "Team " + key,
                team is JsonObject places
                    ? string.Join(", ", places.Select(static place => $"{place.Key} {place.Value}").Order(StringComparer.Ordinal))
                    : team
            );
        foreach (var dragon in UserData.Artifacts.All.OrderBy(dragon => dragon.Id, StringComparer.Ordinal))
            Add(
                dragon.raw.NameRaw,
                $"{dragon.Id}, level {dragon.level}, held by {string.Join(' ', dragon.Owners.Where(static owner => !string.IsNullOrEmpty(owner.Value)).OrderBy(static owner => owner.Key))}"
            );
        foreach (var (pendant, count) in UserData.MyCharmsData.Pendants.OrderBy(static pendant => pendant.Key))
            Add("Pendant " + pendant, count);
        foreach (var record in Enum.GetValues<UserDataType>())
            if (UserData.ContainsData(record))
                Add(record, UserData.GetStringValue(record));
        return all;
    }
}
