namespace Engine;

public static class SystemLanguages
{
    /// <summary>
    /// The user's languages as locale names, the favourite first. Windows and macOS answer through SDL. On Linux SDL reads only
    /// LANG and LANGUAGE, so the two variables that override them are read here.
    /// </summary>
    public static IReadOnlyList<string> Preferred =>
        new[] { "LC_ALL", "LC_MESSAGES" }
            .Select(Environment.GetEnvironmentVariable)
            .FirstOrDefault(static name => !string.IsNullOrEmpty(name))
            is { } forced
            ? [forced]
            : Sdl.PreferredLanguages();
}
