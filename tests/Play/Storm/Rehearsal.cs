using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using Game;
using Game.Battle;
using Pointer = Engine.Pointer;

namespace PlayTests.Storm;

/// <summary>
/// Plays a session up to the moment of a kill, and then lets it live on untouched. That gives the states which the player may find after
/// the kill: those from the last stored or saved call on, up to the one in which the calls under way and the battle have ended.
/// </summary>
sealed partial class Rehearsal
{
    /// <summary>Longer than a login, so that whatever time brings during one is among the states.</summary>
    const float QuietSeconds = 8;

    /// <param name="Made">Calls made so far.</param>
    /// <param name="Open">Calls that are held back or not answered yet.</param>
    /// <param name="IsSafe">All of those are saved for the next login.</param>
    /// <param name="IsSent">No choice waits for a call that takes it along.</param>
    sealed record State(HashSet<string> Lines, int Made, int Open, bool IsHolding, bool IsSafe, bool IsSent);

    readonly List<State> states = [];

    /// <summary>As the backend has stored them after each call. The client takes a record's text only when no further call is under way.</summary>
    readonly HashSet<string> records = [];
    HashSet<string> knownIds = [],
        friends = [];
    int firstState,
        firstChoice;

    /// <param name="isKill">Asked at each moment until it says yes.</param>
    /// <param name="isClosed">The window is closed then, which sends all that waits.</param>
    public Rehearsal(Session session, string way, Func<Moment, string, bool> isKill, bool isClosed)
    {
        session.Reached = (moment, request) =>
        {
            if (moment == Storm.Moment.BetweenFrames && Session.IsLoggedIn)
                Look(session);
            if (Moment > 0 && moment == Storm.Moment.AfterBackend)
                ReadRecords(session);
            if (Moment > 0 || !isKill(moment, request))
                return;
            (Moment, Time, Fingerprint) = (session.Moments, session.World.Clock.UtcNow, session.Fingerprint);
            IsInBattle =
                IsFighting
                || request.Contains("BATTLE", StringComparison.Ordinal) && !request.Contains("BATTLESHIP", StringComparison.Ordinal);
            Place = $"{moment} {request} [{StateManager.ScreenState}] after {session.Monkey.Trail}";
            firstState = Math.Max(states.FindLastIndex(static state => state.IsSafe), FirstWith(session.Stored));
            firstChoice = Math.Clamp(states.FindLastIndex(static state => state is { Open: 0, IsSent: true }), 0, firstState);
            if (isClosed && Session.IsLoggedIn)
                firstState = firstChoice = Math.Max(0, states.Count - 1);
            knownIds =
            [
                .. From(0)
                    .SelectMany(static lines => lines)
                    .Distinct()
                    .SelectMany(static line => Id.Matches(line))
                    .Select(static id => id.Value),
            ];
            friends = [.. From(0).SelectMany(static lines => lines).Where(IsFriend)];
            ReadRecords(session);
        };
        session.Play(way, () => Moment > 0);
        Pointer.Report(new Vector2(ScreenX.Width, 0), false);
        Batch.FlushAll();
        AwaitQuiet(session);
        HasOverlap = states.Skip(firstState).Any(static state => state.Open > 1);
        Storming.HearOfOthers();
        session.Host.RunUntil(static () => PlayFabController.QueueCount == 0);
    }

    /// <summary>The number, time and fingerprint of the kill's moment.</summary>
    public int Moment { get; private set; }
    public DateTime Time { get; private set; }
    public string Fingerprint { get; private set; } = "";
    public string Place { get; private set; } = "";
    public bool IsInBattle { get; private set; }

    /// <summary>Several calls were under way together, so the player never saw the state between two of them.</summary>
    public bool HasOverlap { get; }

    public static bool IsFighting => BattleManager.Instance is not null && UI_ResultsPopup.Instance is not { IsBottomOn: true };

    /// <summary>The first state that shows this many calls, or the one before it if it shows more already.</summary>
    int FirstWith(int calls)
    {
        var first = states.FindIndex(state => state.Made >= calls);
        if (first < 0)
            return Math.Max(0, states.Count - 1);
        // What was held back may go out as several calls. Those not stored yet are undone, up to the first thing held back.
        if (states[first].Made > calls)
            while (first > 0 && states[--first].IsHolding) { }
        else if (states[first].IsHolding)
            first--;
        return Math.Max(0, first);
    }

    void Look(Session session)
    {
        var lines = Belongings.Now();
        var open = PlayFabController.QueueCount + (Batch.IsAnyHeld ? 1 : 0);
        states.Add(
            new(
                states is [.., var last] && last.Lines.SetEquals(lines) ? last.Lines : [.. lines],
                session.Answered + PlayFabController.QueueCount,
                open,
                Batch.IsAnyHeld,
                IsSafe: open <= PlayFabController.CallCache.Count,
                IsSent: !Batch.IsAnyWaiting
            )
        );
    }

    void ReadRecords(Session session)
    {
        if (Session.IsLoggedIn && !GeneralManager.IsDisconnected)
            session.World.Backend.Edit(PlayFabLogin.PlayFabID!, player => records.UnionWith(Belongings.StoredRecords(player)));
    }

    static void AwaitQuiet(Session session)
    {
        var since = Engine.Time.RealNow;
        session.Host.RunUntil(
            () =>
            {
                if (!Session.IsLoggedIn || PlayFabController.QueueCount > 0 || IsFighting)
                    since = Engine.Time.RealNow;
                return Engine.Time.RealNow > since + QuietSeconds;
            },
            seconds: 240
        );
    }

    /// <summary>
    /// Choices cost nothing and wait for a later call (<see cref="Batch.RidesAlong"/>), so each may be older than the rest. A setting may
    /// be too: during a battle, whose result is stored already.
    /// </summary>
    static readonly string[] choices =
    [
        "Team ",
        "Weapons of ",
        "Holders of ",
        "Cauldron's selection:",
        "OrbSelection:",
        "_ChatStamps:",
        "SettingsData:",
    ];

    static bool IsFriend(string line) => line.StartsWith("Friend ", StringComparison.Ordinal);

    /// <summary>
    /// Others answer the player's requests at any time, also during the next login. Whoever the player has accepted was on the list before
    /// the kill.
    /// </summary>
    bool IsCompared(string line) => !IsChoice(line) && (!IsFriend(line) || friends.Contains(line));

    static bool IsChoice(string line) => choices.Any(start => line.StartsWith(start, StringComparison.Ordinal));

    [GeneratedRegex("[0-9A-F]{16}")]
    private static partial Regex Id { get; }

    public static IEnumerable<string> WithoutIds(IEnumerable<string> lines) => lines.Select(static line => Id.Replace(line, "id"));

    /// <summary>A fighter or dragon that is made after the kill's moment gets another id than in the rehearsal.</summary>
    HashSet<string> WithoutNewIds(IEnumerable<string> lines) =>
        [
            .. lines
                .Distinct()
                .Select(line => Id.Replace(line, id => knownIds.Contains(id.Value) ? id.Value : "new"))
                .GroupBy(static line => line)
                .SelectMany(static same => same.Select(static (line, i) => i == 0 ? line : $"{line} ({i + 1})")),
        ];

    /// <summary>What is wrong with the belongings after the kill; nothing when they are one of the states.</summary>
    /// <param name="isWhole">False when each line is from one of the states, but not all from the same. Only an overlap allows that.</param>
    public List<string> Compare(List<string> found, out bool isWhole)
    {
        var goods = WithoutNewIds(found.Where(IsCompared));
        var allowed = From(firstState, IsCompared);
        var faults = Strangers(WithoutNewIds(found.Where(IsChoice)), From(firstChoice, IsChoice));
        if (isWhole = allowed.Exists(goods.SetEquals))
            return faults;
        if (HasOverlap)
            return [.. faults, .. Strangers(goods, [.. allowed, [.. allowed[0], .. WithoutNewIds(records)]])];
        var nearest = allowed.MinBy(state => state.Except(goods).Count() + goods.Except(state).Count())!;
        return
        [
            .. faults,
            .. goods.Except(nearest).Select(static line => "found " + line),
            .. nearest.Except(goods).Select(static line => "instead of " + line),
        ];
    }

    IEnumerable<HashSet<string>> From(int first) => states.Skip(first).Select(static state => state.Lines).Distinct();

    List<HashSet<string>> From(int first, Func<string, bool> which) => [.. From(first).Select(lines => WithoutNewIds(lines.Where(which)))];

    /// <summary>Lines that no state has, and names that every state has and the found lines lack.</summary>
    static List<string> Strangers(HashSet<string> found, List<HashSet<string>> allowed)
    {
        var known = allowed.SelectMany(static state => state).Distinct().ToLookup(Name);
        var always = allowed.Select(static state => state.Select(Name)).Aggregate(static (some, others) => some.Intersect(others));
        return
        [
            .. from line in found
            where !known[Name(line)].Contains(line)
            select $"found {line}\n   instead of {string.Join(" | ", known[Name(line)])}",
            .. always.Except(found.Select(Name)).Select(static name => "gone: " + name),
        ];
    }

    static string Name(string line) => line.Split(':')[0];
}
