using System.Collections;
using Engine;

namespace Look;

/// <summary>Saves what the window shows.</summary>
sealed class Camera(DesktopHost host, string folder)
{
    public string FileOf(string name) => Path.Combine(folder, name + ".png");

    public IEnumerator Shoot(string name)
    {
        yield return null; // what was asked for in this frame
        yield return Wait.Until(() => Pictures.OnTheirWay == 0);
        yield return null; // letters sharpen when they rest
        yield return null;
        var file = FileOf(name);
        var saved = false;
        host.Shoot(file, () => saved = true);
        yield return Wait.Until(() => saved);
        Console.WriteLine(file);
    }
}
