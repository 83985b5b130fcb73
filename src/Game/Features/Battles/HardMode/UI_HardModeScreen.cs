/*
 * Shows the present hard mode level and lets the player pick a boss or claim gifts. Build creates
 * the widgets once, and RefreshVisuals fills them from the saved record and the level, both on
 * opening and after each claim. A tap on a boss goes through WhyNot, which either names the reason
 * for a refusal or lets the info page open with that fight. A claim that ends the level starts
 * OnLevelComplete, which may lead on to the campaign map. The boss widget draws one mini boss and
 * lends its row of faction signs to the info page.
 */
using Game.Battle;
using Game.Lobby;
using Game.Progression;

namespace Game.HardMode;

/// <summary>A level of hard mode: the big boss, its eight mini bosses and the four gifts. It closes for a fight and opens again afterwards.</summary>
public sealed class UI_HardModeScreen : PopupHelper
{
    /// <summary>
    /// The position in this list is the boss's slot; RefreshVisuals relies on that when it hands
    /// out the heroes.
    /// </summary>
    readonly List<UI_HardModeScreen_BossWidget> miniBosses = [];
    readonly UI_EnemyWidget bigBoss = UI_EnemyWidget.Build(2.8f).At(0, 96);
    readonly Sprite readyGlow = Kit.Part("rays_gold").Sized(620, 620).Spinning(12).At(0, 250);
    Label levelLabel = null!,
        bossCountLabel = null!;
    Sprite bossCount = null!;
    Countdown cooldown = null!;
    PrizeTrack gifts = null!;

    /// <summary>
    /// True only during the one-second wait in OnLevelComplete; IsBusy passes it on.
    /// </summary>
    bool leavesForMap;

    /// <summary>A window that opened in the last second would lie behind the map and appear again in the lobby.</summary>
    public override bool IsBusy => leavesForMap;

    static HardModeRecord Record => UserData.MyHardModeData.Record;

    /// <summary>
    /// The art is numbered from 0 to 3, so a stage of 4 or more keeps island 3.
    /// </summary>
    internal static int Island => Math.Clamp(Statistics.Progress.HardMode.HardModeStage, 0, 3);

    /// <summary>
    /// Built anew at each read, so it follows Island when the level moves on.
    /// </summary>
    internal static Theme Look => new($"BATTLE_HARDMODE_{Island}", 0x9A3478) { Pattern = "skulls", Air = Air.Embers };

    [Screen(ScreenState.HardMode)]
    static void Launch(object? pass) => Screens.Open<UI_HardModeScreen>();

    [Notice(LobbySpot.HardMode)]
    static bool HasGift() => UserData.MyHardModeData.IsAnyGiftReady;

    [Layout("Popups/HardModePopup")]
    static Node Build(UI_HardModeScreen s)
    {
        // The list has to be full before the two rows below are cut from it. Each widget's tap
        // keeps its own slot, since slot is a parameter of the lambda.
        s.miniBosses.AddRange(
            Enumerable
                .Range(0, HardModeRules.SLOT_COUNT)
                .Select(slot => new UI_HardModeScreen_BossWidget(slot, () => s.OnBossClicked(slot)))
        );
        // The boss count and the cooldown clock share the same spot, and RefreshVisuals shows one
        // of them at a time.
        var stage = new Node(
            "stage",
            s.readyGlow,
            s.bigBoss,
            Kit.Touch(420, 400, () => s.OnBossClicked(HardModeRules.BigBoss)).Named("big boss").At(0, 230),
            Kit.Plate("tag", 280, 56).At(0, 510).Holding((s.levelLabel = Kit.Loud("", Token.Heading, 250)).Named("hard stage")),
            (s.bossCount = Kit.Plate("tag", 560, 54)).At(0, 56).Holding(s.bossCountLabel = Kit.Loud("", Token.Body, 520).Golden()),
            (s.cooldown = Kit.Countdown(RefreshTimer.TimerType.Daily, "hardmode_opens_in")).At(0, 56),
            Kit.Key("mutagen_card_1", static () => Screens.Open<UI_HardModeCardScreen>()).Named("mutagen card").At(327, 510)
        );
        // The first four bosses form the upper row and the rest the lower one.
        return Kit.StageScreen(
            s,
            new Page(Look, "fight_hard_mode") { Help = () => Screens.Open<UI_InfoScreen>(help => help.FastLoad = s) },
            stage,
            660,
            Kit.Across(Token.S12, [.. s.miniBosses[..4].Select(static boss => boss.Node)]),
            Kit.Across(Token.S12, [.. s.miniBosses[4..].Select(static boss => boss.Node)]),
            s.gifts = Kit.PrizeTrack("hm_boss_head")
        );
    }

    protected override void Setup()
    {
        Listen(Events.UI_On_HardMode, OnHardMode);
        // The claim callback ignores which gift was tapped, and CollectGifts takes no index, so
        // gifts are not claimed singly.
        gifts.ClaimsAll = true;
        RefreshVisuals();
        Motion.Follow([.. miniBosses.Select(static boss => boss.Node)]);
        if (Statistics.IsXpLevelUpReady)
            UI_MainScreen.OpenLevelUpScreen(isVip: false);
    }

    void OnHardMode(bool on)
    {
        // Nothing more is done if the player is already on the way out.
        if (!on && !quitClicked)
            QuitPopupInstantly();
    }

    void RefreshVisuals()
    {
        // The level object reads the current statistics, so a refresh after a claim already
        // describes the next level.
        var (level, beaten) = (new LevelData.HardModeData(), Record.SlotsBeat.Count);
        // Levels count from 0 but are shown from 1: level 4 reads as 5. The cap keeps a finished
        // player from seeing a level past the last.
        levelLabel.Text = LanguageManager.Get("hardmode_stage", Math.Min(level.Level + 1, Statistics.Progress.HardMode.LastHardModeLevel));
        // There must be a hero for each widget, because the loop looks them up by slot.
        var heroes = level.GetMiniBosses();
        foreach (var (slot, boss) in miniBosses.Index())
            boss.Init(heroes[slot], Record);
        // The fight is made only to learn who stands in the boss's place; it is not the one that
        // will be fought.
        bigBoss.ShowEnemy(
            new HardModeFight { SelectedSlot = HardModeRules.BigBoss }
                .Enemies
                .Team[HardModeRules.BossPlace]
        );
        bigBoss.HeroTypeSprite.Node.Active = bigBoss.LevelLabel.Node.Active = false;
        if (Record.IsBigBossBeat())
            bigBoss.ShowAsDisabled();
        readyGlow.Node.Active = Record.IsBigBossReady();
        // Until the next stage opens there is no boss to count.
        var isFinished = Statistics.Progress.HardMode.IsHardModeFinished;
        // The inner assignment sets the clock, the outer one sets the count to its opposite. In
        // cooldown the clock is on and the count off; once hard mode is finished the clock stays
        // off and the count carries the closing text.
        bossCount.Node.Active = !(cooldown.Node.Active = level.InCooldown && !isFinished);
        // The first match wins, so a finished hard mode hides whatever the record says, and a
        // beaten big boss is reported before a ready one.
        bossCountLabel.Text =
            isFinished ? LanguageManager.Get("hardmode_finished")
            : Record.IsBigBossBeat() ? LanguageManager.Get("hardmode_claim_last")
            : Record.IsBigBossReady() ? LanguageManager.Get("hardmode_boss_ready")
            : LanguageManager.Get("hardmode_defeated", beaten, HardModeRecord.BOSS_REQ);
        // BOSS_REQ + 1 is the highest mark that Gift can ask for, so a finished player sees the
        // track full.
        gifts.Show(
            isFinished ? HardModeRecord.BOSS_REQ + 1 : beaten,
            [.. Enumerable.Range(0, HardModeRecord.TOTAL_GIFTS).Select(Gift)],
            _ => CollectGifts()
        );
    }

    /// <summary>
    /// The marks go up by two wins: index 0 asks for 2, index 1 for 4, and so on, but never more
    /// than BOSS_REQ + 1. Gifts count as collected in order, so with CollectedGifts at 2 the
    /// indexes 0 and 1 are done.
    /// </summary>
    static Milestone Gift(int index) =>
        new(
            Math.Min(2 * index + 2, HardModeRecord.BOSS_REQ + 1),
            HardModeRules.GetHardModeGiftReward(TuningDB.Table, index),
            index < Record.CollectedGifts || Statistics.Progress.HardMode.IsHardModeFinished
        )
        {
            Caption = index == HardModeRecord.TOTAL_GIFTS - 1 ? LanguageManager.Get("boss") : null,
        };

    /// <summary>
    /// Returns whether anything was claimed.
    /// </summary>
    bool CollectGifts()
    {
        if (!UserData.MyHardModeData.IsAnyGiftReady)
            return false;
        // This pays the mutagens, raises the level if it has ended and reports the claim. The
        // refresh has to follow it to draw the new state.
        var endsLevel = UserData.MyHardModeData.CollectGifts();
        RefreshVisuals();
        if (endsLevel)
            StartRoutine(OnLevelComplete());
        return true;
    }

    /// <summary>A new island begins on the map.</summary>
    IEnumerator OnLevelComplete()
    {
        SoundManager.PlaySFX(SFX.HeroJingle);
        FXManager.Instance?.ShowFX(FXtype.n_BiggerPoof, readyGlow.Node.WorldPosition);
        Core.PunchMe(levelLabel, 0.5f, 0.3f);
        Motion.Follow([.. miniBosses.Select(static boss => boss.Node)]);
        // The level has already gone up here, so the question is whether the new level is the
        // first of its zone. If not, the player stays on this screen.
        if (!Statistics.Progress.HardMode.IsFirstZoneLevel)
            yield break;
        // IsBusy holds for the length of the wait and is released before the screen leaves for the
        // map.
        leavesForMap = true;
        yield return MivvoHelper.MivvoWait(1);
        leavesForMap = false;
        UI_ZonePopup.Close();
        LeaveTo(ScreenState.CampaignZone);
    }

    void OnBossClicked(int slot)
    {
        // A tap that meets the daily reset is dropped, as the record on display may belong to the
        // day before.
        if (MivvoHelper.CheckForDailyReset())
            return;
        // WhyNot gives the text key of the first reason that applies, or null if the page may
        // open. A big boss that is not ready gives null too, so its page opens with the fight
        // button unusable.
        if (WhyNot(slot) is { } reason)
        {
            Core.Refuse(LanguageManager.Get(reason));
            return;
        }
        SoundManager.PlaySFX(SFX.TileMatch);
        // The page needs its fight early, because its layout already reads the title and the
        // factions from it.
        Screens.Open<UI_HardModeScreen_LevelInfo>(page => page.Fight = HardModeFight.Against(slot));
    }

    /// <summary>The big boss can be looked at before it can be fought.</summary>
    static string? WhyNot(int slot) =>
        !Statistics.Progress.HardMode.IsHardModeUnlocked ? "hardmode_locked"
        : Statistics.Progress.HardMode.IsHardModeFinished ? "hardmode_finished"
        : Statistics.HardModeLevel >= HardModeRules.GetLevelLimit(TuningDB.Table, Statistics.Progress.Campaign.IsCampaignBeat)
            ? "hardmode_needs_campaign"
        : new LevelData.HardModeData().InCooldown ? "sewer_cooldown_title"
        : Record.IsBigBossBeat() ? "hardmode_claim_last"
        : Record.SlotsBeat.Contains(slot) ? "hardmode_beaten"
        : slot != HardModeRules.BigBoss && Record.IsBigBossReady() ? "hardmode_boss_ready"
        : null;

    public override void BackClicked() => LeaveTo(ScreenState.CampaignZone);
}

/// <summary>A mini boss on the ground of its island, with the two factions that may fight it.</summary>
public sealed class UI_HardModeScreen_BossWidget : Component
{
    const float Width = 170,
        Height = 216;

    /// <summary>
    /// Tints both the portrait and the ground of a boss that may not be fought now, whether beaten
    /// or still closed.
    /// </summary>
    static readonly Colour beaten = new(0.46f, 0.42f, 0.56f);

    readonly int slot;
    readonly Sprite ground = Kit.Part("boss_ground_0"),
        bossSprite = Kit.Picture("Cards", "portrait_full_Joe").Scaled(1.2f),
        frame = Kit.Plate("picture_frame_gold", Width, Height),
        mark = Kit.Part("check").At(0, 6);
    readonly Node factions;

    internal UI_HardModeScreen_BossWidget(int slot, Action tapped)
    {
        this.slot = slot;
        factions = FactionsOf(slot, 50).At(0, -74);
        var card = ground.Named($"boss {slot}");
        // The fade keeps 6 inside the frame: it is 158 wide for a Width of 170, and its foot lies
        // at -102 for a Height of 216.
        var shade = Kit.Part("fade_up").Sized(Width - 12, 110).Pivoted(0.5f, 0).Tinted(Token.Ink.WithAlpha(0.9f)).At(0, 6 - Height / 2);
        card.Holding(bossSprite, shade, factions, mark, frame).Node.Add(this);
        PopupHelper.RegisterButton(card, tapped);
    }

    /// <summary>
    /// Meant for mini boss slots only: a slot without factions would give null and fail here. The
    /// info page asks whether it has the big boss before it calls this.
    /// </summary>
    internal static Node FactionsOf(int slot, float size) =>
        Kit.Across(
            Token.S12,
            [
                .. HardModeRules
                    .GetFactions(slot)!
                    .Select(faction => Kit.Icon(Kit.Atlas, "hero_class_" + Sewers.SewerLooks.Word(faction), size).Node),
            ]
        ).Node;

    /// <summary>
    /// Sets every part for both states, so it can run again on the same widget after a claim.
    /// </summary>
    public void Init(HeroName hero, HardModeRecord record)
    {
        var isOpen = record.MayFight(slot);
        ground.Name = $"boss_ground_{UI_HardModeScreen.Island}";
        bossSprite.Show("Cards", "portrait_full_" + HeroDB.GetRawData(hero)?._prefix);
        bossSprite.Colour = ground.Colour = isOpen ? Colour.White : beaten;
        frame.Name = isOpen ? "picture_frame_gold" : "picture_frame_silver";
        factions.Active = isOpen;
        mark.Node.Active = !isOpen;
        // A closed slot has either been beaten, which shows the check, or cannot be fought for
        // another reason, which shows the padlock.
        mark.Show(Kit.Atlas, record.SlotsBeat.Contains(slot) ? "check" : "padlock_gold", 84);
    }
}
