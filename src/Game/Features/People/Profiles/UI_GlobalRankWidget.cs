using Game.Progression;

namespace Game.Profiles;

/// <summary>
/// The player's rank among everybody, as a place or as a top share, on the corner of their own row. It appears with the hall of fame.
/// </summary>
public sealed class UI_GlobalRankWidget : Component
{
    const int NamedPlaces = 1000;
    const float LargestShare = 0.7f;

    const float GlobeRoom = 32;

    Badge badge = null!;
    Sprite globe = null!;

    /// <summary>Hangs one on a ranking's own row, with an explanation behind the row's place.</summary>
    public static UI_GlobalRankWidget HangOn(UI_LeaderboardWidget ownRow)
    {
        var widget = new UI_GlobalRankWidget { badge = Kit.Badge("", "teal"), globe = Kit.Icon(Kit.Atlas, "world_big", 34) };
        widget.badge.Text.At(GlobeRoom / 2, widget.badge.Text.Node.Y);
        widget.badge.Node.Holding(widget.globe).Named("global rank").Off().Add(widget);
        var sign = Kit.Icon(Kit.Atlas, "lb_ranking_icon", 84).Off();
        ownRow.Holding(
            widget.At(-276, 50),
            Kit.Touch(108, 104, () => UI_ToolTipWidget.Show(sign, "lb_ranking")).Named("explain rank").Holding(sign).At(-305, 0)
        );
        return widget;
    }

    /// <param name="ranking">From 0; null for a player without a score.</param>
    public void ShowRank(int? ranking)
    {
        var text = ranking is null || XpUnlocksManager.IsLocked(XpUnlockRules.XpUnlockType.HallOfFame) ? "" : TextOf(ranking.Value);
        var arrives = text.Length > 0 && !Node.Active;
        Node.Active = text.Length > 0;
        badge.Text.Text = text;
        badge.Plate.Width = TextMeasure.Width(badge.Text) + GlobeRoom + Token.S32;
        globe.At(Token.S24 - badge.Plate.Width / 2, 0);
        if (arrives)
            Core.SlideMeX(badge.Plate, -200, 0.5f);
    }

    static string TextOf(int ranking) =>
        ranking < NamedPlaces ? "#" + Kit.Amount(ranking + 1)
        : ranking / (float)Statistics.GetValue(MivvoStats.ArenaSize) is < LargestShare and var share
            ? LanguageManager.Get("leaderboard_top", Core.ShowPercentage(share, 1))
        : "";
}
