using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;

namespace Script;

/// <summary>What a player's hands and eyes can do. Times are in seconds of the real clock.</summary>
static class BasicCommands
{
    /// <summary>So long a player waits for something to appear or come to rest before giving up.</summary>
    const double Patience = 10;

    [Command("tap WIDGET")]
    internal static IEnumerator Tap(string name)
    {
        for (var end = Time.RealNow + Patience; Time.RealNow < end && (Widgets.TryFind(name) is not { } node || !CanTap(node)); )
            yield return null;
        for (var tap = Tap(Widgets.Find(name)); tap.MoveNext(); )
            yield return tap.Current;
    }

    internal static IEnumerator Tap(Node node)
    {
        var place = Aim.At(node);
        Pointer.Report(place, true);
        yield return null;
        Pointer.Report(place, false);
        yield return null;
    }

    static bool CanTap(Node node)
    {
        try
        {
            Aim.At(node);
            return true;
        }
        catch (InvalidOperationException)
        {
            return false;
        }
    }

    [Command("drag FROM TO")]
    static IEnumerator Drag(string names)
    {
        if (names.Split(' ') is not [var first, var second])
            throw new FormatException("name two widgets, such as 'drag card slot#2'.");
        var (from, to) = (Aim.At(Widgets.Find(first)), Aim.Centre(Widgets.Find(second)));
        Pointer.Report(from, true);
        yield return null;
        for (var i = 1; i <= 15; i++)
        {
            Pointer.Report(Vector2.Lerp(from, to, i / 15f), true);
            yield return null;
        }
        Pointer.Report(to, false);
        yield return null;
    }

    [Command("scroll WIDGET STEPS")]
    static IEnumerator Scroll(string words)
    {
        var (name, steps) = words.Split(' ') is [var first, var second] ? (first, Number(second)) : (words, 1);
        Pointer.Report(Aim.Centre(Widgets.Find(name)), false);
        Pointer.ReportWheel(-steps);
        yield return Wait.RealSeconds(0.5f);
    }

    [Command("type TEXT")]
    static IEnumerator Type(string text)
    {
        if (TextField.Focused is null)
            throw new InvalidOperationException("no text field is selected. Tap one first.");
        Keys.ReportText(text);
        yield return null;
    }

    [Command("key NAME")]
    internal static IEnumerator Press(string name)
    {
        var key = Enum.Parse<Key>(name, ignoreCase: true);
        for (var end = Time.RealNow + Patience; Time.RealNow < end && key == Key.Escape && Game.AndroidBackButton.IsHeldByBusySign; )
            yield return null; // as a tap waits until its widget can be reached
        Keys.Report(key, true);
        yield return null;
        Keys.Report(key, false);
        yield return null;
    }

    [Command("wait SECONDS")]
    static IEnumerator WaitFor(string seconds)
    {
        yield return Wait.RealSeconds(Number(seconds));
    }

    [Command("until WIDGET")]
    static IEnumerator Until(string name)
    {
        for (var end = Time.RealNow + 9 * Patience; Widgets.TryFind(name) is null; )
        {
            if (Time.RealNow > end)
                Widgets.Find(name); // says what there is instead
            yield return null;
        }
    }

    /// <summary>"expect mail", "expect no mail", "expect gems = 50".</summary>
    [Command("expect [no] WIDGET [= TEXT]")]
    static void Expect(string what)
    {
        if (what.StartsWith("no ", StringComparison.Ordinal))
        {
            if (Widgets.TryFind(what[3..]) is { } unwanted)
                throw new InvalidOperationException($"'{unwanted}' can be seen.");
            return;
        }
        var parts = what.Split(" = ", 2);
        var node = Widgets.Find(parts[0]);
        if (parts.Length == 1)
            return;
        var texts = node.FindAll<Label>().Select(label => label.Text).ToList();
        if (!texts.Contains(parts[1]))
            throw new InvalidOperationException($"it shows '{string.Join("', '", texts)}'.");
    }

    /// <summary>Any layout by its path, alone on the stage.</summary>
    [Command("show PATH")]
    static void Show(string path)
    {
        var tree =
            Layouts.Build(path)
            ?? throw new InvalidOperationException($"there is no such layout. There are:\n  {string.Join("\n  ", Layouts.Paths.Order())}");
        foreach (var node in Stage.Root.ChildrenNow())
            node.Destroy();
        Stage.Root.Add(tree);
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
