namespace Game.Stall;

/// <summary>One dot for each stall of the street. A tap on a dot, or a finger drawn over them, leads to its stall.</summary>
public sealed class UI_TrayDots : Component
{
    const float Gap = 26;
    static readonly Colour on = Token.Gold,
        off = Token.TextSoft.WithAlpha(0.45f);

    readonly List<Sprite> dots = [];
    int selected = -1;

    internal static UI_TrayDots Build() => new Node("dots").Add(new UI_TrayDots());

    /// <summary>Makes as many as there are stalls.</summary>
    public void CreateDotTray(int amount)
    {
        while (dots.Count < amount)
            AddOneDot();
        for (var i = 0; i < dots.Count; i++)
            dots[i].Node.X = (i - (dots.Count - 1) / 2f) * Gap;
    }

    void AddOneDot()
    {
        var dot = Kit.Part("white_circle").Sized(13, 13).Tinted(off).Named("dot");
        var index = dots.Count;
        dot.Node.Add(new UI_TrayDot { index = index }).Margin = new Vector2(Gap - 13, 44) / 2;
        dots.Add(dot);
        Node.Add(dot);
    }

    /// <summary>Lights the dot of the stall in the middle.</summary>
    public void SelectDot(int index)
    {
        if (index < 0 || index >= dots.Count)
            return;
        if (selected >= 0 && selected != index)
            dots[selected].ColourTo(off, 0.3f);
        selected = index;
        Tweens.Kill(dots[index]);
        dots[index].ColourTo(on, 0.3f);
        Core.PunchMe(dots[index], 0.3f, 0.6f);
    }
}

/// <summary>One dot. It also answers a finger that comes over it from the side.</summary>
sealed class UI_TrayDot : Button
{
    internal int index;

    public UI_TrayDot() => Clicked = AttemptScroll;

    protected override bool TakesDrag(Vector2 movement) => true;

    protected override void OnDragOver(Node dragged) => AttemptScroll();

    void AttemptScroll()
    {
        if (StateManager.ScreenState != ScreenState.MainLobby)
            return;
        SoundManager.Tick();
        if (StoreManager.SelectedStore?.Data.TypeIndex != index)
            StoreManager.Instance?.SelectStore(index);
    }
}
