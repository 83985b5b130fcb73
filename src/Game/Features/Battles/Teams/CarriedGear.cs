namespace Game.Teams;

/// <summary>
/// What a fighter takes into battle with the current team. Auto-equip shares out the free gear among a whole team, so its picks
/// are known only while the team screen is open.
/// </summary>
public static class CarriedGear
{
    public static List<HeldWeapon> GetWeaponsOnHero(HeroData hero)
    {
        var team = AutoTeamOf(hero);
        var held = TeamGear.Weapons(
            TuningDB.Table,
            team ?? [hero.AsMember],
            UserData.TeamData.GetWeapons(),
            UserData.TeamData.UsableWeapons,
            Statistics.Progress.Campaign.ChapterIndex,
            autoEquip: team is not null
        );
        return [.. held[hero.AsMember.Id]];
    }

    public static List<ArtifactData> GetMyAutoEquippedArtifacts(HeroData hero)
    {
        if (AutoTeamOf(hero) is not { } team)
            return [];
        var key = UI_TeamPopup.GetCurrentTeamKey();
        return
        [
            .. TeamGear.AutoDragons(team, UserData.Artifacts.All, dragon => (dragon.raw, dragon.level, dragon.GetOwner(key)))[
                hero.AsMember.Id
            ],
        ];
    }

    /// <summary>Nothing unless auto-equip is on and the fighter stands in the team whose gear is shown.</summary>
    static List<TeamMember>? AutoTeamOf(HeroData hero)
    {
        if (UI_TeamPopup.Instance is not { } screen || !UserData.Settings.AdvancedAutoEquip)
            return null;
        var heroes = screen.HeroesOfCurrentKey.ToList();
        return heroes.Contains(hero) ? heroes.ConvertAll(static member => member.AsMember) : null;
    }
}
