namespace Game;

public static partial class UserData
{
    /// <summary>
    /// Scroll summons since each featured fighter of the week came last. The backend decides who is counted; the player's copy is kept
    /// current here.
    /// </summary>
    public static class ScrollRecords
    {
        static Dictionary<HeroName, int>? _sr;

        /// <summary>A summon has been counted.</summary>
        public static readonly Signal Counted = new();

        public static IReadOnlyDictionary<HeroName, int> Records =>
            _sr ??= Read(SummonRules.ScrollCounts).ToDictionary(static count => (HeroName)count.Key, static count => count.Value);

        /// <param name="summons">The fighters of one summon, in the order in which they came.</param>
        public static void CheckForRecordAddOn(List<int> summons)
        {
            if (!HasKey(UserDataType.ScrollRecords))
                return;
            Change(SummonRules.ScrollCounts, counts => SummonRules.CountScrolls(counts, summons));
            _sr = null;
            Counted.Raise();
        }

        [Reset]
        public static void Clear() => _sr = null;
    }
}
