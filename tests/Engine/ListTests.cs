using System.Numerics;

namespace Engine.Tests;

public sealed class ListTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly List<string> heard = [];

    public void Dispose() => host.Dispose();

    static Node Item(string name, float width = 100, float height = 100) => new Node(name).With(new Widget { Size = new(width, height) });

    ScrollView Show(ScrollView view, Node content, float width = 600, float height = 400)
    {
        Stage.Root.Add(new Node("view", content).With(new Panel { Clips = true, Size = new(width, height) }, view));
        return view;
    }

    [Fact]
    public void What_waits_beyond_the_edge_takes_no_tap()
    {
        var bar = Item("bar").With(new Button(() => heard.Add("tap")));
        Stage.Root.Add(bar);
        bar.Y = -ScreenX.Height / 2f;
        host.TapAt(new(0, bar.Y - 10));
        Assert.Empty(heard);
        host.TapAt(new(0, bar.Y + 10));
        Assert.Single(heard);
    }

    /// <summary>Ten rows of 100 in a view of 400.</summary>
    ScrollView Ten(Action<Node>? more = null)
    {
        var content = new Node("content") { Y = 150 }.With(new Grid(600, 100, 1));
        for (var i = 0; i < 10; i++)
        {
            var row = Item($"row{i}", 600);
            more?.Invoke(row);
            content.Add(row);
        }
        return Show(new ScrollView(), content);
    }

    [Fact]
    public void A_grid_leaves_out_what_is_off_and_lays_out_again_when_it_is_enabled_again()
    {
        var grid = new Grid(120, 100, 2);
        var node = new Node("grid", Item("a"), Item("b"), Item("c"), Item("d")).With(grid);
        Stage.Root.Add(node);
        Vector2[] Places() => [.. node.Children.Select(child => child.Position)];
        Assert.Equal([new(0, 0), new(120, 0), new(0, -100), new(120, -100)], Places());
        host.Step();

        node.Children[0].Active = false;
        node.Children[3].Index = 1;
        grid.Enabled = true;
        Assert.Equal(new(120, -100), node.Find("d")!.Position);
        host.Step();
        Assert.Equal([new(0, 0), new(0, 0), new(120, 0), new(0, -100)], Places()); // a (off), d, b, c
        node.Find("d")!.Destroy();
        grid.Arrange();
        Assert.Equal([new(0, 0), new(0, 0), new(120, 0)], Places());
    }

    [Fact]
    public void A_simple_table_goes_on_in_another_column_when_one_is_full()
    {
        Vector2[] Places(UISimpleTable table, params Node[] items)
        {
            Stage.Root.Add(new Node("table", items).With(table));
            return [.. items.Select(static item => item.Position)];
        }
        Node[] Items(int count) => [.. Enumerable.Range(0, count).Select(i => Item($"{i}", 100, 40))];
        Assert.Equal(
            [new(50, -20), new(50, -60), new(150, -20), new(150, -60), new(150, -100), new(250, -20)],
            Places(new() { maxHeight = 100 }, Items(6))
        );
        Assert.Equal([new(50, -20), new(50, -70), new(50, -110)], Places(new() { spacing = new(0, 10) }, Items(3))); // the gap follows the first one
        Assert.Equal([new(0, 20), new(0, -20)], Places(new() { pivot = new(0.5f) }, Items(2)));

        var rows = Items(3);
        rows[2].Add(new UISimpleTableHint { startNewRow = true });
        rows[0].Add(new UISimpleTableHint { startNewColumn = true }); // means nothing without a height
        Assert.Equal([new(50, -20), new(50, -60), new(50, -100)], Places(new(), rows));
        Assert.Equal(
            [new(100, -20), new(100, -60)],
            Places(new() { cellAlignment = new(0.5f, 1) }, Item("wide", 200, 40), Item("small", 100, 40))
        );

        var panel = new Node(
            "panel",
            new Node("table", Items(2)) { X = 180, Y = -180 }.With(new UISimpleTable { keepWithinPanel = true })
        ).With(new Panel { Size = new(400, 400) });
        Stage.Root.Add(panel);
        Assert.Equal(new(100, -120), panel.Children[0].Position);
    }

    [Fact]
    public void A_list_follows_the_finger_glides_on_and_stays_within_its_ends()
    {
        var view = Ten();
        host.Drag(new Vector2(0, -100), new Vector2(0, 100), 0.1f);
        Assert.InRange(view.Offset, 195, 300);
        host.Run(3);
        Assert.InRange(view.Offset, 400, 600);
        Assert.False(view.IsMoving);

        view.Reset();
        Pointer.Report(new(0, 100), true);
        host.Step();
        Pointer.Report(new(0, -100), true);
        host.Step();
        Assert.InRange(view.Offset, -120, -60); // beyond the end it follows reluctantly
        Pointer.Report(new(0, -100), false);
        host.Run(1.5f);
        Assert.Equal(0, view.Offset);

        host.Wheel(default, -2);
        host.Run(1);
        Assert.Equal(280, view.Offset, 1f);
        view.Reveal(view.Content!.Find("row9")!);
        host.Run(2);
        Assert.Equal(600, view.Offset, 1f);
        view.Draggable = false;
        host.Drag(Vector2.Zero, new Vector2(0, -200));
        Assert.Equal(600, view.Offset, 1f);

        for (var i = 0; i < 5; i++)
            view.Content!.Children[i].Active = false;
        view.Content!.Get<Grid>()!.Enabled = true;
        host.Run(2);
        Assert.Equal(100, view.Offset, 1f); // the list became shorter
    }

    [Fact]
    public void A_tap_on_a_row_counts_a_scroll_over_it_does_not()
    {
        var view = Ten(row => row.Add(new Button(() => heard.Add(row.Name))));
        host.TapAt(new(0, 50));
        host.Drag(new Vector2(0, 50), new Vector2(0, 20), 0.05f);
        Assert.Equal(["row1"], heard);

        // A tap on a list that rushes along only stops it.
        host.Drag(new Vector2(0, -100), new Vector2(0, 150), 0.08f);
        host.TapAt(new(0, 50));
        var offset = view.Offset;
        host.Run(0.5f);
        Assert.Equal((1, offset), (heard.Count, view.Offset));

        host.Tap(view.Content!.Find("row9")!); // scrolls there first
        Assert.Equal((600, "row9"), (view.Offset, heard[^1]));
    }

    sealed class Card : Component
    {
        public Label Name = null!;
        public int Shown;
    }

    [Fact]
    public void Three_hundred_items_need_only_the_rows_in_view()
    {
        var card = new Card { Name = new Label("", 20) };
        var rows = new Rows<Card>(card, 150, 100, columns: 4);
        var view = Show(
            new ScrollView(),
            new Node("content", new Node("card").With(card, card.Name, new Widget())) { Position = new(-225, 150) }.With(rows)
        );
        rows.Show(
            Enumerable.Range(0, 300).Select(i => $"hero{i}").ToList(),
            (row, name) =>
            {
                row.Name.Text = name;
                row.Shown++;
            }
        );
        string[] Texts() =>
            [.. view.Content!.FindAll<Label>().OrderBy(label => -label.Node.Y).ThenBy(label => label.Node.X).Select(label => label.Text)];
        Assert.Equal(Enumerable.Range(0, 20).Select(i => $"hero{i}"), Texts());

        view.Offset = 7100;
        Assert.Equal(7100, view.Limits.last);
        Assert.Equal(["hero284", "hero285"], Texts()[..2]);
        Assert.InRange(view.Content!.Children.Count, 16, 20);
        Assert.Equal("hero299", rows.RowOf(299)!.Name.Text);
        Assert.Null(rows.RowOf(3));

        rows.Show(["only"], (row, name) => row.Name.Text = name);
        Assert.Equal((0, "only"), (view.Offset, string.Join(",", Texts())));
    }

    [Fact]
    public void A_smaller_list_shows_its_last_items_too()
    {
        var card = new Card();
        var rows = new Rows<Card>(card, 150, 100);
        var view = Show(new ScrollView(), new Node("content", new Node("card").With(card, new Widget())) { Scale = new(0.8f) }.With(rows));
        rows.Show(Enumerable.Range(0, 40).ToList(), (_, _) => { });
        view.Offset = view.Limits.last;
        Assert.NotNull(rows.RowOf(39));
    }

    // ---------- pager ----------

    Pager Pages(Action<Node>? centred)
    {
        var content = new Node("pages");
        for (var i = 0; i < 4; i++)
        {
            var list = new Node("rows", Item("top", 700, 600), Item("bottom", 700, 600)).With(new Grid(700, 600, 1));
            content.Add(
                new Node($"page{i}", new Node("list", list).With(new Panel { Size = new(750, 600) }, new ScrollView()))
                {
                    X = i * 750,
                }.With(new Widget { Size = new(750, 600) })
            );
        }
        return (Pager)Show(new Pager { Centred = centred }, content, 750, 600);
    }

    [Fact]
    public void A_pager_reports_its_first_page_by_itself_each_swipe_and_each_call()
    {
        var pager = Pages(page => heard.Add(page.Name));
        host.Step();
        Assert.Equal(["page0"], heard);
        host.Drag(new Vector2(200, 0), new Vector2(-100, 5), 0.1f);
        host.Run(1.5f);
        Assert.Equal(["page0", "page1"], heard);
        Assert.Equal(750, pager.Offset, 1f);
        host.Drag(new Vector2(250, 0), new Vector2(-200, 0), 0.1f); // across more than half of the view
        host.Run(1.5f);
        Assert.Equal(["page0", "page1", "page2"], heard);
        pager.Centre(3);
        Assert.Equal(["page0", "page1", "page2", "page3"], heard);
        host.Run(1.5f);
        Assert.Equal((2250, "page3"), (MathF.Round(pager.Offset), pager.Page!.Name));
        host.Drag(new Vector2(200, 0), new Vector2(-100, 0), 0.1f); // there is no further page
        host.Run(1.5f);
        Assert.Equal(2250, pager.Offset, 1f);
    }

    [Fact]
    public void A_pager_whose_listener_comes_late_still_tells_it_the_first_page()
    {
        var pager = Pages(null);
        host.Run(0.2f);
        pager.Centred = page => heard.Add(page.Name);
        host.Run(0.2f);
        Assert.Equal(["page0"], heard);
    }

    [Fact]
    public void The_first_movement_decides_between_the_page_and_the_list_in_it()
    {
        var pager = Pages(null);
        host.Run(0.1f);
        var list = pager.Content!.Find("list")!.Get<ScrollView>()!;
        host.Drag(new Vector2(0, -100), new Vector2(40, 100), 0.1f);
        host.Run(1);
        Assert.Equal(0, pager.Offset);
        Assert.True(list.Offset > 150);
        host.Wheel(default, -50);
        host.Run(1);
        host.Wheel(default, -1);
        host.Run(1);
        Assert.Equal(("page0", 600), (pager.Page!.Name, MathF.Round(list.Offset)));
    }

    // ---------- drag and drop ----------

    [Fact]
    public void An_item_is_pulled_across_its_list_and_dropped_on_what_lies_below()
    {
        var layer = new Node("layer").With(new Panel { Layer = 9 });
        var slot = Item("slot");
        slot.Y = 300;
        slot.Add(new DragItem { CameOver = card => heard.Add($"{card.Name} over"), WentAway = card => heard.Add($"{card.Name} away") });
        Stage.Root.Add(layer, slot);
        var content = new Node("cards") { X = -250 }.With(new Grid(100, 100));
        for (var i = 0; i < 12; i++)
        {
            var item = new DragItem { DragParent = layer };
            var card = Item($"card{i}");
            card.Add(item);
            item.Lifted = () => heard.Add($"{card.Parent!.Name}");
            item.Dropped = target => heard.Add($"on {target?.Name}");
            content.Add(card);
        }
        var view = Show(new ScrollView(sideways: true), content, 600, 100);
        host.Drag(new Vector2(0, 0), new Vector2(-80, 10), 0.2f);
        host.Run(1);
        Assert.Empty(heard);
        Assert.True(view.Offset > 50);
        view.Reset();
        host.Drag(new Vector2(-250, 0), new Vector2(0, 300), 0.2f);
        Assert.Equal(["layer", "card0 over", "card0 away", "on slot"], heard);
        Assert.Equal(new(0, 300), layer.Children[0].StagePosition, (a, b) => Vector2.Distance(a, b) < 1);
        Assert.Null(Pointer.Dragged);
    }

    [Fact]
    public void A_slider_follows_the_finger_in_steps_and_tells_of_changes_by_code_too()
    {
        var slider = new Slider { Steps = 5, Thumb = new Node("thumb") };
        slider.Changed = () => heard.Add($"{slider.Value}");
        Stage.Root.Add(new Node("volume", slider.Thumb).With(new Widget { Size = new(400, 40) }, slider));
        slider.Value = 0.25f;
        host.Drag(new Vector2(-100, 0), new Vector2(300, 0), 0.2f);
        Assert.Equal(["0.25", "0.5", "0.75", "1"], heard);
        Assert.Equal(200, slider.Thumb.X);
    }
}
