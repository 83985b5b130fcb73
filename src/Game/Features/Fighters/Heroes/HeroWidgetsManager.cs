namespace Game.Heroes;

/// <summary>
/// On the static method that builds the card of a screen with many fighters: <c>[PooledCards(59)] static HeroWidget Card()</c>.
/// This number of cards is made when the game's scene starts, so that the screen opens at once.
/// </summary>
public sealed class PooledCardsAttribute(int amount) : AnnouncementAttribute
{
    public int Amount { get; } = amount;
}

/// <summary>Ready-made cards for the screens with many fighters, one pool for each. Whoever takes cards gives them back when it closes.</summary>
public sealed class HeroWidgetsManager : Component
{
    const int POOL_SIZE_MAX = 200;

    static Ref<HeroWidgetsManager> instance;
    static readonly Lazy<List<(PooledCardsAttribute Mark, Func<HeroWidget> Build)>> kinds = new(
        Announced.Find<PooledCardsAttribute, Func<HeroWidget>>
    );

    /// <summary>By the class of the screen.</summary>
    readonly Dictionary<Type, (Node Nest, List<HeroWidget> Cards)> pools = [];

    public static HeroWidgetsManager? Instance => instance.Value;

    [Layout("Prefabs/HeroWidgets")]
    static Node Build(HeroWidgetsManager manager) => new("cards");

    protected override void Awake()
    {
        if (!this.BecomeInstance(ref instance))
            return;
        foreach (var (mark, build) in kinds.Value)
        {
            var nest = new Node(build.Method.DeclaringType!.Name) { Active = false };
            Node.Add(nest);
            pools.Add(build.Method.DeclaringType, (nest, PoolingHelper.CreatePool<HeroWidget>(build().Node, nest, mark.Amount)));
        }
    }

    /// <summary>Hands out cards below a node. They still show whom they showed last. Nothing while the game is closing.</summary>
    public static List<HeroWidget>? Get(int amount, Node parent, Type type)
    {
        if (!GeneralManager.IsGucci || Instance is not { } manager || manager.Find(type) is not var (_, pool))
            return null;
        var taken = new List<HeroWidget>(amount);
        for (var i = 0; i < amount; i++)
        {
            if (PoolingHelper.FindPoolObj(pool) is not { } card)
            {
                Core.LogError("HERO WIDGET POOL IS BROKEN!");
                continue;
            }
            card.Node.SetParent(parent);
            Core.MivvoResetScale(card);
            card.Node.Active = true;
            card.Support?.Reset();
            taken.Add(card);
        }
        pool.RemoveAll(taken.Contains);
        return taken;
    }

    public static void Repool(List<HeroWidget> widgets, Type type)
    {
        if (!GeneralManager.IsGucci || Instance is not { } manager || manager.Find(type) is not var (nest, pool))
            return;
        foreach (var card in widgets)
        {
            if (card.Destroyed)
                continue;
            card.Node.Active = false;
            card.Node.SetParent(nest);
            pool.Add(card);
        }
        while (pool.Count > POOL_SIZE_MAX)
        {
            pool[^1].Node.Destroy();
            pool.RemoveAt(pool.Count - 1);
        }
    }

    (Node, List<HeroWidget>)? Find(Type type)
    {
        if (pools.TryGetValue(type, out var pool))
            return pool;
        Core.LogError("HEROWIDGETSMANAGER: TYPE NOT FOUND: {0}", type);
        return null;
    }
}
