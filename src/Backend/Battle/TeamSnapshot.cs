using static Rules.Enums;

namespace Backend.Battle;

/// <summary>Something that acts in the battle itself: an owner of assets/tables/skills.csv at a step, from 0.</summary>
public readonly record struct Perk(string Owner, int Step);

/// <summary>One fighter of a team with all that they bring. <see cref="Outfit.Dress"/> makes it.</summary>
/// <param name="Slot">0 to 5; the first three stand in front.</param>
public sealed record FighterSnapshot(HeroName Hero, HeroStanding Standing, int Slot)
{
    public string? Id { get; init; }
    public int Charm { get; init; }
    public HeroGear Gear { get; init; } = HeroGear.None;
    public IReadOnlyList<Perk> Perks { get; init; } = [];

    /// <summary>With the perks of a mode or an event on top.</summary>
    public FighterSnapshot With(params IEnumerable<Perk> perks) => this with { Perks = [.. Perks, .. perks] };
}

/// <summary>A team that can fight without its owner.</summary>
public sealed record TeamSnapshot(IReadOnlyList<FighterSnapshot> Fighters)
{
    public static TeamSnapshot Of(Player player, string key) => Of(player, SavedTeams.Get(player, key), key);

    /// <summary>Any fighters of the player, by slot, with the weapons and dragons of the team key.</summary>
    public static TeamSnapshot Of(Player player, IReadOnlyList<Hero?> slots, string key)
    {
        var outfits = Outfit.OfTeam(player, [.. slots.OfType<Hero>()], key);
        return new([
            .. from place in slots.Index()
            where place.Item is not null
            let hero = place.Item!
            select outfits[hero.Id].Dress(player.Content, hero.Name, hero.Standing, place.Index) with
            {
                Id = hero.Id,
            },
        ]);
    }
}
