/*
 * Plays back a batch of rolls whose results are already fixed. Build makes one Ball per roll,
 * Setup starts SummonBalls, which waits for the backend and then counts the balls up one after
 * another, and Finish writes the summary. The field counting holds the state: it is set while the
 * routine runs and null after Finish. BackClicked goes by it, so a press during the count settles
 * all balls, and a press after it sends the hits flying and closes. Rolls and IsSuper must be set
 * before Build.
 */
using Game.Heroes;

namespace Game.HardBoost;

/// <summary>One ball for each roll counts up to its tier, and lights up once it passes the weakest boost. The rolls have landed already.</summary>
public sealed class UI_HardBoostScreen_Reveal : PopupHelper
{
    const int Columns = 3;

    Ball[] balls = [];
    Label summary = null!;
    ButtonHelper next = null!;
    Node loading = null!;
    Routine? counting;

    public List<HardBoostRoll> Rolls { get; set; } = [];
    public bool IsSuper { get; set; }

    /// <summary>Where the hits fly, by slot.</summary>
    public Sprite[] Targets { get; set; } = [];
    public override bool HoldsPrompts => true;

    /// <summary>
    /// With this switch off, SummonBalls does not wait for the queued call, only for the ping's
    /// answer.
    /// </summary>
    static bool IsAsyncMutagensOn => TuningDB.Table.Switches.HeldMutagenRolls > 0;

    [Layout("UI/HardBoostReveal")]
    static Node Build(UI_HardBoostScreen_Reveal s)
    {
        s.balls = [.. s.Rolls.Select(static roll => new Ball(roll))];
        // Two balls get two columns instead of three, which keeps a small batch centred; a single
        // ball is also drawn 1.6 times as large.
        var grid = Kit.Cells(Math.Min(Columns, s.balls.Length), 210, 210, Token.S12, [.. s.balls.Select(static ball => ball.Node)]);
        var content = Kit.Group(
            Kit.Ribbon(s.IsSuper ? "super_mutagens" : "mutagens", UI_HardBoostScreen.Look).Node.Parent!.At(0, 580),
            grid.Scaled(s.balls.Length == 1 ? 1.6f : 1).At(0, 60),
            s.loading = Kit.Loading().Off(),
            (s.summary = Kit.Loud("", Token.Heading, 700)).At(0, -450),
            (s.next = Kit.Button("hard_boost_skip", s.BackClicked, Style.Secondary, 340, Token.ButtonPrompt)).Named("skip").At(0, -550)
        );
        var look = s.IsSuper ? UI_HardBoostScreen.Look with { Rgb = Theme.Gifts.Rgb } : UI_HardBoostScreen.Look;
        return new Node("screen", Kit.Fanfare(look, 60, s.OnBackdropClicked), content.With(s.fader = new Widget()));
    }

    protected override void Setup() => counting = StartRoutine(SummonBalls());

    IEnumerator SummonBalls()
    {
        yield return null;
        loading.Active = PingManager.IsPingOn;
        yield return PingManager.WaitForAnswer();
        // The condition assigns as it tests: the spinner stays on while the call is queued, and
        // the pass that ends the loop also turns it off, which lets BackClicked work again.
        while (loading.Active = IsAsyncMutagensOn && PlayFabController.IsQueued(PlayFabCalls.TECHTREE_ACTION))
            yield return null;
        foreach (var ball in balls)
        {
            ball.Appear();
            yield return MivvoHelper.MivvoWait(0.2f);
            // Counts from the lowest tier that this kind of mutagen can give up to and including
            // the rolled one.
            for (var tier = HardBoostRules.GetLowestTier(IsSuper); tier <= ball.Roll.Tier; tier++)
            {
                ball.Count(tier);
                // Tiers above the weakest boost pause longer the higher they are, in steps of
                // three because the division is whole: tier 7 gives 0.28 + 0.06 * 2 = 0.40. Tiers
                // that do not beat it pass quickly.
                yield return MivvoHelper.MivvoWait(
                    tier > ball.Roll.Weakest ? 0.28f + 0.06f * (tier / 3)
                    : IsSuper ? 0.24f
                    : 0.11f
                );
            }
            ball.Settle();
            yield return MivvoHelper.MivvoWait(ball.IsHit ? 0.35f : 0.1f);
        }
        Finish();
    }

    /// <summary>
    /// Reached from the end of the routine or from a skip. Clearing counting is what turns the next
    /// BackClicked into a close, so the same button serves first as skip and then as continue.
    /// </summary>
    void Finish()
    {
        counting = null;
        loading.Active = false;
        var hits = balls.Count(static ball => ball.IsHit);
        summary.Text = hits > 0 ? LanguageManager.Get("hard_boost_hits", hits) : LanguageManager.Get("hard_boost_no_hit");
        Core.PunchMeSoft(summary);
        next.Named("continue").Say("btn_continue");
        next.Style = Style.Primary;
    }

    void OnBackdropClicked()
    {
        // A tap beside the balls closes a finished reveal but does not skip a running one.
        if (counting is null)
            BackClicked();
    }

    /// <summary>Shows all results first.</summary>
    public override void BackClicked()
    {
        // Until the backend has answered, neither the button nor the back key may skip or close.
        if (loading.Active)
            return;
        if (counting is not null)
        {
            // The routine must stop first, or it would go on counting balls that already show
            // their result.
            counting.Stop();
            foreach (var ball in balls)
                ball.Settle();
            Finish();
            HoldBackKey();
            return;
        }
        // Misses are left out because their slot is -1 and has no entry in Targets. The ball that
        // flies goes by groups of three tiers: tiers 1 to 3 add 0, tier 4 adds (4 - 1) / 3 = 1.
        foreach (var ball in balls.Where(static ball => ball.IsHit))
            FXManager.Instance?.ShowFlyingItemFX(
                ball.Node.WorldPosition,
                Targets[ball.Roll.Slot],
                1,
                LocalPrize.MutagenBall_D + (ball.Roll.Tier - 1) / 3
            );
        SoundManager.PlaySFX(SFX.TileMatch);
        QuitPopup();
    }

    sealed class Ball
    {
        const float Size = 140;

        readonly Sprite glass = Kit.Icon(Kit.Atlas, "mutagen_bubble_miss", Size).Off(),
            glow = Kit.Part("glow").Sized(300, 300).Faded(0);
        readonly Label tierLabel = Kit.Loud("", Token.Show).Named("tier"),
            caption = Kit.Loud("", Token.Body, 200);
        /// <summary>
        /// Lets a skip call Settle on all balls without repeating the sound and sparkles of those
        /// already done.
        /// </summary>
        bool isSettled;

        public HardBoostRoll Roll { get; }
        public Node Node { get; }
        public bool IsHit => Roll.Slot >= 0;

        public Ball(HardBoostRoll roll)
        {
            Roll = roll;
            // The random part gives each ball its own value between 1.6 and 2.2, so that they do
            // not bob in step.
            glass.Holding(tierLabel).Node.Add(new Bob(4, 1.6f + 0.6f * GameRandom.Shared.NextSingle()));
            Node = new Node("ball", glow, Kit.Part("white_ring").Sized(Size + 24, Size + 24).Faded(0.16f), glass, caption.At(0, -98));
        }

        public void Appear()
        {
            glass.Node.Scaled(0.2f).Active = true;
            glass.Node.ScaleTo(1, 0.2f).Ease(Ease.OutBack);
            SoundManager.Jump();
        }

        void Show(int tier)
        {
            // Only a tier strictly above the weakest lights up; an equal one looks like a miss.
            // Weakest is the value just before this roll landed, so it can rise from ball to ball
            // within a batch.
            var (name, beats) = (UI_HeroDetailsPopup_HardBoostWidget.GetTierName(tier), tier > Roll.Weakest);
            glass.Show(Kit.Atlas, beats ? $"mutagen_bubble_{name[0]}" : "mutagen_bubble_miss", Size);
            (tierLabel.Text, tierLabel.Colour) = (name, beats ? Token.TextLight : Token.TextSoft);
            glow.Colour = UI_HeroDetailsPopup_HardBoostWidget.GetColor(tier).WithAlpha(beats ? 0.7f : 0);
        }

        public void Count(int tier)
        {
            Show(tier);
            // The pitch climbs with the tier: tier 5 plays at 1 + 0.06 * 5 = 1.3.
            SoundManager.PlayPitchedSfx(tier > Roll.Weakest ? SFX.BriefHeal : SFX.Tick, 1 + 0.06f * tier, 0.85f);
            Core.PunchMeSoft(tierLabel);
            if (tier <= Roll.Weakest)
                return;
            Core.GlowMe(glass, 0.3f);
            Core.PunchMe(glow, 0.3f, 0.3f);
            if (tier >= (int)HardBoostRules.HardBoostsTiers.A_minus)
                SoundManager.PlaySFX(tier >= (int)HardBoostRules.HardBoostsTiers.S_minus ? SFX.PurpleReveal : SFX.HeroShimmer);
        }

        /// <summary>Shows the result, however far it has counted.</summary>
        public void Settle()
        {
            if (isSettled)
                return;
            // Also shows the glass, which is still off if the skip came before this ball appeared.
            isSettled = glass.Node.Active = true;
            Show(Roll.Tier);
            caption.Text = IsHit
                ? MivvoHelper.GetEnumName(HardBoostRules.BoostStats[Roll.Slot], true)
                : LanguageManager.Get("hard_boost_miss");
            caption.Colour = IsHit ? Token.Good : Token.TextSoft;
            if (IsHit)
                FXManager.Instance?.ShowFX(FXtype.n_Sparkles, Node.WorldPosition);
            SoundManager.PlaySFX(
                !IsHit ? SFX.Typewriter
                : Roll.Tier == (int)HardBoostRules.HardBoostsTiers.S_plus ? SFX.DiceCave
                : SFX.StarUpdate
            );
        }
    }
}
