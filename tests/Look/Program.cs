using Engine;
using Look;

// dotnet run --project tests/Look -- SCRIPT FOLDER   runs the script in the real window and saves a picture for each "shot NAME".
// SCRIPT is a file, or the commands themselves, split by ';':   -- "show UI/MailScreen; wait 1; shot mail" /tmp/pictures
if (args.Length != 2)
{
    Console.Error.WriteLine("dotnet run --project tests/Look -- SCRIPT FOLDER");
    return 2;
}
var lines = File.Exists(args[0]) ? File.ReadAllLines(args[0]) : args[0].Split(';');
Directory.CreateDirectory(args[1]);
Log.Written += Console.WriteLine;
var failures = 0;
Log.Failed += (error, source) => { failures++; Console.Error.WriteLine($"{source}: {error}"); };

using var screen = VirtualScreen.IsNeeded ? VirtualScreen.Start() : null;
DesktopHost host = null!;
host = new DesktopHost("Look", () => Routines.Start(null, new Director(host, args[1]).Play(lines)));
host.Run();
return failures == 0 ? 0 : 1;
