[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]   // there is one stage and one set of tables

namespace Game.Tests;

/// <summary>The game's real tables, loaded as a login loads them.</summary>
static class Tables
{
    static readonly Lazy<Dictionary<string, string>> Texts = new(() => TitleData.FromFiles(Path.Combine(Assets, "tables"), UserData.CurrentWeekIndex));

    public static string Assets
    {
        get
        {
            for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
                if (Directory.Exists(Path.Combine(folder, "assets", "tables"))) return Path.Combine(folder, "assets");
            throw new DirectoryNotFoundException("assets");
        }
    }

    public static string Tuning => Texts.Value["TuningDB"];

    public static void Load()
    {
        TuningDB.Init(Tuning);
        SewerDB.Init(Texts.Value["SewerDB"]);
        LevelDB.Init(Texts.Value["LevelDB"]);
        StallDB.Init(Texts.Value["StallDB"]);
        HeroDB.Init(Texts.Value["HeroDB"]);
        HeroSkillDB.Init(Texts.Value["HeroSkillDB"]);
        ArtifactDB.Init(Texts.Value["ArtifactDB"]);
        HeroData.Clear();
    }
}
