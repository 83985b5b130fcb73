using System.Diagnostics;
using Forge.Build;

/// <summary>The art build as a program of its own.</summary>
public sealed class BuildTests
{
    /// <summary>On Windows every path is written in two ways, with slashes and backslashes. A doubled slash does the same here.</summary>
    [Fact]
    public void What_was_made_stays_however_its_folder_is_written()
    {
        var folder = Directory.CreateTempSubdirectory("market-art-").FullName;
        try
        {
            var start = new ProcessStartInfo("dotnet", [typeof(Builder).Assembly.Location, "make", "fonts"])
            {
                Environment = { ["MARKET_ART"] = Path.GetDirectoryName(folder) + "//" + Path.GetFileName(folder) },
            };
            using var build = Process.Start(start)!;
            build.WaitForExit();
            Assert.Equal(0, build.ExitCode);
            Assert.True(File.Exists(Path.Combine(folder, "fonts", "Text.ttf")));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
