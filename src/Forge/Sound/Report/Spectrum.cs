
/*
 * Turns a stretch of a clip into band energies: Power windows the mixed channels and runs them
 * through Transform, Bands gathers the bins, and Decibels puts a power on a log scale. The window
 * size must be a power of two, as Transform works by halves. Bands takes that size to be twice the
 * length of its power array.
 */
namespace Forge.Sound;

/// <summary>Energy of a sound by time and frequency.</summary>
public static class Spectrum
{
    /// <summary>Power of each frequency in a window around a moment; bin k is k * Rate / size Hz.</summary>
    public static double[] Power(Clip clip, int centre, int size)
    {
        var re = new double[size];
        var im = new double[size];
        for (int i = 0; i < size; i++)
        {
            int at = centre - size / 2 + i;
            if (at >= 0 && at < clip.Length) re[i] = .5 * (clip.L[at] + clip.R[at]) * (.5 - .5 * Math.Cos(Math.Tau * i / size));
        }
        Transform(re, im);
        var power = new double[size / 2];
        // A sine of amplitude A on a bin leaves the Hann window as A * size / 4, so this factor
        // turns its square into A * A.
        for (int k = 0; k < power.Length; k++) power[k] = (re[k] * re[k] + im[k] * im[k]) * 16.0 / size / size;
        return power;
    }

    static void Transform(double[] re, double[] im)
    {
        int n = re.Length;
        // Sorts into bit-reversed order: for n = 8, j runs 0, 4, 2, 6, 1, 5, 3, 7, and i < j swaps
        // each pair once.
        for (int i = 1, j = 0; i < n; i++)
        {
            int bit = n >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i < j) (re[i], re[j], im[i], im[j]) = (re[j], re[i], im[j], im[i]);
        }
        for (int half = 1; half < n; half *= 2)
        {
            double stepRe = Math.Cos(Math.PI / half), stepIm = -Math.Sin(Math.PI / half);
            for (int start = 0; start < n; start += 2 * half)
            {
                double wr = 1, wi = 0;
                for (int a = start, b = start + half; a < start + half; a++, b++)
                {
                    double r = re[b] * wr - im[b] * wi, i = re[b] * wi + im[b] * wr;
                    (re[b], im[b]) = (re[a] - r, im[a] - i);
                    re[a] += r;
                    im[a] += i;
                    (wr, wi) = (wr * stepRe - wi * stepIm, wr * stepIm + wi * stepRe);
                }
            }
        }
    }

    /// <summary>Power per band; bands are evenly spaced to the ear between two frequencies.</summary>
    public static double[] Bands(double[] power, int count, double from = 50, double to = 16000)
    {
        double Edge(int band) => from * Math.Pow(to / from, (double)band / count) * 2 * power.Length / Clip.Rate;
        var bands = new double[count];
        for (int b = 0; b < count; b++)
        {
            double low = Edge(b), high = Edge(b + 1);
            // Low bands can be narrower than a bin, so they read between two neighbours; k + 1
            // must still lie inside power.
            if (high - low < 1) { int k = (int)low; bands[b] = double.Lerp(power[k], power[k + 1], low - k); continue; }
            for (int k = (int)low; k < high && k < power.Length; k++) bands[b] += power[k];
        }
        return bands;
    }

    /// <summary>
    /// The small addend makes silence -120 dB instead of minus infinity.
    /// </summary>
    public static double Decibels(double power) => 10 * Math.Log10(power + 1e-12);
}
