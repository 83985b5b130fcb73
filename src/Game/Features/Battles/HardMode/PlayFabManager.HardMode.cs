/*
 * Reports a claim of hard mode gifts to PlayFab as one call.
 */
namespace Game;

public static partial class PlayFabManager
{
    public static void CollectHardBoostGifts() => Send(new HardModeGiftsCall());
}
