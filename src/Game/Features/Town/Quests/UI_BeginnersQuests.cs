using Game.Lobby;
using Game.Progression;
using Game.Tutorial;
using LocalUnlockType = Game.Progression.XpUnlocksManager.LocalUnlockType;

namespace Game.Quests;

/// <summary>
/// The beginner's quests: three buttons in the lobby, and a prize when all are done.
/// After that the lobby's trays replace them.
/// </summary>
public sealed partial class UI_BeginnersQuests : Component, ILobbyNote
{
    static Ref<UI_BeginnersQuests> instance;

    /// <summary>The sign whose words are shown; -1 for none.</summary>
    int selected = -1;

    public static UI_BeginnersQuests? Instance => instance.Value;

    [LobbyVisit]
    static void OnLobby(bool on)
    {
        if (on)
            Open();
        else
            Instance?.Select(-1);
    }

    /// <summary>Once there is a stall, and until the list is done.</summary>
    public static void Open()
    {
        if (Statistics.Quests.IsBeginnersQuestCompleted)
        {
            Instance?.Node.Destroy();
            return;
        }
        if (Instance is { } open)
        {
            open.Refresh();
            return;
        }
        if (Statistics.Quests.IsBeginnersQuestAvailable && TutorialManager.IsFirstShopTutorialized && UI_HUD.Instance is { } hud)
            Screens.Spawn<UI_BeginnersQuests>(hud.Node);
    }

    bool ILobbyNote.IsOn => selected >= 0;

    void ILobbyNote.Close() => Select(-1);

    protected override void Awake()
    {
        instance = this;
        Listen(UI_Hub.Toggled, HideMe);
        Listen(Events.On_XpLevelUp, OnXpLevelUp);
    }

    protected override void Start()
    {
        Refresh();
        Core.SlideMeX(list, -200, 0.5f);
    }

    /// <summary>A tap elsewhere closes the note; a sign changes it by itself.</summary>
    protected override void Update()
    {
        if (
            selected >= 0
            && PressUtil.GetPressDown()
            && !details.Contains(PressUtil.PressPosition)
            && !signs.Any(static sign => sign.Face.Contains(PressUtil.PressPosition))
        )
            Select(-1);
    }

    void OnXpLevelUp()
    {
        if (!Statistics.Quests.IsBeginnersQuestCompleted)
            return;
        UI_HUD.Instance?.ShowSides(true);
        Node.Destroy();
    }

    /// <summary>The hub needs the room.</summary>
    void HideMe(bool on)
    {
        Core.SetFaderOn(fader, !on);
        if (on)
            Select(-1);
    }

    void Refresh()
    {
        for (var i = 0; i < signs.Length; i++)
        {
            var quest = new BeginnersQuestData(i);
            signs[i].Node.Active = !quest.IsCompleted;
            counts[i].Text = $"{Math.Clamp(quest.Current, 0, quest.Required)}/{quest.Required}";
            signs[i].Note(quest.IsReady ? "!" : "");
            if (quest.IsReady)
                Core.BlinkMe(signs[i].Icon, 0.35f, 1.8f);
            else
                Core.ResetMeWhite(signs[i].Icon);
        }
        finalSign.Node.Active = Statistics.Quests.IsBeginnersFinalReady;
        if (finalSign.Node.Active)
            finalSign.Note("!");
        grid.Arrange();
        Select(-1);
    }

    static bool IsHere => StateManager.ScreenState == ScreenState.MainLobby && Prompt.Instance is null;

    void OnCampaign() => OnQuestClicked(BeginnersQuestRules.Campaign);

    void OnRecruit() => OnQuestClicked(BeginnersQuestRules.Recruit);

    void OnLevelUp() => OnQuestClicked(BeginnersQuestRules.LevelUp);

    void OnQuestClicked(int index)
    {
        if (!IsHere)
            return;
        SoundManager.Click(true);
        var quest = new BeginnersQuestData(index);
        if (!quest.IsReady)
        {
            Select(selected == index ? -1 : index);
            return;
        }
        var (title, message) = (quest.Title, quest.Message);
        SoundManager.ClickPositive();
        Celebrate(title, message, quest.Collect(), Refresh);
    }

    void Select(int index)
    {
        selected = index;
        details.Node.Active = index >= 0;
        if (index < 0)
            return;
        var quest = new BeginnersQuestData(index);
        title.Text = quest.Title;
        message.Text = quest.Message;
        progress.Text!.Text = $"{Math.Max(quest.Current, 0)}/{quest.Required}";
        progress.Run((float)quest.Current / quest.Required);
        reward.UpdateMyVisuals(quest.GetReward(1));
        details.Node.Y = grid.Node.Y + signs[index].Node.Y;
        Motion.Pop(details);
    }

    void OnGoClicked()
    {
        if (!IsHere || selected < 0)
            return;
        SoundManager.Click(true);
        var target = selected switch
        {
            BeginnersQuestRules.Campaign => ScreenState.CampaignZone,
            BeginnersQuestRules.Recruit => ScreenState.Recruit,
            _ => ScreenState.Heroes,
        };
        Select(-1);
        StateManager.GoTo(target);
    }

    void OnFinalClicked()
    {
        if (!IsHere)
            return;
        SoundManager.CollectSuper(true);
        finalSign.Node.Active = false;
        Celebrate(
            LanguageManager.Get("beginners_final_title"),
            LanguageManager.Get("beginners_final_msg"),
            BeginnersQuestData.CollectFinal(),
            OnFinalCollected
        );
    }

    void OnFinalCollected()
    {
        UI_HUD.Instance?.ShowSides(true);
        if (XpUnlocksManager.LaunchUnlockPopup(LocalUnlockType.BeginnersQuest) is { } talk && string.IsNullOrEmpty(UserProfile.DisplayName))
            talk.onFinishCallback = static () => TutorialManager.Instance?.LaunchUsernamePrompt();
        Node.Destroy();
    }

    /// <summary>The reward is the player's already: this only shows it.</summary>
    static void Celebrate(string title, string message, Reward reward, Action done) =>
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = title,
                Message = message,
                VendorName = "guild_vendor_3",
                ButtonText = LanguageManager.Get("btn_collect"),
                Exchange = new() { Reward = reward.Kind, RewardAmount = reward.Amount },
                YesCallBack = () =>
                {
                    Prompt.Instance?.ShowRewardCollection();
                    UI_MainScreen.Instance?.ReloadAllNotis();
                    done();
                },
            }
        );
}
