using Engine;

namespace Script;

/// <summary>
/// Finds what a script names: "mail_row/claim" is a node of this name below another one, "mail_row#2" the second of its kind,
/// and "Collect all" in quotes whatever shows this text.
/// </summary>
public static class Widgets
{
    public static Node Find(string name) =>
        TryFind(name)
        ?? throw new InvalidOperationException(
            $"there is no {name} to be seen. There are: {string.Join(", ", Visible().Where(node => node.Get<Touch>() is not null).Select(node => node.Name).Distinct().Take(40))}."
        );

    /// <summary>The one that a tap would reach, if there are several; else the first one that can be seen.</summary>
    public static Node? TryFind(string name)
    {
        if (name.StartsWith('"'))
        {
            var text = name.Trim('"');
            return Best(Visible().Where(node => node.Get<Label>()?.Text == text));
        }
        IEnumerable<Node> found = [Stage.Root];
        foreach (var part in name.Split('/'))
        {
            var (word, number) = part.Split('#') is [var first, var second] ? (first, int.Parse(second)) : (part, 0);
            found = found.SelectMany(Below).Where(node => node.Name == word).Distinct();
            if (number > 0)
                found = found.Skip(number - 1).Take(1);
        }
        return Best(found.Where(IsVisible));
    }

    static Node? Best(IEnumerable<Node> found)
    {
        var all = found.ToList();
        return all.Find(node => Aim.Obstacle(node) is null) ?? all.FirstOrDefault();
    }

    static IEnumerable<Node> Visible() => Below(Stage.Root).Where(IsVisible);

    static bool IsVisible(Node node) => node.Find<Widget>() is { EffectiveAlpha: > 0 };

    static IEnumerable<Node> Below(Node node)
    {
        foreach (var child in node.ChildrenNow())
        {
            if (!child.Active)
                continue;
            yield return child;
            foreach (var deeper in Below(child))
                yield return deeper;
        }
    }
}
