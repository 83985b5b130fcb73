namespace Game;

/// <summary>The kit's button: its face sinks under the finger, springs back, and the action starts on release.</summary>
public sealed class ButtonHelper : Button
{
    public required Sprite Face { get; init; }
    public required string Shape { get; init; }
    public Label? Text { get; set; }
    public Sprite? Icon { get; set; }
    public Sprite? Strip { get; set; }
    public Sprite? PriceIcon { get; set; }
    public Label? Price { get; set; }
    Style style;

    /// <summary>Where the face lies while nobody presses it: not every layout has it in the middle.</summary>
    Vector2? rest;

    public Style Style
    {
        get => style;
        set
        {
            style = value;
            Paint(false);
        }
    }

    /// <summary>Shows the button as disabled; a tap still arrives, so that the screen can say why.</summary>
    public void Usable(bool usable, Style otherwise = Style.Primary) => Style = usable ? otherwise : Style.Disabled;

    public void Say(string text)
    {
        if (Text is not null)
            Text.Text = Kit.Translate(text);
    }

    public void Resize(float width)
    {
        Text?.Width += width - Face.Width;
        Face.Width = Get<TouchArea>()!.Width = width;
    }

    public void Cost(string atlas, string icon, string amount, bool enough = true)
    {
        if (Strip is null || Price is null || PriceIcon is null)
            return;
        PriceIcon.Show(atlas, icon, 40);
        Price.Text = amount;
        Price.Colour = enough ? Token.TextLight : Token.Bad;
        var width = TextMeasure.Width(Price) + 62;
        Strip.Width = Math.Max(96, width);
        PriceIcon.Node.X = 24 - width / 2;
        Price.Node.X = 50 - width / 2;
    }

    /// <summary>Missing until there was something to note.</summary>
    public Badge? Badge { get; private set; }

    /// <summary>A red badge at the corner; empty text hides it.</summary>
    /// <param name="isCalm">Teal instead of red: it counts battles that are on offer, and no reward waits.</param>
    public void Note(string text, bool isCalm = false)
    {
        if (text.Length == 0 && Badge is null)
            return;
        if (Badge is null)
        {
            Badge = Kit.Badge().At(Face.Width / 2 - 6, Face.Height / 2 - 6);
            Face.Holding(Badge);
        }
        Badge.Plate.Name = isCalm ? "badge_teal" : "badge_red";
        Badge.Show(text);
    }

    public void GoBack() => Node.GetAbove<IBack>()?.BackClicked();

    void Paint(bool down)
    {
        if (Face is null || Shape.Length == 0)
            return; // a face that is a picture stays what it is
        var name = $"{Shape}_{style.Word()}";
        Face.Name = down && Pictures.Exists(Face.Atlas, name + "_down") ? name + "_down" : name;
    }

    protected override void OnPress()
    {
        Sink(true);
        base.OnPress();
    }

    protected override void OnRelease()
    {
        Sink(false);
        base.OnRelease();
    }

    /// <summary>
    /// Whoever taps on at one place may only want to get through a reveal. Where that would cost too much, the price bounces and the tap
    /// does not count.
    /// </summary>
    public bool Bounces(bool costsMuch)
    {
        if (!costsMuch || !Pointer.IsTappingOn)
            return false;
        SoundManager.Deny();
        Core.PunchMe(Strip, 0.6f, 0.4f);
        return true;
    }

    void Sink(bool down)
    {
        Paint(down);
        Tweens.Kill(Face.Node);
        var (seconds, curve) = down ? (0.06f, Ease.OutQuad) : (0.14f, Ease.OutBack);
        var place = rest ??= Face.Node.Position;
        Face.Node.MoveTo(place - new Vector2(0, down ? 4 : 0), seconds).RealTime().Ease(curve);
        Face.Node.ScaleTo(down ? 0.97f : 1, seconds).RealTime().Ease(curve);
    }
}

/// <summary>A small number or "!" that bumps once when it arrives.</summary>
public sealed class Badge : Component
{
    public required Sprite Plate { get; init; }
    public required Label Text { get; init; }

    public void Show(string text)
    {
        if (text.Length == 0)
        {
            Node.Active = false;
            return;
        }
        var arrives = !Node.Active || Text.Text != text;
        Text.Text = text;
        Plate.Width = Math.Max(Plate.Height, TextMeasure.Width(Text) + 24);
        Node.Active = true;
        if (!arrives)
            return;
        Tweens.Complete(Node);
        Node.PunchScale(new Vector2(0.25f), 0.4f, 6, 0.5f);
    }

    public void Show(int count) =>
        Show(
            count <= 0 ? ""
            : count > 99 ? "99"
            : count.ToString()
        );
}
