using SkiaSharp;

namespace Forge.Figures;

/// <summary>Somebody on whom parts can be hung: a fighter on two legs or an animal on four.</summary>
interface IBody
{
    Fighter Who { get; }
    Pose Pose { get; }
    Ink Ink { get; }
    float Size { get; }
    SKPoint NearHand { get; }
}
