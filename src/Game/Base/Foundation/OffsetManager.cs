namespace Game;

/// <summary>
/// A fighter's size in battle, measured from its sprites. All poses of a figure are drawn around one point, so none
/// needs a correction of its place.
/// </summary>
public static class OffsetManager
{
    /// <summary>The figure for which the distances of battle are made, in units of the battle.</summary>
    const float UsualHalfWidth = 22,
        UsualReach = 40;

    /// <summary>How much further away attackers stop in front of a wide target.</summary>
    public static int GetHeroExtraWidth(HeroName name) =>
        Find(name, "_idle") is { } idle ? Math.Max((int)(idle.Size.X / 2 - UsualHalfWidth), 0) : 0;

    /// <summary>How much closer than others this attacker must step; negative for long arms and weapons.</summary>
    public static int GetHeroAttackingDistance(HeroName name, bool isSkill) =>
        Find(name, isSkill ? "_skill" : "_attack", withContact: true) is { } blow
            ? (int)(UsualReach - (blow.Mark("hit")!.Value.At.X - blow.Size.X / 2))
            : 0;

    static Engine.Art.ArtSprite? Find(HeroName name, string move, bool withContact = false)
    {
        if (HeroDB.GetRawData(name) is not { } hero)
            return null;
        foreach (var frame in Pictures.StartingWith(AtlasManager.Battle, hero._prefix + move))
            if (!withContact || frame.Mark("hit") is not null)
                return frame;
        return null;
    }
}
