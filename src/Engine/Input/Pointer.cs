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

    /// <summary>The second half of a double click comes within this time after the first, in seconds, and within this distance.</summary>
    const float DoubleClickSeconds = 0.5f,
        DoubleClickSlip = 40;

    /// <summary>Whoever rests for less than this between two taps means the button that they began on.</summary>
    const float RestSeconds = 0.3f;

    /// <summary>With shorter pauses, somebody taps one result after the other away.</summary>
    const float TapOnSeconds = 0.8f;

    /// <summary>"Back, back": with more than this from press to press, each is meant.</summary>
    const float NextSeconds = 0.28f;

    static readonly (Node?, string?, Panel?, int, Vector2) Nothing = (null, null, null, 0, new(float.PositiveInfinity));
    static readonly Queue<(Vector2 position, bool held)> reports = new();
    static readonly List<Touch> touches = [],
        dropTouches = [];
    static Node? pressed,
        over,
        dropTarget;
    static ScrollView? scrolling;
    static Touch? dragging;

    /// <summary>What the player means with fast taps: the button that they began on. The scenery has no name here.</summary>
    static (Node? node, string? name, Panel? screen, int looks, Vector2 place) tapped = Nothing;
    static double pressedSince,
        tappedAt,
        releasedAt = double.NegativeInfinity;
    static bool decided,
        isSecondHalf,
        isNew;
    static int series;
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

    /// <summary>The present or last press came right after another, anywhere: the player taps fast.</summary>
    public static bool IsFast { get; private set; }

    /// <summary>The same, at the same place.</summary>
    public static bool IsRepeated { get; private set; }

    /// <summary>The present or last press came soon after another at about the same place.</summary>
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
        isSecondHalf = IsSecondHalf(Position);
        WentDown = !isSecondHalf;
        IsFast = Time.RealNow < releasedAt + DoubleClickSeconds;
        IsRepeated = IsFast && Vector2.Distance(Position, PressedAt) <= DoubleClickSlip;
        IsTappingOn = Time.RealNow < releasedAt + TapOnSeconds && Vector2.Distance(Position, PressedAt) <= 2 * DoubleClickSlip;
        series = IsFast && (isSecondHalf || pressed == tapped.node || IsNext(pressed)) ? series + 1 : 1;
        PressedAt = Position;
        pressedSince = Time.RealNow;
        decided = false;
        TextField.Leave(pressed);
        // A press on a list that glides along only stops it: the player did not mean what just passed under the finger.
        var isCatch = pressed is not null && ViewAbove(pressed)?.Catch() == true;
        if (pressed is not null)
        {
            if (!isCatch && !isSecondHalf)
                Take(pressed, touches);
            foreach (var touch in touches)
                (touch.IsPressed, touch.Held) = (true, false); // before the hover, so that a button goes from idle to pressed in one step
        }
        var isThrough = tapped.name is not null && IsTappedOn(Position) && IsPassing(pressed);
        isNew = !isSecondHalf && !isThrough;
        if (isNew)
            tapped =
                touches.Count > 0 && tapped.name is not null && IsShow(pressed)
                    ? (pressed, tapped.name, tapped.screen, LooksOf(pressed), Position) // on with the button that began the show
                : touches.Count > 0 && pressed!.Get<Button>() is not { Clicked: null }
                    ? (pressed, pressed.Name, ScreenOf(pressed), LooksOf(pressed), Position)
                : isCatch || IsFast ? Nothing // whoever taps fast through one show after another means each tap on the scenery
                : (pressed, null, ScreenOf(pressed), LooksOf(pressed), Position);
        Hover(pressed);
        for (var i = 0; i < touches.Count; i++)
            Tell(touches[i], static touch => touch.OnPress());
    }

    /// <summary>
    /// Many people double-click everything. When the first click has changed what is there, the second was not meant for that. Where the
    /// same thing still shows the same, each tap counts; from the third in a row on, also where it shows something else, such as the next
    /// fighter of a list. Whoever taps on without a rest means the button that they began on, on another screen only if it
    /// <see cref="Button.GoesOn"/>.
    /// </summary>
    internal static bool IsSecondHalf(Vector2 place)
    {
        if (Vector2.Distance(place, tapped.place) > DoubleClickSlip)
            return false;
        var node = HitTest.At(tapped.place);
        if (IsNext(node))
            return series < 2 && node != tapped.node && Time.RealNow < pressedSince + NextSeconds;
        var isAnother = tapped.name is not null && (node?.Name != tapped.name || ScreenOf(node) != tapped.screen);
        return Time.RealNow < tappedAt + DoubleClickSeconds
            ? node != tapped.node
                || isAnother && !IsShow(node)
                || series < 2 && LooksOf(node) != tapped.looks
                || node?.Get<Button>() is { OneClick: true }
            : isAnother && IsTappedOn(place) && !IsPassing(node);
    }

    /// <summary>The player has not rested since the last tap there.</summary>
    static bool IsTappedOn(Vector2 place) =>
        Time.RealNow < releasedAt + RestSeconds && Vector2.Distance(place, tapped.place) <= DoubleClickSlip;

    /// <summary>The scenery, a cover without an action, or a screen that the player taps through.</summary>
    static bool IsPassing(Node? node) => node?.Get<Button>() is null or { Clicked: null } || IsShow(node);

    /// <summary>A way on or back that has come to light because what was tapped has gone.</summary>
    static bool IsNext(Node? node) => node?.Get<Button>() is { GoesOn: true } && tapped.node is { ActiveInTree: false };

    static bool IsShow(Node? node) => node?.GetAbove<IShow>() is { IsShowing: true };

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

    static Panel? ScreenOf(Node? node)
    {
        while (node is not null && node.Get<Panel>()?.Layer is null)
            node = node.Parent;
        return node?.Get<Panel>();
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
        WentUp = !isSecondHalf;
        releasedAt = Time.RealNow;
        if (scrolling is not null || dragging is not null)
            tapped = Nothing;
        else if (isNew)
            tappedAt = Time.RealNow;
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
        tapped = Nothing;
        releasedAt = double.NegativeInfinity;
    }
}
