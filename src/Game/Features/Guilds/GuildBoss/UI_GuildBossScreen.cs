/*
 * Keeps one boss on screen and reacts to the guild, the server and the clock. Each trigger ends in
 * Refresh, which takes the newest data, derives the phase and sets every part from it. The boss
 * comes from the active list while it is there, otherwise from a fetch whose answer arrives in
 * RefreshMe. Update compares the phase with the one last shown, since a boss can escape or a rest
 * can end without any message.
 */
using Game.Guild;
using Game.Social;
using Game.Store;

namespace Game.GuildBoss;

/// <summary>One guild boss: attack it, call for help, bring it back, claim it, and see who did what.</summary>
public sealed partial class UI_GuildBossScreen : BossPopup
{
    GuildBossData boss = null!;
    (BossState State, bool IsResting) shown;
    /// <summary>
    /// Set at the first fetch and not cleared. The fetched boss is not in the list either, so
    /// without this the Refresh after the answer would fetch again, without end.
    /// </summary>
    bool isFetching;

    public override bool IsBusy => PlayFabController.IsQueued(PlayFabCalls.GUILD_BOSS_RESPAWN);

    (BossState State, bool IsResting) Phase => (boss.State, boss.RestEnds > CloudStats.MivvoNow);

    public static void Open(GuildBossData boss) => Screens.Open<UI_GuildBossScreen>(s => s.boss = boss);

    protected override void Setup()
    {
        // Joined before the base Setup, whose first Refresh may already start a fetch.
        pager.Centred = page => PageTurned(page.Index);
        Listen(Bosses.Fetched, RefreshMe);
        base.Setup();
    }

    protected override void Update()
    {
        base.Update();
        // Refresh stores the new phase in shown, so a change leads to one refresh and not one per
        // frame.
        if (!quitClicked && Phase != shown)
            Refresh();
    }

    void RefreshMe(GuildBossData fetched)
    {
        // The event is raised for fetched bosses in general; an answer about another one must not
        // replace this one.
        if (fetched.BossId != boss.BossId)
            return;
        boss = fetched;
        Refresh();
    }

    protected override void Refresh()
    {
        if (Bosses.GetBoss(boss.BossId) is { } listed)
            boss = listed;
        else if (!isFetching)
        {
            // It is finished: the list has only its summary.
            isFetching = true;
            PlayFabManager.GuildFetchBoss(boss.BossId);
        }
        // Stored before the rest, as ShowActions reads shown too.
        var (state, isResting) = shown = Phase;
        // Beaten back or not, both states are in the time before the boss is gone, so the clock
        // stays and changes its words.
        var isEscaping = state is BossState.Respawnable or BossState.RespawnedAlready;
        stage.Show(BossLook.Of(boss), isGone: isEscaping || state == BossState.Escaped);
        clock.Node.Active = isEscaping || state == BossState.Open;
        clock.Says = isEscaping ? "boss_gone_in" : "guild_boss_escapes_in";
        askHelp.Node.Active = boss.CanAskForHelp;
        // An open boss shows either the attack buttons or the rest countdown, depending on whether
        // the rest has ended.
        attack.Node.Active = state == BossState.Open && !isResting;
        attack.Show(boss.IsFree);
        resting.Node.Active = state == BossState.Open && isResting;
        respawn.Node.Active = state == BossState.Respawnable;
        var price = GuildBossRules.RespawnCost(TuningDB.Table);
        // The last argument tells whether the player can pay: with a price of 50, 50 gems are
        // enough and 49 are not.
        respawn.Cost(Kit.Atlas, ItemDrop.LookOf(Currency.Gems).picture, Kit.Amount(price), Inventory.Gems >= price);
        collect.Node.Active = state == BossState.ReadyToCollect;
        // States with a button of their own get an empty verdict. So does a defeated boss with no
        // known slayer.
        verdict.Text = state switch
        {
            BossState.RespawnedAlready => LanguageManager.Get("boss_respawned_already"),
            BossState.Escaped => LanguageManager.Get("guild_boss_escaped"),
            BossState.Collected or BossState.SlayedByOthers when boss.HolderOf(BossRole.Slayer) is { } slayer => LanguageManager.Get(
                "boss_defeated_by",
                Bosses.NameOf(slayer).In(Token.Gold)
            ),
            _ => "",
        };
        ShowActions();
        foreach (var role in roles)
            role.Show(boss);
        // The standings are worked out anew from the damage list at each refresh.
        attackers.Show(GuildSeason.StandingsOf(boss.AttackersDamageList()));
        log.Show([.. LogLines().OrderByDescending(static line => line.At)]);
    }

    /// <summary>
    /// Hits, respawns and the finding are gathered by kind; the caller sorts them by time, newest
    /// first. Logs can be null and then adds no lines, while the finding is always there.
    /// </summary>
    IEnumerable<BossLogLine> LogLines() =>
        [
            .. (boss.Logs ?? []).Select(static hit => new BossLogLine(
                hit.AttackTime,
                BossLooks.DamageIcon,
                LanguageManager.Get("boss_log_hit", Name(hit.AttackerId), Kit.Amount(hit.Damage))
            )),
            .. boss.Respawns.Select(static back => new BossLogLine(
                back.RespawnTime,
                "boss_refresh_icon",
                LanguageManager.Get("boss_respawned_by", Name(back.RespawnerId))
            )),
            new(boss.StartTime, "boss_icon_finder", LanguageManager.Get("boss_found_by", Name(boss.Finder))),
        ];

    /// <summary>
    /// The player's own name gets another colour than the others.
    /// </summary>
    static string Name(string id) => Bosses.NameOf(id).In(id == UserProfile.PlayFabID ? Token.Good : Token.Gold);

    void PageTurned(int page)
    {
        // Select comes first, because ShowActions reads the selected index. This also keeps the
        // tabs right when the page is turned by a swipe.
        tabs.Select(page);
        ShowActions();
    }

    /// <summary>A finished boss has none: the lists get the room of the verdict.</summary>
    void ShowActions() =>
        actions.Active = tabs.IndexSelected == 0 || shown.State is BossState.Open or BossState.Respawnable or BossState.ReadyToCollect;

    /// <summary>
    /// The fight takes its own copy of the id and the free flag as they are at the click.
    /// </summary>
    void OnAttackClicked(int attempts) =>
        new GuildBossFight
        {
            BossId = boss.BossId,
            IsFree = boss.IsFree,
            Attempts = attempts,
            Boss = BossLook.Of(boss),
        }.ChooseTeam();

    void OnCollectClicked()
    {
        SoundManager.ClickPositive();
        // QuitPopup is handed over so that the collect screen can close this one.
        UI_BossCollectScreen.Open(boss, QuitPopup);
    }

    void OnRespawnClicked()
    {
        var price = GuildBossRules.RespawnCost(TuningDB.Table);
        // Checked before the question, so a player without enough gems is not asked to confirm.
        if (Shops.Lacks(Currency.Gems, price))
            return;
        SoundManager.Click(true);
        Ask(
            "guild_confirm_boss_respawn_title",
            LanguageManager.Get("boss_respawn_msg", GuildBossRules.RespawnMinutes(TuningDB.Table), price),
            () => PlayFabManager.GuildBossRespawn(boss.BossId)
        );
    }

    void OnAskHelpClicked() => Ask("guild_ask_help_title", LanguageManager.Get("guild_ask_help_msg"), SendHelp);

    void SendHelp()
    {
        // Checked again, since the boss may have changed while the question was open. If the post
        // is not accepted, no confirmation is shown.
        if (!boss.CanAskForHelp || !ChatManager.Post(ChatTab.Guild, boss.BossMsgId))
            return;
        Core.ShowFeedback(LanguageManager.Get("guild_ask_help_confirmation"));
        Refresh();
    }

    static void Ask(string title, string message, Action yes) =>
        GeneralManager.ShowPromptMessage(
            new()
            {
                PromptType = Prompt.PromptType.Confirmation,
                Title = LanguageManager.Get(title),
                Message = message,
                VendorName = BossLooks.Bay.Keeper,
                YesCallBack = yes,
                NoCallBack = static () => { },
            }
        );
}

/// <summary>What happened to a boss, and when.</summary>
sealed record BossLogLine(DateTime At, string Icon, string Text);

sealed class BossLogRow : Component, IShows<BossLogLine>
{
    /// <summary>
    /// Positions count from the row's centre, so half the page width is taken off to place the icon
    /// 44 from the left edge.
    /// </summary>
    readonly Sprite icon = Kit.Part("white").At(-Kit.PageWidth / 2 + 44, 0);
    readonly Label text = Kit.Text("", Token.Body, 450).Tinted(Token.TextLight).Left().At(-Kit.PageWidth / 2 + 84, 0),
        time = Kit.Text("", Token.Caption, 140).Tinted(Token.TextSoft).Right().At(Kit.PageWidth / 2 - 24, 0);

    public static BossLogRow Build()
    {
        var row = new BossLogRow();
        return Kit.Well(Kit.PageWidth, 68).Named("log").Holding(row.icon, row.text, row.time).Node.Add(row);
    }

    public void Show(BossLogLine line)
    {
        icon.Show(Kit.Atlas, line.Icon, 44);
        (text.Text, time.Text) = (line.Text.WithNumbersIn(Token.Gold), BossLooks.Ago(line.At));
    }
}
