namespace Game;

public static partial class UserData
{
    /// <summary>The four boost tiers of each fighter. Read once after the login; from then on only rolls change them.</summary>
    public sealed class HardBoosts : HardBoostRules
    {
        static Dictionary<string, int[]>? upgrades;

        /// <summary>By the fighter's id, in the order of <see cref="HardBoostRules.BoostStats"/>.</summary>
        public static Dictionary<string, int[]> Upgrades => upgrades ?? (IsLoaded ? upgrades = LoadHardBoosts() : []);

        [Reset]
        public static void Clear() => upgrades = null;

        static Dictionary<string, int[]> LoadHardBoosts() =>
            Read(Key).Where(static hero => hero.Value?.Length == BoostStats.Count).ToDictionary();

        public static int[] GetHeroHardBoosts(string? heroId) =>
            heroId is not null && Upgrades.TryGetValue(heroId, out var tiers) ? tiers : new int[BoostStats.Count];

        public static Dictionary<BattleStatType, float> GetHeroStatBoosts(string? heroId, bool includePerk)
        {
            if (heroId is null || !Upgrades.TryGetValue(heroId, out var tiers))
                return [];
            var boosts = GetBoosts(TuningDB.Table, tiers);
            if (includePerk)
                foreach (var skill in HeroSkillDB.GetHardPerkSkills(heroId))
                    if (skill.AffectedStat != BattleStatType.None)
                        boosts[skill.AffectedStat] = boosts.GetValueOrDefault(skill.AffectedStat) + skill.GetStatValue(0) / 100f;
            return boosts;
        }

        public static bool IsMaxedOut(int minTier) => minTier >= (int)HardBoostsTiers.S_plus;

        /// <summary>Takes rolls from the cache and lets each raise a tier if it can. The caller has checked that they are there.</summary>
        public static List<HardBoostRoll> GetRolls(string heroId, int attempts, bool isSuper)
        {
            var tiers = Upgrades[heroId] = GetHeroHardBoosts(heroId);
            return MivvoRolls
                .GetRolls(GetRollType(isSuper), attempts)!
                .ConvertAll(roll =>
                {
                    var weakest = tiers.Min();
                    var (slot, tier) = Land(tiers, roll);
                    return new HardBoostRoll(slot, tier, weakest);
                });
        }
    }
}

/// <param name="Slot">The stat that it has raised, or -1.</param>
/// <param name="Weakest">The fighter's lowest tier before it: a roll above that is a hit.</param>
public readonly record struct HardBoostRoll(int Slot, int Tier, int Weakest);
