namespace Backend.Host;

/// <summary>
/// Held as long as the process lives, and released by the system when it is killed.
/// A file of its own, because a damaged database must be locked too while it is moved aside.
/// </summary>
sealed class DatabaseLock : IDisposable
{
    readonly FileStream file;

    public DatabaseLock(string path)
    {
        try
        {
            file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(path))
        {
            throw new DatabaseInUseException();
        }
    }

    public void Dispose() => file.Dispose();
}
