namespace Game;

public static partial class PlayFabManager
{
    public static void CasinoLoot(List<int> attempts) => Send(new CasinoPullsCall([.. attempts]));
}
