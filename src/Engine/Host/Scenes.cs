namespace Engine;

/// <summary>
/// Scenes by index. A requested load takes effect at the start of the next frame: then everything on the stage that was not
/// marked with <see cref="Keep"/> is destroyed, and the new scene is built.
/// </summary>
public static class Scenes
{
    static readonly Dictionary<int, Func<Node>> builders = [];
    static readonly HashSet<Node> kept = [];
    static SceneLoad? load;

    public static int Current { get; private set; } = -1;

    /// <summary>The root of the present scene.</summary>
    public static Ref<Node> Root { get; private set; }

    public static void Register(int index, Func<Node> build) => builders[index] = build;

    public static SceneLoad Load(int index) => load = new SceneLoad(index) { Activate = true };

    /// <summary>Builds a scene beside the present one and brings its pictures; its progress stops at 0.9 until <see cref="SceneLoad.Activate"/> is set.</summary>
    public static SceneLoad Prepare(int index) => load = new SceneLoad(index);

    /// <summary>Lets a node at the top of the stage survive the change of scene.</summary>
    public static void Keep(Node node)
    {
        if (node.Parent != Stage.Root)
            node.SetParent(Stage.Root, true);
        kept.Add(node);
    }

    internal static void Change()
    {
        if (load is not { } next)
            return;
        if (!next.Activate)
        {
            next.Advance(builders[next.Index]);
            return;
        }
        load = null;
        kept.RemoveWhere(node => node.Destroyed);
        foreach (var node in Stage.Root.ChildrenNow())
            if (!kept.Contains(node))
                node.Destroy();
        Current = next.Index;
        var root = next.Root ?? builders[next.Index]();
        Root = root;
        next.Progress = 1;
        next.Done = true;
        Stage.Root.Add(root);
    }

    internal static void Clear()
    {
        kept.Clear();
        load = null;
        Current = -1;
        Root = default;
    }
}

public sealed class SceneLoad(int index)
{
    int pictures;

    public int Index { get; } = index;
    internal Node? Root { get; private set; }
    public bool Activate { get; set; }
    public float Progress { get; internal set; }
    public bool Done { get; internal set; }

    internal void Advance(Func<Node> build)
    {
        if (Root is null)
        {
            Root = build();
            Pictures.Prepare(Root);
            pictures = Pictures.OnTheirWay;
        }
        Progress = pictures == 0 ? 0.9f : Math.Max(Progress, 0.9f * (1 - Pictures.OnTheirWay / (float)pictures));
    }
}
