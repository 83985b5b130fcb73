/*
 * Reads the IL of the client assembly to enforce rules about static state and attribute
 * registries. On first use, MembersUsedBy walks each method body and the result is kept in uses, a
 * map from method to the fields and methods it names. One test follows the calls from the reset
 * methods and looks for assigned statics that they do not reach. The other compares the
 * announcement attributes with the searches for them, then runs the registries so that a bad
 * binding fails here.
 */
using System.Reflection;
using System.Reflection.Emit;
using Fixtures;

namespace Game.Tests;

/// <summary>Rules that the compiler cannot check, read from the client's compiled code.</summary>
public sealed class JointTests
{
    const BindingFlags Declared =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Static fields are initialised from top to bottom, and uses needs both client and opCodes, so
    /// it has to stay below them.
    /// </summary>
    static readonly Assembly client = typeof(GameStart).Assembly;

    /// <summary>
    /// Keyed by the signed 16-bit value, so two-byte opcodes have negative keys: 0xFE01 is stored
    /// as -511.
    /// </summary>
    static readonly Dictionary<short, OpCode> opCodes = typeof(OpCodes)
        .GetFields()
        .Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(code => code.Value);

    /// <summary>
    /// GetConstructors with the Static flag also returns type initialisers, so their bodies are in
    /// the map too.
    /// </summary>
    static readonly Dictionary<MethodBase, List<(OpCode Code, MemberInfo Member)>> uses = client
        .GetTypes()
        .SelectMany(type => type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
        .ToDictionary(method => method, method => MembersUsedBy(method).ToList());

    /// <summary>Collections and objects that are changed in place are compared at the end of every journey.</summary>
    [Fact]
    public void Every_static_that_code_assigns_is_reset_or_says_why_not()
    {
        // The list grows while the loop runs, until it holds each client method that a reset
        // reaches through calls. Except keeps out methods that are already listed, so recursion
        // ends, and the spread finishes reading the list before AddRange changes it.
        var resets = uses.Keys.Where(method => method.IsDefined(typeof(ResetAttribute))).ToList();
        for (var i = 0; i < resets.Count; i++)
            resets.AddRange([.. uses[resets[i]].Select(use => use.Member).OfType<MethodBase>().Where(uses.ContainsKey).Except(resets)]);
        // Type initialisers are left out because they only give a field its first value.
        var assigned = AssignedBy(uses.Keys.Where(method => method is not ConstructorInfo { IsStatic: true }));

        Statics.AssertForgotten(
            Statics.All.Where(field => !field.IsInitOnly).Intersect(assigned).Except(AssignedBy(resets)).Select(Statics.NameOf)
        );

        // Ldsflda counts as an assignment because code that holds a field's address, for example
        // through ref, can write to it.
        static IEnumerable<MemberInfo> Members(IEnumerable<MethodBase> methods) =>
            from method in methods
            from use in uses[method]
            where use.Code == OpCodes.Stsfld || use.Code == OpCodes.Ldsflda
            select use.Member;
        static IEnumerable<FieldInfo> AssignedBy(IEnumerable<MethodBase> methods) => Members(methods).OfType<FieldInfo>();
    }

    /// <summary>Registries bind their methods at first use, which for a rare screen may be in a player's game.</summary>
    [Fact]
    public void Every_registry_attribute_is_read_and_binds_all_its_methods()
    {
        // A search is a call of a generic method of Announced, and its first type argument is the
        // attribute it looks for.
        var searches = uses
            .Values.SelectMany(all => all)
            .Select(use => use.Member)
            .OfType<MethodInfo>()
            .Where(method => method.DeclaringType == typeof(Announced) && method.IsConstructedGenericMethod)
            .ToList();
        var marks = client.GetTypes().Where(type => type.IsSubclassOf(typeof(AnnouncementAttribute)) && !type.IsAbstract);
        Assert.Empty(marks.Except(searches.Select(search => search.GetGenericArguments()[0])).Except(MarksOfGenericSearches()));
        // A search whose type argument is still open cannot be invoked. Marks used that way are
        // covered by MarksOfGenericSearches and the Lazy fields below.
        foreach (var search in searches.Where(search => !search.ContainsGenericParameters))
            search.Invoke(null, null);

        Assert.Empty(
            from method in uses.Keys
            where !method.IsStatic && (method.IsDefined(typeof(AnnouncementAttribute)) || method.IsDefined(typeof(LayoutAttribute)))
            select $"{method.DeclaringType}.{method.Name} must be static"
        );

        // Two methods for one key only clash when the registry builds its dictionary.
        foreach (var field in client.GetTypes().Where(type => !type.ContainsGenericParameters).SelectMany(type => type.GetFields(Declared)))
            if (field is { IsStatic: true, FieldType.Name: "Lazy`1" })
                field.FieldType.GetProperty("Value")!.GetValue(field.GetValue(null));
        Layouts.Scan(client);

        // A helper that is generic in the mark binds it in a Lazy, above.
        static IEnumerable<Type> MarksOfGenericSearches() =>
            uses
                .Values.SelectMany(all => all)
                .Select(use => use.Member)
                .OfType<MethodInfo>()
                .Where(method => method.Module.Assembly == client)
                .SelectMany(method => method.GetGenericArguments());
    }

    /// <summary>
    /// Yields the field and method operands of one body in order. Each opcode must be skipped with
    /// its exact operand size, or the following bytes would be read as the wrong instructions.
    /// </summary>
    static IEnumerable<(OpCode, MemberInfo)> MembersUsedBy(MethodBase method)
    {
        // Abstract and extern methods have no body and yield nothing.
        var body = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        // Tokens inside generic code only resolve with the type arguments at hand. Constructors
        // throw when asked for method arguments, hence the check.
        var (ofType, ofMethod) = (
            method.DeclaringType!.GetGenericArguments(),
            method.IsGenericMethod ? method.GetGenericArguments() : null
        );
        for (var at = 0; at < body.Length; )
        {
            // 0xFE announces a two-byte opcode, whose second byte completes the key.
            var code = opCodes[body[at] == 0xFE ? (short)(0xFE00 | body[at + 1]) : body[at]];
            at += code.Size;
            if (code.OperandType is OperandType.InlineField or OperandType.InlineMethod)
                yield return (code, method.Module.ResolveMember(BitConverter.ToInt32(body, at), ofType, ofMethod)!);
            // A switch holds a 4-byte count and then 4 bytes for each target, so three targets
            // take 16 bytes. Tokens, long branches, 32-bit integers and floats fall under the
            // default of 4.
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, at),
                _ => 4,
            };
        }
    }
}
