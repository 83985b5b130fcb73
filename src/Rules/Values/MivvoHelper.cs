namespace Rules;

/// <summary>Helpers that client and backend share. The client adds waits, flags and rewards as extensions.</summary>
public static partial class MivvoHelper
{
    /// <summary>Adds one half and cuts, in double precision: a half goes up, and a negative value moves towards zero.</summary>
    public static int RoundToInt(float value) => (int)(value + 0.5);
}
