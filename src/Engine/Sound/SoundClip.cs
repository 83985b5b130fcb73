using System.Buffers.Binary;
using Engine.Sound;

namespace Engine;

/// <summary>An effect or a song by its name. Known without a sound device too, so that whoever waits for an end waits equally long.</summary>
public sealed class SoundClip
{
    static readonly Dictionary<string, SoundClip?> known = new(StringComparer.Ordinal);

    SoundClip(string name, string file, bool isSong) =>
        (Name, File, IsSong, Length) = (name, file, isSong, isSong ? LengthOfSong(file) : LengthOfEffect(file));

    public string Name { get; }

    /// <summary>Seconds.</summary>
    public float Length { get; }

    /// <summary>Songs are unpacked while they play, effects are kept ready.</summary>
    public bool IsSong { get; }
    internal string File { get; }

    /// <summary>Null, and a line in the log, when the art build makes no sound of this name.</summary>
    public static SoundClip? Effect(string name) => Find(name, "effects", "sound.wav");

    public static SoundClip? Song(string name) => Find(name, "songs", "sound.song");

    static SoundClip? Find(string name, string folder, string file)
    {
        var path = Path.Combine(ArtFolder.Path, folder, name, file);
        if (known.TryGetValue(path, out var clip))
            return clip;
        if (!System.IO.File.Exists(path))
            Log.Write($"There is no sound {name} in {folder}.");
        else
            try
            {
                clip = new SoundClip(name, path, folder == "songs");
            }
            catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
            {
                Log.Error(error, path); // a damaged sound is silent, and its button works
            }
        return known[path] = clip;
    }

    static float LengthOfSong(string file)
    {
        using var reader = new BinaryReader(System.IO.File.OpenRead(file));
        return (float)SongHead.Read(reader).Length / SongHead.Rate;
    }

    /// <summary>Our effects have the plain head: channels at 22, rate at 24, bytes a second at 28, bytes of sound at 40.</summary>
    internal const int HeadBytes = 44;

    static float LengthOfEffect(string file)
    {
        Span<byte> head = stackalloc byte[HeadBytes];
        using var stream = System.IO.File.OpenRead(file);
        stream.ReadExactly(head);
        var bytes = BinaryPrimitives.ReadInt32LittleEndian(head[40..]);
        var length = (float)bytes / BinaryPrimitives.ReadInt32LittleEndian(head[28..]);
        return length is >= 0 and < 600 && stream.Length >= HeadBytes + bytes
            ? length
            : throw new InvalidDataException("This is no effect, or it is damaged.");
    }

    public override string ToString() => Name;
}
