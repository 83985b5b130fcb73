using Engine;
using Game;

namespace PlayTests;

/// <summary>
/// tests/Play/screens.txt: what the player sees on each sample, in English. A wrong label, price, bar or order shows there, and no
/// other test would see it. A sample says only what no earlier one of its feature has said of the same screen.
/// </summary>
static class ScreenTable
{
    public const string Command = "dotnet run --project tests/Play -- record";

    static readonly string file = Path.Combine(ContentFolder.Find(), "../tests/Play/screens.txt");

    /// <summary>The lines under each heading.</summary>
    public static Dictionary<string, List<string>> Read()
    {
        var (table, lines) = (new Dictionary<string, List<string>>(), new List<string>());
        foreach (var line in File.ReadLines(file))
            if (line.StartsWith("# "))
                table[line[2..]] = lines = [];
            else
                lines.Add(line);
        return table;
    }

    /// <summary>Writes the table anew, or only these features of it.</summary>
    public static int Record(string[] features)
    {
        var (old, chosen) = (File.Exists(file) ? Read() : [], Samples.Named(features).Select(static samples => samples.Feature).ToList());
        List<string> lines =
        [
            .. from samples in Samples.Features
            from screen in chosen.Contains(samples.Feature) ? samples.Views() : old.Where(samples.Owns)
            from line in screen.Value.Prepend("# " + screen.Key)
            select line,
        ];
        File.WriteAllLines(file, lines);
        return 0;
    }

    /// <summary>What differs, for people: the first lines that are gone, and those in their place.</summary>
    public static IEnumerable<string> Compare(string screen, List<string> expected, List<string> found)
    {
        if (expected.SequenceEqual(found))
            yield break;
        var (gone, added) = (expected.Except(found).ToList(), found.Except(expected).ToList());
        if (gone.Count + added.Count == 0) // the same lines in another order
        {
            var start = expected.Zip(found).TakeWhile(static pair => pair.First == pair.Second).Count();
            (gone, added) = (expected[start..], found[start..]);
        }
        yield return $"{screen} shows something else:";
        foreach (var line in gone.Take(3))
            yield return "  expected  " + line;
        foreach (var line in added.Take(3))
            yield return "  found     " + line;
    }
}

public abstract partial class Samples
{
    [Fact]
    public void Screens_show_what_the_table_says()
    {
        var (expected, found) = (ScreenTable.Read().Where(Owns).ToDictionary(), Views().ToDictionary());
        var faults = expected
            .Keys.Union(found.Keys)
            .SelectMany(screen => ScreenTable.Compare(screen, expected.GetValueOrDefault(screen, []), found.GetValueOrDefault(screen, [])))
            .ToList();
        Assert.True(
            faults.Count == 0,
            $"{string.Join('\n', faults)}\nIf that is wanted, write the table anew: {ScreenTable.Command} {Feature}"
        );
    }

    internal bool Owns(KeyValuePair<string, List<string>> screen) => screen.Key.StartsWith(Feature + "_");

    internal IEnumerable<KeyValuePair<string, List<string>>> Views()
    {
        var said = new HashSet<(string, string)>();
        var (own, shared) = (
            All.Where(static sample => sample.Mark.NewGame),
            All.Where(static sample => !sample.Mark.NewGame).Concat(Changes)
        );
        foreach (
            var samples in own.Select(static sample => new[] { sample }).Prepend([.. shared]).Where(static samples => samples.Length > 0)
        )
        {
            using var game = Begin();
            foreach (var sample in samples)
            {
                GameRandom.Seed(0); // what a keeper says may not depend on the samples before
                Play(game, sample);
                var screen = Screens.Top?.Name ?? "Lobby";
                var lines = ScreenText.Lines(Screens.Top ?? Stage.Root).Concat(Help(game)).Where(line => said.Add((screen, line))).ToList();
                if (lines.Count > 0)
                    yield return new($"{sample.Name}: {screen}", lines);
                game.Play("leave");
            }
        }
    }

    /// <summary>The page that the question mark opens: its title and how it begins.</summary>
    static IEnumerable<string> Help(Journey game)
    {
        if (
            Screens.Top?.FindAll<ButtonHelper>().Find(static key => key.Node.Name is "help" or "info") is not { } key
            || Aim.Obstacle(key.Node) is not null
        )
            yield break;
        game.Host.Tap(key);
        game.Play("wait 0.6");
        if (Screens.Find<UI_InfoScreen>()?.Node is { } page)
        {
            string TextOf(string part) => ScreenText.Read(page.Find(part)!.Get<Label>()!.Text);
            yield return $"Help: {TextOf("title")}: {string.Join(' ', TextOf("explanation").Split(' ').Take(8))}";
        }
    }
}
