using Game.Heroes;
using Game.LiveEvents;
using Game.Lobby;

namespace Game.Progression;

/// <summary>A level before its fight: who waits there, how strong they are, what they guard. The coming levels of the chapter can be looked at too.</summary>
public sealed partial class UI_LevelInfoScreen : PopupHelper
{
    static Ref<UI_LevelInfoScreen> instance;

    /// <summary>Behind there is less room above the head.</summary>
    const float BossSize = 1.25f,
        BossSizeBehind = 1.1f;

    /// <summary>A boss in the first place steps so far from the frame, which would cut off what it holds.</summary>
    const float StepIn = 36;

    LevelData data = null!;

    /// <summary>How far ahead of the player's level the player looks, and how far they may: up to the chapter's boss.</summary>
    int currentLv,
        max;

    public static UI_LevelInfoScreen? Instance => instance.Value;

    [Screen(ScreenState.LevelDetails)]
    static void Launch(object? pass) => Screens.Open<UI_LevelInfoScreen>();

    protected override void Awake()
    {
        instance = this;
        base.Awake();
        Listen(Events.UI_On_LevelDetails, OnLevelDetails);
    }

    /// <summary>Closes when its state is left, so that it is rebuilt with the current level on return.</summary>
    void OnLevelDetails(bool on, LevelData? level)
    {
        if (!on)
            QuitPopupInstantly();
    }

    protected override void Setup()
    {
        UI_HolidayGift.HideIn(this, GiftPlaces.LevelInfo);
        var level = LevelManager.GetCampaignData();
        max = level.BossLevel - level.GlobalIndex;
        Show(0);
        if (!UI_FightMode_Widget.IsEarlyCampaignBeginnersQuestAchieved)
            Core.BlinkMe(fightButton.Get<ButtonHelper>()!.Face, 0.5f, 1.4f);
    }

    public override void PlayIntro()
    {
        base.PlayIntro();
        Motion.Follow([.. enemies.Select(static enemy => enemy.Node)]);
        Core.BunchPunch(rewardIcons, -1, 0.5f);
        Core.PunchMe(powerLabel, 0.5f, 0.25f);
        Announce();
    }

    void Show(int ahead)
    {
        currentLv = ahead;
        data = LevelManager.GetCampaignData(Statistics.CampaignLevel + ahead);
        titleLabel.Text = data.Title;
        subtitleLabel.Text = $"{LanguageManager.Get("level_chapter2", data.ChapterIndex + 1)}  ·  {data.LevelIndex + 1}/{data.ChapterSize}";
        RefreshTeam();
        RefreshBoss();
        RefreshRewards();
        Core.SetActive(arrowMinus, currentLv > 0);
        Core.SetActive(arrowPlus, currentLv < max);
        Core.SetActive(fightButton, currentLv == 0);
        Core.SetActive(resetButton, currentLv > 0);
    }

    void RefreshTeam()
    {
        var team = data.GetBattleTeam().Team;
        for (var slot = 0; slot < enemies.Length; slot++)
        {
            enemies[slot].ShowEnemy(team.GetValueOrDefault(slot));
            if (data.FakeEnemyLevel > 0)
                enemies[slot].OverwriteLevel(data.FakeEnemyLevel);
        }
        powerLabel.Text = data.FakePower > 0 ? IntX.GuccifyMe(data.FakePower) : "";
    }

    /// <summary>A boss has a name, a light, and a skill that the player should know of before the fight.</summary>
    void RefreshBoss()
    {
        var boss = data.IsBoss ? data.Boss : null;
        foreach (var node in (Node[])[bossTag, bossAir, bossLight.Node, danger])
            node.Active = boss is not null;
        powerTag.Node.Y = boss is null ? TagY : BossTagY;
        var isStronger = boss is not null && data.FakePower > UserData.TeamData.GetTeam(BattleMode.Campaign).CalculatedTeamPower;
        powerLabel.Colour = isStronger ? Token.Bad : Token.TextLight;
        foreach (var enemy in enemies)
        {
            Tweens.Complete(enemy.EnemySprite.Node);
            enemy.EnemySprite.Node.Scale = Vector2.One;
            enemy.EnemySprite.Node.Parent!.X = 0;
        }
        if (boss is null)
            return;
        var place = enemies[boss.TeamIndex];
        place.EnemySprite.Node.Scale = new(boss.TeamIndex < 3 ? BossSize : BossSizeBehind);
        var side = boss.TeamIndex == 0 ? StepIn : 0;
        place.EnemySprite.Node.Parent!.X = side;
        bossLight.Node.Position = place.Node.Position + new Vector2(side, 80);
        bossLight.Colour = ColorList.GetHighlightColor(boss.Faction, 0.8f);
        bossLabel.Text = $"{LanguageManager.Get("boss")}  {boss.DisplayName.In(Token.Gold)}";
        skillGround.Show(Kit.Atlas, "skill_bg_" + boss.Faction, 80);
        skillIcon.Show(Kit.Atlas, $"{boss.Prefix}_0", 72);
        var step = SkillDataRaw.GetArrayTierIndex(0, boss.TotalUpgrades);
        dangerLabel.Text = UI_SkillWidget.GetDescription($"sk_{boss.Prefix}_0", step).WithNumbersIn(Token.Gold);
        dangerLabel.Height = 0; // no limit, so that the whole text is measured
        for (var size = Token.Caption; size >= 14; size--)
        {
            (dangerLabel.FontSize, dangerLabel.LineStep) = (size, size + 3);
            if (TextMeasure.Size(dangerLabel).Y <= DangerRoom)
                break;
        }
        dangerLabel.Height = DangerRoom;
    }

    /// <summary>The boss makes itself heard.</summary>
    void Announce()
    {
        if (!data.IsBoss || data.Boss is not { } boss)
            return;
        var figure = enemies[boss.TeamIndex].EnemySprite;
        Motion.Drop(bossTag);
        Core.GlowMe(bossTag.Get<Sprite>()!, 0.7f, 3);
        Tweens.Complete(figure.Node);
        figure.Node.JumpTo(figure.Node.Position, 14, 0.35f).RealTime();
        Core.GlowMe(figure, 0.6f, 2);
        Core.FadeMeIn(dangerLabel, 0.5f, force: true);
        SoundManager.PlaySFX(SFX.BattleBullPuff, 0.7f);
    }

    void RefreshRewards()
    {
        var rewards = data.GetRewards();
        for (var i = 0; i < rewardIcons.Length; i++)
            rewardIcons[i].UpdateMyVisuals(rewards[i]);
    }

    // ---------- looking ahead ----------

    void Swap(int ahead)
    {
        if (ahead < 0 || ahead > max)
            return;
        SoundManager.Tick();
        Show(ahead);
        Core.GlowMe(scenery, 0.2f, 1.5f);
        foreach (var enemy in enemies)
            enemy.HighlightMe();
        foreach (var icon in rewardIcons)
            icon.HighlightMe();
        Announce();
    }

    internal void ArrowPlusClicked() => Swap(currentLv + 1);

    internal void ArrowMinusClicked() => Swap(currentLv - 1);

    internal void ResetClicked() => Swap(0);

    // ---------- navigation ----------

    internal void FightClicked()
    {
        if (currentLv != 0)
            return;
        if (Inventory.HeroCount == 0)
        {
            Core.Refuse(LanguageManager.Get("YOU MUST FIRST RECRUIT FIGHTERS"));
            return;
        }
        SoundManager.SuperClick();
        new CampaignFight().ChooseTeam();
    }

    public override void BackClicked()
    {
        SoundManager.Click(false);
        StateManager.GoTo(ScreenState.CampaignZone); // that closes this screen
    }
}
