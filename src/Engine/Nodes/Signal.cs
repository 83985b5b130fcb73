namespace Engine;

/// <summary>
/// An event that components subscribe to with <c>Listen(signal, handler)</c>; the subscription ends with the component. Handlers run
/// at once, in the order in which they subscribed. One that subscribes during a raise counts from the next raise on.
/// </summary>
public abstract class SignalBase
{
    private protected readonly record struct Listener(Component Owner, Delegate Handler, bool WhileRunning)
    {
        public bool Hears => WhileRunning ? Owner.Running : !Owner.Destroyed;
    }

    // Replaced, never changed, so that a raise can walk it while handlers come and go.
    private protected Listener[] listeners = [];

    internal void Add(Component owner, Delegate handler, bool whileRunning)
    {
        var listener = new Listener(owner, handler, whileRunning);
        if (!listeners.Contains(listener))
            listeners = [.. listeners, listener];
    }

    internal void Remove(Component owner) => listeners = Array.FindAll(listeners, listener => listener.Owner != owner);
}

/// <inheritdoc/>
public sealed class Signal : SignalBase
{
    public void Raise()
    {
        foreach (var listener in listeners)
            if (listener.Hears)
                ((Action)listener.Handler)();
    }
}

/// <inheritdoc/>
public sealed class Signal<T> : SignalBase
{
    public void Raise(T value)
    {
        foreach (var listener in listeners)
            if (listener.Hears)
                ((Action<T>)listener.Handler)(value);
    }
}

/// <inheritdoc/>
public sealed class Signal<T1, T2> : SignalBase
{
    public void Raise(T1 first, T2 second)
    {
        foreach (var listener in listeners)
            if (listener.Hears)
                ((Action<T1, T2>)listener.Handler)(first, second);
    }
}
