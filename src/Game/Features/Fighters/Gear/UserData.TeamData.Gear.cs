using Game.Teams;

namespace Game;

public static partial class UserData
{
    // What a fighter takes into battle with the team whose gear the screens show. Auto-equip shares out the free gear among a whole
    // team, so its picks are known only with that team.
    public static partial class TeamData
    {
        public static CarriedGear GetGearOf(HeroData hero) =>
            new(
                GetWeaponsOnHero(hero),
                [
                    .. hero.GetHerosArtis(UI_TeamPopup.GetCurrentTeamKey()).Select(static dragon => new HeldDragon(dragon)),
                    .. GetMyAutoEquippedArtifacts(hero).Select(static dragon => new HeldDragon(dragon, IsAuto: true)),
                ]
            );

        public static List<HeldWeapon> GetWeaponsOnHero(HeroData hero)
        {
            var team = AutoTeamOf(hero);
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

        static List<ArtifactData> GetMyAutoEquippedArtifacts(HeroData hero)
        {
            if (AutoTeamOf(hero) is not { } team)
                return [];
            var key = UI_TeamPopup.GetCurrentTeamKey();
            return
            [
                .. TeamGear.AutoDragons(team, Artifacts.All, dragon => (dragon.raw, dragon.level, dragon.GetOwner(key)))[hero.AsMember.Id],
            ];
        }

        /// <summary>Nothing unless auto-equip is on and the fighter stands in the team whose gear is shown.</summary>
        static List<TeamMember>? AutoTeamOf(HeroData hero)
        {
            if (!Settings.AdvancedAutoEquip || UI_TeamPopup.ShownTeam?.ToList() is not { } heroes)
                return null;
            return heroes.Contains(hero) ? heroes.ConvertAll(static member => member.AsMember) : null;
        }
    }
}
