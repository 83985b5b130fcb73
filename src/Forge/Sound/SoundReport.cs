/*
 * Renders the chosen effects and songs afresh, measures them, has the sheets draw them into one
 * folder and prints a line per song. It plays effects through the same SoundMaker method as the
 * build, so the figures describe the sound the game gets. File names do not depend on the words,
 * so a run for a few names writes to the same paths as a full one.
 */
using Forge.Build;

namespace Forge.Sound;

/// <summary>Measures effects and songs and draws them, for everybody who changes their texts.</summary>
static class SoundReport
{
    public static void Write(IReadOnlyList<string> words)
    {
        var folder = Repo.PathOf("artifacts/sheets/sound");
        Directory.CreateDirectory(folder);
        bool Wanted(string name) => words.Count == 0 || words.Any(word => name.Contains(word, StringComparison.OrdinalIgnoreCase));

        // AsOrdered keeps the order of the text file although effects are rendered in parallel.
        var effects = SoundMaker.Effects.Where(effect => Wanted(effect.Name)).AsParallel().AsOrdered()
            .Select(effect => new EffectFacts(effect.Name, SoundMaker.PlayEffect(effect))).ToList();
        if (effects.Count > 0)
        {
            EffectSheet.Draw(effects, Path.Combine(folder, "effects.png"));
            EffectSheet.Table(effects, Path.Combine(folder, "effects.md"));
            EffectSheet.Matrix(effects, Path.Combine(folder, "alike.png"));
        }

        // Songs are rendered at the same time with one shared Synth, so playing must not change
        // it; Score and Band belong to one song.
        var songs = SoundMaker.SongFiles.Where(file => Wanted(Path.GetFileNameWithoutExtension(file))).AsParallel().AsOrdered().Select(file =>
        {
            var score = new Score(file);
            var band = new Band(SoundMaker.Synth, score);
            return new SongFacts(score, band, band.Perform());
        }).ToList();
        foreach (var kind in songs.GroupBy(song => song.Score.Kind))
            SongSheet.Draw($"{kind.Key} songs", [.. kind], Path.Combine(folder, $"songs-{kind.Key}.png"));
        foreach (var song in songs)
            Console.WriteLine($"{song.Score.Name,-22} {song.Clip.Seconds,4:0} s {song.Loud,6:0.0} LUFS peak {song.Peak:0.0} key {song.InKey:0}% clashes {song.Clashes:0}% varied {song.Varied:0}% breath {song.Breath:0.0} " +
                              $"tilt {song.Tilt[0]:0}/{song.Tilt[1]:0}/{song.Tilt[2]:0} seam {song.Seam:0.0}" + (words.Count > 0 ? "\n   " + string.Join(", ", song.Rubs) : ""));
        Console.WriteLine($"{effects.Count} effects and {songs.Count} songs: pages in {folder}");
    }
}
