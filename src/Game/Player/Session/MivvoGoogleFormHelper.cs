namespace Game;

/// <summary>Keeps reports of errors and requests to the makers in a file, which the player can send along. Nothing leaves the machine by itself.</summary>
public static class MivvoGoogleFormHelper
{
    const long LongestFile = 1_000_000;

    static readonly string[] kinds = ["support", "feedback", "bug report"];

    /// <summary>Where the reports go; none are written without it. Set by whoever started the game.</summary>
    [SurvivesRelaunch("Set once by the host program")]
    public static string? File { get; set; }

    /// <param name="isDump">A known connection error.</param>
    public static void PostErrorLog(string errorLog, bool isDump)
    {
        var mail = UserProfile.Email is { } address ? " - " + address : "";
        Write(
            isDump ? "connection" : "error",
            $"{errorLog}\nSent by: {UserProfile.DisplayName} ({UserProfile.PlayFabID}){mail}{Xp} - {MivvoHelper.BuildVersionFormatted}{Purchases}"
        );
    }

    /// <param name="entryIndex">0 support, 1 feedback, 2 bug report.</param>
    /// <returns>Whether it is in the file.</returns>
    public static bool PostSupport(int entryIndex, string msg) => Write(kinds[entryIndex], msg + Purchases + Xp);

    static string Xp => Statistics.XpLevel < 1 ? "" : $" - XP [{Statistics.XpLevel}]";
    static string Purchases => Inventory.GetCurrency(Currency.IAPs) is var spent and >= 1 ? $" - {GetIAPSign(spent)} [{spent}]" : "";

    public static string GetIAPSign(int n) =>
        new(
            '$',
            n <= 10 ? 1
                : n <= 100 ? 2
                : n <= 500 ? 3
                : n <= 1000 ? 4
                : 5
        );

    static bool Write(string kind, string text)
    {
        if (File is null)
            return false;
        if (UserProfile.SessionTicket is { Length: > 0 } ticket)
            text = text.Replace(ticket, "(ticket)");
        try
        {
            // Only the latest reports are kept. An error that repeats for hours must not fill the disk.
            if (System.IO.File.Exists(File) && new FileInfo(File).Length > LongestFile)
                System.IO.File.Move(File, File + ".old", overwrite: true);
            System.IO.File.AppendAllText(File, $"[{kind}] {CloudStats.UtcNow:yyyy-MM-dd HH:mm:ss}\n{text}\n\n");
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Core.LogAlways(LogKind.Error, error.Message);
            return false;
        }
    }
}
