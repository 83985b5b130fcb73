/*
 * Plays a badge hunt to its end within the frames of this command, undrawn and hurried except
 * while a window is photographed, and then prints what it found.
 */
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
        var host = WindowCommands.Host;
        var hunt = new BadgeHunt(Look);
        host.SkipsDrawing = true;
        // The hunt has a player of its own, so that HurryOn can set the length of the frame
        // between two steps.
        for (var player = new Player(hunt.Run()); player.Step(); )
        {
            SampleCommands.HurryOn();
            yield return null;
        }
        (host.SkipsDrawing, host.FrameLength) = (false, null);
        Console.WriteLine($"In a row: {string.Join(", ", hunt.LongestRow)}. Still lit: {string.Join(", ", WeekCommands.Lit)}.");
        foreach (var badge in hunt.LitInside)
            Console.WriteLine($"Lit inside: {badge}");

        IEnumerator Look(string window)
        {
            // The picture needs a drawn frame, so drawing is on just for the shot.
            host.SkipsDrawing = false;
            yield return WindowCommands.Camera.Shoot($"{name}-{++count:00}-{window}");
            host.SkipsDrawing = true;
        }
    }
}
