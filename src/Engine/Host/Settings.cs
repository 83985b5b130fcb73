using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine;

/// <summary>
/// Small values that outlive the program: texts, integers, floats. They reach the file at the end of the frame, in one piece,
/// so that a killed process leaves either the old file or the new one.
/// </summary>
public static class Settings
{
    static JsonObject values = [];
    static string? file;
    static bool changed;

    /// <summary>Milliseconds until a file that could not be written is tried again.</summary>
    const long Patience = 5000;
    static long nextTry;

    /// <summary>Reads the file; from now on changes go there. Null keeps them in memory only.</summary>
    public static void Open(string? path)
    {
        Save();
        (file, values, changed, nextTry) = (path, [], false, 0);
        if (path is null || !File.Exists(path))
            return;
        try
        {
            values =
                JsonNode.Parse(File.ReadAllText(path), documentOptions: new() { AllowDuplicateProperties = false }) as JsonObject ?? [];
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error(error, path);
        } // a damaged file costs the settings, never the start
    }

    public static string GetText(string name, string otherwise = "") => Get<string>(name, out var value) ? value! : otherwise;

    public static int GetInteger(string name, int otherwise = 0) => Get<int>(name, out var value) ? value : otherwise;

    public static float GetFloat(string name, float otherwise = 0) => Get<float>(name, out var value) ? value : otherwise;

    public static void SetText(string name, string value) => Set(name, value, GetText(name) != value);

    public static void SetInteger(string name, int value) => Set(name, value, GetInteger(name) != value);

    public static void SetFloat(string name, float value) => Set(name, value, GetFloat(name) != value);

    public static bool Has(string name) => values.ContainsKey(name);

    public static void Delete(string name) => changed |= values.Remove(name);

    /// <param name="except">Those that stay.</param>
    public static void DeleteAll(Predicate<string>? except = null)
    {
        foreach (var name in values.Select(static value => value.Key).Where(name => except?.Invoke(name) != true).ToArray())
            Delete(name);
    }

    static bool Get<T>(string name, out T? value)
    {
        value = default;
        return values.TryGetPropertyValue(name, out var node) && node is JsonValue found && found.TryGetValue(out value);
    }

    static void Set(string name, JsonNode value, bool differs)
    {
        if (!differs && Has(name))
            return;
        values[name] = value;
        changed = true;
    }

    /// <summary>At the end of the program. Its folder may have been deleted meanwhile.</summary>
    public static void SaveAtEnd()
    {
        changed |= values.Count > 0 && !File.Exists(file);
        Save();
    }

    /// <summary>Writes what changed. Runs at the end of each frame by itself.</summary>
    public static void Save()
    {
        if (!changed || file is null || Environment.TickCount64 < nextTry)
            return;
        try
        {
            if (Path.GetDirectoryName(file) is { Length: > 0 } folder)
                Directory.CreateDirectory(folder);
            File.WriteAllText(file + ".new", values.ToJsonString());
            File.Move(file + ".new", file, overwrite: true);
            changed = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A full disk is no fault of the game: it goes on, and writes as soon as there is room.
            nextTry = Environment.TickCount64 + Patience;
            Log.Write($"The settings could not be saved and will be tried again: {error.Message}");
        }
    }
}
