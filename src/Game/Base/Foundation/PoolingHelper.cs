namespace Game;

/// <summary>
/// Pools as plain lists: a copy is free while its node is switched off. The first element is the model for growth and is never
/// handed out.
/// </summary>
public static class PoolingHelper
{
    public static List<T> CreatePool<T>(Node? go, Node? nest, int amount)
        where T : Component
    {
        var list = new List<T>();
        AddToPool(go, list, nest, amount);
        return list;
    }

    /// <summary>Adds one copy more than asked for, all switched off.</summary>
    public static void AddToPool<T>(Node? obj, List<T> list, Node? nest, int amount)
        where T : Component
    {
        if (obj is null || nest is null)
        {
            Core.LogAlways(LogKind.Error, $"A pool under '{nest}' needs a model and a place.");
            return;
        }
        for (var i = 0; i <= amount; i++)
        {
            var copy = obj.Duplicate(nest);
            copy.Active = false;
            list.Add(copy.Get<T>() ?? throw new InvalidOperationException($"'{obj}' has no {typeof(T).Name} to pool."));
        }
    }

    /// <summary>A free one, still switched off. A full pool grows by about half.</summary>
    public static T? FindPoolObj<T>(List<T> list)
        where T : Component
    {
        for (var i = 1; i < list.Count; i++)
            if (!list[i].Destroyed && !list[i].Node.Active)
                return list[i];

        if (list.Find(item => !item.Destroyed) is not { } model)
        {
            Core.LogRed("A pool has no model left to copy.");
            return null;
        }
        var made = model.Duplicate();
        AddToPool(made.Node, list, model.Node.Parent, list.Count / 2 + 1);
        made.Node.Active = false;
        list.Add(made);
        return made;
    }
}
