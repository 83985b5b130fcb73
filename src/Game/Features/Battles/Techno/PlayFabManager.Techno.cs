namespace Game;

public static partial class PlayFabManager
{
    /// <summary>Asks for the record and the next opponent.</summary>
    public static void TechnoArena_Fetch() => Send(new TechnoFetchCall());

    public static void TechnoArena_RegisterTeam(List<string> team, int runIndex) => Send(new TechnoRegisterCall(runIndex, [.. team]));

    public static void SendAutoTechnoBattleRequest() => Send(new TechnoAutoCall());

    public static void TechnoArena_FinalizeRun() => Send(new TechnoFinalizeCall());

    public static void TechnoArena_CollectFinale() => Send(new TechnoFinaleCall());

    public static void TechnoArena_CollectDailyGift() => Send(new TechnoGiftCall());

    /// <param name="foodId">The fighter who is given up.</param>
    public static void TechnoArena_SummonHero(string foodId) => Send(new HerodomeCall(foodId));

    /// <param name="attempts">How many rewards of the week were claimed.</param>
    public static void TechnoCollectTopBar(int attempts) => Send(new TechnoTopBarCall(attempts));

    public static void CollectTechnoMilestones(List<int> attemptList) => Send(new TechnoMilestonesCall([.. attemptList]));
}
