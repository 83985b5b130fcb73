/*
 * Finds the static fields of the client by reflection and describes their values after a reset, so
 * that a test can tell which of them outlive a relaunch. All picks the fields, AfterRelaunch()
 * resets and turns each into text, and AssertForgotten() fails with the names of those that a
 * caller found to survive.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;
using Game;

namespace Fixtures;

/// <summary>The client's static fields that a relaunch has to clear.</summary>
static class Statics
{
    const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    static readonly Assembly client = typeof(GameStart).Assembly;

    /// <summary>
    /// Constants cannot change and are left out, but readonly fields stay in, since a readonly list
    /// can still keep its entries. A mark on the type, the field or its property exempts a field.
    /// </summary>
    public static readonly List<FieldInfo> All =
    [
        .. from type in client.GetTypes()
        where !type.ContainsGenericParameters && !type.IsEnum && !type.Name.Contains('<') && !MaySurvive(type)
        from field in type.GetFields(Declared | BindingFlags.Static)
        where !field.IsLiteral && !EndsByItself(field.FieldType)
        where !MaySurvive(field) && !MaySurvive(type.GetProperty(MemberName(field), Declared | BindingFlags.Static))
        select field,
    ];

    static bool MaySurvive(MemberInfo? member) => member?.IsDefined(typeof(SurvivesRelaunchAttribute)) == true;

    /// <summary>
    /// A Ref gives null once its target is destroyed, so it needs no clearing.
    /// </summary>
    static bool EndsByItself(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Ref<>);

    /// <summary>The field of a property is called "&lt;Name&gt;k__BackingField".</summary>
    static string MemberName(FieldInfo field) => field.Name.TrimStart('<').Split('>')[0];

    public static string NameOf(FieldInfo field) => $"{field.DeclaringType!.FullName}.{MemberName(field)}";

    /// <summary>Runs every reset, and describes what each static holds then.</summary>
    public static Dictionary<string, string> AfterRelaunch()
    {
        GeneralManager.LoadOff();
        return All.ToDictionary(NameOf, field => Describe(field.GetValue(null), depth: 3));
    }

    /// <summary>
    /// The order of the cases matters: a string is also an IEnumerable, and so is a dictionary,
    /// whose keys would lose their "key=" form. Null, a destroyed object and an empty collection
    /// all give "", while a list of 1 and 2 gives "1,2,". The depth falls with each level, which
    /// ends cycles.
    /// </summary>
    static string Describe(object? value, int depth) =>
        value switch
        {
            null or IMortal { Destroyed: true } => "",
            string or Enum or DateTime or TimeSpan or decimal => $"{value}",
            _ when value.GetType().IsPrimitive => $"{value}",
            _ when depth == 0 || EndsByItself(value.GetType()) => "",
            IDictionary pairs => string.Join(',', pairs.Keys.Cast<object>().Select(key => $"{key}={Describe(pairs[key], depth - 1)}")),
            IEnumerable items => string.Concat(items.Cast<object>().Select(item => Describe(item, depth - 1) + ",")),
            _ when value is ITuple || value.GetType().Assembly == client => string.Join(
                ',',
                value.GetType().GetFields(Declared | BindingFlags.Instance).Select(field => Describe(field.GetValue(value), depth - 1))
            ),
            _ => value.GetType().Name,
        };

    public static void AssertForgotten(IEnumerable<string> survivors)
    {
        var names = string.Join("\n  ", survivors);
        Assert.True(
            names.Length == 0,
            $"These statics outlive a relaunch. Clear each in a [Reset] method, or mark it [SurvivesRelaunch(\"why\")]:\n  {names}"
        );
    }
}
