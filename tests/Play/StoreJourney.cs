/*
 * Drives single purchases through a running game and checks what the player is left with. Each
 * test builds its own Journey, and game.Play feeds it scripted taps, waits and restarts. A test
 * sets the wire or the clock between two scripts, at the very moment that its case is about. The
 * inventory that was read before is then compared with the one after. As the inventory is static,
 * such values must be read after the Journey is made and before the purchase starts.
 */
using Game;
using Game.Store;
using Rules;
using static Rules.Enums;

namespace PlayTests;

public sealed class StoreJourney
{
    /// <summary>
    /// The name under which the wire keeps canned answers and sent calls, taken from the enum so
    /// that it follows a rename.
    /// </summary>
    const string Purchase = nameof(PlayFabCalls.ATTEMPT_PURCHASE);

    [Theory]
    [InlineData("cancelled")]
    [InlineData("not on offer")]
    [InlineData("no product")]
    [InlineData("nonsense")]
    [InlineData("cut")]
    public void A_failed_purchase_answers_once_and_grants_nothing(string failure)
    {
        using var game = new Journey();
        var (gems, answers) = (Inventory.Gems, "");
        var product = failure switch
        {
            "not on offer" => PurchaseType.BeginnerSale2,
            "no product" => PurchaseType.ValuePackageFree_DEPRICATED,
            _ => PurchaseType.GemsPackage0,
        };
        if (failure == "nonsense")
            game.World.Wire.Answers[Purchase] = """{"data":{"result":7}}""";
        // Both callbacks append to one string, so a second answer would show as "nono" or "noyes"
        // and not pass for one.
        PurchaseManager.AttemptMivvoPurchase(product, () => answers += "yes", () => answers += "no");
        game.Play("wait 0.5");
        game.World.Wire.IsCut = failure == "cut"; // not before: the lobby makes calls too, and their error would lie over the window
        // Without a product there is no payment window to tap or close, so this case must answer
        // within the first wait.
        if (failure != "no product")
            game.Play(failure == "cancelled" ? "key Escape" : "tap pay", "wait 1");
        Assert.Equal(("no", gems, false), (answers, Inventory.Gems, PurchaseManager.IsBusy));
        if (failure == "cut")
            return; // the call layer's error prompt starts the game anew

        // The canned answer would spoil this purchase too. The second purchase pays twice the
        // plain gems and leaves the answers at "no", so the failed one has neither answered late
        // nor used up the doubling.
        game.World.Wire.Answers.Clear();
        game.Play("bundle GemsPackage0", "wait 0.5", "tap confirm", "wait 0.5", "tap pay", "wait 1");
        Assert.Equal(("no", gems + 2 * GemShopRules.PlainGems(TuningDB.Table, 0)), (answers, Inventory.Gems));
        game.Restart();
    }

    [Fact]
    public void A_sale_that_is_paid_just_after_midnight_is_delivered()
    {
        using var game = new Journey();
        game.Play("give XpLevel 60, VipLevel 15", "sales 0", "wait 1", "tap OneDaySaleShortcut", "wait 0.5", "tap buy", "wait 0.5");
        var gems = Inventory.Gems;
        // Lands one second past the refresh: with ten minutes left, the clock moves on by 10:01
        // while the payment window stays open.
        game.World.Clock.Advance(UserData.TimeStamps.RefreshTime - CloudStats.MivvoNow + TimeSpan.FromSeconds(1));
        game.Play("tap pay", "wait 1", "restart");
        Assert.Equal((1, true), (Inventory.GetCurrency(Currency.IAPs), Inventory.Gems >= gems + 600));
    }

    [Fact]
    public void The_wallet_over_an_open_shop_does_not_open_it_again()
    {
        using var game = new Journey();
        game.Play("give Joe 10, XpLevel 40, Progress_Campaign 30", "shop Gold", "wait 1");
        Game.Lobby.UI_HUD.Instance!.Peek(Game.Lobby.UI_HUD.Instance.GetGoldIcon());
        game.Play("wait 0.4", "tap wallet/gold", "key Escape", "wait 3");
        Assert.True(AndroidBackButton.IsAloneInLobby);
    }

    [Fact]
    public void A_purchase_that_is_paid_and_not_delivered_arrives_once_with_the_next_login()
    {
        using var game = new Journey();
        game.Play("give XpLevel 5");
        var (gems, heroes) = (Inventory.Gems, Inventory.HeroCount);
        PurchaseManager.AttemptMivvoPurchase(PurchaseType.BeginnerSale1, null, choice: new(Index: 1));
        game.Play("wait 0.5", "tap pay");
        // The wire is cut only once the call is on record as sent. Cut earlier, the test would not
        // show a purchase whose answer gets lost.
        Assert.True(game.Host.RunUntil(() => game.World.Wire.Sent.Contains(Purchase)));
        game.World.Wire.IsCut = true;
        game.Play("wait 1", "cut no", "restart", "wait 1");
        Assert.NotNull(Prompt.Instance);
        // Exactly one delivery: a purchase that came twice would give 600 gems and two heroes.
        Assert.Equal((gems + 300, heroes + 1), (Inventory.Gems, Inventory.HeroCount));
        game.Restart();
    }
}
