using System.Text.Json.Nodes;
using Rules;
using static Rules.Enums;
using static Rules.Enums.PurchaseType;

namespace BackendTests;

public class PurchaseTests
{
    [Fact]
    public void Every_product_has_its_own_id_and_a_price()
    {
        using var client = new TestClient().Enter();
        Assert.Equal([None, ValuePackageFree_DEPRICATED], Enum.GetValues<PurchaseType>().Except(Products.All));
        client.Edit(player =>
        {
            var buyer = new Buyer(player.Tuning, player.Content.Constant, 0, 1, 1, 1);
            Assert.All(Products.All, type => Assert.InRange(Products.GetPriceTier(buyer, type), 0, 6));
        });
        Assert.All(Products.All, type => Assert.Equal(type, Products.GetPurchaseTypeById(Products.GetPurchaseId(type))));
    }

    [Fact]
    public void Only_the_paid_product_is_delivered_and_only_once()
    {
        using var client = new TestClient().Enter();
        bool Claim(PurchaseType type) => (bool)client.Call(new ClaimPurchaseCall(Products.GetPurchaseId(type)!))[ClaimPurchaseCall.Result]!;
        Assert.False(Claim(GemsPackage0));
        client.Call(new OrderCall(Products.GetPurchaseId(GemsPackage0)!));
        Assert.Equal((false, true, false), (Claim(GemsPackage5), Claim(GemsPackage0), Claim(GemsPackage0)));
        Assert.Equal((200, 10, 1), (client.Balance(Currency.Gems), client.Balance(Currency.VIP), client.Balance(Currency.IAPs)));
        Assert.True(client.Buy(GemsPackage0));
        Assert.Equal(300, client.Balance(Currency.Gems)); // doubled only once
    }

    [Fact]
    public void A_paid_order_is_owed_after_its_sale_has_ended()
    {
        using var client = new TestClient().Enter();
        client.Edit(player => player.Statistics[StatisticsType.XpLevel] = 5);
        client.Call(new OrderCall(Products.GetPurchaseId(BeginnerSale1)!));
        client.Clock.Advance(TimeSpan.FromDays(40));
        client.Enter().Enter();
        Assert.Equal(1, client.Balance(Currency.IAPs));
        Assert.False(client.Buy(BeginnerSale2));
    }

    [Fact]
    public void A_purchase_that_passes_midnight_brings_what_was_offered_before_it()
    {
        using var client = new TestClient().Enter();
        client.Edit(player => player.Statistics[StatisticsType.XpLevel] = 60);
        while (OneDaySaleRules.Of(GameCalendar.Day(client.Clock.UtcNow), 60) is null)
            client.Clock.Advance(TimeSpan.FromDays(1));
        client.Enter().Clock.Advance(TimeSpan.FromHours(13));
        Assert.True(client.Buy(OneDaySaleDiscount));
    }

    [Fact]
    public void What_is_not_on_offer_is_not_sold()
    {
        using var client = new TestClient().Enter();
        Assert.All(
            [
                BeginnerSale1,
                LimitedPackage6,
                DiamondFund,
                FlashSale0,
                FlashSaleDiscount,
                OneDaySaleDiscount,
                QuestBonusCard,
                SpecialBundleMisc,
            ],
            type => Assert.False(client.Buy(type))
        );
        Assert.False(client.Buy(GrandmasterSale1, 0, [0, 1, 2, 3]));
        client.Edit(player =>
        {
            player.Statistics[StatisticsType.XpLevel] = 5;
            player.GrantHero(HeroName.Masamune, (int)RankType.GrandMaster);
        });
        Assert.Equal(
            [false, false, false, true, false],
            [
                client.Buy(BeginnerSale2),
                client.Buy(BeginnerSale1, 3),
                client.Buy(BeginnerSale1, -1),
                client.Buy(BeginnerSale1, 2),
                client.Buy(BeginnerSale1, 0),
            ]
        );
        Assert.All<int[]>(
            [
                [0, 1, 2],
                [0, 0, 1, 2],
                [0, 1, 2, 12],
                [0, 1, 2, 3, 4],
                [0, 1, 2, 10],
            ],
            picks => Assert.False(client.Buy(GrandmasterSale1, 0, picks))
        );
        Assert.True(client.Buy(GrandmasterSale1, 0, [0, 1, 2, 3]));
        Assert.Equal([true, false], [client.Buy(GamePass), client.Buy(GamePass)]);
        foreach (var limited in new[] { LimitedPackage0, GoldPackage })
            Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(_ => client.Buy(limited)));
        client.Clock.Advance(TimeSpan.FromDays(7));
        Assert.True(client.Enter().Buy(LimitedPackage0) && client.Buy(GoldPackage));
    }

    [Fact]
    public void Nothing_is_claimed_that_was_not_earned()
    {
        using var client = new TestClient().Enter().Reach(Unlock.Events);
        Assert.All<(ICall Call, string Reason)>(
            [
                (new GamePassCall(), "no gems"),
                (new FirstPurchaseCall(), "needs a purchase"),
                (new DiamondFundCall([0]), "not bought"),
                (new DailySaleCall([0]), "not reached"),
                (new BuyRocketsCall(99), "This"),
            ],
            refused => Assert.Contains(refused.Reason, client.Refused(refused.Call))
        );
        client.Buy(GamePass);
        client.Call(new FirstPurchaseCall());
        Assert.Contains("already", client.Refused(new FirstPurchaseCall()));
        Assert.Contains("needs a purchase", client.Refused(new FirstPurchasePremiumCall()));

        client.Clock.Advance(TimeSpan.FromDays(45)); // the days wait, and there are thirty of them
        var gems = client.Enter().Balance(Currency.Gems);
        client.Call(new GamePassCall());
        Assert.Equal(gems + 30 * GamePassRules.DailyGems(client.Tuning), client.Balance(Currency.Gems));
        client.Refused(new GamePassCall());
    }

    [Fact]
    public void The_quest_bundle_pays_each_part_once_and_mails_what_a_buyer_left()
    {
        using var client = new TestClient().Enter();
        client.Edit(player => player.Counters[MivvoStats.DailyPoints] = DailySaleRules.Required(player.Tuning, 1));
        client.Call(new DailySaleCall([0]));
        client.Refused(new DailySaleCall([0]));
        Assert.Equal(0, client.Balance(Currency.Relics));
        client.Buy(QuestBonusCard);
        client.Call(new DailySaleCall([0]));
        Assert.Equal(2, client.Balance(Currency.Relics));
        client.Clock.Advance(TimeSpan.FromDays(31));
        Assert.Contains("quest_bundle_mail", client.Enter().Record(UserDataType.MailData).ToJsonString());
        client.Refused(new DailySaleCall([1]));
    }

    [Theory]
    [InlineData(26, true)]
    [InlineData(20, false)]
    public void A_quest_card_of_the_last_days_is_good_for_the_next_month(int day, bool isLate)
    {
        using var client = new TestClient();
        client.Clock.Advance(TimeSpan.FromDays(day - client.Clock.UtcNow.Day));
        client.Enter().Edit(player => player.Counters[MivvoStats.DailyPoints] = DailySaleRules.Required(player.Tuning, 0));
        client.Buy(QuestBonusCard);
        foreach (var isBought in new[] { isLate, false })
        {
            client.Clock.Advance(TimeSpan.FromDays(31));
            client.Enter().Edit(player => Assert.Equal(isBought, player.Records.Get(PurchaseBook.Key).Has(QuestBonusCard)));
        }
    }

    [Theory]
    [InlineData(6, true)]
    [InlineData(7, false)]
    public void A_first_purchase_on_the_last_day_is_rewarded_by_mail(int day, bool isInTime)
    {
        using var client = new TestClient().Enter();
        client.Clock.Advance(TimeSpan.FromDays(day));
        client.Enter().Buy(GemsPackage0);
        for (var later = 0; later < 2; later++)
        {
            client.Clock.Advance(TimeSpan.FromDays(1));
            client.Enter();
        }
        var letters = (
            client.Load()["userData"]![nameof(UserDataType.MailData)] is { } inbox ? JsonNode.Parse((string)inbox!)!.AsArray() : []
        )
            .Where(static mail => (string?)mail!["Title"] == "beginners_bonus")
            .ToList();
        Assert.Equal(isInTime ? 1 : 0, letters.Count);
        if (!isInTime)
            return;
        var heroes = client.Load()["inventory"]!.AsArray().Count;
        client.Call(new MailCall([(int)letters[0]!["Id"]!]));
        Assert.Equal(heroes + 1, client.Load()["inventory"]!.AsArray().Count);
    }
}
