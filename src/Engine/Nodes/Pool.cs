namespace Engine;

/// <summary>Copies of a model for things that come and go: a copy is free while its node is switched off.</summary>
public sealed class Pool<T>(T model)
    where T : Component
{
    readonly List<T> copies = [];

    /// <summary>A free copy, switched on, in front of the others.</summary>
    public T Take()
    {
        copies.RemoveAll(static copy => copy.Destroyed);
        foreach (var copy in copies)
        {
            if (copy.Node.Active)
                continue;
            copy.Node.Index = int.MaxValue;
            copy.Node.Active = true;
            return copy;
        }
        var made = model.Duplicate();
        copies.Add(made);
        made.Node.Active = true;
        return made;
    }

    /// <summary>Some copy has not been given back.</summary>
    public bool IsInUse => copies.Exists(static copy => !copy.Destroyed && copy.Node.Active);

    public void GiveBack(T copy) => copy.Node.Active = false;

    public void GiveAllBack()
    {
        foreach (var copy in copies)
            if (!copy.Destroyed)
                copy.Node.Active = false;
    }
}
