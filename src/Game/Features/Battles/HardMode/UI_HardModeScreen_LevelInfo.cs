/*
 * Presents one chosen boss before the fight: the enemy team, who may take part and what a win
 * pays. The opener sets Fight, Build and Challenge lay out the page for that slot, and Setup fills
 * the lineup, the rewards and the state of the button. Whether the fight is open is read from the
 * player's record each time and not stored. The fight button hands over to Fight.ChooseTeam, and
 * the page closes when hard mode is switched off.
 */
using Game.Battle;
using Game.Progression;

namespace Game.HardMode;

/// <summary>A boss before its fight: its escort, who may fight it, and the rewards.</summary>
public sealed class UI_HardModeScreen_LevelInfo : PopupHelper
{
    EnemyLineup lineup = null!;
    RewardRow rewards = null!;
    ButtonHelper fightButton = null!;

    /// <summary>
    /// To be set before the layout is built, since the title and the challenge card are made from
    /// it and not refreshed later.
    /// </summary>
    public HardModeFight Fight { get; set; } = new();

    bool IsBigBoss => Fight.SelectedSlot == HardModeRules.BigBoss;
    bool IsOpen => UserData.MyHardModeData.Record.MayFight(Fight.SelectedSlot);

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
            s.Challenge(),
            Kit.Spotlight(150, Kit.PageWidth).WithRewards(Kit.Loud("level_rewards", Token.Title, 260), s.rewards = Kit.Rewards(108, 400))
        );

    /// <summary>Who may fight the boss, beside its bust.</summary>
    Node Challenge()
    {
        // The text and the signs below it run through the same three cases and must change
        // together: a mini boss names its factions, an open big boss takes any team, and a closed
        // one shows the wins still needed.
        var text =
            !IsBigBoss ? "hardmode_factions"
            : IsOpen ? "hardmode_any_team"
            : "hardmode_boss_locked";
        var signs =
            !IsBigBoss ? UI_HardModeScreen_BossWidget.FactionsOf(Fight.SelectedSlot, 80)
            : IsOpen ? Kit.Icon(Kit.Atlas, "hm_boss_head", 80).Node
            : Trophies();
        var card = Kit.PictureCard(
            $"hard_boss_{UI_HardModeScreen.Island}",
            Kit.Down(Token.S12, Kit.Loud(text, Token.Heading, 440), signs).At(-120, 0)
        );
        // The big boss is shown by its emblem; a mini boss by its bust, which needs a hero in the
        // boss's place of the team.
        if (IsBigBoss)
            card.Holding(Kit.Icon(Kit.Atlas, "hm_boss_head", 140).At(240, 0));
        else
            card.Bust(Fight.Enemies.Team[HardModeRules.BossPlace]!.Prefix, 240, 0.6f, looksLeft: true);
        return card.Node;
    }

    /// <summary>One for each mini boss that opens the way; those still to be defeated are dark.</summary>
    static Node Trophies() =>
        Kit.Across(
            Token.S12,
            [
                .. Enumerable
                    .Range(0, HardModeRecord.BOSS_REQ)
                    .Select(static i =>
                        Kit.Icon(Kit.Atlas, "hm_boss_head", 62)
                            .Tinted(i < UserData.MyHardModeData.Record.SlotsBeat.Count ? Colour.White : Token.Locked)
                            .Node
                    ),
            ]
        ).Node;

    protected override void Setup()
    {
        Listen(Events.UI_On_HardMode, OnHardMode);
        var boss = lineup.Enemies[HardModeRules.BossPlace];
        // This multiplies the scale in place, so it may run only once for a lineup: twice would
        // give 1.96.
        if (!IsBigBoss)
            boss.EnemySprite.Node.Parent!.Scale *= 1.4f;
        lineup.Show(Fight.Enemies);
        boss.ShowHardModeBossFX(IsBigBoss);
        // Runs after Show has filled the lineup, and gives all enemies the same displayed level.
        foreach (var enemy in lineup.Enemies)
            enemy.OverwriteLevel(Statistics.Progress.HardMode.FakeLevel);
        // The boss is named outright, because without an argument the rewards follow whoever is
        // next in the record, not the boss on this page.
        rewards.Show(new LevelData.HardModeData().GetHardModeRewards(IsBigBoss));
        fightButton.Usable(IsOpen);
    }

    void OnHardMode(bool on)
    {
        if (!on)
            QuitPopupInstantly();
    }

    void OnFightClicked()
    {
        // The record is asked again at the tap, so the state the button was given in Setup does
        // not decide alone.
        if (!IsOpen)
        {
            Core.Refuse(LanguageManager.Get("hardmode_boss_locked"));
            return;
        }
        SoundManager.SuperClick();
        Fight.ChooseTeam();
    }
}
