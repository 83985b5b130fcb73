using Microsoft.Testing.Platform.Builder;

namespace Fixtures;

/// <summary>Runs the tests of a project that has an entry point of its own.</summary>
static class TestProgram
{
    /// <summary>Under "dotnet test" or an IDE the test platform runs them; started directly, the program takes xunit's own flags.</summary>
    public static Task<int> Run(string[] args, Action<ITestApplicationBuilder, string[]> extensions) =>
        args.Contains("--server") || args.Contains("--internal-msbuild-node")
            ? Xunit.MicrosoftTestingPlatform.TestPlatformTestFramework.RunAsync(args, extensions)
            : Xunit.Runner.InProc.SystemConsole.ConsoleRunner.Run(args);
}
