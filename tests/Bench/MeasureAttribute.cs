namespace Bench;

/// <summary>A figure that can be measured by its name: <c>[Measure("calls-p99")] static double CallsP99()</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class MeasureAttribute(string name) : Attribute
{
    public string Name { get; } = name;

    /// <summary>Figures that name the same run come from it together, in one process.</summary>
    public string? Run { get; init; }
}
