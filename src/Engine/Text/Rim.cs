namespace Engine;

/// <summary>
/// Grows a shape by a number of pixels with a smooth, round edge: the ink rim of outlined text. Exact distances by lower
/// envelopes of parabolas, first down the columns, then along the rows.
/// </summary>
static class Rim
{
    const float Far = 1e7f;
    static float[] distances = [],
        line = [],
        result = [],
        edges = [];
    static int[] places = [];

    public static void Grow(byte[] coverage, int width, int height, float rim)
    {
        var longest = Math.Max(width, height);
        if (distances.Length < coverage.Length)
            distances = new float[coverage.Length];
        if (line.Length < longest + 1)
            (line, result, edges, places) = (new float[longest + 1], new float[longest + 1], new float[longest + 2], new int[longest + 1]);

        // A half covered pixel has the edge in its middle.
        for (var i = 0; i < coverage.Length; i++)
            distances[i] = coverage[i] switch
            {
                0 => Far,
                >= 128 => 0,
                var part => (0.5f - part / 255f) * (0.5f - part / 255f),
            };
        for (var x = 0; x < width; x++)
            Spread(x, width, height);
        for (var y = 0; y < height; y++)
            Spread(y * width, 1, width);
        for (var i = 0; i < coverage.Length; i++)
            coverage[i] = (byte)(Math.Clamp(rim + 0.5f - MathF.Sqrt(distances[i]), 0, 1) * 255 + 0.5f);
    }

    static void Spread(int first, int step, int count)
    {
        for (var i = 0; i < count; i++)
            line[i] = distances[first + i * step];
        var last = 0;
        places[0] = 0;
        (edges[0], edges[1]) = (float.NegativeInfinity, float.PositiveInfinity);
        for (var i = 1; i < count; i++)
        {
            float meet;
            while ((meet = (line[i] + i * i - line[places[last]] - places[last] * places[last]) / (2 * (i - places[last]))) <= edges[last])
                last--;
            places[++last] = i;
            (edges[last], edges[last + 1]) = (meet, float.PositiveInfinity);
        }
        for (int i = 0, at = 0; i < count; i++)
        {
            while (edges[at + 1] < i)
                at++;
            result[i] = (i - places[at]) * (i - places[at]) + line[places[at]];
        }
        for (var i = 0; i < count; i++)
            distances[first + i * step] = result[i];
    }
}
