using Game.Battle;
using Game.Progression;

namespace Game.Sewers;

/// <summary>A sewer's next floor: its enemies, bonus and rewards. The floors after it can be looked at too.</summary>
public sealed class UI_SewerPopup_Floor : PopupHelper
{
    EnemyLineup lineup = null!;
    Label levelLabel = null!;
    Fact leftFact = null!,
        rightFact = null!;
    RewardRow rewards = null!;
    ButtonHelper arrowMinus = null!,
        arrowPlus = null!,
        playButton = null!,
        resetButton = null!,
        masteryKey = null!;

    /// <summary>How many floors ahead the player looks.</summary>
    int currentLv;

    public LevelData.SewerData Sewer { get; set; } = LevelManager.GetSewerData(ColorType.None);

    int Max => Math.Min(14 - Sewer.IndexDB % 5, SewerDB.TotalLevelCount - Sewer.IndexDB - 1);
    int EnemyMastery => SewerRules.GetShownMastery(TuningDB.Table, Sewer.Level);

    [Layout("UI/SewerFloor")]
    static Node Build(UI_SewerPopup_Floor s)
    {
        var type = s.Sewer.sewerType;
        var stage = new Node(
            "stage",
            s.lineup = EnemyLineup.Build(),
            Kit.Plate("tag", 280, 68).At(0, 640).Holding((s.levelLabel = Kit.Loud("", Token.Title, 250)).Named("floor number")),
            s.arrowMinus = Kit.Key("angle_left", () => s.LookAt(s.currentLv - 1)).Named("earlier").At(-195, 640),
            s.arrowPlus = Kit.Key("angle_right", () => s.LookAt(s.currentLv + 1)).Named("later").At(195, 640),
            s.masteryKey = Kit.Key("MasteryIcon", s.OnMasteryClicked).Named("enemy mastery").At(327, 640),
            type == ColorType.None ? null : Kit.Icon(Kit.Atlas, "hero_class_" + SewerLooks.Word(type), 72).At(-327, 640).Node
        );
        return Kit.StageScreen(
            s,
            new Page(SewerLooks.Theme(type), SewerLooks.Title(type))
            {
                Actions =
                [
                    s.playButton = Kit.Button("btn_fight", s.OnPlayClicked, Style.Primary, 420, 104).Named("fight"),
                    s.resetButton = Kit.Button("sewer_current_floor", () => s.LookAt(0), Style.Secondary, 420, 104).Named("reset"),
                ],
            },
            stage,
            EnemyLineup.Height,
            Kit.ThemeCard(Kit.PageWidth, 190)
                .Holding(
                    Kit.Loud(s.Sewer.IsMain ? "sewer_bonus" : "sewer_entry", Token.Body, 660).At(0, 56),
                    (s.leftFact = Kit.Fact("hero_actual_class_Tank", "", 320, 96)).At(-168, -22),
                    (s.rightFact = Kit.Fact("hero_class_red", "", 320, 96)).At(168, -22)
                ),
            Kit.ThemeCard(Kit.PageWidth, 140).WithRewards(Kit.Loud("level_rewards", Token.Heading, 240), s.rewards = Kit.Rewards(96, 300))
        );
    }

    protected override void Setup()
    {
        Listen(Events.UI_On_Sewer, OnSewer);
        masteryKey.Node.Active = EnemyMastery > 0;
        UpdateLevelInfoVisuals();
    }

    void OnSewer(bool on)
    {
        if (!on)
            QuitPopupInstantly();
    }

    void UpdateLevelInfoVisuals()
    {
        var floor = LevelManager.GetSewerData(Sewer.sewerType, Sewer.IndexDB + currentLv);
        levelLabel.Text = SewerLooks.Floor(Sewer.Level + currentLv);
        lineup.Show(floor.GetBattleTeam());
        rewards.Show(floor.GetRewards());
        if (floor.IsMain)
        {
            var (faction, bonus) = (floor.BonusFaction.ToString().ToLowerInvariant(), $"+{SewerRules.BonusPercent(TuningDB.Table)}%");
            Show(leftFact, $"hero_actual_class_{floor.BonusClass}", "hero_class_" + floor.BonusClass.ToString().ToLowerInvariant(), bonus);
            Show(rightFact, "hero_class_" + faction, "hero_faction_" + faction, bonus);
        }
        else
        {
            var faction = SewerLooks.Word(floor.sewerType);
            Show(leftFact, "hero_class_" + faction, "sewer_faction", LanguageManager.Get("hero_faction_" + faction));
            Show(rightFact, "sewer_achievement_icon", "sewer_wins", $"{floor.DailyLimit}/{SewerRules.MAX_DAILY_ATTEMPTS}");
        }
        arrowMinus.Node.Active = resetButton.Node.Active = currentLv > 0;
        arrowPlus.Node.Active = currentLv < Max;
        playButton.Node.Active = currentLv == 0;
    }

    static void Show(Fact fact, string icon, string name, string value)
    {
        fact.Icon.Show(Kit.Atlas, icon, 60);
        fact.Caption.Text = LanguageManager.Get(name);
        fact.Show(value);
    }

    void LookAt(int ahead)
    {
        currentLv = Math.Clamp(ahead, 0, Max);
        SoundManager.Tick();
        UpdateLevelInfoVisuals();
        Core.PunchMeSoft(levelLabel);
        foreach (var enemy in lineup.Enemies)
            enemy.HighlightMe();
    }

    void OnMasteryClicked() =>
        UI_ToolTipWidget
            .Launch()
            ?.Init(
                masteryKey.Icon,
                LanguageManager.Get("sewer_mastery_tooltip"),
                LanguageManager.Get("sewer_mastery_tooltip_info", EnemyMastery)
            );

    void OnPlayClicked()
    {
        if (!Inventory.Heroes.Any(hero => SewerRules.MayEnter(Sewer.sewerType, hero.Faction)))
        {
            Core.Refuse(LanguageManager.Get("sewer_nobody"));
            return;
        }
        SoundManager.SuperClick();
        UI_SewerPopup.SewerType = Sewer.sewerType;
        new SewerFight().ChooseTeam();
    }

    public override void BackClicked()
    {
        UI_SewerPopup.Clear();
        base.BackClicked();
    }
}
