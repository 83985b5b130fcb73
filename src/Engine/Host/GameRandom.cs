namespace Engine;

/// <summary>The client's only source of random numbers: for looks, sounds and suggestions. Outcomes are the backend's. Not for other threads.</summary>
public static class GameRandom
{
    public static Random Shared { get; private set; } = new();

    /// <summary>From here on, the same input gives the same frames.</summary>
    public static void Seed(int seed) => Shared = new Random(seed);
}
