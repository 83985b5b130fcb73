/*
 * Checks nodes and components on a headless stage: the order of hooks, destruction, a change of
 * parent, scenes and copies. Teller components write their hooks to one static list, which Heard()
 * returns and empties. A test changes the tree, lets host.Step() run a frame and compares what was
 * heard or what the tree now holds. The copy tests call Duplicate() and check that references
 * inside the copied tree lead to the copy.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class NodeTests : IDisposable
{
    readonly HeadlessHost host = new();
    /// <summary>
    /// Static because a Teller does not know the test that made it. The list outlives the instance
    /// xunit makes for each test, so the constructor has to empty it.
    /// </summary>
    static readonly List<string> heard = [];

    public NodeTests() => heard.Clear();

    public void Dispose() => host.Dispose();

    /// <summary>Writes down each of its hooks.</summary>
    class Teller : Component
    {
        void Tell(string hook) => heard.Add($"{hook} {Node.Name}");

        protected override void Awake() => Tell("awake");

        protected override void OnEnable() => Tell("on");

        protected override void Start() => Tell("start");

        protected override void Update() => Tell("update");

        protected override void LateUpdate() => Tell("late");

        protected override void OnDisable() => Tell("off");

        protected override void OnDestroy() => Tell("gone");
    }

    /// <summary>
    /// Reading empties the list, so an assertion sees only the hooks since the last call. A bare
    /// Heard() drops what came before.
    /// </summary>
    static string Heard()
    {
        var all = string.Join(", ", heard);
        heard.Clear();
        return all;
    }

    [Fact]
    public void Hooks_wait_for_the_whole_tree_and_run_inside_the_call_that_adds_it()
    {
        var tree = new Node("parent", new Node("child").With(new Teller()), new Node("off") { Active = false }.With(new Teller())).With(
            new Teller()
        );
        Assert.Equal("", Heard());
        Stage.Root.Add(tree);
        // Both active nodes wake before either is enabled, parent first, so OnEnable can count on
        // a child that is awake. The inactive node stays silent.
        Assert.Equal("awake parent, awake child, on parent, on child", Heard());
        host.Step();
        Assert.Equal("start parent, start child, update parent, update child, late parent, late child", Heard());
        tree.Find("off")!.Active = true;
        Assert.Equal("awake off, on off", Heard());
        tree.Destroy();
        // Each node goes off and is gone before the next one follows. The node that never started
        // gets both hooks too.
        Assert.Equal("off parent, gone parent, off child, gone child, off off, gone off", Heard());
        host.Step();
        Assert.Equal("", Heard());
    }

    [Fact]
    public void Switched_off_and_on_within_a_frame_it_still_updates_once()
    {
        var node = new Node("lamp").With(new Teller());
        Stage.Root.Add(node);
        host.Step();
        Heard();
        node.Active = false;
        node.Active = true;
        node.Get<Teller>()!.Enabled = false;
        node.Get<Teller>()!.Enabled = true;
        Assert.Equal("off lamp, on lamp, off lamp, on lamp", Heard());
        host.Step();
        // Four changes of state leave one update and no second start. A component listed anew at
        // each enabling would be heard more than once here.
        Assert.Equal("update lamp, late lamp", Heard());
    }

    /// <summary>
    /// Its OnDisable runs inside Destroy(), so it calls Destroy() again and adds to a node that is
    /// already going.
    /// </summary>
    sealed class Undertaker : Teller
    {
        protected override void OnDisable()
        {
            base.OnDisable();
            Node.Destroy();
            Node.Add(new Node("late"));
            Node.Add(new Teller());
        }
    }

    [Fact]
    public void What_is_destroyed_is_absent_at_once_everywhere()
    {
        var parent = new Node("parent", new Node("a").With(new Widget()), new Node("b"));
        Stage.Root.Add(parent);
        var (a, widget) = (parent.Children[0], parent.Children[0].Get<Widget>()!);
        Ref<Node> node = a;
        Ref<Widget> component = widget;
        var tween = widget.AlphaTo(0, 1);
        a.Destroy();
        // Both references read null although the test still holds the objects. The one child left
        // is b.
        Assert.Equal((null, null, 1), (node.Value, component.Value, parent.Children.Count));
        Assert.True(component == null && !component.Exists && !widget.Enabled);
        Assert.False(tween.Playing || Tweens.IsRunning(widget));
        a.SetParent(parent);
        Assert.Single(parent.Children);

        // A hook that destroys its own node once more, or hangs things on it, changes nothing.
        Stage.Root.Add(new Node("self").With(new Undertaker()));
        Heard();
        Stage.Root.Find("self")!.Destroy();
        Assert.Equal("off self, gone self", Heard());
        Assert.Null(Stage.Root.Find("late"));
    }

    [Fact]
    public void A_node_keeps_its_place_on_the_screen_when_it_changes_its_parent()
    {
        var from = new Node("from")
        {
            Position = new(100, 0),
            Scale = new(2),
            Rotation = 90,
        };
        var to = new Node("to") { Position = new(-50, 30), Scale = new(0.5f) };
        var card = new Node("card") { Position = new(10, 0) };
        from.Add(card);
        Stage.Root.Add(from, to);
        // Scaled by 2, (10, 0) becomes (20, 0); turned by 90 degrees, (0, 20); moved by (100, 0),
        // (100, 20). The tolerance absorbs the rounding of the turn.
        Assert.Equal(new(100, 20), card.StagePosition, (a, b) => Vector2.Distance(a, b) < 0.01f);
        card.SetParent(to, keepPlace: true);
        Assert.Equal(new(100, 20), card.StagePosition, (a, b) => Vector2.Distance(a, b) < 0.01f);
        // The new parent scales by 0.5, so the card needs 2 / 0.5 = 4 to keep its size, and it
        // takes over the 90 degrees of its old parent.
        Assert.Equal((4, 90), (card.Scale.X, card.Rotation));
    }

    [Fact]
    public void A_requested_scene_comes_with_the_next_frame_and_kept_nodes_survive()
    {
        Scenes.Register(1, () => new Node("game").With(new Teller()));
        Scenes.Register(2, () => new Node("logo"));
        var kept = new Node("kept");
        Stage.Root.Add(kept, new Node("old"));
        Scenes.Keep(kept);
        Scenes.Load(1);
        Assert.NotNull(Stage.Root.Find("old"));
        host.Step();
        Assert.Equal(["kept", "game"], Stage.Root.Children.Select(node => node.Name));
        var next = Scenes.Prepare(2);
        host.Run(0.5f);
        // Until Activate is set, a prepared scene waits at 0.9 and scene 1 stays current.
        Assert.Equal((0.9f, 1), (next.Progress, Scenes.Current));
        next.Activate = true;
        host.Step();
        Assert.True(next.Done && Scenes.Root.Value?.Name == "logo");
    }

    // ---------- copies ----------

    sealed class Slot
    {
        public Label? Text;
    }

    /// <summary>
    /// Has fields that a copy must treat differently: references into the copied tree, collections,
    /// a plain object, foreign data and a node outside the tree.
    /// </summary>
    sealed class Row : Component
    {
        public Label Title = null!;
        public Label[] Layers = [];
        public List<int> Chosen = [];
        public Slot Slot = new();
        public object Data = "";
        public Ref<Node> Outside;

        /// <summary>
        /// A copy does not take this value over: BuildRow sets it to true, and the copy has false.
        /// </summary>
        [Own]
        public bool Ready;
        public int Taps;

        public void OnTap()
        {
            Taps++;
            Title.Text = "tapped";
        }
    }

    static Node BuildRow(Row row, Node outside, object data)
    {
        row.Title = new Label("title", 20);
        row.Layers = [row.Title, new Label("shadow", 20)];
        // The title can now be reached in three ways: Title, Layers[0] and Slot.Text. In a copy
        // all three must lead to the same new label.
        row.Slot.Text = row.Title;
        (row.Outside, row.Data, row.Ready) = (outside, data, true);
        return new Node("row", new Node("title").With(row.Title), new Node("shadow").With(row.Layers[1])).With(
            new Widget(),
            row,
            new Button(row.OnTap)
        );
    }

    [Fact]
    public void A_copy_acts_for_itself()
    {
        var list = new Node("list");
        var data = new object();
        var row = new Row();
        list.Add(BuildRow(row, list, data));
        Stage.Root.Add(list);
        row.Title.Text = "as it is now";
        var copy = row.Duplicate();

        Assert.Equal(2, list.Children.Count);
        Assert.Equal(copy.Node, list.Children[1]);
        Assert.NotSame(row.Title, copy.Title);
        Assert.Equal(("as it is now", copy.Node), (copy.Title.Text, copy.Title.Node.Parent));
        Assert.Equal([copy.Title, copy.Node.Find("shadow")!.Get<Label>()!], copy.Layers);
        Assert.Same(copy.Title, copy.Slot.Text);
        Assert.Same(data, copy.Data);
        Assert.Equal((list, false), (copy.Outside.Value, copy.Ready));
        copy.Chosen.Add(1);
        Assert.Empty(row.Chosen);

        // Moves the copy away from the original, so that the tap is meant for one row only.
        copy.Node.Y = 300;
        host.Tap(copy);
        Assert.Equal((0, 1, "as it is now", "tapped"), (row.Taps, copy.Taps, row.Title.Text, copy.Title.Text));
    }

    [Fact]
    public void A_copy_wakes_when_it_is_complete_and_starts_anew()
    {
        var model = new Node("model", new Node("part").With(new Teller())).With(new Teller());
        Stage.Root.Add(model);
        host.Step();
        Heard();
        // The hooks run inside Duplicate(), before the new name is set, so they still say "model".
        model.Duplicate().Name = "copy";
        Assert.Equal("awake model, awake part, on model, on part", Heard());
        host.Step();
        Assert.StartsWith("start copy, start part", Heard());
    }

    [Fact]
    public void A_lambda_that_uses_a_node_of_the_tree_uses_that_of_the_copy()
    {
        var (label, total) = (new Label("0", 20), 0);
        var node = new Node("counter").With(
            new Widget(),
            label,
            new Button(() =>
            {
                total++;
                label.Text = "1";
            })
        );
        Stage.Root.Add(node);
        var copy = node.Duplicate();
        copy.Get<Button>()!.Click();
        Assert.Equal(("0", "1"), (label.Text, copy.Get<Label>()!.Text));

        Action? again = null;
        var left = 3;
        // The lambda captures the variable that holds it. In the copy that variable must hold the
        // copied lambda, or only the first mark would reach the copied label. The copy counts its
        // own left from 3 to 0; this one stays 3.
        again = () =>
        {
            label.Text += "!";
            if (--left > 0)
                again!();
        };
        node.Get<Button>()!.Clicked = again;
        copy = node.Duplicate();
        copy.Get<Button>()!.Click();
        Assert.Equal(("0", "0!!!", 3), (label.Text, copy.Get<Label>()!.Text, left));

        List<Label> all = [label];
        node.Get<Button>()!.Clicked = () => all.Clear();
        // Duplicate() refuses a lambda that uses this list of labels. If the list were shared, a
        // click on the copy would empty the original's.
        var error = Assert.Throws<InvalidOperationException>(() => node.Duplicate());
        Assert.Contains(
            "'counter' cannot be copied: Clicked of Button on counter is a lambda in NodeTests that uses the list 'all'",
            error.Message
        );
    }
}
