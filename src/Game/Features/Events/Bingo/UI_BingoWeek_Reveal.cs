/*
 * Shows a bingo draw as balls that roll from the drum along a rail. Build makes MAX_SPINS balls,
 * which are reused for each draw, so a list passed in must not be longer than that. ShowDrawn sets
 * balls down at rest, while SummonBalls is a coroutine that clears the rail, rolls them one by one
 * and reports each arrival. Both use Place, which wipes what an earlier draw left on a ball.
 */
namespace Game.Bingo;

/// <summary>The bingo's stage: the drum, the caller, and the rail on which the drawn balls come to rest.</summary>
public sealed class UI_BingoWeek_Reveal : Component
{
    const float DrumX = -278,
        RailY = 78,
        Radius = 39;

    sealed record Ball(Sprite Body, Label Number);

    Ball[] balls = [];
    Spin turning = null!;
    Node caller = null!;

    /// <summary>
    /// Set it during a draw: SummonBalls clears it at the start. It is read as each roll or pause
    /// begins, so a ball that is already rolling keeps its pace.
    /// </summary>
    public bool IsHurried { get; set; }

    public static UI_BingoWeek_Reveal Build(Theme theme)
    {
        var s = new UI_BingoWeek_Reveal
        {
            turning = new Spin(420) { Enabled = false },
            caller = new Node("caller", Kit.Figure(theme.Keeper, 250, 230)) { Position = new(292, 4), Scale = new(-1, 1) },
            balls =
            [
                .. Enumerable
                    .Range(0, BingoRules.MAX_SPINS)
                    .Select(static _ => new Ball(Kit.Part("bingo_ball_0").Off(), Kit.Heading("", 30))),
            ],
        };
        // The balls are added after the rail and before the drum, so they come out from behind the
        // drum.
        return new Node("stage", s.caller, Kit.Part("bingo_rail").At(-20, RailY - Radius - 15))
            .Holding([.. s.balls.Select(static ball => ball.Body.Holding(ball.Number).Node)])
            .Holding(Kit.Part("bingo_drum").At(DrumX, 119).Node.With(s.turning), Kit.Part("bingo_drum_stand").At(DrumX, 104))
            .Add(s);
    }

    /// <summary>The first ball rolls furthest.</summary>
    static float RestOf(int index) => 168 - index * 2 * Radius;

    /// <summary>The last balls of an earlier visit.</summary>
    public void ShowDrawn(List<int> numbers)
    {
        // Ball 0 rests at x 168, ball 1 at 90 and ball 2 at 12, one diameter of 78 apart.
        foreach (var (i, number) in numbers.Index())
            Place(balls[i], number, RestOf(i));
    }

    static void Place(Ball ball, int number, float x)
    {
        // A tween left from the last draw would fight the new position. The scale is reset too,
        // since SummonBalls shrinks the old balls to nothing.
        Tweens.Kill(ball.Body.Node);
        ball.Body.Name = "bingo_ball_0";
        ball.Body.At(x, RailY).Scaled(1).Turned(0).Node.Active = true;
        ball.Number.Text = Kit.Amount(number + 1);
    }

    /// <param name="arrived">A ball has come to rest at this place of the world.</param>
    public IEnumerator SummonBalls(List<BingoBall> drawn, Action<BingoBall, Vector2> arrived)
    {
        (IsHurried, turning.Enabled) = (false, true);
        SoundManager.PlayPitchedSfx(SFX.SlotsDings, 1.2f, 0.5f);
        foreach (var old in balls)
            old.Body.Node.ScaleTo(0, 0.2f).Ease(Ease.InBack);
        // Outlasts the shrinking of 0.2 seconds, so ball 0 is not placed while it still vanishes.
        yield return Tweens.Pause(this, 0.3f).Wait();
        foreach (var (i, result) in drawn.Index())
        {
            var (ball, rest) = (balls[i], RestOf(i));
            Place(ball, result.Number, DrumX);
            SoundManager.Jump();
            // Later balls have a shorter way and get less time: 0.5 seconds for ball 0, 0.4 for
            // ball 2. The angle is the way left divided by the radius, so a ball rolls without
            // slipping and stops upright.
            yield return Tweens
                .Value(
                    ball.Body.Node,
                    DrumX,
                    rest,
                    IsHurried ? 0.1f : 0.5f - 0.05f * i,
                    x => ball.Body.At(x, RailY).Turned(float.RadiansToDegrees((rest - x) / Radius))
                )
                .Wait();
            ShowHits(ball, result.Hits.Count);
            arrived(result, ball.Body.Node.WorldPosition);
            // Leaves more time for the stamps when more cards are hit: 0.12 seconds for none, 0.36
            // for three.
            yield return Tweens.Pause(this, IsHurried ? 0.03f : 0.12f + 0.08f * result.Hits.Count).Wait();
        }
        turning.Enabled = false;
    }

    /// <summary>The more cards a ball hits, the finer its color and the higher its sound.</summary>
    void ShowHits(Ball ball, int hits)
    {
        // The count is part of the sprite name, so the art must have a ball for each count that
        // can occur.
        ball.Body.Name = $"bingo_ball_{hits}";
        Core.PunchMe(ball.Body, 0.35f, 0.08f + 0.08f * hits);
        SoundManager.PlayPitchedSfx(hits == 0 ? SFX.Tick : SFX.SummonPop, 0.88f + 0.12f * hits, 1);
        if (hits == BingoRules.BOARD_COUNT)
            SoundManager.PlaySFX(SFX.PurpleShimmer);
        if (hits < 2)
            return;
        FXManager.Instance?.ShowFX(FXtype.n_Sparkles, ball.Body.Node.WorldPosition);
        // Ends a jump still under way, so that Position is the standing place again. Otherwise
        // quick hits would make the caller drift.
        Tweens.Complete(caller);
        caller.JumpTo(caller.Position, 8 * hits, 0.28f);
    }
}
