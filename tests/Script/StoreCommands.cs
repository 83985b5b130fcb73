/*
 * Drives the shop from a script: some commands just open a screen, others work what is already on
 * it or change the world behind it. Offer and Vip press buttons and wait between steps, so they
 * need the right screen to be open. Sales moves the clock, edits the player and relaunches the
 * game, in that order.
 */
using System.Collections;
using Engine;
using Game;
using Game.Store;
using Rules;
using static Rules.Enums;

namespace Script;

static class StoreCommands
{
    /// <summary>Opens the confirmation of a product, with made-up goods.</summary>
    [Command("bundle PRODUCT")]
    static void Bundle(string product) =>
        UI_Market_BundleConfirmation.Ask(
            Enum.Parse<PurchaseType>(product, true),
            new(PriceTag.Free, new(Currency.Gems, 200), new(Currency.Orbs, 5)) { Title = "bundle", Picture = "store_package_2" },
            null
        );

    /// <summary>Scrolls the top screen's list down to the bundle with this number in its title, and taps its price.</summary>
    [Command("offer NUMBER")]
    static IEnumerator Offer(string number)
    {
        // The leading space keeps longer numerals out: " V" does not match a title that ends in "
        // IV" or " XV".
        var numeral = " " + Core.ToRoman(int.Parse(number));
        for (var steps = 0; steps < 20; steps++)
        {
            // Collected afresh at each step, since scrolling may change which cards are there.
            var cards = Screens
                .Top!.FindAll<OfferCard>()
                .Where(static card => card.Node.ActiveInTree && MathF.Abs(card.Node.StagePosition.X) < ScreenX.Width / 2) // on the page in view
                .ToList();
            if (
                cards.Find(card =>
                    card.Node.FindAll<Label>()
                        .First(static label => label.Node.Name == "name")
                        .Text.EndsWith(numeral, StringComparison.Ordinal)
                ) is
                { } found
            )
            {
                yield return BasicCommands.Tap(found.Node.FindAll<ButtonHelper>().First(static button => button.Node.Name == "buy").Node);
                yield break;
            }
            // The list moves by 200 and gets a frame to follow before the next search. After 20
            // steps, 4000 units in all, the search gives up and throws.
            cards[0].Node.GetAbove<ScrollView>()!.Offset += 200;
            yield return null;
        }
        throw new InvalidOperationException($"no offer has the number {number}.");
    }

    [Command("shop CURRENCY")]
    static void Shop(string currency) => Shops.Open(Enum.Parse<Currency>(currency, true));

    /// <summary>
    /// Any word other than "dice" opens the rockets.
    /// </summary>
    [Command("packs dice|rockets")]
    static void Packs(string kind) => UI_OutOfCurrencyPrompt.PromptUp(kind == "dice" ? EventPack.Dice : EventPack.Rockets);

    /// <summary>Starts the flash sale, the fund and the quest bundle, and goes on to a day with a one-day sale.</summary>
    [Command("sales FLASH_TIER")]
    static IEnumerator Sales(string tier)
    {
        var world = World.Current!;
        // Goes on by 0 to 29 whole days, to the first that has a sale; 0 means that today has one,
        // and First throws if none does. This comes before the edit, which counts its deadlines
        // from player.Now.
        world.Clock.Advance(
            TimeSpan.FromDays(
                Enumerable.Range(0, 30).First(days => OneDaySaleRules.Of(UserData.CurrentDayIndex + days, int.MaxValue) is not null)
            )
        );
        world.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
            {
                var flash = player.Records.Get(FlashSaleRecord.Key);
                (flash.Tier, flash.ProgressIndex, flash.EndingTime) = (
                    Core.TryParseInt(tier),
                    10,
                    player.Now.AddHours(FlashSaleRecord.Hours)
                );
                player.Stamps[TimeStamps.DiamondFundDeadline] = player.Now.AddDays(1.5);
                (player.Counters[MivvoStats.DailyPoints], player.Counters[MivvoStats.DailyWelcomeBack]) = (700, player.Day);
            }
        );
        // Nothing is yielded in this method, so all of its work is done when it is called; only
        // the returned way to the lobby is left to be stepped through.
        GeneralManager.RelaunchGame();
        return GameCommands.ToLobby();
    }

    /// <summary>Claims the VIP levels that a purchase has brought, if any.</summary>
    [Command("vip")]
    static IEnumerator Vip(string rest)
    {
        // Asked again after each click, so several levels are claimed one by one. Without a level
        // to claim only the short wait below is left. The handler is called directly, not through
        // a tap.
        while (VipData.IsLevelUpReady)
        {
            yield return Wait.RealSeconds(2.5f);
            (
                Stage.Root.Find("collect level")?.Get<Button>()
                ?? throw new InvalidOperationException("the new VIP level is not announced.")
            ).Clicked!();
        }
        yield return Wait.RealSeconds(0.6f);
    }
}
