/*
 * Plays a script of show, wait and shot commands, one line after another, and closes the window at
 * the end. Play is a coroutine: each yield hands control back to the engine, which has to draw
 * frames before a wait or a shot can finish.
 */
using System.Collections;
using System.Globalization;
using Engine;

namespace Look;

/// <summary>Carries out a script in the window.</summary>
sealed class Director(DesktopHost host, string folder)
{
    public IEnumerator Play(IEnumerable<string> lines)
    {
        // Layouts must be known before the first show. The game's assembly is loaded by name.
        Layouts.Scan(typeof(Director).Assembly);
        Layouts.Scan(System.Reflection.Assembly.Load("Game"));
        foreach (var line in lines)
        {
            // Empty lines and those starting with # are skipped.
            if (line.Trim() is not { Length: > 0 } command || command[0] == '#') continue;
            var words = command.Split(' ', 2);
            var rest = words.Length > 1 ? words[1].Trim() : "";
            switch (words[0])
            {
                case "show": Show(rest); break;
                // The invariant culture reads 0.5 alike on every machine.
                case "wait": yield return Wait.Seconds(float.Parse(rest, CultureInfo.InvariantCulture)); break;
                case "shot": yield return Shoot(rest); break;
                default: throw new InvalidOperationException($"'{command}': there is no command '{words[0]}'. There are: show PATH, wait SECONDS, shot NAME.");
            }
        }
        host.Exit();
    }

    /// <summary>Any layout by its path, alone on the stage.</summary>
    static void Show(string path)
    {
        // The stage is emptied before the new layout is built.
        foreach (var node in Stage.Root.ChildrenNow()) node.Destroy();
        Stage.Root.Add(Layouts.Build(path) ?? throw new InvalidOperationException($"There is no layout '{path}'. There are:\n  {string.Join("\n  ", Layouts.Paths.Order())}"));
    }

    IEnumerator Shoot(string name)
    {
        yield return null;   // what was asked for in this frame
        yield return Wait.Until(() => host.PicturesWaiting == 0);
        yield return null;   // letters sharpen when they rest
        yield return null;
        var file = Path.Combine(folder, name + ".png");
        // The callback sets this when the picture is saved; waiting for it keeps the next command
        // from changing the stage too early.
        var saved = false;
        host.Shoot(file, () => saved = true);
        yield return Wait.Until(() => saved);
        Console.WriteLine(file);
    }
}
