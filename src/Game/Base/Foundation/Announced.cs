using System.Reflection;

namespace Game;

/// <summary>Base of the marks with which features announce themselves, each on a static method in its own folder.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public abstract class AnnouncementAttribute : Attribute;

/// <summary>
/// Finds what features announce, so that no list must be kept in one place: a day's deadline, a prize that only its feature can
/// pay, a tooltip's title …
/// </summary>
public static class Announced
{
    const BindingFlags AnyStatic = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Lazy<ILookup<Type, (AnnouncementAttribute Mark, MethodInfo Method)>> all = new(() =>
        (
            from type in typeof(Announced).Assembly.GetTypes()
            where !type.IsSpecialName // the compiler's own, for extensions: empty copies of marked methods
            from method in type.GetMethods(AnyStatic)
            where method.IsDefined(typeof(AnnouncementAttribute))
            from mark in method.GetCustomAttributes<AnnouncementAttribute>()
            select (mark, method)
        ).ToLookup(found => found.mark.GetType())
    );

    /// <summary>Every method with this mark. Cache the result: it scans the assembly.</summary>
    public static List<(TMark Mark, TCall Call)> Find<TMark, TCall>()
        where TMark : AnnouncementAttribute
        where TCall : Delegate => [.. all.Value[typeof(TMark)].Select(found => ((TMark)found.Mark, found.Method.CreateDelegate<TCall>()))];

    /// <summary>Every class derived from this one that is not abstract. Cache the result: it scans the assembly.</summary>
    public static IEnumerable<Type> Subclasses<TBase>() =>
        typeof(TBase).Assembly.GetTypes().Where(static type => !type.IsAbstract && type.IsSubclassOf(typeof(TBase)));

    /// <summary>A new object of each of the <see cref="Subclasses"/>.</summary>
    public static IEnumerable<TBase> OneOfEach<TBase>() =>
        Subclasses<TBase>().Select(static type => (TBase)Activator.CreateInstance(type)!);
}
