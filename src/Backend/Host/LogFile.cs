using System.Buffers.Binary;

namespace Backend.Host;

/// <summary>
/// SQLite plays any write-ahead log that it finds into the database beside it, even if somebody has copied another save there after the
/// game was killed. So each log names its own: its first page holds the number (application_id) that the database had when the log began.
/// </summary>
static class LogFile
{
    const int PageSize = 4096,
        Header = 32,
        PageHeader = 24,
        PlaceOfPages = 28,
        PlaceOfNumber = 68;

    /// <summary>Also if the database is gone. A log that names none is from an earlier version of the game, and believed.</summary>
    public static bool IsOfAnother(string database)
    {
        if (new FileInfo(database + "-wal") is not { Exists: true, Length: > Header } file)
            return false;
        if (!File.Exists(database))
            return true;
        var log = File.ReadAllBytes(file.FullName).AsSpan();
        var (number, pages) = (NumberOf(database), NumberOf(database, PlaceOfPages));
        var namesAny = false;
        for (var page = log[Header..]; page.Length >= PageHeader + PageSize; page = page[(PageHeader + PageSize)..])
        {
            if (!page[8..16].SequenceEqual(log[16..24]))
                break; // left from an earlier log
            if (BinaryPrimitives.ReadInt32BigEndian(page) != 1)
                continue;
            var named = BinaryPrimitives.ReadInt32BigEndian(page[(PageHeader + PlaceOfNumber)..]);
            var isLonger = BinaryPrimitives.ReadInt32BigEndian(page[(PageHeader + PlaceOfPages)..]) >= pages; // a database never shrinks
            // Earlier versions counted the number up with each start, so two young saves may share it.
            if (isLonger && (named == number || named == unchecked(number + 1)))
                return false;
            namesAny = true;
        }
        return namesAny;
    }

    /// <summary>The log began when its database had no more than empty tables, so no other file has a part of that save.</summary>
    public static bool HoldsAll(string log, string emptyDatabase) =>
        NumberIn(log) is not null && NumberOf(log, Header + PageHeader + PlaceOfPages) <= NumberOf(emptyDatabase, PlaceOfPages);

    /// <summary>Where the last whole transaction ends: one that failed may have left pages behind it.</summary>
    public static long EndOf(string log)
    {
        const int page = PageHeader + PageSize,
            placeOfCommit = 4;
        var end = Header + (new FileInfo(log).Length - Header) / page * page;
        while (end > Header && NumberOf(log, (int)end - page + placeOfCommit) == 0)
            end -= page;
        return end;
    }

    public static bool BeginsWith(string log, string part) =>
        File.Exists(log) && File.ReadAllBytes(log).AsSpan().StartsWith(File.ReadAllBytes(part));

    /// <summary>The number that its database had when it began.</summary>
    public static int? NumberIn(string log) =>
        File.Exists(log) && NumberOf(log, Header) == 1 ? NumberOf(log, Header + PageHeader + PlaceOfNumber) : null;

    /// <summary>As the file has it, whatever its log says. Nothing for a file that is too short.</summary>
    public static int? NumberOf(string database, int place = PlaceOfNumber)
    {
        Span<byte> number = stackalloc byte[4];
        using var file = File.OpenHandle(database, share: FileShare.ReadWrite | FileShare.Delete);
        return RandomAccess.Read(file, number, place) == number.Length ? BinaryPrimitives.ReadInt32BigEndian(number) : null;
    }
}
