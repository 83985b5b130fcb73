using System.Buffers.Binary;
using System.Numerics;

namespace Backend.Host;

/// <summary>What a database looked like when the game closed it, page by page. A byte that the disk has changed since then is found even where the value stays valid.</summary>
static class LeftFile
{
    public enum State
    {
        /// <summary>The game was killed.</summary>
        Unknown,
        Replaced,
        Unchanged,
        Damaged,
    }

    const int PageSize = 4096;

    static string SumsOf(string path) => Path.ChangeExtension(path, ".sums");

    public static void Note(string path)
    {
        File.WriteAllBytes(SumsOf(path) + ".new", Sums(path));
        File.Move(SumsOf(path) + ".new", SumsOf(path), overwrite: true);
    }

    /// <summary>The game writes into the file from now on.</summary>
    public static void Forget(string path) => File.Delete(SumsOf(path));

    /// <summary>
    /// One changed page is damage, since every start of the game changes the first page and whoever puts another save in this place
    /// changes many.
    /// </summary>
    public static State Compare(string path)
    {
        if (!File.Exists(SumsOf(path)) || !File.Exists(path))
            return State.Unknown;
        if (File.Exists(path + "-wal"))
            return State.Unknown; // an earlier version was killed
        var (left, now) = (File.ReadAllBytes(SumsOf(path)), Sums(path));
        if (left.Length == 0 || left.Length != now.Length || !left.AsSpan(0, 4).SequenceEqual(now.AsSpan(0, 4)))
            return State.Replaced;
        var changed = 0;
        for (var page = 0; page < now.Length; page += 4)
            if (!left.AsSpan(page, 4).SequenceEqual(now.AsSpan(page, 4)))
                changed++;
        return changed switch
        {
            0 => State.Unchanged,
            1 => State.Damaged,
            _ => State.Replaced,
        };
    }

    static byte[] Sums(string path)
    {
        var file = File.ReadAllBytes(path);
        var sums = new byte[file.Length / PageSize * 4];
        for (var page = 0; page < file.Length / PageSize; page++)
        {
            var sum = 0u;
            for (var at = page * PageSize; at < (page + 1) * PageSize; at += 8)
                sum = BitOperations.Crc32C(sum, BinaryPrimitives.ReadUInt64LittleEndian(file.AsSpan(at)));
            BinaryPrimitives.WriteUInt32LittleEndian(sums.AsSpan(page * 4), sum);
        }
        return sums;
    }
}
