/*
 * Plays the opening of boxes as pages of balls that the player taps to reveal. ShowPage shakes the
 * box, lays out one page through MakeBall and then shows the button. Taps go through OnClick and
 * Reveal to RevealMe, which swaps the shell for the item. OnNext first reveals what is left;
 * pressed again, it sends the items flying and turns the page or quits. Whether the hint is
 * visible doubles as the record that unopened balls remain.
 */
namespace Game.Fantasy;

/// <summary>Opened boxes as balls to tap, a page at a time. Their rewards are paid before it opens, so leaving early loses nothing.</summary>
public sealed class UI_FantasyPopup_Spinner : PopupHelper
{
    const int Columns = 3,
        WidgetMax = 12;

    /// <summary>
    /// Indexed by prize tier, so tiers must run from 0 to 3; the array's length also tells MakeBall
    /// which tier is the top one.
    /// </summary>
    static readonly Colour[] glows = [Colour.Hex(0xD8E4FF), Colour.Hex(0x7CE87C), Colour.Hex(0x5FB8FF), Colour.Hex(0xF07CFF)];

    sealed record Ball(FantasySpinData Prize, Node Node, Sprite Shell, ItemDrop Item)
    {
        /// <summary>
        /// Set when the reveal is scheduled, before the shell opens, so a second tap cannot start
        /// it twice.
        /// </summary>
        public bool IsRevealed { get; set; }
    }

    readonly List<Ball> balls = [];
    Node grid = null!;
    Sprite box = null!;
    Label hint = null!;
    ButtonHelper next = null!;
    int page;

    /// <summary>
    /// The whole haul, set by the opener; ShowPage cuts a page from it.
    /// </summary>
    public IReadOnlyList<FantasySpinData> Rewards { get; set; } = [];

    [Layout("UI/FantasyPopup_Spinner")]
    static Node Build(UI_FantasyPopup_Spinner s) =>
        Kit.Screen(
            s,
            "FantasyBox",
            FantasyLooks.OfTier(1).Scene,
            FantasyLooks.OfTier(1),
            Kit.Part("rays_gold").Sized(1300, 1300).Faded(0.3f).Spinning(8).At(0, 40),
            s.box = Kit.Icon(Kit.Atlas, "fantasy_bundle_1", 260).At(0, 40),
            s.grid = new Node("balls").At(0, 40),
            s.hint = Kit.Loud("fantasy_tap_to_open", Token.Heading, 660).At(0, -460).Off(),
            s.next = Kit.Button("", s.OnNext, width: 380, height: Token.ButtonBig).Named("next").At(0, -560).Off()
        );

    protected override void Setup() => StartRoutine(ShowPage());

    IEnumerator ShowPage()
    {
        box.Node.Active = true;
        SoundManager.PlaySFX(SFX.WindUp);
        Core.ShakeMe(box.Node, 14, 0.9f);
        box.Node.ScaleTo(0.4f, 0.9f).From().Ease(Ease.OutQuad).RealTime();
        yield return Wait.RealSeconds(0.9f);
        box.Node.Active = false;
        SoundManager.PlaySFX(SFX.GoodExplosion);
        FXManager.Instance?.GlowIt(grid.WorldPosition, 0.6f, 900, 1);
        var prizes = Rewards.Skip(page * WidgetMax).Take(WidgetMax).ToList();
        // Rounds up: 7 prizes make 3 rows.
        var rows = (prizes.Count + Columns - 1) / Columns;
        foreach (var (i, prize) in prizes.Index())
        {
            var (row, column) = Math.DivRem(i, Columns);
            // A short last row is centred by its own count: the seventh of 7 balls sits at x 0,
            // while a full row sits at -216, 0 and 216.
            var inRow = Math.Min(Columns, prizes.Count - row * Columns);
            var ball = MakeBall(prize, i);
            grid.Add(ball.At((column - (inRow - 1) / 2f) * 216, ((rows - 1) / 2f - row) * 216));
            // From makes the tween start at the centre and end at the ball's current place, so the
            // ball must be positioned first.
            ball.MoveTo(Vector2.Zero, 0.45f).From().Ease(Ease.OutBack).RealTime();
        }
        // Held back until the balls exist, because the back key also checks this button before it
        // acts.
        next.Node.Active = true;
        RefreshHint();
    }

    /// <summary>
    /// The index must equal the ball's position in the list, as its click handler looks it up
    /// there.
    /// </summary>
    Node MakeBall(FantasySpinData prize, int index)
    {
        var (shell, item) = (Kit.Icon(Kit.Atlas, $"fantasy_ball_{prize.Tier}", 150), Kit.Item(140).Off());
        item.isDisplayOnly = true;
        item.UpdateMyVisuals(prize.Reward);
        var node = new Node(
            "ball",
            prize.Tier == glows.Length - 1 ? Kit.Part("rays_gold").Sized(330, 330).Spinning(30).Node : null,
            Kit.Part("glow").Sized(230 + 30 * prize.Tier, 230 + 30 * prize.Tier).Tinted(glows[prize.Tier]),
            new Node("bobber", shell, item).With(new Bob(5, 1.6f + 0.07f * index))
        ).With(new TouchArea { Size = new(190, 190) }, new Button(() => OnClick(index)));
        balls.Add(new(prize, node, shell, item));
        return node;
    }

    /// <summary>A rare ball opens alone; a common one opens all of its tier.</summary>
    void OnClick(int index)
    {
        var tapped = balls[index];
        // For common tiers the list is rotated to start at the tapped ball: tapping 5 of 8 gives
        // 5, 6, 7, 0 and so on, so the ripple begins under the finger.
        if (tapped.IsRevealed)
            tapped.Item.LaunchToolTip();
        else
            Reveal(
                tapped.Prize.Tier > 1
                    ? [tapped]
                    : balls.Skip(index).Concat(balls.Take(index)).Where(ball => ball.Prize.Tier == tapped.Prize.Tier)
            );
    }

    void Reveal(IEnumerable<Ball> chosen)
    {
        // Numbering comes after the filter, so balls already open leave no gaps in the delays.
        foreach (var (order, ball) in chosen.Where(static ball => !ball.IsRevealed).ToList().Index())
        {
            ball.IsRevealed = true;
            StartRoutine(RevealMe(ball, order));
        }
        RefreshHint();
    }

    static IEnumerator RevealMe(Ball ball, int order)
    {
        yield return Wait.RealSeconds(order * 0.05f);
        // The page can be turned during the delay, which reaches 0.55 seconds for the twelfth
        // ball, and its nodes are then destroyed.
        if (ball.Item.Destroyed)
            yield break;
        (ball.Shell.Node.Active, ball.Item.Node.Active) = (false, true);
        Core.PunchMe(ball.Item, 0.4f, 0.35f);
        var (place, tier) = (ball.Node.WorldPosition, ball.Prize.Tier);
        FXManager.Instance?.GlowIt(place, 1.2f, 400, 1);
        FXManager.Instance?.ShowFX(
            tier switch
            {
                3 => FXtype.n_SparklesBig,
                2 => FXtype.n_SparklesPurple,
                _ => FXtype.n_Plin,
            },
            place
        );
        // Common balls sound on every second one, to thin out a quick run; the two rare tiers
        // sound each time.
        if (order % 2 == 0 || tier > 1)
            SoundManager.PlaySFX(SFX.ShadowHit);
        if (tier > 1)
            SoundManager.PlaySFX(tier > 2 ? SFX.PurpleShimmer : SFX.HeroShimmer);
    }

    void RefreshHint() => next.Say((hint.Node.Active = balls.Exists(static ball => !ball.IsRevealed)) ? "fantasy_open_all" : "kit_claim");

    /// <summary>The key goes on, as a tap does, so that nothing stays unseen.</summary>
    protected internal override void OnBackKey()
    {
        if (next.Node.Active)
            OnNext();
    }

    void OnNext()
    {
        if (hint.Node.Active)
        {
            Reveal(balls);
            HoldBackKey();
            return;
        }
        Kit.Fly(balls.Select(static ball => ball.Item));
        // Blocks a second press, and the back key with it, until the next page is laid out.
        next.Node.Active = false;
        // The page moves on before the test: 12 rewards quit after the first page, 13 go on to a
        // second with one ball.
        if (++page * WidgetMax >= Rewards.Count)
        {
            QuitPopup();
            return;
        }
        balls.ForEach(static ball => ball.Node.Destroy());
        // The list must be empty before the next page, or the new balls' indexes would point at
        // old ones.
        balls.Clear();
        StartRoutine(ShowPage());
    }
}
