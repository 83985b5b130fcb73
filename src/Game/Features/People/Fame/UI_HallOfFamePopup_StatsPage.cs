/*
 * Builds the scrolling list of facts about one player: progress, best event scores, guild counters
 * and totals. Build makes four sections; for each stat or event a local function picks the icon,
 * caption and value text, Fact turns these into a node, and Section lays the nodes out in rows
 * under a title. Counters come from Statistics when no profile is given, and otherwise from the
 * profile's own table. A counter without a value is null, which Amount prints as "--".
 */
using Game.Profiles;
using Game.Progression;

namespace Game.Fame;

/// <summary>A player's progress, best scores and counters.</summary>
static class UI_HallOfFamePopup_StatsPage
{
    const float Wide = 350;

    /// <summary>
    /// Counted looks icons up by key and throws on a missing one, so a counter added to
    /// FameRules.GuildStats or FameRules.Stats needs an entry here too.
    /// </summary>
    static readonly Dictionary<MivvoStats, string> icons = new()
    {
        [MivvoStats.Guild_SoloSpawn] = "guild_key_2_small",
        [MivvoStats.Guild_SoloDefeat] = "boss_icon_participant",
        [MivvoStats.Guild_MVP] = "crown",
        [MivvoStats.Count_Summon] = "scroll_icon",
        [MivvoStats.Count_Orbs] = "hof_stat_orb",
        [MivvoStats.Count_Poker] = "hof_stat_machine",
        [MivvoStats.Count_PurpleShards] = "hof_stat_shard",
        [MivvoStats.Count_ArtifactSpawnPurple] = "artifact_00",
        [MivvoStats.Count_ShopOpenings] = "stall_store_icon",
        [MivvoStats.Count_Tavern5Stars] = "star",
        [MivvoStats.Count_ArenaWins] = "nav_battle_icon",
        [MivvoStats.Count_PizzaSpent] = "hof_stat_pizza",
    };

    /// <summary>The light of each island.</summary>
    static readonly Colour[] zoneColors = [Colour.Hex(0xC6F1FF), Colour.Hex(0xFF8F9C), Colour.Hex(0xABFF97), Colour.Hex(0xFFF4C6)];

    /// <param name="profile">Null for the player, whose own counters are newer than any profile's.</param>
    public static Node Build(FriendProfile? profile, FameRecord hall)
    {
        // The blank profile lets the progress facts index who[stat] without a null check; Count
        // still tests profile itself to choose its source.
        var who = profile ?? new FriendProfile();
        return Kit.Scroll([
            .. Section(
                "hof_stats_progress",
                FameRules.Progress.Where(stat => stat != StatisticsType.HardModeLevel || who[stat] > 0).Select(Progress)
            ),
            .. Section("hof_stats_best", hall.Events.Select(Best)),
            .. Section("hof_stats_guild", FameRules.GuildStats.Select(Counted)),
            .. Section("hof_stats_totals", FameRules.Stats.Select(Counted)),
        ]);

        // Null for what has never been counted.
        long? Count(MivvoStats counter) =>
            profile is null ? (MivvoStats.HasValue(counter) ? Statistics.GetValue(counter) : null)
            : profile.MivvoStats?.TryGetValue(counter, out var count) == true ? count
            : null;

        Node Counted(MivvoStats counter) => Fact(icons[counter], $"hof_{counter}", Amount(Count(counter)));

        Node Best(RankedEvent ranked) =>
            Fact(
                BoardLook.Of(ranked.Board).Icon,
                FameLooks.NameOf(ranked.Event),
                Amount(ranked.IsDamage ? Damage(ranked.Best) : Count(ranked.Best))
            );

        // A damage score is kept in two counters: the high part times its rounder, plus the low
        // part. With a rounder of 1,000, a high part of 5 and a low part of 20 give 5,020. A
        // missing part counts as zero, and a sum of zero becomes null, so it shows as "--" and not
        // as 0.
        long? Damage(MivvoStats best) =>
            StatisticsRules.RounderOf(best) * (Count(best) ?? 0) + (Count(StatisticsRules.LowPartOf(best)) ?? 0) is > 0 and var damage
                ? damage
                : null;

        // The next stage or floor to fight.
        Node Progress(StatisticsType stat) =>
            Fact(
                BoardLook.Of(stat).Icon,
                stat is StatisticsType.Progress_Campaign or StatisticsType.HardModeLevel or StatisticsType.Progress_Sewer
                    ? BoardLook.Of(stat).Title
                    : $"hof_{stat}",
                stat switch
                {
                    StatisticsType.Progress_Campaign => Place(
                        LevelManager.GetCampaignData(who[stat]).StageIndex,
                        LevelManager.StageNumber(Math.Min(who[stat] + 1, Statistics.Progress.Campaign.LastCampaignLevel))
                    ),
                    StatisticsType.HardModeLevel => Place(
                        UserData.HardModeData.GetStageIndex(who[stat]),
                        Kit.Amount(Math.Min(who[stat] + 1, Statistics.Progress.HardMode.LastHardModeLevel))
                    ),
                    _ => LanguageManager.Get("menu_fight_floor", Kit.Amount(Math.Min(who[stat] + 1, FloorsOf(stat)))),
                }
            );
    }

    /// <summary>
    /// Finds the sewer whose stat this is and returns its floor count, which caps the next floor in
    /// Progress: with 50 floors, a stat of 7 shows floor 8 and a stat of 50 stays at 50. First
    /// throws when no existing sewer uses the stat, so only sewer stats may reach it.
    /// </summary>
    static int FloorsOf(StatisticsType stat) =>
        SewerRules.GetFloorCount(
            TuningDB.Table,
            Enum.GetValues<ColorType>().First(sewer => SewerRules.Exists(sewer) && SewerRules.GetStatType(sewer) == stat)
        );

    static string Place(int island, string level)
    {
        // The index picks both the colour and the StageType name, so it is held to the range of
        // zoneColors: with four colours, an island of 6 is shown as 3.
        island = Math.Clamp(island, 0, zoneColors.Length - 1);
        return $"{level}  {LanguageManager.Get(((StageType)island).ToString()).In(zoneColors[island])}";
    }

    /// <summary>
    /// Zero is a known value and is printed as an amount; only null gives the dashes.
    /// </summary>
    static string Amount(long? value) => value is { } known ? Kit.Amount(known) : "--";

    static Node Fact(string icon, string caption, string value)
    {
        var fact = Kit.Fact(icon, caption, Wide);
        fact.Value.Text = value;
        return fact.Node;
    }

    /// <summary>
    /// Facts go two to a row, so five facts make three rows, the last with one. The title is
    /// prepended after the chunking, so it takes no place in a pair and appears even when there are
    /// no facts.
    /// </summary>
    static IEnumerable<Node> Section(string title, IEnumerable<Node> facts) =>
        facts.Chunk(2).Select(pair => Kit.Across(Token.S12, pair).Named(title).Node).Prepend(Kit.Section(title).Node);
}
