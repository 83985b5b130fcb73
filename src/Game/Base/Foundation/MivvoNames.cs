namespace Game;

/// <summary>
/// On a method that writes the title of a tooltip which only its feature can know. The method gets what follows the start of the
/// tooltip's key.
/// </summary>
public sealed class TooltipTitleAttribute(string start) : AnnouncementAttribute
{
    public string Start { get; } = start;
}

/// <summary>Names of rewards, stats and tooltips as players read them.</summary>
public static class MivvoNames
{
    static readonly Lazy<List<(TooltipTitleAttribute Mark, Func<string, string> Write)>> titles = new(
        Announced.Find<TooltipTitleAttribute, Func<string, string>>
    );

    extension(MivvoHelper)
    {
        public static string GetFactionName(ColorType faction) =>
            LanguageManager.Get("hero_faction_" + faction.ToString().ToLowerInvariant());

        /// <summary>For features in which Purple and White count as one faction.</summary>
        public static string GetFactionGroupName(ColorType faction) =>
            faction == ColorType.Purple ? LanguageManager.Get("hero_faction_purple_and_white") : MivvoHelper.GetFactionName(faction);

        /// <summary>A level with its short caption, such as "Lv 12".</summary>
        public static string FormatLevel(long level) => $"{LanguageManager.Get("level_short")} {level}";

        /// <param name="value">A member of an enumeration, or the key of a tooltip.</param>
        public static string GetEnumName(object? value, bool isPlural = false)
        {
            if (value is HeroName hero && HeroDB.GetRawData(hero) is { } fighter)
                return LanguageManager.Get(fighter._itemID);
            if (FindKey(value) is { } key)
                return LanguageManager.Get(Choose(key, isPlural));
            var name = value?.ToString() ?? "";
            if (name.Length > 0 && LanguageManager.HasKey(name))
                return LanguageManager.Get(name);
            if (value is string text)
            {
                if (DisplayNameKeys.Trophies.TryGetValue(text, out var trophy))
                    return LanguageManager.Get("hof_trophy_title", LanguageManager.Get(trophy));
                foreach (var (mark, write) in titles.Value)
                    if (text.StartsWith(mark.Start, StringComparison.Ordinal))
                        return write(text[mark.Start.Length..]);
                if (FindTitleKey(text) is { } title)
                    return LanguageManager.Get(title);
            }
            Core.LogWarning("'{0}' has no name.", name);
            return LanguageManager.Get("needs loc key!! ->" + name);
        }
    }

    [TooltipTitle("xp_bar")]
    static string WriteXpBar(string rest) => LanguageManager.Get("xp_bar_title", Statistics.XpLevel);

    static string? FindKey(object? value) =>
        value switch
        {
            null => null,
            string text when DisplayNameKeys.ByText.TryGetValue(text, out var key) => key,
            string text
                when Core.TryParseEnum(BattleStatType.None, text) is var stat
                    && stat.ToString() == text
                    && stat != BattleStatType.ControlPrecision => DisplayNameKeys.ByValue.GetValueOrDefault(stat),
            "bingo_star" or LocalPrize.BingoPoint => "bingo_star_" + UserData.Events.BingoPosfix,
            string => null,
            Currency.BingoSoft => "bingo_soft_" + UserData.Events.BingoPosfix,
            Currency.BingoHard => "bingo_hard_" + UserData.Events.BingoPosfix,
            MaterialType material when material != MaterialType.None => "materials",
            RankType rank when rank != RankType.None => "rank_" + rank.ToString().ToLowerInvariant(),
            _ => DisplayNameKeys.ByValue.GetValueOrDefault(value),
        };

    static string Choose(string key, bool isPlural)
    {
        var slash = key.IndexOf('/');
        return slash < 0 ? key
            : isPlural ? key[(slash + 1)..]
            : key[..slash];
    }

    /// <summary>Families of tooltips share one title; most others have one of their own.</summary>
    static string? FindTitleKey(string text)
    {
        if (text.StartsWith("chatBadge", StringComparison.Ordinal))
            return "chatBadgeTitle";
        if (text.StartsWith("cs_daily_position_tooltip", StringComparison.Ordinal))
            return "cs_daily_position_tooltip_title";
        if (text.StartsWith("fantasy_hero_tooltip", StringComparison.Ordinal))
            return "fantasy_hero_tooltip";
        return text.StartsWith("charmperk_", StringComparison.Ordinal) || LanguageManager.HasKey(text + "_title") ? text + "_title" : null;
    }
}
