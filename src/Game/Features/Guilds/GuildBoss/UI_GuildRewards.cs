using Game.Guild;

namespace Game.GuildBoss;

/// <summary>What a boss week pays at its end: by the guild's tier and the member's place, and by the guild's rank.</summary>
public sealed class UI_GuildRewards : PopupHelper
{
    /// <summary>Places in the guild that are paid alike; 0 is open-ended.</summary>
    static readonly (int From, int To)[] places = [(1, 1), (2, 2), (3, 3), (4, 10), (11, 0)];

    UI_TabHelper tabs = null!;
    TierStage stage = null!;
    Label note = null!;
    Listing<RankPrizeRow> rows = null!;

    static GuildData Guild => UserData.MyGuildData!;

    [Layout("UI/GuildRewards")]
    static Node Build(UI_GuildRewards s) =>
        Kit.StageScreen(
            s,
            new Page(BossLooks.Court with { Pattern = "cups", Air = Air.Sparks }, "boss_rewards_title")
            {
                Tabs = s.tabs = Kit.Tabs(s.SwitchTab, "tier_rewards", "rank_rewards"),
                Swipes = true,
            },
            s.stage = TierStage.Build(s.UpdateList),
            TierStage.Height,
            s.note = Kit.Prose("", 680),
            s.rows = Kit.ListOf(Kit.RankPrizeRow())
        );

    protected override void Setup()
    {
        Listen(Guilds.Changed, CloseWithoutGuild);
        CloseWithoutGuild();
        if (!quitClicked)
            SwitchTab(tabs.IndexSelected);
    }

    /// <summary>The player may be removed at any time. The hall then tells them.</summary>
    void CloseWithoutGuild()
    {
        if (UserData.MyGuildData is null)
            QuitPopup();
    }

    void SwitchTab(int tab)
    {
        if (tab == 0)
            UpdateList(Guild.MilestonePosition);
        else
            UpdateTopRewards();
    }

    static string Points(int points) => MivvoHelper.GetGuildPointsString(points, abbr: false);

    void UpdateList(int tier)
    {
        var thresholds = GuildBossRules.TierThresholds(TuningDB.Table);
        var from = Points(tier > 0 ? thresholds[tier - 1] : 0);
        var range = LanguageManager.Get("guild_points", tier < thresholds.Count ? $"{from} - {Points(thresholds[tier])}" : from + "+");
        stage.Show(tier, thresholds.Count + 1, GuildData.TierPicture(tier), GuildData.GetMilestoneRankNameFromIndex(tier), range);
        note.Text = LanguageManager.Get("boss_rewards_tier", Points(Guild.GuildPoints));
        Show(
            places.Select(place => new RankPrize(place.From, place.To, GuildBossRules.SeasonRewards(TuningDB.Table, place.From - 1, tier)))
        );
    }

    void UpdateTopRewards()
    {
        var (rank, ends) = (Guild.MechPosition + 1, GuildBossRules.RANK_FINALE_INDEXES);
        stage.Show(0, 1, "chest_royal", rank is null ? LanguageManager.Get("kit_unranked") : $"#{rank}", LanguageManager.Get("club_rank"));
        note.Text = LanguageManager.Get("boss_rewards_rank");
        Show(
            from bracket in ends.Index()
            let first = bracket.Index > 0 ? ends[bracket.Index - 1] + 1 : 1
            select new RankPrize(first, bracket.Item, GuildBossRules.RankRewards(TuningDB.Table, bracket.Index)).For(rank)
        );
    }

    void Show(IEnumerable<RankPrize> prizes)
    {
        rows.Rewind();
        rows.Show(prizes.ToList());
    }
}
