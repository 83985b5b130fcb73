/*
 * Keeps an account's balances in memory, loaded on first use, and writes the changed ones back in
 * Save. Gold is split over two codes, GoldMillions and the rest below a million: 2,500,000 is held
 * as 2 and 500,000. Total joins them and Add splits them again. Add does not check that the
 * balance suffices, so a caller that charges must compare with Total first, as Player.TryCharge
 * does.
 */
using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

/// <summary>All balances. Gold is one number here; on the wire its millions travel apart.</summary>
public sealed class Wallet
{
    const int Million = 1_000_000;

    readonly Database database;
    readonly string account;
    readonly HashSet<Currency> changed = [];
    Dictionary<Currency, int>? amounts;

    internal Wallet(Database database, string account)
    {
        this.database = database;
        this.account = account;
    }

    /// <summary>
    /// Gold can exceed an int, so this view stops at int.MaxValue; compare prices with Total, which
    /// is exact.
    /// </summary>
    public int this[Currency currency] => (int)Math.Min(Total(currency), int.MaxValue);

    public long Total(Currency currency) =>
        currency == Currency.Gold ? (long)Amounts[Currency.GoldMillions] * Million + Amounts[Currency.Gold] : Amounts[currency];

    internal void Add(Currency currency, int amount)
    {
        // Either gold code changes the joined total: 3 GoldMillions added to 2,500,000 give
        // 5,500,000, put back as 5 and 500,000. The cast to long keeps the product from
        // overflowing int.
        var total = currency == Currency.GoldMillions ? Total(Currency.Gold) + (long)amount * Million : Total(currency) + amount;
        if (currency is Currency.Gold or Currency.GoldMillions)
        {
            // The client keeps a total below a million in one piece; both codes always travel together.
            Put(Currency.GoldMillions, (int)Math.Min(total / Million, int.MaxValue));
            Put(Currency.Gold, (int)(total % Million));
            // Put marks only a code whose number changed, so both are marked here by hand.
            changed.Add(Currency.Gold);
            changed.Add(Currency.GoldMillions);
        }
        else
            Put(currency, (int)Math.Clamp(total, int.MinValue, int.MaxValue));
    }

    void Put(Currency currency, int amount)
    {
        if (Amounts[currency] == amount)
            return;
        Amounts[currency] = amount;
        changed.Add(currency);
    }

    Dictionary<Currency, int> Amounts
    {
        get
        {
            if (amounts is null)
            {
                // Starting from zeros lets a currency without a row be read and sent as 0 instead
                // of throwing. Rows whose code maps to None are passed over.
                amounts = CurrencyCodes.All.ToDictionary(currency => currency, _ => 0);
                foreach (
                    var (code, amount) in database.Query(
                        "SELECT code, amount FROM currencies WHERE account = @1",
                        row => (row.GetString(0), row.GetInt32(1)),
                        account
                    )
                )
                    if (CurrencyCodes.FromCode(code) is var currency and not Currency.None)
                        amounts[currency] = amount;
            }
            return amounts;
        }
    }

    /// <summary>Every code, zeros too: the client can never grant or charge a currency that was missing at login.</summary>
    internal JsonObject ToJson() => Of(CurrencyCodes.All);

    JsonObject Of(IEnumerable<Currency> currencies)
    {
        var json = new JsonObject();
        foreach (var currency in currencies)
            json[CurrencyCodes.CodeOf(currency)] = Amounts[currency];
        return json;
    }

    internal void Save(Claims claims)
    {
        if (changed.Count == 0)
            return;
        foreach (var currency in changed)
            database.Execute(
                "INSERT INTO currencies (account, code, amount) VALUES (@1, @2, @3) ON CONFLICT (account, code) DO UPDATE SET amount = @3",
                account,
                CurrencyCodes.CodeOf(currency),
                Amounts[currency]
            );
        // The answer carries new balances, not differences.
        claims[AnswerKeys.Currencies] = Of(changed);
        changed.Clear();
    }
}
