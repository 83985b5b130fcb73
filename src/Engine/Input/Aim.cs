using System.Numerics;

namespace Engine;

/// <summary>Where a player would put the finger to reach something. For tests and scripts.</summary>
public static class Aim
{
    /// <summary>The middle of what the node shows. Lists around it come to rest and scroll until it is in view. Throws and says why when a player could not reach it.</summary>
    public static Vector2 At(Node node)
    {
        for (var view = node.GetAbove<ScrollView>(); view is not null; view = view.Node.Parent?.GetAbove<ScrollView>())
            view.Finish(); // players wait for that
        if (Obstacle(node) is null)
            return Centre(node);
        for (var view = node.GetAbove<ScrollView>(); view is not null && view.Node.IsLive; view = view.Node.Parent?.GetAbove<ScrollView>())
            if (view.Draggable && view.Node != node && view is not Pager)
                view.Reveal(node, atOnce: true);
        return Obstacle(node) is { } obstacle
            ? throw new InvalidOperationException($"'{node}' cannot be tapped: {obstacle}.")
            : Centre(node);
    }

    /// <summary>Why a tap on this node would not reach it, or null when it would.</summary>
    public static string? Obstacle(Node node)
    {
        if (node.Destroyed)
            return "it is destroyed";
        if (!node.OnStage)
            return "it is not on the stage";
        if (!node.ActiveInTree)
            return "it is switched off, or something above it is";
        if (node.Find<Widget>() is not { } widget)
            return "it has no widget";
        if (widget.EffectiveAlpha <= 0)
            return "it is invisible";
        var place = Centre(node);
        var met = HitTest.At(place);
        return met is null ? $"nothing takes a tap at {place.X:0}, {place.Y:0}"
            : !met.IsUnder(node) && !node.IsUnder(met) ? $"'{met}' lies over it"
            : met != node && met.Get<Touch>() is null ? "it takes no taps"
            : Pointer.IsTooSoon(place) ? "too soon after a tap that has changed what is there"
            : null;
    }

    /// <summary>What a tap at this place would meet.</summary>
    public static Node? Met(Vector2 place) => HitTest.At(place);

    public static Vector2 Centre(Node node)
    {
        if (node.Find<Widget>() is not { } widget)
            return node.StagePosition;
        var (min, max) = widget.Bounds;
        return Vector2.Transform((min + max) / 2, widget.Node.StageMatrix);
    }
}
