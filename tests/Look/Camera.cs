using System.Collections;
using Engine;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Look;

/// <summary>Saves what the window shows.</summary>
sealed class Camera(DesktopHost host, string folder)
{
    public string FileOf(string name) => Path.Combine(folder, name + ".png");

    public IEnumerator Shoot(string name)
    {
        yield return null;   // what was asked for in this frame
        yield return Wait.Until(() => host.PicturesWaiting == 0);
        yield return null;   // letters sharpen when they rest
        yield return null;
        var file = FileOf(name);
        var saved = false;
        host.Shoot(file, () => saved = true);
        yield return Wait.Until(() => saved);
        Console.WriteLine(file);
    }

    /// <summary>Puts what lies between two heights of each picture side by side, so many in a row, and deletes the pictures.</summary>
    public void Join(IReadOnlyList<string> names, int across, float from, float to, string name)
    {
        Color[]? sheet = null;
        var (wide, high, down) = (0, 0, (names.Count + across - 1) / across);
        for (var i = 0; i < names.Count; i++)
        {
            using (var picture = Texture2D.FromFile(host.GraphicsDevice, FileOf(names[i])))
            {
                (wide, high) = (picture.Width, (int)(picture.Height * (to - from)));
                sheet ??= new Color[wide * across * high * down];
                var pixels = new Color[wide * high];
                picture.GetData(0, new Rectangle(0, (int)(picture.Height * from), wide, high), pixels, 0, pixels.Length);
                for (var y = 0; y < high; y++) Array.Copy(pixels, y * wide, sheet, ((i / across * high + y) * across + i % across) * wide, wide);
            }
            File.Delete(FileOf(names[i]));
        }
        using var joined = new Texture2D(host.GraphicsDevice, wide * across, high * down);
        joined.SetData(sheet);
        using (var stream = File.Create(FileOf(name))) joined.SaveAsPng(stream, joined.Width, joined.Height);
        host.GraphicsDevice.Textures[0] = null;
        Console.WriteLine(FileOf(name));
    }
}
