namespace Game;

/// <summary>The names of the fighters' atlases.</summary>
public static class AtlasManager
{
    /// <summary>All figures at the size of a battle, and the idle ones large, for menus.</summary>
    public const string Battle = "Figures",
        Large = "FiguresLarge";
}
