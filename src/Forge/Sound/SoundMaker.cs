using Forge.Build;

namespace Forge.Sound;

/// <summary>Every effect and every song is a job of its own; the texts they are played from lie in assets/sound.</summary>
sealed class SoundMaker : IMaker
{
    const string PatchFile = "assets/sound/patches.txt", EffectFile = "assets/sound/effects.txt", SongFolder = "assets/sound/songs";

    static readonly Lazy<List<Patch>> effects = new(() => Patch.Read(Repo.PathOf(EffectFile)));
    static readonly Lazy<Synth> synth = new(() => new Synth([.. Patch.Read(Repo.PathOf(PatchFile)), .. effects.Value]));

    public static IReadOnlyList<Patch> Effects => effects.Value;
    public static IEnumerable<string> SongFiles => Directory.GetFiles(Repo.PathOf(SongFolder), "*.txt").Order(StringComparer.Ordinal);
    public static Synth Synth => synth.Value;

    public IEnumerable<Job> Jobs()
    {
        // Effects are built from each other, so that a change to one may change many.
        foreach (var effect in Effects)
            yield return new Job("effects/" + effect.Name, output => PlayEffect(effect).Save(output.FileFor("sound.wav"))) { Sources = [PatchFile, EffectFile] };
        foreach (var file in SongFiles)
        {
            var name = Path.GetFileNameWithoutExtension(file);
            yield return new Job("songs/" + name, output =>
            {
                var score = new Score(file);
                SongWriter.Write(new Band(Synth, score).Perform(), score.Loops, output.FileFor("sound.song"));
            })
            { Sources = [PatchFile, EffectFile, $"{SongFolder}/{name}.txt", "src/Engine/Sound/SongFormat.cs"] };
        }
    }

    public static Clip PlayEffect(Patch effect)
    {
        var clip = Synth.Play(effect, new Note(440), effect.Name.Sum(c => c));
        Loudness.Finish(clip, effect.Num("loud", -16), c => Loudness.Loudest(c));
        Trim(clip);
        return clip;
    }

    /// <summary>Cuts the inaudible end and fades the last 8 ms.</summary>
    static void Trim(Clip clip)
    {
        int last = clip.Length - 1, fade = Clip.Samples(8);
        while (last > fade && Math.Abs(clip.L[last]) + Math.Abs(clip.R[last]) < .0012f) last--;
        clip.Resize(last + 1);
        foreach (var x in clip.Channels)
            for (var i = 0; i < Math.Min(fade, x.Length); i++) x[^(i + 1)] *= (float)i / fade;
    }
}
