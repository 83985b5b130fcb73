namespace Game;

/// <summary>Keeps its node when the scene changes. A relaunch destroys all of them at once.</summary>
public sealed class DoNotDestroyMe : Component
{
    public static List<Node> MyObjects { get; } = [];

    protected override void Awake()
    {
        if (MyObjects.Contains(Node))
            return;
        MyObjects.RemoveAll(static node => node.Destroyed);
        MyObjects.Add(Node);
        Scenes.Keep(Node);
    }

    protected override void OnDestroy() => MyObjects.Remove(Node);
}
