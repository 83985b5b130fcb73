using System.Numerics;

namespace Engine.Art;

/// <summary>
/// Says where every picture is. The art build writes one manifest for each of its jobs and one for all of them; this file
/// holds both the writing and the reading, so that they cannot drift apart.
/// </summary>
public sealed class ArtManifest
{
    public const string FileName = "manifest";
    const int Format = 0x32545241; // "ART2": raise the digit when the layout below changes

    readonly Dictionary<string, ArtAtlas> atlases;

    public ArtManifest(IEnumerable<ArtSprite> sprites)
    {
        atlases = sprites
            .GroupBy(sprite => sprite.Atlas)
            .ToDictionary(group => group.Key, group => new ArtAtlas(group.Key, group), StringComparer.Ordinal);
    }

    public IReadOnlyCollection<ArtAtlas> Atlases => atlases.Values;

    public ArtAtlas? Atlas(string name) => atlases.GetValueOrDefault(name);

    public ArtSprite? Find(string atlas, string name) => Atlas(atlas)?.Find(name);

    /// <summary>Reads "manifest" in the folder; the files of pixels are named from there.</summary>
    /// <exception cref="InvalidDataException">It is damaged, or of another version.</exception>
    public static ArtManifest Load(string folder)
    {
        try
        {
            return Read(folder);
        }
        catch (Exception error)
            when (error is EndOfStreamException or FormatException or ArgumentException or IndexOutOfRangeException or OverflowException)
        {
            throw new InvalidDataException("The list of the game's pictures is damaged.", error);
        }
    }

    static ArtManifest Read(string folder)
    {
        using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(Path.Combine(folder, FileName))));
        if (reader.ReadInt32() != Format)
            throw new InvalidDataException($"{folder} was made by another version of the art build. Run it again.");

        var names = new string[reader.ReadInt32()];
        for (var i = 0; i < names.Length; i++)
            names[i] = reader.ReadString();
        string Name() => names[reader.Read7BitEncodedInt()];
        Vector2 Pair() => new(reader.ReadSingle(), reader.ReadSingle());

        var files = new string[reader.ReadInt32()];
        for (var i = 0; i < files.Length; i++)
            files[i] = Path.Combine(folder, reader.ReadString());

        var sprites = new ArtSprite[reader.ReadInt32()];
        for (var i = 0; i < sprites.Length; i++)
            sprites[i] = new ArtSprite
            {
                Atlas = Name(),
                Name = reader.ReadString(),
                Pixels = new ArtPixels(files[reader.ReadUInt16()], reader.ReadInt32(), reader.ReadInt32()),
                Width = reader.ReadUInt16(),
                Height = reader.ReadUInt16(),
                Size = Pair(),
                Offset = Pair(),
                Density = reader.ReadSingle(),
                Pivot = Pair(),
                Border = reader.ReadBoolean() ? new Vector4(Pair(), reader.ReadSingle(), reader.ReadSingle()) : default,
                Marks = ReadMarks(reader.ReadByte()),
            };
        return new ArtManifest(sprites);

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

    /// <summary>Writes the manifest into the folder that holds, or will hold, all the pixels.</summary>
    public void Save(string folder)
    {
        var names = new Dictionary<string, int>(StringComparer.Ordinal);
        var files = new Dictionary<string, int>(StringComparer.Ordinal);
        foreach (var atlas in Atlases)
        {
            names.TryAdd(atlas.Name, names.Count);
            foreach (var sprite in atlas.Sprites)
            {
                files.TryAdd(sprite.Pixels.File, files.Count);
                foreach (var mark in sprite.Marks)
                    names.TryAdd(mark.Name, names.Count);
            }
        }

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
        writer.Write(files.Count);
        foreach (var pixels in files.Keys)
            writer.Write(Path.GetRelativePath(folder, pixels).Replace('\\', '/'));
        writer.Write(Atlases.Sum(atlas => atlas.Sprites.Length));
        foreach (var atlas in Atlases)
        foreach (var sprite in atlas.Sprites)
        {
            writer.Write7BitEncodedInt(names[sprite.Atlas]);
            writer.Write(sprite.Name);
            writer.Write((ushort)files[sprite.Pixels.File]);
            writer.Write(sprite.Pixels.Start);
            writer.Write(sprite.Pixels.Length);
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
