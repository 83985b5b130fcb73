namespace Game;

// A new player's list.
public static partial class PlayFabManager
{
    public static void BeginnersQuestsAction(int index) => Send(new BeginnersQuestsCall(index));

    public static void CollectBeginnersQuestsFinal() => Send(new BeginnersFinalCall());
}
