/*
 * Holds the table of artifact kinds, which Init replaces as a whole and Clear empties.
 */
namespace Game;

/// <summary>The kinds of artifacts.</summary>
public static class ArtifactDB
{
    static ArtifactTable table = ArtifactTable.Empty;

    public static bool IsLoaded => table.Rows.Count > 0;
    public static IReadOnlyList<ArtifactDataRaw> All => table.Rows;

    /// <summary>
    /// Text that cannot be read leaves the empty table, not the previous one, and IsLoaded is then
    /// false.
    /// </summary>
    [TitleTable("ArtifactDB")]
    public static void Init(string? db) => table = TableLoading.TryRead(ArtifactTable.Parse, db, out var read) ? read : ArtifactTable.Empty;

    [Reset]
    public static void Clear() => table = ArtifactTable.Empty;

    public static ArtifactDataRaw? GetArtiRaw(int index) => table.Find(index);

    extension(ArtifactDataRaw raw)
    {
        // A kind with _name "yamata" is looked up as "dragon_yamata".
        public string LocName => LanguageManager.Get("dragon_" + raw._name);
    }
}
