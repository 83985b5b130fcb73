using System.Reflection;
using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

/// <summary>
/// On the method, in a feature's own folder, that says what its products bring this player now, or null when they are not on offer:
/// <c>[Sells(PurchaseType.ClubSmashPass)] static Offer? Pass(Player player, Order order)</c>. It is asked before the payment and again
/// for the delivery, so it changes nothing. See docs/store.md.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class SellsAttribute(PurchaseType first, PurchaseType last = PurchaseType.None) : Attribute
{
    /// <summary>From the first to the last, in the order of the enumeration.</summary>
    public IEnumerable<PurchaseType> Products =>
        Enum.GetValues<PurchaseType>().Where(type => type == first || type > first && type <= last);
}

/// <summary>A product with the player's choices, which are unchecked input.</summary>
public sealed record Order(PurchaseType Product, int Index, int[] Picks, int Value);

/// <summary>What a product brings. VIP points, the purchase tier and the entry in the purchase log come by themselves.</summary>
public sealed record Offer(params IReadOnlyList<Reward> Goods)
{
    /// <summary>The index of the entry in the purchase log: a week, a zone, a slot.</summary>
    public int Index { get; init; }

    /// <summary>How many entries with this index the log may hold; 0 for any number.</summary>
    public int Limit { get; init; } = 1;

    /// <summary>Kept in the purchase log.</summary>
    public int[]? ExtraData { get; init; }

    /// <summary>What else changes at the delivery.</summary>
    public Action? Then { get; init; }
}

/// <summary>Purchases for money. An order is noted as paid in one call and delivered, once, by the next call or the next login.</summary>
static class Orders
{
    const string Record = "Order";

    static readonly Dictionary<PurchaseType, Func<Player, Order, Offer?>> sellers = ServerFunctions
        .FindMarked<SellsAttribute>()
        .SelectMany(
            method => method.GetCustomAttributes<SellsAttribute>().SelectMany(mark => mark.Products),
            (method, product) => (method, product)
        )
        .ToDictionary(found => found.product, found => found.method.CreateDelegate<Func<Player, Order, Offer?>>());

    extension(Player player)
    {
        public PurchaseBook Purchases => player.Records.Get(PurchaseBook.Key);

        public Buyer Buyer =>
            new(
                player.Tuning,
                player.Content.Constant,
                player.Day,
                player.XpLevel,
                Stalls.GoldPackage(player, isPremium: false),
                Stalls.GoldPackage(player, isPremium: true)
            );

        /// <summary>Nothing was ever bought: sales offer the first purchase cheaper.</summary>
        public bool IsDiscounted => player.Wallet[Currency.IAPs] == 0;
    }

    /// <summary>A "no" is an answer, not a refusal: nothing was paid, and the player plays on.</summary>
    [ServerFunction]
    static Claims Pay(Player player, OrderCall request)
    {
        var paid = player.Records.Hidden(Record);
        var order = new Order(Products.GetPurchaseTypeById(request.Id), request.Index ?? 0, request.AttemptList ?? [], request.Value ?? 0);
        var isAccepted = paid.Count == 0 && Find(player, order) is not null;
        if (isAccepted)
        {
            (paid["id"], paid["index"], paid["value"], paid["time"]) = (request.Id, order.Index, order.Value, Moment.Text(player.Now));
            paid["day"] = player.Day; // the player's day can differ from the clock's: see Player.Day
            paid["picks"] = order.Picks.ToJsonArray();
        }
        player.Claims[OrderCall.Paid] = isAccepted;
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims Claim(Player player, ClaimPurchaseCall request)
    {
        var before = CurrencyCodes.All.ToDictionary(currency => currency, player.Wallet.Total);
        var isDelivered = player.Records.Hidden(Record).TextOf("id") == request.Id && Deliver(player);
        player.Claims[ClaimPurchaseCall.Result] = isDelivered;
        if (!isDelivered)
            return player.Claims;
        var gains = new JsonObject();
        foreach (var (currency, had) in before)
            if (currency != Currency.GoldMillions && player.Wallet.Total(currency) - had is not 0 and var gain) // gold's total holds the millions
                gains[currency.ToString()] = gain;
        player.Claims[ClaimPurchaseCall.Gains] = gains;
        player.Claims[ClaimPurchaseCall.Tier] = player.Counters[MivvoStats.PurchaseTier];
        return player.Claims;
    }

    /// <summary>The game ended between payment and delivery. This runs before the day turns, while the records are as they were then.</summary>
    public static void DeliverAtLogin(Player player)
    {
        if (player.Records.Hidden(Record).TextOf("id") is not { } id || !Deliver(player))
            return;
        player.Claims.ForgetHeroes(); // the login loads all of them afterwards
        player.Claims[ClaimPurchaseCall.Delivered] = id;
    }

    /// <summary>As of the moment of the payment: a sale that has ended since is still owed.</summary>
    static bool Deliver(Player player)
    {
        var paid = player.Records.Hidden(Record);
        var order = new Order(
            Products.GetPurchaseTypeById(paid.TextOf("id")),
            paid.Int("index"),
            [.. paid.Array("picks").Ints()],
            paid.Int("value")
        );
        var time = Moment.Parse(paid.TextOf("time"));
        var day = paid.ContainsKey("day") ? paid.Int("day") : GameCalendar.Day(time);
        paid.Clear();
        return player.AsOf(
            time,
            day,
            () =>
            {
                if (Find(player, order) is not { } offer)
                    return false;
                player.Pay([.. offer.Goods, Products.VipPoints(player.Buyer, order.Product), new(Currency.IAPs, 1)]);
                var counted = order.Product == PurchaseType.OneDaySaleDiscount ? PurchaseType.OneDaySale : order.Product;
                player.Counters.Raise(MivvoStats.PurchaseTier, Products.GetPriceTier(player.Buyer, counted) + 1);
                player.Purchases.Add(order.Product, new(offer.Index, player.Now, offer.ExtraData));
                offer.Then?.Invoke();
                return true;
            }
        );
    }

    static Offer? Find(Player player, Order order) =>
        sellers.GetValueOrDefault(order.Product)?.Invoke(player, order) is { } offer
        && (offer.Limit == 0 || player.Purchases.CountOf(order.Product, offer.Index) < offer.Limit)
            ? offer
            : null;
}
