namespace Game;

/// <summary>A picture, a sound or a text that came with the game cannot be read. The game goes on without it, and the player is told once.</summary>
public static class DamagedFiles
{
    [SurvivesRelaunch("Told once in a run of the program")]
    static bool isTold;

    public static bool AreFound { get; set; }

    public static void Watch()
    {
        Log.Failed -= Notice;
        Log.Failed += Notice;
    }

    public static bool IsDamage(Exception error) =>
        error
            is InvalidDataException
                or EndOfStreamException
                or FileNotFoundException
                or DirectoryNotFoundException
                or TableException
                // a part of the program itself
                or FileLoadException
                or BadImageFormatException
                or DllNotFoundException;

    static void Notice(Exception error, string source) => AreFound |= IsDamage(error);

    [Reset]
    static void Clear() => AreFound = false;

    [LobbyGreeting(-2)]
    static bool Tell()
    {
        if (isTold || !AreFound || !LanguageManager.HasKey(Refusals.FileTrouble))
            return false;
        isTold = true;
        GeneralManager.ShowOopsMessage(LanguageManager.Get(Refusals.FileTrouble), LobbyVisits.Greet);
        return true;
    }
}
