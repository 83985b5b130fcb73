namespace Rules;

/// <summary>Marks a member in its final place and under its final name whose feature is not built yet. It gives a neutral answer.</summary>
[AttributeUsage(AttributeTargets.All, AllowMultiple = true)]
public sealed class StandInAttribute(string feature) : Attribute
{
    /// <summary>The feature that will replace it.</summary>
    public string Feature { get; } = feature;
}
