using System.Reflection;
using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

/// <summary>
/// Draws random numbers of one kind ahead of their use: <c>[Roller(MivvoRolls.RecruitScrolls, stock: 300)] static void Draw(Player player, List&lt;int&gt; queue)</c>
/// adds one result, which is several numbers where the kind needs them together.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class RollerAttribute(MivvoRolls kind, int stock) : Attribute
{
    public MivvoRolls Kind { get; } = kind;

    /// <summary>Numbers kept ahead: far more than one screen can use before the next answer.</summary>
    public int Stock { get; } = stock;
}

/// <summary>
/// Client and backend hold the same queue of numbers for each kind. The client acts on the next ones at once and reports it later;
/// the backend then takes as many from its own queue, reaches the same result, and sends new ones for the end of the queue.
/// </summary>
public sealed class Rolls
{
    static readonly Dictionary<MivvoRolls, (Action<Player, List<int>> Draw, int Stock)> rollers = (
        from method in ServerFunctions.FindMarked<RollerAttribute>()
        from roller in method.GetCustomAttributes<RollerAttribute>()
        select (roller.Kind, Draw: method.CreateDelegate<Action<Player, List<int>>>(), roller.Stock)
    ).ToDictionary(roller => roller.Kind, roller => (roller.Draw, roller.Stock));

    readonly Player player;

    internal Rolls(Player player) => this.player = player;

    /// <summary>The next numbers, in order. New ones go out with this call's answer.</summary>
    public List<int> Take(MivvoRolls kind, int count)
    {
        var queue = Queue(kind);
        if (count < 0 || count > queue.Count)
            throw new Refusal($"{count} {kind} are more than were ever handed out.");
        var taken = queue.Ints()[..count];
        queue.RemoveRange(0, count);
        Refill(kind, queue);
        return taken;
    }

    /// <summary>Throws the queue away and draws a new one, of which the answer holds every number.</summary>
    public void Renew(MivvoRolls kind)
    {
        var queue = Queue(kind);
        queue.Clear();
        player.Claims[AnswerKeys.Rolls + kind] = new JsonArray();
        Refill(kind, queue);
    }

    /// <summary>At login, for a new player as for one whose game has learned new kinds since.</summary>
    internal void RefillAll()
    {
        foreach (var kind in rollers.Keys)
            Refill(kind, Queue(kind));
    }

    JsonArray Queue(MivvoRolls kind) => player.Records.Rolls(kind);

    void Refill(MivvoRolls kind, JsonArray queue)
    {
        if (!rollers.TryGetValue(kind, out var roller))
            return;
        var drawn = new List<int>();
        while (queue.Count + drawn.Count < roller.Stock)
            roller.Draw(player, drawn);
        if (drawn.Count == 0)
            return;
        var key = AnswerKeys.Rolls + kind;
        var payload = player.Claims[key] as JsonArray;
        if (payload is null)
            player.Claims[key] = payload = [];
        foreach (var number in drawn)
        {
            queue.Add(number);
            payload.Add(number);
        }
    }
}
