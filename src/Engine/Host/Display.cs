using System.Numerics;

namespace Engine;

/// <summary>The logical screen: always 750 wide, between 1334 and 1462 high, whatever the window.</summary>
public static class Display
{
    public const float Width = 750, MinHeight = 1334, MaxHeight = 1462;

    public static float Height { get; private set; } = MinHeight;
    public static Vector2 Size => new(Width, Height);
    /// <summary>Half the longer side is 1 in the world.</summary>
    public static float UnitsPerWorld => Height / 2;

    /// <summary>The height changed: anchored widgets move.</summary>
    public static event Action? Resized;

    public static void SetWindow(float width, float height)
    {
        var wanted = Math.Clamp(width <= 0 ? MinHeight : height * Width / width, MinHeight, MaxHeight);
        if (wanted == Height) return;
        Height = wanted;
        Resized?.Invoke();
    }

    internal static void Reset() { Height = MinHeight; Resized = null; }
}
