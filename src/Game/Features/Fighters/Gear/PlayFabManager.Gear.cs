using Game.Teams;

namespace Game;

// Dragons: who holds them, and what becomes of them.
public static partial class PlayFabManager
{
    /// <summary>Always all owners of all teams, so that a lost call does no harm.</summary>
    public static void SaveArtifacts()
    {
        var owners = new Dictionary<string, Dictionary<string, string>>();
        foreach (var artifact in UserData.Artifacts.All)
        foreach (var (team, hero) in artifact.Owners)
        {
            if (artifact.Id is not { Length: > 0 } id || string.IsNullOrEmpty(hero))
                continue;
            if (!owners.TryGetValue(team, out var held))
                owners[team] = held = [];
            held[id] = hero;
        }
        var key = UserData.Artifacts.SelfFixKey ?? UI_TeamPopup.GetCurrentTeamKey();
        Send(new SaveArtifactsCall(owners, key, SaveArenaTeam: UserData.TeamData.IsArenaSave(key, false)));
    }

    /// <param name="bundles">Blue dragon shards, in sets that would hatch a dragon.</param>
    public static void ConvertDragonDust(int bundles) => Send(new ConvertDragonDustCall(bundles));

    /// <param name="dustingArtis">The dragons that were fed, for each star.</param>
    public static void LevelUpArtifact(ArtifactData artifact, List<List<ArtifactData>> dustingArtis) =>
        Send(
            new LevelUpArtifactCall(
                artifact.Id!,
                dustingArtis.Count,
                [.. dustingArtis.SelectMany(static food => food).Select(static food => food.Id!)],
                artifact.Stars
            )
        );

    public static void MergeArtifacts(ArtifactData merger, ArtifactData food) => Send(new MergeArtifactsCall(merger.Id!, food.Id!));

    public static void UnmergeArtifact(ArtifactData artifact) => Send(new UnmergeArtifactCall(artifact.Id!));
}
