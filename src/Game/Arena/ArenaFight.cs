using System.Text.Json.Nodes;
using Game.Battle;
using Game.Teams;

namespace Game.Arena;

/// <summary>An attack on another player's defenders.</summary>
[StandIn("Arena fights: opponent, ticket prompt and charge, crediting coins and gems, logs, revenge, the ways; the backend's side")]
public sealed class ArenaFight : UnbuiltFight
{
    public override BattleMode Mode => BattleMode.Arena;
    public override Popups Scene => Popups.BATTLE_ARENA;

    protected override TeamRules MakeRules() => TeamRules.Usual with { IsFillable = false, TakesSmallCompany = false };

    public override void OnAnswer(JsonObject answer)
    {
        if (BattleManager.BattleData?.PvpData is { } trophies)
            UI_ResultsPopup.LoadTrophiesResult(trophies);
    }

    public override ModeResults MakeResults() => new ArenaResults();
}

/// <summary>A fight of the arena's log is shown again; <see cref="GameManager.ShowBattleReplay"/> starts it without a team.</summary>
[StandIn("Arena replays: the ways")]
public sealed class ArenaReplay : UnbuiltFight
{
    public override BattleMode Mode => BattleMode.ArenaReplay;
    public override Popups Scene => Popups.BATTLE_ARENA;

    protected override TeamRules MakeRules() => TeamRules.Usual with { HasLoadouts = false };

    public override ModeResults MakeResults() => new ArenaResults();
}

/// <summary>A fight against another player's defenders, or its replay. The backend has counted the trophies already.</summary>
sealed class ArenaResults : ModeResults
{
    bool IsDefended => BattleManager.BattleMode == BattleMode.ArenaReplay && UI_ResultsPopup.isAttackingReplayLog == false;

    /// <summary>The record tells how it went for the attacker.</summary>
    protected override bool ReadOutcome(bool attackerWon) => IsDefended ? !attackerWon : attackerWon;

    public override string Title => LanguageManager.Get("menu_fight_arena");
    public override string VictoryText => LanguageManager.Get("level_youwin");
    public override bool HasWayHome => !IsReplay;
    public override bool WaitsForBackend => !IsReplay;

    public override IReadOnlyList<Reward> Rewards =>
        IsDefended
            ? []
            :
            [
                new(Currency.ArenaCoins, TuningDB.GetValue(TuningStats.Arena_BattleRewards_ArenaCoins, 0, true)),
                new(Currency.Gems, TuningDB.GetValue(TuningStats.Arena_BattleRewards_Gems, 0, true)),
            ];

    /// <summary>All trophies, and in brackets what the fight has changed.</summary>
    public override string? Score
    {
        get
        {
            var delta = UI_ResultsPopup.PlayerTrophyResultDelta;
            return $"{IntX.GuccifyMe(UI_ResultsPopup.PlayerTrophyResult)} ({(delta > 0 ? "[B8EE62]+" : "[FF7D5A]")}{delta}[-])";
        }
    }

    public override void Save()
    {
        Statistics.SetValueLocally(MivvoStats.ArenaRefreshies, 0);
        if (IsVictorious)
            Statistics.AddToStatisticsLocally(MivvoStats.Count_ArenaWins, 1);
    }
}
