using Engine;

namespace Script;

/// <summary>
/// Collects what goes wrong without an exception: errors in the logs of client and backend (a missing text or layout, an answer key
/// without a receiver), calls that the backend refuses, and sprites without a picture. Journeys fail on them; a window prints them.
/// </summary>
public sealed class Faults
{
    /// <summary>Walking the tree in every frame would cost more than the frame itself.</summary>
    const int FramesBetweenSpriteChecks = 10;

    readonly List<string> found = [];
    readonly List<string> allowed = [];
    int frames;

    /// <summary>Errors and refusals that contain the text are provoked on purpose.</summary>
    [Command("allow TEXT")]
    static void AllowCommand(string rest) => (World.Current ?? new World()).Faults.Allow(rest);

    public void Allow(string text)
    {
        lock (found)
            allowed.Add(text);
    }

    /// <summary>Also called on the backend's thread.</summary>
    public void Add(string fault)
    {
        lock (found)
        {
            if (found.Contains(fault) || allowed.Exists(fault.Contains))
                return;
            found.Add(fault);
        }
        if (World.InWindow)
            Console.Error.WriteLine("FAULT: " + fault);
    }

    /// <summary>Hands over what was found so far, for a run that goes on after a fault.</summary>
    public List<string> Take()
    {
        lock (found)
        {
            List<string> taken = [.. found];
            found.Clear();
            return taken;
        }
    }

    public void ThrowIfAny()
    {
        lock (found)
            if (found.Count > 0)
                throw new InvalidOperationException(
                    $"The game reported faults (if the test provokes one, call Allow first):\n  {string.Join("\n  ", found)}"
                );
    }

    internal void CheckSprites()
    {
        if (++frames % FramesBetweenSpriteChecks != 0)
            return;
        foreach (var sprite in Stage.Root.FindAll<Sprite>())
            if (sprite.Name.Length > 0 && !Pictures.Exists(sprite.Atlas, sprite.Name) && sprite.Enabled && sprite.EffectiveAlpha > 0)
                Add($"There is no picture {sprite.Atlas}/{sprite.Name} ({sprite.Node}).");
    }
}
