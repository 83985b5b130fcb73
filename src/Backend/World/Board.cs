using static Rules.Enums;

namespace Backend;

/// <summary>Players in the order of a statistic, the best first. Whoever has no score has no place.</summary>
public sealed class Board
{
    readonly Profile[] ranked;

    public Board(IEnumerable<Profile> players, StatisticsType by)
    {
        var (entries, keys) = (new List<Profile>(), new List<long>());
        foreach (var player in players)
            if (player[by] is > 0 and var score)
            {
                keys.Add(((long)-score << 32) + keys.Count); // equal scores keep their order
                entries.Add(player);
            }
        ranked = [.. entries];
        Array.Sort(keys.ToArray(), ranked);
    }

    public IReadOnlyList<Profile> All => ranked;

    public IEnumerable<Profile> Top(int count) => ranked.Take(count);

    /// <summary>From 0; the place after the last for somebody without a score.</summary>
    public int PlaceOf(string id) => Array.FindIndex(ranked, player => player.Id == id) is >= 0 and var place ? place : ranked.Length;
}
