using Game.Progression;
using Game.Stall;

[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)] // there is one stage and one set of tables

namespace Game.Tests;

/// <summary>The game's real tables, loaded as a login loads them.</summary>
static class Tables
{
    static (int Week, Dictionary<string, string> Texts)? loaded;

    /// <summary>They tell of this week's fighters, and tests move the clock.</summary>
    static Dictionary<string, string> Texts
    {
        get
        {
            var week = UserData.CurrentWeekIndex;
            if (loaded?.Week != week)
                loaded = (week, TitleData.FromFiles(Path.Combine(Assets, "tables"), week));
            return loaded.Value.Texts;
        }
    }

    public static string Assets
    {
        get
        {
            for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
                if (Directory.Exists(Path.Combine(folder, "assets", "tables")))
                    return Path.Combine(folder, "assets");
            throw new DirectoryNotFoundException("assets");
        }
    }

    public static string Tuning => Texts["TuningDB"];

    public static void Load()
    {
        TuningDB.Init(Tuning);
        SewerDB.Init(Texts["SewerDB"]);
        LevelDB.Init(Texts["LevelDB"]);
        StallDB.Init(Texts["StallDB"]);
        HeroDB.Init(Texts["HeroDB"]);
        HeroSkillDB.Init(Texts["HeroSkillDB"]);
        ArtifactDB.Init(Texts["ArtifactDB"]);
        HeroData.Clear();
    }
}
