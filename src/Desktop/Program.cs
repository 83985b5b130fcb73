using Engine;
using Rules;

namespace Desktop;

static class Program
{
    const string Title = "Night Market";

    static int Main()
    {
        Log.Written += Console.WriteLine;
        Log.Failed += static (error, source) => Console.Error.WriteLine($"{source}: {error}");
        try
        {
            if (VirtualScreen.IsNeeded) Console.WriteLine("There is no display: the game runs inside a virtual one. Ctrl+C ends it.");
            using var screen = VirtualScreen.IsNeeded ? VirtualScreen.Start() : null;
            using var host = new DesktopHost(Title, Begin) { Surroundings = Surroundings.Build() };
            host.Run();
            return 0;
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"The game cannot go on: {error.Message}");
            return 1;
        }
    }

    /// <summary>The first scene, once the window is there.</summary>
    [StandIn("shell")]
    static void Begin()
    {
        Layouts.Scan(System.Reflection.Assembly.Load("Game"));
        Stage.Root.Add(new Node("name").With(new Label(Title, 56) { Heavy = true, Overflow = Overflow.Grow }));
    }
}
