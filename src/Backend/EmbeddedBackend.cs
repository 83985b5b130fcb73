using System.Collections.Concurrent;
using System.Diagnostics;
using Backend.Host;

namespace Backend;

/// <summary>Each title is a world of its own: other accounts, other progress.</summary>
public enum Title
{
    Production,
    Development,
}

public enum BackendMode
{
    /// <summary>Requests run on a thread of their own, so that a slow disk never holds up a frame.</summary>
    OwnThread,

    /// <summary>Requests run inside <see cref="EmbeddedBackend.Send"/> and answers wait for the game clock: a test runs the same every time.</summary>
    Inline,
}

/// <summary>The backend inside the game's own process. This class only carries requests and answers; <see cref="Server"/> does the work.</summary>
public sealed class EmbeddedBackend : IBackendLink, IDisposable
{
    readonly Server server;
    readonly GameClock clock;
    readonly Thread? worker;
    readonly BlockingCollection<Action> works = [];
    readonly Queue<Call> waiting = [];
    bool disposed;

    /// <param name="dataFolder">Where the player's databases live. Created when missing.</param>
    /// <param name="contentFolder">The folder that holds tables/.</param>
    /// <param name="accountIds">Draws the ids of new accounts; tests pass a seeded one.</param>
    /// <exception cref="DatabaseInUseException">Another running game holds this title's database.</exception>
    public EmbeddedBackend(
        string dataFolder,
        string contentFolder,
        GameClock clock,
        Title title = Title.Production,
        BackendMode mode = BackendMode.OwnThread,
        Random? accountIds = null
    )
    {
        this.clock = clock;
        var isTest = mode == BackendMode.Inline;
        server = new Server(dataFolder, contentFolder, clock, title, isTest ? new Random(1) : new Random(), isAlone: !isTest)
        {
            Log = text => Log?.Invoke(text),
            AccountIds = accountIds ?? new Random(),
        };
        if (mode == BackendMode.Inline)
            return;
        worker = new Thread(Work) { Name = "Backend", IsBackground = true };
        works.Add(server.Prepare);
        worker.Start();
    }

    /// <summary>
    /// No server function answers sooner. Screens look for their call in the queue, as they would with a distant server. Other requests
    /// are answered in the next frame: only the login makes them, and everybody waits for it.
    /// </summary>
    public TimeSpan Delay { get; set; } = TimeSpan.FromMilliseconds(100);

    /// <summary>Told of failures. Called on the thread that runs the request.</summary>
    public Action<string>? Log { get; set; }

    public void Send(string request, Action<string> answer)
    {
        ObjectDisposedException.ThrowIf(disposed, this);
        var call = new Call(
            answer,
            request.Contains(Requests.ExecuteFunction, StringComparison.Ordinal) ? Delay : default,
            worker is null ? clock.UtcNow : default,
            Stopwatch.GetTimestamp()
        );
        waiting.Enqueue(call);
        Run(() => call.Answer = server.Handle(request));
    }

    void Run(Action work)
    {
        if (worker is null)
            work();
        else
            works.Add(work);
    }

    /// <summary>Changes a player outside of any server function, at once: for tests and development tools.</summary>
    public void Edit(string playerId, Action<Player> change) =>
        Ask(() =>
        {
            server.Edit(playerId, change);
            return true;
        });

    /// <summary>
    /// The id that leads a machine to its player in this save, whatever became of the ids that it has kept. Nothing in a new save, or
    /// while it cannot be opened.
    /// </summary>
    public string? FindDevice(IReadOnlyList<string> own)
    {
        try
        {
            return Ask(() => server.FindDevice(own));
        }
        catch (Exception) // the first request tries again, and the player is told then
        {
            return null;
        }
    }

    /// <summary>Runs the work after all that was sent before, and waits for it.</summary>
    T Ask<T>(Func<T> work)
    {
        var done = new TaskCompletionSource<T>();
        Run(() =>
        {
            try
            {
                done.SetResult(work());
            }
            catch (Exception failure)
            {
                done.SetException(failure);
            }
        });
        return done.Task.GetAwaiter().GetResult();
    }

    public void Pump()
    {
        // Only calls made before this pump: an answer's receiver may send the next request,
        // and that one must not be answered in the same frame, however short the delay is.
        for (var due = waiting.Count; due > 0 && waiting.TryPeek(out var call) && call.Answer is { } text && IsDue(call); due--)
        {
            waiting.Dequeue();
            call.Receiver(text);
        }
    }

    bool IsDue(Call call) =>
        worker is null
            ? (clock.UtcNow - call.SentAt).Duration() >= call.Delay // a clock set back must not hold answers for days
            : Stopwatch.GetElapsedTime(call.SentTicks) >= call.Delay;

    void Work()
    {
        foreach (var work in works.GetConsumingEnumerable())
            work();
        server.Dispose();
    }

    /// <summary>Finishes what was sent, then closes the database. Answers not yet handed out are dropped.</summary>
    public void Dispose()
    {
        if (disposed)
            return;
        disposed = true;
        works.CompleteAdding();
        if (worker is null)
            server.Dispose();
        else
            worker.Join();
    }

    sealed class Call(Action<string> receiver, TimeSpan delay, DateTime sentAt, long sentTicks)
    {
        volatile string? answer;
        public Action<string> Receiver => receiver;
        public TimeSpan Delay => delay;
        public DateTime SentAt => sentAt;
        public long SentTicks => sentTicks;
        public string? Answer
        {
            get => answer;
            set => answer = value;
        }
    }
}
