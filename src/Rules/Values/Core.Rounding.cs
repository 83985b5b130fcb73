namespace Rules;

// Two roundings live side by side, because stored values and the backend's numbers depend on both: RoundToInt sends a half
// up, BuffMe to the even neighbour. Do not merge them.
public static partial class Core
{
    /// <summary>Rounds a reward down to a tidy figure; with highSpread to a coarser one.</summary>
    public static int MivvoRoundDown(float input, bool highSpread = false)
    {
        var value = MivvoHelper.RoundToInt(input);
        var step = value switch
        {
            <= 50 => highSpread ? 5 : 1,
            <= 100 => highSpread ? 10 : 5,
            <= 1_000 => highSpread ? 100 : 10,
            <= 10_000 => highSpread ? 1_000 : 100,
            <= 100_000 => 500,
            _ => 1_000,
        };
        return value - value % step;
    }

    /// <summary>Keeps only the first digits of a large figure: 123,456 with two digits gives 120,000.</summary>
    public static int MivvoRoundDownBigTime(float input, int digits)
    {
        if (input < 10_000)
            return MivvoRoundDown(input, true);
        var count = (int)Math.Floor(Math.Log10(input)) + 1;
        var step = PowInt(10, count - digits);
        var value = MivvoHelper.RoundToInt(input);
        return step > 1 ? value - value % step : value;
    }

    /// <summary>The nearest multiple; a half goes up.</summary>
    public static int RoundToNearestDivisible(int number, int divisibleBy)
    {
        var rest = number % divisibleBy;
        return rest < divisibleBy / 2 ? number - rest : number - rest + divisibleBy;
    }

    public static int RoundToNearestDivisibleAuto(int number) =>
        RoundToNearestDivisible(
            number,
            number switch
            {
                <= 1_000 => 10,
                <= 10_000 => 100,
                _ => 1_000,
            }
        );

    public static int RoundToNearestDivisibleAuto(float number) => RoundToNearestDivisibleAuto(MivvoHelper.RoundToInt(number));

    /// <summary>The next multiple at or above the value.</summary>
    public static int RoundUpBy(int value, int by) => value % by == 0 ? value : value + by - value % by;

    /// <summary>An integer power. Throws when it leaves the 32-bit range.</summary>
    public static int PowInt(int baseNum, int exponent)
    {
        if (exponent < 0)
            return 0;
        var result = 1;
        for (var i = 0; i < exponent; i++)
        {
            if (baseNum > 0 && result > int.MaxValue / baseNum)
                throw new OverflowException("PowInt: Overflow");
            result *= baseNum;
        }
        return result;
    }

    /// <summary>The value times a factor, rounded; a half goes to the even neighbour.</summary>
    public static int BuffMe(int baseValue, float buff) => (int)MathF.Round(baseValue * buff, MidpointRounding.ToEven);

    /// <summary>A percentage of the value, rounded the same way.</summary>
    public static int BuffMe(int baseValue, int buff) => (int)MathF.Round(buff / 100f * baseValue, MidpointRounding.ToEven);
}
