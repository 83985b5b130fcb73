/*
 * Shows what a run has earned, in two parts. The results screen works out its verdict from the
 * record in Build, while the run is still the current one; Refresh then finalizes the run, shows
 * what was paid and counts up the trophies. The popup below it explains the reward tiers of a
 * division and ticks the one reached. It only reads the rules and the fights given to it, and pays
 * nothing.
 */
namespace Game.Techno;

/// <summary>The end of a run. The run is ended and paid when the screen opens; the button only lets the rewards fly.</summary>
public sealed class UI_TechnoArena_RunResults : TechnoScreen
{
    RewardRow rewards = null!;
    ButtonHelper collectButton = null!;
    Node emblem = null!;
    Label trophiesLabel = null!;
    /// <summary>
    /// Worked out in Build and kept for the count in Refresh, which runs after the run has been
    /// finalized.
    /// </summary>
    int trophies;

    /// <summary>Paid already by an auto battle, whose fights have no results of their own.</summary>
    public int AutoCoins { get; set; }

    [Layout("UI/TechnoArenaRunResults")]
    static Node Build(UI_TechnoArena_RunResults s)
    {
        // Without a current run or division both fall back to 0.
        var (run, division) = (Record.currentRun ?? 0, Record.division ?? 0);
        var isPerfect = Record.Wins >= Rules.MAX_RUN_FIGHTS;
        // A perfect run in the top division opens nothing new, so it gets the plain verdict for
        // completion.
        var isNewDiv = isPerfect && division < TechnoRules.TopDivision;
        s.trophies = Record.CurrentRunTrophies(Rules);
        var earlier = Record.GetRunRecord(Rules, run);
        // A comparison with null is false, so a first result counts as the best: no earlier record
        // and 30 trophies give true, 30 against 30 gives false. A run without trophies is never a
        // best.
        var isBest = s.trophies > 0 && !(earlier >= s.trophies);
        // The order matters: a perfect run is named before any comparison with earlier ones, and
        // the last case may read earlier.Value because null has been dealt with above it.
        var verdict =
            isNewDiv ? LanguageManager.Get("techno_ring_open", GetDivName(division + 1))
            : isPerfect ? LanguageManager.Get("techno_completed")
            : earlier is null ? GetDivName(division)
            : isBest ? LanguageManager.Get("techno_improved")
            : LanguageManager.Get("techno_best_attempt", Kit.Amount(earlier.Value));
        var content = Kit.Down(
            Token.S24,
            new Node("stage", s.emblem = Emblem(isNewDiv ? division + 1 : division, 250)).With(new Widget { Size = new(300, 300) }),
            Kit.Loud(verdict, Token.Title, 680).Golden().Named("verdict"),
            Kit.Down(
                    Token.S8,
                    Kit.Across(
                        Token.S8,
                        Kit.Icon(Kit.Atlas, "techno_trophy_big", 96),
                        s.trophiesLabel = Kit.Loud("0", 72, 230).Tinted(Neon)
                    ),
                    Kit.Loud(LanguageManager.Get("techno_wins_of", Record.Wins, Rules.MAX_RUN_FIGHTS), Token.Heading)
                )
                .On("glass", 520),
            s.rewards = Kit.Rewards(132),
            s.collectButton = Kit.Button("kit_claim", s.BackClicked, width: 380, height: Token.ButtonPrompt).Named("end run")
        );
        return new Node(
            "screen",
            Kit.Scenery(Look.Scene, 0.4f),
            Kit.Ambience(isBest ? Look with { Air = Air.Confetti } : Look, ScreenX.Width * 1.5f, ScreenX.MaxHeight),
            new Node("content", content.At(0, -30)).With(s.fader = new Widget()),
            Kit.Ribbon(isPerfect ? "techno_perfect" : "techno_run_over", Look, 480).Node.Parent!.With(new Anchor(Edge.Top, -90))
        ).With(new TouchArea { Size = new(ScreenX.Width, ScreenX.MaxHeight) }, new Themed { Theme = Look });
    }

    protected override void Refresh()
    {
        // Ends the run and returns what it paid. Everything that describes the run must therefore
        // be read before this, as Build does.
        var paid = Arena.FinalizeRun();
        // The coins of an auto battle are added for display only, since they have been paid
        // already.
        rewards.Show(Reward.Sum([.. paid, new(Currency.TechnoCoins, AutoCoins)]));
        // Looks only at what finalizing the run has paid, not at AutoCoins.
        if (paid.Count == 0)
            collectButton.Say("btn_continue");
        SoundManager.PlaySFX(SFX.HeroJingle);
        // From turns the tween round: the emblem starts at 0.3 and grows to its normal size.
        emblem.ScaleTo(0.3f, 0.5f).From().Ease(Ease.OutBack).RealTime();
        Tweens
            .Value(trophiesLabel, 0, trophies, 0.9f, value => trophiesLabel.Text = Kit.Amount((long)MathF.Round(value)))
            .Ease(Ease.OutCubic)
            .RealTime();
    }

    /// <summary>
    /// The claim button comes here too. The screen closes from within the claim, and the payment
    /// doesn't depend on it.
    /// </summary>
    public override void BackClicked() =>
        Kit.Claim(
            () =>
            {
                QuitPopup();
                return true;
            },
            rewards.Tiles
        );
}

/// <summary>What a run pays for how many wins, with its trophies and the coins of the step that it has reached.</summary>
public sealed class UI_TechnoArena_RunRewards : PopupHelper
{
    /// <summary>
    /// Both this and Fights must be set before the popup is built, since Build does all the work
    /// and there is no Refresh to catch a later change.
    /// </summary>
    public int Division { get; set; }
    public List<int> Fights { get; set; } = [];

    [Layout("Popups/TechnoArenaRunRewards")]
    static Node Build(UI_TechnoArena_RunRewards s)
    {
        var rules = UserData.MyTechnoArena.Rules;
        var tiers = rules.RunTiers(s.Division);
        // An outcome above 0 is a win.
        var wins = s.Fights.Count(static outcome => outcome > 0);
        // Relies on tiers sorted by rising wins. With tiers at 0, 3 and 6, four wins reach index
        // 1; if none is reached the result is -1 and no row is ticked.
        var reached = tiers.FindLastIndex(tier => tier.Wins <= wins);
        var (trophies, coins) = (
            Kit.Fact(TechnoScreen.Trophy, "techno_trophies", 280),
            Kit.Fact("techno_disc_icon_big", "techno_coins", 280)
        );
        trophies.Show(Kit.Amount(rules.GetTrophiesTotal(s.Fights, s.Division)));
        // A run may pay several kinds of reward; only the coins are added up here, and none at all
        // gives 0.
        coins.Show(
            Kit.Amount(
                rules
                    .RunRewards(wins, s.Division)
                    .Where(static reward => reward.Kind is Currency.TechnoCoins)
                    .Sum(static reward => reward.Amount)
            )
        );
        return Kit.Dialog(
            s,
            TechnoScreen.Look,
            TechnoScreen.GetDivName(s.Division),
            Kit.Across(Token.S16, trophies, coins),
            Kit.Prose("techno_run_rewards"),
            Kit.Down(Token.S8, [.. tiers.Select((tier, i) => Row(tier.Wins, i == reached))])
        );

        // Takes the trophies of the first fights of a run as if exactly those had been won: for 3
        // wins it adds up fights 0, 1 and 2.
        int LeastTrophies(int wins) =>
            rules.GetTrophiesTotal(Enumerable.Range(0, wins).Select(fight => rules.GetFightTrophies(fight, s.Division)), s.Division);

        // The trophy figure is a lower bound, hence the plus sign, except at the full number of
        // fights, where no further win is possible.
        Node Row(int wins, bool isTicked)
        {
            var rewards = Kit.Rewards(76, 180).From(1).At(Kit.DialogWidth / 2 - 20, 2);
            rewards.Show(rules.RunRewards(wins, s.Division));
            return Kit.Plate(isTicked ? "card_gold" : "card", Kit.DialogWidth, 100)
                .Holding(
                    Kit.Icon(Kit.Atlas, isTicked ? "check" : TechnoScreen.Trophy, 56).At(-240, 2),
                    Kit.Heading(LanguageManager.Get("techno_wins_of", wins, rules.MAX_RUN_FIGHTS), width: 280).Left().At(-196, 18),
                    Kit.Text(
                            LanguageManager.Get(
                                "techno_tier_range",
                                Kit.Amount(LeastTrophies(wins)) + (wins < rules.MAX_RUN_FIGHTS ? "+" : "")
                            ),
                            Token.Caption,
                            280
                        )
                        .Left()
                        .At(-196, -18),
                    rewards
                );
        }
    }
}
