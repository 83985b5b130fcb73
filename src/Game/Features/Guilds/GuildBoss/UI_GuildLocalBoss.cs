using Game.Profiles;

namespace Game.GuildBoss;

/// <summary>The solo page: the player's own boss, level after level.</summary>
public sealed class UI_GuildLocalBoss : UI_GuildBossEvent
{
    const float StageHeight = 780;

    BossStage stage = null!;
    RewardRow rewards = null!;
    UI_GuildBossScreen_SuperAttack attack = null!;
    ButtonHelper auto = null!;
    Sprite autoSign = null!;
    GuildBossData? found;

    protected override bool IsSolo => true;

    static int BestOneShotLevel => Statistics.GetValue(MivvoStats.SoloBossOneShotLevel);
    static bool IsAutoSoloUnlocked => GuildBossRules.IsAutoSoloUnlocked(TuningDB.Table, Statistics.XpLevel, UserData.CurrentWeekIndex);
    static bool IsAutoPossible => IsAutoSoloUnlocked && GuildBossRules.IsAutoPossible(Bosses.MySoloBossData.SoloLevel, BestOneShotLevel);

    [Layout("UI/GuildLocalBoss")]
    static Node Build(UI_GuildLocalBoss s)
    {
        s.stage = BossStage
            .Build(400)
            .Holding(
                s.MakeGift().At(-318, 540),
                MakeRanks().At(318, 540),
                BossLooks
                    .Key("crown", "boss_key_world", static () => UI_GenericLeaderboard.Open(StatisticsType.GuildSoloLevel))
                    .At(318, 420)
            );
        s.auto = Kit.Button("auto_fight_btn", s.OnAutoFightClicked, Style.Secondary, 176, 104).Named("auto battle");
        s.auto.Face.Holding(s.autoSign = Kit.Icon(Kit.Atlas, ItemDrop.LookOf(Currency.GuildSoloKey).picture, 104).Off());
        return Kit.StageScreen(
            s,
            s.MakePage(BossLooks.Court, "guild_boss_event"),
            s.stage,
            StageHeight,
            Kit.Across(Token.S24, Kit.Loud("boss_kill_rewards", Token.Body, 300), s.rewards = Kit.Rewards(76, 200))
                .On("well", Kit.PageWidth, Token.S8),
            s.MakeTrack(),
            s.attack = UI_GuildBossScreen_SuperAttack.Build(isSolo: true, s.AttackClicked, s.auto)
        );
    }

    protected override void Refresh()
    {
        base.Refresh();
        var solo = Bosses.MySoloBossData;
        stage.Show(BossLook.Of(solo));
        rewards.Show(GuildBossRules.GetRewardsSoloBossKillAtLevel(TuningDB.Table, solo.SoloLevel));
        attack.Show(isFree: false);
        auto.Usable(IsAutoPossible, Style.Secondary);
    }

    protected override void OnReturn()
    {
        base.OnReturn();
        if (found is null)
            return;
        SoundManager.PlaySFX(SFX.DiceReveal);
        var isLucky = found.IsLucky;
        found = null;
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = LanguageManager.Get("guild_boss_found_title"),
                Message = LanguageManager.Get(isLucky ? "boss_found_lucky_msg" : "guild_boss_found_msg"),
                VendorName = BossLooks.Bay.Keeper,
                ButtonText = LanguageManager.Get("kit_go"),
                CancelText = LanguageManager.Get("boss_later"),
                YesCallBack = ShowGuildBosses,
                NoCallBack = static () => { },
            }
        );
    }

    void ShowGuildBosses() => ToggleScreens(isSolo: false);

    void AttackClicked(int attempts)
    {
        var fight = new SoloBossFight
        {
            Attempts = attempts,
            Boss = BossLook.Of(Bosses.MySoloBossData),
            Found = boss => found = boss,
        };
        if (Bosses.IsListFull)
            Ask("boss_list_full_title", LanguageManager.Get("boss_list_full_msg", GuildBossRules.MAX_LIVE_BOSSES), fight.ChooseTeam);
        else
            fight.ChooseTeam();
    }

    const string AutoTooltip = "auto_solo_tooltip"; // not a text

    [TooltipTitle(AutoTooltip)]
    static string NameAuto(string rest) => LanguageManager.Get("auto_solo_fight_popup_title");

    [Explains(AutoTooltip)]
    static string ExplainAuto(string rest) =>
        LanguageManager.Get("boss_auto_not_yet")
        + (
            GuildBossRules.IsAutoPossible(0, BestOneShotLevel)
                ? "\n\n" + LanguageManager.Get("auto_solo_tooltip_info", BestOneShotLevel + 1)
                : ""
        );

    void OnAutoFightClicked()
    {
        if (!IsAutoSoloUnlocked)
            Core.Refuse(LanguageManager.Get("unlocks_at_level", GuildBossRules.AutoSoloXpUnlock(TuningDB.Table)));
        else if (!IsAutoPossible)
            UI_ToolTipWidget.Show(autoSign, AutoTooltip);
        else if (Bosses.IsListFull)
        {
            Core.Refuse(LanguageManager.Get("guild_boss_max_prompt"));
            ShowGuildBosses();
        }
        else if (Inventory.GuildSoloKeys < 1)
            UI_KeyShopScreen.OpenShortOf(Currency.GuildSoloKey);
        else
        {
            SoundManager.Click(true);
            Ask(
                "auto_solo_fight_popup_title",
                LanguageManager.Get("auto_solo_fight_popup_msg", BestOneShotLevel + 1),
                () => UI_GuildBossEvent_Auto.Run(ShowGuildBosses)
            );
        }
    }

    static void Ask(string title, string message, Action yes) =>
        GeneralManager.ShowPromptMessage(
            new()
            {
                PromptType = Prompt.PromptType.Confirmation,
                Title = LanguageManager.Get(title),
                Message = message,
                VendorName = BossLooks.Court.Keeper,
                TopCurrency = Currency.GuildSoloKey,
                YesCallBack = yes,
                NoCallBack = static () => { },
            }
        );
}
