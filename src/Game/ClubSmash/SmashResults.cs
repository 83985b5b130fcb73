/*
 * Keeps the latest club smash answer in static state and builds the results and their payment from
 * it. The method marked BattleAnswer fills the fields here and in UI_ResultsPopup; Make creates a
 * results object without arguments, so that static state is the only link between the two. The
 * answer must therefore be read first. Raid or boss is taken from BattleManager.BattleMode at each
 * use, so the mode has to stay unchanged from the answer until Save is done.
 */
using System.Text.Json.Nodes;
using Game.Battle;

namespace Game.ClubSmash;

/// <summary>A raid on a rival guild, or a fight against the boss of the day. Both are paid, won or lost.</summary>
sealed class SmashResults : ModeResults
{
    /// <summary>
    /// One class serves both modes; IsBoss tells them apart later.
    /// </summary>
    [BattleResults(BattleMode.ClubSmash, BattleMode.ClubSmashBoss)]
    static ModeResults Make() => new SmashResults();

    // ---------- the answer ----------

    /// <summary>Shields that the attacked place had left; -2 when the answer did not say. At 0 it lies open.</summary>
    static int shields;
    /// <summary>
    /// Holds until the next answer overwrites it, as the shields do.
    /// </summary>
    static bool isDropping;

    /// <summary>
    /// Sets every value anew but adds to the running totals, so one answer should pass through here
    /// only once.
    /// </summary>
    [BattleAnswer(BattleMode.ClubSmash, BattleMode.ClubSmashBoss)]
    static void CheckForClubSmashShebang(JsonObject data)
    {
        // A key with a null value still counts as a drop.
        isDropping = data.ContainsKey(IsBoss ? "clubSmashDrop_boss" : "clubSmashDrop");
        // Null and missing both end as -2, so only a reported 0 means an open place.
        shields = data["cs_log_shields"] is { } left ? Core.TryParseInt(left, true) : -2;
        var points = UI_ResultsPopup.clubSmashPointsAdded = Math.Max(data["cs_log_points"].IntOrZero(), 0);
        // Without a boss result the damage is 0, which cannot beat a stored best of 0 or more.
        var damage = UI_ResultsPopup.BossDamageClubSmash = data["clubSmashBossResult"] is { } dealt
            ? Math.Max(Core.TryParseLong(dealt, true), 0)
            : 0;
        if (!IsBoss && shields == 0)
            Statistics.AddToStatisticsLocally(MivvoStats.ClubSmashTotalVulnerable, 1);
        if (points > 0)
            Statistics.AddToStatisticsLocally(MivvoStats.ClubSmashTotalEarnPoints, points);
        if (damage > Statistics.GetValueLong64(MivvoStats.Guild_Best_CS_DamageFaction))
            Statistics.SetValueLong64(MivvoStats.Guild_Best_CS_DamageFaction, damage);
    }

    // ---------- the results ----------

    static bool IsBoss => BattleManager.BattleMode == BattleMode.ClubSmashBoss;

    public override string Title => LanguageManager.Get(IsBoss ? "smash_boss_dmg_tooltip" : "results_smash");
    public override string DefeatText => LanguageManager.Get(IsBoss ? "results_fight_ended" : "cs_log_status_lose");
    public override string? Score =>
        IsBoss ? $"{LanguageManager.Get("damage_dealt")} [FFCB52]{IntX.GuccifyMe(UI_ResultsPopup.BossDamageClubSmash)}[-]"
        : UI_ResultsPopup.clubSmashPointsAdded > 0 ? LanguageManager.Get("results_points", UI_ResultsPopup.clubSmashPointsAdded)
        : null;
    /// <summary>
    /// A won raid that got no shield count (-2) also falls to the text of the broken shield.
    /// </summary>
    public override string? Note =>
        IsBoss || !IsVictorious ? null : LanguageManager.Get(shields == 0 ? "smash_point_stolen" : "smash_shield_broken");
    public override bool PaysAlways => true;
    public override bool HasTips => false;

    public override IReadOnlyList<Reward> Rewards
    {
        get
        {
            // The first of the pair is listed in any case, the second only as a drop. Losing a
            // raid changes the coins from entry 1 to entry 0 and sets the drop to 0.
            var (sure, drop) = IsBoss
                ? (new Reward(Currency.GuildShekels, Amount(3)), new Reward(Currency.CharmShards, Amount(4)))
                : (
                    new Reward(Currency.GuildCoins, Amount(IsVictorious ? 1 : 0)),
                    new Reward(Currency.SmashBossTickets, IsVictorious ? Amount(2) : 0)
                );
            // Both conditions matter: the flag comes from the answer, the amount from outcome and
            // tuning.
            return isDropping && drop.Amount > 0 ? [sure, drop] : [sure];

            static int Amount(int index) => TuningDB.GetValue(TuningStats.ClubSmash_FightRewards, index, true);
        }
    }

    public override void Save()
    {
        // Rewards is worked out afresh here, so the mode and the static fields must still be those
        // of this fight.
        foreach (var reward in Rewards)
            MivvoHelper.ClaimAnyReward(reward);
        Inventory.ChargeCurrency(IsBoss ? Currency.SmashBossTickets : Currency.SmashTickets, 1);
        Statistics.AddToStatisticsLocally(IsBoss ? MivvoStats.ClubSmashTotalBossTickets : MivvoStats.ClubSmashTotalTickets, 1);
        // The daily count is for raids alone; boss fights appear only in their own ticket total.
        if (!IsBoss)
            Statistics.AddToStatisticsLocally(MivvoStats.ClubSmashDailySmashes, 1);
    }
}
