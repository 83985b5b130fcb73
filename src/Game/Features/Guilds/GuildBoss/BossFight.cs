using System.Text.Json;
using System.Text.Json.Nodes;
using Game.Battle;
using Game.Guild;
using Game.Teams;

namespace Game.GuildBoss;

/// <summary>A fight against the player's own boss or the guild's. What counts is the damage, and each try is paid.</summary>
public abstract class BossFight : FightMode
{
    int charged;

    public bool IsSolo => Mode == BattleMode.SoloBoss;

    /// <summary>The factor of the damage, and of the keys unless the attack is free.</summary>
    public int Attempts { get; init; } = 1;

    /// <summary>Null until the answer is there.</summary>
    public BossResult? Result { get; private set; }
    public IReadOnlyList<Reward> Rewards { get; private set; } = [];

    /// <summary>What the header of the team screen shows; null in a fight that a script has made up.</summary>
    public BossLook? Boss { get; init; }

    protected virtual int KeyCost => Attempts;

    public override string Title => BossLooks.NameOf(IsSolo);
    public override Popups Scene => Popups.BATTLE_GUILD;
    public override bool HasBoss => true;
    public override string GiantName => Boss?.Name ?? Title;
    public override ColorType? BossFaction => Boss?.Faction;
    public override Theme Look => IsSolo ? BossLooks.Court : BossLooks.Bay;

    protected override TeamRules MakeRules() => TeamRules.Usual;

    public override Node? BuildHeader(UI_TeamPopup screen) => Boss is null ? null : BossStage.Header(Boss);

    public override ModeResults MakeResults() => new BossResults(this);

    /// <summary>A second fight from the same team screen may find the keys gone.</summary>
    public override void AskBeforeFight(Action proceed, Action stay)
    {
        if (Inventory.GetCurrency(GuildBossRules.KeyOf(IsSolo)) >= KeyCost)
        {
            proceed();
            return;
        }
        BufferManager.ShowNotEnoughCurrency(GuildBossRules.KeyOf(IsSolo));
        stay();
    }

    public override void Pay() => Inventory.ChargeCurrency(GuildBossRules.KeyOf(IsSolo), charged = KeyCost);

    // ---------- navigation: the event's screens stay open behind the battle ----------

    static IEnumerable<PopupHelper> Behind =>
        PopupHelper
            .PopupNest!.ChildrenNow()
            .Select(static node => node.Get<PopupHelper>()!)
            .Where(static screen => screen is BossPopup or UI_GuildPopup);

    /// <summary>Screens lie over the stage, so they are switched off for any battle, a practice fight too.</summary>
    internal static void ShowScreens(bool on)
    {
        foreach (var screen in Behind)
            screen.Node.Active = on;
    }

    public override ScreenState Back()
    {
        ShowScreens(true);
        return ScreenState.Guild;
    }

    public override ScreenState Return(bool won) => Back();

    public override ScreenState Refused() => Back();

    /// <summary>After a practice fight the boss still waits.</summary>
    public override ScreenState Retry() => Team is null ? ToTeam() : Back();

    public override void Quit()
    {
        foreach (var screen in Behind)
            screen.QuitPopup();
    }

    // ---------- the answer ----------

    /// <summary>Pays and counts at once, so that leaving the battle early loses nothing.</summary>
    protected abstract IReadOnlyList<Reward> Settle(JsonObject answer, BossResult result);

    [OnAnswer(
        PlayFabCalls.GUILD_BOSS_SOLO_BATTLE,
        BossAnswers.Error,
        BossAnswers.SoloResult,
        BossAnswers.Found,
        BossAnswers.NewSolo,
        BossAnswers.OneShotLevel,
        BattleCall.Results
    )]
    [OnAnswer(PlayFabCalls.GUILD_BOSS_BATTLE, BossAnswers.Error, BossAnswers.GuildResult, BattleCall.Results)]
    static void LoadBossBattleResult(ServerAnswer answer)
    {
        var data = answer.Result ?? [];
        var result = (data[BossAnswers.SoloResult] ?? data[BossAnswers.GuildResult])?.Deserialize<BossResult>();
        if (answer.Parameters.ContainsKey("name"))
            UI_GuildBossEvent_Auto.Receive(data, result);
        else if (BattleManager.Fight is BossFight fight)
            fight.Receive(data, result);
    }

    /// <summary>The key of the text that says why there was no fight.</summary>
    internal static string GetBattleError(JsonObject answer) =>
        answer[BossAnswers.Error]?.ToString() switch
        {
            BossErrors.Escaped => "guild_boss_escaped",
            BossErrors.EventOver or BossErrors.EventPaused => "guild_event_ended",
            BossErrors.Defeated => "guild_event_already_defeated",
            BossErrors.Resting => "boss_resting_msg",
            BossErrors.TooMany => "guild_boss_max_prompt",
            _ => "battle_failed",
        };

    void Receive(JsonObject answer, BossResult? result)
    {
        if ((Result = result) is null)
        {
            Inventory.AddToCurrency(GuildBossRules.KeyOf(IsSolo), charged);
            charged = 0;
            BattleManager.Refuse(GetBattleError(answer));
            return;
        }
        Rewards = Settle(answer, Result);
        BattleManager.LoadServerResult(answer);
    }
}

public sealed class SoloBossFight : BossFight
{
    public override BattleMode Mode => BattleMode.SoloBoss;

    /// <summary>Gets the guild boss that the win has found.</summary>
    public Action<GuildBossData>? Found { get; init; }

    public override ICall MakeCall(BattleCall usual) =>
        new SoloBossBattleCall(Attempts, usual.TeamKey, usual.TeamsData, usual.SaveArenaTeam);

    protected override IReadOnlyList<Reward> Settle(JsonObject answer, BossResult result)
    {
        if (GuildBossData.Read(answer[BossAnswers.Found]) is { } boss)
            Found?.Invoke(boss);
        return Bosses.UpdateSoloBossStats(answer, result, Attempts);
    }
}

public sealed class GuildBossFight : BossFight
{
    public override BattleMode Mode => BattleMode.GuildBoss;

    public string BossId { get; init; } = "";
    public bool IsFree { get; init; }

    protected override int KeyCost => IsFree ? 0 : Attempts;

    public override string SceneryOf(string scene) => BossLooks.Bay.Scene;

    public override string Backdrop => BossLooks.Bay.Scene;

    public override ICall MakeCall(BattleCall usual) =>
        new GuildBossBattleCall(BossId, Attempts, usual.TeamKey, usual.TeamsData, usual.SaveArenaTeam);

    protected override IReadOnlyList<Reward> Settle(JsonObject answer, BossResult result)
    {
        var coins = GuildBossRules.AttemptReward(TuningDB.Table, isSolo: false, Attempts);
        MivvoHelper.ClaimRewards(coins);
        Statistics.Scores.CountGuildAttack(result.Damage);
        return [coins];
    }
}

sealed class BossResults(BossFight fight) : ModeResults
{
    /// <summary>The boss has outlasted the team, not beaten it.</summary>
    readonly bool isOvertime =
        BattleManager.Instance?.IsGuildOvertimed == true && BattleManager.BattleData is { RoundCount: >= 10, IsVictorious: false };

    /// <summary>Its minions need not fall.</summary>
    protected override bool ReadOutcome(bool isVictorious) => fight.Result?.IsKill ?? isVictorious;

    public override string Title => fight.Title;
    public override string Score => $"{LanguageManager.Get("damage_dealt")} {IntX.GuccifyMe(fight.Result?.Damage ?? 0).In(Token.Gold)}";
    public override string VictoryText => LanguageManager.Get("boss_defeated_title");
    public override string DefeatText => isOvertime ? LanguageManager.Get("results_fight_ended") : base.DefeatText;
    public override string? Note =>
        IsVictorious ? null : LanguageManager.Get(isOvertime ? "results_round_10_reached" : "boss_keeps_wounds");
    public override IReadOnlyList<Reward> Rewards => fight.Rewards;
    public override bool PaysAlways => true;
    public override bool HasWayHome => false;
    public override bool HasTips => false;

    public override string PortraitOf(Hero hero) =>
        hero.BattleStats.IsBoss ? BossLooks.FaceOf(fight.IsSolo, fight.Boss?.Faction ?? ColorType.Red) : base.PortraitOf(hero);
}
