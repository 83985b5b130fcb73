using System.Collections;
using System.Numerics;

namespace Engine.Tests;

public sealed class MotionTests : IDisposable
{
    readonly HeadlessHost host = new() { Frame = 0.1f };
    readonly List<string> heard = [];
    readonly Widget widget = new();

    public MotionTests() => Stage.Root.Add(new Node("owner").With(widget));

    public void Dispose() => host.Dispose();

    Node Node => widget.Node;

    // ---------- routines ----------

    IEnumerator Count(string name, int frames)
    {
        for (var i = 0; i <= frames; i++)
        {
            heard.Add(name + i);
            yield return null;
        }
    }

    [Fact]
    public void Routines_take_their_first_step_at_once_and_then_run_in_the_order_of_their_start()
    {
        IEnumerator First()
        {
            heard.Add("first");
            widget.StartRoutine(Count("inner", 1));
            yield return null;
            heard.Add("first again");
        }
        widget.StartRoutine(First());
        widget.StartRoutine(Count("second", 1));
        Assert.Equal(["first", "inner0", "second0"], heard);
        heard.Clear();
        host.Step();
        Assert.Equal(["first again", "inner1", "second1"], heard);
    }

    [Fact]
    public void A_routine_waits_for_seconds_conditions_tweens_and_other_routines()
    {
        var open = false;
        IEnumerator Inner()
        {
            yield return Wait.Seconds(0.25f);
            heard.Add($"inner {Time.Frame}");
        }
        IEnumerator Outer()
        {
            yield return Inner();
            heard.Add($"nested {Time.Frame}");
            yield return widget.StartRoutine(Inner());
            heard.Add($"started {Time.Frame}");
            yield return Wait.Until(() => open);
            heard.Add($"open {Time.Frame}");
            yield return widget.AlphaTo(0, 0.2f).Wait();
            heard.Add($"faded {Time.Frame} {widget.Alpha}");
        }
        var routine = widget.StartRoutine(Outer());
        host.Run(1);
        open = true;
        host.Run(1);
        Assert.Equal(["inner 3", "nested 3", "inner 6", "started 6", "open 11", "faded 13 0"], heard);
        Assert.True(routine.Done);
    }

    [Fact]
    public void Scaled_waits_stand_still_while_the_game_does()
    {
        IEnumerator Wait(Wait wait, string name)
        {
            yield return wait;
            heard.Add(name);
        }
        Time.Scale = 0;
        widget.StartRoutine(Wait(Engine.Wait.Seconds(0.1f), "scaled"));
        widget.StartRoutine(Wait(Engine.Wait.RealSeconds(0.1f), "real"));
        host.Run(1);
        Assert.Equal(["real"], heard);
        Time.Scale = 2;
        host.Step();
        Assert.Equal(["real", "scaled"], heard);
    }

    [Theory, InlineData("stop"), InlineData("switch off"), InlineData("destroy"), InlineData("parent off"), InlineData("disabled first")]
    public void A_routine_ends_with_its_owner_and_leaves_nothing_locked(string how)
    {
        var locked = false;
        IEnumerator Work()
        {
            locked = true;
            try
            {
                for (; ; )
                {
                    yield return null;
                    heard.Add("tick");
                }
            }
            finally
            {
                locked = false;
            }
        }
        var outer = new Node("outer");
        Stage.Root.Add(outer);
        Node.SetParent(outer);
        var routine = widget.StartRoutine(Work());
        if (how == "disabled first")
            widget.Enabled = false; // a disabled component's routines go on …
        host.Step();
        Assert.Single(heard);
        switch (how)
        {
            case "stop":
                routine.Stop();
                break;
            case "destroy":
                Node.Destroy();
                break;
            case "parent off":
                outer.Active = false;
                break;
            default:
                Node.Active = false;
                break; // … until the node is switched off
        }
        host.Step();
        Assert.Single(heard);
        Assert.True(routine.Done && !locked);
    }

    [Fact]
    public void An_exception_ends_only_its_own_routine()
    {
        host.StopsAtFailures = false;
        IEnumerator Fail()
        {
            yield return null;
            throw new InvalidOperationException("broken");
        }
        widget.StartRoutine(Fail());
        widget.StartRoutine(Count("other", 9));
        Tweens.Value(widget, 0, 1, 1, _ => throw new InvalidOperationException("bad tween"));
        host.Run(0.3f);
        Assert.Equal(
            ["broken in Widget on owner", "bad tween in Widget on owner"],
            host.Failures.Select(failure => $"{failure.error.Message} in {failure.source}")
        );
        Assert.Contains("other3", heard);
    }

    // ---------- tweens ----------

    [Fact]
    public void Complete_jumps_to_the_end_and_kill_stops_in_place_each_for_its_own_target()
    {
        void Start()
        {
            (Node.X, widget.Alpha) = (0, 0);
            Node.MoveXTo(100, 1).Ease(Ease.Linear).OnComplete(() => heard.Add("moved"));
            widget.AlphaTo(1, 1).Ease(Ease.Linear).OnComplete(() => heard.Add("shown"));
            host.Run(0.5f);
        }
        Start();
        Tweens.Complete(Node, callbacks: true);
        Assert.Equal((100, 0.5f), (Node.X, MathF.Round(widget.Alpha, 3)));
        Tweens.Kill(widget);
        host.Run(1);
        Assert.Equal(0.5f, widget.Alpha, 0.001f);
        Assert.Equal(["moved"], heard);

        Start();
        Tweens.CompleteAll();
        Assert.Equal((100, 1, 1), (Node.X, widget.Alpha, heard.Count));
    }

    [Fact]
    public void An_endless_tween_survives_complete_and_ends_by_kill()
    {
        widget.ColourTo(Colour.Grey(3), 0.5f).Loop(-1, yoyo: true).Ease(Ease.Linear);
        Tweens.CompleteAll();
        host.Run(0.5f);
        Assert.Equal(3, widget.Colour.R, 0.01f);
        host.Run(0.5f);
        Assert.Equal(1, widget.Colour.R, 0.01f);
        Tweens.Kill(widget);
        Assert.False(Tweens.IsRunning(widget));
    }

    [Fact]
    public void From_delay_offset_speed_loops_and_jumps_in_time()
    {
        Node.X = 10;
        var slide = Node.MoveXTo(110, 1).From().Ease(Ease.Linear);
        Assert.Equal(110, Node.X);
        host.Run(0.5f);
        Assert.Equal(60, Node.X, 0.01f);
        slide.GoTo(0.9f);
        Assert.Equal(20, Node.X, 0.01f);
        Tweens.Complete(Node);
        Assert.Equal(10, Node.X);

        Node.MoveYTo(100, 1).Ease(Ease.Linear).Delay(0.4f).StartAt(0.5f).SpeedBy(2).OnComplete(() => heard.Add($"{Time.Frame}"));
        Node.Y = 50; // the start value counts when the delay is over
        host.Run(0.2f);
        Assert.Equal(75, Node.Y, 0.01f);
        host.Run(0.3f);
        Assert.Equal(100, Node.Y);

        heard.Clear();
        var turns = Node.RotateTo(360, 0.2f).Ease(Ease.Linear).Loop(3).OnLoop(() => heard.Add("turn")).OnComplete(() => heard.Add("end"));
        host.Run(0.3f);
        turns.Paused = true;
        host.Run(5);
        Assert.Equal(180, Node.Rotation, 0.1f);
        turns.Paused = false;
        host.Run(1);
        Assert.Equal(["turn", "turn", "end"], heard);
    }

    [Fact]
    public void Colours_and_alpha_beyond_one_are_never_clamped()
    {
        widget.Colour = new Colour(12, 6, 1.5f, 3);
        widget.ColourTo(new Colour(6, 0, 0.5f, 1), 1).Ease(Ease.Linear);
        host.Run(0.5f);
        Assert.Equal(new Vector4(9, 3, 1, 2), widget.Colour.Vector, (a, b) => Vector4.Distance(a, b) < 0.01f);
        Assert.Equal(new Colour(36, 0, 0.5f, 2), new Colour(12, 0, 1, 2) * new Colour(3, 1, 0.5f, 1));
    }

    [Fact]
    public void Every_curve_starts_at_0_and_ends_at_1()
    {
        foreach (var field in typeof(Ease).GetFields())
        {
            var curve = (Curve)field.GetValue(null)!;
            Assert.True(MathF.Abs(curve(0)) < 0.002f && MathF.Abs(curve(1) - 1) < 0.002f, field.Name);
        }
    }
}
