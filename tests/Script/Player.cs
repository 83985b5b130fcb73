using System.Collections;
using System.Reflection;
using Engine;

namespace Script;

/// <summary>
/// Carries out a script, line by line, as a player would. Whoever drives the game calls <see cref="Step"/> before each frame, so
/// that a script survives a restart of the game. Lines that begin with # are notes.
/// </summary>
public sealed class Player
{
    static readonly Dictionary<string, (string usage, Func<string, IEnumerator?> run)> commands = [];

    readonly Queue<(int number, string text)> lines = new();
    readonly Stack<IEnumerator> steps = new();
    (int number, string text) line;
    Wait? wait;

    static Player() => Learn(typeof(Player).Assembly);

    public Player(IEnumerable<string> script)
    {
        var number = 0;
        foreach (var text in script)
            if (++number > 0 && text.Trim() is { Length: > 0 } command && command[0] != '#')
                lines.Enqueue((number, command));
    }

    /// <summary>Steps that are no line of a script.</summary>
    public Player(IEnumerator first) => steps.Push(first);

    /// <summary>Takes pictures for "shot NAME". Without a window there is nothing to take.</summary>
    public Func<string, IEnumerator>? Camera { get; init; }

    /// <summary>Learns the commands of one more assembly.</summary>
    public static void Learn(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
        foreach (
            var method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        )
            if (method.GetCustomAttribute<CommandAttribute>() is { } command)
                commands[command.Name] = (
                    command.Usage,
                    method.ReturnType == typeof(void)
                        ? Now(method.CreateDelegate<Action<string>>())
                        : method.CreateDelegate<Func<string, IEnumerator?>>()
                );
        static Func<string, IEnumerator?> Now(Action<string> run) =>
            rest =>
            {
                run(rest);
                return null;
            };
    }

    /// <summary>Goes on until something has to be waited for. False: the script is over. A line that fails throws and says which.</summary>
    public bool Step()
    {
        try
        {
            if (wait is { IsOver: false })
                return true;
            wait = null;
            for (; ; )
                if (steps.TryPeek(out var top))
                {
                    if (!top.MoveNext())
                        steps.Pop();
                    else if (top.Current is IEnumerator inner)
                        steps.Push(inner);
                    else
                    {
                        wait = top.Current as Wait;
                        return true;
                    }
                }
                else if (!lines.TryDequeue(out line))
                    return false;
                else if (Begin() is { } first)
                    steps.Push(first);
        }
        catch (Exception error)
        {
            throw new ScriptException($"Line {line.number}, '{line.text}': {error.Message}", error);
        }
    }

    IEnumerator? Begin()
    {
        var words = line.text.Split(' ', 2, StringSplitOptions.TrimEntries);
        var rest = words.Length > 1 ? words[1] : "";
        if (words[0] == "shot")
            return Camera?.Invoke(rest);
        if (commands.TryGetValue(words[0], out var command))
            return command.run(rest);
        throw new InvalidOperationException(
            $"there is no command '{words[0]}'. There are:\n  {string.Join("\n  ", commands.Values.Select(known => known.usage).Append("shot NAME").Order())}"
        );
    }

    /// <summary>Plays a whole script without a window.</summary>
    public static void Play(HeadlessHost host, params IEnumerable<string> script)
    {
        var player = new Player(script);
        while (player.Step())
            host.Step();
    }

    /// <summary>Plays steps that are no line of a script.</summary>
    public static void Play(HeadlessHost host, IEnumerator steps)
    {
        var player = new Player(steps);
        while (player.Step())
            host.Step();
    }
}

public sealed class ScriptException(string message, Exception inner) : Exception(message, inner);
