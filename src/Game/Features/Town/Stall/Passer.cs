namespace Game.Stall;

/// <summary>Somebody on the street. Whoever stands nearer is drawn over the others.</summary>
sealed class Passer : Component
{
    const float ParcelSize = 24,
        ParcelX = 11;

    public Sprite Figure { get; private set; } = null!;
    public UISpriteAnimation Steps { get; private set; } = null!;
    Sprite parcel = null!;

    public static Passer Build()
    {
        var own = new Passer
        {
            Figure = Kit.Picture("People", "").Pivoted(0.5f, 0),
            Steps = new UISpriteAnimation { framesPerSecond = 7 },
        };
        own.Figure.Node.Add(own.Steps);
        own.parcel = Kit.Icon(Kit.Atlas, "weapon_icon_00", ParcelSize).At(ParcelX, 27).Off();
        own.parcel.Node.Add(new Sway(8, 0.8f));
        var shadow = Kit.Part("shadow_floor").Sized(30, 9).Faded(0.6f);
        shadow.Depth = 1;
        return new Node("passer", shadow.Node, own.Figure.Node, own.parcel.Node).With(new Widget { Size = default }).Add(own).Off();
    }

    /// <summary>What the passer-by is doing.</summary>
    public Routine? Errand { get; set; }

    /// <summary>The figure and its animation, such as "peasant_07_walk_".</summary>
    public string Look
    {
        get => Steps.namePrefix ?? "";
        set
        {
            if (Steps.namePrefix == value)
                return;
            Steps.namePrefix = value;
            Steps.ResetToBeginningAndPlay();
        }
    }

    /// <summary>The purchase shows until the passer-by has left the screen.</summary>
    public void Carry(string? thing)
    {
        parcel.Node.Active = thing is not null;
        if (thing is null)
            return;
        parcel.Show(Kit.Atlas, thing, ParcelSize);
        Core.PunchMe(parcel, 0.4f, 0.4f);
    }

    /// <summary>Changes the animation and keeps the figure.</summary>
    public void Do(string action) => Look = Look[..11] + action + "_";

    public Tween Walk(Vector2 to, float seconds)
    {
        var goesLeft = to.X < Node.X - 1;
        Figure.Flip = goesLeft ? Flip.Horizontal : Flip.None;
        parcel.Node.X = goesLeft ? -ParcelX : ParcelX;
        return Node.MoveTo(to, seconds).Ease(Ease.Linear);
    }

    /// <summary>Off the street at once.</summary>
    public void Stop()
    {
        Errand?.Stop();
        Carry(null);
        Tweens.Kill(Node);
        Tweens.Kill(Figure);
        Node.Active = false;
    }

    protected override void LateUpdate()
    {
        parcel.Depth = Figure.Depth = 50 - (int)Node.Y;
        parcel.Colour = Figure.Colour;
    }
}
