namespace Game;

public static partial class UserData
{
    static BingoRecord? bingo;

    /// <summary>Read once per login, then changed locally.</summary>
    public static BingoRecord MyBingoData => bingo ??= Read(BingoRecord.Key);

    [Reset]
    static void ClearBingo() => bingo = null;
}
