using Game.Account;
using Game.Battle;
using Game.Heroes;
using Game.Lobby;
using Game.Progression;
using Game.Quests;
using Game.Stall;
using Game.Summon;
using Game.Teams;
using LocalUnlockType = Game.Progression.XpUnlocksManager.LocalUnlockType;

namespace Game.Tutorial;

/// <summary>
/// Leads a new player from the first tap to playing alone. It remembers nothing: each time the lobby is entered it sees from the
/// player's records what comes next, so that a player who leaves in the middle goes on from there. The lantern lighter talks, then a
/// hand points at one button after the other; see <see cref="TutorialPointer"/>.
/// </summary>
public sealed class TutorialManager : Component
{
    static Ref<TutorialManager> instance;

    TutorialPointer pointer = null!;
    Routine? step;

    public static TutorialManager? Instance => instance.Value;

    /// <summary>Nobody is led: for tests and for developers who know the way.</summary>
    [SurvivesRelaunch("Set once by the host program")]
    public static bool IsOff { get; set; }

    /// <summary>The player has lost and could make a fighter stronger: the lobby shows how.</summary>
    public static bool HeroLevelUpTutorialOn { get; set; }

    // ---------- what comes next ----------

    public static bool IsTutorialIntroReady => Inventory.HeroCount == 0;
    public static bool IsTutorialFirstBattleReady => Statistics.CampaignLevel == 0;

    static StallData? FirstStall => StoreManager.StoresData.GetValueOrDefault(WeaponType.Nunchucks);

    /// <summary>The first stall waits to be taken over, or has never been opened since.</summary>
    public static bool IsTutorialStallUnlockReady =>
        FirstStall is { } stall
        && (stall.IsReadyToUnlock || stall is { Stars: 1, IsOpen: false, CollectCount: 0 } && Statistics.XpLevel < 3);

    /// <summary>The player has yet to summon, to fight or to open a stall for the first time.</summary>
    public static bool IsLeadingFirstSteps => !IsOff && (IsTutorialIntroReady || IsTutorialFirstBattleReady || IsTutorialStallUnlockReady);

    public static bool IsFirstShopTutorialized => FirstStall is { IsUnlocked: true };
    public static bool IsUsernameTutorialReady =>
        Statistics.Quests.IsBeginnersQuestCompleted && string.IsNullOrEmpty(UserProfile.DisplayName);

    internal static Node Build()
    {
        var s = new TutorialManager();
        s.pointer = TutorialPointer.Build();
        return new Node("tutorial", s.pointer.Node).Add(s).Node;
    }

    protected override void Awake() => instance = this;

    [LobbyVisit]
    static void OnLobby(bool on)
    {
        if (on && !IsOff)
            Instance?.OnMainLobby();
    }

    void OnMainLobby()
    {
        step?.Stop();
        pointer.Hide();
        step = NextStep() is { } steps ? StartRoutine(steps) : null;
    }

    IEnumerator? NextStep() =>
        IsTutorialIntroReady ? LeadToFirstSummon()
        : IsTutorialFirstBattleReady ? LeadToFirstBattle()
        : IsTutorialStallUnlockReady ? LeadToFirstStall()
        : HeroLevelUpTutorialOn ? LeadToTraining()
        : IsUsernameTutorialReady ? AskForName()
        : null;

    [Reset]
    static void Clear() => HeroLevelUpTutorialOn = false;

    // ---------- the steps ----------

    static bool IsIn(ScreenState state) => StateManager.ScreenState == state;

    static Node? Lobby(string name) => UI_MainScreen.Instance?.Node.Find("navigation")?.Find(name);

    static Node? House(string name) => UI_Hub.Instance is { IsOn: true } hub ? hub.Node.Find(name) : null;

    /// <summary>New levels and greetings first; then the guide's talk, until the player has read it all.</summary>
    static IEnumerator Talk(LocalUnlockType type)
    {
        do yield return MivvoHelper.MivvoWaitNull;
        while (
            UI_XpLevelUpPopup.Instance is not null
            || UI_WelcomePopup.Instance is not null
            || UI_UnlockPopup.IsOn
            || Prompt.Instance is not null
        );
        XpUnlocksManager.LaunchUnlockPopup(type);
        while (UI_UnlockPopup.IsOn)
            yield return null;
    }

    IEnumerator LeadToFirstSummon()
    {
        yield return Talk(LocalUnlockType.Introduction);
        yield return pointer.Show(
            static () => Lobby("hub"),
            static () => UI_Hub.Instance is { IsOn: true, IsHubView: true } || !IsIn(ScreenState.MainLobby)
        );
        if (pointer.GaveUp)
            yield break;
        yield return pointer.Show(static () => House("recruit"), static () => IsIn(ScreenState.Recruit));
        if (pointer.GaveUp)
            yield break;
        yield return pointer.Show(static () => UI_RecruitPopup.Instance?.Node.Find("x5"), static () => !IsTutorialIntroReady);
        if (!pointer.GaveUp)
            Core.Log("The first summon is done."); // the window test waits for this line
    }

    IEnumerator LeadToFirstBattle()
    {
        yield return Talk(LocalUnlockType.FirstBattle);
        yield return pointer.Show(
            static () => Lobby("battle"),
            static () => UI_Hub.Instance is { IsOn: true, IsHubView: false } || !IsIn(ScreenState.MainLobby)
        );
        if (pointer.GaveUp)
            yield break;
        yield return pointer.Show(static () => House("campaign"), static () => !IsIn(ScreenState.MainLobby));
        if (pointer.GaveUp)
            yield break;
        yield return pointer.Show(
            static () => UI_ZonePopup.Instance?.Node.Find("progress")?.Find("battle"),
            static () => UI_LevelInfoScreen.Instance is not null || !IsIn(ScreenState.CampaignZone)
        );
        if (pointer.GaveUp)
            yield break;
        yield return pointer.Show(
            static () => UI_LevelInfoScreen.Instance?.Node.Find("fight"),
            static () => UI_TeamPopup.Instance is not null
        );
        if (pointer.GaveUp)
            yield break;
        yield return pointer.Show(
            static () => UI_TeamPopup.Instance?.Node.Find("fight"),
            static () => UI_TeamPopup.Instance is null || BattleManager.Instance is not null
        );
    }

    IEnumerator LeadToFirstStall()
    {
        while (!IsFirstShopTutorialized)
            yield return MivvoHelper.MivvoWaitNull; // the stall shows itself how it is taken over
        yield return MivvoHelper.MivvoWait(1.2f);
        yield return Talk(LocalUnlockType.UnlockFirstShop);
        StoreManager.Instance?.SelectStore(0);
        yield return pointer.Show(
            static () => FirstStall is { IsReadyToOpen: true } ? StoreManager.Stores.FirstOrDefault()?.Node.Find("open stall") : null,
            static () => FirstStall is { IsOpen: true }
        );
        if (pointer.GaveUp)
            yield break;
        yield return MivvoHelper.MivvoWait(0.8f);
        yield return Talk(LocalUnlockType.OpenFirstShop);
        UI_HUD.Instance?.ToggleTickets(true);
        UI_BeginnersQuests.Open();
    }

    IEnumerator LeadToTraining()
    {
        HeroLevelUpTutorialOn = false;
        yield return Talk(LocalUnlockType.HeroLevelUp);
        yield return pointer.Show(static () => Lobby("fighters"), static () => IsIn(ScreenState.Heroes));
        if (pointer.GaveUp)
            yield break;
        yield return pointer.Show(
            static () => UI_HeroesPopup.Instance?.HeroesPage.Cards.FirstOrDefault()?.Node,
            static () => UI_HeroDetailsPopup.Instance is not null
        );
        if (pointer.GaveUp)
            yield break;
        var level = Inventory.HighestHeroLevel;
        yield return pointer.Show(
            static () => UI_HeroDetailsPopup.Instance?.Node.Find("level up"),
            () => Inventory.HighestHeroLevel > level
        );
        if (pointer.GaveUp)
            yield break;
        yield return MivvoHelper.MivvoWait(0.75f);
        yield return Talk(LocalUnlockType.HeroLevelUpFinish);
    }

    // ---------- a name ----------

    /// <summary>After a level-up or a gift the question waits for the next visit.</summary>
    IEnumerator AskForName()
    {
        yield return MivvoHelper.MivvoWaitForRest(0.8f);
        if (AndroidBackButton.IsAloneInLobby)
            LaunchUsernamePrompt();
    }

    public void LaunchUsernamePrompt()
    {
        if (!NameInputScreen.IsOn)
            UI_SettingsPopup_Avatar.LaunchUsernamePrompt(SendUsername, LanguageManager.Get("prompt_username"));
    }

    /// <summary>A player who skips gets a fighter's name. A name that is taken gets four digits behind it, twice at most.</summary>
    void SendUsername(string? name)
    {
        var wanted = string.IsNullOrEmpty(name)
            ? HeroDB.GetAllHeroDataRaw() is { Length: > 0 } heroes
                ? heroes[GameRandom.Shared.Next(heroes.Length)]._name.ToString()
                : "Guest"
            : name;
        BufferManager.Instance?.ShowOverlay(true);
        Send(string.IsNullOrEmpty(name) ? WithDigits() : wanted, 2);

        string WithDigits() => $"{wanted}_{GameRandom.Shared.Next(10_000):0000}";

        void Send(string text, int retries) =>
            ServerLink.Send(
                Requests.SetDisplayName,
                new() { ["displayName"] = text },
                answer =>
                {
                    BufferManager.Instance?.ShowOverlay(false);
                    var chosen = answer["displayName"]?.ToString() ?? text;
                    UserProfile.SetValue(UserProfile.ProfileDataType.DisplayName, chosen);
                    UI_HUD.Instance?.UpdateXpBar();
                    SoundManager.ClickPositive();
                    Core.ShowFeedback(LanguageManager.Get("name_chosen", chosen));
                },
                error =>
                {
                    if (error.Code == ErrorCode.NameNotAvailable && retries > 0)
                    {
                        Send(WithDigits(), retries - 1);
                        return;
                    }
                    BufferManager.Instance?.ShowOverlay(false);
                    Core.LogWarning("Error SubmitNameChange: {0}\n{1}", error.Code, error.ErrorMessage);
                    SoundManager.Deny();
                    Core.ShowFeedbackBad(error.Sentence);
                    if (!Destroyed)
                        LaunchUsernamePrompt();
                }
            );
    }
}
