using System.Diagnostics.CodeAnalysis;
using static Rules.Enums;

namespace Rules;

public static class StringX
{
    /// <summary>Neither null, empty nor white space.</summary>
    public static bool WeGucci([NotNullWhen(true)] string? s) => !string.IsNullOrWhiteSpace(s);

    public static bool IsPurpleOrWhite(ColorType c) => c is ColorType.Purple or ColorType.White;

    /// <summary>The faction under which a fighter counts: Purple for White.</summary>
    public static ColorType WhiteAsPurple(ColorType faction) => faction == ColorType.White ? ColorType.Purple : faction;

    /// <summary>Compares factions: Purple and White are one.</summary>
    public static bool IsOfFactionType(ColorType c, ColorType faction) => c == faction || IsPurpleOrWhite(c) && IsPurpleOrWhite(faction);
}
