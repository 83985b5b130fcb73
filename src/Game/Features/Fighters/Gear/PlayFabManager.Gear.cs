using Game.Teams;

namespace Game;

// Dragons: who holds them, and what becomes of them.
public static partial class PlayFabManager
{
    /// <summary>Always all owners of all teams, so that a lost call does no harm.</summary>
    public static void SaveArtifacts(IEnumerable<ArtifactData> artifacts)
    {
        var owners = new Dictionary<string, Dictionary<string, string>>();
        foreach (var artifact in artifacts)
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

    /// <param name="attempts">Stars.</param>
    /// <param name="food">All dragons that were given for them.</param>
    public static void LevelUpArtifact(string id, int attempts, string[] food) => Send(new LevelUpArtifactCall(id, attempts, food));

    public static void MergeArtifacts(ArtifactData merger, ArtifactData food) => Send(new MergeArtifactsCall(merger.Id!, food.Id!));

    public static void UnmergeArtifact(ArtifactData artifact) => Send(new UnmergeArtifactCall(artifact.Id!));
}
