using System.ComponentModel;
using System.Diagnostics;
using Backend;
using Engine;
using Game;
using Game.Account;
using Microsoft.Xna.Framework.Graphics;
using Rules;

namespace Desktop;

static class Program
{
    /// <param name="args">"--data FOLDER" plays with another player's folder, "--dev" writes the development log.</param>
    static int Main(string[] args)
    {
        Log.Written += Console.WriteLine;
        Log.Failed += static (error, source) => Console.Error.WriteLine($"{source}: {error}");
        Core.IsDevelopment = args.Contains("--dev");
        Core.LogSink = static (kind, text) => (kind == LogKind.Error ? Console.Error : Console.Out).WriteLine(text);
        try
        {
            Texts.SystemLanguage = SystemLanguages
                .Preferred.Select(LanguageManager.FromLocale)
                .FirstOrDefault(static language => language != LanguageManager.Locations.None);
            var folder = new PlayerFolder(Array.IndexOf(args, "--data") is var place and >= 0 ? args.ElementAtOrDefault(place + 1) : null);
            using var backends = new Backends(folder.Path);
            var backend = backends.Get(false); // first: it holds the player's folder, and opens the save while the window is on its way
            MivvoEnvironment.Backends = backends.Get;
            if (VirtualScreen.IsNeeded)
                Console.WriteLine("There is no display: the game runs inside a virtual one. Ctrl+C ends it.");
            using var screen = VirtualScreen.IsNeeded ? VirtualScreen.Start() : null;
            Settings.Open(folder.Settings);
            MivvoGoogleFormHelper.File = folder.Reports;
            UserProfile.DEV_IDS = Settings
                .GetText(UserProfile.DEV_IDS_SETTING)
                .Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            Game.Notifications.LocalNotifications.Desktop = DesktopNotifications.Show;
            // Reports go to the development log and nowhere else.
            AnalyticsManager.Service = static (name, values) => Core.Log("Analytics: {0} {1}", name, string.Join(' ', values));
            LinksManager.Opener = OpenLink;
            using var host = new DesktopHost(
                GameStart.Title,
                () =>
                {
                    if (Pictures.Manifest.Atlases.Count == 0)
                        throw new InvalidDataException("The game's pictures are missing.");
                    GameStart.Begin(backend, () => Task.Run(() => folder.ReadDeviceId(backend.FindDevice)));
                }
            )
            {
                Icon = ("Interface", "lantern"),
                Surroundings = Surroundings.Build,
            };
            host.Run();
            backends.Dispose();
            return DesktopHost.End(0);
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"The game cannot go on: {error.Message}");
            if (!Core.IsDevelopment)
                Tell(error);
            return DesktopHost.End(1);
        }
    }

    /// <summary>Who has started the game with a click does not see the console.</summary>
    static void Tell(Exception error)
    {
        string text;
        try
        {
            if (Texts.Folder.Length == 0 || OperatingSystem.IsLinux())
            {
                Texts.Folder = Path.Combine(ContentFolder.Find(), "texts");
                // On Linux the box ends at the first letter with an accent.
                var isEnglish = OperatingSystem.IsLinux() || !Texts.Exists(Texts.SystemLanguage);
                Texts.Use(isEnglish ? LanguageManager.Locations.English : Texts.SystemLanguage);
            }
            text = error switch
            {
                DatabaseInUseException => LanguageManager.Get("start_running"),
                NoSuitableGraphicsDeviceException => LanguageManager.Get("start_graphics"),
                _ when DamagedFiles.IsDamage(error) => LanguageManager.Get(Refusals.FileTrouble),
                IOException or UnauthorizedAccessException => LanguageManager.Get("start_folder"),
                _ => LanguageManager.Get("start_failed", error.Message),
            };
        }
        catch (Exception broken) when (broken is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            // The texts are missing too, as when the program is started inside the zip file or was moved out of its folder.
            text = "Some of the game's files are missing.\nUnpack the whole folder, then start the game from there.";
        }
        if (!DesktopHost.ShowError(GameStart.Title, text))
            DesktopNotifications.Show(GameStart.Title, text).Wait();
    }

    static bool OpenLink(string link)
    {
        try
        {
            Process.Start(new ProcessStartInfo(link) { UseShellExecute = true })?.Dispose();
            return true;
        }
        catch (Win32Exception)
        {
            return false; // no browser or mail program is installed
        }
    }
}
