namespace Game;

/// <summary>The base of every screen.</summary>
[StandIn("Screen base")]
public class PopupHelper : Component
{
    public enum FolderTypes { Popups, Prefabs, UI, None }

    static Ref<Node> nest;

    Action? QuitCallback;
    bool autoDestroy = true;

    /// <summary>Under it hang all screens. Set by the main screen.</summary>
    public static Node? PopupNest { get => nest.Value; set => nest = value; }

    /// <summary>A new tree of the layout under the parent, or under the common one; nothing when there is none of this name.</summary>
    public static Node? LoadPrefab(string name, Node? parent, FolderTypes folder)
    {
        if ((parent ?? PopupNest) is not { } place) return null;
        if (Layouts.Build($"{folder}/{name}") is not { } node) { Core.LogWarning("PREFAB NOT FOUND: {0}", name); return null; }
        place.Add(node);
        return node;
    }

    public static Node? LoadUIAsset(string name, Node? parent = null) => LoadPrefab(name, parent, FolderTypes.UI);

    public void RegisterQuitCallback(Action? callback, bool destroySelf) => (QuitCallback, autoDestroy) = (callback, destroySelf);
}
