/*
 * Runs the automatic solo battle and shows its outcome in one dialog. Run opens the dialog and
 * sends the call; Receive takes the answer, books the result and starts Climb, which counts the
 * levels and ends in Init with the summary. The loading part and the summary lie in the same
 * dialog, and Init swaps them. Leave is the common way out for the buttons and for the back button
 * once nothing is being counted.
 */
using System.Text.Json.Nodes;

namespace Game.GuildBoss;

/// <summary>Waits for an automatic run up the solo ladder, then says what it has cost and brought.</summary>
public sealed class UI_GuildBossEvent_Auto : PopupHelper
{
    Action showFound = null!;
    Widget loading = null!;
    Label levels = null!,
        subtitle = null!,
        climbed = null!;
    Stack summary = null!;
    RewardRow rewards = null!;
    ButtonHelper confirm = null!,
        go = null!;

    /// <summary>
    /// True as long as the solo battle call is queued.
    /// </summary>
    public override bool IsBusy => PlayFabController.IsQueued(PlayFabCalls.GUILD_BOSS_SOLO_BATTLE);

    /// <param name="showFound">Leads to the guild boss, if one is found.</param>
    public static void Run(Action showFound)
    {
        // The dialog comes first, and no battle is started if it could not be opened.
        if (!MivvoHelper.CheckForDailyReset() && Screens.Open<UI_GuildBossEvent_Auto>(s => s.showFound = showFound) is not null)
            PlayFabManager.AutoBattleSoloBoss();
    }

    [Layout("UI/GuildBossAuto")]
    static Node Build(UI_GuildBossEvent_Auto s) =>
        Kit.Dialog(
            s,
            BossLooks.Court,
            "auto_solo_fight_popup_title",
            s.loading = Kit.Space(240)
                .Holding(Kit.Loading().At(0, 36), s.climbed = Kit.Heading("", Token.Title, Kit.DialogWidth).Named("climbed").At(0, -76)),
            s.summary = Kit.Down(
                    Token.S16,
                    s.levels = Kit.Heading("", Token.Title, Kit.DialogWidth).Named("levels"),
                    s.subtitle = Kit.Prose(""),
                    Kit.Down(0, s.rewards = Kit.Rewards(124)).On("well_paper", Kit.DialogWidth, Token.S24),
                    Kit.Footer(
                        s.confirm = Kit.Button("btn_continue", () => s.Leave(toBoss: false), height: Token.ButtonPrompt).Named("continue"),
                        s.go = Kit.Button("kit_go", () => s.Leave(toBoss: true), height: Token.ButtonPrompt).Named("go")
                    )
                )
                .Off()
        );

    protected override void Setup() => SoundManager.PlaySFX(SFX.SlotsDings);

    internal static void Receive(JsonObject answer, BossResult? result)
    {
        var screen = Screens.Find<UI_GuildBossEvent_Auto>();
        // Without a result there is nothing to count: the dialog closes and the error found in the
        // answer is shown.
        if (result is null)
        {
            screen?.QuitPopup();
            Core.Refuse(LanguageManager.Get(BossFight.GetBattleError(answer)));
            return;
        }
        // Booked whether or not the dialog is still there, since the result counts even if nobody
        // sees it.
        var paid = Bosses.TakeAutoResult(answer, result);
        screen?.Climb(result.Kills, paid, answer.ContainsKey(BossAnswers.Found));
    }

    /// <summary>Counts the levels up before the summary. The back button skips it.</summary>
    void Climb(int levelsBeat, List<Reward> paid, bool isBossFound)
    {
        var (shown, seconds) = (0, GuildBossRules.AutoRunSeconds(TuningDB.Table, levelsBeat));
        // Runs to one more than the levels beaten so that the last one gets its share of the time.
        // With 3 levels the value goes from 0 to 4, its whole part gives 0, 1, 2, 3, and the
        // closing 4 is cut to 3. With no level beaten the label stays empty.
        Tweens
            .Value(this, 0, levelsBeat + 1, seconds, value => Count(Math.Min((int)value, levelsBeat)))
            .Ease(Ease.Linear)
            .RealTime()
            .OnComplete(() => Init(levelsBeat, paid, isBossFound));

        void Count(int level)
        {
            // The tween reports many values per level; only a new whole number changes the text,
            // punches the label and ticks.
            if (level == shown)
                return;
            climbed.Text = LevelsText(shown = level);
            Core.PunchMeSoft(climbed);
            SoundManager.Tick();
        }
    }

    static string LevelsText(int count) => LanguageManager.Get(count == 1 ? "levels_beat_singular" : "levels_beat", count);

    /// <summary>
    /// Fills the summary after the count. The button to the boss exists only when one was found,
    /// and then the continue button becomes the secondary choice.
    /// </summary>
    void Init(int levelsBeat, List<Reward> paid, bool isBossFound)
    {
        (loading.Node.Active, summary.Node.Active, go.Node.Active) = (false, true, isBossFound);
        levels.Text = LevelsText(levelsBeat);
        subtitle.Text =
            LanguageManager.Get("boss_auto_keys", levelsBeat) + (isBossFound ? "\n" + LanguageManager.Get("guild_boss_found_msg") : "");
        rewards.Show(paid);
        confirm.Style = isBossFound ? Style.Secondary : Style.Primary;
        SoundManager.PlaySFX(isBossFound ? SFX.DiceReveal : SFX.DiceShow);
        Motion.Follow([.. rewards.Tiles.Select(static tile => tile.Node)]);
    }

    public override void BackClicked()
    {
        // The first press finishes the count, and its callback opens the summary. With no count
        // running, a press leaves.
        if (Tweens.IsRunning(this))
            Tweens.Complete(this, callbacks: true);
        else
            Leave(toBoss: false);
    }

    void Leave(bool toBoss)
    {
        // A second click must not let the rewards fly again or call showFound twice.
        if (quitClicked)
            return;
        Kit.Fly(rewards.Tiles);
        QuitPopup();
        if (toBoss)
            showFound();
    }
}
