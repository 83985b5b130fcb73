using Game.Battle;
using Game.Profiles;
using Game.Teams;

namespace Game.Spar;

/// <summary>
/// A friendly fight against a team of a profile. Nothing is won or lost. A profile can lie over any screen, so this puts all open
/// screens away for the battle and brings them back as they were.
/// </summary>
public sealed class SparFight : FightMode
{
    FriendProfile opponent = new(null, 0, null);
    UserDataType teamKey = UserDataType.ArenaTeamData;
    (BattleTeam Team, int Level, int Power)? header;
    ScreenState CachedState = ScreenState.MainLobby;
    List<PopupHelper> behind = [];

    public static void Challenge(FriendProfile opponent, UserDataType teamKey, BattleTeam team)
    {
        if (MivvoHelper.CheckForDailyReset())
            return;
        var fight = new SparFight
        {
            opponent = opponent,
            teamKey = teamKey,
            header = (team, 0, team.CalculatedTeamPower),
            Faction = ProfileTeams.FactionOf(teamKey) ?? ColorType.None,
            CachedState = StateManager.ScreenState,
            behind =
            [
                .. PopupHelper
                    .PopupNest!.Children.Where(static node => node.Active)
                    .Select(static node => node.Get<PopupHelper>())
                    .OfType<PopupHelper>(),
            ],
        };
        // A screen that hears that its state is left may close itself.
        if (fight.CachedState != ScreenState.MainLobby)
            StateManager.SetTo(ScreenState.Gameplay);
        fight.ChooseTeam();
    }

    public override BattleMode Mode => BattleMode.Spar;
    public override Popups Scene => Popups.BATTLE_SPAR;
    public override string Title => Label.Escape(opponent.ShownName);
    public override (BattleTeam Team, int Level, int Power)? Opponent => header;

    protected override TeamRules MakeRules() => TeamRules.Usual with { LiftsHeroes = Faction != ColorType.None };

    public override ICall MakeCall(BattleCall usual) =>
        usual with
        {
            Id = opponent.PlayFabId,
            Id2 = teamKey.ToString(),
            Slot = Faction == ColorType.None ? null : 0,
        };

    public override void OnStageSet() => ShowScreens(false);

    public override ModeResults MakeResults() => new SparResults(opponent, header?.Power ?? 0);

    public override ScreenState Back()
    {
        ShowScreens(true);
        return CachedState;
    }

    public override ScreenState Return(bool won) => Back();

    public override ScreenState Retry() => ToTeam();

    public override void Quit()
    {
        foreach (var screen in Enumerable.Reverse(behind))
            screen.QuitPopupInstantly(destroy: true);
    }

    void ShowScreens(bool on)
    {
        foreach (var screen in behind.Where(static screen => !screen.Destroyed))
            screen.Node.Active = on;
    }
}

sealed class SparResults(FriendProfile opponent, int power) : ModeResults
{
    public override string Title => LanguageManager.Get("results_spar");
    public override string VictoryText => LanguageManager.Get("level_youwin");
    public override bool HasWayHome => false;
    public override bool HasTips => false;

    public override Node BuildBlock()
    {
        var row = Kit.RankRow("nav_battle_icon", 640);
        var standing = UI_LeaderboardWidget.StandingOf(opponent, StatisticsType.None);
        row.Show(standing with { Rank = -1, ScoreText = Kit.Amount(power), Detail = Label.Escape(opponent.GuildName), Tapped = null });
        return Kit.Down(
            Token.S16,
            Kit.Loud(IsVictorious ? "spar_won" : "spar_lost").Golden(),
            row.Named("opponent"),
            Kit.Loud("spar_no_stakes", Token.Body, 600)
        );
    }
}
