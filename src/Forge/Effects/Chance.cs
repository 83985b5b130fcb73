using Forge.Drawing;

namespace Forge.Effects;

/// <summary>Repeatable chance: the same recipe always gives the same pictures.</summary>
static class Chance
{
    const int Size = 256;
    static readonly float[] tile = Cloud();

    /// <summary>A number from 0 to 1 for element i, property k of a block.</summary>
    public static float Of(int seed, int i, int k)
    {
        uint h = (uint)(seed * 374761393 + i * 668265263 + k * 1274126177);
        h = (h ^ h >> 13) * 1274126177;
        h = (h ^ h >> 16) * 2246822519;
        return (h ^ h >> 15) / (float)uint.MaxValue;
    }

    /// <summary>Soft noise from 0 to 1 that repeats every 256 units in both directions.</summary>
    public static float Noise(float x, float y)
    {
        int ix = (int)MathF.Floor(x), iy = (int)MathF.Floor(y);
        float fx = x - ix, fy = y - iy;
        int a = iy & 255, b = iy + 1 & 255, l = ix & 255, r = ix + 1 & 255;
        float top = tile[a * Size + l] * (1 - fx) + tile[a * Size + r] * fx, low = tile[b * Size + l] * (1 - fx) + tile[b * Size + r] * fx;
        return top * (1 - fy) + low * fy;
    }

    static float[] Cloud()
    {
        var t = new float[Size * Size];
        float min = 9, max = -9;
        for (int i = 0; i < t.Length; i++)
        {
            float sum = 0, weight = 1;
            for (int cells = 8; cells <= 32; cells *= 2, weight *= .5f)
                sum += weight * Value(i % Size * cells / (float)Size, i / Size * cells / (float)Size, cells);
            t[i] = sum;
            (min, max) = (Math.Min(min, sum), Math.Max(max, sum));
        }
        for (int i = 0; i < t.Length; i++) t[i] = (t[i] - min) / (max - min);
        return t;
    }

    static float Value(float x, float y, int cells)
    {
        int ix = (int)x, iy = (int)y;
        float fx = x - ix, fy = y - iy;
        fx = fx * fx * (3 - 2 * fx);
        fy = fy * fy * (3 - 2 * fy);
        float At(int a, int b) => Of(cells, a % cells, b % cells);
        return (At(ix, iy) * (1 - fx) + At(ix + 1, iy) * fx) * (1 - fy) + (At(ix, iy + 1) * (1 - fx) + At(ix + 1, iy + 1) * fx) * fy;
    }
}
