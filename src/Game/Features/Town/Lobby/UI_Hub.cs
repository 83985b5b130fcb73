using Game.Progression;
using Game.Quests;

namespace Game.Lobby;

/// <summary>The panel over the street: the market's houses, or the ways to fight.</summary>
public sealed partial class UI_Hub : Component
{
    public enum HubTypes
    {
        Recruit,
        Casino,
        GemStore,
        Market,
        Charms,
        Mutagens,
    }

    public enum FightModes
    {
        Pvp,
        Sewer,
        Campaign,
        HardMode,
    }

    static Ref<UI_Hub> instance;
    readonly List<UI_Hub_Widget> hudWidgets = [];
    readonly List<UI_FightMode_Widget> fightModeWidgets = [];
    bool isOn,
        isHubView;

    public static UI_Hub? Instance => instance.Value;

    /// <summary>Opened or closed: what lies beside it on the street makes room.</summary>
    public static readonly Signal<bool> Toggled = new();

    public bool IsOn => isOn;

    /// <summary>It shows the houses, not the fights.</summary>
    public bool IsHubView => isHubView;

    protected override void Awake()
    {
        instance = this;
        fader.Alpha = 0;
        Listen(Events.On_XpLevelUp, RefreshAllNotis);
        Listen(Events.On_AndroidBackClicked, OnBack);
    }

    void OnBack()
    {
        if (isOn && StateManager.ScreenState == ScreenState.MainLobby && Prompt.Instance is null)
            OutClicked();
    }

    /// <param name="isHub">The houses; otherwise the ways to fight.</param>
    public void LaunchMe(bool on, bool isHub)
    {
        if (on == isOn && (!on || isHub == isHubView))
            return;
        (isOn, isHubView) = (on, isHub);
        Toggled.Raise(on);
        if (!on)
        {
            Core.FadeMeOut(fader, 0.1f);
            return;
        }
        Core.FadeMeIn(fader, 0.08f);
        Core.SetActive(hubView, isHub);
        Core.SetActive(fightView, !isHub);
        foreach (var tile in fightModeWidgets)
            tile.Refresh();
        foreach (var tile in hudWidgets)
            tile.ShowStatus();
        var view = isHub ? hubView : fightView;
        Core.SlideMe(view, -60, 0.25f);
        Motion.Follow(isHub ? [.. hudWidgets.Select(static tile => tile.Node)] : [.. fightModeWidgets.Select(static tile => tile.Node)]);
    }

    /// <summary>A tap beside the tiles.</summary>
    public void OutClicked()
    {
        SoundManager.FastShoosh(true);
        LaunchMe(false, isHubView);
    }

    public void RefreshAllNotis()
    {
        if (GeneralManager.IsShuttingDown)
            return;
        foreach (var tile in fightModeWidgets)
            tile.Refresh();
        foreach (var tile in hudWidgets)
            tile.Refresh();
        UI_MainScreen.Instance?.naviController.RefreshNotis();
    }

    public void CheckForNotiChange(HubTypes type, bool? force = null) => hudWidgets[(int)type].RefreshNoti(force);

    public bool HasAnyHudNotiOn() => hudWidgets.Exists(static tile => tile.IsNotiOn);

    public bool HasAnyFightNotiOn() => fightModeWidgets.Exists(static tile => tile.IsNotiOn);
}

/// <summary>One house of the market.</summary>
public sealed class UI_Hub_Widget : UnlockXpHelper
{
    internal UI_Hub hub = null!;

    /// <summary>The beginner has summoned all that their quests ask for: from then on badges show only what is new.</summary>
    public static bool IsRecruitBeginnersQuestAchieved => new BeginnersQuestData(BeginnersQuestRules.Recruit).IsAchieved;

    public void Refresh()
    {
        ShowStatus();
        RefreshNoti();
    }

    internal void ShowStatus() =>
        card!.Show(
            !IsXpLocked ? door!.Status
                : XpUnlocksManager.HasXpLock(XpUnlockType) ? LanguageManager.Get("unlocks_at_level", XpLockLevel)
                : LanguageManager.Get("door_mutagens_lock"),
            IsXpLocked
        );

    internal void BgClicked()
    {
        if (StateManager.ScreenState != ScreenState.MainLobby || !TryEnter())
            return;
        hub.LaunchMe(false, true);
        SoundManager.Click(true);
        door!.Enter();
    }

    protected override void ShowLocked()
    {
        if (XpUnlocksManager.HasXpLock(XpUnlockType))
            base.ShowLocked();
        else
            XpUnlocksManager.ShowLockedWarning();
    }
}

/// <summary>One way to fight. The campaign's tile stands for hard mode too, when the player last fought there.</summary>
public sealed class UI_FightMode_Widget : UnlockXpHelper
{
    internal UI_Hub hub = null!;

    public UI_Hub.FightModes Type => (UI_Hub.FightModes)unlockType!;
    bool IsHard => Type == UI_Hub.FightModes.Campaign && UserData.IsHardModeLastSelected;

    /// <summary>The beginner has fought all that their quests ask for: until then the campaign shows a badge.</summary>
    public static bool IsEarlyCampaignBeginnersQuestAchieved => new BeginnersQuestData(BeginnersQuestRules.Campaign).IsAchieved;

    protected override bool WantsPlayer => base.WantsPlayer || Type == UI_Hub.FightModes.Campaign && Notices.IsOn(LobbySpot.HardMode);

    public void Refresh()
    {
        if (Type == UI_Hub.FightModes.Campaign)
        {
            var island = Math.Clamp(IsHard ? Statistics.Progress.HardMode.HardModeStage : Statistics.Progress.Campaign.CampaignStage, 0, 3);
            button.Icon!.Show(Kit.Atlas, $"nav_{(IsHard ? "hardmode" : "campaign")}_icon{island + 1}", 92);
            button.Face.Name = IsHard ? "door_hardmode" : $"door_campaign_{island}";
            button.Say(IsHard ? "fight_hard_mode" : "menu_fight_campaign");
        }
        RefreshSubLabel();
        RefreshNoti();
    }

    public void RefreshSubLabel() => card!.Show(IsCleared ? $"{Status} · {LanguageManager.Get("techno_cleared")}" : Status, IsXpLocked);

    /// <summary>Nothing follows the stage or floor that is shown.</summary>
    bool IsCleared =>
        Type switch
        {
            UI_Hub.FightModes.Pvp => false,
            UI_Hub.FightModes.Sewer => Statistics.SewerLevel_Main >= SewerDB.TotalLevelCount,
            _ => IsHard ? Statistics.Progress.HardMode.IsHardModeFinished : Statistics.Progress.Campaign.IsCampaignBeat,
        };

    string Status =>
        IsXpLocked
            ? LanguageManager.Get("unlocks_at_level", XpLockLevel)
            : Type switch
            {
                UI_Hub.FightModes.Pvp => UserData.PvP.DivisionName,
                UI_Hub.FightModes.Sewer => LanguageManager.Get(
                    "menu_fight_floor",
                    Math.Min(Statistics.SewerLevel_Main + 1, SewerDB.TotalLevelCount)
                ),
                _ when IsHard =>
                    $"{LanguageManager.Get("level_fight")} {Math.Min(Statistics.HardModeLevel + 1, Statistics.Progress.HardMode.LastHardModeLevel)}",
                _ => LevelManager
                    .GetCampaignData(Math.Min(Statistics.CampaignLevel, Statistics.Progress.Campaign.LastCampaignLevel - 1))
                    .Title,
            };

    internal void BgClicked()
    {
        if (StateManager.ScreenState != ScreenState.MainLobby || !TryEnter())
            return;
        SoundManager.Click(true);
        hub.LaunchMe(false, false);
        door!.Enter();
    }
}
