using Forge.Drawing;

namespace Forge.Effects;

/// <summary>The animated building blocks a recipe can name.</summary>
static class Verbs
{
    public static readonly IReadOnlyDictionary<string, Action<Moment>> All = new Dictionary<string, Action<Moment>>
    {
        ["puffs"] = Masses.Puffs, ["jets"] = Masses.Jets, ["flame"] = Masses.Flame,
        ["glow"] = Lights.Glow, ["star"] = Lights.Star, ["rays"] = Lights.Rays, ["arc"] = Lights.Arc, ["cut"] = Lights.Cut, ["ring"] = Lights.Ring,
        ["swirl"] = Lights.Swirl, ["helix"] = Lights.Helix, ["bolt"] = Lights.Bolt, ["beam"] = Lights.Beam, ["trail"] = Lights.Trail,
        ["bits"] = Solids.Bits, ["sign"] = Solids.Sign, ["dome"] = Domes.Dome, ["spikes"] = Solids.Spikes, ["jaws"] = Solids.Jaws, ["orbit"] = Solids.Orbit,
    };
}
