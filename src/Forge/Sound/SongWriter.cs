/*
 * Encodes a clip as stereo Opus: a head first, then packets, each led by its length in two bytes.
 * Samples are copied one for one, so SongHead.Rate has to match Clip.Rate. One encoder runs
 * through the whole song, because its state carries over from packet to packet.
 */
using Concentus;
using Concentus.Enums;
using Engine.Sound;

namespace Forge.Sound;

/// <summary>Packs a song for the game.</summary>
public static class SongWriter
{
    const int Bitrate = 112_000;

    static SongWriter() => OpusCodecFactory.AttemptToUseNativeLibrary = false;

    public static void Write(Clip song, bool loops, string path)
    {
        var encoder = OpusCodecFactory.CreateEncoder(SongHead.Rate, 2, OpusApplication.OPUS_APPLICATION_AUDIO);
        encoder.Bitrate = Bitrate;
        encoder.UseVBR = true;
        encoder.Complexity = 8;
        encoder.SignalType = OpusSignal.OPUS_SIGNAL_MUSIC;

        // Four frames run ahead so that the codec has settled by the first sample; a loop fills
        // them with its own end, another song with silence.
        const int before = 4 * SongHead.Frame;
        var head = new SongHead(song.Length, before + encoder.Lookahead, loops);
        using var file = new BinaryWriter(new BufferedStream(File.Create(path)));
        head.Write(file);

        var frame = new float[SongHead.Frame * 2];
        var packet = new byte[4000];
        // The decoder answers later by the lookahead, and its last frame needs the next one to be complete.
        for (var at = -before; at < song.Length + encoder.Lookahead + SongHead.Frame; at += SongHead.Frame)
        {
            for (var i = 0; i < SongHead.Frame; i++)
            {
                var from = at + i;
                // The second % lifts negative positions: with Length 1000, -1 becomes 999.
                if (loops) from = (from % song.Length + song.Length) % song.Length;
                var inside = from >= 0 && from < song.Length;
                frame[2 * i] = inside ? song.L[from] : 0;
                frame[2 * i + 1] = inside ? song.R[from] : 0;
            }
            var length = encoder.Encode(frame, SongHead.Frame, packet, packet.Length);
            file.Write((ushort)length);
            file.Write(packet, 0, length);
        }
    }
}
