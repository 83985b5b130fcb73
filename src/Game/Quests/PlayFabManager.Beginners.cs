/*
 * Sends the actions of the beginners' quests through one backend call, told apart by the name
 * parameter; the final one carries no index.
 */
namespace Game;

// A new player's list.
public static partial class PlayFabManager
{
    public static void BeginnersQuestsAction(int index) =>
        PlayFabController.CallFunction(PlayFabCalls.QUESTS_ACTION, new() { [NAME] = "beginners", [INDEX] = index });

    public static void CollectBeginnersQuestsFinal() =>
        PlayFabController.CallFunction(PlayFabCalls.QUESTS_ACTION, new() { [NAME] = "beginnersFinal" });
}
