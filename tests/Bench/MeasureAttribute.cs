namespace Bench;

/// <summary>A figure that can be measured by its name: <c>[Measure("calls-p99")] static double CallsP99()</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class MeasureAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
