/*
 * Describes the storybook fight and turns the number of chapters beaten into outcome, score and
 * rewards. MakeResults creates the results, which count the chapters once, at that moment, and
 * work from that number afterwards. Save passes it to MyFantasyData.SaveBattleResult, which
 * charges the ticket and credits the currency and perk points from the same tuning entries that
 * Rewards shows.
 */
using Game.Battle;
using Game.Teams;

namespace Game.Fantasy;

/// <summary>A run through the storybook's chapters, with a team that meets the week's requirements.</summary>
[StandIn(
    "Fantasy fights: pool, requirements and auto team, the week's scene, level and vendor in the results, the ways; the backend's side"
)]
public sealed class FantasyFight : UnbuiltFight
{
    public override BattleMode Mode => BattleMode.Fantasy;
    public override Popups Scene => Popups.BATTLE_FANTASY_0;
    public override (Colour Frame, Colour Number, Colour Rim)? SlotColours =>
        (new Colour(1, 0.86f, 0.86f), new Colour(0.95f, 0.9f, 0.8f), new Colour(0.4f, 0.24f, 0.2f));
    public override bool HasBoss => true;

    protected override TeamRules MakeRules() =>
        new()
        {
            HasLoadouts = false,
            IsFillable = true,
            LiftsHeroes = true,
            TeamKey = nameof(BattleMode.Fantasy),
            PurpleTakesWhite = true,
        };

    public override ModeResults MakeResults() => new FantasyResults();
}

/// <summary>Reading on in the storybook: what counts is how many chapters one team got through.</summary>
sealed class FantasyResults : ModeResults
{
    /// <summary>
    /// Read once when the object is made, so BattleData must still be that of this fight. Without
    /// battle data it is 0, which counts as a defeat.
    /// </summary>
    int Beaten { get; } = BattleManager.BattleData?.FantasyRounds.Count ?? 0;

    /// <summary>The team always falls in the end. Whoever has read a chapter has won.</summary>
    protected override bool ReadOutcome(bool isVictorious) => Beaten > 0;

    static int Amount(int index) => TuningDB.GetValue(TuningStats.Fantasy_TuningAmounts, index, true);

    public override string Title => LanguageManager.Get("fantasy_event_title");
    /// <summary>
    /// No chapter gives no score line, one takes the singular text, and two or more the plural.
    /// </summary>
    public override string? Score =>
        Beaten == 0 ? null : LanguageManager.Get(Beaten == 1 ? "fantasy_level_beat" : "fantasy_levels_beat", $"[FFCB52]{Beaten}[-]");
    public override bool PaysAlways => true;
    public override bool HasTips => false;
    public override bool KeepsMusic => true;

    public override IReadOnlyList<Reward> Rewards
    {
        get
        {
            // These two are paid for any run, even one with no chapter beaten. The final points
            // come on top, at the head of the list, and grow with the run: three chapters give
            // three times entry 11.
            List<Reward> rewards = [new(LocalPrize.FantasyPerkPoints, Amount(2)), new(Currency.FantasySoft, Amount(1))];
            if (Beaten > 0)
                rewards.Insert(0, new(LocalPrize.FantasyFinalPoints, Beaten * Amount(11)));
            return rewards;
        }
    }

    /// <summary>
    /// Charges a ticket at every call, so it must run once per fight.
    /// </summary>
    public override void Save() => UserData.MyFantasyData.SaveBattleResult(Beaten);
}
