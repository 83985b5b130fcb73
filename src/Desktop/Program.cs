using System.ComponentModel;
using System.Diagnostics;
using Engine;
using Game;
using Game.Account;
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
            var folder = new PlayerFolder(Array.IndexOf(args, "--data") is var place and >= 0 ? args.ElementAtOrDefault(place + 1) : null);
            using var backends = new Backends(folder.Path);
            MivvoEnvironment.Backends = backends.Get;
            if (VirtualScreen.IsNeeded)
                Console.WriteLine("There is no display: the game runs inside a virtual one. Ctrl+C ends it.");
            using var screen = VirtualScreen.IsNeeded ? VirtualScreen.Start() : null;
            Settings.Open(folder.Settings);
            Texts.SystemLanguage = SystemLanguages
                .Preferred.Select(LanguageManager.FromLocale)
                .FirstOrDefault(static language => language != LanguageManager.Locations.None);
            MivvoGoogleFormHelper.File = folder.Reports;
            UserProfile.DEV_IDS = Settings
                .GetText(UserProfile.DEV_IDS_SETTING)
                .Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            Game.Notifications.LocalNotifications.Desktop = DesktopNotifications.Show;
            // Reports go to the development log and nowhere else.
            AnalyticsManager.Service = static (name, values) => Core.Log("Analytics: {0} {1}", name, string.Join(' ', values));
            LinksManager.Opener = OpenLink;
            using var host = new DesktopHost(GameStart.Title, () => GameStart.Begin(backends.Get(false), folder.DeviceId))
            {
                Surroundings = Surroundings.Build,
            };
            host.Run();
            return 0;
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"The game cannot go on: {error.Message}");
            return 1;
        }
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
