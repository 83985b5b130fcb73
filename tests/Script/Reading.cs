using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using Game;

namespace Script;

/// <summary>Whether a player can read what stands on the screen.</summary>
public static partial class Reading
{
    /// <summary>Texts without room, torn words, keys instead of words, texts that run out of the screen or into each other.</summary>
    public static IEnumerable<string> Faults()
    {
        var seen = Stage.Root.FindAll<Label>().Where(static label => label.Text.Length > 0 && label.EffectiveAlpha > 0.3f).ToList();
        foreach (var label in seen)
        {
            if (!TextMeasure.Fits(label))
                yield return $"no room for: {Short(label)}";
            if (Key().IsMatch(label.Text) && !IsPlayerName(label))
                yield return $"no words for: {label.Text}";
        }
        var whole = seen.Select(static label => new Text(label, Area(label), label.Node.GetAbove<PopupHelper>()))
            .Where(static text => IsWhole(text.Label, text.Area))
            .ToList();
        foreach (var (label, area, _) in whole)
            if (LeavesScreen(label, area))
                yield return $"leaves the screen: {Short(label)}";
        foreach (var (label, area, _) in whole)
            if (FallsOutOfCard(label, area))
                yield return $"falls out of its card: {Short(label)}";
        foreach (var fault in FrameFaults().Concat(ClipFaults(seen)))
            yield return fault;
        for (var i = 0; i < whole.Count; i++)
        for (var k = 0; k < i; k++)
            if (
                whole[i].Screen is { } screen
                && screen == whole[k].Screen
                && whole[i].Area.Meets(whole[k].Area)
                && !Covers(whole[i].Label, whole[k])
                && !Covers(whole[k].Label, whole[i])
            )
                yield return $"run into each other: {Short(whole[k].Label)} | {Short(whole[i].Label)}";
    }

    /// <summary>Cut by the screen's edge, its outline included. What lies wholly outside waits to come in.</summary>
    static bool LeavesScreen(Label label, Box area)
    {
        var rim = new Vector2(label.Outline * label.Node.StageMatrix.M11);
        var edge = ScreenX.Size / 2;
        // A line is higher than its letters.
        var air = new Vector2(0, 0.2f * (area.High.Y - area.Low.Y));
        var (low, high) = (area.Low - rim + air, area.High + rim - air);
        var isOutside = low.X >= edge.X || low.Y >= edge.Y || high.X <= -edge.X || high.Y <= -edge.Y;
        return !isOutside && (low.X < -edge.X || low.Y < -edge.Y || high.X > edge.X || high.Y > edge.Y);
    }

    /// <summary>A paragraph that is higher than the plate on which it stands. Single lines may lie across an edge on purpose.</summary>
    static bool FallsOutOfCard(Label label, Box area)
    {
        var line = label.FontSize * label.Node.StageMatrix.M22;
        if (area.High.Y - area.Low.Y < 1.8f * line || label.Node.GetAbove<Sprite>() is not { } card)
            return false;
        var (ground, air) = (Area(card, card.Bounds), new Vector2(0, 0.15f * line)); // a line is higher than its letters
        return Holds(ground, Middle(area)) && !Holds(ground, new Box(area.Low + air, area.High - air));
    }

    /// <summary>Players may call themselves "bruno_l", which looks like a key.</summary>
    static bool IsPlayerName(Label label) =>
        label.Node.Name == "player name"
        || label.Node.Name == "name" && (label.Node.GetAbove<RankRow>() is not null || label.Node.GetAbove<Podium>() is not null);

    readonly record struct Text(Label Label, Box Area, PopupHelper? Screen);

    /// <summary>Something with a picture of its own, such as a card or a window, stands with its text upon the other one.</summary>
    static bool Covers(Label label, Text other)
    {
        var middle = (other.Area.Low + other.Area.High) / 2;
        for (var node = label.Node; node is not null && !other.Label.Node.IsUnder(node); node = node.Parent)
            foreach (var child in node.ChildrenNow().Append(node))
                if (child.Get<Sprite>() is { } plate && !other.Label.Node.IsUnder(child) && plate.Contains(middle))
                    return true;
        return false;
    }

    readonly record struct Box(Vector2 Low, Vector2 High)
    {
        /// <summary>A little may touch: letters do not fill their line.</summary>
        public bool Meets(Box other)
        {
            var shared = Vector2.Min(High, other.High) - Vector2.Max(Low, other.Low);
            return shared.X > 3 && shared.Y > 0.35f * Math.Min(High.Y - Low.Y, other.High.Y - other.Low.Y);
        }
    }

    static Box Area(Label label)
    {
        var (size, (min, max)) = (TextMeasure.Size(label), label.Bounds);
        var left = label.Align switch
        {
            Align.Left => min.X,
            Align.Right => max.X - size.X,
            _ => (min.X + max.X - size.X) / 2,
        };
        var low = new Vector2(left, (min.Y + max.Y - size.Y) / 2);
        var (a, b) = (Vector2.Transform(low, label.Node.StageMatrix), Vector2.Transform(low + size, label.Node.StageMatrix));
        return new(Vector2.Min(a, b), Vector2.Max(a, b));
    }

    /// <summary>Lists cut off what has scrolled out of them.</summary>
    static bool IsWhole(Label label, Box area)
    {
        for (var node = label.Node; node is not null; node = node.Parent)
            if (node.Get<Panel>() is { Clips: true } panel && !(panel.Contains(area.Low) && panel.Contains(area.High)))
                return false;
        return true;
    }

    static string Short(Label label) => $"\"{label.Text.ReplaceLineEndings(" ")}\" ({label.Node})";

    [GeneratedRegex("^[a-z0-9]+(_[a-zA-Z0-9]+)+_?$")]
    private static partial Regex Key();
}
