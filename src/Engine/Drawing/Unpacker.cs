using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>Threads that read pictures from the disk and unpack them, the urgent ones first.</summary>
sealed class Unpacker : IDisposable
{
    const int Threads = 3;

    /// <summary>
    /// The buffers stay, because a new one for each picture would be garbage of many megabytes, which is collected late. Most
    /// pictures fit a small one; the large ones are made when they are first needed.
    /// </summary>
    const int SmallBytes = 512 << 10,
        SmallBuffers = 6,
        LargeBytes = 10 << 20,
        LargeBuffers = 2;

    readonly bool blueFirst;
    readonly object gate = new();
    readonly List<Picture> urgent = [],
        prepared = [];
    readonly Queue<(Picture, byte[]?, Exception?)> done = [];
    readonly Stack<byte[]> small = new(Enumerable.Range(0, SmallBuffers).Select(static _ => new byte[SmallBytes])),
        large = new(Enumerable.Repeat(Array.Empty<byte>(), LargeBuffers));
    bool ended;

    /// <param name="blueFirst">The textures want red and blue changed.</param>
    public Unpacker(bool blueFirst)
    {
        this.blueFirst = blueFirst;
        for (var i = 0; i < Threads; i++)
            new Thread(Work) { IsBackground = true, Name = "Pictures" }.Start();
    }

    public void Add(Picture picture, bool urgent)
    {
        lock (gate)
        {
            (urgent ? this.urgent : prepared).Add(picture);
            Monitor.PulseAll(gate);
        }
    }

    /// <summary>A prepared picture is wanted now.</summary>
    public void Hurry(Picture picture)
    {
        lock (gate)
            if (prepared.Remove(picture))
                Add(picture, urgent: true);
    }

    /// <summary>The pixels are to be given back. A picture that could not be read has an error instead.</summary>
    public bool TryTake(TimeSpan wait, [NotNullWhen(true)] out Picture? picture, out byte[]? pixels, out Exception? error)
    {
        lock (gate)
        {
            while (done.Count == 0 && Monitor.Wait(gate, wait)) { }
            var found = done.TryDequeue(out var next);
            (picture, pixels, error) = next;
            return found;
        }
    }

    public void GiveBack(byte[] pixels)
    {
        lock (gate)
        {
            (pixels.Length == SmallBytes ? small : large).Push(pixels);
            Monitor.PulseAll(gate);
        }
    }

    /// <summary>The first picture for which a buffer is free; null when the window has closed.</summary>
    (Picture, byte[])? Next()
    {
        lock (gate)
            for (; !ended; Monitor.Wait(gate))
            {
                var list = urgent.Count > 0 ? urgent : prepared;
                for (var i = 0; i < list.Count && small.Count + large.Count > 0; i++)
                    if (list[i] is var picture && (RoomFor(picture) <= SmallBytes ? small : large).TryPop(out var buffer))
                    {
                        list.RemoveAt(i);
                        return (picture, buffer);
                    }
            }
        return null;
    }

    void Work()
    {
        while (Next() is var (picture, buffer))
        {
            var art = picture.Art;
            if (buffer.Length < RoomFor(picture))
                buffer = GC.AllocateUninitializedArray<byte>(Math.Max(RoomFor(picture), LargeBytes));
            Exception? failure = null;
            try
            {
                var pixels = buffer.AsSpan(0, art.Bytes);
                art.Pixels.Unpack(pixels, buffer.AsSpan(art.Bytes));
                picture.Shape ??= PictureShape.Of(art, pixels);
                if (blueFirst)
                    SwapRedAndBlue(pixels);
            }
            catch (Exception error)
            {
                GiveBack(buffer);
                (buffer, failure) = (null, error);
            }
            lock (gate)
            {
                done.Enqueue((picture, buffer, failure));
                Monitor.PulseAll(gate);
            }
        }
    }

    /// <summary>The bytes for the unpacked picture and, behind it, for the packed data.</summary>
    static int RoomFor(Picture picture) => picture.Art.Bytes + picture.Art.Pixels.Length;

    static void SwapRedAndBlue(Span<byte> pixels)
    {
        var fours = MemoryMarshal.Cast<byte, Vector128<byte>>(pixels);
        foreach (ref var four in fours)
            four = Vector128.Shuffle(four, Vector128.Create((byte)2, 1, 0, 3, 6, 5, 4, 7, 10, 9, 8, 11, 14, 13, 12, 15));
        for (var i = fours.Length * 16; i < pixels.Length; i += 4)
            (pixels[i], pixels[i + 2]) = (pixels[i + 2], pixels[i]);
    }

    public void Dispose()
    {
        lock (gate)
        {
            ended = true;
            Monitor.PulseAll(gate);
        }
    }
}
