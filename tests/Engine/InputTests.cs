using System.Numerics;

[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)] // there is one stage

namespace Engine.Tests;

public sealed class InputTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly List<string> heard = [];

    public void Dispose() => host.Dispose();

    Node Put(string name, Widget widget, Vector2 at = default, Action<Button>? more = null)
    {
        var button = new Button(() => heard.Add(name));
        more?.Invoke(button);
        var node = new Node(name) { Position = at }.With(widget, button);
        Stage.Root.Add(node);
        return node;
    }

    [Fact]
    public void A_tap_meets_what_is_drawn_last()
    {
        Put("lower", new Widget { Depth = 5 });
        Put("upper", new Widget { Depth = 5 });
        Put("deeper", new Widget { Depth = 1 });
        host.TapAt(default);
        host.Run(0.5f);
        Stage.Root.Add(
            new Node("screen", new Node("own").With(new Widget(), new Button(() => heard.Add("own")))).With(new Panel { Layer = 3 })
        );
        host.TapAt(default);
        Assert.Equal(["upper", "own"], heard);
    }

    [Theory]
    [InlineData("nothing", 0.4f, 0, true)]
    [InlineData("a number", 0.1f, 0, true)]
    [InlineData("a word", 0.35f, 0, false)]
    [InlineData("a cover", 0.1f, 0, false)]
    [InlineData("a cover", 0.35f, 30, false)]
    [InlineData("a cover", 0.4f, 60, true)]
    [InlineData("a cover", 0.6f, 0, true)]
    [InlineData("a way back", 0.35f, 0, false)]
    [InlineData("a way through", 0.25f, 0, false)]
    [InlineData("a switch", 0.25f, 0, false)]
    public void The_second_of_two_fast_taps_counts_only_where_the_first_has_changed_nothing(
        string change,
        float pause,
        float slip,
        bool counts
    )
    {
        host.Frame = 1 / 15f;
        Put("behind", new Widget { Size = new(200, 200) });
        var label = new Label("Level 1", 24) { Size = new(200, 200), Depth = 1 };
        var node = Put(
            "button",
            label,
            more: button =>
            {
                button.OneClick = change == "a switch";
                button.Released = () =>
                {
                    if (heard.Count > 0)
                        return;
                    if (change is "a cover" or "a way back")
                        Put(
                            "cover",
                            new Widget { Size = new(200, 200), Depth = 2 },
                            more: button => button.GoesOn = change == "a way back"
                        );
                    label.Text =
                        change == "a number" ? "Level 2"
                        : change == "a word" ? "Go"
                        : label.Text;
                };
            }
        );
        host.TapAt(default);
        if (change == "a way through")
            node.Destroy();
        host.Run(pause - host.Frame);
        host.TapAt(new(slip, 0));
        Assert.Equal(counts ? 2 : 1, heard.Count);
        host.Run(0.5f);
        host.TapAt(new(slip, 0));
        Assert.Equal(counts ? 3 : 2, heard.Count);
    }

    [Fact]
    public void Fast_taps_on_a_list_whose_rows_move_up_lose_one_at_most()
    {
        var row = new Label("Row A", 24) { Size = new(200, 200) };
        Put("row", row, more: button => button.Released = () => row.Text += "A");
        for (var i = 0; i < 6; i++)
        {
            host.TapAt(default);
            host.Run(0.12f);
        }
        Assert.Equal(5, heard.Count);
    }

    /// <summary>"Claim" becomes "Go", or something else comes to light. Nobody means that at once, but nobody has to stop tapping either.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Fast_taps_reach_something_new_after_a_moment(bool isSameNode)
    {
        Put("go", new Label("Go", 24) { Size = new(200, 200) });
        var label = new Label("Claim", 24) { Size = new(200, 200), Depth = 1 };
        var claim = Put("claim", label);
        var counted = new int[7];
        for (var i = 0; i < counted.Length; i++)
        {
            host.TapAt(default);
            if (i == 1 && isSameNode)
                (claim.Name, label.Text) = ("go", "Go");
            else if (i == 1)
                claim.Destroy();
            host.Run(0.2f);
            counted[i] = heard.Count;
        }
        Assert.Equal([1, 2, 2, 2, 2, 3, 4], counted);
    }

    /// <summary>The first one falls beside a dialog. Only the second of very fast ones may belong to a double click.</summary>
    [Theory]
    [InlineData(0.2f, 4)]
    [InlineData(0.3f, 5)]
    public void Taps_on_the_way_back_close_one_screen_each(float pause, int closed)
    {
        for (var screen = 0; screen < 6; screen++)
        {
            var node = new Node("screen").With(new Panel { Layer = screen });
            Stage.Root.Add(node);
            var isDialog = screen == 5;
            node.Add(new Node(isDialog ? "dim" : "back").With(new Widget(), new Button(node.Destroy) { GoesOn = !isDialog }));
        }
        for (var i = 0; i < 5; i++)
        {
            var pressed = Time.RealNow;
            host.TapAt(default);
            host.Run((float)(pressed + pause - Time.RealNow));
        }
        Assert.Equal(6 - closed, Stage.Root.Children.Count);
    }

    /// <summary>A tap anywhere ends a show, and a button comes back under the finger.</summary>
    [Fact]
    public void A_double_click_on_the_scenery_does_not_reach_what_appears_there()
    {
        host.TapAt(default);
        host.Run(0.2f);
        Put("button", new Widget { Size = new(200, 200) });
        host.TapAt(default);
        Assert.Empty(heard);
    }

    [Fact]
    public void What_cannot_be_seen_lets_taps_through()
    {
        Put("below", new Widget());
        var faded = new Node("fader").With(new Widget { Alpha = 0 });
        Stage.Root.Add(faded);
        faded.Add(new Node("hidden").With(new Widget { Depth = 9 }, new Button(() => heard.Add("hidden"))));
        Put("off", new Widget { Depth = 9 }).Active = false;
        Put("disabled", new Widget { Depth = 9 }, more: button => button.Enabled = false);
        Stage.Root.Add(
            new Node("window", new Node("clipped") { Y = 0 }.With(new Widget { Depth = 9 }, new Button(() => heard.Add("clipped"))))
            {
                Y = 300,
            }.With(new Panel { Clips = true, Size = new(100, 100) })
        );
        Stage.Root.Find("clipped")!.StagePosition = default;
        host.TapAt(default);
        Assert.Equal(["below"], heard);

        Stage.Root.Add(new Node("swallow").With(new TouchArea { Size = new(750, 1334) }));
        host.TapAt(default);
        Assert.Equal(["below"], heard);
    }

    [Fact]
    public void A_press_that_leaves_the_button_is_no_click()
    {
        var node = Put("ok", new Widget());
        var button = node.Get<Button>()!;
        button.StateChanged = () => heard.Add(button.State.ToString());
        host.Drag(Vector2.Zero, new Vector2(200, 0));
        Assert.Equal(["Pressed", "Idle"], heard);

        heard.Clear();
        host.Tap(node);
        Assert.Equal(["Pressed", "Hovered", "ok"], heard);

        heard.Clear();
        button.Disabled = true;
        host.Tap(node);
        Assert.Equal(["Disabled"], heard);
    }

    [Fact]
    public void A_press_and_release_within_one_frame_counts()
    {
        Put("quick", new Widget());
        Pointer.Report(default, true);
        Pointer.Report(default, false);
        host.Step();
        Assert.Equal((true, true, false), (Pointer.WentDown, Pointer.WentUp, Pointer.Held));
        host.Step();
        Assert.Equal((false, false), (Pointer.WentDown, Pointer.WentUp));
        Assert.Equal(["quick"], heard);
    }

    [Fact]
    public void Holding_repeats_or_ends_in_a_long_press_but_never_in_both_and_a_click()
    {
        var plus = Put("plus", new Widget(), new(-200, 0), button => button.RepeatEvery = 0.1f);
        var card = Put("card", new Widget(), new(200, 0), button => button.LongPressed = () => heard.Add("details"));
        host.Hold(plus, 0.95f);
        Assert.Equal(5, heard.Count);
        heard.Clear();
        host.Hold(card, 1);
        Assert.Equal(["details"], heard);
    }

    [Fact]
    public void A_handler_that_destroys_its_screen_or_throws_harms_nothing()
    {
        host.StopsAtFailures = false;
        Node? screen = null;
        screen = Put(
            "close",
            new Widget(),
            more: button =>
                button.Clicked = () =>
                {
                    screen!.Destroy();
                    throw new InvalidOperationException();
                }
        );
        host.Tap(screen);
        host.TapAt(default);
        Assert.Single(host.Failures);
        Assert.Null(Pointer.Over);
    }

    [Fact]
    public void A_covered_button_cannot_be_tapped_and_the_error_says_why()
    {
        var node = Put("mail", new Widget());
        Stage.Root.Add(new Node("blackout").With(new TouchArea()));
        var error = Assert.Throws<InvalidOperationException>(() => host.Tap(node));
        Assert.Equal("'mail' cannot be tapped: 'blackout' lies over it.", error.Message);
    }

    [Fact]
    public void Typed_text_is_filtered_limited_and_keeps_its_brackets()
    {
        var label = new Label("your name", 24);
        var field = new TextField(label)
        {
            Limit = 6,
            Filter = static (_, letter) => letter == ' ' ? '\0' : char.ToUpperInvariant(letter),
            Submitted = () => heard.Add("sent"),
        };
        var node = new Node("name").With(label, field);
        Stage.Root.Add(node);
        host.Type("lost");
        Assert.Equal(("", "your name"), (field.Text, label.Text));
        host.Tap(node);
        host.Type("a [b]😀cd");
        Assert.Equal(("A[B]😀", "A[\u200BB]□"), (field.Text, label.Text)); // no font has the last one
        host.Press(Key.Backspace);
        host.Press(Key.Left);
        Keys.Report(Key.Alt, true); // AltGr on a German keyboard
        host.Type("@");
        Keys.Report(Key.Alt, false);
        host.Type("😀"); // only half of it would fit
        Assert.Equal("A[B@]", field.Text);
        host.Press(Key.Enter);
        Assert.Equal(["sent"], heard);
        Assert.Null(TextField.Focused);
        host.Press(Key.Escape);
    }

    [Fact]
    public void A_marked_text_is_replaced_by_what_is_typed()
    {
        var field = new TextField(new Label("", 24));
        var node = new Node("name").With(field.Label!, field);
        Stage.Root.Add(node);
        host.Tap(node);
        host.Type("joe@maket.com");
        MarkAll();
        host.Type("ash");
        host.Type("!");
        Assert.Equal("ash!", field.Text);
        MarkAll();
        host.Press(Key.Left);
        host.Type("?");
        Assert.Equal("ash?!", field.Text);
        MarkAll();
        host.Tap(node);
        host.Type("!");
        Assert.Equal("ash?!!", field.Text);
        MarkAll();
        host.Press(Key.Delete);
        Assert.Equal("", field.Text);
        host.Press(Key.Escape);

        void MarkAll()
        {
            Keys.Report(Key.Control, true);
            host.Press(Key.A);
            Keys.Report(Key.Control, false);
        }
    }
}
