using Game.LiveEvents;

namespace Game;

public static partial class UserData
{
    // The team for the club's boss. The event says who belongs to it; the player cannot change it.
    public static partial class TeamData
    {
        public static readonly string smashBossTeamKey = nameof(BattleMode.ClubSmashBoss);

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
            var isStale =
                GetTeam(smashBossTeamKey) is { } old
                && (wanted.Count == 0 || old.Team.Values.Any(hero => hero is null || !wanted.Contains(hero.HeroIndex)));
            if (isStale)
            {
                RemoveTeam(smashBossTeamKey);
                Loadouts.Remove(BattleMode.ClubSmashBoss);
            }
            if (IsClubSmashOn && GetTeam(smashBossTeamKey) is null && CreateClubSmashBossTeam() is { Team.Count: > 0 } team)
            {
                AllTeams[smashBossTeamKey] = team;
                PlayFabManager.SaveTeams(smashBossTeamKey);
            }
            else if (isStale)
                PlayFabManager.DeleteTeams([smashBossTeamKey]);
        }

        /// <summary>Before a fight: the best copy of every wanted fighter that the player has by now.</summary>
        public static void CheckForSmashBossHeroChanges()
        {
            var best = CreateClubSmashBossTeam();
            if (best.Team.Count > 0 && GetTeam(smashBossTeamKey)?.Team.Values.ToHashSet().SetEquals(best.Team.Values) != true)
                SaveTeam(best, smashBossTeamKey, autosave: true);
        }
    }
}
