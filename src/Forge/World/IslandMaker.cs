using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.World;

/// <summary>The islands of the campaign, of its hard mode and of the sewers, as the map shows them.</summary>
sealed class IslandMaker : IMaker
{
    const float W = 360, H = 330;

    static readonly SKPath coast = Miniature.Coast(40, 190, 70, 140, 60, 110, 150, 84, 240, 88, 312, 112, 304, 152, 332, 186, 290, 232, 214, 246, 160, 262, 96, 244);

    public IEnumerable<Job> Jobs()
    {
        yield return Pictures.Job("world/campaign", () => Enumerable.Range(0, 4).Select(i => Island($"island_{i:00}", m => Stage(m, i, false))));
        yield return Pictures.Job("world/hardmode", () => Enumerable.Range(0, 4).Select(i => Island($"island_hm_{i:00}", m => Stage(m, i, true))));
        yield return Pictures.Job("world/sewers", () => Palette.Factions.Where(f => f.Name != "white").Select(f => (Name: "island_sewer_" + char.ToUpperInvariant(f.Name[0]) + f.Name[1..], f.Ramp))
            .Prepend((Name: "island_sewer", Ramp: Palette.Tone("lime"))).Select(sewer => Island(sewer.Name, m => Sewer(m, sewer.Ramp))));
    }

    static Picture Island(string name, Action<Miniature> draw) =>
        new(name, W, H, g => draw(new Miniature(g, name.Sum(c => c)))) { Margin = new(14, 40, 14, 24) };

    static void Stage(Miniature m, int stage, bool hard)
    {
        Ramp Of(Ramp usual, Ramp dark) => hard ? dark : usual;
        void Land(float cliff, Ramp ground)
        {
            m.Land(coast, cliff, Of(ground, Miniature.Basalt), Of(Miniature.Rock, Miniature.Basalt), true);
            if (hard) m.Volcano(stage % 2 == 0 ? 268 : 98, 128, .62f);
        }
        switch (stage)
        {
            case 0:   // the city: towers with lit windows around the market
                Land(34, Miniature.Paving);
                m.Hut(120, 128, 1.05f, Palette.Steel, 3, true, 0xC8D8F8);
                m.Hut(246, 126, 1, Palette.Steel, 2, true, 0xF0C8D8);
                m.Hut(182, 136, 1.15f, Palette.Teal, 4, true, 0xB8C8F0);
                m.Tree(296, 160, .8f, Of(Miniature.Leaves, Miniature.Dead));
                m.Hut(96, 196, .9f, Palette.Vermilion);
                m.Hut(256, 196, .95f, Palette.Purple);
                m.Lamp(170, 214, .9f);
                m.Tree(214, 228, .75f, Of(Miniature.Blossom, Miniature.Dead));
                break;
            case 1:   // the old country: a pagoda among blossoms
                Land(34, Miniature.Grass);
                m.Tree(116, 118, .9f, Of(Miniature.Blossom, Miniature.Dead));
                m.Tree(268, 122, 1, Of(Miniature.Blossom, Miniature.Dead));
                m.Hut(186, 168, 1.7f, Palette.Vermilion, 3);
                m.Hut(92, 194, .9f, Palette.Teal);
                m.Tree(292, 194, .9f, Of(Miniature.Leaves, Miniature.Dead));
                m.Lamp(140, 230, .9f);
                m.Lamp(232, 224, .9f);
                m.Tree(112, 238, .7f, Of(Miniature.Blossom, Miniature.Dead));
                break;
            case 2:   // the jungle: steps to a temple
                Land(40, Ramp.Of(0x9CE870, 0x3FA850, 0x145C4A));
                m.Tree(96, 124, 1.1f, Of(Miniature.Leaves, Miniature.Dead));
                m.Tree(280, 122, 1.1f, Of(Miniature.Leaves, Miniature.Dead));
                m.Pyramid(184, 152, 1.05f, Of(Ramp.Of(0xD8E0B0, 0x9AA878, 0x4E6458), Miniature.Rock));
                if (hard) m.Stone(86, 196, 1.2f, Miniature.Rock); else m.Palm(86, 200, 1.1f);
                m.Tree(286, 204, 1, Of(Miniature.Leaves, Miniature.Dead));
                m.Hut(232, 222, .7f, Palette.Amber);
                if (!hard) m.Palm(142, 244, .8f);
                break;
            default:  // the desert: pyramids and flat roofs
                Land(30, Miniature.Sand);
                m.Pyramid(134, 146, 1, Of(Palette.Gilt, Miniature.Rock), smooth: true);
                m.Pyramid(256, 150, .66f, Of(Palette.Gilt, Miniature.Rock), smooth: true);
                m.Hut(212, 206, .9f, Miniature.Sand, 1, true);
                m.Hut(104, 212, .8f, Miniature.Sand, 1, true);
                if (hard) m.Stone(292, 200, 1.1f, Miniature.Rock); else m.Palm(292, 204, 1);
                if (!hard) m.Palm(160, 242, .9f);
                break;
        }
        if (hard) m.Stone(180, 252, 1, Miniature.Rock);
    }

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
