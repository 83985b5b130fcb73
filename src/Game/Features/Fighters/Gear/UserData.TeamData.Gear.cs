using Game.Teams;

namespace Game;

public static partial class UserData
{
    // What a fighter takes into battle with the team whose gear the screens show. Auto-equip shares out the free gear among a whole
    // team, so its picks are known only with that team.
    public static partial class TeamData
    {
        public static CarriedGear GetGearOf(HeroData hero, IEnumerable<HeroData>? shownTeam) =>
            new(
                GetWeaponsOnHero(hero, shownTeam),
                [
                    .. hero.GetHerosArtis(UI_TeamPopup.GetCurrentTeamKey()).Select(static dragon => new HeldDragon(dragon)),
                    .. GetMyAutoEquippedArtifacts(hero, shownTeam).Select(static dragon => new HeldDragon(dragon, IsAuto: true)),
                ]
            );

        public static List<HeldWeapon> GetWeaponsOnHero(HeroData hero, IEnumerable<HeroData>? shownTeam)
        {
            var team = AutoTeamOf(hero, shownTeam);
            var held = TeamGear.Weapons(
                TuningDB.Table,
                team ?? [hero.AsMember],
                GetWeapons(),
                UsableWeapons,
                Statistics.Progress.Campaign.ChapterIndex,
                autoEquip: team is not null
            );
            return [.. held[hero.AsMember.Id]];
        }

        static List<ArtifactData> GetMyAutoEquippedArtifacts(HeroData hero, IEnumerable<HeroData>? shownTeam)
        {
            if (AutoTeamOf(hero, shownTeam) is not { } team)
                return [];
            var key = UI_TeamPopup.GetCurrentTeamKey();
            return
            [
                .. TeamGear.AutoDragons(team, Artifacts.All, dragon => (dragon.raw, dragon.level, dragon.GetOwner(key)))[hero.AsMember.Id],
            ];
        }

        /// <summary>Nothing unless auto-equip is on and the fighter stands in the team whose gear is shown.</summary>
        static List<TeamMember>? AutoTeamOf(HeroData hero, IEnumerable<HeroData>? shownTeam)
        {
            if (!Settings.AdvancedAutoEquip || shownTeam?.ToList() is not { } heroes)
                return null;
            return heroes.Contains(hero) ? heroes.ConvertAll(static member => member.AsMember) : null;
        }
    }
}
