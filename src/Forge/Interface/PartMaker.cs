using Forge.Build;
using Forge.Drawing;

namespace Forge.Interface;

/// <summary>The parts of the style kit, always in memory while the game runs.</summary>
sealed class PartMaker : IMaker
{
    public IEnumerable<Job> Jobs()
    {
        yield return Pictures.Job("interface/controls", () => Controls.All);
        yield return Pictures.Job("interface/surfaces", () => Surfaces.All);
        yield return Pictures.Job("interface/frames", () => Frames.All);
        yield return Pictures.Job("interface/lights", () => Lights.All);
        yield return Pictures.Job("interface/marks", () => Marks.All);
    }
}
