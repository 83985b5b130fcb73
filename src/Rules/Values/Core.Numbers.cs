using System.Globalization;
using System.Text;

namespace Rules;

/// <summary>Whole numbers with separators, as players read them.</summary>
public static class IntX
{
    public static string GuccifyMe(int number) => number.ToString("#,##0", Core.Numerals);

    public static string GuccifyMe(long number) => number.ToString("#,##0", Core.Numerals);
}

// Numbers as the screens show them.
public static partial class Core
{
    /// <summary>The digit grouping and decimal separator of the player's language.</summary>
    public static NumberFormatInfo Numerals { get; set; } = NumberFormatInfo.InvariantInfo;

    const long Thousand = 1_000,
        Million = 1_000_000,
        Billion = 1_000_000_000;

    /// <summary>From here on a number rounds to the next unit: 999,950 is 1.0M, not 1000.0K.</summary>
    const long AlmostMillion = 999_950,
        AlmostBillion = 999_950_000;

    public static string ConvertIntToAbbreviatedString(int number) => ConvertIntToAbbreviatedString((long)number);

    /// <summary>12,345 gives 12.3K, 20,050 gives 20K; below 10,000 the number stands in full.</summary>
    public static string ConvertIntToAbbreviatedString(long number, string? format = null)
    {
        if (number < 10_000)
            return IntX.GuccifyMe(number);
        var (unit, suffix) = number switch
        {
            < AlmostMillion => (Thousand, "K"),
            < AlmostBillion => (Million, "M"),
            _ => (Billion, "B"),
        };
        return TenthsDigit(number, unit) == 0
            ? (number / unit).ToString(Numerals) + suffix
            : ((float)number / unit).ToString(format ?? "F1", Numerals) + suffix;
    }

    public static string AbbreviateDamage(int number) => AbbreviateDamage((long)number);

    /// <summary>1,260 gives 1.3K. There is no B: damage counts in millions.</summary>
    public static string AbbreviateDamage(long number)
    {
        if (number < Thousand)
            return number.ToString("N0", Numerals);
        var (unit, suffix) = number < AlmostMillion ? (Thousand, "K") : (Million, "M");
        var format = TenthsDigit(number, unit) == 0 ? "N0" : "F1";
        return ((float)number / unit).ToString(format, Numerals) + suffix;
    }

    /// <summary>A fraction as a percentage without useless zeros: 0.125 with two decimals gives 12.5%.</summary>
    public static string ShowPercentage(float value, int decimals = 0) =>
        (value * 100).ToString("0." + new string('#', decimals), Numerals) + "%";

    /// <summary>A fraction in whole percent; whatever is above nothing shows at least 1%.</summary>
    public static string ShowPercentageRoundedUp(float f) => ShowPercentage(f <= 0 ? 0 : Math.Max(f, 0.01f));

    public static string ToRoman(int number)
    {
        ReadOnlySpan<(int Value, string Digit)> digits =
        [
            (1000, "M"),
            (900, "CM"),
            (500, "D"),
            (400, "CD"),
            (100, "C"),
            (90, "XC"),
            (50, "L"),
            (40, "XL"),
            (10, "X"),
            (9, "IX"),
            (5, "V"),
            (4, "IV"),
            (1, "I"),
        ];
        var text = new StringBuilder();
        foreach (var (value, digit) in digits)
            for (; number >= value; number -= value)
                text.Append(digit);
        return text.ToString();
    }

    /// <summary>Letters as for the columns of a table: 1 A, 26 Z, 27 AA.</summary>
    public static string ToAlphabet(int number)
    {
        var text = "";
        for (; number > 0; number = (number - 1) / 26)
            text = (char)('A' + (number - 1) % 26) + text;
        return text;
    }

    static int TenthsDigit(long number, long unit) => (int)((float)number / (unit / 10) % 10);
}
