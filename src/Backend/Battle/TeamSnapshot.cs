using static Rules.Enums;

namespace Backend.Battle;

/// <summary>One fighter of a team with all that makes their stats.</summary>
/// <param name="Slot">0 to 5; the first three stand in front.</param>
public sealed record FighterSnapshot(HeroName Hero, HeroStanding Standing, int Slot)
{
    public string? Id { get; init; }
    public int Charm { get; init; }
    public HeroGear Gear { get; init; } = HeroGear.None;
}

/// <summary>A team that can fight without its owner.</summary>
public sealed record TeamSnapshot(IReadOnlyList<FighterSnapshot> Fighters)
{
    public static TeamSnapshot Of(Player player, string key) =>
        new([
            .. from place in SavedTeams.Get(player, key).Index()
            where place.Item is not null
            let hero = place.Item!
            select new FighterSnapshot(hero.Name, hero.Standing, place.Index)
            {
                Id = hero.Id,
                Charm = Charms.LevelOf(player, hero.Name),
                Gear = WornGear.Of(player, hero, key),
            },
        ]);
}
