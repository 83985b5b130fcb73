using System.Numerics;

namespace Engine;

/// <summary>
/// The primary pointer: mouse or first finger. It presses the topmost <see cref="Touch"/> below it, in drawing order;
/// the first movement decides who gets the drag: the pressed node itself or the nearest <see cref="ScrollView"/> above it.
/// </summary>
public static class Pointer
{
    /// <summary>How far a finger may slip before a tap becomes a drag.</summary>
    public const float Slack = 10;

    /// <summary>Nobody sees and taps something new within this time, from press to press, and within this distance.</summary>
    const float FastSeconds = 0.45f,
        SamePlace = 40;

    /// <summary>"Back, back": with more than this from press to press, each is meant.</summary>
    const float DoubleClickSeconds = 0.28f;

    static readonly Queue<(Vector2 position, bool held)> reports = new();
    static readonly List<Touch> touches = [],
        dropTouches = [];
    static Node? pressed,
        over,
        dropTarget;
    static ScrollView? scrolling;
    static Touch? dragging;

    /// <summary>What the last press that counted has met, and when.</summary>
    static (Node? node, string? name, int looks, Vector2 place, double time) tapped;
    static double pressedSince;
    static bool decided,
        isTooSoon;
    static float wheel;

    /// <summary>In units of the stage: 750 wide, y up, origin in the centre.</summary>
    public static Vector2 Position { get; private set; }
    public static Vector2 WorldPosition => Position / ScreenX.UnitsPerWorld;

    /// <summary>Where the present or last press began.</summary>
    public static Vector2 PressedAt { get; private set; }

    public static bool Held { get; private set; }

    /// <summary>Went down in this frame, whatever lies below.</summary>
    public static bool WentDown { get; private set; }

    /// <summary>Was released in this frame.</summary>
    public static bool WentUp { get; private set; }

    /// <summary>The present or last press came so soon after another, anywhere, that the player cannot have seen anything new.</summary>
    public static bool IsFast { get; private set; }

    /// <summary>The same, at the same place.</summary>
    public static bool IsRepeated { get; private set; }

    /// <summary>The present or last press came soon after another at about the same place: perhaps without a look at a new price.</summary>
    public static bool IsTappingOn { get; private set; }

    /// <summary>The real time at which it last moved, pressed or scrolled.</summary>
    public static double LastUsed { get; private set; }

    /// <summary>What lies below the pointer and would take a press.</summary>
    public static Node? Over => over is { Destroyed: false } ? over : null;
    public static Node? Pressed => pressed is { Destroyed: false } ? pressed : null;

    /// <summary>The node that is being dragged, if any.</summary>
    public static Node? Dragged => dragging is { Destroyed: false } ? dragging.Node : null;

    /// <summary>Hosts tell each change here; it counts from the next frame on, and a quick press and release within one frame is not lost.</summary>
    public static void Report(Vector2 position, bool held) => reports.Enqueue((position, held));

    /// <summary>Steps of the wheel, up is positive.</summary>
    public static void ReportWheel(float steps) => wheel += steps;

    internal static void Run()
    {
        WentDown = WentUp = false;
        if (reports.Count > 0 || Held || wheel != 0)
            LastUsed = Time.RealNow;
        if (reports.Count == 0 && !Held)
        {
            if (wheel != 0)
                Wheel();
            return;
        }
        while (reports.TryDequeue(out var report))
        {
            var moved = report.position != Position;
            Position = report.position;
            if (moved && Held)
                Move();
            if (report.held && !Held)
                Press();
            else if (!report.held && Held)
                Release();
            else if (!Held)
                Hover(HitTest.At(Position));
        }
        if (Held)
            Hold();
        if (wheel != 0)
            Wheel();
    }

    static void Press()
    {
        Held = true;
        pressed = HitTest.At(Position);
        isTooSoon = IsTooSoon(Position);
        WentDown = !isTooSoon;
        var isHere = Vector2.Distance(Position, PressedAt) <= SamePlace;
        IsFast = Time.RealNow < pressedSince + FastSeconds;
        IsTappingOn = isHere && Time.RealNow < pressedSince + 2 * FastSeconds;
        IsRepeated = isHere && IsFast;
        if (!isTooSoon)
            tapped = (pressed, pressed?.Name, LooksOf(pressed), Position, Time.RealNow);
        PressedAt = Position;
        pressedSince = Time.RealNow;
        decided = false;
        TextField.Leave(pressed);
        // A press on a list that glides along only stops it: the player did not mean what just passed under the finger.
        var isCatch = pressed is not null && ViewAbove(pressed)?.Catch() == true;
        if (pressed is not null)
        {
            if (!isCatch && !isTooSoon)
                Take(pressed, touches);
            foreach (var touch in touches)
                (touch.IsPressed, touch.Held) = (true, false); // before the hover, so that a button goes from idle to pressed in one step
        }
        Hover(pressed);
        for (var i = 0; i < touches.Count; i++)
            Tell(touches[i], static touch => touch.OnPress());
    }

    /// <summary>
    /// Nobody can have meant what has just appeared under the finger: right after a press, another one at its place counts only where the same
    /// thing is still there. Many people double-click everything, so the second of several fast ones also needs the same looks. Whoever taps
    /// on and on gets twice the time to notice, but is never stuck. Only <see cref="Button.GoesOn"/> takes fast taps at once.
    /// </summary>
    internal static bool IsTooSoon(Vector2 place)
    {
        var passed = Time.RealNow - tapped.time;
        if (Time.RealNow >= pressedSince + FastSeconds || passed >= 2 * FastSeconds || Vector2.Distance(place, tapped.place) > SamePlace)
            return false;
        var node = HitTest.At(tapped.place);
        var button = node?.Get<Button>();
        if (button is { GoesOn: true } && tapped.node is { ActiveInTree: false })
            return !IsRepeated && passed < DoubleClickSeconds;
        return node != tapped.node
            || node?.Name != tapped.name
            || !IsRepeated && LooksOf(node) != tapped.looks
            || button is { OneClick: true };
    }

    /// <summary>Pictures and words on a node. Numbers may change with each tap, such as the price of the next level.</summary>
    static int LooksOf(Node? node)
    {
        var looks = new HashCode();
        if (node is not null)
            Add(node);
        return looks.ToHashCode();

        void Add(Node node)
        {
            foreach (var component in node.ComponentList)
                if (component is Label label && !label.Text.Any(char.IsDigit))
                    looks.Add(label.Text);
                else if (component is Sprite sprite)
                    looks.Add(sprite.Name);
                else if (component is ICard { Shown: { } thing })
                    looks.Add(thing);
            foreach (var child in node.ChildList)
                if (child.Active)
                    Add(child);
        }
    }

    static void Move()
    {
        if (!decided && Vector2.Distance(Position, PressedAt) >= Slack)
            Decide(Position - PressedAt);
        if (scrolling is { Destroyed: false })
        {
            scrolling.Drag(Position);
            return;
        }
        var below = HitTest.At(Position, without: Dragged);
        if (dragging is { Running: true })
        {
            Tell(dragging, static touch => touch.OnDrag());
            DropOver(below);
        }
        else
            Hover(below == pressed ? below : null); // while one thing is held, the others do not light up
    }

    /// <summary>Who gets the movement: a thing that can be pulled this way, or a list that scrolls this way.</summary>
    static void Decide(Vector2 movement)
    {
        decided = true;
        if (Pressed is null)
            return;
        for (var i = 0; i < touches.Count; i++)
        {
            var touch = touches[i];
            if (touch.Running && touch.TakesDrag(movement))
            {
                dragging = touch;
                Cancel(but: touch);
                Tell(touch, static touch => touch.OnDragStart());
                return;
            }
        }
        var sideways = MathF.Abs(movement.X) > MathF.Abs(movement.Y);
        for (var view = ViewAbove(pressed!); view is not null; view = ViewAbove(view.Node.Parent))
            if (view.Follows(sideways))
            {
                scrolling = view;
                Cancel(but: null);
                view.Begin(PressedAt);
                return;
            }
    }

    /// <summary>The press became something else, so it will not end as a click.</summary>
    static void Cancel(Touch? but)
    {
        for (var i = 0; i < touches.Count; i++)
            if (touches[i] != but && touches[i].IsPressed)
                Tell(
                    touches[i],
                    static touch =>
                    {
                        touch.IsPressed = false;
                        touch.OnRelease();
                    }
                );
    }

    static void Release()
    {
        Held = false;
        WentUp = !isTooSoon;
        if (scrolling is not null || dragging is not null)
            tapped.time = double.NegativeInfinity;
        var below = HitTest.At(Position, without: Dragged);
        if (scrolling is { Destroyed: false } view)
            view.End();
        else if (dragging is { Destroyed: false } dragged)
        {
            DropOver(null);
            dragged.IsPressed = false;
            dragging = null;
            Tell(dragged, touch => touch.OnDragEnd(below));
        }
        else
        {
            var inside = below == Pressed;
            for (var i = 0; i < touches.Count; i++)
            {
                var touch = touches[i];
                if (!touch.IsPressed)
                    continue;
                touch.IsPressed = false;
                if (!touch.Running)
                    continue; // switched off under the finger
                Tell(touch, static touch => touch.OnRelease());
                if (inside && !touch.Held)
                    Tell(touch, static touch => touch.OnClick());
            }
        }
        touches.Clear();
        dropTouches.Clear();
        (pressed, scrolling, dragging, dropTarget) = (null, null, null, null);
        Hover(HitTest.At(Position));
    }

    static void Hold()
    {
        if (scrolling is not null || dragging is not null || pressed != over)
            return;
        for (var i = 0; i < touches.Count; i++)
            if (touches[i] is { IsPressed: true, Running: true } touch)
                try
                {
                    touch.OnHold((float)(Time.RealNow - pressedSince));
                }
                catch (Exception error)
                {
                    Log.Error(error, touch);
                }
    }

    static void Wheel()
    {
        var steps = wheel;
        wheel = 0;
        var upright = false;
        for (var view = ViewAbove(HitTest.At(Position)); view is not null; view = ViewAbove(view.Node.Parent))
        {
            // At the end of a list the wheel may move a longer one around it, but never turn a page.
            if (view.Sideways && upright)
                continue;
            upright |= !view.Sideways;
            if (view.Wheel(steps))
                return;
        }
    }

    static void Hover(Node? node)
    {
        if (node == over)
            return;
        var before = over;
        over = node;
        Hover(before, false);
        Hover(node, true);
    }

    static void Hover(Node? node, bool on)
    {
        for (var i = 0; node is { Destroyed: false } && i < node.ComponentList.Count; i++) // a hook may add components
            if (node.ComponentList[i] is Touch touch)
            {
                touch.IsHovered = on;
                Tell(touch, static touch => touch.OnHover());
            }
    }

    /// <summary>Tells the things below a dragged node that it comes and goes.</summary>
    static void DropOver(Node? node)
    {
        if (node == dropTarget)
            return;
        var dragged = Dragged;
        if (dropTarget is { Destroyed: false } && dragged is not null)
            for (var i = 0; i < dropTouches.Count; i++)
                Tell(dropTouches[i], touch => touch.OnDragOut(dragged));
        dropTouches.Clear();
        dropTarget = node;
        if (node is not null && dragged is not null)
        {
            Take(node, dropTouches);
            for (var i = 0; i < dropTouches.Count; i++)
                Tell(dropTouches[i], touch => touch.OnDragOver(dragged));
        }
    }

    static void Take(Node node, List<Touch> into)
    {
        into.Clear();
        foreach (var component in node.ComponentList)
            if (component is Touch { Running: true } touch)
                into.Add(touch);
    }

    internal static ScrollView? ViewAbove(Node? node)
    {
        for (; node is not null; node = node.Parent)
            foreach (var component in node.ComponentList)
                if (component is ScrollView { Running: true } view)
                    return view;
        return null;
    }

    static void Tell(Touch touch, Action<Touch> hook)
    {
        if (touch.Destroyed)
            return;
        try
        {
            hook(touch);
        }
        catch (Exception error)
        {
            Log.Error(error, touch);
        }
    }

    internal static void Clear()
    {
        reports.Clear();
        touches.Clear();
        dropTouches.Clear();
        (pressed, over, dropTarget, scrolling, dragging) = (null, null, null, null, null);
        (Held, WentDown, WentUp, wheel, Position, LastUsed) = (false, false, false, 0, default, 0);
        tapped.time = pressedSince = double.NegativeInfinity;
    }
}
