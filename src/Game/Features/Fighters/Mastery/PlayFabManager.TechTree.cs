namespace Game;

// Masteries. What they cost is charged already: these calls report them.
public static partial class PlayFabManager
{
    /// <param name="attempts">Levels since the last call.</param>
    public static void LevelUpTechTree(Enum type, int attempts) => Send(new LevelUpTechTreeCall(type.ToString(), attempts));

    public static void ResetTechTree(Enum type) => Send(new ResetTechTreeCall(type.ToString()));

    public static void BoostTechTreeMaxLevel() => Send(new RaiseTechTreeCapCall());
}
