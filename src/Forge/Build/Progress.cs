namespace Forge.Build;

/// <summary>One line that is written over. In a log file it would be noise, so there it stays silent.</summary>
static class Progress
{
    static readonly Lock one = new();

    public static void Show(int done, int all, string job, TimeSpan time)
    {
        if (Console.IsOutputRedirected) return;
        lock (one)
            Console.Write($"\r\e[KArt and sound {done * 100 / all,3} %  {time.TotalSeconds:0} s  {job}");
    }

    public static void Clear()
    {
        if (!Console.IsOutputRedirected) Console.Write("\r\e[K");
    }
}
