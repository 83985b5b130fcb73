using Game.Battle;
using Game.Teams;

namespace Game.Progression;

/// <summary>The ways between the map, the levels and their battles.</summary>
public static class Campaign
{
    /// <summary>To the team's screen for the level that comes next.</summary>
    public static void ChooseTeam()
    {
        Plan();
        StateManager.GoTo(ScreenState.Team);
    }

    static void Plan()
    {
        var level = LevelManager.GetCampaignData();
        FightPlan.Current = new FightPlan(BattleMode.Campaign)
        {
            Title = level.Title,
            Enemies = level.GetBattleTeam(),
            EnemyLevel = level.FakeEnemyLevel,
            EnemyPower = level.FakePower,
            Back = static () => StateManager.GoTo(ScreenState.LevelDetails),
        };
    }

    /// <summary>After a lost fight the player changes his team, or gives up for now.</summary>
    [BattleRetry(BattleMode.Campaign)]
    static ScreenState Retry()
    {
        Plan();
        return ScreenState.Team;
    }

    /// <summary>A win leads to the next level.</summary>
    [BattleReturn(BattleMode.Campaign)]
    static ScreenState Return(bool won) => won ? ScreenState.LevelDetails : Retry();

    [BattleQuit]
    static void CloseMap() => UI_ZonePopup.Close();
}
