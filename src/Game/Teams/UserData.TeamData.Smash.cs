/*
 * Builds the club boss team from the player's heroes that the event names, and keeps the stored
 * copy in step. RenewSmashBossTeam drops a team that no longer fits the event and stores a new
 * one, while CheckForSmashBossHeroChanges replaces single heroes before a fight. Both draw on
 * CreateClubSmashBossTeam and share the team under smashBossTeamKey. GetSmashBossBoosts separately
 * works out bonuses from RankScore.
 */
using Game.LiveEvents;

namespace Game;

public static partial class UserData
{
    // The team for the club's boss. The event says who belongs to it; the player cannot change it.
    public static partial class TeamData
    {
        public static readonly string smashBossTeamKey = nameof(BattleMode.ClubSmashBoss);

        /// <summary>What a member brings from this rank on. The amounts stand in the row ClubSmash_BossTeamBoosts, in the same order.</summary>
        static readonly (BattleStatType Stat, int RankScore)[] smashBossBoosts =
        [
            (BattleStatType.Armor, 8),
            (BattleStatType.Hp, 10),
            (BattleStatType.ControlResist, 13),
            (BattleStatType.Attack, 15),
            (BattleStatType.DamageReduce, 17),
            (BattleStatType.CritDamage, 19),
            (BattleStatType.SkillDamage, 21),
        ];

        /// <summary>
        /// Slots count from 0 in the order the inventory returns. With fewer matches than FullTeam
        /// the later slots are absent, not null; with none the team is empty, and
        /// RenewSmashBossTeam won't store it.
        /// </summary>
        public static BattleTeam CreateClubSmashBossTeam() =>
            new(
                Inventory
                    .GetClubSmashHeroes(TitleEventsData.ClubSmashHeroes)
                    .Take(FullTeam)
                    .Select(static (hero, slot) => (hero, slot))
                    .ToDictionary(static place => place.slot, static place => (HeroData?)place.hero)
            )
            {
                TeamKey = smashBossTeamKey,
            };

        /// <summary>Another club smash asks for other fighters.</summary>
        static void RenewSmashBossTeam()
        {
            var wanted = TitleEventsData.ClubSmashHeroes;
            // One null slot is enough to make the team stale, and CheckForSmashBossHeroChanges can
            // leave one.
            var isStale =
                GetTeam(smashBossTeamKey) is { } old
                && (wanted.Count == 0 || old.Team.Values.Any(hero => hero is null || !wanted.Contains(hero.HeroIndex)));
            if (isStale)
            {
                RemoveTeam(smashBossTeamKey);
                Loadouts.Remove(BattleMode.ClubSmashBoss);
            }
            // A stale team is already removed here, so this also replaces it. The save reuses its
            // key, so the delete below is sent only when no new team takes over.
            if (IsClubSmashOn && GetTeam(smashBossTeamKey) is null && CreateClubSmashBossTeam() is { Team.Count: > 0 } team)
            {
                AllTeams[smashBossTeamKey] = team;
                PlayFabManager.SaveTeams(smashBossTeamKey);
            }
            else if (isStale)
                PlayFabManager.DeleteTeams([smashBossTeamKey]);
        }

        /// <summary>Before a fight: whoever was used up since, or surpassed by another of his kind, gives way to the best one.</summary>
        public static void CheckForSmashBossHeroChanges()
        {
            if (GetTeam(smashBossTeamKey) is not { } team)
                return;
            var best = CreateClubSmashBossTeam().Team.Values;
            foreach (var (slot, hero) in team.Team.ToArray())
            {
                if (best.Contains(hero))
                    continue;
                // Matching by HeroIndex keeps the same kind of hero in the slot; without a match
                // the slot becomes null.
                team.Team[slot] = best.FirstOrDefault(other => other?.HeroIndex == hero?.HeroIndex);
                FormationChanged = true;
            }
        }

        /// <summary>
        /// Amounts are read by position before the filter, so boosts that are left out don't shift
        /// the rest. A RankScore of 13 gives Armor, Hp and ControlResist from places 0 to 2; below
        /// 8 the hero is missing from the result. The same hero passed twice makes ToDictionary
        /// throw.
        /// </summary>
        public static Dictionary<HeroData, List<(BattleStatType Stat, int Amount)>> GetSmashBossBoosts(IEnumerable<HeroData> heroes) =>
            heroes
                .Select(static hero =>
                    (
                        hero,
                        boosts: smashBossBoosts
                            .Select(
                                static (boost, place) =>
                                    (
                                        boost.Stat,
                                        boost.RankScore,
                                        Amount: TuningDB.GetValue(TuningStats.ClubSmash_BossTeamBoosts, place, true)
                                    )
                            )
                            .Where(boost => hero.RankScore >= boost.RankScore)
                            .Select(static boost => (boost.Stat, boost.Amount))
                            .ToList()
                    )
                )
                .Where(static member => member.boosts.Count > 0)
                .ToDictionary(static member => member.hero, static member => member.boosts);
    }
}
