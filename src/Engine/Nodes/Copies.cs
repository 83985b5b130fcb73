/*
 * Duplicates a node with its subtree and rewires the copy by reflection. A Copier works in two
 * passes: CopyTree makes bare nodes and memberwise clones of the components and notes each pair in
 * a table, then Connect walks the originals and corrects the cloned fields. Of decides by the kind
 * of value whether the copy gets a known twin, a new collection, handler or helper, null, or the
 * shared original. The static tables remember per type which fields need this. SetParent comes
 * last, since it is what can wake the copy.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A copy starts without the value of this field, such as a handle or a flag of the original's running state.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OwnAttribute : Attribute;

public static class Copies
{
    /// <summary>
    /// Copies the whole subtree beside itself, or under another parent. What points into the subtree points into the copy
    /// afterwards, handlers included; everything else stays shared. Lists and arrays are copied. The copy's hooks run when it is complete, on the values that the
    /// original has now: what a hook adds to a list or handler of its own tree, it should set instead.
    /// </summary>
    public static Node Duplicate(this Node node, Node? parent = null)
    {
        if (node.Destroyed)
            throw new InvalidOperationException($"'{node}' cannot be copied: it is destroyed.");
        var copy = new Copier(node).Copy();
        // With no parent on either side the copy stays detached and no hook runs. If the parent is
        // closed, SetParent returns without effect, which leaves the copy detached too.
        copy.SetParent(parent ?? node.Parent);
        return copy;
    }

    /// <summary>Copies the component's node and returns the copy's component.</summary>
    public static T Duplicate<T>(this T component, Node? parent = null)
        where T : Component
    {
        // The position leads to the twin because CopyTree adds twins in the order of the
        // originals.
        var place = component.Node.ComponentList.IndexOf(component);
        return (T)component.Node.Duplicate(parent).ComponentList[place];
    }
}

sealed class Copier(Node root)
{
    // The copy of each original, compared by identity.
    readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);
    (FieldInfo field, Component component) at; // the field that is being copied, for error messages

    public Node Copy()
    {
        var copy = CopyTree(root);
        // Needs the finished table: a field of the first component may point to the last node of
        // the tree.
        Connect(root);
        return copy;
    }

    Node CopyTree(Node node)
    {
        var copy = node.CopyAlone();
        copies.Add(node, copy);
        foreach (var component in node.ComponentList)
        {
            var twin = component.CopyFor(copy);
            copies.Add(component, twin);
            // Straight into the list: CopyFor has set the node already, and Add would take that as
            // a request to hang the node under itself, which throws.
            copy.ComponentList.Add(twin);
        }
        foreach (var child in node.ChildList)
            copy.Add(CopyTree(child));
        return copy;
    }

    /// <summary>
    /// The twin already holds the original's values from its memberwise clone, so only what Of
    /// replaces has to be written.
    /// </summary>
    void Connect(Node node)
    {
        foreach (var component in node.ComponentList)
        {
            var twin = copies[component];
            foreach (var (field, own) in FieldsOf(component.GetType()))
            {
                if (own)
                {
                    // Null clears a reference and sets a number or flag to its default.
                    field.SetValue(twin, null);
                    continue;
                }
                if (field.GetValue(component) is not { } value)
                    continue;
                at = (field, component);
                var copy = Of(value);
                if (!ReferenceEquals(copy, value))
                    field.SetValue(twin, copy);
            }
        }
        foreach (var child in node.ChildList)
            Connect(child);
    }

    /// <summary>What the copy holds where the original holds this value.</summary>
    object? Of(object value)
    {
        if (value is string)
            return value;
        // One original has one copy here: two fields that share an array share its copy too, and a
        // cycle ends.
        if (copies.TryGetValue(value, out var known))
            return known;
        switch (value)
        {
            case Node or Component:
                return value; // outside the tree
            case Routine or Tween or Wait or System.Collections.IEnumerator:
                return null; // running state of the original
            case Delegate handler:
                return Of(handler);
            case Array array:
                return Of(array);
        }
        var type = value.GetType();
        // Matches the exact type only; a class derived from List goes on to the helper check
        // below.
        if (type.IsGenericType && Collections.TryGetValue(type.GetGenericTypeDefinition(), out var method))
            return method.MakeGenericMethod(type.GetGenericArguments()).Invoke(this, [value]);
        if (type.IsValueType)
            return OfStruct(value, type);
        // A helper object that holds widgets of the tree belongs to the tree. Anything else, such as a player's data, is shared.
        return HoldsNodes(type) && MeetsTree(value, type) ? OfHelper(value, type) : value;
    }

    object OfStruct(object value, Type type)
    {
        var fields = FieldsOf(type);
        if (fields.Length == 0)
            return value;
        // A box of its own: the given one may sit in an object array of the original, and SetValue
        // writes into the box it gets.
        var copy = RuntimeHelpers.GetObjectValue(value);
        foreach (var (field, _) in fields)
            if (field.GetValue(value) is { } inner)
                field.SetValue(copy, Of(inner));
        return copy;
    }

    object OfHelper(object value, Type type)
    {
        var copy = Clone(value);
        // Noted before the fields are walked, so that a field that leads back to this helper finds
        // the copy instead of recursing without end.
        copies.Add(value, copy);
        foreach (var (field, own) in FieldsOf(type))
            if (own)
                field.SetValue(copy, null);
            else if (field.GetValue(value) is { } inner)
                field.SetValue(copy, Of(inner));
        return copy;
    }

    /// <summary>
    /// Looks one level deep: at each field and, if it is a collection, at its items. A helper with
    /// a list of three nodes counts as soon as one of them is in the tree.
    /// </summary>
    bool MeetsTree(object value, Type type)
    {
        foreach (var (field, _) in FieldsOf(type))
            switch (field.GetValue(value))
            {
                case Node node when copies.ContainsKey(node):
                    return true;
                case Component component when copies.ContainsKey(component):
                    return true;
                case System.Collections.ICollection many:
                    foreach (var one in many)
                        if (one is not null && copies.ContainsKey(one))
                            return true;
                    break;
            }
        return false;
    }

    // ---------- handlers ----------

    Delegate Of(Delegate handler)
    {
        var calls = handler.GetInvocationList();
        var changed = false;
        for (var i = 0; i < calls.Length; i++)
        {
            var call = calls[i];
            // A static method has no target and serves both trees.
            if (call.Target is not { } target)
                continue;
            var copy =
                copies.TryGetValue(target, out var known) ? known
                : IsClosure(target.GetType()) ? OfClosure(target, call)
                : target;
            if (copy == target)
                continue;
            // The same method, bound to the copy's object. If a handler calls a method of a tree
            // component and then one of an outside object, only the first is rebound, and Combine
            // keeps the order.
            calls[i] = Delegate.CreateDelegate(call.GetType(), copy, call.Method);
            changed = true;
        }
        return changed ? Delegate.Combine(calls)! : handler;
    }

    /// <summary>The variables that a lambda uses. If nodes of the tree are among them, the copy's handler gets variables of its own.</summary>
    object OfClosure(object closure, Delegate call)
    {
        // A closure that reaches nothing of the tree stays shared, captured variables and all.
        if (!UsesTree(closure, []))
            return closure;
        var copy = Clone(closure);
        copies.Add(closure, copy); // before its fields: a lambda may call itself
        // Captured numbers are not among these fields and keep the value from Clone. Other objects
        // that match no case stay shared.
        foreach (var (field, _) in FieldsOf(closure.GetType()))
            switch (field.GetValue(closure))
            {
                case null:
                    break;
                case Delegate handler:
                    field.SetValue(copy, Of(handler));
                    break;
                case System.Collections.ICollection many:
                    Refuse(many, field, call);
                    break;
                case var value when copies.TryGetValue(value, out var known):
                    field.SetValue(copy, known);
                    break;
                case var value when IsClosure(value.GetType()):
                    field.SetValue(copy, OfClosure(value, call));
                    break;
            }
        return copy;
    }

    /// <summary>
    /// Follows nested closures and the targets of captured handlers. The set ends the search where
    /// a lambda captures itself.
    /// </summary>
    bool UsesTree(object closure, HashSet<object> seen)
    {
        if (!seen.Add(closure))
            return false;
        foreach (var (field, _) in FieldsOf(closure.GetType()))
        {
            var value = field.GetValue(closure);
            if (value is Delegate { Target: { } target })
                value = target;
            if (value is null)
                continue;
            if (copies.ContainsKey(value))
                return true;
            if (value is System.Collections.ICollection many)
            {
                foreach (var one in many)
                    if (one is not null && copies.ContainsKey(one))
                        return true;
            }
            else if (IsClosure(value.GetType()) && UsesTree(value, seen))
                return true;
        }
        return false;
    }

    /// <summary>Throws if a list in a lambda holds nodes of the tree: nobody can know whether the copy needs a list of its own.</summary>
    void Refuse(System.Collections.ICollection many, FieldInfo variable, Delegate call)
    {
        foreach (var one in many)
            if (one is Node or Component && copies.ContainsKey(one))
                throw new InvalidOperationException(
                    $"'{root}' cannot be copied: {at.field.Name} of {at.component} is a lambda in {call.Method.DeclaringType?.DeclaringType?.Name} that uses the list '{variable.Name}', "
                        + $"which holds '{one}'. Use the node itself, or pass a method."
                );
    }

    /// <summary>
    /// A name that starts with '&lt;' cannot be written in C#, so together with the attribute it
    /// marks a class such as the holder of a lambda's variables.
    /// </summary>
    static bool IsClosure(Type type) => type.Name[0] == '<' && type.IsDefined(typeof(CompilerGeneratedAttribute), false);

    // ---------- collections ----------

    object Of(Array array)
    {
        var copy = (Array)array.Clone();
        copies.Add(array, copy);
        // Array covariance lets every one-dimensional array of references match. A jagged int[][]
        // goes this way too, and each inner array is cloned in turn.
        if (copy is object?[] items)
        {
            for (var i = 0; i < items.Length; i++)
                if (items[i] is { } item)
                    items[i] = Of(item);
        }
        else if (copy.Rank == 1 && FieldsOf(array.GetType().GetElementType()!).Length > 0)
            for (var i = 0; i < copy.Length; i++)
                copy.SetValue(Of(copy.GetValue(i)!), i);
        return copy;
    }

    /// <summary>
    /// Of calls these with the type arguments of the value, so the type parameters of a method must
    /// stand in the same order as those of its collection.
    /// </summary>
    static readonly Dictionary<Type, MethodInfo> Collections = new (Type type, string method)[]
    {
        (typeof(List<>), nameof(OfList)),
        (typeof(Dictionary<,>), nameof(OfDictionary)),
        (typeof(HashSet<>), nameof(OfSet)),
        (typeof(Queue<>), nameof(OfQueue)),
        (typeof(Stack<>), nameof(OfStack)),
    }.ToDictionary(pair => pair.type, pair => typeof(Copier).GetMethod(pair.method, BindingFlags.Instance | BindingFlags.NonPublic)!);

    /// <summary>
    /// An item that Of turns into null, such as a Tween, stays as a null entry, so a list keeps its
    /// count.
    /// </summary>
    T Item<T>(T item) => item is null ? item : (T)Of(item)!;

    List<T> OfList<T>(List<T> list)
    {
        if (!MayMatter(typeof(T)))
            return [.. list];
        var copy = new List<T>(list.Count);
        copies.Add(list, copy);
        foreach (var item in list)
            copy.Add(Item(item));
        return copy;
    }

    Dictionary<K, V> OfDictionary<K, V>(Dictionary<K, V> map)
        where K : notnull
    {
        // The comparer comes along, or keys that it treats as equal could be told apart in the
        // copy.
        var copy = new Dictionary<K, V>(map.Count, map.Comparer);
        copies.Add(map, copy);
        foreach (var (key, value) in map)
            copy[Item(key)] = Item(value);
        return copy;
    }

    HashSet<T> OfSet<T>(HashSet<T> set)
    {
        var copy = new HashSet<T>(set.Count, set.Comparer);
        copies.Add(set, copy);
        foreach (var item in set)
            copy.Add(Item(item));
        return copy;
    }

    Queue<T> OfQueue<T>(Queue<T> queue)
    {
        var copy = new Queue<T>(queue.Count);
        copies.Add(queue, copy);
        foreach (var item in queue)
            copy.Enqueue(Item(item));
        return copy;
    }

    Stack<T> OfStack<T>(Stack<T> stack)
    {
        var copy = new Stack<T>(stack.Count);
        copies.Add(stack, copy);
        // A stack is walked from the top. After pushes of 1, 2, 3 the walk gives 3, 2, 1;
        // reversed, the copy pushes 1 first and has 3 on top again.
        foreach (var item in stack.Reverse())
            copy.Push(Item(item));
        return copy;
    }

    // ---------- types ----------

    static readonly ConcurrentDictionary<Type, (FieldInfo field, bool own)[]> fieldsOf = new();
    static readonly ConcurrentDictionary<Type, bool> holdsNodes = new();
    /// <summary>
    /// Takes the object as its argument and runs no constructor, so a helper needs no parameterless
    /// one.
    /// </summary>
    static readonly Func<object, object> Clone = typeof(object)
        .GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!
        .CreateDelegate<Func<object, object>>();

    /// <summary>The fields that a plain copy of the object gets wrong: those that may hold something of the tree or a collection.</summary>
    static (FieldInfo field, bool own)[] FieldsOf(Type type) =>
        fieldsOf.GetOrAdd(
            type,
            static type =>
            {
                var found = new List<(FieldInfo, bool)>();
                // Level by level, since GetFields leaves out the private fields of base classes.
                // It stops before Component, whose fields CopyFor takes care of.
                for (var at = type; at is not null && at != typeof(Component) && at != typeof(object); at = at.BaseType)
                    foreach (
                        var field in at.GetFields(
                            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
                        )
                    )
                    {
                        // A marked field counts whatever its type: MayMatter alone would drop a
                        // bool, which would then keep the original's value.
                        var own = field.IsDefined(typeof(OwnAttribute));
                        if (own || MayMatter(field.FieldType))
                            found.Add((field, own));
                    }
                return [.. found];
            }
        );

    /// <summary>
    /// A reference may lead to the tree, a struct only through its fields: Vector2 holds just
    /// floats and is skipped, a struct with a Node in it is not. The recursion through FieldsOf
    /// ends because a struct cannot contain itself.
    /// </summary>
    static bool MayMatter(Type type) =>
        !type.IsPrimitive
        && !type.IsEnum
        && !type.IsPointer
        && type != typeof(string)
        && type != typeof(Type)
        && type != typeof(decimal)
        && (!type.IsValueType || FieldsOf(type).Length > 0);

    /// <summary>
    /// Judges by declared field types alone, so a data class without such a field is passed over
    /// before MeetsTree reads any value.
    /// </summary>
    static bool HoldsNodes(Type type) =>
        holdsNodes.GetOrAdd(
            type,
            static type =>
            {
                foreach (var (field, _) in FieldsOf(type))
                    if (Mentions(field.FieldType))
                        return true;
                return false;
            }
        );

    /// <summary>
    /// Dictionary&lt;string, List&lt;Node&gt;&gt; counts through its second argument; a field
    /// declared as object does not. Node is sealed, so equality is enough for it.
    /// </summary>
    static bool Mentions(Type type) =>
        typeof(Component).IsAssignableFrom(type)
        || type == typeof(Node)
        || type.IsArray && Mentions(type.GetElementType()!)
        || type.IsGenericType && type.GetGenericArguments().Any(Mentions);
}
