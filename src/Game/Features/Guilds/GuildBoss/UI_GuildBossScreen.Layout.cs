/*
 * Lays out the boss screen: the stage with the boss, a pager with three lists, and a strip of
 * actions below. Build only creates the nodes and stores them in fields; Refresh in the same class
 * fills them and decides which are active. The countdowns and handlers read the boss when they
 * run, so a replaced boss is followed without building again.
 */
namespace Game.GuildBoss;

public sealed partial class UI_GuildBossScreen
{
    const float StageHeight = 720;

    UI_TabHelper tabs = null!;
    BossStage stage = null!;
    Countdown clock = null!,
        resting = null!;
    UI_GuildBossScreen_SuperAttack attack = null!;
    ButtonHelper askHelp = null!,
        respawn = null!,
        collect = null!;
    Label verdict = null!;
    /// <summary>
    /// Filled by the grid in Build; Refresh shows the same boss in each.
    /// </summary>
    UI_BossCollectWidget[] roles = [];
    Listing<RankRow> attackers = null!;
    Listing<BossLogRow> log = null!;
    Pager pager = null!;
    Node actions = null!;

    [Layout("UI/GuildBossScreen")]
    static Node Build(UI_GuildBossScreen s)
    {
        s.stage = BossStage
            .Build(380)
            .Holding(s.askHelp = BossLooks.Key("boss_help_icon", "boss_key_help", s.OnAskHelpClicked).At(318, 480));
        // The order must match the tabs below: 0 rewards, 1 attackers, 2 log. A tab click centres
        // the page with its index.
        s.pager = Kit.Pages(
            Kit.Scroll(UI_BossCollectWidget.Grid(Kit.PageWidth, out s.roles)),
            (s.attackers = Kit.ListOf(Kit.RankCell(BossLooks.DamageIcon)).WhenEmpty("boss_no_attackers")).Node,
            (s.log = Kit.ListOf(BossLogRow.Build(), gap: Token.S8)).Node
        );
        // These share the same spot, so Refresh has to leave at most one of them visible; the
        // verdict is emptied instead of hidden.
        s.actions = new Node(
            "actions",
            s.attack = UI_GuildBossScreen_SuperAttack.Build(isSolo: false, s.OnAttackClicked),
            s.resting = Kit.Countdown(() => s.boss.RestEnds, "boss_next_attack").Scaled(1.3f).Named("resting"),
            s.respawn = Kit.PricedButton("boss_respawn", s.OnRespawnClicked, Style.Purple, 360, 120).Named("respawn"),
            s.collect = Kit.Button("kit_claim", s.OnCollectClicked, width: 380, height: 112).Named("collect"),
            s.verdict = Kit.Loud("", Token.Heading, 690).Named("verdict")
        ).With(new Widget { Size = new(Kit.PageWidth, 124) });
        var page = new Page(BossLooks.Bay, "results_guild_boss")
        {
            Help = static () => ShowHelp(isSolo: false),
            Timer = s.clock = Kit.Countdown(() => s.boss.NextTurn, "guild_boss_escapes_in"),
            Balances = [Keys(isSolo: false)],
            Tabs = s.tabs = Kit.Tabs(tab => s.pager.Centre(tab), "kit_rewards", "boss_attackers", "boss_key_log"),
        };
        return Kit.StageScreen(s, page, s.stage, StageHeight, s.pager, s.actions);
    }
}
