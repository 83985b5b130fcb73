/*
 * Reads the server's answer to a club smash raid or boss fight, then shows and pays the results
 * from it. OnAnswer keeps the shields and the drop flag on the fight, but puts points and boss
 * damage into static fields of UI_ResultsPopup. SmashResults draws on both places, so OnAnswer has
 * to run before its texts and Rewards are read. The two fights differ in mode, boss flag and team
 * rules and share the rest through their base class. Save ends the path: it pays the rewards,
 * takes a ticket and counts it.
 */
using System.Text.Json.Nodes;
using Game.Battle;
using Game.Teams;

namespace Game.ClubSmash;

/// <summary>What both fights of the club smash share.</summary>
public abstract class SmashEventFight : UnbuiltFight
{
    /// <summary>Shields that the attacked place had left; -2 when the answer did not say. At 0 it lies open.</summary>
    public int Shields { get; private set; } = -2;

    /// <summary>The fight has brought its extra reward.</summary>
    public bool IsDropping { get; private set; }

    public override Popups Scene => Popups.BATTLE_CLUBSMASH_HQ;
    public override (Colour Frame, Colour Number, Colour Rim)? SlotColours =>
        (new Colour(1, 0.8f, 0.68f), new Colour(1, 0.8f, 0.62f), new Colour(0.37f, 0.21f, 0.19f));

    /// <summary>
    /// These are the keys that OnAnswer reads, for raid and boss together, so a key added there
    /// belongs here too.
    /// </summary>
    public override IEnumerable<string> AnswerKeys =>
        ["clubSmashDrop", "clubSmashDrop_boss", "cs_log_shields", "cs_log_points", "clubSmashBossResult"]; // not a text

    /// <summary>
    /// Each call overwrites all four values, so nothing from an earlier answer lingers when a key
    /// is missing. The totals are added to, however: handling one answer twice would count its
    /// points twice.
    /// </summary>
    public override void OnAnswer(JsonObject data)
    {
        // The key's presence alone decides; its value is not looked at.
        IsDropping = data.ContainsKey(HasBoss ? "clubSmashDrop_boss" : "clubSmashDrop");
        // A missing key and a JSON null both give -2, which keeps "not said" apart from 0, "no
        // shield left".
        Shields = data["cs_log_shields"] is { } left ? Core.TryParseInt(left, true) : -2;
        // Negative points become 0 here, so the total below can only grow.
        var points = UI_ResultsPopup.clubSmashPointsAdded = Math.Max(data["cs_log_points"].IntOrZero(), 0);
        var damage = UI_ResultsPopup.BossDamageClubSmash = data["clubSmashBossResult"] is { } dealt
            ? Math.Max(Core.TryParseLong(dealt, true), 0)
            : 0;
        // Only a raid that reports exactly 0 shields counts; the -2 of a silent answer does not.
        if (!HasBoss && Shields == 0)
            Statistics.AddToStatisticsLocally(MivvoStats.ClubSmashTotalVulnerable, 1);
        if (points > 0)
            Statistics.AddToStatisticsLocally(MivvoStats.ClubSmashTotalEarnPoints, points);
        // Only a higher value replaces the best: with 500 stored, 700 is written, while 500 or 300
        // changes nothing.
        if (damage > Statistics.GetValueLong64(MivvoStats.Guild_Best_CS_DamageFaction))
            Statistics.SetValueLong64(MivvoStats.Guild_Best_CS_DamageFaction, damage);
    }

    /// <summary>
    /// The results hold the fight itself and read Shields and IsDropping when asked, not when they
    /// are made.
    /// </summary>
    public override ModeResults MakeResults() => new SmashResults(this);
}

[StandIn("Club smash raids: faction, opponent, the location's scene, wins and defeats, the ways; the backend's side")]
public sealed class SmashFight : SmashEventFight
{
    public override BattleMode Mode => BattleMode.ClubSmash;

    protected override TeamRules MakeRules() =>
        new()
        {
            HasLoadouts = false,
            IsFillable = false,
            LiftsHeroes = true,
        };
}

[StandIn("Club smash boss: pool, topping up the team, its boosts, the day's faction, the ways; the backend's side")]
public sealed class SmashBossFight : SmashEventFight
{
    public override BattleMode Mode => BattleMode.ClubSmashBoss;
    public override bool HasBoss => true;

    protected override TeamRules MakeRules() =>
        new()
        {
            HasLoadouts = false,
            IsFillable = false,
            LiftsHeroes = true,
            TeamKey = UserData.TeamData.smashBossTeamKey,
            IsEditable = false,
        };
}

/// <summary>A raid on a rival guild, or a fight against the boss of the day. Both are paid, won or lost.</summary>
sealed class SmashResults(SmashEventFight fight) : ModeResults
{
    bool IsBoss => fight is SmashBossFight;

    public override string Title => LanguageManager.Get(IsBoss ? "smash_boss_dmg_tooltip" : "results_smash");
    public override string DefeatText => LanguageManager.Get(IsBoss ? "results_fight_ended" : "cs_log_status_lose");
    /// <summary>
    /// A boss fight shows its damage even at 0; a raid shows points only above 0 and otherwise has
    /// no score line.
    /// </summary>
    public override string? Score =>
        IsBoss ? $"{LanguageManager.Get("damage_dealt")} [FFCB52]{IntX.GuccifyMe(UI_ResultsPopup.BossDamageClubSmash)}[-]"
        : UI_ResultsPopup.clubSmashPointsAdded > 0 ? LanguageManager.Get("results_points", UI_ResultsPopup.clubSmashPointsAdded)
        : null;
    /// <summary>
    /// Only a won raid has a note. Any shield count but 0, the unknown -2 included, gives the text
    /// of the broken shield.
    /// </summary>
    public override string? Note =>
        IsBoss || !IsVictorious ? null : LanguageManager.Get(fight.Shields == 0 ? "smash_point_stolen" : "smash_shield_broken");
    public override bool PaysAlways => true;
    public override bool HasTips => false;
    public override bool KeepsMusic => true;

    public override IReadOnlyList<Reward> Rewards
    {
        get
        {
            // The tuning row is read by place: 0 is the coins of a lost raid, 1 those of a won
            // one, 2 the boss tickets that may drop, 3 and 4 the boss fight's sure reward and
            // drop.
            var (sure, drop) = IsBoss
                ? (new Reward(Currency.GuildShekels, Amount(3)), new Reward(Currency.CharmShards, Amount(4)))
                : (
                    new Reward(Currency.GuildCoins, Amount(IsVictorious ? 1 : 0)),
                    new Reward(Currency.SmashBossTickets, IsVictorious ? Amount(2) : 0)
                );
            // A lost raid has a drop amount of 0, so it lists no drop even when the answer
            // announced one.
            return fight.IsDropping && drop.Amount > 0 ? [sure, drop] : [sure];

            static int Amount(int index) => TuningDB.GetValue(TuningStats.ClubSmash_FightRewards, index, true);
        }
    }

    /// <summary>
    /// Every call pays and charges again, so it must run once for each fight.
    /// </summary>
    public override void Save()
    {
        foreach (var reward in Rewards)
            MivvoHelper.ClaimAnyReward(reward);
        // A raid and a boss fight use up different tickets; the boss tickets are the ones a won
        // raid can drop.
        Inventory.ChargeCurrency(IsBoss ? Currency.SmashBossTickets : Currency.SmashTickets, 1);
        Statistics.AddToStatisticsLocally(IsBoss ? MivvoStats.ClubSmashTotalBossTickets : MivvoStats.ClubSmashTotalTickets, 1);
        if (!IsBoss)
            Statistics.AddToStatisticsLocally(MivvoStats.ClubSmashDailySmashes, 1);
    }
}
