using System.Reflection;
using Engine;
using Look;
using Script;

// dotnet run --project tests/Look -- SCRIPT FOLDER   runs the script in the real window and saves a picture for each "shot NAME".
// SCRIPT is a file, or the commands themselves, split by ';':   -- "new; open Mail; wait 0.5; shot mail" FOLDER
// An unknown command prints the list of all.
if (args.Length != 2)
{
    Console.Error.WriteLine("dotnet run --project tests/Look -- SCRIPT FOLDER");
    return 2;
}
Directory.CreateDirectory(args[1]);
World.InWindow = true;
Log.Written += Console.WriteLine;
var failures = 0;
Log.Failed += (error, source) =>
{
    failures++;
    Console.Error.WriteLine($"{source}: {error.GetBaseException()}");
};
Layouts.Scan(typeof(Camera).Assembly);
Player.Learn(typeof(Camera).Assembly);
Layouts.Scan(Assembly.Load("Game"));

using var screen = VirtualScreen.IsNeeded ? VirtualScreen.Start() : null;
DesktopHost host = null!;
host = new DesktopHost(
    "Look",
    () =>
    {
        WindowCommands.Host = host;
        WindowCommands.Camera = new Camera(host, args[1]);
        var player = new Player(File.Exists(args[0]) ? File.ReadAllLines(args[0]) : args[0].Split(';'))
        {
            Camera = WindowCommands.Camera.Shoot,
        };
        host.BeforeFrame = () =>
        {
            try
            {
                if (player.Step())
                    return;
            }
            catch (ScriptException error)
            {
                failures++;
                Console.Error.WriteLine(error.InnerException is InvalidOperationException ? error.Message : error);
            }
            host.BeforeFrame = null;
            host.Exit();
        };
    }
)
{
    Surroundings = Desktop.Surroundings.Build,
};
host.Run();
World.Current?.Dispose();
return DesktopHost.End(failures == 0 ? 0 : 1);
