namespace Game;

/// <summary>Where the pictures of fighters lie.</summary>
public static class AtlasManager
{
    /// <summary>All figures at the size of a battle, and the idle ones large, for menus.</summary>
    public const string Battle = "Figures",
        Large = "FiguresLarge";

    /// <summary>
    /// Puts a sprite back on the fighters' atlas before it shows one. Bosses come in the colours of their faction, each with an
    /// atlas of its own, and the battle takes its sprites from one pool.
    /// </summary>
    public static void RefreshHeroAtlas(HeroName hero, Sprite sprite)
    {
        if (hero is HeroName.DroidBoss or HeroName.SmashBoss or HeroName.SmashLuckyBoss or HeroName.BossSolo or HeroName.BossGuild)
            return;
        if (sprite.Atlas is Battle or Large)
            return;
        sprite.Atlas = Battle;
        sprite.UsePictureSize();
    }
}
