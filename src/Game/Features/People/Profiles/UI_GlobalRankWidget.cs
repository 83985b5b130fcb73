using Game.Progression;

namespace Game.Profiles;

/// <summary>The player's rank among everybody, as a place or as a top share. It appears with the hall of fame.</summary>
public sealed class UI_GlobalRankWidget : Component
{
    const int NamedPlaces = 1000;
    const float LargestShare = 0.7f;

    Badge badge = null!;

    public static UI_GlobalRankWidget Build()
    {
        var badge = Kit.Badge("", "teal");
        return badge.Node.Named("global rank").Off().Add(new UI_GlobalRankWidget { badge = badge });
    }

    /// <param name="ranking">From 0; null for a player without a score.</param>
    public void ShowRank(int? ranking)
    {
        var text = ranking is null || XpUnlocksManager.IsLocked(XpUnlockRules.XpUnlockType.HallOfFame) ? "" : TextOf(ranking.Value);
        Node.Active = text.Length > 0;
        badge.Text.Text = text;
        badge.Plate.Width = TextMeasure.Width(badge.Text) + Token.S32;
    }

    static string TextOf(int ranking) =>
        ranking < NamedPlaces ? "#" + Kit.Amount(ranking + 1)
        : ranking / (float)Statistics.GetValue(MivvoStats.ArenaSize) is < LargestShare and var share
            ? LanguageManager.Get("leaderboard_top", Core.ShowPercentage(share, 1))
        : "";
}
