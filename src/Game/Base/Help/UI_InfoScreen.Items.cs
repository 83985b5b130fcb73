/*
 * Finds the explanation of an item, hero or key. Two prizes are first turned into string keys;
 * then the fixed table, the heroes and, for strings, Explain are tried in that order, and the
 * first result ends the search. Whatever stays unexplained, null included, is logged and gives an
 * empty text.
 */
namespace Game;

// Descriptions of items for tooltips and help pages.
public sealed partial class UI_InfoScreen
{
    /// <summary>The rank needed for each chat badge.</summary>
    static readonly int[] badges = [0, 500, 200, 50, 10, 3, 2, 1];

    static readonly Lazy<List<(ExplainsAttribute Mark, Func<string, string> Write)>> explanations = new(
        Announced.Find<ExplainsAttribute, Func<string, string>>
    );

    /// <param name="type">A member of an enumeration, or the key of an explanation.</param>
    public static string GetItemDescription(object? type)
    {
        // The text changes with the running event, so it comes from Built, which is searched by
        // string.
        if (type is LocalPrize.BingoPoint)
            type = "bingo_star";
        if (type is LocalPrize.FantasyBox)
            type = "fantasy_box_odds"; // not a text
        if (type is not null && ItemDescriptions.Keys.TryGetValue(type, out var key))
            return LanguageManager.Get(key);
        // A hero without raw data falls through to the error below.
        if (type is HeroName hero && HeroDB.GetRawData(hero) is { } fighter)
            return string.Join(
                " · ",
                MivvoHelper.GetEnumName(fighter._rarity),
                LanguageManager.Get($"hero_faction_{fighter._type}".ToLowerInvariant()),
                LanguageManager.Get($"hero_class_{fighter._class}".ToLowerInvariant())
            );
        if (type is string text && Explain(text) is { } explained)
            return explained;
        Core.LogError("Nobody has described {0}.", type);
        return "";
    }

    static string? Explain(string text)
    {
        if (ItemDescriptions.Built.TryGetValue(text, out var build))
            return build();
        // Only the exact name of a stat counts: "Hp" leads to stat_hp_info.
        if (
            Core.TryParseEnum(BattleStatType.None, text) is var stat and not BattleStatType.None
            && stat.ToString() == text
            && ItemDescriptions.Keys.TryGetValue(stat, out var key)
        )
            return LanguageManager.Get(key);
        foreach (var (mark, write) in explanations.Value)
            if (text.StartsWith(mark.Start, StringComparison.Ordinal))
                return write(text[mark.Start.Length..]);
        // A "mastery_" text returns with "_info" in the first round, without a check that the key
        // exists. Others need an existing key, and "_info" goes before "_txt".
        foreach (var ending in (ReadOnlySpan<string>)["_info", "_txt"])
            if (text.StartsWith("mastery_", StringComparison.Ordinal) || LanguageManager.HasKey(text + ending))
                return LanguageManager.Get(text + ending);
        return null;
    }

    [Explains("hero_charm_"), Explains("pendant_")]
    static string ExplainPendant(string rest) => LanguageManager.Get("pendant_info");

    /// <summary>
    /// Badge 3 gives rank 50; numbers outside 1 to 7 give 0.
    /// </summary>
    [Explains("chatBadge_")]
    static string ExplainBadge(string rest) =>
        LanguageManager.Get("chatBadgeInfo", Core.TryParseInt(rest) is var badge && badge > 0 && badge < badges.Length ? badges[badge] : 0);

    /// <summary>A footnote in italics, from a key or a finished text.</summary>
    public static string GetAddPosfix(string? posfix) => string.IsNullOrEmpty(posfix) ? "" : "\n\n[i]" + Kit.Translate(posfix);
}
