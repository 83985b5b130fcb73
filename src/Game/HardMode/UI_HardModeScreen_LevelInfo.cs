/*
 * Shows the lineup, entry rule and rewards of one hard-mode boss and leads on to the choice of a
 * team. Fight has to be set before the layout is built, as Build takes title and slot from it.
 * Build also fills the three fields that Setup then uses to show enemies, rewards and the state of
 * the button. A click on that button ends in Fight.ChooseTeam.
 */
using Game.Battle;
using Game.Progression;

namespace Game.HardMode;

/// <summary>A boss before its fight: its escort, who may fight it, and the rewards.</summary>
public sealed class UI_HardModeScreen_LevelInfo : PopupHelper
{
    EnemyLineup lineup = null!;
    RewardRow rewards = null!;
    PushButton fightButton = null!;

    public HardModeFight Fight { get; set; } = new();

    bool IsBigBoss => Fight.Slot == HardModeRules.BigBoss;
    /// <summary>
    /// Asked of the record at each use, not stored, so it follows a change while the popup is open.
    /// </summary>
    bool IsOpen => UserData.MyHardModeData.Record.MayFight(Fight.Slot);

    /// <summary>
    /// The middle card has three faces. A mini boss shows its factions, an open big boss shows its
    /// head and says that any team may fight, and a locked one shows the trophies still needed.
    /// </summary>
    [Layout("UI/HardModeLevelInfo")]
    static Node Build(UI_HardModeScreen_LevelInfo s) =>
        Kit.StageScreen(
            s,
            new Page(UI_HardModeScreen.Look, s.Fight.Title)
            {
                Actions = [s.fightButton = Kit.Button("btn_fight", s.OnFightClicked, Style.Primary, 420, 104).Named("fight")],
            },
            (s.lineup = EnemyLineup.Build()).Node,
            EnemyLineup.Height,
            Kit.ThemeCard(Kit.PageWidth, 190)
                .Holding(
                    Kit.Loud(
                            !s.IsBigBoss ? "hardmode_factions"
                                : s.IsOpen ? "hardmode_any_team"
                                : "hardmode_boss_locked",
                            Token.Body,
                            660
                        )
                        .At(0, 56),
                    (
                        s.IsBigBoss && s.IsOpen ? Kit.Icon(Kit.Atlas, "hm_boss_head", 88).Node
                        : s.IsBigBoss ? Trophies()
                        : UI_HardModeScreen_BossWidget.FactionsOf(s.Fight.Slot, 88)
                    ).At(0, -24)
                ),
            Kit.ThemeCard(Kit.PageWidth, 140).WithRewards(Kit.Loud("level_rewards", Token.Heading, 240), s.rewards = Kit.Rewards(96, 360))
        );

    /// <summary>One for each mini boss that opens the way; those still to be defeated are dark.</summary>
    static Node Trophies() =>
        Kit.Across(
            Token.S12,
            [
                .. Enumerable
                    .Range(0, HardModeRecord.BOSS_REQ)
                    .Select(static i =>
                        Kit.Icon(Kit.Atlas, "hm_boss_head", 80)
                            .Tinted(i < UserData.MyHardModeData.Record.SlotsBeat.Count ? Colour.White : Token.Locked)
                            .Node
                    ),
            ]
        ).Node;

    protected override void Setup()
    {
        Listen(Events.UI_On_HardMode, OnHardMode);
        // The boss stands at a fixed place in the lineup. A mini boss is enlarged 1.4 times
        // through the parent of its sprite's node; the big boss is not scaled here.
        var boss = lineup.Enemies[HardModeRules.BossPlace];
        if (!IsBigBoss)
            boss.EnemySprite.Node.Parent!.Scale *= 1.4f;
        lineup.Show(Fight.Enemies);
        boss.ShowHardModeBossFX(IsBigBoss);
        // Comes after Show has filled the lineup, so the level from the progress is the last one
        // written to each enemy.
        foreach (var enemy in lineup.Enemies)
            enemy.OverwriteLevel(Statistics.Progress.HardMode.FakeLevel);
        rewards.Show(new LevelData.HardModeData().GetHardModeRewards(IsBigBoss));
        fightButton.Usable(IsOpen);
    }

    /// <summary>
    /// Only the end of hard mode matters here: the popup then closes at once.
    /// </summary>
    void OnHardMode(bool on)
    {
        if (!on)
            QuitPopupInstantly();
    }

    void OnFightClicked()
    {
        // The button's state was set once in Setup, so the record is asked again before a team can
        // be chosen.
        if (!IsOpen)
        {
            Core.Refuse(LanguageManager.Get("hardmode_boss_locked"));
            return;
        }
        SoundManager.SuperClick();
        Fight.ChooseTeam();
    }
}
