using System.Numerics;

namespace Engine.Art;

/// <summary>
/// Says where every picture is. The art build writes one manifest for each of its jobs and one for all of them; this file
/// holds both the writing and the reading, so that they cannot drift apart.
/// </summary>
public sealed class ArtManifest
{
    public const string FileName = "manifest";
    const int Format = 0x31545241; // "ART1": raise the digit when the layout below changes

    readonly Dictionary<string, ArtAtlas> atlases;

    public ArtManifest(IEnumerable<ArtPage> pages, IEnumerable<ArtSprite> sprites)
    {
        Pages = [.. pages];
        atlases = sprites
            .GroupBy(sprite => sprite.Atlas)
            .ToDictionary(group => group.Key, group => new ArtAtlas(group.Key, group), StringComparer.Ordinal);
    }

    public IReadOnlyList<ArtPage> Pages { get; }
    public IReadOnlyCollection<ArtAtlas> Atlases => atlases.Values;

    public ArtAtlas? Atlas(string name) => atlases.GetValueOrDefault(name);

    public ArtSprite? Find(string atlas, string name) => Atlas(atlas)?.Find(name);

    /// <summary>Reads "manifest" in the folder; page files are named from there.</summary>
    public static ArtManifest Load(string folder)
    {
        using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(Path.Combine(folder, FileName))));
        if (reader.ReadInt32() != Format)
            throw new InvalidDataException($"{folder} was made by another version of the art build. Run it again.");

        var names = new string[reader.ReadInt32()];
        for (var i = 0; i < names.Length; i++)
            names[i] = reader.ReadString();
        string Name() => names[reader.Read7BitEncodedInt()];
        Vector2 Pair() => new(reader.ReadSingle(), reader.ReadSingle());

        var pages = new ArtPage[reader.ReadInt32()];
        for (var i = 0; i < pages.Length; i++)
            pages[i] = new ArtPage(Path.Combine(folder, reader.ReadString()), Name(), reader.ReadUInt16(), reader.ReadUInt16());

        var sprites = new ArtSprite[reader.ReadInt32()];
        for (var i = 0; i < sprites.Length; i++)
            sprites[i] = new ArtSprite
            {
                Atlas = Name(),
                Name = reader.ReadString(),
                Page = pages[reader.ReadUInt16()],
                X = reader.ReadUInt16(),
                Y = reader.ReadUInt16(),
                Width = reader.ReadUInt16(),
                Height = reader.ReadUInt16(),
                Size = Pair(),
                Offset = Pair(),
                Density = reader.ReadSingle(),
                Pivot = Pair(),
                Border = reader.ReadBoolean() ? new Vector4(Pair(), reader.ReadSingle(), reader.ReadSingle()) : default,
                Marks = ReadMarks(reader.ReadByte()),
            };
        return new ArtManifest(pages, sprites);

        ArtMark[] ReadMarks(int count)
        {
            if (count == 0)
                return [];
            var marks = new ArtMark[count];
            for (var i = 0; i < count; i++)
                marks[i] = new ArtMark(Name(), Pair());
            return marks;
        }
    }

    /// <summary>Writes the manifest into the folder that holds, or will hold, all the pages.</summary>
    public void Save(string folder)
    {
        var names = new Dictionary<string, int>(StringComparer.Ordinal);
        foreach (var page in Pages)
            names.TryAdd(page.Sheet, names.Count);
        foreach (var atlas in Atlases)
        {
            names.TryAdd(atlas.Name, names.Count);
            foreach (var sprite in atlas.Sprites)
            foreach (var mark in sprite.Marks)
                names.TryAdd(mark.Name, names.Count);
        }
        var pageNumbers = Pages.Select((page, number) => (page, number)).ToDictionary(x => x.page, x => (ushort)x.number);

        var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory);
        void Pair(Vector2 pair)
        {
            writer.Write(pair.X);
            writer.Write(pair.Y);
        }

        writer.Write(Format);
        writer.Write(names.Count);
        foreach (var name in names.Keys)
            writer.Write(name);
        writer.Write(Pages.Count);
        foreach (var page in Pages)
        {
            writer.Write(Path.GetRelativePath(folder, page.File).Replace('\\', '/'));
            writer.Write7BitEncodedInt(names[page.Sheet]);
            writer.Write((ushort)page.Width);
            writer.Write((ushort)page.Height);
        }
        writer.Write(Atlases.Sum(atlas => atlas.Sprites.Length));
        foreach (var atlas in Atlases)
        foreach (var sprite in atlas.Sprites)
        {
            writer.Write7BitEncodedInt(names[sprite.Atlas]);
            writer.Write(sprite.Name);
            writer.Write(pageNumbers[sprite.Page]);
            writer.Write((ushort)sprite.X);
            writer.Write((ushort)sprite.Y);
            writer.Write((ushort)sprite.Width);
            writer.Write((ushort)sprite.Height);
            Pair(sprite.Size);
            Pair(sprite.Offset);
            writer.Write(sprite.Density);
            Pair(sprite.Pivot);
            writer.Write(sprite.Border != default);
            if (sprite.Border != default)
            {
                Pair(new(sprite.Border.X, sprite.Border.Y));
                Pair(new(sprite.Border.Z, sprite.Border.W));
            }
            writer.Write((byte)sprite.Marks.Length);
            foreach (var mark in sprite.Marks)
            {
                writer.Write7BitEncodedInt(names[mark.Name]);
                Pair(mark.At);
            }
        }
        writer.Flush();

        var file = Path.Combine(folder, FileName);
        File.WriteAllBytes(file + ".new", memory.ToArray());
        File.Move(file + ".new", file, overwrite: true);
    }
}
