namespace Game.Minigames;

/// <summary>A place in the tavern. The account level opens the places one by one, and the newest is marked until the player has been there.</summary>
[StandIn("Tavern")]
public static class UI_TavernItem
{
    const string NEW_UNLOCK_KEY = "NEW_UNLOCK_KEY";

    /// <summary>The level that has opened a place last; 0 when the player has seen it.</summary>
    public static int NewUnlock => Settings.GetInteger(NEW_UNLOCK_KEY);

    public static void SaveNewUnlock(int lvl) => Settings.SetInteger(NEW_UNLOCK_KEY, lvl);

    public static void CheckForUnlockClear() => Settings.Delete(NEW_UNLOCK_KEY);
}
