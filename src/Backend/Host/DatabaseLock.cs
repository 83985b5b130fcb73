namespace Backend.Host;

/// <summary>
/// Held as long as the process lives, and released by the system when it is killed.
/// A file of its own, because a damaged database must be locked too while it is moved aside.
/// </summary>
sealed class DatabaseLock : IDisposable
{
    /// <summary>What Linux, macOS and Windows say when another process holds the file. A read-only disk says something else.</summary>
    static readonly int[] inUse = [11, 35, unchecked((int)0x80070020)];

    public static bool IsHeld(Exception error) => error is IOException && inUse.Contains(error.HResult);

    readonly FileStream file;

    public DatabaseLock(string path)
    {
        try
        {
            file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error) when (IsHeld(error))
        {
            throw new DatabaseInUseException();
        }
    }

    public void Dispose() => file.Dispose();
}
