namespace Game;

/// <summary>On a method that says whether a mode is open in which every hero fights at the player's common level.</summary>
public sealed class LiftsHeroesAttribute : AnnouncementAttribute;

/// <summary>
/// Some modes lift all heroes to one level, so that a team can be changed freely. For screens that lie over such a mode's own:
/// heroes are told their level.
/// </summary>
public static class HeroLift
{
    static readonly Lazy<Func<bool>[]> modes = new(() =>
        [.. Announced.Find<LiftsHeroesAttribute, Func<bool>>().Select(found => found.Call)]
    );

    public static bool IsOn => Array.Exists(modes.Value, mode => mode());

    /// <summary>The common level; nothing where heroes fight as they are.</summary>
    public static int? Level => IsOn ? Inventory.HeroAutoLevelUp : null;
}
