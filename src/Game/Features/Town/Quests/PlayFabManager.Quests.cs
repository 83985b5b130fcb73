namespace Game;

// Quests, achievements, bounties and recruit missions.
public static partial class PlayFabManager
{
    /// <param name="prizeCollection">Milestones reached in total; 0 when none is claimed.</param>
    public static void QuestsAction(IEnumerable<Enum> quests, int prizeCollection, bool isDaily)
    {
        string[]? names = quests.Select(static quest => quest.ToString()).ToArray() is { Length: > 0 } some ? some : null;
        if (isDaily)
            Send(new DailyQuestsCall(names, prizeCollection));
        else
            Send(new WeeklyQuestsCall(names, prizeCollection));
    }

    /// <param name="tiers">The tiers claimed in total, by ladder.</param>
    public static void AchievementsAction(Dictionary<AchievementType, int>? tiers, int milestones) =>
        Send(new AchievementsCall(tiers?.ToDictionary(static ladder => (int)ladder.Key, static ladder => ladder.Value), milestones));

    public static void CollectBounties(BountyRules.BountyPage page, IEnumerable<int> nodes) =>
        Send(new CollectBountiesCall(page, $"[{string.Join(',', nodes)}]"));

    public static void CollectBountyFinalPrize(BountyRules.BountyPage page) => Send(new BountyFinalCall(page, (int)page));

    public static void CreateNewMissions() => Send(new CreateMissionsCall());

    public static void CollectMissions(List<(ColorType Page, int Step)> steps) =>
        Send(
            new CollectMissionsCall(
                steps
                    .GroupBy(static one => one.Page, static one => one.Step)
                    .ToDictionary(static page => page.Key, static page => page.ToArray())
            )
        );

    public static void CollectMissionsMilestones(List<int> attempts) => Send(new MissionMilestonesCall([.. attempts]));
}
