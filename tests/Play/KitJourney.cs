/*
 * Tests the shared interface parts inside a running Journey: the purchase dialog, the looping
 * prize track, the marking of numbers in text, and dialogs and windows as the fault reader sees
 * them. The tests put a part on the popup nest, drive it with script steps, and compare what
 * callbacks counted or what Reading.Faults() lists. The callbacks are local functions that share a
 * counter or list with their test, so a part is judged by what it calls as well as by what it
 * shows.
 */
using Engine;
using Game;
using Rules;
using Script;
using static Rules.Enums;

namespace PlayTests;

/// <summary>What the shared parts promise to the features that use them.</summary>
public sealed class KitJourney
{
    [Theory]
    [InlineData(5000, 3, 3)] // the limit
    [InlineData(250, 0, 2)] // the balance
    [InlineData(5000, 0, 10)] // the caller
    public void A_purchase_offers_no_more_than_can_be_bought(int gems, int limit, int most)
    {
        using var game = new Journey();
        game.Play($"give Gems {gems}");
        // Brings the balance to gems + 1 whatever the start gave. At 100 each, 251 pays for 2,
        // while 5001 would pay for 50, so in those rows the limit of 3 or the caller's 10 decides.
        // A limit of 0 sets no bound.
        Inventory.AddToCurrency(Currency.Gems, gems + 1 - Inventory.Gems);
        List<int> bought = [];
        var offer = new OfferInfo(new(Currency.Gems, 100), new Reward(Currency.Orbs, 1)) { Limit = limit };
        PurchaseDialog.Ask(offer, Buy, most: 10);
        // The tap on more comes after max and must not raise the count any further.
        game.Play("wait 0.5", "tap max", "tap more", "tap confirm", "wait 0.5", "expect no confirm");
        Assert.Equal([most], bought);

        bool Buy(int count)
        {
            bought.Add(count);
            // The dialog has to close even when the purchase reports failure.
            return false;
        }
    }

    [Fact]
    public void A_looping_track_is_claimed_in_order_and_starts_again()
    {
        using var game = new Journey();
        var (track, claimed) = (Kit.PrizeTrack("star"), 0);
        PopupHelper.PopupNest!.Add(new Node("test", track).With(new Panel { Layer = Layers.Prompt }));
        Show();
        game.Play(
            "wait 0.5",
            "tap test/prize#1",
            "wait 0.3",
            "tap test/prize#2",
            "wait 0.3",
            "expect \"Round 2\"",
            "tap test/prize#1",
            "wait 0.3"
        );
        // The track is 20 long and the score is 35, so the prizes at 10, 20 and 20 + 10 = 30 are
        // due. The next one needs 40.
        Assert.Equal(3, claimed);
        game.Play("tap test/prize#2", "wait 0.3"); // 35 of 40
        Assert.Equal(3, claimed);

        void Show() => track.ShowLooping(35, [new(10, new(Currency.Gems, 1)), new(20, new(Currency.Orbs, 1))], claimed, Claim);

        bool Claim()
        {
            // Counted before Show, because the track is drawn anew from this number and would
            // otherwise offer the same prize again.
            claimed++;
            Show();
            return true;
        }
    }

    [Fact]
    public void A_rule_shows_its_numbers_but_leaves_names_alone()
    {
        Assert.Equal("Win [FFFFFF]3[-] battles", "Win 3 battles".WithNumbersIn(Colour.White));
        Assert.Equal("[FFFFFF]9\u00A0%[-] de vie", "9\u00A0% de vie".WithNumbersIn(Colour.White));
        // Digits joined to a name by a letter or an underscore are part of that name and get no
        // colour.
        Assert.All(["Message rory_34", "Message zac68"], static text => Assert.Equal(text, text.WithNumbersIn(Colour.White)));
    }

    [Fact]
    public void A_dialog_grows_with_its_text_and_a_fixed_window_is_reported()
    {
        using var game = new Journey();
        var text = Kit.Prose("Short.");
        var dialog = Kit.Dialog(Theme.Market, "Title", text, Kit.Footer(Kit.Button("Yes", null), Kit.Button("No", null)));
        PopupHelper.PopupNest!.Add(dialog);
        // Changed after the dialog is up, so the frame has to follow a text of some 400 characters
        // that it was not built with.
        text.Text = string.Join(' ', Enumerable.Repeat("A much longer text.", 20));
        game.Play("wait 1");
        Assert.Empty(Reading.Faults());

        var clipped = new Node("box", Kit.Loud("Far too wide for its box")).With(new Panel { Clips = true });
        PopupHelper.PopupNest.Add(Kit.Window("", 400, 300, Kit.Button("Low", null).At(0, -100), clipped));
        // The kind of fault stands before the colon. The order counts too: first the button placed
        // too low, then the label cut off by its box.
        Assert.Equal(["touches the frame", "is clipped"], Reading.Faults().Select(static fault => fault.Split(':')[0]));
    }
}
