using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using Game;
using Game.Heroes;

namespace PlayTests;

/// <summary>
/// What a player reads on a screen, in lines: texts, which buttons are grey, the pictures beside amounts, how full the bars are, and
/// rows in their order. Neither places nor colours nor ornaments.
/// </summary>
static partial class ScreenText
{
    /// <summary>Of rows that are alike, so many show whether order and parts are right.</summary>
    const int Rows = 3;

    /// <summary>What belongs together stands in one line, unless it is more than this.</summary>
    const int PiecesInLine = 9;

    public static IEnumerable<string> Lines(Node screen) =>
        Groups(screen).Select(static group => string.Join(" | ", group).Replace(") | ", ") ").Replace("> | ", "> "));

    static List<List<string>> Groups(Node node)
    {
        var groups = new List<List<string>>();
        if (node.Get<Widget>() is { Alpha: < 0.1f })
            return groups;
        if (PieceOf(node) is { } piece)
            groups.Add([piece]);
        if (node.Get<HeroWidget>() is null)
            groups.AddRange(Children(node).SelectMany(Groups));
        return groups.Sum(static group => group.Count) <= PiecesInLine
            ? Joined(groups, static _ => true)
            : Joined(groups, static group => group.Count == 1);
    }

    static List<List<string>> Joined(List<List<string>> groups, Func<List<string>, bool> mayJoin)
    {
        var (joined, isOpen) = (new List<List<string>>(), false);
        foreach (var group in groups)
        {
            if (isOpen && mayJoin(group) && joined[^1].Count + group.Count <= PiecesInLine)
                joined[^1].AddRange(group);
            else
                joined.Add([.. group]);
            isOpen = mayJoin(group);
        }
        return joined;
    }

    static IEnumerable<Node> Children(Node node)
    {
        var children = node.ChildrenNow().Where(static child => child.Active).ToList();
        // Rows that have scrolled lie in another order than they are seen in.
        var alike = children
            .GroupBy(static child => (child.Name, Parts: child.Components.Count, Children: child.Children.Count))
            .Where(static group => group.Count() > 6 && group.Key.Children > 0);
        foreach (var rows in alike.ToList())
        {
            var sorted = rows.OrderBy(static row => -MathF.Round(row.Y / 8)).ThenBy(static row => row.X).Take(Rows).ToList();
            var first = children.IndexOf(rows.First());
            children.RemoveAll(rows.Contains);
            children.InsertRange(first, sorted);
        }
        return children;
    }

    static string? PieceOf(Node node)
    {
        if (node.Get<HeroWidget>() is { } card)
            return $"({card.ProfileSprite.Name} {card.RankSprite?.Name}) {card.LevelLabel?.Text}".Replace("portrait_full_", "").TrimEnd()
                + (card.CheckmarkNode is { Node.Active: true } ? " (check)" : "")
                + string.Concat(node.FindAll<Bar>().Select(static health => " " + FillOf(health)));
        if (node.Get<ButtonHelper>() is { Style: Style.Disabled, Text: null })
            return $"(grey {node.Name})";
        if (node.Get<Bar>() is { } bar)
            return FillOf(bar);
        if (node.Get<Label>() is { Text.Length: > 0 } label)
            return (node.GetAbove<ButtonHelper>() is { Style: Style.Disabled } button && button.Text == label ? "(grey) " : "")
                + Read(label.Text);
        return node.Get<Sprite>() is { } sprite && IsSign(sprite) ? $"({sprite.Name})" : null;
    }

    /// <summary>As it is drawn: short fills are a little longer than their value.</summary>
    static string FillOf(Bar bar)
    {
        var (share, start) = (bar.Fill.Width / (bar.Tube.Width - 6), bar.Fill.Node.X + bar.Fill.Bounds.min.X - bar.Tube.Bounds.min.X);
        return !bar.Fill.Node.Active ? "<0 %>"
            : start > 4 ? "<fills from the right>"
            : string.Create(CultureInfo.InvariantCulture, $"<{share * 100:0} %>");
    }

    /// <summary>Stands beside an amount, or says by itself how things are.</summary>
    static bool IsSign(Sprite sprite) =>
        sprite is { Fill: SpriteFill.Simple, Name.Length: > 0, Node.Parent: { } parent }
        && !Ornament().IsMatch(sprite.Name)
        && (
            Mark().IsMatch(sprite.Name)
            || parent.Get<ItemDrop>() is not null
            || parent.ChildrenNow().Any(static next => next.Active && next.Get<Label>() is { } label && label.Text.Any(char.IsAsciiDigit))
        );

    /// <summary>Without what no eye sees, and with times that stay the same if the way to the screen takes some seconds more.</summary>
    public static string Read(string text) =>
        Clock().Replace(Minutes().Replace(Unseen().Replace(text, ""), "some minutes"), Rounded).ReplaceLineEndings(" / ");

    static string Rounded(Match clock)
    {
        var seconds = clock.Value.Split(':').Aggregate(0, static (sum, part) => sum * 60 + int.Parse(part, CultureInfo.InvariantCulture));
        var minutes = (int)Math.Round(seconds / 600.0) * 10;
        return $"{minutes / 60}:{minutes % 60:00} hours";
    }

    [GeneratedRegex(@"\[(-|/?[bi]|[0-9A-Fa-f]{6}([0-9A-Fa-f]{2})?)\]|\u200B")]
    private static partial Regex Unseen();

    [GeneratedRegex(@"\b\d+:\d\d(:\d\d)?\b")]
    private static partial Regex Clock();

    [GeneratedRegex(@"\b\d+ minutes?(?= ago)")]
    private static partial Regex Minutes();

    [GeneratedRegex("^(check|padlock|star_)")]
    private static partial Regex Mark();

    [GeneratedRegex(
        "^(angle_|avatar_|beam|burst|class_|fade|fighter_|glow|hero_class_c|hero_profile2|knob|plus$|profile_bg|rays|soft|spark|speech_tip|stall_clock|tint|tooltip_tip|white)"
    )]
    private static partial Regex Ornament();
}
