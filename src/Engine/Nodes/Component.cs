using System.Collections;

namespace Engine;

/// <summary>Behaviour on a node. Override the hooks that you need; those that you do not override cost nothing.</summary>
public abstract class Component : IMortal
{
    Node? node;
    bool enabled = true;
    HashSet<SignalBase>? signals;

    /// <summary>The node it sits on. Set once, before any hook runs.</summary>
    public Node Node => node ?? throw new InvalidOperationException($"{GetType().Name} sits on no node yet.");
    public bool HasNode => node is not null;
    public bool Destroyed { get; private set; }

    public bool Enabled
    {
        get => enabled && !Destroyed;
        set
        {
            if (enabled == value || Destroyed)
                return;
            enabled = value;
            if (node is not null)
                Life.Refresh(this);
        }
    }

    /// <summary>Enabled, on the stage, and every node above is active.</summary>
    public bool Running { get; internal set; }
    internal bool Awoken,
        Started,
        InUpdates,
        InLateUpdates;
    internal bool OwnsRoutines;

    /// <summary>When the tree is complete and on the stage, inside the call that put it there.</summary>
    protected internal virtual void Awake() { }

    protected internal virtual void OnEnable() { }

    /// <summary>Before its first frame.</summary>
    protected internal virtual void Start() { }

    protected internal virtual void Update() { }

    /// <summary>After all updates, routines and tweens of the frame.</summary>
    protected internal virtual void LateUpdate() { }

    protected internal virtual void OnDisable() { }

    protected internal virtual void OnDestroy() { }

    /// <summary>The window lost or gained the focus.</summary>
    protected internal virtual void OnFocus(bool focused) { }

    protected internal virtual void OnQuit() { }

    /// <summary>Runs the routine's first step now and the others frame by frame, until it ends, is stopped, or its node is switched off or destroyed.</summary>
    public Routine StartRoutine(IEnumerator steps) => Routines.Start(this, steps);

    /// <summary>Subscribes until this component is destroyed. Subscribing the same handler again changes nothing.</summary>
    /// <param name="whileRunning">Hears nothing while it is switched off.</param>
    public void Listen(Signal signal, Action handler, bool whileRunning = false) => Subscribe(signal, handler, whileRunning);

    public void Listen<T>(Signal<T> signal, Action<T> handler, bool whileRunning = false) => Subscribe(signal, handler, whileRunning);

    public void Listen<T1, T2>(Signal<T1, T2> signal, Action<T1, T2> handler, bool whileRunning = false) =>
        Subscribe(signal, handler, whileRunning);

    void Subscribe(SignalBase signal, Delegate handler, bool whileRunning)
    {
        if (Destroyed)
            return;
        signal.Add(this, handler, whileRunning);
        (signals ??= []).Add(signal);
    }

    /// <summary>Ends all its subscriptions early.</summary>
    public void StopListening()
    {
        if (signals is null)
            return;
        foreach (var signal in signals)
            signal.Remove(this);
        signals = null;
    }

    public T? Get<T>()
        where T : class => node?.Get<T>();

    /// <summary>Lets a layout hang a part where a node is wanted.</summary>
    public static implicit operator Node(Component component) => component.Node;

    public void Destroy()
    {
        if (Destroyed)
            return;
        Life.Destroy(this);
        node?.Forget(this);
    }

    internal void Join(Node owner)
    {
        if (node is not null)
            throw new InvalidOperationException($"{GetType().Name} already sits on '{node}'.");
        node = owner;
    }

    /// <summary>For copies: the same values on another node, as if never woken.</summary>
    internal Component CopyFor(Node owner)
    {
        var copy = (Component)MemberwiseClone();
        copy.node = owner;
        copy.signals = null;
        copy.Running = copy.Awoken = copy.Started = copy.InUpdates = copy.InLateUpdates = copy.OwnsRoutines = false;
        return copy;
    }

    internal void MarkDestroyed()
    {
        Destroyed = true;
        StopListening();
    }

    public override string ToString() => node is null ? GetType().Name : $"{GetType().Name} on {node}";
}
