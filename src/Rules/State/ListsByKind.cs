namespace Rules;

/// <summary>A record with a list for each kind of thing. A kind without any may be missing.</summary>
public abstract class ListsByKind<TKind, TItem> : Dictionary<TKind, List<TItem>>
    where TKind : struct, Enum
{
    public IReadOnlyList<TItem> Of(TKind kind) => this.GetValueOrDefault(kind) ?? [];

    public void Add(TKind kind, TItem item)
    {
        if (!TryGetValue(kind, out var items))
            this[kind] = items = [];
        items.Add(item);
    }
}
