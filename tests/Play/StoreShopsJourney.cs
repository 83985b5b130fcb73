/*
 * Buys every product of the store along the way a player would take, and tests the shops' special
 * cases around it. Three lists pair a product with the script that buys it; Buy walks each script
 * and asks the purchase record whether the product arrived. Another test holds the lists against
 * Products.All, so a new product needs an entry in one of them. The scripts go through Enter and
 * Walk, which put a pause after each step. Offers in a list share one player and one clock, so
 * their order matters.
 */
using Game;
using Game.Heroes;
using Game.Store;
using Rules;
using static Rules.Enums;

namespace PlayTests;

public sealed class StoreShopsJourney
{
    /// <summary>
    /// The gems are part of what the tests count: the board game packs are reckoned from these 900.
    /// </summary>
    const string Master = "give Masamune 100 10, XpLevel 40, Progress_Campaign 60, Gems 900, Relics 400";
    const string Confirm = "tap confirm; tap pay";
    const string Reveal = "wait 1.5; key Escape";

    /// <summary>
    /// Pay is for offers whose buy button leads straight to the payment, Pass for those that ask
    /// for a confirmation in between.
    /// </summary>
    const string Pay = "tap buy; tap pay",
        Special = $"event OneTimeOnlyCustomSale; {Pay}",
        Pass = $"tap buy; {Confirm}",
        GuildBundle = $"open Guild; tap guild_bundle_key; {Pay}",
        Smash = "open Guild; tap tab#3; tap ClubSmashEvent";

    /// <summary>
    /// All of this is bought by one player in one go. Ranges count products from 0 and buttons from
    /// 1: GemsPackage0 + 2 is bought with offer#3. The Grandmaster sales differ only in their third
    /// choice, choice#3 up to choice#6.
    /// </summary>
    static readonly (PurchaseType Product, string Way)[] firstWeek =
    [
        (PurchaseType.FlashSaleDiscount, "tap FlashSaleShortcut; tap buy; tap pay"),
        (PurchaseType.OneDaySale, "tap OneDaySaleShortcut; tap buy; tap pay"),
        .. Enumerable.Range(0, 6).Select(i => (PurchaseType.GemsPackage0 + i, $"open Gems; tap offer#{i + 1}; {Confirm}")),
        .. Numbered(PurchaseType.LimitedPackage0, 6, "open Gems; tap tab#2"),
        .. Enumerable
            .Range(0, FlashSaleRecord.Tiers)
            .Select(i => (PurchaseType.FlashSale0 + i, $"sales {i}; wait 1; tap FlashSaleShortcut; tap buy; tap pay")),
        (PurchaseType.GamePass, "open Gems; tap tab#3; tap buy; tap pay; tap claim; tap vip; tap claim; wait 3"),
        (PurchaseType.DiamondFund, "open Gems; tap fund; tap buy; tap pay; tap claim#1"),
        (PurchaseType.QuestBonusCard, $"open DailySaleScreen; tap claim#1; tap unlock; {Confirm}; tap claim#1; tap claim#1; tap claim#1"),
        .. CurrencyPackRules.Products.Select(product => (product, $"shop {CurrencyPackRules.CurrencyOf(product)}; tap buy#2; {Confirm}")),
        .. Enumerable
            .Range(0, 3)
            .Select(i =>
                (PurchaseType.BeginnerSale1 + i, $"tap BeginnerSaleShortcut; tap buy; tap hero#{i + 1}; tap buy; tap pay; {Reveal}")
            ),
        .. Enumerable
            .Range(0, 4)
            .Select(i =>
                (
                    PurchaseType.GrandmasterSale1 + i,
                    $"tap GrandmasterSaleShortcut; tap hero#2; tap buy; tap choice#1; tap choice#2; tap choice#{3 + i}; tap choice#12; tap buy; tap pay; {Reveal}"
                )
            ),
    ];

    /// <summary>
    /// Many entries live on what an earlier one has set up. Only MissionsSale1 gives medals and
    /// only GuildBundle1 joins a guild and sets its week; the two after each of them rely on it.
    /// Both holiday bundles have the same script, so the shop must offer the second once the first
    /// is bought.
    /// </summary>
    static readonly (PurchaseType Product, string Way)[] laterWeeks =
    [
        (PurchaseType.OneDaySaleDiscount, "tap OneDaySaleShortcut; tap buy; tap pay"),
        (PurchaseType.LimitedPackage6, $"open Gems; tap tab#2; offer 7; {Confirm}"),
        (PurchaseType.SpecialBundleOrb, $"week dice; {Special}"),
        (PurchaseType.AscensionCard, $"event AscensionCard; {Pass}; wait 7; key Escape"),
        (PurchaseType.AscensionCardPremium, $"event AscensionCard; tap tab#2; {Pass}; wait 7; key Escape"),
        .. Numbered(PurchaseType.ValuePackage0, 5, "event ValuePackageOrbs"),
        (PurchaseType.GoldenSealPass, $"event BiWeeklyCard; {Pass}"),
        (PurchaseType.SpecialBundleScroll, $"week battleship; {Special}"),
        (PurchaseType.SpecialBundlePoker, $"week cars; {Special}"),
        (PurchaseType.SpecialBundleMisc, $"week slots; {Special}"),
        (PurchaseType.CapsuleWeekPass, $"week capsule; event CapsuleWeek; {Pass}"),
        (PurchaseType.HolidayWeekPass, $"week easter; event HolidayWeek; {Pass}"),
        (PurchaseType.HolidayGemBundle1, $"event HolidayChests; tap bundle; {Confirm}"),
        (PurchaseType.HolidayGemBundle2, $"event HolidayChests; tap bundle; {Confirm}"),
        (PurchaseType.MissionsSale1, $"medals; {Tier(claims: 0)}"),
        (PurchaseType.MissionsSale2, Tier(claims: 9)),
        (PurchaseType.MissionsSale3, Tier(claims: 5)),
        (PurchaseType.GuildBundle1, $"guild member; guildweek boss; {GuildBundle}"),
        (PurchaseType.GuildBundle2, GuildBundle),
        (PurchaseType.GuildBundle3, GuildBundle),
    ];

    /// <summary>
    /// The first entry of a mode also starts its week or event, and the later ones just open it.
    /// BingoBundle0 is written out for that reason, and Skip(1) drops it from the numbered ones,
    /// which leaves bundles 1 to 3 with offers 2 to 4.
    /// </summary>
    static readonly (PurchaseType Product, string Way)[] gameModes =
    [
        (PurchaseType.MutagenCard, $"open HardMode; tap mutagen card; {Pay}"),
        (PurchaseType.MutagenCard2, $"shop Mutagens; tap mutagen card; {Pay}"),
        (PurchaseType.TechnoBundle1, $"technoweek; event TechnoArenaBundle; offer 1; {Confirm}"),
        (PurchaseType.TechnoBundle2, $"event TechnoArenaBundle; offer 2; {Confirm}"),
        (PurchaseType.TechnoBundle3, $"event TechnoArenaBundle; offer 3; {Confirm}"),
        (PurchaseType.BingoBundle0, $"week bingo; event BingoWeek; tap collect; tap market; tap tabs/tab#3; offer 1; {Confirm}"),
        .. Numbered(PurchaseType.BingoBundle0, 4, "event BingoWeek; tap market; tap tabs/tab#3").Skip(1),
        (PurchaseType.FantasyBundle, $"storybook 120; open Fantasy; listen; tap claim; tap bundles; offer 1; {Confirm}"),
        (PurchaseType.FantasyBoxes, $"open Fantasy; tap bundles; offer 2; {Confirm}; until ball; wait 1; tap next; tap next"),
        (PurchaseType.ClubSmashPass, $"smash; {Smash}; until claim; tap claim; tap smash_shop; tap ClubSmashShop/tab#1; {Pay}"),
        (PurchaseType.ClubSmashBundle, $"{Smash}; tap smash_shop; tap ClubSmashShop/tab#2; {Pay}"),
    ];

    /// <summary>
    /// Needs products that follow each other in the enum. For LimitedPackage0 and a count of 6, the
    /// third pair is LimitedPackage0 + 2 with "offer 3".
    /// </summary>
    static IEnumerable<(PurchaseType, string)> Numbered(PurchaseType first, int count, string shop) =>
        Enumerable.Range(0, count).Select(i => (first + i, $"{shop}; offer {i + 1}; {Confirm}"));

    /// <summary>The claims bring the next locked row into view.</summary>
    static string Tier(int claims) =>
        $"open Missions; tap milestones; {string.Concat(Enumerable.Repeat("tap task/claim; ", claims))}tap unlock; {Pay}";

    /// <summary>
    /// The longer frame of a twentieth of a second is set before the script, so that the script
    /// runs with it too. The caller owns the game and must dispose of it.
    /// </summary>
    static Journey Enter(string script)
    {
        var game = new Journey();
        game.Host.Frame = 1 / 20f;
        Walk(game, script);
        return game;
    }

    /// <summary>
    /// "tap buy; tap pay" becomes tap buy, wait 0.6, tap pay, wait 0.6. Windows get time to open,
    /// and the state has settled when the caller looks at it. A script must not end with a
    /// semicolon, as that would leave an empty step.
    /// </summary>
    static void Walk(Journey game, string script) => game.Play((script.Replace(";", "; wait 0.6;") + "; wait 0.6").Split(';'));

    [Fact]
    public void Everything_on_offer_is_bought_and_kept()
    {
        // The hero count is read after the gifts and before the first sale, so only bought and
        // claimed heroes make the difference.
        using var game = Enter($"{Master}, VipLevel 15; sales 0; wait 1");
        var heroes = Inventory.HeroCount;
        Buy(game, firstWeek);
        // The first-purchase bonus is claimed twice, with the window left and opened again in
        // between.
        Walk(game, $"open Gems; tap bonus; tap claim; {Reveal}; leave; open Gems; tap bonus; tap claim; {Reveal}; leave");
        Walk(game, "expect no FlashSaleShortcut; expect no GrandmasterSaleShortcut; expect no FundShortcut");
        // One paid purchase for each entry, so an offer that charged twice or not at all shows
        // here even if the product arrived. Ten heroes come from the sales and the bonus together.
        Assert.Equal((firstWeek.Length, heroes + 3 + 5 + 2), (Inventory.GetCurrency(Currency.IAPs), Inventory.HeroCount));
        // The ways above have claimed what the VIP level, the daily sale and the pass had to give,
        // so nothing may still call for attention.
        Assert.False(UserData.IsVipDailyAvailable || DailySaleData.IsReadyToCollect || Statistics.GamePass.IsReadyToCollect);
        game.Restart();
    }

    /// <summary>What needs another week, a guild or hard mode, and the other first-purchase price.</summary>
    [Fact]
    public void Everything_that_later_weeks_offer_is_bought_and_kept()
    {
        using var game = Enter("give Masamune 100 10, XpLevel 40, Progress_Campaign 900, VipLevel 15; sales 0; wait 1");
        Buy(game, laterWeeks);
        game.Restart();
    }

    [Fact]
    public void Everything_that_the_game_modes_sell_is_bought_and_kept()
    {
        using var game = Enter("roster 30; give XpLevel 60, Progress_Campaign 700, HardModeLevel 1, VipLevel 15");
        Buy(game, gameModes);
        game.Restart();
    }

    /// <summary>
    /// Both sides are sorted and compared as sequences, not as sets: a product that is missing
    /// fails, and so does one that stands in two lists.
    /// </summary>
    [Fact]
    public void The_three_shopping_lists_hold_every_product() =>
        Assert.Equal(Products.All.Order(), firstWeek.Concat(laterWeeks).Concat(gameModes).Select(offer => offer.Product).Order());

    /// <summary>
    /// Stops at the first product that is not on record, since later offers may depend on it.
    /// </summary>
    static void Buy(Journey game, (PurchaseType Product, string Way)[] offers)
    {
        foreach (var (product, way) in offers)
        {
            // Looks at the first word of the first step: "week dice; event ..." gives "week". A
            // script with such a command further on gets no restart, so a new entry should begin
            // with it.
            if (way.Split(';')[0].Split(' ')[0] is "week" or "sales" or "medals" or "guild" or "technoweek" or "storybook" or "smash")
                game.Restart(); // these log in anew, which would hide a difference
            // Leaves the windows before the next offer, whose script starts in the lobby.
            Walk(game, $"{way}; leave; wait 0.5");
            Assert.True(UserData.Purchases.HasPurchase(product), $"{product} was not bought.");
        }
    }

    [Fact]
    public void A_new_name_that_cannot_be_paid_is_refused_and_stays_typed()
    {
        // The first new name goes through although no gems were given, so the second is the one
        // that has to be paid.
        using var game = Enter("give VipLevel 15; open Settings; tap rename; type NightOwl; tap confirm");
        Walk(game, "tap rename; type Lanternlight; tap confirm; wait 0.5; expect confirm");
        // The field holds the refused name while the profile keeps the old one. Checking both
        // tells a refusal from a name that was only shown as changed.
        Assert.Equal(("Lanternlight", "NightOwl"), (Script.Widgets.Find("field").Get<Engine.TextField>()?.Text, UserProfile.DisplayName));
        game.Restart();
    }

    /// <summary>A purchase takes over all balances that the backend has told last.</summary>
    [Fact]
    public void The_price_of_a_new_name_stays_paid_after_a_purchase()
    {
        using var game = Enter("give VipLevel 15, Gems 500; open Settings; tap rename; type NightOwl; tap confirm");
        Walk(game, "tap rename; type Lanternlight; tap confirm; leave");
        // Of the 500 gems 200 are gone. The purchase that follows would bring them back if the
        // backend had not been told of the price.
        Assert.Equal(300, Inventory.Gems);
        Walk(game, "shop Gold; tap buy#2; tap confirm; tap pay");
        game.Restart();
    }

    [Fact]
    public void Gems_that_wait_in_the_pass_at_midnight_are_not_lost()
    {
        using var game = Enter("give VipLevel 15; open Gems; tap tab#3; tap buy; tap pay");
        var gems = Inventory.Gems;
        // The clock passes midnight while the game runs on, with no login in between.
        game.World.Clock.Advance(TimeSpan.FromDays(1));
        Walk(game, "tap claim; restart");
        // Two days' gems must be there, but they may lie in the wallet or still in the pass, so
        // the two are added up. Looking at the wallet alone would make the test depend on when the
        // claim took place.
        Assert.Equal(gems + 2 * GamePassRules.DailyGems(TuningDB.Table), Inventory.Gems + GamePassData.GemsToCollect);
    }

    /// <summary>A beginner is not asked to begin the new day, so the day of the login goes on.</summary>
    [Fact]
    public void A_beginner_plays_on_past_the_end_of_the_week()
    {
        // The game is not started yet, so that its very first login already falls six days later,
        // near the week's end.
        using var game = new Journey(start: false);
        game.World.Clock.Advance(TimeSpan.FromDays(6));
        game.Start();
        Walk(
            game,
            "give XpLevel 20; open Gems; tap tab#3; tap buy; tap pay; leave; open Gems; tap tab#3; tap claim; leave; open Events; leave"
        );
        // The new day comes without a login. The pass must not offer a second claim, and the
        // windows that depend on the week are opened to see that they bear it.
        game.World.Clock.Advance(TimeSpan.FromDays(1));
        Walk(game, "open Gems; tap tab#3; expect no claim; leave; open Events; leave; open Missions; leave");
        game.Settle();
        // The missions still belong to the week of the login, although the clock has gone beyond
        // it.
        Assert.Equal(UserData.LoginWeek, UserData.RecruitMissions.Record.WeekIndex);
    }

    [Fact]
    public void A_fund_stays_until_all_its_chapters_are_claimed_in_any_order()
    {
        // Claims the fifth chapter first, out of order, and leaves the other four.
        using var game = Enter(
            "give XpLevel 20, VipLevel 15, Progress_Campaign 100; sales 0; open Gems; tap fund; tap buy; tap pay; tap claim#5; leave"
        );
        Walk(game, "day +3; give Gems 1");
        // The script counts buttons from 1 and the fund counts chapters from 0, so claim#5 is
        // chapter 4. The new days must neither forget that claim nor silence the fund while
        // chapters are left.
        Assert.True(DiamondFund.IsClaimed(4) && DiamondFund.IsNotifiable);
        // The button tapped is claim#1 each time, as a claimed chapter no longer has one. Four
        // taps finish the five chapters, and then the fund must be gone from the shop.
        Walk(game, "open Gems; tap fund; tap claim#1; tap claim#1; tap claim#1; tap claim#1; key Escape; expect no fund");
        game.Restart();
    }

    [Fact]
    public void The_next_fund_is_still_announced_after_the_last_one_was_claimed()
    {
        using var game = Enter(
            "give XpLevel 20, VipLevel 15, Progress_Campaign 100; sales 0; open Gems; tap fund; tap buy; tap pay; leave"
        );
        Walk(game, "give Progress_Campaign 140; sales 0");
        // Set by hand just before the claims: finishing the old fund must not wipe out the news of
        // the next one.
        DiamondFund.RecentlyUnlocked = true;
        Walk(game, "open Gems; tap fund; tap claim#1; tap claim#1; tap claim#1; tap claim#1; tap claim#1; key Escape");
        Assert.True(DiamondFund.IsNotifiable);
        Walk(game, "tap fund; tap buy; tap pay; key Escape");
        // Funds count from 0, so this is the second, bought from the window that the last claim
        // left behind.
        Assert.True(DiamondFund.IsBought(1));
        game.Restart();
    }

    [Fact]
    public void The_first_boss_brings_the_offer_of_the_fund()
    {
        using var game = Enter("give Masamune 100 10, Progress_Campaign 9; fight Campaign");
        // The fight plays by itself until the campaign moves from 9 to 10; the limit of 120 ends
        // the wait if the battle is lost or hangs.
        Assert.True(game.Host.RunUntil(static () => Statistics.CampaignLevel == 10, 120));
        Assert.True(DiamondFund.IsNotifiable);
        game.Restart();
        // Asked again after a new login, so the offer must not hang on something that only the
        // running session knew.
        Assert.True(DiamondFund.IsOnSale);
    }

    [Fact]
    public void The_market_sells_for_gems_and_relics()
    {
        using var game = Enter(Master);
        var heroes = Inventory.HeroCount;
        // The first offer is taken without a confirmation, the second with one. Tapping the second
        // again must not ask anything, as it is sold out. The hero is then paid with relics on the
        // other tab.
        Walk(
            game,
            $"open Market; tap offer#1; tap offer#2; tap confirm; tap offer#2; expect no confirm; tap tab#2; tap fighters/offer#4; tap confirm; {Reveal}"
        );
        // Enters the relic shop from the inventory, to see that closing it leads back there and
        // not to the lobby.
        Walk(game, "leave; open Inventory; tap tab#2; tap relic shop; expect Relics; key Escape");
        Assert.Equal(ScreenState.Inventory, StateManager.ScreenState);
        Assert.Equal([true, true, false], UserData.Market.Slots.Take(3).Select(item => item.IsSoldOut));
        // Three things were taken, yet the counter stands at 1, so not all of them count as market
        // purchases.
        Assert.Equal((heroes + 1, 1), (Inventory.HeroCount, Statistics.GetValue(MivvoStats.Count_MarketPurchases)));
        game.Restart();
    }

    [Fact]
    public void A_player_who_is_short_goes_shopping_and_comes_back()
    {
        using var game = Enter("give Joe 10; open Heroes");
        var isBack = false;
        // The callback tells whether the player who was sent shopping is brought back with what
        // was missing.
        Shops.OfferMore(Currency.Gold, () => isBack = true);
        // The player lacks gold and then the gems to buy it, so one shop opens over another.
        Walk(game, "wait 0.1; tap yes; tap buy#1; tap yes"); // no gems either
        // Gems are bought in the upper window. After it closes, the gold shop below must still
        // work and take the same offer that it refused before.
        Walk(game, $"tap GemsPopup/offer#1; {Confirm}; key Escape; tap buy#1; tap confirm");
        Assert.True(isBack && Inventory.Gold > 0);
        // Back on the heroes' screen with a single window open: no shop is left over, and the
        // window from which the player set out is not lost.
        Assert.Equal((ScreenState.Heroes, 1), (StateManager.ScreenState, AndroidBackButton.PopupCount));
        game.Restart();
    }

    [Fact]
    public void A_double_click_asks_for_the_payment_and_does_not_answer_it()
    {
        using var game = Enter("open Gems; tap offer#3");
        // The spot is kept before the first tap, as the button may be gone by the second, which
        // must hit the same place in whatever lies there then.
        var button = Engine.Aim.At(Script.Widgets.Find("confirm"));
        game.Host.TapAt(button);
        game.Host.TapAt(button);
        game.Host.Run(0.5f);
        Assert.NotNull(Screens.Find<TestStoreWindow>());
    }

    [Theory]
    [InlineData("give XpLevel 60; open Heroes; tap cards/card; tap reset", "yes", "no")]
    [InlineData("open Market; tap tab#2; tap fighters/offer#1", "confirm", "cancel")]
    public void An_offer_that_cannot_be_paid_refuses_and_stays_open(string offer, string yes, string no)
    {
        // The player gets no gems or relics. Accepting twice must leave the question open, and
        // only the refusal closes it; the hero is then still alone and at level 200.
        using var game = Enter($"give Joe 200 9, XpLevel 40; {offer}");
        Walk(game, $"tap {yes}; wait 0.5; tap {yes}; wait 0.5; expect {yes}; tap {no}; expect no {yes}");
        Assert.Equal((1, 200), (Inventory.HeroCount, Inventory.Heroes[0].Progress.Level));
        game.Restart();
    }

    [Fact]
    public void Sales_open_by_themselves_once_and_a_purchase_brings_its_VIP_level()
    {
        using var game = Enter("give XpLevel 40; sales 1");
        // Switched on only after the start, so that no sale opens during the preparation.
        game.World.OpensSales = true;
        // The experience is granted in the backend, behind the running game's back, and the
        // restart brings it in as a level-up to collect.
        game.World.Backend.Edit(PlayFabLogin.PlayFabID!, static player => player.Grant(Currency.XP, player.Tuning.GetXpRequired(40)));
        Walk(game, "restart; tap collect level; wait 1");
        Assert.True(AndroidBackButton.IsAloneInLobby, "A sale follows the level-up.");
        // The taps keep the player busy with pauses of 0.6 in between. Only the quiet wait of 2
        // that follows may bring the sale.
        Walk(game, "restart; tap stall; tap stall; tap stall; tap stall");
        Assert.True(AndroidBackButton.IsAloneInLobby, "A sale comes while the player is busy.");
        Walk(game, "wait 2");
        Assert.NotNull(Screens.Find<UI_OneDaySaleScreen>());
        Walk(game, "key Escape; open Gems; key Escape");
        Assert.True(AndroidBackButton.IsAloneInLobby, "One sale follows another.");
        // Twenty-one minutes later another sale may come, and it is the flash sale, as the one-day
        // sale has been shown. After the same time once more there is nothing left to open.
        game.World.Clock.Advance(TimeSpan.FromMinutes(21));
        Walk(game, "open Gems; key Escape; wait 2");
        Assert.NotNull(Screens.Find<UI_FlashSalePopup>());
        game.World.Clock.Advance(TimeSpan.FromMinutes(21));
        Walk(game, "key Escape; open Gems; key Escape");
        Assert.True(AndroidBackButton.IsAloneInLobby);
        Walk(game, "tap FlashSaleShortcut; tap buy; tap pay; vip");
        Assert.Equal(1, Statistics.VipLevel);
        game.Restart();
    }

    [Fact]
    public void Packs_of_the_weeks_board_game_sell_out()
    {
        using var game = Enter(Master);
        // Finds the first week, from this one on, in which the dice game runs, and turns it into
        // days: two weeks ahead gives 14. First throws if none of four weeks has it.
        var days =
            Enumerable.Range(0, 4).First(weeks => EventCalendar.GetCurrency(UserData.CurrentWeekIndex + weeks) == Currency.EventDiceDust)
            * 7;
        Walk(game, $"day +{days}; give Gems 1; packs dice; tap max; tap confirm; packs dice; tap confirm");
        // 900 gems from the start and one from the script, less the full limit of packs. A pack
        // sold beyond the limit on the second visit would leave fewer.
        Assert.Equal(901 - EventPack.Dice.Limit(TuningDB.Table) * EventPack.Dice.Price(TuningDB.Table), Inventory.Gems);
        game.Restart();
    }
}
