using Game.Battle;
using Game.Progression;

namespace Game.Tutorial;

/// <summary>
/// Darkens everything but one button and points at it. The player presses the real button, so it answers as it always does. Nobody
/// can get stuck: when the button does not come, the back key is pressed or the player insists on going elsewhere, the hand goes.
/// </summary>
public sealed class TutorialPointer : Component
{
    const float Patience = 8,
        Room = 10;
    const int MostMisses = 4;

    readonly Sprite[] shades = new Sprite[4];
    Sprite ring = null!,
        hand = null!;
    int misses;
    bool isShown;

    /// <summary>The last step ended without the player having done it.</summary>
    public bool GaveUp { get; private set; }

    internal static TutorialPointer Build()
    {
        var s = new TutorialPointer();
        var node = new Node("pointer").With(new Panel { Layer = Layers.Tutorial, Size = Display.Size });
        for (var i = 0; i < s.shades.Length; i++)
        {
            s.shades[i] = Kit.Plate("white", 100, 100).Tinted(Token.Dim.WithAlpha(0.6f)).Named("shade");
            s.shades[i].Node.Add(new Button(s.OnMissed));
            node.Add(s.shades[i]);
        }
        s.ring = Kit.Plate("glow_frame", 100, 100).Tinted(Token.Gold).Named("ring");
        s.ring.Additive = true;
        s.hand = Kit.Icon(Kit.Atlas, "hand", 92).Named("hand");
        return node.Holding(s.ring, s.hand).Add(s).Off();
    }

    /// <summary>Until the player has done what is asked.</summary>
    /// <param name="find">The button, as soon as there is one.</param>
    /// <param name="isDone">What pressing it brings about.</param>
    public IEnumerator Show(Func<Node?> find, Func<bool> isDone)
    {
        (GaveUp, misses) = (false, 0);
        AndroidBackButton.LeaveKeyTo(Node);
        var end = Time.RealNow + Patience;
        while (!isDone())
        {
            if (IsInterrupted)
            {
                Hide();
                end = Time.RealNow + Patience;
            }
            else if (find() is { } button && Aim.Obstacle(button) is null)
            {
                Place(button);
                end = Time.RealNow + Patience;
            }
            else
            {
                Hide();
                GaveUp = Time.RealNow > end;
            }
            GaveUp |= isShown && (misses >= MostMisses || Keys.WentDown(Key.Escape));
            if (GaveUp)
                break;
            yield return null;
        }
        Hide();
    }

    /// <summary>Somebody else has the floor.</summary>
    static bool IsInterrupted =>
        !GeneralManager.IsGucci
        || Prompt.Instance is not null
        || UI_UnlockPopup.IsOn
        || UI_XpLevelUpPopup.Instance is not null
        || BufferManager.Instance is { IsOn: true };

    public void Hide()
    {
        isShown = false;
        Node.Active = false;
    }

    void Place(Node button)
    {
        var (low, high) = Edges(button);
        var (far, half) = (Display.Width * 1.5f, Display.MaxHeight / 2 + 8);
        Fill(shades[0], new(-far, high.Y), new(far, half));
        Fill(shades[1], new(-far, -half), new(far, low.Y));
        Fill(shades[2], new(-far, low.Y), new(low.X, high.Y));
        Fill(shades[3], new(high.X, low.Y), new(far, high.Y));
        Fill(ring, low - new Vector2(6), high + new Vector2(6));
        var swing = 8 * (float)Math.Sin(Time.RealNow * Math.Tau / 0.9);
        // It comes from where there is more room, so that it never leaves the screen.
        var isLow = (low.Y + high.Y) / 2 < -Display.Height / 4;
        hand.Node.Position = new((low.X + high.X) / 2, isLow ? high.Y + 58 + swing : low.Y - 58 - swing);
        hand.Node.Rotation = isLow ? -45 : 135; // drawn pointing down to the right
        ring.Alpha = 0.75f + swing / 32;
        if (isShown)
            return;
        isShown = true;
        Node.Active = true;
        SoundManager.Jump();
        foreach (var shade in shades)
        {
            Tweens.Kill(shade);
            shade.Alpha = 0;
            shade.AlphaTo(0.6f, 0.2f).RealTime();
        }
    }

    static (Vector2 low, Vector2 high) Edges(Node button)
    {
        var widget = button.Find<Widget>()!;
        var (min, max) = widget.Bounds;
        var (a, b) = (Vector2.Transform(min, widget.Node.StageMatrix), Vector2.Transform(max, widget.Node.StageMatrix));
        return (Vector2.Min(a, b) - new Vector2(Room), Vector2.Max(a, b) + new Vector2(Room));
    }

    static void Fill(Sprite sprite, Vector2 low, Vector2 high)
    {
        sprite.Node.Position = (low + high) / 2;
        sprite.Size = Vector2.Max(high - low, Vector2.Zero);
    }

    void OnMissed()
    {
        misses++;
        SoundManager.Tick();
        Core.PunchMe(hand, 0.3f, 0.3f);
    }
}
