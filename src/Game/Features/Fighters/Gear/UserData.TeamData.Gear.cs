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
            return [.. WeaponsOf(team ?? [hero.AsMember], UI_TeamPopup.GetCurrentTeamKey(), autoEquip: team is not null)[hero.AsMember.Id]];
        }

        static ILookup<string, HeldWeapon> WeaponsOf(List<TeamMember> team, string? key, bool autoEquip) =>
            TeamGear.Weapons(TuningDB.Table, team, GetWeapons(key), UsableWeapons, Statistics.Progress.Campaign.ChapterIndex, autoEquip);

        static ILookup<string, ArtifactData> AutoDragonsOf(List<TeamMember> team, string key) =>
            TeamGear.AutoDragons(team, Artifacts.All, dragon => (dragon.raw, dragon.level, dragon.GetOwner(key)));

        /// <summary>Weapons and dragons that nobody in the team holds, though there are free slots for them.</summary>
        public static int CountUnusedGear(BattleTeam team)
        {
            if (Settings.AdvancedAutoEquip)
                return 0;
            var (key, members) = (team.TeamKey ?? "", team.Team.Values.OfType<HeroData>().Select(static hero => hero.AsMember).ToList());
            return WeaponsOf(members, key, autoEquip: true).Sum(static held => held.Count(static weapon => weapon.IsAuto))
                + AutoDragonsOf(members, key).Sum(static held => held.Count());
        }

        static List<ArtifactData> GetMyAutoEquippedArtifacts(HeroData hero) =>
            AutoTeamOf(hero) is { } team ? [.. AutoDragonsOf(team, UI_TeamPopup.GetCurrentTeamKey())[hero.AsMember.Id]] : [];

        /// <summary>Nothing unless auto-equip is on and the fighter stands in the team whose gear is shown.</summary>
        static List<TeamMember>? AutoTeamOf(HeroData hero)
        {
            if (!Settings.AdvancedAutoEquip || UI_TeamPopup.ShownTeam?.ToList() is not { } heroes)
                return null;
            return heroes.Contains(hero) ? heroes.ConvertAll(static member => member.AsMember) : null;
        }
    }
}
