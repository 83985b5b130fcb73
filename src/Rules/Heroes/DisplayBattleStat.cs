using static Rules.Enums;

namespace Rules;

/// <summary>One bonus to a stat.</summary>
/// <param name="IsAddon">A flat amount; else a percentage.</param>
public sealed record DisplayBattleStat(BattleStatType Type, float Value, bool IsAddon)
{
    public string ValueFormatted => IsAddon ? IntX.GuccifyMe((int)Value) : Value.ToString(Core.Numerals) + "%";
}
