namespace Game;

public static partial class UserData
{
    static BingoData? bingo;

    /// <summary>Read once per login, then changed locally.</summary>
    public static BingoData MyBingoData => bingo ??= Read(BingoData.Key);

    [Reset]
    static void ClearBingo() => bingo = null;
}
