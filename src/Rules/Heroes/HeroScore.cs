using static Rules.Enums;

namespace Rules;

/// <summary>A fighter's level and name in one number, by which the board of the highest fighters is sorted.</summary>
public static class HeroScore
{
    const int PerLevel = 1000;

    public static int Of(HeroName hero, int level) => level * PerLevel + (int)hero;

    public static (int Level, HeroName Name) Read(int score) => (score / PerLevel, (HeroName)(score % PerLevel));
}
