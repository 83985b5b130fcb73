using System.Text.Json.Nodes;
using Game.Battle;
using Game.Profiles;
using Game.Teams;

namespace Game.Arena;

/// <summary>An attack on another player's defenders.</summary>
public sealed class ArenaFight : FightMode
{
    /// <summary>The opponent. Only a script fights without one.</summary>
    public FriendProfile? Match { get; init; }

    /// <summary>The defeat that this battle avenges.</summary>
    public BattleDataLog? Revenge { get; init; }

    public override BattleMode Mode => BattleMode.Arena;
    public override Popups Scene => Popups.BATTLE_ARENA;
    public override Theme Look => ArenaLook.Theme;
    public override string Title => Label.Escape(Match?.ShownName ?? "");
    public override (BattleTeam Team, int Level, int Power)? Opponent =>
        Match?.ArenaDefenseTeam is { } team ? (team, 0, Match.Power) : null;

    protected override TeamRules MakeRules() => TeamRules.Usual with { IsAutoCompletable = false, TakesSmallCompany = false };

    public override void AskBeforeFight(Action proceed, Action stay) => GeneralManager.Instance?.StartRoutine(Ask(proceed, stay));

    /// <summary>Nobody is offered a ticket while a free refill is due.</summary>
    IEnumerator Ask(Action proceed, Action stay)
    {
        if (Inventory.ArenaTicket < 1)
            UserData.PvP.CheckForArenaRefill();
        while (UserData.PvP.IsRefreshQueued)
            yield return null;
        if (UI_TeamPopup.Instance is null)
            yield break;
        if (Inventory.ArenaTicket > 0)
        {
            Go();
            yield break;
        }
        var (gems, tickets) = ArenaRules.TicketOffer(TuningDB.Table);
        GeneralManager.ShowPromptMessage(
            new()
            {
                Title = LanguageManager.Get("prompt_buy_tickets_title"),
                Message = LanguageManager.Get("prompt_buy_tickets_msg"),
                VendorName = ArenaLook.Theme.Keeper,
                Exchange = new()
                {
                    PriceCurrency = Currency.Gems,
                    Price = gems,
                    Reward = Currency.ArenaTicket,
                    RewardAmount = tickets,
                },
                YesCallBack = Go,
                NoCallBack = stay,
            }
        );

        void Go()
        {
            if (Revenge is not { IsRevengeable: false })
                proceed();
            else
            {
                Core.Refuse(LanguageManager.Get("arena_revenge_expired"));
                stay();
            }
        }
    }

    /// <summary>A ticket that the player has agreed to buy is bought here: the backend learns of it only from the battle.</summary>
    public override void Pay()
    {
        if (Inventory.ArenaTicket < 1)
        {
            var (gems, tickets) = ArenaRules.TicketOffer(TuningDB.Table);
            Inventory.ChargeCurrency(Currency.Gems, gems);
            Inventory.AddToCurrency(Currency.ArenaTicket, tickets);
        }
        Inventory.ChargeCurrency(Currency.ArenaTicket, 1);
    }

    public override ICall MakeCall(BattleCall usual) =>
        usual with
        {
            Id = Match?.PlayFabId,
            Name = UserProfile.DisplayName,
            Msg =
                Revenge is null ? null
                : Revenge.IsAttackingLog ? ArenaRules.AttackMode
                : ArenaRules.DefenseMode,
        };

    /// <summary>Everything is credited here, not on the results: the battle counts even if the player never sees its end.</summary>
    public override void OnAnswer(JsonObject answer)
    {
        if (BattleManager.BattleData is not { PvpData: { } trophies, IsVictorious: var won })
            return;
        Statistics.SetValueLocally(StatisticsType.ArenaPoints, trophies.myEloScore);
        UI_ResultsPopup.LoadTrophiesResult(trophies);
        MivvoHelper.ClaimRewards(ArenaRules.BattleRewards(TuningDB.Table, won));
        Statistics.SetValueLocally(MivvoStats.ArenaRefreshies, 0);
        if (won)
            Statistics.AddToStatisticsLocally(MivvoStats.Count_ArenaWins, 1);
    }

    public override ModeResults MakeResults() => new ArenaResults();

    public override ScreenState Back() =>
        UI_ArenaPopup.ReturnWith(() =>
        {
            Screens.Open<UI_ArenaPopup_ArenaFightList>();
            if (Revenge is not null)
                UI_ArenaPopup_LogScreen.Open(Revenge.IsAttackingLog);
        });

    public override ScreenState Return(bool won) => Match is null ? GoHome() : ScreenState.Arena;

    /// <summary>After a practice fight the opponent still waits; a real battle has brought new ones.</summary>
    public override ScreenState Retry() => Team is null ? ToTeam() : Back();

    public override void Quit() { }
}

/// <summary>A battle of the logs is shown again; <see cref="GameManager.ShowBattleReplay"/> starts it without a team.</summary>
public sealed class ArenaReplay : FightMode
{
    static string OtherName => Label.Escape(UserData.PvP.SelectedMatch?.ShownName ?? "");

    public override BattleMode Mode => BattleMode.ArenaReplay;
    public override Popups Scene => Popups.BATTLE_ARENA;
    public override string Title => OtherName;
    public override bool IsDefending => UI_ResultsPopup.isAttackingReplayLog == false;

    public static void Show(BattleDataLog log)
    {
        if (log.ReplayId is not { } id || StateManager.ScreenState != ScreenState.Arena || MivvoHelper.CheckForDailyReset())
            return;
        UserData.PvP.SelectedMatch = log.Profile;
        GeneralManager.Instance?.StartRoutine(GameManager.ShowBattleReplay(null, id, log.IsAttackingLog, log.Trophies));
    }

    protected override TeamRules MakeRules() => TeamRules.Usual with { HasLoadouts = false };

    /// <summary>Closes the arena only now: if the replay no longer exists, the player stays in the log.</summary>
    public override void OnStageSet() => UI_ArenaPopup.CloseAll();

    public override ModeResults MakeResults() => new ArenaResults();

    public override ScreenState Back()
    {
        var attacks = !IsDefending;
        return UserData.PvP.SelectedMatch is null ? GoHome() : UI_ArenaPopup.ReturnWith(() => UI_ArenaPopup_LogScreen.Open(attacks));
    }

    public override ScreenState Return(bool won) => Back();

    public override ScreenState Retry() => Back();

    public override void Quit() { }
}

/// <summary>The end of a battle or its replay. It only shows: <see cref="ArenaFight.OnAnswer"/> has paid.</summary>
sealed class ArenaResults : ModeResults
{
    static bool IsDefended => BattleManager.Fight.IsDefending;

    /// <summary>The record tells how it went for the attacker.</summary>
    protected override bool ReadOutcome(bool attackerWon) => attackerWon != IsDefended;

    public override string Title => LanguageManager.Get("menu_fight_arena");
    public override string Level => BattleManager.Fight.Title;
    public override string VictoryText => LanguageManager.Get("level_youwin");
    public override bool HasWayHome => BattleManager.BattleMode == BattleMode.Arena;
    public override bool WaitsForBackend => !IsReplay && BattleManager.Fight is ArenaFight { Revenge: null };
    public override bool PaysAlways => true;

    /// <summary>Only for the present defenders: an old defeat may be that of others.</summary>
    public override bool HasTips =>
        !IsDefended
        || UserData
            .TeamData.GetTeam(BattleMode.ArenaDefense)
            .Team.Values.Select(static hero => hero?.Name)
            .ToHashSet()
            .SetEquals(BattleManager.GetHeroesInTeam(true).Select(static hero => (HeroName?)hero.BattleStats.HeroName));

    public override IReadOnlyList<Reward> Rewards => IsDefended ? [] : ArenaRules.BattleRewards(TuningDB.Table, IsVictorious);

    public override bool? HasScoreRisen => UI_ResultsPopup.PlayerTrophyResultDelta is not 0 and var change ? change > 0 : null;

    /// <summary>All trophies, and in brackets what the battle has changed.</summary>
    public override string Score =>
        LanguageManager.Get(
            "arena_result_trophies",
            Kit.Amount(UI_ResultsPopup.PlayerTrophyResult),
            ArenaLook.Change(UI_ResultsPopup.PlayerTrophyResultDelta)
        );
}
