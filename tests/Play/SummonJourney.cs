using Engine;
using Game;
using Game.Heroes;
using Game.Summon;
using Rules;
using Script;
using static Rules.Enums;

namespace PlayTests;

/// <summary>Fighters are called in every way there is. What the player sees must be what they own after a restart.</summary>
public sealed class SummonJourney
{
    static Journey Enter(string gifts)
    {
        var game = new Journey();
        game.Play($"give {gifts}", "tap hub", "wait 0.5", "tap recruit", "wait 1.5");
        return game;
    }

    /// <summary>Taps until the show is over.</summary>
    internal static void Watch(Journey game)
    {
        game.Play("wait 1");
        for (var taps = 0; UI_RecruitPopup.IsSummoningNow; taps++)
        {
            Assert.True(taps < 60, "The summon does not end.");
            game.Play("key escape", "wait 1.2");
        }
        game.Play("wait 0.5");
    }

    [Fact]
    public void A_hero_card_does_not_use_up_the_free_summon()
    {
        using var game = new Journey();
        game.Play("roster 6", "give XpLevel 60, HeroCard 1", "day +3", "restart", "give Gems 0", "open Recruit", "wait 1");
        game.Play("tap recruit_cartridges_title", "wait 1", "tap hero cards", "wait 1", "key escape", "wait 1");
        game.Play("tap recruit_capsules_title", "wait 1");
        Screens
            .Top!.FindAll<UI_RecruitPopup_Summoner>(true)
            .Single()
            .PrepareHeroCard(HeroDB.GetRawData((HeroName)UserData.HeroDataOptions[0])!);
        Screens.Top!.FindAll<UI_RecruitPopup_ShardPicker>(true).Single().OnHeroCardConfirmed(0);
        Watch(game);
        Assert.True(UserData.IsFreeSummonAvailable);
    }

    [Fact]
    public void A_new_player_summons_five_different_fighters_and_goes_on_to_his_first_fight()
    {
        using var game = new Journey();
        game.Play("tap hub", "wait 0.5", "tap recruit", "wait 1.5", "tap x1", "wait 1");
        Assert.Equal(0, Inventory.HeroCount); // the first time it is five
        game.Play("tap x5");
        Assert.Equal(5, Inventory.HeroCountUnique);
        Watch(game);
        Assert.Equal(ScreenState.MainLobby, StateManager.ScreenState);
        game.Restart();
        Assert.Equal(5, Inventory.HeroCountUnique);
    }

    /// <summary>Everybody may look like Smith from the start, and still he is new.</summary>
    [Theory]
    [InlineData(HeroName.Smith)]
    [InlineData(HeroName.Sarah)]
    public void A_fighter_whom_a_promotion_has_used_up_is_not_new_again(HeroName fighter)
    {
        using var game = Enter("Joe 1, SummonScrolls 1");
        Assert.True(Summons.IsNew((int)fighter));
        game.Play($"next RecruitScrolls {fighter}", "tap x1");
        Watch(game);
        game.Settle();
        Inventory.RevokeHeroes([.. Inventory.Heroes]);
        Assert.False(Summons.IsNew((int)fighter));
    }

    [Fact]
    public void Scrolls_gems_orbs_shards_and_cards_bring_fighters_that_stay()
    {
        using var game = Enter(
            "Joe 10, SummonScrolls 6, Gems 900, Orbs 16, ShardsHeroBlue 250, ShardsHeroPurple 150, HeroCard 1, Progress_Campaign 3"
        );
        var heroes = Inventory.HeroCount;
        var scrolls = Inventory.SummonScrolls;

        game.Tap("x1");
        Watch(game);
        game.Tap("x5");
        Watch(game);
        game.Tap("x5");
        Watch(game);
        Assert.Equal(scrolls - 11, Inventory.SummonScrolls);
        Assert.Equal(900, Inventory.Gems);
        game.Tap("x5");
        Watch(game); // too few scrolls: gems pay all of it
        Assert.Equal(scrolls - 11, Inventory.SummonScrolls);
        Assert.Equal(900 - SummonRules.GemPrice(TuningDB.Table, 5), Inventory.Gems);
        Assert.Equal(heroes + 16, Inventory.HeroCount);

        game.Play("tap recruit_orbs_title", "wait 1", "tap x1");
        Watch(game);
        game.Tap("x5");
        Watch(game);
        Assert.Equal(10, Inventory.Orbs);
        Assert.Equal(heroes + 22, Inventory.HeroCount);

        game.Play("tap recruit_cartridges_title", "wait 1", "tap super shards", "wait 0.5", "tap summon");
        Watch(game);
        game.Play("tap elite shards", "wait 0.5", "tap summon");
        Watch(game);
        Assert.Equal(heroes + 22 + 5 + 3, Inventory.HeroCount);

        var offer = UserData.HeroDataOptions;
        game.Play("tap hero cards", "wait 0.5", "tap reveal", "wait 0.5", "key Escape", "wait 3", "tap card#3", "wait 1", "tap yes");
        game.Host.RunUntil(static () => UI_RecruitPopup.IsSummoningNow);
        Screens.Find<UI_RecruitPopup>()!.BackClicked();
        Assert.Equal((ScreenState.Recruit, false), (StateManager.ScreenState, BitwiseMivvo.IsHeroCardRevealed));
        Watch(game);
        game.Settle();
        Assert.Contains(Inventory.Heroes, hero => hero.HeroIndex == offer[1] && hero.Progress.RankIndex == SummonRules.PurpleRank);
        Assert.Equal(heroes + 31, Inventory.HeroCount);
        Assert.NotEqual(offer, UserData.HeroDataOptions);
        game.Restart();
        Assert.Equal(heroes + 31, Inventory.HeroCount);
    }

    [Fact]
    public void A_tap_that_skips_the_show_ends_it_in_the_same_picture_each_time()
    {
        using var game = Enter("Joe 10, SummonScrolls 15, Progress_Campaign 3");
        HashSet<float> heights = [];
        for (var summon = 0; summon < 3; summon++)
        {
            game.Play("tap x5", "wait 0.8", "key escape", "wait 1.5");
            var cards = Stage.Root.FindAll<HeroWidgetSummonHelper>().ToList();
            Assert.Equal(5, cards.Count);
            foreach (var card in cards)
            {
                heights.Add(card.Node.Find("details")!.Y);
                Assert.Equal(0, card.Node.Find("scroll_icon")!.Get<Sprite>()!.EffectiveAlpha);
            }
            Watch(game);
        }
        Assert.Single(heights);
    }

    [Theory]
    [InlineData(0.25f)]
    [InlineData(0.8f)]
    [InlineData(2)]
    public void However_soon_a_legend_is_tapped_away_the_street_looks_as_before(float moment)
    {
        using var game = Enter("Joe 10, SummonScrolls 3, Progress_Campaign 3");
        var lid = Screens.Top!.FindAll<Sprite>().Single(static sprite => sprite.Name == "manhole").Node;
        var place = lid.StageMatrix;
        game.Play(
            "next RecruitScrolls Fenrus",
            "tap x1",
            FormattableString.Invariant($"wait {moment}"),
            "key escape",
            "wait 0.4",
            "key escape"
        );
        Watch(game);
        Assert.Equal(place, lid.StageMatrix);
        var omen = LanguageManager.Get("summon_omen");
        Assert.DoesNotContain(Screens.Top!.FindAll<Label>(), label => label.Text == omen && label.EffectiveAlpha > 0);
    }

    [Fact]
    public void Fast_taps_end_with_the_last_scroll_and_calm_ones_pay_gems()
    {
        using var game = Enter("Joe 10, SummonScrolls 1, Gems 9000, Progress_Campaign 3");
        var place = Aim.Centre(
            Screens.Top!.FindAll<Button>().First(static button => button.Node.Name == "x1" && Aim.Obstacle(button.Node) is null).Node
        );
        var price = SummonRules.GemPrice(TuningDB.Table, SummonRules.Single);
        Tap(200, 0.15f);
        Assert.Equal((0, 9000), (Inventory.SummonScrolls, Inventory.Gems));
        game.Play("wait 1");
        Tap(200, 0.15f);
        Assert.Equal(9000 - price, Inventory.Gems);
        Tap(60, 0.5f);
        Assert.InRange((9000 - Inventory.Gems) / price, 10, 30);

        void Tap(int taps, float pause)
        {
            for (; taps > 0; taps--)
            {
                game.Host.TapAt(place);
                game.Host.Run(pause);
            }
        }
    }

    [Fact]
    public void Taps_through_a_reveal_take_no_hundred_scrolls()
    {
        using var game = new Journey();
        game.Play("roster 6", "give XpLevel 60, Progress_Campaign 30, SummonScrolls 300", "rooms 400", "day +3", "restart");
        Settings.SetInteger("SUMMON_100X", 1);
        game.Play("give Gems 0", "open Recruit", "wait 2");
        var (place, scrolls) = (Aim.At(Widgets.Find("free")), Inventory.SummonScrolls);
        TapOn();
        Assert.Equal((false, scrolls), (UserData.IsFreeSummonAvailable, Inventory.SummonScrolls));
        game.Play("wait 1");
        TapOn();
        Assert.Equal(scrolls - SummonRules.LargeScroll, Inventory.SummonScrolls);

        void TapOn()
        {
            for (var taps = 0; taps < 30; taps++)
            {
                game.Host.TapAt(place);
                game.Host.Run(taps == 0 ? 2.5f : 0.6f); // first a look at the prize
            }
        }
    }

    [Fact]
    public void Orbs_call_only_the_chosen_factions()
    {
        using var game = Enter("Joe 10, Orbs 12, Progress_Campaign 3");
        UserData.RecruitMissions.CreateNew();
        var heroes = Inventory.HeroCount;
        game.Play("tap recruit_orbs_title", "wait 1", "tap factions", "wait 1");
        // The window's close key closes the window, not the screen behind it.
        game.Play("tap orb factions/back", "wait 1", "expect no orb factions/confirm", "tap factions", "wait 1");
        game.Tap("Green", "Yellow", "Blue", "Purple", "White", "confirm");
        game.Play("wait 1", "tap x5");
        Watch(game);
        Assert.Equal(5, UserData.RecruitMissions.Record.History.Values.Sum(static faction => faction.Values.Sum()));
        game.Tap("x1");
        Watch(game);
        game.Settle();
        Assert.Equal(heroes + 6, Inventory.HeroCount);
        Assert.All(Inventory.Heroes.Skip(heroes), hero => Assert.Equal(ColorType.Red, hero.Faction));
        game.Restart();
        Assert.Equal(6, Inventory.Orbs);
    }

    /// <summary>The orbs' queue still waits for the new factions after a summon with scrolls that shows no Elite.</summary>
    [Fact]
    public void New_factions_outlast_a_hundred_poor_scrolls()
    {
        using var game = Enter("Joe 10, Orbs 12, SummonScrolls 100, Progress_Campaign 3, XpLevel 50, VipLevel 5");
        game.Play("next RecruitScrolls " + string.Join(", ", Enumerable.Repeat(HeroName.Joe, 100)));
        game.Play("tap recruit_orbs_title", "wait 1", "tap factions", "wait 1");
        game.Tap("White", "confirm");
        game.Play("wait 1", "tap recruit_capsules_title", "wait 1", "tap switch", "wait 1", "tap x100");
        Watch(game);
        game.Play("tap recruit_orbs_title", "wait 1", "tap x1");
        Watch(game);
        game.Settle();
        Assert.Equal((102, 11), (Inventory.HeroCount, Inventory.Orbs));
        game.Restart();
    }

    [Fact]
    public void Shards_that_are_bought_on_the_way_are_shown_at_once()
    {
        using var game = new Journey();
        game.Play("roster 12", "give Progress_Campaign 30, XpLevel 60, ShardsHeroBlue 30", "open Recruit", "wait 1");
        game.Play("tap recruit_orbs_title", "wait 1", "tap x1", "wait 0.5", "tap yes", "wait 1");
        game.Play("offer 1", "wait 0.5", "tap confirm", "wait 0.5", "tap pay", "wait 2", "vip", "key Escape", "wait 1");
        Assert.Equal(50, Inventory.GetCurrency(Currency.ShardsHeroBlue));
        game.Play("tap recruit_cartridges_title", "wait 1", "expect super shards = 50[D8D1FF]/50");
    }

    /// <summary>The buttons of the scrolls fade away for the show of the shards, and could still be hit.</summary>
    [Fact]
    public void One_summon_waits_for_the_other()
    {
        using var game = Enter("Joe 10, SummonScrolls 20, ShardsHeroPurple 150, Progress_Campaign 3");
        game.Play("tap recruit_cartridges_title", "wait 1", "tap elite shards", "wait 0.5");
        var screen = Screens.Find<UI_RecruitPopup>()!;
        screen.Node.FindAll<UI_RecruitPopup_ShardPicker>(true).Single().SummonClicked();
        screen.Node.FindAll<UI_RecruitPopup_Navi>(true).Single().SummonScroll5x();
        screen.ScrollClicked();
        Watch(game);
        Assert.Equal((4, 2), (Inventory.HeroCount, screen.PageIndex));
        game.Restart();
    }

    [Fact]
    public void The_back_key_closes_a_featured_fighter_before_the_screen()
    {
        using var game = Enter("Joe 10, Count_Summon 40, Progress_Campaign 3");
        game.Play("tap featured", "wait 0.5", "key escape", "wait 0.5");
        Assert.Equal(ScreenState.Recruit, StateManager.ScreenState);
        game.Play("key escape", "wait 1");
        Assert.Equal(ScreenState.MainLobby, StateManager.ScreenState);
    }

    [Fact]
    public void The_first_free_summon_comes_with_the_login_not_at_midnight()
    {
        using var game = new Journey();
        game.Play("give Joe 10, SummonScrolls 5, XpLevel 5, Progress_Campaign 3", "day +1", "restart", "open Recruit", "wait 1", "day +1");
        game.Tap("x1");
        Watch(game);
        game.Settle();
        var scrolls = Inventory.SummonScrolls;
        game.Play("restart");
        Assert.Equal((scrolls, true), (Inventory.SummonScrolls, UserData.IsFreeSummonAvailable));
    }

    [Fact]
    public void A_hundred_scrolls_at_once()
    {
        using var game = Enter("Joe 10, SummonScrolls 100, Progress_Campaign 3, XpLevel 50, VipLevel 5");
        game.Play("tap switch", "wait 1", "tap x100");
        Watch(game);
        Assert.Equal(101, Inventory.HeroCount);
        var orbs = Inventory.Orbs;
        game.Play("tap bonus", "wait 1");
        Assert.Equal(orbs + 4, Inventory.Orbs);
        game.Restart();
        Assert.Equal(101, Inventory.HeroCount);
    }

    [Fact]
    public void Fifty_poor_orbs_are_reported_at_once_and_fill_the_bonus_bar()
    {
        using var game = Enter("Joe 10, Orbs 50, Progress_Campaign 3, XpLevel 50, VipLevel 5");
        game.Play("next RecruitOrbs " + string.Join(", ", Enumerable.Repeat(HeroName.Joe, 50)));
        game.Play("tap recruit_orbs_title", "wait 1", "tap switch", "wait 1", "tap x50");
        Watch(game);
        game.Play("expect bonus = 50[CDB8EF]/20");
        game.Crash(static () => [$"{Inventory.HeroCount}"]);
    }

    /// <summary>What was paid and what was won stay together, whenever the game dies.</summary>
    [Theory]
    [InlineData("tap x1", 0.1f)]
    [InlineData("tap x1", 1.5f)]
    [InlineData("tap x5", 2)]
    [InlineData("tap recruit_orbs_title; wait 1; tap x5", 0.1f)]
    [InlineData("tap recruit_cartridges_title; wait 1; tap super shards; wait 0.5; tap summon", 0.1f)]
    [InlineData("tap recruit_cartridges_title; wait 1; tap elite shards; wait 0.5; tap summon", 1)]
    public void A_game_that_dies_during_a_reveal_loses_nothing_and_gives_nothing_twice(string summon, float seconds)
    {
        using var game = Enter("Joe 10, SummonScrolls 20, Orbs 16, ShardsHeroBlue 250, ShardsHeroPurple 150, Progress_Campaign 3");
        game.Tap("x1");
        Watch(game); // waits for others to be reported with it
        var before = Inventory.HeroCount;
        game.Play([.. summon.Split("; "), $"wait {seconds.ToString(System.Globalization.CultureInfo.InvariantCulture)}"]);
        Assert.True(UI_RecruitPopup.IsSummoningNow || Inventory.HeroCount > before);
        var seen = Owned();
        for (var start = 0; start < 2; start++)
        {
            game.World.Kill();
            game.World.Start();
            game.ToLobby();
            Assert.Equal(seen, Owned());
        }
        game.Restart();

        static List<string> Owned() =>
            [
                .. CurrencyCodes.All.Select(static currency => $"{currency}: {Inventory.GetCurrency(currency)}"),
                .. (
                    (MivvoStats[])[MivvoStats.Count_Recruit, MivvoStats.Count_Summon, MivvoStats.Count_Orbs, MivvoStats.Count_PurpleShards]
                ).Select(static counter => $"{counter}: {Statistics.GetValue(counter)}"),
                .. Inventory.Heroes.Select(static hero => $"{hero.Name}, rank {hero.Progress.RankIndex}").Order(),
            ];
    }

    /// <summary>A card is used again and again; whoever stands on it must be seen each time.</summary>
    [Fact]
    public void Every_fighter_is_seen_also_after_others()
    {
        using var game = Enter("Joe 10, SummonScrolls 20, Progress_Campaign 3");
        for (var summon = 0; summon < 2; summon++)
        {
            game.Tap("x1");
            game.Play("wait 6");
            var figure = Engine.Stage.Root.Find<HeroWidgetSummonHelper>()!.Node.Find("figure")!;
            Assert.True(figure.ActiveInTree && figure.Get<Engine.Widget>()!.EffectiveAlpha > 0.9f);
            Watch(game);
        }
    }

    /// <summary>To the last digit, also for the factions that the player has chosen.</summary>
    [Fact]
    public void The_odds_screen_says_by_what_the_backend_draws()
    {
        using var game = Enter("Joe 10, Orbs 12, Progress_Campaign 3");
        game.Play("tap recruit_orbs_title", "wait 1", "tap factions", "wait 1");
        game.Tap("Green", "Yellow", "Blue", "White", "confirm");
        game.Play("wait 1", "tap x5");
        Watch(game);
        game.Play("tap help", "wait 1", "tap odds", "wait 1");
        for (var tab = 0; tab < 3; tab++)
        {
            game.Play($"tap odds tabs/tab#{tab + 1}", "wait 0.5");
            var kind = new[] { MivvoRolls.RecruitScrolls, MivvoRolls.RecruitOrbs, MivvoRolls.RecruitShardsPurple }[tab];
            Dictionary<HeroName, double> drawn = [];
            game.World.Backend.Edit(
                PlayFabLogin.PlayFabID!,
                player =>
                    drawn = player
                        .Content.OddsOf(kind, kind == MivvoRolls.RecruitOrbs ? player.Counters[MivvoStats.OrbSelection] : OrbFactions.All)
                        .Chances
            );
            var rows = Engine.Stage.Root.FindAll<UI_OddsScreen_HeroWidget>();
            Assert.NotEmpty(rows);
            Assert.All(
                rows,
                row =>
                    Assert.Contains(
                        drawn[(HeroName)row.Node.Find<HeroWidget>()!.data!.HeroIndex]
                            .ToString("0.000%", System.Globalization.CultureInfo.InvariantCulture),
                        row.Node.FindAll<Engine.Label>().Select(static label => label.Text)
                    )
            );
        }
    }
}
