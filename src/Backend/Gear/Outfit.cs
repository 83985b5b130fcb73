using Backend.Battle;
using static Rules.Enums;

namespace Backend;

/// <summary>
/// All that a fighter has beside level and rank. <see cref="Dress"/> is the one place that turns it into stats and perks, for
/// every mode and both sides, for accounts (<see cref="OfTeam"/>) and for generated players. See docs/battle.md.
/// </summary>
public sealed record Outfit
{
    public IEnumerable<HeldWeapon> Weapons { get; init; } = [];
    public IEnumerable<(ArtifactDataRaw Kind, int Level)> Dragons { get; init; } = [];
    public int Charm { get; init; }

    /// <summary>The level of a class perk, by its key.</summary>
    public Func<int, int> ClassPerk { get; init; } = static _ => 0;

    /// <summary>The level of a mastery track.</summary>
    public Func<Enum, int> Mastery { get; init; } = static _ => 0;

    public IReadOnlyList<int> HardTiers { get; init; } = [];
    public IReadOnlyList<int> HardChoices { get; init; } = [];

    /// <summary>The ascensions of the fighter's faction, which the temple counts. Its perks are for ascended fighters.</summary>
    public int Ascensions { get; init; }

    /// <summary>The outfits of a player's team, by the fighter's id. Weapons and dragons belong to the team, the rest to the player.</summary>
    public static Dictionary<string, Outfit> OfTeam(Player player, IReadOnlyList<Hero> heroes, string teamKey)
    {
        var content = player.Content;
        List<TeamMember> team =
        [
            .. from hero in heroes.Distinct()
            let raw = content.Hero(hero.Name)
            select new TeamMember(hero.Id, raw, hero.Standing, content.Muster.Power(raw, hero.Standing)),
        ];
        var autoEquip = IsAutoEquipOn(player);
        var weapons = WeaponFormations.HeldBy(player, team, teamKey, autoEquip);
        var dragons = ArtifactFunctions.InTeam(player, teamKey).ToList();
        var lent = TeamGear.AutoDragons(team, autoEquip ? dragons : [], static dragon => dragon);
        var ascended = player
            .Heroes.Where(hero => hero.Ascension > 0)
            .Select(hero => (content.Hero(hero.Name)._type, hero.Ascension))
            .ToList();
        return heroes
            .Distinct()
            .ToDictionary(
                hero => hero.Id,
                hero => new Outfit
                {
                    Weapons = weapons[hero.Id],
                    Dragons = dragons
                        .Where(dragon => dragon.Holder == hero.Id)
                        .Concat(lent[hero.Id])
                        .DistinctBy(dragon => dragon.Kind) // the holders are stored as the client sent them
                        .Take(TeamGear.DragonSlots(hero.Standing))
                        .Select(dragon => (dragon.Kind, dragon.Level)),
                    Charm = Charms.LevelOf(player, hero.Name),
                    ClassPerk = key => player.Records.Get(CharmsRecord.Levels).GetValueOrDefault(CharmRules.CLASS_PERK_KEY + key),
                    Mastery = track => TechTree.LevelOf(player, track),
                    HardTiers = HardBoostFunctions.Tiers(player, hero.Id),
                    HardChoices = SavedTeams.HardPerkChoices(player, hero),
                    Ascensions = TempleRules.GetPerkUnlocks(content.Hero(hero.Name)._type, ascended),
                }
            );
    }

    static bool IsAutoEquipOn(Player player) =>
        player.XpLevel >= player.Content.Constant("AutoEquipXpLock")
        && player.Records.Get(SettingsRecord.Key).Switch(SettingsRecord.AdvancedAutoEquip) == true;

    public FighterSnapshot Dress(Content content, HeroName name, HeroStanding standing, int slot)
    {
        var (tables, hero) = (content.Tables, content.Hero(name));
        return new(name, standing, slot)
        {
            Charm = Charm,
            Gear = new()
            {
                Boosts =
                [
                    TechTreeRules.GetHeroBoosts(tables.Tuning, tables.Skills, hero, Mastery),
                    HardBoosts(tables),
                    CharmRules.GetBoosts(tables.Tuning, Charm),
                ],
                Artifacts =
                [
                    .. Dragons.SelectMany(dragon =>
                        dragon.Kind.GetStats(ArtifactRules.GetStars(dragon.Level), ArtifactRules.GetMerges(dragon.Level))
                    ),
                ],
            },
            Perks = [.. Perks(content, hero, standing).Where(static perk => perk.Step >= 0)],
        };
    }

    Dictionary<BattleStatType, float> HardBoosts(GameTables tables)
    {
        var boosts = HardBoostRules.GetBoosts(tables.Tuning, HardTiers);
        foreach (var perk in tables.Skills.GetHardPerkSkills(HardTiers, slot => HardChoices.ElementAtOrDefault(slot)))
            if (perk.AffectedStat != BattleStatType.None)
                boosts[perk.AffectedStat] = boosts.GetValueOrDefault(perk.AffectedStat) + perk.GetStatValue(0) / 100f;
        return boosts;
    }

    /// <summary>What acts in the battle itself. A perk at level 0 has the step -1.</summary>
    IEnumerable<Perk> Perks(Content content, HeroDataRaw hero, HeroStanding standing)
    {
        var (tuning, book) = (content.Tables.Tuning, content.Battles.Skills);
        foreach (var held in Weapons)
            yield return new($"{held.Weapon}", held.Stars - 1);

        var charm = CharmRules.GetCharmTiers(tuning, Charm);
        for (var tier = 0; tier < 3; tier++)
            yield return new($"HeroCharm_{hero._class}{tier + 1}", charm[tier] - 1);
        yield return new(book.HasOwnCharm(hero._name) ? $"{hero._name}" : nameof(CharmRules.HeroCharmPerk.HeroCharm_Custom4), charm[3] - 1);

        for (var tier = 0; tier < CharmRules.TierLeng; tier++)
            yield return new(
                $"CCP_{(tier < 2 ? "Generic" : hero._class)}{tier + 1}",
                ClassPerk((int)hero._class * CharmRules.TierLeng + tier) - 1
            );

        for (var index = 0; index < 3 && standing.Ascension > 0; index++)
            yield return new(
                $"{HardBoostRules.AscensionPerk.AscensionPerk1 + index}",
                TempleRules.GetPerkLevel(index, Ascensions, hero.IsWhiteOrPurple) - 1
            );

        // The plain stats among these two kinds are on the fighter's page already, and must not count twice.
        var hardSlots = HeroLevels.CountReached(HardBoostRules.PerkUnlocks, HardTiers.DefaultIfEmpty().Min());
        var owners = Enumerable
            .Range(0, hardSlots)
            .Select(slot => $"{HardBoostRules.GetPerk(slot, HardChoices.ElementAtOrDefault(slot))}")
            .Concat(TechTreeRules.GetTechPerks(tuning, hero, Mastery).Select(static perk => $"{perk}"));
        foreach (var owner in owners)
            if (!book.OfPerk(owner, 0)[Trigger.PreBattle].Any(static line => line.IsInShownStats))
                yield return new(owner, 0);
    }
}
