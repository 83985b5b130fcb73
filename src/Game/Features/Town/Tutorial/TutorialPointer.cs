using Game.Lobby;
using Game.Progression;

namespace Game.Tutorial;

/// <summary>
/// Puts one button into a soft spot of light and points at it. The player presses the real button, so it answers as it always does. Nobody
/// can get stuck: when the button does not come, the back key is pressed or the player insists on going elsewhere, the hand goes.
/// </summary>
public sealed class TutorialPointer : Component
{
    const float Patience = 8,
        Room = 10,
        Dark = 0.38f;
    const int MostMisses = 4;

    /// <summary>Around the button: they take the taps that miss it.</summary>
    readonly Widget[] fences = new Widget[4];

    /// <summary>Around the spot of light, which is larger than the button.</summary>
    readonly Widget[] shades = new Widget[4];
    readonly Widget veil = new();
    Sprite ring = null!,
        glow = null!,
        hand = null!;
    int misses;
    bool isShown;

    /// <summary>The last step ended without the player having done it.</summary>
    public bool GaveUp { get; private set; }

    internal static TutorialPointer Build()
    {
        var s = new TutorialPointer();
        var node = new Node("pointer").With(new Panel { Layer = Layers.Tutorial, Size = ScreenX.Size });
        var dark = new Node("veil").With(s.veil);
        for (var i = 0; i < s.shades.Length; i++)
        {
            dark.Add((s.shades[i] = Kit.Plate("white", 100, 100).Tinted(Token.Dim.WithAlpha(Dark))).Node);
            node.Add(new Node("fence").With(s.fences[i] = new TouchArea(), new Button(s.OnMissed)));
        }
        s.ring = Kit.Part("spot").Tinted(Token.Dim.WithAlpha(Dark)).Named("ring");
        s.ring.Node.Add<Shade>();
        s.glow = Kit.Part("glow_gold").Named("glow");
        s.glow.Additive = true;
        s.hand = Kit.Icon(Kit.Atlas, "hand", 92).Named("hand");
        return node.Holding(dark.Holding(s.ring, s.glow), s.hand).Add(s).Off();
    }

    /// <summary>Until the player has done what is asked.</summary>
    /// <param name="find">The button, as soon as there is one.</param>
    /// <param name="isDone">What pressing it brings about.</param>
    public IEnumerator Show(Func<Node?> find, Func<bool> isDone)
    {
        (GaveUp, misses) = (false, 0);
        AndroidBackButton.LeaveKeyTo(Node);
        var end = Time.RealNow + Patience;
        Vector2? lastPlace = null,
            loggedPlace = null;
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
                var place = Vector2.Round(ring.Node.Position / 10) * 10;
                if (place == lastPlace && place != loggedPlace)
                {
                    Core.Log("Waiting for a tap at {0} {1}.", (int)place.X, (int)place.Y); // the window test follows these lines
                    loggedPlace = place;
                }
                lastPlace = place;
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

    /// <summary>Another window needs the player's attention.</summary>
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
        Surround(fences, low, high);
        var more = (high - low) * 0.4f + new Vector2(40);
        Vector2 from = Vector2.Round(low - more),
            to = Vector2.Round(high + more);
        Surround(shades, from, to);
        Fill(ring, from, to);
        var swing = 8 * (float)Math.Sin(Time.RealNow * Math.Tau / 0.9);
        Fill(glow, from, to);
        glow.Alpha = 0.34f + swing / 70;
        // It comes from where there is more room, so that it never leaves the screen.
        var isLow = (low.Y + high.Y) / 2 < -ScreenX.Height / 4;
        hand.Node.Position = new((low.X + high.X) / 2, isLow ? high.Y + 58 + swing : low.Y - 58 - swing);
        hand.Node.Rotation = isLow ? -45 : 135; // drawn pointing down to the right
        if (isShown)
            return;
        isShown = true;
        Node.Active = true;
        SoundManager.Jump();
        Motion.Fade(veil, 1);
    }

    static void Surround(Widget[] sides, Vector2 low, Vector2 high)
    {
        var (far, half) = (ScreenX.Width * 1.5f, ScreenX.MaxHeight / 2 + 8);
        Fill(sides[0], new(-far, high.Y), new(far, half));
        Fill(sides[1], new(-far, -half), new(far, low.Y));
        Fill(sides[2], new(-far, low.Y), new(low.X, high.Y));
        Fill(sides[3], new(high.X, low.Y), new(far, high.Y));
    }

    static (Vector2 low, Vector2 high) Edges(Node button)
    {
        var widget = button.Find<Widget>()!;
        var (min, max) = widget.Bounds;
        var (a, b) = (Vector2.Transform(min, widget.Node.StageMatrix), Vector2.Transform(max, widget.Node.StageMatrix));
        return (Vector2.Min(a, b) - new Vector2(Room), Vector2.Max(a, b) + new Vector2(Room));
    }

    static void Fill(Widget sprite, Vector2 low, Vector2 high)
    {
        sprite.Node.Position = (low + high) / 2;
        sprite.Size = Vector2.Max(high - low, Vector2.Zero);
    }

    void OnMissed()
    {
        // During the first steps the way into the settings stays open: whoever has an account already logs in there.
        if (
            TutorialManager.IsLeadingFirstSteps
            && AndroidBackButton.IsAloneInLobby
            && UI_HUD.Instance?.avatarHUD.avatar is { } player
            && player.frame.Contains(PressUtil.PressPosition)
        )
        {
            player.AvatarClicked();
            return;
        }
        if (misses > 0 || !Pointer.IsFast) // fast taps through the talk before it were not meant for this
            misses++;
        SoundManager.Tick();
        Core.PunchMe(hand, 0.3f, 0.3f);
    }
}
