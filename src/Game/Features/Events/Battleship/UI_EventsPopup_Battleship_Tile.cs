namespace Game.Battleship;

/// <summary>One square of the bay: a wave that may hide a ship, and what a shot has left of it.</summary>
public sealed class UI_EventsPopup_Battleship_Tile : Component
{
    public const float Size = 84;

    public enum State
    {
        Idle,
        Water,
        Hit,
        Boat,
    }

    Sprite cover = null!,
        aim = null!,
        ring = null!,
        fire = null!;
    State state;

    public int Index { get; private init; }

    /// <summary>The swell runs over the bay from the upper left.</summary>
    int Diagonal => Index / BattleshipRules.GRID_SIZE + Index % BattleshipRules.GRID_SIZE;

    internal static UI_EventsPopup_Battleship_Tile Build(int index, Action<int> tapped)
    {
        var tile = new UI_EventsPopup_Battleship_Tile
        {
            Index = index,
            ring = Kit.Part("white_ring").Sized(40, 40).Tinted(Colour.Hex(0x8AD6FF, 0.35f)).Off(),
            cover = Kit.Part(index * 7 % 5 < 2 ? "battleship_wave_1" : "battleship_wave_0"),
            fire = Kit.Part("battleship_fire").Off(),
            aim = Kit.Part("bs_aim").Off(),
        };
        return new Node($"square {index}", tile.ring, tile.cover, tile.fire, tile.aim)
            .With(new TouchArea { Size = new(Size) }, new Button(() => tapped(index)))
            .Add(tile);
    }

    public void ChangeStatus(State next, bool animate)
    {
        aim.Node.Active = false;
        if (next == state && animate)
            return;
        state = next;
        Tweens.Kill(cover.Node);
        (ring.Node.Active, fire.Node.Active) = (next == State.Water, next == State.Hit);
        cover.Node.Scale = Vector2.One;
        if (animate && cover.Node.Active && next != State.Idle)
            cover.Node.ScaleTo(0, 0.22f).Ease(Ease.InBack).OnComplete(() => cover.Node.Active = false);
        else
            cover.Node.Active = next == State.Idle;
    }

    public void ShowClicked()
    {
        aim.Node.Active = true;
        Core.PunchMe(aim, 0.35f, 0.6f);
    }

    /// <summary>The answer to a tap where there is nothing to do.</summary>
    public void Ripple()
    {
        SoundManager.PlaySFX(SFX.BubblePopSmall);
        Core.PunchMe(ring, 0.4f, 0.5f);
    }

    public void RollIn()
    {
        if (state != State.Idle)
            return;
        cover.Node.Scale = Vector2.Zero;
        cover.Node.ScaleTo(1, 0.25f).Delay(Diagonal * 0.025f).Ease(Ease.OutBack);
    }

    protected override void Update()
    {
        var swell = (float)Math.Sin(Time.Now * 2 - Diagonal * 0.6);
        (cover.Node.Y, cover.Colour) = (2 * swell, Colour.Grey(0.93f + 0.07f * swell));
        ring.Size = new(40 + 6 * swell);
        fire.Node.Scale = new(1, 1 + 0.07f * (float)Math.Sin(Time.Now * 13 + Index));
    }
}
