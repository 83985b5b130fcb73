using Concentus;

namespace Engine.Sound;

/// <summary>Unpacks a song piece by piece while it plays. Needs no sound device; use it from one thread at a time.</summary>
public sealed class SongReader
{
    readonly byte[] file;
    readonly SongHead head;
    readonly int firstPacket;
    readonly IOpusDecoder decoder;
    readonly short[] frame = new short[SongHead.Frame * 2];
    int packet; // offset of the next packet in the file
    int used,
        filled; // samples of the frame, for each ear

    static SongReader() => OpusCodecFactory.AttemptToUseNativeLibrary = false;

    public SongReader(string path)
        : this(File.ReadAllBytes(path)) { }

    public SongReader(byte[] file)
    {
        this.file = file;
        using var reader = new BinaryReader(new MemoryStream(file));
        head = SongHead.Read(reader);
        firstPacket = (int)reader.BaseStream.Position;
        decoder = OpusCodecFactory.CreateDecoder(SongHead.Rate, 2);
        Seek(TimeSpan.Zero);
    }

    /// <summary>Samples played since the start of the song, for each ear.</summary>
    public int Position { get; private set; }

    /// <summary>Goes to a moment, to resume a song where it was left.</summary>
    public void Seek(TimeSpan time)
    {
        var target = (int)(time.TotalSeconds * SongHead.Rate);
        Position = head.Loops && head.Length > 0 ? (target % head.Length + head.Length) % head.Length : Math.Clamp(target, 0, head.Length);

        // Four packets are enough for the decoder to find its way; those before them are only stepped over.
        decoder.ResetState();
        packet = firstPacket;
        var at = head.Lead + Position;
        for (var skip = at / SongHead.Frame - 4; skip > 0; skip--)
        {
            packet += 2 + PacketLength;
            at -= SongHead.Frame;
        }
        used = filled = 0;
        for (; at >= SongHead.Frame; at -= SongHead.Frame)
            Decode();
        Decode();
        used = at;
    }

    /// <summary>Fills the buffer with left and right samples in turn. Returns how many were written: fewer only at the end of a song that does not loop.</summary>
    public int Read(Span<short> buffer)
    {
        var written = 0;
        while (written + 1 < buffer.Length)
        {
            if (Position == head.Length)
            {
                if (!head.Loops || head.Length == 0)
                    break;
                Seek(TimeSpan.Zero);
            }
            if (used == filled)
                Decode();
            var count = Math.Min(Math.Min(filled - used, head.Length - Position), (buffer.Length - written) / 2);
            frame.AsSpan(used * 2, count * 2).CopyTo(buffer[written..]);
            written += count * 2;
            used += count;
            Position += count;
        }
        return written;
    }

    int PacketLength => file[packet] | file[packet + 1] << 8;

    void Decode()
    {
        var length = PacketLength;
        filled = decoder.Decode(file.AsSpan(packet + 2, length), frame.AsSpan(), SongHead.Frame, false);
        packet += 2 + length;
        used = 0;
    }
}
