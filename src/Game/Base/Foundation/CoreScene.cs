namespace Game;

/// <summary>Finding, copying and placing things of a screen.</summary>
public static class CoreScene
{
    extension(Core)
    {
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

        /// <summary>The active ones, up to a limit; all of them with 0.</summary>
        public static T[] FindAllComponents<T>(Node? parent, int max = 0)
            where T : class
        {
            var found = parent?.FindAll<T>() ?? [];
            return max > 0 && max < found.Count ? [.. found.Take(max)] : [.. found];
        }

        public static T[] Duplicate<T>(int amount, T comp, bool inclusive = true)
            where T : Component => Fill(comp, Math.Max(amount, 0), inclusive, comp.Duplicate);

        /// <summary>Lays out a row to the right of its first element.</summary>
        public static void AlignArray(IReadOnlyList<Node> go, float offset)
        {
            for (var k = 1; k < go.Count; k++)
                go[k].X += k * offset;
        }

        /// <summary>Lays out a row and moves its parent, so that the row's middle lies where the parent was.</summary>
        public static void ArrayArray(IReadOnlyList<Node> go, int offset)
        {
            if (go.Count == 0)
                return;
            Core.AlignArray(go, offset);
            if (go[0].Parent is { } parent)
                parent.X -= (int)(parent.Scale.X * (offset * (go.Count - 1) / 2));
        }
    }

    static T[] Fill<T>(T original, int amount, bool inclusive, Func<Node?, T> copy)
    {
        var all = new T[amount];
        for (var i = 0; i < amount; i++)
            all[i] = inclusive && i == 0 ? original : copy(null);
        return all;
    }
}
