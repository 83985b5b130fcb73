using System.Reflection;

namespace Engine;

/// <summary>
/// Marks a static method that builds a screen's tree: <c>[Layout("UI/MailScreen")] static Node Build(UI_MailScreen screen)</c>.
/// The component is made first, so that the expression can fill its fields, and is then put on the root that the method returns.
/// A method that builds several alike has one mark for each, and takes the path as its last parameter.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class LayoutAttribute(string path) : Attribute
{
    public string Path { get; } = path;
}

/// <summary>Trees by path, such as "Popups/", "Prefabs/" or "UI/" and a name.</summary>
public static class Layouts
{
    static readonly Dictionary<string, MethodInfo> builders = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Finds all layouts of an assembly.</summary>
    public static void Scan(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
        foreach (
            var method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        )
        foreach (var layout in method.GetCustomAttributes<LayoutAttribute>())
            if (!builders.TryAdd(layout.Path, method) && builders[layout.Path] != method)
                throw new InvalidOperationException(
                    $"There are two layouts '{layout.Path}': in {builders[layout.Path].DeclaringType} and in {type}. Rename one."
                );
    }

    public static IEnumerable<string> Paths => builders.Keys;

    /// <summary>The component that a layout is built for, if it has one.</summary>
    public static Type? ComponentOf(string path) => builders[path].GetParameters() is [var first, ..] ? first.ParameterType : null;

    /// <summary>The path of a component's layout.</summary>
    /// <param name="name">The last word of the path, where the component has several layouts.</param>
    public static string PathOf(Type component, string? name = null)
    {
        var paths = Paths.Where(path => ComponentOf(path) == component).ToList();
        return paths.FindAll(path => name is null || path.EndsWith('/' + name, StringComparison.Ordinal)) is [var only]
            ? only
            : throw new InvalidOperationException($"{component.Name} needs one layout {name}, and has: {string.Join(", ", paths)}.");
    }

    /// <summary>A new detached tree, or null when there is none of this path. No hook runs before it gets a parent on the stage.</summary>
    /// <param name="setup">Gets the component before the layout does.</param>
    public static Node? Build(string path, Action<Component>? setup = null)
    {
        if (!builders.TryGetValue(path, out var method))
            return null;
        var parameters = method.GetParameters();
        if (parameters.Length == 0)
            return Call(method);
        var screen = (Component)Activator.CreateInstance(parameters[0].ParameterType, true)!;
        setup?.Invoke(screen);
        var root = parameters.Length == 1 ? Call(method, screen) : Call(method, screen, path);
        if (!screen.HasNode)
            root.Add(screen);
        return root;
    }

    static Node Call(MethodInfo method, params object[] screen) =>
        (Node)method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, screen, null)!;

    /// <summary>Builds the tree, hangs it under the parent and returns its main component.</summary>
    public static T? Load<T>(string path, Node parent)
        where T : class
    {
        if (Build(path) is not { } root)
            return null;
        parent.Add(root);
        return root.Get<T>();
    }
}
