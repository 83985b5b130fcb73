/*
 * Two lists of boss cards: the guild page with the active bosses and the guild's figures, and the
 * log with the last ones. Both open UI_GuildBossScreen when a card is tapped. The guild page gets
 * tabs, gift and milestones from its base class and adds a refresh by hand, which asks the server
 * and turns an arrow until the call has left the queue. New data does not come back to the click
 * itself; it is shown by Refresh.
 */
using Game.Guild;

namespace Game.GuildBoss;

/// <summary>The guild page: the week's figures and the bosses that are around.</summary>
public sealed class UI_GuildBossTab : UI_GuildBossEvent
{
    const float StageHeight = 470;

    /// <summary>Seconds between two refreshes by hand.</summary>
    const int REFRESH_TOLERANCE = 6;

    Fact points = null!,
        kills = null!,
        rank = null!;
    Listing<UI_BossWidget> bosses = null!;
    ButtonHelper refresh = null!;
    /// <summary>
    /// Far enough in the past that the first click is never held back by the tolerance.
    /// </summary>
    double refreshTime = double.MinValue;

    /// <summary>
    /// Blocked for six seconds after a click, and longer if the call is still queued. A click at
    /// 100 blocks until 106. A guild check queued from elsewhere blocks it as well.
    /// </summary>
    bool IsRefreshing => Time.RealNow < refreshTime + REFRESH_TOLERANCE || PlayFabController.IsQueued(PlayFabCalls.GUILD_CHECK);

    protected override bool IsSolo => false;

    [Layout("UI/GuildBossTab")]
    static Node Build(UI_GuildBossTab s)
    {
        var stage = new Node(
            "quay",
            Kit.Figure(BossLooks.Bay.Keeper, 250, 260).At(0, 30),
            s.MakeGift().At(-318, 230),
            BossLooks.Key("boss_log_icon", "boss_key_log", static () => Screens.Open<UI_GuildBossLog>()).At(-196, 230),
            MakeRanks().At(196, 230),
            s.refresh = Kit.Key("boss_refresh_icon", s.OnRefreshClicked, "boss_key_refresh", size: 80, textWidth: 96)
                .Named("boss_key_refresh")
                .At(318, 230),
            s.points = Kit.Fact("guild_tier_00", "points", 232).Explained("mech_points_tooltip").At(-243, 62),
            s.kills = Kit.Fact("quest_icon_GuildBoss", "boss_kills", 232).Explained("mechs_killed_tooltip").At(0, 62),
            s.rank = Kit.Fact("lb_ranking_icon", "rank", 232).Explained("rank_tooltip").Named("guild place").At(243, 62)
        );
        // Offered in the empty list, so a guild without bosses is led to the solo page.
        var hunt = Kit.Button("boss_go_solo", () => s.ToggleScreens(isSolo: true), Style.Secondary, 300).Named("hunt");
        return Kit.StageScreen(
            s,
            s.MakePage(BossLooks.Bay, "guild_boss_event"),
            stage,
            StageHeight,
            s.MakeTrack(),
            s.bosses = Kit.ListOf(UI_BossWidget.Build(UI_GuildBossScreen.Open)).WhenEmpty("boss_none", hunt)
        );
    }

    protected override void Refresh()
    {
        base.Refresh();
        // The shared parts are already refreshed by the base; without a guild the figures and the
        // list stay as they are.
        if (UserData.MyGuildData is not { } guild)
            return;
        points.Icon.Show(Kit.Atlas, GuildData.TierPicture(guild.MilestonePosition), 56);
        points.Caption.Text = GuildData.GetMilestoneRankNameFromIndex(guild.MilestonePosition);
        points.Show(MivvoHelper.GetGuildPointsString(guild.GuildPoints, abbr: false));
        kills.Show(Kit.Amount(guild.BossKills));
        // The position counts from zero, so 0 is shown as #1. Without a position there are two
        // dashes.
        rank.Show(guild.MechPosition is { } position ? $"#{position + 1}" : "--");
        bosses.Show(Bosses.ActiveBosses);
    }

    protected override void Update()
    {
        base.Update();
        // The button's style serves as the memory of its last state, so Usable is called only on a
        // change.
        if (IsRefreshing != (refresh.Style == Style.Disabled))
            refresh.Usable(!IsRefreshing, Style.Night);
    }

    void OnRefreshClicked()
    {
        // The button can still be clicked while it looks disabled; the click is answered with a
        // sound only.
        if (IsRefreshing)
        {
            SoundManager.Deny();
            return;
        }
        SoundManager.Click(true);
        // Set before the call, so the tolerance runs from the click and not from the answer.
        refreshTime = Time.RealNow;
        PlayFabManager.CheckUpOnGuild(false);
        StartRoutine(TurnArrow());
        bosses.Rewind();
    }

    /// <summary>Until the answer is there, but once at least.</summary>
    IEnumerator TurnArrow()
    {
        var arrow = refresh.Icon!.Node;
        do
        {
            // Back to zero before each turn, so that every pass is a full circle of half a second.
            // The queue is looked at only between turns, so the arrow does not stop halfway.
            arrow.Rotation = 0;
            yield return arrow.RotateTo(-360, 0.5f).RealTime().Ease(Ease.Linear);
        } while (PlayFabController.IsQueued(PlayFabCalls.GUILD_CHECK));
        arrow.Rotation = 0;
    }
}

/// <summary>The bosses that fell or escaped lately.</summary>
public sealed class UI_GuildBossLog : BossPopup
{
    Listing<UI_BossWidget> bosses = null!;

    [Layout("UI/GuildBossLog")]
    static Node Build(UI_GuildBossLog s) =>
        Kit.TaskScreen(
            s,
            new Page(BossLooks.Bay, "boss_log_title") { Says = "boss_log_says" },
            s.bosses = Kit.ListOf(UI_BossWidget.Build(UI_GuildBossScreen.Open)).WhenEmpty("boss_log_empty")
        );

    /// <summary>
    /// Called by BossPopup at the start, on guild changes while the log is seen, and on return to
    /// it.
    /// </summary>
    protected override void Refresh() => bosses.Show(Bosses.LastBosses);
}
