namespace Game;

/// <summary>Finding, copying and placing things of a screen.</summary>
public static class CoreScene
{
    extension(Core)
    {
        /// <summary>So far up a screen moves its text field while somebody types on the screen itself.</summary>
        public static int KEBOARD_PAN => (int)Display.Height / 2 - 100;

        public static void SetActive(Node? c, bool state)
        {
            if (c is not null)
                c.Active = state;
        }

        public static void SetActive(Component? c, bool state) => Core.SetActive(c?.Node, state);

        public static void SetActive(IEnumerable<Component?>? c, bool state)
        {
            foreach (var one in c ?? [])
                Core.SetActive(one, state);
        }

        public static void SetText(IEnumerable<Label?>? labels, string text)
        {
            foreach (var label in labels ?? [])
                if (label is not null)
                    label.Text = text;
        }

        public static void RenameLabelArray(IEnumerable<Label?>? array, string text) => Core.SetText(array, text);

        /// <summary>The node itself or the first below it with this name, depth first.</summary>
        public static Node? FindObject(Node? parent, string name) => parent is null || parent.Name == name ? parent : parent.Find(name);

        public static T? FindComponent<T>(Node? parent, bool includeParent = true)
            where T : class
        {
            if (parent is null)
                return null;
            if (includeParent)
                return parent.Find<T>(inactiveToo: true);
            foreach (var child in parent.Children)
                if (child.Find<T>(inactiveToo: true) is { } found)
                    return found;
            return null;
        }

        public static T? FindComponentUnder<T>(Node? parent, string name)
            where T : class => Core.FindComponent<T>(Core.FindObject(parent, name));

        /// <summary>The active ones, at most so many; all of them with 0.</summary>
        public static T[] FindAllComponents<T>(Node? parent, int max = 0)
            where T : class
        {
            var found = parent?.FindAll<T>() ?? [];
            return max > 0 && max < found.Count ? [.. found.Take(max)] : [.. found];
        }

        public static T? GetOrAddComponent<T>(Node? target)
            where T : Component, new() => target?.GetOrAdd<T>();

        public static Node[] GetAllChildren(Node go) => go.ChildrenNow();

        /// <summary>The first child; a node without one gets a copy of itself.</summary>
        public static Node GetOrAddChild(Node target) => target.Children.Count > 0 ? target.Children[0] : target.Duplicate(target);

        public static Node Duplicate(Node go) => go.Duplicate();

        public static T Duplicate<T>(T comp)
            where T : Component => comp.Duplicate();

        /// <param name="inclusive">The original is the first of them.</param>
        public static Node[] Duplicate(Node go, int amount, bool inclusive) => Fill(go, Math.Max(amount, 1), inclusive, go.Duplicate);

        public static T[] Duplicate<T>(int amount, T comp, bool inclusive = true)
            where T : Component => Fill(comp, Math.Max(amount, 0), inclusive, comp.Duplicate);

        /// <summary>The component and so many new ones of its kind on the same node.</summary>
        public static List<T> DuplicateComponent<T>(T og, int amount)
            where T : Component, new()
        {
            var all = new List<T> { og };
            for (var i = 0; i < amount; i++)
                all.Add(og.Node.Add<T>());
            return all;
        }

        /// <summary>Lays out a row to the right of its first element.</summary>
        public static void AlignArray(IReadOnlyList<Node> go, float offset)
        {
            for (var k = 1; k < go.Count; k++)
                go[k].X += k * offset;
        }

        public static void AlignArray<T>(IReadOnlyList<T> go, float offset)
            where T : Component => Core.AlignArray(Nodes(go), offset);

        /// <summary>Lays out a row and moves its parent, so that the row's middle lies where the parent was.</summary>
        public static void ArrayArray(IReadOnlyList<Node> go, int offset)
        {
            if (go.Count == 0)
                return;
            Core.AlignArray(go, offset);
            if (go[0].Parent is { } parent)
                parent.X -= (int)(parent.Scale.X * (offset * (go.Count - 1) / 2));
        }

        public static void ArrayArray<T>(IReadOnlyList<T> go, int offset)
            where T : Component => Core.ArrayArray(Nodes(go), offset);

        public static void OffsetMe(Node t, int x, int y) => t.Position += new Vector2(x, y);

        public static void OffsetMe(Component t, int x, int y) => Core.OffsetMe(t.Node, x, y);
    }

    static Node[] Nodes<T>(IReadOnlyList<T> items)
        where T : Component => [.. items.Select(item => item.Node)];

    static T[] Fill<T>(T original, int amount, bool inclusive, Func<Node?, T> copy)
    {
        var all = new T[amount];
        for (var i = 0; i < amount; i++)
            all[i] = inclusive && i == 0 ? original : copy(null);
        return all;
    }
}
