/*
 * Offers one picture job for each family of parts, and a last one that makes skins from a text
 * file. Skins looks up finished parts by name for a plain copy, or a drawing method by form for a
 * copy in another colour. Parts leaves out Title and Gate, so a skin cannot copy from those two.
 */
using Forge.Build;
using Forge.Drawing;

namespace Forge.Interface;

/// <summary>The parts of the style kit, always in memory while the game runs.</summary>
sealed class PartMaker : IMaker
{
    const string SkinFile = "assets/art/skins.txt";

    static IEnumerable<Picture> Parts => [.. Controls.All, .. Surfaces.All, .. Frames.All, .. Lights.All, .. Marks.All];

    public IEnumerable<Job> Jobs()
    {
        yield return Pictures.Job("interface/controls", () => Controls.All);
        yield return Pictures.Job("interface/surfaces", () => Surfaces.All);
        yield return Pictures.Job("interface/frames", () => Frames.All);
        yield return Pictures.Job("interface/lights", () => Lights.All);
        yield return Pictures.Job("interface/marks", () => Marks.All);
        yield return Pictures.Job("interface/title", () => Title.All);
        yield return Pictures.Job("interface/gate", () => Gate.All);
        yield return Pictures.Job("interface/skins", Skins) with { Sources = [SkinFile] };
    }

    /// <summary>Screens change the look of their parts by names of their own; each is one of our parts, perhaps in another colour.</summary>
    static IEnumerable<Picture> Skins()
    {
        // ToDictionary throws on a repeated key, while the two assignments below it would replace
        // an entry of the same name.
        var coloured = Controls.Coloured.Concat(Frames.Coloured).ToDictionary();
        coloured["ribbon"] = (name, k) => Surfaces.Ribbon(name, k);
        coloured["card"] = Surfaces.Card;
        var parts = Parts.ToDictionary(part => part.Name);
        foreach (var line in File.ReadLines(Repo.PathOf(SkinFile)))
        {
            var words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            // The sign must stand between blanks to be found as a word. For "x y = card t" it is
            // at 2, so the form is "card", the tone "t", and the pictures are "x" and "y"; without
            // "t" the part "card" itself is copied under both names.
            var equals = Array.IndexOf(words, "=");
            var (form, tone) = (words[equals + 1], words.ElementAtOrDefault(equals + 2));
            foreach (var name in words[..equals])
                yield return tone is null
                    ? (parts.TryGetValue(form, out var part) ? part : throw new FormatException($"{SkinFile}: there is no part '{form}'")) with { Name = name }
                    : (coloured.TryGetValue(form, out var make) ? make : throw new FormatException($"{SkinFile}: '{form}' has no colours"))(name, Palette.Tone(tone));
        }
    }
}
