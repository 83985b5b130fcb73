/*
 * Turns the server's answer to a solo or guild boss battle into a result, a payment and new
 * records. Both receivers lead to LoadBossBattleResult, which clears the old rewards, refuses the
 * battle if there is an error or no result, and otherwise puts damage and coins into the static
 * state of UI_ResultsPopup. BossResults reads score and rewards from there, so an answer has to be
 * loaded before Save compares its damage with the records. The two sealed fights differ only in
 * their mode, and BossResults looks at that mode to tell solo from guild.
 */
using System.Text.Json.Nodes;
using Game.Battle;
using Game.Teams;

namespace Game.GuildBoss;

/// <summary>A fight against the player's own boss or the guild's. What counts is the damage, and each try is paid.</summary>
public abstract class BossFight : UnbuiltFight
{
    public override Popups Scene => Popups.BATTLE_GUILD;
    public override bool HasBoss => true;

    protected override TeamRules MakeRules() => TeamRules.Usual;

    public override ModeResults MakeResults() => new BossResults();

    // ---------- the answer ----------

    /// <summary>Why there is nothing to fight, in words that the player understands.</summary>
    static readonly Dictionary<string, string> refusals = new()
    {
        ["EVENT_BOSS_ESCAPED"] = "guild_boss_escaped",
        ["EVENT_BOSS_OVER"] = "guild_event_ended",
        ["EVENT_BOSS_COOLDOWN"] = "guild_event_ended",
        ["EVENT_BOSS_DEFEATED"] = "guild_event_already_defeated",
        ["EVENT_BOSS_CHILLIN"] = "guild_event_boss_chillin",
        ["GUILD_BOSS_BOSSES_MAXED"] = "guild_boss_max_prompt",
    };

    [OnAnswer(PlayFabCalls.GUILD_BOSS_SOLO_BATTLE, "GuildBossError", "soloBossResult", "BattleResults")]
    static void ReceiveSolo(ServerAnswer answer) => LoadBossBattleResult(answer, isSolo: true);

    [OnAnswer(PlayFabCalls.GUILD_BOSS_BATTLE, "GuildBossError", "guildBossResult", "BattleResults")]
    static void ReceiveGuild(ServerAnswer answer) => LoadBossBattleResult(answer, isSolo: false);

    /// <summary>Pays the try, or tells why there was none. An answer that cannot be read pays nothing.</summary>
    static void LoadBossBattleResult(ServerAnswer answer, bool isSolo)
    {
        // Cleared before any check, so that a refused or unreadable answer does not leave the
        // rewards of an earlier fight in the popup.
        UI_ResultsPopup.LoadBossRewards([]);
        if (answer.Result?["GuildBossError"] is { } error)
        {
            // A code that the table lacks falls back to "battle_failed".
            BattleManager.Refuse(refusals.GetValueOrDefault(error.ToString(), "battle_failed"));
            return;
        }
        if (answer.Result?[isSolo ? "soloBossResult" : "guildBossResult"] is not JsonObject result)
        {
            BattleManager.Refuse("battle_failed");
            return;
        }
        // Such an answer ends here with the rewards still empty: no battle is loaded, and neither
        // damage nor coins are set.
        if (result.ContainsKey("AUTO_LEVELSBEAT"))
            return;
        BattleManager.LoadServerResult(answer.Result);
        UI_ResultsPopup.BossDamage = Core.TryParseLong(result["dmg"], true);
        // Zero or less counts as one try. With 3 attempts and a tuning value of 20, the player
        // gets 60 coins.
        var attempts = Math.Max(answer.Parameters["attempts"].IntOrZero(), 1);
        var coins = TuningDB.GetValue(
            isSolo ? TuningStats.Guild_SoloBoss_Key_AttemptRewards : TuningStats.Guild_Boss_Key_AttemptRewards,
            0,
            true
        );
        // The loop below credits what it reads back from LevelRewards, so the currency added is
        // the same that the popup lists.
        UI_ResultsPopup.LoadBossRewards(new() { [Currency.GuildCoins] = attempts * coins });
        foreach (var (currency, amount) in UI_ResultsPopup.LevelRewards)
            Inventory.AddToCurrency(currency, amount);
    }
}

[StandIn("Solo boss fights: the call, keys and their refund, the boss's health, kill rewards, records, the ways; the backend's side")]
public sealed class SoloBossFight : BossFight
{
    public override BattleMode Mode => BattleMode.SoloBoss;
}

[StandIn("Guild boss fights: the call, keys and their refund, the boss's health, slayer and MVP, the ways; the backend's side")]
public sealed class GuildBossFight : BossFight
{
    public override BattleMode Mode => BattleMode.GuildBoss;
}

sealed class BossResults : ModeResults
{
    static bool IsSolo => BattleManager.BattleMode == BattleMode.SoloBoss;

    /// <summary>The boss has outlasted the team, not beaten it.</summary>
    bool IsOvertime { get; } =
        BattleManager.Instance?.IsGuildOvertimed == true && BattleManager.BattleData is { RoundCount: >= 10, IsVictorious: false };

    public override string Title => LanguageManager.Get(IsSolo ? "guild_solo_mechs_title" : "results_guild_boss");
    public override string Score => $"{LanguageManager.Get("damage_dealt")} [FFCB52]{IntX.GuccifyMe(UI_ResultsPopup.BossDamage)}[-]";
    /// <summary>
    /// Overtime is settled when the results are made: IsGuildOvertimed is set, at least 10 rounds
    /// were fought and the battle was not won. Any other loss reads as a defeat.
    /// </summary>
    public override string DefeatText => LanguageManager.Get(IsOvertime ? "results_fight_ended" : "results_defeat");
    public override string? Note => IsOvertime ? LanguageManager.Get("results_round_10_reached") : null;
    public override IReadOnlyList<Reward> Rewards =>
        [.. UI_ResultsPopup.LevelRewards.Select(static reward => new Reward(reward.Key, reward.Value))];
    public override bool PaysAlways => true;
    public override bool HasWayHome => false;
    public override bool HasTips => false;

    public override void Save()
    {
        if (!IsSolo)
        {
            // Damage that only equals the guild record ends the method too, so the one-fight best
            // is looked at only after a new GuildBossDamage.
            if (UI_ResultsPopup.BossDamage <= Statistics.GetValueLong64(StatisticsType.GuildBossDamage))
                return;
            Raise(StatisticsType.GuildBossDamage);
            Raise(MivvoStats.Best_GuildBossDmgOneFight);
            return;
        }
        // The defeat is counted for a win only, while both damage records below can also rise
        // after a loss.
        if (IsVictorious)
            Statistics.AddToStatisticsLocally(MivvoStats.Guild_SoloDefeat, 1);
        Raise(MivvoStats.Guild_SoloDamage_v2);
        Raise(MivvoStats.Best_GuildSoloDamage);
    }

    static void Raise(Enum record)
    {
        // Records only go up: with 500 stored, 400 changes nothing and 600 replaces it.
        if (Statistics.GetValueLong64(record) < UI_ResultsPopup.BossDamage)
            Statistics.SetValueLong64(record, UI_ResultsPopup.BossDamage);
    }
}
