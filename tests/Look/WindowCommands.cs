using System.Collections;
using Engine;
using Script;

namespace Look;

/// <summary>What only a real window can do.</summary>
static class WindowCommands
{
    public static DesktopHost Host { get; set; } = null!;
    public static Camera Camera { get; set; } = null!;

    [Command("window WIDTH HEIGHT")]
    static IEnumerator Resize(string size)
    {
        var numbers = size.Split(' ').Select(int.Parse).ToArray();
        Host.SetWindow(numbers[0], numbers[1]);
        yield return Wait.RealSeconds(0.2f);
    }

    [Command("full")]
    static IEnumerator FullScreen(string rest)
    {
        Host.SwitchFullScreen();
        yield return Wait.RealSeconds(0.2f);
    }
}
