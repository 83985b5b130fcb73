using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.World;

/// <summary>The islands of the sewers.</summary>
sealed class IslandMaker : IMaker
{
    const float W = 360, H = 330;

    static readonly SKPath coast = Miniature.Coast(40, 190, 70, 140, 60, 110, 150, 84, 240, 88, 312, 112, 304, 152, 332, 186, 290, 232, 214, 246, 160, 262, 96, 244);

    public IEnumerable<Job> Jobs()
    {
        yield return Pictures.Job("world/sewers", () => Palette.Factions.Where(f => f.Name != "white").Select(f => (Name: "island_sewer_" + char.ToUpperInvariant(f.Name[0]) + f.Name[1..], f.Ramp))
            .Prepend((Name: "island_sewer", Ramp: Palette.Tone("lime"))).Select(sewer => Island(sewer.Name, m => Sewer(m, sewer.Ramp))));
    }

    static Picture Island(string name, Action<Miniature> draw) =>
        new(name, W, H, g => draw(new Miniature(g, name.Sum(c => c)))) { Margin = new(14, 40, 14, 24) };

    static void Sewer(Miniature m, Ramp slime)
    {
        m.Land(coast, 44, Ramp.Of(0x9A8AB8, 0x5E4E80, 0x30204E), Miniature.Rock, true);
        m.Stone(104, 126, 1.6f);
        m.Stone(276, 128, 1.5f);
        m.Stone(228, 118, 1.1f);
        m.Pipe(196, 158, 1.25f, slime);
        m.Stone(92, 206, 1.2f);
        m.Stone(290, 206, 1.3f);
        m.Lamp(262, 226, 1);
        m.Lamp(126, 240, 1);
    }
}
