using System.Text.Json;

namespace Game;

/// <summary>The client's build, and which game tables it reads.</summary>
public static class BuildVersion
{
    public const int MIVVO_BUILD_VERSION = TitleData.Build;

    /// <summary>The same as one text: every call carries it.</summary>
    public static string GetDBsVersions() => versions;

    static readonly string[] keys = Array.ConvertAll(
        ["ArtifactDB", "LevelDB", "HeroDB", "HeroSkillDB", "SewerDB", "StallDB", "TuningDB"],
        TitleData.Key
    );
    static readonly string versions = JsonSerializer.Serialize(keys);
}
