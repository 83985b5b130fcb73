/*
 * Writes only generated files that are missing or changed, and prints their paths.
 */
using Tables.Generator;

foreach (var (path, text) in Files.All(Files.Assets))
{
    if (File.Exists(path) && File.ReadAllText(path) == text)
        continue;
    File.WriteAllText(path, text);
    Console.WriteLine(Path.GetRelativePath(Files.Assets, path));
}
