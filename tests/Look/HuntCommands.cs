using System.Collections;
using Script;

namespace Look;

static class HuntCommands
{
    /// <summary>Follows every badge of the lobby and takes a picture of each window on the way.</summary>
    [Command("hunt NAME")]
    static IEnumerator Hunt(string name)
    {
        var count = 0;
        var hunt = new BadgeHunt(window => WindowCommands.Camera.Shoot($"{name}-{++count:00}-{window}"));
        yield return hunt.Run();
        Console.WriteLine($"In a row: {string.Join(", ", hunt.LongestRow)}. Still lit: {string.Join(", ", WeekCommands.Lit)}.");
        foreach (var badge in hunt.LitInside)
            Console.WriteLine($"Lit inside: {badge}");
    }
}
