namespace Forge.Build;

/// <summary>
/// Makes one kind of thing: fighters, icons, songs. The build finds every maker by itself, and makes its jobs again when the code that
/// it reaches has changed.
/// </summary>
public interface IMaker
{
    IEnumerable<Job> Jobs();
}

/// <summary>The smallest piece that is made on its own, on one core: one fighter, one family of icons, one song.</summary>
/// <param name="Name">Such as "figures/Joe": the folder of the results under artifacts/forge.</param>
/// <param name="Make">Draws or plays everything and hands it to the output.</param>
public sealed record Job(string Name, Action<Output> Make)
{
    /// <summary>Files and folders, from the repository's root, whose content decides the result.</summary>
    public IReadOnlyList<string> Sources { get; init; } = [];

    /// <summary>The job's own part of a file that many jobs share, such as one row of a table; leave that file out of the sources.</summary>
    public string Recipe { get; init; } = "";
}
