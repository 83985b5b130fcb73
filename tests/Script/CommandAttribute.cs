namespace Script;

/// <summary>
/// Adds a command to the script language: a static method that takes the rest of the line, and, when it needs more than one
/// frame, returns its steps. <c>[Command("give WHAT AMOUNT")] static void Give(string rest)</c>
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CommandAttribute(string usage) : Attribute
{
    /// <summary>The name and what follows it, as the list of commands shows them.</summary>
    public string Usage { get; } = usage;
    public string Name => Usage.Split(' ')[0];
}
