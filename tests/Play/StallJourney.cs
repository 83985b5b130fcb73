using Game;
using Game.Progression;
using Game.Stall;
using Rules;
using static Rules.Enums;

namespace PlayTests;

public sealed class StallJourney
{
    [Belongings(UserDataType.Stalls)]
    static IEnumerable<string> OwnedStalls() =>
        StoreManager.StoresData.Values.Select(static stall =>
            $"{stall.Name}: stars {stall.Stars}, level {stall.Level}, prizes {stall.TopPrizeCollections}, collected {stall.CollectCount}, gold {stall.IsGoldOn}, open {stall.IsOpen}"
        );

    static StallData First => StoreManager.StoresData[WeaponType.Nunchucks];

    static string MaterialsOfNextStar => string.Join(", ", First.RecipeItemsRequirements.Select(static item => $"{item.Key} {item.Value}"));

    /// <summary>A player whose first stall has a star and stands closed.</summary>
    static Journey WithStall(string stalls = "1 1 1")
    {
        var game = new Journey();
        game.Play("stalls " + stalls);
        return game;
    }

    static void Pass(Journey game, TimeSpan time)
    {
        game.World.Clock.Advance(time);
        game.Host.Run(0.5f);
    }

    [Fact]
    public void A_stall_opens_sells_and_pays_and_a_restart_changes_nothing()
    {
        using var game = WithStall("1 1 3");
        var (pizzas, cost) = (Inventory.Tickets, First.TicketCost);
        game.Tap("open stall");
        Assert.Equal(pizzas - cost, Inventory.Tickets);
        Assert.True(First.IsDay);
        game.Restart();
        Assert.True(First.IsDay);

        Pass(game, First.Duration);
        Assert.True(First.IsNight);
        var (gold, xp, payout) = (Inventory.Gold, First.XpReward, First.Payout);
        game.Tap("collect stall");
        Assert.Equal((gold + payout, xp), (Inventory.Gold, Inventory.GetCurrency(Currency.XP)));
        game.Play("wait 2"); // a pizza has come meanwhile
        game.Restart();
        Assert.False(First.IsOpen);
    }

    [Fact]
    public void What_happens_on_the_street_does_not_show_on_another_screen()
    {
        using var game = WithStall();
        game.Play("tap open stall", "open Mail", "wait 0.5");
        for (var time = 0f; time < 12; time += 0.1f) // the first customers pay meanwhile
        {
            game.Host.Run(0.1f);
            Assert.DoesNotContain(
                Engine.Stage.Root.FindAll<AnimatedFXobj>(),
                static effect => effect.Node.GetAbove<Engine.Panel>()!.Layer > Layers.Screens
            );
        }
    }

    [Fact]
    public void A_swipe_may_begin_on_a_sign_beside_the_street()
    {
        using var game = WithStall("3 1 1");
        game.Play("drag shortcut stall", "wait 1");
        Assert.Equal(WeaponType.Pipe, StoreManager.SelectedStore!.Data.Type);
    }

    [Fact]
    public void A_run_is_priced_and_paid_by_the_level_of_its_own_stall()
    {
        using var game = WithStall("2 1 4");
        game.World.Backend.Edit(PlayFabLogin.PlayFabID!, static player => player.Records.Get(StallRecord.Key)[1].Level = 2);
        game.Play("restart", "tap dot#2", "wait 2");
        game.Tap("open stall");
        game.Restart();
        Pass(game, StoreManager.StoresData[WeaponType.Pipe].Duration);
        game.Play("tap dot#2", "wait 2");
        game.Tap("collect stall");
        game.Play("wait 2"); // a pizza has come meanwhile
        game.Restart();
    }

    /// <summary>The backend's date does not go back with the device's.</summary>
    [Fact]
    public void Runs_take_their_time_when_the_clock_is_set_back_by_days()
    {
        using var game = WithStall("2 1 1");
        game.Tap("open stall");
        game.Host.Run(3);
        Pass(game, TimeSpan.FromDays(-7));
        game.Play("expect no collect stall", "wait 2", "tap dot#2", "wait 2", "tap open stall", "wait 3");
        Assert.All(StoreManager.StoresData.Values.Take(2), static stall => Assert.True(stall.IsDay));
        Pass(game, TimeSpan.FromDays(7)); // and forward again
        game.Play("wait 2", "expect no collect stall");
        game.Restart();
    }

    [Fact]
    public void Every_run_between_two_calls_counts()
    {
        using var game = WithStall();
        var gold = Inventory.Gold;
        for (var run = 0; run < 3; run++)
        {
            game.Tap("open stall");
            Pass(game, First.Duration);
            game.Tap("collect stall");
        }
        Assert.Equal(gold + 3 * First.Payout, Inventory.Gold);
        game.Restart();
        Assert.Equal(3, First.CollectCount);
    }

    [Fact]
    public void A_new_stall_opens_with_a_tap_and_its_first_run_is_free()
    {
        using var game = new Journey();
        game.Play("stalls 1 0 1", "wait 2", "listen", "wait 2"); // as after the first win
        var pizzas = Inventory.Tickets;
        game.Play("key Escape", "wait 0.5", "tap no", "wait 0.5");
        Assert.Equal(0, First.Stars); // the tap was the question's
        game.Play("tap stall", "wait 2");
        Assert.Equal((1, false), (First.Stars, First.IsOpen)); // the first one is opened by the player
        game.Play("stalls 2 0 1", "wait 2", "listen", "wait 2", "tap stall", "wait 2", "tap dot#2", "wait 2");
        for (; UI_UnlockPopup.IsOn; game.Host.Run(0.5f))
            game.Host.TapAt(default); // "Tap it to light it up"
        game.Play("wait 3");
        var second = StoreManager.StoresData[WeaponType.Pipe];
        Assert.Equal((1, true), (second.Stars, second.IsDay));
        Assert.Equal(pizzas, Inventory.Tickets);
        game.Restart();
    }

    [Fact]
    public void Levels_bring_tokens_for_the_shop_and_materials_bring_stars()
    {
        using var game = WithStall("1 2 1 30");
        game.Play($"give {MaterialsOfNextStar}", "tap stall key", "tap level up", "wait 0.5", "tap level up", "wait 0.5");
        var tokens = UserData.GetZoneDrops(0);
        Assert.Equal((3, true), (First.Level, tokens > 0));
        game.Play("tap globe shop", "tap offer#2", "tap yes", "wait 0.5");
        Assert.Equal(tokens - UI_StallPopup_Market.GetZoneShopItems(0)[1].Cost, UserData.GetZoneDrops(0));
        var material = LanguageManager.Get(Enums.GetMaterialName(First.RecipeItemsRequirements.Keys.First()));
        game.Play("tap back", "wait 0.5", "tap tab#2", "wait 1", "tap material", "expect toast = " + material);
        game.Play("tap add star", "tap yes", "wait 3");
        Assert.Equal((3, 3, true), (First.Stars, First.Level, First.IsDay));
        game.Restart();
    }

    /// <summary>Looking at a higher level must not leave the stall there, also when a star is bought meanwhile.</summary>
    [Fact]
    public void A_look_at_the_next_level_changes_nothing()
    {
        using var game = WithStall("1 2 1");
        game.Play(
            $"give {MaterialsOfNextStar}",
            "tap stall key",
            "tap next level",
            "tap next level",
            "tap tab#2",
            "wait 1",
            "tap add star",
            "tap yes",
            "wait 3"
        );
        Assert.Equal((3, 1), (First.Stars, First.Level));
        game.Restart();
    }

    [Fact]
    public void A_level_that_waits_comes_before_the_next_run()
    {
        using var game = WithStall("2 1 1 10");
        var pizzas = Inventory.Tickets;
        game.Play("tap open stall", "tap level up", "wait 0.5", "tap back", "wait 1");
        game.Play("tap dot#2", "wait 2", "tap open stall", "tap level up", "wait 0.5", "tap back", "wait 1");
        Assert.Equal((pizzas, 2, 2), (Inventory.Tickets, First.Level, StoreManager.StoresData[WeaponType.Pipe].Level));

        game.Play("tap shortcut", "wait 2"); // no level waits any more, so it leads to the stall that can be opened
        Assert.Equal(First, StoreManager.SelectedStore!.Data);
        game.Tap("open stall");
        Assert.True(First.IsDay);
    }

    /// <summary>A covered button would be tapped only when the line is gone again.</summary>
    [Fact]
    public void News_from_the_chat_leave_the_stalls_button_free()
    {
        using var game = WithStall();
        game.Play("give XpLevel 12", "wait 1", "expect latest", "tap open stall", "expect latest");
        Assert.True(First.IsDay);
    }

    [Fact]
    public void The_globe_shops_quest_leads_past_a_locked_stall()
    {
        using var game = WithStall("2 1 1");
        game.Play("tap dot#3", "wait 2", "expect lock");
        Assert.True(new Game.Quests.Place(ScreenState.Stall).Enter(0));
        game.Play("wait 0.5", "expect offer", "tap back", "wait 0.5");
        Assert.Equal(WeaponType.Pipe, StoreManager.SelectedStore!.Data.Type);
        game.Play("tap back", "wait 0.5", "tap open stall");
    }

    [Fact]
    public void The_globe_shops_quest_leads_to_the_street_where_something_can_be_bought()
    {
        using var game = WithStall("11 1 1");
        Assert.Equal(0, GlobeShop.BestStreet);
        game.World.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            static player =>
            {
                player.Pay(new Reward(UserDataType.ZoneDrops, 1, 0));
                player.Pay(new Reward(UserDataType.ZoneDrops, 5000, 1));
                player.Pay(new Reward(UserDataType.ZoneDrops, 5000, 3)); // no stall there yet
            }
        );
        game.Play("restart");
        Assert.Equal(1, GlobeShop.BestStreet);
        Assert.True(new Game.Quests.Place(ScreenState.Stall).Enter(GlobeShop.BestStreet));
        game.Play("wait 0.5", $"tap offer#{ZoneShopRules.Items + 3}", "tap yes", "wait 0.5");
        game.Restart();
        Assert.True(UserData.CollectionData.HasCollectedGlobe(1, 2));
        for (var slot = 0; slot < ZoneShopRules.Items; slot++)
            UserData.CollectionData.CollectGlobeLocally(1, slot);
        UserData.ConsumeZoneDrops(0, -4000);
        Assert.Equal(0, GlobeShop.BestStreet);
    }

    [Fact]
    public void After_the_last_level_every_tenth_collection_brings_a_prize()
    {
        using var game = WithStall("1 1 25 249");
        game.Play("give Tickets 60");
        game.Tap("open stall");
        Pass(game, First.Duration);
        game.Tap("collect stall");
        Check();
        game.Settle();
        game.Play("restart"); // so long a run may end on another day, on which more than the stall is new
        Check();

        static void Check() =>
            Assert.Equal((25, 1, First.ZoneDropsRewards), (First.Level, First.TopPrizeCollections, UserData.GetZoneDrops(0)));
    }

    /// <summary>A great stall pays silver, or gold when that was chosen.</summary>
    [Fact]
    public void A_stall_of_six_stars_pays_what_was_chosen()
    {
        using var game = WithStall("1 6 1");
        Run(game);
        Assert.Equal((First.SilverPayout, 0), (Inventory.GetCurrency(Currency.Silver), Inventory.Gold));

        game.Play("tap stall key", "tap tab#3", "wait 1", "tap coins/card", "tap back", "wait 1");
        Assert.False(First.IsSilverPayout);
        Run(game);
        Assert.Equal(First.GoldPayout, Inventory.Gold);
        game.Play("wait 2"); // a pizza has come meanwhile
        game.Restart();
        Assert.False(First.IsSilverPayout);

        game.Play("tap stall key", "tap tab#3", "wait 1", "tap coins/card#2", "tap back", "wait 1");
        game.Restart();
        Assert.True(First.IsSilverPayout);

        void Run(Journey game)
        {
            game.Tap("open stall");
            Pass(game, First.Duration);
            game.Tap("collect stall");
        }
    }

    [Fact]
    public void The_choice_of_coin_counts_when_the_seventh_star_closes_the_screen()
    {
        using var game = WithStall("1 6 25");
        game.Play($"give Joe 1 {(int)RankType.GrandMaster4}, {MaterialsOfNextStar}");
        game.Play("tap stall key", "tap tab#3", "wait 1", "tap coins/card", "tap tab#2", "wait 1", "tap add star", "tap yes", "wait 3");
        Assert.Equal((7, false), (First.Stars, First.IsSilverPayout));
        game.Restart();
    }

    [Fact]
    public void The_street_sleeps_under_a_battle_and_wakes_after_it()
    {
        using var game = WithStall("1 3 5");
        game.Play("give Smith 25, Sarah 25, Stone 25");
        game.Tap("open stall");
        var street = StoreManager.Instance!.Node;
        game.Tap("battle", "campaign", "progress/battle", "fight", "fight");
        if (Statistics.CampaignLevel == 0)
            game.Play("until UnlockPopup", "listen");
        game.Host.Run(1);
        Assert.Empty(street.FindAll<Engine.UISpriteAnimation>());
        Assert.Empty(street.FindAll<Engine.Particles>());
        Assert.False(HasPassers());

        Engine.Time.Scale = 25;
        Assert.True(game.Host.RunUntil(static () => StateManager.ScreenState == ScreenState.Results, 400));
        Engine.Time.Scale = 1;
        game.Tap("continue");
        CampaignJourney.ClearTheWay(game);
        Assert.NotEmpty(street.FindAll<Engine.UISpriteAnimation>());
        Assert.True(HasPassers());

        bool HasPassers() => street.FindAll<Engine.Widget>(true).Any(static part => part.Node is { Name: "passer", Active: true });
    }

    [Theory]
    [InlineData("XP to the next level", "tap xp bar")]
    [InlineData("Clear Hard Stage", "tap dot#2", "wait 2", "tap stall key", "tap tab#2", "wait 1", "tap star lock")]
    public void The_xp_bar_and_a_locked_star_explain_themselves(string text, params string[] steps)
    {
        using var game = WithStall("2 6 1");
        game.Play(steps);
        Assert.Contains(UI_ToolTipWidget.Instance!.Node.FindAll<Engine.Label>(), label => label.Text.Contains(text));
    }

    /// <summary>By day customers queue and pay, so that the counter fills; at night nobody sells.</summary>
    [Fact]
    public void Customers_pay_while_the_stall_is_open()
    {
        using var game = WithStall("1 3 5");
        game.Tap("open stall");
        var counter = Counter();
        game.Play("wait 25");
        Assert.NotEqual(counter, Counter());
        Assert.True(StoreManager.SelectedStore!.Node.Find("vendor")!.Active);
        Pass(game, First.Duration);
        Assert.True(StoreManager.SelectedStore!.Node.Find("vendor")!.Active); // waits with the money
        Assert.DoesNotContain(
            StoreManager.SelectedStore!.Node.FindAll<Engine.Sprite>(),
            static part => part.Node is { Name: "ware", Active: true }
        );

        static string Counter() => StoreManager.SelectedStore!.Node.Find("earned")!.Find<Engine.Label>()!.Text;
    }

    /// <summary>The table may grow: whatever a star takes must find room on the page.</summary>
    [Fact]
    public void Every_star_of_every_stall_shows_all_that_it_takes()
    {
        using var game = new Journey(start: false);
        game.Host.Frame = 1 / 20f;
        game.Start();
        game.Play("give Progress_Campaign 900, XpLevel 60");
        for (var stars = 1; stars < StallRules.SilverFromStars; stars++)
        {
            game.Play($"stalls {StallRules.Stalls} {stars} 1");
            foreach (var (place, stall) in StoreManager.StoresData.Values.Index())
            {
                StoreManager.Instance!.SelectStore(place);
                game.Play("wait 0.9", "tap stall key", "tap tab#2", "wait 0.6");
                var shown = Screens.Top!.FindAll<UI_RecipeItemWidget>().Count(static item => item.Node.ActiveInTree);
                Assert.Equal((stall.Type, stars, stall.RecipeItemsRequirements.Count), (stall.Type, stars, shown));
                game.Play("tap add star", "expect toast", "leave"); // it says what is missing
            }
        }
    }
}
