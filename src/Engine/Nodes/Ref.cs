namespace Engine;

/// <summary>Something that can be destroyed and counts as absent from then on.</summary>
public interface IMortal
{
    bool Destroyed { get; }
}

/// <summary>
/// A field that may outlive its object: every static <c>Instance</c>, every field that holds another screen or node.
/// Its value is null once the object is destroyed.
/// </summary>
public struct Ref<T> : IEquatable<Ref<T>>
    where T : class, IMortal
{
    T? target;

    public Ref(T? target) => this.target = target;

    public T? Value => target is null || target.Destroyed ? target = null : target;

    public bool Exists => Value is not null;

    public static implicit operator Ref<T>(T? target) => new(target);

    public static implicit operator T?(Ref<T> reference) => reference.Value;

    public bool Equals(Ref<T> other) => ReferenceEquals(Value, other.Value);

    public override bool Equals(object? other) => other is Ref<T> reference && Equals(reference);

    public override int GetHashCode() => Value?.GetHashCode() ?? 0;

    public static bool operator ==(Ref<T> a, Ref<T> b) => a.Equals(b);

    public static bool operator !=(Ref<T> a, Ref<T> b) => !a.Equals(b);
}
