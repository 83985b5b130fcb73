/*
 * Keeps the running state of components in step with the tree and drives their hooks. Refresh
 * collects the components whose state no longer fits, and Apply disables, wakes and enables them.
 * Enable enters them in the static lists that RunStarts, RunUpdates and RunLateUpdates walk;
 * Disable only lowers Running, and the next walk drops the entry. RunStarts has to come before
 * RunUpdates in a frame, since a component that has not started gets no update. An exception in a
 * hook goes to Log and the other hooks go on.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Runs the hooks: who wakes, starts, updates and dies, and in which order.</summary>
static class Life
{
    static readonly ConcurrentDictionary<Type, (bool update, bool late)> overridden = new();
    static readonly List<Component> updating = [],
        late = [],
        starting = [];
    /// <summary>
    /// Lists for reuse. A hook may cause another Refresh while the outer one still walks its list,
    /// so each call takes its own.
    /// </summary>
    static readonly Stack<List<Component>> spare = new();

    static (bool update, bool late) Hooks(Type type) =>
        overridden.GetOrAdd(
            type,
            static type =>
            {
                // GetMethod finds the most derived version; if Component declares it, nothing
                // overrides the hook and the type stays out of that list.
                bool Has(string name) =>
                    type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, [])!.DeclaringType
                    != typeof(Component);
                return (Has(nameof(Component.Update)), Has(nameof(Component.LateUpdate)));
            }
        );

    /// <summary>After a change of parent or flag: wakes and enables, or disables, what this changed on the node and below.</summary>
    public static void Refresh(Node node)
    {
        var changed = spare.Count > 0 ? spare.Pop() : [];
        // Collected before any hook runs, because a hook may change the lists that Collect walks,
        // and foreach would throw.
        Collect(node, node.IsLive, changed);
        Apply(changed);
        changed.Clear();
        spare.Push(changed);
    }

    /// <summary>After a component was added or switched.</summary>
    public static void Refresh(Component component)
    {
        var changed = spare.Count > 0 ? spare.Pop() : [];
        if (Changes(component, component.Node.IsLive))
            changed.Add(component);
        Apply(changed);
        changed.Clear();
        spare.Push(changed);
    }

    static void Collect(Node node, bool live, List<Component> into)
    {
        foreach (var component in node.ComponentList)
            if (Changes(component, live))
                into.Add(component);
        foreach (var child in node.ChildList)
            Collect(child, live && child.Active, into);
    }

    /// <summary>
    /// True in three cases: Running is not what it should be; the node is live and Awake has not
    /// run, even if the component is switched off; or the node is not live and routines remain.
    /// </summary>
    static bool Changes(Component component, bool live) =>
        component.Running != (live && component.Enabled) || live && !component.Awoken || !live && component.OwnsRoutines;

    // A hook may switch off, move or destroy anything, so each step looks at the component anew.
    static void Apply(List<Component> changed)
    {
        foreach (var component in changed)
        {
            var live = component.Node.IsLive;
            if (!live)
                Routines.StopAll(component);
            if (component.Running && !(live && component.Enabled))
                Disable(component);
        }
        // A pass of its own, so that an OnEnable can use what the Awake of another component in
        // this batch has set up.
        foreach (var component in changed)
            if (!component.Awoken && !component.Destroyed && component.Node.IsLive)
            {
                // Set before the hook, or a Refresh caused by Awake would run it a second time.
                component.Awoken = true;
                Guard.Run(component.Awake, component);
            }
        foreach (var component in changed)
            if (!component.Running && component.Awoken && component.Enabled && component.Node.IsLive)
                Enable(component);
    }

    static void Enable(Component component)
    {
        component.Running = true;
        var hooks = Hooks(component.GetType());
        // Switched off and on again within a frame it still stands in the lists.
        if (hooks.update && !component.InUpdates)
        {
            component.InUpdates = true;
            updating.Add(component);
        }
        if (hooks.late && !component.InLateUpdates)
        {
            component.InLateUpdates = true;
            late.Add(component);
        }
        // Switched off and on before its first frame, a component is entered twice; RunStarts
        // skips the second entry by Started.
        if (!component.Started)
            starting.Add(component);
        Guard.Run(component.OnEnable, component);
    }

    static void Disable(Component component)
    {
        // Lowered first, so that a hook that destroys its component does not lead back here.
        component.Running = false;
        Guard.Run(component.OnDisable, component);
    }

    /// <summary>Parents hear of it first. What a hook still hangs below is refused, since the node is closed.</summary>
    public static void Destroy(Node node)
    {
        node.Close();
        // By index, since a hook may add a component meanwhile, and foreach would throw.
        for (var i = 0; i < node.ComponentList.Count; i++)
            Destroy(node.ComponentList[i]);
        // A hook may have moved or destroyed a child since the array was taken; the check on
        // Parent passes over it.
        foreach (var child in node.ChildrenNow())
            if (child.Parent == node)
                Destroy(child);
        node.MarkDestroyed();
    }

    public static void Destroy(Component component)
    {
        if (component.Destroyed)
            return;
        if (component.Running)
            Disable(component);
        if (component.Destroyed)
            return; // its own hook did it
        Routines.StopAll(component);
        // Before OnDestroy, so that a call of Destroy or Listen in that hook does nothing.
        component.MarkDestroyed();
        if (component.Awoken)
            Guard.Run(component.OnDestroy, component);
    }

    /// <summary>Start hooks of what woke since the last frame; what they create starts in the same frame.</summary>
    public static void RunStarts()
    {
        // Count is read anew each round, which takes in what a Start hook adds. What is not
        // running is dropped, and Enable enters it again later.
        for (var i = 0; i < starting.Count; i++)
        {
            var component = starting[i];
            if (component.Started || !component.Running)
                continue;
            component.Started = true;
            Guard.Run(component.Start, component);
        }
        starting.Clear();
    }

    public static void RunUpdates()
    {
        // Packs the list in place. With A, B, C and B switched off, A goes to 0 and C to 1, kept
        // is 2, and RemoveRange drops one entry at 2. Entries added during the walk lie behind
        // count and move up.
        var kept = 0;
        var count = updating.Count; // what is enabled during the frame joins in the next one
        for (var i = 0; i < count; i++)
        {
            var component = updating[i];
            if (!component.Running)
            {
                component.InUpdates = false;
                continue;
            }
            updating[kept++] = component;
            if (!component.Started)
                continue;
            try
            {
                component.Update();
            }
            catch (Exception error)
            {
                Log.Error(error, component);
            }
        }
        if (kept < count)
            updating.RemoveRange(kept, count - kept);
    }

    /// <summary>
    /// Packs like RunUpdates. A component that an Update has just enabled may stand in this list
    /// already; without its Start it is kept but not called.
    /// </summary>
    public static void RunLateUpdates()
    {
        var kept = 0;
        var count = late.Count;
        for (var i = 0; i < count; i++)
        {
            var component = late[i];
            if (!component.Running)
            {
                component.InLateUpdates = false;
                continue;
            }
            late[kept++] = component;
            if (!component.Started)
                continue;
            try
            {
                component.LateUpdate();
            }
            catch (Exception error)
            {
                Log.Error(error, component);
            }
        }
        if (kept < count)
            late.RemoveRange(kept, count - kept);
    }

    /// <summary>For hooks that everybody gets: focus and quit.</summary>
    public static void Tell(Node node, Action<Component> hook)
    {
        // Works on copies of both lists, as a hook may change the tree. Children are visited even
        // where no component runs.
        foreach (var component in node.ComponentList.ToArray())
            if (component.Running)
                try
                {
                    hook(component);
                }
                catch (Exception error)
                {
                    Log.Error(error, component);
                }
        foreach (var child in node.ChildrenNow())
            Tell(child, hook);
    }

    /// <summary>
    /// Empties the lists only: no hook runs, and the components' own flags keep their values.
    /// </summary>
    public static void Clear()
    {
        updating.Clear();
        late.Clear();
        starting.Clear();
    }
}
