using System.Numerics;

namespace Engine;

/// <summary>The logical screen: always 750 wide, between 1334 and 1462 high, whatever the window.</summary>
public static class ScreenX
{
    public const float Width = 750,
        MinHeight = 1334,
        MaxHeight = 1462;

    public static float Height { get; private set; } = MinHeight;
    public static Vector2 Size => new(Width, Height);

    /// <summary>Half the longer side is 1 in the world.</summary>
    public static float UnitsPerWorld => Height / 2;

    /// <summary>The height changed: anchored widgets move.</summary>
    public static event Action? Resized;

    public static void SetWindow(float width, float height)
    {
        var wanted = Math.Clamp(width <= 0 ? MinHeight : height * Width / width, MinHeight, MaxHeight);
        if (wanted == Height)
            return;
        Height = wanted;
        Resized?.Invoke();
    }

    // ---------- for the settings ----------

    /// <summary>The setting that the next start reads: 1 is on.</summary>
    public const string FullScreenSetting = "FullScreen";

    /// <summary>The window covers the whole desktop.</summary>
    public static bool IsFullScreen { get; internal set; }

    /// <summary>Pictures a second that the monitor can show.</summary>
    public static int MostPictures { get; internal set; } = 60;

    /// <summary>How many of them the game shows; the window takes the nearest that divides evenly.</summary>
    public static int Pictures
    {
        get;
        set
        {
            field = value;
            PicturesChanged?.Invoke();
        }
    } = 60;

    internal static Action? FullScreenAsked,
        PicturesChanged;

    public static void SwitchFullScreen() => FullScreenAsked?.Invoke();

    internal static void Reset()
    {
        Height = MinHeight;
        Resized = null;
    }
}
