/*
 * Walks through the samples of a class, looking for screens that do not open, cannot be read, do
 * not close or leave nodes behind. Samples that share a game are visited repeatedly to find leaks,
 * then shown in each translation; those marked NewGame get a fresh game each time. Begin prepares
 * a game, Show plays a sample and reads its screen, and Visit also backs out of it.
 */
using Engine;
using Game;
using Script;
using static Game.LanguageManager;

namespace PlayTests;

// What every class of samples is checked for. One game serves all its samples.
public abstract partial class Samples
{
    /// <summary>Nothing is drawn here, and longer frames make the walk quicker.</summary>
    const float Frame = 1 / 20f;

    /// <summary>
    /// Gathered over the whole walk, so one run reports the faults of many samples. A
    /// ScriptException still ends the walk at once.
    /// </summary>
    readonly List<string> faults = [];

    [Fact]
    public void Screens_open_can_be_read_and_close_without_leftovers()
    {
        if (All.Where(static sample => !sample.Mark.NewGame).ToList() is { Count: > 0 } shared)
        {
            using var game = Begin();
            // With TEST_LANGUAGE set, the search for leaks is skipped and only the reading below
            // remains.
            foreach (var sample in shared.Where(static _ => OnlyLanguage is null))
            {
                // The first visit fills pools, and chance may add to them later. A leak grows with every visit.
                Visit(game, sample);
                // Starts at 1 only to enter the loop. Growth of 5, 2, 0 passes at the third visit,
                // while 5, 2, 1, 1 is reported as 1 node, the growth of the last visit.
                var left = 1;
                for (var visits = 0; visits < 4 && left > 0; visits++)
                {
                    var before = Count(Stage.Root);
                    Visit(game, sample);
                    left = Count(Stage.Root) - before;
                }
                if (left > 0)
                    faults.Add($"{sample.Name} leaves {left} nodes behind.");
            }
            game.Restart();
            foreach (var language in Translations)
            {
                Speak(game, language);
                foreach (var sample in shared)
                {
                    Show(game, sample);
                    game.Play("leave");
                }
            }
        }
        foreach (var sample in All.Where(static sample => sample.Mark.NewGame))
        {
            // The using ends this game before the loop below begins another.
            using (var game = Begin())
                Visit(game, sample);
            foreach (var language in Translations)
            {
                using var game = Begin();
                Speak(game, language);
                Show(game, sample);
            }
        }
        // Showing a sample again can add the same fault again, so repeats are dropped.
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    /// <summary>For translators: with TEST_LANGUAGE=German only that language is read, which is ten times as quick.</summary>
    static string? OnlyLanguage => Environment.GetEnvironmentVariable("TEST_LANGUAGE");

    /// <summary>
    /// The variable may hold several names separated by commas, and a name that is not in Locations
    /// throws. Without it, languages that have no texts are left out.
    /// </summary>
    static IEnumerable<Locations> Translations =>
        OnlyLanguage is { } only
            ? only.Split(',').Select(Enum.Parse<Locations>)
            : Enum.GetValues<Locations>().Where(static language => language != Locations.English && Texts.Exists(language));

    Journey Begin()
    {
        var game = new Journey(start: false);
        // Set between construction and Start, so that the start already runs with the longer
        // frames.
        game.Host.Frame = Frame;
        game.Start();
        game.Play(Given.Split(';'));
        return game;
    }

    static void Speak(Journey game, Locations language)
    {
        // The language is set before the relaunch, so the game comes up in it.
        SetLanguage(language);
        GeneralManager.RelaunchGame();
        game.ToLobby();
        game.Host.Run(0.6f);
    }

    static void Play(Journey game, Sample sample)
    {
        try
        {
            game.Play(sample.Steps.Split(';'));
        }
        catch (ScriptException error)
        {
            // The script's own error does not tell which sample or language was playing, so both
            // are added.
            throw new ScriptException($"{sample.Name} in {Language}: {error.Message}", error);
        }
    }

    void Show(Journey game, Sample sample)
    {
        Play(game, sample);
        if (!sample.IsShown)
            faults.Add($"{sample.Name} shows {Screens.Top?.Name ?? "no screen"}, not {sample.Screen!.Name}.");
        faults.AddRange(Reading.Faults().Select(fault => $"{sample.Name} in {Language}: {fault}"));
    }

    void Visit(Journey game, Sample sample)
    {
        Show(game, sample);
        // At most 30 presses, so a screen that ignores the key ends in a fault, not an endless
        // loop. Samples marked NoWayBack skip both the presses and the check.
        for (var i = 0; i < 30 && !sample.Mark.NoWayBack && !AndroidBackButton.IsAloneInLobby; i++)
            game.Play("key Escape", "wait 0.6");
        if (!sample.Mark.NoWayBack && !AndroidBackButton.IsAloneInLobby)
            faults.Add($"The back key does not lead out of {sample.Name}: {Screens.Top?.Name} stays in {StateManager.ScreenState}.");
        game.Play("leave", "wait 3"); // toasts and sparks end
    }

    /// <summary>The pools of effects grow with whatever a fight happens to need.</summary>
    static int Count(Node node) => node.Get<FXManager>() is not null ? 0 : 1 + node.Children.Sum(Count);
}
