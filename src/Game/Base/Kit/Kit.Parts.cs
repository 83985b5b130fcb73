namespace Game;

public static partial class Kit
{
    /// <summary>A tube with a fill. Health is leaf (enemies vermilion), energy blue and amber when full.</summary>
    public static Bar Bar(float width, Style style = Style.Amber, float value = 0, float height = 36, string text = "")
    {
        var size =
            height >= 30 ? ""
            : height >= 18 ? "small_"
            : "tiny_";
        var tube = Plate($"bar_{size}tube", width, height);
        var fill = Plate($"bar_{size}{style.Word()}", width - 6, height - 6).Pivoted(0, 0.5f).At(-width / 2 + 3, 0);
        tube.Holding(fill);
        var bar = tube.Node.Add(
            new Bar
            {
                Tube = tube,
                Fill = fill,
                Kind = size,
            }
        );
        if (height >= 30)
            tube.Holding(bar.Text = Loud(text, Token.Caption).At(0, 1));
        bar.Set(value);
        return bar;
    }

    /// <summary>A counter: sign, amount and, where one can get more, a plus.</summary>
    public static Pill Pill(string atlas, string icon, float width = 190, Action? more = null)
    {
        var plate = Plate("pill", width, 40);
        var sign = Icon(atlas, icon, 50).At(-width / 2 + 18, 0).Named("sign");
        var room = width - 44 - (more is null ? 14 : 42);
        var amount = Loud("0", Token.Body, room).At(-width / 2 + 44 + room / 2, 1).Named("amount");
        plate.Holding(sign, amount);
        if (more is not null)
        {
            plate.Holding(Plate("mini_leaf", 36, 36).At(width / 2 - 20, 0).Holding(Part("plus").Fit(18, 18).At(0, 2)));
            // The touch area is taller than the counter.
            plate.Holding(Touch(width, Token.Touch, more));
        }
        return plate.Node.Add(
            new Pill
            {
                Plate = plate,
                Sign = sign,
                Amount = amount,
            }
        );
    }

    /// <summary>The busy sign: a lantern that swings in its light.</summary>
    public static Node Loading() =>
        new("loading", Part("rays_gold").Sized(220, 220).Spinning(90), new Node("lamp", Part("lantern_lit")).With(new Sway(10, 1)));

    /// <summary>A short status label on a dark plate.</summary>
    public static Label Tag(string text, float width = 0)
    {
        var label = Loud(text, Token.Body).At(0, 1);
        Plate("tag", width > 0 ? width : TextMeasure.Width(label) + 44, 44).Named("tag").Holding(label);
        return label;
    }

    /// <summary>A sunken place with an icon, what it is about, and its value: costs, times, payments.</summary>
    public static Fact Fact(string icon, string caption, float width = 220, float height = 84)
    {
        var room = width - 92;
        var fact = new Fact
        {
            Icon = Icon(Atlas, icon, 52).At(-width / 2 + 42, 0),
            Caption = Text(caption, Token.Caption, room).Light().Soft().Left().At(-width / 2 + 78, 18),
            Value = Loud("", 26, room).Left().At(-width / 2 + 78, -14),
        };
        return Well(width, height).Named("fact").Holding(fact.Icon, fact.Caption, fact.Value).Node.Add(fact);
    }

    /// <summary>A row of paper: picture at the left, heading, caption, one action at the right. Lay the parts out from the centre.</summary>
    public static Sprite Row(float width, float height, params ReadOnlySpan<Node> parts)
    {
        var row = Card(width, height).Named("row");
        foreach (var part in parts)
            row.Node.Add(part);
        return row;
    }

    /// <summary>A thing on the colour of its rarity; the amount hangs at the lower edge.</summary>
    public static Sprite Reward(string rarity = "common", float size = 96) => Plate($"reward_{rarity}", size, size).Named("reward");

    /// <summary>An empty slot with a dashed frame.</summary>
    public static Sprite Slot(float width, float height, bool next = false) =>
        Plate(next ? "slot_on" : "slot", width, height).Named("slot");

    public static Switch Switch(bool on, Action<bool> changed)
    {
        var track = Part(on ? "toggle_on" : "toggle_off").Named("switch");
        var knob = Part("knob").Named("knob");
        track.Holding(knob);
        var part = new Switch
        {
            Track = track,
            Knob = knob,
            Changed = changed,
        };
        track.Node.Add(part);
        part.Set(on, false);
        return part;
    }

    /// <summary>A value from 0 to 1 that follows the finger in steps of a twentieth.</summary>
    public static Slider Slider(float width, float value, Action? changed, Style style = Style.Teal)
    {
        var tube = Plate("bar_small_tube", width, 20);
        var fill = Plate($"bar_small_{style.Word()}", 14, 14).Pivoted(0, 0.5f).At(-width / 2 + 3, 0).Named("fill");
        var thumb = Part("knob").Named("knob");
        tube.Holding(fill, thumb);
        // The range of the thumb's centre; at both ends the thumb overhangs the track.
        var way = new Node("slider", tube).With(new Widget { Size = new(width - 20, 20) });
        return way.Add(
            new Slider
            {
                Steps = 21,
                Thumb = thumb.Node,
                Bar = fill,
                Value = value,
                Changed = changed,
                Margin = new(30, 26),
            }
        );
    }

    /// <summary>A field to type into. The hint shows while it is empty.</summary>
    public static TextField Field(string hint, float width, float height = 72, int limit = 0)
    {
        var label = Text(hint, Token.Body, width - 40);
        label.Align = Align.Left;
        var plate = Plate("field", width, height).Named("field").Holding(label);
        return plate.Node.Add(new TextField(label) { Limit = limit });
    }

    /// <summary>A list that scrolls behind soft edges. Rows hang below <c>Content</c>, the first one at the top.</summary>
    public static ScrollView List(float width, float height, params ReadOnlySpan<Node?> content)
    {
        var rows = new Node("rows", content);
        var view = new Node("list", rows).With(
            new Panel
            {
                Size = new(width, height),
                Clips = true,
                SoftEdge = new(0, 16),
            }
        );
        return view.Add(new ScrollView());
    }

    /// <summary>Places things in an even grid, from the top left; the centre of the grid is (0, 0).</summary>
    public static Node Cells(int columns, float width, float height, float gap, params ReadOnlySpan<Node> items)
    {
        var grid = new Node("cells");
        var rows = (items.Length + columns - 1) / columns;
        for (var i = 0; i < items.Length; i++)
            grid.Add(items[i].At((i % columns - (columns - 1) / 2f) * (width + gap), ((rows - 1) / 2f - i / columns) * (height + gap)));
        return grid;
    }
}

public sealed class Bar : Component
{
    public required Sprite Tube { get; init; }
    public required Sprite Fill { get; init; }
    public required string Kind { get; init; }
    public Label? Text { get; set; }
    public float Value { get; private set; }

    public void Set(float value)
    {
        Value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
        var room = Tube.Width - 6;
        Fill.Node.Active = Value > 0;
        Fill.Width = Math.Max(Fill.Height, room * Value); // the fill's ends are round: it cannot be narrower than high
    }

    /// <summary>Animates to the value.</summary>
    public Tween Run(float value, float seconds = 0.4f)
    {
        Tweens.Kill(this);
        return Tweens.Value(this, Value, value, seconds, Set);
    }

    public void Resize(float width)
    {
        Tube.Width = width;
        Fill.Node.X = -width / 2 + 3;
        Set(Value);
    }

    public void Paint(Style style) => Fill.Name = $"bar_{Kind}{style.Word()}";
}

public sealed class Fact : Component
{
    public required Sprite Icon { get; init; }
    public required Label Caption { get; init; }
    public required Label Value { get; init; }

    /// <summary>Sets the value, and highlights it if it has changed.</summary>
    public void Show(string value)
    {
        if (Value.Text == value)
            return;
        var isNew = Value.Text.Length > 0;
        Value.Text = value;
        if (!isNew)
            return;
        Core.PunchMe(Icon, 0.35f, 0.2f);
        Core.GlowMe(Value, 0.35f, 2);
    }
}

public sealed class Pill : Component
{
    public required Sprite Plate { get; init; }
    public required Sprite Sign { get; init; }
    public required Label Amount { get; init; }

    /// <summary>In full where there is room, else as 128.4M.</summary>
    /// <param name="limit">Written behind it where there is room.</param>
    public void Show(long amount, string limit = "")
    {
        Amount.Text = IntX.GuccifyMe(amount) + limit;
        if (!TextMeasure.Fits(Amount))
            Amount.Text = Kit.Amount(amount);
    }

    /// <summary>Punches the icon when a reward arrives.</summary>
    public void Bump()
    {
        Tweens.Complete(Sign.Node);
        Sign.Node.PunchScale(new(0.12f), 0.3f, 6, 0.5f);
    }
}

public sealed class Switch : Button
{
    public required Sprite Track { get; init; }
    public required Sprite Knob { get; init; }
    public required Action<bool> Changed { get; init; }
    public bool On { get; private set; }

    protected override void OnClick()
    {
        Set(!On, true);
        Changed(On);
        base.OnClick();
    }

    public void Set(bool on, bool move = true)
    {
        On = on;
        Track.Name = on ? "toggle_on" : "toggle_off";
        var x = (on ? 1 : -1) * (Track.Width - Knob.Width) / 2;
        Tweens.Kill(Knob.Node);
        if (move)
            Knob.Node.MoveXTo(x, 0.14f).Ease(Ease.OutBack);
        else
            Knob.Node.X = x;
    }
}
