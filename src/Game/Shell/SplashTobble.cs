/*
 * Holds two flags that others may read but only this class can set; both begin as false.
 */
namespace Game;

/// <summary>The full logo.</summary>
public sealed class SplashTobble : Component
{
    public bool IsIntroCompleted { get; private set; }
    public bool IsOutroCompleted { get; private set; }
}
