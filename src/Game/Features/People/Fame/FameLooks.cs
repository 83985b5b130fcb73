namespace Game.Fame;

/// <summary>The hall's theme, and the names, pictures and explanations of what stands in it.</summary>
static class FameLooks
{
    const string MedalKey = "alltime_medal_tooltip_"; // not a text

    public static readonly Theme Theme = new("MENU_FAME", 0x3F4FD0)
    {
        Keeper = "vendor_fame",
        Pattern = "cups",
        Air = Air.Confetti,
    };

    public static string NameOf(HofEvents ranked) =>
        LanguageManager.Get(DisplayNameKeys.Trophies.GetValueOrDefault($"hof_{ranked}", "events"));

    public static string TrophyOf(HofEvents ranked, int? tier) =>
        $"hof_trophy_{ranked.ToString().ToLowerInvariant()}_"
        + tier switch
        {
            null => "empty",
            0 => "pp",
            _ => $"{tier - 1:00}",
        };

    public static string MedalOf(HofEvents ranked) => $"alltimer_medal_{(int)ranked:00}";

    /// <summary>The medal of an all-time record, which explains itself.</summary>
    public static Sprite Medal(HofEvents ranked, float size)
    {
        var medal = Kit.Icon(Kit.Atlas, MedalOf(ranked), size);
        return medal.Holding(Kit.Touch(size, size, () => ExplainMedal(medal, ranked)).Named("record medal"));
    }

    /// <summary>Tells for how many weeks the record has stood.</summary>
    public static void ExplainMedal(Sprite medal, HofEvents ranked) => UI_ToolTipWidget.Show(medal, MedalKey + ranked);

    [TooltipTitle(MedalKey)]
    static string NameMedal(string rest) => $"#1 - {NameOf(Core.TryParseEnum(rest, HofEvents.None))}";

    [Explains(MedalKey)]
    static string ExplainMedal(string rest) =>
        AllTimeRecordsData.GetWeeksAtTheTop(Core.TryParseEnum(rest, HofEvents.None)) is > 1 and var weeks
            ? LanguageManager.Get("alltime_medal_tooltip_info", weeks)
            : LanguageManager.Get("hof_record_new");

    [Explains("hof_")] // not a text
    static string ExplainTrophy(string rest)
    {
        var (hall, ranked) = (UI_HallOfFamePopup.SelectedHoF, Core.TryParseEnum(rest, HofEvents.None));
        var (position, medal) = (hall.GetPosition(ranked), hall.GetMedalTier(ranked));
        string?[] facts =
        [
            hall.IsProfile || position == 0
                ? null
                : LanguageManager.Get("kit_fact", LanguageManager.Get("next"), Top((medal ?? FameRules.medalIndexes.Count) - 1)),
            position >= 3 ? LanguageManager.Get("kit_fact", LanguageManager.Get("best"), $"#{Kit.Amount(position.Value + 1)}") : null,
        ];
        string?[] lines =
        [
            medal is { } tier ? Top(tier) : null,
            !hall.IsProfile ? LanguageManager.Get("hof_trophies_info", "").Trim()
            : position is null ? LanguageManager.Get("hof_no_rank")
            : null,
            string.Join(" / ", facts.OfType<string>()),
            ranked == HofEvents.Fantasy ? $"[i]{LanguageManager.Get("hof_fantasy_subtitle")}" : null,
        ];
        return string.Join("\n\n", lines.Where(static line => !string.IsNullOrEmpty(line)));

        static string Top(int medalTier) => medalTier == 0 ? "#1" : LanguageManager.Get("hof_trophy_0", FameRules.medalIndexes[medalTier]);
    }
}
