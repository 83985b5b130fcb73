namespace Game;

public static partial class UserData
{
    /// <summary>What the player has bought. The backend sends the whole log after each purchase.</summary>
    public static partial class Purchases
    {
        static PurchaseBook? book;

        static PurchaseBook Book => book ??= Read(PurchaseBook.Key);

        public static IReadOnlyList<PurchaseLog> Of(PurchaseType type) => Book.Of(type);

        public static bool HasPurchase(PurchaseType type) => Book.Has(type);

        public static bool HasPurchase(PurchaseType type, int index) => GetPurchaseCount(type, index) > 0;

        public static int GetPurchaseCount(PurchaseType type, int index) => Book.CountOf(type, index);

        /// <summary>Of the first purchase; -1 without one.</summary>
        public static int GetPurchaseItemIndex(PurchaseType type) => Of(type) is [var first, ..] ? first.ItemIndex : -1;

        public static int[] GetPurchaseExtraData(PurchaseType type) => Of(type) is [var first, ..] ? first.ExtraData ?? [] : [];

        /// <summary>For what is bought with gems and counted in the log. Purchases for money arrive by themselves.</summary>
        public static void AddToPurchase(PurchaseType type, int index)
        {
            Change(PurchaseBook.Key, all => all.Add(type, new(index, CloudStats.MivvoNow)));
            Clear();
        }

        [Reset, OnRecord(UserDataType.PurchaseData)]
        public static void Clear() => book = null;
    }
}
