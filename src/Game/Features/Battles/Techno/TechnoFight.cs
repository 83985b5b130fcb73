/*
 * Takes one arena fight through the hooks of FightMode. AskBeforeFight settles whether the backend
 * fights the rest of the run. OnBattleTeamConfirmed then hands over to UI_TechnoArena.AutoFight,
 * or hides the arena and goes on to the battle. MakeCall adds the opponent and the formation to
 * the call, OnAnswer claims the reward, and Return brings the arena back. TechnoResults words the
 * outcome and saves it in UserData.MyTechnoArena.
 */
using System.Text.Json.Nodes;
using Game.Battle;
using Game.Profiles;
using Game.Teams;

namespace Game.Techno;

/// <summary>One fight of a run through the techno arena. Coins are paid for a lost one too, as soon as the answer has come.</summary>
public sealed class TechnoFight : FightMode
{
    /// <summary>
    /// Set in AskBeforeFight and read in OnBattleTeamConfirmed, so both act on the same choice even
    /// if the setting changes in between.
    /// </summary>
    bool isAuto;

    static UserData.TechnoArena Arena => UserData.MyTechnoArena;

    public FriendProfile? Match { get; init; }

    /// <summary>The share of health that each of the squad had before the fight, by their kind.</summary>
    public Dictionary<int, float> OldHps { get; private set; } = [];

    public override BattleMode Mode => BattleMode.TechnoArena;
    public override Popups Scene => Popups.BATTLE_TECHNO;
    public override string Backdrop => Look.Scene;
    public override Theme Look => TechnoScreen.Look;
    public override string Title => Label.Escape(Match?.ShownName ?? "");
    public override string FightButtonText => Arena.IsAutoOn ? "techno_auto_title" : base.FightButtonText;
    public override (BattleTeam Team, int Level, int Power)? Opponent => Match?.ArenaDefenseTeam is { } team ? (team, 0, 0) : null;
    public override IReadOnlyList<HeroData> Pool => Arena.AllHeroes;
    public override BattleTeam StartingTeam => Arena.GetCurrentTeam();

    public override float? HealthOf(HeroData hero) => Arena.GetMyHpPercentage(hero);

    protected override TeamRules MakeRules() =>
        new()
        {
            HasLoadouts = false,
            IsAutoCompletable = false,
            LiftsHeroes = false, // the squad was lifted when it was registered
            IsSaved = false,
            OpensDetails = false,
            Filters = Arena.GetFactions(Arena.Record.currentRun ?? 0),
        };

    public override void AskBeforeFight(Action proceed, Action stay)
    {
        // The assignment inside the condition is intended: it keeps the setting for later. Without
        // auto there is nothing to confirm.
        if (!(isAuto = Arena.IsAutoOn))
        {
            proceed();
            return;
        }
        GeneralManager.ShowPromptMessage(
            new()
            {
                PromptType = Prompt.PromptType.Confirmation,
                Title = LanguageManager.Get("techno_auto_title"),
                Message = LanguageManager.Get("techno_auto_msg"),
                VendorName = Look.Keeper,
                YesCallBack = proceed,
                NoCallBack = stay,
            }
        );
    }

    protected override void OnBattleTeamConfirmed()
    {
        // After a daily reset nothing is started, neither a battle nor an automatic run.
        if (MivvoHelper.CheckForDailyReset())
            return;
        if (isAuto)
        {
            // The base method is not reached on this path, so the player goes back to the events
            // screen and the arena takes over from there.
            StateManager.GoTo(Back());
            UI_TechnoArena.Instance?.AutoFight();
            return;
        }
        // Taken before the battle, because GetMyHpPercentage tells the health of the moment.
        // ToDictionary throws on a repeated key, so the squad must not hold two heroes of one
        // kind.
        OldHps = Arena.AllHeroes.ToDictionary(static hero => hero.HeroIndex, Arena.GetMyHpPercentage);
        UI_TechnoArena.Instance?.GoToBattle();
        base.OnBattleTeamConfirmed();
    }

    /// <summary>The kind of fighter on each slot.</summary>
    public int[] Formation =>
        [
            .. Enumerable
                .Range(0, TechnoRules.FightersInBattle)
                .Select(slot => Team?.Team.GetValueOrDefault(slot)?.HeroIndex ?? TechnoRules.Nobody),
        ];

    /// <summary>
    /// Empty slots travel as TechnoRules.Nobody, so the list has FightersInBattle entries however
    /// few heroes are set.
    /// </summary>
    public override ICall MakeCall(BattleCall usual) => usual with { Id = Match?.PlayFabId, TechnoList = Formation };

    /// <summary>
    /// Without battle data the fight counts as lost and pays the reward of a defeat.
    /// </summary>
    public override void OnAnswer(JsonObject answer) =>
        MivvoHelper.ClaimAnyReward(Arena.Rules.FightReward(BattleManager.BattleData?.IsVictorious == true));

    public override ModeResults MakeResults() => new TechnoResults(Match?.StatValue ?? 0);

    public override ScreenState Back() => ScreenState.Events;

    public override ScreenState Return(bool won)
    {
        // The arena screen must be visible again before the state changes. If it no longer exists,
        // there is nothing to return to and the player is sent home.
        if (UI_TechnoArena.Instance is not { } main)
            return GoHome();
        main.OnBackFromBattle(this);
        return Back();
    }

    /// <summary>The fight has counted, so there is no second try.</summary>
    public override ScreenState Retry() => Return(won: false);

    public override void Quit() => UI_TechnoArena.Instance?.CloseAll();
}

/// <summary>
/// Texts and rewards of the results screen. The stake is the opponent's StatValue, or 0 without an
/// opponent, and only a victory wins it.
/// </summary>
sealed class TechnoResults(int stake) : ModeResults
{
    static UserData.TechnoArena Arena => UserData.MyTechnoArena;

    public override string Title => LanguageManager.Get("technoarena_title");
    public override string VictoryText => LanguageManager.Get("level_youwin");
    public override string? Score => IsVictorious ? LanguageManager.Get("techno_fight_trophies", Kit.Amount(Won)) : null;
    public override bool? HasScoreRisen => IsVictorious ? true : null;

    /// <summary>
    /// The fight's trophies are added to those on record, except in a replay. With 120 on record
    /// and a stake of 30, a victory shows 150, a defeat 120 and a replay 120.
    /// </summary>
    public override string Note =>
        LanguageManager.Get("techno_run_trophies", Kit.Amount(Arena.Record.CurrentRunTrophies(Arena.Rules) + (IsReplay ? 0 : Won)));

    /// <summary>
    /// Uses the same rule as TechnoFight.OnAnswer, so what is shown and what is claimed must be
    /// changed together.
    /// </summary>
    public override IReadOnlyList<Reward> Rewards => [Arena.Rules.FightReward(IsVictorious)];
    public override bool PaysAlways => true;
    public override bool HasWayHome => false;
    public override bool HasTips => false;
    public override bool KeepsMusic => true;
    public override bool WaitsForBackend => true;

    int Won => IsVictorious ? stake : 0;

    public override void Save() => Arena.SaveBattleResult(IsVictorious);
}
