using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// The one-line effects with which every screen moves. A widget (colour, alpha) and its node (place, scale) are two targets:
/// what completes one leaves the other alone. Nothing happens to what is missing or destroyed.
/// </summary>
public static class CoreMotion
{
    [SurvivesRelaunch("Entries end with their nodes")]
    static readonly ConditionalWeakTable<Node, StrongBox<float>> bobbing = [];

    extension(Core)
    {
        /// <summary>Flashes from a bright grey back to the widget's own colour.</summary>
        public static Tween? GlowMe(Widget? widget, float t = 0.5f, float c = 3)
        {
            if (!Exists(widget))
                return null;
            Tweens.Complete(widget);
            return widget.ColourTo(Colour.Grey(c), t).From().Ease(Ease.OutQuart);
        }

        /// <summary>Pulses between a grey and white until it is stopped.</summary>
        public static Tween? BlinkMe(Widget? widget, float t, float c)
        {
            if (!Exists(widget))
                return null;
            Tweens.Kill(widget);
            widget.Colour = Colour.Grey(c);
            return widget.ColourTo(Colour.White, t).Ease(Ease.InOutQuad).Loop(yoyo: true);
        }

        public static void ResetMeWhite(Widget? widget)
        {
            if (!Exists(widget))
                return;
            Tweens.Kill(widget);
            widget.Colour = Colour.White;
        }

        /// <summary>Shows or hides at once.</summary>
        public static void SetFaderOn(Widget? widget, bool state)
        {
            if (!Exists(widget))
                return;
            Tweens.Kill(widget);
            widget.Alpha = state ? 1 : 0;
        }

        /// <param name="force">Start from the other end, whatever the alpha is now.</param>
        public static Tween? FadeMe(Widget? widget, bool fadeIn, float t, bool force = false)
        {
            if (!Exists(widget))
                return null;
            Tweens.Complete(widget);
            if (force)
                widget.Alpha = fadeIn ? 0 : 1;
            return widget.AlphaTo(fadeIn ? 1 : 0, t).Ease(Ease.OutQuart);
        }

        public static Tween? FadeMeIn(Widget? widget, float t, bool force = false) => Core.FadeMe(widget, true, t, force);

        public static Tween? FadeMeOut(Widget? widget, float t, bool force = false) => Core.FadeMe(widget, false, t, force);

        public static Tween? PunchMe(Node? c, float secs, float scale)
        {
            if (!Exists(c))
                return null;
            Tweens.Complete(c);
            return c.PunchScale(new Vector2(scale), secs, scale < 0.12f ? 3 : 6, 0.25f);
        }

        public static Tween? PunchMeSoft(Node? c) => Core.PunchMe(c, 0.2f, 0.1f);

        public static Tween? PunchMeRealSoft(Node? c) => Core.PunchMe(c, 0.12f, 0.05f);

        /// <summary>Throws it up and lets it swing back into place.</summary>
        public static Tween? ShakeMe(Node? c, float intensity, float t) => Complete(c) ? Return(c, intensity, t, Ease.OutElastic) : null;

        /// <summary>Throws it up and lets it bounce back into place.</summary>
        public static Tween? BounceMe(Node? c, float intensity, float t) => Complete(c) ? Return(c, intensity, t, Ease.OutBounce) : null;

        /// <summary>Slides into place from this number of units above it (below it when negative).</summary>
        /// <param name="global">Measure the way in the world, for nodes under a scaled parent.</param>
        public static Tween? SlideMe(Node? c, float intensity, float t, bool global = false)
        {
            if (!Complete(c))
                return null;
            if (!global)
                return Return(c, intensity, t, Ease.OutQuint);
            c.Y += intensity;
            return c.WorldMoveTo(VectorX.GetAddOffset(c.WorldPosition, 0, -intensity), t).Ease(Ease.OutQuint);
        }

        /// <summary>Slides into place from the side.</summary>
        public static Tween? SlideMeX(Node? c, float intensity, float t)
        {
            if (!Complete(c))
                return null;
            var rest = c.X;
            c.X += intensity;
            return c.MoveXTo(rest, t).Ease(Ease.OutQuint);
        }

        /// <summary>Bobs around its place until it is stopped.</summary>
        public static Tween? BobMe(Node? c, float intensity, float t)
        {
            if (!Complete(c))
                return null;
            // Reuse the stored rest position: the current one is mid-tween and would make the node drift.
            if (Tweens.IsRunning(c) && bobbing.TryGetValue(c, out var place))
                c.Y = place.Value;
            Tweens.Kill(c);
            bobbing.AddOrUpdate(c, new StrongBox<float>(c.Y));
            c.Y += intensity;
            return c.MoveYTo(c.Y - 2 * intensity, t).Ease(AnimationList.Bobble).Loop(yoyo: true);
        }

        /// <summary>Ends all motion of the component and its node at the final values.</summary>
        public static void CancelMe(Component? c, bool resetLocalPos = false)
        {
            if (c is null or { Destroyed: true })
                return;
            Tweens.Complete(c);
            Tweens.Kill(c);
            Tweens.Complete(c.Node);
            Tweens.Kill(c.Node);
            if (resetLocalPos)
                c.Node.Position = Vector2.Zero;
        }

        public static void MivvoResetScale(Node? c)
        {
            if (!Exists(c))
                return;
            Tweens.Kill(c);
            c.Scale = Vector2.One;
        }

        // The same for components, which most screens hold.
        public static Tween? PunchMe(Component? c, float secs, float scale) => Core.PunchMe(c?.Node, secs, scale);

        public static Tween? PunchMeSoft(Component? c) => Core.PunchMeSoft(c?.Node);

        public static Tween? PunchMeRealSoft(Component? c) => Core.PunchMeRealSoft(c?.Node);

        public static Tween? ShakeMe(Component? c, float intensity, float t) => Core.ShakeMe(c?.Node, intensity, t);

        public static Tween? BounceMe(Component? c, float intensity, float t) => Core.BounceMe(c?.Node, intensity, t);

        public static Tween? SlideMe(Component? c, float intensity, float t, bool global = false) =>
            Core.SlideMe(c?.Node, intensity, t, global);

        public static Tween? SlideMeX(Component? c, float intensity, float t) => Core.SlideMeX(c?.Node, intensity, t);

        public static Tween? BobMe(Component? c, float intensity, float t) => Core.BobMe(c?.Node, intensity, t);

        public static void MivvoResetScale(Component? c) => Core.MivvoResetScale(c?.Node);
    }

    static bool Exists<T>([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] T? target)
        where T : class, IMortal => target is { Destroyed: false };

    static bool Complete([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] Node? node)
    {
        if (!Exists(node))
            return false;
        Tweens.Complete(node);
        return true;
    }

    /// <summary>Lifts the node and moves it back to where it was.</summary>
    static Tween Return(Node node, float lift, float t, Curve curve)
    {
        var rest = node.Y;
        node.Y += lift;
        return node.MoveYTo(rest, t).Ease(curve);
    }
}
