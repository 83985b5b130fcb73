using System.Reflection;
using Backend.Host;

namespace Backend;

/// <summary>
/// Pays a kind of reward that belongs to one feature, a local prize or a typed record:
/// <c>[Pays(LocalPrize.BingoPoint)] static void PayPoints(Player player, Reward reward)</c>. The client has a mark of the same name.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class PaysAttribute(object kind) : Attribute
{
    public object Kind { get; } = kind;
}

static class Payers
{
    public static readonly IReadOnlyDictionary<object, Action<Player, Reward>> ByKind = ServerFunctions
        .FindMarked<PaysAttribute>()
        .ToDictionary(
            method => method.GetCustomAttribute<PaysAttribute>()!.Kind,
            method => method.CreateDelegate<Action<Player, Reward>>()
        );
}
