using System.Collections;
using System.Globalization;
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

    /// <summary>"film gate 12 0.05": twelve pictures, gate_00 to gate_11, each this many seconds after the last. Everything stands still while one is taken.</summary>
    [Command("film NAME COUNT SECONDS")]
    internal static IEnumerator Film(string rest)
    {
        var words = rest.Split(' ');
        for (var i = 0; i < int.Parse(words[1]); i++)
        {
            Host.FrameLength = 0;
            yield return Camera.Shoot($"{words[0]}_{i:00}");
            for (var left = double.Parse(words[2], CultureInfo.InvariantCulture); left > 0.001; left -= 1 / 60d)
            {
                Host.FrameLength = 1 / 60f;
                yield return null;
            }
        }
        Host.FrameLength = null;
    }
}
