using System.Numerics;
using Engine.Art;

namespace Engine;

/// <summary>What the atlases hold. Known without a window too, so that layouts are the same everywhere.</summary>
public static class Pictures
{
    static Lazy<ArtManifest> manifest = new(static () =>
        File.Exists(Path.Combine(ArtFolder.Path, ArtManifest.FileName)) ? ArtManifest.Load(ArtFolder.Path) : new ArtManifest([])
    );

    /// <summary>Read when it is first needed; windows ask for it in the background while they open.</summary>
    public static ArtManifest Manifest
    {
        get => manifest.Value;
        set => manifest = new(value);
    }

    public static ArtSprite? Find(string atlas, string name) => name.Length == 0 ? null : Manifest.Find(atlas, name);

    /// <summary>
    /// Brings pictures from the disk before they are shown, such as the figures of the coming battle. A frame waits for pictures
    /// that are not prepared; those that nobody draws any more make room by themselves.
    /// </summary>
    public static void Prepare(ReadOnlySpan<ArtSprite> pictures)
    {
        if (Loader is null)
            return;
        foreach (var picture in pictures)
            Loader(picture);
    }

    /// <summary>What a tree will show first, before it hangs on the stage.</summary>
    public static void Prepare(Node tree)
    {
        if (Loader is not null)
            Prepare([.. tree.FindAll<Sprite>().Select(static sprite => Find(sprite.Atlas, sprite.Name)).OfType<ArtSprite>()]);
    }

    /// <summary>How many pictures were asked for and are not there yet. None without a window.</summary>
    public static int OnTheirWay => Waiting?.Invoke() ?? 0;

    internal static Action<ArtSprite>? Loader { get; set; }
    internal static Func<int>? Waiting { get; set; }

    public static bool Exists(string atlas, string name) => Find(atlas, name) is not null;

    public static Vector2? SizeOf(string atlas, string name) => Find(atlas, name)?.Size;

    /// <summary>All pictures whose names start like this, sorted: the frames of an animation.</summary>
    public static ReadOnlySpan<ArtSprite> StartingWith(string atlas, string prefix) =>
        Manifest.Atlas(atlas) is { } found ? found.StartingWith(prefix) : [];
}

/// <summary>Where the art build's pictures, fonts and sounds lie: beside the program when it was packed, in the repository otherwise.</summary>
public static class ArtFolder
{
    static string? path;

    public static string Path
    {
        get => path ??= Search();
        set => path = value;
    }

    static string Search()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            var packed = System.IO.Path.Combine(folder.FullName, "art");
            if (File.Exists(System.IO.Path.Combine(packed, ArtManifest.FileName)))
                return packed;
            if (File.Exists(System.IO.Path.Combine(folder.FullName, "LanternRow.slnx")))
                return System.IO.Path.Combine(folder.FullName, "artifacts", "forge");
        }
        return System.IO.Path.Combine(AppContext.BaseDirectory, "art");
    }
}
