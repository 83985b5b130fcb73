namespace Engine;

/// <summary>The frame's time. Everything scaled stops while <see cref="Scale"/> is 0.</summary>
public static class Time
{
    /// <summary>Speed of the game: 1 is normal, 2 double.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Scaled seconds since the last frame, and since the start.</summary>
    public static float Delta { get; private set; }
    public static double Now { get; private set; }

    /// <summary>The same in real seconds.</summary>
    public static float RealDelta { get; private set; }
    public static double RealNow { get; private set; }

    /// <summary>Real seconds since the start, also those by which a frame was longer than it counts for.</summary>
    public static double Passed { get; private set; }
    public static int Frame { get; private set; }

    /// <summary>Milliseconds since the program was started, by the system's clock.</summary>
    public static int SinceStart => (int)(DateTime.Now - System.Diagnostics.Process.GetCurrentProcess().StartTime).TotalMilliseconds;

    internal static void Advance(float seconds)
    {
        Frame++;
        RealDelta = seconds;
        RealNow += seconds;
        Passed += seconds;
        Delta = seconds * Scale;
        Now += Delta;
    }

    /// <summary>A frame was longer than it counts for.</summary>
    internal static void Skip(float seconds) => Passed += seconds;

    internal static void Reset()
    {
        Scale = 1;
        Delta = RealDelta = 0;
        Now = RealNow = Passed = 0;
        Frame = 0;
    }
}
