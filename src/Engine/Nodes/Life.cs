using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Runs the hooks: who wakes, starts, updates and dies, and in which order.</summary>
static class Life
{
    static readonly ConcurrentDictionary<Type, (bool update, bool late)> overridden = new();
    static readonly List<Component> updating = [], late = [], starting = [];
    static readonly Stack<List<Component>> spare = new();

    static (bool update, bool late) Hooks(Type type) => overridden.GetOrAdd(type, static type =>
    {
        bool Has(string name) => type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, [])!.DeclaringType != typeof(Component);
        return (Has(nameof(Component.Update)), Has(nameof(Component.LateUpdate)));
    });

    /// <summary>After a change of parent, flag or components: wakes and enables, or disables, what this changed below.</summary>
    public static void Refresh(Node node)
    {
        var on = node.OnStage && node.ActiveInTree;
        var changed = spare.Count > 0 ? spare.Pop() : [];
        Collect(node, on, changed);
        foreach (var component in changed)
            if (component.Running && !ShouldRun(component, on)) Disable(component);
        foreach (var component in changed)
            if (!component.Awoken && !component.Destroyed && on && component.Node.ActiveInTree) { component.Awoken = true; Guard.Run(component.Awake, component); }
        foreach (var component in changed)
            if (!component.Running && component.Awoken && ShouldRun(component, on)) Enable(component);
        changed.Clear();
        spare.Push(changed);
    }

    static bool ShouldRun(Component component, bool on) => on && component.Enabled && component.Node.ActiveInTree;

    static void Collect(Node node, bool on, List<Component> into)
    {
        foreach (var component in node.Components)
            if (!component.Awoken ? on : component.Running != (on && component.Enabled)) into.Add(component);
        foreach (var child in node.ChildList) Collect(child, on && child.Active, into);
        // A child that is off stays as it was: it was not running before either.
    }

    static void Enable(Component component)
    {
        component.Running = true;
        var hooks = Hooks(component.GetType());
        if (hooks.update) updating.Add(component);
        if (hooks.late) late.Add(component);
        if (!component.Started) starting.Add(component);
        Guard.Run(component.OnEnable, component);
    }

    static void Disable(Component component)
    {
        if (!component.Running) return;
        component.Running = false;
        if (!component.Node.ActiveInTree || !component.Node.OnStage) Routines.StopAll(component);
        Guard.Run(component.OnDisable, component);
    }

    public static void Destroy(Node node)
    {
        // Parents hear of it first, but everything below already counts as leaving.
        foreach (var component in node.Components.ToArray()) Destroy(component);
        foreach (var child in node.ChildrenNow()) { Destroy(child); }
        node.MarkDestroyed();
        Tweens.Kill(node);
    }

    public static void Destroy(Component component)
    {
        if (component.Destroyed) return;
        Disable(component);
        Routines.StopAll(component);
        component.MarkDestroyed();
        Tweens.Kill(component);
        if (component.Awoken) Guard.Run(component.OnDestroy, component);
    }

    /// <summary>Start hooks of what woke since the last frame; what they create starts in the same frame.</summary>
    public static void RunStarts()
    {
        for (var i = 0; i < starting.Count; i++)
        {
            var component = starting[i];
            if (component.Started || !component.Running) continue;
            component.Started = true;
            Guard.Run(component.Start, component);
        }
        starting.Clear();
    }

    public static void RunUpdates() => Run(updating, static component => component.Update());
    public static void RunLateUpdates() => Run(late, static component => component.LateUpdate());

    static void Run(List<Component> list, Action<Component> hook)
    {
        var count = list.Count; // what is enabled during the frame joins in the next one
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var component = list[i];
            if (!component.Running) continue;
            list[kept++] = component;
            if (!component.Started) continue;
            try { hook(component); }
            catch (Exception error) { Log.Error(error, component); }
        }
        if (kept < count) list.RemoveRange(kept, count - kept);
    }

    /// <summary>For hooks that everybody gets: focus and quit.</summary>
    public static void Tell(Node node, Action<Component> hook)
    {
        foreach (var component in node.Components.ToArray())
            if (component.Running) try { hook(component); } catch (Exception error) { Log.Error(error, component); }
        foreach (var child in node.ChildrenNow()) Tell(child, hook);
    }

    public static void Clear() { updating.Clear(); late.Clear(); starting.Clear(); }
}
