namespace Game;

public static partial class PlayFabManager
{
    public static void TavernAction(List<int> actions) => Send(new TavernCall([.. actions]));
}
